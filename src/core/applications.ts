import type { AccountRegistration, ApplicationEntry } from './api/openingRecords'
import { LiveAcRegStatus } from './constants'
import type { AccountStage } from './state'
import { names, numericTable } from './util/tables'

export const ApplicationStatus = numericTable({
  PENDING: 0,
  SUBMITTED: 1,
  APPROVED: 2,
  REJECTED: 3,
  CHECKED: 4,
  SYSTEM: 5,
  PENDING_FOR_DOCUMENTS: 6,
  BLOCKED: 7,
})

/** The status of an application for a sub-account. */
export const SubTradingApplicationEnum = numericTable({
  PENDING: 0,
  SUBMITTED: 1,
  APPROVED: 2,
  REJECTED: 3,
  CHECKED: 4,
  SYSTEM_PROCESSING: 5,
  PENDING_DOC: 6,
})

/** An application that isn't approved, even a rejected one, shows as under review and keeps a further one out. */
export const isSubAccountOpen = ({ applicationId, statusId }: { applicationId?: number | string; statusId?: number }) =>
  !!applicationId && statusId !== SubTradingApplicationEnum.APPROVED

/** The kind of a registration for a live account. */
export const ACC_REG_TYPE = names('IB', 'CLIENT')
export type AccRegType = keyof typeof ACC_REG_TYPE

const underReview: unknown[] = [LiveAcRegStatus.SUBMITTED, LiveAcRegStatus.CHECKED, LiveAcRegStatus.SYSTEM]
const incomplete: unknown[] = [LiveAcRegStatus.PENDING, LiveAcRegStatus.PENDING_DOCS, LiveAcRegStatus.REJECTED]

/** By the `statusId` of the account stage: the registration is with the back office. */
export const isUnderReview = (statusId?: number | null) => underReview.includes(statusId)
/** By the `statusId` of the account stage: the user may begin a registration, or go on with one. */
export const mayApply = (statusId?: number | null) => statusId == null || incomplete.includes(statusId)

/** The refusal to give a registration whose invitation has expired. */
export const INVITE_EXPIRED = 'AS-375'

/** The status of an application in the client's list. */
export const ApplicationClientStatus = {
  PENDING: 'Pending',
  SUBMITTED: 'Submitted',
  CHECKED: 'Checked',
  REJECTED: 'Rejected',
  APPROVED: 'Approved',
  SYSTEM: 'System',
} as const

export const ApplicationClientAppType = {
  ACC_OPEN: 'acc-open',
  ACC_REG: 'acc-reg',
  BASIC_ACC_OPENING: 'basic-acc-open',
  IB_ACC_OPENING: 'ib-acc-opening',
} as const

/** Of the client's list: a registration for a live account that may still change. */
export const isPendingRegistration = ({ appType, status }: ApplicationEntry) =>
  appType === ApplicationClientAppType.ACC_REG && status === ApplicationClientStatus.PENDING

const known = ['SUBMITTED', 'CHECKED', 'APPROVED', 'REJECTED', 'SYSTEM'] as const
const statuses = new Map<unknown, number>(
  known.flatMap(name => [name, ApplicationClientStatus[name]].map(text => [text, LiveAcRegStatus[name]])),
)

/** Takes "Submitted" as well as "SUBMITTED"; what it doesn't know is pending. */
export const applicationClientStatusToLiveAcRegStatus = (status?: string | null): number =>
  statuses.get(status) ?? LiveAcRegStatus.PENDING

/** How far a registration has come. */
export const mapAccountRegisterToStage = (registration: AccountRegistration): AccountStage => ({
  accountOpeningApplicationId: registration.id,
  started: true,
  email: !!registration.isEmailVerified,
  mobile: !!registration.isMobileVerified,
  idDocument: !!registration.isPersonalInfoVerified,
  address: !!registration.isAddressVerified,
  kyc: registration.statusStr === 'SUBMITTED' || registration.statusStr === 'CHECKED',
  approved: registration.statusStr === 'APPROVED',
  statusId: applicationClientStatusToLiveAcRegStatus(registration.statusStr),
  idDocumentError: !!registration.commRemarks,
})

const nothings = <const Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map(name => [name, null])) as Record<Name, null>

function personOf({ personalInfo, contactInfo }: AccountRegistration) {
  const person = personalInfo ?? {}
  const contact = contactInfo ?? {}
  return {
    ...nothings('homeNo', 'officeNo', 'faxNo', 'cityResidence', 'addrResidentialPostalCode', 'addrMailPostalCode'),
    ...nothings('addrResidential1', 'addrResidential2', 'addrResidential3', 'addrMail1', 'addrMail2', 'addrMail3'),
    ...nothings('employStatus', 'employOther', 'employerName', 'employBusiness', 'employBusinessOther'),
    ...nothings('employPosition', 'employPositionOther', 'employYearOfServices', 'education'),
    initial: person.initial ?? null,
    nameEng: personalInfo ? `${person.firstName ?? ''} ${person.lastName ?? ''}`.trim() : null,
    nameChi: person.localName ?? null,
    nationality: person.nationality ?? null,
    idType: person.idType ?? null,
    idNo: person.idNo ?? null,
    dobYear: person.dobYear ?? null,
    dobMonth: person.dobMonth ?? null,
    dobDay: person.dobDay ?? null,
    lang: '',
    email: contact.email ?? null,
    countryMobileNo: contact.mobileNoArea ?? null,
    mobileNo: contact.mobileNo ?? null,
    stateECopy: false,
    stateHCopy: false,
    letterECopy: false,
    letterHCopy: false,
    pwdECopy: false,
    pwdSCopy: false,
    pwdHCopy: false,
    pwdPCopy: false,
    revNews: false,
  }
}

/** A registration in the older form of a full application. */
export function mapAccountRegisterToApplicationData(registration: AccountRegistration) {
  const { appCode, appDate, appId, appType, checked, clientUserId, companyId, crtTime, crtUserId } = registration
  const { description, id, lastModTime, lastModUserId, lastModUserName } = registration
  const { region, roApproved, statusId, statusStr } = registration
  return {
    ...{ appCode, appDate, appId, appType, checked, clientUserId, companyId, crtTime, crtUserId },
    ...{ description, id, lastModTime, lastModUserId, lastModUserName, region, roApproved, statusId, statusStr },
    ...nothings('bankInfo', 'checkUdt', 'checkUserId', 'clientCreation', 'commRemarks', 'investmentInfo', 'platform'),
    ...nothings('referralInfo', 'regStage', 'remarks', 'roUdt', 'roUserId', 'scheduledDt', 'subAccount', 'sysRemarks'),
    accCommission: registration.clientLiveAccount?.accCommission ?? null,
    aeCode: registration.aeLoginId ?? '',
    aeLoginId: registration.aeLoginId ?? '',
    aeUserId: String(registration.aeUserId ?? ''),
    aeUserName: registration.aeUserName ?? '',
    autoApprove: registration.autoApprove ?? false,
    clientLoginId: registration.clientLoginId ?? '',
    clientUserName: registration.clientUserName ?? '',
    docReady: !!registration.isPersonalInfoVerified && !!registration.isAddressVerified,
    documents: [],
    followUps: [],
    messageMappings: [],
    selfCertifications: [],
    tradingAccounts: [],
    personalInfo: personOf(registration),
  }
}
