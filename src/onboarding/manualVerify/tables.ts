import { names, numericTable } from '@/core/util/tables'

export const MANUAL_VERIFY_PAGES = numericTable({
  VERIFY_MOBILE_OR_EMAIL: 0,
  VERIFY_OTP: 1,
  IB_INVITE_CODE: 2,
  DISCLAIMER: 3,
  VERIFY_TYPE: 4,
  DOC_DETAIL: 5,
  DOC_EDIT: 6,
  DOC_ADDRESS: 7,
  ADDRESS_EDIT: 8,
  IB_COMMISSION: 9,
  IB_TNC: 10,
  IB_COMPLETE: 11,
  DUPLICATED_EMAIL_VERIFY_OTP: 12,
  DUPLICATED_MOBILE_VERIFY_OTP: 13,
})
export type WizardStep = (typeof MANUAL_VERIFY_PAGES)[Extract<keyof typeof MANUAL_VERIFY_PAGES, string>]

export const MANUAL_VERIFY_FILE_TYPE = names(
  'ID_CARD_FRONT',
  'ID_CARD_BACK',
  'PASSPORT',
  'DRIVING_LICENSE',
  'DRIVING_LICENSE_BACK',
)
export const ADDRESS_DOCUMENT_TYPE = names('BANK_STATEMENT', 'UTILITY_BILL')

/** With a valid document, these nationalities go straight to the questionnaire. */
export const directNationalities = ['CN', 'TW', 'VN', 'TH', 'ID', 'SG', 'MY', 'PK']
/** With a document of these countries, the proof of address may be skipped. */
export const addressOptionalCountries = ['NG', 'KE', 'ZA', 'EG', 'GH', 'MA', 'ET', 'TZ', 'UG']

/** Photos from the picker are scaled to fit this many pixels. */
export const photoOptions = { maxSide: 1050 }
