import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { useAppNavigation } from '@/core/routes'
import { useAccountSymbols, useAllSymbols, useQuote, useQuotes, useStreaming } from '@/gateway'

/**
 * The gateway's name of the instrument that research writes as "EUR/USD": "EURUSD" or, on some accounts, "EURUSD-"; and
 * whether the selected account trades it. It streams while the screen is in front.
 */
export function useStrategySymbol(keywords = '') {
  const plain = keywords.replace('/', '')
  const ofAccount = useAccountSymbols()
  const ofAnyAccount = useAllSymbols()
  const listed = ofAccount.length ? ofAccount : ofAnyAccount // a reconnection has no list for a moment
  // Beside the pair that is traded, a server may list the plain one only to convert profits with it.
  const isForConversion = useQuotes(quoteOf => !quoteOf(plain).canTrade && quoteOf(`${plain}-`).canTrade)
  const symbol = !plain || (listed.includes(plain) && !isForConversion) ? plain : `${plain}-`
  useStreaming(symbol, useIsFocused() && !!symbol)

  // After a reconnection the gateway's driver looks there for what to stream.
  const { setParams } = useAppNavigation()
  useEffect(() => setParams({ symbol }), [symbol, setParams])
  const canTrade = useQuote(symbol, quote => quote.canTrade) && listed.includes(symbol)
  return { symbol, canTrade }
}
