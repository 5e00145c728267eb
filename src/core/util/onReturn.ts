import { AppState } from 'react-native'
import { onNetworkChange } from '@/platform/network'

/** Calls back when the app comes to the foreground and when the network is there again; gives what ends this. */
export function onReturn(handle: () => void) {
  const appState = AppState.addEventListener('change', state => {
    if (state === 'active') handle()
  })
  const endNetwork = onNetworkChange(({ isConnected }) => {
    if (isConnected) handle()
  })
  return () => {
    appState.remove()
    endNetwork()
  }
}
