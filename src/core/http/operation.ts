import { authStore } from '@/core/state'
import { toast } from '@/core/toast'
import { isRecord } from '@/core/util/is'
import { errorLog } from './errorLog'
import {
  copyTradeHandleApiAction,
  copyTradeHttpRequest,
  type Envelope,
  type FailureReport,
  handleApiAction,
  httpRequest,
  type RequestDescription,
} from './httpRequest'
import type { Reply } from './request'

/** What every operation takes beside its request fields. */
export type Callbacks<Payload> = {
  successAction?: (data: Payload) => void
  failAction?: () => void
  /** Always last, whatever happened. */
  finalAction?: () => void
  /** No message on a failure. */
  hiddenAlert?: boolean
  /** An ordinary failure has an empty message; an expired log-in still tells. */
  ignoreFailAlert?: boolean
  /** Sent in place of the held token: right after a log-in the state doesn't hold the new one yet. */
  accessToken?: string
}
/** Resolves after `finalAction`. */
export type Operation<Fields, Payload = undefined> = (record: Fields & Callbacks<Payload>) => Promise<void>

type Failure<Fields> = { report: FailureReport; reply?: Reply; envelope: Envelope; fields: Fields }
type Options<Fields, Payload> = {
  /** What `successAction` gets; without it the envelope's `data`. */
  payload?: (envelope: Envelope, fields: Fields) => Payload
  /** Runs between a refused request's `failAction` and its message. */
  onRefused?: (failure: Failure<Fields>) => void
  /** The message of a refused request where it isn't the return code's own. */
  message?: (failure: Failure<Fields>) => string
  /** Never a message, whatever the caller asks for. */
  isSilent?: boolean
  ignoreFailAlert?: boolean
}

/** For `onRefused`: files what the back end refused, unless the reply was a 200. */
export function logRefusal({ reply, envelope }: Failure<unknown>) {
  if (!reply || reply.status === 200) return
  errorLog.addErrorLog({
    type: 'crm',
    endpoint: reply.url,
    httpStatus: reply.status,
    apiErrorCode: envelope.rtnCode ?? '',
    systemReturnMsg: envelope.msg ?? '',
  })
}

/**
 * An operation of the broker's back end in its usual form: `successAction`; or `failAction`, then the message as a
 * toast; then `finalAction`. An error thrown by `successAction` is a failure too.
 */
export function backEndOperation<Fields, Payload = undefined>(
  describe: (fields: Fields) => RequestDescription,
  options: Options<Fields, Payload> = {},
): Operation<Fields, Payload> {
  const { payload = envelope => envelope.data as Payload, onRefused, message, isSilent, ignoreFailAlert } = options
  return async record => {
    const tell = (text: string) => {
      if (!isSilent && !record.hiddenAlert) toast(text)
    }
    try {
      const heldToken = authStore.getState().accessToken
      const { header, ...description } = describe(record)
      const token = record.accessToken ? { Authorization: `Bearer ${record.accessToken}` } : undefined
      const reply = await httpRequest({ ...description, header: { ...token, ...header } })
      const envelope: Envelope = isRecord(reply.body) ? reply.body : {}
      handleApiAction({
        statusCode: reply.status,
        responseData: reply.body,
        ignoreFailAlert: record.ignoreFailAlert ?? ignoreFailAlert,
        heldToken,
        successAction: () => record.successAction?.(payload(envelope, record)),
        failAction: report => {
          const failure = { report, reply, envelope, fields: record }
          record.failAction?.()
          onRefused?.(failure)
          tell(message ? message(failure) : report.errorMessage)
        },
      })
    } catch (error) {
      record.failAction?.()
      tell(error instanceof Error ? error.message : String(error))
    } finally {
      record.finalAction?.()
    }
  }
}

type PortalRecord<Payload> = Omit<Callbacks<Payload>, 'failAction'> & { failAction?: (report: FailureReport) => void }

/** The same for the copy-trading portal: its reply is the payload, and `failAction` gets the failure's report. */
export function portalOperation<Fields, Payload = undefined>(
  describe: (fields: Fields) => RequestDescription,
  payload: (body: unknown) => Payload = body => body as Payload,
): (record: Fields & PortalRecord<Payload>) => Promise<void> {
  return async record => {
    const fail = (report: FailureReport) => {
      record.failAction?.(report)
      if (!record.hiddenAlert) toast(report.errorMessage)
    }
    try {
      const { header, ...description } = describe(record)
      const token = record.accessToken ? { Authorization: `Bearer ${record.accessToken}` } : undefined
      const reply = await copyTradeHttpRequest({ ...description, header: { ...token, ...header } })
      copyTradeHandleApiAction({
        statusCode: reply.status,
        responseData: reply.body,
        ignoreFailAlert: record.ignoreFailAlert ?? record.hiddenAlert,
        successAction: () => record.successAction?.(payload(reply.body)),
        failAction: fail,
      })
    } catch (error) {
      fail({ errorMessage: error instanceof Error ? error.message : String(error) })
    } finally {
      record.finalAction?.()
    }
  }
}
