import { StyleSheet, View } from 'react-native'
import { flex } from '@/core/palette'
import { LoadFailed, useAppTheme } from '@/ui'

/** Over a web page that can't be reached. */
export function PageFailed({ onRetry }: { onRetry: () => void }) {
  const { appTheme } = useAppTheme()
  return (
    <View style={[StyleSheet.absoluteFill, flex.center, appTheme.coreBgColor]}>
      <LoadFailed onRetry={onRetry} />
    </View>
  )
}
