/*
 * Sends the finished form and, once the registration is through, leaves for the success screen.
 * The press starts a run whose chain is shared by the saves, the submission and the refreshes
 * after it. The form must have been validated beforehand, since nothing is checked here.
 */
import { useRef } from 'react'
import { refreshAccounts, refreshStage } from '@/core/account'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { config } from '@/core/config'
import { PLATFORM_CODE } from '@/core/constants'
import type { Chain } from '@/core/http/chain'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import { accountStageStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { logAppEvent } from '@/platform/appEvents'
import { useOneRun } from '@/ui'
import { submitRegistration } from '../submission'
import { encodeAnswers } from './answers'
import type { SurveyModel } from './useSurveyForm'

/** Saves the account choice and the answers, submits the registration and leads to the success screen. */
export function useSubmission(
  accRegId: number | string,
  { acInformation, questionnaire, removeSavedForm }: SurveyModel,
) {
  const { replace } = useFlowNavigation()
  const { run, isRunning } = useOneRun()
  // The form whose account choice and answers were both saved. It outlives a failed submission, so
  // a retry with an unchanged form can still be recognised.
  const savedForm = useRef<SurveyModel['acInformation']>(undefined)

  async function save({ tell }: Chain) {
    const { tradingPlatform, leverage = '', accountGroup = '', questionnaireAnswers } = acInformation
    // Any platform other than MT4 goes out as MT5, so a missing one has to be caught by
    // validation.
    const platformCode = tradingPlatform === PLATFORM_CODE.MT4 ? config.MT4_PLATFORM_CODE : config.MT5_PLATFORM_CODE
    const [account, answers] = await Promise.all([
      tell(accountRegisterApi.updateTradingAccount, {
        requestBody: { appRef: accRegId, platformCode, accLeverage: leverage, accGroup: accountGroup },
      }),
      tell(accountRegisterApi.updateUserQuestionnaire, {
        requestBody: {
          questionnairePublishId: questionnaire?.questionnairePublishId ?? 0,
          userId: accountStageStore.getState().authenticatedUser?.id ?? 0,
          refId: String(accRegId),
          refType: 'acc-reg',
          questionPublishIdToUserAnswerMap: encodeAnswers(questionnaireAnswers),
        },
      }),
    ])
    // Both requests have run by now. A failed account update is reported ahead of the answers'
    // result, and the form counts as saved only if both are done.
    if (account.kind !== 'done') return account
    if (answers.kind === 'done') savedForm.current = acInformation
    return answers
  }

  const uploadApplication = () =>
    run(async chain => {
      if (!(await submitRegistration(chain, accRegId, () => save(chain)))) return
      // The submission went through without this very form having been saved, so the applicant is
      // told. The comparison is by identity.
      if (savedForm.current !== acInformation) toast(translator.t('surveyForm.submittedBefore'))
      logAppEvent('Complete Trading Account Registration')
      replace(SCREENS.OPEN_AC_SUCCESS)
      // The saved form goes only after a successful submission; an earlier return leaves it for
      // another try.
      removeSavedForm()
      await Promise.all([refreshStage(accRegId, chain), refreshAccounts(chain)])
    })
  return { uploadApplication, isSubmitting: isRunning }
}
