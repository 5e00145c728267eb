/*
 * Lays out the sell and buy buttons and, unless the mode is `TWO_STEP`, a lot field with a sheet
 * of lots between them. What a press does is decided in `useQuickTrading`; this component passes
 * it the events and draws the state that comes back. A finger going down calls `aim` and the
 * finished press calls `tap`, so the hook can judge the lot as it stood at the start. The field
 * and the sheet both feed the same lot.
 */
import { useEffect, useRef, useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { useTradeRelatedStore } from '@/core/state'
import { asTyped } from '@/core/util/typed'
import { useQuote } from '@/gateway'
import { translator } from '@/i18n'
import { ArrowDown, Button, FigureField, InputContainer, useAppTheme, useTrackingIds } from '@/ui'
import type { Side } from '../rules'
import { LotSheet } from './LotSheet'
import { SideButton } from './SideButton'
import { useQuickTrading } from './useQuickTrading'

type Props = {
  symbol: string
  /** Hidden, it keeps the lot and goes on waiting for answers. */
  isShown: boolean
  /** A press found the market closed. */
  onMarketClosed: () => void
}

/**
 * How long the sheet waits for a visible keyboard to go away before it opens.
 */
const KEYBOARD_MS = 200

/** Sell and buy at the present prices, with the lot between them where a tap sends an order. */
export function QuickTrading({ symbol, isShown, onMarketClosed }: Props) {
  const { isDark, appTheme } = useAppTheme()
  const tradeMode = useTradeRelatedStore(s => s.tradeMode)
  const quote = useQuote(symbol, whole => whole)
  const trader = useQuickTrading(symbol, onMarketClosed)
  const { lot, typeLot, onLotUpdate, leaveField, aim, press, armed, asking, sending, isWaiting, isLotFixed } = trader
  const [isChoosing, setChoosing] = useState(false)
  // Height of the row as last laid out, 0 before that. The sheet uses it to stand on top of the
  // row.
  const [height, setHeight] = useState(0)
  /** Lets each tap of a double tap through; in the other modes the buttons take one press a second. */
  const [taps, setTaps] = useState(0)

  const tap = (side: Side) => {
    // Counts even a tap that `press` ignores, so the key of the buttons changes with each one.
    setTaps(count => count + 1)
    return press(side)
  }

  // Kept so that unmounting can cancel a sheet that is still waiting to open.
  const opening = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(opening.current), [])
  const openSheet = () => {
    // Has to be read before the keyboard is dismissed, or the wait might be skipped.
    const delay = Keyboard.isVisible() ? KEYBOARD_MS : 0
    Keyboard.dismiss()
    opening.current = setTimeout(() => setChoosing(true), delay)
  }
  const idOf = useTrackingIds('TradeDetail')
  // A buyer pays the ask and a seller gets the bid. A running market check makes its side busy but
  // switches neither off, as the second tap of a double tap may still come; an order that is out
  // switches off both.
  const sideButton = (side: Side) => {
    const isBuy = side === 'buy'
    return (
      <SideButton
        id={idOf(side)}
        side={side}
        price={isBuy ? quote.ask : quote.bid}
        prevPrice={isBuy ? quote.prevAsk : quote.prevBid}
        digits={quote.digits}
        isBusy={isWaiting || sending === side || asking === side}
        isOff={isWaiting || !!sending}
        isArmed={tradeMode === 'DOUBLE_CLICK' ? armed[side] : undefined}
        onPressIn={aim}
        onPress={tap}
        pressKey={tradeMode === 'DOUBLE_CLICK' ? taps : undefined}
      />
    )
  }
  // Stands below the hooks, which must run on every draw. The component stays mounted while
  // hidden, and so keeps its lot and a running press.
  if (!isShown) return null
  return (
    <View
      onLayout={event => setHeight(event.nativeEvent.layout.height)}
      style={[styles.row, appTheme.coreBgColor, { borderTopColor: isDark ? '#404043' : '#DFE1E1' }]}
    >
      {sideButton('sell')}
      {tradeMode !== 'TWO_STEP' && (
        <View style={styles.lot}>
          <InputContainer style={styles.entry}>
            <FigureField
              value={lot}
              onChangeText={text => typeLot(asTyped(text))}
              onBlur={leaveField}
              editable={!isLotFixed}
              placeholder={translator.t('tradeDetail.lotPlaceholder')}
              accessibilityLabel={translator.t('tradeDetail.hand')}
              inputMode="decimal"
              isMontserrat={!!lot}
              bold
              unit={translator.t('tradeDetail.hand')}
              style={styles.field}
            />
          </InputContainer>
          <Button
            id={idOf('open_lot_modal')}
            accessibilityLabel={translator.t('tradeDetail.lots')}
            disabled={isLotFixed}
            onPress={openSheet}
            style={styles.open}
          >
            <View style={[styles.arrow, appTheme.cardBgColor2]}>
              <ArrowDown isDark={isDark} />
            </View>
          </Button>
          <LotSheet
            symbol={symbol}
            open={isChoosing}
            bottom={height}
            idOf={idOf}
            onClose={() => setChoosing(false)}
            onChoose={preset => {
              setChoosing(false)
              // The preset is put on the symbol's step and within its limits like a typed lot, and
              // it disarms both sides, so a double tap has to start again.
              onLotUpdate(preset)
            }}
          />
        </View>
      )}
      {sideButton('buy')}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, padding: 8, borderTopWidth: StyleSheet.hairlineWidth },
  lot: { flex: 1, minWidth: 0 },
  entry: { flexGrow: 1, paddingHorizontal: 4 },
  field: { textAlign: 'center', fontSize: fontSize.md },
  // Beside buttons that trade without asking, what is drawn takes presses around it too, down to the row's edge.
  open: { height: 44, paddingTop: 4, paddingBottom: 8, marginBottom: -8 },
  arrow: { flex: 1, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
})
