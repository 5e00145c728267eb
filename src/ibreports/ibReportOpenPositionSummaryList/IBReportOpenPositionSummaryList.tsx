/*
 * Shows open positions summed up, one row to a summary, with the combined profit on the row and
 * the separate buy and sell figures in its details. The screen passes the route parameters to the
 * model hook and its result to ReportList.
 */
import type { OpenPositionSummaryRow } from '@/core/api/reportRecords'
import type { ScreenProps } from '@/core/routes'
import { textsOf } from '@/i18n'
import { ReportList } from '../reportList/ReportList'
import { ownerDetails, ticketDetail } from '../reportList/teamRows'
import { ReportRow } from '../rows/ReportRow'
import type { RowProps } from '../rows/RowList'
import { amount, sum, text } from '../values'
import { useOpenPositionSummaryListModel } from './useOpenPositionSummaryListModel'

const t = textsOf('ibReport')

/** A team's open positions, summed up by client and symbol. */
export function IBReportOpenPositionSummaryList({ route }: ScreenProps<'IB_REPORT_OPEN_POS_SUMMARY_LIST'>) {
  const model = useOpenPositionSummaryListModel(route.params)
  return (
    <ReportList
      title={t('openPosSummary')}
      model={model}
      rows={model.openPosSummaryList}
      Row={OpenPositionSummaryCollapse}
    />
  )
}

/**
 * Each name is both a field of the row and a key of its label, which is why `as const` matters: it
 * keeps the names literal for both lookups. The order here is the order in the details.
 */
const figures = [
  'sellLotTotal',
  'buyLotTotal',
  'sellPriceAvg',
  'buyPriceAvg',
  'sellPriceCurrent',
  'buyPriceCurrent',
  'sellProfit',
  'buyProfit',
] as const

function OpenPositionSummaryCollapse(props: RowProps<OpenPositionSummaryRow>) {
  const { data } = props
  // Both profits are summed into one amount, while the details keep them apart. The `as const` on
  // each mapped pair keeps it a tuple of label and value instead of a plain array.
  return (
    <ReportRow
      {...props}
      title={text(data.symbol)}
      subtitle={text(data.ccy)}
      isSubtitleBold
      amount={amount(sum(data.buyProfit, data.sellProfit))}
      details={[
        ...figures.map(field => [t(field), text(data[field])] as const),
        ticketDetail(data),
        ...ownerDetails(data),
      ]}
    />
  )
}
