import { accountStageStore, currentAccount } from '@/core/state'
import { type Reply, showTradingToast, type TradeOrder } from '@/gateway'
import { type KeyIn, translator } from '@/i18n'
import type { OrderTabProps } from '../orderDetail'
import { useOrderRequest } from '../orderRequest'

type Change = { openPrice?: number; sl?: number; tp?: number }

/** Changes or deletes the pending order. Once that is done, the user is told and gets back to the list. */
export function usePendingRequest({ order, showPositions }: OrderTabProps) {
  const { update, cancel, isMounted } = useOrderRequest()
  async function run(success: KeyIn<'tradeMessage.success'>, send: (account: string) => Promise<Reply>) {
    const account = currentAccount(accountStageStore.getState()).data?.accountCode
    if (!account) return
    const { rtnCode } = await send(account)
    if (rtnCode) return
    showTradingToast({ type: 'SUCCESS', props: { msgId: translator.t(`tradeMessage.success.${success}`) } })
    // A deleted order may have closed its screen before the answer came.
    if (isMounted()) showPositions()
  }
  const { orderId }: TradeOrder = order
  return {
    /** What isn't given stays as it is. */
    change: ({ openPrice = order.openPrice, sl = order.sl, tp = order.tp }: Change) =>
      run('updateOrder', account => update(account, { orderId, openPrice, stopLimitPrice: 0, sl, tp })),
    remove: () => run('deleteOrder', account => cancel(account, { orderId })),
  }
}
