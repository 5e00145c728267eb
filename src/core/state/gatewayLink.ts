import { holder } from './holder'

/** What the trading gateway shows to code that stands below it. */
export const gatewayLinkStore = holder(() => ({
  status: 'pending' as 'pending' | 'connected' | 'disconnect',
}))

/** The gateway puts in its own: a log-in starts with empty trading stores. */
export const tradingStores = { reset: () => {} }
