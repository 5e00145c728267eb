import { type ReactNode, useEffect, useRef, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { pageByMouse } from '@/platform/mousePaging'
import { mustStandStill, useWidth } from '@/ui'

type Props = {
  pages: ReactNode[]
  /** Turns to the next page by itself this long after the last turn, and from the last page to the first. */
  everyMs?: number
  /** What stands below the pages and tells which one is in view. */
  marks?: (page: number) => ReactNode
  testID?: string
}

/** Pages side by side, each as wide as the whole, that a finger or the mouse turns. */
export function Pager({ pages, everyMs, marks, testID }: Props) {
  const view = useRef<ScrollView>(null)
  const { width, onLayout } = useWidth()
  const [page, setPage] = useState(0)
  /** By a finger, or by the keyboard's focus. */
  const [isHeld, setHeld] = useState(false)
  const count = pages.length

  useEffect(() => pageByMouse(view.current), [])
  useEffect(() => {
    if (!everyMs || count < 2 || isHeld) return
    const turn = () => !mustStandStill() && view.current?.scrollTo({ x: ((page + 1) % count) * width })
    const timer = setInterval(turn, everyMs)
    return () => clearInterval(timer)
  }, [everyMs, count, isHeld, page, width])

  return (
    <View onLayout={onLayout} onFocus={() => setHeld(true)} onBlur={() => setHeld(false)}>
      <ScrollView
        ref={view}
        testID={testID}
        horizontal
        pagingEnabled
        alwaysBounceHorizontal={false} // a single page stands still
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) => width && setPage(Math.round(nativeEvent.contentOffset.x / width))}
        onScrollBeginDrag={() => setHeld(true)}
        onScrollEndDrag={() => setHeld(false)}
      >
        {pages.map((content, i) => (
          <View key={i} style={{ width }}>
            {content}
          </View>
        ))}
      </ScrollView>
      {marks?.(Math.min(page, count - 1))}
    </View>
  )
}
