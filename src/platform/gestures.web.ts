// A browser tells a press from a drag by itself. The library for gestures weighs more than the rest of the app's
// start, so only screens that need it load it.
export { Pressable as GesturePressable, View as GestureRoot } from 'react-native'
