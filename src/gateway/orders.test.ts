/*
 * Checks how each order request gets its result when answers and changes of the books come in an
 * awkward sequence. Each test connects first, so that the stores hold a known account, then sends
 * requests, pushes gateway messages by hand and moves a faked clock. Since an answer names no
 * request, the expected results follow from tickets, from the books and from which requests remain
 * as candidates. The tables step through short exchanges; the tests after them cover the time
 * limits, lost orders and new connections.
 */
import { gateway } from '@/testing'
import { isOrderOut, type OrderResult, sendOrder } from './orders'
import { type AddOrderFields, type GatewayMessage, type OrderKind, orderKinds, type TradeOrder } from './protocol'
import { onReply } from './replies'
import { tradingToastStore } from './tradingToast'
import { watchErrors } from './watchErrors'

/**
 * Open price and open time come from the ticket, so that two tickets never look like parts of one
 * position: `openedBy` skips a row whose time and price both equal those of a known one. The lot
 * of 1 and the even `cmd` make the row match what `buy` sends.
 */
const position = (orderId: number, symbol: string, given = {}) =>
  ({
    orderId,
    symbol,
    cmd: 0,
    openPrice: orderId,
    roundLot: 1,
    openTimeStr: `${orderId}`,
    sl: 0,
    tp: 0,
    ...given,
  }) as TradeOrder
const fields: AddOrderFields = { symbol: 'EUR', ordType: '1', side: '1', roundLot: 1, price: 0, sl: 0, tp: 0 }

const buy = (symbol: string) => sendOrder('add', '210001', { ...fields, symbol })
/**
 * With an `orderId` the same kind `add` closes a position. Buys and closes therefore share the
 * reply `R06` and can be mistaken for each other.
 */
const close = (orderId: number) => sendOrder('add', '210001', { ...fields, symbol: 'JPY', side: '2', orderId })
/**
 * An `openPrice` of 0 leaves the price out of the comparison in `shownBy.update`, so that only
 * `sl` and `tp` decide.
 */
const change = (orderId: number, tp: number) =>
  sendOrder('update', '210001', { orderId, openPrice: 0, stopLimitPrice: 0, sl: 0, tp })
const remove = (orderId: number) => sendOrder('cancel', '210001', { orderId })

const opened = (orderId: number, symbol: string, given = {}): GatewayMessage => ({
  ...{ msgId: 'R17', transactionType: 0 },
  data: [position(orderId, symbol, given)],
})
const gone = (orderId: number): GatewayMessage => ({ msgId: 'R17', transactionType: 1, data: [position(orderId, '')] })
const changed = (orderId: number, tp: number): GatewayMessage => ({
  ...{ msgId: 'R17', transactionType: 2 },
  data: [position(orderId, 'JPY', { tp })],
})
const yes = (msgId: string, orderId?: number): GatewayMessage => ({ msgId, rtnCode: 0, orderId })
/**
 * A code other than 0 makes it a refusal. It carries no ticket, so its owner can only be found by
 * ruling out the other requests.
 */
const no = (msgId: string, rtnCode = 1007): GatewayMessage => ({ msgId, rtnCode })

/**
 * The async variant also lets promise callbacks run, without which the results would not have
 * reached the tests.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms)

/** The account holds the positions 1 and 2 and the pending orders 3 and 4. */
async function logIn() {
  gateway.on('R03', [
    { msgId: 'R04', dataId: 'D02a', data: [position(1, 'JPY'), position(2, 'JPY')] },
    { msgId: 'R04', dataId: 'D02c', data: [position(3, 'JPY', { cmd: 2 }), position(4, 'JPY', { cmd: 2 })] },
    { msgId: 'R04', dataId: 'D03', data: [] },
  ])
  // Awaited only after the clock has moved, because faked timers don't advance by themselves.
  const connected = gateway.connect()
  await pass(100)
  await connected
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const wordOf = (result?: OrderResult) => result?.kind ?? 'out'

test.each<{ what: string; send: () => Promise<OrderResult>[]; steps: [GatewayMessage, string][] }>([
  {
    what: 'a refusal waits until the ticket of the other order is in the books',
    // Both answers stay open at first. Row 9 in GBP then gives the second order its ticket, which
    // leaves EUR as the refusal's only candidate.
    send: () => [buy('EUR'), buy('GBP')],
    steps: [
      [no('R06'), 'out out'],
      [yes('R06', 9), 'out out'],
      [opened(9, 'GBP'), 'refused done'],
    ],
  },
  {
    what: 'a ticket that the books show first is that of its order',
    send: () => [buy('EUR'), buy('GBP')],
    steps: [
      [opened(9, 'EUR'), 'out out'],
      [no('R06'), 'out out'],
      [yes('R06', 9), 'done refused'],
    ],
  },
  {
    what: "a position that another device has opened is nobody's result",
    // Row 8 looks like the EUR order and lends it a ticket, but a new order isn't done by the
    // books while its answer can still come. Ticket 9 settles GBP, and the refusal falls to EUR in
    // spite of row 8.
    send: () => [buy('EUR'), buy('GBP')],
    steps: [
      [opened(8, 'EUR'), 'out out'],
      [no('R06'), 'out out'],
      [yes('R06', 9), 'out out'],
      [opened(9, 'GBP'), 'refused done'],
    ],
  },
  {
    what: 'a position that its stop loss has closed says nothing of the other order',
    // The steps take 10 ms each, far less than `BOOKS_MS`, so the vanished position doesn't settle
    // the close before the refusal finds its owner.
    send: () => [close(1), buy('GBP')],
    steps: [
      [gone(1), 'out out'],
      [no('R06', 1029), 'out out'],
      [yes('R06', 9), 'out out'],
      [opened(9, 'GBP'), 'refused done'],
    ],
  },
  {
    what: 'an answer that comes twice is that of one order',
    // A second answer is dropped because an answered order already has its ticket. Otherwise the
    // last 9 would go to GBP, the only request still out.
    send: () => [buy('EUR'), close(1), buy('GBP')],
    steps: [
      [yes('R06', 1), 'out done out'],
      [yes('R06', 1), 'out done out'],
      [opened(9, 'EUR'), 'out done out'],
      [yes('R06', 9), 'done done out'],
      [yes('R06', 9), 'done done out'],
    ],
  },
  {
    what: 'an answer that comes twice, with its ticket as a text, is that of one order',
    send: () => [close(1), buy('GBP'), buy('EUR')],
    steps: [
      [yes('R06', '1' as never), 'done out out'],
      [yes('R06', '1' as never), 'done out out'],
      [opened(9, 'EUR'), 'done out out'],
      [yes('R06', '9' as never), 'done out done'],
      [yes('R06', '9' as never), 'done out done'],
      [no('R06'), 'done refused done'],
    ],
  },
  {
    what: 'an answer that comes twice before its order shows is that of one order',
    // Two successes for two requests would count as one for each. The second has the same ticket
    // as an open one, so it is dropped before counting.
    send: () => [buy('EUR'), buy('GBP')],
    steps: [
      [yes('R06', 9), 'out out'],
      [yes('R06', 9), 'out out'],
      [opened(9, 'GBP'), 'out done'],
      [no('R06'), 'refused done'],
    ],
  },
  {
    what: 'an order that the dealer has taken on is still out',
    // `onReply` skips both codes. As the only candidate, the order would otherwise be refused by
    // the first of them.
    send: () => [buy('EUR')],
    steps: [
      [no('R06', 3142), 'out'],
      [no('R06', 3143), 'out'],
      [yes('R06', 9), 'done'],
    ],
  },
  {
    what: 'two refusals are those of two orders',
    // One refusal could belong to either request. With two for two candidates, it no longer
    // matters which is whose.
    send: () => [buy('EUR'), close(1)],
    steps: [
      [no('R06'), 'out out'],
      [no('R06'), 'refused refused'],
    ],
  },
  {
    what: 'the ticket of a position is that of its close',
    send: () => [buy('EUR'), close(1), close(2)],
    steps: [
      [yes('R06', 2), 'out out done'],
      [yes('R06', 9), 'out out done'],
      [opened(9, 'EUR'), 'done out done'],
      [no('R06'), 'done refused done'],
    ],
  },
  {
    what: 'without a ticket a close counts when the position has gone or shrunk',
    // Half a lot is less than the 1 at the sending, so the books show close 2 as carried out and
    // the open success without a ticket goes to it.
    send: () => [close(1), close(2)],
    steps: [
      [yes('R06'), 'out out'],
      [{ msgId: 'R17', transactionType: 2, data: [position(2, 'JPY', { roundLot: 0.5 })] }, 'out done'],
      [no('R06'), 'refused done'],
    ],
  },
  {
    what: 'the rest of a partly closed position is no new order',
    // Row 9 has the price and time of position 1, which marks it as the rest of that position and
    // not as the result of the buy.
    send: () => [buy('JPY'), close(1)],
    steps: [
      [no('R06'), 'out out'],
      [opened(9, 'JPY', { openPrice: 1, openTimeStr: '1' }), 'out out'],
      [gone(1), 'out out'],
      [yes('R06', 1), 'refused done'],
    ],
  },
  {
    what: 'a change counts when the order shows it',
    // A `tp` of 4 isn't the 5 that was asked for, so this row doesn't count for change 1.
    send: () => [change(1, 5), change(2, 6)],
    steps: [
      [yes('R08'), 'out out'],
      [changed(1, 4), 'out out'],
      [changed(2, 6), 'out done'],
    ],
  },
  {
    what: 'a deletion counts when the order has gone',
    // Order 3 leaves the pending list but goes on as a position with the same ticket, so it
    // doesn't count as deleted. Only 4 has gone from both lists.
    send: () => [remove(3), remove(4)],
    steps: [
      [no('R10'), 'out out'],
      [{ msgId: 'R17', transactionType: 2, data: [position(3, 'JPY')] }, 'out out'], // filled meanwhile
      [gone(4), 'out out'],
      [yes('R10'), 'refused done'],
    ],
  },
  {
    what: 'answers to other kinds of requests tell nothing',
    send: () => [buy('EUR'), remove(3)],
    steps: [
      [yes('R08'), 'out out'],
      [no('R10'), 'out refused'],
    ],
  },
])('$what', async ({ send, steps }) => {
  await logIn()
  const sent = send()
  const results: OrderResult[] = []
  // Results are stored by position as they come; a gap stands for a request that is still out.
  for (const [i, each] of sent.entries()) {
    each.then(result => {
      results[i] = result
    })
  }
  for (const [message, expected] of steps) {
    gateway.push(message)
    await pass(10)
    expect(sent.map((_, i) => wordOf(results[i])).join(' ')).toBe(expected)
  }
})

const kinds = Object.keys(orderKinds) as OrderKind[]
test.each(kinds)('a request of the kind "%s" goes its own way and takes its own answer alone', async kind => {
  const own = Object.values(orderKinds[kind])
  const others = kinds.filter(other => other !== kind).map(other => orderKinds[other])
  expect(others.flatMap(other => Object.values(other)).filter(id => own.includes(id))).toEqual([])
  await logIn()
  let result: OrderResult | undefined
  sendOrder(kind, '210001', { ...fields, orderId: 1 } as never).then(given => {
    result = given
  })
  // The request is the only one out, so a foreign refusal that got through to it would settle it
  // at once.
  for (const { reply } of others) gateway.push(no(reply))
  await pass(10)
  expect(wordOf(result)).toBe('out')
  gateway.push(no(orderKinds[kind].reply))
  await pass(10)
  expect(wordOf(result)).toBe('refused')
})

test('what the books show is done, though its answer stays away; anything else is lost', async () => {
  await logIn()
  const told: unknown[] = []
  const end = onReply(reply => told.push(reply))
  const results = [close(1), buy('EUR'), buy('GBP')]
  gateway.push(gone(1))
  gateway.push(opened(9, 'EUR'))
  const out = () => [{ orderId: 1 }, { symbol: 'EUR' }, { symbol: 'GBP' }].map(about => isOrderOut('add', about))
  // Past the 2000 ms of `BOOKS_MS`: the close is done by the books, while both buys wait out the
  // full 30 seconds.
  await pass(2100)
  expect(out()).toEqual([false, true, true]) // another device may have opened the position
  await pass(28_000)
  end()
  expect(await Promise.all(results)).toEqual([
    { kind: 'done', orderId: 1 },
    { kind: 'done', orderId: 9 },
    { kind: 'lost' },
  ])
  // Only the lost GBP order files a timeout. The EUR order has ticket 9 when its time is up and
  // ends as done.
  expect(told).toEqual([{ msgId: 'R05', rtnCode: 3128 }])
})

test('a refusal is that of the order which the books never show, though the other one gets no answer', async () => {
  await logIn()
  const told: unknown[] = []
  const end = onReply(({ msgId }) => told.push(msgId))
  const results = [buy('EUR'), buy('GBP')]
  gateway.push(opened(9, 'GBP'))
  gateway.push(no('R06'))
  // When the time of the EUR order is up, GBP already has ticket 9, so `isLeftFor` gives the
  // waiting refusal to EUR instead of calling it lost.
  await pass(30_100)
  end()
  expect(await Promise.all(results)).toEqual([
    { kind: 'refused', rtnCode: 1007 },
    { kind: 'done', orderId: 9 },
  ])
  expect(told).toEqual(['R06'])
})

test("an order's answer that comes twice does not tell that its position has been closed", async () => {
  await logIn()
  buy('EUR')
  for (const message of [yes('R06', 9), opened(9, 'EUR')]) gateway.push(message)
  await pass(10)
  const results = [close(9)]
  // Ticket 9 names the close, but the answered buy has the same ticket. The answer is held back
  // until the position has gone or a refusal settles the close.
  gateway.push(yes('R06', 9))
  await pass(5000)
  expect(isOrderOut('add', { orderId: 9 })).toBe(true)
  gateway.push(no('R06'))
  results.push(close(9))
  for (const message of [yes('R06', 9), gone(9)]) gateway.push(message)
  expect(await Promise.all(results)).toEqual([
    { kind: 'refused', rtnCode: 1007 },
    { kind: 'done', orderId: 9 },
  ])
})

test('a close is done by its answer alone where the gateway sends no list of pending orders', async () => {
  // Without the `D02c` list the pending orders stay unknown and `readBooks` gives nothing. The
  // close then has no `look`, so `isSecondAnswer` can't hold its answer back.
  gateway.on('R03', [
    { msgId: 'R04', dataId: 'D02a', data: [] },
    { msgId: 'R04', dataId: 'D03', data: [] },
  ])
  const connected = gateway.connect()
  await pass(100)
  await connected
  buy('EUR')
  for (const message of [yes('R06', 9), opened(9, 'EUR')]) gateway.push(message)
  const result = close(9)
  for (const message of [yes('R06', 9), gone(9)]) gateway.push(message)
  await pass(10)
  expect(isOrderOut('add', { orderId: 9 })).toBe(false)
  expect(await result).toEqual({ kind: 'done', orderId: 9 })
})

test('the refusal of an order that was told as lost is not taken for that of the next one', async () => {
  await logIn()
  const lost = buy('EUR')
  await pass(20_000)
  const next = buy('GBP')
  gateway.push(no('R06'))
  await pass(10_100)
  expect(await lost).toEqual({ kind: 'lost' })
  // The broken text puts both orders in doubt, but only one that is done drops out as a candidate
  // for the refusal. The lost one stays, so GBP isn't refused.
  gateway.sockets()[0]?.write('/queue/notification', '{')
  // Fits neither order; it only makes the queue read the books and match the open refusal again.
  gateway.push(opened(8, 'JPY'))
  await pass(10)
  expect(isOrderOut('add', { symbol: 'GBP' })).toBe(true)
  gateway.push(opened(9, 'GBP'))
  gateway.push(yes('R06', 9))
  await pass(10)
  expect(await next).toEqual({ kind: 'done', orderId: 9 })
})

test('the refusal of a close whose position had gone by itself is not taken for that of the next order', async () => {
  await logIn()
  const closed = close(1)
  gateway.push(gone(1))
  await pass(20_000)
  expect(await closed).toEqual({ kind: 'done', orderId: 1 })
  const next = buy('GBP')
  gateway.push(no('R06', 1029))
  // At 30 seconds the close gives up with its ticket known and takes the open refusal with it, so
  // that GBP doesn't inherit it.
  await pass(10_100)
  expect(isOrderOut('add', { symbol: 'GBP' })).toBe(true)
  gateway.push(yes('R06', 9))
  expect(await next).toEqual({ kind: 'done', orderId: 9 })
})

// Either event ends the wait for an answer: the first puts the order in doubt, the second marks it
// as answered. Afterwards the books may settle it, 2000 ms after they show it.
test.each([
  { why: 'nobody can read its answer', happens: () => gateway.sockets()[0]?.write('/queue/notification', '{') },
  { why: 'the gateway has had none itself', happens: () => gateway.push(no('R06', 3128)) },
])('a new order needs no answer when $why', async ({ happens }) => {
  await logIn()
  const order = buy('EUR')
  happens()
  await pass(10_000)
  expect(isOrderOut('add', { symbol: 'EUR' })).toBe(true)
  gateway.push(opened(9, 'EUR'))
  await pass(2100)
  expect(isOrderOut('add', { symbol: 'EUR' })).toBe(false)
  expect(await order).toEqual({ kind: 'done', orderId: 9 })
})

test.each([
  { shows: [opened(9, 'EUR')], told: '' },
  { shows: [], told: 3128 },
])('without an answer to the gateway itself, the books decide whether "$told" is told', async ({ shows, told }) => {
  await logIn()
  const end = watchErrors()
  buy('EUR')
  // This code doesn't finish the order or stop its timer, so the outcome is open until the books
  // show it or the 30 seconds are over.
  gateway.push(no('R06', 3128))
  await pass(10)
  expect(tradingToastStore.getState().msgId).toBe('')
  for (const each of shows) gateway.push(each)
  await pass(30_000)
  expect(tradingToastStore.getState().msgId).toBe(told)
  end()
})

test('after a lost order the next one about the same thing waits for a new connection', async () => {
  await logIn()
  buy('EUR')
  await pass(30_100)
  // An order that was lost on a standing connection blocks its subject, here `add EUR`, so this
  // one is refused at once.
  expect(await buy('EUR')).toEqual({ kind: 'refused', rtnCode: 1000 })
  gateway.drop()
  await pass(100)
  await logIn()
  const next = buy('EUR')
  // The queue is read oldest first, so the lost order claims ticket 9 and `isTaken` keeps it from
  // the new one, which has to wait for row 10.
  gateway.push(opened(9, 'EUR')) // the lost one's, after all
  gateway.drop()
  await pass(5000)
  await logIn()
  expect(isOrderOut('add', { symbol: 'EUR' })).toBe(true)
  gateway.push(opened(10, 'EUR'))
  await pass(5000)
  expect(await next).toEqual({ kind: 'done', orderId: 10 })
})

// A late success is told within `LATE_MS`, 60 seconds after the loss: 10 seconds are in time, 120
// are not. It is also kept quiet when a newer order has the same subject, as the row may be that
// one's.
test.each([
  { what: 'opened', send: () => buy('EUR'), shows: opened(9, 'EUR'), told: 'EUR 1: Order placed successfully.' },
  { what: 'closed', send: () => close(1), shows: gone(1), told: 'JPY 1: Position closed successfully.' },
  { what: 'changed', send: () => change(1, 5), shows: changed(1, 5), told: '#1: Modification successful.' },
  { what: 'deleted', send: () => remove(3), shows: gone(3), told: '#3: Deletion successful.' },
  {
    what: 'opened by another device, much later,',
    afterMs: 120_000,
    send: () => buy('EUR'),
    shows: opened(9, 'EUR'),
    told: '',
  },
  { what: 'opened by a second press', isRepeated: true, send: () => buy('EUR'), shows: opened(9, 'EUR'), told: '' },
])('what is $what after it was told as timed out is told as "$told"', async each => {
  const { send, shows, afterMs = 10_000, isRepeated = false, told } = each
  await logIn()
  const result = send()
  await pass(30_100)
  expect(await result).toEqual({ kind: 'lost' })
  gateway.drop()
  await pass(afterMs)
  await logIn()
  if (isRepeated) send()
  gateway.push(shows)
  await pass(10)
  expect(tradingToastStore.getState().msgId).toBe(told)
})
