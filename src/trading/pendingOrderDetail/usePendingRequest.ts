import { type OrderResult, sendOrder, showTradingToast } from '@/gateway'
import { type KeyIn, translator } from '@/i18n'
import type { OrderTabProps } from '../orderDetail'
import { useOrderRun } from '../useOrderRun'

type Change = { openPrice?: number; sl?: number; tp?: number }

/** Changes or deletes the pending order. Once that is done, the user is told and gets back to the list. */
export function usePendingRequest({ order, showPositions }: OrderTabProps) {
  const { orderId } = order
  const changing = useOrderRun('update', { orderId })
  const deleting = useOrderRun('cancel', { orderId })

  const submit = (
    { run }: typeof changing | typeof deleting,
    success: KeyIn<'tradeMessage.success'>,
    send: (account: string) => Promise<OrderResult>,
  ) =>
    run(async ({ account, isLeft }) => {
      const { kind } = await send(account)
      if (kind !== 'done') return
      showTradingToast({ type: 'SUCCESS', props: { msgId: translator.t(`tradeMessage.success.${success}`) } })
      // A deleted order may have closed its screen before the answer came.
      if (!isLeft()) showPositions()
    })
  return {
    isBusy: changing.isBusy || deleting.isBusy,
    /** What isn't given stays as it is. */
    change: ({ openPrice = order.openPrice, sl = order.sl, tp = order.tp }: Change) =>
      submit(changing, 'updateOrder', account =>
        sendOrder('update', account, { orderId, openPrice, stopLimitPrice: 0, sl, tp }),
      ),
    remove: () => submit(deleting, 'deleteOrder', account => sendOrder('cancel', account, { orderId })),
  }
}
