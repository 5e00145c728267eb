// What became of the requests: replies as they come, and the short-lived signals that screens show.
import { useEffect, useRef, useState } from 'react'
import { holder } from '@/core/state/holder'
import { kindOfReply, MT4_RETURN_CODE } from './protocol'

/** A reply of the gateway, or a signal of the connection itself: its log-in request, or a failure with its address. */
export type Reply = {
  msgId?: string
  rtnCode?: number
  url?: string
  orderId?: number
  /** Nobody could read it: it may have been anything. */
  isUnreadable?: true
}

/** The last reply of this connection. */
export const socketEventResponseStore = holder(() => ({ data: undefined as Reply | undefined }))
export const fileReply = (data: Reply) => socketEventResponseStore.setState({ data })
export const forgetReplies = () => socketEventResponseStore.setState({ data: undefined })

/** Why the selected account can't be logged in at present. */
export const loginRefusalStore = holder(() => ({ rtnCode: undefined as number | undefined }))

/** Tells it once, however often the log-in is tried again. */
export function tellRefusal(msgId: string, rtnCode: number) {
  if (loginRefusalStore.getState().rtnCode === rtnCode) return
  loginRefusalStore.setState({ rtnCode })
  fileReply({ msgId, rtnCode })
}
export const endRefusal = () => loginRefusalStore.setState({ rtnCode: undefined })

/** Calls back for each reply, equal ones included; gives the function that ends this. */
export const onReply = (handle: (reply: Reply) => void) =>
  socketEventResponseStore.subscribe(({ data }) => void (data && handle(data)))

/** Calls back for each reply that comes while the component is mounted. */
export function useReplies(handle: (reply: Reply) => void) {
  const latest = useRef(handle)
  useEffect(() => {
    latest.current = handle
  })
  useEffect(() => onReply(reply => latest.current(reply)), [])
}

export type SocketError = { msgId?: string; rtnCode: number; url: string }
type Signals = {
  /** The id of the last accepted request's reply, for 2 seconds. */
  success?: Record<string, true>
  /** The last refusal, for 5 seconds; a network error stays until something succeeds. */
  error?: SocketError
}

/** Signals made of the replies that count. */
export function signalsOf(counts: (reply: Reply) => boolean = () => true) {
  const signals = holder<Signals>(() => ({ success: undefined, error: undefined }))
  /** Only this very signal: a newer one has a time of its own. */
  const endLater = (signal: keyof Signals, ms: number) => {
    const mine = signals.getState()[signal]
    setTimeout(() => signals.getState()[signal] === mine && signals.setState({ [signal]: undefined }), ms)
  }
  onReply(reply => {
    const { msgId, rtnCode, url = '' } = reply
    if (!counts(reply)) return
    if (rtnCode) {
      signals.setState({ error: { msgId, rtnCode, url } })
      if (rtnCode !== MT4_RETURN_CODE.NETWORK_ERROR) endLater('error', 5000)
    } else if (msgId) {
      signals.setState({ error: undefined, success: { [msgId]: true } })
      endLater('success', 2000)
    }
  })
  return signals
}

/**
 * Those that the user is told of. That the gateway itself has had no answer to an order says nothing yet: the account's
 * books decide, and what they don't show is told then.
 */
export const replySignals = signalsOf(
  ({ msgId, rtnCode }) => rtnCode !== MT4_RETURN_CODE.REQUEST_TIMED_OUT || !kindOfReply(msgId),
)

/** The signals of replies that have come since the component was mounted. */
export function useSocketResponse(): Signals {
  const [earlier] = useState(replySignals.getState)
  const { success, error } = replySignals()
  return {
    success: success === earlier.success ? undefined : success,
    error: error === earlier.error ? undefined : error,
  }
}
