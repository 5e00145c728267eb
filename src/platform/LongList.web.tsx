// The recycled rows of the phones' list stand in the page in any order, so the Tab key skips some; and a list that
// another screen covers has no size in a browser, which makes it forget the heights of its rows.
import type { FlashListProps, FlashListRef } from '@shopify/flash-list'
import {
  Fragment,
  type ReactNode,
  type Ref,
  type RefObject,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react'
import { ScrollView, type ScrollViewProps, View } from 'react-native'

export type LongListRef<Row> = Pick<FlashListRef<Row>, 'scrollToOffset'>
type Props<Row> = Omit<ScrollViewProps, 'maintainVisibleContentPosition'> &
  Pick<FlashListProps<Row>, 'maintainVisibleContentPosition'> & {
    data: readonly Row[]
    renderItem: (place: { item: Row; index: number }) => ReactNode
    ListHeaderComponent?: ReactNode
    ListEmptyComponent?: ReactNode
    ListFooterComponent?: ReactNode
    ref?: Ref<LongListRef<Row>>
  }

const BLOCK = 10

/** Draws its rows in blocks of ten, one below the other. */
export function LongList<Row>(props: Props<Row>) {
  const { data, renderItem, maintainVisibleContentPosition, ref, ...others } = props
  const { ListHeaderComponent, ListEmptyComponent, ListFooterComponent, ...rest } = others
  const scroller = useRef<ScrollView>(null)
  const looks = useLooks(scroller)
  useImperativeHandle(ref, () => ({
    scrollToOffset: ({ offset, animated }) => scroller.current?.scrollTo({ y: offset, animated: !!animated }),
  }))
  const rowsFrom = (first: number) => () =>
    data
      .slice(first, first + BLOCK)
      .map((item, i) => <Fragment key={i}>{renderItem({ item, index: first + i })}</Fragment>)
  return (
    <ScrollView ref={scroller} {...rest}>
      {ListHeaderComponent}
      {!data.length && ListEmptyComponent}
      {Array.from({ length: Math.ceil(data.length / BLOCK) }, (_, n) => (
        <Block key={n} looks={looks} rows={rowsFrom(n * BLOCK)} />
      ))}
      {ListFooterComponent}
    </ScrollView>
  )
}

/** How far from the window rows are drawn, and after how much scrolling that is looked at again. */
const [NEAR, STEP] = [1500, 500]

type Look = (view: DOMRect) => void

/** One look at all blocks serves thousands of rows: an observer for each would cost a slow phone its frames. */
function useLooks(scroller: RefObject<ScrollView | null>) {
  const [looks] = useState(() => new Set<Look>())
  useEffect(() => {
    const list = scroller.current as unknown as Element | null
    if (!list?.addEventListener) return // as in unit tests
    let last = 0
    const look = () => {
      if (Math.abs(list.scrollTop - last) < STEP) return
      last = list.scrollTop
      const view = list.getBoundingClientRect()
      if (view.height) for (const each of looks) each(view) // a covered list has none
    }
    list.addEventListener('scroll', look, { passive: true })
    return () => list.removeEventListener('scroll', look)
  }, [scroller, looks])
  return looks
}

/** Far from the window it is an empty box of the same height, unless the keyboard is in it. */
function Block({ looks, rows }: { looks: Set<Look>; rows: () => ReactNode }) {
  const box = useRef<View>(null)
  const [emptyHeight, setEmptyHeight] = useState<number>()
  useEffect(() => {
    const look = (view: DOMRect) => {
      const element = box.current as unknown as Element
      const { top, bottom, height } = element.getBoundingClientRect()
      const isNear = bottom > view.top - NEAR && top < view.bottom + NEAR
      setEmptyHeight(isNear || element.contains(document.activeElement) ? undefined : height)
    }
    looks.add(look)
    return () => void looks.delete(look)
  }, [looks])
  return (
    <View ref={box} style={{ height: emptyHeight }}>
      {emptyHeight === undefined && rows()}
    </View>
  )
}
