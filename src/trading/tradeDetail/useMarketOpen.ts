import { useCallback, useEffect, useState } from 'react'
import { symbolOpenTimeApi } from '@/core/api/useSymbolOpenTime'
import { untilAnswered } from '@/core/http/untilAnswered'
import { numbered } from '@/core/util/latest'
import { useQuote } from '@/gateway'

/** Whether the symbol can be traded now: closed until the back end has said otherwise. */
export function useMarketOpen(symbol: string) {
  const canTrade = useQuote(symbol, quote => quote.canTrade)
  const [isMarketOpen, setOpen] = useState(false)
  const [checks] = useState(numbered)
  useEffect(() => {
    const isLatest = checks.next()
    if (!canTrade) return setOpen(false)
    const endAsking = untilAnswered(async hiddenAlert => {
      const { kind } = await symbolOpenTimeApi.getSymbolOpenTime({
        symbolName: symbol,
        hiddenAlert,
        successAction: ({ isOpen }) => isLatest() && setOpen(isOpen),
        failAction: () => isLatest() && setOpen(false),
      })
      return { kind: kind === 'done' ? kind : 'lost' } // a refusal doesn't tell whether it is open, either
    })
    return () => {
      endAsking()
      checks.end()
    }
  }, [symbol, canTrade, checks])
  /** A press has learnt that it is closed. */
  const closeMarket = useCallback(() => {
    checks.end()
    setOpen(false)
  }, [checks])
  return { isMarketOpen, closeMarket }
}
