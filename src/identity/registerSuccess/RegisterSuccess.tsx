/*
 * Closes a registration with two ways on: opening a live account or going to the main screen with
 * the demo account. It reports the completed registration once, when it mounts.
 */
import { useEffect } from 'react'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { accountStageStore, currentAccount, useAccountStage } from '@/core/state'
import { textsOf } from '@/i18n'
import { RegisteredPicture } from '@/images/identityScenes'
import { SuccessScreen, useAppTheme, useBackKey } from '@/ui'
import { trackRegistration } from '../trackRegistration'

const t = textsOf('registerSuccess')

export function RegisterSuccess() {
  const { isDark } = useAppTheme()
  const { replace, popTo } = useAppNavigation()
  // The button for a live account stays disabled until the store holds the authenticated user.
  const isUserKnown = useAccountStage(s => !!s.authenticatedUser)
  const leave = () => popTo(SCREENS.MAIN)
  useBackKey(leave) // below this screen lies the registration form, which is for guests
  useEffect(() => {
    // Read once from the store without subscribing, so a later change of account sends no second
    // report. Without an account the id is left out.
    const accountId = currentAccount(accountStageStore.getState()).data?.id
    trackRegistration('page_register_crm_complete', accountId?.toString())
  }, [])
  return (
    <SuccessScreen
      exit="none"
      picture={<RegisteredPicture isDark={isDark} />}
      heading={t('header')}
      description={t('desc')}
      button={{
        title: t('openLiveAc'),
        btnKey: 'create_live',
        disabled: !isUserKnown,
        onPress: () => replace(SCREENS.REGISTER_MANUAL_VERIFY),
      }}
      link={{ title: t('startUseDemoAc'), btnKey: 'use_demo' }}
      onLeave={leave}
      componentName="RegisterSuccess"
    />
  )
}
