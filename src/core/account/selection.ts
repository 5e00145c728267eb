import type { TradingAccount } from '@/core/api/records'
import type { ClientOverview } from '@/core/api/types'
import { PLATFORM_CODE } from '@/core/constants'
import { errorLog } from '@/core/http/errorLog'
import { accountStageStore, tradeRelatedStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { ASYNC_STORAGE_KEY, getData } from '@/core/storage'

type Accounts = Pick<ClientOverview, 'ibAccounts' | 'liveAccounts' | 'demoAccounts'>

/**
 * The account that is selected, or was selected last, else the first by platform: MetaTrader 4 before 5, live before demo.
 * What is stored may be the choice of another browser window: this one's own comes first, as an order may be under way.
 */
export async function chooseAccount({ ibAccounts, liveAccounts, demoAccounts = [] }: Accounts) {
  const stored = await getData(ASYNC_STORAGE_KEY.SELECTED_TRADE_ACCOUNT)
  const last = stored && (accountStageStore.getState().selectedAccountCode ?? stored)
  if (last) errorLog.setTradeAc(last)
  const isLast = ({ accountCode }: TradingAccount) => !!last && accountCode === last
  const on = (platform: string) => (account: TradingAccount) => account.platformTypeCode === platform
  const found =
    [...ibAccounts, ...liveAccounts, ...demoAccounts].find(isLast) ??
    liveAccounts.find(on(PLATFORM_CODE.MT4)) ??
    demoAccounts.find(on(PLATFORM_CODE.MT4)) ??
    liveAccounts.find(on(PLATFORM_CODE.MT5)) ??
    demoAccounts.find(on(PLATFORM_CODE.MT5)) ??
    ibAccounts[0]
  return found?.accountCode
}

/** Selects an account of a fresh overview; without a fitting one the selection stays. */
export async function updateSelectedAccountCode(accounts: Accounts) {
  const holds = thisLogin()
  const code = await chooseAccount(accounts)
  if (code && holds() && code !== accountStageStore.getState().selectedAccountCode) selectAccount(code)
}

/** The user switches to another account: the gateway reconnects for it. */
export function selectAccount(accountCode: string) {
  accountStageStore.getState().setSelectedAccountCode(accountCode)
  tradeRelatedStore.getState().update('shouldReconnectSocket', true)
}
