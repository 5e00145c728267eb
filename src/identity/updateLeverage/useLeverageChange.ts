import { useState } from 'react'
import { loggedInClient, readOverview } from '@/core/account'
import { type LeverageApplication, leverageApplicationApi } from '@/core/api/useLeverageApplication'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'
import { useFlowNavigation } from '@/core/routes'
import { accountStageStore, currentAccount } from '@/core/state'
import { useOneRun } from '@/ui'

export const OFFERED = [100, 200, 500] as const
const NEED_APPROVAL = [500, 1000]
/** An application for this account is under review. */
const EXISTS = 'AS-303'

/** The application for another leverage of the selected account. Leverages are held as their multiples. */
export function useLeverageChange() {
  const { goBack } = useFlowNavigation()
  const { run, isRunning } = useOneRun()
  // The account that the user has come for; another may be selected before the last answer is there.
  const [account] = useState(() => currentAccount(accountStageStore.getState()).data)
  const current = account?.leverage || 100
  const [multiple, choose] = useState(current)
  const [isUnderstood, setUnderstood] = useState(false)

  const submit = () => {
    if (!account) return
    return run(async chain => {
      if (!(await loggedInClient())) return
      const { accountCode, platformId = 0 } = account
      const requestBody = {
        accountCode,
        platformId,
        currentLeverage: `1:${current}`,
        leverage: `1:${multiple}`,
      } as const
      if (await apply(chain, requestBody)) goBack()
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

/** Applies once. It ends well when the overview has been read after it, which shows a change without approval at once. */
function apply(chain: Chain, requestBody: LeverageApplication) {
  const { accountCode, leverage } = requestBody
  let isInDoubt = false
  return once({
    chain,
    key: `leverage ${accountCode} ${leverage}`,
    async find(): Promise<Outcome<true | undefined>> {
      isInDoubt = true
      const read = await readOverview(chain)
      if (read.kind !== 'done') return read
      const account = read.data.liveAccounts.find(each => each.accountCode === accountCode)
      return { kind: 'done', data: `1:${account?.leverage}` === leverage || undefined }
    },
    async send(): Promise<Outcome<true>> {
      const quietCodes = isInDoubt ? [EXISTS] : []
      const sent = await chain.tell(leverageApplicationApi.createLeverageApplication, { requestBody, quietCodes })
      // After a press without an answer the application under review is that one.
      const isThere = sent.kind === 'done' || (isInDoubt && sent.kind === 'refused' && sent.code === EXISTS)
      if (!isThere) return sent as Exclude<typeof sent, { kind: 'done' }>
      return (await readOverview(chain)).kind === 'done' ? { kind: 'done', data: true } : { kind: 'lost' }
    },
  })
}
