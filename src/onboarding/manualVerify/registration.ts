// The wizard's dealings with the registration as a whole: finding, creating, resuming and cancelling it.

import { refreshStage } from '@/core/account'
import type { AccountRegistration, ApplicationEntry } from '@/core/api/openingRecords'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import {
  ACC_REG_TYPE,
  type AccRegType,
  ApplicationClientAppType,
  applicationClientStatusToLiveAcRegStatus,
  INVITE_EXPIRED,
  isPendingRegistration,
  isUnderReview,
} from '@/core/applications'
import { once } from '@/core/http/once'
import { underOverlay } from '@/core/overlay'
import type { ContactType } from '@/core/routes'
import { accountStageStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, getData } from '@/core/storage'
import { toast } from '@/core/toast'
import { trackingClass } from '@/core/tracking'
import { textIn } from '@/core/util/typed'
import { translator } from '@/i18n'
import { handleDuplicatedUserInfo, openDuplicateOf } from './duplicates'
import { buildPersonalInfoRequestBody, formOfRecord, isSamePersonalInfoRequestBody } from './personalInfo'
import { directNationalities, MANUAL_VERIFY_PAGES as PAGES } from './tables'
import type { Id, OtpData, Visit, Wizard } from './wizard'

const { getAccountClient, getAccountRegister, accountRegister, cancelAccReg } = accountRegisterApi
const reset = { resetHistory: true }
const user = () => accountStageStore.getState().authenticatedUser
const overview = () => accountStageStore.getState().accountOverview

type Found = { appRef: Id; isReviewed?: boolean }

/** The registration that keeps a further one out: the one that may still change, else one that is under review. */
function openRegistrationIn(applications: ApplicationEntry[]): Found | undefined {
  const pending = applications.find(isPendingRegistration)
  if (pending) return { appRef: pending.id }
  const reviewed = applications.find(
    ({ appType, status }) =>
      appType === ApplicationClientAppType.ACC_REG && isUnderReview(applicationClientStatusToLiveAcRegStatus(status)),
  )
  return reviewed && { appRef: reviewed.id, isReviewed: true }
}

export const openWizard = (visit: Visit) =>
  underOverlay(async () => {
    trackingClass.addTrackData({ screenName: 'page_register_live', sessionId: String(user()?.id ?? '') })
    const applications = (await visit.ask(getAccountClient, { hiddenAlert: true }))?.data
    if (!applications) return visit.failedHandler()
    const { BASIC_ACC_OPENING } = ApplicationClientAppType
    visit.set({
      basicAccOpenId: applications.find(({ appType }) => appType === BASIC_ACC_OPENING)?.id,
      oldAccountFor: await getData(ASYNC_STORAGE_KEY.REGISTER_OLD_ACCOUNT),
    })
    const found = openRegistrationIn(applications)
    if (found) await takeUp(visit, found)
    else await beginRegistration(visit)
  })

/** Goes on with a registration that is there. One that has been submitted, perhaps from another device, is done with. */
async function takeUp(visit: Visit, { appRef, isReviewed }: Found) {
  if (!isReviewed) {
    visit.set({ accRegId: appRef })
    return switchToCorrespondingStep(visit)
  }
  await refreshStage(appRef, visit.chain)
  visit.leave(translator.t('register.liveAcReviewing'))
}

const beginRegistration = (visit: Visit) =>
  overview()?.ibAccounts?.length ? createAccountRegisterAndProceed(visit, ACC_REG_TYPE.CLIENT) : askForInviteCode(visit)

/** There is no registration any more whose invitation could have expired. */
function askForInviteCode(visit: Visit) {
  accountStageStore.setState(({ accountStage }) => ({ accountStage: { ...accountStage, ibCodeExpired: false } }))
  visit.goToStep(PAGES.IB_INVITE_CODE, reset)
}

export const buildDefaultOtpData = (type: ContactType): OtpData => ({
  action: 'VERIFY',
  type,
  receiver: type === 'mobile' ? user()?.phone || '86-' : user()?.email || '',
})

/** The contact that is asked for first. */
export const lackingContact = (): ContactType => (user()?.phone ? 'email' : 'mobile')

function goToVerifyContactStep({ get, set, goToStep }: Visit, type: ContactType, options?: typeof reset) {
  const { otpData } = get()
  if (otpData?.type !== type || !otpData.receiver) set({ otpData: buildDefaultOtpData(type) })
  goToStep(PAGES.VERIFY_MOBILE_OR_EMAIL, options)
}

/** Reads the registration and goes to the step at which it stands. */
export async function switchToCorrespondingStep(visit: Visit): Promise<void> {
  const { accRegId } = visit.get()
  if (!accRegId) return beginRegistration(visit)
  const read = await visit.chain.tell(getAccountRegister, { id: accRegId })
  if (read.kind === 'done') goOnFrom(visit, read.data)
  else if (read.kind === 'refused' && read.code === INVITE_EXPIRED) await replaceExpired(visit, accRegId)
  else visit.failedHandler()
}

/** Nobody can go on with a registration whose invitation has expired, and it would keep the next one out. */
async function replaceExpired(visit: Visit, accRegId: Id) {
  if (!(await visit.ask(cancelAccReg, { accRegId }))) return visit.failedHandler('')
  if (visit.get().inviteCode) toast(translator.t('register.ibInviteCodeExpired')) // the one just entered
  visit.set({ accRegId: undefined })
  askForInviteCode(visit)
}

/** After an upload without an answer: what has arrived all the same needn't be photographed again. */
export async function lookForDocuments(visit: Visit) {
  const record = (await visit.ask(getAccountRegister, { id: visit.get().accRegId ?? 0 }))?.data
  if (record?.idDocuments) goOnFrom(visit, record)
}

function goOnFrom(visit: Visit, record: AccountRegistration) {
  const { personalInfo, addressInfo } = record
  visit.set({
    record,
    accRegType: record.accRegType ?? visit.get().accRegType,
    verifyResult: record.idDocuments?.docVerifyResult,
    documentCountry: textIn(personalInfo?.nationality) || 'CN',
  })
  if (handleDuplicatedUserInfo(visit, openDuplicateOf(record, visit.get()))) return
  if (personalInfo) {
    const form = formOfRecord(personalInfo)
    visit.set({ personalInfo: form, documentReading: record.isPersonalInfoVerified ? form : undefined })
  }
  if (addressInfo) visit.set({ addressResult: { addressInfo } })
  goToStepOf(visit, record)
}

/** What was before the registration can't be changed any more, so no step back leads there. */
function goToStepOf(visit: Visit, record: AccountRegistration) {
  const { get, goToStep } = visit
  const { isAddressVerified, idDocuments } = record
  const isKnown = record.isPersonalInfoVerified || overview()?.liveAccounts?.length || overview()?.ibAccounts?.length
  const hasAddress = isAddressVerified || Object.values(record.addressInfo ?? {}).some(line => line != null)
  // The back end takes a valid document's reading as it is, so only the applicant can find a misread name.
  const isUnseen = idDocuments && !hasAddress && !isPersonConfirmed(get())
  if (!record.isMobileVerified) goToVerifyContactStep(visit, 'mobile', reset)
  else if (!record.isEmailVerified) goToVerifyContactStep(visit, 'email', reset)
  else if (!isKnown || isUnseen) goToStep(idDocuments ? PAGES.DOC_DETAIL : PAGES.DISCLAIMER, reset)
  else if (lacksBrokersChoice(get())) goToStep(PAGES.IB_COMMISSION, reset)
  else if (isAddressVerified || needsNoAddress(get())) visit.openQuestionnaire()
  else goToStep(hasAddress ? PAGES.ADDRESS_EDIT : PAGES.DOC_ADDRESS, reset)
}

type State = ReturnType<Wizard['get']>

/** Whether the applicant has confirmed, in this opening, just the person who is on record. */
function isPersonConfirmed({ confirmedPerson, personalInfo }: State) {
  const onRecord = personalInfo && buildPersonalInfoRequestBody(personalInfo)
  return !!confirmedPerson && !!onRecord && isSamePersonalInfoRequestBody(confirmedPerson, onRecord)
}

/** A broker's registration asks whether there shall be a client's beside it. */
export const lacksBrokersChoice = ({ accRegType, record }: State) =>
  accRegType === ACC_REG_TYPE.IB && !record?.clientLiveAccount

/** For some nationalities a valid document stands for the address too. */
export const needsNoAddress = ({ personalInfo, verifyResult }: State) =>
  verifyResult === 'VALID' && directNationalities.includes(personalInfo?.nationality ?? '')

/** One without documents that was made with another invitation than the applicant has entered since. */
async function isOutdated(visit: Visit, id: Id, accountType: AccRegType) {
  const { inviteCode } = visit.get()
  if (inviteCode === undefined) return false
  const record = (await visit.ask(getAccountRegister, { id }))?.data
  if (!record || record.idDocuments || record.personalInfo) return false
  return record.accRegType !== accountType || (record.inviteCode ?? '') !== inviteCode
}

export async function createAccountRegisterAndProceed(visit: Visit, accountType = visit.get().accRegType) {
  const { chain } = visit
  const { basicAccOpenId: basicAccountOpeningAppRef, step } = visit.get()
  if (!basicAccountOpeningAppRef) return visit.failedHandler()
  let isNew = false
  const create = () =>
    once<Found>({
      chain,
      key: `registration ${basicAccountOpeningAppRef}`,
      send(quiet) {
        isNew = true
        return chain.tell(accountRegister, { basicAccountOpeningAppRef, accountType, ...quiet })
      },
      async find() {
        isNew = false
        const listed = await chain.tell(getAccountClient, {})
        return listed.kind === 'done' ? { kind: 'done', data: openRegistrationIn(listed.data) } : listed
      },
      existsCodes: ['AS-300'],
    })
  let made = await create()
  if (made && !isNew && !made.data.isReviewed && (await isOutdated(visit, made.data.appRef, accountType))) {
    if (!(await visit.ask(cancelAccReg, { accRegId: made.data.appRef }))) return
    made = await create()
  }
  if (!made) return step === undefined ? visit.failedHandler('') : undefined // there is no step to try again from
  // Resuming without an id would create the next registration, and so on for ever.
  if (!made.data.appRef) return visit.failedHandler()
  await takeUp(visit, made.data)
}

export const resumeOrCreate = (visit: Visit, accountType?: AccRegType) =>
  visit.get().accRegId ? switchToCorrespondingStep(visit) : createAccountRegisterAndProceed(visit, accountType)

export async function proceedAfterInviteCode(visit: Visit, accountType: AccRegType, inviteCode: string) {
  visit.set({ inviteCode })
  if (visit.get().accRegId || (user()?.phone && user()?.email)) await resumeOrCreate(visit, accountType)
  else goToVerifyContactStep(visit, lackingContact())
}

export async function proceedAfterIbSteps(visit: Visit, isSubmitted: boolean, accRegId?: Id) {
  if (isSubmitted) return visit.openSuccess()
  if (!accRegId) return createAccountRegisterAndProceed(visit, ACC_REG_TYPE.CLIENT)
  visit.set({ accRegId, accRegType: ACC_REG_TYPE.CLIENT })
  await switchToCorrespondingStep(visit)
}

export async function cancelReg({ get }: Wizard) {
  const { accRegId } = get()
  if (accRegId) await underOverlay(() => cancelAccReg({ accRegId }))
}
