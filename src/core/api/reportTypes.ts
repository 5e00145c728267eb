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
