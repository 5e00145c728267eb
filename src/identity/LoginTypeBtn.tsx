import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { borderRadius, colors, fontSize } from '@/core/palette'
import type { ContactType } from '@/core/routes'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, CustomText, useAppTheme, useRouteName } from '@/ui'

type Props = {
  type: ContactType
  setType: (type: ContactType) => void
  onPress?: () => void
  isRegisterPage?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

const tabs = ['mobile', 'email'] as const
const icons = { mobile: 'mobile', email: 'mail' } as const

/** By which of the two somebody says who he is. */
export function LoginTypeBtn({ type, setType, onPress, isRegisterPage, containerStyle }: Props) {
  const { isDark, appTheme } = useAppTheme()
  const screenName = useRouteName()
  return (
    <View role="tablist" style={[styles.row, isDark ? appTheme.cardBgColor : styles.ground, containerStyle]}>
      {tabs.map(tab => {
        const isSelected = tab === type
        const color = isSelected ? colors.white : (appTheme.coreTextColor.color as string)
        return (
          <Button
            key={tab}
            id={{ screenName, componentName: 'LoginTypeBtn', btnKey: `login_${tab}` }}
            accessibilityRole="tab"
            aria-selected={isSelected}
            onPress={() => {
              setType(tab)
              onPress?.()
            }}
            style={[styles.tab, isSelected && styles.selected]}
          >
            <Icon name={icons[tab]} size={18} color={color} />
            <CustomText bold={isSelected} numberOfLines={1} style={[styles.label, { color }]}>
              {translator.t(`register.${tab}${isRegisterPage ? 'Register' : 'Login'}`)}
            </CustomText>
          </Button>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', padding: 4, gap: 4, borderRadius: borderRadius + 4 },
  ground: { backgroundColor: colors.searchBackground },
  tab: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 40,
    paddingHorizontal: 8,
    borderRadius,
  },
  selected: { backgroundColor: colors.primaryColor },
  label: { fontSize: fontSize.sm, lineHeight: 20, flexShrink: 1 },
})
