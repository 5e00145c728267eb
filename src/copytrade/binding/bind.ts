// From a trading log-in to something of its own on the portal: by the held token, by a token of the user's other
// log-ins, or by its trading password.
import { type CopyTradeAccount, copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'
import type { Run } from '@/ui'
import { heldToken, holdToken, retryGetTradeToken } from './portalTokens'

/** Every request of a step carries `token()`: the app may hold another log-in's by now, or a newer one. */
export type Step = Run & { login: string; token: () => string }
type Quiet = { quietCodes: readonly string[] }
type Credentials = { externalLogin: number; externalPassword: string }

/** What a confirmation wants of the portal: one thing for each log-in, and the steps that complete it. */
export type Goal<Made> = {
  /** Names the thing; the log-in is added. */
  key: string
  /** Makes the log-in a new portal client, and the thing with it. */
  register(chain: Chain, credentials: Credentials, quiet: Quiet): Promise<Outcome<Made>>
  /** Makes the thing for a log-in that the portal knows. */
  create(step: Step, accountId: number, quiet: Quiet): Promise<Outcome<Made>>
  /** The refusal of `create` which says that there is one already. */
  existsCode: string
  find(step: Step, unfinished?: Made): Promise<Outcome<Made | undefined>>
  /** The rest, up to the success screen; gives whether it got there. */
  finish(made: Made, step: Step): Promise<boolean>
}

type Binding<Made> = {
  goal: Goal<Made>
  login: string
  chain: Run
  /** There once the user has typed it. */
  password?: string
  askPassword: () => void
  /** The portal has issued the token of a log-in that has registered. */
  onToken: () => void
}
type Access = { accountId: number; token: string }

/** What couldn't be read or is still to be asked has left nothing on the portal. */
const unsent = { kind: 'unsent' } as const
const isOf = (login: string) => (account?: CopyTradeAccount) => String(account?.externalAccount) === login
const accessOf = (account: CopyTradeAccount | undefined, token: string) =>
  account?.id ? { accountId: account.id, token } : undefined

/** The log-in's account on the portal, which may first have to be added to the client of the user's other log-ins. */
async function bind(login: string, chain: Chain, password?: string) {
  const held = heldToken(login)
  if (held && password === undefined) {
    const accounts = await chain.ask(copyTrade.getTradingAccount, { authToken: held })
    return accessOf(accounts?.data.find(isOf(login)), held)
  }

  const found = await copyTrade.getLastUpdateClient(login).catch(() => undefined)
  if (!found || !chain.holds()) return undefined
  const { account, authToken } = found
  if (isOf(login)(account)) {
    holdToken(authToken, login, chain)
    return accessOf(account, authToken)
  }
  if (password === undefined) return 'needsPassword'

  const credentials = { externalLogin: Number(login), externalPassword: password }
  if (!account?.clientId || !authToken) return credentials
  // The account found is another log-in's: only its client is of use, which takes this log-in in.
  const data = { clientId: account.clientId, ...credentials }
  const added = await chain.ask(copyTrade.createTradingAccount, { data, authToken })
  if (added) holdToken(authToken, login, chain)
  return accessOf(added?.data, authToken)
}

/** Makes the thing unless the portal has it, and finishes it. */
export function attain<Made>({ goal, login, chain, password, askPassword, onToken }: Binding<Made>) {
  let access: Access | undefined
  const step: Step = { ...chain, login, token: () => heldToken(login) || access?.token || '' }

  /** A log-in whose registration got no answer may be a portal client all the same, and its token on the way. */
  async function findAccess(): Promise<Outcome<Access | undefined>> {
    const seenWith = async (authToken: string) => {
      const accounts = await chain.tell(copyTrade.getTradingAccount, { authToken })
      if (accounts.kind !== 'done') return accounts
      return { kind: 'done', data: accessOf(accounts.data.find(isOf(login)), authToken) } as const
    }
    const held = heldToken(login)
    const seen = held ? await seenWith(held) : undefined
    if (seen && (seen.kind !== 'done' || seen.data)) return seen
    const token = await retryGetTradeToken(login, chain, { isQuiet: true })
    if (token.kind === 'done') return seenWith(token.data)
    return token.kind === 'refused' ? { kind: 'done', data: undefined } : token
  }

  return once<Made>({
    chain,
    key: `${goal.key} of ${login}`,
    existsCodes: ['ClientExternalDuplicated', goal.existsCode],
    async send(quiet) {
      const bound = access ?? (await bind(login, chain, password))
      if (bound === 'needsPassword') askPassword()
      if (!bound || bound === 'needsPassword') return unsent
      if ('externalPassword' in bound) return goal.register(chain, bound, quiet)
      access = bound
      return goal.create(step, bound.accountId, quiet)
    },
    async find(unfinished) {
      if (!access) {
        const found = await findAccess()
        if (found.kind !== 'done' || !found.data) return found as Outcome<undefined>
        access = found.data
      }
      return goal.find(step, unfinished)
    },
    async finish(made) {
      if (!step.token()) {
        const token = await retryGetTradeToken(login, chain)
        if (token.kind !== 'done') return false
        onToken()
      }
      return goal.finish(made, step)
    },
  })
}
