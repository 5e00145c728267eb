// The selected log-in's subscriptions, as the screens share them.

import { type CopyTradeSubscription, copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import { isAnswered } from '@/core/http/operation'
import { copyTradingStore } from '@/core/state'
import { translator } from '@/i18n'
import { warn } from '@/ui'

export const MOST_SUBSCRIPTIONS = 5

export const remindOfLimit = () =>
  warn({
    title: translator.t('common.reminder'),
    description: translator.t('copyTrading.signalProviderDetail.maxSubscribeProvider'),
    confirmBtnText: translator.t('common.confirm'),
  })

/**
 * Begun and never switched on, as after a refused strategy. Copying the provider completes it; one that has ever been on
 * is an older subscription, whose strategy stays.
 */
export const isUnfinished = ({ activationStatus, activationTime }: CopyTradeSubscription) =>
  !activationStatus && !activationTime

function update(change: (subscription: CopyTradeSubscription) => CopyTradeSubscription) {
  const { subscriptionData, setSubscriptionData } = copyTradingStore.getState()
  setSubscriptionData(subscriptionData.map(change))
}

/** The portal's list, with the pictures and figures that the present one has got since. */
export const withAdded = (subscriptions: CopyTradeSubscription[]) =>
  subscriptions.map(read => {
    const held = copyTradingStore.getState().subscriptionData.find(({ id }) => id === read.id)
    if (!held) return read
    const provider = { ...read.refs?.provider, public: held.refs?.provider?.public }
    return { ...read, metrics: held.metrics, refs: { ...read.refs, provider } }
  })

/** One that has ended, should the list not be had again. */
export function removeSubscription(id: number) {
  const { subscriptionData, setSubscriptionData } = copyTradingStore.getState()
  setSubscriptionData(subscriptionData.filter(each => each.id !== id))
}

/** Gives each its provider's picture, which only the ranking has. */
export async function loadPictures({ ask }: Chain) {
  const ranking = await ask(copyTrade.getRating, { params: { $orderby: 'rank asc', $top: 999 } })
  if (!ranking) return
  update(subscription => {
    const { refs, providerId } = subscription
    const rating = ranking.data.items.find(({ profileId }) => profileId === providerId)
    return { ...subscription, refs: { ...refs, provider: { ...refs?.provider, public: rating?.public } } }
  })
}

/** Gives each its own figures; where a request fails, those that were known stay. */
export async function loadMetrics({ tell }: Chain) {
  const answers = await Promise.all(
    copyTradingStore.getState().subscriptionData.map(async ({ id }) => {
      const metrics = await tell(copyTrade.getMetricsSubscription, { subscriptionId: id })
      if (metrics.kind === 'done') update(each => (each.id === id ? { ...each, metrics: metrics.data } : each))
      return metrics
    }),
  )
  return { kind: answers.every(isAnswered) ? 'done' : 'lost' } as const
}
