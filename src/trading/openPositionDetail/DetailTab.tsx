/*
 * Shows the figures of a position: the net result on top, the parts it is made of below, then the
 * data of the order. The profit comes from usePosition and moves with the quotes, while swap and
 * commission come with the order and are converted here.
 */
import { convertMt4TimeToGMT } from '@/core/util/time'
import { CMD, useDollars } from '@/gateway'
import { textsOf } from '@/i18n'
import { Card } from '@/ui'
import { signed } from '../netProfit'
import { FormTab, NetProfit, type OrderTabProps } from '../orderDetail'
import { useProfitColor } from '../useProfitColor'
import { usePosition } from './usePosition'

const t = textsOf('detailTab')

/** Everything that is known of a position. */
export function DetailTab({ order }: OrderTabProps) {
  const { quote, pnl, pnlColor } = usePosition(order)
  const toDollars = useDollars()
  const [swap, commission] = [toDollars(order.swap), toDollars(order.commission)]
  // pnl is in dollars already and must not be converted again. Costs arrive as negative numbers
  // and are therefore added: 100 - 1.2 - 3 = 95.8.
  const net = pnl + swap + commission
  // An order without a margin of its own shows the quote's, unconverted. A take profit or stop
  // loss of 0 means that none is set and reads as two dashes.
  return (
    <FormTab>
      <NetProfit title={t('pnlE')} hint={t('pnlEHint')} value={signed(net)} color={useProfitColor()(net)} />
      <Card
        facts={[
          [t('pnl'), pnl, pnlColor],
          [t('dayCharge'), swap],
          [t('fee'), commission],
        ]}
      />
      <Card
        facts={[
          [t('orderNo'), order.orderId],
          [t('openTime'), convertMt4TimeToGMT(order.openTimeStr, 'YYYY/MM/DD HH:mm:ss')],
          [t('lotAmount'), order.roundLot],
          [t('tradeDirection'), t(order.cmd === CMD.BUY ? 'BUY' : 'SELL')],
          [t('openPrice'), order.openPrice],
          [t('occupyMargin'), order.initialMargin === undefined ? quote.initialMargin : toDollars(order.initialMargin)],
          [t('tpPrice'), order.tp || '--'],
          [t('slPrice'), order.sl || '--'],
        ]}
      />
    </FormTab>
  )
}
