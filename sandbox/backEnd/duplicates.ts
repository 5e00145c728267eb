// Two users with one identity.
import { backEnd, type Call, must, Refusal } from '../router'
import { CODE, caller, users } from '../world/world'
import { fieldsOf } from './fields'
import { pendingOf } from './registration'

// Settles what happens when an applicant's identity document already belongs to another user. A
// code is sent to that user and verified by e-mail or mobile; the e-mail code marks the record as
// confirmed, and only then can the other user's contact details be taken over. All this relies on
// `duplicateUserInfo`, which the document check must have put on the record first.
backEnd('PATCH /api/as/acc-reg/:id/apply-duplicate-user', call => {
  const { record } = pendingOf(call)
  must(fieldsOf(call).isApplyDuplicateUser === true, '`isApplyDuplicateUser` is true')
  // An unconfirmed duplicate is answered with false, not refused, and the contact details stay
  // unchanged.
  if (!record.duplicateUserInfo || !record.duplicateUserEmailVerified) return false
  const { duplicateUserEmail: email, duplicateUserMobileNoArea, duplicateUserMobileNo } = record.duplicateUserInfo
  record.contactInfo = { email, mobileNoArea: duplicateUserMobileNoArea, mobileNo: duplicateUserMobileNo }
  return true
})
backEnd('POST /api/as/acc-reg/:id/duplicate-client-live-account-change-team', call => {
  pendingOf(call)
  must(typeof fieldsOf(call).isChangeTeam === 'boolean', '`isChangeTeam` is true or false')
})
backEnd('POST /api/as/acc-reg/duplicate-id-no-matching', call => {
  caller(call, 'AS')
  return users.some(({ idNo }) => idNo === fieldsOf(call).idNo)
})

/** The codes that have been sent and not used, by registration and channel. */
const codes = new Set<string>()

/**
 * Sending and verifying share these checks and the key, so a code sent by e-mail can't be used for
 * the mobile channel or another registration.
 */
function duplicateCode(call: Call) {
  const { appRef, isSendToDuplicateUser, otpType, otp } = fieldsOf(call)
  must(isSendToDuplicateUser === true && /^(EMAIL|MOBILE)$/.test(String(otpType)), 'the code goes to the other user')
  const { record } = pendingOf(call, appRef)
  if (!record.duplicateUserInfo) throw new Refusal('AS-005')
  return { record, otpType, otp, key: `${appRef} ${otpType}` }
}
backEnd('POST /api/as/acc-reg/send-otp', call => {
  codes.add(duplicateCode(call).key)
  return { nextRetryTimestamp: new Date(Date.now() + 60_000).toISOString() }
})
backEnd('POST /api/as/acc-reg/verify-otp', call => {
  const { record, otpType, otp, key } = duplicateCode(call)
  if (!codes.has(key)) throw new Refusal('ACS-109')
  if (otp !== CODE) throw new Refusal('ACS-110')
  // The code is used up only on success: after a wrong entry it can be tried again, after a right
  // one a new code must be sent.
  codes.delete(key)
  // The other user's e-mail settles it: the mobile's code may be skipped, and choosing the new account sends nothing.
  if (otpType === 'EMAIL') Object.assign(record, { duplicateUserEmailVerified: true, isPersonalInfoVerified: true })
  return true
})
