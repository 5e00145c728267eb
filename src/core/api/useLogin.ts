import { backEndUrl } from '@/core/http/base'
import type { Envelope } from '@/core/http/httpRequest'
import { backEndOperation, logRefusal } from '@/core/http/operation'
import { type LoginReply, loginIn } from './records'
import { refusedCode } from './useOtp'
import { oneOf, overlaid, thisApp, unexpected } from './wire'

/** The caller's fields win: a log-in names the company that the user has chosen. */
type LoginRequest = { companyId?: number | string } & (
  | { type: 'PASSWORD' | 'OTP'; identifier: 'EMAIL' | 'PHONE'; password: string; email: string; phone: string }
  | { type: 'BIOMETRICS'; identifier: 'SIGNATURE'; userId: number; password: string }
)

/** A reply without a usable access token is a failure, whatever its status says. */
export function tokensOf(envelope: Envelope) {
  const reply = oneOf(loginIn)(envelope)
  if (!reply.accessToken) throw unexpected()
  return reply
}

export const loginApi = {
  /** By password, one-time code or biometric signature. */
  login: backEndOperation<{ requestBody: LoginRequest }, LoginReply>(
    ({ requestBody }) => ({
      method: 'POST',
      url: backEndUrl('/api/acs/login'),
      data: overlaid(thisApp(), requestBody),
    }),
    {
      payload: tokensOf,
      onRefused: logRefusal,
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
      outlivesLogin: true,
    },
  ),
  /** For a user who has gone already; silent. */
  logout: backEndOperation<{ accessToken: string; companyId: string }>(
    ({ companyId }) => ({
      method: 'POST',
      url: backEndUrl('/api/acs/logout'),
      data: { ...thisApp(), companyId },
    }),
    { isSilent: true, outlivesLogin: true },
  ),
}
