// Log-in by password, code, signature or refresh token, and log-out.
import { backEnd, must, Refusal } from '../router'
import { caller, type Identity, logIn, logOut, renew, type User, users } from '../world/world'
import { checkSignature } from './biometrics'
import { appOf, fieldsOf, text, userWith } from './fields'
import { checkCode } from './otp'
import { checkPassword } from './passwords'

/**
 * Gives password, code and signature log-ins the same answer: what `logIn` returns, with the two
 * flags beside it. It checks nothing itself, so call it only after the proof has been accepted.
 */
function enter(user: User, identity: Identity) {
  const { emailVerified, mobileVerified } = user
  return { ...logIn(user, identity), emailVerified, mobileVerified }
}

backEnd('POST /api/acs/login', call => {
  const fields = fieldsOf(call)
  const companyId = appOf(fields)
  const { type, identifier, password } = fields
  // A refresh names neither contact nor password, so it has to branch off before the checks of
  // `identifier`.
  if (type === 'TOKEN') {
    const tokens = renew(text(fields.refreshToken))
    // The user is found through the new access token, so `renew` has to come first.
    const user = caller({ token: tokens.accessToken })
    return { ...tokens, emailVerified: user.emailVerified, mobileVerified: user.mobileVerified }
  }
  if (type === 'BIOMETRICS') {
    must(identifier === 'SIGNATURE' && text(password), 'a signed log-in has the identifier "SIGNATURE" and a signature')
    must(
      typeof fields.userId === 'number' && typeof fields.companyId === 'number',
      'a signed log-in has its ids as numbers',
    )
    const user = users.find(({ id }) => id === fields.userId)
    // An unknown id and a user of another company get the same refusal. The company's id is turned
    // into text because `companyId` is one here.
    if (!user || String(user.companyId) !== companyId) throw new Refusal('ACS-112')
    checkSignature(user, text(password))
    return enter(user, { identifier: 'SIGNATURE', value: text(password) })
  }
  must(type === 'PASSWORD' || type === 'OTP', `a log-in of the type "${type}"`)
  must(identifier === 'EMAIL' || identifier === 'PHONE', `the identifier "${identifier}"`)
  // The named contact comes first. The other has to be exactly "", so a field left out is refused
  // as well.
  const [contact, other] = identifier === 'EMAIL' ? [fields.email, fields.phone] : [fields.phone, fields.email]
  must(text(contact) && other === '', 'a log-in has one of `email` and `phone`, and "" for the other')
  const user = userWith(companyId, text(contact))
  if (!user) throw new Refusal('ACS-102')
  // Both checks report failure by throwing, and their results are ignored. The code is looked up
  // under "auth", so one sent for RESET_PASSWORD does not log anybody in.
  if (type === 'OTP') checkCode(companyId, 'auth', text(contact), password)
  else checkPassword(user, password)
  return enter(user, { identifier, value: text(contact) })
})

backEnd('POST /api/acs/logout', call => {
  appOf(fieldsOf(call))
  logOut(call.token)
})
