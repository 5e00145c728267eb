import { useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { colors, margin } from '@/core/palette'
import { systemContextStore, useSystem } from '@/core/state'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText } from '@/ui'
import { BiometricsSheet } from '../biometricsSheet/BiometricsSheet'
import { useBiometrics } from '../useBiometrics'
import { useBiometryType } from '../useBiometryType'

const idOf = (btnKey: string) => ({
  screenName: 'BiometricsEnablePopup',
  componentName: 'BiometricsEnablePopup',
  btnKey,
})
const close = () => systemContextStore.getState().setShowBiometricsEnable(false)

/** Offers biometric log-in to somebody who has just typed a password or a code. */
export function BiometricsEnablePopup() {
  const isShown = useSystem(s => s.showBiometricsEnable)
  const { type, textOf } = useBiometryType()
  const { enrollBiometric } = useBiometrics()
  const [isBusy, setBusy] = useState(false)
  const isRunning = useRef(false)
  if (!isShown) return null
  const enrol = async () => {
    if (isRunning.current) return
    isRunning.current = true
    setBusy(true)
    if (await enrollBiometric(true)) close()
    isRunning.current = false
    setBusy(false)
  }
  const title = textOf('LoginTitle')
  return (
    <BiometricsSheet title={title} onCancelled={close} cancelId={idOf('cancel')}>
      <CustomText bold accessibilityRole="header" tone="core" size="xl" style={styles.title}>
        {title}
      </CustomText>
      <CustomText tone="light" size="sm" style={styles.description}>
        {textOf('LoginDesc')}
      </CustomText>
      <View style={styles.picture}>
        <Icon name={type === 'faceid' ? 'face' : 'fingerprint'} size={56} color={colors.primaryColor} />
      </View>
      {isBusy ? (
        <ActivityIndicator color={colors.primaryColor} style={styles.spinner} />
      ) : (
        <Button id={idOf('enable_now')} title={translator.t('biometricsLogin.enableNow')} onPress={enrol} />
      )}
      <Button id={idOf('enable_later')} onPress={close} style={styles.link}>
        <CustomText tone="link" size="sm" style={styles.linkText}>
          {translator.t('biometricsLogin.enableLater')}
        </CustomText>
      </Button>
    </BiometricsSheet>
  )
}

const styles = StyleSheet.create({
  title: { textAlign: 'center' },
  description: { marginTop: margin.xs, textAlign: 'center' },
  picture: {
    width: 104,
    height: 104,
    borderRadius: 52,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: 24,
    backgroundColor: 'rgba(227, 14, 24, 0.08)',
  },
  spinner: { height: 44 },
  link: { padding: margin.sm },
  linkText: { textAlign: 'center' },
})
