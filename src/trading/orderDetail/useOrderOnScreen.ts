import { useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { SCREENS, useAppNavigation } from '@/core/routes'
import type { TradeOrder } from '@/gateway'

/**
 * For a screen about one order: it closes, once, when the order goes, be it filled, closed or emptied out by a new log-in
 * at the gateway. While another screen covers it, it waits until it is in front again.
 */
export function useOrderOnScreen(order: TradeOrder | undefined) {
  const { goBack, navigate, isFocused: isInFront } = useAppNavigation()
  const isFocused = useIsFocused()
  const wasShown = useRef(false)
  const hasLeft = useRef(false)
  const [isDone, setDone] = useState(false)
  useEffect(() => {
    if (order) wasShown.current = true
    else if (wasShown.current) setDone(true)
  }, [order])
  useEffect(() => {
    if (!isDone || !isFocused || hasLeft.current) return
    hasLeft.current = true
    goBack()
  }, [isDone, isFocused, goBack])
  return {
    leave: useCallback(() => setDone(true), []),
    showPositions: useCallback(() => {
      if (!isInFront()) return setDone(true)
      hasLeft.current = true
      navigate(SCREENS.MAIN, { screen: SCREENS.POSITION_BTM_TAB })
    }, [navigate, isInFront]),
  }
}
