import type { ClientTradeShareRow } from '@/core/api/useCommission'
import { translator } from '@/i18n'
import { LoadFailed } from '@/ui'
import { Donut } from '@/ui/charts'
import type { Loaded } from './dashboard'
import { FiguresCard, NoFigures } from './FiguresCard'
import { slicesOf } from './figures'

type Props = { data: Loaded<ClientTradeShareRow>; homepageDataLoading: boolean; onRetry: () => unknown }

/** What the clients trade, by symbol group. */
export function IBHomeClientTradePopulation({ data, homepageDataLoading, onRetry }: Props) {
  return (
    <FiguresCard title={translator.t('ibHome.clientTradePopulation')} isLoading={homepageDataLoading}>
      {data === 'failed' ? (
        <LoadFailed onRetry={onRetry} />
      ) : data.length ? (
        <Donut slices={slicesOf(data)} />
      ) : (
        <NoFigures />
      )}
    </FiguresCard>
  )
}
