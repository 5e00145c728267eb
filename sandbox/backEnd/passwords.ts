// Passwords: their check, the lock after too many wrong ones, and setting a new one.
import { Refusal, route } from '../router'
import type { User } from '../world/world'
import { fieldsOf, text, userWith } from './fields'
import { verified } from './otp'

/**
 * Wrong tries in a row; a user without an entry has none.
 */
const wrongPasswords = new Map<User, number>()

export function checkPassword(user: User, password: unknown) {
  const wrong = wrongPasswords.get(user) ?? 0
  // The lock is tested before the password, so after five wrong tries even the right one gets
  // ACS-104. The fifth itself still gets ACS-102, and a right one before that sets the count back
  // to 0.
  if (wrong >= 5) throw new Refusal('ACS-104')
  wrongPasswords.set(user, password === user.password ? 0 : wrong + 1)
  if (password !== user.password) throw new Refusal('ACS-102')
}

route('POST /api/acs/reset-password', call => {
  const proof = verified.get(call.token ?? '')
  // The call's token is here the one from a checked code, not from a log-in, and a code for
  // another action won't do.
  if (proof?.action !== 'RESET_PASSWORD' || proof.until < Date.now()) throw new Refusal('ACS-017', 401)
  const { password, confirmPassword } = fieldsOf(call)
  if (password !== confirmPassword || text(password).length < 6) throw new Refusal('ACS-118')
  const user = userWith(proof.companyId, proof.receiver)
  if (!user) throw new Refusal('ACS-112')
  if (user.password === password) throw new Refusal('ACS-302')
  user.password = text(password)
  // A new password also lifts the lock. The proof is dropped only now, so after a refusal, such as
  // for an unchanged password, it can be used again until it expires.
  wrongPasswords.delete(user)
  verified.delete(call.token ?? '')
  return { status: 'success', rtnCode: null, msg: null, data: null }
})
