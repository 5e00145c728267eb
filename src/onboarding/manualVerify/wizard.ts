import { createStore } from 'zustand'
import type { AccountRegistration, AddressInfo, DuplicateUser } from '@/core/api/types'
import { ACC_REG_TYPE, type AccRegType } from '@/core/applications'
import { type AppNavigation, type ContactType, SCREENS } from '@/core/routes'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import type { Photo } from '@/platform/photos'
import type { PersonalInfoForm } from './personalInfo'
import type { WizardStep } from './tables'

export type Id = number | string
export type Nationality = { desc: string; value: string }
/** `receiver` is an e-mail address, or area code, "-" and number. */
export type OtpData = { action: 'VERIFY'; type: ContactType; receiver: string }
export type DuplicateOption = 'OLD' | 'NEW'

/** Everything that outlives a step. None of it is stored: the next opening asks the back end again. */
export type WizardState = {
  step?: WizardStep
  history: WizardStep[]
  /** Counts the changes of step, and the closing. */
  visit: number
  accRegId?: Id
  accRegType: AccRegType
  /** As it was last read. */
  record?: AccountRegistration
  basicAccOpenId?: Id
  personalInfo?: PersonalInfoForm
  /** What the last upload read from the document, for as long as the back end holds just that. */
  documentReading?: PersonalInfoForm
  verifyResult?: string
  documentCountry: string
  addressImage?: Photo
  pickerTarget?: 'address'
  addressResult?: { addressInfo?: AddressInfo | null }
  nationalityList: Nationality[]
  otpData?: OtpData
  errorPopUp?: { idNo: string }
  /** It is kept, hidden, while the other user's codes are asked for. */
  selectionPopUp?: { isShown: boolean; duplicateUser: DuplicateUser }
  selectedOption?: DuplicateOption
}

const LEAVE_DELAY_MS = 1000

export type Wizard = ReturnType<typeof createWizard>

/** One opening of the registration wizard: its state, and the moves between its steps and out of it. */
export function createWizard(navigation: Pick<AppNavigation, 'goBack' | 'replace'>) {
  const store = createStore<WizardState>(() => ({
    history: [],
    visit: 0,
    accRegType: ACC_REG_TYPE.CLIENT,
    documentCountry: 'CN',
    nationalityList: [],
  }))
  const { getState: get, setState: set } = store
  const show = (step: WizardStep, history: WizardStep[]) =>
    set(state => ({ step, history, visit: state.visit + (step === state.step ? 0 : 1) }))
  let leaving: ReturnType<typeof setTimeout> | undefined

  return {
    store,
    get,
    set,
    /** Tells later whether the step of this moment still shows. An answer to a step that was left moves nothing. */
    thisVisit(visit = get().visit) {
      return () => visit === get().visit
    },
    goToStep(next: WizardStep, { resetHistory = false } = {}) {
      const { step, history } = get()
      if (resetHistory) show(next, [])
      else if (history.includes(next)) show(next, history.slice(0, history.indexOf(next)))
      else show(next, step === undefined || step === next ? history : [...history, step])
    },
    goBack() {
      const { history } = get()
      const last = history.at(-1)
      if (last === undefined) navigation.goBack()
      else show(last, history.slice(0, -1))
    },
    leave: () => navigation.goBack(),
    openQuestionnaire() {
      const { accRegId, accRegType } = get()
      if (accRegId) navigation.replace(SCREENS.SURVEY_FORM, { accRegId, accRegType })
    },
    openSuccess: () => navigation.replace(SCREENS.OPEN_AC_SUCCESS),
    /** The registration can't be had: says so, and leaves after a moment if the step that asked still shows. */
    failedHandler(isHere = () => true) {
      toast(translator.t('common.somethingWentWrong'))
      if (isHere()) leaving ??= setTimeout(navigation.goBack, LEAVE_DELAY_MS)
    },
    close() {
      clearTimeout(leaving)
      set(({ visit }) => ({ visit: visit + 1 }))
    },
  }
}
