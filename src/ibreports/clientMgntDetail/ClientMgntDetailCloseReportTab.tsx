/*
 * Lists a client's closed trades. The hook holds the rows, dates and export, the frame draws the
 * search, the link and the list, and the row component turns one trade into texts. Those texts
 * come from the formatters that the CSV columns use as well.
 */
import type { ClientClosedPositionRow } from '@/core/api/useReport'
import { ReportRow } from '../rows/ReportRow'
import type { RowProps } from '../rows/RowList'
import { fromTo } from '../values'
import { detailsOf, getReportValue, titleOf } from './positionValues'
import { ReportTab } from './ReportTab'
import { useClientMgntDetailCloseReportModel } from './useClientMgntDetailCloseReportModel'
import type { ClientRoute } from './useReportTab'

/** The trades that the client closed within a range of days. */
export function ClientMgntDetailCloseReportTab({ route }: { route: ClientRoute }) {
  const model = useClientMgntDetailCloseReportModel(route)
  return (
    <ReportTab
      model={model}
      Row={ClientMgntDetailCloseReportCollapse}
      search={{ dates: model.dates, onSearch: model.onSearchCloseReport }}
      onLoadMore={model.loadMoreClosePositionsReport}
      onExport={model.exportCloseReport}
    />
  )
}

function ClientMgntDetailCloseReportCollapse(props: RowProps<ClientClosedPositionRow>) {
  const { data } = props
  // In each pair that `detailsOf` takes, the label's key comes first and the row's field second:
  // ['refNum', 'ticket'] shows `ticket` under the label for `refNum`. The types check both names.
  return (
    <ReportRow
      {...props}
      title={titleOf(data)}
      subtitle={fromTo(getReportValue('openPrice', data), getReportValue('closePrice', data))}
      time={getReportValue('closeTime', data)}
      amount={getReportValue('profit', data)}
      paired={detailsOf(data, ['swaps', 'swaps'], ['comm', 'commission'])}
      details={detailsOf(data, ['openTime', 'openTime'], ['refNum', 'ticket'], ['remark', 'comment'])}
    />
  )
}
