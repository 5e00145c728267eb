import { copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import { authStore, copyTradingStore } from '@/core/state'
import { CopyTradeRole } from '../../codes'
import { withAdded } from '../subscriptions'

/** What the store holds of a log-in tells what it is on the portal. */
export function roleIn({ subscriptionData, adminProvider }: ReturnType<typeof copyTradingStore.getState>) {
  if (subscriptionData.length) return CopyTradeRole.FOLLOWER
  return adminProvider ? CopyTradeRole.PROVIDER : CopyTradeRole.CLIENT
}

/**
 * Asks what a log-in is on the portal, and tells whether that was answered. Without an answer it stays what it was as far
 * as the app knows; what another log-in was goes at once. A token sees all log-ins of its portal client, so every answer
 * is filtered. Once `isNewest` is false, nothing is written any more.
 */
export async function detectRole(login: number, { tell }: Chain, isNewest: () => boolean) {
  const isOwn = ({ externalAccount }: { externalAccount?: number }) => Number(externalAccount) === login
  const { subscriptionData, setSubscriptionData, adminProvider, setAdminProvider } = copyTradingStore.getState()
  if (!subscriptionData.every(isOwn)) setSubscriptionData(subscriptionData.filter(isOwn))
  if (adminProvider && !isOwn(adminProvider)) setAdminProvider(undefined)
  if (!authStore.getState().copyTradeAccessToken) return true

  const all = await tell(copyTrade.getSubscriptions, {})
  if (all.kind !== 'done' || !isNewest()) return false
  const subscriptions = withAdded(all.data.filter(isOwn))
  setSubscriptionData(subscriptions)
  if (subscriptions.length) {
    setAdminProvider(undefined)
    return true
  }
  const providers = await tell(copyTrade.getAdminProvider, { hiddenAlert: true })
  if (providers.kind !== 'done' || !isNewest()) return false
  setAdminProvider(providers.data.items.find(isOwn))
  return true
}
