import { isOrderOut, sendOrder } from '@/gateway'
import type { OrderTabProps } from '../orderDetail'
import { edgesOf, sideOf } from '../rules'
import { StopsForm } from '../stopsForm/StopsForm'
import { useOrderRun } from '../useOrderRun'
import { SymbolDataOpenPositionView } from './SymbolDataOpenPositionView'
import { usePosition } from './usePosition'

/** Take profit and stop loss of a position, measured from the price at which it would close now. */
export function TakeProfitStopLossTab({ order, showPositions }: OrderTabProps) {
  const position = usePosition(order)
  const { quote, price } = position
  const { orderId } = order
  const { run, isBusy } = useOrderRun('update', { orderId })
  return (
    <StopsForm
      order={order}
      header={<SymbolDataOpenPositionView order={order} position={position} />}
      edges={edgesOf(quote, sideOf(order.cmd), price)}
      point={quote.point}
      isBusy={isBusy}
      onConfirm={({ tp, sl }) =>
        run(({ account }) => {
          sendOrder('update', account, { orderId, openPrice: 0, stopLimitPrice: 0, sl, tp })
          // The answer comes while the list shows. A change that couldn't leave keeps its form.
          if (isOrderOut('update', { orderId })) showPositions()
        })
      }
    />
  )
}
