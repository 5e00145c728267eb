/*
 * Lets an enrolled client log in with a signature from the phone, as long as a flag in the system
 * store is set. The button hands over to `useSignedLogin`, which signs, sends the log-in and
 * closes the pop-up itself when it is accepted or refused. Both ways of giving up call `turnAway`
 * before the flag is cleared, so a request under way is abandoned first. They differ in where they
 * lead: Cancel may leave the user where he is, the link opens the log-in form.
 */
import { StyleSheet, View } from 'react-native'
import { borderRadius, colors, fontSize, margin } from '@/core/palette'
import { rootNavigationRef, SCREENS } from '@/core/routes'
import { systemContextStore, useAuth, useSystem } from '@/core/state'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText, Spinner } from '@/ui'
import { BiometricsSheet } from '../biometricsSheet/BiometricsSheet'
import { openLogin, openProfile } from '../enter'
import { useBiometryType } from '../useBiometryType'
import { useSignedLogin } from './useSignedLogin'

const idOf = (btnKey: string) => ({ screenName: 'BiometricsLoginPopup', componentName: 'BiometricsLoginPopup', btnKey })
const close = () => systemContextStore.getState().setShowBiometricsLogin(false)

/** Screens that a guest may stay on; the others have sent him here to log in. */
const guestTabs: readonly unknown[] = [SCREENS.HOME_BTM_TAB, SCREENS.PROFILE_BTM_TAB]

/**
 * Runs after the fade. From the home tab the user stays where he is; from a trade's page he goes
 * to the profile. A route that is not known yet counts as one to leave, since undefined is not in
 * the list.
 */
function cancel() {
  close()
  if (!guestTabs.includes(rootNavigationRef.getCurrentRoute()?.name)) openProfile()
}

/** Logs in the client who has enrolled this phone. */
export function BiometricsLoginPopup() {
  const isShown = useSystem(s => s.showBiometricsLogin)
  const email = useAuth(s => s.biometricsIdentifier?.email)
  const { type, textOf } = useBiometryType()
  // The failure text is looked up on each render, so it follows the type of biometrics.
  const { isBusy, logIn, turnAway } = useSignedLogin(textOf('LoginFailed'))
  // Must stay below the hooks, which have to run while the pop-up is hidden too.
  if (!isShown) return null
  const title = translator.t('biometricsLogin.welcomeBack')
  // Goes without a fade, so all three steps happen in one press. `turnAway` comes first, to let go
  // of the log-in before the form opens.
  const logInOtherwise = () => {
    turnAway()
    close()
    openLogin()
  }
  // For the general type 'biometrics' there is no fitting picture, so the button shows its text
  // alone.
  return (
    <BiometricsSheet
      title={title}
      onCancel={turnAway}
      onCancelled={cancel}
      cancelId={idOf('cancel')}
      link={{
        id: idOf('login_with_other'),
        title: translator.t('biometricsLogin.loginWithOther'),
        onPress: logInOtherwise,
      }}
    >
      <View style={styles.user}>
        <Icon name="profile" size={36} color={colors.lightText} />
      </View>
      <CustomText isMontserrat tone="core" size="md" style={styles.email}>
        {email ?? ''}
      </CustomText>
      {isBusy ? (
        <Spinner style={styles.spinner} />
      ) : (
        <Button id={idOf('biometrics_login')} onPress={logIn} style={styles.button}>
          {type !== 'biometrics' && (
            <Icon name={type === 'faceid' ? 'face' : 'fingerprint'} size={22} color={colors.white} />
          )}
          <CustomText bold style={styles.label}>
            {textOf('LoginTitle')}
          </CustomText>
        </Button>
      )}
    </BiometricsSheet>
  )
}

/**
 * A label of one line takes 22 plus twice 10 of padding, which is 42, so `minHeight` decides. Its
 * 48 equals the spinner's height, which keeps the sheet from jumping when the two are swapped.
 */
const styles = StyleSheet.create({
  user: {
    width: 72,
    height: 72,
    borderRadius: 36,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 20,
    backgroundColor: 'rgba(128, 128, 128, 0.15)',
  },
  email: { marginTop: 12, marginBottom: 24, textAlign: 'center' },
  spinner: { height: 48 },
  button: {
    width: '100%',
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: margin.xs,
    paddingHorizontal: margin.sm,
    paddingVertical: 10,
    borderRadius,
    backgroundColor: colors.primaryColor,
  },
  label: { color: colors.white, fontSize: fontSize.md, lineHeight: 22, textAlign: 'center', flexShrink: 1 },
})
