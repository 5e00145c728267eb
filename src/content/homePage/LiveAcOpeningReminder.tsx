import { StyleSheet, View } from 'react-native'
import { useApplicationNotice } from '@/core/account'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useAuth } from '@/core/state'
import { type TextKey, translator } from '@/i18n'
import { Button, CustomText, useLogInEntry, useRouteName } from '@/ui'

/** Along the foot of the home tab: invites a guest in, and tells a client where an application stands. */
export function LiveAcOpeningReminder() {
  const isLoggedIn = useAuth(s => !!s.accessToken)
  const isKnown = useAuth(s => s.biometricsEnabled)
  const notice = useApplicationNotice()
  const logIn = useLogInEntry()
  const { navigate } = useAppNavigation()
  if (!isLoggedIn)
    return (
      <Bar
        text={isKnown ? 'homePage.welcomeBack' : 'homePage.loginForTrade'}
        button={{ label: 'register.login', btnKey: 'login', onPress: logIn }}
      />
    )
  if (notice === 'reviewing') return <Bar text="register.liveAcReviewing" />
  if (!notice) return null
  const onPress = () => navigate(SCREENS.REGISTER_MANUAL_VERIFY)
  const text = notice === 'inviteExpired' ? 'register.ibInviteCodeExpired' : 'register.noLiveAc'
  return <Bar text={text} button={{ label: 'register.createLiveAc', btnKey: 'create_live', onPress }} />
}

function Bar({ text, button }: { text: TextKey; button?: { label: TextKey; btnKey: string; onPress: () => void } }) {
  const screenName = useRouteName()
  return (
    <View style={styles.bar}>
      <CustomText tone="white" size={button ? 'sm' : 'xs'} style={[styles.text, !button && styles.centred]}>
        {translator.t(text)}
      </CustomText>
      {button && (
        <Button
          id={{ screenName, componentName: 'LiveAcOpeningReminder', btnKey: button.btnKey }}
          title={translator.t(button.label)}
          rounded
          onPress={button.onPress}
          style={styles.button}
          textStyle={styles.label}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 6,
    backgroundColor: '#3A3A3D',
  },
  text: { flex: 1 },
  centred: { textAlign: 'center' },
  button: { width: 'auto', minWidth: 76, maxWidth: '50%', paddingHorizontal: 14 },
  label: { fontSize: 13, lineHeight: 18, paddingVertical: 7 },
})
