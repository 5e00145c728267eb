import { useRef } from 'react'
import { refreshAccounts, refreshStage } from '@/core/account'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { config } from '@/core/config'
import { PLATFORM_CODE } from '@/core/constants'
import type { Chain } from '@/core/http/chain'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import { accountStageStore } from '@/core/state'
import { logAppEvent } from '@/platform/appEvents'
import { useOneRun } from '@/ui'
import { hasArrived, submitRegistration } from '../submission'
import { encodeAnswers } from './answers'
import type { SurveyModel } from './useSurveyForm'

/** Saves the account choice and the answers, submits the registration and leads to the success screen. */
export function useSubmission(
  accRegId: number | string,
  { acInformation, questionnaire, removeSavedForm }: SurveyModel,
) {
  const { replace } = useFlowNavigation()
  const { run, isRunning } = useOneRun()
  const wasSent = useRef(false)

  async function save({ ask }: Chain) {
    const { tradingPlatform, leverage = '', accountGroup = '', questionnaireAnswers } = acInformation
    const platformCode = tradingPlatform === PLATFORM_CODE.MT4 ? config.MT4_PLATFORM_CODE : config.MT5_PLATFORM_CODE
    const saved = await Promise.all([
      ask(accountRegisterApi.updateTradingAccount, {
        requestBody: { appRef: accRegId, platformCode, accLeverage: leverage, accGroup: accountGroup },
      }),
      ask(accountRegisterApi.updateUserQuestionnaire, {
        requestBody: {
          questionnairePublishId: questionnaire?.questionnairePublishId ?? 0,
          userId: accountStageStore.getState().authenticatedUser?.id ?? 0,
          refId: String(accRegId),
          refType: 'acc-reg',
          questionPublishIdToUserAnswerMap: encodeAnswers(questionnaireAnswers),
        },
      }),
    ])
    return saved.every(Boolean)
  }

  async function send(chain: Chain) {
    // The last try may have arrived although the line was down; the registration would then refuse every change.
    if (wasSent.current && (await hasArrived(chain, accRegId))) return true
    if (!(await save(chain))) return false
    wasSent.current = true
    return submitRegistration(chain, accRegId)
  }

  const uploadApplication = () =>
    run(async chain => {
      if (!(await send(chain))) return
      logAppEvent('Complete Trading Account Registration')
      replace(SCREENS.OPEN_AC_SUCCESS)
      removeSavedForm()
      await Promise.all([refreshStage(accRegId, chain), refreshAccounts(chain)])
    })
  return { uploadApplication, isSubmitting: isRunning }
}
