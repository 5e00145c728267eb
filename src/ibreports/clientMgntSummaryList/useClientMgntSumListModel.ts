/*
 * Defines the client performance report and joins it to the shared list hook. The `report` object
 * says how rows are fetched, told apart, totalled and exported, and `useReportList` runs it for a
 * given search. Cards and file columns both draw on `amounts`, so a field added there appears in
 * both. The hook also adds the step to a client's detail screen.
 */
import { type AccountSummaryTotals, type ClientAccountSummaryRow, identities } from '@/core/api/reportRecords'
import type { ReportSearchModel } from '@/core/api/reportTypes'
import { tradingPlatformApi } from '@/core/api/useTradingPlatform'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { formatTime } from '@/core/util/time'
import { textsOf } from '@/i18n'
import type { Fact } from '@/ui'
import { scopeOf, timeStamp } from '../export/fileNames'
import { type Report, useReportList } from '../reportList/useReportList'
import { amount, column, dayText, groupText, momentText, orDash, shortDollars, text } from '../values'

const t = textsOf('ibClientMgntSumList')

/** Title and field, in the order of card and file. */
const amounts = [
  ['openBalance', 'openBalance'],
  ['deposit', 'deposit'],
  ['withdrawal', 'withdrawal'],
  ['transfer', 'transferTotal'],
  ['adjustment', 'adjustment'],
  ['profit', 'profit'],
  ['swaps', 'interest'],
  ['commission', 'comm'],
  ['balance', 'currBalance'],
  ['pnl', 'fltPl'],
  ['credit', 'credit'],
  ['netValue', 'equity'],
  ['usedMargin', 'margin'],
  ['freeMargin', 'marginFree'],
] as const

/** The lines of a client's card. Its times stand as they come, in UTC; the file has local ones. */
export const summaryFacts = (row: ClientAccountSummaryRow): Fact[] => [
  [t('clientAc'), orDash(row.cltCode)],
  [t('leverage'), text(row.leverage || 0)],
  [t('accountGroup'), groupText(row.accountGroup)],
  [t('platform'), orDash(row.platformName)],
  [t('regDate'), dayText(row.joinDt)],
  [t('lastUpdateTime'), momentText(row.lastModTime)],
  [t('clientName'), orDash(row.cltName)],
  [t('ibAc'), orDash(row.aeCode)],
  [t('ccy'), orDash(row.ccy)],
  ...amounts.map(([title, field]): Fact => [t(title), amount(row[field])]),
]

/**
 * Built once, when the module loads. The labels sit in functions, so they are looked up when tiles
 * or columns are asked for and not at load.
 */
const report: Report<ClientAccountSummaryRow, AccountSummaryTotals> = {
  identity: identities.client,
  getList: tradingPlatformApi.getAccountSummaryList,
  exportRows: tradingPlatformApi.exportAccountSummary,
  totals: {
    getInfo: tradingPlatformApi.getAccountSummaryInfo,
    // The figures come from the totals' own reply and not from adding up rows, so they don't
    // depend on how many pages the list has loaded.
    tiles: totals => [
      [t('deposit'), shortDollars(totals.depositTotal)],
      [t('withdrawal'), shortDollars(totals.withdrawalTotal)],
      [t('transfer'), shortDollars(totals.transferTotal)],
      [t('adjustment'), shortDollars(totals.adjustmentTotal)],
      [t('pnl'), shortDollars(totals.fltPlTotal)],
      [t('profit'), shortDollars(totals.profitTotal)],
      [t('swaps'), shortDollars(totals.interestTotal)],
      [t('commission'), shortDollars(totals.commTotal)],
    ],
  },
  // Unlike the card, the file puts four identifying columns first, then the 14 `amounts`, then
  // leverage, group, platform and the two times: 23 in all.
  columns: () => [
    column(t('clientAc'), 'cltCode'),
    column(t('clientName'), 'cltName'),
    column(t('ibAc'), 'aeCode'),
    column(t('ccy'), 'ccy'),
    ...amounts.map(([title, field]) => column<ClientAccountSummaryRow>(t(title), field, 'amount')),
    column(t('leverage'), 'leverage'),
    [t('accountGroup'), ({ accountGroup }) => groupText(accountGroup)],
    column(t('platform'), 'platformName'),
    column(t('regDate'), 'joinDt', 'date'),
    column(t('lastUpdateTime'), 'lastModTime', 'date'),
  ],
  // With `teamMode` true the name begins "Client_Performance_Direct_", otherwise
  // "Client_Performance_All_"; 14 digits of local time follow.
  fileName: search => `Client_Performance_${scopeOf(search)}_${timeStamp()}`,
}

export function useClientMgntSumListModel(search: ReportSearchModel) {
  const { navigate } = useAppNavigation()
  // `rows` is taken out here so that it leaves only as `summaryList`; the rest of the model passes
  // through unchanged.
  const { rows, ...model } = useReportList(report, search)
  // The whole row travels as `item`, which lets the detail screen show the account facts without
  // asking for them again. The search's range goes along as "YYYY-MM-DD" texts.
  const onPressMoreDetail = (item: ClientAccountSummaryRow) =>
    navigate(SCREENS.CLIENT_MGMT_DETAIL, {
      item,
      accountSummaryDateFrom: formatTime(search.fromDate, 'YYYY-MM-DD'),
      accountSummaryDateTo: formatTime(search.toDate, 'YYYY-MM-DD'),
    })
  return { ...model, summaryList: rows, onPressMoreDetail }
}
