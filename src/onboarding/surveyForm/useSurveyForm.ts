import { useEffect, useMemo, useRef, useState } from 'react'
import type { Questionnaire } from '@/core/api/types'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { ACC_REG_TYPE, type AccRegType } from '@/core/applications'
import { useAccountStage } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { ASYNC_STORAGE_KEY, getJson, removeData, storeData } from '@/core/storage'
import { toast } from '@/core/toast'
import { isRecord } from '@/core/util/is'
import { textIn } from '@/core/util/typed'
import { translator } from '@/i18n'
import { groupsOf, isCent, type Option } from '../accountGroups'
import {
  consistent,
  defaultForm,
  getGroupOptions,
  getLeverageOptions,
  getPlatformOptions,
  noWarnings,
  readSavedForm,
  validate,
  withEmptyAnswers,
  withGroup,
} from './form'

const { REGISTER_SURVEY } = ASYNC_STORAGE_KEY
const failAction = () => toast(translator.t('common.somethingWentWrong'))

export type SurveyModel = ReturnType<typeof useSurveyForm>

/** The last form of a registration: the account to be opened, the questionnaire and the terms. It is saved as it changes. */
export function useSurveyForm(accRegId: number | string = 0, accRegType: AccRegType = ACC_REG_TYPE.CLIENT) {
  const [entered, setAcInformation] = useState(defaultForm)
  const [acInformationWarningMsg, setAcInformationWarningMsg] = useState(noWarnings)
  const [isRestored, setRestored] = useState(false)
  const [holds] = useState(thisLogin)
  const isRemoved = useRef(false)

  useEffect(() => {
    getJson(REGISTER_SURVEY, isRecord).then(saved => {
      if (saved) setAcInformation(readSavedForm(saved))
      setRestored(true)
    })
  }, [])
  const { questionnaire, isQuestionnaireLoading, groups } = useOffer(accRegId, accRegType)
  const commission = useCommission(accRegId)

  const acInformation = useMemo(
    () => consistent(withEmptyAnswers(entered, questionnaire), groups),
    [entered, questionnaire, groups],
  )
  useEffect(() => {
    // A log-out removes the saved form too.
    if (isRestored && !isRemoved.current && holds()) storeData(REGISTER_SURVEY, JSON.stringify(acInformation))
  }, [acInformation, isRestored, holds])

  const { tradingPlatform, accountGroup } = acInformation
  return {
    ...{ acInformation, setAcInformation, acInformationWarningMsg, setAcInformationWarningMsg },
    ...{ questionnaire, isQuestionnaireLoading, ...commission },
    tradingPlatformOptions: useMemo(() => getPlatformOptions(accountGroup, groups), [accountGroup, groups]),
    accountGroupOptions: useMemo(() => getGroupOptions(groups, tradingPlatform), [groups, tradingPlatform]),
    leverageOptions: useMemo(() => getLeverageOptions(tradingPlatform, accountGroup), [tradingPlatform, accountGroup]),
    setAccountGroup: (group: string) => setAcInformation(withGroup(acInformation, group)),
    isSurveyFormValid(showsWarnings: boolean) {
      const result = validate(acInformation, questionnaire, groups)
      if (!result.isValid && showsWarnings) setAcInformationWarningMsg(result.warningMsg)
      return result
    },
    removeSavedForm() {
      isRemoved.current = true
      removeData(REGISTER_SURVEY)
    },
  }
}

/** The questions of the user's company, and the account groups that the registration may choose. */
function useOffer(accRegId: number | string, accRegType: AccRegType) {
  const companyId = useAccountStage(s => s.authenticatedUser?.companyId)
  const [questionnaire, setQuestionnaire] = useState<Questionnaire>()
  const [isQuestionnaireLoading, setLoading] = useState(true)
  const [groups, setGroups] = useState<Option[]>()
  useEffect(() => {
    if (companyId == null) return
    let isCurrent = true
    setLoading(true)
    accountRegisterApi.getUserQuestionnaire({
      companyId,
      successAction: data => isCurrent && setQuestionnaire(data),
      failAction,
      finalAction: () => isCurrent && setLoading(false),
    })
    accountRegisterApi.getCommissionSettings({
      accRegId,
      accRegType,
      successAction: data => isCurrent && setGroups(groupsOf(data.accountGroup).filter(({ value }) => !isCent(value))),
      failAction,
    })
    return () => {
      isCurrent = false
    }
  }, [companyId, accRegId, accRegType])
  return { questionnaire, isQuestionnaireLoading, groups }
}

/** The terms of an invited client. */
function useCommission(id: number | string) {
  const [commission, setCommission] = useState<{ aeCode?: string; accCommission?: string; inviteCode?: string }>({})
  useEffect(() => {
    let isCurrent = true
    const text = (value: unknown) => textIn(value) || undefined
    accountRegisterApi.getAccountRegister({
      id,
      successAction: ({ clientLiveAccount: account, inviteCode }) => {
        if (!account || !isCurrent) return
        const { aeCode, accCommission } = account
        setCommission({ aeCode: text(aeCode), accCommission: text(accCommission), inviteCode: text(inviteCode) })
      },
      failAction,
    })
    return () => {
      isCurrent = false
    }
  }, [id])
  return commission
}
