import dayjs from 'dayjs'
import { useState } from 'react'
import { textsOf } from '@/i18n'
import { Chips, useRouteName } from '@/ui'
import { CopyTradeChartDetalization } from '../../codes'

const t = textsOf('copyTrading.signalProviderDetail')
const { DAILY, DETAILED } = CopyTradeChartDetalization

type Filter = { detalization: CopyTradeChartDetalization; startDate?: Date }

const ago = (count: number, unit: 'month' | 'day') => dayjs().subtract(count, unit).toDate()
const filters = {
  now: (): Filter => ({ detalization: DAILY }),
  '3month': (): Filter => ({ detalization: DAILY, startDate: ago(3, 'month') }),
  '1month': (): Filter => ({ detalization: DETAILED, startDate: ago(1, 'month') }),
  week: (): Filter => ({ detalization: DETAILED, startDate: ago(7, 'day') }),
}
type Chip = keyof typeof filters

export const wholeHistory = filters.now

export function ProviderInvestmentDateFilter({ setFilter }: { setFilter: (filter: Filter) => void }) {
  const screenName = useRouteName()
  const [chosen, setChosen] = useState<Chip>('now')
  const press = (chip: Chip) => {
    setChosen(chip)
    setFilter(filters[chip]())
  }
  return (
    <Chips
      data={(Object.keys(filters) as Chip[]).map(value => ({ value, title: t(value) }))}
      value={chosen}
      onPress={press}
      idOf={btnKey => ({ screenName, componentName: 'ProviderInvestmentDateFilter', btnKey })}
      chipStyle={{ flexGrow: 1, flexShrink: 1, flexBasis: 'auto' }}
    />
  )
}
