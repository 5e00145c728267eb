// The trading gateway's socket: STOMP over a real SockJS server.
import type { Server } from 'node:http'
import { FrameImpl, Parser } from '@stomp/stompjs'
import sockjs, { type Connection } from 'sockjs'
import {
  EVENT,
  type GatewayMessage,
  GENERAL,
  kindOfRequest,
  MSGID,
  MT4_RETURN_CODE,
  type OrderFields,
  type OrderKind,
  orderKinds,
  type TradeOrder,
} from '../../src/gateway/protocol'
import { type Damage, damages } from '../damages'
import { complain, must, order } from '../router'
import { bookOf, onMoneyMoved, onTradeUpdate, wireOrder, wireSummary } from '../world/books'
import {
  allInstruments,
  contractOf,
  instrument,
  instrumentsOf,
  isInGroup,
  isOpen,
  movePrice,
  type Price,
  priceAt,
  serverTime,
} from '../world/market'
import type { Account } from '../world/world'
import { accountOfToken } from './calls'
import { addOrder, cancelOrder, type Outcome, settleOrders, updateOrder } from './orders'

type Request = Record<string, unknown> & { msgId: string; account: string }
type Headers = Record<string, string>
/**
 * One connected client, from its CONNECT frame until its socket closes. Two sessions may hold the
 * same account, so whatever concerns an account goes to every session with it.
 */
type Session = {
  account: Account
  /** Sends on the notification queue. */
  notify: (message: GatewayMessage) => void
  /** Sends a part of the message that nobody can read. */
  garble: (message: GatewayMessage) => void
  /**
   * Set anew by each log-in request; while it is true, a log-in complete request can't open the
   * way to orders.
   */
  isRefused?: boolean
  /** The log-in is complete: before that no order is taken. */
  isComplete?: boolean
  socket: Connection
  /**
   * Takes the queue without the connection id, which it appends itself, and sends the body as it
   * stands.
   */
  write: (queue: string, body: string) => void
}
const sessions = new Set<Session>()

// --- Faults on order -----------------------------------------------------------------------------------------------

type Fault = {
  /**
   * The id of the request, such as "R05", of a block of the download, such as "D03", or "R17" for a trade update;
   * "R05|R07" for whichever comes first.
   */
  on: string
  /**
   * Uses that are left: takeFault counts it down and drops the fault at zero.
   */
  times: number
  /** The request is refused with this code, and nothing else happens. */
  rtnCode?: number
  /** The dealing desk takes so long until it does what is asked. */
  deskMs?: number
  /** What is asked happens at once, but the reply comes so much later. */
  delayMs?: number
  /** What is asked happens, but no reply comes. */
  isSilent?: boolean
  /** What is asked happens, but of the reply only a half comes. */
  isGarbled?: boolean
  /** Of what a block of the download carries. */
  damage?: Damage
  /**
   * Handed to the damage function together with the block; 0 if left out.
   */
  seed?: number
}
let faults: Fault[] = []
/**
 * Using a fault up is part of looking for it, so call this once per event. The oldest fault that
 * names the id wins. With `on: 'R05|R07'` and `times: 1`, an R05 takes it and the R07 after it
 * goes through undisturbed. Ids are compared whole, so "R05" doesn't catch "R05a".
 */
function takeFault(on: string) {
  const fault = faults.find(f => f.on.split('|').includes(on))
  // With `times: 2` the first use leaves 1 and the fault stays, the second leaves 0 and removes
  // it. Comparing the objects themselves keeps another fault with equal fields in the list.
  if (fault && --fault.times <= 0) faults = faults.filter(f => f !== fault)
  return fault
}
function later(ms: number | undefined, act: () => void) {
  // Without a delay the act runs within this call, not in a timer of 0 ms. The order of start,
  // blocks and end in a download, and of reply and trade update, rests on that.
  if (!ms) return act()
  setTimeout(() => {
    // In a timer no caller is left to catch an error, and an uncaught one would end the whole
    // process.
    try {
      act()
    } catch (error) {
      complain(`gateway: ${error}`)
    }
  }, ms)
}

// --- Requests ------------------------------------------------------------------------------------------------------

const destinations: Record<string, string> = {
  [EVENT.SEND_LOGIN_REQUEST]: MSGID.LOGIN_REQUEST,
  [EVENT.SEND_INITIAL_DATA_DOWNLOAD_REQUEST]: MSGID.INITIAL_DATA_DOWNLOAD_REQUEST,
  [EVENT.SEND_LOGIN_COMPLETE_REQUEST]: MSGID.LOGIN_COMPLETE_REQUEST,
  [EVENT.SEND_RATE_SUBSCRIPTION_REQUEST]: MSGID.RATE_SUBSCRIPTION_REQUEST,
  ...Object.fromEntries(Object.values(orderKinds).map(({ destination, request }) => [destination, request])),
}
/**
 * Number.isFinite converts nothing: the text "1.5", null and a missing field all fail.
 */
const areNumbers = (request: object, ...fields: string[]) => fields.every(f => Number.isFinite(Reflect.get(request, f)))
const isOneOf = (value: unknown, ...choices: unknown[]) => choices.includes(value)

/** What the dealing desk does with each kind of order request. */
const desk: { [Kind in OrderKind]: (account: string, fields: OrderFields[Kind]) => Outcome } = {
  // Every demand on the fields comes before the book is touched, so a malformed order leaves no
  // trace there.
  add(account, fields) {
    must(isOneOf(fields.ordType, '1', '2', '3') && isOneOf(fields.side, '1', '2'), 'an order tells its type and side')
    must(areNumbers(fields, 'roundLot', 'price', 'sl', 'tp'), "an order's lots and prices are numbers")
    must(fields.ordType !== '1' || fields.price === 0, 'a market order has the price 0')
    return addOrder(bookOf(account), fields)
  },
  update(account, fields) {
    must(areNumbers(fields, 'orderId', 'openPrice', 'sl', 'tp'), 'a change tells ticket, price and stops')
    must(fields.stopLimitPrice === 0, 'a change has the stop-limit price 0')
    return updateOrder(bookOf(account), fields)
  },
  cancel(account, fields) {
    must(areNumbers(fields, 'orderId'), 'a deletion tells the ticket')
    return cancelOrder(bookOf(account), fields.orderId)
  },
}

/**
 * Sends start, blocks and end as separate notifications. Each block looks up a fault by its own
 * id, so one can be late, damaged or missing while the others arrive as usual.
 */
function download({ account, notify, garble }: Session) {
  const { MONEY_IN_OUT, CREDIT_IN_OUT } = MSGID
  const book = bookOf(account.accountCode)
  const { positions, pending, closed, movements } = book
  let lastMs = 0
  function block(dataId: string, whole: unknown) {
    const { isSilent, isGarbled, delayMs = 0, damage, seed = 0 } = takeFault(dataId) ?? {}
    const data = damage ? damages[damage](whole, seed) : whole
    // Counted before the silent and empty blocks drop out, so even a block that isn't sent can
    // hold back the end. With D03 delayed by 20000 and the rest by 0, the end waits 20000 ms.
    lastMs = Math.max(lastMs, delayMs)
    // Nobody may rely on a block for a list without rows.
    if (isSilent || (Array.isArray(data) && !data.length)) return
    const tell = isGarbled ? garble : notify
    later(delayMs, () => tell({ msgId: MSGID.INITIAL_DATA_DOWNLOAD_RESPONSE, dataId, data }))
  }
  notify({ msgId: MSGID.INITIAL_DATA_DOWNLOAD_START_RESPONSE })
  block(MSGID.ACCOUNT_SUMMARY, [wireSummary(book)])
  const wire = (order: (typeof positions)[number]): TradeOrder => wireOrder(order, account)
  block(MSGID.OPEN_POSITION, positions.map(wire))
  block(MSGID.PENDING_ORDER, pending.map(wire))
  // Takes the last 20 entries of the list. The trade's own fields are spread over the wire form
  // and win where both have a name, and the close time is added as server time text.
  const closedTrades = closed.slice(-20).map(t => ({ ...wire(t), ...t, closeTimeStr: serverTime(t.closeTime) }))
  block(MSGID.LIQUIDATION, closedTrades)
  block(
    MONEY_IN_OUT,
    movements.filter(({ kind }) => kind === 'money'),
  )
  block(
    CREDIT_IN_OUT,
    movements.filter(({ kind }) => kind === 'credit'),
  )
  // A single object and not a list, so the rule about empty lists doesn't touch it.
  block(MSGID.CON_GROUP, { name: account.accountGroup })
  block(
    MSGID.CON_SYMBOL,
    instrumentsOf(account.accountGroup).map(({ symbol }) => contractOf(symbol)),
  )
  // Set after all the blocks. Timers of equal length fire in the order in which they were set, so
  // the end still follows the block with the longest delay.
  later(lastMs, () => notify({ msgId: MSGID.INITIAL_DATA_DOWNLOAD_END_RESPONSE }))
}

/** What became of an order stands beside it, whatever the app was told. */
type Logged = { at: number; request: Request; outcome?: Outcome }
const log: Logged[] = []

/**
 * Logs the request, looks for a fault, then branches by message id. Log-in, download and
 * subscription are dealt with at once; what remains must be an order and goes over the dealing
 * desk, perhaps later.
 */
function answer(session: Session, request: Request, quotes: Quotes) {
  const { msgId } = request
  const logged: Logged = { at: Date.now(), request }
  log.push(logged)
  // Entry 2001 triggers the cut, which leaves the newest 1501. An order still waiting at the desk
  // keeps its own reference to its entry, so its outcome can be written at any time.
  if (log.length > 2000) log.splice(0, 500)
  const { notify, garble } = session
  // Who isn't logged in reaches no dealing desk that could be slow or silent.
  const isTurnedAway = !!kindOfRequest(msgId) && !session.isComplete
  // A download leaves the faults alone because its blocks take theirs, and a request that is
  // turned away doesn't use up a fault meant for a real order.
  const fault = msgId === MSGID.INITIAL_DATA_DOWNLOAD_REQUEST || isTurnedAway ? undefined : takeFault(msgId)
  // The one way out for replies, where silence, delay and garbling are applied. What was asked has
  // its effect regardless, since callers don't wait for the reply.
  const reply = (id: string, outcome: Outcome) => {
    if (fault?.isSilent) return
    later(fault?.delayMs, () => (fault?.isGarbled ? garble : notify)({ msgId: id, ...outcome }))
  }
  const rtnCode = fault?.rtnCode ?? 0
  if (msgId === MSGID.LOGIN_REQUEST) {
    session.isRefused = !!rtnCode
    return reply(MSGID.LOGIN_RESPONSE, { rtnCode })
  }
  if (msgId === MSGID.INITIAL_DATA_DOWNLOAD_REQUEST) return download(session)
  if (msgId === MSGID.LOGIN_COMPLETE_REQUEST) {
    // Both steps must succeed: a refused log-in keeps the session incomplete even if this request
    // itself gets the code 0.
    session.isComplete = !rtnCode && !session.isRefused
    return reply(MSGID.LOGIN_COMPLETE_RESPONSE, { rtnCode })
  }
  if (msgId === MSGID.RATE_SUBSCRIPTION_REQUEST) {
    reply(MSGID.RATE_SUBSCRIPTION_RESPONSE, { rtnCode })
    return quotes.subscribe(request, session.account)
  }
  const kind = kindOfRequest(msgId)
  must(kind, `no such request: ${msgId}`)
  // Writes the outcome to the log before replying, so the log has it even when a fault swallows
  // the reply.
  const settle = (outcome: Outcome) => {
    logged.outcome = outcome
    reply(orderKinds[kind].reply, outcome)
  }
  if (isTurnedAway) return settle({ rtnCode: MT4_RETURN_CODE.CLIENT_LOGIN_NOT_FOUND })
  // The whole deed waits, not just the reply: until the desk's time is up the book is unchanged
  // and the log entry has no outcome.
  later(fault?.deskMs, () => {
    if (rtnCode) return settle({ rtnCode })
    // The reply leaves before the trade update, unless a fault holds it back.
    const updates: GatewayMessage[] = []
    // While the desk acts, the listener at onTradeUpdate finds this list and adds to it instead of
    // sending. The desk works synchronously, so no other request can slip in between.
    held.set(request.account, updates)
    // The compiler can't tell which fields belong to a kind known only at run time. The checks in
    // the desk's own functions take the place of the type here.
    const act = desk[kind] as (account: string, fields: object) => Outcome
    const outcome = act(request.account, request)
    held.delete(request.account)
    settle(outcome)
    for (const update of updates) pushTrade(session.account, update)
  })
}

// --- Trade updates -------------------------------------------------------------------------------------------------

const held = new Map<string, GatewayMessage[]>()
/**
 * Takes one fault for all sessions of the account, so each of them gets the same version of the
 * update. With nobody connected no fault is looked up, and it stays for an update that somebody
 * can receive. The account summary follows every update.
 */
function pushTrade(account: Account, update: GatewayMessage) {
  const own = [...sessions].filter(session => session.account === account)
  const fault = own.length ? takeFault(MSGID.TRADE_UPDATE_NOTIFY) : undefined
  for (const session of own) {
    const tell = fault?.isGarbled ? session.garble : session.notify
    tell({ msgId: MSGID.TRADE_UPDATE_NOTIFY, ...update })
  }
  pushSummary(account)
}
function pushSummary(account: Account) {
  const accountSummaryData = [wireSummary(bookOf(account.accountCode))]
  for (const session of sessions)
    if (session.account === account) session.notify({ msgId: MSGID.ACCOUNT_UPDATE_NOTIFICATION, accountSummaryData })
}
onMoneyMoved(pushSummary)
// An update caused by an order in progress joins that order's list; one from elsewhere, such as a
// price that moves, goes out at once.
onTradeUpdate((account, update) => {
  const waiting = held.get(account.accountCode)
  if (waiting) waiting.push(update)
  else pushTrade(account, update)
})

// --- Quotes --------------------------------------------------------------------------------------------------------

type Quotes = ReturnType<typeof quotesOf>
/**
 * `everyMs` is 0 for a streamed symbol, `nextAt` 0 means due now, and `last` is the price sent
 * last, missing until the first one.
 */
type Watched = { everyMs: number; nextAt: number; last?: Price }

/** Sends what has changed: streamed symbols at every move of the market, the others at their interval. */
function quotesOf(write: (message: GatewayMessage) => void) {
  const watched = new Map<string, Watched>()
  function look() {
    const now = Date.now()
    for (const [symbol, watch] of watched) {
      // A streamed symbol has `nextAt` equal to the time of its last look, so it is due at every
      // look. One with 2000 ms is passed over until the first look at or after that time.
      if (watch.nextAt > now) continue
      const price = priceAt(symbol, now)
      // Moved on even if the price turns out unchanged, so a snapshot that had nothing to tell
      // waits a full interval again.
      watch.nextAt = now + watch.everyMs
      // Before the first quote `last` is undefined, which equals no bid, so the first price goes
      // out in any case.
      if (price.bid === watch.last?.bid && price.ask === watch.last.ask) continue
      watch.last = price
      write({ msgId: MSGID.RATE_UPDATE_NOTIFY, symbol, ...price, msgTime: now })
    }
  }
  // Four looks a second are the finest grain: a move that is undone between two looks isn't sent.
  const timer = setInterval(look, 250)
  return {
    subscribe({ type, snapTime, symbols, action }: Request, { accountGroup }: Account) {
      must(
        action === GENERAL.ACT_ADD && isOneOf(type, 'S', 'N') && Array.isArray(symbols),
        'a subscription is complete',
      )
      // The comparison `> 0` binds before `===`. So 'N' with 2000 passes and 'S' with 0 passes,
      // but 'N' with 0 and 'S' with 500 don't.
      must(Number.isFinite(snapTime) && (type === 'N') === Number(snapTime) > 0, 'snapshots have an interval')
      for (const symbol of symbols) {
        // Research names a pair without its suffix, and the app remembers the symbols of the account before.
        must(instrument(symbol) ?? instrument(`${symbol}-`), `quotes of an unknown symbol: ${symbol}`)
        // A known symbol outside the account's group is skipped without a word, and the rest of
        // the list still counts.
        if (!isInGroup(symbol, accountGroup)) continue
        // Subscribing again replaces the interval and makes the symbol due at once, but keeps the
        // last price, so an unchanged quote isn't repeated.
        watched.set(symbol, { everyMs: Number(snapTime), nextAt: 0, last: watched.get(symbol)?.last })
      }
      // Brings the first quotes at once instead of at the next tick.
      look()
    },
    look,
    // The timer belongs to one connection and would run on after it if nobody called this.
    end: () => clearInterval(timer),
  }
}

// --- STOMP ---------------------------------------------------------------------------------------------------------

const frame = (command: string, headers: Headers, body = '') =>
  FrameImpl.marshall({ command, headers, body, escapeHeaderValues: true }) as string

/** The client wants the code as a number, whatever the library's types say. */
const end = (socket: Connection, code: number, reason: string) => socket.close(code as never, reason)

/**
 * Holds all the state of one connection in its closure. Text from the socket passes through the
 * parser to onFrame, which opens the session on CONNECT, and from there through onSend to answer.
 */
function talk(socket: Connection) {
  // The client finds its connection id in the same place.
  const id = /([^/]+)\/websocket/.exec(socket.url)?.[1] ?? ''
  // From the full destination to the id the client chose for its subscription. A MESSAGE frame has
  // to carry that id, or the client can't match it to a handler.
  const subscriptions = new Map<string, string>()
  let session: Session | undefined
  let count = 0

  // A message for a queue the client hasn't subscribed to is dropped, not kept for later.
  function write(queue: string, body: string) {
    const destination = `${queue}-${id}`
    const subscription = subscriptions.get(destination)
    const headers = { destination, 'content-type': 'application/json', 'message-id': `${id}-${++count}` }
    if (subscription) socket.write(frame('MESSAGE', { ...headers, subscription }, body))
  }
  // A `msgTime` in the message itself wins, because the message is spread after the default.
  const textOf = (message: GatewayMessage) => JSON.stringify({ msgTime: Date.now(), ...message })
  const notify = (message: GatewayMessage) => write(EVENT.QUEUE_NOTIFICATION, textOf(message))
  // The lost 20 characters include the closing brace, so the rest is never valid JSON.
  const garble = (message: GatewayMessage) => write(EVENT.QUEUE_NOTIFICATION, textOf(message).slice(0, -20))
  const quotes = quotesOf(message => write(EVENT.QUEUE_RATE, JSON.stringify(message)))

  // Sends the reason as an ERROR frame first, since STOMP ends the connection after one. 1002 is
  // the WebSocket code for a protocol error.
  function fail(message: string) {
    socket.write(frame('ERROR', { message }))
    end(socket, 1002, message)
  }
  function onSend(headers: Headers, body: string) {
    const request = JSON.parse(body) as Request
    // The token is looked up again with every request, so one that has run out since CONNECT ends
    // the connection here.
    const account = accountOfToken(headers['X-Authorization'])
    if (!session || !account) return fail('the trade token has expired')
    const { msgId, seqNum, msgTime } = request
    must(destinations[headers.destination ?? ''] === msgId, `${msgId} doesn't belong to ${headers.destination}`)
    must(request.account === account.accountCode, `${msgId} names another account than its token`)
    // The time needs milliseconds and a numeric offset: "T09:30:00.000+08:00" passes, while an
    // ending in "Z" doesn't.
    must(Number(seqNum) >= 1 && /T.*\.\d{3}[+-]\d\d:\d\d$/.test(String(msgTime)), `${msgId} without number or time`)
    answer(session, request, quotes)
  }
  function onFrame({ command, headers, body }: FrameImpl) {
    if (command === 'CONNECT' || command === 'STOMP') {
      const account = accountOfToken(headers['X-Authorization'])
      if (!account) return fail('no valid trade token')
      session = { account, notify, garble, socket, write }
      sessions.add(session)
      // Offers a heartbeat every 4000 ms, which the timer `beat` below has to keep, and asks the
      // same of the client.
      socket.write(frame('CONNECTED', { version: '1.2', 'heart-beat': '4000,4000' }))
    } else if (command === 'SUBSCRIBE') {
      must((headers.destination ?? '').endsWith(`-${id}`), `${headers.destination} is another connection's queue`)
      subscriptions.set(headers.destination ?? '', headers.id ?? '')
    } else if (command === 'SEND') onSend(headers, body)
    // Comes after the frame has been dealt with, so a frame that throws gets no receipt. On
    // DISCONNECT it must also leave before the socket closes.
    if (headers.receipt) socket.write(frame('RECEIPT', { 'receipt-id': headers.receipt }))
    if (command === 'DISCONNECT') socket.close()
  }
  // Puts frames together from chunks of text. Its second callback is for the client's heartbeats,
  // which need no answer.
  const parser = new Parser(
    raw => {
      try {
        onFrame(FrameImpl.fromRawFrame(raw, true) as FrameImpl)
      } catch (error) {
        // A bad frame is reported and the connection stays open; just the cases that call fail end
        // it.
        complain(`gateway: ${error}`)
      }
    },
    () => {},
  )
  // A lone line feed is STOMP's heartbeat.
  const beat = setInterval(() => socket.write('\n'), 4000)
  socket.on('data', text => parser.parseChunk(text, true))
  // Both timers stop and the session leaves the set, so neither quotes nor updates are written to
  // a closed socket.
  socket.on('close', () => {
    clearInterval(beat)
    quotes.end()
    if (session) sessions.delete(session)
  })
}

/** Every gateway path has its socket: /mt4-gw/ws, /mt5-gw-demo/ws and so on. */
export function openGateway(server: Server) {
  // The prefix is used as a regular expression, which is why one server can answer for every
  // gateway name.
  const sockets = sockjs.createServer({ prefix: '/[^/]+/ws', log: () => {} })
  sockets.on('connection', talk)
  sockets.installHandlers(server)
}

// --- Orders to the sandbox -----------------------------------------------------------------------------------------

const sessionsOf = (account?: unknown) => [...sessions].filter(s => !account || s.account.accountCode === account)

/** `{ on: 'R05', rtnCode: 1007 }`, `{ on: 'D03', delayMs: 20000 }`, `{ on: 'R06', isSilent: true, times: 3 }` */
order('POST /sandbox/gateway/fault', "{ on: 'R05', rtnCode | delayMs | isSilent, times }", ({ body }) => {
  const fault = body as Fault
  // "R05", "RA01", "D03a" and "R05|R07" pass, "R5" doesn't.
  must(/^((R|RA|D)\d\d[a-e]?\|?)+$/.test(fault.on ?? ''), 'a gateway fault names a request such as "R05", or "D03"')
  // Goes to the end of the list, so an older fault on the same id is used up first.
  faults.push({ ...fault, times: fault.times ?? 1 })
  return {}
})
order('DELETE /sandbox/gateway/fault', 'ends the faults of the gateway', () => {
  // Replies that already wait in a timer still come.
  faults = []
  return {}
})
order('POST /sandbox/gateway/close', '{ account, code: 1006 }: ends connections', ({ body }) => {
  const { code = 1006, account } = (body ?? {}) as { code?: number; account?: string }
  // A copy of the matching sessions, so the loop and the count don't depend on the set, which
  // shrinks as sockets close.
  const ended = sessionsOf(account)
  for (const { socket } of ended) end(socket, code, 'as ordered')
  return { ended: ended.length }
})
order('POST /sandbox/gateway/push', "{ message: { msgId: 'R19' } }, or { text } that is none", ({ body }) => {
  const { message, text, account, queue } = body as Record<string, unknown>
  const destination = queue === 'rate' ? EVENT.QUEUE_RATE : EVENT.QUEUE_NOTIFICATION
  // Goes past notify, so no `msgTime` is added and the text may be anything, even broken JSON.
  for (const { write } of sessionsOf(account)) write(destination, text ? String(text) : JSON.stringify(message))
  return {}
})
order('POST /sandbox/gateway/storm', '{ perSecond, seconds }: quotes, evenly over all symbols', ({ body }) => {
  const { perSecond = 1000, seconds = 30 } = (body ?? {}) as { perSecond?: number; seconds?: number }
  const symbols = allInstruments().filter(({ canShow }) => canShow)
  const begin = Date.now()
  let count = 0
  const timer = setInterval(() => {
    // Capped at the full duration, so the number of quotes ends at `perSecond * seconds` however
    // late the last tick comes.
    const passed = Math.min(Date.now() - begin, seconds * 1000)
    // Catches up with the clock instead of trusting the tick. At 1000 a second a tick after 10 ms
    // brings the total to 10, and one that comes only at 35 ms brings it to 35.
    for (; count < (passed * perSecond) / 1000; count++) {
      const { symbol = '', point = 0, digits } = symbols[count % symbols.length] ?? {}
      const { bid, ask } = priceAt(symbol)
      // Changes with each round through the symbols so that quotes in a row differ. With 20
      // symbols, quotes 0 to 19 have no shift, 20 to 39 one point, 180 to 199 nine, and 200 starts
      // again at none.
      const shift = (Math.floor(count / symbols.length) % 10) * point
      // Rounding to the symbol's digits removes the noise of floating-point addition.
      const [lower, upper] = [bid, ask].map(price => Number((price + shift).toFixed(digits)))
      const quote = { msgId: MSGID.RATE_UPDATE_NOTIFY, symbol, bid: lower, ask: upper, msgTime: Date.now() }
      // Reaches every session that listens to the rate queue, whichever symbols it has asked for.
      for (const { write } of sessions) write(EVENT.QUEUE_RATE, JSON.stringify(quote))
    }
    // The cap makes this equality exact on the first tick at or past the end.
    if (passed === seconds * 1000) clearInterval(timer)
  }, 10)
  return {}
})
order('GET /sandbox/gateway/accounts', 'the accounts whose log-in is complete', () =>
  [...sessions].filter(({ isComplete }) => isComplete).map(({ account }) => account.accountCode),
)
order('GET /sandbox/gateway/log', '?msgId=R05: what the app has sent to the gateway', ({ query }) =>
  log.filter(({ request }) => !query.msgId || request.msgId === query.msgId),
)
order('GET /sandbox/gateway/book/:account', "an account's money and orders", ({ params }) =>
  bookOf(params.account ?? ''),
)

/**
 * `{ symbol, bid }` lets the price run on from there, with `stands` it stays; `{ symbol }` lets it go on from where it
 * is, and `isClosed` closes the market.
 */
order('POST /sandbox/price', '{ symbol, bid, stands, isClosed }: moves a price', ({ body }) => {
  const { symbol, ...move } = body as { symbol: string; bid?: number; stands?: boolean; isClosed?: boolean }
  must(instrument(symbol), `no such symbol: ${symbol}`)
  movePrice(symbol, move)
  // Has to follow the move, so that orders are settled at the new price before the reply goes out.
  settleOrders()
  return { ...priceAt(symbol), isOpen: isOpen(symbol) }
})
