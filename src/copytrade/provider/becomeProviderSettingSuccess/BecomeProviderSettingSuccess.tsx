/*
 * Tells the user that the application went through, tracks that once with the account's code, and
 * leads back to copy trading.
 */
import { useEffect } from 'react'
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { textsOf } from '@/i18n'
import { SuccessScreen } from '@/ui'
import { trackingName, trackPress } from '@/ui/tracking'

const t = textsOf('copyTrading.becomeProviderSettingConfirm')
const componentName = 'BecomeProviderSettingSuccess'

export function BecomeProviderSettingSuccess({ route }: ScreenProps<'BECOME_PROVIDER_SETTING_SUCCESS'>) {
  const { accountCode } = route.params
  const { navigate } = useAppNavigation()
  // Tracked when the screen appears, though under a button's key, and skipped without an account
  // code. Both dependencies are plain values, so drawing again doesn't track again.
  useEffect(() => {
    const name = trackingName({ screenName: route.name, componentName, btnKey: 'become_provider' })
    if (accountCode) trackPress(name, { customField1: accountCode })
  }, [route.name, accountCode])
  return (
    <SuccessScreen
      exit="close"
      componentName={componentName}
      heading={t('applySuccess')}
      button={{ title: t('backToCopyTrade'), btnKey: 'back_to_trade' }}
      onLeave={() => navigate(SCREENS.MAIN, { screen: SCREENS.COPY_TRADING })}
    />
  )
}
