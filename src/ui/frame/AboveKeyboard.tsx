import { type ComponentProps, useEffect, useState } from 'react'
import { Keyboard, KeyboardAvoidingView, Platform } from 'react-native'

const when = Platform.OS === 'ios' ? 'Will' : 'Did'

/** For what keeps clear of the system's edge at the bottom: above an open keyboard there is none. */
export function useIsKeyboardOpen() {
  const [isOpen, setOpen] = useState(false)
  useEffect(() => {
    const ends = [
      Keyboard.addListener(`keyboard${when}Show`, () => setOpen(true)),
      Keyboard.addListener(`keyboard${when}Hide`, () => setOpen(false)),
    ]
    return () => {
      for (const end of ends) end.remove()
    }
  }, [])
  return isOpen
}

/**
 * Keeps its children above the keyboard. Left to itself, React Native's view keeps a strip free on Android after the
 * keyboard has closed (#52596).
 */
export function AboveKeyboard(props: Omit<ComponentProps<typeof KeyboardAvoidingView>, 'behavior' | 'enabled'>) {
  return <KeyboardAvoidingView behavior="padding" enabled={useIsKeyboardOpen()} {...props} />
}
