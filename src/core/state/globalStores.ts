import { SYSTEM_STATUS_CODE } from '@/core/constants'
import { ASYNC_STORAGE_KEY, storeData } from '@/core/storage'
import { holder } from './holder'

type Update<Fields> = { update: <K extends keyof Fields>(field: K, value: Fields[K]) => void }

export const defaultSystemStoreState = { systemStatusCode: SYSTEM_STATUS_CODE.NORMAL as number }
/** The last app-wide failure to get or renew a trade token. */
export const systemStore = holder(() => ({
  ...defaultSystemStoreState,
  reset: () => systemStore.setState(defaultSystemStoreState),
}))
export const useSystemStore = systemStore

export type TradeMode = 'TWO_STEP' | 'SINGLE_CLICK' | 'DOUBLE_CLICK'
export type CandleDisplayMode = 'RED_UP_GREEN_DOWN' | 'GREEN_UP_RED_DOWN'
type TradeRelated = {
  tradeToken?: string
  /** Whose it is: during a switch, the token of the account before is still there. */
  tokenAccount?: string
  tradeMode: TradeMode
  candleDisplayMode: CandleDisplayMode
  /** Yesterday's closing prices by symbol, as the gateway delivers them. */
  YSTPrice: Record<string, Record<string, unknown>>
  /** Raised through `update`; it stays up until the connection is made. */
  shouldReconnectSocket: boolean
  /** How often it has been raised, also while it was up. */
  reconnectRequests: number
}
export const defaultTradeRelatedStoreState: TradeRelated = {
  tradeToken: undefined,
  tokenAccount: undefined,
  tradeMode: 'TWO_STEP',
  candleDisplayMode: 'RED_UP_GREEN_DOWN',
  YSTPrice: {},
  shouldReconnectSocket: false,
  reconnectRequests: 0,
}
const storedSettings: Partial<Record<keyof TradeRelated, string>> = {
  tradeMode: ASYNC_STORAGE_KEY.TRADE_MODE,
  candleDisplayMode: ASYNC_STORAGE_KEY.CANDLE_DISPLAY_MODE,
}
export const tradeRelatedStore = holder<TradeRelated & Update<TradeRelated>>(() => ({
  ...defaultTradeRelatedStoreState,
  update: (field, value) => {
    const key = storedSettings[field]
    if (key && typeof value === 'string') storeData(key, value)
    const isRequest = field === 'shouldReconnectSocket' && !!value
    tradeRelatedStore.setState(({ reconnectRequests }) => ({
      [field]: value,
      reconnectRequests: reconnectRequests + Number(isRequest),
    }))
  },
}))
export const useTradeRelatedStore = tradeRelatedStore

type SocketRelated = { error?: number }
export const defaultSocketRelatedStoreState: SocketRelated = { error: undefined }
/** The last gateway error of the connection itself. */
export const socketRelatedStore = holder<SocketRelated & Update<SocketRelated>>(() => ({
  ...defaultSocketRelatedStoreState,
  update: (field, value) => socketRelatedStore.setState({ [field]: value }),
}))
export const useSocketRelatedStore = socketRelatedStore

export type Route = {
  name: string
  key?: string
  params?: object
  state?: { index?: number; routes: Route[] }
}
type Navigation = { navigationRoutes?: Route[] }
export const defaultNavigationStoreState: Navigation = { navigationRoutes: undefined }
/** The root navigator's routes after the last change. */
export const navigationStore = holder<Navigation & Update<Navigation>>(() => ({
  ...defaultNavigationStoreState,
  update: (field, value) => navigationStore.setState({ [field]: value }),
}))
export const useNavigationStore = navigationStore
