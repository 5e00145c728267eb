// The order requests that are out. Each waits here for its own answer, which the gateway doesn't make easy: an answer
// names no request, a refusal not even a ticket, and some answers never come. Where the answer alone can't tell whose it
// is, the account's books do: the stores of open positions and pending orders.
import { gatewayLinkStore } from '@/core/state'
import { holder } from '@/core/state/holder'
import { type KeyIn, labelled, translator } from '@/i18n'
import { isReady, replaceConnection, send } from './connection'
import {
  type AddOrderFields,
  BUY_SELL_TYPE,
  isSameTicket,
  kindOfReply,
  MT4_RETURN_CODE,
  ORDER_TYPE,
  type OrderFields,
  type OrderKind,
  orderKinds,
  type TradeOrder,
} from './protocol'
import { fileReply, onReply, type Reply } from './replies'
import { openPositionStore, pendingOrderStore } from './stores'
import { showTradingToast } from './tradingToast'

/** `lost`: nobody knows whether it was done. The failure toast of a refused or lost order is on the screen already. */
export type OrderResult = { kind: 'done'; orderId?: number } | { kind: 'refused'; rtnCode: number } | { kind: 'lost' }

/** A dealing desk may take its time. */
const ANSWER_MS = 30_000
/** The answer comes a moment before or after the books change. Without one for so long, the books count. */
const BOOKS_MS = 2000
/** The request has only been taken into the queue; what becomes of it is told later. */
const underWay: unknown[] = [MT4_RETURN_CODE.REQUEST_QUEUED, MT4_RETURN_CODE.REQUEST_WITH_DEALER]
/**
 * After the end of a connection, or the app's return to the foreground, the books may need so long to come. No order can
 * leave before they do: told earlier that this one timed out, the user would only place it a second time.
 */
const RECONNECT_MS = 60_000
/** An order that was told as timed out may be carried out even so: for so long the user is told of it. */
const LATE_MS = 60_000

// --- What the books show -------------------------------------------------------------------------------------------

type Books = { positions: TradeOrder[]; pending: TradeOrder[] }

/** Nothing between a log-in at the gateway and the end of its download. */
function readBooks(): Books | undefined {
  const [positions, pending] = [openPositionStore.getState(), pendingOrderStore.getState()]
  return positions.isKnown && pending.isKnown ? { positions: positions.data, pending: pending.data } : undefined
}

type Change = {
  before: Books
  now: Books
  /** The ticket has come of another order request. */
  isTaken: (orderId: number) => boolean
}
const allOrders = () => [...openPositionStore.getState().data, ...pendingOrderStore.getState().data]
const withTicket = (orders: TradeOrder[], orderId: number) => orders.find(order => isSameTicket(order.orderId, orderId))

const isLike = ({ symbol, side, roundLot }: AddOrderFields, order: TradeOrder) =>
  order.symbol === symbol && order.roundLot === roundLot && (order.cmd % 2 === 0) === (side === BUY_SELL_TYPE.BUY)

function openedBy(fields: AddOrderFields, { before, now, isTaken }: Change) {
  const known = [...before.positions, ...before.pending]
  // What is left of a partly closed position has a new ticket, but opened at the same time and price.
  const isRest = (order: TradeOrder) =>
    known.some(({ openTimeStr, openPrice }) => openTimeStr === order.openTimeStr && openPrice === order.openPrice)
  const isMarket = fields.ordType === ORDER_TYPE.MARKET_ORDER
  return [...now.positions, ...(isMarket ? [] : now.pending)].find(
    order => isLike(fields, order) && !withTicket(known, order.orderId) && !isRest(order) && !isTaken(order.orderId),
  )?.orderId
}

/** The ticket under which the books show that the request was carried out; nothing while they don't. */
const shownBy: { [Kind in OrderKind]: (fields: OrderFields[Kind], change: Change) => number | undefined } = {
  add(fields, change) {
    const { orderId } = fields
    if (orderId === undefined) return openedBy(fields, change)
    const was = withTicket(change.before.positions, orderId)
    const is = withTicket(change.now.positions, orderId)
    return was && (!is || is.roundLot < was.roundLot) ? orderId : undefined
  },
  update({ orderId, openPrice, sl, tp }, { now }) {
    const order = withTicket([...now.positions, ...now.pending], orderId)
    const isAtPrice = !openPrice || order?.openPrice === openPrice
    return order && isAtPrice && order.sl === sl && order.tp === tp ? orderId : undefined
  },
  // A pending order that was filled instead goes on as a position with the same ticket.
  cancel: ({ orderId }, { before, now }) =>
    withTicket(before.pending, orderId) && !withTicket([...now.pending, ...now.positions], orderId)
      ? orderId
      : undefined,
}

const told = (what: string, success: KeyIn<'tradeMessage.success'>) =>
  labelled(what, translator.t(`tradeMessage.success.${success}`))
/**
 * What the user reads when it is done after all. It names the order: by now the next one may be on the screen. The screens
 * tell what is done in time.
 */
const lateSuccess: { [Kind in OrderKind]: (fields: OrderFields[Kind]) => string } = {
  add: ({ symbol, roundLot, orderId }) =>
    told(`${symbol.replace('-', '')} ${roundLot}`, orderId === undefined ? 'addOrder' : 'closPosition'),
  update: ({ orderId }) => told(`#${orderId}`, 'updateOrder'),
  cancel: ({ orderId }) => told(`#${orderId}`, 'deleteOrder'),
}

// --- The queue -----------------------------------------------------------------------------------------------------

type Sent = {
  kind: OrderKind
  fields: OrderFields[OrderKind]
  subject: string
  sentAt: number
  tell: (result: OrderResult) => void
  overdue?: ReturnType<typeof setTimeout>
  /** What the sender has been told. */
  result?: OrderResult
  lostAt?: number
  /** The gateway has answered it, or can't any more because its connection has ended. */
  isAnswered?: boolean
  /** A message that nobody could read may have been its answer. */
  isInDoubt?: boolean
  /** Its connection has ended, and the books haven't come anew since. */
  awaitsBooks?: boolean
  /** Under which the books show that it was carried out. */
  ticket?: number
  /** Nothing when the books weren't known at the sending: they can't tell then. */
  look?: (now: Books, isTaken: Change['isTaken']) => number | undefined
  lateSuccess: () => string
}
/** Oldest first. Those that are settled stay a while, so that what came of them isn't taken for another's result. */
let sent: Sent[] = []
/** With the requests that were out when it came. */
type Answer = { reply: Reply; asked: Sent[] }
/** Those that may belong to more than one request. */
let open: Answer[] = []
let isWatched = true

/** Those whose senders still wait. */
const outStore = holder(() => ({ out: [] as Sent[] }))
const isWaiting = ({ result }: Sent) => !result
const publish = () => outStore.setState({ out: sent.filter(isWaiting) })

/**
 * One request at a time about the same thing: opening in a symbol, closing, changing or deleting an order. The screen may
 * have been left and opened again meanwhile.
 */
const subjectOf = (kind: OrderKind, about: OrderSubject) => `${kind} ${about.orderId ?? about.symbol}`
/** The ticket, or the symbol of a new order. */
export type OrderSubject = { orderId?: number; symbol?: string }

const findOut = <Kind extends OrderKind>(out: Sent[], kind: Kind, about: OrderSubject) =>
  out.find(({ subject }) => subject === subjectOf(kind, about))?.fields as OrderFields[Kind] | undefined
export const isOrderOut = (kind: OrderKind, about: OrderSubject) => !!findOut(outStore.getState().out, kind, about)
/** The fields of the request that is out about this order or symbol. */
export const useOrderOut = <Kind extends OrderKind>(kind: Kind, about: OrderSubject) =>
  outStore(({ out }) => findOut(out, kind, about))
export const isAnyOrderOut = () => outStore.getState().out.length > 0

/** Its connection still stands, so that it may be answered yet: nobody could tell its answer from the next one's. */
const isLostHere = ({ result, isAnswered }: Sent) => result?.kind === 'lost' && !isAnswered
const isPending = (order: Sent) => isWaiting(order) || isLostHere(order)
/** Until there is a new connection, no other order about the same thing can leave. */
export const needsNewConnection = () => sent.some(isLostHere)

/**
 * Sends an order request and gives what became of it. One that can't leave is refused at once; nothing is ever sent later
 * by itself. `account` is the selected account's code.
 */
export function sendOrder<Kind extends OrderKind>(kind: Kind, account: string, fields: OrderFields[Kind]) {
  const { request, destination } = orderKinds[kind]
  return new Promise<OrderResult>(tell => {
    const before = readBooks()
    const subject = subjectOf(kind, fields)
    const canLeave = isReady() && !sent.some(other => other.subject === subject && isPending(other))
    if (!canLeave || !send(destination, { msgId: request, account, ...fields })) {
      const rtnCode = MT4_RETURN_CODE.CONNECTION_TO_MT4_CLIENT_API_FAIL
      fileReply({ msgId: request, rtnCode })
      return tell({ kind: 'refused', rtnCode })
    }
    const order: Sent = {
      kind,
      fields,
      subject,
      sentAt: Date.now(),
      tell,
      look: before && ((now, isTaken) => shownBy[kind](fields, { before, now, isTaken })),
      lateSuccess: () => lateSuccess[kind](fields),
    }
    sent = [...sent.filter(other => isPending(other) || other.sentAt > Date.now() - 2 * ANSWER_MS), order]
    allow(order, ANSWER_MS)
    publish()
  })
}

function finish(order: Sent, result: OrderResult) {
  if (order.result?.kind === 'lost' && result.kind === 'done') tellLate(order)
  if (order.result) return
  order.result = result
  if (result.kind === 'lost') order.lostAt = Date.now()
  publish()
  order.tell(result)
}

/** Without a word the user would place the order again. What is there now may also be a later order's. */
function tellLate(order: Sent) {
  const isNewest = !sent.some(other => other.subject === order.subject && other.sentAt > order.sentAt)
  if (!order.lostAt || order.lostAt < Date.now() - LATE_MS || !isNewest) return
  order.lostAt = undefined
  showTradingToast({ type: 'SUCCESS', props: { msgId: order.lateSuccess() } })
}

/** After so many milliseconds no answer is awaited any more, but not while nobody looks at the app. */
function allow(order: Sent, ms: number) {
  clearTimeout(order.overdue)
  order.overdue = setTimeout(() => isWatched && giveUp(order), ms)
}
const allowRest = (order: Sent) =>
  allow(order, order.awaitsBooks ? RECONNECT_MS : Math.max(order.sentAt + ANSWER_MS - Date.now(), BOOKS_MS))

/** What the books show is done even so; anything else is lost. */
function giveUp(order: Sent) {
  clearTimeout(order.overdue)
  const { ticket, isAnswered } = order
  const refusal = ticket === undefined && open.find(answer => isLeftFor(order, answer))
  if (refusal) {
    open = open.filter(answer => answer !== refusal)
    order.isAnswered = true
    finish(order, { kind: 'refused', rtnCode: refusal.reply.rtnCode ?? 0 })
    return match()
  }
  if (ticket !== undefined) {
    // A position may have gone by its stop loss: then a refusal that is still open is that of its close. Told of the next
    // order, which may be done yet, it would make the user place that one again.
    const own = !isNew(order) && open.find(answer => isRefusal(answer) && candidates(answer).includes(order))
    open = open.filter(answer => answer !== own)
    order.isAnswered = true
    finish(order, { kind: 'done', orderId: ticket })
    match()
  } else if (isWaiting(order)) {
    finish(order, { kind: 'lost' })
    fileReply({ msgId: orderKinds[order.kind].request, rtnCode: MT4_RETURN_CODE.REQUEST_TIMED_OUT })
  }
  // Its answer may still come, and could then be taken for that of a later request.
  if (!isAnswered) replaceConnection()
}

/** The account or the user has changed: the books can't tell any more. */
export function loseOrders() {
  for (const order of sent) order.isAnswered = true
  for (const order of sent) giveUp(order)
  sent = []
  open = []
}

export function setWatched(next: boolean) {
  isWatched = next
  if (next) sent.filter(isWaiting).forEach(allowRest)
}

// --- Answers -------------------------------------------------------------------------------------------------------

const isNew = ({ fields }: Sent) => fields.orderId === undefined

const isRefusal = ({ reply }: Answer) => !!reply.rtnCode
const candidates = ({ asked }: Answer) => asked.filter(order => !order.isAnswered)

/** Of the requests that the refusal may belong to, the books show all but this one: so it is this one's. */
const isLeftFor = (order: Sent, answer: Answer) =>
  isRefusal(answer) &&
  candidates(answer).includes(order) &&
  candidates(answer).every(other => other === order || other.ticket !== undefined)

const namedBy = (answer: Answer) =>
  candidates(answer).find(
    ({ fields, ticket }) =>
      isSameTicket(fields.orderId, answer.reply.orderId) || isSameTicket(ticket, answer.reply.orderId),
  )

/** Some answers come twice, also while the first one still waits for its order to show. */
const isRepeated = (answer: Answer, earlier: Answer[]) =>
  !namedBy(answer) &&
  (earlier.some(({ reply }) => isSameTicket(reply.orderId, answer.reply.orderId)) ||
    sent.some(order => order.isAnswered && isSameTicket(order.ticket, answer.reply.orderId)))

/** It may be the answer to the order that opened the position, come twice: the books tell whether the position has gone. */
const isSecondAnswer = (close: Sent) =>
  close.kind === 'add' &&
  !!close.look &&
  sent.some(other => other !== close && other.isAnswered && isSameTicket(other.ticket, close.fields.orderId))

/** Whose answer it is; nothing while that can't be told. */
function ownerOf(answer: Answer) {
  const { orderId } = answer.reply
  const asked = candidates(answer)
  const named = namedBy(answer)
  if (named) return isRefusal(answer) || named.ticket !== undefined || !isSecondAnswer(named) ? named : undefined
  // As many answers of one sort as there are requests that they can belong to: each has one.
  const alike = open.filter(
    other =>
      isRefusal(other) === isRefusal(answer) &&
      !namedBy(other) &&
      candidates(other).every(order => asked.includes(order)),
  )
  if (alike.length >= asked.length) return asked[0]
  if (isRefusal(answer)) {
    // What the books show may have been done from elsewhere, so that only an answer tells that it wasn't refused. A lost
    // one may be the refused one.
    const unsure = asked.filter(order => !(order.isInDoubt && order.result?.kind === 'done'))
    return unsure.length === 1 ? unsure[0] : undefined
  }
  if (!orderId) return asked.find(({ ticket }) => ticket !== undefined)
  const opened = withTicket(allOrders(), orderId)
  return opened && asked.find(order => isNew(order) && isLike(order.fields as AddOrderFields, opened))
}

function match() {
  open = open.filter((answer, i) => candidates(answer).length && !isRepeated(answer, open.slice(0, i)))
  for (const answer of open) {
    const order = ownerOf(answer)
    const { rtnCode, orderId } = answer.reply
    if (!order) continue
    open = open.filter(other => other !== answer)
    order.isAnswered = true
    // The gateway itself has had no answer: the trading server may still carry it out.
    if (rtnCode === MT4_RETURN_CODE.REQUEST_TIMED_OUT) return readResults()
    clearTimeout(order.overdue)
    if (!rtnCode) order.ticket = order.fields.orderId ?? orderId
    finish(order, rtnCode ? { kind: 'refused', rtnCode } : { kind: 'done', orderId })
    return match() // now it may be clear whose the others are
  }
}

onReply(reply => {
  if (reply.isUnreadable) {
    for (const order of sent) order.isInDoubt = true
    return
  }
  const { msgId, rtnCode } = reply
  const kind = kindOfReply(msgId)
  const asked = sent.filter(order => !order.isAnswered && order.kind === kind)
  if (!asked.length || underWay.includes(rtnCode)) return
  open = [...open, { reply, asked }]
  match()
})

function readResults() {
  const now = sent.length ? readBooks() : undefined
  if (!now) return
  for (const order of sent) {
    if (order.awaitsBooks) {
      order.awaitsBooks = false
      if (isWaiting(order)) allowRest(order)
    }
    if (order.result?.kind === 'refused') continue
    if (order.ticket === undefined || !(isNew(order) || order.result))
      order.ticket = order.look?.(now, orderId => sent.some(other => isSameTicket(other.ticket, orderId)))
    const { ticket, result } = order
    // Another device may have opened just such a position: a new order waits for its answer while one can come.
    if (result?.kind === 'done' || (isNew(order) && !order.isAnswered && !order.isInDoubt)) continue
    if (ticket === undefined) continue
    const tell = () => isSameTicket(order.ticket, ticket) && finish(order, { kind: 'done', orderId: ticket })
    setTimeout(tell, result ? 0 : BOOKS_MS) // a lost one has to be told before the next press
  }
  match()
}
openPositionStore.subscribe(readResults)
pendingOrderStore.subscribe(readResults)

// --- Connections ---------------------------------------------------------------------------------------------------

let resting: (() => void)[] = []
/** Pressed, but not sent yet. */
const pressed = new Set<Promise<unknown>>()
const isAnyOnItsWay = () =>
  // Without a connection, they need the next one.
  (pressed.size > 0 && isReady()) || sent.some(order => isWaiting(order) && !order.isAnswered)

/** An order leaves as soon as the check has ended well: until then its connection counts as in use. */
export async function beforeOrder<Answer>(check: Promise<Answer>) {
  pressed.add(check)
  const end = () => {
    pressed.delete(check)
    runResting()
  }
  return check.finally(() => setTimeout(end, 0)) // by then it has left
}

/** Runs the job as soon as no order waits for an answer of this connection; gives what calls it off. */
export function whenNoneIsOut(job: () => void) {
  if (!isAnyOnItsWay()) {
    job()
    return () => {}
  }
  resting.push(job)
  return () => {
    resting = resting.filter(other => other !== job)
  }
}
function runResting() {
  if (!resting.length || isAnyOnItsWay()) return
  const jobs = resting
  resting = []
  for (const job of jobs) job()
}
outStore.subscribe(runResting)

// No answer of an ended connection comes any more. The books of the next one show what was done.
gatewayLinkStore.subscribe(({ status }) => {
  if (status === 'connected') return
  for (const order of sent) {
    order.isAnswered = true
    if (order.awaitsBooks || !isWaiting(order)) continue
    order.awaitsBooks = true
    allowRest(order)
  }
  open = []
  runResting()
})
