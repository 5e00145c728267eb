import { accounts } from '@/core/api/copyTrade/accounts'
import { accountStageStore, authStore, currentAccount } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { numbered } from '@/core/util/latest'

const fetches = numbered()
const selected = () => currentAccount(accountStageStore.getState())

/**
 * Gets the copy-trading portal's token for the selected account; only live trading accounts have one. Gives whether it
 * is worth another try: it has failed, and nobody has asked since.
 */
export async function fetchPortalToken() {
  const account = selected()
  const accountCode = account.data?.accountCode
  if (!account.isLiveAccount || account.isIB || !accountCode) return () => false
  const isNewest = fetches.next()
  const holds = thisLogin()
  let token = ''
  await accounts.getCopyTradeToken({
    accountCode,
    accountData: account,
    hiddenAlert: true,
    successAction: found => {
      token = found
    },
  })
  const counts = () => isNewest() && holds()
  if (counts() && selected().data?.accountCode === accountCode) authStore.getState().setCopyTradeAccessToken(token)
  return () => !token && counts()
}
