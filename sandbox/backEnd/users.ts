// Users: who is logged in, which contacts are taken, their companies and their rights.
import { backEnd, type Call, must, Refusal } from '../router'
import { COMPANY, caller, identityOf, type User, users } from '../world/world'
import { companies, hasContact, isEmail, isPhone, isSame, userWith } from './fields'

const companyNames: Record<string, string> = { [COMPANY.KPNX]: 'Korvel Nexus', [COMPANY.KP]: 'Korvel Prime' }

/**
 * Names the fields one by one, so that others on a user, such as the accounts or the verification
 * flags, stay out of replies.
 */
const publicUser = ({ id, companyId, email, phone, name }: User) => ({ id, companyId, email, phone, name })

backEnd('GET /api/acs/info', call => publicUser(caller(call)))

backEnd('GET /api/acs/info-with-checking', call => {
  const user = caller(call)
  const { identifier, email, phone, signature } = call.query
  // Picks the one parameter that belongs to the identifier. An unknown identifier or a missing
  // value both give nothing and are refused.
  const shown = { EMAIL: email, PHONE: phone, SIGNATURE: signature }[identifier ?? '']
  must(shown, 'a check names its `identifier` and what goes with it')
  const known = identityOf(call.token)
  // The token must have been obtained with the same kind of contact and the same value. A token
  // without an identity fails at the first comparison.
  if (known?.identifier !== identifier || !isSame(known?.value ?? '', shown)) throw new Refusal('ACS-018')
  return publicUser(user)
})

/**
 * Makes the handler for one kind of contact, so both routes share the checks and differ only in
 * the format and the verification flag.
 */
const isTaken = (contact: 'email' | 'phone') => (call: Call) => {
  const { companyId = '', value = '' } = call.params
  must(companies.includes(companyId), `"${companyId}" is no company`)
  must(contact === 'email' ? isEmail(value) : isPhone(value), `"${value}" is no ${contact}`)
  const holder = userWith(companyId, value)
  // A registration has its user confirm the contacts that were never verified.
  const isUnverified = holder && !(contact === 'email' ? holder.emailVerified : holder.mobileVerified)
  // A contact counts as free for its own holder while it is unverified, and as taken for everyone
  // else. `identityOf` comes first, so `caller` runs only when the token has an identity.
  return !!holder && !(isUnverified && identityOf(call.token) && caller(call) === holder)
}
backEnd('GET /api/acs/check-mobile/:companyId/:value', isTaken('phone'))
backEnd('GET /api/acs/check-email/:companyId/:value', isTaken('email'))

backEnd('GET /api/acs/user/company-list', ({ query }) => {
  const { lang, phone, email } = query
  must(/^(zh-CN|zh-HK|en-US)$/.test(lang ?? ''), `"${lang}" is no language of the company list`)
  // Both contacts at once are refused. A missing address passes, since undefined equals undefined,
  // but one with a capital letter doesn't.
  must(
    !(phone && email) && email === email?.toLowerCase(),
    'the list goes by a phone number or an address in lower case',
  )
  // There is one entry for each matching user, so a person registered with two companies is listed
  // under both.
  return users
    .filter(user => hasContact(user, phone || email || ''))
    .map(({ companyId }) => ({ companyId, companyName: companyNames[companyId] }))
})

/** Most introducing brokers may see their clients' contacts. */
backEnd('GET /api/acs/user/permission', call => {
  const { accounts, lacksSalesRight } = caller(call)
  // Account type 1 is an introducing broker's. One such account is enough, unless the user is
  // marked as lacking the right.
  const execute = !lacksSalesRight && accounts.some(({ accountType }) => accountType === 1)
  const rights = { read: true, create: false, update: false, delete: false, execute, fullAccess: false }
  return ['F0030001', 'F0030002', 'F0030003'].map(functionCode => ({ applicationId: 3, functionCode, ...rights }))
})
