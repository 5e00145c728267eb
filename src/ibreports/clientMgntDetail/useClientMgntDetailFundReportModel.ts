/*
 * Supplies the client's money and credit movements, page by page, within the chosen dates; it
 * takes no `allRows` and so offers no export.
 */
import { type FundRecordRow, reportApi } from '@/core/api/useReport'
import { listOf } from '@/core/api/wire'
import { type ClientRoute, useReportTab } from './useReportTab'

export function useClientMgntDetailFundReportModel({ item: { cltCode } }: ClientRoute) {
  const { tab, dates, search, loadMore } = useReportTab(
    async ({ page, period, ask }) => {
      const reply = await ask(reportApi.getFundHistoryReport, {
        requestParams: { page: page - 1 }, // this report alone counts from 0
        requestPayload: { platformId: 0, cltCode, dateFrom: period.fromDate, dateTo: period.toDate },
      })
      // `page` still counts from 1 here: of 3 pages, page 2 gives true and page 3 false. Without
      // `totalPages` no further page is expected.
      return (
        reply && {
          rows: listOf<FundRecordRow>({ data: reply.data.margin }),
          hasMore: page < (reply.data.totalPages ?? 0),
        }
      )
    },
    ['ticket', 'time', 'deposit', 'withdrawal', 'creditIn', 'creditOut', 'comment'], // some have the ticket 0
  )
  return { ...tab, dates, onSearchFundReport: search, loadMoreFundHistoryReport: loadMore }
}
