import { type HostInstance, Keyboard } from 'react-native'
import { readFrom } from './screenReader'

let pressed: HostInstance | undefined
/** A dialog that closes gives the reader back to the button that opened it. */
export const notePress = (view: unknown) => {
  pressed = view as HostInstance | undefined
}

/** Screen readers are kept out of what a dialog covers by the views themselves. */
export function keepFocusOut(_covered: unknown): () => void {
  const opener = pressed
  return () => void readFrom(opener)
}

/** The keyboard of a field below would lie over the buttons of what opens, and a keyboard of digits has no key to close it. */
export const leaveFields = () => Keyboard.dismiss()

/** On phones the title of a dialog is read first. */
export const takeFocus = (_layer: unknown) => {}
/** A button that is off for a while keeps the reader's place. */
export const keepPlace = (_button: unknown) => () => {}
