import type { ComponentProps } from 'react'
import { copyTrade, type ProviderRating } from '@/core/api/useCopyTrade'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { copyTradingStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { Button, useRouteName, useRunUnderOverlay } from '@/ui'
import { isUnfinished, MOST_SUBSCRIPTIONS, remindOfLimit } from './subscriptions'

type Props = Pick<ComponentProps<typeof Button>, 'style' | 'textStyle' | 'customField'> & {
  provider: ProviderRating
  componentName: string
  btnKey: string
}

/** Leads to the settings form with the provider's offer. Paused subscriptions count towards the limit too. */
export function CopyButton({ provider, componentName, btnKey, ...button }: Props) {
  const screenName = useRouteName()
  const { navigate } = useAppNavigation()
  const run = useRunUnderOverlay()
  const copy = () => {
    // One that was begun with this provider is completed, and needs no further place.
    const others = copyTradingStore
      .getState()
      .subscriptionData.filter(each => each.providerId !== provider.profileId || !isUnfinished(each))
    if (others.length >= MOST_SUBSCRIPTIONS) return remindOfLimit()
    return run(async ({ ask }) => {
      const offers = await ask(copyTrade.getBriefProviderOffers, { providerId: provider.profileId })
      const offer = offers?.data.items[0]
      if (offer) navigate(SCREENS.COPY_TRADING_SETTING, { provider, offer })
      else if (offers) toast(translator.t('alert.unexpectedError')) // the provider has none
    })
  }
  const isSubscribed = !!provider.subscription && !isUnfinished(provider.subscription)
  return (
    <Button
      {...button}
      id={{ screenName, componentName, btnKey }}
      title={translator.t(isSubscribed ? 'copyTrading.index.subscribed' : 'copyTrading.signalProviderDetail.copyTrade')}
      disabled={isSubscribed}
      onPress={copy}
    />
  )
}
