/*
 * Keeps the draft of the order form and sends the order made from it. A press reads the draft and
 * the latest quote, asks whether the market is open, then sends; a step that fails ends the run
 * and leaves the draft as it was.
 */
import { useEffect, useRef, useState } from 'react'
import { type RouteParams, showTabs } from '@/core/routes'
import { tradeRelatedStore } from '@/core/state'
import { trackTrading } from '@/core/trackTrading'
import { readQuote } from '@/gateway'
import { placeOrder, useMarketCheck } from '../newOrder'
import { useOrderRun } from '../useOrderRun'
import { type Draft, emptyDraft, type OrderKind, orderOf, type Stop } from './draft'

const screenNames = { market: 'page_market_order', limit: 'page_pending_order' }

/**
 * selectedAction only starts the draft. A later change of it has no effect here, so the caller
 * must mount the form anew.
 */
export function usePlaceOrder({ symbol, orderType, selectedAction }: RouteParams['PLACE_ORDER']) {
  const [draft, setDraft] = useState<Draft>({ ...emptyDraft, action: selectedAction })
  const askMarket = useMarketCheck()
  const { run, isBusy } = useOrderRun('add', { symbol })

  /** The kind of order that usage records name: the tab that was pressed last. */
  const tracked = useRef<OrderKind>(orderType === 'market' ? 'market' : 'limit')
  const track = (kind: OrderKind) => {
    tracked.current = kind
    trackTrading(screenNames[kind], { symbol })
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => track(tracked.current), [])

  // Builds on the latest state, so two changes before a redraw don't undo one another.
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
    isBusy,
    placeOrder: (kind: OrderKind) =>
      run(async ({ account, isLeft }) => {
        const order = orderOf(draft, kind, readQuote(symbol)) // as it stands now, whatever the prices do meanwhile
        // The order is tested first, so an incomplete form never asks the market.
        if (!order || (await askMarket(symbol, kind === 'market')) !== 'open') return
        const placed = await placeOrder(account, { symbol, ...order })
        if (!placed) return
        if (!isLeft()) showTabs()
        // Leaving the screen only skips the navigation above; a placed order is still recorded.
        if (tradeRelatedStore.getState().tradeMode === 'TWO_STEP')
          trackTrading(`${screenNames[tracked.current]}_complete`, { symbol, ...placed })
      }),
  }
}
export type OrderForm = ReturnType<typeof usePlaceOrder>
