/*
 * Draws a pair of tabs, mobile and email, and marks the one that equals `type`. It keeps no choice
 * of its own: a press only calls `onChoose`, and the mark moves once the parent passes the new
 * `type`. Labels and tracking ids come from functions that are called once per tab.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { borderRadius, colors, fontSize } from '@/core/palette'
import type { ContactType } from '@/core/routes'
import { Icon } from '@/images'
import { Button, CustomText, type TrackingId, useAppTheme, useIsLocked } from '@/ui'

type Props = {
  type: ContactType
  /**
   * Called on every press, also on the tab that is already selected.
   */
  onChoose: (type: ContactType) => void
  titleOf: (type: ContactType) => string
  idOf: (type: ContactType) => TrackingId
  customFieldOf?: (type: ContactType) => Record<string, unknown>
  style?: StyleProp<ViewStyle>
}

/**
 * The icon for email has another name than the contact type, hence the map.
 */
const icons = { mobile: 'mobile', email: 'mail' } as const

/** By mobile number or by e-mail address. */
export function ContactTabs({ type, onChoose, titleOf, idOf, customFieldOf, style }: Props) {
  const { isDark, appTheme } = useAppTheme()
  // While locked, neither tab can be pressed.
  const isLocked = useIsLocked()
  return (
    <View role="tablist" style={[styles.row, isDark ? appTheme.cardBgColor : styles.ground, style]}>
      {(['mobile', 'email'] as const).map(tab => {
        const isSelected = tab === type
        // White is for the filled background of the selected tab; the other follows the theme's
        // text colour.
        const color = isSelected ? colors.white : (appTheme.coreTextColor.color as string)
        return (
          <Button
            key={tab}
            id={idOf(tab)}
            customField={customFieldOf?.(tab)}
            accessibilityRole="tab"
            aria-selected={isSelected}
            disabled={isLocked}
            onPress={() => onChoose(tab)}
            style={[styles.tab, isSelected && styles.selected]}
          >
            <Icon name={icons[tab]} size={18} color={color} />
            <CustomText bold={isSelected} numberOfLines={1} style={[styles.label, { color }]}>
              {titleOf(tab)}
            </CustomText>
          </Button>
        )
      })}
    </View>
  )
}

/**
 * The row's radius is the tab's plus the 4 of padding between them, so the two curves run
 * parallel.
 */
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
