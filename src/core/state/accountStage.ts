import type { AuthenticatedUser, ClientInfo, MemberSetting, TradingAccount, UserPermission } from '@/core/api/records'
import type { ClientOverview } from '@/core/api/types'
import { LiveAcRegStatus } from '@/core/constants'
import { fieldHolder } from './holder'

/** How far the client's live-account application has come. */
export type AccountStage = {
  accountOpeningApplicationId?: number | string
  started: boolean
  email: boolean
  mobile: boolean
  idDocument: boolean
  address: boolean
  kyc: boolean
  approved: boolean
  statusId: number
  /** The reviewers have remarks on the documents. */
  idDocumentError: boolean
  ibCodeExpired?: boolean
}
export const emptyAccountStage: AccountStage = {
  accountOpeningApplicationId: undefined,
  started: false,
  email: false,
  mobile: false,
  idDocument: false,
  address: false,
  kyc: false,
  approved: false,
  statusId: LiveAcRegStatus.PENDING,
  idDocumentError: false,
  ibCodeExpired: false,
}

/** What goes with the log-in. */
const ofUser = {
  authenticatedUser: undefined as AuthenticatedUser | undefined,
  clientInfo: undefined as ClientInfo | undefined,
  accountOverview: undefined as ClientOverview | undefined,
  selectedAccountCode: undefined as string | undefined,
  accountStage: emptyAccountStage,
  /** Until then the user may have an application that the app hasn't read yet. */
  isStageKnown: false,
  accountApplicationData: undefined as Record<string, unknown> | undefined,
  userPermission: [] as UserPermission[],
  companyDetail: undefined as Record<string, unknown> | undefined,
  memberSetting: undefined as MemberSetting | undefined,
  notiSummaryData: undefined as Record<string, unknown> | undefined,
  inboxSummaryTotal: 0,
  accountBadge: 0,
  showSwitchIBModePopup: false,
}

export const accountStageStore = fieldHolder(
  {
    ...ofUser,
    /** The terms under which the app opens an account for somebody without an invitation. */
    aeCode: '',
    accCommission: '',
    accGroup: '',
    /** How often a tab that shows the selected account has gained focus. */
    accountFocus: 0,
  },
  {},
)
export const clearAccountStage = () => accountStageStore.setState(ofUser)

/** For the tabs that show the selected account, at each focus: its code is then stored anew. */
export const shouldRequestGetTradingAccountDetail = () =>
  accountStageStore.setState(({ accountFocus }) => ({ accountFocus: accountFocus + 1 }))

export const useAccountStage = accountStageStore
export const AccountStageContext = accountStageStore

export type CurrentAccount = { isLiveAccount: boolean; isIB: boolean; data?: TradingAccount }
type Selection = { selectedAccountCode?: string; accountOverview?: ClientOverview }

function find({ selectedAccountCode: code, accountOverview: overview }: Selection): CurrentAccount {
  const among = (accounts?: TradingAccount[]) => (code ? accounts?.find(a => a.accountCode === code) : undefined)
  const ib = among(overview?.ibAccounts)
  if (ib) return { isLiveAccount: true, isIB: true, data: ib }
  const live = among(overview?.liveAccounts)
  if (live) return { isLiveAccount: true, isIB: false, data: live }
  return { isLiveAccount: false, isIB: false, data: among(overview?.demoAccounts) }
}

let last: { selection: Selection; account: CurrentAccount } | undefined

/** The selected account and its kind, by `useAccountStage(currentAccount)`: the same record until one of them changes. */
export function currentAccount(selection: Selection) {
  const isSame =
    last?.selection.selectedAccountCode === selection.selectedAccountCode &&
    last?.selection.accountOverview === selection.accountOverview
  if (!last || !isSame) last = { selection, account: find(selection) }
  return last.account
}

/** The client has an introducing broker's account and a trading account, and can switch between the two. */
export const hasMultipleAcMode = ({ accountOverview: overview }: Selection) =>
  !!overview?.ibAccounts?.length && !!(overview.liveAccounts?.length || overview.demoAccounts?.length)
