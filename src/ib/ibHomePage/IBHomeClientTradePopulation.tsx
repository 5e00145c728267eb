/*
 * Draws the clients' trades as a donut, or a notice when there are none, inside the frame that
 * handles loading and retrying.
 */
import type { ClientTradeShareRow } from '@/core/api/useCommission'
import { translator } from '@/i18n'
import { Donut } from '@/ui/charts'
import type { Loaded } from './dashboard'
import { FiguresCard, NoFigures } from './FiguresCard'
import { slicesOf } from './figures'

type Props = { data: Loaded<ClientTradeShareRow>; homepageDataLoading: boolean; onRetry: () => unknown }

/** What the clients trade, by symbol group. */
export function IBHomeClientTradePopulation({ data, homepageDataLoading, onRetry }: Props) {
  // 'failed' has to be ruled out before the length is read: as a string it has one too, 6.
  return (
    <FiguresCard
      title={translator.t('ibHome.clientTradePopulation')}
      isLoading={homepageDataLoading}
      hasFailed={data === 'failed'}
      onRetry={onRetry}
    >
      {data !== 'failed' && (data.length ? <Donut slices={slicesOf(data)} /> : <NoFigures />)}
    </FiguresCard>
  )
}
