import { type HostInstance, Keyboard, Platform, TextInput } from 'react-native'

type Scroller = HostInstance & { getInnerViewRef(): HostInstance | null; scrollTo(place: { y: number }): void }
const ROOM = 24

/**
 * Scrolls a field of several lines clear of the keyboard. An iPhone does that only for fields of one line (React Native
 * #16826); Android does it for both. React Native's own function for it takes each scroller to begin at the screen's top.
 */
export function revealField(scroller: unknown, field: unknown) {
  const [outer, input] = [scroller as Scroller | null, field as HostInstance]
  if (Platform.OS !== 'ios' || !outer) return
  const reveal = () => {
    const keyboard = Keyboard.metrics()
    const content = outer.getInnerViewRef()
    if (!keyboard || !content || TextInput.State.currentlyFocusedInput() !== input) return
    input.measureInWindow((_left, top, _width, height) => {
      const hidden = top + height + ROOM - keyboard.screenY
      if (hidden <= 0) return
      outer.measureInWindow((_x, start) =>
        content.measureInWindow((_left, moved) => outer.scrollTo({ y: start - moved + hidden })),
      )
    })
  }
  if (Keyboard.isVisible()) return reveal()
  const opening = Keyboard.addListener('keyboardDidShow', () => {
    opening.remove()
    reveal()
  })
}
