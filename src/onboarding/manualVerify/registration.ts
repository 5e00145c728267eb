// The wizard's dealings with the registration as a whole: finding, creating, resuming and cancelling it.

import type { AccountRegistration } from '@/core/api/types'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { metaDataApi } from '@/core/api/useMetaData'
import { ACC_REG_TYPE, type AccRegType, ApplicationClientAppType, ApplicationClientStatus } from '@/core/applications'
import { beginChain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import type { ContactType } from '@/core/routes'
import { accountStageStore } from '@/core/state'
import { trackingClass } from '@/core/tracking'
import { textIn } from '@/core/util/typed'
import { handleDuplicatedUserInfo, openDuplicateOf } from './duplicates'
import { formOfRecord } from './personalInfo'
import { MANUAL_VERIFY_PAGES as PAGES } from './tables'
import type { OtpData, Wizard } from './wizard'

const reset = { resetHistory: true }
const user = () => accountStageStore.getState().authenticatedUser
const overview = () => accountStageStore.getState().accountOverview

export async function openWizard(wizard: Wizard) {
  trackingClass.addTrackData({ screenName: 'page_register_live', sessionId: String(user()?.id ?? '') })
  const isHere = wizard.thisVisit()
  const listing = beginChain().ask(accountRegisterApi.getAccountClient, {})
  metaDataApi.getApplicationData({
    successAction: entries => {
      const named = entries.map(({ desc, value }) => ({ desc: textIn(desc) ?? '', value: textIn(value) ?? '' }))
      wizard.set({ nationalityList: named.filter(({ desc, value }) => desc && value) })
    },
  })
  const applications = (await listing)?.data
  if (!applications || !isHere()) return
  const { BASIC_ACC_OPENING, ACC_REG } = ApplicationClientAppType
  wizard.set({
    basicAccOpenId: applications.find(({ appType }) => appType === BASIC_ACC_OPENING)?.id,
    accRegId: applications.find(a => a.appType === ACC_REG && a.status === ApplicationClientStatus.PENDING)?.id,
  })
  await switchToCorrespondingStep(wizard)
}

export const buildDefaultOtpData = (type: ContactType): OtpData => ({
  action: 'VERIFY',
  type,
  receiver: type === 'mobile' ? user()?.phone || '86-' : user()?.email || '',
})

/** The contact that is asked for first. */
export const lackingContact = (): ContactType => (user()?.phone ? 'email' : 'mobile')

function goToVerifyContactStep({ get, set, goToStep }: Wizard, type: ContactType) {
  const { otpData } = get()
  if (otpData?.type !== type || !otpData.receiver) set({ otpData: buildDefaultOtpData(type) })
  goToStep(PAGES.VERIFY_MOBILE_OR_EMAIL)
}

/** Reads the registration and goes to the step at which it stands. */
export async function switchToCorrespondingStep(wizard: Wizard): Promise<void> {
  const { accRegId } = wizard.get()
  if (!accRegId) {
    if (overview()?.ibAccounts?.length) return createAccountRegisterAndProceed(wizard, ACC_REG_TYPE.CLIENT)
    return wizard.goToStep(PAGES.IB_INVITE_CODE, reset)
  }
  const isHere = wizard.thisVisit()
  const { ask, holds } = beginChain()
  const record = (await ask(accountRegisterApi.getAccountRegister, { id: accRegId }))?.data
  if (!record) return holds() ? wizard.failedHandler(isHere) : undefined

  const { personalInfo, addressInfo } = record
  wizard.set({
    record,
    accRegType: record.accRegType ?? wizard.get().accRegType,
    verifyResult: record.idDocuments?.docVerifyResult,
    documentCountry: textIn(personalInfo?.nationality) || 'CN',
  })
  if (handleDuplicatedUserInfo(wizard, openDuplicateOf(record))) return
  if (personalInfo) wizard.set({ personalInfo: formOfRecord(personalInfo) })
  if (addressInfo) wizard.set({ addressResult: { addressInfo } })
  if (isHere()) goToStepOf(wizard, record)
}

function goToStepOf(wizard: Wizard, record: AccountRegistration) {
  const { goToStep } = wizard
  const isKnown = record.isPersonalInfoVerified || overview()?.liveAccounts?.length || overview()?.ibAccounts?.length
  const hasAddress = Object.values(record.addressInfo ?? {}).some(line => line != null)
  if (!record.isMobileVerified) goToVerifyContactStep(wizard, 'mobile')
  else if (!record.isEmailVerified) goToVerifyContactStep(wizard, 'email')
  else if (!isKnown) goToStep(record.idDocuments ? PAGES.DOC_DETAIL : PAGES.DISCLAIMER, reset)
  else if (record.accRegType === ACC_REG_TYPE.IB && !record.clientLiveAccount) goToStep(PAGES.IB_COMMISSION)
  else if (record.isAddressVerified) wizard.openQuestionnaire()
  else goToStep(hasAddress ? PAGES.ADDRESS_EDIT : PAGES.DOC_ADDRESS, reset)
}

export async function createAccountRegisterAndProceed(wizard: Wizard, accountType = wizard.get().accRegType) {
  const { basicAccOpenId: basicAccountOpeningAppRef } = wizard.get()
  if (!basicAccountOpeningAppRef) return wizard.failedHandler()
  const isHere = wizard.thisVisit()
  const created = await beginChain().ask(accountRegisterApi.accountRegister, { basicAccountOpeningAppRef, accountType })
  if (!created) return
  // Resuming without an id would create the next registration, and so on for ever.
  if (!created.data.appRef) return wizard.failedHandler(isHere)
  wizard.set({ accRegId: created.data.appRef })
  if (isHere()) await switchToCorrespondingStep(wizard)
}

export const resumeOrCreate = (wizard: Wizard, accountType?: AccRegType) =>
  wizard.get().accRegId ? switchToCorrespondingStep(wizard) : createAccountRegisterAndProceed(wizard, accountType)

export async function proceedAfterInviteCode(wizard: Wizard, accountType: AccRegType) {
  if (wizard.get().accRegId || (user()?.phone && user()?.email)) await resumeOrCreate(wizard, accountType)
  else goToVerifyContactStep(wizard, lackingContact())
}

export async function proceedAfterIbSteps(wizard: Wizard, isSubmitted: boolean, accRegId?: number | string) {
  if (isSubmitted) return wizard.openSuccess()
  if (!accRegId) return createAccountRegisterAndProceed(wizard, ACC_REG_TYPE.CLIENT)
  wizard.set({ accRegId, accRegType: ACC_REG_TYPE.CLIENT })
  await switchToCorrespondingStep(wizard)
}

export async function cancelReg({ get }: Wizard) {
  const { accRegId } = get()
  if (accRegId) await underOverlay(() => accountRegisterApi.cancelAccReg({ accRegId }))
}
