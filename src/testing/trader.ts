import { accountStageStore } from '@/core/state'
import { gateway } from './gateway'

/** Somebody who trades: a selected live account that is logged in at the gateway. */
export async function logInTrader(accountCode = '210001') {
  accountStageStore.setState({
    selectedAccountCode: accountCode,
    accountOverview: { liveAccounts: [{ accountCode, ccy: 'USD' } as never], ibAccounts: [] },
  })
  await gateway.connect(accountCode)
}
