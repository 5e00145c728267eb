import { useState } from 'react'
import { Keyboard, StyleSheet, type TextInputProps, View } from 'react-native'
import { formatCountryList } from '@/core/constants'
import { colors, fontSize, margin } from '@/core/palette'
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { useAppContent } from '@/core/state'
import { translator } from '@/i18n'
import {
  Button,
  CustomInputAccessoryView,
  CustomText,
  InputAccessoryID,
  InputContainer,
  MobileNumberSelector,
  OtpInputView,
  Page,
  PasswordNonSecure,
  PasswordSecure,
  TextField,
  type TrackingId,
  useAppTheme,
} from '@/ui'
import { LoginTypeBtn } from '../LoginTypeBtn'
import { useLoginForm } from './useLoginForm'

const accessory = InputAccessoryID.login.mobileNumber

export function Login({ route }: ScreenProps<'LOGIN_BY_OTP'>) {
  const { navigate, replace } = useAppNavigation()
  const areas = useAppContent(s => s.phoneAreaCode)
  const form = useLoginForm(route.params)
  const isByCode = form.mode === 'otp'
  const idOf = (btnKey: string) => ({ screenName: route.name, componentName: 'Login', btnKey })
  return (
    <Page isScrolling leftBtnImage={<View />} rightBtnImage="CS_SERVICE_RED_AND_CLOSE" style={styles.page}>
      <CustomText bold accessibilityRole="header" tone="core" size="xxl" style={styles.heading}>
        {translator.t('login.welcomeLogin')}
      </CustomText>
      <LoginTypeBtn type={form.type} setType={form.switchType} containerStyle={styles.tabs} />
      {form.type === 'mobile' ? (
        <MobileNumberSelector
          title={translator.t('login.choiceYourLocation')}
          data={formatCountryList(areas)}
          onPressItem={({ value }) => form.setAreaCode(value)}
          defaultLocationValue={form.areaCode}
          phoneNumber={form.mobile}
          setPhoneNumber={form.setMobile}
          inputAccessoryViewID={accessory}
          containerStyle={styles.field}
        />
      ) : (
        <InputContainer style={styles.field}>
          <TextField
            value={form.email}
            onChangeText={form.setEmail}
            placeholder={translator.t('login.inputEmail')}
            keyboardType="email-address"
            autoCapitalize="none"
            autoCorrect={false}
            autoComplete="email"
          />
        </InputContainer>
      )}
      {isByCode ? (
        <OtpInputView
          otpValue={form.code}
          setOtpValue={form.setCode}
          onReceiveOtpPress={form.requestCode}
          disabled={!form.canRequestCode}
          containerStyle={styles.field}
        />
      ) : (
        <>
          <PasswordField
            value={form.password}
            onChangeText={form.setPassword}
            onSubmitEditing={form.logIn}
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
        isLoading={form.isLoading}
        onPress={form.logIn}
        style={styles.main}
      />
      <View style={styles.register}>
        <CustomText tone="light" style={styles.small}>
          {translator.t('login.noAc')}
        </CustomText>
        <Button id={idOf('register')} onPress={() => replace(SCREENS.REGISTER_MOBILE_OR_EMAIL)} style={styles.link}>
          <CustomText bold style={[styles.small, { color: colors.primaryColor }]}>
            {translator.t('login.goRegister')}
          </CustomText>
        </Button>
      </View>
      <Button
        id={idOf('login_by_pw_or_otp')}
        customField={{ customField1: form.mode }}
        onPress={form.switchMode}
        style={[styles.link, styles.other]}
      >
        <CustomText tone="link" style={styles.small}>
          {translator.t(isByCode ? 'login.loginByPw' : 'login.otpLogin')}
        </CustomText>
      </Button>
      <CustomInputAccessoryView nativeId={accessory} onPress={Keyboard.dismiss} />
    </Page>
  )
}

function PasswordField({ eyeId, ...field }: TextInputProps & { eyeId: TrackingId }) {
  const { isDark } = useAppTheme()
  const [isHidden, setHidden] = useState(true)
  const Eye = isHidden ? PasswordSecure : PasswordNonSecure
  return (
    <InputContainer style={styles.password}>
      <TextField
        {...field}
        secureTextEntry={isHidden}
        placeholder={translator.t('login.inputPassword')}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="current-password"
        textContentType="password"
        returnKeyType="go"
      />
      <Button
        id={eyeId}
        accessibilityRole="switch"
        accessibilityLabel={translator.t('login.inputPassword')}
        aria-checked={!isHidden}
        onPress={() => setHidden(!isHidden)}
        hitSlop={12}
        style={styles.eye}
      >
        <Eye isDark={isDark} />
      </Button>
    </InputContainer>
  )
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: margin.sm, paddingBottom: margin.md },
  heading: { marginTop: margin.sm, marginBottom: margin.sm },
  tabs: { marginBottom: 20 },
  field: { marginBottom: margin.sm, minHeight: 48 },
  password: { minHeight: 48 },
  eye: { paddingLeft: 10 },
  forgot: { alignSelf: 'flex-end', paddingVertical: 12 },
  main: { marginTop: margin.xs },
  register: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', flexWrap: 'wrap', marginTop: 12 },
  small: { fontSize: fontSize.sm, lineHeight: 20 },
  link: { paddingVertical: 10, paddingHorizontal: 6 },
  other: { alignSelf: 'center' },
})
