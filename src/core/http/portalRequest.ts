import { accountStageStore, authStore } from '@/core/state'
import { holder } from '@/core/state/holder'
import { thisLogin } from '@/core/state/login'
import { bearer, copyTradeHttpRequest, type RequestDescription } from './httpRequest'

/** A new token that is refused within this time hasn't expired: something else is wrong. */
export const LEAST_LIFETIME_MS = 60_000

const store = holder(() => ({ renewal: undefined as Promise<unknown> | undefined, renewedAt: 0 }))
const held = () => authStore.getState().copyTradeAccessToken
const selected = () => accountStageStore.getState().selectedAccountCode

let renew: () => Promise<unknown> = async () => {}
/** The account's loading knows how to get a new portal token for the selected account; returns the clean-up. */
export function renewPortalTokenBy(step: () => Promise<unknown>) {
  renew = step
  return () => {
    renew = async () => {}
  }
}

async function renewHeld() {
  const expired = held()
  if (Date.now() - store.getState().renewedAt < LEAST_LIFETIME_MS) return
  await renew()
  if (held() !== expired) store.setState({ renewedAt: Date.now() })
}

/** Requests that are refused together wait for the same new token. */
function sharedRenewal() {
  const renewal = store.getState().renewal ?? renewHeld().finally(() => store.setState({ renewal: undefined }))
  store.setState({ renewal })
  return renewal
}

/**
 * Sends to the copy-trading portal. A request that is refused since the held token has expired has had no effect, and
 * goes again, once, with a new one. Any other token is its caller's own business.
 */
export async function portalRequest({ header, ...description }: RequestDescription) {
  const [token, login, holds] = [held(), selected(), thisLogin()]
  const sent = { ...bearer(token), ...header }
  const reply = await copyTradeHttpRequest({ ...description, header: sent })
  const isSame = () => holds() && selected() === login
  if (reply.status !== 401 || !token || sent.Authorization !== bearer(token).Authorization || !isSame()) return reply
  if (held() === token) await sharedRenewal()
  const newToken = held()
  if (!newToken || newToken === token || !isSame()) return reply
  return copyTradeHttpRequest({ ...description, header: { ...sent, ...bearer(newToken) } })
}
