import type { ClientTradeShareRow } from '@/core/api/useCommission'
import { translator } from '@/i18n'
import { Donut } from '@/ui/charts'
import { FiguresCard, NoFigures } from './FiguresCard'
import { slicesOf } from './figures'

type Props = { data: ClientTradeShareRow[]; homepageDataLoading: boolean }

/** What the clients trade, by symbol group. */
export function IBHomeClientTradePopulation({ data, homepageDataLoading }: Props) {
  return (
    <FiguresCard title={translator.t('ibHome.clientTradePopulation')} isLoading={homepageDataLoading}>
      {data.length ? <Donut slices={slicesOf(data)} /> : <NoFigures />}
    </FiguresCard>
  )
}
