/*
 * Draws the password step of a registration. The contact in the route goes to the registration
 * hook, whose `register` receives what the form submits and whose `isRunning` puts the form into
 * its loading state for as long as that run lasts.
 */
import type { ScreenProps } from '@/core/routes'
import { translator } from '@/i18n'
import { Page } from '@/ui'
import { form, Heading } from '../form'
import { NewPasswordForm } from '../NewPasswordForm'
import { useRegistration } from './useRegistration'

export function PasswordSetup({ route }: ScreenProps<'PASSWORD_SETUP'>) {
  const { register, isRunning } = useRegistration(route.params)
  return (
    <Page isScrolling withDividingLine style={form.page}>
      <Heading title={translator.t('passwordSetup.title')} />
      <NewPasswordForm
        texts="passwordSetup"
        submitTitle={translator.t('common.confirm')}
        isLoading={isRunning}
        onSubmit={register}
        componentName="PasswordSetup"
        eyeKey="secure_pw"
      />
    </Page>
  )
}
