import { backEndUrl } from '@/core/http/base'
import type { Envelope } from '@/core/http/httpRequest'
import { backEndOperation } from '@/core/http/operation'
import type { Reply } from '@/core/http/request'
import { isNumber, isRecord, isText } from '@/core/util/is'
import { numberIn } from '@/core/util/typed'
import { translator } from '@/i18n'
import { overlaid, thisApp, unexpected } from './wire'

type OtpAction = 'auth' | 'VERIFY' | 'RESET_PASSWORD' | 'UPDATE_EMAIL' | 'UPDATE_PHONE'
type Receiver = {
  /** What the code is for. */
  action: OtpAction
  /** An e-mail address, or area code, "-" and number. */
  receiver: string
  companyId?: number | string
}
type SendRequest = Receiver & {
  /** "1" for an e-mail address, "2" for a mobile number. */
  receiverType: '1' | '2'
  /** Only to somebody who has registered. */
  checkExists?: boolean
}

const USUAL_WAIT = 120

/** Seconds until the receiver may have another code, by the back end's clock: the phone's may be wrong. */
export function waitOf({ data }: Envelope, _: unknown, { time }: Reply) {
  const next = isRecord(data) ? data.nextRetryTimestamp : undefined
  if (next == null) return USUAL_WAIT
  const instant = numberIn(next) ?? next
  const end = isText(instant) || isNumber(instant) ? new Date(instant).getTime() : Number.NaN
  const seconds = Math.trunc((end - (time || Date.now())) / 1000)
  return Number.isFinite(seconds) ? Math.max(0, seconds) : 0
}

/** The message about a wrong code, which depends on the tries that are left; nothing for other refusals. */
export function refusedCode(data: unknown) {
  if (!isRecord(data) || data.remainVerifyCount == null) return undefined
  const key = Number(data.remainVerifyCount) > 0 ? 'ACS-110' : 'ACS-110-maxRetry'
  return `${translator.t(`crmCodeAlert.${key}`)} (ACS-110)`
}

export const otpApi = {
  /**
   * Sends a one-time code. Both outcomes tell the seconds until the next may be asked for: 0 when no answer came, so that
   * the user can try again at once.
   */
  generateOtp: backEndOperation<{ requestBody: SendRequest }, number, { seconds: number; errorMessage: string }>(
    ({ requestBody }) => ({
      method: 'POST',
      url: backEndUrl('/api/acs/otp/send'),
      data: overlaid({ ...thisApp(), checkExists: false }, requestBody),
    }),
    {
      payload: waitOf,
      told: ({ reply, envelope, report: { errorMessage } }) => ({
        seconds: reply ? waitOf(envelope, undefined, reply) : 0,
        errorMessage,
      }),
    },
  ),
  /** Checks a code. The payload is a token that proves it, without which no password can be replaced. */
  verifyOtp: backEndOperation<{ requestBody: Receiver & { otp: string } }, string>(
    ({ requestBody }) => ({
      method: 'POST',
      url: backEndUrl('/api/acs/otp/verify'),
      data: overlaid(thisApp(), requestBody),
      hasSecretReply: true,
    }),
    {
      payload({ data }, { requestBody }) {
        if (requestBody.action === 'RESET_PASSWORD' && !(isText(data) && data)) throw unexpected()
        return data as string
      },
      message: ({ envelope, report }) => refusedCode(envelope.data) ?? report.errorMessage,
    },
  ),
}
