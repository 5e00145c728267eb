// The three tabs that draw the provider's history under date chips.

import type { ReactNode } from 'react'
import { copyTrade, type ProviderRating } from '@/core/api/useCopyTrade'
import { type KeyIn, textsOf } from '@/i18n'
import { Card, LoadFailed } from '@/ui'
import { useAnswer } from '../../useAnswer'
import { ProviderInvestmentBarChart } from '../ProviderInvestmentBarChart'
import { percent } from '../texts'
import { ProviderInvestmentAreaChart, ProviderInvestmentStackedBarChart } from './historyCharts'
import { ProviderInvestmentDateFilter } from './ProviderInvestmentDateFilter'
import { useHistory } from './useHistory'

const t = textsOf('copyTrading.signalProviderDetail')

type Props = { provider: ProviderRating }
/** A field of the rating whose label has the same name. */
type Figure = KeyIn<'copyTrading.signalProviderDetail'> & keyof ProviderRating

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

const percents = (provider: ProviderRating, figures: Figure[]) =>
  figures.map(name => [t(name), percent(provider[name])] as const)

/** The charts of the chosen period. */
const HistoryCard = ({ retry, children }: { retry?: () => void; children: ReactNode }) => (
  <Card>{retry ? <LoadFailed onRetry={retry} /> : children}</Card>
)

export function ProviderInvestmentDetailProfit({ provider }: Props) {
  const { filter, setFilter, chart, retry } = useHistory(provider)
  const providerId = provider.accountId
  const months = useAnswer(providerId, ({ ask }) => ask(copyTrade.getMonthlyHistory, { providerId }), filter)
  return (
    <>
      <Card title={t('returnPeriod')} facts={percents(provider, returns)} />
      <ProviderInvestmentDateFilter setFilter={setFilter} />
      <HistoryCard retry={retry}>
        <ProviderInvestmentAreaChart title={t('profit')} yAxisFieldName="rt" {...chart} />
      </HistoryCard>
      <Card title={t('monthlyAccountReturn')} facts={percents(provider, averages)} />
      <Card>
        <ProviderInvestmentBarChart title={t('everyMonth')} chartData={months ?? []} />
      </Card>
    </>
  )
}

export function ProviderInvestmentDetailTrade({ provider }: Props) {
  const { setFilter, chart, retry } = useHistory(provider)
  return (
    <>
      <Card title={t('returnsAndLeverage')} facts={risks.map(name => [t(name), provider[name] || '-'])} />
      <ProviderInvestmentDateFilter setFilter={setFilter} />
      <HistoryCard retry={retry}>
        <ProviderInvestmentAreaChart title={t('profit')} yAxisFieldName="rt" {...chart} />
        <ProviderInvestmentStackedBarChart title={t('leverage')} chartData={chart.chartData} color={chart.color} />
      </HistoryCard>
    </>
  )
}

export function ProviderInvestmentDetailNetValue({ provider }: Props) {
  const { setFilter, chart, retry } = useHistory(provider)
  return (
    <>
      <Card title={t('accountEquityHistory')} facts={percents(provider, extremes)} />
      <ProviderInvestmentDateFilter setFilter={setFilter} />
      <HistoryCard retry={retry}>
        <ProviderInvestmentAreaChart title={t('netValue')} yAxisFieldName="ee" {...chart} />
        <ProviderInvestmentAreaChart title={t('profit')} yAxisFieldName="rt" {...chart} />
      </HistoryCard>
    </>
  )
}
