/*
 * Draws the form with which a guest begins to register by mobile number or e-mail. The hook owns
 * the contact: the tabs and the entry field write to it, its validity unlocks the button, and
 * `getCode` takes it onwards.
 */
import { View } from 'react-native'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { textsOf } from '@/i18n'
import { Button, ContactEntry, Page, useTrackingIds } from '@/ui'
import { form, Heading, OtherWay } from '../form'
import { LoginTypeBtn } from '../LoginTypeBtn'
import { useRegisterContact } from './useRegisterContact'

const t = textsOf('register')

export function RegisterMobileOrEmail() {
  const { replace } = useAppNavigation()
  const { contact, setContact, isValid, isRunning, getCode } = useRegisterContact()
  const idOf = useTrackingIds('RegisterMobileOrEmail')
  // A tab replaces only the type and spreads the rest of the contact, so what was typed under the
  // other tab is still there on return. The link to the log-in replaces this form instead of
  // stacking on top of it.
  return (
    <Page isScrolling leftBtnImage={<View />} rightBtnImage="CS_SERVICE_RED_AND_CLOSE" style={form.page}>
      <Heading title={t('welcomeRegister')} />
      <LoginTypeBtn
        isRegisterPage
        type={contact.type}
        setType={type => setContact({ ...contact, type })}
        containerStyle={form.tabs}
      />
      <ContactEntry value={contact} onChange={setContact} />
      <Button
        id={idOf('receive_otp')}
        title={t('receiveOtp')}
        disabled={!isValid}
        isLoading={isRunning}
        onPress={getCode}
        style={form.submit}
      />
      <OtherWay
        question={t('hasAccount')}
        title={t('goLogin')}
        id={idOf('login')}
        onPress={() => replace(SCREENS.LOGIN_BY_OTP, { noAnimation: true })}
      />
    </Page>
  )
}
