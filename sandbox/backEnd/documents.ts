// The documents of a registration, and what the applicant confirms of them: identity and address.
import type { AddressInfo, DuplicateUser } from '../../src/core/api/openingRecords'
import { backEnd, must, order, Refusal } from '../router'
import { type Application, sampleAddress } from '../world/applications'
import { users } from '../world/world'
import { fieldsOf } from './fields'
import { pendingOf } from './registration'

/** Another user with the same identity document. */
function duplicateOf({ user, record }: Application): DuplicateUser | undefined {
  const idNo = record.personalInfo?.idNo
  // Only users of the same company count, and the applicant is never their own duplicate. The
  // first match is taken.
  const other = users.find(u => u !== user && u.companyId === user.companyId && u.idNo === idNo)
  if (!other) return undefined
  // A phone is kept as area and number with a hyphen between: "852-61234567" gives "852" and
  // "61234567".
  const [area, number] = other.phone.split('-')
  return {
    duplicateUserEmail: other.email,
    duplicateUserMobileNoArea: area,
    duplicateUserMobileNo: number,
    duplicateUserTradingAccounts: other.accounts.map(a => ({ accountType: a.isLive ? a.accountType : 2 })),
    duplicatePersonalInfo: { idNo: other.idNo },
  }
}

/** Takes the personal information on the record as the user's, unless another user holds the document. */
function checkPerson(registration: Application, isAccepted: boolean) {
  const { record, user } = registration
  const { duplicateUserInfo: known, duplicateUserEmailVerified: isSettled } = record
  // Once the other user has been confirmed for this very document number, saving it again must not
  // reopen the question.
  if (isSettled && known?.duplicatePersonalInfo?.idNo === record.personalInfo?.idNo) return undefined
  const duplicateUser = duplicateOf(registration)
  // For any other number the former result is overwritten, even with undefined, and the
  // confirmation is withdrawn, so that it can't carry over from one document to the next.
  record.duplicateUserInfo = duplicateUser
  record.duplicateUserEmailVerified = false
  record.isPersonalInfoVerified = isAccepted && !duplicateUser
  const { firstName, lastName, idNo } = record.personalInfo ?? {}
  // Name and number reach the user only when verified. From then on `duplicateOf` finds this user
  // when somebody else of the company brings the same document.
  if (record.isPersonalInfoVerified) Object.assign(user, { name: `${firstName} ${lastName}`, idNo })
  return duplicateUser
}

/** What the photos of the next documents show; "INVALID" is a document that can't be accepted as it is. */
let reading = { verifyResult: 'VALID', documentNumber: '' }
order('POST /sandbox/document', "{ verifyResult: 'INVALID' }: what the next photos show", ({ body }) => {
  // Merging keeps whichever field the order leaves out. An upload doesn't reset the reading, so it
  // holds until the next order.
  reading = { ...reading, ...(body as object) }
  return reading
})

/**
 * An empty file counts as none, and so does a plain text field.
 */
export const isFile = (value: unknown) => value instanceof Blob && value.size > 0

/**
 * `sides` is compared with the two file types of an upload, joined by a space; a passport names
 * its one side twice. The `idType` values are also the ones accepted when the applicant confirms
 * the details.
 */
const kinds = [
  { sides: 'ID_CARD_FRONT ID_CARD_BACK', documentType: 'identity_card', idType: 1 },
  { sides: 'PASSPORT PASSPORT', documentType: 'passport', idType: 2 },
  { sides: 'DRIVING_LICENSE DRIVING_LICENSE_BACK', documentType: 'driver_license', idType: 3 },
]
backEnd('POST /api/as/acc-reg/:id/id-doc/upload', call => {
  const registration = pendingOf(call)
  const part = (name: string) => call.form?.get(name)
  // A missing field becomes the text "null" or "undefined", which the pattern then rejects.
  const nationality = String(part('countryIsoCode'))
  must(/^[A-Z]{2}$/.test(nationality), '`countryIsoCode` is a country')
  const kind = kinds.find(({ sides }) => sides === `${part('fileType1')} ${part('fileType2')}`)
  must(kind, 'the sides of one kind of document')
  const { documentType, idType } = kind
  // A passport must come without a second file: `get` gives null for a field that isn't in the
  // form. The other kinds need a back side that isn't empty.
  const hasBack = documentType === 'passport' ? part('file2') === null : isFile(part('file2'))
  must(isFile(part('file1')) && hasBack, 'each side comes as a file')
  const { user, record } = registration
  const { verifyResult } = reading
  // Without an ordered number the document shows the user's own, if there is one.
  const documentNumber = reading.documentNumber || user.idNo
  const [firstName = '', lastName = ''] = (user.name || 'Kim Lee').split(' ')
  const person = { firstName, lastName, nationality, dobYear: '1990', dobMonth: '4', dobDay: '17' }
  const expiryYear = new Date().getUTCFullYear() + 8
  registration.documentCountry = nationality
  record.idDocuments = { docVerifyResult: verifyResult }
  // This must be on the record before `checkPerson` runs, which reads the number from there.
  // Months count from zero in `Date.UTC`, so 5 is June and agrees with the "6" in the answer.
  record.personalInfo = { ...person, idType, idNo: documentNumber, idExpiryDate: Date.UTC(expiryYear, 5, 30) }
  const expiry = { idDocExpiryYear: String(expiryYear), idDocExpiryMonth: '6', idDocExpiryDay: '30' }
  return {
    verifyResult,
    personalInfo: { ...person, documentType, documentNumber, ...expiry },
    duplicateUser: checkPerson(registration, verifyResult === 'VALID'),
  }
})

backEnd('PATCH /api/as/acc-reg/:id/personal-info', call => {
  const registration = pendingOf(call)
  const { dobYear, dobMonth, dobDay, idExpiryDate, idType, ...texts } = fieldsOf(call)
  must([dobYear, dobMonth, dobDay].every(Number.isInteger), 'the date of birth comes in numbers')
  must(idExpiryDate === null || Number.isInteger(idExpiryDate), '`idExpiryDate` is a time or null')
  const { firstName, lastName, nationality, idNo } = texts as Record<string, string>
  // Missing details are refused with a code, while wrong types stop at the `must` checks above.
  if (!firstName || !lastName || !nationality || !idNo || !kinds.some(kind => kind.idType === idType))
    throw new Refusal('AS-012')
  // The date of birth arrives in numbers but is kept as text, the same form an upload leaves on
  // the record.
  const born = { dobYear: String(dobYear), dobMonth: String(dobMonth), dobDay: String(dobDay) }
  const document = { idNo, idType: Number(idType), idExpiryDate }
  registration.record.personalInfo = { firstName, lastName, nationality, ...born, ...document }
  // Details confirmed by hand count as accepted even after an "INVALID" photo; only a duplicate
  // keeps them from being verified.
  return { duplicateUser: checkPerson(registration, true) }
})

backEnd('POST /api/as/acc-reg/:id/address-proof/upload', call => {
  const { record } = pendingOf(call)
  must(/^(BANK_STATEMENT|UTILITY_BILL)$/.test(String(call.form?.get('fileType'))), 'no such proof of address')
  must(isFile(call.form?.get('file')), 'the proof comes as a file')
  record.addressProofDocument = { uploaded: Date.now() }
  // The upload only suggests an address, with the nationality as country of residence, or HK if
  // none is known. It becomes verified when the applicant confirms it below.
  record.addressInfo = { ...sampleAddress, countryResidence: record.personalInfo?.nationality ?? 'HK' }
  return { addressInfo: record.addressInfo }
})
backEnd('PATCH /api/as/acc-reg/:id/address-info', call => {
  const { record } = pendingOf(call)
  const fields = fieldsOf(call) as AddressInfo
  must(
    Object.values(fields).every(value => value !== ''),
    'an empty line of the address is null',
  )
  if (!fields.address1 || !fields.countryResidence) throw new Refusal('AS-012')
  // The address is replaced as a whole, so a field left out of the request is gone from the
  // record.
  record.addressInfo = fields
  record.isAddressVerified = true
})
