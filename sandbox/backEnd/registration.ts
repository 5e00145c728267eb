// The registration for a live account, step by step.
import type { AccountRegistration, AddressInfo, DuplicateUser } from '../../src/core/api/types'
import { backEnd, type Call, must, Refusal, route } from '../router'
import {
  type Application,
  applications,
  apply,
  openOf,
  type Platform,
  sampleAddress,
  statusIds,
} from '../world/applications'
import { caller, users } from '../world/world'
import { accountGroups } from './brokers'
import { fieldsOf } from './fields'

export function recordOf({ id, user, status, kind, created, record, account }: Application): AccountRegistration {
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
    clientLiveAccount: account ? { aeCode: user.aeCode, accCommission: 'FX:0;BUL:0;CCC:0;OIL:0' } : null,
    ...record,
  }
}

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
  const isOwn = applications.some(a => a.id === basic && a.user === user && a.appType === 'basic-acc-open')
  must(isOwn, `"${basic}" is no sign-up of this user`)
  must(accountType === 'CLIENT' || accountType === 'IB', `a registration of the kind "${accountType}"`)
  if (openOf(user, 'acc-reg')) throw new Refusal('AS-300')
  return { appRef: apply(user, 'acc-reg', { kind: accountType }).id }
})
backEnd('GET /api/as/acc-reg/:id', call => {
  const registration = registrationOf(call)
  if (registration.isInviteExpired) throw new Refusal('AS-375')
  return recordOf(registration)
})

/** Another user with the same identity document. */
function duplicateOf({ user, record }: Application): DuplicateUser | undefined {
  const idNo = record.personalInfo?.idNo
  const other = users.find(u => u !== user && u.companyId === user.companyId && u.idNo === idNo)
  if (!other) return undefined
  const [area, number] = other.phone.split('-')
  return {
    duplicateUserEmail: other.email,
    duplicateUserMobileNoArea: area,
    duplicateUserMobileNo: number,
    duplicateUserTradingAccounts: other.accounts.map(({ accountType }) => ({ accountType })),
    duplicatePersonalInfo: { idNo: other.idNo },
  }
}

/** What the photos of the next documents show; "INVALID" is a document that can't be accepted as it is. */
let reading = { verifyResult: 'VALID', documentNumber: '' }
route('POST /sandbox/document', ({ body }) => {
  reading = { ...reading, ...(body as object) }
  return reading
})

export const isFile = (value: unknown) => value instanceof Blob && value.size > 0
const sides = ['ID_CARD_FRONT ID_CARD_BACK', 'PASSPORT PASSPORT', 'DRIVING_LICENSE DRIVING_LICENSE_BACK']
backEnd('POST /api/as/acc-reg/:id/id-doc/upload', call => {
  const registration = pendingOf(call)
  const part = (name: string) => call.form?.get(name)
  must(/^[A-Z]{2}$/.test(String(part('countryIsoCode'))), '`countryIsoCode` is a country')
  must(sides.includes(`${part('fileType1')} ${part('fileType2')}`), 'the sides of one kind of document')
  must(isFile(part('file1')) && (part('file2') === null || isFile(part('file2'))), 'photos come as files')
  const { user } = registration
  const documentNumber = reading.documentNumber || user.idNo
  const [firstName = '', lastName = ''] = (user.name || 'Kim Lee').split(' ')
  const documentType = String(part('fileType1'))
  const idType = documentType.startsWith('ID') ? 1 : documentType === 'PASSPORT' ? 2 : 3
  const nationality = String(part('countryIsoCode'))
  const birth = { dobYear: '1990', dobMonth: '4', dobDay: '17' }
  registration.record.idDocuments = { docVerifyResult: reading.verifyResult }
  registration.record.personalInfo = { firstName, lastName, nationality, idType, idNo: documentNumber, ...birth }
  return {
    verifyResult: reading.verifyResult,
    personalInfo: {
      ...{ firstName, lastName, nationality, ...birth, documentType, documentNumber },
      ...{ idDocExpiryYear: '2034', idDocExpiryMonth: '6', idDocExpiryDay: '30' },
    },
    duplicateUser: duplicateOf(registration),
  }
})

backEnd('PATCH /api/as/acc-reg/:id/personal-info', call => {
  const registration = pendingOf(call)
  const { dobYear, dobMonth, dobDay, idExpiryDate, ...rest } = fieldsOf(call)
  must([dobYear, dobMonth, dobDay].every(Number.isInteger), 'the date of birth comes in numbers')
  must(idExpiryDate === null || Number.isInteger(idExpiryDate), '`idExpiryDate` is a time or null')
  const { firstName, lastName, nationality, idNo, idType } = rest as Record<string, string>
  if (!firstName || !lastName || !nationality || !idNo || ![1, 2, 3].includes(Number(idType)))
    throw new Refusal('AS-012')
  const born = { dobYear: String(dobYear), dobMonth: String(dobMonth), dobDay: String(dobDay) }
  registration.record.personalInfo = {
    firstName,
    lastName,
    nationality,
    idNo,
    idType: Number(idType),
    idExpiryDate,
    ...born,
  }
  const duplicateUser = duplicateOf(registration)
  registration.record.duplicateUserInfo = duplicateUser
  if (!duplicateUser) {
    registration.record.isPersonalInfoVerified = true
    Object.assign(registration.user, { name: `${firstName} ${lastName}`, idNo })
  }
  return { duplicateUser }
})

backEnd('POST /api/as/acc-reg/:id/address-proof/upload', call => {
  const { record } = pendingOf(call)
  must(/^(BANK_STATEMENT|UTILITY_BILL)$/.test(String(call.form?.get('fileType'))), 'no such proof of address')
  must(isFile(call.form?.get('file')), 'the proof comes as a file')
  record.addressProofDocument = { uploaded: Date.now() }
  record.addressInfo = sampleAddress
  return { addressInfo: sampleAddress }
})
backEnd('PATCH /api/as/acc-reg/:id/address-info', call => {
  const { record } = pendingOf(call)
  const fields = fieldsOf(call) as AddressInfo
  must(
    Object.values(fields).every(value => value !== ''),
    'an empty line of the address is null',
  )
  if (!fields.address1 || !fields.countryResidence) throw new Refusal('AS-012')
  record.addressInfo = fields
  record.isAddressVerified = true
})

backEnd('GET /api/as/acc-reg/get-commission-settings/:id/:kind', call => {
  const { kind } = registrationOf(call)
  must(call.params.kind === kind, `the registration is of the kind "${kind}"`)
  const rows = accountGroups.flatMap((accountGroup, i) =>
    ['FX', 'Bullion', 'CFD'].map(product => ({
      ...{ accountGroup, product, turnover: 0, amount: 8 - 2 * i, rebateMethod: 'O' },
    })),
  )
  return { accountGroup: accountGroups.join(','), ibCommissionSettings: kind === 'IB' ? rows : [] }
})
backEnd('POST /api/as/acc-reg/update-trading-account', call => {
  const { appRef, platformCode, accLeverage, accGroup } = fieldsOf(call)
  const [, platform] = /^(MT[45])_(UAT|PRD)$/.exec(String(platformCode)) ?? []
  const [, leverage] = /^1:(\d+)$/.exec(String(accLeverage)) ?? []
  must(platform && leverage && accGroup, 'a trading account has a platform, a leverage such as "1:100" and a group')
  const account = { platform: platform as Platform, leverage: Number(leverage), group: String(accGroup) }
  pendingOf(call, appRef).account = account
})
backEnd('PATCH /api/as/acc-reg/:id/submit', call => {
  const registration = pendingOf(call)
  must(JSON.stringify(call.body) === '{}', 'a submission has an empty record as its body')
  const { record, account, answers, kind } = registration
  const isComplete = record.isPersonalInfoVerified && record.isAddressVerified && answers
  if (!isComplete || (kind === 'CLIENT' && !account)) throw new Refusal('AS-014')
  registration.status = 'Submitted'
})
backEnd('PATCH /api/as/acc-reg/:id/cancel', call => {
  pendingOf(call).status = 'Cancelled'
})
backEnd('POST /api/as/acc-reg/:id/client-live-account', call => {
  const { kind, user } = registrationOf(call)
  must(kind === 'IB' && call.body === undefined, 'only a broker’s registration gets a client’s beside it')
  return { appRef: apply(user, 'acc-reg').id }
})
