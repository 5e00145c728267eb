import { refreshOverview } from '@/core/account'
import { isUnderReview, mayApply } from '@/core/applications'
import { beginChain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { accountStageStore } from '@/core/state'
import { mayApplyForSubAccount } from '../subAccountStage'
import { warnOfReview } from '../warnOfReview'

/** The way to a new account: the short form for clients who have a live one, the registration for the others. */
export function useAddAccount() {
  const { navigate } = useAppNavigation()
  return async function checkAnySubAcApplication() {
    const { accountOverview, accountStage } = accountStageStore.getState()
    if (accountOverview?.liveAccounts.length !== 0) {
      if (await underOverlay(() => mayApplyForSubAccount(beginChain()))) navigate(SCREENS.SWITCH_TRDE_ACCOUNT_STEP2)
    } else if (mayApply(accountStage.statusId)) navigate(SCREENS.REGISTER_MANUAL_VERIFY)
    else if (isUnderReview(accountStage.statusId)) warnOfReview()
    else await underOverlay(() => refreshOverview()) // approved: the new account belongs in the list
  }
}
