import { copyTrade } from '@/core/api/useCopyTrade'
import type { Chain } from '@/core/http/chain'
import { isLoginExpired } from '@/core/http/httpRequest'
import type { Outcome } from '@/core/http/operation'
import { accountStageStore, authStore } from '@/core/state'
import { pause } from '@/core/util/pause'

const TRIES = 10
const PAUSE_MS = 3000

const isSelected = (login: string) => accountStageStore.getState().selectedAccountCode === login

/** The token in the store, if this log-in is the selected one; the app renews it from time to time. */
export const heldToken = (login: string) => (isSelected(login) && authStore.getState().copyTradeAccessToken) || ''

/** Keeps the token unless it is stale: the user may have logged out or selected another log-in meanwhile. */
export function holdToken(token: string, login: string, { holds }: Chain) {
  if (holds() && isSelected(login)) authStore.getState().setCopyTradeAccessToken(token)
}

/**
 * Polls for the token of a newly registered log-in, which the portal takes some seconds to issue: only the last refusal
 * is a failure, and is told. The portal doesn't know the log-in then.
 */
export async function retryGetTradeToken(login: string, chain: Chain, { isQuiet = false } = {}) {
  let token: Outcome<string> = { kind: 'unsent' }
  for (let tries = 1; tries <= TRIES; tries++) {
    if (tries > 1) await pause(PAUSE_MS)
    if (!isSelected(login)) return { kind: 'unsent' } as const
    token = await chain.tell(copyTrade.getCopyTradeToken, {
      accountCode: login,
      hiddenAlert: isQuiet || tries < TRIES,
    })
    if (!chain.holds() || !isSelected(login)) return { kind: 'unsent' } as const
    if (token.kind === 'refused' && isLoginExpired(token.code)) return { kind: 'unsent' } as const
    holdToken(token.kind === 'done' ? token.data : '', login, chain)
    if (token.kind === 'done') return token
  }
  return token
}
