// The registration for a live account, from its creation to its submission.
import type { AccountRegistration } from '../../src/core/api/openingRecords'
import { backEnd, type Call, must, Refusal } from '../router'
import {
  type Application,
  applications,
  apply,
  openOf,
  type Platform,
  type Sent,
  statusIds,
} from '../world/applications'
import { caller, type User } from '../world/world'
import { accountGroups } from './brokers'
import { commissionOf, termsOf } from './company'
import { fieldsOf } from './fields'

/**
 * Used both for the record of a client's registration and by the route that opens a client's
 * registration beside a broker's, so the two show the same fields.
 */
const clientAccountOf = (user: User) => ({ aeCode: user.aeCode, accCommission: commissionOf(user) })

/**
 * The stored record is spread last, so what it holds wins over the values worked out here. For the
 * kind "IB", `clientLiveAccount` is null unless the record has one, as it does once a client's
 * registration was opened beside it.
 */
export function recordOf({ id, user, status, kind, created, record }: Application): Sent<AccountRegistration> {
  // "66-812345" gives the area "66" and the number "812345"; without a hyphen `mobileNo` is
  // undefined.
  const [mobileNoArea, mobileNo] = user.phone.split('-')
  return {
    ...{ id, accRegType: kind, appType: 'acc-reg', companyId: user.companyId, region: user.region, crtTime: created },
    ...{
      statusStr: status.toUpperCase(),
      statusId: statusIds[status],
      clientUserId: user.id,
      clientUserName: user.name,
    },
    ...{ aeLoginId: user.aeCode, isMobileVerified: user.mobileVerified, isEmailVerified: user.emailVerified },
    contactInfo: { email: user.email, mobileNoArea, mobileNo },
    clientLiveAccount: kind === 'CLIENT' ? clientAccountOf(user) : null,
    ...record,
  }
}

/**
 * Ids are compared as text, because the path gives text and a body may give a number. The owner
 * must be the very object that `caller` returns. An `id` of undefined, as `pendingOf` may pass on,
 * falls back to the one in the path.
 */
export function registrationOf(call: Call, id: unknown = call.params.id) {
  const user = caller(call, 'AS')
  const found = applications.find(a => a.appType === 'acc-reg' && String(a.id) === String(id) && a.user === user)
  must(found, `no registration "${id}" of this user`)
  return found
}
/** A registration that may still change. */
export function pendingOf(call: Call, id?: unknown) {
  const found = registrationOf(call, id)
  if (found.status !== 'Pending') throw new Refusal('AS-006')
  return found
}

backEnd('POST /api/as/acc-reg', call => {
  const user = caller(call, 'AS')
  const { basicAccountOpeningAppRef: basic, accountType } = fieldsOf(call)
  const signUp = applications.find(a => a.id === basic && a.user === user && a.appType === 'basic-acc-open')
  must(signUp, `"${basic}" is no sign-up of this user`)
  must(accountType === 'CLIENT' || accountType === 'IB', `a registration of the kind "${accountType}"`)
  if (openOf(user, 'acc-reg')) throw new Refusal('AS-300')
  // The invite code is carried over from the sign-up, because the commission settings are looked
  // up by it later.
  return { appRef: apply(user, 'acc-reg', { kind: accountType, record: { inviteCode: signUp.record.inviteCode } }).id }
})
backEnd('GET /api/as/acc-reg/:id', call => {
  const registration = registrationOf(call)
  if (registration.isInviteExpired) throw new Refusal('AS-375')
  return recordOf(registration)
})

backEnd('GET /api/as/acc-reg/get-commission-settings/:id/:kind', call => {
  const { kind, record } = registrationOf(call)
  must(call.params.kind === kind, `the registration is of the kind "${kind}"`)
  // Without terms for the invite code, all account groups are offered, joined by commas, and a
  // broker gets an empty list of commissions.
  const terms = termsOf(record.inviteCode)
  return {
    accountGroup: terms?.accountGroup ?? accountGroups.join(','),
    ibCommissionSettings: kind === 'IB' ? (terms?.ibCommissionSettings ?? []) : [],
  }
})
backEnd('POST /api/as/acc-reg/update-trading-account', call => {
  const { appRef, platformCode, accLeverage, accGroup } = fieldsOf(call)
  // "MT4_PRD" gives "MT4". A text that doesn't match gives undefined by way of the empty array, so
  // the check below can refuse it with its message.
  const [, platform] = /^(MT[45])_(UAT|PRD)$/.exec(String(platformCode)) ?? []
  const [, leverage] = /^1:(\d+)$/.exec(String(accLeverage)) ?? []
  must(platform && leverage && accGroup, 'a trading account has a platform, a leverage such as "1:100" and a group')
  const account = { platform: platform as Platform, leverage: Number(leverage), group: String(accGroup) }
  pendingOf(call, appRef).account = account
})

/** A valid document of these nationalities stands for the address too. */
const trusted = /^(CN|TW|VN|TH|ID|SG|MY|PK)$/
/** Applicants from these countries may bring their proof of address later. */
const excused = /^(NG|KE|ZA|EG|GH|MA|ET|TZ|UG)$/

/**
 * The result is truthy or falsy, not strictly a boolean. A client of nationality "KE" with
 * verified personal info needs no proof of address, but still needs an account and answers.
 */
function isComplete({ user, kind, record, account, answers, documentCountry = '' }: Application) {
  // A document that couldn't be accepted goes to a person.
  const isKnown = record.isPersonalInfoVerified || record.idDocuments || user.accounts.some(({ isLive }) => isLive)
  if (!isKnown || (record.duplicateUserInfo && !record.duplicateUserEmailVerified)) return false
  // A broker is done once he is known and no duplicate is pending; address, account and answers
  // count for clients alone.
  if (kind === 'IB') return true
  const nationality = record.personalInfo?.nationality ?? ''
  const hasAddress =
    record.isAddressVerified ||
    (trusted.test(nationality) && record.idDocuments?.docVerifyResult === 'VALID') ||
    excused.test(nationality) ||
    excused.test(documentCountry)
  return hasAddress && account && answers
}
backEnd('PATCH /api/as/acc-reg/:id/submit', call => {
  const registration = pendingOf(call)
  // A missing body is refused too, since it doesn't stringify to "{}".
  must(JSON.stringify(call.body) === '{}', 'a submission has an empty record as its body')
  if (!isComplete(registration)) throw new Refusal('AS-014')
  registration.status = 'Submitted'
  // The link runs from the client's registration to the broker's, so submitting the client's takes
  // a pending broker's along, but not the other way round.
  if (registration.beside?.status === 'Pending') registration.beside.status = 'Submitted'
})
backEnd('PATCH /api/as/acc-reg/:id/cancel', call => {
  pendingOf(call).status = 'Cancelled'
})
backEnd('POST /api/as/acc-reg/:id/client-live-account', call => {
  const beside = pendingOf(call)
  const { kind, user, record, documentCountry } = beside
  must(kind === 'IB' && call.body === undefined, 'only a broker’s registration gets a client’s beside it')
  // A repeated call gets the registration that is already pending, so a second one isn't opened
  // beside the same broker's.
  const there = applications.find(a => a.beside === beside && a.status === 'Pending')
  if (there) return { appRef: there.id }
  const { personalInfo, idDocuments } = record
  // Marking the info as verified lets the client's registration pass the first test of
  // `isComplete`. No proof of address is carried over.
  const taken = { personalInfo, idDocuments, isPersonalInfoVerified: true }
  record.clientLiveAccount = clientAccountOf(user)
  return { appRef: apply(user, 'acc-reg', { beside, documentCountry, record: taken }).id }
})
