import { createContext, useCallback, useContext, useRef } from 'react'
import { currentAccount, useAccountStage } from '@/core/state'
import { round } from '@/core/util/round'
import { type QuoteOf, revalPlByType, type TradeOrder, useQuotes } from '@/gateway'
import { sideOf } from '../rules'

/** Whether the position tab is in front. Behind another screen its figures stand still, and no quote redraws them. */
export const InFront = createContext(true)

function useFigures<T>(derive: (quoteOf: QuoteOf) => T) {
  const isInFront = useContext(InFront)
  const last = useRef<{ figures: T }>(undefined)
  return useQuotes(
    useCallback(
      (quoteOf: QuoteOf) => {
        if (isInFront || !last.current) last.current = { figures: derive(quoteOf) }
        return last.current.figures
      },
      [isInFront, derive],
    ),
  )
}

const useCurrency = () => useAccountStage(s => currentAccount(s).data?.ccy)
const profitOf = (order: TradeOrder, ccy: string | undefined, quoteOf: QuoteOf) =>
  revalPlByType(order, ccy, {}, quoteOf) ?? order.profit

/** What the positions bring together, in the account's currency. */
export function useTotalProfit(positions: TradeOrder[]) {
  const ccy = useCurrency()
  return useFigures(
    useCallback(
      (quoteOf: QuoteOf) => positions.reduce((sum, position) => sum + (profitOf(position, ccy, quoteOf) || 0), 0),
      [positions, ccy],
    ),
  )
}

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
