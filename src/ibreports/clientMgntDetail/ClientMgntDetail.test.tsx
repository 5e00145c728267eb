import { renderHook } from '@testing-library/react-native'
import { accountStageStore, ibHomeStore } from '@/core/state'
import { shareTextFile } from '@/platform/shareText'
import { act, backEnd, press, renderScreen, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import { ClientMgntDetailFundReportTab } from './ClientMgntDetailFundReportTab'
import { ClientMgntDetailOpenReportTab } from './ClientMgntDetailOpenReportTab'
import { ClientMgntDetailTab } from './ClientMgntDetailTab'
import { useClientMgntDetailCloseReportModel } from './useClientMgntDetailCloseReportModel'
import type { ClientRoute } from './useReportTab'

jest.mock('@/platform/shareText')

const route = { item: { cltCode: '3001', aeCode: '600100' } } as ClientRoute
async function show(Tab: typeof ClientMgntDetailTab, item = route.item) {
  renderScreen('CLIENT_MGMT_DETAIL', () => <Tab route={{ ...route, item }} />, route)
  await settle()
}

test.each([
  { own: '600100', answer: { body: { email: 'ann@korvel.test' } }, shown: 'ann@korvel.test', asked: 1 },
  { own: '600100', answer: backEnd.refusal('CS-001'), shown: 'System Error occur', asked: 1 },
  { own: '600200', answer: { body: { email: 'ann@korvel.test' } }, shown: 'Leverage', asked: 0 },
])("the IB $own asks for a client's contacts $asked times and reads $shown", async ({ own, answer, shown, asked }) => {
  ibHomeStore.setState({ aeNode: [{ aeCode: own }] as never })
  accountStageStore.setState({ companyDetail: { tradingPlatform: [{ id: 3, platformType: 1 }] } as never })
  backEnd.on('GET /api/cs/trading-account/info', answer)
  await show(ClientMgntDetailTab)
  expect(screen.getByText(shown)).toBeOnTheScreen()
  expect(screen.queryAllByText('Email')).toHaveLength(asked)
  expect(backEnd.calls('GET /api/cs/trading-account/info')).toHaveLength(asked)
})

test.each([
  ['USD', '$998,166.00'],
  ['USC', '$9,981.66'],
])('behind the sign of the dollar, an account in %s shows dollars', async (ccy, shown) => {
  await show(ClientMgntDetailTab, { ...route.item, ccy, currBalance: 998_166 })
  expect(screen.getByText(shown)).toBeOnTheScreen()
})

test('an amount that is missing counts as none', async () => {
  backEnd.on('POST /api/cs/mt4report/margin', backEnd.data({ margin: [{ withdrawal: 250.5 }], totalPages: 1 }))
  await show(ClientMgntDetailFundReportTab)
  expect(screen.getByRole('button', { name: 'Withdrawal' })).toHaveTextContent(/250\.50$/)
})

test('a report that could not be loaded is no empty one, and can be asked for again', async () => {
  const page = backEnd.data({ resultSet: [{ ticket: 7, symbol: 'EURUSD' }], ddPageTotal: 1 })
  backEnd.on('GET /api/cs/report/openPositions', backEnd.refusal('CS-001'), page)
  await show(ClientMgntDetailOpenReportTab)
  expect(screen.queryByText(/^No record found/)).toBeNull()
  await press('Retry')
  expect(screen.getByText(/^EURUSD/)).toBeOnTheScreen()
})

test("a search outlives today's late rows, and goes on with its own dates", async () => {
  const call = 'GET /api/cs/report/closePositions'
  const pageOf = (ticket: number) => backEnd.data({ resultSet: [{ ticket }], ddPageTotal: 2 })
  const today = held(pageOf(0))
  backEnd.on(call, today.answer, pageOf(1), pageOf(2))
  const { result } = renderHook(() => useClientMgntDetailCloseReportModel(route))
  await settle()
  act(() => result.current.dates.setStartDate('2024-01-10T12:00:00'))
  await act(() => result.current.onSearchCloseReport())
  await act(async () => today.release())
  act(() => result.current.dates.setStartDate('2024-02-10T12:00:00'))
  await act(() => result.current.loadMoreClosePositionsReport())
  expect(result.current.resultSet).toEqual([{ ticket: 1 }, { ticket: 2 }])
  expect(backEnd.received(call).at(-1)).toMatchObject({ fromDate: '2024-01-10', ddPageIdx: '2' })
})

test.each([
  { sheet: async () => true, told: ['Export success'] },
  { sheet: async () => false, told: ['Export failed'] },
  { sheet: () => Promise.reject(new Error('disk full')), told: ['Export failed'] },
  { sheet: () => Promise.reject(new Error('User did not share')), told: [] },
])('an export tells $told', async ({ sheet, told }) => {
  jest.spyOn(console, 'log').mockImplementation()
  jest.mocked(shareTextFile).mockImplementation(sheet)
  backEnd.on('GET /api/cs/report/openPositions', backEnd.data({ resultSet: [], ddPageTotal: 0 }))
  await show(ClientMgntDetailOpenReportTab)
  await press('Export report')
  await settle()
  expect(screen.queryAllByText(/^Export (success|failed)/).map(({ props }) => props.children.split('.')[0])).toEqual(
    told,
  )
})
