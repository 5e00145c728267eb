/*
 * Draws a wrapping grid of buttons from one constant table, and a press navigates to the route of
 * its entry without parameters. The table fixes order, icons and badges, while the theme decides
 * the colours and the font size decides how many buttons share a row.
 */
import { StyleSheet, View } from 'react-native'
import { colors, flex } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText, useAppTheme, useHasLargeFonts } from '@/ui'

/**
 * Titles are translation keys, looked up while rendering, so the table holds no text of a fixed
 * language. Routes double as React keys and must therefore be unique here. `as const` keeps both
 * as literal types for navigate and t.
 */
const targets = [
  { route: SCREENS.IB_OPEN_LINK, title: 'ibHome.ibLink', icon: 'tree', isLink: true },
  { route: SCREENS.CLIENT_OPEN_LINK, title: 'ibHome.clientLink', icon: 'profile', isLink: true },
  { route: SCREENS.IB_AC_OPEN_PROGRESS, title: 'ibHome.ibProgress', icon: 'document', isLink: false },
  { route: SCREENS.CLIENT_AC_OPEN_PROGRESS, title: 'ibHome.clientProgress', icon: 'clock', isLink: false },
] as const

/** The ways to the two link builders and the two searches. */
export function IBHomeQuickAccess() {
  const { isDark, appTheme } = useAppTheme()
  const isLarge = useHasLargeFonts()
  const { navigate } = useAppNavigation()
  return (
    <View style={styles.grid}>
      {targets.map(({ route, title, icon, isLink }) => (
        <Button
          key={route}
          onPress={() => navigate(route)}
          style={[styles.button, isLarge && styles.whole, appTheme.cardBgColor]}
        >
          <View style={[styles.disc, { backgroundColor: isDark ? '#4A2C2F' : '#FFE9EB' }]}>
            <Icon name={icon} size={20} color={colors.ibModeBtnPrimaryColor} />
          </View>
          <CustomText tone="core" size="xs" style={styles.title}>
            {translator.t(title)}
          </CustomText>
          {isLink && (
            <View style={styles.badge}>
              <Icon name="link" size={11} color={colors.white} />
            </View>
          )}
        </Button>
      ))}
    </View>
  )
}

/**
 * A basis of 40% puts two buttons in a row, since a third would need 120%, and flexGrow stretches
 * them over what is left. `whole` follows `button` in the style array, so with large fonts its
 * 100% wins and each button gets its own row. The badge repeats the radius of 8 to fit the
 * button's corner.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  button: { ...flex.row, flexGrow: 1, flexBasis: '40%', gap: 8, minHeight: 64, padding: 10, borderRadius: 8 },
  whole: { flexBasis: '100%' },
  disc: { ...flex.center, width: 34, height: 34, borderRadius: 17 },
  title: { flex: 1, marginRight: 4, lineHeight: 16 },
  badge: {
    ...flex.center,
    position: 'absolute',
    top: 0,
    right: 0,
    width: 18,
    height: 15,
    borderTopRightRadius: 8,
    borderBottomLeftRadius: 8,
    backgroundColor: colors.ibModeBtnPrimaryColor,
  },
})
