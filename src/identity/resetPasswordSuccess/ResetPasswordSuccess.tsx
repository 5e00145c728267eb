/*
 * Confirms a changed password and leads back to the log-in. The contact type from the route is
 * passed on, so somebody who reset his password by e-mail finds the log-in set to e-mail.
 */
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import { PasswordChangedPicture } from '@/images/identityScenes'
import { SuccessScreen, useAppTheme } from '@/ui'

export function ResetPasswordSuccess({ route }: ScreenProps<'RESET_PASSWORD_SUCCESS'>) {
  const { isDark } = useAppTheme()
  const { popTo } = useAppNavigation()
  return (
    <SuccessScreen
      exit="back"
      withDividingLine
      picture={<PasswordChangedPicture isDark={isDark} />}
      heading={translator.t('success.passwordUpdated')}
      button={{ title: translator.t('success.backToLoginPage'), btnKey: 'back_login' }}
      onLeave={() => popTo(SCREENS.LOGIN_BY_OTP, { type: route.params.type, noAnimation: true })}
      componentName="ResetPasswordSuccess"
    />
  )
}
