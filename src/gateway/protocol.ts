// The vocabulary of the trading gateway: message ids, destinations, codes and the records that it sends.

/** Carried by every message in `msgId`. Two names for one id are two readings of the same message. */
export const MSGID = {
  LOGIN_REQUEST: 'RA01',
  LOGIN_RESPONSE: 'RA02',
  LOGIN_COMPLETE_REQUEST: 'RA03',
  LOGIN_COMPLETE_RESPONSE: 'RA04',
  LOGOUT_REQUEST: 'RA05',
  LOGOUT_RESPONSE: 'RA06',
  INITIAL_DATA_DOWNLOAD_REQUEST: 'R03',
  INITIAL_DATA_DOWNLOAD_START_RESPONSE: 'R04S',
  INITIAL_DATA_DOWNLOAD_RESPONSE: 'R04',
  INITIAL_DATA_DOWNLOAD_END_RESPONSE: 'R04E',
  ADD_ORDER_REQUEST: 'R05',
  ADD_ORDER_RESPONSE: 'R06',
  UPDATE_ORDER_REQUEST: 'R07',
  UPDATE_ORDER_RESPONSE: 'R08',
  CANCEL_ORDER_REQUEST: 'R09',
  CANCEL_ORDER_RESPONSE: 'R10',
  CANCEL_OPEN_ORDER_RESPONSE: 'R10',
  RATE_SUBSCRIPTION_REQUEST: 'R11',
  RATE_SUBSCRIPTION_RESPONSE: 'R12',
  NOTIFICATION_SUBSCRIPTION_REQUEST: 'R13',
  NOTIFICATION_SUBSCRIPTION_RESPONSE: 'R14',
  RATE_SNAPSHOT_REQUEST: 'R15',
  HEARTBEAT_REQUEST: 'R15',
  RATE_SNAPSHOT_RESPONSE: 'R16',
  HEARTBEAT_RESPONSE: 'R16',
  TRADE_UPDATE_NOTIFY: 'R17',
  TRADE_UPDATE_NOTIFICATION: 'R17',
  ACCOUNT_UPDATE_NOTIFT: 'R18',
  ACCOUNT_UPDATE_NOTIFICATION: 'R18',
  RELOAD_DATA_NOTIFY: 'R19',
  RELOAD_DATA_NOTIFICATION: 'R19',
  RATE_UPDATE_NOTIFY: 'R25',
  RATE_HIGH_LOW_UPDATE_NOTIFY: 'R26',
  RATE_HIGH_LOW_NOTIFY: 'R26',
  USER_GROUP_UPDATE_NOTIFY: 'R27',
  ACCESS_TOKEN_EXCEPTION_NOTIFY: 'E01',
  // What a block of the download holds, in `dataId`.
  ACCOUNT_SUMMARY: 'D01',
  OPEN_POSITION: 'D02a',
  LIQUIDATION: 'D02b',
  PENDING_ORDER: 'D02c',
  MONEY_IN_OUT: 'D02d',
  CREDIT_IN_OUT: 'D02e',
  CON_SYMBOL: 'D03',
  CON_GROUP: 'D04',
  RATE: 'D05',
} as const

/** The queues are subscribed with a hyphen and the connection's id after them. */
export const EVENT = {
  QUEUE_RATE: '/queue/rate',
  QUEUE_NOTIFICATION: '/queue/notification',
  QUEUE_ERRORS: '/queue/errors',
  SEND_LOGIN_REQUEST: '/app/login/request',
  SEND_INITIAL_DATA_DOWNLOAD_REQUEST: '/app/initial/data/download/request',
  SEND_LOGIN_COMPLETE_REQUEST: '/app/login/complete/request',
  SEND_ADD_ORDER_REQUEST: '/app/add/order/request',
  SEND_UPDATE_ORDER_REQUEST: '/app/update/order/request',
  SEND_CANCEL_ORDER_REQUEST: '/app/cancel/order/request',
  SEND_RATE_SUBSCRIPTION_REQUEST: '/app/rate/subscription/request',
  SEND_LOGOUT_REQUEST: '/app/logout/request',
  SEND_HEARTBEAT_REQUEST: '/app/heartbeat/request',
  SEND_INFO_GET_REQUEST: '/app/info/get/request',
  SEND_ADD_TRADE_REQUEST: '/app/add/trade/request',
  SEND_RATE_WATCH_REQUEST: '/app/rate/watch/request',
  SEND_NOTIFICATION_SUBSCRIPTION_REQUEST: '/app/notification/subscription/request',
} as const

export const GENERAL = {
  CO_CODE: 'BROKER',
  USER_TYPE: 'C',
  ORDER_TYPE_MARKET_ORDER: '1',
  ORDER_TYPE_LIMIT_ORDER: '2',
  ORDER_TYPE_STOP_ORDER: '3',
  ORDER_SIDE_BUY: '1',
  ORDER_SIDE_SELL: '2',
  ACT_ADD: 'A',
  ACT_DEL: 'D',
  RATE_SUBSCRIPTION_TYPE_STREAMING: 'S',
  RATE_SUBSCRIPTION_TYPE_SNAPSHOT: 'N',
  TRANSACTION_TYPE_ADD: 0,
  TRANSACTION_TYPE_DELETE: 1,
  TRANSACTION_TYPE_UPDATE: 2,
  TRANSACTION_TYPE_ADD_MT5: 10,
  TRANSACTION_TYPE_DELETE_MT5: 11,
  TRANSACTION_TYPE_UPDATE_MT5: 12,
  TRANSACTION_TYPE_ADD_UPDATE_PENDING_ORDER_MT5: 13,
  TRANSACTION_TYPE_CANCEL_PENDING_ORDER_MT5: 14,
  TRANSACTION_TYPE_MONEY_IN_OUT_MT5: 15,
  TRANSACTION_TYPE_CREDIT_IN_OUT_MT5: 16,
  RTN_STATUS_ALL_CLIENTS: 0,
  RTN_STATUS_INDIVIDUAL_CLIENT: 1,
  CMD_BUY: 0,
  CMD_SELL: 1,
  CMD_BUY_LIMIT_PENDING: 2,
  CMD_SELL_LIMIT_PENDING: 3,
  CMD_BUY_STOP_PENDING: 4,
  CMD_SELL_STOP_PENDING: 5,
  CMD_MONEY_IN_OUT: 6,
  CMD_CREDIT_IN_OUT: 7,
  RTN_SUCCESS: 0,
  ACTIVE: 'A',
  ONDEMAND: 'O',
  FIXED: 'F',
  BUSINESS_DATE: 'Cur_dt',
} as const

/** What a reply's `rtnCode` says; anything but 0 is a failure, codes that aren't listed here included. */
export const MT4_RETURN_CODE = {
  SUCCESS_WITHOUT_ERROR: 0,
  CONNECTION_TO_MT4_CLIENT_API_FAIL: 1000,
  MT4_USER_INFO_RETRIEVAL_FAIL: 1004,
  MT4_GROUP_INFO_RETRIEVAL_FAIL: 1005,
  MT4_SYMBOL_INFO_RETRIEVAL_FAIL: 1006,
  NOT_ENOUGH_MARGIN: 1007,
  SYMBOL_NOT_TRADABLE: 1008,
  NO_TRADING_PERMISSION: 1009,
  CLIENT_LOGIN_NOT_FOUND: 1010,
  INVALID_LOT: 1011,
  ORDER_REQUEST_CANNOT_BE_ADDED: 1012,
  ORDER_REQUEST_REJECTED: 1013,
  MT4_SERVER_NOT_READY: 1014,
  MT4_LOGIN_CHECK_FAIL: 1015,
  CONNECTION_TO_MT4_GATEWAY_FAIL: 1017,
  INVALID_INPUT_PRICE: 1018,
  THE_TICKET_NO_CANNOT_BE_FOUND_IN_MT4: 1019,
  INVALID_SYMBOL: 1020,
  ORDER_ALREADY_ACTIVATED: 1021,
  ORDER_ALREADY_CLOSED: 1022,
  NOT_PENDING_ORDER: 1023,
  INVALID_STOP: 1024,
  SYMBOL_CLOSED_ONLY: 1025,
  SYMBOL_LONG_ONLY: 1026,
  INVALID_LOT_TO_CLOSE: 1027,
  POSITION_NOT_BELONG_TO_CLIENT: 1028,
  POSITION_NOT_FOUND: 1029,
  INVALID_POSITION: 1030,
  INVALID_BUY_SELL_SIDE: 1031,
  TOKEN_SESSION_EXISTS: 1101,
  ACCOUNT_FIELD_MISMATCH: 1102,
  /** No answer to a request; the app files it itself when the connection ends first. */
  REQUEST_TIMED_OUT: 3128,
  /** The trading server has put the request into its queue. */
  REQUEST_QUEUED: 3142,
  /** The dealer has taken it on. */
  REQUEST_WITH_DEALER: 3143,
  GENERAL_ERROR: 9999,
  /** The app's own: the connection failed, the network is gone, or the symbol list stays away. */
  NETWORK_ERROR: 9394,
} as const

/** Return codes of the trade token's renewal. */
export const ACCESS_TOKEN_RETURN_CODE = {
  SUCCESS_WITHOUT_ERROR: 0,
  GENERAL_RENEW_ACCESS_TOKEN_FAILURE: 2000,
  INVALID_OLD_TOKEN_FORMAT: 2001,
  OLD_TOKEN_VALIDATION_FAILURE: 2002,
  CREATE_NEW_TOKEN_FAILURE: 2003,
  GENERAL_ERROR: 9999,
} as const

/** The gateway's own data sets; the app asks for none of them by these ids. */
export const ID = {
  SYS_PARAM: 'D1001',
  RATE: 'D1002',
  CURRENCY: 'D1003',
  CONTRACT: 'D1004',
  SPREAD: 'D1006',
  BO_DEF: 'D1009',
  CLIENT: 'D1100',
  CLIENT_ACCOUNT: 'D1101',
  TRADE: 'D1300',
  LIQUIDATION: 'D1400',
  ORDER: 'D1500',
  MONEYVHR: 'D1600',
  OPEN_POSITION: 'D1700',
  RATE_SNAPSHOT: 'D1900',
  CREDITVHR: 'D2000',
} as const
export const IDs = Object.values(ID)

export { CMD } from '@/core/util/orderCodes'

/** `ordType` of a new order. Texts, unlike `CMD`. */
export const ORDER_TYPE = { MARKET_ORDER: '1', LIMIT_ORDER: '2', STOP_ORDER: '3' } as const
/** `side` of a new order. Texts, unlike `CMD`. */
export const BUY_SELL_TYPE = { BUY: '1', SELL: '2' } as const

/** The market watch's groups: forex, commodities, indices, US stocks. */
export type SymbolCategory = 'F' | 'B' | 'I' | 'S'

/** One symbol: its contract, which comes with the symbol list, and its prices, which come with each quote. */
export type SymbolQuote = {
  symbol: string
  /** Decimal places of its prices. */
  digits: number
  /** The smallest price step; stop levels and spreads are counted in it. */
  point: number
  canShow: boolean
  canTrade: boolean
  /** What the account's group pays on top of the market's spread, in points. */
  spreadDiff: number
  lotMax: number
  lotMin: number
  lotStep: number
  contractSize: number
  /** The currency in which a contract for difference wins and loses. */
  currency: string
  marginCurrency: string
  /** How profit is worked out: 0 as for currencies, else as for bullion and contracts for difference. */
  profileMode: number
  initialMargin: number
  maintenanceMargin: number
  hedgeMargin: number
  /** How far, in points, stops and pending prices must stay from the market. */
  limitStopLevel: number
  freezeLevel: number
  category: SymbolCategory
  /** Time of the last quote as the gateway sends it. */
  priceLastUdt?: number | string
  msgTime?: number | string
  bid?: number
  ask?: number
  /** The prices have come since the log-in, and not from a connection before it. */
  isLive?: boolean
  /** The prices before the latest quote. */
  prevBid?: number
  prevAsk?: number
  high?: number
  low?: number
}

/** One message may name a ticket by a number, another one by a text. A ticket of 0 is none. */
export const isSameTicket = (a: unknown, b: unknown) => String(a || 0) !== '0' && String(a) === String(b)

/** An open position (`cmd` 0 or 1) or a pending order (2 to 5). */
export type TradeOrder = {
  orderId: number
  symbol: string
  cmd: number
  openPrice: number
  roundLot: number
  /** 0 for none, as `tp`. */
  sl: number
  tp: number
  commission: number
  swap: number
  profit: number
  /** Live profit in the account's currency, worked out on the phone; absent while it can't be. */
  pnl?: number
  /** What this position ties up, when the gateway names it. */
  initialMargin?: number
  /** "YYYY/MM/DD HH:mm:ss" of the trading server's clock. */
  openTimeStr: string
}

export type TradingAccountSummary = {
  balance: number
  credit: number
  margin?: number
  marginLevel?: number
}

/** What arrives on the queues. */
export type GatewayMessage = {
  msgId?: string
  rtnCode?: number
  dataId?: string
  data?: unknown
  msgTime?: number | string
  symbol?: string
  bid?: number
  ask?: number
  transactionType?: number
  accountSummaryData?: unknown
  orderId?: number
}

/** Fields of a new order, or of one that closes a position: then with its `orderId` and the opposite side. */
export type AddOrderFields = {
  symbol: string
  ordType: (typeof ORDER_TYPE)[keyof typeof ORDER_TYPE]
  side: (typeof BUY_SELL_TYPE)[keyof typeof BUY_SELL_TYPE]
  roundLot: number
  /** 0 for a market order. */
  price: number
  sl: number
  tp: number
  orderId?: number
}
export type UpdateOrderFields = {
  orderId: number
  /** 0 for an open position. */
  openPrice: number
  stopLimitPrice: number
  sl: number
  tp: number
}
export type CancelOrderFields = { orderId: number }

// --- Kinds of order requests ---------------------------------------------------------------------------------------

/** The fields of each kind of order request. Together with `orderKinds` this is the one list of them. */
export type OrderFields = {
  /** Opens a position, places a pending order, or closes a position. */
  add: AddOrderFields
  /** Changes the stops of a position, or price and stops of a pending order. */
  update: UpdateOrderFields
  /** Deletes a pending order. */
  cancel: CancelOrderFields
}
export type OrderKind = keyof OrderFields

/** Each kind's message id, the id of the gateway's reply to it, and where it is sent. */
export const orderKinds = {
  add: {
    request: MSGID.ADD_ORDER_REQUEST,
    reply: MSGID.ADD_ORDER_RESPONSE,
    destination: EVENT.SEND_ADD_ORDER_REQUEST,
  },
  update: {
    request: MSGID.UPDATE_ORDER_REQUEST,
    reply: MSGID.UPDATE_ORDER_RESPONSE,
    destination: EVENT.SEND_UPDATE_ORDER_REQUEST,
  },
  cancel: {
    request: MSGID.CANCEL_ORDER_REQUEST,
    reply: MSGID.CANCEL_ORDER_RESPONSE,
    destination: EVENT.SEND_CANCEL_ORDER_REQUEST,
  },
} as const satisfies Record<OrderKind, { request: string; reply: string; destination: string }>

const kindsInOrder = Object.keys(orderKinds) as OrderKind[]
export const kindOfRequest = (msgId: unknown) => kindsInOrder.find(kind => orderKinds[kind].request === msgId)
export const kindOfReply = (msgId: unknown) => kindsInOrder.find(kind => orderKinds[kind].reply === msgId)
