import { authStore, tokenToSend } from '@/core/state'
import { restoredLogin, thisLogin } from '@/core/state/login'
import { toast } from '@/core/toast'
import { isRecord } from '@/core/util/is'
import { translator } from '@/i18n'
import { errorLog } from './errorLog'
import {
  bearer,
  copyTradeHandleApiAction,
  type Envelope,
  type FailureReport,
  handleApiAction,
  httpRequest,
  isBreakdown,
  isLoginExpired,
  type RequestDescription,
} from './httpRequest'
import { LEAST_LIFETIME_MS, portalRequest } from './portalRequest'
import { type Reply, Unsent } from './request'
import { pauseRenewals, sharedRenewal } from './session'

/**
 * What became of a request. "refused": the peer said no. "unsent": it never left, or not with a token that holds. "lost": a
 * time-out, a broken line, a service that has failed or an answer that can't be read; the peer may have done it all the same.
 */
export type Outcome<Payload> =
  | { kind: 'done'; data: Payload }
  | { kind: 'refused'; code: string; message: string }
  | { kind: 'unsent' }
  | { kind: 'lost' }

/** Whether the peer has said yes or no: asking again would bring nothing new. */
export const isAnswered = ({ kind }: Pick<Outcome<unknown>, 'kind'>) => kind === 'done' || kind === 'refused'

/** What every operation takes beside its request fields. */
export type Callbacks<Payload, Told = void> = {
  successAction?: (data: Payload) => void
  /** Most operations tell it nothing: the message has been shown. */
  failAction?: (told: Told) => void
  /** Always last, whatever happened. */
  finalAction?: () => void
  /** No message on a failure. */
  hiddenAlert?: boolean
  /** An ordinary failure has an empty message; an expired log-in still tells. */
  ignoreFailAlert?: boolean
  /** Refusals with these codes show no message: the caller deals with them. */
  quietCodes?: readonly string[]
  /** Sent in place of the held token: right after a log-in the state doesn't hold the new one yet. */
  accessToken?: string
}
/** Resolves after `finalAction`. */
export type Operation<Fields, Payload = undefined, Told = void> = (
  record: Fields & Callbacks<Payload, Told>,
) => Promise<Outcome<Payload>>

/** `reply` is there when the back end refused, and not when the request ended without an answer. */
type Failure<Fields> = { report: FailureReport; reply?: Reply; envelope: Envelope; fields: Fields }
type Options<Fields, Payload, Told> = {
  /** What `successAction` gets; without it the envelope's `data`. */
  payload?: (envelope: Envelope, fields: Fields, reply: Reply) => Payload
  /** Runs between a refused request's `failAction` and its message. */
  onRefused?: (failure: Failure<Fields>) => void
  /** The message of a refused request where it isn't the return code's own. */
  message?: (failure: Failure<Fields>) => string
  /** Never a message, whatever the caller asks for. */
  isSilent?: boolean | ((fields: Fields) => boolean)
  ignoreFailAlert?: boolean
  /** What `failAction` gets. */
  told?: (failure: Failure<Fields>) => Told
  /** It renews the access token itself. */
  isRenewal?: boolean
  /** The reply counts whoever is logged in by then: it is the same for everybody, or about somebody else. */
  outlivesLogin?: boolean
  /** The reply is the `data` itself, unless it refuses the access token. */
  isBare?: boolean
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

/** How a request's work ends: `done` also tells the caller. Without either of them its answer is lost. */
type Ending<Payload> = { done: (data: Payload) => void; refused: (code: unknown, message: string) => void }

/** What the operations of all peers share: the outcome, and `finalAction` as the last word. */
async function concluded<Payload>(
  record: Pick<Callbacks<Payload>, 'successAction' | 'finalAction'>,
  work: (ending: Ending<Payload>) => Promise<void>,
  fail: (message: string) => void,
): Promise<Outcome<Payload>> {
  let outcome: Outcome<Payload> = { kind: 'lost' }
  try {
    await work({
      done: data => {
        record.successAction?.(data)
        outcome = { kind: 'done', data }
      },
      refused: (code, message) => {
        outcome = { kind: 'refused', code: String(code), message }
      },
    })
  } catch (error) {
    outcome = { kind: error instanceof Unsent ? 'unsent' : 'lost' }
    fail(error instanceof Error ? error.message : String(error))
  } finally {
    record.finalAction?.()
  }
  return outcome
}

const isQuiet = ({ hiddenAlert, quietCodes }: Pick<Callbacks<never>, 'hiddenAlert' | 'quietCodes'>, code: unknown) =>
  hiddenAlert || !!quietCodes?.includes(String(code))

/**
 * An operation of the broker's back end in its usual form: `successAction`; or `failAction`, then the message as a
 * toast; then `finalAction`. An error thrown by `successAction` is a failure too.
 *
 * It belongs to the log-in under which it was called. An answer that comes after that log-in has ended is a failure
 * without a message: only `failAction` and `finalAction` run. What they ask for belongs to the present user, so they
 * check `thisLogin()` before they ask.
 *
 * A request that is refused since the access token has expired has had no effect. It renews the token, together with all
 * others that wait for it, and goes again. Only a refused renewal logs the user out.
 */
export function backEndOperation<Fields, Payload = undefined, Told = void>(
  describe: (fields: Fields) => RequestDescription | Promise<RequestDescription>,
  options: Options<Fields, Payload, Told> = {},
): Operation<Fields, Payload, Told> {
  const { payload = envelope => envelope.data as Payload, onRefused, message, isSilent, told, isRenewal } = options
  return async record => {
    const isSameLogin = thisLogin()
    const holds = options.outlivesLogin ? () => true : isSameLogin
    const fail = (failure: Failure<Fields>) => {
      const isStale = !holds()
      if (told) record.failAction?.(told(failure))
      else (record.failAction as (() => void) | undefined)?.()
      if (isStale) return
      if (failure.reply) onRefused?.(failure)
      const isTold = !(typeof isSilent === 'function' ? isSilent(record) : isSilent)
      if (isTold && !isQuiet(record, failure.envelope.rtnCode))
        toast(failure.reply && message ? message(failure) : failure.report.errorMessage)
    }
    const send = async (renewedAt = 0): Promise<{ reply: Reply; envelope: Envelope; sentToken?: string }> => {
      const { header, ...description } = await describe(record)
      if (!holds()) throw new Unsent('')
      // A token in the request's own header, such as that of a checked code, is no log-in, and a renewal's may have run out.
      const sentToken = header?.Authorization || isRenewal ? undefined : tokenToSend(record.accessToken)
      const reply = await httpRequest({ ...description, header: { ...bearer(sentToken), ...header } })
      const body: Envelope = isRecord(reply.body) ? reply.body : {}
      const envelope: Envelope = options.isBare && !isLoginExpired(body.rtnCode) ? { data: reply.body } : body
      if (!sentToken || !isLoginExpired(envelope.rtnCode) || !holds()) return { reply, envelope, sentToken }
      const isHeld = () => sentToken === authStore.getState().accessToken
      const now = Date.now()
      // It has just come, and can't have expired: that service is at fault, and nobody is logged out for it.
      if (isHeld() && now - renewedAt < LEAST_LIFETIME_MS) pauseRenewals(renewedAt)
      if (isHeld()) {
        const renewal = await sharedRenewal()
        if (renewal.kind === 'refused') return { reply, envelope, sentToken } // which logs the user out
        const isUntold = record.ignoreFailAlert ?? options.ignoreFailAlert
        // Nothing was done: nobody need look for it, as after an answer that was lost.
        if (renewal.kind !== 'done' && isHeld()) throw new Unsent(isUntold ? '' : translator.t('alert.timeout'))
        // The time of the asking: the phone may have slept until the answer.
        if (renewal.kind === 'done') renewedAt = now
      }
      const isRenewed = holds() && tokenToSend(record.accessToken) !== sentToken
      return isRenewed ? send(renewedAt) : { reply, envelope }
    }
    const work = async ({ done, refused }: Ending<Payload>) => {
      // At the start nobody knows yet who is logged in.
      if (!isRenewal && !tokenToSend(record.accessToken)) await restoredLogin()
      const { reply, envelope, sentToken } = await send()
      if (!holds()) throw new Error('')
      handleApiAction({
        statusCode: reply.status,
        responseData: envelope,
        ignoreFailAlert: record.ignoreFailAlert ?? options.ignoreFailAlert,
        sentToken,
        successAction: () => done(payload(envelope, record, reply)),
        failAction: report => {
          const refusal: Envelope = isRecord(reply.body) ? reply.body : {} // it has its code also where a reply is bare
          const code = 'rtnCode' in refusal ? refusal.rtnCode : refusal.errorCode
          if (code != null && !isBreakdown(reply.status, code)) refused(code, report.errorMessage)
          fail({ report, reply, envelope, fields: record })
        },
      })
    }
    return concluded(record, work, errorMessage => fail({ report: { errorMessage }, envelope: {}, fields: record }))
  }
}

export type PortalRecord<Payload> = Omit<Callbacks<Payload>, 'failAction'> & {
  failAction?: (report: FailureReport) => void
}

/**
 * The same for the copy-trading portal: its reply is the payload, and `failAction` gets the failure's report. `tells`
 * says which failures show a message: a refusal is the portal's own answer, other failures never reached it.
 */
export function portalOperation<Fields, Payload = undefined>(
  describe: (fields: Fields) => RequestDescription | Promise<RequestDescription>,
  payload: (body: unknown) => Payload = body => body as Payload,
  tells: 'all' | 'refusals' | 'nothing' = 'all',
): (record: Fields & PortalRecord<Payload>) => Promise<Outcome<Payload>> {
  return async record => {
    const holds = thisLogin()
    const fail = (report: FailureReport, isTold: boolean) => {
      const isStale = !holds()
      record.failAction?.(report)
      if (isTold && !isStale && !isQuiet(record, report.errorCode)) toast(report.errorMessage)
    }
    const work = async ({ done, refused }: Ending<Payload>) => {
      const { header, ...description } = await describe(record)
      if (!holds()) throw new Unsent('')
      const reply = await portalRequest({ ...description, header: { ...bearer(record.accessToken), ...header } })
      if (!holds()) throw new Error('')
      copyTradeHandleApiAction({
        statusCode: reply.status,
        responseData: reply.body,
        ignoreFailAlert: record.ignoreFailAlert ?? record.hiddenAlert,
        successAction: () => done(payload(reply.body)),
        failAction: report => {
          const code = isRecord(reply.body) && reply.body.errorCode
          if (code && !isBreakdown(reply.status, code)) refused(code, report.errorMessage)
          fail(report, tells !== 'nothing')
        },
      })
    }
    return concluded(record, work, errorMessage => fail({ errorMessage }, tells === 'all'))
  }
}
