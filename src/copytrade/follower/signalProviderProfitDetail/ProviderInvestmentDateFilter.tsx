/*
 * Offers chips for the period of a provider's chart and turns the chosen one into a filter with a
 * start date and a level of detail. The chip is kept here, the filter goes to the parent.
 */
import dayjs from 'dayjs'
import { useState } from 'react'
import { textsOf } from '@/i18n'
import { Chips, useRouteName } from '@/ui'
import { CopyTradeChartDetalization } from '../../codes'

const t = textsOf('copyTrading.signalProviderDetail')
const { DAILY, DETAILED } = CopyTradeChartDetalization

const ago = (count: number, unit: 'month' | 'day') => dayjs().subtract(count, unit).toDate()
/**
 * Functions, so that a start date is counted from the moment of the press. The order of the keys
 * is that of the chips, and each key also names its text.
 */
const starts = {
  now: () => undefined,
  '3month': () => ago(3, 'month'),
  '1month': () => ago(1, 'month'),
  week: () => ago(7, 'day'),
}
type Chip = keyof typeof starts
type Filter = { period: Chip; detalization: CopyTradeChartDetalization; startDate?: Date }

export const filterOf = (period: Chip): Filter => ({
  period,
  detalization: period === 'now' || period === '3month' ? DAILY : DETAILED,
  startDate: starts[period](),
})
export const wholeHistory = () => filterOf('now')

export function ProviderInvestmentDateFilter({ setFilter }: { setFilter: (filter: Filter) => void }) {
  const screenName = useRouteName()
  // The parent is not told of this first choice, so it has to begin with wholeHistory() itself.
  const [chosen, setChosen] = useState<Chip>('now')
  const press = (chip: Chip) => {
    setChosen(chip)
    setFilter(filterOf(chip))
  }
  return (
    <Chips
      data={(Object.keys(starts) as Chip[]).map(value => ({ value, title: t(value) }))}
      value={chosen}
      onPress={press}
      idOf={btnKey => ({ screenName, componentName: 'ProviderInvestmentDateFilter', btnKey })}
      chipStyle={{ flexGrow: 1, flexShrink: 1, flexBasis: 'auto' }}
    />
  )
}
