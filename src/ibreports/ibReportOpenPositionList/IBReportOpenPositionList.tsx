/*
 * Shows a report of open positions, one row to a position. Route parameters go through the model
 * hook to ReportList, which passes the row component on to RowList.
 */
import type { OpenPositionRow } from '@/core/api/reportRecords'
import type { ScreenProps } from '@/core/routes'
import { renderReportData } from '@/core/util/reportData'
import { textsOf } from '@/i18n'
import { ReportList } from '../reportList/ReportList'
import { positionTitle, tradeDetails } from '../reportList/teamRows'
import { ReportRow } from '../rows/ReportRow'
import type { RowProps } from '../rows/RowList'
import { amount, fromTo } from '../values'
import { useOpenPositionListModel } from './useOpenPositionListModel'

const t = textsOf('ibReport')

/** The positions that a team's clients hold. */
export function IBReportOpenPositionList({ route }: ScreenProps<'IB_REPORT_OPEN_POS_LIST'>) {
  const model = useOpenPositionListModel(route.params)
  return <ReportList title={t('openPos')} model={model} rows={model.openPosList} Row={OpenPositionCollapse} />
}

/**
 * Prices run from openPrice to closePrice whatever the side, unlike in the closed trades report,
 * where cmd decides the order. The opening time stands on the row itself, so tradeDetails gets no
 * extra pair.
 */
function OpenPositionCollapse(props: RowProps<OpenPositionRow>) {
  const { openPrice, closePrice, openTimeV2, profit } = props.data
  return (
    <ReportRow
      {...props}
      title={positionTitle(props.data)}
      subtitle={fromTo(openPrice, closePrice)}
      time={renderReportData(openTimeV2, 'MT4_Date')}
      amount={amount(profit)}
      details={tradeDetails(props.data)}
    />
  )
}
