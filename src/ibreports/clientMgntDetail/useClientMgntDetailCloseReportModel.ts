/*
 * Supplies the closed trades tab: one fetch function feeds the list and the export, and a period
 * bounds both.
 */
import { type ClientClosedPositionRow, reportApi } from '@/core/api/useReport'
import { periodStamp } from '../export/fileNames'
import { useExport } from '../export/useExport'
import { text } from '../values'
import { positionColumns } from './positionValues'
import { type ClientRoute, readPositionPage, useReportTab } from './useReportTab'

export function useClientMgntDetailCloseReportModel({ item: { cltCode } }: ClientRoute) {
  const { tab, dates, period, search, loadMore, allRows } = useReportTab<ClientClosedPositionRow>(
    async ({ page, size, period, ask }) => {
      // This `period` comes with the request and hides the outer one, so a further page keeps the
      // dates of the rows shown even if the fields have changed since.
      const requestBody = { platformId: 0, accountCode: cltCode, ...period, ddPageIdx: page, ddPageRecSize: size }
      const reply = await ask(reportApi.getClosePositionsReport, { requestBody })
      return reply && readPositionPage(reply.data, page)
    },
    ['ticket', 'closeTime', 'volume'],
  )
  const exportCloseReport = useExport({
    rows: allRows,
    columns: () =>
      positionColumns(
        ['openTime', 'openTime'],
        ['openPrice', 'openPrice'],
        ['closeTime', 'closeTime'],
        ['closePrice', 'closePrice'],
      ),
    // The outer `period`, from the date fields. Rows and name belong to the same render's report,
    // so the name states the days that the rows were asked for.
    name: () => `Close_Positions_${text(cltCode)}_${periodStamp(period)}`,
  })
  return { ...tab, dates, onSearchCloseReport: search, loadMoreClosePositionsReport: loadMore, exportCloseReport }
}
