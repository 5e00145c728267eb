/*
 * Renders the tabs of a client's account, or runs their models as hooks, against a scripted back
 * end, and checks what is shown and which requests went out. `show` renders one tab with the
 * shared route and waits for it to settle. The answers given to `backEnd.on` are used in turn, one
 * for each request, so their order is part of a test. Whether contacts are asked for depends on
 * the stores, which those tests fill themselves.
 */
import { renderHook } from '@testing-library/react-native'
import { tradingPlatformApi } from '@/core/api/useTradingPlatform'
import { accountStageStore, ibHomeStore } from '@/core/state'
import { shareTextFile } from '@/platform/shareText'
import { act, backEnd, fireEvent, press, renderScreen, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import { ClientMgntDetailCloseReportTab } from './ClientMgntDetailCloseReportTab'
import { ClientMgntDetailFundReportTab } from './ClientMgntDetailFundReportTab'
import { ClientMgntDetailOpenReportTab } from './ClientMgntDetailOpenReportTab'
import { ClientMgntDetailTab } from './ClientMgntDetailTab'
import { useClientMgntDetailCloseReportModel } from './useClientMgntDetailCloseReportModel'
import { useClientMgntDetailModel } from './useClientMgntDetailModel'
import type { ClientRoute } from './useReportTab'

jest.mock('@/platform/shareText')

/**
 * This client belongs to the IB 600100; the tests of the contacts put that code or another one
 * into `aeNode`.
 */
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
  // 600100 equals the client's `aeCode` and leads to one request; 600200 doesn't, and nothing may
  // be asked.
  ibHomeStore.setState({ aeNode: [{ aeCode: own }] as never })
  accountStageStore.setState({ companyDetail: { tradingPlatform: [{ id: 3, platformType: 1 }] } as never })
  backEnd.on('GET /api/cs/trading-account/info', answer)
  await show(ClientMgntDetailTab)
  expect(screen.getByText(shown)).toBeOnTheScreen()
  // The label stays when the request is refused and is absent for a client of another IB, so it
  // occurs as often as the request.
  expect(screen.queryAllByText('Email')).toHaveLength(asked)
  expect(backEnd.calls('GET /api/cs/trading-account/info')).toHaveLength(asked)
})

test("a client's contacts come also after a company that is late, and after a request without an answer", async () => {
  ibHomeStore.setState({ aeNode: [{ aeCode: '600100' }] as never })
  backEnd.on('GET /api/cs/trading-account/info', 'no answer', { body: { email: 'ann@korvel.test' } })
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
  await show(ClientMgntDetailTab)
  // The company arrives when the tab is already there. In the 12 seconds below, the request
  // without an answer has to be followed by another, which brings the address.
  act(() => accountStageStore.setState({ companyDetail: { tradingPlatform: [{ id: 3, platformType: 1 }] } as never }))
  await act(() => jest.advanceTimersByTimeAsync(12_000))
  jest.useRealTimers()
  expect(screen.getByText('ann@korvel.test')).toBeOnTheScreen()
})

test('contacts that the back end refuses are asked for once', async () => {
  const INFO = 'GET /api/cs/trading-account/info'
  ibHomeStore.setState({ aeNode: [{ aeCode: '600100' }] as never })
  accountStageStore.setState({ companyDetail: { tradingPlatform: [{ id: 3, platformType: 1 }] } as never })
  backEnd.on(INFO, backEnd.refusal('CS-001'))
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
  await show(ClientMgntDetailTab)
  // Far longer than the 12 seconds that are enough above for asking again, so a repeat after the
  // refusal would show in the count.
  await act(() => jest.advanceTimersByTimeAsync(30_000))
  jest.useRealTimers()
  expect(backEnd.calls(INFO)).toHaveLength(1)
})

// Both forms stand for the same moment. The month counts from 1, so [2024, 3, 5] reads 2024-3-5,
// and only the time gets leading zeros.
test.each([
  { joinDt: [2024, 3, 5], lastModTime: [2024, 3, 5, 9, 7, 0] },
  { joinDt: '2024-03-05', lastModTime: '2024-03-05T09:07:00Z' },
])('times show as they come, whether $joinDt is a list or a text', async times => {
  await show(ClientMgntDetailTab, { ...route.item, ...times })
  // `getByText` throws when a text is missing or occurs twice, so the two calls are the real check
  // and the length just holds them together.
  expect([screen.getByText('2024-3-5'), screen.getByText('2024-3-5 09:07:00')]).toHaveLength(2)
})

// The same balance of 998,166 is taken as dollars for USD, and as hundredths for USC: 998,166 /
// 100 = 9,981.66.
test.each([
  ['USD', '$998,166.00'],
  ['USC', '$9,981.66'],
])('behind the sign of the dollar, an account in %s shows dollars', async (ccy, shown) => {
  await show(ClientMgntDetailTab, { ...route.item, ccy, currBalance: 998_166 })
  expect(screen.getByText(shown)).toBeOnTheScreen()
})

test('an amount that is missing counts as none', async () => {
  // The row brings a withdrawal and no other amount; the button must still end in 250.50.
  backEnd.on('POST /api/cs/mt4report/margin', backEnd.data({ margin: [{ withdrawal: 250.5 }], totalPages: 1 }))
  await show(ClientMgntDetailFundReportTab)
  expect(screen.getByRole('button', { name: 'Withdrawal' })).toHaveTextContent(/250\.50$/)
})

test('a side that comes as a text is the same side', async () => {
  // `cmd` comes as a text here: '0' has to read Buy and '1' Sell, and the volume '1' has to read
  // 1.00.
  const resultSet = ['0', '1'].map((cmd, i) => ({ ticket: i, symbol: `No${cmd}`, cmd, volume: '1' }))
  backEnd.on('GET /api/cs/report/openPositions', backEnd.data({ resultSet, ddPageTotal: 1 }))
  await show(ClientMgntDetailOpenReportTab)
  for (const title of ['No0, Buy 1.00', 'No1, Sell 1.00']) expect(screen.getByText(title)).toBeOnTheScreen()
})

test('a report that could not be loaded is no empty one, and can be asked for again', async () => {
  const page = backEnd.data({ resultSet: [{ ticket: 7, symbol: 'EURUSD' }], ddPageTotal: 1 })
  // The refusal goes to the first load and the page to the press on Retry.
  backEnd.on('GET /api/cs/report/openPositions', backEnd.refusal('CS-001'), page)
  await show(ClientMgntDetailOpenReportTab)
  expect(screen.queryByText(/^No record found/)).toBeNull()
  await press('Retry')
  expect(screen.getByText(/^EURUSD/)).toBeOnTheScreen()
})

/**
 * An offset of 500 and a visible height of 400 make 900, the whole content, so `atEnd` is exactly
 * the end of the list.
 */
const sizes = { contentSize: { height: 900 }, layoutMeasurement: { height: 400 } }
const atEnd = { nativeEvent: { ...sizes, contentOffset: { y: 500 } } }

test.each([
  { failed: 'a further page', asked: '2', place: 'last' },
  { failed: 'a search', asked: '1', place: 'first' },
])('$failed that fails leaves the rows, says so at the $place row, and can be asked for again', async row => {
  const pageOf = (ticket: number) => backEnd.data({ resultSet: [{ ticket, symbol: `No${ticket}` }], ddPageTotal: 2 })
  const call = 'GET /api/cs/report/closePositions'
  // Three answers for three requests: the first page, then the further page or the search that
  // fails, then the retry.
  backEnd.on(call, pageOf(1), backEnd.refusal('CS-001'), pageOf(2))
  await show(ClientMgntDetailCloseReportTab)
  if (row.asked === '1') await press('Search')
  else fireEvent.scroll(screen.getByTestId('report'), atEnd)
  await settle()
  // The texts come in the order of the screen: Retry stands below the rows after a failed page,
  // and above them after a failed search.
  const texts = screen.getAllByText(/^(No1,|Retry)/).map(({ props }) => String(props.children))
  expect(texts.at(row.place === 'last' ? -1 : 0)).toBe('Retry')
  await press('Retry')
  await settle()
  // Index 2 is the retry, which must ask for the page that failed: 2 after the scroll, 1 after the
  // search.
  expect(backEnd.received(call)[2]).toMatchObject({ ddPageIdx: row.asked })
  // `expect.anything()` matches whatever was found, but not null, so the row must be there and
  // Retry must be gone.
  expect([screen.queryByText(/^No2,/), screen.queryByText('Retry')]).toEqual([expect.anything(), null])
})

// An empty text counts as a level of 0, while null means that there is none and reads as a dash.
test.each([
  ['', '0%'],
  ['150.5', '150.5%'],
  [null, '-'],
])('a margin level of %j reads %s', async (marginLevel, shown) => {
  backEnd.on('GET /api/rs/trading-platform/account-summary', backEnd.data({ resultSet: [{ marginLevel }] }))
  const reply = await tradingPlatformApi.getAccountSummaryList({
    requestBody: { fromDate: '', toDate: '', platformId: 0 },
  })
  // The row goes through the API function and then into the model, so the test covers what both
  // make of the value.
  const item = reply.kind === 'done' ? reply.data.resultSet[0] : undefined
  const { result } = renderHook(() => useClientMgntDetailModel({ ...route, item: { ...item } }))
  expect(result.current.formattedClientDetail).toContainEqual(['Margin Level', shown])
})

test("a search outlives today's late rows, and goes on with its own dates", async () => {
  const call = 'GET /api/cs/report/closePositions'
  const pageOf = (ticket: number) => backEnd.data({ resultSet: [{ ticket }], ddPageTotal: 2 })
  // Held back until `release`, so the rows of the first load arrive after those of the search and
  // must not replace them.
  const today = held(pageOf(0))
  backEnd.on(call, today.answer, pageOf(1), pageOf(2))
  const { result } = renderHook(() => useClientMgntDetailCloseReportModel(route))
  await settle()
  act(() => result.current.dates.setStartDate('2024-01-10T12:00:00'))
  await act(() => result.current.onSearchCloseReport())
  await act(async () => today.release())
  // Changes the field without a new search: the further page has to keep to 2024-01-10, the date
  // that was searched for.
  act(() => result.current.dates.setStartDate('2024-02-10T12:00:00'))
  await act(() => result.current.loadMoreClosePositionsReport())
  expect(result.current.resultSet).toEqual([{ ticket: 1 }, { ticket: 2 }])
  expect(backEnd.received(call)[2]).toMatchObject({ fromDate: '2024-01-10', ddPageIdx: '2' })
})

// A sheet that resolves to false fails just as one that rejects. Only the rejection that says the
// user did not share stays without a message.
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
  // Only the part before the first full stop is compared, so whatever follows it in the message
  // doesn't matter.
  expect(screen.queryAllByText(/^Export (success|failed)/).map(({ props }) => props.children.split('.')[0])).toEqual(
    told,
  )
})
