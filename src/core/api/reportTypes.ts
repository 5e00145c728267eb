import type { DateParts } from './useReport'

/** What an IB's report is asked for with. The report screens take it as their route parameters. */
export type ReportSearchModel = {
  /** The `aeCode` of the IB whose team the report covers. */
  aeNode?: string
  /** Local days as "YYYY-MM-DD". */
  fromDate: string
  toDate: string
  /** For these three, "ALL" is no filter. */
  accountGroup?: string
  ccy?: string
  leverage?: string
  /** One of `IB_PLATFORM`. */
  platformId: number
  /** The IB's direct clients only. */
  teamMode?: boolean
  clientName?: string
  clientCode?: string
  aeDirectCode?: string
}

/** One trading account of a client, over the period of a report. */
export type ClientAccountSummaryRow = Partial<{
  cltCode: string
  cltName: string
  /** The IB that the client belongs to. */
  aeCode: string
  leverage: number
  accountGroup: string
  platformName: string
  joinDt: DateParts
  lastModTime: DateParts
  ccy: string
  openBalance: number
  deposit: number
  withdrawal: number
  transferTotal: number
  adjustment: number
  profit: number
  /** Swaps. */
  interest: number
  comm: number
  currBalance: number
  fltPl: number
  credit: number
  equity: number
  margin: number
  marginFree: number
  /** Percent. */
  marginLevel: number
  /** "A" enabled, "C" disabled, "R" restricted. */
  status: string
}>

/** The reply of every report; what the query's flags exclude is missing. */
export type ReportPage<Row, Totals = never> = {
  resultSet: Row[]
  extra?: Totals
  /** Whether it counts from 0 or from 1 is the back end's secret: nothing relies on it. */
  dpageIdx?: number
  dpageRecSize?: number
  dpageTotal?: number
  drecTotal?: number
}

type Amounts<Name extends string> = Partial<Record<Name, number>>
type Flow = 'deposit' | 'withdrawal' | 'adjustment' | 'transfer'

export type AccountSummaryTotals = Amounts<`${Flow | 'fltPl' | 'profit' | 'interest' | 'comm'}Total`>

/** One trading day of one client. */
export type AccountSummaryDayRow = { tradeDate?: string; ccy?: string } & Amounts<
  | 'openBalance'
  | 'deposit'
  | 'withdrawal'
  | 'transferIn'
  | 'transferOut'
  | 'adjustment'
  | 'profit'
  | 'margin'
  | 'marginFree'
  | 'currBalance'
  | 'credit'
  | 'equity'
>

/** Its ticket, and whose it is. */
export type TeamRow = { ref?: number | string; cltCode?: string; cltName?: string; aeDirectCode?: string }

export type MoneyInOutRow = TeamRow & {
  /** "DEPOSIT", "WITHDRAWAL", "ADJUSTMENT", "TRANSFER" or "CREDIT". */
  type?: string
  /** The amount moved. */
  profit?: number
  tradeDate?: string
  /** In UTC. */
  exeTime?: DateParts
  platformRemarks?: string
}
export type MoneyInOutTotals = Amounts<`${Flow | 'credit'}Total`>

/** Times that end in "V2" are ISO 8601 texts. */
export type TeamTradeRow = TeamRow & {
  symbol?: string
  /** "B" or "S". */
  cmd?: string
  tradeDate?: string
  platformRemarks?: string
} & Amounts<'volume' | 'profit' | 'swaps' | 'commission'>

/** `closePrice` is the present one. */
export type OpenPositionRow = TeamTradeRow & { openTimeV2?: string } & Amounts<'openPrice' | 'closePrice'>

type Side = 'buy' | 'sell'

/** The open positions of one client in one symbol. */
export type OpenPositionSummaryRow = TeamRow & {
  symbol?: string
  ccy?: string
} & Amounts<`${Side}${'LotTotal' | 'PriceAvg' | 'PriceCurrent' | 'Profit'}`>
export type OpenPositionSummaryTotals = Amounts<`${Side}${'LotTotal' | 'PriceAvg' | 'Profit'}Sum`>

export type LiquidationRow = TeamTradeRow &
  Amounts<`${'open' | 'close' | Side}Price`> &
  Partial<Record<`${'open' | 'close' | Side}TimeV2`, string>>
export type LiquidationTotals = Amounts<'lot' | 'profit' | 'commission' | 'swaps'>

/** `entry` is 0 for a deal that closes and 1 for one that opens. */
export type TransactionRow = TeamTradeRow & { entry?: number; exePrice?: number; exeTimeV2?: string }
export type TransactionTotals = Amounts<'lot' | 'commission'>
