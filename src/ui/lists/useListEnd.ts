import { useEffect, useRef, useState } from 'react'
import type { LayoutChangeEvent, NativeScrollEvent } from 'react-native'
import { isScrollToBottom } from '@/core/util/scroll'

type Source = { pages: number; hasMore: boolean; hasFailed: boolean; loading?: string; loadMore: () => unknown }

/** New rows are measured a little after they are drawn; until then the list still seems as short as before. */
const MEASURED_MS = 120
/** The most that a list takes to draw its rows again when nothing covers it any more. */
const REDRAWN_MS = 3000

/**
 * In a browser, a list that another screen covers has no height, and its offset is cut. This gives the offset back once
 * the content has its height again; what scrolls until then isn't the reader.
 */
function keptPlace() {
  let offset = 0
  let left: { offset: number; until: number } | undefined
  return {
    /** Whether it was the reader who scrolled. */
    isRead(y: number) {
      if (left && Date.now() < left.until) return false
      left = undefined
      offset = y
      return true
    },
    onHeight(visible: number, before: number) {
      if (!visible && before) left = { offset, until: Number.POSITIVE_INFINITY }
      else if (visible && !before && left) left.until = Date.now() + REDRAWN_MS
    },
    /** For a list that begins anew: the old place has nothing to do with its new rows. */
    forget() {
      left = undefined
    },
    restore(list: unknown, { visible, content }: { visible: number; content: number }) {
      if (!left || !visible || content - visible < Math.floor(left.offset)) return
      if (list && typeof list === 'object') Object.assign(list, { scrollTop: left.offset })
      left = undefined
    },
  }
}

/**
 * The properties of a scrolling list that make its pagers go on: at its end (or `within` so many visible lengths of
 * it), and by themselves while the rows leave nothing to scroll. A page that failed waits for the reader's scroll.
 * `usePager` has them as `listProps`; a list that is fed by several pagers calls this with all of them.
 */
export function useListEnd(sources: Source[], { within = 0 } = {}) {
  const newest = useRef({ sources, within })
  newest.current = { sources, within }

  const [{ listProps, fillSoon, cancel, forgetPlace }] = useState(() => {
    const heights = { visible: 0, content: 0 }
    const place = keptPlace()
    let list: unknown // in a browser, its element
    let frame = 0
    let timer: ReturnType<typeof setTimeout> | undefined
    const cancel = () => {
      cancelAnimationFrame(frame)
      clearTimeout(timer)
    }
    const fill = () => {
      // A busy browser tells of the new rows' height late, but knows it when asked.
      const { scrollHeight = 0, clientHeight = 0 } = (list ?? {}) as Partial<Element>
      if (scrollHeight - clientHeight >= 1) return
      for (const { hasMore, hasFailed, loadMore } of newest.current.sources) if (hasMore && !hasFailed) loadMore()
    }
    const fillSoon = () => {
      cancel()
      const { visible, content } = heights
      if (!visible || !content || content - visible >= 1) return // a hidden list has no height
      frame = requestAnimationFrame(() => {
        timer = setTimeout(fill, MEASURED_MS)
      })
    }
    const listProps = {
      scrollEventThrottle: 16,
      onScroll(event: { nativeEvent: NativeScrollEvent }) {
        const { contentSize, contentOffset, layoutMeasurement } = event.nativeEvent
        if (contentOffset.y < 0 || !layoutMeasurement.height) return // pulled down, or being hidden
        if (!place.isRead(contentOffset.y)) return
        const reach = contentOffset.y + layoutMeasurement.height * (1 + newest.current.within)
        if (isScrollToBottom(event) || reach >= contentSize.height)
          for (const { loadMore } of newest.current.sources) loadMore()
      },
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        const { layout, target } = nativeEvent as typeof nativeEvent & { target?: unknown }
        place.onHeight(layout.height, heights.visible)
        heights.visible = layout.height
        list = target
        place.restore(list, heights)
        fillSoon()
      },
      onContentSizeChange(_width: number, height: number) {
        heights.content = height
        place.restore(list, heights)
        fillSoon()
      },
    }
    return { listProps, fillSoon, cancel, forgetPlace: place.forget }
  })

  const isBegunAnew = sources.some(({ loading }) => loading === 'first')
  useEffect(() => {
    if (isBegunAnew) forgetPlace()
  }, [isBegunAnew, forgetPlace])

  // A page may leave the height as it was: a search with as many rows, or content that is stretched to the window.
  const progress = sources.map(({ pages, loading }) => `${pages} ${loading}`).join()
  // biome-ignore lint/correctness/useExhaustiveDependencies: looks again after each load
  useEffect(() => {
    fillSoon()
    return cancel
  }, [progress])

  return listProps
}
