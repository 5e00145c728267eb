import { BackHandler } from 'react-native'

export type Moves = {
  canGoBack: () => boolean
  goBack: () => void
  /** Calls back after each move between screens; gives what ends this. */
  onMove: (handle: () => void) => () => void
}

/** A phone's own back button and gesture reach the screens by themselves. */
export const followBackButton =
  (_moves: Moves): (() => void) =>
  () => {}

let openDialogs = 0

/** What lies above the screens gets the back button before them, the last opened first. Gives what ends this. */
export function onBackButton(close: () => void) {
  openDialogs += 1
  const listener = BackHandler.addEventListener('hardwareBackPress', () => {
    close()
    return true
  })
  return () => {
    openDialogs -= 1
    listener.remove()
  }
}

/** A screen takes the back button for itself, while nothing lies above it. Gives what ends this. */
export function onScreenBack(handle: () => void) {
  const listener = BackHandler.addEventListener('hardwareBackPress', () => {
    if (openDialogs) return false
    handle()
    return true
  })
  return () => listener.remove()
}
