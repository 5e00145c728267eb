// What the app makes of the back end's records, or sends itself.
import type { QuestionOption } from './openingRecords'
import type { BankAccount, CryptoWallet, TradingAccount } from './records'

export type ClientOverview = {
  liveAccounts: TradingAccount[]
  ibAccounts: TradingAccount[]
  /** Absent and empty differ: a client whose list is empty gets a demo account made. */
  demoAccounts?: TradingAccount[]
  regions?: { region: string; type?: string }[]
  banks?: BankAccount[]
  cryptoWallets?: CryptoWallet[]
}

/** How a log-in said who the user is. */
export type LoginIdentity = {
  identifier: 'PHONE' | 'EMAIL' | 'SIGNATURE'
  email?: string
  /** Area code, "-" and number. */
  phone?: string
  signature?: string
}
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

/** The IB code, account group and commissions under which an account is opened. */
export type OpeningTerms = { aeCode: string; accGroup: string; accCommission: string }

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
