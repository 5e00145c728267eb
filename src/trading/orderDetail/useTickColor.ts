import { useRef } from 'react'
import { useTradeRelatedStore } from '@/core/state'
import { getPriceJumpingColorStyle } from '@/core/util/price'
import type { SymbolQuote } from '@/gateway'
import { useAppTheme } from '@/ui'

/** The colour of a value that a quote has moved: up, down, or plain text when that quote left it where it was. */
export function useTickColor(value: number, quote: SymbolQuote) {
  const { isDark } = useAppTheme()
  const candleDisplayMode = useTradeRelatedStore(s => s.candleDisplayMode)
  const last = useRef({ quote, value, before: value })
  if (last.current.quote !== quote) last.current = { quote, value, before: last.current.value }
  else last.current.value = value
  return getPriceJumpingColorStyle({ isDark, price: value, prevPrice: last.current.before, candleDisplayMode })
    .priceColor
}
