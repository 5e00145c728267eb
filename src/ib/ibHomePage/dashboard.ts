import { createStore } from 'zustand'
import { retryIbTree } from '@/core/account'
import type { IbNode } from '@/core/api/records'
import {
  type ClientTradeShareRow,
  commissionApi,
  type MonthlyPerformanceRow,
  type TeamPerformanceSummary,
} from '@/core/api/useCommission'
import { FILTER_BY } from '@/core/constants'
import { beginChain } from '@/core/http/chain'
import { authStore, ibHomeStore } from '@/core/state'
import { numbered } from '@/core/util/latest'
import { getFormattedDate } from '@/core/util/locale'
import { onReturn } from '@/core/util/onReturn'
import { firstPeriod, localDay } from '../period'
import { figuresInDollars } from './figures'
import { isOver, type PerformanceChoice, periodOf, TEAM_PERFORMANCE_MODE, TEAM_PERFORMANCE_TYPE } from './options'

type Choices = PerformanceChoice & { filterBy: number; startDate: string; endDate: string }
/** With `forceUpdateIb` the bar names the node already, so a failure must take the figures of the last one away. */
type Request = Choices & { node: IbNode; forceUpdateIb: boolean }

/** Rows that didn't come are not the same as none. */
export type Loaded<Row> = Row[] | 'failed'

type State = {
  /** What the figures belong to. Only a successful summary replaces it. */
  committed: Choices
  /** What the newest load has asked for, until it ends. */
  running?: Request
  summary?: TeamPerformanceSummary
  monthlyReport: Loaded<MonthlyPerformanceRow>
  cltTrade: Loaded<ClientTradeShareRow>
  refreshing: boolean
}

const withoutCharts = { monthlyReport: 'failed', cltTrade: 'failed' } as const

/** The choices and figures of one IB home screen. Of overlapping loads only the newest counts. */
export function createDashboard() {
  const store = createStore<State>(() => ({
    committed: {
      ...firstPeriod(),
      filterBy: FILTER_BY.NOTHING,
      performanceType: TEAM_PERFORMANCE_TYPE.PERSONAL,
      performanceMode: TEAM_PERFORMANCE_MODE.A,
      performanceUscOrUsd: 'USD',
    },
    monthlyReport: [],
    cltTrade: [],
    refreshing: false,
  }))
  const loads = numbered()

  /** What the request leaves open comes from the load that it overtakes, else from the committed choices. */
  async function updateHomePageData(request: Partial<Request> = {}) {
    const { committed, running } = store.getState()
    const { node = ibHomeStore.getState().currentSelectedIb, ...given } = { ...committed, ...running, ...request }
    if (!node) return store.setState({ refreshing: false })
    const { forceUpdateIb = false, ...kept } = given
    // By the clock of this load: yesterday's "today" is over.
    const choices = kept.filterBy === FILTER_BY.NOTHING ? kept : { ...kept, ...periodOf(kept.filterBy) }
    const isLatest = loads.next()
    const { ask, holds } = beginChain()
    store.setState({ running: { ...choices, node, forceUpdateIb } })

    const ofNode = { aeCode: node.aeCode, companyId: authStore.getState().companyId }
    const period = { fromDate: localDay(choices.startDate), toDate: localDay(choices.endDate) }
    const ccy = choices.performanceUscOrUsd
    // A team is all of it: the choice of clients is hidden then.
    const isTeam = choices.performanceType === TEAM_PERFORMANCE_TYPE.TEAM
    const mode = isTeam ? TEAM_PERFORMANCE_MODE.A : choices.performanceMode
    const summary = await ask(commissionApi.getTeamPerformanceStat, {
      requestBody: { ...ofNode, ...period, ccy, mode },
    })
    if (!isLatest()) return
    if (summary) {
      ibHomeStore.setState({ currentSelectedIb: node })
      // The charts of the last choices must not stand beside this summary when the load is overtaken by one that fails.
      store.setState({ committed: choices, summary: figuresInDollars(summary.data ?? {}, ccy), ...withoutCharts })
      const monthly = await ask(commissionApi.getTeamPerformanceMonthly, {
        requestBody: { ...ofNode, curBusDate: getFormattedDate(), ccy },
      })
      if (!isLatest()) return
      store.setState({ monthlyReport: monthly?.data.map(row => figuresInDollars(row, ccy)) ?? 'failed' })
      const shares = await ask(commissionApi.getTeamPerformanceCltTrade, { requestBody: { ...ofNode, ...period } })
      if (!isLatest()) return
      store.setState({ cltTrade: shares?.data ?? 'failed' })
    } else if (forceUpdateIb) store.setState({ summary: undefined, ...withoutCharts })

    if (holds() && !ibHomeStore.getState().currentSelectedIb) ibHomeStore.setState({ currentSelectedIb: node })
    store.setState({ running: undefined, refreshing: false })
  }

  function takeNewNode() {
    const { newSelectedIb } = ibHomeStore.getState()
    if (!newSelectedIb) return
    ibHomeStore.setState({ newSelectedIb: undefined })
    updateHomePageData({ node: newSelectedIb.aeNodeData, forceUpdateIb: newSelectedIb.forceUpdateIb })
  }

  function keepUp() {
    const { committed, running } = store.getState()
    if (isOver(running ?? committed)) updateHomePageData()
  }

  return {
    store,
    updateHomePageData,
    /** For every return: loads again what the lit period no longer means. */
    keepUp,
    refresh() {
      store.setState({ refreshing: true })
      return Promise.all([retryIbTree(), updateHomePageData()])
    },
    /** Follows the nodes that are handed over, at once: no answer for the last node gets in between. Gives its end. */
    start() {
      const ends = [ibHomeStore.subscribe(takeNewNode), onReturn(keepUp), loads.end]
      takeNewNode()
      return () => {
        for (const end of ends) end()
      }
    },
  }
}
