import { type CopyTradeProvider, type CopyTradeSubscription, copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import { authStore, copyTradingStore } from '@/core/state'
import { CopyTradeRole } from '../../codes'

type Outcome = { role: CopyTradeRole; subscriptions: CopyTradeSubscription[]; provider?: CopyTradeProvider }

/**
 * What a log-in is on the portal. Where that can't be told, it stays what it was as far as the app knows, else a client.
 * A token sees all log-ins of its portal client, so every answer is filtered. Once `isNewest` is false, nothing is
 * written any more.
 */
export async function detectRole(login: number, { ask }: Chain, isNewest: () => boolean): Promise<Outcome> {
  const isOwn = ({ externalAccount }: { externalAccount?: number }) => Number(externalAccount) === login
  const { subscriptionData, setSubscriptionData, adminProvider } = copyTradingStore.getState()
  const roleOf = (subscriptions: CopyTradeSubscription[], provider?: CopyTradeProvider): Outcome => {
    if (subscriptions.length) return { role: CopyTradeRole.FOLLOWER, subscriptions }
    return { role: provider ? CopyTradeRole.PROVIDER : CopyTradeRole.CLIENT, subscriptions, provider }
  }
  const held = subscriptionData.filter(isOwn)
  const heldProvider = adminProvider && isOwn(adminProvider) ? adminProvider : undefined
  if (held.length < subscriptionData.length) setSubscriptionData(held)
  if (!authStore.getState().copyTradeAccessToken) return roleOf(held, heldProvider)

  const all = await ask(copyTrade.getSubscriptions, {})
  if (!all || !isNewest()) return roleOf(held, heldProvider)
  const subscriptions = all.data.filter(isOwn)
  setSubscriptionData(subscriptions)
  if (subscriptions.length) return roleOf(subscriptions)

  const providers = await ask(copyTrade.getAdminProvider, { hiddenAlert: true })
  return roleOf([], providers ? providers.data.items.find(isOwn) : heldProvider)
}
