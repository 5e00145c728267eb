import type { CopyTradeProvider, CopyTradeSubscription } from '@/core/api/copyTrade/types'
import type { IbNode } from '@/core/api/records'
import { fieldHolder } from './holder'

/** What the selected trading account is on the copy-trading portal: a provider, a follower, both or neither. */
export const copyTradingStore = fieldHolder({
  adminProvider: undefined as CopyTradeProvider | undefined,
  subscriptionData: [] as CopyTradeSubscription[],
})
export const useCopyTrading = copyTradingStore
export const CopyTradingContext = copyTradingStore
export const resetCopyTradingProviderData = () =>
  copyTradingStore.setState({ adminProvider: undefined, subscriptionData: [] })

/** The introducing broker's tree and the node whose figures show. */
export const ibHomeStore = fieldHolder({
  currentSelectedIb: undefined as IbNode | undefined,
  /** A request to show another node; the home tab takes it and sets it back. */
  newSelectedIb: undefined as { aeNodeData: IbNode; forceUpdateIb: boolean } | undefined,
  aeNode: [] as IbNode[],
  /** The top of the tree is being loaded. */
  isTreeLoading: false,
  /** It hasn't come yet. Without it there are no figures, which isn't the same as an IB without trades. */
  isTreeMissing: false,
})
export const useIbHome = ibHomeStore
export const IbHomeContext = ibHomeStore
export const resetIbHomeProviderData = () => ibHomeStore.setState(ibHomeStore.getInitialState())
