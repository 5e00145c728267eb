// The three tabs that draw the provider's history under date chips.

import type { ComponentProps } from 'react'
import { copyTrade, type ProviderRating } from '@/core/api/useCopyTrade'
import { type KeyIn, textsOf } from '@/i18n'
import { Card, LoadArea, useLoad } from '@/ui'
import { ProviderInvestmentBarChart } from '../ProviderInvestmentBarChart'
import { percent } from '../texts'
import { ProviderInvestmentAreaChart, ProviderInvestmentStackedBarChart } from './historyCharts'
import { ProviderInvestmentDateFilter } from './ProviderInvestmentDateFilter'
import { useHistory } from './useHistory'

const t = textsOf('copyTrading.signalProviderDetail')

type Props = { provider: ProviderRating }
/** A field of the rating whose label has the same name. */
type Figure = KeyIn<'copyTrading.signalProviderDetail'> & keyof ProviderRating

/**
 * The names serve both as field and as text key, and their order is the order of the rows. The
 * Figure type rejects a name that lacks either.
 */
const returns: Figure[] = [
  'returnAllTime',
  'returnYear',
  'returnHalfYear',
  'returnQuarter',
  'returnMonth',
  'returnWeek',
  'returnDay',
]
const averages: Figure[] = [
  'geometricAverageReturnWeekly',
  'geometricAverageReturnMonthly',
  'geometricStandardDeviation',
  'geometricStandardDeviationMonth',
  'geometricStandardDeviationYear',
]
/**
 * Unlike the other groups, these are printed without a percent sign.
 */
const risks: Figure[] = [
  'dailyReturnVolatility',
  'recoveryFactor',
  'absoluteGain',
  'downsideDeviation',
  'sharpeRatio',
  'returnVolatility',
]
const extremes: Figure[] = [
  'maxProfit',
  'maxDrawdown',
  'maxDailyProfit',
  'maxDailyLoss',
  'averageDailyProfit',
  'averageDailyLoss',
]

/**
 * A figure that is null or undefined becomes "-", while 0 is kept and becomes "0%".
 */
const percents = (provider: ProviderRating, figures: Figure[]) =>
  figures.map(name => [t(name), percent(provider[name])] as const)

/**
 * The height comes before the spread, so it is a default that a caller can replace. The load state
 * from useLoad is spread straight into this card.
 */
const ChartCard = (props: ComponentProps<typeof LoadArea>) => (
  <Card>
    <LoadArea height={210} {...props} />
  </Card>
)

/**
 * Two loads run side by side: the history, which follows the date chips, and the monthly returns.
 * Each has its own card and load state, so one can fail without hiding the other.
 */
export function ProviderInvestmentDetailProfit({ provider }: Props) {
  const { filter, setFilter, chart, area } = useHistory(provider)
  const providerId = provider.accountId
  // The request names only the provider, hence the key without a period, unlike the one in
  // useHistory. Until there is an answer the bar chart is given an empty list.
  const months = useLoad(providerId, ({ ask }) => ask(copyTrade.getMonthlyHistory, { providerId }), filter)
  return (
    <>
      <Card title={t('returnPeriod')} facts={percents(provider, returns)} />
      <ProviderInvestmentDateFilter setFilter={setFilter} />
      <ChartCard {...area}>
        <ProviderInvestmentAreaChart title={t('profit')} yAxisFieldName="rt" {...chart} />
      </ChartCard>
      <Card title={t('monthlyAccountReturn')} facts={percents(provider, averages)} />
      <ChartCard {...months.area}>
        <ProviderInvestmentBarChart title={t('everyMonth')} chartData={months.data ?? []} />
      </ChartCard>
    </>
  )
}

/**
 * One load feeds both charts, so they cover the same points and share one load state. The bar
 * chart takes just the points and the colour out of chart, as it has no use for the granularity. A
 * risk figure of 0 is shown as "-", because || treats it like an absent one.
 */
export function ProviderInvestmentDetailTrade({ provider }: Props) {
  const { setFilter, chart, area } = useHistory(provider)
  return (
    <>
      <Card title={t('returnsAndLeverage')} facts={risks.map(name => [t(name), provider[name] || '-'])} />
      <ProviderInvestmentDateFilter setFilter={setFilter} />
      <ChartCard {...area}>
        <ProviderInvestmentAreaChart title={t('profit')} yAxisFieldName="rt" {...chart} />
        <ProviderInvestmentStackedBarChart title={t('leverage')} chartData={chart.chartData} color={chart.color} />
      </ChartCard>
    </>
  )
}

/**
 * Equity and return are two fields of the same points, so a date chip changes both curves with a
 * single request. Each tab calls useHistory for itself: changing tabs unmounts the old one, and
 * the next starts again with the whole history.
 */
export function ProviderInvestmentDetailNetValue({ provider }: Props) {
  const { setFilter, chart, area } = useHistory(provider)
  return (
    <>
      <Card title={t('accountEquityHistory')} facts={percents(provider, extremes)} />
      <ProviderInvestmentDateFilter setFilter={setFilter} />
      <ChartCard {...area}>
        <ProviderInvestmentAreaChart title={t('netValue')} yAxisFieldName="ee" {...chart} />
        <ProviderInvestmentAreaChart title={t('profit')} yAxisFieldName="rt" {...chart} />
      </ChartCard>
    </>
  )
}
