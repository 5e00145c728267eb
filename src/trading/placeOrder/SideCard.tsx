/*
 * Draws one side of the trade as a radio button with its price. It keeps no choice of its own:
 * isChosen comes from the parent and decides the border, the corner's colour and the checked
 * state, while a press is only reported through onPress.
 */
import { StyleSheet, View } from 'react-native'
import { colors, fontSize } from '@/core/palette'
import { translator } from '@/i18n'
import { Icon } from '@/images'
import { Amount, Button, CustomText, type TrackingId, useAppTheme, useIsLocked } from '@/ui'
import { textOf } from '../rules'

type Props = {
  id: TrackingId
  /** "bid" sells, "ask" buys. */
  action: 'bid' | 'ask'
  /**
   * A missing price and a price of 0 both show as "--".
   */
  price?: number
  isChosen: boolean
  onPress: () => void
}

/** One of the two sides with its price. Its colour is always the same, whatever marks rising prices elsewhere. */
export function SideCard({ id, action, price, isChosen, onPress }: Props) {
  const { isDark, appTheme } = useAppTheme()
  const ink = action === 'bid' ? colors.green : colors.primaryColor
  // The tick is drawn in either state; the colour behind it is what tells a chosen card from an
  // idle one.
  const idle = isDark ? '#4A4A4C' : '#DADADA'
  return (
    <Button
      id={id}
      customField={{ customField1: action }}
      accessibilityRole="radio"
      aria-checked={isChosen}
      disabled={useIsLocked()}
      onPress={onPress}
      pressKey={isChosen}
      style={[styles.card, appTheme.cardBgColor, { borderColor: isChosen ? colors.primaryColor : 'transparent' }]}
    >
      <CustomText bold style={[styles.side, { color: ink }]}>
        {translator.t(action === 'bid' ? 'placeOrder.sell' : 'placeOrder.buy')}
      </CustomText>
      <Amount size="xl">{price ? textOf(price) : '--'}</Amount>
      <View style={[styles.corner, { backgroundColor: isChosen ? colors.primaryColor : idle }]}>
        <Icon name="tick" size={13} color={colors.white} />
      </View>
    </Button>
  )
}

/**
 * The border keeps its width and merely turns transparent when idle, so choosing a side doesn't
 * shift the content. Hidden overflow cuts the corner mark to the card's rounding.
 */
const styles = StyleSheet.create({
  card: { flex: 1, borderRadius: 8, borderWidth: 1, padding: 14, gap: 4, overflow: 'hidden' },
  side: { fontSize: fontSize.sm, lineHeight: 20 },
  corner: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 24,
    height: 20,
    borderTopLeftRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
