import type { AnalysisArticle, Announcement, Promotion, StrategyArticle } from '@/core/api/contentRecords'
import type {
  CopyTradeOffer,
  CopyTradeSubscription,
  CopyTradeTransaction,
  ProviderApplication,
  ProviderRating,
} from '@/core/api/copyTrade/types'
import type { OpeningProgressSearch, RebatePlan } from '@/core/api/ibTypes'
import type { MemberSetting, UserCompany } from '@/core/api/records'
import type { ClientAccountSummaryRow } from '@/core/api/reportRecords'
import type { ReportSearchModel } from '@/core/api/reportTypes'
import type { TradeHistoryRecord } from '@/core/api/useReport'
import type { AccRegType } from '@/core/applications'
import type { Inbox } from '@/core/push/readIds'
import type { ScreenName } from './screens'

type SymbolDetail = { symbol: string; isLandscapeModeOn?: boolean }
type OrderDetail = { symbol: string; orderId: number }
/** How somebody is known to the broker. */
export type ContactType = 'mobile' | 'email'
/** What a client may do once a code to a contact on file has been verified. */
export type UpdateType = ContactType | 'password' | 'bindCryptoWallet'
type Update = { updateType: UpdateType; action: 'UPDATE_PHONE' | 'UPDATE_EMAIL' | 'RESET_PASSWORD' | 'VERIFY' }
/** A subscription, and where its record goes after a change. */
export type SubscriptionEdit = {
  subscription: CopyTradeSubscription
  setSubscription?: (subscription: CopyTradeSubscription) => void
}
type Opened = { screen: ScreenName; params?: object }

/** What the routes that take parameters are opened with; the others take none. */
type KnownParams = {
  MAIN: Opened | undefined
  AUTH: Opened | undefined
  /** What the form starts with: `typeValue` is the address, or the number without its area code `locationValue`. */
  LOGIN_BY_OTP: { noAnimation?: boolean; type?: ContactType; typeValue?: string; locationValue?: string } | undefined
  /** `receiver`: an e-mail address, or area code, "-" and number. The tokens are those of a `nonAppUser`. */
  OTP: {
    action: 'VERIFY' | 'RESET_PASSWORD'
    type: ContactType
    receiver: string
    companyId?: number | string
    nonAppUser?: boolean
    accessToken?: string
    refreshToken?: string
  }
  PASSWORD_SETUP: { type: ContactType; receiver: string }
  /** `accessToken` is the one that the check of the one-time code gave. */
  RESET_PASSWORD: { type: ContactType; accessToken: string; receiver: string; companyId: number | string }
  RESET_PASSWORD_SUCCESS: { type: ContactType }
  TRADE_DETAIL: SymbolDetail
  TRADE_DETAIL_LANDSCAPE: SymbolDetail
  /** `selectedAction`: "bid" to sell, "ask" to buy. */
  PLACE_ORDER: { symbol: string; orderType: string; selectedAction?: 'bid' | 'ask' }
  OPEN_POSITION_DETAIL: OrderDetail
  ORDER_DETAIL: OrderDetail
  TRADE_HISTORY_DETAIL: { data: TradeHistoryRecord }
  ACCOUNT_DELETE: {
    deleteAccountReviewing: boolean
    isPositionEmpty: boolean
    isAvailableBalanceEmpty: boolean
  }
  /** `token` authorises the change of password. */
  UPDATE_PASSWORD: { token: string }
  VERIFY_BY_EMAIL_MOBILE: Update
  /** `receiver` is the contact on file, and "" when the client has none of that `type`. */
  UPDATE_OTP_PAGE: Update & { type: ContactType; receiver: string }
  /** `token` proves the contact on file; the change request has no field for it. */
  UPDATE_NEW_MOBILE: { token: string } | undefined
  UPDATE_NEW_EMAIL: { token: string } | undefined
  LOGIN_SELECT_COMPANY: { companyList: UserCompany[]; onSelectCompany: (companyId: number) => unknown }
  NOTI_SETTINGS: { data: MemberSetting }
  /** The opener brings the first page; see `openListing`. */
  NOTI_LISTING: {
    messageType: Inbox
    promotionsData?: Promotion[]
    announcementsData?: Announcement[]
    readMessageIdData?: number[]
    /** An opened push asks a listing that is open already to start again. */
    forceReload?: boolean
  }
  WEBVIEW_PAGE: { url: string; title: string; content?: string }
  NEWS_ANALYSIS_DETAIL: { data: AnalysisArticle }
  /** The screen sets `symbol` itself: the gateway's name of the article's instrument. */
  NEWS_STRATEGY_DETAIL: { data: StrategyArticle; symbol?: string }
  MESSAGE_DETAIL: { id: number }
  CONTRACT_DETAILS: { id: number | string; name: string; symbol: string }
  SWITCH_TRDE_ACCOUNT_STEP1: { switchMode: 'CLIENT' | 'IB'; checkProviderOrFollower?: boolean }
  /** What has been bound. */
  BIND_CRYPTO_WALLET_SUCCESS: { walletName: string; walletAddress: string } | undefined
  BIND_CARD_SUCCESS: { bankName?: string; bankAccNo: string } | undefined
  SURVEY_FORM: { accRegId: number | string; accRegType: AccRegType }
  /** The document that shows first: 0 the guide, 1 the disclosure statement, 2 the terms and conditions. */
  OPEN_AC_INSTRUCTIONS: { tag: number }
  EMAIL_OR_MOBILE_VERIFY: { type: 'email' | 'mobile' }
  SIGNAL_PROVIDER_PROFIT_DETAIL: { data: ProviderRating; avatarPath?: string }
  COPY_TRADING_SETTING: { provider: ProviderRating; offer: CopyTradeOffer }
  /** `volume` is the text that was typed. */
  COPY_TRADING_SETTING_CONFIRM: {
    provider: ProviderRating
    offer: CopyTradeOffer
    strategy: { followedType: string; volume: string; direction: string }
  }
  /** The new subscription's id. */
  COPY_TRADING_SUCCESS: { data: number }
  EDIT_COPY_TRADE_STRATEGY: SubscriptionEdit
  EDIT_COPY_TRADE_OPEN_VOLUME: SubscriptionEdit
  /** Without `targetIndex` a new rule. */
  EDIT_COPY_TRADE_RISK: SubscriptionEdit & { targetIndex?: number }
  COPY_TRADING_INFO: { data: CopyTradeSubscription }
  COPY_TRADING_FEE_DETAIL: { data: CopyTradeTransaction }
  CANCEL_COPY_TRADE: { subscription: CopyTradeSubscription }
  BECOME_PROVIDER_SETTING_CONFIRM: { data: ProviderApplication }
  BECOME_PROVIDER_SETTING_SUCCESS: { accountCode: string }
  IB_TREE_CHART: { forceUpdateIb?: boolean }
  IB_OPEN_LINK: { selectedPlan?: RebatePlan } | undefined
  IB_LINK_SUCCESS: { ibInviteCode?: string; ibLink?: string }
  CLIENT_LINK_SUCCESS: { clientInviteCode?: string; clientLink?: string }
  IB_AC_OPEN_PROGRESS_RESULT: Omit<OpeningProgressSearch, 'status'>
  CLIENT_AC_OPEN_PROGRESS_RESULT: OpeningProgressSearch
  /** The days are local, as "YYYY-MM-DD". */
  IB_TEAM_MGMT_PERF_DETAIL: { viewType: 'TEAM' | 'IB' | 'CLIENT'; startDate: string; endDate: string }
  CLIENT_MGMT_SUMMARY_LIST: ReportSearchModel
  CLIENT_MGMT_DETAIL: { item: ClientAccountSummaryRow; accountSummaryDateFrom: string; accountSummaryDateTo: string }
  IB_REPORT_MONEY_IN_OUT_LIST: ReportSearchModel
  IB_REPORT_OPEN_POS_LIST: ReportSearchModel
  IB_REPORT_OPEN_POS_SUMMARY_LIST: ReportSearchModel
  IB_REPORT_CLOSE_POS_LIST: ReportSearchModel
  IB_REPORT_TRADE_HISTORY_LIST: ReportSearchModel
}

export type RouteParams = { [Name in ScreenName]: Name extends keyof KnownParams ? KnownParams[Name] : undefined }

/** The properties of a screen: `function PlaceOrder({ route }: ScreenProps<'PLACE_ORDER'>)`. */
export type ScreenProps<Name extends ScreenName> = { route: { name: Name; key: string; params: RouteParams[Name] } }
