// What the wizard does with the applicant's identity: the document's reading, its confirmation, a second holder.

import type { IdDocumentReply } from '@/core/api/openingRecords'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { ACC_REG_TYPE } from '@/core/applications'
import { once } from '@/core/http/once'
import { underOverlay } from '@/core/overlay'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { handleDuplicatedUserInfo, isOfOldUser, keepOption } from './duplicates'
import { buildPersonalInfoRequestBody, formOfReading, isSamePersonalInfoRequestBody } from './personalInfo'
import { lacksBrokersChoice, needsNoAddress, switchToCorrespondingStep } from './registration'
import { MANUAL_VERIFY_PAGES as PAGES } from './tables'
import type { Id, Visit } from './wizard'

/** Takes the reply to an identity document's upload, and says whether the step may go on. */
export function takeUpload(visit: Visit, { duplicateUser, verifyResult, personalInfo }: IdDocumentReply) {
  if (handleDuplicatedUserInfo(visit, duplicateUser)) return false
  const form = formOfReading(personalInfo ?? undefined)
  visit.set({ verifyResult, personalInfo: form, documentReading: form })
  return true
}

export async function confirmPersonalInfo(visit: Visit) {
  const { accRegId, personalInfo, documentReading } = visit.get()
  const requestBody = personalInfo && buildPersonalInfoRequestBody(personalInfo)
  if (!accRegId || !requestBody) {
    toast(translator.t('register.pleaseInputAllRequiredFields'))
    return visit.goToStep(PAGES.DOC_EDIT)
  }
  const read = documentReading && buildPersonalInfoRequestBody(documentReading)
  visit.set({ confirmedPerson: requestBody })
  if (!read || !isSamePersonalInfoRequestBody(read, requestBody)) {
    // Even a request without an answer may have replaced the reading, so a correction that is taken back is sent too.
    visit.set({ documentReading: undefined })
    const saved = await underOverlay(() => visit.ask(accountRegisterApi.patchPersonalInfo, { accRegId, requestBody }))
    if (!saved || handleDuplicatedUserInfo(visit, saved.data?.duplicateUser)) return
  }
  proceedAfterPersonalInfoConfirmed(visit)
}

function proceedAfterPersonalInfoConfirmed({ get, goToStep, openQuestionnaire }: Visit) {
  if (lacksBrokersChoice(get())) goToStep(PAGES.IB_COMMISSION)
  else if (needsNoAddress(get())) openQuestionnaire()
  else goToStep(get().record?.addressProofDocument ? PAGES.ADDRESS_EDIT : PAGES.DOC_ADDRESS)
}

/** Applies the choice between the old and the new account, after the other user's codes. */
export async function handleDuplicateUserConfirm(visit: Visit) {
  const { accRegId, selectionPopUp, selectedOption, record } = visit.get()
  if (!accRegId || !selectionPopUp || !selectedOption) return
  const { changeDuplicateUserClientAccountTeam: changeTeam } = accountRegisterApi
  if (record?.accRegType === ACC_REG_TYPE.IB && !(await visit.ask(changeTeam, { accRegId, isChangeTeam: true }))) return
  if (selectedOption === 'OLD' && !(await goOnAsOldUser(visit, accRegId))) return
  keepOption(visit)
  visit.set({ selectionPopUp: undefined, selectedOption: undefined })
  await switchToCorrespondingStep(visit)
}

/** A registration changes its user once; a further request would be turned down. */
async function goOnAsOldUser({ chain }: Visit, accRegId: Id) {
  const applied = await once<unknown>({
    chain,
    key: `old account for ${accRegId}`,
    send: quiet => chain.tell(accountRegisterApi.applyDuplicateUser, { accRegId, ...quiet }),
    async find() {
      const read = await chain.tell(accountRegisterApi.getAccountRegister, { id: accRegId, showErrorMessage: true })
      return read.kind === 'done' ? { kind: 'done', data: isOfOldUser(read.data) || undefined } : read
    },
  })
  if (applied && !applied.data) toast(translator.t('common.somethingWentWrong'))
  return !!applied?.data
}
