// A screen's own requests to the dealing desk: what has left from here, and what became of it. The gateway's answers name
// no request, but they come in the order of the requests, and each request gets one: a lost one is reported as such.
import { useEffect, useState } from 'react'
import {
  type AddOrderFields,
  type CancelOrderFields,
  MSGID,
  MT4_RETURN_CODE,
  onReply,
  type Reply,
  type UpdateOrderFields,
  useReplies,
  useTrade,
} from '@/gateway'

const answers = {
  [MSGID.ADD_ORDER_REQUEST]: MSGID.ADD_ORDER_RESPONSE,
  [MSGID.UPDATE_ORDER_REQUEST]: MSGID.UPDATE_ORDER_RESPONSE,
  [MSGID.CANCEL_ORDER_REQUEST]: MSGID.CANCEL_ORDER_RESPONSE,
} as const
type Request = keyof typeof answers

const waiting: { request: Request; tell: (reply: Reply) => void }[] = []
onReply(reply => {
  const { msgId, rtnCode } = reply
  const isLost = rtnCode === MT4_RETURN_CODE.REQUEST_TIMED_OUT
  const i = waiting.findIndex(({ request }) => msgId === answers[request] || (isLost && msgId === request))
  if (i >= 0) waiting.splice(i, 1)[0]?.tell(reply)
})

/** What the gateway answered: done, unless it has an `rtnCode` other than 0. That toast is shown already. */
const answerTo = (request: Request, send: () => boolean) =>
  new Promise<Reply>(tell => {
    if (send()) waiting.push({ request, tell })
    else tell({ msgId: request, rtnCode: MT4_RETURN_CODE.CONNECTION_TO_MT4_CLIENT_API_FAIL })
  })

/**
 * Sends this screen's orders and waits for their own answers, so that nobody takes another screen's success for his.
 * `isOut` is the guard against a second order: it holds from the request to its answer, to any new error, or to the next
 * log-in at the gateway.
 */
export function useOrderRequest() {
  const trade = useTrade()
  const [screen] = useState(() => {
    let out: object | undefined
    let isMounted = false
    async function keep(request: Request, send: () => boolean) {
      const mine = {}
      out = mine
      const reply = await answerTo(request, send)
      if (out === mine) out = undefined
      return reply
    }
    return {
      isOut: () => !!out,
      /** The user hasn't left the screen; it may be covered. */
      isMounted: () => isMounted,
      add: (account: string, fields: AddOrderFields) =>
        keep(MSGID.ADD_ORDER_REQUEST, () => trade.addOrder(account, fields)),
      update: (account: string, fields: UpdateOrderFields) =>
        keep(MSGID.UPDATE_ORDER_REQUEST, () => trade.updateOrder(account, fields)),
      cancel: (account: string, fields: CancelOrderFields) =>
        keep(MSGID.CANCEL_ORDER_REQUEST, () => trade.cancelOrder(account, fields)),
      free() {
        out = undefined
      },
      mount() {
        isMounted = true
        return () => {
          isMounted = false
        }
      },
    }
  })
  useEffect(screen.mount, [])
  useReplies(({ msgId, rtnCode }) => {
    if (rtnCode || msgId === MSGID.LOGIN_COMPLETE_RESPONSE) screen.free()
  })
  return screen
}
