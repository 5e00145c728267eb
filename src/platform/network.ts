import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network'

export type { NetworkState }

export const readNetwork = () => getNetworkStateAsync()

const handlers = new Set<{ handle: (state: NetworkState) => void }>()
let isListening = false
let last = ''

/** Calls back at every change of the network; gives the function that ends this. */
export function onNetworkChange(handle: (state: NetworkState) => void) {
  // One subscription for the life of the app: an iPhone's monitor ends with its last listener and never starts again.
  if (!isListening)
    addNetworkStateListener(state => {
      const present = JSON.stringify(state)
      if (present === last) return // Android also reports each change of the signal's strength
      last = present
      for (const each of [...handlers]) if (handlers.has(each)) each.handle(state)
    })
  isListening = true
  const entry = { handle }
  handlers.add(entry)
  return () => void handlers.delete(entry)
}
