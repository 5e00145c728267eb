import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { tradingAcApi } from '@/core/api/useTradingAc'
import { isSubAccountOpen, isUnderReview, mayApply } from '@/core/applications'
import { LiveAcRegStatus } from '@/core/constants'
import { beginChain } from '@/core/http/chain'
import { untilAnswered } from '@/core/http/untilAnswered'
import { accountStageStore, useAccountStage, useAuth } from '@/core/state'
import { refreshAccounts, refreshOwnClient, refreshStage } from './refresh'

/** `reviewing` also stands for an open application for a sub-account. */
type ApplicationNotice = 'reviewing' | 'inviteExpired' | 'incomplete'

/**
 * What a tab has to say about the user's application for an account, if anything. It asks the back end at each focus
 * of the tab, so that an approval shows without a new log-in.
 */
export function useApplicationNotice(): ApplicationNotice | undefined {
  const accessToken = useAuth(s => s.accessToken)
  const statusId = useAccountStage(s => s.accountStage.statusId)
  const isStageKnown = useAccountStage(s => s.isStageKnown)
  const isInviteExpired = useAccountStage(s => s.accountStage.ibCodeExpired)
  const hasNoLiveAccount = useAccountStage(s => s.accountOverview?.liveAccounts?.length === 0)
  const [hasOpenSubAccount, setHasOpenSubAccount] = useState(false)

  useFocusEffect(
    useCallback(() => {
      if (!accessToken) return
      const chain = beginChain()
      const { accountStage, accountOverview } = accountStageStore.getState()
      const isReviewing = isUnderReview(statusId)
      if (isReviewing) refreshStage(accountStage.accountOpeningApplicationId ?? 0, chain)
      // The approval may be read before the new account is there.
      const lacksAccount = statusId === LiveAcRegStatus.APPROVED && !accountOverview?.liveAccounts.length
      if (isReviewing || lacksAccount) refreshAccounts(chain)
      return untilAnswered(
        hiddenAlert => chain.tell(tradingAcApi.getSubTradingApplicationStage, { ignoreFailAlert: true, hiddenAlert }),
        stage => setHasOpenSubAccount(isSubAccountOpen(stage)),
      )
    }, [accessToken, statusId]),
  )

  useEffect(() => {
    if (!accessToken) setHasOpenSubAccount(false) // the tab stays mounted after a log-out
  }, [accessToken])

  const isReviewing = isUnderReview(statusId)
  const wasReviewing = useRef(false)
  useEffect(() => {
    if (wasReviewing.current && !isReviewing) refreshOwnClient()
    wasReviewing.current = isReviewing
  }, [isReviewing])

  if (!accessToken || !(hasNoLiveAccount || hasOpenSubAccount)) return undefined
  if (isReviewing || hasOpenSubAccount) return 'reviewing'
  if (isInviteExpired) return 'inviteExpired'
  return isStageKnown && mayApply(statusId) ? 'incomplete' : undefined
}
