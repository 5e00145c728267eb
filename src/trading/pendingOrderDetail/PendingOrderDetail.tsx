import type { ScreenProps } from '@/core/routes'
import { pendingOrderStore } from '@/gateway'
import { OrderDetail } from '../orderDetail/OrderDetail'
import { DeleteOrderTab } from './DeleteOrderTab'
import { TakeProfitStopLossTab } from './TakeProfitStopLossTab'
import { UpdateOrderTab } from './UpdateOrderTab'

/** An order that waits for its price: to delete it, or to change its stops or its price. */
export const PendingOrderDetail = ({ route }: ScreenProps<'ORDER_DETAIL'>) => (
  <OrderDetail
    route={route}
    useOrders={pendingOrderStore}
    tabs={[
      { name: 'DELETE_ORDER', label: 'deleteOrder', draw: props => <DeleteOrderTab {...props} /> },
      {
        name: 'TAKE_PROFIT_STOP_LOSS',
        label: 'takeProfitStopLoss',
        draw: props => <TakeProfitStopLossTab {...props} />,
      },
      { name: 'MODIFY', label: 'updateOrder', draw: props => <UpdateOrderTab {...props} /> },
    ]}
  />
)
