/*
 * Draws the quick trading row against a simulated back end and gateway, presses its buttons and
 * compares the orders that the gateway received. `open` logs in, sets the trade mode and pushes a
 * price before it draws. The market check is answered at once unless `slowCheck` holds the answer
 * back, which has to be set up before the press that asks. Orders are refused by default, so that
 * a test can go on pressing on the same screen.
 */
import { useState } from 'react'
import { type TradeMode, tradeRelatedStore } from '@/core/state'
import { readQuote } from '@/gateway'
import { whenNoneIsOut } from '@/gateway/orders'
import { tradingToastStore } from '@/gateway/tradingToast'
import * as screenReader from '@/platform/screenReader'
import {
  act,
  backEnd,
  fireEvent,
  gateway,
  logInTrader,
  openRoute,
  press,
  pushQuote,
  renderScreen,
  screen,
  settle,
} from '@/testing'
import { QuickTrading } from '.'

const symbol = 'EURUSD-'
const HOURS = 'GET /app/app-api/app/symbol-open-time'
const INVALID_LOT = 1011
const sides = { 1: 'buy', 2: 'sell' }
/**
 * Puts each order into words: side 2 with a `roundLot` of 0.5 reads "sell 0.5".
 */
const sent = () =>
  gateway.received('R05').map(({ side, roundLot }) => `${sides[side as keyof typeof sides]} ${String(roundLot)}`)
const told = () => tradingToastStore.getState().msgId
const field = () => screen.getByLabelText('Lot Size')
const type = (text: string) => fireEvent.changeText(field(), text)
/**
 * The pattern is tied to the end of the name only, so whatever stands before the side, such as a
 * changing price, doesn't matter.
 */
const tap = (side: 'Buy' | 'Sell') => press(new RegExp(`${side}$`))
async function choose(lot: string) {
  await press('Trade Size')
  // The sheet opens from a timer even when no keyboard is up, so its rows exist only after a short
  // wait.
  await act(() => new Promise(done => setTimeout(done, 5)))
  await press(`${lot} Lot Size`)
}

/**
 * Stands in for the screen around the row: when a press finds the market closed, it hides the row
 * as its owner would.
 */
function Detail() {
  const [isOpen, setOpen] = useState(true)
  return <QuickTrading symbol={symbol} isShown={isOpen} onMarketClosed={() => setOpen(false)} />
}
async function open(tradeMode: TradeMode) {
  await logInTrader()
  tradeRelatedStore.setState({ tradeMode })
  // The quote comes before the drawing, because a button without a price is disabled.
  pushQuote(symbol, { bid: 1.0822, ask: 1.0824, digits: 5 })
  renderScreen('TRADE_DETAIL', Detail, { symbol }, ['PLACE_ORDER'])
  await settle()
}
/** The market check takes until the returned function is called. */
function slowCheck() {
  // Does nothing until the request has reached the back end, so a test must let the press settle
  // before it calls the returned function.
  let answer = (_: unknown) => {}
  backEnd.on(HOURS, () => new Promise(done => (answer = done as never)))
  return (isOpen = true) => answer(backEnd.data({ isOpen }))
}

beforeEach(() => {
  backEnd.on(HOURS, backEnd.data({ isOpen: true }))
  // A refusal also disarms both sides, which the double taps below rely on.
  gateway.on('R05', [{ msgId: 'R06', rtnCode: 1007 }]) // the screen stays
})

// A seller is shown the bid and a buyer the ask, and the form is told which of the two was
// pressed.
test.each([
  { side: 'Sell', selectedAction: 'bid' },
  { side: 'Buy', selectedAction: 'ask' },
] as const)('in two steps, $side opens the order form', async ({ side, selectedAction }) => {
  await open('TWO_STEP')
  expect(screen.queryByLabelText('Lot Size')).toBeNull()
  await tap(side)
  expect(openRoute()).toMatchObject({ name: 'PLACE_ORDER', params: { symbol, orderType: 'market', selectedAction } })
  expect(sent()).toEqual([])
})

// Arming one side leaves the other armed: after Buy, Sell both are, and the next Sell sends. A new
// lot disarms both, so in Buy, 0.5, Buy the last tap only arms again.
test.each([
  { taps: ['Buy', 'Buy'], orders: ['buy 0.1'] },
  { taps: ['Buy', 'Sell', 'Sell'], orders: ['sell 0.1'] },
  { taps: ['Buy', 'Sell', 'Sell', 'Buy'], orders: ['sell 0.1'] }, // the refusal of the first disarms
  { taps: ['Buy', '0.5', 'Buy'], orders: [] },
  { taps: ['Buy', '0.5', 'Buy', 'Buy'], orders: ['buy 0.5'] },
] as const)('double taps $taps send $orders', async ({ taps, orders }) => {
  await open('DOUBLE_CLICK')
  // The comma is taken as a decimal point: the orders carry 0.1.
  type('0,1')
  for (const each of taps) await (each === '0.5' ? choose(each) : tap(each))
  expect(sent()).toEqual(orders)
})

test('a reader, whose double tap is one press, is told that the side is armed', async () => {
  const announce = jest.spyOn(screenReader, 'announce')
  await open('DOUBLE_CLICK')
  type('1')
  await tap('Buy')
  // The first press is announced and sends nothing. The second sends, and the count of
  // announcements stays at 1.
  expect([announce.mock.calls, sent()]).toEqual([[['Buy: press again to send the order']], []])
  await tap('Buy')
  expect([announce.mock.calls.length, sent()]).toEqual([1, ['buy 1']])
})

// Taps during the check are counted, not queued. In double click, Buy, Buy, Buy stops at two taps
// and Sell is the wrong side, so one order leaves. Typing sets the count back to 0: Buy, lot ends
// at 0 and sends nothing, while lot, Buy ends at 1 and only arms. In single click the lot is fixed
// by the first press, so the order keeps its 1.
test.each([
  { mode: 'SINGLE_CLICK', during: ['Buy', 'Sell', 'lot'], orders: ['buy 1'] },
  { mode: 'DOUBLE_CLICK', during: [], orders: [] },
  { mode: 'DOUBLE_CLICK', during: ['Buy', 'Buy', 'Sell'], orders: ['buy 1'] },
  { mode: 'DOUBLE_CLICK', during: ['lot', 'Buy'], orders: [] },
  { mode: 'DOUBLE_CLICK', during: ['Buy', 'lot'], orders: [] },
  { mode: 'TWO_STEP', during: ['Buy', 'Sell'], orders: [] },
] as const)('$mode: Buy, then $during while the market is asked, sends $orders', async ({ mode, during, orders }) => {
  await open(mode)
  const answer = slowCheck()
  if (mode !== 'TWO_STEP') type('1')
  // Without waiting: the screen is drawn anew between the taps, as in life.
  const touch = (side: string) => fireEvent.press(screen.getByRole('button', { name: new RegExp(`${side}$`) }))
  touch('Buy')
  await settle()
  expect(screen.getByRole('button', { name: /Buy$/ })).toBeBusy()
  for (const each of during) each === 'lot' ? type('2') : touch(each)
  answer()
  await act(() => new Promise(done => setTimeout(done, 20)))
  // The single request shows that presses made during a check don't start another.
  expect([sent(), backEnd.received(HOURS).length]).toEqual([orders, 1])
})

// The field is not left before the press, so nothing rounds the lot first. "1e1" is refused
// although JavaScript would read it as 10.
test.each(['', '0', '0.015', '1.2.3', '1e1'])('a lot of "%s" is refused at the press', async lot => {
  await open('SINGLE_CLICK')
  // The field starts out empty, so the empty lot needs no typing.
  if (lot) type(lot)
  await tap('Buy')
  expect([told(), sent()]).toEqual([INVALID_LOT, []])
})

// The finger goes down on "500", and leaving the field then makes it 50. The press is judged by
// the 500 it aimed at and refused. The next one takes the 50 that is now visible: a single click
// sends it, whereas a double click only arms, which proves that the refused press had armed
// nothing.
test.each([
  { mode: 'SINGLE_CLICK', typed: '500', rounded: '50', orders: ['sell 50'] },
  { mode: 'DOUBLE_CLICK', typed: '0', rounded: '0.01', orders: [] },
] as const)('$mode: $typed rounded under the finger is refused and arms nothing', async ({ mode, typed, ...then }) => {
  await open(mode)
  type(typed)
  fireEvent(screen.getByRole('button', { name: /Sell$/ }), 'pressIn')
  fireEvent(field(), 'blur')
  expect(field()).toHaveProp('value', then.rounded)
  await act(() => new Promise(done => setTimeout(done, 650)))
  await tap('Sell')
  expect([told(), sent()]).toEqual([INVALID_LOT, []])
  // Outside double click a button takes one press a second, so the second press has to wait.
  await act(() => new Promise(done => setTimeout(done, 1000)))
  await tap('Sell')
  expect(sent()).toEqual(then.orders)
})

// Here the field is left first: 0.015 becomes 0.02 before the finger goes down, so the lot aimed
// at is already the rounded one.
test('a lot that was rounded before the finger went down counts at once', async () => {
  await open('SINGLE_CLICK')
  type('0.015')
  fireEvent(field(), 'blur')
  fireEvent(screen.getByRole('button', { name: /Buy$/ }), 'pressIn')
  await tap('Buy')
  expect(sent()).toEqual(['buy 0.02'])
})

test('a symbol without a step or a least lot trades', async () => {
  await open('SINGLE_CLICK')
  // With a step of 0 and no least lot, neither can rule out 0.005, which is finer than the 0.01
  // that limits the lots above.
  const data = [{ ...readQuote(symbol), lotStep: 0, lotMin: undefined }]
  await act(async () => gateway.push({ msgId: 'R04', dataId: 'D03', data }))
  expect(readQuote(symbol).canTrade).toBe(true)
  type('0.005')
  await tap('Buy')
  expect(sent()).toEqual(['buy 0.005'])
})

test('without a price there is nothing to press', async () => {
  await open('SINGLE_CLICK')
  type('1')
  // An ask of 0 counts as no price. It disables Buy alone, before the market is even asked; Sell
  // still has its bid.
  await act(async () => pushQuote(symbol, { bid: 1.0822, ask: 0 }))
  await tap('Buy')
  expect([sent(), backEnd.received(HOURS)]).toEqual([[], []])
  await tap('Sell')
  expect(sent()).toEqual(['sell 1'])
})

test('after a new log-in nothing is traded before the price has come anew', async () => {
  await open('DOUBLE_CLICK')
  type('1')
  await tap('Buy')
  await act(async () => {
    gateway.push({ msgId: 'RA04', rtnCode: 1014 })
    gateway.push({ msgId: 'RA04', rtnCode: 0 })
  })
  // Both buttons wait for a new price, so the press that follows is lost on a disabled button.
  expect(screen.getByRole('button', { name: /Buy$/ })).toBeBusy()
  await tap('Buy')
  await act(async () => pushQuote(symbol, { bid: 1.1, ask: 1.1002 }))
  // This tap arms afresh, because waiting for the price disarmed both sides; the one after it
  // sends.
  await tap('Buy')
  expect(sent()).toEqual([]) // the first tap was for another price
  await tap('Buy')
  expect(sent()).toEqual(['buy 1'])
})

test('a press whose connection ends while the market is asked trades nothing, and is told', async () => {
  await open('SINGLE_CLICK')
  const answer = slowCheck()
  type('1')
  fireEvent.press(screen.getByRole('button', { name: /Buy$/ }))
  await act(async () => {
    gateway.push({ msgId: 'RA04', rtnCode: 1014 })
    gateway.push({ msgId: 'RA04', rtnCode: 0 })
  })
  // The new price arrives before the answer, so a missing price can't be what holds the order
  // back.
  await act(async () => pushQuote(symbol, { bid: 1.1, ask: 1.1002 }))
  answer()
  await act(() => new Promise(done => setTimeout(done, 20)))
  expect([told(), sent()]).toEqual([9394, []])
})

test('a press whose market check took too long trades nothing, and is told', async () => {
  await open('SINGLE_CLICK')
  const answer = slowCheck()
  type('1')
  fireEvent.press(screen.getByRole('button', { name: /Buy$/ }))
  await settle()
  // Moves the clock 6 seconds on instead of waiting that long.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 6000)
  answer()
  await act(() => new Promise(done => setTimeout(done, 20)))
  expect([told(), sent()]).toEqual([9394, []])
})

test('in two steps, the order form opens however long the market check takes', async () => {
  await open('TWO_STEP')
  const answer = slowCheck()
  fireEvent.press(screen.getByRole('button', { name: /Buy$/ }))
  await settle()
  // The same 6 seconds stop a quick order above, but here the press only opens a form and sends
  // nothing.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 6000)
  answer()
  await act(() => new Promise(done => setTimeout(done, 20)))
  expect([told(), openRoute()?.name]).toEqual(['', 'PLACE_ORDER'])
})

test("the app's own reconnection waits for a press whose market is still asked for", async () => {
  await open('SINGLE_CLICK')
  const answer = slowCheck()
  const reconnect = jest.fn()
  type('1')
  // Without a reply the order stays out until the test pushes `R06` itself.
  gateway.on('R05', [])
  fireEvent.press(screen.getByRole('button', { name: /Buy$/ }))
  await settle()
  whenNoneIsOut(reconnect)
  answer()
  await act(() => new Promise(done => setTimeout(done, 20)))
  // The check is over but its order is now out, so the reconnection still waits; it runs once the
  // reply is in.
  expect([sent(), reconnect.mock.calls.length]).toEqual([['buy 1'], 0])
  await act(async () => gateway.push({ msgId: 'R06', rtnCode: 1007 }))
  expect(reconnect).toHaveBeenCalledTimes(1)
})

test('a press whose connection ends while the market is asked for holds up no new one', async () => {
  await open('TWO_STEP')
  // The answer is never given: only the dropped connection can end this press.
  slowCheck()
  const reconnect = jest.fn()
  fireEvent.press(screen.getByRole('button', { name: /Buy$/ }))
  await settle()
  whenNoneIsOut(reconnect)
  expect(reconnect).not.toHaveBeenCalled()
  gateway.drop()
  await act(() => new Promise(done => setTimeout(done, 20)))
  expect(reconnect).toHaveBeenCalled()
})

test('a closed market takes the buttons away', async () => {
  await open('SINGLE_CLICK')
  // Replaces the answer of `beforeEach`; the row learns that the market is closed only from the
  // press.
  backEnd.on(HOURS, backEnd.data({ isOpen: false }))
  type('1')
  await tap('Buy')
  expect([told(), sent()]).toEqual(['Market Closed, Cannot Trade During This Period', []])
  expect(screen.queryByRole('button', { name: /Buy$/ })).toBeNull()
})

test('a placed order is told, and leads back to the tabs', async () => {
  await open('SINGLE_CLICK')
  gateway.on('R05', [{ msgId: 'R06', rtnCode: 0, orderId: 7 }])
  await choose('0.5')
  await tap('Sell')
  // A market order names no price of its own, and goes out without stop loss or take profit: all
  // three are 0.
  expect(gateway.received('R05')).toMatchObject([
    { account: '210001', symbol, ordType: '1', side: '2', roundLot: 0.5, price: 0, sl: 0, tp: 0 },
  ])
  expect([told(), openRoute()?.name]).toEqual(['Order placed successfully.', 'MAIN'])
})
