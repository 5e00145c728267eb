import { errorLog } from '@/core/http/errorLog'
import { TradeToastType } from '@/core/routes'
import { socketRelatedStore } from '@/core/state'
import { deviceStore } from './device'
import { MT4_RETURN_CODE } from './protocol'
import { loginRefusalStore, replySignals, type SocketError } from './replies'
import { failureText, hideNetworkToast, showNetworkToast, showTradingToast } from './tradingToast'

/** So many network errors in a row are only logged while the device is online: most connections come back at once. */
const SILENT_ERRORS = 3

/** Shows the gateway's failures as they come; gives the function that ends this. */
export function watchErrors() {
  let inARow = 0
  let told: SocketError | undefined

  function look() {
    const { error } = replySignals.getState()
    // The driver files the second when the device is offline, or can't confirm that it isn't.
    const code = error?.rtnCode ?? socketRelatedStore.getState().error
    inARow = code ? inARow + 1 : 0
    if (!code) return hideNetworkToast()
    if (code !== MT4_RETURN_CODE.NETWORK_ERROR) {
      // Told again when the network goes, it would pass for the answer to the next order.
      if (error !== told) showTradingToast({ type: TradeToastType.FAIL, props: { msgId: code } })
      told = error
      return
    }
    errorLog.addErrorLog({
      type: 'trade',
      endpoint: error?.url || 'socket',
      httpStatus: 500,
      apiErrorCode: error?.msgId ?? '',
      systemReturnMsg: failureText(code),
    })
    if (!deviceStore.getState().isConnected || inARow > SILENT_ERRORS) showNetworkToast()
    else hideNetworkToast()
  }

  const ends = [
    replySignals.subscribe(({ success, error }, before) => {
      // Whatever succeeds shows that the network is back.
      if (success && success !== before.success) socketRelatedStore.setState({ error: undefined })
      if (error !== before.error) look()
    }),
    socketRelatedStore.subscribe(({ error }, before) => {
      if (error !== before.error) look()
    }),
    deviceStore.subscribe(({ isConnected }) => {
      if (!isConnected && socketRelatedStore.getState().error) showNetworkToast()
    }),
  ]
  // The gateway is asked before the screens stand: what went wrong until then is told now.
  const { rtnCode } = loginRefusalStore.getState()
  if (rtnCode) showTradingToast({ type: TradeToastType.FAIL, props: { msgId: rtnCode } })
  if (socketRelatedStore.getState().error) look()
  return () => {
    for (const end of ends) end()
  }
}
