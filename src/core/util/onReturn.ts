import { AppState } from 'react-native'
import { onNetworkChange } from '@/platform/network'

/** Calls back when the app comes to the foreground and when the network is there again; gives what ends this. */
export function onReturn(handle: () => void) {
  // An event still reaches a listener that an earlier listener of the same event has removed.
  let isOver = false
  const appState = AppState.addEventListener('change', state => {
    if (state === 'active' && !isOver) handle()
  })
  const endNetwork = onNetworkChange(({ isConnected }) => {
    if (isConnected && !isOver) handle()
  })
  return () => {
    isOver = true
    appState.remove()
    endNetwork()
  }
}
