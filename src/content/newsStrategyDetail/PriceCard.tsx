/*
 * Draws the pressable card of an article's pair, with the change of the day and the last move of
 * the price. One quote feeds both figures: `useDailyChange` gives the first with its colour,
 * `tickOf` the second. The symbol finds the quote and the instrument's name, while the keywords
 * are only shown.
 */
import { StyleSheet, View } from 'react-native'
import { borderRadius } from '@/core/palette'
import { useAppContent } from '@/core/state'
import { round } from '@/core/util/round'
import { appendPriceSymbol } from '@/core/util/trade'
import { type SymbolQuote, useFiguresInFront } from '@/gateway'
import { ArrowRight, Button, CustomText, type TrackingId, useAppTheme, useHasLargeFonts, usePriceStyle } from '@/ui'
import { useDailyChange } from '../useDailyChange'

/** The last move of the mid price; 0 at the first quote. */
function tickOf({ bid, ask, prevBid, prevAsk, digits }: SymbolQuote) {
  // If one of the four prices is absent or 0, a mid price would be far off and the move would look
  // like a huge jump.
  if (!bid || !ask || !prevBid || !prevAsk) return 0
  // Both mids are rounded to the symbol's digits first, so that the move is the difference of two
  // prices as they would be shown. With 5 digits, 1.09998/1.10002 followed by 1.10010/1.10014
  // gives 1.1 and 1.10012, a move of 0.00012; the outer rounding removes what the subtraction of
  // floats leaves behind.
  return round(round((bid + ask) / 2, digits) - round((prevBid + prevAsk) / 2, digits), 5)
}

type Props = { symbol: string; keywords?: string; id: TrackingId; onPress: () => void }

/** The article's instrument with its change of the day and its last move. */
export function PriceCard({ symbol, keywords = '', id, onPress }: Props) {
  const { isDark, appTheme } = useAppTheme()
  // With large fonts the name takes a whole line, and the figures and the arrow wrap to the right
  // beneath it.
  const isLarge = useHasLargeFonts()
  const name = useAppContent(s => s.SymbolName[symbol])
  const { highColor, lowColor } = usePriceStyle()
  const quote = useFiguresInFront(quoteOf => quoteOf(symbol))
  const change = useDailyChange(quote)
  // At 0 the figure keeps the colour of its tone; only a real move takes the high or the low
  // colour.
  const tick = tickOf(quote)
  return (
    <Button id={id} onPress={onPress} style={[styles.card, isLarge && styles.wraps, appTheme.cardBgColor]}>
      <CustomText bold tone="core" size="sm" style={isLarge ? styles.whole : styles.name}>
        {name ? `${keywords}(${name})` : keywords}
      </CustomText>
      <View style={styles.figures}>
        <CustomText isMontserrat bold size="sm" style={{ color: change.priceColor }}>
          {change.text}
        </CustomText>
        <CustomText
          isMontserrat
          tone="core"
          size="xs"
          style={[styles.tick, !!tick && { color: tick > 0 ? highColor : lowColor }]}
        >
          {appendPriceSymbol(tick, 5)}
        </CustomText>
      </View>
      <ArrowRight isDark={isDark} />
    </Button>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, borderRadius },
  name: { flex: 1 },
  figures: { flexDirection: 'row', alignItems: 'baseline', gap: 4 },
  wraps: { flexWrap: 'wrap', justifyContent: 'flex-end' },
  whole: { width: '100%' },
  tick: { minWidth: 62, textAlign: 'right' }, // so that the card stands still while the figure changes its length
})
