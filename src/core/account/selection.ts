import type { TradingAccount } from '@/core/api/records'
import type { ClientOverview } from '@/core/api/types'
import { PLATFORM_CODE } from '@/core/constants'
import { errorLog } from '@/core/http/errorLog'
import { showTabs } from '@/core/routes'
import { accountStageStore, closePopUps, tradeRelatedStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { ASYNC_STORAGE_KEY, getData } from '@/core/storage'
import { translator } from '@/i18n'

type Accounts = Pick<ClientOverview, 'ibAccounts' | 'liveAccounts' | 'demoAccounts'>

const withCode = ({ ibAccounts, liveAccounts, demoAccounts = [] }: Accounts, code?: string | null) =>
  [...ibAccounts, ...liveAccounts, ...demoAccounts].find(({ accountCode }) => !!code && accountCode === code)

/** The first by platform: MetaTrader 4 before 5, live before demo. */
function firstOf({ ibAccounts, liveAccounts, demoAccounts = [] }: Accounts) {
  const on = (platform: string) => (account: TradingAccount) => account.platformTypeCode === platform
  return (
    liveAccounts.find(on(PLATFORM_CODE.MT4)) ??
    demoAccounts.find(on(PLATFORM_CODE.MT4)) ??
    liveAccounts.find(on(PLATFORM_CODE.MT5)) ??
    demoAccounts.find(on(PLATFORM_CODE.MT5)) ??
    ibAccounts[0]
  )
}

/**
 * The account that is selected, or was selected last, else the first. What is stored may be the choice of another browser
 * window: this one's own comes before it.
 */
export async function chooseAccount(accounts: Accounts) {
  const stored = await getData(ASYNC_STORAGE_KEY.SELECTED_TRADE_ACCOUNT)
  const last = accountStageStore.getState().selectedAccountCode ?? stored
  if (last) errorLog.setTradeAc(last)
  return (withCode(accounts, last) ?? firstOf(accounts))?.accountCode
}

/** Selects an account of a fresh overview; without a fitting one the selection stays. */
export async function updateSelectedAccountCode(accounts: Accounts) {
  const holds = thisLogin()
  const code = await chooseAccount(accounts)
  if (code && holds() && code !== accountStageStore.getState().selectedAccountCode) selectAccount(code)
}

/** Another account from now on: the gateway reconnects for it. */
export function selectAccount(accountCode: string) {
  accountStageStore.getState().setSelectedAccountCode(accountCode)
  tradeRelatedStore.getState().update('shouldReconnectSocket', true)
}

/** The account that this log-in had selected when the app was closed, if the client has it no more. */
export async function lostSinceLastTime(accounts: Accounts) {
  const last = await getData(ASYNC_STORAGE_KEY.ACCOUNT_OF_LOGIN)
  return last && !accountStageStore.getState().selectedAccountCode && !withCode(accounts, last) ? last : undefined
}

/** No form or pop-up that was opened for the lost account may go on with another one: they close. */
export function tellLoss(lost: string, next?: string) {
  showTabs()
  const close = () => closePopUps()
  closePopUps({
    image: 'WARNING',
    title: translator.t('alert.accountLost', { account: lost }),
    description: next
      ? translator.t('alert.accountSelected', { account: next })
      : translator.t('alert.accountException'),
    confirmBtnText: translator.t('common.confirm2'),
    onConfirmBtnClick: close,
    onBack: close,
  })
}

/**
 * An overview may lack the selected account: it has been closed, or its platform is down. Then another one takes its place,
 * and the user is told.
 */
export const watchLoss = () =>
  accountStageStore.subscribe(({ accountOverview: accounts, selectedAccountCode }, before) => {
    const lost = before.accountOverview && withCode(before.accountOverview, before.selectedAccountCode)?.accountCode
    if (!accounts || !lost || withCode(accounts, lost)) return
    const next = (withCode(accounts, selectedAccountCode) ?? firstOf(accounts))?.accountCode
    if (next) selectAccount(next)
    tellLoss(lost, next)
  })
