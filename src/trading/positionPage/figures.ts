import { useCallback } from 'react'
import { round } from '@/core/util/round'
import { profitOf, type QuoteOf, type TradeOrder, useCurrency, useDollars, useFiguresInFront } from '@/gateway'
import { sideOf } from '../rules'

/** The price at which a position would close or a pending order would fill now; a dash before the first quote. */
export function useFloatingPrice({ symbol, cmd }: TradeOrder, isPending: boolean) {
  const isAsk = (sideOf(cmd) === 'buy') === isPending
  return useFiguresInFront(
    useCallback(
      (quoteOf: QuoteOf) => {
        const { bid, ask, digits } = quoteOf(symbol)
        const price = isAsk ? ask : bid
        return price ? round(price, digits) : '-'
      },
      [symbol, isAsk],
    ),
  )
}

/** What the position would bring now, in dollars, as its own page tells it. */
export function useFloatingProfit(order: TradeOrder) {
  const ccy = useCurrency()
  const profit = useFiguresInFront(
    useCallback(
      (quoteOf: QuoteOf) => round(profitOf(order, ccy, quoteOf) || 0, quoteOf(order.symbol).digits),
      [order, ccy],
    ),
  )
  return useDollars()(profit)
}
