import { NavigationContext } from '@react-navigation/native'
import { useCallback, useContext } from 'react'
import { announce } from '@/platform/screenReader'
import { CoveredByStart } from './overlays/Layer'

/** Tells users of a screen reader something that only the eye sees, unless another screen or tab is in front, or the start page. */
export function useTell() {
  const navigation = useContext(NavigationContext)
  const isCovered = useContext(CoveredByStart)
  return useCallback(
    (text: string) => void (!isCovered && navigation?.isFocused() !== false && announce(text)),
    [navigation, isCovered],
  )
}
