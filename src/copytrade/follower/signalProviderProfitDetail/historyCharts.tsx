/*
 * Wraps the general line and bar charts for a provider's history. Points arrive already loaded and
 * thinned; the numbers are taken out of them here, and the labels and the axis are derived from
 * these and the app's locale. Both components are memoised, so they skip a render as long as their
 * parent passes the same array and the same simple props.
 */
import { memo } from 'react'
import { View } from 'react-native'
import type { ProviderHistoryPoint } from '@/core/api/useCopyTrade'
import { useApp } from '@/core/state'
import { useWidth } from '@/ui'
import { BarChart, LineChart } from '@/ui/charts'
import { areaAxis, formatYLabel, held } from '../../axes'
import { CopyTradeChartDetalization } from '../../codes'
import { dateLabels, leverageBars } from './history'

type Props = { title: string; chartData: readonly ProviderHistoryPoint[]; color: string }
/**
 * The name of the field picks which number of each point is drawn, so one component serves both
 * curves.
 */
type AreaProps = Props & { detalization: CopyTradeChartDetalization; yAxisFieldName: 'rt' | 'ee' }

/** The course of the return or of the equity. */
export const ProviderInvestmentAreaChart = memo(function ProviderInvestmentAreaChart(props: AreaProps) {
  const { title, chartData, detalization, color, yAxisFieldName } = props
  const locale = useApp(s => s.locale)
  // The measured width decides how many dates fit underneath. At 342 wide and a span of up to six
  // months, (342 + 18) / 72 gives five labels, if there are at least five points.
  const { width, onLayout } = useWidth()
  const values = chartData.map(point => held(point[yAxisFieldName]))
  // The key starts a fresh chart when the granularity or the number of points changes, so nothing
  // the old chart kept, such as a scroll position, is applied to a series of another length.
  return (
    <View onLayout={onLayout}>
      <LineChart
        key={`${detalization} ${chartData.length}`}
        title={title}
        series={[{ values, color, fill: { opacities: [0.5, 0.2] } }]}
        labels={dateLabels(chartData, width, locale)}
        axis={areaAxis(values, value => formatYLabel(value))}
        mostSpacing={detalization === CopyTradeChartDetalization.DAILY ? 30 : 5}
        thickness={3}
      />
    </View>
  )
})

/** The leverage in use, point by point. */
export const ProviderInvestmentStackedBarChart = memo(function ProviderInvestmentStackedBarChart(props: Props) {
  const { title, chartData, color } = props
  const locale = useApp(s => s.locale)
  // One or two points come back as four or five bars, because empty ones are appended. The colour,
  // the axis and the key therefore work on this list and not on chartData.
  const bars = leverageBars(chartData, locale).map(bar => ({ ...bar, color }))
  const values = bars.map(({ value }) => value)
  return (
    <BarChart
      key={bars.length}
      title={title}
      bars={bars}
      axis={areaAxis(values, value => formatYLabel(value, ' m'))}
      fits
      barWidth={6}
      gap={1}
      radius={10}
    />
  )
})
