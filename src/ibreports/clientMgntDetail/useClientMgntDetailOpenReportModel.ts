/*
 * Supplies the open positions tab; the list and the export share one fetch function, and neither
 * sends dates.
 */
import { type ClientOpenPositionRow, reportApi } from '@/core/api/useReport'
import { timeStamp } from '../export/fileNames'
import { useExport } from '../export/useExport'
import { text } from '../values'
import { positionColumns } from './positionValues'
import { type ClientRoute, readPositionPage, useReportTab } from './useReportTab'

export function useClientMgntDetailOpenReportModel({ item: { cltCode } }: ClientRoute) {
  const { tab, loadMore, allRows } = useReportTab<ClientOpenPositionRow>(
    async ({ page, size, ask }) => {
      const requestBody = { platformId: 0, accountCode: cltCode, ddPageIdx: page, ddPageRecSize: size }
      const reply = await ask(reportApi.getOpenPositionsReport, { requestBody })
      // After a failure the missing reply is passed on as it is, which `useReportTab` accepts in
      // place of a page.
      return reply && readPositionPage(reply.data, page)
    },
    ['ticket'],
  )
  const exportOpenReport = useExport({
    rows: allRows,
    // `closePrice` goes under the label for the current price, as these positions are still held.
    // The open time is read from `openTimeInDate`.
    columns: () =>
      positionColumns(['openTime', 'openTimeInDate'], ['openPrice', 'openPrice'], ['currentPrice', 'closePrice']),
    name: () => `Open_Position_${text(cltCode)}_${timeStamp()}`,
  })
  return { ...tab, loadMoreOpenPositionsReport: loadMore, exportOpenReport }
}
