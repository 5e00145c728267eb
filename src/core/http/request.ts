import { config } from '@/core/config'
import { isRecord } from '@/core/util/is'
import { maskAddress, maskBody } from '@/core/util/mask'
import { pause } from '@/core/util/pause'
import { type TextKey, translator } from '@/i18n'
import { readNetwork } from '@/platform/network'
import { errorLog } from './errorLog'
import { logToFile } from './fileLogger'

export type QueryValue = string | number | boolean | null | undefined
type RequestConfig = {
  method: string
  url: string
  /** Milliseconds until the request is given up. */
  timeout: number
  headers: Record<string, string>
  data?: unknown
  params?: Record<string, QueryValue>
  /** The whole payload of the reply is a token or the like, and goes into no log. */
  hasSecretReply?: boolean
  /** The portal has a say in the reply: a refusal may name its error in place of a return code. */
  hasPortalErrors?: boolean
}
export type Reply = {
  status: number
  /** The parsed body; nothing when it was empty. */
  body: unknown
  /** The address that finally answered. */
  url: string
  /** The peer's clock. NaN where the platform hides it, as browsers do for another origin. */
  time: number
}

/** Test builds write every exchange to the console. */
export const canConsoleLog = config.env === 'dev' || config.env === 'uat'

/** The request has not left. */
export class Unsent extends Error {}

/** Files the state of a network that let the app down. */
export function reportNetwork() {
  readNetwork().then(
    state => {
      errorLog.addErrorLog({ type: 'network', addition: state })
      logToFile(`Network status: ${JSON.stringify(state)}`)
    },
    () => {},
  )
}

/** Six readings half a second apart may say "connected"; after that the network counts as lost. */
export async function isNetworkAvailable() {
  for (let reading = 0; reading < 6; reading++) {
    if (reading) await pause(500)
    const state = await readNetwork().catch(() => undefined)
    if (state?.isConnected) return true
  }
  reportNetwork()
  return false
}

function addressOf({ url, params = {} }: Pick<RequestConfig, 'url' | 'params'>) {
  const given = Object.entries(params).filter(([, value]) => value != null)
  if (!given.length) return url
  const query = new URLSearchParams(given.map(([name, value]) => [name, String(value)])).toString()
  return `${url}${url.includes('?') ? '&' : '?'}${query.replaceAll('%24', '$')}`
}

function log(sent: RequestConfig, outcome: string, detail: unknown) {
  if (!canConsoleLog) return
  const { params, data, ...rest } = sent
  const request = {
    ...(maskBody(rest) as object),
    address: maskAddress(addressOf(sent)),
    data: data instanceof FormData ? 'form' : maskBody(data),
  }
  console.log('HTTP_REQUEST', 'Request Config = ', request, outcome, maskBody(detail))
}

const unreadable = Symbol('a body that is no JSON')

function parse(text: string): unknown {
  if (!text.trim()) return undefined
  try {
    return JSON.parse(text)
  } catch {
    return unreadable
  }
}

async function send(sent: RequestConfig, isAnswer: (reply: Reply) => boolean): Promise<Reply> {
  if (!(await isNetworkAvailable())) {
    log(sent, 'Error = ', translator.t('alert.internetUnstable'))
    throw new Unsent('') // an empty text: the caller stays silent
  }
  const abort = new AbortController()
  const timer = setTimeout(() => abort.abort(), sent.timeout)
  const fail = (key: TextKey, detail: unknown) => {
    log(sent, 'Error = ', detail)
    throw new Error(translator.t(key))
  }
  try {
    const { data } = sent
    let reply: Reply
    try {
      const exchange = async () => {
        const response = await fetch(addressOf(sent), {
          method: sent.method,
          headers: sent.headers,
          body: data === undefined || data instanceof FormData ? data : JSON.stringify(data),
          signal: abort.signal,
        })
        const body = parse(await response.text())
        const time = Date.parse(response.headers.get('Date') ?? '')
        return { status: response.status, body, url: response.url || sent.url, time }
      }
      // Not every platform's client ends a body that has begun to arrive.
      const late = new Promise<never>((_, reject) => abort.signal.addEventListener('abort', () => reject('timeout')))
      reply = await Promise.race([exchange(), late])
    } catch (error) {
      const isTimeout = abort.signal.aborted || /timeout/i.test(String(error))
      return fail(isTimeout ? 'alert.timeout' : 'alert.unexpectedError', String(error))
    }
    // A success with a text that is no JSON comes from a proxy or a maintenance page, not from our peer.
    const isSuccess = reply.status >= 200 && reply.status < 300 && reply.body !== unreadable
    if (reply.body === unreadable) reply.body = undefined
    if (!isSuccess && !isAnswer(reply)) return fail('alert.unexpectedError', reply)
    log(sent, 'Response = ', { status: reply.status, body: sent.hasSecretReply && isSuccess ? '***' : reply.body })
    return reply
  } finally {
    clearTimeout(timer)
  }
}

/** To the broker's back end. An error status counts as an answer when its body has a return code. */
export const request = (sent: RequestConfig) =>
  send(sent, ({ body }) => isRecord(body) && ('rtnCode' in body || (!!sent.hasPortalErrors && !!body.errorCode)))

/** To the copy-trading portal, which has no envelope: every status with a reply is an answer. */
export const copyTradeRequest = (sent: RequestConfig) => send(sent, ({ status }) => status < 200 || status >= 300)
