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
    ref?: Ref<LongListRef<Row>>
  }

const BLOCK = 10

/** Draws its rows in blocks of ten, one below the other. */
export function LongList<Row>(props: Props<Row>) {
  const { data, renderItem, ListHeaderComponent, ListEmptyComponent, maintainVisibleContentPosition, ref, ...rest } =
    props
  const scroller = useRef<ScrollView>(null)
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
        <Block key={n} scroller={scroller} rows={rowsFrom(n * BLOCK)} />
      ))}
    </ScrollView>
  )
}

type BlockProps = { scroller: RefObject<ScrollView | null>; rows: () => ReactNode }

/** Far from the window it is an empty box of the same height, unless the keyboard is in it. */
function Block({ scroller, rows }: BlockProps) {
  const box = useRef<View>(null)
  const [emptyHeight, setEmptyHeight] = useState<number>()
  useEffect(() => {
    const [root, element] = [scroller.current, box.current] as unknown[] as [Element | null, Element | null]
    if (!element || typeof IntersectionObserver === 'undefined') return // as in unit tests
    const look = ([entry]: IntersectionObserverEntry[]) => {
      const { width = 0, height } = entry?.boundingClientRect ?? {}
      if (entry?.isIntersecting) setEmptyHeight(undefined)
      else if (width && !element.contains(document.activeElement)) setEmptyHeight(height) // a covered list has no width
    }
    const observer = new IntersectionObserver(look, { root, rootMargin: '3000px 0px' })
    observer.observe(element)
    return () => observer.disconnect()
  }, [scroller])
  return (
    <View ref={box} style={{ height: emptyHeight }}>
      {emptyHeight === undefined && rows()}
    </View>
  )
}
