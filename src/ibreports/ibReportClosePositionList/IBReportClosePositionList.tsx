/*
 * Shows a report of closed trades, one row to a trade. The route parameters go to the model hook
 * as the search, and its result goes to ReportList, which hands rows and row component on to
 * RowList.
 */
import type { LiquidationRow } from '@/core/api/reportRecords'
import type { ScreenProps } from '@/core/routes'
import { renderReportData } from '@/core/util/reportData'
import { textsOf } from '@/i18n'
import { ReportList } from '../reportList/ReportList'
import { positionTitle, tradeDetails } from '../reportList/teamRows'
import { ReportRow } from '../rows/ReportRow'
import type { RowProps } from '../rows/RowList'
import { amount, fromTo } from '../values'
import { useClosePositionListModel } from './useClosePositionListModel'

const t = textsOf('ibReport')

/** The trades that a team's clients have closed. */
export function IBReportClosePositionList({ route }: ScreenProps<'IB_REPORT_CLOSE_POS_LIST'>) {
  const model = useClosePositionListModel(route.params)
  return <ReportList title={t('closePos')} model={model} rows={model.closePositionList} Row={ClosePositionCollapse} />
}

function ClosePositionCollapse(props: RowProps<LiquidationRow>) {
  const { cmd, openPrice, closePrice, openTimeV2, closeTimeV2, profit } = props.data
  const [opened, closed] = [renderReportData(openTimeV2, 'MT4_Date'), renderReportData(closeTimeV2, 'MT4_Date')]
  // The labels take openTimeV2 as the buy time and closeTimeV2 as the sell time, whatever cmd is.
  // With 'B' the subtitle runs from closePrice to openPrice, the row's time is openTimeV2 and the
  // details add closeTimeV2 as sell time; with 'S' all of this is the other way round.
  return (
    <ReportRow
      {...props}
      title={positionTitle(props.data)}
      subtitle={cmd === 'B' ? fromTo(closePrice, openPrice) : fromTo(openPrice, closePrice)}
      time={cmd === 'S' ? closed : opened}
      amount={amount(profit)}
      details={tradeDetails(props.data, cmd === 'B' ? [t('sellTime'), closed] : [t('buyTime'), opened])}
    />
  )
}
