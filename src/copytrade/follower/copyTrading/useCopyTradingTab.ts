import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { retryPortalToken } from '@/core/account'
import { copyTrade } from '@/core/api/useCopyTrade'
import { beginChain } from '@/core/http/chain'
import { untilAnswered } from '@/core/http/untilAnswered'
import { accountStageStore, copyTradingStore, useAccountStage, useAuth, useCopyTrading } from '@/core/state'
import { numbered } from '@/core/util/latest'
import { useVisitTracking } from '@/ui'
import { usePortalChanges } from '../../portalChanges'
import { loadMetrics } from '../subscriptions'
import { detectRole, roleIn } from './detectRole'
import { useRanking } from './useRanking'

const done = { kind: 'done' } as const

export function useCopyTradingTab() {
  const ranking = useRanking()
  const { reload } = ranking
  const login = useAccountStage(s => s.selectedAccountCode)
  const fetched = useAuth(s => s.copyTradeAccessToken)
  const token = fetched || ''
  const changes = usePortalChanges()
  const [names, setNames] = useState<string[]>([])
  const [isRefreshing, setRefreshing] = useState(false)
  const [detections] = useState(numbered)
  useEffect(() => detections.end, [detections])
  const [pulls, setPulls] = useState(0)
  /** Ends the retries for the names and the total, which have no button for it. */
  const endRetries = useRef<() => void>(undefined)
  const isInFront = useRef(false)

  const refreshData = useCallback(async () => {
    const isNewest = detections.next()
    const chain = beginChain()
    const { selectedAccountCode } = accountStageStore.getState()
    const isTold = await detectRole(Number(selectedAccountCode), chain, isNewest)
    if (!isNewest()) return done
    setRefreshing(false)
    if (!chain.holds()) return done

    const resetSearchProvider = async () => {
      const answer = await chain.tell(copyTrade.getSearch, {})
      if (answer.kind === 'done') setNames(answer.data.flatMap(({ nm }) => nm || []))
      return answer
    }
    endRetries.current?.()
    const ends = [untilAnswered(resetSearchProvider), untilAnswered(() => loadMetrics(chain))]
    endRetries.current = () => {
      for (const end of ends) end()
    }
    // A detection that got no answer is repeated as a whole, with them.
    if (!isInFront.current || !isTold) endRetries.current()
    await reload(copyTradingStore.getState().subscriptionData)
    return { kind: isTold ? 'done' : 'lost' } as const
  }, [detections, reload])

  // After a log-in or a switch of accounts, the portal token comes later than the focus.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another log-in or token may have another role, and so may a run that has ended late
  useFocusEffect(useCallback(() => untilAnswered(refreshData), [refreshData, login, token, changes, pulls]))
  useFocusEffect(
    useCallback(() => {
      isInFront.current = true
      return () => {
        isInFront.current = false
        endRetries.current?.()
      }
    }, []),
  )
  // Without the token a follower would look like somebody who copies nobody.
  // biome-ignore lint/correctness/useExhaustiveDependencies: an empty token is one that couldn't be had
  useFocusEffect(useCallback(() => untilAnswered(retryPortalToken), [fetched]))
  useVisitTracking('page_copy_trade')

  return {
    role: useCopyTrading(roleIn),
    ranking,
    names,
    isRefreshing,
    pull() {
      setRefreshing(true)
      retryPortalToken() // with a new token the data is refreshed once more
      setPulls(pulls + 1)
    },
  }
}
