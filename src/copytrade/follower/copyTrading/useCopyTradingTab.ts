import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { copyTrade, type SubscriptionMetrics } from '@/core/api/useCopyTrade'
import { beginChain } from '@/core/http/chain'
import { accountStageStore, copyTradingStore, useAccountStage, useAuth } from '@/core/state'
import { numbered } from '@/core/util/latest'
import { useVisitTracking } from '@/ui'
import { CopyTradeRole } from '../../codes'
import { usePortalChanges } from '../../portalChanges'
import { detectRole } from './detectRole'
import { useRanking } from './useRanking'

export function useCopyTradingTab() {
  const ranking = useRanking()
  const { reload } = ranking
  const login = useAccountStage(s => s.selectedAccountCode)
  const token = useAuth(s => s.copyTradeAccessToken) || ''
  const changes = usePortalChanges()
  const [role, setRole] = useState<CopyTradeRole>(CopyTradeRole.CLIENT)
  const [metrics, setMetrics] = useState<{ login?: string; data: SubscriptionMetrics }>()
  const [names, setNames] = useState<string[]>([])
  const [isRefreshing, setRefreshing] = useState(false)
  const [detections] = useState(numbered)
  useEffect(() => detections.end, [detections])

  const refreshData = useCallback(async () => {
    const isNewest = detections.next()
    const chain = beginChain()
    const { selectedAccountCode } = accountStageStore.getState()
    const found = await detectRole(Number(selectedAccountCode), chain, isNewest)
    if (!isNewest()) return
    setRefreshing(false)
    if (!chain.holds()) return
    setRole(found.role)
    copyTradingStore.getState().setAdminProvider(found.provider)

    const loadMetrics = async () => {
      const answer = await chain.ask(copyTrade.getMetricsSubscriptions, {})
      if (answer && isNewest()) setMetrics({ login: selectedAccountCode, data: answer.data })
    }
    const resetSearchProvider = async () => {
      const answer = await chain.ask(copyTrade.getSearch, {})
      if (answer) setNames(answer.data.flatMap(({ nm }) => nm || []))
    }
    await Promise.all([
      found.role === CopyTradeRole.FOLLOWER && loadMetrics(),
      reload(found.subscriptions),
      resetSearchProvider(),
    ])
  }, [detections, reload])

  // After a log-in or a switch of accounts, the portal token comes later than the focus.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another log-in or token may have another role, and so may a run that has ended late
  useFocusEffect(useCallback(() => void refreshData(), [refreshData, login, token, changes]))
  useVisitTracking('page_copy_trade')

  return {
    role,
    ranking,
    names,
    metrics: metrics?.login === login ? metrics?.data : undefined,
    isRefreshing,
    pull() {
      setRefreshing(true)
      return refreshData()
    },
  }
}
