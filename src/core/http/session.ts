import { thisLogin } from '@/core/state/login'
import type { Outcome } from './operation'

type Answer = Pick<Outcome<unknown>, 'kind'>

const nobody = async (): Promise<Answer> => ({ kind: 'refused' })
let renew = nobody
let running: { answer: Promise<Answer>; holds: () => boolean } | undefined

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

/** Requests that are refused together wait for the same renewal. */
export const sharedRenewal = () => (running?.holds() ? running.answer : renewSession())
