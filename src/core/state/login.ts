// Answers come late now and then. One that was asked for before somebody logged out or in changes nothing that belongs to
// a user, whoever asked: the fields, ids and tokens of a user take only what was asked for under the log-in that holds.

let login = 0
/** The log-in under which the answer now being handled was asked for. */
let asked: number | undefined
let isSame = false
/** The access tokens that this log-in has had: each renewal brings another. */
export const tokensOfLogin = new Set<string>()

/** Tells at any later time whether the log-in of this moment still holds. Take it before the first `await`. */
export function thisLogin() {
  const mine = asked ?? login
  return () => mine === login
}

/** Somebody has logged out or in. */
export function endLogin() {
  if (isSame) return
  const isByAnswer = asked === login
  login += 1
  tokensOfLogin.clear()
  if (isByAnswer) asked = login // the rest of this answer belongs to the log-in that it brought
}

/** Runs a step that changes the access token but not the user. */
export function keepingLogin(step: () => void) {
  isSame = true
  try {
    step()
  } finally {
    isSame = false
  }
}

/** For the HTTP layer: handles the answer to what is asked for now as one of the present log-in. */
export function answering() {
  const mine = asked ?? login
  return (handle: () => void) => {
    const before = asked
    asked = mine
    try {
      handle()
    } finally {
      asked = before
    }
  }
}

/** Whether the answer now being handled comes too late to change anything of a user. */
export const isOverdue = () => asked !== undefined && asked !== login

let renewal: Promise<unknown> | undefined

/** Others wait for the new access token until this step has ended. */
export function renewing<Result>(step: Promise<Result>) {
  renewal = step
  const end = () => {
    if (renewal === step) renewal = undefined
  }
  step.then(end, end)
  return step
}

/** Resolves when no step of a renewal is running any more. */
export async function runningRenewal() {
  while (renewal) await renewal
}
