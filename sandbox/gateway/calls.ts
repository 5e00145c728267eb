// The trading gateway's calls over HTTP: trade tokens and closing prices. Every gateway path leads to the same desk.
import { randomUUID } from 'node:crypto'
import { type Call, must, order, Refusal, route } from '../router'
import { instrumentsOf, lastClose } from '../world/market'
import { type Account, accountByCode, caller, guestAccount } from '../world/world'

const LIFETIME = 24 * 3_600_000
/**
 * Held in memory only, so a restart ends all tokens. `issue` adds to it, `accountOfToken` reads
 * it, and the sandbox order at the end of the file empties it.
 */
const tokens = new Map<string, { accountCode: string; expires: number }>()

const issue = (accountCode: string) => {
  const accessToken = randomUUID()
  tokens.set(accessToken, { accountCode, expires: Date.now() + LIFETIME })
  return accessToken
}

/** The account that a trade token was issued for; nothing when the token is unknown or has expired. */
export function accountOfToken(token: unknown) {
  // An unknown token gets an expiry of 0, which is long past, so it takes the same way out as one
  // that has expired.
  const { accountCode = '', expires = 0 } = tokens.get(String(token)) ?? {}
  return expires > Date.now() ? accountByCode(accountCode) : undefined
}
/** The account whose trade token a price call carries in its query. */
export function tradeCaller({ query }: Pick<Call, 'query'>) {
  // Price calls carry the token in the query, not in a header. The user code must match as well,
  // so a token can't be used in the name of another account.
  const account = accountOfToken(query.authorization)
  must(account, 'a price call without a trade token')
  must(query.userCode === account.accountCode && query.userType === 'C', 'a price call names its account and user type')
  return account
}

/**
 * A live MT4 account on Korvel-S3-Main gives MT4-S3-LIVE, and a demo one on another server
 * MT4-S2-DEMO. Other platforms have no site part. Token requests and chart calls are both checked
 * against this text.
 */
export function identifierOf({ platformTypeCode, serverName, isLive }: Account) {
  const site = serverName === 'Korvel-S3-Main' ? '-S3' : '-S2'
  return `${platformTypeCode}${platformTypeCode === 'MT4' ? site : ''}-${isLive ? 'LIVE' : 'DEMO'}`
}
/**
 * A gateway set on the account wins. Otherwise the path is built from the platform: mt4-gw for a
 * live MT4 account, mt4-gw-demo for a demo one.
 */
const pathsOf = ({ mobileGateway, platformTypeCode, isLive }: Account) =>
  mobileGateway || `${platformTypeCode.toLowerCase()}-gw${isLive ? '' : '-demo'}`

type TokenRequest = {
  crmAccount: number
  salt: string
  msgTime: number
  mt4Accounts: { account: string; mt4Identifier: string; password: string; clientIp: string }[]
}
route('POST /:gateway/auth/gettoken', ({ params, query, body }) => {
  const { crmAccount, salt, msgTime, mt4Accounts } = body as TokenRequest
  const asked = mt4Accounts?.[0]
  // `crmAccount` is expected in the query as well as in the body. `asked` is tested before the
  // length, so a request without the list is refused rather than failing on it.
  must('crmAccount' in query && asked && mt4Accounts.length === 1, 'a trade token is asked for one account')
  must(Number.isFinite(msgTime) && /^\d{6}$/.test(asked.password), 'a token request tells its time and the password')
  // An empty salt marks a guest, who gets a token for the one guest account and nothing else.
  if (!salt) {
    must(String(crmAccount) === guestAccount.accountCode, 'guests trade on the demo account')
    must(asked.account === guestAccount.accountCode, 'guests trade on the demo account')
  } else {
    // The salt is the user's session token, so the user comes from the session and `crmAccount`
    // only has to agree with it.
    const user = caller({ token: salt })
    must(user.id === crmAccount, 'a token request names its user')
    const account = user.accounts.find(({ accountCode }) => accountCode === asked.account)
    // An account that isn't among the user's own gets a refusal with status 404, which a client
    // can tell from a badly formed request.
    if (!account) throw new Refusal('GW-404', 404)
    must(account.accountType !== 1, "introducing brokers' accounts don't trade")
    // Identifier and path both follow from the account. A change in `identifierOf` or `pathsOf`
    // changes what a client has to send here.
    must(asked.mt4Identifier === identifierOf(account), `${asked.mt4Identifier} doesn't hold ${account.accountCode}`)
    must(params.gateway === pathsOf(account), `${account.accountCode} isn't served by ${params.gateway}`)
  }
  const accessToken = issue(asked.account)
  return { mt4Accounts: [{ gwDomain: '', gwContextPath: '', accessToken, account: asked.account }] }
})

route('POST /:gateway/auth/renewtoken', ({ body }) => {
  const { existingAccessToken, mt4Account } = body as { existingAccessToken: string; mt4Account: string }
  const account = accountOfToken(existingAccessToken)
  must(account?.accountCode === mt4Account, 'a trade token is renewed for its own account')
  // The new token gets a full 24 hours, and the old one keeps working until its own time is up.
  return { newAccessToken: issue(mt4Account) }
})

route('POST /:gateway/pricedata/lastclosing', call => {
  // Only instruments of the account's group are listed, so two accounts may get different lists.
  return instrumentsOf(tradeCaller(call).accountGroup).map(({ symbol }) => ({ rateCode: symbol, ...lastClose(symbol) }))
})

order('POST /sandbox/trade-tokens/expire', 'ends all tokens of the gateway, as after a day', () => {
  // Price calls then fail in `tradeCaller` until the client asks for a new token with `gettoken`.
  tokens.clear()
  return {}
})
