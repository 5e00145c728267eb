/*
 * Describes the closed trades report to the shared list hook: where rows, totals and export come
 * from, which tiles and columns they fill, and what the exported file is called. The hook at the
 * end runs that description with the screen's search and gives the rows a name of their own.
 */
import { identities, type LiquidationRow, type LiquidationTotals } from '@/core/api/reportRecords'
import type { ReportSearchModel } from '@/core/api/reportTypes'
import { tradingPlatformApi } from '@/core/api/useTradingPlatform'
import { textsOf } from '@/i18n'
import { periodStamp, scopeOf } from '../export/fileNames'
import { tradeColumns } from '../reportList/teamRows'
import { type Report, useReportList } from '../reportList/useReportList'
import { amount, column, dollars } from '../values'

const t = textsOf('ibReport')

/**
 * Built once for the module, so useReportList gets the same object on every render.
 */
const report: Report<LiquidationRow, LiquidationTotals> = {
  identity: identities.liquidation,
  getList: tradingPlatformApi.getClosePositionList,
  exportRows: tradingPlatformApi.exportClosePosition,
  totals: {
    getInfo: tradingPlatformApi.getClosePositionInfo,
    tiles: totals => [
      [t('volume'), amount(totals.lot)],
      [t('profit'), dollars(totals.profit)],
      [t('commissions'), dollars(totals.commission)],
      [t('swaps'), dollars(totals.swaps)],
    ],
  },
  // A function rather than a list, so the titles are looked up when the columns are asked for and
  // not when the module loads.
  columns: () => [
    ...tradeColumns(),
    column(t('tradeDate'), 'tradeDate'),
    column(t('volume'), 'volume', 'amount'),
    column(t('buyPrice'), 'buyPrice'),
    column(t('buyTime'), 'buyTimeV2', 'MT4_Date'),
    column(t('sellPrice'), 'sellPrice'),
    column(t('sellTime'), 'sellTimeV2', 'MT4_Date'),
    column(t('profit'), 'profit', 'amount'),
    column(t('commissions'), 'commission', 'amount'),
    column(t('swaps'), 'swaps', 'amount'),
    column(t('closeTime'), 'closeTimeV2', 'MT4_Date'),
    column(t('remark'), 'platformRemarks'),
  ],
  // The name carries the period that was searched, so exports of different periods can be told
  // apart.
  fileName: search => `Liquidation_${scopeOf(search)}_${periodStamp(search)}`,
}

export function useClosePositionListModel(search: ReportSearchModel) {
  const { rows, ...model } = useReportList(report, search)
  return { ...model, closePositionList: rows }
}
