import { useEffect, useRef } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { useTradeRelatedStore } from '@/core/state'
import { getPriceJumpingColorStyle, type PriceMoveStyle } from '@/core/util/price'
import { round } from '@/core/util/round'
import { translator } from '@/i18n'
import { Button, CustomText, type TrackingId, useAppTheme } from '@/ui'
import { type Side, textOf } from '../rules'
import { useSteady } from '../useSteady'

type Props = {
  id: TrackingId
  side: Side
  price?: number
  prevPrice?: number
  digits: number
  /** An order of this side is out or about to leave, or can't leave yet. */
  isBusy: boolean
  /** One of either side is out, or none can leave yet. */
  isOff: boolean
  /** The next press sends the order. Only screen readers are told. */
  isArmed?: boolean
  onPressIn: () => void
  onPress: (side: Side) => unknown
  pressKey?: unknown
}

/** In a browser a press would take the focus from the lot field, which would round its lot under the finger. */
const leavesFocus = { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() }

/** Sells or buys at the price that it shows, in the colours of that price's last move. */
export function SideButton(props: Props) {
  const { id, side, price, prevPrice, digits, isBusy, isOff, isArmed, onPressIn, onPress, pressKey } = props
  const { isDark, appTheme } = useAppTheme()
  const candleDisplayMode = useTradeRelatedStore(s => s.candleDisplayMode)
  const lastMove = useRef<PriceMoveStyle>(undefined)
  const look = getPriceJumpingColorStyle({
    isDark,
    price: price && round(price, digits),
    prevPrice: prevPrice && round(prevPrice, digits),
    candleDisplayMode,
    prevStyle: lastMove.current,
  })
  useEffect(() => {
    if (look.backgroundColor) lastMove.current = look
  })
  return (
    <Button
      id={id}
      disabled={isOff || !price} // nobody trades at a price that he can't see
      aria-busy={isBusy}
      isChosen={isArmed}
      {...leavesFocus}
      onPressIn={onPressIn}
      onPress={useSteady(() => onPress(side))}
      pressKey={pressKey}
      style={[
        styles.button,
        appTheme.cardBgColor2,
        { backgroundColor: look.backgroundColor },
        isOff && !isBusy && styles.off,
      ]}
    >
      <CustomText
        bold
        isMontserrat
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.price, { color: look.color }]}
      >
        {price ? textOf(round(price, digits)) : '--'}
      </CustomText>
      <View style={styles.row}>
        <CustomText style={[styles.side, { color: look.color }]}>{translator.t(`tradeDetail.${side}`)}</CustomText>
        {isBusy && <ActivityIndicator size="small" color={look.color} style={styles.spinner} />}
      </View>
    </Button>
  )
}

const styles = StyleSheet.create({
  button: {
    flex: 1,
    minWidth: 0,
    minHeight: 64,
    borderRadius: 6,
    padding: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
  price: { fontSize: fontSize.xl, lineHeight: 26 },
  side: { fontSize: fontSize.xs, lineHeight: 18 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  spinner: { height: 18 },
  off: { opacity: 0.5 },
})
