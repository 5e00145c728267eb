import { errorLog } from '@/core/http/errorLog'
import { TradeToastType } from '@/core/routes'
import { socketRelatedStore } from '@/core/state'
import { MT4_RETURN_CODE } from './protocol'
import { loginRefusalStore, replySignals, type SocketError } from './replies'
import { failureText, showTradingToast } from './tradingToast'

const show = (msgId: number) => showTradingToast({ type: TradeToastType.FAIL, props: { msgId } })

/** That the network fails is told by the lasting strip, once it has lasted. */
const log = (error?: SocketError) =>
  errorLog.addErrorLog({
    type: 'trade',
    endpoint: error?.url || 'socket',
    httpStatus: 500,
    apiErrorCode: error?.msgId ?? '',
    systemReturnMsg: failureText(MT4_RETURN_CODE.NETWORK_ERROR),
  })

/** Shows the gateway's failures as they come; gives the function that ends this. */
export function watchErrors() {
  const ends = [
    replySignals.subscribe(({ error }, before) => {
      if (!error || error === before.error) return
      if (error.rtnCode === MT4_RETURN_CODE.NETWORK_ERROR) log(error)
      else show(error.rtnCode)
    }),
    socketRelatedStore.subscribe(({ error }, before) => {
      if (error && error !== before.error) log()
    }),
  ]
  // The gateway is asked before the screens stand: what was refused until then is told now.
  const { rtnCode } = loginRefusalStore.getState()
  if (rtnCode) show(rtnCode)
  return () => {
    for (const end of ends) end()
  }
}
