/*
 * Shows a report of single deals, one row to a deal, each with one execution price and time. Route
 * parameters go through the model hook to ReportList, which passes the row component on to
 * RowList.
 */
import type { TransactionRow } from '@/core/api/reportRecords'
import type { ScreenProps } from '@/core/routes'
import { renderReportData } from '@/core/util/reportData'
import { textsOf } from '@/i18n'
import { ReportList } from '../reportList/ReportList'
import { tradeDetails } from '../reportList/teamRows'
import { ReportRow } from '../rows/ReportRow'
import type { RowProps } from '../rows/RowList'
import { amount, text } from '../values'
import { useTradeHistoryListModel } from './useTradeHistoryListModel'

const t = textsOf('ibReport')

/** Every deal of a team's clients, opening and closing ones alike. */
export function IBReportTradeHistoryList({ route }: ScreenProps<'IB_REPORT_TRADE_HISTORY_LIST'>) {
  const model = useTradeHistoryListModel(route.params)
  return <ReportList title={t('tradeHistory')} model={model} rows={model.tradeHistoryList} Row={TradeHistoryCollapse} />
}

function TradeHistoryCollapse(props: RowProps<TransactionRow>) {
  const { symbol, cmd, entry, volume, exePrice, exeTimeV2, profit } = props.data
  // The entry codes are numbers: 0 stands for a closing deal and 1 for a new one. The list is
  // built during rendering, so its labels are looked up each time.
  const kind = renderReportData(entry, undefined, [
    { value: 0, label: t('entryClose') },
    { value: 1, label: t('entryNew') },
  ])
  // The title joins symbol, side, kind and volume, with commas after the first two and a space
  // before the volume.
  return (
    <ReportRow
      {...props}
      title={`${text(symbol)}, ${renderReportData(cmd, 'buySell')}, ${kind} ${amount(volume)}`}
      subtitle={text(exePrice)}
      time={renderReportData(exeTimeV2, 'MT4_Date')}
      amount={amount(profit)}
      details={tradeDetails(props.data)}
    />
  )
}
