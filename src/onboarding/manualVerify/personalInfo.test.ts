import dayjs from 'dayjs'
import {
  birthFields,
  buildPersonalInfoRequestBody,
  expiryFields,
  expiryOf,
  faultsOf,
  formOfReading,
  formOfRecord,
} from './personalInfo'

const form = formOfReading({
  ...{ firstName: ' Ann ', lastName: 'de Lee', nationality: 'FR', documentNumber: 'K1 ', documentType: 'passport' },
  ...{
    dobYear: '1990',
    dobMonth: '04',
    dobDay: 17,
    idDocExpiryYear: '2034',
    idDocExpiryMonth: 6,
    idDocExpiryDay: '30',
  },
})
const body = {
  ...{ firstName: 'Ann', lastName: 'de Lee', nationality: 'FR', idNo: 'K1', idType: 2 },
  ...{ dobYear: 1990, dobMonth: 4, dobDay: 17, idExpiryDate: Date.UTC(2034, 5, 30) },
}

test.each([
  [{}, body],
  [expiryFields([null, null, null]), { ...body, idExpiryDate: null }],
  [
    { documentType: undefined, idType: 3 },
    { ...body, idType: 3 },
  ],
  [
    { documentType: 'visa', idType: 3 },
    { ...body, idType: 1 },
  ],
  [expiryFields([2034, null, null]), undefined],
  [expiryFields([2034, 4, 31]), undefined],
  [{ lastName: ' ' }, undefined],
  [{ nationality: '' }, undefined],
  [{ dobDay: null }, undefined],
])('the request of a form with %j', (change, sent) => {
  expect(buildPersonalInfoRequestBody({ ...form, ...change })).toEqual(sent)
})

// The first and the last moment of a day: in any zone but UTC, one of them has another local date.
test.each([
  Date.UTC(2034, 5, 30),
  Date.UTC(2034, 5, 30, 23, 59),
  String(Date.UTC(2034, 5, 30)),
  '2034-06-30',
  '2034-06-30T00:00:00',
  '2034-06-30 23:59:59.000',
  '2034-06-29T19:00:00-05:00',
])('the stored expiry %s is read back as the day that was sent', idExpiryDate => {
  expect(expiryOf(formOfRecord({ idExpiryDate }))).toEqual([2034, 6, 30])
})

test.each([null, '', 'soon'])('the stored expiry %j is none', idExpiryDate => {
  expect(expiryOf(formOfRecord({ idExpiryDate }))).toEqual([null, null, null])
})

test.each([
  [birthFields([2030, 3, 9]), {}],
  [birthFields([2030, 3, 10]), { dob: 'invalidDate' }],
  [birthFields([2000, 2, 29]), {}],
  [birthFields([2001, 2, 29]), { dob: 'invalidDate' }],
  [birthFields([2001, null, 2]), { dob: 'required' }],
  [expiryFields([2030, 3, 10]), {}],
  [expiryFields([2030, 3, 9]), { expiry: 'expired' }],
  [expiryFields([2031, null, null]), { expiry: 'invalidDate' }],
  [expiryFields([null, null, null]), {}],
  [
    { firstName: ' ', nationality: '' },
    { firstName: 'required', nationality: 'required' },
  ],
])('late on 10 March 2030, %j has the faults %j', (change, faults) => {
  expect(faultsOf({ ...form, ...change }, dayjs('2030-03-10T23:30'))).toEqual(faults)
})
