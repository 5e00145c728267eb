// Sign-up: the basic application, its invite code, and the demo account.
import { backEnd, must, Refusal } from '../router'
import { applications, apply, newCode } from '../world/applications'
import { caller, logIn, nextId, openAccount, person, users } from '../world/world'
import { termsOf } from './company'
import { fieldsOf, isEmail, isPhone, userWith } from './fields'
import { isVerified } from './otp'

// The checks of the request's form come first, then the refusals with a code, and only after them
// are an id drawn and the user added. A refused sign-up therefore leaves no user behind.
backEnd('POST /api/as/basic-acc-open/v2', call => {
  const fields = fieldsOf(call) as Record<string, string>
  const { companyId = '', password = '', passwordConfirm, region = '', email = '', phone = '', aeCode = '' } = fields
  must(fields.appId && Array.isArray(fields.messageMappings), 'a sign-up names `appId` and its messages')
  // The two negations differ only when exactly one contact is filled in; both or neither fails.
  must(!email !== !phone && (isEmail(email) || isPhone(phone)), 'a sign-up has one contact, and "" for the other')
  // `Date.parse` gives NaN for a missing or unreadable date, which counts as false here.
  must(
    region && Date.parse(fields.appDate ?? '') && aeCode && fields.accGroup,
    'a sign-up names region, date and terms',
  )
  const contact = email || phone
  if (!isVerified(companyId, contact)) throw new Refusal('ACS-124')
  if (userWith(companyId, contact)) throw new Refusal(email ? 'AS-312' : 'AS-310')
  if (password.length < 6 || password !== passwordConfirm) throw new Refusal('AS-014')
  const id = nextId()
  const verified = { emailVerified: !!email, mobileVerified: !!phone }
  const user = person({
    id,
    name: '',
    email,
    phone,
    password,
    region,
    aeCode,
    ...verified,
    about: 'has just signed up',
  })
  user.companyId = Number(companyId)
  users.push(user)
  // The application is approved at once, and the user is logged in by the same contact that was
  // signed up with.
  apply(user, 'basic-acc-open', { status: 'Approved' })
  return { id, ...logIn(user, email ? { identifier: 'EMAIL', value: email } : { identifier: 'PHONE', value: phone }) }
})

backEnd('PATCH /api/as/basic-acc-open/:id', call => {
  const user = caller(call, 'AS')
  // Comparing the user too keeps callers from changing a sign-up that isn't their own.
  const signUp = applications.find(a => String(a.id) === call.params.id && a.user === user)
  must(signUp, 'no sign-up of this user')
  must(call.body === undefined, 'the invite code comes in the query')
  const { inviteCode, aeCode, accGroup, accCommission } = call.query
  must(inviteCode || (aeCode && accGroup && accCommission), 'without an invite code the terms are named')
  // An invite code takes precedence: its terms decide, and an `aeCode` in the query is ignored. A
  // code without terms ends in the refusal below, before anything is changed.
  const terms = inviteCode ? termsOf(inviteCode) : { aeCode }
  if (!terms?.aeCode) throw new Refusal('AS-376')
  user.aeCode = terms.aeCode
  signUp.record.inviteCode = inviteCode || undefined
})

backEnd('POST /api/mks/v1/demo/application', call => {
  const user = caller(call, 'MKS')
  const { userId, campaignId } = fieldsOf(call)
  must(userId === String(user.id) && campaignId, 'a demo account is for the caller, by a campaign')
  // One demo account for each user: the one added below is marked as not live, which is what this
  // line looks for next time.
  if (user.accounts.some(({ isLive }) => !isLive)) throw new Refusal('MKS-101')
  user.accounts.push(openAccount('MT4', { accountCode: newCode('MT4', false), isLive: false, balance: 50_000 }))
})
