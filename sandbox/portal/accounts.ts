// Trading log-ins on the portal, and how they get there.
import { backEnd, must, route } from '../router'
import { caller, users } from '../world/world'
import { accounts, bind, loginOf, nextId, type PortalAccount, serverIdOf } from './portalWorld'
import { found, paged, read, refuse, S } from './queries'
import { clientOf, delays } from './tokens'

/**
 * The server's number is left out of what the client gets to see.
 */
const shown = ({ serverId, ...account }: PortalAccount) => account

route(`GET ${S}/accounts`, call => {
  const client = clientOf(call)
  const { filter, ...rest } = read(call, ['$filter'])
  // A filter of another form leaves `wanted` undefined and fails the check below; no filter at all
  // passes it.
  const [, wanted] = /^clientId eq (\d+)$/.exec(filter ?? '') ?? []
  must(!filter || wanted, `accounts can't be filtered by "${filter}"`)
  // Both conditions must hold, so client 3 asking for "clientId eq 4" gets an empty list and not a
  // refusal.
  const own = accounts.filter(({ clientId }) => clientId === client && (!wanted || String(clientId) === wanted))
  return paged(own.map(shown), rest)
})
// A client can have several log-ins, and the one bound first is the answer. For client 3 that is
// 210001, not 510001.
route(`GET ${S}/accounts/:client`, call => {
  const client = clientOf(call)
  if (call.params.client !== String(client)) refuse('Forbidden', 403)
  return shown(
    found(
      accounts.find(({ clientId }) => clientId === client),
      'AccountNotFound',
    ),
  )
})

/**
 * The two numbers are compared strictly further on, so a log-in that came as text would match
 * nothing; `signIn` checks their types first.
 */
export type Login = { externalLogin: number; externalPassword: string; serverId: number }
/** The trading server's word on a log-in and its password. */
function signIn({ externalLogin, externalPassword, serverId }: Login, wrong: string) {
  must(typeof externalLogin === 'number' && typeof serverId === 'number', 'log-in and server travel as numbers')
  const login = loginOf(externalLogin)
  // Compares the account objects themselves, not their codes, to find the user whose password
  // counts.
  const owner = users.find(user => user.accounts.some(account => account === login))
  // An unknown log-in, one that isn't live and a wrong password all get the same answer, in the
  // caller's own wording. The server is compared only after the password was right.
  if (!login?.isLive || !owner || owner.password !== externalPassword) return refuse(wrong)
  if (serverIdOf(login) !== serverId) return refuse('AccountHasAnotherServer')
  return { login, name: owner.name }
}

route(`POST ${S}/accounts`, call => {
  const client = clientOf(call)
  const body = call.body as Login & { clientId: number }
  if (body.clientId !== client) refuse('AccountHasAnotherClient')
  const { name } = signIn(body, 'AccountInvalidCredentials')
  // A log-in can be bound only once, whichever client has it.
  if (accounts.some(({ externalAccount }) => externalAccount === body.externalLogin)) refuse('AccountHasCreated')
  return shown(bind(client, body.externalLogin, name))
})
/** A log-in that the portal hasn't seen yet becomes a client of its own, together with what it came for or not at all. */
export function register<Made>(body: Login, refusal: string, make: (account: PortalAccount) => Made) {
  const { name } = signIn(body, 'ClientInvalidCredentials')
  if (accounts.some(({ externalAccount }) => externalAccount === body.externalLogin)) refuse('ClientExternalDuplicated')
  if (loginOf(body.externalLogin)?.accountType === 1) refuse(refusal)
  // Bound before `make` runs, because `make` needs the account; the new number becomes the
  // client's.
  const account = bind(nextId(), body.externalLogin, name)
  try {
    const made = make(account)
    // Set only once everything has succeeded. The test asks four times for a token after
    // registering and receives one.
    delays.set(account.clientId, 3)
    return made
  } catch (error) {
    // Takes the log-in out again, so that the same person can try once more without being refused
    // as a duplicate.
    accounts.splice(accounts.indexOf(account), 1)
    throw error
  }
}

backEnd('POST /app/app-api/app/verify/client', call => {
  const { clientId, tradingAccounts } = call.body as { clientId: number; tradingAccounts: number[] }
  must(typeof clientId === 'number' && tradingAccounts.every(Number.isInteger), 'client and log-ins travel as numbers')
  const own = caller(call).accounts.filter(({ isLive, accountType }) => isLive && accountType !== 1)
  // The server is that of the client's first log-in. An unknown client gives undefined, which no
  // account matches, and so an empty list.
  const server = accounts.find(account => account.clientId === clientId)?.serverId
  // Hands back those of the log-ins asked about that belong to the caller, are live, aren't of
  // account type 1 and are on that server. Codes are text in the world and numbers here, hence the
  // conversion.
  return tradingAccounts.filter(login =>
    own.some(account => Number(account.accountCode) === login && serverIdOf(account) === server),
  )
})
