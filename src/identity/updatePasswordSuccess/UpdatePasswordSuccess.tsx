/*
 * Tells the user that the password has been changed and offers two ways on. Leaving pops back to
 * MAIN, with the home tab that fits the current account. The link puts up the loading overlay and
 * asks authStore for a forced logout instead.
 */
import { overlayJob } from '@/core/overlay'
import { rootNavigationRef, SCREENS, useAppNavigation } from '@/core/routes'
import { authStore, currentAccount, useAccountStage } from '@/core/state'
import { textsOf } from '@/i18n'
import { PasswordChangedPicture } from '@/images/identityScenes'
import { SuccessScreen, useAppTheme } from '@/ui'

const t = textsOf('updatePassword')

export function UpdatePasswordSuccess() {
  const { isDark } = useAppTheme()
  const { popTo } = useAppNavigation()
  const { isIB } = useAccountStage(currentAccount)

  const logInAgain = () => {
    const setLoading = overlayJob()
    setLoading(true)
    // Handed to the store, not run here. It takes the overlay down, then resets the stack; index 1
    // makes AUTH the open screen, with MAIN below it.
    const navigationAction = () => {
      setLoading(false)
      // Nothing of the client lies below the form.
      rootNavigationRef.reset({ index: 1, routes: [{ name: SCREENS.MAIN }, { name: SCREENS.AUTH }] })
    }
    authStore.getState().setNeedForceLogout({ value: true, navigationAction })
  }

  return (
    <SuccessScreen
      exit="back"
      withDividingLine
      title={t('updatedSuccess')}
      picture={<PasswordChangedPicture isDark={isDark} />}
      heading={t('passwordUpdated')}
      button={{ title: t('backToHome'), btnKey: 'back_to_home' }}
      link={{ title: t('reLogin'), btnKey: 'update_password_success', onPress: logInAgain }}
      onLeave={() => popTo(SCREENS.MAIN, { screen: isIB ? SCREENS.IB_HOME_BTM_TAB : SCREENS.HOME_BTM_TAB })}
      componentName="UpdatePasswordSuccess"
    />
  )
}
