/*
 * Holds the children back until the stored language and the keep-awake setting have been read, and
 * copies the safe-area insets into the app store. The insets don't wait for the gate, so they are
 * in the store before the children first render.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { appStore, startLanguage } from '@/core/state'
import { ASYNC_STORAGE_KEY, getData } from '@/core/storage'

async function restoreScreenAwake() {
  if ((await getData(ASYNC_STORAGE_KEY.SCREEN_AWAKE)) === 'true') appStore.setState({ screenAwake: true })
}

/** The first gate of the start: nothing runs before language and settings are read. */
export function AppProvider({ children }: { children?: ReactNode }) {
  const insets = useSafeAreaInsets()
  const [isRestored, setIsRestored] = useState(false)
  useEffect(() => appStore.setState({ appInsets: insets }), [insets])
  useEffect(() => {
    Promise.all([startLanguage(), restoreScreenAwake()]).then(() => setIsRestored(true))
  }, [])
  return isRestored ? children : null
}
