/*
 * Turns a document reading or a stored registration into one editable form, and that form into a
 * request body. Both sources pass through formOfReading, so their forms have the same shape. Dates
 * travel as triples of year, month and day in which null means not chosen. timeOf makes a triple
 * into midnight UTC and so decides whether the date exists. faultsOf reports problems by field,
 * while buildPersonalInfoRequestBody either gives a whole body or undefined; neither calls the
 * other.
 */
import dayjs from 'dayjs'
import type { AccountRegistration, DocumentReading } from '@/core/api/openingRecords'
import { isNumber, isText } from '@/core/util/is'
import { numberIn, textIn } from '@/core/util/typed'
import type { KeyIn } from '@/i18n'

type DatePart = number | null
/** Months count from 1. */
export type DateParts = readonly [year: DatePart, month: DatePart, day: DatePart]

/** What the applicant reviews and edits. */
export type PersonalInfoForm = {
  firstName: string
  lastName: string
  nationality: string
  dobYear: DatePart
  dobMonth: DatePart
  dobDay: DatePart
  documentNumber: string
  idDocExpiryYear: DatePart
  idDocExpiryMonth: DatePart
  idDocExpiryDay: DatePart
  /** Of a form that was read from a document. */
  documentType?: string
  /** Of a form that was restored from the registration. */
  idType?: number
}

export const birthOf = (form: PersonalInfoForm): DateParts => [form.dobYear, form.dobMonth, form.dobDay]
export const expiryOf = (form: PersonalInfoForm): DateParts => [
  form.idDocExpiryYear,
  form.idDocExpiryMonth,
  form.idDocExpiryDay,
]
export const birthFields = ([dobYear, dobMonth, dobDay]: DateParts) => ({ dobYear, dobMonth, dobDay })
export const expiryFields = ([idDocExpiryYear, idDocExpiryMonth, idDocExpiryDay]: DateParts) => ({
  idDocExpiryYear,
  idDocExpiryMonth,
  idDocExpiryDay,
})

const isSet = (part: DatePart) => part !== null
/**
 * A missing number, NaN and 0 all end as null, so 0 can't get in as a date part. A 12.7 is cut to
 * 12.
 */
const partOf = (value: unknown) => Math.trunc(numberIn(value) ?? 0) || null
export const twoDigits = (part: DatePart) => String(part).padStart(2, '0')
/**
 * [2031, 4, 9] gives "2031-04-09". One missing part empties the whole text, as twoDigits would
 * write it as "null".
 */
export const dateText = (parts: DateParts) => (parts.every(isSet) ? parts.map(twoDigits).join('-') : '')

/** Midnight UTC of the date; nothing for a date that doesn't exist. */
function timeOf([year, month, day]: DateParts) {
  if (!year || !month || !day) return undefined
  // Date.UTC rolls over instead of failing: 31 April becomes 1 May. Comparing the parts afterwards
  // finds that, and also refuses the years 1 to 99, which Date.UTC moves into the 1900s.
  const date = new Date(Date.UTC(year, month - 1, day))
  const isReal = date.getUTCFullYear() === year && date.getUTCMonth() === month - 1 && date.getUTCDate() === day
  return isReal ? date.getTime() : undefined
}

/** The date of a stored time, in UTC as it was sent. A text without a time zone counts as written. */
function dateOfStored(stored: unknown): DateParts {
  // "2030-5-7T00:00:00" gives [2030, 5, 7] straight from its digits. Date would read that text as
  // local time, and east of Greenwich its UTC day would be the 6th. A text that ends in "Z" or an
  // offset doesn't match and goes on to Date below.
  const written = isText(stored) && /^(\d{4})[-/](\d\d?)[-/](\d\d?)(?:[T ][\d:.]*)?$/.exec(stored)
  if (written) return [partOf(written[1]), partOf(written[2]), partOf(written[3])]
  const date = new Date(numberIn(stored) ?? (isText(stored) ? stored : Number.NaN))
  if (!isNumber(date.getTime())) return [null, null, null]
  return [date.getUTCFullYear(), date.getUTCMonth() + 1, date.getUTCDate()]
}

export const formOfReading = (reading: DocumentReading = {}): PersonalInfoForm => ({
  firstName: textIn(reading.firstName) ?? '',
  lastName: textIn(reading.lastName) ?? '',
  nationality: textIn(reading.nationality) ?? '',
  documentNumber: textIn(reading.documentNumber) ?? '',
  documentType: textIn(reading.documentType),
  ...birthFields([partOf(reading.dobYear), partOf(reading.dobMonth), partOf(reading.dobDay)]),
  ...expiryFields([partOf(reading.idDocExpiryYear), partOf(reading.idDocExpiryMonth), partOf(reading.idDocExpiryDay)]),
})

/**
 * The second spread must stay after the first, because it replaces the expiry parts of the reading
 * with those of idExpiryDate.
 */
export const formOfRecord = (stored: NonNullable<AccountRegistration['personalInfo']>): PersonalInfoForm => ({
  ...formOfReading({ ...stored, documentNumber: stored.idNo }),
  ...expiryFields(dateOfStored(stored.idExpiryDate)),
  idType: numberIn(stored.idType),
})

const idTypes = new Map([
  ['identity_card', 1],
  ['passport', 2],
  ['driver_license', 3],
])

export type PersonalInfoBody = NonNullable<ReturnType<typeof buildPersonalInfoRequestBody>>

/** Nothing when the form is incomplete or its expiry date is impossible. */
export function buildPersonalInfoRequestBody(form: PersonalInfoForm) {
  const { dobYear, dobMonth, dobDay, documentType } = form
  const texts = {
    firstName: form.firstName.trim(),
    lastName: form.lastName.trim(),
    nationality: form.nationality,
    idNo: form.documentNumber.trim(),
  }
  // Null when no part is chosen, which is sent as it is. Undefined for a year alone or for 31
  // April, and then the check below refuses the whole form.
  const idExpiryDate = expiryOf(form).some(isSet) ? timeOf(expiryOf(form)) : null
  if (!Object.values(texts).every(Boolean) || !dobYear || !dobMonth || !dobDay || idExpiryDate === undefined)
    return undefined
  // A document type decides alone: "passport" gives 2, and one that isn't in the map gives 1 even
  // if the form has an idType.
  const idType = (documentType ? idTypes.get(documentType) : form.idType) ?? 1
  return { ...texts, dobYear, dobMonth, dobDay, idExpiryDate, idType }
}

export const isSamePersonalInfoRequestBody = (one: PersonalInfoBody, other: PersonalInfoBody) =>
  Object.entries(one).every(([name, value]) => other[name as keyof PersonalInfoBody] === value)

type Field = 'firstName' | 'lastName' | 'documentNumber' | 'nationality' | 'dob' | 'expiry'
export type Faults = Partial<Record<Field, KeyIn<'register'>>>

/** What keeps an edited form from being taken, by field. Today is the phone's own date. */
export function faultsOf(form: PersonalInfoForm, now = dayjs()): Faults {
  // The phone's calendar day is placed at midnight UTC, like the results of timeOf, so whole days
  // are compared. A document that expires today still passes, but a birth date of today doesn't.
  const today = Date.UTC(now.year(), now.month(), now.date())
  const faults: Faults = {}
  for (const name of ['firstName', 'lastName', 'documentNumber', 'nationality'] as const)
    if (!form[name].trim()) faults[name] = 'required'
  const born = timeOf(birthOf(form))
  if (!birthOf(form).every(isSet)) faults.dob = 'required'
  else if (born === undefined || born >= today) faults.dob = 'invalidDate'
  const expiry = timeOf(expiryOf(form))
  // Three empty parts are no fault, since the expiry date is optional.
  if (expiry === undefined && expiryOf(form).some(isSet)) faults.expiry = 'invalidDate'
  if (expiry !== undefined && expiry < today) faults.expiry = 'expired'
  return faults
}
