/*
 * Runs the whole trade screen against a simulated back end and gateway, and checks what a trader
 * sees and which requests go out. Most cases start with `open`, which logs in, pushes a quote and
 * renders; they then change the answers, the quote, the app state or the route. The market check,
 * the research and the contract list are told apart by their request constants. Several cases
 * count requests as well as look at the screen, since an absent text alone doesn't prove that
 * anything was asked.
 */
import { StackActions } from '@react-navigation/native'
import { type RouteParams, rootNavigationRef, SCREENS } from '@/core/routes'
import { authStore, systemContextStore, tradeRelatedStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, storeData } from '@/core/storage'
import { toastStore } from '@/core/toast'
import {
  act,
  appState,
  backEnd,
  fillSymbols,
  fireEvent,
  gateway,
  logInTrader,
  openRoute,
  press,
  pushQuote,
  renderScreen,
  screen,
} from '@/testing'
import { TradeDetail } from './TradeDetail'

jest.mock('@/platform/WebPage', () => require('@/testing/webPage'))

const HOURS = 'GET /app/app-api/app/symbol-open-time'
const NEWS = 'GET /app/app-api/content/trading-central'
const CONTRACTS = 'GET /app/app-api/content/contract-details'
const CLOSED = 'Market Closed, Cannot Trade During This Period'
const UNREACHABLE = 'Connection issue detected, please check your network'
const symbol = 'EURUSD-'
/**
 * Real time passes inside `act`, so pending answers arrive and the state updates they cause are
 * rendered before the next expectation.
 */
const wait = (ms = 20) => act(async () => void (await new Promise(done => setTimeout(done, ms))))

/**
 * The quote is pushed before rendering, so the first render already has a price. Anything in
 * `quote` overrides or extends the default bid.
 */
async function open(quote: Parameters<typeof pushQuote>[1] = {}, params: Partial<RouteParams['TRADE_DETAIL']> = {}) {
  await logInTrader() // which brings the symbol list
  pushQuote(symbol, { bid: 1.1, ...quote })
  await storeData(ASYNC_STORAGE_KEY.IS_FIRST_TIME_DISPLAY_TRADE_MODE, '1')
  authStore.setState({ accessToken: 'token' })
  // Both possible targets of the details button are registered, so that navigating to them works.
  const others = [SCREENS.CONTRACT_DETAILS, SCREENS.CONTRACT_DETAILS_LIST]
  const view = renderScreen('TRADE_DETAIL', TradeDetail, { symbol, ...params }, others)
  await wait()
  return view
}
// Defaults for every case: an open market and no article. A case that needs something else sets
// its own answer before it opens the screen or presses.
beforeEach(() => {
  backEnd.on(HOURS, backEnd.data({ isOpen: true }))
  backEnd.on(NEWS, backEnd.data({ items: {} }))
})

// `told` is the message expected in place of the buttons; a row without it expects the buttons.
// The last row makes no request, because a quote that can't be traded settles the matter before
// the back end is asked.
test.each([
  { canTrade: true, answer: backEnd.data({ isOpen: true }), asks: 1 },
  { canTrade: true, answer: backEnd.data({ isOpen: false }), asks: 1, told: CLOSED },
  { canTrade: true, answer: backEnd.refusal('APP-001'), asks: 1, told: UNREACHABLE },
  { canTrade: false, answer: backEnd.data({ isOpen: true }), asks: 0, told: CLOSED },
])('trading is offered only while the market is known to be open: $canTrade, $asks, $told', async given => {
  const { canTrade, answer, asks, told } = given
  backEnd.on(HOURS, answer)
  await open({ canTrade })
  expect(backEnd.received(HOURS)).toHaveLength(asks)
  expect(!!screen.queryByRole('button', { name: /Buy/ })).toBe(!told)
  expect([CLOSED, UNREACHABLE].filter(text => screen.queryByText(text))).toEqual(told ? [told] : [])
})

test.each([
  { what: 'got no answer', answer: { status: 502, text: '<h1>' } },
  { what: 'was refused', answer: backEnd.refusal('APP-001') },
  { what: 'found it closed', answer: backEnd.data({ isOpen: false }) },
])('a market check that $what is made again', async ({ answer }) => {
  // Answers are used in order: the first check gets the failing one, the repeated check gets the
  // open market.
  backEnd.on(HOURS, answer, backEnd.data({ isOpen: true }))
  await open()
  expect(screen.queryByRole('button', { name: /Buy/ })).toBeNull()
  await act(async () => appState.set('active')) // which spares the wait
  await wait()
  screen.getByRole('button', { name: /Buy/ })
})

test('what fails later than the first market check is told by no message: it might pass for the answer to an order', async () => {
  backEnd.on(NEWS, 'no answer')
  await open()
  expect(toastStore.getState().text).toBe('')
  backEnd.on(HOURS, 'no answer')
  // Going to false and back to true starts the market check again for the same symbol, so the
  // second call is a later check and has to fail silently.
  act(() => pushQuote(symbol, { canTrade: false }))
  act(() => pushQuote(symbol, { canTrade: true }))
  await wait()
  expect(backEnd.calls(HOURS)).toHaveLength(2)
  expect(toastStore.getState().text).toBe('')
})

test('a press that finds the market closed takes the buttons away', async () => {
  await open()
  // Set only after opening, so the buttons are there and it is the press itself that learns of the
  // closing.
  backEnd.on(HOURS, backEnd.data({ isOpen: false }))
  await press(/Buy/)
  expect(screen.queryByRole('button', { name: /Buy/ })).toBeNull()
  await wait()
  backEnd.on(HOURS, backEnd.data({ isOpen: true }))
  await act(async () => appState.set('active'))
  await wait()
  screen.getByRole('button', { name: /Buy/ })
})

test('a press for one symbol sends no order for the next, whose market is asked meanwhile', async () => {
  tradeRelatedStore.setState({ tradeMode: 'SINGLE_CLICK' })
  await open()
  pushQuote('XAUUSD', { bid: 1900 })
  // Collects the resolvers of the market requests, which keeps each one pending until the case
  // releases it.
  const answers: ((reply: object) => void)[] = []
  backEnd.on(HOURS, () => new Promise(done => answers.push(done as never)))
  fireEvent.changeText(screen.getByLabelText('Lot Size'), '1')
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: /Buy$/ })))
  // The route name stays the same, so the mounted screen receives another symbol while the check
  // for the press is still pending.
  await act(async () => rootNavigationRef.navigate('TRADE_DETAIL', { symbol: 'XAUUSD', isLandscapeModeOn: false }))
  await act(async () => {
    // Releases every held request with "open", the one for the old symbol included; even that must
    // not lead to an order.
    for (const answer of answers) answer(backEnd.data({ isOpen: true }) as object)
  })
  await wait()
  expect(gateway.ordered('R05')).toEqual([])
  // The lot typed for the first symbol is gone, because the trading panel is keyed by symbol and
  // mounts afresh.
  expect(screen.getByLabelText('Lot Size')).toHaveProp('value', '')
})

test('advice that got no answer is asked for again', async () => {
  const story = { title: 'EUR rises', paragraph: [] }
  const advice = backEnd.data({ items: { article: [{ analysis: { content: { story } } }] } })
  backEnd.on(NEWS, { status: 502, text: '<h1>' }, advice)
  await open()
  expect(screen.queryByText('EUR rises')).toBeNull()
  await act(async () => appState.set('active'))
  await wait()
  screen.getByText('EUR rises')
})

test('advice on one symbol never stands above the next, whose own can not be loaded', async () => {
  const story = { title: 'EUR rises', paragraph: [] }
  // The first answer serves EURUSD-, the refusal serves XAUUSD.
  backEnd.on(
    NEWS,
    backEnd.data({ items: { article: [{ analysis: { content: { story } } }] } }),
    backEnd.refusal('APP-001'),
  )
  await open()
  screen.getByText('EUR rises')
  await act(async () => rootNavigationRef.navigate('TRADE_DETAIL', { symbol: 'XAUUSD', isLandscapeModeOn: false }))
  await wait()
  // Shows that the second symbol was really asked about, so the missing title isn't just a request
  // that was never sent.
  expect(backEnd.calls(NEWS)).toHaveLength(2)
  expect(screen.queryByText('EUR rises')).toBeNull()
})

/** Without the request for all symbols that follows the log-in. */
const streams = () => gateway.received('R11').flatMap(({ type, symbols }) => (String(symbols) === symbol ? [type] : []))
// The order matters: if the covered screen's "N" came after the new screen's "S", it would be the
// last word on a symbol both screens share.
test('the symbol streams until the screen is covered; of two screens about it, the new one asks last', async () => {
  await open()
  expect(streams()).toEqual(['S'])
  act(() => rootNavigationRef.dispatch(StackActions.push('TRADE_DETAIL', { symbol })))
  await wait()
  expect(streams()).toEqual(['S', 'N', 'S'])
})

test('lying, it asks neither for quotes nor for news', async () => {
  const { unmount } = await open({ high: 1.2 }, { isLandscapeModeOn: true })
  expect(screen.getByText('1.2')).toBeTruthy()
  // Unmounting comes before the check, so it also covers messages that a cleanup would send.
  unmount()
  expect([streams(), backEnd.received(NEWS), backEnd.received(HOURS)]).toEqual([[], [], []])
})

// Ids are positions in `titles`, so id 1 is "eurusd spot": it stands before the exact "EURUSD" and
// matches despite its small letters.
test.each([
  { titles: ['XAUUSD', 'eurusd spot', 'EURUSD'], route: 'CONTRACT_DETAILS', params: { id: 1, name: symbol, symbol } },
  { titles: ['XAUUSD'], route: 'CONTRACT_DETAILS_LIST', params: undefined },
])('the details lead to the contract among $titles', async ({ titles, route, params }) => {
  // The first group has no children, which the search has to bear.
  backEnd.on(CONTRACTS, backEnd.data([{ name: 'None' }, { children: titles.map((title, id) => ({ id, title })) }]))
  await open()
  await press('Details')
  expect(openRoute()).toMatchObject({ name: route, ...(params && { params }) })
})

// Symbols are filled in without a log-in, so the name stays hidden because of the missing token
// and not for lack of data.
test('a guest sees the reminder each time, and nothing of the symbol', async () => {
  fillSymbols({ symbol })
  renderScreen('TRADE_DETAIL', TradeDetail, { symbol })
  expect(systemContextStore.getState().warningAlert?.description).toBe('Please log in to trade.')
  expect(screen.queryByText('EURUSD')).toBeNull()
  expect(backEnd.calls()).toEqual([])
})
