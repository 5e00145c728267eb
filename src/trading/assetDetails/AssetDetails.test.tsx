import dayjs from 'dayjs'
import type { TradingAccount } from '@/core/api/records'
import { accountStageStore, systemContextStore } from '@/core/state'
import { act, backEnd, fireEvent, press, renderScreen, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import { AssetDetails } from './AssetDetails'

const CALL = 'GET /api/rs/trading-platform/v1/margin-in-out'
const none = { deposit: 0, withdrawal: 0, credit: 0, adjustment: 0, transfer: 0 }
const row = (ref: number, amounts: Partial<typeof none>) => ({ ref, exeTime: ref, ...none, ...amounts })
const page = (...resultSet: object[]) => backEnd.data({ resultSet, dpageTotal: 2 })
const kinds = () => screen.getAllByText(/^[+-]/).map(text => text.props.children)

async function open() {
  accountStageStore.setState({ selectedAccountCode: '210001' })
  renderScreen('ASSET_DETAILS', AssetDetails)
  await settle()
}

async function scrollToEnd() {
  await act(async () => {
    const sizes = { contentSize: { height: 900 }, contentOffset: { y: 500 }, layoutMeasurement: { height: 400 } }
    fireEvent.scroll(screen.getByText('Total Income ($)'), { nativeEvent: sizes })
  })
  await settle()
}

test('adds up what came and what went, whichever kind is shown', async () => {
  const moved = row(4, { adjustment: -0.25 })
  const first = page(row(5, { deposit: 1234.5, withdrawal: -50 }), moved, row(3, {}))
  backEnd.on(CALL, first, page(row(2, { credit: 100 }), moved, row(1, { transfer: -20 })), first)
  await open()
  expect(kinds()).toEqual(['+1,234.5', '-0.25'])
  await scrollToEnd()
  expect(kinds()).toEqual(['+1,234.5', '-0.25', '+100', '-20'])
  await press('Credit')
  expect(kinds()).toEqual(['+100'])
  screen.getByText('1,334.5')
  screen.getByText('20.25')
  expect(backEnd.calls(CALL).map(({ query }) => query.dPageIdx)).toEqual(['1', '2', '1'])
})

test('movements without a ticket are each listed and counted', async () => {
  const given = [100, 100, 30].map((deposit, i) => ({ ...row(0, { deposit }), exeTime: 3 - i }))
  backEnd.on(CALL, page(...given.slice(0, 2)), page(...given.slice(2)), page(...given.slice(0, 2)))
  await open()
  await scrollToEnd()
  expect(kinds()).toEqual(['+100', '+100', '+30'])
  screen.getByText('230')
})

test('an account in cents reads dollars behind the dollar sign, and on each movement', async () => {
  const account = { accountCode: '210001', ccy: 'USC' } as TradingAccount
  accountStageStore.setState({ accountOverview: { liveAccounts: [account], ibAccounts: [] } })
  backEnd.on(CALL, page(row(2, { deposit: 250_000 }), row(1, { adjustment: -1039.85 })))
  await open()
  expect(kinds()).toEqual(['+2,500', '-10.4'])
  screen.getByText('2,500')
  screen.getByText('10.4')
})

test.each([
  { what: 'refused', answer: backEnd.refusal('RS-001') },
  { what: 'unreadable', answer: page({ ...row(1, {}), deposit: 'odd' }) },
])('a page that was $what is asked for again, so that the totals lack nothing', async ({ answer }) => {
  backEnd.on(CALL, page(row(2, { deposit: 5 })), answer, page({ ...row(1, {}), deposit: '7.5' }))
  await open()
  await scrollToEnd()
  expect(kinds()).toEqual(['+5'])
  await scrollToEnd()
  screen.getByText('12.5')
})

test('a movement without a time, or with empty amounts, costs the others nothing', async () => {
  const exeTime = new Date(2026, 0, 15, 20, 5).getTime()
  const times = [String(exeTime), '2026-01-15 20:05:00', null]
  const rows = times.map((exeTime, i) => ({ ref: i + 1, exeTime, deposit: i + 1, withdrawal: '' }))
  backEnd.on(CALL, page(...rows))
  await open()
  for (const amount of ['+1', '+2', '+3']) screen.getByText(amount)
  expect(screen.getAllByText('2026/01/15 20:05')).toHaveLength(2)
})

test('the evening of a phone in the west, which is the next day on the server, belongs to today', async () => {
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-01-15T22:30:00Z'))
  backEnd.on(CALL, page(row(1, { deposit: 5 })))
  await open()
  clock.mockRestore()
  expect(backEnd.calls(CALL)[0]?.query.toDate).toBe('2026-01-16')
})

test('another period starts afresh', async () => {
  backEnd.on(CALL, page(row(1, { deposit: 5 })), backEnd.refusal('RS-001'))
  await open()
  screen.getByText('+5')
  await press('Last Three Months')
  await settle()
  // What can't be loaded is neither nothing nor an income of 0, also while it is asked for again.
  const seeUnknown = () => {
    expect(screen.queryByText('No Historical Data')).toBeNull()
    expect(screen.getAllByText('-')).toHaveLength(2)
  }
  seeUnknown()
  const days = backEnd.calls(CALL).map(({ query }) => query.fromDate)
  expect(days).toEqual([dayjs(), dayjs().subtract(3, 'month')].map(day => day.format('YYYY-MM-DD')))
  expect(systemContextStore.getState().globalLoading).toBe(false)
  const late = held(page(row(2, { deposit: 7 })))
  backEnd.on(CALL, late.answer)
  fireEvent.press(screen.getByText('Retry'))
  await settle()
  seeUnknown()
  late.release()
  await settle()
  screen.getByText('+7')
  expect(screen.queryByText('+5')).toBeNull()
})

test('the few of one kind say that more may follow', async () => {
  backEnd.on(CALL, page(row(3, { deposit: 5 }), row(2, { credit: 1 })), page(row(1, { credit: 2 })))
  await open()
  await press('Credit')
  expect(kinds()).toEqual(['+1'])
  await press('More')
  await settle()
  expect(kinds()).toEqual(['+1', '+2'])
  expect(screen.queryByText('More')).toBeNull()
})

test('nothing is loaded while the app is busy with something else', async () => {
  systemContextStore.setState({ globalLoading: true })
  await open()
  expect(backEnd.calls(CALL)).toEqual([])
})
