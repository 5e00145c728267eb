import { backEndUrl } from '@/core/http/base'
import type { FailureReport, RequestDescription } from '@/core/http/httpRequest'
import { backEndOperation } from '@/core/http/operation'
import { figures, numbers, type Reader, record, shape, texts } from '@/core/util/shape'
import { manyOf, recordOf, unexpected } from './wire'

type Figure = number | null

/** Of one node, period, mode and currency. */
export type TeamPerformanceSummary = {
  activeClient?: Figure
  volume?: Figure
  /** The fixed commission of the node itself, and of its team. */
  tradeCommRebate?: Figure
  tradeCommRebateTeam?: Figure
  /** The rebate commission likewise. */
  tradeVolumeRebate?: Figure
  tradeVolumeRebateTeam?: Figure
  deposit?: Figure
  withdrawal?: Figure
}

/** A figure is missing where nothing happened in the month. */
export type MonthlyPerformanceRow = {
  year: number
  /** From 1. */
  month: number
  volume?: number
  tradeCommRebate?: number
  tradeVolumeRebate?: number
  netDeposit?: number
}

/** `volume` is the group's share of all, in percent. */
export type ClientTradeShareRow = { symbolGroup: string; volume: number }

/** The highest rebate that an IB account may hand on, from a turnover of `minLot`. */
export type CommissionConfigRow = {
  /** An account group. */
  clientGroup: string
  /** 1 is an amount a lot. */
  rebateType: number
  symbolGroup?: string | null
  productGroup?: string | null
  minLot: number
  rebateAmount: number
}

export type TeamPerformanceRow = {
  aeCode?: string
  cltCode?: string
  /** The client's own IB. */
  aeDirectCode?: string
  productGroup?: string
  volume?: number
  ccy?: string
  tradeCommRebate?: number
  tradeVolumeRebate?: number
  adjustAmt?: number
  totalComm?: number
  plAmt?: number
  swaps?: number
  /** Less the withdrawals. */
  deposit?: number
}
export type TeamPerformancePage = { resultSet: TeamPerformanceRow[]; ddPageTotal: number }

const summaryIn = shape<TeamPerformanceSummary>({
  ...figures('activeClient', 'volume', 'deposit', 'withdrawal'),
  ...figures('tradeCommRebate', 'tradeCommRebateTeam', 'tradeVolumeRebate', 'tradeVolumeRebateTeam'),
})
const monthIn: Reader<MonthlyPerformanceRow> = record(
  numbers('year', 'month'),
  numbers('volume', 'tradeCommRebate', 'tradeVolumeRebate', 'netDeposit'),
)
const shareIn: Reader<ClientTradeShareRow> = record({ ...texts('symbolGroup'), ...numbers('volume') }, {})
const configIn: Reader<CommissionConfigRow> = record(
  { ...texts('clientGroup'), ...numbers('rebateType', 'minLot', 'rebateAmount') },
  texts('symbolGroup', 'productGroup'),
)
const performanceIn = shape<TeamPerformanceRow>({
  ...texts('aeCode', 'cltCode', 'aeDirectCode', 'productGroup', 'ccy'),
  ...numbers('volume', 'tradeCommRebate', 'tradeVolumeRebate', 'adjustAmt', 'totalComm', 'plAmt', 'swaps', 'deposit'),
})

type OfNode = { aeCode: string; companyId: string }
/** "YYYY-MM-DD", both days included. */
type Period = { fromDate: string; toDate: string }
type Paging = { page: number; size: number; viewType: string; sortBy: string; sortOrder: string }

const SUMMARY_TIMEOUT_MS = 150_000
const get = (path: string, params: RequestDescription['params']): RequestDescription => ({
  method: 'GET',
  url: backEndUrl(path),
  params,
})
const quietWhenRefused = { message: () => '' }
const toldWhenRefused = { message: () => unexpected().message }

/**
 * What an introducing broker's team earns. Of the figures beside the summary a refusal shows nothing; a request without an
 * answer does.
 */
export const commissionApi = {
  getCommissionConfig: backEndOperation<OfNode, CommissionConfigRow[], FailureReport>(
    ({ companyId, aeCode }) => get('/api/cs/comm/config', { companyId, aeCode }),
    { ...toldWhenRefused, payload: manyOf(configIn), told: ({ report }) => report },
  ),
  getTeamPerformanceStat: backEndOperation<
    { requestBody: OfNode & Period & { ccy: string; mode: string } },
    TeamPerformanceSummary | undefined
  >(
    ({ requestBody }) => ({
      ...get('/api/cs/comm/team-pf/stat', { ...requestBody, version: 'v4' }),
      timeout: SUMMARY_TIMEOUT_MS,
    }),
    { ...toldWhenRefused, payload: ({ data }) => summaryIn(data) },
  ),
  getTeamPerformanceMonthly: backEndOperation<
    { requestBody: OfNode & { curBusDate: string; ccy: string } },
    MonthlyPerformanceRow[]
  >(({ requestBody }) => get('/api/cs/v1/commissions/team-performance/monthly', requestBody), {
    ...quietWhenRefused,
    payload: manyOf(monthIn),
  }),
  getTeamPerformanceCltTrade: backEndOperation<{ requestBody: OfNode & Period }, ClientTradeShareRow[]>(
    ({ requestBody }) => get('/api/cs/comm/team-pf/clt-trade', requestBody),
    { ...quietWhenRefused, payload: manyOf(shareIn) },
  ),
  getTeamPerformance: backEndOperation<{ requestBody: OfNode & Period & Paging }, TeamPerformancePage>(
    ({ requestBody }) => get('/api/cs/comm/team-pf', requestBody),
    {
      ...quietWhenRefused,
      payload: envelope => {
        const { resultSet, ddPageTotal } = recordOf<Record<string, unknown>>(envelope)
        return { resultSet: manyOf(performanceIn)({ data: resultSet }), ddPageTotal: Number(ddPageTotal) || 0 }
      },
    },
  ),
}
