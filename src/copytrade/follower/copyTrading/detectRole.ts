import { type CopyTradeProvider, type CopyTradeSubscription, copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import { authStore, copyTradingStore } from '@/core/state'
import { CopyTradeRole } from '../../codes'
import { withAdded } from '../subscriptions'

type Found = {
  role: CopyTradeRole
  subscriptions: CopyTradeSubscription[]
  provider?: CopyTradeProvider
  /** Whether the portal has said so; a refusal says nothing about the role. */
  isTold: boolean
}

/**
 * What a log-in is on the portal. Where that can't be told, it stays what it was as far as the app knows, else a client.
 * A token sees all log-ins of its portal client, so every answer is filtered. Once `isNewest` is false, nothing is
 * written any more.
 */
export async function detectRole(login: number, { tell }: Chain, isNewest: () => boolean): Promise<Found> {
  const isOwn = ({ externalAccount }: { externalAccount?: number }) => Number(externalAccount) === login
  const { subscriptionData, setSubscriptionData, adminProvider } = copyTradingStore.getState()
  const roleOf = (subscriptions: CopyTradeSubscription[], provider?: CopyTradeProvider, isTold = true): Found => {
    if (subscriptions.length) return { role: CopyTradeRole.FOLLOWER, subscriptions, isTold }
    return { role: provider ? CopyTradeRole.PROVIDER : CopyTradeRole.CLIENT, subscriptions, provider, isTold }
  }
  const held = subscriptionData.filter(isOwn)
  const heldProvider = adminProvider && isOwn(adminProvider) ? adminProvider : undefined
  if (held.length < subscriptionData.length) setSubscriptionData(held)
  if (!authStore.getState().copyTradeAccessToken) return roleOf(held, heldProvider)

  const all = await tell(copyTrade.getSubscriptions, {})
  if (all.kind !== 'done' || !isNewest()) return roleOf(held, heldProvider, false)
  const subscriptions = withAdded(all.data.filter(isOwn))
  setSubscriptionData(subscriptions)
  if (subscriptions.length) return roleOf(subscriptions)

  const providers = await tell(copyTrade.getAdminProvider, { hiddenAlert: true })
  const isTold = providers.kind === 'done'
  return roleOf([], isTold ? providers.data.items.find(isOwn) : heldProvider, isTold)
}
