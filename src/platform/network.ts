import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network'

export type { NetworkState }

export const readNetwork = () => getNetworkStateAsync()

/** Calls back at every change of the network; gives the function that ends this. */
export function onNetworkChange(handle: (state: NetworkState) => void) {
  const subscription = addNetworkStateListener(handle)
  return () => subscription.remove()
}
