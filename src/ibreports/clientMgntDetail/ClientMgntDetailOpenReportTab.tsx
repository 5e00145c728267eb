/*
 * Lists a client's open positions without a date range. No `search` goes to the frame, so the
 * export link stays in a bar above the list and the rows scroll beneath it. The hook loads the
 * first rows when the tab mounts and brings further pages through `loadMoreOpenPositionsReport`.
 */
import type { ClientOpenPositionRow } from '@/core/api/useReport'
import { ReportRow } from '../rows/ReportRow'
import type { RowProps } from '../rows/RowList'
import { fromTo } from '../values'
import { detailsOf, getReportValue, titleOf } from './positionValues'
import { ReportTab } from './ReportTab'
import { useClientMgntDetailOpenReportModel } from './useClientMgntDetailOpenReportModel'
import type { ClientRoute } from './useReportTab'

/** The positions that the client holds now. */
export function ClientMgntDetailOpenReportTab({ route }: { route: ClientRoute }) {
  const model = useClientMgntDetailOpenReportModel(route)
  return (
    <ReportTab
      model={model}
      Row={ClientMgntDetailOpenReportCollapse}
      onLoadMore={model.loadMoreOpenPositionsReport}
      onExport={model.exportOpenReport}
    />
  )
}

function ClientMgntDetailOpenReportCollapse(props: RowProps<ClientOpenPositionRow>) {
  const { data } = props
  const { cmd, openPrice, closePrice } = data
  // The time comes from `openTimeInDate`, the field that the file's open time column reads too,
  // not from `openTime`.
  return (
    <ReportRow
      {...props}
      title={titleOf(data)}
      subtitle={cmd === 0 ? fromTo(closePrice, openPrice) : fromTo(openPrice, closePrice)}
      time={getReportValue('openTimeInDate', data)}
      amount={getReportValue('profit', data)}
      paired={detailsOf(data, ['tp', 'takeProfit'], ['sl', 'stopLoss'])}
      details={detailsOf(data, ['swaps', 'swaps'], ['comm', 'commission'], ['refNum', 'ticket'], ['remark', 'comment'])}
    />
  )
}
