import { createContext, useCallback, useContext, useRef } from 'react'
import { currentAccount, useAccountStage } from '@/core/state'
import { inDollars, revalPlByType } from './profit'
import type { TradeOrder } from './protocol'
import { type QuoteOf, useQuotes } from './quotes'

/** Whether a screen is in front. Behind another screen its figures stand still, and no quote redraws them. */
export const InFront = createContext(true)

/** `useQuotes` that rests while `InFront` says so. */
export function useFiguresInFront<T>(derive: (quoteOf: QuoteOf) => T) {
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

export const useCurrency = () => useAccountStage(s => currentAccount(s).data?.ccy)

/** Some screens name the dollar with each amount: gives what an amount in the account's currency is in dollars. */
export function useDollars() {
  const ccy = useCurrency()
  return (amount: number) => inDollars(amount, ccy)
}

/** By the prices of the moment; as the gateway last told it where they are missing. */
export const profitOf = (order: TradeOrder, ccy: string | undefined, quoteOf: QuoteOf) =>
  revalPlByType(order, ccy, {}, quoteOf) ?? order.profit

/** What the positions bring together, in dollars. */
export function useTotalProfit(positions: TradeOrder[]) {
  const ccy = useCurrency()
  const total = useFiguresInFront(
    useCallback(
      (quoteOf: QuoteOf) => positions.reduce((sum, position) => sum + (profitOf(position, ccy, quoteOf) || 0), 0),
      [positions, ccy],
    ),
  )
  return inDollars(total, ccy)
}
