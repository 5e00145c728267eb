/*
 * Renders three label-and-value rows for a symbol: the day's high, its low and a percentage
 * measured against the store's `YSTPrice`. Prices come from the gateway's quote, colours from the
 * candle display mode in the store, and layout from the `style` the caller passes in. That lets
 * the same rows fill a narrow column beside the name or a line above a lying chart.
 */
import { View } from 'react-native'
import { useTradeRelatedStore } from '@/core/state'
import { getPriceStyle } from '@/core/util/price'
import { round } from '@/core/util/round'
import { appendPriceSymbol, getAmountOfIncrease } from '@/core/util/trade'
import { useQuote } from '@/gateway'
import { translator } from '@/i18n'
import { CustomText, useAppTheme } from '@/ui'

type Props = { symbol: string; style: { row: object; label: object; value: object } }

/** The day's highest and lowest price, and the change since the last close. */
export function DayFigures({ symbol, style }: Props) {
  const { isDark, appTheme } = useAppTheme()
  const candleDisplayMode = useTradeRelatedStore(s => s.candleDisplayMode)
  const ystPrice = useTradeRelatedStore(s => s.YSTPrice)
  const quote = useQuote(symbol, whole => whole)
  const { highColor, lowColor } = getPriceStyle(candleDisplayMode)
  const { increaseNumber, increaseStyle } = getAmountOfIncrease({
    isDark,
    ystPrice,
    symbolData: quote,
    candleDisplayMode,
  })
  // A price that is missing or 0 shows as "--" instead of a number.
  const priceOf = (price?: number) => (price ? String(round(price, quote.digits)) : '--')
  const figures = [
    { label: 'high', value: priceOf(quote.high), color: highColor },
    { label: 'low', value: priceOf(quote.low), color: lowColor },
    { label: 'increase', value: `${appendPriceSymbol(increaseNumber, 2)}%`, color: increaseStyle.priceColor },
  ] as const
  // The rows come back as a bare array, so they are direct children of the caller's container and
  // take its gap and direction.
  return figures.map(({ label, value, color }) => (
    <View key={label} accessible style={style.row}>
      <CustomText
        numberOfLines={1}
        adjustsFontSizeToFit
        minimumFontScale={0.75}
        style={[style.label, appTheme.lightText]}
      >
        {translator.t(`tradeDetail.${label}`)}
      </CustomText>
      <CustomText bold isMontserrat style={[style.value, { color }]}>
        {value}
      </CustomText>
    </View>
  ))
}
