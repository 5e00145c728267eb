import { useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { SCREENS, useAppNavigation } from '@/core/routes'
import type { openPositionStore, TradeOrder } from '@/gateway'

/**
 * For a screen about one order: it closes, once, when the account's list lacks the order. After a new log-in at the
 * gateway the list is on its way, and the order stays as it was known last. While another screen covers this one, it waits
 * until it is in front again.
 */
export function useOrderOnScreen(useOrders: typeof openPositionStore, orderId: number) {
  const listed = useOrders(s => s.data.find(each => each.orderId === orderId))
  const isKnown = useOrders(s => s.isKnown)
  const last = useRef<TradeOrder>(undefined)
  if (listed) last.current = listed
  const order = listed ?? (isKnown ? undefined : last.current)
  const { goBack, navigate, isFocused: isInFront } = useAppNavigation()
  const isFocused = useIsFocused()
  const hasLeft = useRef(false)
  const [isDone, setDone] = useState(false)
  useEffect(() => {
    if (!order && last.current) setDone(true)
  }, [order])
  useEffect(() => {
    if (!isDone || !isFocused || hasLeft.current) return
    hasLeft.current = true
    goBack()
  }, [isDone, isFocused, goBack])
  return {
    order,
    leave: useCallback(() => setDone(true), []),
    showPositions: useCallback(() => {
      if (!isInFront()) return setDone(true)
      hasLeft.current = true
      navigate(SCREENS.MAIN, { screen: SCREENS.POSITION_BTM_TAB })
    }, [navigate, isInFront]),
  }
}
