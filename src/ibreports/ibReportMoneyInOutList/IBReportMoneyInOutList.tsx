/*
 * Shows a report of money movements, one row to a movement, with its totals in three columns. The
 * screen feeds the route parameters to the model hook and passes the result to ReportList. Row
 * titles draw on the same list of kinds that the export uses for its columns.
 */
import type { MoneyInOutRow } from '@/core/api/reportRecords'
import type { ScreenProps } from '@/core/routes'
import { renderReportData } from '@/core/util/reportData'
import { textsOf } from '@/i18n'
import { ReportList } from '../reportList/ReportList'
import { ownerDetails, ticketDetail } from '../reportList/teamRows'
import { ReportRow } from '../rows/ReportRow'
import type { RowProps } from '../rows/RowList'
import { amount, orDash } from '../values'
import { movementKinds, useMoneyInOutListModel } from './useMoneyInOutListModel'

const t = textsOf('ibReport')

/** What a team's clients have paid in and taken out. */
export function IBReportMoneyInOutList({ route }: ScreenProps<'IB_REPORT_MONEY_IN_OUT_LIST'>) {
  const model = useMoneyInOutListModel(route.params)
  // The model defines five tiles; columns={3} replaces ReportList's default of two.
  return (
    <ReportList
      title={t('moneyInOut')}
      model={model}
      rows={model.moneyInOutList}
      Row={MoneyInOutDetailCollapse}
      columns={3}
    />
  )
}

function MoneyInOutDetailCollapse(props: RowProps<MoneyInOutRow>) {
  const { type, tradeDate, profit, exeTime, platformRemarks } = props.data
  // The raw type, such as 'DEPOSIT', is handed over together with movementKinds(), which pairs it
  // with its label in the app's texts.
  return (
    <ReportRow
      {...props}
      title={renderReportData(type, undefined, movementKinds())}
      time={orDash(tradeDate)}
      amount={amount(profit)}
      details={[
        ticketDetail(props.data),
        [t('exeTime'), renderReportData(exeTime, 'date')],
        ...ownerDetails(props.data),
        [t('remark'), orDash(platformRemarks)],
      ]}
    />
  )
}
