/*
 * Describes the open positions report to the shared list hook, with its requests, export columns
 * and file name. It defines no totals, so the description has no tiles and its type names only the
 * row.
 */
import { identities, type OpenPositionRow } from '@/core/api/reportRecords'
import type { ReportSearchModel } from '@/core/api/reportTypes'
import { tradingPlatformApi } from '@/core/api/useTradingPlatform'
import { textsOf } from '@/i18n'
import { scopeOf, timeStamp } from '../export/fileNames'
import { tradeColumns } from '../reportList/teamRows'
import { type Report, useReportList } from '../reportList/useReportList'
import { column, text } from '../values'

const t = textsOf('ibReport')

const report: Report<OpenPositionRow> = {
  identity: identities.position,
  getList: tradingPlatformApi.getOpenPositionList,
  exportRows: tradingPlatformApi.exportOpenPosition,
  // Profit has a getter of its own in place of column(): a null or undefined profit is exported as
  // the text of 0, and other values go through text rather than the 'amount' format used for swaps
  // and commissions.
  columns: () => [
    ...tradeColumns(),
    column(t('tradeDate'), 'tradeDate'),
    column(t('volume'), 'volume'),
    column(t('openTime'), 'openTimeV2', 'MT4_Date'),
    column(t('openPrice'), 'openPrice'),
    column(t('closePrice'), 'closePrice'),
    [t('profit'), ({ profit }) => text(profit ?? 0)],
    column(t('swaps'), 'swaps', 'amount'),
    column(t('commissions'), 'commission', 'amount'),
    column(t('remark'), 'platformRemarks'),
  ],
  fileName: search => `Open_Position_${scopeOf(search)}_${timeStamp()}`,
}

export function useOpenPositionListModel(search: ReportSearchModel) {
  const { rows, ...model } = useReportList(report, search)
  return { ...model, openPosList: rows }
}
