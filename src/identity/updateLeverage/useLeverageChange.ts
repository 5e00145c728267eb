import { useState } from 'react'
import { refreshOverview } from '@/core/account'
import { leverageApplicationApi } from '@/core/api/useLeverageApplication'
import { useFlowNavigation } from '@/core/routes'
import { accountStageStore, currentAccount } from '@/core/state'
import { useOneRun } from '@/ui'

export const OFFERED = [100, 200, 500] as const
const NEED_APPROVAL = [500, 1000]

/** The application for another leverage of the selected account. Leverages are held as their multiples. */
export function useLeverageChange() {
  const { goBack } = useFlowNavigation()
  const { run, isRunning } = useOneRun()
  const [current] = useState(() => currentAccount(accountStageStore.getState()).data?.leverage || 100)
  const [multiple, choose] = useState(current)
  const [isUnderstood, setUnderstood] = useState(false)

  const submit = () => {
    if (!accountStageStore.getState().clientInfo?.id) return
    return run(async chain => {
      const requestBody = { currentLeverage: `1:${current}`, leverage: `1:${multiple}` } as const
      if (
        (await chain.ask(leverageApplicationApi.createLeverageApplication, { requestBody })) &&
        (await refreshOverview(chain))
      )
        goBack()
    })
  }

  return {
    multiple,
    choose,
    needsApproval: NEED_APPROVAL.includes(multiple),
    isUnderstood,
    setUnderstood,
    canSubmit: multiple !== current && isUnderstood,
    isRunning,
    submit,
  }
}
