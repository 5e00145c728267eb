/*
 * Gives each mounted screen its own dashboard store, ties that store to the screen's life and
 * shapes its state into props. Callbacks pass updateHomePageData just what changed, the store
 * fills in the rest, and the outcome comes back through useStore. Name and balances come from the
 * account state instead.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useStore } from 'zustand'
import { retryIbTree } from '@/core/account'
import { FILTER_BY } from '@/core/constants'
import { useAccountStage, useIbHome } from '@/core/state'
import { inDollars } from '@/gateway/profit'
import { createDashboard } from './dashboard'
import { isOver, type PerformanceChoice } from './options'

export function useIBHomePageModel() {
  // React calls createDashboard once, on the first render. The methods thus keep their identity,
  // so the two effects below don't run again on each render.
  const [{ store, start, keepUp, refresh, updateHomePageData }] = useState(createDashboard)
  // start returns its own end, which React calls on unmount.
  useEffect(start, [start])
  useFocusEffect(keepUp)
  const { committed, running, summary, monthlyReport, cltTrade, refreshing } = useStore(store)
  // The controls show what a running load asked for, and fall back to the committed choices if it
  // fails.
  const shown = running ?? committed
  const isTreeMissing = useIbHome(s => s.isTreeMissing && !s.currentSelectedIb)
  const isTreeLoading = useIbHome(s => s.isTreeLoading) && isTreeMissing

  const name = useAccountStage(s => s.authenticatedUser?.name ?? '')
  const overview = useAccountStage(s => s.accountOverview)
  const accountList = [...(overview?.ibAccounts ?? []), ...(overview?.liveAccounts ?? [])]
  // Accounts in cents are converted before adding, so the sum has one unit.
  const totalBalance = accountList.reduce((sum, { balance = 0, ccy }) => sum + inDollars(balance, ccy), 0)

  // The summary is withheld during a load, so old figures don't stand beside new choices. A chip
  // whose days have passed is reported as NOTHING, since the figures still belong to the old days.
  return {
    userBalanceData: { name, totalBalance },
    accountList,
    optStartDate: shown.startDate,
    optEndDate: shown.endDate,
    optFilterBy: isOver(shown) ? FILTER_BY.NOTHING : shown.filterBy,
    optPerformanceType: shown.performanceType,
    optPerformanceMode: shown.performanceMode,
    optPerformanceUscOrUsd: shown.performanceUscOrUsd,
    optTeamPfData: running ? undefined : summary,
    monthlyReport: isTreeMissing ? 'failed' : monthlyReport,
    cltTrade: isTreeMissing ? 'failed' : cltTrade,
    homepageDataLoading: !!running || isTreeLoading,
    refreshing,
    refresh,
    reload: () => Promise.all([retryIbTree(), updateHomePageData()]),
    onPressFilterBy: (filterBy: number) => updateHomePageData({ filterBy }),
    // A missing end keeps its shown date. NOTHING must go along, or the period of the former chip
    // would overwrite the picked dates.
    onDateSelectedToFilter: ({ startDate = shown.startDate, endDate = shown.endDate }) =>
      updateHomePageData({ filterBy: FILTER_BY.NOTHING, startDate, endDate }),
    onPerformanceSelected: (choice: Partial<PerformanceChoice>) => updateHomePageData(choice),
  }
}
