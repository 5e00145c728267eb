import { errorLog } from '@/core/http/errorLog'
import { TradeToastType } from '@/core/routes'
import { socketRelatedStore } from '@/core/state'
import { MT4_RETURN_CODE } from './protocol'
import { replySignals, type SocketError } from './replies'
import { failureText, hideNetworkToast, showNetworkToast, showTradingToast } from './tradingToast'

/** So many network errors in a row are only logged while the device is online: most connections come back at once. */
const SILENT_ERRORS = 3

/** Shows the gateway's failures as they come; gives the function that ends this. */
export function watchErrors() {
  let inARow = 0
  let told: SocketError | undefined

  function look() {
    const { error } = replySignals.getState()
    // The driver files it when the device itself goes offline.
    const offline = socketRelatedStore.getState().error
    const code = error?.rtnCode ?? offline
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
    if (offline || inARow > SILENT_ERRORS) showNetworkToast()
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
  ]
  if (socketRelatedStore.getState().error) look()
  return () => {
    for (const end of ends) end()
  }
}
