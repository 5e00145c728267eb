export { GestureHandlerRootView as GestureRoot, Pressable as GesturePressable } from 'react-native-gesture-handler'
