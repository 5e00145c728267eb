// Records of the broker's back end, with the fields that the app reads.

export type TradingAccount = {
  id: number
  /** The MetaTrader log-in number. */
  accountCode: string
  /** 1 marks an introducing broker's account. */
  accountType: number
  platformTypeCode: string
  platformId: number
  serverName: string
  mobileGateway?: string
  ccy: string
  balance: number
  leverage: number
  accountGroup: string
}

export type ClientOverview = {
  liveAccounts: TradingAccount[]
  ibAccounts: TradingAccount[]
  /** Absent and empty differ: a client whose list is empty gets a demo account made. */
  demoAccounts?: TradingAccount[]
  regions?: { region: string; type?: string }[]
  banks?: ({ status?: unknown } & Record<string, unknown>)[]
  cryptoWallets?: ({ status?: unknown } & Record<string, unknown>)[]
}

export type AuthenticatedUser = { id: number; companyId: number; email?: string; phone?: string; name?: string }

export type ClientInfo = {
  id?: number
  companyId?: number
  email?: string
  mobileNoArea?: string
  mobileNo?: string
  nameEng?: string
  nameChi?: string
  addrResidential1?: string
  addrResidential2?: string
  addrResidential3?: string
  regions?: { region: string }[]
  aeNodes?: { aeCode: string }[]
}

export type UserPermission = {
  applicationId: string
  functionCode: string
  read: boolean
  create: boolean
  update: boolean
  delete: boolean
  execute: boolean
  fullAccess: boolean
}

export type MemberSetting = { languagePreference?: string; isPromotionEnabled?: string; isNewsEnabled?: string }

/** A node of the introducing brokers' tree. */
export type IbNode = {
  aeCode: string
  name?: string
  lvl?: number
  parentCode?: string
  hasSub?: boolean
  children?: IbNode[]
  accountGroups?: unknown
}
