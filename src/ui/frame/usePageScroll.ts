import { useRef, useState } from 'react'
import type { ScrollView, View } from 'react-native'
import { leadTo } from '@/platform/screenReader'

/** Missing from React Native's types. */
type WithContent = ScrollView & { getInnerViewRef(): View | null }

/**
 * Scrolls a `<Page isScrolling scrollRef={scrollRef}>`. Mark the places, at any depth, with
 * `<View ref={placeRef('terms')}>` or a field's `fieldRef`, and go there with `scrollToPlace('terms')`.
 */
export function usePageScroll<Place = string>() {
  const scrollRef = useRef<ScrollView>(null)
  const [moves] = useState(() => {
    const places = new Map<Place, View | null>()
    // Each move waits a frame: the press that asks for it mostly shows warnings too, which shift what stands below.
    const soon = (move: (page: WithContent) => void) => {
      requestAnimationFrame(() => scrollRef.current && move(scrollRef.current as WithContent))
    }
    return {
      placeRef: (place: Place) => (view: View | null) => void places.set(place, view),
      /** Brings the place to the top, with some room above it, and keyboards and screen readers into it. */
      scrollToPlace: (place: Place, room = 12) =>
        soon(page => {
          const content = page.getInnerViewRef()
          const view = places.get(place)
          if (content) view?.measureLayout(content, (_, y) => page.scrollTo({ y: Math.max(0, y - room) }))
          leadTo(view)
        }),
      scrollToOffset: (y: number, animated = true) => soon(page => page.scrollTo({ y, animated })),
    }
  })
  return { scrollRef, ...moves }
}

/** What a part of the page needs to scroll to its own places. */
export type FormScroll = Pick<ReturnType<typeof usePageScroll<string>>, 'placeRef' | 'scrollToPlace'>
