import type { CommissionSettings } from '@/core/api/openingRecords'
import { listOf } from '@/core/api/wire'
import { AC_GROUP_TYPE } from '@/core/constants'
import { formatAcGroupText } from '@/core/util/format'
import { textIn } from '@/core/util/typed'
import { groupsOf, type Option } from '../accountGroups'

type Row = NonNullable<CommissionSettings['ibCommissionSettings']>[number]

/** A cent group shares the tab of its standard group, or takes its place. */
function fold(tabs: Option[], standard: string, cent: string) {
  const has = (group: string) => tabs.some(({ value }) => value === group)
  if (!has(cent)) return tabs
  const title = has(standard)
    ? `${formatAcGroupText(standard)}, ${formatAcGroupText(cent)}`
    : formatAcGroupText(standard)
  const [kept, dropped] = has(standard) ? [standard, cent] : [cent]
  return tabs
    .filter(({ value }) => value !== dropped)
    .map(tab => (tab.value === kept ? { title, value: standard } : tab))
}

/** An introducing broker's commissions as tabs by account group, and the rows that show under them. */
export function commissionPlanOf({ accountGroup, ibCommissionSettings }: CommissionSettings) {
  const { STD, CENT_STD, PRO, CENT_PRO } = AC_GROUP_TYPE
  const tabs = fold(fold(groupsOf(accountGroup), STD, CENT_STD), PRO, CENT_PRO)
  const rows = listOf<Row>({ data: ibCommissionSettings })
    .filter(row => row.rebateMethod !== 'D' && tabs.some(({ value }) => value === row.accountGroup))
    .map(({ accountGroup: group, product, turnover, amount }) => ({
      group,
      cells: [product, turnover, amount].map(value => textIn(value) ?? '-'),
    }))
  return { tabs, rows }
}
