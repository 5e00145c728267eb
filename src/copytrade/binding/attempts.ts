import { useEffect } from 'react'
import { holder } from '@/core/state/holder'
import { thisLogin } from '@/core/state/login'

/** What the portal has got from the presses so far, so that the next one creates nothing twice. */
export type Attempt<Made> = {
  /** The trading log-in's number. */
  login: string
  token?: string
  /** The log-in's account on the portal. */
  accountId?: number
  /** The subscription or the provider. */
  made?: Made
  /** A request to make it got no answer: the portal may have it all the same. */
  isInDoubt?: boolean
  /** A run can outlast the overlay, and with it the confirmation that began it. */
  isRunning?: boolean
}

export type Attempts<Made> = ReturnType<typeof keepAttempts<Made>>

/** The memory of one kind of form. It lies outside the confirmation, which the user may leave to correct a value. */
export function keepAttempts<Made>() {
  type Kept = { attempt: Attempt<Made>; subject?: number; holds: () => boolean }
  const store = holder(() => ({ kept: undefined as Kept | undefined }))
  const forget = () => store.setState({ kept: undefined })
  const beginAfresh = () => {
    forget()
    return forget
  }
  return {
    /** For the form beneath the confirmation: the attempt ends with it. */
    useWhileOpen: () => useEffect(beginAfresh, []),
    /** The attempt of this log-in; `subject` tells attempts of one log-in apart, as the provider to copy does. */
    of(login: string, subject?: number) {
      const { kept } = store.getState()
      if (kept?.holds() && kept.attempt.login === login && kept.subject === subject) return kept.attempt
      const attempt: Attempt<Made> = { login }
      store.setState({ kept: { attempt, subject, holds: thisLogin() } })
      return attempt
    },
  }
}
