/*
 * Fills the tab on what a provider trades: a donut of the instruments and a list of order
 * statistics. Both come from the same report request, asked with a different type and loaded
 * separately, so one can fail while the other is shown. The reports are turned into slices and
 * into label-value pairs by plain functions that also accept a report that isn't there yet.
 */
import { copyTrade, type ProviderRating, type ProviderReports } from '@/core/api/useCopyTrade'
import { pieChartColors } from '@/core/palette'
import { KEEP_ZERO_TRAILING, round } from '@/core/util/round'
import { textsOf } from '@/i18n'
import type { Fact } from '@/ui'
import { Card, LoadArea, LoadFailed, useLoad } from '@/ui'
import { Donut, type Slice } from '@/ui/charts'
import { printPrice } from '../texts'

const t = textsOf('copyTrading.signalProviderDetail')

/** The instruments traded most, as many as there are colours. Small slices have no room for their share. */
const slicesOf = (report?: ProviderReports['instruments']): Slice[] =>
  [...(report?.distribution ?? [])]
    .sort((a, b) => b.count - a.count)
    .slice(0, pieChartColors.length)
    .map(({ symbol, count, countShare }, i) => ({
      name: symbol,
      value: count,
      color: pieChartColors[i] ?? '',
      share: `${round(countShare, 1, KEEP_ZERO_TRAILING)}%`,
      text: countShare > 10 ? `${round(countShare, 1, KEEP_ZERO_TRAILING)}%` : undefined,
    }))

/**
 * Both fallbacks to an empty object let this run before the report has arrived, and every row then
 * reads "-". Volumes, counts and durations use ||, so a 0 there is a dash too, whereas printPrice
 * gives a dash only for null or undefined and still prints a sum of 0. A profit of -12.5 in USD
 * starts with "-USD$".
 */
function statisticsOf({ currency, summary }: ProviderReports['trading'] = {}): Fact[] {
  const { worst, best, largest, won, lost, total, averageDuration } = summary ?? {}
  const money = (amount?: number) => printPrice(amount, currency)
  return [
    [t('worstProfile'), money(worst?.profit)],
    [t('bestProfile'), money(best?.profit)],
    [t('largestVolumn'), largest?.volume || '-'],
    [t('wonCount'), won?.count || '-'],
    [t('lostCount'), lost?.count || '-'],
    [t('totalProfile'), money(total?.profit)],
    [t('totalAverageTradeSize'), total?.averageTradeSize || '-'],
    [t('wonAverageProfitPerTrade'), money(won?.averageProfitPerTrade)],
    [t('lostAverageProfitPerTrade'), money(lost?.averageProfitPerTrade)],
    [t('totalAverageProfitPerTrade'), money(total?.averageProfitPerTrade)],
    [t('totalAverageProfitPerLot'), money(total?.averageProfitPerLot)],
    [t('averageDuration'), averageDuration || '-'],
  ]
}

/**
 * Without a report the donut gets an empty list of slices. A share has to be above 10 to be
 * written on its slice: 10.4 is, exactly 10 is not, though both carry it in the share field.
 */
export const ProviderInvestmentDonutChart = ({ chartData }: { chartData?: ProviderReports['instruments'] }) => (
  <Donut slices={slicesOf(chartData)} />
)

/**
 * Either load is keyed by the provider's account, so another provider means new requests.
 */
export function ProviderInvestmentDetailTradeVariety({ provider }: { provider: ProviderRating }) {
  const providerId = provider.accountId
  const instruments = useLoad(providerId, ({ ask }) =>
    ask(copyTrade.getReport<'instruments'>, { providerId, type: 'instruments' }),
  )
  const trading = useLoad(providerId, ({ ask }) => ask(copyTrade.getReport<'trading'>, { providerId, type: 'trading' }))
  // The statistics card has no load area around it: it shows its rows of dashes while waiting. On
  // failure the facts are withheld and the failure notice takes their place, so the two never
  // appear together.
  return (
    <>
      <Card title={t('tradeVariety')}>
        <LoadArea height={180} {...instruments.area}>
          <ProviderInvestmentDonutChart chartData={instruments.data} />
        </LoadArea>
      </Card>
      <Card title={t('orderStatistics')} facts={trading.area.hasFailed ? undefined : statisticsOf(trading.data)}>
        {trading.area.hasFailed && <LoadFailed {...trading.area} />}
      </Card>
    </>
  )
}
