import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { useAppNavigation } from '@/core/routes'
import { useAllSymbols, useStreaming } from '@/gateway'

/**
 * The gateway's name of the instrument that research writes as "EUR/USD": "EURUSD" or, on some accounts, "EURUSD-".
 * It streams while the screen is in front.
 */
export function useStrategySymbol(keywords = '') {
  const plain = keywords.replace('/', '')
  const isListed = useAllSymbols().includes(plain)
  const symbol = isListed || !plain ? plain : `${plain}-`
  useStreaming(symbol, useIsFocused() && !!symbol)

  // After a reconnection the gateway's driver looks there for what to stream.
  const { setParams } = useAppNavigation()
  useEffect(() => setParams({ symbol }), [symbol, setParams])
  return symbol
}
