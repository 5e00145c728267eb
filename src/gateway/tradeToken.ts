// The gateway's calls over HTTP: plain requests without the back end's envelope, bearer token and toasts.
import { tokenToHandOn } from '@/core/account'
import { config } from '@/core/config'
import { site3ServerName } from '@/core/constants'
import { errorLog } from '@/core/http/errorLog'
import type { CurrentAccount } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { isRecord, isText } from '@/core/util/is'

const pathOf = (account: CurrentAccount, platform: string) =>
  account.data?.mobileGateway || `${platform}-gw${account.isLiveAccount ? '' : '-demo'}`

/** Where a trading account gets its trade token and its connection, under the back end's address. */
export const connectionPath = (account: CurrentAccount) =>
  pathOf(account, account.data?.platformTypeCode?.toLowerCase() || 'mt4')

/** Where its prices, its history and its token's renewal are, whatever its platform. */
export const servicePath = (account: CurrentAccount) => pathOf(account, 'mt4')

/** The server of a trading account as the gateway names it: "MT4-S2-LIVE", "MT5-DEMO". */
export function mt4Identifier({ data, isLiveAccount }: CurrentAccount) {
  const site = data?.serverName === site3ServerName ? 'S3' : 'S2'
  const platform = data?.platformTypeCode === 'MT4' ? `MT4-${site}` : 'MT5'
  return `${platform}-${isLiveAccount ? 'LIVE' : 'DEMO'}`
}

/** Gives the reply's content, or throws with the reply's status, if there was one. */
export async function post(url: string, timeoutMs: number, body?: object): Promise<unknown> {
  const abort = new AbortController()
  const tooLate = setTimeout(() => abort.abort(), timeoutMs)
  try {
    const headers = body && { 'Content-Type': 'application/json' }
    const response = await fetch(url, {
      method: 'POST',
      headers,
      body: body && JSON.stringify(body),
      signal: abort.signal,
    })
    const text = await response.text()
    if (!response.ok) throw Object.assign(new Error(`status ${response.status}`), { status: response.status })
    return JSON.parse(text)
  } catch (error) {
    throw abort.signal.aborted ? new Error('timeout') : error
  } finally {
    clearTimeout(tooLate)
  }
}

type TradeToken = { gwDomain?: string; gwContextPath?: string; accessToken: string; account: string }

/** SockJS takes only addresses of HTTP without a fragment, and on a secure page only secure ones. */
function isSocketAddress({ gwDomain, gwContextPath }: Record<string, unknown>) {
  const host =
    globalThis.location?.protocol === 'https:' ? /^https:\/\/[^\s/#][^\s#]*$/i : /^https?:\/\/[^\s/#][^\s#]*$/i
  const fits = (part: unknown, form: RegExp) => !part || (isText(part) && form.test(part))
  return fits(gwDomain, host) && fits(gwContextPath, /^[^#]*$/)
}

type TokenRequest = {
  /** The user's id, or the demo account that serves guests. */
  id: number
  /** The back end's access token; empty for a guest. */
  token: string
  /** The gateway's address. */
  domain: string
  accountCode: string
}

/**
 * The trade token for an account, or nothing: then the failure stands in the error log. The gateway doesn't say why it
 * refuses one, so the access token may have run out.
 */
export async function getTradeToken(
  request: TokenRequest,
  currentAccount: CurrentAccount,
): Promise<TradeToken | undefined> {
  const endpoint = `${request.domain}/auth/gettoken?crmAccount`
  try {
    const reply = await post(endpoint, 15_000, {
      crmAccount: request.id,
      salt: request.token,
      msgTime: Date.now(),
      mt4Accounts: [
        {
          account: request.accountCode,
          mt4Identifier: mt4Identifier(currentAccount),
          password: config.SOCKET_PASSWORD,
          clientIp: '127.0.0.1',
        },
      ],
    })
    const given = isRecord(reply) && Array.isArray(reply.mt4Accounts) ? reply.mt4Accounts[0] : undefined
    if (!given?.accessToken || !given.account) throw new Error('no trade token in the reply')
    if (!isSocketAddress(given)) throw new Error('no usable socket address in the reply')
    return { ...given, account: String(given.account) } as TradeToken
  } catch (error) {
    console.error(`[Error - getTradeToken] : ${error}`)
    const httpStatus = (error as { status?: number }).status
    if (httpStatus && request.token) {
      const holds = thisLogin()
      const token = await tokenToHandOn()
      if (holds() && token && token !== request.token) return getTradeToken({ ...request, token }, currentAccount)
    }
    const systemReturnMsg = error instanceof Error ? error.message : String(error)
    errorLog.addErrorLog({ type: 'trade', endpoint, httpStatus, apiErrorCode: httpStatus, systemReturnMsg })
    return undefined
  }
}

type Renewal = { crmAccount: number; existingAccessToken: string; domain: string; mt4Account: string }

/** The renewed trade token, or nothing. */
export async function renewTradeToken({ domain, ...request }: Renewal) {
  try {
    const reply = await post(`${domain}/auth/renewtoken`, 30_000, { ...request, msgTime: Date.now() })
    return isRecord(reply) && isText(reply.newAccessToken) ? reply.newAccessToken : ''
  } catch (error) {
    console.error(`[Error - renewTradeToken] : ${error}`)
    return undefined
  }
}

/**
 * A list that the gateway gives out: empty when it answers with something else, such as a refusal; nothing when no answer
 * came, so that asking again makes sense.
 */
export const listOfGateway = (url: string): Promise<Record<string, unknown>[] | undefined> =>
  post(url, 30_000).then(
    reply => (Array.isArray(reply) ? reply.filter(isRecord) : []),
    ({ status }) => (status < 500 ? [] : undefined),
  )

/** Yesterday's closing prices by symbol; nothing when no answer came. */
export async function loadLastClosingPrices(domain: string, account: string, tradeToken: string) {
  const query = new URLSearchParams({
    coCode: 'MT4-UAT',
    userCode: account,
    userType: 'C',
    authorization: tradeToken,
  })
  const records = await listOfGateway(`${domain}/pricedata/lastclosing?${query}`)
  return records && Object.fromEntries(records.map(record => [String(record.rateCode), record]))
}
