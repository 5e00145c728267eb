import type { NativeScrollEvent } from 'react-native'

/** The list shows its end, give or take a fraction of a point. */
export const isScrollToBottom = ({ nativeEvent }: { nativeEvent: NativeScrollEvent }) => {
  const { contentSize, contentOffset, layoutMeasurement } = nativeEvent
  return Math.floor(contentSize.height - (contentOffset.y + layoutMeasurement.height)) < 1
}
