// What the gateway says of the trading account. Each list is replaced whole whenever it changes.
import { tradingStores } from '@/core/state'
import { holder } from '@/core/state/holder'
import type { TradeOrder, TradingAccountSummary } from './protocol'
import { resetAllSymbolStores } from './quotes'
import { forgetReplies } from './replies'

/** `isKnown`: the gateway has sent the list since the last log-in. Until then an empty one says nothing. */
const list = <T>() => holder(() => ({ data: [] as T[], isKnown: false }))
type Row = Record<string, unknown>

/** Its first record counts. */
export const accountSummaryStore = list<TradingAccountSummary>()
export const openPositionStore = list<TradeOrder>()
export const pendingOrderStore = list<TradeOrder>()
export const liquidationStore = list<Row>()
export const moneyInOutStore = list<Row>()
export const creditInOutStore = list<Row>()

const lists: { setState: (next: { data: never[]; isKnown: false }) => void }[] = [
  accountSummaryStore,
  openPositionStore,
  liquidationStore,
  pendingOrderStore,
  moneyInOutStore,
  creditInOutStore,
]
export const emptyLists = () => {
  for (const store of lists) store.setState({ data: [], isKnown: false })
}

/** Nothing of an earlier account stays but the symbols' contracts. */
export function resetAllStores() {
  resetAllSymbolStores()
  emptyLists()
  forgetReplies()
}
tradingStores.reset = resetAllStores
