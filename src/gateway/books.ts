// The selected account's lists for the screens. After a switch the stores hold those of the account before until the new
// one has its trade token: nobody may take that money and these positions for the new account's.
import { currentAccount, useAccountStage, useTradeRelatedStore } from '@/core/state'
import { openPositionStore, pendingOrderStore } from './stores'

export function useHoldsSelected() {
  const selected = useAccountStage(s => currentAccount(s).data?.accountCode)
  const connected = useTradeRelatedStore(s => s.tokenAccount)
  return !selected || !connected || selected === connected
}

const unknown: ReturnType<typeof openPositionStore.getState> = { data: [], isKnown: false }

/** `isKnown`: the gateway has sent the list; until then an empty one says nothing. */
export function usePositions() {
  const book = openPositionStore()
  return useHoldsSelected() ? book : unknown
}
export function usePendingOrders() {
  const book = pendingOrderStore()
  return useHoldsSelected() ? book : unknown
}

/** Open positions and pending orders together. */
export const useOrderCount = () => usePositions().data.length + usePendingOrders().data.length

/** How many positions are open in the symbol. */
export function usePositionCount(symbol: string) {
  const count = openPositionStore(({ data }) => data.filter(order => order.symbol === symbol).length)
  return useHoldsSelected() ? count : 0
}
