/*
 * Shows a client's daily account summary: the model hook fetches and exports the days, and the
 * shared frame lays them out under a date search. Each day becomes one row.
 */
import type { AccountSummaryDayRow } from '@/core/api/reportRecords'
import { ReportRow } from '../rows/ReportRow'
import type { RowProps } from '../rows/RowList'
import { text } from '../values'
import { ReportTab } from './ReportTab'
import { dayColumns, useClientMgntDetailAcSummaryModel } from './useClientMgntDetailAcSummaryModel'
import type { ClientRoute } from './useReportTab'

/** The client's account, day by day. */
export function ClientMgntDetailAcSummaryReportTab({ route }: { route: ClientRoute }) {
  const model = useClientMgntDetailAcSummaryModel(route)
  return (
    <ReportTab
      model={model}
      Row={ClientMgntDetailAcSummaryReportCollapse}
      search={{ dates: model.dates, onSearch: model.onSearchAcSummaryReport }}
      onLoadMore={model.loadMoreAcSummaryReport}
      onExport={model.exportAcSummaryReport}
    />
  )
}

function ClientMgntDetailAcSummaryReportCollapse(props: RowProps<AccountSummaryDayRow>) {
  const { data } = props
  // The details run through the same column list as the export, so a column added to `dayColumns`
  // shows in both. The trade date is therefore the title and the first detail too.
  return (
    <ReportRow
      {...props}
      title={text(data.tradeDate)}
      details={dayColumns().map(([title, valueIn]) => [title, valueIn(data)])}
    />
  )
}
