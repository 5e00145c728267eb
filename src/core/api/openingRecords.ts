// How the records of an account's opening are read.
import {
  entries,
  flags,
  ids,
  listIn,
  moments,
  numbers,
  partial,
  type Read,
  record,
  texts,
  unknowns,
} from '@/core/util/shape'

/** One of a client's applications. */
export const applicationIn = record(ids('id'), texts('appType', 'status'))
export type ApplicationEntry = Read<typeof applicationIn>

export const addressIn = partial({
  ...texts('address1', 'address2', 'address3'),
  ...texts('cityResidence', 'stateResidence', 'postalCode', 'countryResidence'),
})
export type AddressInfo = Read<typeof addressIn>

/** `accountType` 1 is a broker's account, 2 doesn't count, all others are clients'. */
export const duplicateUserIn = partial({
  ...texts('duplicateUserEmail', 'duplicateUserMobileNoArea', 'duplicateUserMobileNo'),
  duplicateUserTradingAccounts: listIn(partial(numbers('accountType'))),
  duplicatePersonalInfo: partial(texts('idNo')),
})
export type DuplicateUser = Read<typeof duplicateUserIn>

/**
 * What the back end has read in the photo of an identity document. `documentType` is "identity_card", "passport" or
 * "driver_license". Date parts are numbers, or digits as text.
 */
const readingIn = partial({
  ...texts('firstName', 'lastName', 'nationality', 'documentType', 'documentNumber'),
  ...entries('dobYear', 'dobMonth', 'dobDay', 'idDocExpiryYear', 'idDocExpiryMonth', 'idDocExpiryDay'),
})
export type DocumentReading = Read<typeof readingIn>
export const idDocumentReplyIn = partial({
  ...texts('verifyResult'),
  personalInfo: readingIn,
  duplicateUser: duplicateUserIn,
})
export type IdDocumentReply = Read<typeof idDocumentReplyIn>

/**
 * An application for a live account, as a client or as an introducing broker. `statusStr` is "SUBMITTED", "CHECKED",
 * "APPROVED", "REJECTED" or "SYSTEM"; anything else is pending. `commRemarks` are the reviewers' remarks on the documents.
 */
export const registrationIn = record(ids('id'), {
  ...entries('companyId', 'clientUserId', 'aeUserId'),
  ...numbers('statusId'),
  ...texts('statusStr', 'commRemarks', 'inviteCode', 'appCode', 'appType', 'region', 'description'),
  ...flags('isMobileVerified', 'isEmailVerified', 'isPersonalInfoVerified', 'isAddressVerified'),
  ...flags('duplicateUserEmailVerified', 'autoApprove'),
  ...unknowns('appDate', 'appId', 'checked', 'crtTime', 'crtUserId', 'lastModTime', 'lastModUserId', 'roApproved'),
  ...unknowns('addressProofDocument'),
  ...texts('lastModUserName', 'clientLoginId', 'clientUserName', 'aeLoginId', 'aeUserName'),
  accRegType: (value: unknown) => (value === 'CLIENT' || value === 'IB' ? value : undefined),
  contactInfo: partial(texts('email', 'mobileNoArea', 'mobileNo')),
  /** `nationality` is an ISO country code; `idType` is 1 identity card, 2 passport, 3 driving licence. */
  personalInfo: partial({
    ...texts('firstName', 'lastName', 'localName', 'initial', 'nationality', 'idNo'),
    ...numbers('idType'),
    ...entries('dobYear', 'dobMonth', 'dobDay'),
    ...unknowns('idExpiryDate'),
  }),
  addressInfo: addressIn,
  idDocuments: partial(texts('docVerifyResult')),
  duplicateUserInfo: duplicateUserIn,
  clientLiveAccount: partial(texts('aeCode', 'accCommission')),
})
export type AccountRegistration = Read<typeof registrationIn>

const optionIn = record(texts('title', 'value'), flags('allowInputFreeText'))
export type QuestionOption = Read<typeof optionIn>
const questionsIn = listIn(
  record(ids('questionPublishId'), {
    ...texts('title', 'description'),
    ...flags('required'),
    answer: partial({ ...texts('answerType'), itemList: listIn(optionIn) }),
  }),
)
const sectionsIn = listIn(partial({ ...texts('title', 'description'), questionList: questionsIn }))
export const questionnaireIn = partial({ ...ids('questionnairePublishId'), sectionList: sectionsIn })

/** `accountGroup` names the groups on offer, joined by commas. */
export const commissionSettingsIn = partial({
  ...texts('accountGroup'),
  ibCommissionSettings: listIn(
    partial({ ...texts('accountGroup', 'product', 'rebateMethod'), ...entries('amount', 'turnover') }),
  ),
})
export type CommissionSettings = Read<typeof commissionSettingsIn>

/** An application, as the IB sees it. */
export const progressRowIn = partial({
  ...texts('appCode', 'aeCode', 'nameEng', 'nationality', 'countryMobileNo', 'mobileNo', 'email'),
  ...texts('appType', 'accCommission', 'remarks'),
  ...moments('crtTime'),
  ...numbers('statusId'),
})
export type OpeningProgressRow = Read<typeof progressRowIn>
