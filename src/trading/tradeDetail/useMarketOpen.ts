import { useCallback, useEffect, useRef, useState } from 'react'
import { symbolOpenTimeApi } from '@/core/api/useSymbolOpenTime'
import { untilAnswered } from '@/core/http/untilAnswered'
import { useAccountSymbols, useQuote } from '@/gateway'

/** "unreachable" while the back end doesn't say whether the market is open. */
type Market = { symbol: string; state: 'open' | 'closed' | 'unreachable' }

/**
 * The state of the symbol's market; nothing until it is known. The back end is asked until the market is open: traders
 * wait here for the opening.
 */
export function useMarketOpen(symbol: string) {
  const isListLoaded = useAccountSymbols().length > 0
  const canTrade = useQuote(symbol, quote => quote.canTrade)
  const [market, setMarket] = useState<Market>()
  const [closings, countClosing] = useState(0)
  /** The symbol whose first check has been made. The failure of a later one might pass for the answer to an order. */
  const checked = useRef<string>(undefined)
  // biome-ignore lint/correctness/useExhaustiveDependencies: after each closing it is asked anew
  useEffect(() => {
    if (!canTrade) return setMarket(undefined)
    return untilAnswered(async (_, isOver) => {
      const hiddenAlert = checked.current === symbol
      checked.current = symbol
      const outcome = await symbolOpenTimeApi.getSymbolOpenTime({ symbolName: symbol, hiddenAlert })
      const isOpen = outcome.kind === 'done' && outcome.data.isOpen
      const state = isOpen ? 'open' : outcome.kind === 'done' ? 'closed' : 'unreachable'
      if (!isOver()) setMarket({ symbol, state })
      return { kind: isOpen ? 'done' : 'lost' }
    })
  }, [symbol, canTrade, closings])
  /** A press has learnt that it is closed. */
  const closeMarket = useCallback(() => {
    setMarket({ symbol, state: 'closed' })
    countClosing(count => count + 1)
  }, [symbol])
  const known = market?.symbol === symbol ? market.state : undefined
  return { market: canTrade ? known : isListLoaded ? ('closed' as const) : undefined, closeMarket }
}
