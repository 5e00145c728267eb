/*
 * Takes a new password from `NewPasswordForm` and has `usePasswordChange` send it, with the token
 * that came in the route's params. On success the success screen replaces this one, so going back
 * doesn't lead to the filled form.
 */
import { SCREENS, type ScreenProps, useFlowNavigation } from '@/core/routes'
import { useAccountStage } from '@/core/state'
import { textsOf, translator } from '@/i18n'
import { Page } from '@/ui'
import { contactsOnFile } from '../contactsOnFile'
import { form, Heading } from '../form'
import { NewPasswordForm } from '../NewPasswordForm'
import { usePasswordChange } from '../newPassword'

const t = textsOf('updatePassword')

export function UpdatePassword({ route }: ScreenProps<'UPDATE_PASSWORD'>) {
  const { replace } = useFlowNavigation()
  const { email, mobile } = contactsOnFile(useAccountStage(s => s.clientInfo))
  // One contact stands for the user, and the e-mail address goes first: the mobile number is used
  // only when no address is on file.
  const owner = email ? ({ type: 'email', receiver: email } as const) : ({ type: 'mobile', receiver: mobile } as const)
  const { submit, isRunning } = usePasswordChange(route.params.token, owner, () =>
    replace(SCREENS.UPDATE_PASSWORD_SUCCESS),
  )
  return (
    <Page isScrolling withDividingLine title={t('updateNewPw')} style={form.page}>
      <Heading title={t('inputPwAgain')} />
      <NewPasswordForm
        texts="resetPassword"
        placeholder={t('pleaseInputPw')}
        submitTitle={translator.t('common.confirmEdit')}
        isLoading={isRunning}
        onSubmit={submit}
        componentName="UpdatePassword"
        eyeKey="update_password"
      />
    </Page>
  )
}
