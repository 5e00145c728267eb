import { SCREENS, type ScreenProps, useFlowNavigation } from '@/core/routes'
import { textsOf, translator } from '@/i18n'
import { Page } from '@/ui'
import { form, Heading } from '../form'
import { NewPasswordForm } from '../NewPasswordForm'
import { usePasswordChange } from '../newPassword'

const t = textsOf('updatePassword')

export function UpdatePassword({ route }: ScreenProps<'UPDATE_PASSWORD'>) {
  const { replace } = useFlowNavigation()
  const { submit, isRunning } = usePasswordChange(route.params.token, () => replace(SCREENS.UPDATE_PASSWORD_SUCCESS))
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
