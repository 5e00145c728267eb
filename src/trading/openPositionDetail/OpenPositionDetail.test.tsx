/*
 * Drives the position screen against a simulated gateway. Each test begins with open, which logs
 * in, pushes a quote, stores one position and renders the screen; it then presses and types as a
 * user would. The checks look at the messages sent, the texts shown and the route in front. R05
 * carries the closing orders, R06 their answers and R07 the changed take profit and stop loss.
 */
import { StackActions } from '@react-navigation/native'
import { rootNavigationRef } from '@/core/routes'
import { accountStageStore, gatewayLinkStore } from '@/core/state'
import { getPriceStyle } from '@/core/util/price'
import { type GatewayMessage, openPositionStore, type TradeOrder } from '@/gateway'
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
import { OpenPositionDetail } from './OpenPositionDetail'

const symbol = 'EURUSD-'
/**
 * A buy of 1 lot at 1.08, of which tests replace single fields. Its profit of 0 is not what the
 * screen shows: that figure is worked out from the quote.
 */
const position: TradeOrder = {
  ...{ orderId: 7, symbol, cmd: 0, openPrice: 1.08, roundLot: 1, sl: 0, tp: 0 },
  ...{ commission: -3, swap: -1.2, profit: 0, openTimeStr: '2026/01/15 20:00:00' },
}
const sent = gateway.ordered
const told = () => tradingToastStore.getState().msgId
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)
const field = (label: string) => screen.getByLabelText(label).props.value
const LOT = 'Lot Size (Lots)'
/** The first tab has the same name as its button. */
const closeButton = () => screen.getAllByRole('button', { name: 'Close Position' })[1] ?? screen.root
/** Waits for no answer. */
const close = () => act(async () => void fireEvent.press(closeButton()))

async function open(given: Partial<TradeOrder> = {}, tab?: string) {
  await logInTrader()
  // The stop level of 10 points is 0.0001 here. A buy measures from the bid, so its take profit
  // starts at 1.0811 and its stop loss ends at 1.0809. A sell measures from the ask, which gives
  // 1.0811 and 1.0813.
  pushQuote(symbol, { bid: 1.081, ask: 1.0812, limitStopLevel: 10 })
  openPositionStore.setState({ data: [{ ...position, ...given }] })
  // CONTACT_US is registered as well, so that a test can put it between two position screens.
  renderScreen('OPEN_POSITION_DETAIL', OpenPositionDetail, { symbol, orderId: 7 }, ['CONTACT_US'])
  await settle()
  if (tab) await press(tab)
}

const order = { symbol, ordType: '1', price: 0, orderId: 7, sl: 0, tp: 0 }
// A buy is valued at the bid: 1.081 - 1.08 gives +100 for a lot and +25 for a quarter. A sell is
// valued at the ask: 1.08 - 1.0812 gives -120 for a lot and -39.6 for 0.33. A typed decimal comma
// has to turn into a point.
test.each([
  { cmd: 0, lots: 1, estimate: '+100', sends: { ...order, side: '2', roundLot: 1 } },
  { cmd: 1, part: '1/3', lots: 0.33, estimate: '-39.6', sends: { ...order, side: '1', roundLot: 0.33 } },
  { cmd: 0, typed: '0,25', lots: 0.25, estimate: '+25', sends: { ...order, side: '2', roundLot: 0.25 } },
])('closes $lots lots of a position with the command $cmd', async ({ cmd, part, typed, lots, estimate, sends }) => {
  await open({ cmd })
  if (part) await press(part)
  if (typed) type(LOT, typed)
  expect(field(LOT)).toBe(String(lots))
  expect(screen.getAllByText(estimate).length).toBeGreaterThan(0)
  await close()
  expect(sent('R05')).toEqual([sends])
  await act(async () => gateway.push({ msgId: 'R06', rtnCode: 0, orderId: 7 }))
  expect(told()).toBe('Position closed successfully.')
  expect(openRoute()?.name).toBe('MAIN')
})

// Nothing typed, or a lone point, is unfinished input: the button is disabled, but no message
// appears. The other texts are refused with one, among them 1.01, which is more than the position
// holds.
test.each([
  ['', undefined],
  ['.', undefined],
  ['0', 'Invalid trade volume'],
  ['1.01', 'Invalid trade volume'],
  ['0.005', 'Invalid trade volume'],
  ['0.1.1', 'Invalid trade volume'],
])('a lot of "%s" closes nothing', async (lot, error) => {
  await open()
  type(LOT, lot)
  expect(screen.queryByText(/^Invalid/)?.props.children).toBe(error)
  expect(closeButton().props.accessibilityState.disabled).toBe(true)
  await close()
  expect(sent('R05')).toEqual([])
})

test('one close at a time, however often it is pressed; after a refusal the next press works', async () => {
  await open()
  // The price moves after each press, so the next one meets a form rendered anew. The order still
  // waiting for its answer has to hold back the second and third press.
  for (const bid of [1.0811, 1.0812, 1.0813]) {
    await close()
    act(() => pushQuote(symbol, { bid, ask: bid }))
  }
  expect(sent('R05')).toHaveLength(1)
  act(() => void gateway.push({ msgId: 'R06', rtnCode: 1007 }))
  await settle()
  expect(told()).not.toBe('Position closed successfully.')
  expect(openRoute()?.name).toMatch('OPEN_POSITION_DETAIL')
  expect(field(LOT)).toBe('1')
  await act(async () => void (await new Promise(done => setTimeout(done, 1000))))
  await close()
  expect(sent('R05')).toHaveLength(2)
})

test('through a new log-in the form stays, and closes nothing at a price of before', async () => {
  const push = (...messages: GatewayMessage[]) =>
    act(async () => {
      for (const message of messages) gateway.push(message)
    })
  const list = (data: TradeOrder[]) => ({ msgId: 'R04', dataId: 'D02a', data })
  const isBusy = () => closeButton().props.accessibilityState.busy
  await open()
  gateway.on('R03', [])
  type(LOT, '0.5')
  await push({ msgId: 'RA04', rtnCode: 1014 }, { msgId: 'RA02', rtnCode: 0 })
  // The position is gone from the store, yet the screen must neither leave nor lose the typed 0.5;
  // the button just turns busy.
  expect([openPositionStore.getState().data, field(LOT), isBusy()]).toEqual([[], '0.5', true])
  // The position is back, but no price has come since the log-in. The button stays busy and a
  // press sends nothing.
  await push(list([position]), { msgId: 'RA04', rtnCode: 0 })
  expect([field(LOT), isBusy()]).toEqual(['0.5', true])
  await close()
  expect(sent('R05')).toEqual([])
  // The first new quote frees the button, and the lot typed before the log-in is what goes out.
  await act(async () => pushQuote(symbol, { bid: 1.07, ask: 1.0702 }))
  await close()
  expect(sent('R05')).toMatchObject([{ roundLot: 0.5 }])
  // A list that has order 8 but not order 7 says that this position no longer exists, so now the
  // screen does leave.
  await push({ msgId: 'RA02', rtnCode: 0 }, list([{ ...position, orderId: 8 }]))
  expect(openRoute()?.name).toBe('MAIN')
})

test.each(['reply first', 'update first'])('answer and update close one screen, not two (%s)', async order => {
  await open()
  // The stack becomes order 7, CONTACT_US, order 8. Reply and update can both make the top screen
  // leave; if each removed one, order 7 would be in front at the end instead of CONTACT_US.
  await act(async () => {
    openPositionStore.setState({ data: [position, { ...position, orderId: 8 }] })
    rootNavigationRef.dispatch(StackActions.push('CONTACT_US'))
    rootNavigationRef.dispatch(StackActions.push('OPEN_POSITION_DETAIL', { symbol, orderId: 8 }))
  })
  await close()
  const reply = { msgId: 'R06', rtnCode: 0, orderId: 8 }
  const update = { msgId: 'R17', transactionType: 1, data: [{ ...position, orderId: 8 }] }
  await act(async () => {
    for (const message of order === 'reply first' ? [reply, update] : [update, reply]) gateway.push(message)
  })
  await settle()
  expect(openPositionStore.getState().data).toHaveLength(1)
  expect(told()).toBe('Position closed successfully.')
  expect(openRoute()?.name).toBe('CONTACT_US')
})

test('of two closes that are out, the one that was done is told', async () => {
  await open()
  await close()
  await act(async () => {
    openPositionStore.setState({ data: [position, { ...position, orderId: 8 }] })
    rootNavigationRef.dispatch(StackActions.push('OPEN_POSITION_DETAIL', { symbol, orderId: 8 }))
  })
  await close()
  expect(sent('R05')).toMatchObject([{ orderId: 7 }, { orderId: 8 }])
  await act(async () => gateway.push({ msgId: 'R06', rtnCode: 0, orderId: 8 }))
  // Only order 8 was answered, so its screen goes and that of order 7 stays, with its own close
  // still out.
  expect(rootNavigationRef.getRootState()?.routes.map(({ params }) => params)).toEqual([
    undefined,
    { symbol, orderId: 7 },
  ])
})

describe('take profit and stop loss', () => {
  const tab = 'Take Profit / Stop Loss'
  const confirm = () => press('Confirm Changes')
  // The prices lie exactly on the limits and must pass. An emptied field is sent as 0, while one
  // left alone sends what the position had, here the stop loss of 1.07.
  test.each([
    { given: {}, tp: '1.0811', sl: '1.0809', sends: { tp: 1.0811, sl: 1.0809 } },
    { given: { tp: 1.09, sl: 1.07 }, tp: '', sends: { tp: 0, sl: 1.07 } },
    { given: { cmd: 1 }, tp: '1.0811', sl: '1.0813', sends: { tp: 1.0811, sl: 1.0813 } },
  ])('$given changes to $sends', async ({ given, tp, sl, sends }) => {
    await open(given, tab)
    type('Take Profit', tp)
    if (sl) type('Stop Loss', sl)
    await confirm()
    expect(sent('R07')).toEqual([{ orderId: 7, openPrice: 0, stopLimitPrice: 0, ...sends }])
    expect(openRoute()).toMatchObject({ name: 'MAIN', params: { screen: 'POSITION_BTM_TAB' } })
  })

  // One point too near is refused: 1.08109 is below 1.0811, and 1.08091 is above 1.0809. A typed 0
  // is an error, unlike an emptied field.
  test.each([
    ['Take Profit', '1.08109', 'Invalid take-profit price'],
    ['Take Profit', '0', 'Invalid take-profit price'],
    ['Stop Loss', '1.08091', 'Invalid stop-loss price'],
    ['Stop Loss', '1.0.8', 'Invalid stop-loss price'],
    ['Stop Loss', '.', undefined],
  ])('a %s of "%s" changes nothing', async (label, text, error) => {
    await open({}, tab)
    type(label, text)
    expect(screen.queryByText(/^Invalid/)?.props.children).toBe(error)
    await confirm()
    expect(sent('R07')).toEqual([])
  })

  test('without a connection the form stays as it is', async () => {
    await open({}, tab)
    type('Take Profit', '1.09')
    await act(async () => {
      gateway.drop()
      // The store does not report the drop at once. Without this wait the press could still find
      // the status connected, and the test would check something else.
      while (gatewayLinkStore.getState().status === 'connected') await new Promise(done => setTimeout(done))
    })
    await confirm()
    expect(sent('R07')).toEqual([])
    expect(openRoute()?.name).toMatch('OPEN_POSITION_DETAIL')
    expect(field('Take Profit')).toBe('1.09')
  })

  test('can be changed while no price comes, as when the market is closed', async () => {
    await open({}, tab)
    // Hides the outer confirm, which presses; this one only finds the button so that its state can
    // be read.
    const confirm = () => screen.getByRole('button', { name: 'Confirm Changes' })
    await act(async () => gateway.push({ msgId: 'RA04', rtnCode: 1014 }))
    expect(confirm()).toBeBusy()
    // No quote follows the return of the connection. Unlike a close, this change does not wait for
    // a fresh price.
    await act(async () => gateway.push({ msgId: 'RA04', rtnCode: 0 }))
    expect(confirm()).toBeEnabled()
  })

  test('says what a price would bring', async () => {
    await open({}, tab)
    type('Take Profit', '1.09')
    // getByText throws when nothing matches, so these calls are checks in themselves. At 1.09 the
    // gain is 0.01, ten times the 0.001 that brings 100, hence 1000; the empty stop loss shows
    // dashes.
    screen.getByText('Take Profit ($):≥1.0811')
    screen.getByText('Expected P/L ($):1000')
    screen.getByText('Expected P/L ($):--')
  })
})

test('an account in cents reads dollars behind the dollar sign', async () => {
  await open()
  const { accountOverview } = accountStageStore.getState()
  // With the currency USC, swap and commission count as cents: -1.2 and -3 become -0.012 and
  // -0.03. The profit stays at 100, so the net on the details tab is 99.958.
  const liveAccounts = accountOverview?.liveAccounts.map(account => ({ ...account, ccy: 'USC' })) ?? []
  await act(async () => accountStageStore.setState({ accountOverview: { ibAccounts: [], liveAccounts } }))
  expect(screen.getAllByText('+100')).toHaveLength(2) // as in an account in dollars
  await press('Details')
  screen.getByText('+99.958')
})

test('a loss stays red or green as a loss while it shrinks', async () => {
  await open({ cmd: 1 })
  const { highColor, lowColor } = getPriceStyle()
  // The ask of 1.0811 cuts the loss of the sell from 120 to 110. That is a move for the better,
  // but the colour has to follow the sign of the amount and not the direction of the change.
  act(() => pushQuote(symbol, { bid: 1.0809, ask: 1.0811 }))
  for (const loss of screen.getAllByText('-110')) expect(loss).toHaveStyle({ color: lowColor })
  act(() => pushQuote(symbol, { bid: 1.0789, ask: 1.0791 }))
  // The mirror case: the ask rises from 1.0791 to 1.0792, the gain falls from 90 to 80, and it
  // keeps the colour of a gain.
  act(() => pushQuote(symbol, { bid: 1.079, ask: 1.0792 }))
  for (const gain of screen.getAllByText('+80')) expect(gain).toHaveStyle({ color: highColor })
})

test('the actual profit includes interest and commission', async () => {
  await open({}, 'Details')
  // In a dollar account the 1.2 and the 3 come off the 100 in full.
  screen.getByText('+95.8')
})
