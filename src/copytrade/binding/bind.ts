// From a trading log-in to something of its own on the portal: by the held token, by a token of the user's other
// log-ins, or by its trading password.
import { type CopyTradeAccount, copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import type { FailureReport } from '@/core/http/httpRequest'
import { authStore } from '@/core/state'
import type { Attempt } from './attempts'
import { holdToken } from './newLoginToken'

/** Every request of a step carries `token`: the held one may be another log-in's by now. */
export type Step = Chain & { login: string; token: string }
/** To be passed on to the request that makes the thing: it tells a refusal from a lost answer. */
type Making = { failAction: (report: FailureReport) => void }

/** What a confirmation wants of the portal. A step that fails gives nothing. */
export type Goal<Made> = {
  /** Makes the log-in a new portal client, and the thing with it. */
  register(
    step: Chain & Making & { credentials: { externalLogin: number; externalPassword: string } },
  ): Promise<Made | undefined>
  /** Makes the thing for a log-in that the portal knows. */
  create(step: Step & Making & { accountId: number }): Promise<Made | undefined>
  /** After a lost answer: the thing, if the portal has made it all the same. */
  findMade(step: Step): Promise<Made | undefined>
  /**
   * The rest, up to the success screen; gives whether it got there. It runs again at the next press with the same
   * `made`, in which it may note what is done.
   */
  finish(made: Made, step: Step): Promise<boolean>
}

type Run<Made> = { goal: Goal<Made>; attempt: Attempt<Made>; chain: Chain; password?: string }

const isOf = (login: string) => (account?: CopyTradeAccount) => String(account?.externalAccount) === login

/** Only a refusal says that nothing was made; an answer that is lost or tells nothing leaves it in doubt. */
async function make<Made>(attempt: Attempt<Made>, request: (making: Making) => Promise<Made | undefined>) {
  let isRefused = false
  attempt.made = await request({
    failAction: report => {
      isRefused = 'errorCode' in report
    },
  })
  if (!attempt.made && !isRefused) attempt.isInDoubt = true
}

/** Gives the attempt its portal account and token, or registers it. `password` is there once the user has typed it. */
export async function bind<Made>({ goal, attempt, chain, password }: Run<Made>) {
  const { login } = attempt
  const take = (account: CopyTradeAccount | undefined, token: string) => {
    if (!account?.id) return 'failed'
    Object.assign(attempt, { accountId: account.id, token })
    return 'bound'
  }

  const held = authStore.getState().copyTradeAccessToken
  if (held && password === undefined) {
    const accounts = await chain.ask(copyTrade.getTradingAccount, { authToken: held })
    return take(accounts?.data.find(isOf(login)), held)
  }

  const found = await copyTrade.getLastUpdateClient(login).catch(() => undefined)
  if (!found || !chain.holds()) return 'failed'
  const { account, authToken } = found
  if (isOf(login)(account)) {
    holdToken(authToken, login, chain)
    return take(account, authToken)
  }
  if (password === undefined) return 'needsPassword'

  const credentials = { externalLogin: Number(login), externalPassword: password }
  if (account?.clientId && authToken) {
    // The account found is another log-in's: only its client is of use, which takes this log-in in.
    const data = { clientId: account.clientId, ...credentials }
    const added = await chain.ask(copyTrade.createTradingAccount, { data, authToken })
    if (added) holdToken(authToken, login, chain)
    return take(added?.data, authToken)
  }
  await make(attempt, making => goal.register({ ...chain, ...making, credentials }))
  return attempt.made ? 'bound' : 'failed'
}

/** Makes the thing unless the portal has it, and finishes it. */
export async function complete<Made>({ goal, attempt, chain }: Run<Made>, token: string) {
  const { login, accountId } = attempt
  const step = { ...chain, login, token }
  if (attempt.isInDoubt) attempt.made ??= await goal.findMade(step)
  if (accountId && !attempt.made) await make(attempt, making => goal.create({ ...step, ...making, accountId }))
  return !!attempt.made && goal.finish(attempt.made, step)
}
