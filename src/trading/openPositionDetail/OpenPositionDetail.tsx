import type { ScreenProps } from '@/core/routes'
import { openPositionStore } from '@/gateway'
import { OrderDetail } from '../orderDetail/OrderDetail'
import { ClosePositionTab } from './ClosePositionTab'
import { DetailTab } from './DetailTab'
import { TakeProfitStopLossTab } from './TakeProfitStopLossTab'

/** An open position: to close it, to set its take profit and stop loss, and to look at it. */
export const OpenPositionDetail = ({ route }: ScreenProps<'OPEN_POSITION_DETAIL'>) => (
  <OrderDetail
    route={route}
    useOrders={openPositionStore}
    tabs={[
      { name: 'CLOSE_POSITION', label: 'offset', draw: props => <ClosePositionTab {...props} /> },
      {
        name: 'TAKE_PROFIT_STOP_LOSS',
        label: 'takeProfitStopLoss',
        draw: props => <TakeProfitStopLossTab {...props} />,
      },
      { name: 'DETAILS', label: 'info', draw: props => <DetailTab {...props} /> },
    ]}
  />
)
