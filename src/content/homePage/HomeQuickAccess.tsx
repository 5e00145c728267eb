import { StyleSheet, View } from 'react-native'
import { openListing } from '@/core/inboxListing'
import { colors } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { authStore } from '@/core/state'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText, useAppTheme, useCsChat, useHasLargeFonts, useRouteName, warn } from '@/ui'

const entries = [
  { key: 'about_us', label: 'companyInfo', icon: 'bank' },
  { key: 'rules', label: 'contractDetails', icon: 'document' },
  { key: 'promotion', label: 'activityCenter', icon: 'gift' },
  { key: 'live_chat', label: 'customerService', icon: 'service' },
] as const

const askToLogIn = (logIn: () => void) =>
  warn({
    title: translator.t('common.kindlyReminder'),
    description: translator.t('promotionLoginPopup.hint'),
    confirmBtnText: translator.t('common.login'),
    onConfirm: logIn,
  })

export function HomeQuickAccess() {
  const { isDark, appTheme } = useAppTheme()
  const isLarge = useHasLargeFonts()
  const navigation = useAppNavigation()
  const screenName = useRouteName()
  const actions = {
    about_us: () => navigation.navigate(SCREENS.COMPANY_INFO),
    rules: () => navigation.navigate(SCREENS.CONTRACT_DETAILS_LIST),
    promotion: () =>
      authStore.getState().accessToken
        ? openListing('PROMOTION', navigation)
        : askToLogIn(() => navigation.navigate(SCREENS.AUTH, { screen: SCREENS.LOGIN_BY_OTP })),
    live_chat: useCsChat(),
  }
  return (
    <View style={[styles.row, isLarge && styles.wraps]}>
      {entries.map(({ key, label, icon }) => (
        <Button
          key={key}
          id={{ screenName, componentName: 'HomeQuickAccess', btnKey: 'home_quick_access' }}
          customField={{ customField1: key }}
          onPress={actions[key]}
          style={[styles.button, isLarge && styles.half]}
        >
          <View style={[styles.tile, appTheme.cardBgColor]}>
            <Icon name={icon} size={26} color={isDark ? colors.ibModeBtnPrimaryColor : colors.primaryColor} />
          </View>
          <CustomText tone="core" size="xs" style={styles.label}>
            {translator.t(`homePage.quickAccess.${label}`)}
          </CustomText>
        </Button>
      ))}
    </View>
  )
}

const TILE = 48
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', paddingHorizontal: 8, paddingBottom: 12 },
  wraps: { flexWrap: 'wrap', rowGap: 12 },
  half: { flexBasis: '50%', maxWidth: '50%' },
  button: { flex: 1, maxWidth: TILE + 40, alignItems: 'center', gap: 6 },
  tile: { width: TILE, height: TILE, alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
  label: { maxWidth: '100%', lineHeight: 16, textAlign: 'center' },
})
