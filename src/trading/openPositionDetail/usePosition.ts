import { useTradeRelatedStore } from '@/core/state'
import { getPriceJumpingColorStyle } from '@/core/util/price'
import { round } from '@/core/util/round'
import { type TradeOrder, useDollars, useProfit, useQuote } from '@/gateway'
import { useAppTheme } from '@/ui'
import { sideOf } from '../rules'
import { useProfitColor } from '../useProfitColor'

/** A position as its last quote leaves it: what closing it would bring, in dollars, and at which price. */
export function usePosition(order: TradeOrder) {
  const { isDark } = useAppTheme()
  const candleDisplayMode = useTradeRelatedStore(s => s.candleDisplayMode)
  const quote = useQuote(order.symbol, whole => whole)
  const toDollars = useDollars()
  const isBuy = sideOf(order.cmd) === 'buy'
  const price = round((isBuy ? quote.bid : quote.ask) ?? 0, quote.digits)
  const prevPrice = round((isBuy ? quote.prevBid : quote.prevAsk) ?? 0, quote.digits)
  const pnl = round(toDollars(useProfit(order) || 0), 3)
  return {
    quote,
    price,
    /** That of its last move. */
    priceColor: getPriceJumpingColorStyle({ isDark, price, prevPrice, candleDisplayMode }).priceColor,
    pnl,
    pnlColor: useProfitColor()(pnl),
  }
}
export type Position = ReturnType<typeof usePosition>
