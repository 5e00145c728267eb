/*
 * Tests the follower's lists, role detection and history chart against a faked back end. Answers
 * are queued per call and used up in order, so a test's list of answers is also the course of its
 * story. Stores are filled directly where earlier state matters. Hooks run without their screens,
 * and `settle` or fake timers let pending loads finish before anything is expected.
 */
import { renderHook } from '@testing-library/react-native'
import {
  type CopyTradeProvider,
  type CopyTradeSubscription,
  copyTrade,
  type ProviderHistoryPoint,
} from '@/core/api/useCopyTrade'
import { config } from '@/core/config'
import { beginChain } from '@/core/http/chain'
import { authStore, copyTradingStore } from '@/core/state'
import { act, backEnd, settle } from '@/testing'
import { held } from '@/testing/account'
import { detectRole, roleIn } from './copyTrading/detectRole'
import { useRanking } from './copyTrading/useRanking'
import { useOrderList } from './copyTradingInfo/orders/useOrderList'
import { dateLabels, reduceHistoryChart } from './signalProviderProfitDetail/history'
import { filterOf } from './signalProviderProfitDetail/ProviderInvestmentDateFilter'
import { useHistory } from './signalProviderProfitDetail/useHistory'

const S = '/copytrade/socialtrading/api'
const RATING = `GET /copytrade/api/rating/${config.COPY_TRADE_RATING_WIDGET_ID}`
const rows = (count: number) => ({
  body: { items: Array.from({ length: count }, (_, id) => ({ profileId: id, accountId: id })) },
})
/**
 * The offset of 100 and the visible 800 add up to the content height of 900, so the list counts as
 * scrolled to its very end.
 */
const atEnd = {
  nativeEvent: { contentSize: { height: 900 }, contentOffset: { y: 100 }, layoutMeasurement: { height: 800 } },
} as never
/**
 * The page sizes requested, in order. They grow from call to call because a longer list is asked
 * for again from its start, not from where it ended.
 */
const asked = (call: string) => backEnd.calls(call).map(({ query }) => query.$top)
// Only the ranking test fakes the timers, but restoring them after each test keeps a failure there
// from stalling the ones that follow.
afterEach(() => void jest.useRealTimers())

// An empty token and a failing request both leave the stored subscription of 1001 as the only
// evidence, and it has to be enough.
test.each(['', 'held'])('a follower stays one while the portal tells nothing (token %j)', async token => {
  authStore.setState({ copyTradeAccessToken: token })
  const subscriptionData = [{ externalAccount: 1001 } as CopyTradeSubscription]
  copyTradingStore.setState({ subscriptionData })
  backEnd.on(`GET ${S}/subscriptions`, { status: 500 })
  await detectRole(1001, beginChain(), () => true)
  expect(roleIn(copyTradingStore.getState())).toBe('follower')
})

// Providers answer with 1001 in each case, yet the role becomes provider only where a token is
// held and the subscriptions could be read.
test.each([
  { token: '', answer: rows(0), role: 'client' },
  { token: 'held', answer: { status: 500 }, role: 'client' },
  { token: 'held', answer: { body: { items: [{ externalAccount: 1002 }] } }, role: 'provider' },
])('what another log-in is counts at no time ($role, $token)', async ({ token, answer, role }) => {
  authStore.setState({ copyTradeAccessToken: token })
  copyTradingStore.setState({
    subscriptionData: [{ externalAccount: 1002 } as CopyTradeSubscription],
    adminProvider: { id: 2, externalAccount: 1002 } as CopyTradeProvider,
  })
  backEnd.on(`GET ${S}/subscriptions`, answer)
  backEnd.on(`GET ${S}/providers`, { body: { items: [{ id: 1, externalAccount: 1001 }] } })
  const detection = detectRole(1001, beginChain(), () => true)
  // Looked at before the detection is awaited: the stored data belongs to 1002, so it must not
  // lend 1001 a role even for a moment.
  expect(roleIn(copyTradingStore.getState())).toBe('client')
  await detection
  expect(roleIn(copyTradingStore.getState())).toBe(role)
})

test('one subscription that names no provider, or names it by a text, costs the followed list nothing', async () => {
  backEnd.on(`GET ${S}/subscriptions`, {
    body: { items: [{ id: 1, providerId: '12' }, { id: 2 }, { id: 3, providerId: 18 }] },
  })
  backEnd.on(RATING, { body: { items: [{ profileId: 12, accountId: 501 }] } })
  const subscriptions = await beginChain().ask(copyTrade.getSubscriptions, {})
  copyTradingStore.setState({ subscriptionData: subscriptions?.data ?? [] })
  const { result } = renderHook(useRanking)
  await act(async () => void (await result.current.reload(subscriptions?.data ?? [])))
  // The text "12" and the number 18 both reach the filter, and the subscription without a provider
  // is left out instead of spoiling the query.
  expect(backEnd.calls(RATING)[0]?.query.$filter).toBe('profileId in (12,18)')
  // The row for 12 finds its subscription although one side holds a number and the other a text.
  // 18 has no row, as the rating didn't return it.
  expect(result.current.rows).toMatchObject([{ profileId: 12, subscription: { id: 1 } }])
})

test('a provider and a fee that can’t be read end no list', async () => {
  const items = (count: number, odd: object) => ({
    body: { items: Array.from({ length: count }, (_, id) => (id === 3 ? odd : { id, profileId: id, accountId: id })) },
  })
  // One entry of each answer lacks its account, leaving 9 usable rows of 10. The list must still
  // count the page as full and ask on; the second answer leaves 14 of 15.
  backEnd.on(RATING, items(10, { profileId: 3 }), items(15, { profileId: 3 }))
  const ranking = renderHook(useRanking).result
  await act(async () => void (await ranking.current.reload([])))
  await act(async () => void (await ranking.current.onScroll(atEnd)))
  expect(ranking.current.rows).toHaveLength(14)

  const FEES = `GET ${S}/transactions`
  // The same for orders: 19 readable rows of 20 must not pass for a short last page, and the
  // longer answer then yields 24 of 25.
  backEnd.on(FEES, items(20, {}), items(25, {}))
  const fees = renderHook(() => useOrderList(({ ask }, page) => ask(copyTrade.getTransactions, page))).result
  await settle()
  await act(async () => void fees.current.listProps.onScroll(atEnd))
  await settle()
  expect(fees.current.rows).toHaveLength(24)
})

test('the ranking: a tab overtakes a load, and a failed page is asked for again', async () => {
  jest.useFakeTimers()
  const late = () => new Promise<ReturnType<typeof rows>>(done => setTimeout(done, 500, rows(3)))
  // In order: the slow first load, the load of the tab chosen meanwhile, a failed longer page, and
  // its repetition.
  backEnd.on(RATING, late, rows(10), { status: 500 }, rows(15))
  const { result } = renderHook(useRanking)
  const then = (step: () => unknown, ms = 1100) =>
    act(async () => {
      step()
      await jest.advanceTimersByTimeAsync(ms)
    })
  // Only 10 ms pass here, so the answer due after 500 ms is still under way when the tab changes.
  // The next step waits long enough for it to arrive, and its 3 rows must not replace the 10.
  await then(() => result.current.reload([]), 10)
  await then(() => result.current.chooseTab(3))
  expect(result.current.rows).toHaveLength(10)
  // The first scroll asks for 20 and fails, the second asks for 20 again and gets 15. The third
  // asks for nothing, because 15 of 20 means the list has ended.
  for (let i = 0; i < 3; i++) await then(() => result.current.onScroll(atEnd))
  expect(asked(RATING)).toEqual(['10', '10', '20', '20'])
  expect(result.current.rows).toHaveLength(15)
  // Rows of another tab don't stand under the new heading, and are right again under their own.
  backEnd.on(RATING, { status: 500 })
  await then(() => result.current.chooseTab(4))
  expect(result.current).toMatchObject({ rows: [], hasFailed: true })
  await then(() => result.current.chooseTab(3))
  expect(result.current.rows).toHaveLength(15)
})

test('a list of orders asks again for a page that failed, and ends with a short one', async () => {
  const DEALS = `GET ${S}/followers/7/deals`
  backEnd.on(DEALS, rows(20), { status: 500 }, rows(30))
  const { result } = renderHook(() =>
    useOrderList(({ ask }, page) => ask(copyTrade.getDeals, { subscriptionId: 7, ...page })),
  )
  // One scroll more than the ranking needs: 40 fails, 40 brings 30 rows, and the last two scrolls
  // must stay without a request.
  for (let i = 0; i < 4; i++) {
    await settle()
    act(() => result.current.listProps.onScroll(atEnd))
  }
  expect(asked(DEALS)).toEqual(['20', '40', '40'])
  expect(result.current.failedPage).toBeUndefined()
  backEnd.on(DEALS, { status: 500 })
  await act(() => result.current.refresh())
  // A failed refresh is reported as page 1, whatever length the list had reached before.
  expect(result.current.failedPage).toBe(1)
})

test('a long history keeps its ends and the first point of each run', () => {
  const points = (count: number) =>
    Array.from(
      { length: count },
      (_, id) => ({ id, sp: String(1000 + id), rt: id < 100 ? 0.04 : -0.04 }) as ProviderHistoryPoint,
    )
  expect(reduceHistoryChart(points(300))).toHaveLength(300)
  // 300 points pass untouched, 301 are thinned. The value changes at id 100, so what remains is
  // the start, the first point of the second run and the end.
  expect(reduceHistoryChart(points(301)).map(({ id }) => id)).toEqual([0, 100, 300])
})

test('only the date chip pressed last changes the chart', async () => {
  const series = (id: number) => ({ body: [{ id }] })
  // Held back until both chips have been pressed, so the older answer comes in last.
  const late = held(series(2))
  backEnd.on('GET /copytrade/rating/api/history/501/charts', series(1), late.answer, series(3))
  const { result } = renderHook(() => useHistory({ profileId: 12, accountId: 501, accountName: 'Alpha' }))
  for (const period of ['3month', '1month'] as const) {
    await settle()
    act(() => result.current.setFilter(filterOf(period)))
    // Checked right after the press: the old curve must be gone while the new period loads, not
    // stand under the wrong chip.
    expect([result.current.area.isLoading, result.current.chart.chartData]).toEqual([true, []])
  }
  await settle()
  late.release()
  await settle()
  expect(result.current.chart).toMatchObject({ chartData: [{ id: 3 }], detalization: 'Detailed' })
})

// The middle label is a point in time, not an entry: 11April lies halfway between the 1st and the
// 21st though no such day is given. Longer spans are labelled by month, and those across two years
// by year. A single day gets one label.
test.each([
  { days: [], labels: [] },
  { days: ['2024-03-05'], labels: ['05March'] },
  { days: ['2024-04-01', '2024-04-02', '2024-04-21'], labels: ['01April', '11April', '21April'] },
  { days: ['2024-01-15', '2024-02-01', '2024-09-15'], labels: ['January', 'May', 'September'] },
  { days: ['2023-06-01', '2024-02-01'], labels: ['2023', '2024'] },
])('the dates under a history are spread evenly between its ends: $labels', ({ days, labels }) => {
  const points = days.map(day => ({ tp: `${day}T12:00:00` }) as ProviderHistoryPoint)
  expect(dateLabels(points, 320, 'en')).toEqual(labels)
})
