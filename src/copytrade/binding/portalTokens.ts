import { copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import { isLoginExpired } from '@/core/http/httpRequest'
import type { Outcome } from '@/core/http/operation'
import { accountStageStore, authStore } from '@/core/state'

const TRIES = 10
const PAUSE_MS = 3000

const isSelected = (login: string) => accountStageStore.getState().selectedAccountCode === login

/** The app's own token, which is renewed now and then, while this log-in is selected. */
export const heldToken = (login: string) => (isSelected(login) && authStore.getState().copyTradeAccessToken) || ''

/** The held token is the selected log-in's: one that comes after a switch or a log-out isn't kept. */
export function holdToken(token: string, login: string, { holds }: Chain) {
  if (holds() && isSelected(login)) authStore.getState().setCopyTradeAccessToken(token)
}

/**
 * Waits for the token of a log-in that has just registered, which the portal takes some seconds to issue. A refusal in
 * the end says that the portal doesn't know the log-in.
 */
export async function retryGetTradeToken(login: string, chain: Chain, { isQuiet = false } = {}) {
  let token: Outcome<string> = { kind: 'unsent' }
  for (let tries = 1; tries <= TRIES; tries++) {
    if (tries > 1) await new Promise(done => setTimeout(done, PAUSE_MS))
    if (!isSelected(login)) return { kind: 'unsent' } as const
    token = await chain.tell(copyTrade.getCopyTradeToken, {
      accountCode: login,
      hiddenAlert: isQuiet || tries === TRIES,
    })
    if (!chain.holds() || !isSelected(login)) return { kind: 'unsent' } as const
    if (token.kind === 'refused' && isLoginExpired(token.code)) return { kind: 'unsent' } as const
    holdToken(token.kind === 'done' ? token.data : '', login, chain)
    if (token.kind === 'done') return token
  }
  return token
}
