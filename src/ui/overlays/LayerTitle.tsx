import { type ComponentProps, useEffect, useRef } from 'react'
import type { Text } from 'react-native'
import { readFrom } from '@/platform/screenReader'
import { CustomText } from '../CustomText'

/** The title of what has just opened, where screen readers go on. */
export function LayerTitle(props: ComponentProps<typeof CustomText>) {
  const text = useRef<Text>(null)
  useEffect(() => readFrom(text.current), [])
  return <CustomText bold accessibilityRole="header" {...props} ref={text} />
}
