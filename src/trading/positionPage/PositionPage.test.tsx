/*
 * Renders the position page with filled stores, pushed quotes and queued back-end answers, then
 * checks what is on screen, where a press leads and what was requested. Before each test a token
 * and a live dollar account are set; a test that needs another account selects it before opening
 * the page. Answers queued for one route are used up in turn, so their order in backEnd.on is part
 * of the test.
 */
import { accountStageStore, authStore, tradeRelatedStore } from '@/core/state'
import { trackingClass } from '@/core/tracking'
import { getPriceStyle } from '@/core/util/price'
import { accountSummaryStore, openPositionStore, pendingOrderStore, type TradeOrder } from '@/gateway'
import { act, backEnd, fireEvent, openRoute, press, pushQuote, renderScreen, screen, settle } from '@/testing'
import { PositionPage } from './PositionPage'

/**
 * Its own profit is 0, so any other figure shown for it must come from a quote: a bid of 1.09
 * against the opening 1.08 makes 100.
 */
const order: TradeOrder = {
  ...{ orderId: 1, symbol: 'EURUSD-', cmd: 0, openPrice: 1.08, roundLot: 0.1, sl: 0, tp: 0 },
  ...{ commission: 0, swap: 0, profit: 0, openTimeStr: '2026/01/15 20:00:00' },
}
/**
 * The computed key must come after the empty lists: it overrides liveAccounts when kind names that
 * one, and the other way round the account would be lost.
 */
const select = (accountCode: string, kind: 'liveAccounts' | 'demoAccounts' = 'liveAccounts', ccy = 'USD') =>
  accountStageStore.setState({
    selectedAccountCode: accountCode,
    accountOverview: {
      liveAccounts: [],
      ibAccounts: [],
      [kind]: [{ accountCode, platformId: 41, ccy }],
    } as never,
  })
/**
 * The two names are the detail routes that the presses in these tests lead to. The history is not
 * requested yet at this point, because its tab is not in front.
 */
async function open() {
  renderScreen('POSITION_BTM_TAB', PositionPage, undefined, ['OPEN_POSITION_DETAIL', 'ORDER_DETAIL'])
  await settle()
}
beforeEach(() => {
  authStore.setState({ accessToken: 'held' })
  select('210001')
})

test('positions stand by symbol, with live profits and their sum', async () => {
  openPositionStore.setState({
    data: [
      { ...order, orderId: 3, symbol: 'XAUUSD', profit: 1134.5678 }, // no price: the gateway's own figure counts
      order,
      { ...order, orderId: 2, roundLot: 0.2, cmd: 1, tp: 1.05 },
    ],
  })
  pushQuote('EURUSD-', { bid: 1.09, ask: 1.0901 })
  await open()
  // Three orders of two symbols give two headings; the lots stand last in a heading's name, which
  // is what the pattern looks for.
  const groups = screen.getAllByRole('button', { name: /Lot$/ })
  expect(groups).toHaveLength(2)
  screen.getByText('1,032.57') // 1134.5678 + 100 - 202
  // The heading adds 0.1 and 0.2 lots. Opened, it shows the buy valued at the bid, 1.09 − 1.08 for
  // +100, and the sell at the ask, 1.08 − 1.0901 on twice the lots for −202.
  await press('0.3Lot')
  screen.getByText('+100')
  screen.getByText('-202')
  await act(async () => pushQuote('EURUSD-', { bid: 1.091, ask: 1.0911 }))
  screen.getByText('+110')
  await press('(0.2Lot)')
  expect(openRoute()).toMatchObject({ name: 'OPEN_POSITION_DETAIL', params: { symbol: 'EURUSD-', orderId: 2 } })
})

test('until a switch has its connection, nothing of the account before shows', async () => {
  accountSummaryStore.setState({ data: [{ balance: 25_000, credit: 0, margin: 5 }] })
  openPositionStore.setState({ data: [{ ...order, profit: 7 }], isKnown: true })
  tradeRelatedStore.setState({ tokenAccount: '210001' })
  await open()
  screen.getByText('25,000')
  screen.getByText('0.1Lot')
  // The selection moves on while tokenAccount still names 210001, so the stores hold figures of an
  // account that is not the selected one. They are hidden, not emptied, which is why they are back
  // at once when the choice is undone.
  await act(async () => select('210002'))
  expect(screen.queryByText('25,000')).toBeNull()
  expect(screen.queryByText('0.1Lot')).toBeNull()
  await act(async () => select('210001')) // the switch is taken back
  screen.getByText('25,000')
})

// A buy that is still pending would fill at the ask, hence 1.0901; the same order as a position
// would show the bid, 1.09.
test('a pending order shows the price at which it would fill', async () => {
  pendingOrderStore.setState({ data: [{ ...order, cmd: 2, openPrice: 1.07 }] })
  pushQuote('EURUSD-', { bid: 1.09, ask: 1.0901 })
  await open()
  await press('Pending')
  await press('0.1Lot')
  screen.getByText('Pending...')
  screen.getByText('1.0901')
  await press('Pending...')
  expect(openRoute()).toMatchObject({ name: 'ORDER_DETAIL', params: { symbol: 'EURUSD-', orderId: 1 } })
})

test('a press on a tab is one usage record', async () => {
  await open()
  // Emptied after opening, so that only records made by the press count. Matching against an array
  // also checks its length, so a second record would fail the test; '1' is the place of the
  // pending tab, counted from zero.
  trackingClass.trackingPool = []
  await press('Pending')
  await settle()
  expect(trackingClass.trackingPool).toMatchObject([
    { screenName: 'page_position_btm_tab_component_positionpage_key_tab', customField1: '1' },
  ])
})

// The demo account's trades are read from the first version of the report, the live account's from
// the second.
describe('the history', () => {
  const V1 = 'GET /api/rs/trading-platform/v1/liquidation'
  const V2 = 'GET /api/rs/trading-platform/v2/liquidation'
  // One number serves as ticket, ref, symbol and closing time, so a higher one closed later and
  // shown() can tell the order. Profit 1 and swaps −3 make a net −2. A plain number as closeTime
  // suits the first version only; tests of the second replace it by null or a list.
  const trade = (ticket: number, more = {}) => ({
    ...{ ticket, ref: ticket, symbol: `T${ticket}`, cmd: 'B', openPrice: 1, closePrice: 2, volume: 0.1 },
    ...{ openTime: 0, closeTime: ticket, profit: 1, swaps: -3, commission: 0, ...more },
  })
  // Each answer says that there are two pages, so after the first one there is more to fetch.
  const page = (...rows: object[]) => backEnd.data({ resultSet: rows, dpageTotal: 2 })
  const shown = () => screen.queryAllByText(/^T\d+$/).map(text => text.props.children)
  const scrollToEnd = () =>
    act(async () => {
      // Offset 500 plus a visible height of 400 reaches the content height of 900, which is the
      // end of the list.
      const sizes = { contentSize: { height: 900 }, contentOffset: { y: 500 }, layoutMeasurement: { height: 400 } }
      fireEvent.scroll(screen.getByText('T1'), { nativeEvent: sizes })
    })

  test('comes page by page, the colour of a result following the trade alone', async () => {
    select('910001', 'demoAccounts')
    // The pages overlap in ticket 3. The row that came first has to stay: with its 0.1 the lots
    // add up to 0.3, while the later copy would bring in its 9.
    backEnd.on(V1, page(trade(3), trade(1)), page(trade(2), trade(3, { volume: 9 })))
    await open()
    expect(backEnd.calls(V1)).toEqual([])
    await press('History')
    await settle()
    expect(shown()).toEqual(['T3', 'T1'])
    // The net result is negative, yet the colour is that of gains, because it follows the trade's
    // own profit of 1.
    expect(screen.getAllByText('-2')[0]).toHaveStyle({ color: '#E30E18' })
    await scrollToEnd()
    await settle()
    expect(shown()).toEqual(['T3', 'T2', 'T1'])
    screen.getByText('0.3')
    // Both pages are loaded by now, so reaching the end once more must not send a third request.
    await scrollToEnd()
    expect(backEnd.calls(V1).map(({ query }) => query.dPageIdx)).toEqual(['1', '2'])
  })

  test('keeps its trades when a further page fails, and asks for that page again', async () => {
    select('910001', 'demoAccounts')
    // The refusal answers the request for page 2. The retry must repeat that page, neither
    // starting over nor skipping it, so the indexes read 1, 2, 2.
    backEnd.on(V1, page(trade(3), trade(1)), backEnd.refusal('RS-001'), page(trade(2)))
    await open()
    await press('History')
    await settle()
    await scrollToEnd()
    await settle()
    expect(shown()).toEqual(['T3', 'T1'])
    await press('Retry')
    await settle()
    expect(shown()).toEqual(['T3', 'T2', 'T1'])
    expect(screen.queryByText('Retry')).toBeNull()
    expect(backEnd.calls(V1).map(({ query }) => query.dPageIdx)).toEqual(['1', '2', '2'])
  })

  test('a live account’s comes from the second version of the report', async () => {
    // The list counts months from one, so [2026, 1, 15, 20, 0, 0] is 15 January at 20:00 on the
    // phone's clock.
    backEnd.on(V2, page(trade(1, { openTime: null, closeTime: [2026, 1, 15, 20, 0, 0] })))
    await open()
    await press('History')
    await settle()
    screen.getByText('2026-01-15 20:00:00')
    expect(backEnd.calls(V2)[0]?.query).toMatchObject({ sortId: 'ref', sortOrder: 'desc', clientCode: '210001' })
  })

  test('never shows trades of an account that is no longer selected', async () => {
    let answer = () => {}
    const late = new Promise<void>(done => {
      answer = done
    })
    // The first answer is held until answer() is called, after the switch. The trade of 210001
    // thus arrives when 210002 is selected, and only T2 may show.
    backEnd.on(V2, () => late.then(() => page(trade(1, { closeTime: null }))), page(trade(2, { closeTime: null })))
    await open()
    await press('History')
    await act(async () => select('210002'))
    await act(async () => answer())
    while (screen.queryByRole('progressbar')) await settle()
    expect(shown()).toEqual(['T2'])
    expect(backEnd.calls(V2).map(({ query }) => query.clientCode)).toEqual(['210001', '210002'])
  })

  test('a trade without symbol, costs or times still shows', async () => {
    // The unreadable year makes dateArrayToMillis return NaN, which ?? lets through; the row then
    // tests the time for truth and shows 'N/A'. With the swaps absent, the net result is the
    // profit of 1.
    backEnd.on(V2, page(trade(1, { symbol: null, swaps: undefined, closeTime: ['odd', 1, 1] })))
    await open()
    await press('History')
    await settle()
    screen.getByText('+1')
    screen.getByText('N/A')
  })

  // Each of these must end in an offer to retry: neither the message for an empty account nor a
  // spinner may remain. The second queued answer shows that the retry works.
  test.each([
    { what: 'refused', answer: backEnd.refusal('RS-001') },
    { what: 'without order numbers', answer: page({}) },
    { what: 'with an unreadable profit', answer: page(trade(1, { profit: 'odd' })) },
  ])('a page $what does not look like an account without trades', async ({ answer }) => {
    backEnd.on(V2, answer, page(trade(2, { closeTime: null })))
    await open()
    await press('History')
    await settle()
    expect(screen.queryByText('New content will be displayed here.')).toBeNull()
    expect(screen.queryByRole('progressbar')).toBeNull()
    await press('Retry')
    await settle()
    expect(shown()).toEqual(['T2'])
  })
})

test('rises are green where the user wants it so', async () => {
  tradeRelatedStore.setState({ candleDisplayMode: 'GREEN_UP_RED_DOWN' })
  openPositionStore.setState({ data: [{ ...order, symbol: 'XAUUSD', profit: 5 }] })
  await open()
  await press('0.1Lot')
  // The heading of the group shows +5 as well; the last match is the opened order, whose colour is
  // the one in question.
  expect(screen.getAllByText('+5').at(-1)).toHaveStyle({ color: '#18A93E' })
})

// An account that is not known yet has placeholders on each tab, since the message for an empty
// list would be a claim about its orders.
test.each(['Open', 'Pending', 'History'])('without an account nobody says that it has nothing (%s)', async tab => {
  accountStageStore.setState({ accountOverview: undefined, selectedAccountCode: undefined })
  await open()
  await press(tab)
  expect(screen.queryByText('New content will be displayed here.')).toBeNull()
  screen.getAllByRole('progressbar')
})

test('an account in cents has its profits in dollars, as the page of each position and trade has them', async () => {
  select('910001', 'demoAccounts', 'USC')
  const trade = { ticket: 3, symbol: 'T', cmd: 'B', openPrice: 1, closePrice: 2, volume: 0.1, openTime: 0 }
  // Profit 1 less swaps of 31 is −30 cents, shown as −0.3 dollars.
  const resultSet = [{ ...trade, closeTime: 3, profit: 1, swaps: -31, commission: 0 }]
  backEnd.on('GET /api/rs/trading-platform/v1/liquidation', backEnd.data({ resultSet, dpageTotal: 1 }))
  openPositionStore.setState({ data: [order] })
  pushQuote('EURUSD-', { bid: 1.09, ask: 1.0901 })
  await open()
  screen.getByText('Floating P/L ($):')
  screen.getByText('100')
  await press('0.1Lot')
  // Once in the heading of the group and once in its only order; the total above has no sign and
  // does not match.
  expect(screen.getAllByText('+100')).toHaveLength(2)
  await press('History')
  await settle()
  screen.getByText('-0.3')
})

test('a loss that rounds to nothing is "+0" in the colour of gains', async () => {
  // The bid is 0.00003 below the opening price, which on 0.001 lots is a loss of about 0.003.
  openPositionStore.setState({ data: [{ ...order, roundLot: 0.001, openPrice: 1.09003 }] })
  pushQuote('EURUSD-', { bid: 1.09, ask: 1.0901 })
  await open()
  await press('0.001Lot')
  const { highColor } = getPriceStyle(tradeRelatedStore.getState().candleDisplayMode)
  // The first match is the heading of the group, so it is skipped.
  const [, ofEntry] = screen.getAllByText('+0')
  expect(ofEntry).toHaveStyle({ color: highColor })
})
