/*
 * Draws the star that makes a symbol a favourite or drops it again. The button has no state of its
 * own: it reads the shared store, which toggleFavourite changes before it writes to storage, so
 * the star turns at once.
 */
import { StyleSheet, View } from 'react-native'
import { colors } from '@/core/palette'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, type TrackingId, useAppTheme } from '@/ui'
import { toggleFavourite, useIsFavourite, type Visit } from './favourites'

export const IconStarActive = () => <Icon name="starFull" size={16} color={colors.primaryColor} />

/**
 * The same filled icon as the active star; on a light theme it is black at an opacity of 0.2,
 * which looks grey.
 */
export const IconStar = ({ isDark }: { isDark: boolean }) => (
  <View style={!isDark && styles.faint}>
    <Icon name="starFull" size={16} color={isDark ? colors.smallBtnDisabled : colors.black} />
  </View>
)

/**
 * Pass the same visit array for all presses of a visit: toggleFavourite extends it in place, and a
 * star given back finds its old position through it.
 */
type Props = { id: TrackingId; customField?: Record<string, unknown>; symbol: string; visit?: Visit }

/** Shows whether a symbol is among the favourites, and changes that. */
export function StarButton({ id, customField, symbol, visit }: Props) {
  const { isDark } = useAppTheme()
  const isStarred = useIsFavourite(symbol)
  return (
    <Button
      id={id}
      customField={customField}
      accessibilityLabel={`${translator.t('tabs.selfChoice')} ${symbol}`}
      accessibilityRole="checkbox"
      aria-checked={isStarred}
      onPress={() => toggleFavourite(symbol, visit)}
      pressKey={isStarred}
      style={styles.button}
    >
      {isStarred ? <IconStarActive /> : <IconStar isDark={isDark} />}
    </Button>
  )
}

const styles = StyleSheet.create({ faint: { opacity: 0.2 }, button: { padding: 10 } })
