// Gets a trading log-in a subscription or a provider record on the portal. Access comes from the token in the store,
// from a token of the user's other log-ins, or from the trading password.
import { type CopyTradeAccount, copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'
import type { Run } from '@/ui'
import { heldToken, holdToken, retryGetTradeToken } from './portalTokens'

/** Every request of a step sends `token()`: the store's token may have been renewed, or belong to another log-in. */
export type Step = Run & { login: string; token: () => string }
type Quiet = { quietCodes: readonly string[] }
type Credentials = { externalLogin: number; externalPassword: string }

/** What a confirmation screen creates on the portal, one record for each log-in, and the steps that complete it. */
export type Goal<Made> = {
  /** The record's key for `once`; the log-in is added. */
  key: string
  /** Registers the log-in as a new portal client and creates the record in the same request. */
  register(chain: Chain, credentials: Credentials, quiet: Quiet): Promise<Outcome<Made>>
  /** Creates the record for a log-in that is registered already. */
  create(step: Step, accountId: number, quiet: Quiet): Promise<Outcome<Made>>
  /** The error code of `create` for a record that exists already. */
  existsCode: string
  find(step: Step, unfinished?: Made): Promise<Outcome<Made | undefined>>
  /** The remaining requests, up to the success screen; true when that has opened. */
  finish(made: Made, step: Step): Promise<boolean>
}

type Binding<Made> = {
  goal: Goal<Made>
  login: string
  chain: Run
  /** Undefined until the user has typed it. */
  password?: string
  askPassword: () => void
  /** Called when the portal has issued the token of a newly registered log-in. */
  onToken: () => void
}
type Access = { accountId: number; token: string }

/** Nothing was sent: a read failed, the password is still missing, or the user has left. */
const unsent = { kind: 'unsent' } as const
const isOf = (login: string) => (account?: CopyTradeAccount) => String(account?.externalAccount) === login
const accessOf = (account: CopyTradeAccount | undefined, token: string) =>
  account?.id ? { accountId: account.id, token } : undefined

/** Finds the log-in's portal account; if there is none, adds it to the portal client of the user's other log-ins. */
async function bind(login: string, chain: Run, password?: string) {
  const held = heldToken(login)
  if (held && password === undefined) {
    const accounts = await chain.tell(copyTrade.getTradingAccount, { authToken: held })
    if (accounts.kind === 'done') return accessOf(accounts.data.find(isOf(login)), held)
    if (accounts.kind !== 'refused') return undefined
    // The portal no longer takes this token; the search gets a new one.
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
  if (chain.isLeft()) return undefined
  // The account found is another log-in's: this log-in is added to the same portal client.
  const data = { clientId: account.clientId, ...credentials }
  const added = await chain.ask(copyTrade.createTradingAccount, { data, authToken })
  if (added) holdToken(authToken, login, chain)
  return accessOf(added?.data, authToken)
}

/** Creates the record unless the portal has it already, then completes it. */
export function attain<Made>({ goal, login, chain, password, askPassword, onToken }: Binding<Made>) {
  let access: Access | undefined
  const step: Step = { ...chain, login, token: () => heldToken(login) || access?.token || '' }

  /** A registration without a response may have succeeded all the same, with its token still to be issued. */
  async function findAccess(): Promise<Outcome<Access | undefined>> {
    const seenWith = async (authToken: string) => {
      const accounts = await chain.tell(copyTrade.getTradingAccount, { authToken })
      if (accounts.kind !== 'done') return accounts
      return { kind: 'done', data: accessOf(accounts.data.find(isOf(login)), authToken) } as const
    }
    const held = heldToken(login)
    const seen = held ? await seenWith(held) : undefined
    if (seen && seen.kind !== 'refused' && (seen.kind !== 'done' || seen.data)) return seen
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
      if (!bound || bound === 'needsPassword' || chain.isLeft()) return unsent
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
