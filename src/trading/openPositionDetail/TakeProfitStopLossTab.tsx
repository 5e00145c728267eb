import { accountStageStore, currentAccount } from '@/core/state'
import type { OrderTabProps } from '../orderDetail'
import { useOrderRequest } from '../orderRequest'
import { edgesOf, sideOf } from '../rules'
import { StopsForm } from '../stopsForm/StopsForm'
import { SymbolDataOpenPositionView } from './SymbolDataOpenPositionView'
import { usePosition } from './usePosition'

/** Take profit and stop loss of a position, measured from the price at which it would close now. */
export function TakeProfitStopLossTab({ order, showPositions }: OrderTabProps) {
  const position = usePosition(order)
  const { quote, price } = position
  const request = useOrderRequest()
  return (
    <StopsForm
      order={order}
      header={<SymbolDataOpenPositionView order={order} position={position} />}
      edges={edgesOf(quote, sideOf(order.cmd), price)}
      point={quote.point}
      onConfirm={({ tp, sl }) => {
        const account = currentAccount(accountStageStore.getState()).data?.accountCode
        if (!account || request.isOut()) return
        request.update(account, { orderId: order.orderId, openPrice: 0, stopLimitPrice: 0, sl, tp })
        // The answer comes while the list shows. A change that couldn't leave keeps its form.
        if (request.isOut()) showPositions()
      }}
    />
  )
}
