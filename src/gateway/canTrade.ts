import { loginStore } from './connection'
import { isPriceCurrent, useIsPriceCurrent } from './quotes'

/**
 * Whether an order of the account can leave: its log-in is complete. With a symbol, for an order that is carried out at the
 * market, the price has come since then, too: nobody trades at a price that he hasn't seen.
 */
export const canTrade = (account: string, symbol?: string) =>
  loginStore.getState().account === account && (!symbol || isPriceCurrent(symbol))

export function useCanTrade(account?: string, symbol?: string) {
  const isLoggedIn = loginStore(login => !!account && login.account === account)
  const isCurrent = useIsPriceCurrent(symbol ?? '')
  return isLoggedIn && (!symbol || isCurrent)
}
