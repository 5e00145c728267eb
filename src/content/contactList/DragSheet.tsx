/*
 * Slides a dialog up over the screen and lets a downward pull close it. Two animated values add up
 * to its position: hidden, a share of the window height that usePresence drives, and pulled, the
 * finger's way in points. A release past the limits only calls onClose; the parent owns open, and
 * the sheet stays mounted until isPresent turns false.
 */
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { Animated, Easing, PanResponder, Platform, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Layer } from '@/ui'
import { hasDriver } from '@/ui/motion/motion'
import { usePresence } from '@/ui/overlays/usePresence'

/**
 * This easing runs past its target by nearly 2 percent before it settles, about 14 points on a
 * window 800 high. OVERSHOOT has to stay larger than that.
 */
const opening = { duration: 600, easing: Easing.elastic(0.8) }
const closing = { duration: 600 }

/** In points, and points a millisecond. */
const drag = { begins: 10, closes: 100, closingSpeed: 0.5 }

type Props = { open: boolean; label: string; onClose: () => void; children: ReactNode }

/** A dark veil that rises over the screen, and can be pulled down again. */
export function DragSheet({ open, label, onClose, children }: Props) {
  const { height } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  // The responder below is made once and would go on calling the first render's onClose, so it
  // reads the latest one from this ref.
  const close = useRef(onClose)
  close.current = onClose
  const [pulled] = useState(() => new Animated.Value(0))
  const { isPresent, hidden } = usePresence({ open, opening, closing })
  const [{ panHandlers }] = useState(() => {
    const springBack = () =>
      Animated.spring(pulled, { toValue: 0, friction: 8, tension: 10, useNativeDriver: hasDriver }).start()
    return PanResponder.create({
      // Claiming the touch only after 10 points downward leaves taps to the children.
      onMoveShouldSetPanResponder: (_, { dy }) => dy > drag.begins,
      onPanResponderMove: (_, { dy }) => pulled.setValue(Math.max(0, dy)),
      onPanResponderRelease(_, { dy, vy }) {
        // A slow pull of 120 closes, and so does a flick of 40 at 0.8; a pull of 60 at 0.3 springs
        // back. On closing, pulled keeps its value, so the sheet leaves from where the finger let
        // go.
        if (dy > drag.closes || vy > drag.closingSpeed) close.current()
        else springBack()
      },
      onPanResponderTerminate: springBack,
    })
  })
  // Closing leaves the last pull in place, so it is cleared before the reopened sheet is painted.
  useLayoutEffect(() => {
    if (open) pulled.setValue(0)
  }, [open, pulled])
  if (!isPresent) return null
  // With a height of 800, a hidden of 0.5 and a pull of 30, the sheet stands 430 points below its
  // resting place.
  const translateY = Animated.add(Animated.multiply(hidden, height), pulled)
  return (
    <Layer isModal={open} isLeaving={!open} onBack={onClose}>
      <View style={styles.window}>
        <Animated.View
          role="dialog"
          aria-label={label}
          {...panHandlers}
          style={[styles.sheet, undraggable, { top, paddingBottom: bottom + OVERSHOOT, transform: [{ translateY }] }]}
        >
          {children}
        </Animated.View>
      </View>
    </Layer>
  )
}

/** The bounce lifts the sheet's lower edge; this much of it lies below the screen. */
const OVERSHOOT = 40

/** A browser would take the drag for scrolling or for selecting text. */
const undraggable = Platform.OS === 'web' && ({ touchAction: 'none', userSelect: 'none' } as object)

const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  sheet: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: -OVERSHOOT,
    backgroundColor: 'rgba(12, 12, 12, 0.94)',
  },
})
