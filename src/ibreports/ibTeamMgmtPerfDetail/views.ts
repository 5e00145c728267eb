// What the three views of team performance show, export and can be sorted by.
import type { TeamPerformanceRow } from '@/core/api/useCommission'
import type { ORDER_BY } from '@/core/constants'
import type { RouteParams } from '@/core/routes'
import { type KeyIn, textsOf } from '@/i18n'
import type { Fact } from '@/ui'
import { amount, column, text } from '../values'

const t = textsOf('ibTeamManagement')

/**
 * The values are field names of a row as well as the sort keys sent with a request, so one
 * constant serves to read, export and sort.
 */
export const TEAM_PERF_SORT_BY = {
  PRODUCT_GROUP: 'productGroup',
  VOLUME: 'volume',
  CCY: 'ccy',
  TRADE_COMM_REBATE: 'tradeCommRebate',
  TRADE_VOLUME_REBATE: 'tradeVolumeRebate',
  ADJUST_AMT: 'adjustAmt',
  TOTAL_COMM: 'totalComm',
  PL_AMT: 'plAmt',
  SWAPS: 'swaps',
  DEPOSIT: 'deposit',
  AE_CODE: 'aeCode',
  CLT_CODE: 'cltCode',
  AE_DIRECT_CODE: 'aeDirectCode',
} as const
const BY = TEAM_PERF_SORT_BY

type ViewType = RouteParams['IB_TEAM_MGMT_PERF_DETAIL']['viewType']
export type SortBy = (typeof BY)[keyof typeof BY]
export type Sort = { sortBy: SortBy; sortOrder: (typeof ORDER_BY)[keyof typeof ORDER_BY] }

type Title = KeyIn<'ibTeamManagement'>
/**
 * sortTitle replaces title in the sort options alone. isAmount picks the amount format for both
 * cards and export.
 */
type Field = { key: SortBy; title: Title; sortTitle?: Title; isAmount?: boolean }

/**
 * Shared by all views. The order here is that of the cards' facts, the export columns and the sort
 * options.
 */
const common: Field[] = [
  { key: BY.PRODUCT_GROUP, title: 'sortByProduct' },
  { key: BY.VOLUME, title: 'sortByVolume' },
  { key: BY.CCY, title: 'sortByCcy' },
  { key: BY.TRADE_COMM_REBATE, title: 'sortByFixComm', isAmount: true },
  { key: BY.TRADE_VOLUME_REBATE, title: 'sortByRebateComm', isAmount: true },
  { key: BY.ADJUST_AMT, title: 'sortByAdjustComm', isAmount: true },
  { key: BY.TOTAL_COMM, title: 'sortByTotalComm', isAmount: true },
  { key: BY.PL_AMT, title: 'sortByPnL', isAmount: true },
  { key: BY.SWAPS, title: 'sortBySwaps', isAmount: true },
  { key: BY.DEPOSIT, title: 'sortByDeOrWd', isAmount: true },
]
/**
 * What each view puts before the common fields. The Record type demands an entry for every view,
 * even an empty one. In CLIENT, aeDirectCode is titled sortByIbAc on cards and in the export, but
 * sortByIbDirect among the sort options.
 */
const leading: Record<ViewType, Field[]> = {
  TEAM: [],
  IB: [{ key: BY.AE_CODE, title: 'sortByIbAc' }],
  CLIENT: [
    { key: BY.CLT_CODE, title: 'sortByClientAc' },
    { key: BY.AE_DIRECT_CODE, title: 'sortByIbAc', sortTitle: 'sortByIbDirect' },
  ],
}
const fieldsOf = (view: ViewType) => [...leading[view], ...common]

/**
 * Equals the first sort option of each view: IB gives aeCode, CLIENT gives cltCode, and TEAM, with
 * nothing leading, falls back to productGroup.
 */
export const firstSortBy = (view: ViewType) => leading[view][0]?.key ?? BY.PRODUCT_GROUP

/**
 * The default in the destructuring uses title wherever a field has no sortTitle.
 */
export const sortOptionsOf = (view: ViewType) =>
  fieldsOf(view).map(({ key, title, sortTitle = title }) => ({ title: t(sortTitle), value: key }))
export type SortOption = ReturnType<typeof sortOptionsOf>[number]

export const factsOf = (view: ViewType, row: TeamPerformanceRow) =>
  fieldsOf(view).map(({ key, title, isAmount }): Fact => {
    // A missing volume is shown as 0; other fields go to their formatter as they are.
    const value = key === BY.VOLUME ? (row.volume ?? 0) : row[key]
    return [t(title), isAmount ? amount(value) : text(value)]
  })

/**
 * Columns come from the same fields in the same order as the cards, so a field added above appears
 * in both.
 */
export const columnsOf = (view: ViewType) =>
  fieldsOf(view).map(({ key, title, isAmount }) =>
    column<TeamPerformanceRow>(t(title), key, isAmount ? 'amount' : undefined),
  )
