import { useCallback } from 'react'
import { useHoldsSelected, usePositions } from './books'
import { profitOf, useCurrency, useFiguresInFront } from './figures'
import { figuresOf, withProfit } from './profit'
import type { TradeOrder } from './protocol'
import { type QuoteOf, useQuotes } from './quotes'
import { accountSummaryStore } from './stores'

/** The position's profit in the account's currency; the gateway's last figure where the phone can't work it out. */
export function useProfit(order: TradeOrder) {
  const currency = useCurrency()
  return useQuotes(useCallback(quoteOf => profitOf(order, currency, quoteOf), [order, currency]))
}

/** Balance, equity, free margin and the like of the selected account; nothing before the gateway has told them. */
export function useAccountFigures() {
  const currency = useCurrency()
  const { data: positions, isKnown } = usePositions()
  const summaries = accountSummaryStore(({ data }) => data)
  const holdsSelected = useHoldsSelected()
  const figures = (quoteOf: QuoteOf) =>
    holdsSelected ? figuresOf(withProfit(positions, currency, quoteOf), summaries, isKnown) : undefined
  return useFiguresInFront(useCallback(figures, [holdsSelected, positions, isKnown, summaries, currency]))
}
