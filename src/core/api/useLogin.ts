import { config } from '@/core/config'
import { backEndUrl } from '@/core/http/base'
import { httpRequest, type RequestDescription } from '@/core/http/httpRequest'
import { backEndOperation, type Callbacks, logRefusal } from '@/core/http/operation'
import { authStore, tradingStores } from '@/core/state'
import { runningRenewal } from '@/core/state/login'
import { isRecord } from '@/core/util/is'
import { translator } from '@/i18n'
import type { LoginReply } from './types'
import { overlaid, recordOf } from './wire'

/** The caller's fields win: a log-in names the company that the user has chosen. */
type LoginRequest = { companyId?: number | string } & (
  | { type: 'PASSWORD' | 'OTP'; identifier: 'EMAIL' | 'PHONE'; password: string; email: string; phone: string }
  | { type: 'BIOMETRICS'; identifier: 'SIGNATURE'; userId: string; password: string }
)

const app = () => ({ applicationId: config.APPLICATION_ID, companyId: authStore.getState().companyId })

/** A refused one-time code says how many tries are left. */
function refusedCode(data: unknown) {
  if (!isRecord(data) || data.remainVerifyCount == null) return undefined
  const key = Number(data.remainVerifyCount) > 0 ? 'ACS-110' : 'ACS-110-maxRetry'
  return `${translator.t(`crmCodeAlert.${key}`)} (ACS-110)`
}

const logoutRequest = (): RequestDescription => ({ method: 'POST', url: backEndUrl('/api/acs/logout'), data: app() })
const examinedLogout = backEndOperation<object>(logoutRequest)

export const loginApi = {
  /** By password, one-time code or biometric signature. The trading stores are empty when `successAction` runs. */
  login: backEndOperation<{ requestBody: LoginRequest }, LoginReply>(
    ({ requestBody }) => ({
      method: 'POST',
      url: backEndUrl('/api/acs/login'),
      data: overlaid(app(), requestBody),
    }),
    {
      payload: envelope => {
        const reply = recordOf<LoginReply>(envelope)
        tradingStores.reset()
        return reply
      },
      onRefused: logRefusal,
      message: ({ envelope, report }) => refusedCode(envelope.data) ?? report.errorMessage,
    },
  ),
  /** Renews the access token of a log-in; silent. */
  loginByRefreshToken: backEndOperation<
    { requestBody: { refreshToken: string }; refusedAction?: () => void },
    LoginReply
  >(
    ({ requestBody }) => ({
      method: 'POST',
      url: backEndUrl('/api/acs/login'),
      data: { type: 'TOKEN', ...app(), ...requestBody },
    }),
    {
      payload: recordOf<LoginReply>,
      isSilent: true,
      ignoreFailAlert: true,
      isRenewal: true,
      onRefused: ({ fields }) => fields.refusedAction?.(),
    },
  ),
  /** With `ignoreApiAction` the answer doesn't matter: nothing is shown, and no further log-out can come of it. */
  async logout({ ignoreApiAction, ...record }: { ignoreApiAction?: boolean } & Callbacks<undefined>) {
    if (!ignoreApiAction) return examinedLogout(record)
    try {
      await runningRenewal() // it's the new token that has to end
      await httpRequest(logoutRequest())
    } catch {
      record.failAction?.()
    } finally {
      record.finalAction?.()
    }
  },
}
export const useLogin = () => loginApi
