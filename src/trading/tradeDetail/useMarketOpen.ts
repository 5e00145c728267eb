import { useCallback, useEffect, useRef, useState } from 'react'
import { symbolOpenTimeApi } from '@/core/api/useSymbolOpenTime'
import { untilAnswered } from '@/core/http/untilAnswered'
import { numbered } from '@/core/util/latest'
import { useQuote } from '@/gateway'

/**
 * Whether the symbol can be traded now: closed until the back end has said otherwise. It is asked until the market is
 * open: traders wait here for the opening.
 */
export function useMarketOpen(symbol: string) {
  const canTrade = useQuote(symbol, quote => quote.canTrade)
  const [isMarketOpen, setOpen] = useState(false)
  const [closings, countClosing] = useState(0)
  const [checks] = useState(numbered)
  /** The symbol whose first check has been made. The failure of a later one might pass for the answer to an order. */
  const checked = useRef<string>(undefined)
  // biome-ignore lint/correctness/useExhaustiveDependencies: after each closing it is asked anew
  useEffect(() => {
    const isLatest = checks.next()
    if (!canTrade) return setOpen(false)
    const endAsking = untilAnswered(async () => {
      const hiddenAlert = checked.current === symbol
      checked.current = symbol
      const outcome = await symbolOpenTimeApi.getSymbolOpenTime({ symbolName: symbol, hiddenAlert })
      const isOpen = outcome.kind === 'done' && outcome.data.isOpen
      if (isLatest()) setOpen(isOpen)
      return { kind: isOpen ? 'done' : 'lost' }
    })
    return () => {
      endAsking()
      checks.end()
    }
  }, [symbol, canTrade, checks, closings])
  /** A press has learnt that it is closed. */
  const closeMarket = useCallback(() => {
    setOpen(false)
    countClosing(count => count + 1)
  }, [])
  return { isMarketOpen, closeMarket }
}
