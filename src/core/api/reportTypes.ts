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
