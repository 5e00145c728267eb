/*
 * Draws the log-in page without keeping any state of its own: values, setters and busy flags come
 * from `useLoginForm`, and presses go back to it. The mode decides whether the contact entry is
 * followed by a one-time code field or by a password field with a link for a forgotten password.
 * The submit key of either field and the log-in button call the same `logIn`. While a code is
 * being requested, the log-in button and the mode switch are disabled; a running log-in blocks the
 * mode switch too.
 */
import { StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import {
  Button,
  ContactEntry,
  CustomText,
  InputAccessoryID,
  OtpInputView,
  Page,
  PasswordField,
  useTrackingIds,
} from '@/ui'
import { Heading, form as layout, OtherWay } from '../form'
import { LoginTypeBtn } from '../LoginTypeBtn'
import { useLoginForm } from './useLoginForm'

export function Login({ route }: ScreenProps<'LOGIN_BY_OTP'>) {
  // `navigate` leaves this page beneath the forgotten-password page, so going back returns here,
  // while `replace` lets registration take its place.
  const { navigate, replace } = useAppNavigation()
  const form = useLoginForm(route.params)
  // Also picks two titles. The switch at the bottom names the mode that a press leads to, so in
  // 'otp' mode it shows 'login.loginByPw'.
  const isByCode = form.mode === 'otp'
  const idOf = useTrackingIds('Login')
  return (
    <Page isScrolling leftBtnImage={<View />} rightBtnImage="CS_SERVICE_RED_AND_CLOSE" style={layout.page}>
      <Heading title={translator.t('login.welcomeLogin')} />
      <LoginTypeBtn type={form.contact.type} setType={form.switchType} containerStyle={layout.tabs} />
      <ContactEntry
        value={form.contact}
        onChange={form.setContact}
        emailPlaceholder={translator.t('login.inputEmail')}
        accessoryId={InputAccessoryID.login.mobileNumber}
      />
      {isByCode ? (
        <OtpInputView
          otpValue={form.code}
          setOtpValue={form.setCode}
          onReceiveOtpPress={form.requestCode}
          onSubmit={form.logIn}
          disabled={!form.canRequestCode}
          containerStyle={layout.field}
        />
      ) : (
        <>
          <PasswordField
            value={form.password}
            onChangeText={form.setPassword}
            onSubmitEditing={form.logIn}
            placeholder={translator.t('login.inputPassword')}
            autoComplete="current-password"
            returnKeyType="go"
            eyeId={idOf('input_password')}
          />
          <Button id={idOf('forgot_password')} onPress={() => navigate(SCREENS.FORGOT_PASSWORD)} style={styles.forgot}>
            <CustomText tone="link" style={styles.small}>
              {translator.t('login.forgetPassword')}
            </CustomText>
          </Button>
        </>
      )}
      <Button
        id={idOf('login')}
        title={translator.t(isByCode ? 'login.oneClickLogin' : 'login.login')}
        disabled={form.isRequestingCode}
        isLoading={form.isLoading}
        onPress={form.logIn}
        style={layout.submit}
      />
      <OtherWay
        question={translator.t('login.noAc')}
        title={translator.t('login.goRegister')}
        id={idOf('register')}
        onPress={() => replace(SCREENS.REGISTER_MOBILE_OR_EMAIL)}
      />
      <Button
        id={idOf('login_by_pw_or_otp')}
        customField={{ customField1: form.mode }}
        disabled={form.isLoading || form.isRequestingCode}
        onPress={form.switchMode}
        style={[styles.link, styles.other]}
      >
        <CustomText tone="link" style={styles.small}>
          {translator.t(isByCode ? 'login.loginByPw' : 'login.otpLogin')}
        </CustomText>
      </Button>
    </Page>
  )
}

/**
 * In the mode switch `other` comes after `link`, so it would win if both set the same property.
 */
const styles = StyleSheet.create({
  forgot: { alignSelf: 'flex-end', paddingVertical: 12 },
  small: { fontSize: fontSize.sm, lineHeight: 20 },
  link: { paddingVertical: 10, paddingHorizontal: 6 },
  other: { alignSelf: 'center' },
})
