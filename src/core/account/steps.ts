import type { ApplicationEntry } from '@/core/api/openingRecords'
import type { AuthenticatedUser } from '@/core/api/records'
import type { ClientOverview, LoginIdentity } from '@/core/api/types'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { basicAcApplicationApi } from '@/core/api/useBasicAcApplication'
import { systemServiceApi } from '@/core/api/useSystemService'
import { userApi } from '@/core/api/useUser'
import {
  ApplicationClientAppType,
  ApplicationClientStatus,
  INVITE_EXPIRED,
  mapAccountRegisterToApplicationData,
  mapAccountRegisterToStage,
} from '@/core/applications'
import { backEndUrl } from '@/core/http/base'
import { httpRequest } from '@/core/http/httpRequest'
import { isAnswered, type Outcome } from '@/core/http/operation'
import { accountStageStore, authStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { toast } from '@/core/toast'
import { trackingClass } from '@/core/tracking'
import { isRecord } from '@/core/util/is'
import { translator } from '@/i18n'
import { fetchClient, fetchOverview } from './client'

/**
 * For the start: the screens come up with `open`, once the user and his accounts are known or can't be had. `complete`
 * says that the load has ended.
 */
export const gate = { open: () => {}, complete: () => {} }

export type Load = {
  accessToken: string
  /** A retry of a load that got no response: the user has seen the error message of the first attempt. */
  isRepeat: boolean
  /** Whether it is still the latest load of a log-in that holds. Only then may it change anything. */
  counts: () => boolean
}

/** Ends a session without any account, or whose user the back end refuses. */
export function logOutSoon({ counts }: Load) {
  setTimeout(() => {
    if (!counts() || authStore.getState().needForceLogout.value) return
    toast(translator.t('alert.accountException'))
    authStore.getState().setNeedForceLogout({ value: true })
  }, 1000)
}

export const readApplications = ({ accessToken, isRepeat: hiddenAlert }: Load) =>
  accountRegisterApi.getAccountClient({ accessToken, hiddenAlert })

export async function readUser(load: Load, login: LoginIdentity | undefined) {
  const { accessToken, isRepeat: hiddenAlert, counts } = load
  const user = await (login
    ? userApi.getAuthenticatedUserWithChecking({ accessToken, hiddenAlert, ...login })
    : userApi.getAuthenticatedUser({ accessToken, hiddenAlert }))
  if (!counts()) return user
  if (user.kind === 'refused') logOutSoon(load)
  if (user.kind !== 'done') return user
  const { id, companyId } = user.data
  if (companyId != null) authStore.getState().setCompanyId(String(companyId))
  accountStageStore.setState({ authenticatedUser: user.data })
  trackingClass.setCrmID(String(id ?? ''))
  return user
}

const openStatuses: string[] = [
  ApplicationClientStatus.PENDING,
  ApplicationClientStatus.SUBMITTED,
  ApplicationClientStatus.CHECKED,
  ApplicationClientStatus.SYSTEM,
]

export async function readOpenApplication({ accessToken, counts }: Load, found: Outcome<ApplicationEntry[]>) {
  if (found.kind !== 'done') return found
  const open = found.data.find(
    ({ appType, status }) => appType === ApplicationClientAppType.ACC_REG && !!status && openStatuses.includes(status),
  )
  if (!open || !counts()) return found
  return accountRegisterApi.getAccountRegister({
    id: open.id,
    accessToken,
    successAction: registration => {
      if (!counts()) return
      accountStageStore.setState({
        accountStage: mapAccountRegisterToStage(registration),
        accountApplicationData: mapAccountRegisterToApplicationData(registration),
      })
    },
    failAction: ({ errorMessage }) => {
      if (!counts()) return
      accountStageStore.setState(({ accountStage }) => ({
        accountStage: {
          ...accountStage,
          accountOpeningApplicationId: open.id,
          ibCodeExpired: errorMessage.includes(INVITE_EXPIRED),
        },
      }))
    },
  })
}

export const readUserPermission = ({ accessToken, isRepeat: hiddenAlert, counts }: Load) =>
  userApi.getUserPermission({
    accessToken,
    hiddenAlert,
    successAction: userPermission => {
      if (counts()) accountStageStore.setState({ userPermission })
    },
  })

export const readClientInfo = ({ accessToken, isRepeat: hiddenAlert, counts }: Load, { id }: AuthenticatedUser) =>
  fetchClient({ userId: String(id), accessToken, hiddenAlert, counts })

export async function readCompanyDetail({ accessToken, counts }: Load) {
  const companyId = accountStageStore.getState().authenticatedUser?.companyId
  if (!companyId) return undefined
  return systemServiceApi.getCompanyDetail({
    companyId,
    accessToken,
    successAction: companyDetail => {
      if (counts()) accountStageStore.setState({ companyDetail })
    },
  })
}

type Campaigns = Record<string, unknown>

/** The companies' campaigns for demo accounts; the app's own content isn't there yet at the start. */
async function readCampaigns(): Promise<Campaigns | undefined> {
  const url = backEndUrl('/app/app-api/app/static-content')
  const { body } = await httpRequest({ method: 'GET', url, params: { currency: true } }).catch(() => ({ body: {} }))
  if (!isRecord(body) || body.status !== 200 || !isRecord(body.data)) return undefined
  return isRecord(body.data.companyCampaign) ? body.data.companyCampaign : {}
}

let demoApplication: { ended: Promise<unknown>; holds: () => boolean } | undefined

/**
 * Against a race: until the demo application of this session has its response, the overview shows no demo account, and
 * a second load would apply again.
 */
export async function demoApplicationEnded() {
  if (demoApplication?.holds()) await demoApplication.ended
}

function applyForDemo({ accessToken }: Load, { id, companyId }: AuthenticatedUser, campaigns: Campaigns = {}) {
  const campaignId = campaigns[companyId ?? ''] as string | undefined
  const ended = basicAcApplicationApi.createDemoAc({ accessToken, requestBody: { userId: String(id), campaignId } })
  demoApplication = { ended, holds: thisLogin() }
  return ended
}

export async function makeDemoAccount(load: Load, user: AuthenticatedUser) {
  const { isRepeat, counts } = load
  if (!user.id || !user.companyId) return
  const campaigns = await readCampaigns()
  if (!campaigns || !counts()) return
  const { kind } = await applyForDemo(load, user, campaigns)
  if (!counts() || (kind !== 'done' && kind !== 'lost')) return
  const quiet = { ...load, isRepeat: isRepeat || kind === 'lost' } // it may be there all the same
  readOverview(quiet).then(read => {
    if (read.kind === 'done' && counts()) accountStageStore.setState({ accountOverview: read.data })
  })
}

const readOverview = ({ accessToken, isRepeat: hiddenAlert, counts }: Load) =>
  fetchOverview({ accessToken, hiddenAlert, counts })

const hasAccount = ({ ibAccounts, liveAccounts, demoAccounts }: ClientOverview) =>
  !!(ibAccounts.length || liveAccounts.length || demoAccounts?.length)

const failureOf = ({ kind }: Outcome<unknown>) => (kind === 'refused' ? 'refused' : 'unanswered')

/**
 * The overview of a client with an account; whoever has none is logged out. A new user whose registration broke off has an
 * empty list of demo accounts, and gets his first one here.
 */
export async function overviewWithAccount(load: Load, login: LoginIdentity | undefined) {
  const read = await readOverview(load)
  if (read.kind !== 'done') return failureOf(read)
  if (hasAccount(read.data) || !load.counts()) return read.data
  if (read.data.demoAccounts) {
    const [user, campaigns] = await Promise.all([readUser(load, login), readCampaigns()])
    if (user.kind !== 'done' || !load.counts()) return failureOf(user)
    const made = await applyForDemo(load, user.data, campaigns)
    const again = await readOverview(load)
    if (again.kind !== 'done') return failureOf(again)
    if (hasAccount(again.data)) return again.data
    if (!isAnswered(made)) {
      if (!load.isRepeat) toast(translator.t('alert.unexpectedError'))
      return 'unanswered'
    }
  }
  logOutSoon(load)
  return 'refused'
}
