import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect } from 'react'
import { config } from '@/core/config'
import { currentAccount, useAccountStage } from '@/core/state'
import { useTrade } from './useTrade'

/**
 * For a screen about one symbol: it opens with every quote of it, and each time it is covered or left, quotes come at
 * intervals again. `isWanted` holds the request back; each time it turns true, the request leaves anew.
 */
export function useStreaming(symbol: string, isWanted = true) {
  const { liveStreamRequest, restoreSymbolRateRequest } = useTrade()
  const account = useAccountStage(s => currentAccount(s).data?.accountCode)
  useEffect(() => {
    if (!account || !isWanted) return
    // The screen that this one covers gives the same symbol back in this very update: that must leave first.
    const timer = setTimeout(() => liveStreamRequest({ account, symbol }), 0)
    return () => clearTimeout(timer)
  }, [symbol, account, isWanted, liveStreamRequest])
  useFocusEffect(
    useCallback(() => {
      if (!account) return
      return () => void restoreSymbolRateRequest({ account, rate: config.SOCKET_SYMBOL_LIST_RATE })
    }, [account, restoreSymbolRateRequest]),
  )
}
