import { type CopyTradeProvider, type CopyTradeSubscription, copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import { authStore, copyTradingStore } from '@/core/state'
import { CopyTradeRole } from '../../codes'

type Outcome = { role: CopyTradeRole; subscriptions: CopyTradeSubscription[]; provider?: CopyTradeProvider }

const client: Outcome = { role: CopyTradeRole.CLIENT, subscriptions: [] }

/**
 * What a log-in is on the portal, and a client when that can't be told. A token sees all log-ins of its portal client,
 * so every answer is filtered. Once `isNewest` is false, nothing is written any more.
 */
export async function detectRole(login: number, { ask }: Chain, isNewest: () => boolean): Promise<Outcome> {
  const isOwn = ({ externalAccount }: { externalAccount: number }) => Number(externalAccount) === login
  const { subscriptionData, setSubscriptionData } = copyTradingStore.getState()
  if (!subscriptionData.every(isOwn)) setSubscriptionData(subscriptionData.filter(isOwn))
  if (!authStore.getState().copyTradeAccessToken) return client

  const all = await ask(copyTrade.getSubscriptions, {})
  if (!all || !isNewest()) return client
  const subscriptions = all.data.filter(isOwn)
  setSubscriptionData(subscriptions)
  if (subscriptions.length) return { role: CopyTradeRole.FOLLOWER, subscriptions }

  const providers = await ask(copyTrade.getAdminProvider, { hiddenAlert: true })
  const provider = providers?.data.items.find(isOwn)
  return provider ? { role: CopyTradeRole.PROVIDER, subscriptions, provider } : client
}
