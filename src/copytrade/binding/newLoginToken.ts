import { copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import { accountStageStore, authStore } from '@/core/state'

const TRIES = 10
const PAUSE_MS = 3000

const isSelected = (login: string, { holds }: Chain) =>
  holds() && accountStageStore.getState().selectedAccountCode === login

/** The held token is the selected log-in's: one that comes after a switch or a log-out isn't kept. */
export function holdToken(token: string, login: string, chain: Chain) {
  if (isSelected(login, chain)) authStore.getState().setCopyTradeAccessToken(token)
}

/** Waits for the token of a log-in that has just registered, which the portal takes some seconds to issue. */
export async function retryGetTradeToken(login: string, chain: Chain) {
  for (let tries = 1; tries <= TRIES; tries++) {
    if (tries > 1) await new Promise(done => setTimeout(done, PAUSE_MS))
    if (!isSelected(login, chain)) break
    const token = await chain.ask(copyTrade.getCopyTradeToken, { accountCode: login, hiddenAlert: tries === TRIES })
    if (!isSelected(login, chain)) break
    holdToken(token?.data ?? '', login, chain)
    if (token) return token.data
  }
  return undefined
}
