import type { FundRecordRow } from '@/core/api/useReport'
import { textsOf } from '@/i18n'
import { ReportRow } from '../rows/ReportRow'
import type { RowProps } from '../rows/RowList'
import { amount, orDash, text } from '../values'
import { ReportTab } from './ReportTab'
import { useClientMgntDetailFundReportModel } from './useClientMgntDetailFundReportModel'
import type { ClientRoute } from './useReportTab'

const t = textsOf('ibClientMgntDetail')

/** Field and label. The first amount that is there, and not 0, says what kind of movement it is. */
const kinds = [
  ['deposit', 'deposit'],
  ['withdrawal', 'withdrawal'],
  ['creditIn', 'in'],
  ['creditOut', 'out'],
] as const

/** The money and credit that came to the client's account or left it. */
export function ClientMgntDetailFundReportTab({ route }: { route: ClientRoute }) {
  const model = useClientMgntDetailFundReportModel(route)
  return (
    <ReportTab
      model={model}
      Row={ClientMgntDetailFundReportCollapse}
      search={{ dates: model.dates, onSearch: model.onSearchFundReport }}
      onLoadMore={model.loadMoreFundHistoryReport}
    />
  )
}

function ClientMgntDetailFundReportCollapse(props: RowProps<FundRecordRow>) {
  const { data } = props
  const [field, label] = kinds.find(([each]) => Number(data[each])) ?? []
  return (
    <ReportRow
      {...props}
      title={label ? t(label) : ''}
      time={orDash(data.time)}
      amount={field && amount(data[field])}
      details={[
        [t('refNum'), text(data.ticket)],
        [t('remark'), text(data.comment)],
      ]}
    />
  )
}
