/*
 * Describes the open position summary to the shared list hook, with its requests, totals, export
 * columns and file name. Buy and sell figures share a tile on screen but have separate columns in
 * the export.
 */
import { identities, type OpenPositionSummaryRow, type OpenPositionSummaryTotals } from '@/core/api/reportRecords'
import type { ReportSearchModel } from '@/core/api/reportTypes'
import { tradingPlatformApi } from '@/core/api/useTradingPlatform'
import { textsOf } from '@/i18n'
import { scopeOf, timeStamp } from '../export/fileNames'
import { ownerColumns } from '../reportList/teamRows'
import { type Report, useReportList } from '../reportList/useReportList'
import { amount, column, dollars } from '../values'

const t = textsOf('ibReport')

const report: Report<OpenPositionSummaryRow, OpenPositionSummaryTotals> = {
  identity: identities.positionSummary,
  getList: tradingPlatformApi.getOpenPositionSummaryList,
  exportRows: tradingPlatformApi.exportOpenPositionSummary,
  totals: {
    getInfo: tradingPlatformApi.getOpenPositionSummaryInfo,
    // Each tile holds two figures joined by a slash, buy first and sell second: formatted totals
    // of 3 and 2 lots would stand as "3/2", give or take their decimals. Only the profits are
    // formatted as dollars.
    tiles: totals => [
      [t('lotTotalSum'), `${amount(totals.buyLotTotalSum)}/${amount(totals.sellLotTotalSum)}`],
      [t('priceAvgSum'), `${amount(totals.buyPriceAvgSum)}/${amount(totals.sellPriceAvgSum)}`],
      [t('profitSum'), `${dollars(totals.buyProfitSum)}/${dollars(totals.sellProfitSum)}`],
    ],
  },
  // Here the sell figures come before the buy figures, the reverse of the tiles. The lots are
  // given the 'amount' format; prices and profits are passed without a format.
  columns: () => [
    ...ownerColumns(),
    column(t('symbol'), 'symbol'),
    column(t('ccy'), 'ccy'),
    column(t('sellLotTotal'), 'sellLotTotal', 'amount'),
    column(t('sellPriceAvg'), 'sellPriceAvg'),
    column(t('sellPriceCurrent'), 'sellPriceCurrent'),
    column(t('buyLotTotal'), 'buyLotTotal', 'amount'),
    column(t('buyPriceAvg'), 'buyPriceAvg'),
    column(t('buyPriceCurrent'), 'buyPriceCurrent'),
    column(t('sellProfit'), 'sellProfit'),
    column(t('buyProfit'), 'buyProfit'),
  ],
  fileName: search => `Open_Position_Summary_${scopeOf(search)}_${timeStamp()}`,
}

/**
 * Renames rows for the screen and passes the rest of the shared model through untouched, as
 * ReportList needs it.
 */
export function useOpenPositionSummaryListModel(search: ReportSearchModel) {
  const { rows, ...model } = useReportList(report, search)
  return { ...model, openPosSummaryList: rows }
}
