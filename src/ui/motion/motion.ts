import { AccessibilityInfo, Animated, Platform } from 'react-native'

let isReduced = false
const follow = (isOn: boolean) => {
  isReduced = isOn
}
AccessibilityInfo.isReduceMotionEnabled().then(follow, () => {})
AccessibilityInfo.addEventListener('reduceMotionChanged', follow)

let isReaderOn = false
const followReader = (isOn: boolean) => {
  isReaderOn = isOn
}
if (Platform.OS !== 'web') {
  AccessibilityInfo.isScreenReaderEnabled().then(followReader, () => {})
  AccessibilityInfo.addEventListener('screenReaderChanged', followReader)
}

/** Nothing turns by itself under a screen reader, or for users who don't want things to move. */
export const mustStandStill = () => isReduced || isReaderOn

/** The user doesn't want things to move. */
export const isMotionReduced = () => isReduced

/** Phones move things without the script thread, browsers have no such driver. */
export const hasDriver = Platform.OS !== 'web'

export type Way = { duration: number; delay?: number; easing?: (t: number) => number }

/** Moves a value, at once for users who don't want things to move. `onEnd` runs unless another move took over. */
export function glide(value: Animated.Value, toValue: number, { duration, delay, easing }: Way, onEnd?: () => void) {
  Animated.timing(value, {
    toValue,
    duration: isReduced ? 0 : duration,
    delay,
    easing,
    useNativeDriver: hasDriver,
  }).start(({ finished }) => {
    if (finished) onEnd?.()
  })
}
