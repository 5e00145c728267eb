export { AppStateMiddleware } from './AppStateMiddleware'
export { useOrderCount, usePendingOrders, usePositionCount, usePositions } from './books'
export { canTrade, useCanTrade } from './canTrade'
export { socketInitTimeStore, useTime } from './clock'
export { isReady, loginStore, SocketContext } from './connection'
export { InFront, profitOf, useCurrency, useDollars, useFiguresInFront, useTotalProfit } from './figures'
export { beforeOrder, isOrderOut, type OrderResult, type OrderSubject, sendOrder, useOrderOut } from './orders'
export { CCY, getEquity, revalPlByType } from './profit'
export * from './protocol'
export {
  getAllSupportedSymbols,
  type QuoteOf,
  readQuote,
  useAccountSymbols,
  useAllSymbols,
  useQuote,
  useQuotes,
  useSymbols,
} from './quotes'
export { onReply, type Reply, useReplies, useSocketResponse } from './replies'
export { SocketProvider } from './SocketProvider'
export {
  accountSummaryStore,
  openPositionStore,
  pendingOrderStore,
  resetAllStores,
} from './stores'
export { TradingMessageHandler } from './TradingMessageHandler'
export { listOfGateway, mt4Identifier, servicePath } from './tradeToken'
export { showTradingToast } from './tradingToast'
export { useAccountFigures, useProfit } from './useAccount'
export { useChart } from './useChart'
export { useStreaming } from './useStreaming'
export { useTrade } from './useTrade'
