// The portal's tokens, which the broker's back end issues.
import { randomUUID } from 'node:crypto'
import { backEnd, type Call, must, order, Refusal } from '../router'
import { caller } from '../world/world'
import { accounts, serverIdOf } from './portalWorld'
import { refuse } from './queries'

const LIFETIME_MS = 3_600_000
const tokens = new Map<string, { clientId: number; expires: number }>()
/** A newly registered client gets its token only after some tries, as it takes a while to be known everywhere. */
export const delays = new Map<number, number>()

backEnd('POST /app/app-api/auth/generate', call => {
  const { serverId, username, ...rest } = call.body as { serverId: number; username: string }
  must(Object.keys(rest).length === 0, 'a portal token is asked for with `serverId` and `username` alone')
  const login = caller(call).accounts.find(({ accountCode }) => accountCode === username)
  if (!login) throw new Refusal('ACS-102', 403)
  must(serverIdOf(login) === serverId, `account ${username} isn't on the portal's server ${serverId}`)
  const account = accounts.find(({ externalAccount }) => String(externalAccount) === username)
  if (!account) throw new Refusal('APP-404', 404)
  const waits = delays.get(account.clientId) ?? 0
  if (waits) {
    delays.set(account.clientId, waits - 1)
    throw new Refusal('APP-404', 404)
  }
  const accessToken = randomUUID()
  tokens.set(accessToken, { clientId: account.clientId, expires: Date.now() + LIFETIME_MS })
  return { accessToken }
})

order('POST /sandbox/portal/expire', 'ends all tokens of the copy-trading portal, as after an hour', () => {
  tokens.clear()
  return {}
})

/** The portal client behind a call. */
export function clientOf({ token }: Call) {
  const held = tokens.get(token ?? '')
  return held && held.expires > Date.now() ? held.clientId : refuse('NotAuthorized', 401)
}
