import { accounts } from '@/core/api/copyTrade/accounts'
import type { Outcome } from '@/core/http/operation'
import { accountStageStore, authStore, currentAccount } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { numbered } from '@/core/util/latest'

const fetches = numbered()
const selected = () => currentAccount(accountStageStore.getState())

/** How the session's last fetch stands; nothing after a success, or in another session. */
let last: () => 'out' | 'failed' | undefined = () => undefined

/**
 * Gets the copy-trading portal's token for the selected account; only live trading accounts have one. The renewal of an
 * expired token leaves that one in place when it fails, so that the next request tries again.
 */
export async function fetchPortalToken({ isRenewal = false } = {}): Promise<Pick<Outcome<string>, 'kind'>> {
  const account = selected()
  const accountCode = account.data?.accountCode
  if (!account.isLiveAccount || account.isIB || !accountCode) return { kind: 'done' }
  const isNewest = fetches.next()
  const holds = thisLogin()
  last = () => (holds() ? 'out' : undefined)
  const fetched = await accounts.getCopyTradeToken({ accountCode, accountData: account, hiddenAlert: true })
  const token = fetched.kind === 'done' ? fetched.data : ''
  const counts = () => isNewest() && holds()
  const isRight = (token || !isRenewal) && selected().data?.accountCode === accountCode
  if (counts()) last = () => (!token && holds() ? 'failed' : undefined)
  if (counts() && isRight) authStore.getState().setCopyTradeAccessToken(token)
  return fetched
}

/** Retries a failed fetch: the network or a valid access token may have been missing. */
export async function retryPortalToken() {
  if (last() === 'failed') return fetchPortalToken({ isRenewal: !!authStore.getState().copyTradeAccessToken })
  return { kind: last() === 'out' ? 'lost' : 'done' } as const // the one that is out may fail, too
}
