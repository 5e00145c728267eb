/*
 * Describes the money movement report to the shared list hook, with its requests, five totals,
 * export columns and file name. One list of movement kinds serves both the row titles on screen
 * and the amount columns of the export.
 */
import { identities, type MoneyInOutRow, type MoneyInOutTotals } from '@/core/api/reportRecords'
import type { ReportSearchModel } from '@/core/api/reportTypes'
import { tradingPlatformApi } from '@/core/api/useTradingPlatform'
import type { CsvColumn } from '@/core/util/csv'
import { textsOf } from '@/i18n'
import { scopeOf, timeStamp } from '../export/fileNames'
import { ownerColumns } from '../reportList/teamRows'
import { type Report, useReportList } from '../reportList/useReportList'
import { amount, column, shortDollars } from '../values'

const t = textsOf('ibReport')

/**
 * A function, so the labels are looked up at each call. The order here is also the order of the
 * export's amount columns, and a kind added here gets a column there.
 */
export const movementKinds = () => [
  { value: 'DEPOSIT', label: t('in') },
  { value: 'WITHDRAWAL', label: t('out') },
  { value: 'ADJUSTMENT', label: t('adjustment') },
  { value: 'TRANSFER', label: t('transfer') },
  { value: 'CREDIT', label: t('credit') },
]

const report: Report<MoneyInOutRow, MoneyInOutTotals> = {
  identity: identities.movement,
  getList: tradingPlatformApi.getMoneyInOutList,
  exportRows: tradingPlatformApi.exportMoneyInOut,
  totals: {
    getInfo: tradingPlatformApi.getMoneyInOutInfo,
    tiles: totals => [
      [t('in'), shortDollars(totals.depositTotal)],
      [t('out'), shortDollars(totals.withdrawalTotal)],
      [t('adjustment'), shortDollars(totals.adjustmentTotal)],
      [t('transfer'), shortDollars(totals.transferTotal)],
      [t('credit'), shortDollars(totals.creditTotal)],
    ],
  },
  // Spreads the single profit field over one column per kind. A 'WITHDRAWAL' row has its amount
  // under the label for out and '0' in the other four; a type that movementKinds lacks would have
  // '0' in all five.
  columns: () => [
    column(t('refNum'), 'ref'),
    ...ownerColumns(),
    ...movementKinds().map(
      ({ value, label }): CsvColumn<MoneyInOutRow> => [
        label,
        ({ type, profit }) => (type === value ? amount(profit) : '0'),
      ],
    ),
    column(t('tradeDate'), 'tradeDate'),
    column(t('exeTime'), 'exeTime', 'date'),
    column(t('remark'), 'platformRemarks'),
  ],
  // Stamped by timeStamp(), which gets no search, so the searched period doesn't come from there.
  fileName: search => `Money_In_Out_${scopeOf(search)}_${timeStamp()}`,
}

export function useMoneyInOutListModel(search: ReportSearchModel) {
  const { rows, ...model } = useReportList(report, search)
  return { ...model, moneyInOutList: rows }
}
