import type { ClientOverview, LoginIdentity } from '@/core/api/types'
import { clientApi } from '@/core/api/useClient'
import { registerTokenApi } from '@/core/api/useRegisterToken'
import { userApi } from '@/core/api/useUser'
import { accountStageStore, authStore, tradeRelatedStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { numbered } from '@/core/util/latest'
import { keepLastLogin, readLastLogin } from './lastLogin'
import { stopWaiting, tryLater } from './repeat'
import { chooseAccount } from './selection'
import {
  answerOf,
  type Load,
  logOutSoon,
  makeDemoAccount,
  readApplications,
  readClientInfo,
  readCompanyDetail,
  readOpenApplication,
  readUser,
} from './steps'

const loads = numbered()

/** The app's screens show once a load of whatever kind has ended. */
export const gate = { open: () => {} }

/** Loads the account of whoever the token belongs to, and without a token what a guest needs. */
export async function initAccountInformation(accessToken: string, login?: LoginIdentity, isRepeat = false) {
  const holds = thisLogin()
  if (!holds()) return false // asked for by an answer to somebody who is gone
  const isLatest = loads.next()
  stopWaiting()
  if (!accessToken) {
    gate.open()
    await registerTokenApi.initCommissionData({ isInitCompanyId: true })
    return holds()
  }
  const counts = () => isLatest() && holds()
  const end = await loadClient({ accessToken, counts }, login, isRepeat)
  gate.open()
  if (!counts()) return holds()
  if (end === 'unanswered') tryLater(loadAgain)
  return end === 'loaded'
}

const loadAgain = () => {
  const { accessToken } = authStore.getState()
  if (accessToken) initAccountInformation(accessToken, undefined, true)
}

async function loadClient(load: Load, given: LoginIdentity | undefined, isRepeat: boolean) {
  const { accessToken, counts } = load
  const login = given ?? (await readLastLogin())
  if (given) await keepLastLogin(given)
  const quiet = { accessToken, hiddenAlert: isRepeat } // a failure that goes on is told once

  const { data: overview, isRefused } = await answerOf<ClientOverview>(record =>
    clientApi.getClientOverview({ ...quiet, ...record }),
  )
  if (!overview) return isRefused ? 'refused' : 'unanswered'
  if (!(overview.ibAccounts.length || overview.liveAccounts.length || overview.demoAccounts?.length)) {
    logOutSoon(load)
    return 'refused'
  }
  const selectedAccountCode = await chooseAccount(overview, counts)
  if (!counts()) return 'loaded'
  const isFirst = !accountStageStore.getState().accountOverview
  accountStageStore.setState({ accountOverview: overview, ...(selectedAccountCode && { selectedAccountCode }) })

  const [applications, user] = await Promise.all([
    readApplications(load),
    readUser(load, login, quiet),
    registerTokenApi.initCommissionData({ isInitCompanyId: false }),
    userApi.getUserPermission({
      accessToken,
      successAction: userPermission => {
        if (counts()) accountStageStore.setState({ userPermission })
      },
    }),
  ])
  if (!counts()) return 'loaded'
  await Promise.all([
    readOpenApplication(load, applications),
    user.data && readClientInfo(load, user.data),
    user.data && overview.demoAccounts?.length === 0 && makeDemoAccount(load, user.data),
    user.data && readCompanyDetail(load, user.data),
  ])
  if (!counts()) return 'loaded'
  // A gateway link that works is left alone while only the user is asked for again.
  if (isFirst || !isRepeat) tradeRelatedStore.getState().update('shouldReconnectSocket', true)
  return user.data || user.isRefused ? 'loaded' : 'unanswered'
}
