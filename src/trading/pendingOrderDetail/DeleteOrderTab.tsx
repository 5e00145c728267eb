/*
 * Shows a pending order with its facts and a button that deletes it. The order comes from the
 * frame's live list, and `usePendingRequest` gets the tab's whole props, because it needs the ways
 * out as well as the order.
 */
import { convertMt4TimeToGMT } from '@/core/util/time'
import { CMD } from '@/gateway'
import { textsOf, translator } from '@/i18n'
import { Button, Card, useRouteName } from '@/ui'
import { FormTab, type OrderTabProps } from '../orderDetail'
import { useSteady } from '../useSteady'
import { SymbolDataPendingOrderView } from './SymbolDataPendingOrderView'
import { usePendingRequest } from './usePendingRequest'

const t = textsOf('deleteOrderTab')

export function DeleteOrderTab(props: OrderTabProps) {
  const { order } = props
  const screenName = useRouteName()
  const { remove, isBusy } = usePendingRequest(props)
  const confirm = useSteady(remove)
  // `CMD` is read backwards here, from the order's number to its name. That name completes the
  // text key at run time, hence `lookUp` instead of a typed key.
  return (
    <FormTab
      button={
        <Button
          id={{ screenName, componentName: 'DeleteOrderTab', btnKey: 'confirm' }}
          title={t('button.confirmDelete')}
          isLoading={isBusy}
          onPress={confirm}
        />
      }
    >
      <SymbolDataPendingOrderView order={order} />
      <Card
        facts={[
          [t('orderNo'), order.orderId],
          [t('openTime'), convertMt4TimeToGMT(order.openTimeStr, 'YYYY/MM/DD HH:mm:ss')],
          [t('lotAmount'), order.roundLot],
          [t('tradeDirection'), translator.lookUp(`deleteOrderTab.${CMD[order.cmd as keyof typeof CMD]}`)],
        ]}
      />
    </FormTab>
  )
}
