// A browser tells a press from a drag by itself. The libraries for gestures and animations weigh more than the rest of
// the app's start, so only screens that need them load them.
export { Pressable as GesturePressable, View as GestureRoot } from 'react-native'
export const quietAnimations = () => {}
