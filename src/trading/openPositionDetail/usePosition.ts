import { round } from '@/core/util/round'
import { type TradeOrder, useDollars, useProfit, useQuote } from '@/gateway'
import { useTickColor } from '../orderDetail'
import { sideOf } from '../rules'

/** A position as its last quote leaves it: what closing it would bring, in dollars, and at which price. */
export function usePosition(order: TradeOrder) {
  const quote = useQuote(order.symbol, whole => whole)
  const toDollars = useDollars()
  const profit = toDollars(useProfit(order) || 0)
  const price = round((sideOf(order.cmd) === 'buy' ? quote.bid : quote.ask) ?? 0, quote.digits)
  return {
    quote,
    price,
    priceColor: useTickColor(price, quote),
    pnl: round(profit, 3),
    pnlColor: useTickColor(profit, quote),
  }
}
export type Position = ReturnType<typeof usePosition>
