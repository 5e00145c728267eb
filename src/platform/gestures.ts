import { configureReanimatedLogger, ReanimatedLogLevel } from 'react-native-reanimated'

export { GestureHandlerRootView as GestureRoot, Pressable as GesturePressable } from 'react-native-gesture-handler'

/** Keeps the animation library from warning about values that are read while drawing. */
export const quietAnimations = () => configureReanimatedLogger({ level: ReanimatedLogLevel.warn, strict: false })
