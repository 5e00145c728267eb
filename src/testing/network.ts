import type { NetworkState } from '@/platform/network'

let state: NetworkState = { isConnected: true }
const listeners = new Set<(state: NetworkState) => void>()

/** Stands in for the network monitor: `network.set({ isConnected: false })`. */
export const network = {
  set(next: NetworkState) {
    state = next
    for (const tell of [...listeners]) tell(next)
  },
}
export const readNetwork = async () => state
export function onNetworkChange(handle: (state: NetworkState) => void) {
  listeners.add(handle)
  return () => void listeners.delete(handle)
}
