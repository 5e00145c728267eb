import { NavigationRouteContext } from '@react-navigation/native'
import { useContext } from 'react'
import { holder } from '@/core/state/holder'

/** How many runs of each screen are out. */
const lockStore = holder(() => ({ runs: {} as Partial<Record<string, number>> }))

export const useScreenKey = () => useContext(NavigationRouteContext)?.key ?? ''

function count(screen: string, by: number) {
  const { [screen]: held = 0, ...others } = lockStore.getState().runs
  lockStore.setState({ runs: held + by > 0 ? { ...others, [screen]: held + by } : others })
}

/** Locks the values of a screen, its sheets included, until the given function is called. */
export function lock(screen: string) {
  count(screen, 1)
  let isLocked = true
  return () => {
    if (isLocked) count(screen, -1)
    isLocked = false
  }
}

/**
 * Whether the screen around is sending what its fields hold. They mustn't change then: the user would confirm one value
 * and read another. The shared fields ask by themselves.
 */
export function useIsLocked() {
  const screen = useScreenKey()
  return lockStore(s => !!s.runs[screen])
}
