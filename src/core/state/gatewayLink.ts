import { holder } from './holder'

/** What the trading gateway shows to code that stands below it. */
export const gatewayLinkStore = holder(() => ({
  status: 'pending' as 'pending' | 'connected' | 'disconnect',
  /** Whose connection it is, or is about to be; nothing while none can be had. */
  serves: undefined as { user?: number; account: string } | undefined,
}))

/** The gateway puts in its own: a log-in starts with empty trading stores. */
export const tradingStores = { reset: () => {} }
