import { useScrollToTop } from '@react-navigation/native'
import { useRef } from 'react'
import type { LayoutChangeEvent, NativeScrollEvent, ScrollView } from 'react-native'
import { isScrollToBottom } from '@/core/util/scroll'

/** Where the home page scrolls by itself: to the top at a second press on its tab, and back to its row of tabs. */
export function useHomeScroll() {
  const ref = useRef<ScrollView>(null)
  const known = useRef({ offset: 0, top: 0, products: 0 }).current
  const atEnd = useRef<() => void>(null)
  useScrollToTop(ref)
  return {
    atEnd,
    ofPage: {
      ref,
      scrollEventThrottle: 100,
      onScroll: (event: { nativeEvent: NativeScrollEvent }) => {
        known.offset = event.nativeEvent.contentOffset.y
        if (isScrollToBottom(event)) atEnd.current?.()
      },
    },
    /** For each block above the row of tabs. */
    measure:
      (block: 'top' | 'products') =>
      ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        known[block] = layout.height
      },
    /** New content is read from its beginning, however far down the old one was. */
    backToTabs() {
      const y = known.top + known.products
      if (known.offset > y) ref.current?.scrollTo({ y, animated: false })
    },
  }
}
