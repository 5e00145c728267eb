import { copyTrade } from '@/core/api/useCopyTrade'
import { beginChain } from '@/core/http/chain'

/**
 * Whether a trading account follows somebody or provides signals; one that gets no portal token does neither. Rejects
 * when the portal doesn't tell. The token stays in here: the app's own belongs to the selected account. It sees all
 * log-ins of its portal client, so every answer is filtered.
 */
export async function checkIsProviderOrFollower(accountCode: string) {
  const { ask } = beginChain()
  const isOwn = ({ externalAccount }: { externalAccount?: number }) => String(externalAccount) === accountCode
  const token = await ask(copyTrade.getCopyTradeToken, { accountCode, hiddenAlert: true })
  if (!token) return false
  const subscriptions = await ask(copyTrade.getSubscriptions, { newToken: token.data })
  if (!subscriptions) throw new Error(`no subscriptions of account ${accountCode}`)
  if (subscriptions.data.some(isOwn)) return true
  const providers = await ask(copyTrade.getAdminProvider, { newToken: token.data, hiddenAlert: true })
  if (!providers) throw new Error(`no providers of account ${accountCode}`)
  return providers.data.items.some(isOwn)
}
