import { backEndUrl } from '@/core/http/base'
import type { FailureReport, RequestDescription } from '@/core/http/httpRequest'
import { backEndOperation } from '@/core/http/operation'
import { figures, numbers, partial, type Read, record, texts } from '@/core/util/shape'
import { manyOf, recordOf, unexpected } from './wire'

/**
 * Of one node, period, mode and currency. `tradeCommRebate` is the fixed commission of the node itself, and with "Team" that
 * of its team; `tradeVolumeRebate` is the rebate commission likewise.
 */
const summaryIn = partial({
  ...figures('activeClient', 'volume', 'deposit', 'withdrawal'),
  ...figures('tradeCommRebate', 'tradeCommRebateTeam', 'tradeVolumeRebate', 'tradeVolumeRebateTeam'),
})
export type TeamPerformanceSummary = Read<typeof summaryIn>

/** Months count from 1. A figure is missing where nothing happened in the month. */
const monthIn = record(
  numbers('year', 'month'),
  numbers('volume', 'tradeCommRebate', 'tradeVolumeRebate', 'netDeposit'),
)
export type MonthlyPerformanceRow = Read<typeof monthIn>

/** `volume` is the group's share of all, in percent. */
const shareIn = record({ ...texts('symbolGroup'), ...numbers('volume') }, {})
export type ClientTradeShareRow = Read<typeof shareIn>

/**
 * The highest rebate that an IB account may hand on, from a turnover of `minLot`. `clientGroup` is an account group; a
 * `rebateType` of 1 is an amount a lot.
 */
const configIn = record(
  { ...texts('clientGroup'), ...numbers('rebateType', 'minLot', 'rebateAmount') },
  texts('symbolGroup', 'productGroup'),
)
export type CommissionConfigRow = Read<typeof configIn>

/** `aeDirectCode` is the client's own IB. `deposit` is less the withdrawals. */
const performanceIn = partial({
  ...texts('aeCode', 'cltCode', 'aeDirectCode', 'productGroup', 'ccy'),
  ...numbers('volume', 'tradeCommRebate', 'tradeVolumeRebate', 'adjustAmt', 'totalComm', 'plAmt', 'swaps', 'deposit'),
})
export type TeamPerformanceRow = Read<typeof performanceIn>
export type TeamPerformancePage = { resultSet: TeamPerformanceRow[]; ddPageTotal: number }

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
