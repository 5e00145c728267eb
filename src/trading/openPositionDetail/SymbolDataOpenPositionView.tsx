/*
 * Draws the card that sums up a position: the symbol's name and code, then three equally wide
 * columns for the opening price, the closing price and the result. The live values arrive
 * ready-made in `position`, which the tab above gets from `usePosition`; only the name and the
 * theme are read here. The tab works out its limits from that same object, so the card and the
 * form under it always speak of the same quote.
 */
import { type ColorValue, StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { useAppContent } from '@/core/state'
import { appendPriceSymbol } from '@/core/util/trade'
import type { TradeOrder } from '@/gateway'
import { translator } from '@/i18n'
import { Card, CustomText, useAppTheme } from '@/ui'
import type { Position } from './usePosition'

/** The position at a glance: what it is, where it opened, where it would close, and what that would bring. */
export function SymbolDataOpenPositionView({ order, position }: { order: TradeOrder; position: Position }) {
  const { appTheme } = useAppTheme()
  const name = useAppContent(s => s.SymbolName[order.symbol])
  // Without a `color` the last style entry is false, which React Native skips, so the theme's text
  // colour stays. With one, the later entry wins.
  const figure = (value: string | number, caption: string, color?: ColorValue) => (
    <View style={styles.column}>
      <CustomText
        bold
        isMontserrat
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.figure, appTheme.coreTextColor, !!color && { color }]}
      >
        {value}
      </CustomText>
      <CustomText tone="light" style={styles.caption}>
        {caption}
      </CustomText>
    </View>
  )
  // `usePosition` puts 0 in for a price that the quote lacks. The `||` below turns that 0 into a
  // dash; `??` would let it through.
  const { quote, price, priceColor, pnl, pnlColor } = position
  return (
    <Card>
      <View style={styles.symbol}>
        <CustomText bold tone="core" size="sm">
          {name ?? ''}
        </CustomText>
        <CustomText tone="light" style={styles.caption}>
          {order.symbol.replace('-', '')}
        </CustomText>
      </View>
      <View style={styles.row}>
        {figure(order.openPrice, translator.t('closePositionTab.openPrice'))}
        {figure(price || '-', translator.t('closePositionTab.price'), priceColor)}
        {figure(appendPriceSymbol(pnl, quote.digits), translator.t('closePositionTab.pnl'), pnlColor)}
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  column: { flex: 1, gap: 2 },
  symbol: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
  figure: { fontSize: fontSize.sm, lineHeight: 20 },
  caption: { fontSize: 11, lineHeight: 15 },
})
