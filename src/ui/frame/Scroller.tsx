import { createContext, type Ref, useContext, useImperativeHandle, useRef, useState } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'
import { letKeysScroll } from '@/platform/keyScroll'
import { revealField } from '@/platform/revealField'

type Props = Omit<ScrollViewProps, 'onContentSizeChange'> & { ref?: Ref<ScrollView> }

const ScrollerContext = createContext((_field: unknown) => {})
/** For a field of several lines: brings it into sight above the keyboard. */
export const useReveal = () => useContext(ScrollerContext)

/** A `ScrollView` that a keyboard can scroll even when it holds nothing but text. */
export function Scroller({ ref, ...props }: Props) {
  const own = useRef<ScrollView>(null)
  useImperativeHandle(ref, () => own.current as ScrollView, [])
  const [reveal] = useState(() => (field: unknown) => revealField(own.current, field))
  return (
    <ScrollerContext.Provider value={reveal}>
      <ScrollView {...props} ref={own} onContentSizeChange={() => letKeysScroll(own.current)} />
    </ScrollerContext.Provider>
  )
}
