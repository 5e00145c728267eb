import { thisLogin } from '@/core/state/login'
import type { Outcome } from './operation'
import { LEAST_LIFETIME_MS } from './portalRequest'

type Answer = Pick<Outcome<unknown>, 'kind'>

const nobody = async (): Promise<Answer> => ({ kind: 'refused' })
let renew = nobody
let running: { answer: Promise<Answer>; holds: () => boolean } | undefined
/** The last renewal whose new token was refused as well. */
let vain: { at: number; holds: () => boolean } | undefined

/** The account's loading holds the session and knows how to renew its access token; returns the clean-up. */
export function renewSessionBy(step: () => Promise<Answer>) {
  renew = step
  return () => {
    renew = nobody
  }
}

/** Begins a renewal, also where one is running that the phone may have slept over. */
export function renewSession() {
  const mine = { answer: renew(), holds: thisLogin() }
  running = mine
  return mine.answer.finally(() => {
    if (running === mine) running = undefined
  })
}

/**
 * A service has refused the token that was asked for at this time, and would refuse the next one, too. Without a pause each
 * new token would lead to requests that ask for another.
 */
export function pauseRenewals(at: number) {
  vain = { at, holds: thisLogin() }
}

/** Requests that are refused together wait for the same renewal. */
export async function sharedRenewal(): Promise<Answer> {
  if (running?.holds()) return running.answer
  const isPaused = vain?.holds() && Math.abs(Date.now() - vain.at) < LEAST_LIFETIME_MS
  return isPaused ? { kind: 'lost' } : renewSession()
}
