import { useTradeRelatedStore } from '@/core/state'
import { appendPriceSymbol, getAmountOfIncrease } from '@/core/util/trade'
import type { SymbolQuote } from '@/gateway'
import { useAppTheme } from '@/ui'

/** How far the mid price is from the last close: the figure in per cent, its text ("+0.25%") and its colours. */
export function useDailyChange(symbolData: Pick<SymbolQuote, 'symbol' | 'bid' | 'ask'>) {
  const { isDark } = useAppTheme()
  const ystPrice = useTradeRelatedStore(s => s.YSTPrice)
  const candleDisplayMode = useTradeRelatedStore(s => s.candleDisplayMode)
  const change = getAmountOfIncrease({ isDark, isSolidColor: true, ystPrice, symbolData, candleDisplayMode })
  return {
    percent: change.increaseNumber,
    text: `${appendPriceSymbol(change.increaseNumber, 2)}%`,
    ...change.increaseStyle,
  }
}
