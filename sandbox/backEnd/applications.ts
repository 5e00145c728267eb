// Applications: sign-up, demo accounts, the registration for a live account step by step, sub-accounts.
import type { AccountRegistration, AddressInfo, DuplicateUser } from '../../src/core/api/types'
import { backEnd, type Call, must, Refusal, route } from '../router'
import { CODE, caller, logIn, nextId, openAccount, person, type User, userById, users } from '../world/world'
import { fieldsOf, isEmail, isPhone, isVerified, userWith } from './auth'
import { accountGroups, brokers, isUnder, rootsOf } from './brokers'
import { termsOf } from './company'

type Platform = 'MT4' | 'MT5'
type Application = {
  id: number
  user: User
  appType: 'basic-acc-open' | 'acc-reg' | 'sub-acc-open'
  status: 'Pending' | 'Submitted' | 'Checked' | 'Rejected' | 'Approved' | 'System' | 'Cancelled'
  created: number
  /** For a registration, how far it has come. */
  kind: 'CLIENT' | 'IB'
  record: Partial<AccountRegistration>
  isInviteExpired?: boolean
  account?: { platform: Platform; leverage: number; group: string }
  answers?: Record<string, string>
}
const applications: Application[] = []

function apply(user: User, appType: Application['appType'], more: Partial<Application> = {}) {
  const application: Application = {
    ...{ id: nextId(), user, appType, status: 'Pending', created: Date.now(), kind: 'CLIENT', record: {} },
    ...more,
  }
  applications.push(application)
  return application
}

const address = { address1: '1 Harbour Lane', address2: null, address3: null, cityResidence: 'Korvel City' }
const whole = { stateResidence: null, postalCode: '1000', countryResidence: 'HK', ...address }
for (const user of users) apply(user, 'basic-acc-open', { status: 'Approved' })
const [hana, ivan] = [userById(9), userById(10)]
if (hana) {
  const personalInfo = { firstName: 'Hana', lastName: 'Sato', nationality: 'JP', idType: 2, idNo: hana.idNo }
  const record = { personalInfo, addressInfo: whole, isPersonalInfoVerified: true, isAddressVerified: true }
  apply(hana, 'acc-reg', { status: 'Submitted', record, account: { platform: 'MT5', leverage: 100, group: 'STD' } })
}
if (ivan) apply(ivan, 'acc-reg', { isInviteExpired: true })

/** The open application of a kind, which keeps a second one out. */
const openOf = (user: User, appType: Application['appType']) =>
  applications.find(
    a => a.user === user && a.appType === appType && /^(Pending|Submitted|Checked|System)$/.test(a.status),
  )

backEnd('GET /api/as/app/client', call => {
  const user = caller(call, 'AS')
  return applications.filter(a => a.user === user).map(({ id, appType, status }) => ({ id, appType, status }))
})

// --- Sign-up -------------------------------------------------------------------------------------------------------

backEnd('POST /api/as/basic-acc-open/v2', call => {
  const fields = fieldsOf(call) as Record<string, string>
  const { companyId = '', password = '', passwordConfirm, region = '', email = '', phone = '', aeCode = '' } = fields
  must(fields.appId && Array.isArray(fields.messageMappings), 'a sign-up names `appId` and its messages')
  must(!email !== !phone && (isEmail(email) || isPhone(phone)), 'a sign-up has one contact, and "" for the other')
  must(
    region && Date.parse(fields.appDate ?? '') && aeCode && fields.accGroup,
    'a sign-up names region, date and terms',
  )
  const contact = email || phone
  if (!isVerified(companyId, contact)) throw new Refusal('ACS-124')
  if (userWith(companyId, contact)) throw new Refusal(email ? 'AS-312' : 'AS-310')
  if (password.length < 6 || password !== passwordConfirm) throw new Refusal('AS-014')
  const id = nextId()
  const verified = { emailVerified: !!email, mobileVerified: !!phone }
  const user = person({
    id,
    name: '',
    email,
    phone,
    password,
    region,
    aeCode,
    ...verified,
    about: 'has just signed up',
  })
  user.companyId = Number(companyId)
  users.push(user)
  apply(user, 'basic-acc-open', { status: 'Approved' })
  return { id, ...logIn(user, email ? { identifier: 'EMAIL', value: email } : { identifier: 'PHONE', value: phone }) }
})

let lastAccount = 0
const newCode = (platform: Platform, isLive: boolean) =>
  `${isLive ? '2' : '9'}${platform === 'MT5' ? '5' : '1'}${String(++lastAccount + 5000)}`

backEnd('POST /api/mks/v1/demo/application', call => {
  const user = caller(call, 'MKS')
  const { userId, campaignId } = fieldsOf(call)
  must(userId === String(user.id) && campaignId, 'a demo account is for the caller, by a campaign')
  if (user.accounts.some(({ isLive }) => !isLive)) throw new Refusal('MKS-101')
  user.accounts.push(openAccount('MT4', { accountCode: newCode('MT4', false), isLive: false, balance: 50_000 }))
})

// --- The registration for a live account ---------------------------------------------------------------------------

const statusIds = { Pending: 0, Submitted: 1, Approved: 2, Rejected: 3, Checked: 4, System: 5, Cancelled: 3 }

function recordOf({ id, user, status, kind, created, record, account }: Application): AccountRegistration {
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

function registrationOf(call: Call, id: unknown = call.params.id) {
  const user = caller(call, 'AS')
  const found = applications.find(a => a.appType === 'acc-reg' && String(a.id) === String(id) && a.user === user)
  must(found, `no registration "${id}" of this user`)
  return found
}
/** A registration that may still change. */
function pendingOf(call: Call, id?: unknown) {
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

const isFile = (value: unknown) => value instanceof Blob && value.size > 0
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
  record.addressInfo = whole
  return { addressInfo: whole }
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

backEnd('PATCH /api/as/basic-acc-open/:id', call => {
  const user = caller(call, 'AS')
  must(
    applications.some(a => String(a.id) === call.params.id && a.user === user),
    'no sign-up of this user',
  )
  must(call.body === undefined, 'the invite code comes in the query')
  const { inviteCode, aeCode, accGroup, accCommission } = call.query
  must(inviteCode || (aeCode && accGroup && accCommission), 'without an invite code the terms are named')
  const terms = inviteCode ? termsOf(inviteCode) : { aeCode }
  if (!terms?.aeCode) throw new Refusal('AS-376')
  user.aeCode = terms.aeCode
})

const templates = /^KP(NX)?-KYC$/
const choices = (...titles: string[]) => titles.map((title, i) => ({ title, value: String(i + 1) }))
const question = (id: number, title: string, answerType: string, itemList?: object[]) => ({
  questionPublishId: id,
  title,
  required: true,
  answer: { answerType, itemList },
})
const questions = [
  question(1, 'What do you do for a living?', 'RADIO', [
    ...choices('Employed', 'Self-employed', 'Retired'),
    { title: 'Other', value: '4', allowInputFreeText: true },
  ]),
  question(2, 'Where does the money that you invest come from?', 'MULTI', choices('Salary', 'Savings', 'Inheritance')),
  question(3, 'For how many years have you traded?', 'TEXT'),
]
backEnd('GET /api/qs/user-questionnaire/search', call => {
  const user = caller(call, 'QS')
  const { templateCode, companyId, lang } = call.query
  must(templates.test(templateCode ?? ''), `no questionnaire "${templateCode}"`)
  must(companyId === String(user.companyId), 'the questionnaire is that of the company')
  must(lang === undefined || /^[a-z]{2}-[A-Z]{2}$/.test(lang), `"${lang}" is no language`)
  return { questionnairePublishId: 1, sectionList: [{ questionList: questions }] }
})
backEnd('POST /api/qs/user-questionnaire', call => {
  const { userId, refId, refType, questionPublishIdToUserAnswerMap: answers } = fieldsOf(call)
  const registration = pendingOf(call, refId)
  must(refType === 'acc-reg' && userId === registration.user.id, 'the answers belong to a registration of their user')
  const missing = questions.filter(({ questionPublishId }) => !(answers as Record<string, string>)[questionPublishId])
  if (missing.length) throw new Refusal('QS-012')
  registration.answers = answers as Record<string, string>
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

// --- Two users with one identity -----------------------------------------------------------------------------------

backEnd('PATCH /api/as/acc-reg/:id/apply-duplicate-user', call => {
  const { record } = pendingOf(call)
  must(fieldsOf(call).isApplyDuplicateUser === true, '`isApplyDuplicateUser` is true')
  if (!record.duplicateUserInfo || !record.duplicateUserEmailVerified) return false
  const { duplicateUserEmail: email, duplicateUserMobileNoArea, duplicateUserMobileNo } = record.duplicateUserInfo
  record.contactInfo = { email, mobileNoArea: duplicateUserMobileNoArea, mobileNo: duplicateUserMobileNo }
  record.isPersonalInfoVerified = true
  return true
})
backEnd('POST /api/as/acc-reg/:id/duplicate-client-live-account-change-team', call => {
  pendingOf(call)
  must(typeof fieldsOf(call).isChangeTeam === 'boolean', '`isChangeTeam` is true or false')
})
backEnd('POST /api/as/acc-reg/duplicate-id-no-matching', call => {
  caller(call, 'AS')
  return users.some(({ idNo }) => idNo === fieldsOf(call).idNo)
})

function duplicateCode(call: Call) {
  const { appRef, isSendToDuplicateUser, otpType, otp } = fieldsOf(call)
  must(isSendToDuplicateUser === true && /^(EMAIL|MOBILE)$/.test(String(otpType)), 'the code goes to the other user')
  const { record } = pendingOf(call, appRef)
  if (!record.duplicateUserInfo) throw new Refusal('AS-005')
  return { record, otpType, otp }
}
backEnd('POST /api/as/acc-reg/send-otp', call => {
  duplicateCode(call)
  return { nextRetryTimestamp: new Date(Date.now() + 60_000).toISOString() }
})
backEnd('POST /api/as/acc-reg/verify-otp', call => {
  const { record, otpType, otp } = duplicateCode(call)
  if (otp !== CODE) throw new Refusal('ACS-110')
  if (otpType === 'EMAIL') record.duplicateUserEmailVerified = true
  return true
})

// --- What brokers see of it ----------------------------------------------------------------------------------------

const rowOf = ({ id, user, status, created, appType }: Application) => {
  const [countryMobileNo, mobileNo] = user.phone.split('-')
  return {
    ...{ appCode: `A${id}`, aeCode: user.aeCode, nameEng: user.name, nationality: 'HK', countryMobileNo, mobileNo },
    ...{ email: user.email, crtTime: created, statusId: statusIds[status], remarks: '' },
    ...{ appType: appType === 'sub-acc-open' ? appType : 'acc-open', accCommission: 'FX:0;BUL:0;CCC:0;OIL:0' },
  }
}
type Search = Record<'accRegType' | 'aeCode' | 'name' | 'email' | 'phone' | 'status' | 'fromDate' | 'toDate', string>

const search = (isListed: (application: Application, asked: Partial<Search>) => boolean) => (call: Call) => {
  const user = caller(call, 'AS')
  const fields = fieldsOf(call)
  const { ddPageIdx, ddPageRecSize } = fields as Record<string, number>
  const { aeCode = '', name = '', email = '', phone = '', status = '', fromDate, toDate } = fields as Partial<Search>
  must(ddPageIdx && ddPageRecSize && fields.sortId && fields.sortOrder, 'a search names its page and order')
  must(Date.parse(fromDate ?? '') && Date.parse(toDate ?? ''), 'a search has a first and a last day')
  must(
    rootsOf(user).some(root => isUnder(aeCode, root)),
    `"${aeCode}" is no broker of this user`,
  )
  const found = applications
    .filter(application => isListed(application, fields) && isUnder(application.user.aeCode, aeCode))
    .filter(({ created }) => created >= Date.parse(fromDate ?? '') && created <= Date.parse(toDate ?? ''))
    .map(rowOf)
    .filter(row => row.nameEng.includes(name) && row.email.includes(email) && row.mobileNo?.includes(phone))
    .filter(row => !status || status.split(';').includes(String(row.statusId)))
    .sort((a, b) => b.crtTime - a.crtTime)
  return {
    resultSet: found.slice((ddPageIdx - 1) * ddPageRecSize, ddPageIdx * ddPageRecSize),
    ddPageIdx,
    ddPageTotal: Math.ceil(found.length / ddPageRecSize),
    ddRecTotal: found.length,
  }
}
route(
  'POST /api/as/acc-reg/status',
  search(({ appType, kind }, { accRegType }) => appType === 'acc-reg' && kind === accRegType),
)
route(
  'POST /api/as/acc-open-live-reg/status',
  search(({ appType }) => appType === 'sub-acc-open'),
)

// --- Sub-accounts, and the older form of an application --------------------------------------------------------------

backEnd('POST /api/as/sub-acc-open', call => {
  const user = caller(call, 'AS')
  const fields = fieldsOf(call)
  const { clientUserId, accountCodeRef, accCurrency, accLeverage, platformId, accGroup, appDate } = fields
  must(clientUserId === String(user.id) && Date.parse(String(appDate)), 'an application has its client and its time')
  const like = user.accounts.find(({ accountCode, isLive }) => accountCode === accountCodeRef && isLive)
  must(like && like.platformId === platformId && accGroup, 'a sub-account is like an account that is there')
  must(accCurrency && accLeverage, 'a sub-account has a currency and a leverage')
  if (openOf(user, 'sub-acc-open')) throw new Refusal('AS-304')
  const leverage = Number(String(accLeverage).replace('1:', ''))
  const account = { platform: like.platformTypeCode, leverage, group: String(accGroup) }
  apply(user, 'sub-acc-open', { status: 'Submitted', account })
})
backEnd('GET /api/as/sub-acc-open/stage', call => {
  const user = caller(call, 'AS')
  const last = applications.filter(a => a.user === user && a.appType === 'sub-acc-open').at(-1)
  return last ? { applicationId: last.id, statusId: statusIds[last.status] } : {}
})

backEnd('GET /api/as/acc-open/stage', call => {
  const open = openOf(caller(call, 'AS'), 'acc-reg')
  const { emailVerified, mobileVerified } = open?.user ?? {}
  return {
    accountOpeningApplicationId: open?.id,
    started: !!open,
    email: !!emailVerified,
    mobile: !!mobileVerified,
    idDocument: !!open?.record.isPersonalInfoVerified,
    address: !!open?.record.isAddressVerified,
    kyc: open?.status === 'Submitted',
    approved: false,
    statusId: statusIds[open?.status ?? 'Pending'],
    idDocumentError: false,
  }
})
backEnd('POST /api/as/acc-open', call => {
  const user = caller(call, 'AS')
  const fields = fieldsOf(call)
  must(
    fields.appId && Date.parse(String(fields.appDate)) && 'region' in fields,
    'an application has app, time and region',
  )
  if (openOf(user, 'acc-reg')) throw new Refusal('AS-301')
  return { appRef: apply(user, 'acc-reg').id }
})
backEnd('GET /api/as/acc-open/:id', call => recordOf(registrationOf(call)))
backEnd('PATCH /api/as/acc-open/:id', call => {
  Object.assign(pendingOf(call).record, fieldsOf(call))
})
backEnd('POST /api/as/acc-open/file', call => {
  pendingOf(call, call.form?.get('appRef'))
  must(isFile(call.form?.get('file')) && call.form?.get('fileType'), 'a document comes as a file with its type')
})
backEnd('POST /api/as/acc-open/submit', call => {
  pendingOf(call, fieldsOf(call).id).status = 'Submitted'
})
backEnd('POST /api/as/acc-open/manual', call => {
  must(openOf(caller(call, 'AS'), 'acc-reg'), 'no application of this user')
})

// --- The back office -----------------------------------------------------------------------------------------------

/** Decides all open applications of a user: `{ userId, status: 'Approved' }`. An approved one opens its account. */
route('POST /sandbox/decide', ({ body }) => {
  const {
    userId,
    status = 'Approved',
    remarks,
  } = body as {
    userId: number
    status?: Application['status']
    remarks?: string
  }
  const user = userById(userId)
  must(user && status in statusIds, 'a decision has a `userId` and a `status`')
  const open = [openOf(user, 'acc-reg'), openOf(user, 'sub-acc-open')].filter(a => a !== undefined)
  for (const application of open) {
    application.status = status
    application.record.commRemarks = remarks
    if (status !== 'Approved') continue
    const { platform, leverage, group } = application.account ?? { platform: 'MT4', leverage: 100, group: 'STD' }
    const isBroker = application.kind === 'IB'
    const accountCode = newCode(platform, true)
    const given = {
      accountCode,
      isLive: true,
      balance: 0,
      leverage,
      accountGroup: group,
      accountType: isBroker ? 1 : 0,
    }
    user.accounts.push(openAccount(platform, given))
    if (isBroker) {
      const { name, email, phone: mobileNo, aeCode: parentCode } = user
      brokers.push({ aeCode: accountCode, parentCode, name, email, mobileNo })
    }
  }
  return open.map(({ id }) => id)
})
