import type { ScrollView } from 'react-native'
import { followDrags } from './browserDrags'

const TURNS_AT = 40

export function pageByMouse(view: ScrollView | null) {
  const element: unknown = view?.getScrollableNode()
  if (typeof HTMLElement === 'undefined' || !(element instanceof HTMLElement)) return () => {}
  const { style } = element
  let from = 0
  let gliding: ReturnType<typeof setTimeout> | undefined
  const stop = followDrags(element, {
    isMouseOnly: true,
    takes(dx, dy) {
      from = element.scrollLeft
      return Math.abs(dx) > Math.abs(dy)
    },
    move(dx) {
      clearTimeout(gliding)
      style.scrollSnapType = 'none' // or the browser would hold the page in its place
      element.scrollLeft = from - dx
    },
    end(dx) {
      const width = element.clientWidth
      const page = Math.round(from / width) - (Math.abs(dx) > TURNS_AT ? Math.sign(dx) : 0)
      element.scroll({ left: page * width, behavior: 'smooth' }) // its `scrollTo` is React Native's
      gliding = setTimeout(() => style.removeProperty('scroll-snap-type'), 600)
    },
  })
  return () => {
    clearTimeout(gliding)
    stop()
  }
}
