import { createStore } from 'zustand'
import type { AccountRegistration, AddressInfo, DuplicateUser } from '@/core/api/openingRecords'
import { ACC_REG_TYPE, type AccRegType } from '@/core/applications'
import { beginChain, type Chain } from '@/core/http/chain'
import { type AppNavigation, type ContactType, SCREENS } from '@/core/routes'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import type { Photo } from '@/platform/photos'
import type { PersonalInfoBody, PersonalInfoForm } from './personalInfo'
import type { WizardStep } from './tables'

export type Id = number | string
export type Nationality = { desc: string; value: string }
/** `receiver` is an e-mail address, or area code, "-" and number. */
export type OtpData = { action: 'VERIFY'; type: ContactType; receiver: string }
export type DuplicateOption = 'OLD' | 'NEW'

/** Everything that outlives a step. Of it only `oldAccountFor` is stored: the next opening asks the back end again. */
export type WizardState = {
  step?: WizardStep
  history: WizardStep[]
  /** Counts the changes of step, and the closing. */
  visitNo: number
  accRegId?: Id
  accRegType: AccRegType
  /** As it was last read. */
  record?: AccountRegistration
  basicAccOpenId?: Id
  /** As it was recorded in this opening; an empty one is that of an applicant who has skipped it. */
  inviteCode?: string
  personalInfo?: PersonalInfoForm
  /** The person that the back end holds and has accepted, for as long as that is certain. */
  documentReading?: PersonalInfoForm
  /** Whom the applicant has confirmed in this opening. */
  confirmedPerson?: PersonalInfoBody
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
  /** The registration that is to go over to the old account, chosen perhaps before a break, until it has. */
  oldAccountFor?: string
}

const LEAVE_DELAY_MS = 1000

export type Wizard = ReturnType<typeof createWizard>
export type Visit = ReturnType<Wizard['visit']>

/** One opening of the registration wizard: its state, and the moves between its steps and out of it. */
export function createWizard(navigation: Pick<AppNavigation, 'goBack' | 'replace'>) {
  const store = createStore<WizardState>(() => ({
    history: [],
    visitNo: 0,
    accRegType: ACC_REG_TYPE.CLIENT,
    documentCountry: 'CN',
    nationalityList: [],
  }))
  const { getState: get, setState: set } = store
  const show = (step: WizardStep, history: WizardStep[]) =>
    set(state => ({ step, history, visitNo: state.visitNo + (step === state.step ? 0 : 1) }))
  let leaving: ReturnType<typeof setTimeout> | undefined

  function goToStep(next: WizardStep, { resetHistory = false } = {}) {
    const { step, history } = get()
    if (resetHistory) show(next, [])
    else if (history.includes(next)) show(next, history.slice(0, history.indexOf(next)))
    else show(next, step === undefined || step === next ? history : [...history, step])
  }
  function openQuestionnaire() {
    const { accRegId, accRegType } = get()
    if (accRegId) navigation.replace(SCREENS.SURVEY_FORM, { accRegId, accRegType })
  }
  /** The registration can't be had: says so, unless that has been told, and leaves after a moment. */
  function failedHandler(message = translator.t('common.somethingWentWrong')) {
    toast(message)
    leaving ??= setTimeout(navigation.goBack, LEAVE_DELAY_MS)
  }

  return {
    store,
    get,
    set,
    /**
     * The handle of a step for as long as it shows. Once the applicant has left it, the handle asks, sets and moves
     * nothing, so a late answer can't pull him out of the step that he is at.
     */
    visit(no = get().visitNo) {
      const chain = beginChain()
      const isHere = () => no === get().visitNo && chain.holds()
      const whileHere =
        <Args extends unknown[]>(act: (...args: Args) => void) =>
        (...args: Args) => {
          if (isHere()) act(...args)
        }
      const ask: Chain['ask'] = async (request, record) => {
        const reply = isHere() ? await chain.ask(request, record) : undefined
        return isHere() ? reply : undefined
      }
      return {
        /** For what must go on when the step is left. */
        chain,
        ask,
        get,
        set: whileHere((state: Partial<WizardState>) => set(state)),
        goToStep: whileHere(goToStep),
        openQuestionnaire: whileHere(openQuestionnaire),
        openSuccess: whileHere(() => navigation.replace(SCREENS.OPEN_AC_SUCCESS)),
        failedHandler: whileHere(failedHandler),
        leave: whileHere((message?: string) => {
          if (message) toast(message)
          navigation.goBack()
        }),
      }
    },
    goBack() {
      const { history } = get()
      const last = history.at(-1)
      if (last === undefined) navigation.goBack()
      else show(last, history.slice(0, -1))
    },
    close() {
      clearTimeout(leaving)
      set(({ visitNo }) => ({ visitNo: visitNo + 1 }))
    },
  }
}
