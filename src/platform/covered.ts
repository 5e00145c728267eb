import { type HostInstance, Keyboard } from 'react-native'
import { readFrom } from './screenReader'

let pressed: HostInstance | undefined
export const notePress = (view: unknown) => {
  pressed = view as HostInstance | undefined
}

/** For a dialog or sheet that opens: the returned function leads the reader back to the button that was pressed for it. */
export function leadBack() {
  const opener = pressed
  return () => void readFrom(opener)
}

/** The keyboard of a field below would lie over the buttons of what opens, and a keyboard of digits has no key to close it. */
export const leaveFields = () => Keyboard.dismiss()

/** Screen readers are kept out of what is covered by the views themselves, and know no focus of its own. */
export const keepFocusOut = (_covered: unknown) => () => {}
/** On phones the title of a dialog is read first. */
export const takeFocus = (_layer: unknown) => {}
