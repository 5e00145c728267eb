/*
 * Holds the state of the survey form and offers it as one model. What the applicant entered is
 * kept apart from what is shown: the shown form is derived from the entry, the questionnaire and
 * the groups on offer, and it is this derived form that gets validated, stored and sent. The
 * stored form is read once at the start, while the questionnaire, groups and commission are asked
 * for independently. The model reports loading until those three have arrived.
 */
import { useEffect, useMemo, useRef, useState } from 'react'
import type { Questionnaire } from '@/core/api/types'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { ACC_REG_TYPE, type AccRegType, INVITE_EXPIRED } from '@/core/applications'
import type { Chain } from '@/core/http/chain'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import { useAccountStage } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { ASYNC_STORAGE_KEY, getJson, removeData, storeData } from '@/core/storage'
import { toast } from '@/core/toast'
import { isRecord } from '@/core/util/is'
import { textIn } from '@/core/util/typed'
import { translator } from '@/i18n'
import { groupsOf, isCent, type Option } from '../accountGroups'
import { askUntilThere } from '../askUntilThere'
import {
  consistent,
  defaultForm,
  getGroupOptions,
  getLeverageOptions,
  getPlatformOptions,
  noWarnings,
  readSavedForm,
  validate,
  withGroup,
  withShownAnswers,
} from './form'

const { REGISTER_SURVEY } = ASYNC_STORAGE_KEY
/** A failure is told once, however often it repeats; one that comes after a log-out would hide why that took place. */
const tellFailure = ({ holds }: Chain, isRepeat: boolean) => ({
  hiddenAlert: isRepeat,
  failAction: () => !isRepeat && holds() && toast(translator.t('common.somethingWentWrong')),
})

export type SurveyModel = ReturnType<typeof useSurveyForm>

/** The last form of a registration: the account to be opened, the questionnaire and the terms. It is saved as it changes. */
export function useSurveyForm(accRegId: number | string = 0, accRegType: AccRegType = ACC_REG_TYPE.CLIENT) {
  // The raw entry, which may not fit the offer. The model hands out the derived form with this
  // setter, so an edit in a section makes the corrected form the new entry.
  const [entered, setAcInformation] = useState(defaultForm)
  const [acInformationWarningMsg, setAcInformationWarningMsg] = useState(noWarnings)
  // Holds back the storing until the saved form has been read; otherwise the defaults would
  // overwrite it on the first render.
  const [isRestored, setRestored] = useState(false)
  // React calls thisLogin on the first render and keeps the function it returns, so the check
  // stays tied to the login under which the form was opened.
  const [holds] = useState(thisLogin)
  const isRemoved = useRef(false)

  useEffect(() => {
    getJson(REGISTER_SURVEY, isRecord).then(saved => {
      // The form is set before the flag, so that the first write carries the restored form. The
      // flag is set even when nothing was saved, or later entries wouldn't be stored.
      if (saved) setAcInformation(readSavedForm(saved))
      setRestored(true)
    })
  }, [])
  const { questionnaire, groups } = useOffer(accRegId, accRegType)
  const commission = useCommission(accRegId)

  // Runs again when the questions or groups arrive, so a form restored earlier is fitted to them.
  // The memo also keeps the object's identity while nothing changes, on which the storing effect
  // and the comparison in useSubmission rely.
  const acInformation = useMemo(
    () => consistent(withShownAnswers(entered, questionnaire), groups),
    [entered, questionnaire, groups],
  )
  useEffect(() => {
    // A log-out removes the saved form too.
    if (isRestored && !isRemoved.current && holds()) storeData(REGISTER_SURVEY, JSON.stringify(acInformation))
  }, [acInformation, isRestored, holds])

  const { tradingPlatform, accountGroup } = acInformation
  return {
    ...{ acInformation, setAcInformation, acInformationWarningMsg, setAcInformationWarningMsg },
    ...{ questionnaire, ...commission },
    /** Until all of it is there, the applicant would send what he hasn't seen. */
    isLoading: !questionnaire || !groups || !commission,
    tradingPlatformOptions: useMemo(() => getPlatformOptions(accountGroup), [accountGroup]),
    accountGroupOptions: useMemo(() => getGroupOptions(groups, tradingPlatform), [groups, tradingPlatform]),
    leverageOptions: useMemo(() => getLeverageOptions(tradingPlatform, accountGroup), [tradingPlatform, accountGroup]),
    // Moves the platform along with the group. If ECN were set alone under MT5, consistent would
    // put another group on offer in its place.
    setAccountGroup: (group: string) => setAcInformation(withGroup(acInformation, group)),
    // Warnings are stored only on request and only for an invalid form; the caller gets the result
    // at once either way.
    isSurveyFormValid(showsWarnings: boolean) {
      const result = validate(acInformation, questionnaire, groups)
      if (!result.isValid && showsWarnings) setAcInformationWarningMsg(result.warningMsg)
      return result
    },
    removeSavedForm() {
      // The flag comes first and stays set, so a later change of the form can't store it again.
      isRemoved.current = true
      removeData(REGISTER_SURVEY)
    },
  }
}

/** The questions of the user's company, and the account groups that the registration may choose. */
function useOffer(accRegId: number | string, accRegType: AccRegType) {
  const companyId = useAccountStage(s => s.authenticatedUser?.companyId)
  const [questionnaire, setQuestionnaire] = useState<Questionnaire>()
  const [groups, setGroups] = useState<Option[]>()
  useEffect(() => {
    // Without a company nothing is asked, and the model stays in loading.
    if (companyId == null) return
    // Drops the questions of the previous company, which also puts the model back into loading
    // until the new ones are there.
    setQuestionnaire(undefined)
    return askUntilThere(
      async (chain, isRepeat) =>
        (await chain.ask(accountRegisterApi.getUserQuestionnaire, { companyId, ...tellFailure(chain, isRepeat) }))
          ?.data,
      setQuestionnaire,
    )
  }, [companyId])
  // Cent groups are taken off the offer, so one can only come from a saved form, where validate
  // rejects it if other groups are on offer.
  useEffect(
    () =>
      askUntilThere(
        async (chain, isRepeat) => {
          const request = { accRegId, accRegType, ...tellFailure(chain, isRepeat) }
          return (await chain.ask(accountRegisterApi.getCommissionSettings, request))?.data
        },
        ({ accountGroup }) => setGroups(groupsOf(accountGroup).filter(({ value }) => !isCent(value))),
      ),
    [accRegId, accRegType],
  )
  return { questionnaire, groups }
}

/**
 * An empty object means that the registration was read and has no live account; undefined means
 * that it isn't known yet.
 */
type Commission = { aeCode?: string; accCommission?: string; inviteCode?: string }

/** The terms of an invited client; absent until they are known. When they hold no more, the wizard asks for others. */
function useCommission(id: number | string) {
  const { replace } = useFlowNavigation()
  const [commission, setCommission] = useState<Commission>()
  useEffect(
    () =>
      askUntilThere(
        async (chain, isRepeat) => {
          const read = await chain.tell(accountRegisterApi.getAccountRegister, { id, ...tellFailure(chain, isRepeat) })
          // An expired invitation is returned as a result of its own, apart from the undefined of
          // other failures, so that the handler below can act on it. This needs tell, whose
          // outcome carries the refusal's code.
          if (read.kind === 'refused' && read.code === INVITE_EXPIRED) return 'expired'
          return read.kind === 'done' ? read.data : undefined
        },
        registration => {
          // No commission is set on this path, so the button keeps loading while the wizard moves
          // on.
          if (registration === 'expired') {
            toast(translator.t('register.ibInviteCodeExpired'))
            return replace(SCREENS.REGISTER_MANUAL_VERIFY)
          }
          const { clientLiveAccount: account, inviteCode } = registration
          // Empty text becomes undefined, so a blank invite code counts as none.
          const text = (value: unknown) => textIn(value) || undefined
          const { aeCode, accCommission } = account ?? {}
          setCommission(
            account ? { aeCode: text(aeCode), accCommission: text(accCommission), inviteCode: text(inviteCode) } : {},
          )
        },
      ),
    [id, replace],
  )
  return commission
}
