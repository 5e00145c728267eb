import { useQuote } from '@/gateway'
import type { OrderTabProps } from '../orderDetail'
import { edgesOf, sideOf } from '../rules'
import { StopsForm } from '../stopsForm/StopsForm'
import { SymbolDataPendingOrderView } from './SymbolDataPendingOrderView'
import { usePendingRequest } from './usePendingRequest'

/** Take profit and stop loss of a pending order, measured from the price at which it will open. */
export function TakeProfitStopLossTab(props: OrderTabProps) {
  const { order } = props
  const digits = useQuote(order.symbol, quote => quote.digits)
  const point = useQuote(order.symbol, quote => quote.point)
  const limitStopLevel = useQuote(order.symbol, quote => quote.limitStopLevel)
  const { change, isBusy } = usePendingRequest(props)
  // The trading server counts this distance in units of the last decimal.
  const levels = { digits, limitStopLevel, point: 10 ** -digits }
  return (
    <StopsForm
      order={order}
      header={<SymbolDataPendingOrderView order={order} />}
      edges={edgesOf(levels, sideOf(order.cmd), order.openPrice)}
      point={point}
      digits={digits}
      isBusy={isBusy}
      onConfirm={change}
    />
  )
}
