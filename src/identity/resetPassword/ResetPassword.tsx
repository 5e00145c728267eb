/*
 * Draws the form for a new password after a reset. The access token and contact come from the
 * route and go to the shared password change, which gets the submitted password from the form and
 * calls back on success.
 */
import { SCREENS, type ScreenProps, useFlowNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import { Page } from '@/ui'
import { form, Heading } from '../form'
import { NewPasswordForm } from '../NewPasswordForm'
import { usePasswordChange } from '../newPassword'

export function ResetPassword({ route }: ScreenProps<'RESET_PASSWORD'>) {
  const { type, accessToken, receiver, companyId } = route.params
  const { navigate } = useFlowNavigation()
  // Only the type travels on, so that the log-in can later open with the same kind of contact.
  const { submit, isRunning } = usePasswordChange(accessToken, { type, receiver, companyId }, () =>
    navigate(SCREENS.RESET_PASSWORD_SUCCESS, { type }),
  )
  return (
    <Page isScrolling withDividingLine style={form.page}>
      <Heading title={translator.t('resetPassword.title')} />
      <NewPasswordForm
        needsMatch
        texts="resetPassword"
        submitTitle={translator.t('common.confirm')}
        isLoading={isRunning}
        onSubmit={submit}
        componentName="ResetPassword"
        eyeKey="reset_password"
      />
    </Page>
  )
}
