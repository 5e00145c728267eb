/*
 * Takes the contact of a user who has forgotten his password and leads him to the code page. The
 * contact is one state object, shared by the tabs and the entry field. A press looks up the
 * company for it and then navigates with the receiver and the company's id.
 */
import { useState } from 'react'
import { config } from '@/core/config'
import { contactOf, isValidContact, receiverOf } from '@/core/contact'
import { SCREENS, type ScreenProps, useFlowNavigation } from '@/core/routes'
import { textsOf } from '@/i18n'
import { Button, ContactEntry, Page, useOneRun } from '@/ui'
import { form, Heading } from '../form'
import { useCompanyChoice } from '../useCompanyChoice'
import { ForgotPasswordTypeBtn } from './ForgotPasswordTypeBtn'

const t = textsOf('forgotPassword')

export function ForgotPassword({ route }: ScreenProps<'FORGOT_PASSWORD'>) {
  const { navigate } = useFlowNavigation() // the company picker still covers this screen when it hands back its choice
  const { withCompany } = useCompanyChoice()
  const { run, isRunning } = useOneRun()
  const [contact, setContact] = useState(contactOf('mobile'))

  const getCode = () => {
    const { type } = contact
    // Fixed at the press, so an edit made during the lookup does not change where the code goes.
    const receiver = receiverOf(contact)
    const verify = (companyId: number | string) =>
      navigate(SCREENS.OTP, { type, action: 'RESET_PASSWORD', receiver, companyId })
    // A failed lookup does not stop the reset: the configured company takes the place of the
    // unknown one.
    const onFailure = () => verify(config.COMPANY_ID)
    // `run` is handed over so that `isRunning` covers the lookup and the button shows it.
    return withCompany(contact, (_, companyId) => verify(companyId), { run, keep: false, onFailure })
  }

  return (
    <Page isScrolling withDividingLine style={form.page}>
      <Heading title={t('title')} description={t('choiceOne')} />
      <ForgotPasswordTypeBtn type={contact.type} setType={type => setContact({ ...contact, type })} />
      <ContactEntry
        value={contact}
        onChange={setContact}
        mobilePlaceholder={t('mobilePlaceHolder')}
        emailPlaceholder={t('inputEmail')}
      />
      <Button
        id={{ screenName: route.name, componentName: 'ForgotPassword', btnKey: 'receive_otp' }}
        title={t('receiveOtp')}
        disabled={!isValidContact(contact)}
        isLoading={isRunning}
        onPress={getCode}
        style={form.submit}
      />
    </Page>
  )
}
