/*
 * Describes the trade history to the shared list hook, with its requests, totals, export columns
 * and file name. The hook at the end runs it with the screen's search and returns the rows as
 * tradeHistoryList.
 */
import { identities, type TransactionRow, type TransactionTotals } from '@/core/api/reportRecords'
import type { ReportSearchModel } from '@/core/api/reportTypes'
import { tradingPlatformApi } from '@/core/api/useTradingPlatform'
import { textsOf } from '@/i18n'
import { periodStamp, scopeOf } from '../export/fileNames'
import { tradeColumns } from '../reportList/teamRows'
import { type Report, useReportList } from '../reportList/useReportList'
import { amount, column, dollars } from '../values'

const t = textsOf('ibReport')

const report: Report<TransactionRow, TransactionTotals> = {
  identity: identities.transaction,
  getList: tradingPlatformApi.getTransactionList,
  exportRows: tradingPlatformApi.exportTransaction,
  totals: {
    getInfo: tradingPlatformApi.getTransactionInfo,
    // Only volume and commissions are totalled here; profit and swaps are exported per deal but
    // have no tile.
    tiles: totals => [
      [t('volume'), amount(totals.lot)],
      [t('commissions'), dollars(totals.commission)],
    ],
  },
  // In the entry column the first 'entry' names the field and the second the format, just as
  // 'exeTimeV2' is followed by 'MT4_Date'.
  columns: () => [
    ...tradeColumns(),
    column(t('entryNewOrClose'), 'entry', 'entry'),
    column(t('tradeDate'), 'tradeDate'),
    column(t('volume'), 'volume', 'amount'),
    column(t('exePrice'), 'exePrice'),
    column(t('profit'), 'profit', 'amount'),
    column(t('commissions'), 'commission', 'amount'),
    column(t('swaps'), 'swaps', 'amount'),
    column(t('exeTime'), 'exeTimeV2', 'MT4_Date'),
    column(t('remark'), 'platformRemarks'),
  ],
  fileName: search => `Transaction_${scopeOf(search)}_${periodStamp(search)}`,
}

export function useTradeHistoryListModel(search: ReportSearchModel) {
  const { rows, ...model } = useReportList(report, search)
  return { ...model, tradeHistoryList: rows }
}
