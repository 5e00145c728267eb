import { useState } from 'react'
import { loggedInClient } from '@/core/account'
import type { TradingAccount } from '@/core/api/records'
import { tradingAcApi } from '@/core/api/useTradingAc'
import { PLATFORM_CODE } from '@/core/constants'
import { once } from '@/core/http/once'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import { accountStageStore, currentAccount, useAccountStage } from '@/core/state'
import { useOneRun } from '@/ui'
import { findOpenSubAccount, mayApplyForSubAccount } from '../subAccountStage'

export const platforms = [PLATFORM_CODE.MT4, PLATFORM_CODE.MT5]
export const leverages = ['1:100', '1:200', '1:500'] as const
export const currencies = ['USD'] as const

/** What the form offers first for a reference account. */
const presetOf = (account?: TradingAccount) => ({
  accountCode: account?.accountCode ?? '',
  leverage: (leverages.find(option => option === `1:${account?.leverage}`) ?? leverages[0]) as string,
  currency: (currencies.find(option => option === account?.ccy) ?? currencies[0]) as string,
})
type Choice = ReturnType<typeof presetOf>

function firstPlatform(): string {
  const { isLiveAccount, data } = currentAccount(accountStageStore.getState())
  return isLiveAccount && data?.platformTypeCode === PLATFORM_CODE.MT5 ? PLATFORM_CODE.MT5 : PLATFORM_CODE.MT4
}

/** The application for a further live account, which is set up after one of the client's own. */
export function useSubAccountForm() {
  const { navigate } = useFlowNavigation()
  const { run, isRunning } = useOneRun()
  const liveAccounts = useAccountStage(s => s.accountOverview?.liveAccounts)
  const [platform, setPlatform] = useState(firstPlatform)
  const accounts = liveAccounts?.filter(account => account.platformTypeCode === platform) ?? []
  const accountCodes = accounts.map(({ accountCode }) => accountCode)
  // A choice holds for the accounts among which it was made: with others the form starts anew. The overview is read again
  // whenever the app comes back from the background, mostly with the same ones.
  const among = `${platform} ${accountCodes}`
  const [made, setMade] = useState<{ among: string; choice: Choice }>()
  const choice = made?.among === among ? made.choice : presetOf(accounts[0])
  const choose = (part: Partial<Choice>) => setMade({ among, choice: { ...choice, ...part } })
  const reference = accounts.find(({ accountCode }) => accountCode === choice.accountCode)

  const confirm = () =>
    run(async chain => {
      const client = reference && (await loggedInClient())
      if (!client) return
      const { accountOverview } = accountStageStore.getState()
      const requestBody = {
        region: accountOverview?.regions?.[0]?.region ?? '',
        clientUserId: client.id,
        accountCodeRef: reference.accountCode,
        accCurrency: choice.currency,
        accLeverage: choice.leverage,
        platformId: reference.platformId,
        accGroup: reference.accountGroup ?? '',
      }
      const applied = await once({
        chain,
        // With other values an open application isn't this one: the check then says that it is under review.
        key: `further account ${JSON.stringify(requestBody)}`,
        send: async () =>
          (await mayApplyForSubAccount(chain))
            ? chain.tell(tradingAcApi.createSubAcApplication, { requestBody })
            : { kind: 'unsent' },
        find: () => findOpenSubAccount(chain),
      })
      if (applied) navigate(SCREENS.SWITCH_TRDE_ACCOUNT_STEP3)
    })

  return { platform, setPlatform, accountCodes, choice, choose, canConfirm: !!reference, isRunning, confirm }
}
