import { Keyboard, Platform } from 'react-native'

type Scroller = { scrollResponderScrollNativeHandleToKeyboard(field: never, room: number, noOvershoot: boolean): void }
const ROOM = 24

/**
 * Scrolls a field of several lines clear of the keyboard. An iPhone does that only for fields of one line (React Native
 * #16826); Android does it for both.
 */
export function revealField(scroller: unknown, field: unknown) {
  if (Platform.OS !== 'ios' || !scroller) return
  const reveal = () => (scroller as Scroller).scrollResponderScrollNativeHandleToKeyboard(field as never, ROOM, true)
  if (Keyboard.isVisible()) return reveal()
  const opening = Keyboard.addListener('keyboardDidShow', () => {
    opening.remove()
    reveal()
  })
}
