/*
 * Asks the user to enrol for biometric log-in, and is rendered as long as a flag in the system
 * store is set. Accepting runs the enrolment and takes the flag back if it succeeds; "later" takes
 * it back at once, and Cancel does so after the sheet has faded. Since the flag lives in the
 * store, other code opens the pop-up without holding a reference to it.
 */
import { StyleSheet, View } from 'react-native'
import { colors, margin } from '@/core/palette'
import { systemContextStore, useSystem } from '@/core/state'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText, Spinner, useOneRun } from '@/ui'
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
  const { run, isRunning } = useOneRun()
  // Stands below the hooks, which React needs in the same order on each render, shown or not.
  if (!isShown) return null
  // A falsy result skips `close`, so the pop-up stays and the button comes back for another try.
  // While it runs, the spinner replaces the button.
  const enrol = () => run(async () => (await enrollBiometric(true)) && close())
  return (
    <BiometricsSheet
      title={textOf('LoginTitle')}
      onCancelled={close}
      cancelId={idOf('cancel')}
      link={{ id: idOf('enable_later'), title: translator.t('biometricsLogin.enableLater'), onPress: close }}
    >
      <CustomText tone="light" size="sm" style={styles.description}>
        {textOf('LoginDesc')}
      </CustomText>
      <View style={styles.picture}>
        <Icon name={type === 'faceid' ? 'face' : 'fingerprint'} size={56} color={colors.primaryColor} />
      </View>
      {isRunning ? (
        <Spinner style={styles.spinner} />
      ) : (
        <Button id={idOf('enable_now')} title={translator.t('biometricsLogin.enableNow')} onPress={enrol} />
      )}
    </BiometricsSheet>
  )
}

/**
 * The radius of 52 is half of 104, which makes the picture's background a circle; a new size needs
 * a new radius.
 */
const styles = StyleSheet.create({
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
})
