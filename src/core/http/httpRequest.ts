import { config } from '@/core/config'
import { appStore, authStore } from '@/core/state'
import { isRecord } from '@/core/util/is'
import { missingI18nText, translator } from '@/i18n'
import { appVersion } from '@/platform/device'
import { copyTradeRequest, type QueryValue, type Reply, request } from './request'
import { API_RESPONSE_STATUS_CODE_SUCCESS, API_RESPONSE_STATUS_CODE_TIMEOUT } from './statusCodes'

export type RequestDescription = {
  method: 'GET' | 'POST' | 'PATCH' | 'PUT' | 'DELETE'
  url: string
  timeout?: number
  data?: unknown
  params?: Record<string, QueryValue>
  /** Extra headers; they win over those that every request has. */
  header?: Record<string, string>
  hasSecretReply?: boolean
  hasPortalErrors?: boolean
}
/** The back end's frame around every payload. */
export type Envelope = {
  status?: unknown
  rtnCode?: string | null
  msg?: string | null
  data?: unknown
  /** In place of the return code, where a request `hasPortalErrors`. */
  errorCode?: unknown
}
export type FailureReport = { errorMessage: string; [field: string]: unknown }

type ActionRecord = {
  statusCode?: number
  responseData: unknown
  ignoreFailAlert?: boolean
  /** The access token that the request left with: only the expiry of the one that is held now logs the user out. */
  sentToken?: string
  successAction: (data: unknown) => void
  failAction: (report: FailureReport) => void
}

const contentType = (data: unknown): Record<string, string> =>
  // A form's own type carries its boundary, which only the client knows.
  data instanceof FormData ? {} : { 'Content-Type': 'application/json' }
export const bearer = (token?: string): Record<string, string> => (token ? { Authorization: `Bearer ${token}` } : {})
const languages: Partial<Record<string, string>> = { zh_tc: 'zh-HK', zh_cn: 'zh-CN' }

/** Sends to the broker's back end, with the language and token of this moment. */
export const httpRequest = ({ header, timeout = config.timeout, ...rest }: RequestDescription): Promise<Reply> =>
  request({
    ...rest,
    timeout,
    headers: {
      ...contentType(rest.data),
      'Accept-Language': languages[appStore.getState().locale] ?? 'en-US',
      ...bearer(authStore.getState().accessToken),
      'App-Version': appVersion,
      ...header,
    },
  })

/** Sends to the copy-trading portal. */
export const copyTradeHttpRequest = ({ header, timeout = config.timeout, ...rest }: RequestDescription) =>
  copyTradeRequest({
    ...rest,
    timeout,
    headers: { ...contentType(rest.data), ...bearer(authStore.getState().copyTradeAccessToken), ...header },
  })

export const isLoginExpired = (code: unknown) => typeof code === 'string' && /^(ACS-003|[A-Z]+-017)$/.test(code)

/** The service itself has failed, or does not answer the server before it. What it was asked may be done all the same. */
export const isBreakdown = (status: number, code: unknown) =>
  (status >= 502 && status <= 504) || /^[A-Z]+-010$/.test(String(code))

export function returnCodeMessage(code: unknown) {
  const text = translator.lookUp(`crmCodeAlert.${code}`)
  return `${text.includes(missingI18nText) ? translator.t('crmCodeAlert.default') : text} (${code})`
}

/** Logs the user out, who reads why whichever request has met it. Not every service's code has a text of its own. */
export function tellExpiry(code: unknown) {
  const text = translator.t('crmCodeAlert.ACS-017')
  const message = code === 'ACS-003' ? returnCodeMessage(code) : `${text} (${code})`
  authStore.getState().setNeedForceLogout({ value: true, message })
}

/** Turns a back-end reply into one of the two callbacks; an expired log-in also asks for the log-out. */
export function handleApiAction(action: ActionRecord) {
  const { statusCode, responseData, ignoreFailAlert, successAction, failAction } = action
  const envelope: Envelope = isRecord(responseData) ? responseData : {}
  if (isLoginExpired(envelope.rtnCode)) {
    const { accessToken } = authStore.getState()
    // A guest has nothing to be logged out of, and a checked code's token can run out by itself.
    const isHeld = !!accessToken && (!('sentToken' in action) || action.sentToken === accessToken)
    if (isHeld) tellExpiry(envelope.rtnCode)
    return failAction({ errorMessage: !isHeld && ignoreFailAlert ? '' : returnCodeMessage(envelope.rtnCode) })
  }
  if (statusCode === undefined) return
  if (API_RESPONSE_STATUS_CODE_SUCCESS.includes(statusCode)) return successAction(envelope.data)
  if (ignoreFailAlert) return failAction({ errorMessage: '' })
  if ('rtnCode' in envelope) return failAction({ errorMessage: returnCodeMessage(envelope.rtnCode) })
  failAction({
    errorMessage: translator.t(
      statusCode === API_RESPONSE_STATUS_CODE_TIMEOUT ? 'alert.timeout' : 'alert.unexpectedError',
    ),
  })
}

/** The same for the portal, which has no return codes but names its errors. */
export function copyTradeHandleApiAction({
  statusCode,
  responseData,
  ignoreFailAlert,
  successAction,
  failAction,
}: ActionRecord) {
  if (statusCode === undefined) return
  const body = isRecord(responseData) ? responseData : {}
  if (API_RESPONSE_STATUS_CODE_SUCCESS.includes(statusCode)) return successAction(body.data)
  if (ignoreFailAlert) return failAction({ errorMessage: '' })
  if (statusCode === API_RESPONSE_STATUS_CODE_TIMEOUT)
    return failAction({ errorMessage: translator.t('alert.timeout') })
  if (!body.errorCode) return failAction({ errorMessage: translator.t('alert.unexpectedError') })
  const text = translator.lookUp(`copyTrading.errorCode.${body.errorCode}`)
  const isKnown = !text.includes(missingI18nText)
  failAction({ ...body, errorMessage: isKnown ? text : `${translator.t('alert.unexpectedError')} (${body.errorCode})` })
}
