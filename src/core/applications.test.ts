/*
 * Covers how a live-account registration is translated: its status text to a number, its progress
 * to an account stage, and its record to the older application form.
 */
import { type AccountRegistration, registrationIn } from './api/openingRecords'
import {
  mapAccountRegisterToApplicationData,
  mapAccountRegisterToStage,
  applicationClientStatusToLiveAcRegStatus as statusOf,
} from './applications'

// Unknown texts fall back to 0. "constructor" is among them because a lookup in a plain object
// would find the inherited property.
test.each([
  ['Submitted', 1],
  ['SUBMITTED', 1],
  ['CHECKED', 4],
  ['Approved', 2],
  ['REJECTED', 3],
  ['System', 5],
  ['PENDING_DOCS', 0],
  ['constructor', 0],
  [undefined, 0],
])('the status "%s" is %s', (text, status) => expect(statusOf(text)).toBe(status))

test.each([
  { statusStr: 'CHECKED', commRemarks: '', stage: { kyc: true, approved: false, idDocumentError: false } },
  { statusStr: 'APPROVED', commRemarks: 'blurred', stage: { kyc: false, approved: true, idDocumentError: true } },
])('a registration that is $statusStr', ({ stage, ...registration }) =>
  expect(mapAccountRegisterToStage({ id: 7, ...registration })).toMatchObject({ started: true, ...stage }),
)

// An empty first name leaves no leading space, and absent personal details give null rather than
// an empty name.
test.each([
  { personalInfo: { firstName: '', lastName: 'Chan' }, nameEng: 'Chan' },
  { personalInfo: { firstName: 'Kim', lastName: 'Lee' }, nameEng: 'Kim Lee' },
  { personalInfo: null, nameEng: null },
  { nameEng: null },
])('a registration with $personalInfo names $nameEng', ({ nameEng, ...registration }) => {
  const data = mapAccountRegisterToApplicationData(registrationIn({ id: 7, ...registration }) as AccountRegistration)
  expect(data).toMatchObject({ accCommission: null, docReady: false, personalInfo: { nameEng, email: null } })
})
