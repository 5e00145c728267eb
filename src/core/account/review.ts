import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { accountRegisterApi } from '@/core/api/useAccountRegister'
import { clientApi } from '@/core/api/useClient'
import { tradingAcApi } from '@/core/api/useTradingAc'
import { isSubAccountOpen, isUnderReview, mapAccountRegisterToStage, mayApply } from '@/core/applications'
import { beginChain } from '@/core/http/chain'
import { accountStageStore, authStore, useAccountStage, useAuth } from '@/core/state'
import { numbered } from '@/core/util/latest'
import { updateSelectedAccountCode } from './selection'

const stageReads = numbered()
const overviewReads = numbered()

/** Reads a registration into the account stage, without a message when that fails. */
export async function refreshStage(id: number | string, { ask } = beginChain()) {
  const isLatest = stageReads.next()
  const read = await ask(accountRegisterApi.getAccountRegister, { id })
  if (read && isLatest()) accountStageStore.setState({ accountStage: mapAccountRegisterToStage(read.data) })
}

/** Reloads the overview and selects one of its accounts, without a message when that fails. */
export async function refreshOverview({ ask } = beginChain()) {
  const isLatest = overviewReads.next()
  const read = await ask(clientApi.getClientOverview, { hiddenAlert: true })
  if (!read || !isLatest()) return
  accountStageStore.setState({ accountOverview: read.data })
  await updateSelectedAccountCode(read.data)
}

async function reloadClient() {
  const userId = accountStageStore.getState().clientInfo?.id
  if (!userId || !authStore.getState().accessToken) return // a log-out ends the review too
  const read = await beginChain().ask(clientApi.getClientInfo, { userId: String(userId), ignoreFailAlert: true })
  if (read) accountStageStore.setState({ clientInfo: read.data })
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
      refreshOverview(chain)
    }, [accessToken, statusId, subAccountReads]),
  )

  useEffect(() => {
    if (!accessToken) setHasOpenSubAccount(false) // the tab outlives the log-in
  }, [accessToken])

  const isReviewing = isUnderReview(statusId)
  const wasReviewing = useRef(false)
  useEffect(() => {
    if (wasReviewing.current && !isReviewing) reloadClient()
    wasReviewing.current = isReviewing
  }, [isReviewing])

  if (!accessToken || !(hasNoLiveAccount || hasOpenSubAccount)) return undefined
  if (isReviewing || hasOpenSubAccount) return 'reviewing'
  if (isInviteExpired) return 'inviteExpired'
  return mayApply(statusId) ? 'incomplete' : undefined
}
