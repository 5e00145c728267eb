import { useRef, useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import { useFontScale } from '@/platform/fontScale'

const LARGE = 1.4
/** Texts are so large that what else stands in one line goes under each other. */
export const useHasLargeFonts = () => useFontScale() >= LARGE

/** One side of the view that gets `onLayout`. A covered screen measures 0, and keeps its last length. */
function useLength(side: 'width' | 'height', initial: number) {
  const [length, setLength] = useState(initial)
  const last = useRef(initial)
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // React queues an update that changes nothing until the next render, which on a tab may never come.
    if (!layout[side] || layout[side] === last.current) return
    last.current = layout[side]
    setLength(layout[side])
  }
  return [length, onLayout] as const
}

/** 0 until the view is laid out. */
export function useWidth() {
  const [width, onLayout] = useLength('width', 0)
  return { width, onLayout }
}

export function useHeight(initial: number) {
  const [height, onLayout] = useLength('height', initial)
  return { height, onLayout }
}
