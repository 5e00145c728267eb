import { useEffect, useRef, useState } from 'react'
import { Animated } from 'react-native'
import { glide, type Way } from '../motion/motion'

type Props = { open: boolean; opening: Way; closing: Way; onClosed?: () => void }

/** For what exists only while it is open or moving: `hidden` runs from 1 to 0 as it opens, and back as it closes. */
export function usePresence({ open, ...props }: Props) {
  const [isMounted, setMounted] = useState(open)
  const [hidden] = useState(() => new Animated.Value(1))
  const latest = useRef(props)
  latest.current = props
  const wasOpen = useRef(false)
  useEffect(() => {
    if (!open && !wasOpen.current) return
    wasOpen.current = open
    if (open) {
      setMounted(true)
      return glide(hidden, 0, latest.current.opening)
    }
    glide(hidden, 1, latest.current.closing, () => {
      setMounted(false)
      latest.current.onClosed?.()
    })
  }, [open, hidden])
  return { isPresent: isMounted || open, hidden }
}
