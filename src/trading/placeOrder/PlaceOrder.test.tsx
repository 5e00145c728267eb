/*
 * Drives the drawn order form against a simulated back end and gateway, and checks which orders
 * leave, what the user is told and which screen is in front. open() logs in, pushes a quote and
 * draws the form; beforeEach has set up an open market and an accepted order by then. Tests about
 * slow or failing answers replace those replies before the press, and some hold a promise back to
 * act while the form is waiting. The order of steps matters there: press, settle until the request
 * is out, act, then answer.
 */
import { rootNavigationRef } from '@/core/routes'
import { MT4_RETURN_CODE } from '@/gateway'
import { tradingToastStore } from '@/gateway/tradingToast'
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
import { PlaceOrder } from './PlaceOrder'

const symbol = 'EURUSD-'
const HOURS = 'GET /app/app-api/app/symbol-open-time'
/**
 * R05 carries a new order and R06 its answer. An empty list therefore shows that no order left.
 */
const sent = () => gateway.ordered('R05')
const told = () => tradingToastStore.getState().msgId
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)
/**
 * A card's name holds its price as well as its side, so the side is matched as a part of the name.
 */
const choose = (side: 'Sell' | 'Buy') => fireEvent.press(screen.getByRole('radio', { name: new RegExp(side) }))
const place = () => press('Place Order')
const canPlace = () => !screen.getByRole('button', { name: 'Place Order' }).props.accessibilityState.disabled
/** Turns a stop on and fills it in. */
function stop(label: string, text: string) {
  // The switch and the input carry the same label, and the input exists only once the switch is
  // on. So the press comes first, and the text then goes to the match that is editable.
  fireEvent.press(screen.getByRole('switch', { name: label }))
  for (const field of screen.getAllByLabelText(label)) if (field.props.editable) fireEvent.changeText(field, text)
}

/**
 * A buyer trades at 1.0824 and a seller at 1.0822. The accepted pending prices below lie 0.0010
 * from these: 1.0814 and 1.0834 for a buyer, 1.0812 and 1.0832 for a seller.
 */
async function open(orderType: 'market' | 'limit', selectedAction: 'bid' | 'ask' = 'ask') {
  await logInTrader()
  pushQuote(symbol, { bid: 1.0822, ask: 1.0824, limitStopLevel: 100 })
  renderScreen('PLACE_ORDER', PlaceOrder, { symbol, orderType, selectedAction }, ['SYMBOL_SEARCH'])
  await settle()
}

beforeEach(() => {
  backEnd.on(HOURS, backEnd.data({ isOpen: true }))
  gateway.on('R05', [{ msgId: 'R06', rtnCode: 0, orderId: 7 }])
})

/**
 * Without a side the row keeps the one that open() selects, "ask", and so buys.
 */
type Row = { form: 'market' | 'limit'; side?: 'Sell'; price?: string; tp?: string; sl?: string; sends: object }
/**
 * A market order goes out with price 0, and a stop that is off as 0. The lot is typed as "1,5", so
 * a decimal comma must be read as 1.5.
 */
const order = { symbol, roundLot: 1.5, price: 0, sl: 0, tp: 0 }
// The type of a pending order follows from its price. A buyer's 1.0834 is above the market and
// becomes a stop order, "3"; 1.0814 is below it and becomes a limit order, "2". For a seller it is
// the other way round: 1.0812 gives "3" and 1.0832 gives "2".
test.each<Row>([
  { form: 'market', sends: { ...order, ordType: '1', side: '1' } },
  { form: 'market', side: 'Sell', sl: '1.0832', sends: { ...order, ordType: '1', side: '2', sl: 1.0832 } },
  { form: 'limit', price: '1.0834', sends: { ...order, ordType: '3', side: '1', price: 1.0834 } },
  { form: 'limit', price: '1.0814', tp: '1.09', sends: { ...order, ordType: '2', side: '1', price: 1.0814, tp: 1.09 } },
  { form: 'limit', side: 'Sell', price: '1.0812', sends: { ...order, ordType: '3', side: '2', price: 1.0812 } },
  { form: 'limit', side: 'Sell', price: '1.0832', sends: { ...order, ordType: '2', side: '2', price: 1.0832 } },
])('sends what the form shows: $sends', async ({ form, side, price, tp, sl, sends }) => {
  await open(form)
  if (side) choose(side)
  type('Lot Size (Lots)', '1,5')
  if (price) type('Pending Price', price)
  if (tp) stop('Take Profit', tp)
  if (sl) stop('Stop Loss', sl)
  await place()
  expect(sent()).toEqual([sends])
  expect(told()).toBe('Order placed successfully.')
  expect(openRoute()?.name).toBe('MAIN')
})

type Fault = { form: 'market' | 'limit'; lot: string; price?: string; tp?: string; error?: string }
// Rows without an error hold a field that counts as empty, such as a lot of "." or a stop turned
// on and left blank. It blocks the order without a complaint. In the last row the pending price is
// 1.2, so a take profit of 1.2009 is too near, however far it is from the market.
test.each<Fault>([
  { form: 'market', lot: '' },
  { form: 'market', lot: '.' },
  { form: 'market', lot: '0.015', error: 'Invalid trade volume' },
  { form: 'market', lot: '1.2.3', error: 'Invalid trade volume' },
  { form: 'market', lot: '1', tp: '' },
  { form: 'market', lot: '1', tp: '1.0833', error: 'Invalid take-profit price' },
  { form: 'market', lot: '1', tp: '12abc', error: 'Invalid take-profit price' },
  { form: 'limit', lot: '1', price: '' },
  { form: 'limit', lot: '1', price: '1.0822', error: 'Invalid pending order price' },
  { form: 'limit', lot: '1', price: '0', error: 'Invalid pending order price' },
  // Its stops are measured from its own price.
  { form: 'limit', lot: '1', price: '1.2', tp: '1.2009', error: 'Invalid take-profit price' },
])('%j sends nothing', async ({ form, lot, price, tp, error }) => {
  await open(form)
  type('Lot Size (Lots)', lot)
  if (price !== undefined) type('Pending Price', price)
  if (tp !== undefined) stop('Take Profit', tp)
  const errors = screen.queryAllByText(/^Invalid/).map(text => text.props.children)
  expect(errors).toEqual(error ? [error] : [])
  expect(canPlace()).toBe(false)
  await place()
  // The form is judged before the market is asked, so a faulty one causes no request at all.
  expect(backEnd.received(HOURS)).toEqual([])
})

test.each([
  { answer: backEnd.data({ isOpen: false }), says: 'Market Closed, Cannot Trade During This Period' },
  { answer: backEnd.refusal('X-001', 500), says: MT4_RETURN_CODE.NETWORK_ERROR },
])('no order leaves while the market is not known to be open ($says), and the next press works', async given => {
  const { answer, says } = given
  await open('market')
  // The answers are used in turn: the first press meets the failure, the second an open market.
  // That the second order leaves shows that a failed check frees the button again.
  backEnd.on(HOURS, answer, backEnd.data({ isOpen: true }))
  type('Lot Size (Lots)', '1')
  await place()
  expect([told(), sent()]).toEqual([says, []])
  type('Lot Size (Lots)', '2')
  await place()
  expect(sent()).toMatchObject([{ roundLot: 2 }])
})

// The changed side gives the form a new key, so the lot of 2 is gone and the first press does
// nothing. Only the lot typed afterwards is sent, as a buy.
test("opened for the other side while it is in front, the form is that side's", async () => {
  await open('market', 'bid')
  type('Lot Size (Lots)', '2')
  await act(async () =>
    rootNavigationRef.navigate('PLACE_ORDER', { symbol, orderType: 'market', selectedAction: 'ask' }),
  )
  await place()
  type('Lot Size (Lots)', '1')
  await place()
  expect(sent()).toMatchObject([{ side: '1', roundLot: 1 }])
})

test('a slow market check lets one order through, with the values of its press', async () => {
  await open('market')
  // Replaced by the promise's own resolver once the request arrives, which is why the test settles
  // before it calls this.
  let answer = (_: object) => {}
  backEnd.on(HOURS, () => new Promise(done => (answer = done as never)))
  type('Lot Size (Lots)', '1')
  const first = place()
  await settle()
  type('Lot Size (Lots)', '2')
  await place()
  // An answer of another kind must not end the wait, or the press after it would send a second
  // order.
  act(() => gateway.push({ msgId: 'R08', rtnCode: 9999 })) // about something else
  type('Lot Size (Lots)', '3')
  await place()
  answer(backEnd.data({ isOpen: true }) as object)
  await first
  expect(sent()).toMatchObject([{ roundLot: 1 }])
  expect(backEnd.received(HOURS)).toHaveLength(1)
})

test.each([
  { form: 'market', placed: 0 },
  { form: 'limit', placed: 1 }, // it has a price of its own
] as const)('a market check that takes 6 seconds lets $placed orders of the $form form through', async given => {
  const { form, placed } = given
  await open(form)
  type('Lot Size (Lots)', '1')
  if (form === 'limit') type('Pending Price', '1.07')
  const clock = jest.spyOn(Date, 'now')
  backEnd.on(HOURS, () => {
    // Until here the spy passes the real time through. The argument is read first, so the clock
    // then stands 6 seconds ahead, as if the check had taken that long.
    clock.mockReturnValue(Date.now() + 6000)
    return backEnd.data({ isOpen: true }) as never
  })
  await place()
  // Put back before the expectation, so that a failure there can't leave later tests with a
  // stopped clock.
  clock.mockRestore()
  expect(sent()).toHaveLength(placed)
})

// Coming back doesn't revive the order: having left once during the check is enough to drop it.
test.each(['', 'and comes back '])('whoever leaves %swhile the market is asked sends no order', async back => {
  await open('market')
  let answer = (_: object) => {}
  backEnd.on(HOURS, () => new Promise(done => (answer = done as never)))
  type('Lot Size (Lots)', '1')
  // Without waiting, so that the screen is drawn anew meanwhile.
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Place Order' })))
  await settle()
  await press(/Trading Pair/)
  expect(openRoute()?.name).toBe('SYMBOL_SEARCH')
  if (back) await act(async () => rootNavigationRef.goBack())
  answer(backEnd.data({ isOpen: true }) as object)
  // Nothing signals an order that isn't sent, so a short real wait gives a wrongly sent one time
  // to show up.
  await act(() => new Promise(done => setTimeout(done, 20)))
  expect(sent()).toEqual([])
})

// Here the screen stays in front but its key changes. The old form's order must be dropped, and
// the new form must not take it over.
test('another form that opens in its place while the market is asked sends no order', async () => {
  await open('market', 'bid')
  let answer = (_: object) => {}
  backEnd.on(HOURS, () => new Promise(done => (answer = done as never)))
  type('Lot Size (Lots)', '1')
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Place Order' })))
  await settle()
  await act(async () =>
    rootNavigationRef.navigate('PLACE_ORDER', { symbol, orderType: 'market', selectedAction: 'ask' }),
  )
  answer(backEnd.data({ isOpen: true }) as object)
  await act(() => new Promise(done => setTimeout(done, 20)))
  expect(sent()).toEqual([])
})

test('a refused order keeps the form, and a press while it is out does nothing', async () => {
  await open('market')
  // No reply to the order, so it stays out until the test pushes R06 itself.
  gateway.on('R05', [])
  type('Lot Size (Lots)', '1')
  const first = place()
  await settle()
  type('Lot Size (Lots)', '2')
  await place()
  expect(sent()).toHaveLength(1)
  await act(async () => gateway.push({ msgId: 'R06', rtnCode: 1007 }))
  await first
  expect(openRoute()?.name).toBe('MARKET_ORDER')
  gateway.on('R05', [{ msgId: 'R06', rtnCode: 0, orderId: 7 }])
  type('Lot Size (Lots)', '3')
  await place()
  // The lot of 2 is absent because its press fell while the first order was out.
  expect(sent()).toMatchObject([{ roundLot: 1 }, { roundLot: 3 }])
  expect(openRoute()?.name).toBe('MAIN')
})

test.each([
  { news: 'a reload', message: { msgId: 'R19' } },
  { news: 'the refusal of something else', message: { msgId: 'R08', rtnCode: 1024 } },
])('$news while an order is out lets no second one through', async ({ message }) => {
  await open('market')
  gateway.on('R05', [])
  type('Lot Size (Lots)', '1')
  // Waits a fixed time instead of for the press to finish, because the order's answer doesn't come
  // until the end of the test.
  const touch = async () => {
    fireEvent.press(screen.getByRole('button', { name: 'Place Order' }))
    await act(() => new Promise(done => setTimeout(done, 30)))
  }
  await touch()
  expect(sent()).toHaveLength(1)
  await act(async () => gateway.push(message))
  await act(() => new Promise(done => setTimeout(done, 30)))
  type('Lot Size (Lots)', '2')
  await touch()
  expect(sent()).toMatchObject([{ roundLot: 1 }])
  // The form is still waiting after the unrelated message, so the real answer is recognised as its
  // own.
  await act(async () => gateway.push({ msgId: 'R06', rtnCode: 0, orderId: 7 }))
  expect(told()).toBe('Order placed successfully.')
})

// The market is still asked once, so the order is held back after that check and not by a disabled
// button.
test('an order never goes to an account that was selected beneath the form', async () => {
  await open('market')
  type('Lot Size (Lots)', '1')
  await act(() => logInTrader('510001'))
  await place()
  expect(backEnd.received(HOURS)).toHaveLength(1)
  expect(sent()).toEqual([])
})

// No order is out from this form, so the R06 must neither show a message nor close the screen.
test('another screen’s success is not this form’s', async () => {
  await open('market')
  await act(async () => gateway.push({ msgId: 'R06', rtnCode: 0, orderId: 4 }))
  expect([told(), openRoute()?.name]).toEqual(['', 'MARKET_ORDER'])
})
