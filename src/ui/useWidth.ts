import { useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'

/** The width of the view that gets `onLayout`; 0 until it is laid out. A covered screen keeps its last one. */
export function useWidth() {
  const [width, setWidth] = useState(0)
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => setWidth(old => nativeEvent.layout.width || old)
  return { width, onLayout }
}
