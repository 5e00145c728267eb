/*
 * Confirms a new subscription and offers two ways on. The manage button fetches the subscription
 * by the id in the route params and opens its details; if nothing comes back, it leaves like the
 * back link.
 */
import { copyTrade } from '@/core/api/useCopyTrade'
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { textsOf } from '@/i18n'
import { SuccessScreen, useLeave, useOneRun } from '@/ui'

const t = textsOf('copyTrading.success')

export function CopyTradingSettingSuccess({ route }: ScreenProps<'COPY_TRADING_SUCCESS'>) {
  const { replace } = useAppNavigation()
  const { run } = useOneRun()
  const leave = useLeave()
  const manage = () =>
    run(async ({ ask }) => {
      const subscription = await ask(copyTrade.getSubscription, { subscriptionId: route.params.data })
      // Replacing takes this screen off the stack, so going back from the details doesn't show the
      // success message again.
      if (subscription) replace(SCREENS.COPY_TRADING_INFO, { data: subscription.data })
      else leave()
    })
  return (
    <SuccessScreen
      exit="close"
      componentName="CopyTradingSettingSuccess"
      heading={t('title')}
      button={{ title: t('manageTrading'), btnKey: 'manage_setting', onPress: manage }}
      link={{ title: t('back'), btnKey: 'back' }}
      onLeave={leave}
    />
  )
}
