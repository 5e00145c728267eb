import { type ReactNode, useEffect, useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { appStore, startLanguage } from '@/core/state'
import { ASYNC_STORAGE_KEY, getData } from '@/core/storage'

async function restoreScreenAwake() {
  if ((await getData(ASYNC_STORAGE_KEY.SCREEN_AWAKE)) === 'true') appStore.setState({ screenAwake: true })
}

/** The first gate of the start: nothing shows before language and settings are read and the insets have settled. */
export function AppProvider({ children }: { children?: ReactNode }) {
  const insets = useSafeAreaInsets()
  const [isRestored, setIsRestored] = useState(false)
  const [areInsetsSettled, setAreInsetsSettled] = useState(false)
  useEffect(() => appStore.setState({ appInsets: insets }), [insets])
  useEffect(() => {
    Promise.all([startLanguage(), restoreScreenAwake()]).then(() => setIsRestored(true))
    const timer = setTimeout(() => setAreInsetsSettled(true), 500)
    return () => clearTimeout(timer)
  }, [])
  return isRestored && areInsetsSettled ? children : null
}
