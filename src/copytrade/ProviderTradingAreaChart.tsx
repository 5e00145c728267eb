/*
 * Draws monthly fees as a filled curve: amounts become hundredths through `held`, and
 * `amountLabel` divides them again for the axis.
 */
import { colors } from '@/core/palette'
import { useApp } from '@/core/state'
import { LineChart } from '@/ui/charts'
import { amountLabel, areaAxis, held } from './axes'
import { type MonthlyValue, monthName } from './months'
import { useTrend } from './useTrend'

type Props = {
  /** From `fillToSixMonths`. */
  months: readonly MonthlyValue[]
  /** The whole fee income, which decides the colour. */
  total: number
}

/**
 * Rings the marks whenever the line's colour isn't the palette's green.
 */
const RED_RING = '#FF455D'

/** A provider's performance fees, month by month. */
export function ProviderTradingAreaChart({ months, total }: Props) {
  const locale = useApp(s => s.locale)
  const { colorOf, fillOf } = useTrend()
  // One colour for the whole curve, taken from the total, so a single month's sign doesn't change
  // it.
  const color = colorOf(total)
  // A missing value is held as 0, which keeps values and labels paired by index.
  const values = months.map(({ value }) => held(value))
  return (
    <LineChart
      series={[{ values, color, fill: fillOf(0.7, 0.4), markColor: color === colors.green ? color : RED_RING }]}
      labels={months.map(({ time }) => monthName(time, locale))}
      axis={areaAxis(values, amountLabel)}
      height={150}
      spacing={months.length > 6 ? 50 : 0}
      rules="solid"
      hasVerticals
      isCurved
    />
  )
}
