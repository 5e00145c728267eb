import { backEndUrl } from '@/core/http/base'
import { type Envelope, httpRequest, type RequestDescription } from '@/core/http/httpRequest'
import { backEndOperation, type Callbacks, logRefusal } from '@/core/http/operation'
import { tradingStores } from '@/core/state'
import { isOverdue, runningRenewal, thisLogin } from '@/core/state/login'
import { isText } from '@/core/util/is'
import type { LoginReply } from './types'
import { refusedCode } from './useOtp'
import { overlaid, recordOf, thisApp, unexpected } from './wire'

/** The caller's fields win: a log-in names the company that the user has chosen. */
type LoginRequest = { companyId?: number | string } & (
  | { type: 'PASSWORD' | 'OTP'; identifier: 'EMAIL' | 'PHONE'; password: string; email: string; phone: string }
  | { type: 'BIOMETRICS'; identifier: 'SIGNATURE'; userId: number; password: string }
)

/** A reply without a usable access token is a failure, whatever its status says. */
function tokensOf(envelope: Envelope) {
  const reply = recordOf<LoginReply>(envelope)
  if (!isText(reply.accessToken) || !reply.accessToken) throw unexpected()
  return reply
}

const logoutRequest = (): RequestDescription => ({
  method: 'POST',
  url: backEndUrl('/api/acs/logout'),
  data: thisApp(),
})
const examinedLogout = backEndOperation<object>(logoutRequest)

export const loginApi = {
  /**
   * By password, one-time code or biometric signature. The trading stores are empty when `successAction` runs. An answer
   * that comes after another log-in empties and tells nothing; the callbacks find that out by `isOverdue`.
   */
  login: backEndOperation<{ requestBody: LoginRequest }, LoginReply>(
    ({ requestBody }) => ({
      method: 'POST',
      url: backEndUrl('/api/acs/login'),
      data: overlaid(thisApp(), requestBody),
    }),
    {
      payload: envelope => {
        const reply = tokensOf(envelope)
        if (!isOverdue()) tradingStores.reset()
        return reply
      },
      onRefused: logRefusal,
      isSilent: isOverdue,
      message: ({ envelope, report }) => refusedCode(envelope.data) ?? report.errorMessage,
    },
  ),
  /** Renews the access token of a log-in; silent. */
  loginByRefreshToken: backEndOperation<{ requestBody: { refreshToken: string } }, LoginReply>(
    ({ requestBody }) => ({
      method: 'POST',
      url: backEndUrl('/api/acs/login'),
      data: { type: 'TOKEN', ...thisApp(), ...requestBody },
    }),
    {
      payload: tokensOf,
      isSilent: true,
      ignoreFailAlert: true,
      isRenewal: true,
    },
  ),
  /** With `ignoreApiAction` the answer doesn't matter: nothing is shown, and no further log-out can come of it. */
  async logout({ ignoreApiAction, ...record }: { ignoreApiAction?: boolean } & Callbacks<undefined>) {
    if (!ignoreApiAction) return examinedLogout(record)
    const holds = thisLogin()
    try {
      await runningRenewal() // it's the new token that has to end, but never the next user's
      if (holds()) await httpRequest(logoutRequest())
    } catch {
      record.failAction?.()
    } finally {
      record.finalAction?.()
    }
  },
}
