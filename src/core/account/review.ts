import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { tradingAcApi } from '@/core/api/useTradingAc'
import { isSubAccountOpen, isUnderReview, mayApply } from '@/core/applications'
import { beginChain } from '@/core/http/chain'
import { accountStageStore, authStore, useAccountStage, useAuth } from '@/core/state'
import { numbered } from '@/core/util/latest'
import { refreshAccounts, refreshClient, refreshStage } from './refresh'

async function refreshOwnClient() {
  const userId = accountStageStore.getState().clientInfo?.id
  if (!userId || !authStore.getState().accessToken) return // a log-out clears the review state too
  await refreshClient(beginChain(), { userId: String(userId), ignoreFailAlert: true })
}

/** `reviewing` also stands for an open application for a sub-account. */
type ApplicationNotice = 'reviewing' | 'inviteExpired' | 'incomplete'

/**
 * What a tab has to say about the user's application for an account, if anything. It asks the back end at each focus
 * of the tab, so that an approval shows without a new log-in.
 */
export function useApplicationNotice(): ApplicationNotice | undefined {
  const accessToken = useAuth(s => s.accessToken)
  const statusId = useAccountStage(s => s.accountStage.statusId)
  const isInviteExpired = useAccountStage(s => s.accountStage.ibCodeExpired)
  const hasNoLiveAccount = useAccountStage(s => s.accountOverview?.liveAccounts?.length === 0)
  const [hasOpenSubAccount, setHasOpenSubAccount] = useState(false)
  const [subAccountReads] = useState(numbered)

  useFocusEffect(
    useCallback(() => {
      if (!accessToken) return
      const isLatest = subAccountReads.next()
      const chain = beginChain()
      chain.ask(tradingAcApi.getSubTradingApplicationStage, { ignoreFailAlert: true }).then(stage => {
        if (stage && isLatest()) setHasOpenSubAccount(isSubAccountOpen(stage.data))
      })
      if (!isUnderReview(statusId)) return
      refreshStage(accountStageStore.getState().accountStage.accountOpeningApplicationId ?? 0, chain)
      refreshAccounts(chain)
    }, [accessToken, statusId, subAccountReads]),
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
  return mayApply(statusId) ? 'incomplete' : undefined
}
