import { type ReactNode, useEffect } from 'react'
import { Appearance, StatusBar, useColorScheme } from 'react-native'
import { systemContextStore, systemStore, type Theme, useSystem, useSystemStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, getData, storeData } from '@/core/storage'
import { useMemberRegistration } from './memberRegistration'

const themes: readonly unknown[] = ['light', 'dark', 'system'] satisfies Theme[]

/** The stored theme. The first start pins the device's scheme of that moment. */
async function restoreTheme() {
  const stored = await getData(ASYNC_STORAGE_KEY.THEME)
  if (systemContextStore.getState().theme !== 'system') return // chosen meanwhile
  const isRight = themes.includes(stored)
  const theme = isRight ? (stored as Theme) : Appearance.getColorScheme() === 'dark' ? 'dark' : 'light'
  systemContextStore.setState({ theme })
  if (!isRight) storeData(ASYNC_STORAGE_KEY.THEME, theme)
}

/** What the interface needs around the screens: the theme's status bar, the member's settings. */
export function SystemProvider({ children }: { children?: ReactNode }) {
  const theme = useSystem(s => s.theme)
  const scheme = useColorScheme()
  const statusCode = useSystemStore(s => s.systemStatusCode)
  const isDark = theme === 'dark' || (theme === 'system' && scheme === 'dark')

  useEffect(() => void restoreTheme(), [])
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new code has a second of its own.
  useEffect(() => {
    const timer = setTimeout(() => systemStore.getState().reset(), 1000)
    return () => clearTimeout(timer)
  }, [statusCode])
  useMemberRegistration()

  return (
    <>
      <StatusBar translucent backgroundColor="transparent" barStyle={isDark ? 'light-content' : 'dark-content'} />
      {children}
    </>
  )
}
