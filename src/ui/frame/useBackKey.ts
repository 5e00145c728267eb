import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { onScreenBack } from '@/platform/backButton'

/**
 * What the phone's back key and the browser's back button do while this screen is in front; sheets and dialogs above it
 * come first. An iPhone's swipe would get past it, and is off.
 */
export function useBackKey(onBack: () => void) {
  const navigation = useNavigation()
  const latest = useRef(onBack)
  latest.current = onBack
  useFocusEffect(
    useCallback(() => {
      navigation.setOptions({ gestureEnabled: false })
      return onScreenBack(() => latest.current())
    }, [navigation]),
  )
}
