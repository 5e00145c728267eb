/*
 * Lets the user pick whether a one-time code goes to the mobile number or the email address on
 * file, then hands over to UPDATE_OTP_PAGE. The contacts come from the client's record in the
 * account store. The route's updateType sets the title and travels on together with action, which
 * isn't looked at here.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { type ContactType, SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { useAccountStage } from '@/core/state'
import { translator } from '@/i18n'
import { Button, Page, RadioListButton } from '@/ui'
import { contactsOnFile, titleOfUpdate } from '../contactsOnFile'
import { form, Heading } from '../form'

/**
 * The order here is the order on screen. `type` picks the contact; `id` is the button's id and
 * also a text key under `otp`, so a new one needs its text.
 */
const channels = [
  { type: 'mobile', id: 'otpToMobile' },
  { type: 'email', id: 'otpToEmail' },
] as const

/** To which of the contacts on file the code goes. One that is missing can be chosen too: the back end refuses it. */
export function VerifyByEmailOrMobile({ route }: ScreenProps<'VERIFY_BY_EMAIL_MOBILE'>) {
  const { updateType, action } = route.params
  // With replace this screen leaves the stack, so going back from the code's page doesn't return
  // to it.
  const { replace } = useAppNavigation()
  const contacts = contactsOnFile(useAccountStage(s => s.clientInfo))
  const [chosen, choose] = useState<ContactType>('mobile')
  const title = titleOfUpdate(updateType)
  return (
    <Page isScrolling isContent withDividingLine title={title} style={form.page}>
      <Heading
        title={updateType === 'bindCryptoWallet' ? translator.t('bindCryptoWallet.otp') : title}
        description={translator.t('otp.updateContent')}
      />
      <View role="radiogroup">
        {channels.map(({ type, id }) => (
          <RadioListButton
            key={id}
            id={id}
            title={translator.t(`otp.${id}`)}
            content={contacts[type]}
            active={type === chosen}
            onPress={() => choose(type)}
          />
        ))}
      </View>
      <Button
        id={{ screenName: route.name, componentName: 'VerifyByEmailOrMobile', btnKey: 'next' }}
        title={translator.t('common.next')}
        onPress={() =>
          replace(SCREENS.UPDATE_OTP_PAGE, { type: chosen, action, updateType, receiver: contacts[chosen] })
        }
        style={form.submit}
      />
    </Page>
  )
}
