import { accountStageStore, currentAccount } from '@/core/state'
import { trackingClass } from '@/core/tracking'

/** A usage record of a trading screen: for which account, then the symbol and the order where it concerns one. */
export function trackTrading(screenName: string, { symbol, orderId }: { symbol?: string; orderId?: number } = {}) {
  const { isLiveAccount, data } = currentAccount(accountStageStore.getState())
  trackingClass.addTrackData({
    screenName,
    customField1: isLiveAccount ? 'live' : 'demo',
    customField2: data?.accountCode,
    ...(symbol !== undefined && { customField3: symbol }),
    ...(orderId !== undefined && { customField4: String(orderId) }),
  })
}
