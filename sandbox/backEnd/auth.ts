// Who somebody is: passwords, one-time codes, signatures, and the tokens that come of them.
import { createPublicKey, randomUUID, verify } from 'node:crypto'
import { backEnd, type Call, must, Refusal, route } from '../router'
import {
  CODE,
  COMPANY,
  caller,
  type Identity,
  identityOf,
  logIn,
  logOut,
  renew,
  type User,
  users,
} from '../world/world'

/**
 * Settles who a caller is: by password, one-time code, signature or refresh token. A sent code
 * waits in `codes` until a log-in uses it up or the verify route trades it for a random token in
 * `verified`; the password reset takes such a token as its proof. Sessions are kept by the shared
 * world through `logIn`, `renew` and `logOut`, while codes, proofs and counts of wrong passwords
 * live in maps here.
 */
const companies = Object.values(COMPANY).map(String)
const companyNames: Record<string, string> = { [COMPANY.KPNX]: 'Korvel Nexus', [COMPANY.KP]: 'Korvel Prime' }
const MINUTE = 60_000

type Fields = Record<string, unknown>
/**
 * null and arrays are of the type 'object' too, hence the extra checks. The values stay unknown,
 * so each route has to test those it uses.
 */
export const fieldsOf = ({ body }: Call) => {
  must(typeof body === 'object' && body !== null && !Array.isArray(body), 'the body is a JSON record')
  return body as Fields
}
/**
 * Anything but a string becomes '', so a number or null fails the patterns below without an
 * exception.
 */
const text = (value: unknown) => (typeof value === 'string' ? value : '')

/**
 * Country code and number are joined by a hyphen, as in 852-51234567; without it the number isn't
 * accepted.
 */
export const isPhone = (value: unknown) => /^\d{1,4}-\d{5,14}$/.test(text(value))
export const isEmail = (value: unknown) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text(value))
const isSame = (a: string, b: string) => a.toLowerCase() === b.toLowerCase()
/**
 * Letter case is ignored for an email address, while a phone number must be equal to the
 * character.
 */
const hasContact = (user: User, contact: string) => isSame(user.email, contact) || user.phone === contact

/**
 * Ids are compared as texts, because they arrive as numbers or strings. An empty contact finds
 * nobody, even if some user has an empty phone or email.
 */
export const userWith = (companyId: unknown, contact: string) =>
  users.find(user => String(user.companyId) === String(companyId) && !!contact && hasContact(user, contact))

/** What every request of an unknown person says about the app. */
function appOf(fields: Fields) {
  must(fields.applicationId, 'the request names its `applicationId`')
  must(companies.includes(String(fields.companyId)), `"${fields.companyId}" is no \`companyId\``)
  return String(fields.companyId)
}

// --- One-time codes ------------------------------------------------------------------------------------------------

const TRIES = 3
type Code = { triesLeft: number; sentAt: number }
const codes = new Map<string, Code>()
/**
 * The action is part of the key, so a code sent for one purpose doesn't serve another; lower case
 * lets an address typed differently find its code.
 */
const codeKey = (companyId: string, action: unknown, receiver: unknown) =>
  `${companyId} ${action} ${text(receiver).toLowerCase()}`

/** Uses up a try. The right code is good once; after the last wrong one another has to be sent. */
function checkCode(companyId: string, action: string, receiver: string, given: unknown) {
  const key = codeKey(companyId, action, receiver)
  const code = codes.get(key)
  // A code that wasn't sent, was already used or is older than ten minutes gets the same refusal.
  if (!code || Date.now() - code.sentAt > 10 * MINUTE) throw new Refusal('ACS-109')
  // Three wrong codes bring the tries from 3 to 0, and after that even the right one is refused.
  // On success `delete` removes the entry, so the code can't be used twice.
  if (code.triesLeft > 0 && given === CODE) return codes.delete(key)
  code.triesLeft = Math.max(0, code.triesLeft - 1)
  throw new Refusal('ACS-110', 400, { remainVerifyCount: code.triesLeft })
}

const actions = ['auth', 'VERIFY', 'RESET_PASSWORD', 'UPDATE_EMAIL', 'UPDATE_PHONE']

backEnd('POST /api/acs/otp/send', call => {
  const fields = fieldsOf(call)
  const companyId = appOf(fields)
  const { action, receiver, receiverType, checkExists } = fields
  must(actions.includes(text(action)), `a code for "${action}"`)
  must(typeof checkExists === 'boolean', '`checkExists` is true or false')
  // Type '1' goes with an email address and '2' with a phone number; another type makes the
  // condition false.
  must(
    receiverType === '1' ? isEmail(receiver) : receiverType === '2' && isPhone(receiver),
    'the receiver has its type',
  )
  if (checkExists && !userWith(companyId, text(receiver))) throw new Refusal('ACS-112')
  const key = codeKey(companyId, action, receiver)
  const last = codes.get(key)
  // With no earlier code this is one minute after 1970 began, so the first request isn't held
  // back.
  const next = (last?.sentAt ?? 0) + MINUTE
  // A code that is used up may be followed by another at once.
  if (last?.triesLeft && next > Date.now())
    throw new Refusal('ACS-121', 400, { nextRetryTimestamp: new Date(next).toISOString() })
  // Replaces an earlier entry, so the tries and the ten minutes begin anew.
  codes.set(key, { triesLeft: TRIES, sentAt: Date.now() })
  return { nextRetryTimestamp: new Date(Date.now() + MINUTE).toISOString() }
})

/** Tokens that stand for a checked code: whose contact it is, and what for. */
const verified = new Map<string, { companyId: string; action: string; receiver: string; until: number }>()

backEnd('POST /api/acs/otp/verify', call => {
  const fields = fieldsOf(call)
  const companyId = appOf(fields)
  const { action, receiver, otp } = fields
  must(actions.includes(text(action)) && text(receiver), 'a check names `action` and `receiver`')
  must(/^\d{6}$/.test(text(otp)), '`otp` is a text of six digits')
  // Throws unless the code is right, so nothing below runs on a failed check.
  checkCode(companyId, text(action), text(receiver), otp)
  const user = userWith(companyId, text(receiver))
  // A receiver that belongs to no user yet still gets a token; there is just nobody to mark as
  // verified.
  if (user && isEmail(receiver)) user.emailVerified = true
  else if (user) user.mobileVerified = true
  const token = randomUUID()
  // The token has ten minutes of its own, counted from the check and not from the sending of the
  // code.
  verified.set(token, { companyId, action: text(action), receiver: text(receiver), until: Date.now() + 10 * MINUTE })
  return token
})
/** Whether somebody has lately shown that the contact is theirs. */
export const isVerified = (companyId: unknown, contact: string) =>
  [...verified.values()].some(
    entry => entry.companyId === String(companyId) && isSame(entry.receiver, contact) && entry.until > Date.now(),
  )

// --- Log-in and log-out --------------------------------------------------------------------------------------------

const wrongPasswords = new Map<User, number>()

function checkPassword(user: User, password: unknown) {
  const wrong = wrongPasswords.get(user) ?? 0
  // The first five wrong passwords are answered with ACS-102. From the sixth attempt on the answer
  // is ACS-104, even to the right password, until a reset clears the count; a right one before
  // that sets it to 0.
  if (wrong >= 5) throw new Refusal('ACS-104')
  wrongPasswords.set(user, password === user.password ? 0 : wrong + 1)
  if (password !== user.password) throw new Refusal('ACS-102')
}

function checkSignature(user: User, signature: string) {
  // The signature covers company id and user id joined by a semicolon, so the signing side must
  // build exactly this text.
  const signed = Buffer.from(`${user.companyId};${user.id}`)
  const key =
    user.publicKey && createPublicKey({ key: Buffer.from(user.publicKey, 'base64'), format: 'der', type: 'spki' })
  // A user without a stored key is refused in the same way as a wrong signature.
  if (!key || !verify('RSA-SHA256', signed, key, Buffer.from(signature, 'base64'))) throw new Refusal('ACS-128')
}

/**
 * The identity goes along into the session, where `info-with-checking` later compares it.
 */
function enter(user: User, identity: Identity) {
  const { emailVerified, mobileVerified } = user
  return { ...logIn(user, identity), emailVerified, mobileVerified }
}

backEnd('POST /api/acs/login', call => {
  const fields = fieldsOf(call)
  const companyId = appOf(fields)
  const { type, identifier, password } = fields
  // Neither identifier nor password is looked at here. The user is found through the access token
  // just issued, so `renew` has to come first.
  if (type === 'TOKEN') {
    const tokens = renew(text(fields.refreshToken))
    const user = caller({ token: tokens.accessToken })
    return { ...tokens, emailVerified: user.emailVerified, mobileVerified: user.mobileVerified }
  }
  if (type === 'BIOMETRICS') {
    must(identifier === 'SIGNATURE' && text(password), 'a signed log-in has the identifier "SIGNATURE" and a signature')
    const user = users.find(({ id }) => String(id) === String(fields.userId))
    // The user is looked up by id alone, so the company has to be compared separately.
    if (!user || String(user.companyId) !== companyId) throw new Refusal('ACS-112')
    checkSignature(user, text(password))
    return enter(user, { identifier: 'SIGNATURE', value: text(password) })
  }
  must(type === 'PASSWORD' || type === 'OTP', `a log-in of the type "${type}"`)
  must(identifier === 'EMAIL' || identifier === 'PHONE', `the identifier "${identifier}"`)
  // Puts the contact that the identifier names first. The other must be sent as an empty text;
  // leaving it out is refused.
  const [contact, other] = identifier === 'EMAIL' ? [fields.email, fields.phone] : [fields.phone, fields.email]
  must(text(contact) && other === '', 'a log-in has one of `email` and `phone`, and "" for the other')
  const user = userWith(companyId, text(contact))
  // An unknown contact gets the same answer as a wrong password.
  if (!user) throw new Refusal('ACS-102')
  // For a log-in by code, `password` carries the code, which must have been sent for the action
  // 'auth'.
  if (type === 'OTP') checkCode(companyId, 'auth', text(contact), password)
  else checkPassword(user, password)
  return enter(user, { identifier, value: text(contact) })
})

backEnd('POST /api/acs/logout', call => {
  // Called for its checks alone; the result isn't needed.
  appOf(fieldsOf(call))
  logOut(call.token)
})

// --- Users ---------------------------------------------------------------------------------------------------------

const publicUser = ({ id, companyId, email, phone, name }: User) => ({ id, companyId, email, phone, name })

backEnd('GET /api/acs/info', call => publicUser(caller(call)))

backEnd('GET /api/acs/info-with-checking', call => {
  const user = caller(call)
  const { identifier, email, phone, signature } = call.query
  // Picks the query value that belongs to the identifier; an unknown identifier finds nothing and
  // is refused below.
  const shown = { EMAIL: email, PHONE: phone, SIGNATURE: signature }[identifier ?? '']
  must(shown, 'a check names its `identifier` and what goes with it')
  const known = identityOf(call.token)
  // Compared with how this session was begun, not with the user's record: after a log-in by email,
  // asking with PHONE is refused even if the number is the user's own.
  if (known?.identifier !== identifier || !isSame(known?.value ?? '', shown)) throw new Refusal('ACS-018')
  return publicUser(user)
})

/**
 * Makes the handler for one kind of contact. It asks for no session and answers true or false
 * within the given company.
 */
const isTaken = (contact: 'email' | 'phone') => (call: Call) => {
  const { companyId = '', value = '' } = call.params
  must(companies.includes(companyId), `"${companyId}" is no company`)
  must(contact === 'email' ? isEmail(value) : isPhone(value), `"${value}" is no ${contact}`)
  return !!userWith(companyId, value)
}
backEnd('GET /api/acs/check-mobile/:companyId/:value', isTaken('phone'))
backEnd('GET /api/acs/check-email/:companyId/:value', isTaken('email'))

backEnd('GET /api/acs/user/company-list', ({ query }) => {
  const { lang, phone, email } = query
  must(/^(zh-CN|zh-HK|en-US)$/.test(lang ?? ''), `"${lang}" is no language of the company list`)
  // One of the two at most. A missing email passes the comparison, as both sides are undefined.
  must(
    !(phone && email) && email === email?.toLowerCase(),
    'the list goes by a phone number or an address in lower case',
  )
  // The same contact may have a user at more than one company, so the result can hold several
  // entries, or none.
  return users
    .filter(user => hasContact(user, phone || email || ''))
    .map(({ companyId }) => ({ companyId, companyName: companyNames[companyId] }))
})

route('POST /api/acs/reset-password', call => {
  const proof = verified.get(call.token ?? '')
  // Proofs for other actions are in the same map, so the action is checked as well as the time.
  if (proof?.action !== 'RESET_PASSWORD' || proof.until < Date.now()) throw new Refusal('ACS-017', 401)
  const { password, confirmPassword } = fieldsOf(call)
  if (password !== confirmPassword || text(password).length < 6) throw new Refusal('ACS-118')
  const user = userWith(proof.companyId, proof.receiver)
  if (!user) throw new Refusal('ACS-112')
  if (user.password === password) throw new Refusal('ACS-302')
  user.password = text(password)
  // Lifts a lock after too many wrong passwords. The proof is deleted only now, so a refused
  // password can be corrected with the same token, but a second reset needs a new code.
  wrongPasswords.delete(user)
  verified.delete(call.token ?? '')
  return { status: 'success', rtnCode: null, msg: null, data: null }
})

backEnd('POST /api/acs/user/biometrics', call => {
  const user = caller(call)
  const { publicKey, userId } = fieldsOf(call)
  must(String(userId) === String(user.id), 'a key is stored for the one who is logged in')
  try {
    // The key object is thrown away: parsing is the check, so that `checkSignature` later finds a
    // key it can read.
    createPublicKey({ key: Buffer.from(text(publicKey), 'base64'), format: 'der', type: 'spki' })
  } catch {
    must(false, '`publicKey` is the base64 text of a public key')
  }
  user.publicKey = text(publicKey)
})
backEnd('DELETE /api/acs/user/biometrics/:userId', call => {
  const user = caller(call)
  must(call.params.userId === String(user.id), 'a key is removed by its owner')
  user.publicKey = undefined
})

/** Introducing brokers may see their clients' contacts. */
backEnd('GET /api/acs/user/permission', call => {
  // An account of type 1 is what an approved IB application opens; one is enough to turn `execute`
  // on for all three codes.
  const isIB = caller(call).accounts.some(({ accountType }) => accountType === 1)
  const rights = { read: true, create: false, update: false, delete: false, execute: isIB, fullAccess: false }
  return ['F0030001', 'F0030002', 'F0030003'].map(functionCode => ({ applicationId: 3, functionCode, ...rights }))
})
