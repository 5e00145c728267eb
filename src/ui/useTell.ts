import { NavigationContext } from '@react-navigation/native'
import { useCallback, useContext } from 'react'
import { announce } from '@/platform/screenReader'

/** Tells users of a screen reader something that only the eye sees, unless another screen or tab is in front. */
export function useTell() {
  const navigation = useContext(NavigationContext)
  return useCallback((text: string) => void (navigation?.isFocused() !== false && announce(text)), [navigation])
}
