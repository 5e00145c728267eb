import { BackHandler } from 'react-native'

/** Runs `goBack` when the user presses the system's back button, in place of what it does otherwise. */
export function onBackButton(goBack: () => void) {
  const listener = BackHandler.addEventListener('hardwareBackPress', () => {
    goBack()
    return true
  })
  return () => listener.remove()
}

/** Screen readers are kept out of what a dialog covers by the views themselves. */
export const keepFocusOut =
  (_covered: unknown): (() => void) =>
  () => {}
