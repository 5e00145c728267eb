// Which log-in a request belongs to. The answer to one that was asked for before somebody logged out or in is stale: its
// operation counts as failed, tells nothing and changes nothing.

let login = 0
let isRenewing = false

/** The access tokens that this log-in has had: each renewal brings another. */
export const tokensOfLogin = new Set<string>()

/** Tells at any later time whether the log-in of this moment still holds. Take it before the first `await`. */
export function thisLogin() {
  const mine = login
  return () => mine === login
}

/** Somebody has logged out or in. */
export function endLogin() {
  if (isRenewing) return
  login += 1
  tokensOfLogin.clear()
}

/** Runs a step that changes the access token but not the user. */
export function keepingLogin(step: () => void) {
  isRenewing = true
  try {
    step()
  } finally {
    isRenewing = false
  }
}

let restoring: Promise<unknown> | undefined

/** A step that finds out whose session there is. */
export function restoringLogin<Result>(step: Promise<Result>) {
  restoring = step
  const end = () => {
    if (restoring === step) restoring = undefined
  }
  step.then(end, end)
  return step
}

/** Resolves when no such step is running any more. */
export async function restoredLogin() {
  while (restoring) await restoring
}
