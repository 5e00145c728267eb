// Records of the broker's back end, with the fields that the app reads.

export type TradingAccount = {
  id?: number
  /** The MetaTrader log-in number. */
  accountCode: string
  /** 1 marks an introducing broker's account. */
  accountType?: number
  platformTypeCode?: string
  platformId?: number
  serverName?: string
  mobileGateway?: string
  ccy?: string
  balance?: number
  leverage?: number
  accountGroup?: string
}

/** Where money is paid out to. `status` is "P" while it is under review and "A" once it is bound. */
export type FundingAccount = { id?: number | string; status?: string }
export type BankAccount = FundingAccount & { bankCode?: string; bankAccNo?: string }
export type CryptoWallet = FundingAccount & { walletName?: string; walletAddress?: string }

export type ClientOverview = {
  liveAccounts: TradingAccount[]
  ibAccounts: TradingAccount[]
  /** Absent and empty differ: a client whose list is empty gets a demo account made. */
  demoAccounts?: TradingAccount[]
  regions?: { region: string; type?: string }[]
  banks?: BankAccount[]
  cryptoWallets?: CryptoWallet[]
}

export type AuthenticatedUser = { id: number; companyId?: number; email?: string; phone?: string; name?: string }

/** How a log-in said who the user is. */
export type LoginIdentity = {
  identifier: 'PHONE' | 'EMAIL' | 'SIGNATURE'
  email?: string
  /** Area code, "-" and number. */
  phone?: string
  signature?: string
}
export type LoginReply = {
  accessToken: string
  refreshToken: string
  mobileVerified?: boolean
  emailVerified?: boolean
}
export type UserCompany = { companyId: number; companyName?: string }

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
  applicationId?: number
  functionCode?: string
  read?: boolean
  create?: boolean
  update?: boolean
  delete?: boolean
  execute?: boolean
  fullAccess?: boolean
}

export type MemberSetting = { languagePreference?: string; isPromotionEnabled?: string; isNewsEnabled?: string }

/** One of a client's applications. */
export type ApplicationEntry = { id: number; appType?: string; status?: string }

/** What the terms of an account-opening link or of the app's own settings say. */
export type AccountTerms = {
  aeCode?: string
  accountGroup?: string
  commissionSettings?: { key: string; value: string | number }[]
  /** Not empty only where the link opens an introducing broker's account. */
  ibCommissionSettings?: unknown[]
  loc?: string
  lang?: string
  region?: string
  accountRole?: string
}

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

export type IbContactInfo = {
  aeCode?: string
  name?: string
  email?: string
  mobileNo?: string
  addrResidential?: string
}

export type DuplicateUser = {
  duplicateUserEmail?: string
  duplicateUserMobileNoArea?: string
  duplicateUserMobileNo?: string
  /** `accountType` 1 is a broker's account, 2 doesn't count, all others are clients'. */
  duplicateUserTradingAccounts?: { accountType?: number }[]
  duplicatePersonalInfo?: { idNo?: string | number }
}

/** The IB code, account group and commissions under which an account is opened. */
export type OpeningTerms = { aeCode: string; accGroup: string; accCommission: string }

export type AddressInfo = {
  address1?: string | null
  address2?: string | null
  address3?: string | null
  cityResidence?: string | null
  stateResidence?: string | null
  postalCode?: string | null
  countryResidence?: string | null
}

/** What the back end has read in the photo of an identity document. Date parts are numbers, or digits as text. */
export type DocumentReading = {
  firstName?: string
  lastName?: string
  nationality?: string
  /** "identity_card", "passport" or "driver_license". */
  documentType?: string
  documentNumber?: string
} & { [Name in `${'dob' | 'idDocExpiry'}${'Year' | 'Month' | 'Day'}`]?: number | string | null }

export type IdDocumentReply = { verifyResult?: string; personalInfo?: DocumentReading; duplicateUser?: DuplicateUser }

/** An application for a live account, as a client or as an introducing broker. */
export type AccountRegistration = {
  id: number
  accRegType?: 'CLIENT' | 'IB'
  /** "SUBMITTED", "CHECKED", "APPROVED", "REJECTED" or "SYSTEM"; anything else is pending. */
  statusStr?: string
  statusId?: number
  /** The reviewers' remarks on the documents. */
  commRemarks?: string | null
  inviteCode?: string
  appCode?: string
  appDate?: unknown
  appId?: unknown
  appType?: string
  autoApprove?: boolean
  checked?: unknown
  companyId?: number
  region?: string
  roApproved?: unknown
  description?: string
  crtTime?: unknown
  crtUserId?: unknown
  lastModTime?: unknown
  lastModUserId?: unknown
  lastModUserName?: string
  clientLoginId?: string
  clientUserId?: number | string
  clientUserName?: string
  aeLoginId?: string
  aeUserId?: number | string
  aeUserName?: string
  isMobileVerified?: boolean
  isEmailVerified?: boolean
  isPersonalInfoVerified?: boolean
  isAddressVerified?: boolean
  duplicateUserEmailVerified?: boolean
  contactInfo?: { email?: string; mobileNoArea?: string; mobileNo?: string } | null
  personalInfo?: {
    firstName?: string
    lastName?: string
    localName?: string
    initial?: string
    /** ISO country code. */
    nationality?: string
    /** 1 identity card, 2 passport, 3 driving licence. */
    idType?: number
    idNo?: string
    idExpiryDate?: unknown
    dobYear?: string
    dobMonth?: string
    dobDay?: string
  } | null
  addressInfo?: AddressInfo | null
  idDocuments?: { docVerifyResult?: string } | null
  addressProofDocument?: unknown
  duplicateUserInfo?: DuplicateUser | null
  clientLiveAccount?: { aeCode?: string; accCommission?: string | null } | null
}

export type QuestionOption = { title: string; value: string; allowInputFreeText?: boolean }
export type Question = {
  questionPublishId: number
  title?: string
  description?: string
  required?: boolean
  /** `answerType` is "TEXT", "RADIO" or "MULTI"; others are neither shown nor checked. */
  answer: { answerType?: string; itemList: QuestionOption[] }
}
export type QuestionSection = { title?: string; description?: string; questionList: Question[] }
export type Questionnaire = { questionnairePublishId?: number; sectionList: QuestionSection[] }

export type CommissionSettings = {
  /** The groups on offer, joined by commas. */
  accountGroup?: string
  ibCommissionSettings?: {
    accountGroup?: string
    product?: string
    amount?: number | string
    turnover?: number | string
    rebateMethod?: string
  }[]
}
