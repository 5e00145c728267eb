/*
 * Drives the whole pending order screen against a fake gateway: each test opens it with an order
 * and a quote, presses or types, then checks what was sent, which toast was told and which route
 * is open. Deleting sends R09 and is answered by R10; changing sends R07 and is answered by R08.
 * Answers come only when a test pushes them, so the time in between can be tested too.
 */
import { pendingOrderStore, type TradeOrder } from '@/gateway'
import { tradingToastStore } from '@/gateway/tradingToast'
import {
  act,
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
import { PendingOrderDetail } from './PendingOrderDetail'

const symbol = 'EURUSD-'
const BUY_LIMIT = 2
const SELL_LIMIT = 3
const BUY_STOP = 4
const SELL_STOP = 5
/**
 * A buy limit well below the market of 1.081, with a stop loss; the `tp` of 0 means that no take
 * profit is set.
 */
const order: TradeOrder = {
  ...{ orderId: 7, symbol, cmd: BUY_LIMIT, openPrice: 1.07, roundLot: 1, sl: 1.05, tp: 0 },
  ...{ commission: 0, swap: 0, profit: 0, openTimeStr: '2026/01/15 20:00:00' },
}
const sent = gateway.ordered
const told = () => tradingToastStore.getState().msgId
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)
const field = (label: string) => screen.getByLabelText(label).props.value
/**
 * All messages arrive within one `act`, one right after the other, as when an answer and the
 * list's change come together.
 */
const push = (...messages: object[]) => act(async () => messages.forEach(message => void gateway.push(message)))
/** Waits for no answer. */
const confirm = (name = 'Confirm Changes') =>
  act(async () => void fireEvent.press(screen.getByRole('button', { name })))

/**
 * The quote and the order must be in place before the screen renders; without the order it would
 * draw only its blank view.
 */
async function open(given: Partial<TradeOrder> = {}, tab?: string) {
  await logInTrader()
  pushQuote(symbol, { bid: 1.081, ask: 1.0812, limitStopLevel: 10 })
  pendingOrderStore.setState({ data: [{ ...order, ...given }] })
  renderScreen('ORDER_DETAIL', PendingOrderDetail, { symbol, orderId: 7 })
  await settle()
  if (tab) await press(tab)
}

describe('delete', () => {
  // The gateway's news that the order has left the list. It is separate from R10, which answers
  // the request, and the two may come in either order.
  const removal = { msgId: 'R17', transactionType: 1, data: [order] }
  test('tells and leads to the list', async () => {
    await open()
    await confirm('Confirm delete')
    expect(sent('R09')).toEqual([{ orderId: 7 }])
    await push({ msgId: 'R10', rtnCode: 0 }, removal)
    expect(told()).toBe('Deletion successful.')
    expect(openRoute()).toMatchObject({ name: 'MAIN', params: { screen: 'POSITION_BTM_TAB' } })
  })

  test('tells also when the order has gone before the answer', async () => {
    await open()
    await confirm('Confirm delete')
    // The list drops the order first, so the screen is already on its way out when R10 arrives.
    // The toast must come all the same.
    await push(removal)
    await push({ msgId: 'R10', rtnCode: 0 })
    expect(told()).toBe('Deletion successful.')
  })

  test('a refusal leaves the order on the screen', async () => {
    await open()
    await confirm('Confirm delete')
    await push({ msgId: 'R10', rtnCode: 1007 })
    expect(told()).not.toBe('Deletion successful.')
    expect(openRoute()?.name).toMatch('ORDER_DETAIL')
  })

  test('a nervous finger deletes once, also while quotes come in', async () => {
    await open()
    // Each quote renders the screen anew between two presses, so the guard against a second
    // request has to outlast a render.
    for (const bid of [1.0811, 1.0812, 1.0813]) {
      await confirm('Confirm delete')
      act(() => pushQuote(symbol, { bid, ask: bid }))
    }
    expect(sent('R09')).toHaveLength(1)
  })

  test('an order that goes closes its screen', async () => {
    await open()
    // Nothing was requested here: the order's absence from the list alone makes `useOrderOnScreen`
    // go back.
    await push(removal)
    expect(openRoute()?.name).toBe('MAIN')
  })
})

// The limits lie 10 points of 0.00001, so 0.0001, away from the price at which the order would
// open. Buys count from the ask of 1.0812, which gives 1.0811 below and 1.0813 above; sells count
// from the bid of 1.081, which gives 1.0809 and 1.0811. Each bad price is a single point beyond
// its limit.
test.each([
  { cmd: BUY_LIMIT, hint: '≤1.0811', good: '1.0811', bad: '1.08111' },
  { cmd: SELL_STOP, hint: '≤1.0809', good: '1.0809', bad: '1.08091' },
  { cmd: SELL_LIMIT, hint: '≥1.0811', good: '1.0811', bad: '1.08109' },
  { cmd: BUY_STOP, hint: '≥1.0813', good: '1.0813', bad: '1.08129' },
])('a price of the command $cmd lies at $hint', async ({ cmd, hint, good, bad }) => {
  await open({ cmd }, 'Modify')
  screen.getByText(`Range($):${hint}`)
  type('Pending price', bad)
  screen.getByText('Invalid pending order price')
  await confirm()
  expect(sent('R07')).toEqual([])
  type('Pending price', good)
  await confirm()
  // The request carries the stops along with the new price, although only the price was edited.
  expect(sent('R07')).toEqual([{ orderId: 7, openPrice: Number(good), stopLimitPrice: 0, sl: 1.05, tp: 0 }])
  await push({ msgId: 'R08', rtnCode: 0 })
  expect(told()).toBe('Modification successful.')
  expect(openRoute()?.name).toBe('MAIN')
})

test('an empty price stays as it is; neither a lone point nor 0 is a price; steps cross the edge', async () => {
  await open({}, 'Modify')
  for (const text of ['.', '0']) {
    type('Pending price', text)
    await confirm()
  }
  expect(sent('R07')).toEqual([])
  type('Pending price', '')
  // From an empty field the first step lands on the limit itself. The next adds one point and goes
  // past it, which is allowed: the field then shows its error.
  await press('Pending price +')
  expect(field('Pending price')).toBe('1.0811')
  await press('Pending price +')
  expect(field('Pending price')).toBe('1.08111')
  type('Pending price', '')
  await confirm()
  expect(sent('R07')).toMatchObject([{ openPrice: 1.07 }])
})

test('stops are measured from the pending price, which the change keeps', async () => {
  await open({}, 'Take Profit / Stop Loss')
  // Both limits lie 0.0001 from the order's own 1.07. The market at 1.081 plays no part.
  screen.getByText('Take Profit ($):≥1.0701')
  screen.getByText('Stop Loss($):≤1.0699')
  type('Take Profit', '1.07009')
  screen.getByText('Invalid take-profit price')
  await confirm()
  expect(sent('R07')).toEqual([])
  type('Take Profit', '1.0701')
  type('Stop Loss', '')
  await confirm()
  // An emptied stop goes out as 0, unlike an emptied price, which leaves the old one in force.
  expect(sent('R07')).toEqual([{ orderId: 7, openPrice: 1.07, stopLimitPrice: 0, sl: 0, tp: 1.0701 }])
})

// 0.2 lots of 100 make 20 units. Selling at 2060 and closing at 2030 brings 30 × 20 = 600, and
// closing at 2075 costs 15 × 20 = 300; for a buy the signs turn round. A stop of 0 has no amount,
// only dashes.
test.each([
  { cmd: SELL_LIMIT, tp: 2030, sl: 2075, expected: ['600', '-300'] },
  { cmd: BUY_STOP, tp: 2075, sl: 2030, expected: ['300', '-600'] },
  { cmd: BUY_STOP, tp: 2075, sl: 0, expected: ['300', '--'] },
])('the stops of the command $cmd are expected to bring $expected', async ({ expected, ...stops }) => {
  await open({ ...stops, symbol: 'XAUUSD', openPrice: 2060, roundLot: 0.2 }, 'Take Profit / Stop Loss')
  act(() => pushQuote('XAUUSD', { bid: 2040, ask: 2040.3, digits: 2, point: 0.01, profileMode: 1, contractSize: 100 }))
  const lines = screen.getAllByText(/^Expected/).map(({ props }) => props.children)
  expect(lines).toEqual(expected.map(amount => `Expected P/L ($):${amount}`))
})
