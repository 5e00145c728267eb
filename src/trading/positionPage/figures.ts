import { useCallback } from 'react'
import { round } from '@/core/util/round'
import { profitOf, type QuoteOf, type TradeOrder, useCurrency, useFigures } from '@/gateway'
import { sideOf } from '../rules'

/** The price at which a position would close or a pending order would fill now, and the position's profit. */
export function useFloating(order: TradeOrder, isPending: boolean) {
  const ccy = useCurrency()
  return useFigures(
    useCallback(
      (quoteOf: QuoteOf) => {
        const { bid = 0, ask = 0, digits } = quoteOf(order.symbol)
        const isAsk = (sideOf(order.cmd) === 'buy') === isPending
        const pnl = isPending ? 0 : round(profitOf(order, ccy, quoteOf) || 0, digits)
        return { price: round(isAsk ? ask : bid, digits), pnl }
      },
      [order, isPending, ccy],
    ),
  )
}
