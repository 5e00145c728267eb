import type { MonthlyReturnEntry } from '@/core/api/useCopyTrade'
import { useApp } from '@/core/state'
import { BarChart } from '@/ui/charts'
import { barAxis, held } from '../axes'
import { type MonthlyValue, monthName } from '../months'
import { useTrend } from '../useTrend'

/** A follower's monthly profits, in the form of a provider's monthly returns. */
export const asMonthlyReturns = (history: readonly MonthlyValue[]): MonthlyReturnEntry[] =>
  history.map(({ time, value }) => ({ month: time, returnChange: value }))

/** One bar a month, in the colour of a gain or a loss. */
export function ProviderInvestmentBarChart({
  title,
  chartData,
}: {
  title?: string
  chartData: readonly MonthlyReturnEntry[]
}) {
  const locale = useApp(s => s.locale)
  const { highColorBarChart, lowColorBarChart } = useTrend()
  const bars = chartData.map(({ month, returnChange }) => ({
    value: held(returnChange),
    color: returnChange > 0 ? highColorBarChart : lowColorBarChart,
    label: monthName(month, locale),
  }))
  return (
    <BarChart
      title={title}
      bars={bars}
      axis={barAxis(bars.map(({ value }) => value))}
      barWidth={bars.length > 6 ? 35 : undefined}
      gap={15}
      startsAtEnd
    />
  )
}
