// Records of the IB portal that travel between its screens and the back end.

/** What an invited sub-IB earns for one product of one account group. */
export type RebateRow = {
  key: number
  accountGroup: string
  /** Empty until it is chosen. */
  product: string
  /** In lots a side, from which the row applies. */
  turnover: number
  /** "O" for the user's rows, "D" for default rows. */
  rebateMethod: 'O' | 'D'
  /** 1 is an amount a lot, 0 a percentage. */
  rebateType: number
  rebateUnit: 'USD' | '%'
  /** As it was typed. */
  amount: string
  /** The cap that was last found for the row. */
  maxRebate?: number
}

/** The choices of a link for a sub-IB, saved under a name. */
export type RebatePlan = {
  commissionSettings: []
  ibCommissionSettings?: RebateRow[]
  language?: string
  accountRole?: string
  planName?: string
  aeCode?: string
  /** The region; `region` itself stays empty. */
  location?: string
  /** Codes joined by commas. */
  accountGroup?: string
  region?: string
}

/** What the back end keeps under an invitation code. A company reads the region from either `loc` or `region`. */
export type InvitationPayload = {
  ibCommissionSettings: RebateRow[]
  commissionSettings: { key: string; value: string }[]
  aeCode: string
  loc: string
  lang: string
  region: string
  accountGroup: string
  /** Only for a sub-IB. */
  accountRole?: 'NORMAL'
}

/** `value` is a list, separated by semicolons. */
export type TermConfigEntry = { key: string; value?: string | null }

export type OpeningProgressSearch = {
  companyId: number
  name: string
  email: string
  phone: string
  /** Null without a selected IB. */
  aeCode: number | null
  /** The first and the last millisecond of the period, as ISO texts. */
  fromDate: string
  toDate: string
  /** Codes of `LiveAcRegStatus`, joined by semicolons. */
  status: string
}
