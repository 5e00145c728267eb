/*
 * Charts the months of an IB's performance, with a selector for what to compare. The company
 * decides which kinds are offered; a single quantity goes to a column chart and a pair to a chart
 * with two lines. Both charts use the same month labels and count a missing figure as 0.
 */
import dayjs from 'dayjs'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { MonthlyPerformanceRow } from '@/core/api/useCommission'
import { COMPANY_TYPE } from '@/core/constants'
import { colors, flex } from '@/core/palette'
import { authStore, currentCompany } from '@/core/state'
import { getMomentLocaleString } from '@/core/util/locale'
import { textsOf, translator } from '@/i18n'
import { CustomText, useWidth } from '@/ui'
import { BarChart, LineChart } from '@/ui/charts'
import type { Loaded } from './dashboard'
import { CardSelector, FiguresCard, NoFigures } from './FiguresCard'
import { columnAxis, twoLineAxis } from './figures'

const t = textsOf('ibHome')

/** Each is also the key of its title. */
type MonthlyChartKind = 'volume' | 'commissionAndNetDeposit' | 'commissionAndRebate' | 'netDeposit'
/**
 * A function, not a constant, so that the company is read when the card mounts and not when the
 * module loads.
 */
const kindsOfCompany = (): MonthlyChartKind[] =>
  currentCompany(authStore.getState()) === COMPANY_TYPE.KP
    ? ['volume', 'commissionAndNetDeposit']
    : ['volume', 'commissionAndRebate', 'netDeposit']

type Props = { data: Loaded<MonthlyPerformanceRow>; homepageDataLoading: boolean; onRetry: () => unknown }

export function IBHomeMonthlyPerformance({ data, homepageDataLoading, onRetry }: Props) {
  // Passed uncalled: React runs it once, on mounting, so the kinds stay the same for the life of
  // the card.
  const [kinds] = useState(kindsOfCompany)
  // 'volume' is in the list of either company, so the first choice is valid for both.
  const [kind, setKind] = useState<MonthlyChartKind>('volume')
  // The failed state draws nothing here, because the frame is told of it through `hasFailed`. In
  // the last branch only 'volume' and 'netDeposit' are left, which are also names of fields in a
  // row, so the kind itself serves as `yField`.
  return (
    <FiguresCard
      title={t('monthlyPerformance')}
      isLoading={homepageDataLoading}
      hasFailed={data === 'failed'}
      onRetry={onRetry}
    >
      <CardSelector data={kinds.map(value => ({ title: t(value), value }))} value={kind} onPress={setKind} />
      {data === 'failed' ? null : !data.length ? (
        <NoFigures />
      ) : kind === 'commissionAndNetDeposit' ? (
        <IbHomeDualAxesChart chartData={data} yField="tradeVolumeRebate" yField2="netDeposit" />
      ) : kind === 'commissionAndRebate' ? (
        <IbHomeDualAxesChart chartData={data} yField="tradeCommRebate" yField2="tradeVolumeRebate" />
      ) : (
        <IbHomeColumnChart chartData={data} yField={kind} />
      )}
    </FiguresCard>
  )
}

/**
 * The rows count months from 1 and Date counts them from 0: year 2026 with month 1 becomes new
 * Date(2026, 0), which is January.
 */
const monthOf = ({ year, month }: MonthlyPerformanceRow) =>
  getMomentLocaleString(dayjs(new Date(year, month - 1)), translator.locale, 'MMM')

type ChartProps<Field> = { chartData: MonthlyPerformanceRow[]; yField: Field }

function IbHomeColumnChart({ chartData, yField }: ChartProps<'volume' | 'netDeposit'>) {
  const color = colors.ibModeBtnPrimaryColor
  // A month without a figure keeps its place as a bar of 0, so the labels stay in step.
  const bars = chartData.map(row => ({ value: row[yField] ?? 0, label: monthOf(row), color }))
  return <BarChart startsAtEnd bars={bars} barWidth={10} gap={15} axis={columnAxis(bars.map(({ value }) => value))} />
}

/**
 * Maps a field to the key of its text, as the two can differ: tradeVolumeRebate is labelled by
 * 'rebateCommission'.
 */
const legends = {
  tradeCommRebate: 'fixedCommission',
  tradeVolumeRebate: 'rebateCommission',
  netDeposit: 'netDeposit',
} as const
type LineField = keyof typeof legends

function IbHomeDualAxesChart({ chartData, yField, yField2 }: ChartProps<LineField> & { yField2: LineField }) {
  const { width, onLayout } = useWidth()
  const lineOf = (field: LineField, color: string) => ({
    color,
    legend: t(legends[field]),
    values: chartData.map(row => row[field] ?? 0),
  })
  // The colours serve as React keys in the legend too, so the two lines need different ones.
  const series = [lineOf(yField, '#5B8FF9'), lineOf(yField2, '#5AD8A6')]
  // Both lines are measured on one axis, built from the values of the two together. The spacing
  // shares the width less 30 among six steps: 360 gives 55. A width under 30 would make it
  // negative, so it stops at 0.
  return (
    <View onLayout={onLayout} style={styles.chart}>
      <View style={styles.legend}>
        {series.map(({ color, legend }) => (
          <View key={color} style={flex.row}>
            <View style={[styles.sample, { backgroundColor: color }]} />
            <CustomText tone="light" size="xs">
              {legend}
            </CustomText>
          </View>
        ))}
      </View>
      <LineChart
        startsAtEnd
        series={series}
        labels={chartData.map(monthOf)}
        axis={twoLineAxis(...series.map(({ values }) => values))}
        axisSide="right"
        rules="none"
        hasVerticals
        height={150}
        spacing={Math.max(0, (width - 30) / 6)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  chart: { gap: 8 },
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
  sample: { width: 14, height: 2, marginRight: 6 },
})
