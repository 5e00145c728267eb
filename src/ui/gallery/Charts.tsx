import { colors, pieChartColors } from '@/core/palette'
import { axisStep, BarChart, Donut, LineChart, Rings, Sparkline } from '../charts'
import { Part } from './Part'

const months = ['July', 'August', 'September', 'October', 'November', 'December']
const profits = [410, -260, 876, 0, 1290, -570]
const many = Array.from({ length: 1000 }, (_, i) => 400 * Math.sin(i / 25) + i)
const fill = { opacities: [0.5, 0.2] } as const
const axis = { step: axisStep(profits, 0.3), above: 4, labelOf: (value: number) => value.toFixed(2) }

export const Charts = () => (
  <Part title="Charts">
    <LineChart
      series={[{ values: profits.map(Math.abs), color: colors.green, markColor: colors.green, fill }]}
      labels={months}
      {...{ axis, spacing: 28, height: 150, rules: 'solid', hasVerticals: true, isCurved: true }}
    />
    <LineChart
      series={[
        { values: profits, color: '#5B8FF9' },
        { values: profits.map(value => 300 + value / 2), color: '#5AD8A6' },
      ]}
      labels={months.map(month => month.slice(0, 3))}
      {...{ axis, axisSide: 'right', spacing: 28, height: 150, rules: 'none', hasVerticals: true }}
    />
    {[many, [500], []].map(values => (
      <LineChart
        key={values.length}
        title={`${values.length} points`}
        series={[{ values, color: colors.red, fill }]}
        labels={values.map((_, i) => (i % 20 ? undefined : `Day ${i + 1}`))}
        {...{ axis, spacing: 5, thickness: 3 }}
      />
    ))}
    <BarChart
      title="Monthly"
      bars={profits.map((value, i) => ({ value, label: months[i], color: value > 0 ? colors.green : colors.red }))}
      axis={{ ...axis, below: 2 }}
      gap={15}
    />
    <BarChart bars={many.map(value => ({ value, color: colors.blue }))} axis={axis} barWidth={6} gap={1} />
    <Sparkline values={profits} color={colors.green} fill={fill} width={120} height={40} />
    <Donut
      slices={[46, 28, 18, 8].map((value, i) => ({
        value,
        color: pieChartColors[i] ?? colors.grey,
        name: months[i] ?? '',
        text: value > 10 ? `${value.toFixed(1)}%` : undefined,
      }))}
    />
    <Rings rings={[0, 0.45, 0.8].map((share, i) => ({ share, color: pieChartColors[i] ?? colors.grey }))} />
  </Part>
)
