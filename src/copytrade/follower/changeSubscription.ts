import {
  type CopyTradeCorrection,
  type CopyTradeRiskRule,
  type CopyTradeStrategy,
  type CopyTradeSubscription,
  copyTrade,
} from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import type { FailureReport } from '@/core/http/httpRequest'
import type { SubscriptionEdit } from '@/core/routes'
import { numbered } from '@/core/util/latest'

export type Change =
  | { strategy: CopyTradeStrategy }
  | { correction: CopyTradeCorrection }
  | { risks: { rules: CopyTradeRiskRule[] } }
  | { activationStatus: boolean }

const changes = numbered()

function send(
  { id: subscriptionId }: CopyTradeSubscription,
  change: Change,
  { ask }: Chain,
  failAction: (report: FailureReport) => void,
) {
  const common = { subscriptionId, failAction }
  if ('risks' in change) return ask(copyTrade.updateRisk, { ...common, rules: change.risks.rules })
  if ('activationStatus' in change) return ask(copyTrade.activateSubscription, { ...common, ...change })
  return ask(copyTrade.updateSubscription, { ...common, data: change })
}

/**
 * Sends one change. Once the portal has accepted it, it stands in the record and `onAccepted` runs, whether or not the
 * subscription can be read again afterwards: the next change of the rules sends the whole list as the record has it.
 */
export async function changeSubscription(
  { subscription, setSubscription }: SubscriptionEdit,
  change: Change,
  chain: Chain,
  onAccepted: () => unknown,
) {
  const isNewest = changes.next()
  const readAgain = async (hiddenAlert: boolean) => {
    const fresh = await chain.ask(copyTrade.getSubscription, { subscriptionId: subscription.id, hiddenAlert })
    if (fresh?.data.id === subscription.id && isNewest()) setSubscription?.(fresh.data)
  }
  let refusal: unknown
  const accepted = await send(subscription, change, chain, ({ errorCode }) => {
    refusal = errorCode
  })
  if (!accepted) {
    // Without an answer the change may stand all the same, and what is on already mustn't go on showing as paused. The
    // screens wait for it: the next change of the rules would take back one that they don't know of.
    if (!refusal || refusal === 'SubscriptionActivated') await readAgain(true)
    return
  }
  setSubscription?.({ ...subscription, ...change })
  await Promise.all([onAccepted(), readAgain(false)])
}
