// What each of the gateway's messages does to the stores, and which requests it leads to.
import { numberIn } from '@/core/util/typed'
import { EVENT, type GatewayMessage, GENERAL, kindOfReply, MSGID, MT4_RETURN_CODE, type TradeOrder } from './protocol'
import { applyQuote, fillSymbols, getAllSupportedSymbols } from './quotes'
import { ordersOf, recordsOf, summariesOf, symbolsOf } from './records'
import { fileReply } from './replies'
import { snapshots } from './requests'
import {
  accountSummaryStore,
  creditInOutStore,
  emptyLists,
  liquidationStore,
  moneyInOutStore,
  openPositionStore,
  pendingOrderStore,
} from './stores'

export type Session = {
  /** The trading account as the gateway names it. */
  account: string
  send: (destination: string, payload: Record<string, unknown>) => boolean
  /** The log-in was refused with this code. */
  refuse: (msgId: string, rtnCode: number) => void
  /** The log-in goes on: an answer or a part of the download has come. */
  proceed: () => void
  /** The log-in is complete. */
  accept: () => void
  log: (level: 'info' | 'warn', ...values: unknown[]) => void
}

type OrderStore = typeof openPositionStore
type TradeUpdate = { type: unknown; orders: TradeOrder[] }
/** Those that have come while a download runs: its lists may be older than they are. */
let updates: TradeUpdate[] = []

/** A list that can't be read doesn't mean that the account holds nothing. */
const fillBook = (store: OrderStore, data: unknown) =>
  store.setState({
    data: updates.reduce((orders, update) => updated(store, orders, update), ordersOf(data)),
    isKnown: Array.isArray(data),
  })

/** Where each block of the download goes. */
const blocks: Record<string, (data: unknown) => void> = {
  [MSGID.ACCOUNT_SUMMARY]: data => accountSummaryStore.setState({ data: summariesOf(data) }),
  [MSGID.OPEN_POSITION]: data => fillBook(openPositionStore, data),
  [MSGID.LIQUIDATION]: data => liquidationStore.setState({ data: recordsOf(data) }),
  [MSGID.PENDING_ORDER]: data => fillBook(pendingOrderStore, data),
  [MSGID.MONEY_IN_OUT]: data => moneyInOutStore.setState({ data: recordsOf(data) }),
  [MSGID.CREDIT_IN_OUT]: data => creditInOutStore.setState({ data: recordsOf(data) }),
}
const isPrice = (value: unknown) => value === undefined || numberIn(value) !== undefined
const ignored: unknown[] = [
  MSGID.RATE_SUBSCRIPTION_RESPONSE,
  MSGID.INITIAL_DATA_DOWNLOAD_START_RESPONSE,
  MSGID.LOGOUT_RESPONSE,
  MSGID.HEARTBEAT_RESPONSE,
  MSGID.RATE_HIGH_LOW_NOTIFY,
]

let downloads = 0
/** The books that the last download hasn't brought yet. An empty one may have no block. */
let missing: string[] = []

/** Asks for the account's books and the symbol list. */
export function download(account: string, send: Session['send']) {
  const msgId = MSGID.INITIAL_DATA_DOWNLOAD_REQUEST
  if (!send(EVENT.SEND_INITIAL_DATA_DOWNLOAD_REQUEST, { msgId, account })) return
  missing = [MSGID.OPEN_POSITION, MSGID.PENDING_ORDER]
  downloads += 1
}
/**
 * After a message that nobody could read. It may have been the end of a download, which then would count as running for
 * ever. If it wasn't, that end is still to come, and must not empty a list in which there is something.
 */
export function downloadAgain(account: string, send: Session['send']) {
  const mayOneEnd = downloads > 0
  downloads = 0
  download(account, send)
  const isEmpty = (dataId: string) =>
    !(dataId === MSGID.OPEN_POSITION ? openPositionStore : pendingOrderStore).getState().data.length
  if (mayOneEnd) missing = missing.filter(isEmpty)
}
/** What is missing now was empty. */
function endDownload() {
  downloads = Math.max(downloads - 1, 0)
  if (downloads) return
  for (const dataId of missing) blocks[dataId]?.([])
  missing = []
  updates = []
}
/** A message that nobody could read may have been any list: none counts as empty for want of a block. */
export const doubtDownload = () => {
  missing = []
}
/** No end comes any more of those that ran over the connection before. */
export const forgetDownloads = () => {
  downloads = 0
  updates = []
}

export function responseMessageHandler(message: GatewayMessage, session: Session) {
  const { msgId, dataId, rtnCode } = message
  const { account, send } = session
  switch (msgId) {
    case MSGID.RATE_UPDATE_NOTIFY: {
      const { symbol, bid, ask, msgTime } = message
      if (isPrice(bid) && isPrice(ask)) applyQuote({ symbol, bid: numberIn(bid), ask: numberIn(ask), msgTime })
      return
    }
    case MSGID.LOGIN_RESPONSE:
      if (rtnCode !== 0) return session.refuse(msgId, rtnCode ?? MT4_RETURN_CODE.GENERAL_ERROR)
      session.proceed()
      download(account, send)
      return emptyLists()
    case MSGID.INITIAL_DATA_DOWNLOAD_RESPONSE: {
      session.proceed()
      missing = missing.filter(each => each !== dataId)
      const fill = blocks[dataId ?? '']
      if (fill) return fill(message.data)
      if (dataId === MSGID.CON_GROUP) return
      if (dataId !== MSGID.CON_SYMBOL) break
      fillSymbols(symbolsOf(message.data))
      send(EVENT.SEND_RATE_SUBSCRIPTION_REQUEST, snapshots(account, getAllSupportedSymbols()))
      send(EVENT.SEND_LOGIN_COMPLETE_REQUEST, { msgId: MSGID.LOGIN_COMPLETE_REQUEST, account })
      return
    }
    case MSGID.INITIAL_DATA_DOWNLOAD_END_RESPONSE:
      return endDownload()
    case MSGID.TRADE_UPDATE_NOTIFY:
      return tradeUpdate({ type: numberIn(message.transactionType), orders: ordersOf(message.data) })
    case MSGID.ACCOUNT_UPDATE_NOTIFICATION:
      return accountSummaryStore.setState({ data: summariesOf(message.accountSummaryData) })
    case MSGID.RELOAD_DATA_NOTIFY:
      return download(account, send)
    case MSGID.LOGIN_COMPLETE_RESPONSE:
      if (rtnCode) return session.refuse(msgId, rtnCode)
      session.accept()
      return fileReply(message)
  }
  if (kindOfReply(msgId)) return fileReply(message)
  if (!ignored.includes(msgId)) session.log('warn', 'Unhandled response message :', { message, msgId })
}

const additions: unknown[] = [
  GENERAL.TRANSACTION_TYPE_ADD,
  GENERAL.TRANSACTION_TYPE_ADD_MT5,
  GENERAL.TRANSACTION_TYPE_ADD_UPDATE_PENDING_ORDER_MT5,
]
const changes: unknown[] = [GENERAL.TRANSACTION_TYPE_UPDATE, GENERAL.TRANSACTION_TYPE_UPDATE_MT5]
const removals: unknown[] = [
  GENERAL.TRANSACTION_TYPE_DELETE,
  GENERAL.TRANSACTION_TYPE_DELETE_MT5,
  GENERAL.TRANSACTION_TYPE_CANCEL_PENDING_ORDER_MT5,
]

/** Replaces stored orders in their place and appends the others. A stored ticket keeps its form: screens look it up. */
function put(data: TradeOrder[], orders: TradeOrder[]) {
  if (!orders.length) return data
  const given = new Map(orders.map(order => [String(order.orderId), order]))
  const merged = data.map(order => {
    const next = given.get(String(order.orderId))
    return next ? { ...next, orderId: order.orderId } : order
  })
  for (const { orderId } of data) given.delete(String(orderId))
  return [...merged, ...given.values()]
}
function remove(data: TradeOrder[], orders: TradeOrder[]) {
  const ids = new Set(orders.map(({ orderId }) => String(orderId)))
  const rest = data.filter(({ orderId }) => !ids.has(String(orderId)))
  return rest.length < data.length ? rest : data
}

/** What a trade update makes of the orders of a store. */
function updated(store: OrderStore, data: TradeOrder[], { type, orders }: TradeUpdate) {
  const positions = orders.filter(({ cmd }) => cmd === 0 || cmd === 1)
  const pending = orders.filter(({ cmd }) => cmd >= 2 && cmd <= 5)
  if (removals.includes(type)) return remove(data, [...positions, ...pending])
  if (!additions.includes(type) && !changes.includes(type)) return data
  if (store === openPositionStore) return put(data, positions)
  // A pending order that is filled comes as a change of that order into a position.
  return remove(put(data, pending), changes.includes(type) ? positions : [])
}

function tradeUpdate(update: TradeUpdate) {
  if (downloads) updates.push(update)
  for (const store of [openPositionStore, pendingOrderStore]) {
    const { data } = store.getState()
    const next = updated(store, data, update)
    if (next !== data) store.setState({ data: next })
  }
}
