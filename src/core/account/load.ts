import type { LoginIdentity } from '@/core/api/types'
import { registerTokenApi } from '@/core/api/useRegisterToken'
import { isAnswered, type Outcome } from '@/core/http/operation'
import { accountStageStore, authStore, gatewayLinkStore, tradeRelatedStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { numbered } from '@/core/util/latest'
import { retries } from '@/core/util/retries'
import { keepLastLogin, readLastLogin } from './lastLogin'
import { retryPortalToken } from './portalToken'
import { chooseAccount, lostSinceLastTime, tellLoss } from './selection'
import {
  demoApplicationEnded,
  gate,
  type Load,
  makeDemoAccount,
  overviewWithAccount,
  readApplications,
  readClientInfo,
  readCompanyDetail,
  readOpenApplication,
  readUser,
  readUserPermission,
} from './steps'

const loads = numbered()
/** Of the load, and of what it couldn't read. The next load cancels what is pending, and so does a renewal of the token. */
export const accountRetries = retries()

/** Loads the account of the token's user, and without a token what a guest needs. */
export async function initAccountInformation(accessToken: string, login?: LoginIdentity, isRepeat = false) {
  const holds = thisLogin()
  if (!holds()) return false // a stale response of an ended log-in has asked for it
  const isLatest = loads.next()
  accountRetries.begin()
  if (!accessToken) {
    endGate()
    await registerTokenApi.initCommissionData({ isInitCompanyId: true })
    return holds()
  }
  const counts = () => isLatest() && holds()
  const end = await loadClient({ accessToken, isRepeat, counts }, login).finally(endGate)
  if (!counts()) return holds()
  if (end === 'unanswered') accountRetries.later(loadAgain)
  if (end === 'loaded' && isRepeat) retryPortalToken()
  return end === 'loaded'
}

function endGate() {
  gate.open()
  gate.complete()
}

const loadAgain = () => {
  const { accessToken } = authStore.getState()
  if (accessToken) initAccountInformation(accessToken, undefined, true)
}

async function loadClient(load: Load, given: LoginIdentity | undefined) {
  const { counts } = load
  const login = given ?? (await readLastLogin())
  if (given) await keepLastLogin(given)
  await demoApplicationEnded()
  if (!counts()) return 'loaded'

  const overview = await overviewWithAccount(load, login)
  if (typeof overview === 'string') return overview
  // Whoever logs in may be another user than the last.
  const lost = given || load.isRepeat ? undefined : await lostSinceLastTime(overview)
  const selectedAccountCode = await chooseAccount(overview)
  if (!counts()) return 'loaded'
  accountStageStore.setState({ accountOverview: overview, ...(selectedAccountCode && { selectedAccountCode }) })
  if (lost) tellLoss(lost, selectedAccountCode)

  registerTokenApi.initCommissionData({ isInitCompanyId: false }) // for a new account: nobody waits for it here
  const others = [readStage(load), readUserPermission(load)] as const
  const answer = await readUser(load, login)
  if (!counts()) return 'loaded'
  gate.open()
  askForGateway()
  const user = answer.kind === 'done' ? answer.data : undefined
  const [stage, permission, client, company] = await Promise.all([
    ...others,
    user && readClientInfo(load, user),
    user && readCompanyDetail(load),
    user && overview.demoAccounts?.length === 0 && makeDemoAccount(load, user),
  ])
  if (!counts()) return 'loaded'
  readLater(load, [
    [stage, readStage],
    [permission, readUserPermission],
    [company, readCompanyDetail],
  ])
  return isAnswered(answer) && (!client || isAnswered(client)) ? 'loaded' : 'unanswered'
}

async function readStage(load: Load) {
  const stage = await readOpenApplication(load, await readApplications(load))
  if (isAnswered(stage) && load.counts()) accountStageStore.setState({ isStageKnown: true })
  return stage
}

type Answer = Pick<Outcome<unknown>, 'kind'> | undefined
type Read = [answer: Answer, read: (load: Load) => Promise<Answer>]

/** The app opens without these, but hides what they allow: those that got no answer are read again until they have one. */
function readLater(load: Load, reads: Read[]) {
  const missing = reads.filter(([answer]) => answer && !isAnswered(answer))
  if (!missing.length) return
  accountRetries.later(async () => {
    const quiet = { ...load, isRepeat: true }
    const again = await Promise.all(missing.map(async ([, read]): Promise<Read> => [await read(quiet), read]))
    if (load.counts()) readLater(load, again)
  })
}

/** The gateway connects only once the user is known. A connection that is already this user's and account's stays. */
function askForGateway() {
  const { authenticatedUser, selectedAccountCode } = accountStageStore.getState()
  const { serves } = gatewayLinkStore.getState()
  if (!authenticatedUser) return
  if (serves?.user === authenticatedUser.id && serves.account === selectedAccountCode) return
  tradeRelatedStore.getState().update('shouldReconnectSocket', true)
}
