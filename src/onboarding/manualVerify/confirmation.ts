// What the wizard does with the applicant's identity: the document's reading, its confirmation, a second holder.

import type { IdDocumentReply } from '@/core/api/types'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { ACC_REG_TYPE } from '@/core/applications'
import { beginChain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { handleDuplicatedUserInfo } from './duplicates'
import { buildPersonalInfoRequestBody, formOfReading, isSamePersonalInfoRequestBody } from './personalInfo'
import { switchToCorrespondingStep } from './registration'
import { directNationalities, MANUAL_VERIFY_PAGES as PAGES } from './tables'
import type { Wizard } from './wizard'

/** Takes the reply to an identity document's upload, and says whether the step may go on. */
export function takeUpload(wizard: Wizard, { duplicateUser, verifyResult, personalInfo }: IdDocumentReply) {
  if (handleDuplicatedUserInfo(wizard, duplicateUser)) return false
  const form = formOfReading(personalInfo ?? undefined)
  wizard.set({ verifyResult, personalInfo: form, documentReading: form })
  return true
}

export async function confirmPersonalInfo(wizard: Wizard) {
  const { accRegId, personalInfo, documentReading, documentCountry } = wizard.get()
  const requestBody = personalInfo && buildPersonalInfoRequestBody(personalInfo, documentCountry)
  if (!accRegId || !requestBody) {
    toast(translator.t('register.pleaseInputAllRequiredFields'))
    return wizard.goToStep(PAGES.DOC_EDIT)
  }
  const read = documentReading && buildPersonalInfoRequestBody(documentReading, documentCountry)
  if (!read || !isSamePersonalInfoRequestBody(read, requestBody)) {
    // Even a request without an answer may have replaced the reading, so a correction that is taken back is sent too.
    wizard.set({ documentReading: undefined })
    const isHere = wizard.thisVisit()
    const { ask } = beginChain()
    const saved = await underOverlay(() => ask(accountRegisterApi.patchPersonalInfo, { accRegId, requestBody }))
    if (!saved || handleDuplicatedUserInfo(wizard, saved.data?.duplicateUser) || !isHere()) return
  }
  proceedAfterPersonalInfoConfirmed(wizard, requestBody.nationality)
}

function proceedAfterPersonalInfoConfirmed({ get, goToStep, openQuestionnaire }: Wizard, nationality: string) {
  const { accRegType, record, verifyResult } = get()
  if (accRegType === ACC_REG_TYPE.IB && !record?.clientLiveAccount) goToStep(PAGES.IB_COMMISSION)
  else if (directNationalities.includes(nationality) && verifyResult === 'VALID') openQuestionnaire()
  else goToStep(record?.addressProofDocument ? PAGES.ADDRESS_EDIT : PAGES.DOC_ADDRESS)
}

/** Applies the choice between the old and the new account, after the other user's codes. */
export async function handleDuplicateUserConfirm(wizard: Wizard) {
  const { accRegId, selectionPopUp, selectedOption, record } = wizard.get()
  if (!accRegId || !selectionPopUp || !selectedOption) return
  const isHere = wizard.thisVisit()
  const { ask } = beginChain()
  const { changeDuplicateUserClientAccountTeam: changeTeam, applyDuplicateUser } = accountRegisterApi
  if (record?.accRegType === ACC_REG_TYPE.IB && !(await ask(changeTeam, { accRegId, isChangeTeam: true }))) return
  if (selectedOption === 'OLD' && !(await ask(applyDuplicateUser, { accRegId }))?.data) return
  wizard.set({ selectionPopUp: undefined, selectedOption: undefined })
  if (isHere()) await switchToCorrespondingStep(wizard)
}
