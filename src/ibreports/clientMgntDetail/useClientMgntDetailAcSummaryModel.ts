/*
 * Supplies the daily summary tab with rows, paging, dates and an export. `useReportTab` calls the
 * fetch function given here for the list's pages and, with a `size`, for the pages of an export.
 * `dayColumns` turns a day into labelled texts, for the CSV file and for the row's details.
 */
import { type AccountSummaryDayRow, identities } from '@/core/api/reportRecords'
import { readExportPage, readPage, tradingPlatformApi } from '@/core/api/useTradingPlatform'
import { ibHomeStore } from '@/core/state'
import type { CsvColumn } from '@/core/util/csv'
import { textsOf } from '@/i18n'
import { timeStamp } from '../export/fileNames'
import { useExport } from '../export/useExport'
import { amount, column, sum, text } from '../values'
import { type ClientRoute, useReportTab } from './useReportTab'

const t = textsOf('ibClientMgntDetail')

/** Of a row's details and of the file. */
export const dayColumns = (): CsvColumn<AccountSummaryDayRow>[] => [
  column(t('tradeDate'), 'tradeDate'),
  column(t('ccy'), 'ccy'),
  column(t('openBalance'), 'openBalance', 'amount'),
  column(t('deposit'), 'deposit', 'amount'),
  column(t('withdrawal'), 'withdrawal', 'amount'),
  [t('transfer'), ({ transferIn, transferOut }) => amount(sum(transferIn, transferOut))],
  column(t('adjustment'), 'adjustment', 'amount'),
  column(t('pnl'), 'profit', 'amount'),
  column(t('usedMargin'), 'margin', 'amount'),
  column(t('freeMargin'), 'marginFree', 'amount'),
  column(t('balance'), 'currBalance', 'amount'),
  column(t('credit'), 'credit', 'amount'),
  column(t('netValue'), 'equity', 'amount'),
]

export function useClientMgntDetailAcSummaryModel({ item: { cltCode } }: ClientRoute) {
  const { tab, dates, search, loadMore, allRows } = useReportTab<AccountSummaryDayRow>(
    async ({ page, size, period, ask }) => {
      // Read from the store at each request and not through a hook, so a further page or an export
      // uses the IB selected at that moment.
      const aeNode = ibHomeStore.getState().currentSelectedIb?.aeCode
      const requestBody = {
        platformId: 0,
        clientCode: cltCode,
        aeNode,
        ...period,
        ddPageIdx: page,
        ddPageRecSize: size,
      }
      const reply = await ask(tradingPlatformApi.getAccountSummaryDetails, { requestBody })
      // A failed request gives no reply, and that undefined goes on to the caller. Only the export
      // passes a `size`, so its presence picks the reader of export pages.
      return reply && (size ? readExportPage(reply.data, page) : readPage(reply.data, page))
    },
    identities.accountDay,
  )
  const exportAcSummaryReport = useExport({
    rows: allRows,
    columns: dayColumns,
    // Called once the rows have arrived, so the stamp tells when the file was made, not when the
    // link was pressed.
    name: () => `Account_Summary_${text(cltCode)}_${timeStamp()}`,
  })
  return { ...tab, dates, onSearchAcSummaryReport: search, loadMoreAcSummaryReport: loadMore, exportAcSummaryReport }
}
