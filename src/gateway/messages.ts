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

/** A list that can't be read doesn't mean that the account holds nothing. */
const bookOf = (data: unknown) => ({ data: ordersOf(data), isKnown: Array.isArray(data) })

/** Where each block of the download goes. */
const blocks: Record<string, (data: unknown) => void> = {
  [MSGID.ACCOUNT_SUMMARY]: data => accountSummaryStore.setState({ data: summariesOf(data) }),
  [MSGID.OPEN_POSITION]: data => openPositionStore.setState(bookOf(data)),
  [MSGID.LIQUIDATION]: data => liquidationStore.setState({ data: recordsOf(data) }),
  [MSGID.PENDING_ORDER]: data => pendingOrderStore.setState(bookOf(data)),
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

const books = { [MSGID.OPEN_POSITION]: openPositionStore, [MSGID.PENDING_ORDER]: pendingOrderStore }
let downloads = 0
/** The books that the last download hasn't brought yet, with what they held when it was asked for. An empty one may have no block. */
let missing: { dataId: string; store: OrderStore; before: TradeOrder[] }[] = []

/** Asks for the account's books and the symbol list. */
export function download(account: string, send: Session['send']) {
  const msgId = MSGID.INITIAL_DATA_DOWNLOAD_REQUEST
  if (!send(EVENT.SEND_INITIAL_DATA_DOWNLOAD_REQUEST, { msgId, account })) return
  missing = Object.entries(books).map(([dataId, store]) => ({ dataId, store, before: store.getState().data }))
  downloads += 1
}
/** What is missing now was empty; an order that has come since stays. */
function endDownload() {
  downloads = Math.max(downloads - 1, 0)
  if (downloads) return
  for (const { store, before } of missing) {
    remove(store, before)
    store.setState({ isKnown: true })
  }
  missing = []
}
/** A message that nobody could read may have been any list: none counts as empty for want of a block. */
export const doubtDownload = () => {
  missing = []
}
/** No end comes any more of those that ran over the connection before. */
export const forgetDownloads = () => {
  downloads = 0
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
      missing = missing.filter(each => each.dataId !== dataId)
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
      return tradeUpdate(numberIn(message.transactionType), ordersOf(message.data))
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

type OrderStore = typeof openPositionStore

/** Replaces stored orders in their place and appends the others. A stored ticket keeps its form: screens look it up. */
function put(store: OrderStore, orders: TradeOrder[]) {
  if (!orders.length) return
  const given = new Map(orders.map(order => [String(order.orderId), order]))
  const { data } = store.getState()
  const merged = data.map(order => {
    const next = given.get(String(order.orderId))
    return next ? { ...next, orderId: order.orderId } : order
  })
  for (const { orderId } of data) given.delete(String(orderId))
  store.setState({ data: [...merged, ...given.values()] })
}
function remove(store: OrderStore, orders: TradeOrder[]) {
  const ids = new Set(orders.map(({ orderId }) => String(orderId)))
  const { data } = store.getState()
  const rest = data.filter(({ orderId }) => !ids.has(String(orderId)))
  if (rest.length < data.length) store.setState({ data: rest })
}

export function tradeUpdate(transactionType: unknown, orders: TradeOrder[]) {
  const positions = orders.filter(({ cmd }) => cmd === 0 || cmd === 1)
  const pending = orders.filter(({ cmd }) => cmd >= 2 && cmd <= 5)
  if (removals.includes(transactionType)) {
    remove(openPositionStore, [...positions, ...pending])
    remove(pendingOrderStore, [...positions, ...pending])
  } else if (additions.includes(transactionType) || changes.includes(transactionType)) {
    put(openPositionStore, positions)
    put(pendingOrderStore, pending)
    // A pending order that is filled comes as a change of that order into a position.
    if (changes.includes(transactionType)) remove(pendingOrderStore, positions)
  }
}
