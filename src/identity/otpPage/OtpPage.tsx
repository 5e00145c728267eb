import { StyleSheet } from 'react-native'
import { margin } from '@/core/palette'
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import { Button, CustomText, OtpSession, Page } from '@/ui'
import { useVerification } from './useVerification'

const LENGTH = 6

export function OtpPage({ route }: ScreenProps<'OTP'>) {
  const { popTo } = useAppNavigation()
  const { code, setCode, isBusy, isEmail, requestCode, verify } = useVerification(route.params)
  const isIncomplete = code.length < LENGTH
  return (
    <Page
      isScrolling
      rightBtnImage="CS_SERVICE_RED_AND_CLOSE"
      onRightBtnPress={() => popTo(SCREENS.MAIN)}
      style={styles.page}
    >
      <CustomText bold accessibilityRole="header" tone="core" size="xxl" style={styles.title}>
        {translator.t('otp.inputOtp')}
      </CustomText>
      <CustomText tone="light" size="sm" style={styles.hint}>
        {translator.t(isEmail ? 'otp.otpAlreadySendToEmail' : 'otp.otpAlreadySend')}
      </CustomText>
      <OtpSession onCodeChanged={setCode} onPressReceiveOtp={requestCode} />
      <Button
        id={{ screenName: route.name, componentName: 'OtpPage', btnKey: 'next' }}
        title={translator.t('common.next')}
        disabled={isIncomplete}
        grayDisabledColor={isIncomplete}
        isLoading={isBusy}
        onPress={verify}
        style={styles.next}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: margin.sm, paddingBottom: margin.md },
  title: { marginTop: margin.sm },
  hint: { marginTop: margin.xs, marginBottom: 24 },
  next: { marginTop: margin.sm },
})
