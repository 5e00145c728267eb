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

/** What lies above the screens gets the back button before them, the last opened first. Gives what ends this. */
export function onBackButton(close: () => void) {
  const listener = BackHandler.addEventListener('hardwareBackPress', () => {
    close()
    return true
  })
  return () => listener.remove()
}
