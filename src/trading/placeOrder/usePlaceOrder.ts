import { useEffect, useRef, useState } from 'react'
import type { RouteParams } from '@/core/routes'
import { accountStageStore, currentAccount, tradeRelatedStore } from '@/core/state'
import { trackTrading } from '@/core/trackTrading'
import { readQuote } from '@/gateway'
import { useNewOrder } from '../newOrder'
import { type Draft, emptyDraft, type OrderKind, orderOf, type Stop } from './draft'

const screenNames = { market: 'page_market_order', limit: 'page_pending_order' }

export function usePlaceOrder({ symbol, orderType, selectedAction }: RouteParams['PLACE_ORDER']) {
  const [draft, setDraft] = useState<Draft>({ ...emptyDraft, action: selectedAction })
  const { isOut, askMarket, place } = useNewOrder()
  const isAsking = useRef(false)

  /** The kind of order that usage records name: the tab that was pressed last. */
  const tracked = useRef<OrderKind>(orderType === 'market' ? 'market' : 'limit')
  const track = (kind: OrderKind) => {
    tracked.current = kind
    trackTrading(screenNames[kind], { symbol })
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => track(tracked.current), [])

  const change = (fields: Partial<Draft>) => setDraft(old => ({ ...old, ...fields }))
  return {
    symbol,
    draft,
    change,
    /** Turning a stop on or off empties it. */
    setStop: (kind: OrderKind, stop: Stop, isOn: boolean, text = '') =>
      setDraft(old => ({
        ...old,
        stops: { ...old.stops, [kind]: { ...old.stops[kind], [stop]: { isOn, text } } },
      })),
    track,
    async placeOrder(kind: OrderKind) {
      const order = orderOf(draft, kind, readQuote(symbol)) // as it stands now, whatever the prices do meanwhile
      const account = currentAccount(accountStageStore.getState()).data?.accountCode
      if (!order || !account || isAsking.current || isOut()) return
      isAsking.current = true
      const market = await askMarket(symbol)
      isAsking.current = false
      if (market !== 'open') return
      const placed = await place(account, { symbol, ...order })
      if (placed && tradeRelatedStore.getState().tradeMode === 'TWO_STEP')
        trackTrading(`${screenNames[tracked.current]}_complete`, { symbol, orderId: placed.orderId })
    },
  }
}
export type OrderForm = ReturnType<typeof usePlaceOrder>
