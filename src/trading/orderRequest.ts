// A screen's own requests to the dealing desk: what has left from here, and what became of it. The gateway's answers name
// no request, but each request gets one, as a rule in the order of the requests: a lost one is reported as such.
import { useEffect, useState } from 'react'
import {
  type AddOrderFields,
  type CancelOrderFields,
  MSGID,
  MT4_RETURN_CODE,
  onReply,
  type Reply,
  type UpdateOrderFields,
  useTrade,
} from '@/gateway'

const answers = {
  [MSGID.ADD_ORDER_REQUEST]: MSGID.ADD_ORDER_RESPONSE,
  [MSGID.UPDATE_ORDER_REQUEST]: MSGID.UPDATE_ORDER_RESPONSE,
  [MSGID.CANCEL_ORDER_REQUEST]: MSGID.CANCEL_ORDER_RESPONSE,
} as const
type Request = keyof typeof answers

type Waiting = {
  request: Request
  /** Of the position or pending order that it is about; a new order has none yet. */
  orderId?: number
  tell: (reply: Reply) => void
}
const waiting: Waiting[] = []
onReply(reply => {
  const { msgId, rtnCode, orderId } = reply
  const isLost = rtnCode === MT4_RETURN_CODE.REQUEST_TIMED_OUT
  const asked = waiting.filter(({ request }) => msgId === answers[request] || (isLost && msgId === request))
  // A desk may close a position before it has placed an earlier order: then the tickets tell whose answer it is.
  const byTicket = orderId && (asked.find(each => each.orderId === orderId) ?? asked.find(each => !each.orderId))
  const answered = byTicket || asked[0]
  if (!answered) return
  waiting.splice(waiting.indexOf(answered), 1)
  answered.tell(reply)
})

/**
 * Sends this screen's orders and waits for their own answers, so that nobody takes another screen's success for his.
 * `isOut` is the guard against a second order: it holds from the request until its own answer comes or it is reported as
 * lost. Nothing else that the gateway says meanwhile tells what became of the order.
 */
export function useOrderRequest() {
  const trade = useTrade()
  const [screen] = useState(() => {
    let out = 0
    let isMounted = false
    /** What the gateway answered: done, unless it has an `rtnCode` other than 0. That toast is shown already. */
    const keep = (request: Request, { orderId }: { orderId?: number }, send: () => boolean) =>
      new Promise<Reply>(answer => {
        if (!send()) return answer({ msgId: request, rtnCode: MT4_RETURN_CODE.CONNECTION_TO_MT4_CLIENT_API_FAIL })
        out += 1
        const tell = (reply: Reply) => {
          out -= 1
          answer(reply)
        }
        waiting.push({ request, orderId, tell })
      })
    return {
      isOut: () => out > 0,
      /** The user hasn't left the screen; it may be covered. */
      isMounted: () => isMounted,
      add: (account: string, fields: AddOrderFields) =>
        keep(MSGID.ADD_ORDER_REQUEST, fields, () => trade.addOrder(account, fields)),
      update: (account: string, fields: UpdateOrderFields) =>
        keep(MSGID.UPDATE_ORDER_REQUEST, fields, () => trade.updateOrder(account, fields)),
      cancel: (account: string, fields: CancelOrderFields) =>
        keep(MSGID.CANCEL_ORDER_REQUEST, fields, () => trade.cancelOrder(account, fields)),
      mount() {
        isMounted = true
        return () => {
          isMounted = false
        }
      },
    }
  })
  useEffect(screen.mount, [])
  return screen
}
