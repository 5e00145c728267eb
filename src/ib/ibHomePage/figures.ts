// What the dashboard's tiles and charts are given.
import type { ClientTradeShareRow, TeamPerformanceSummary } from '@/core/api/useCommission'
import { pieChartColors } from '@/core/palette'
import { addNumberSeparator } from '@/core/util/format'
import { inDollars } from '@/gateway/profit'
import { type Axis, axisStep, type Slice } from '@/ui/charts'
import { type PerformanceChoice, TEAM_PERFORMANCE_TYPE } from './options'

/**
 * The keys that figuresInDollars converts, in the summary and in monthly rows alike. Counts such
 * as activeClient and volume are left out and pass through unchanged.
 */
const amounts = [
  ...['tradeCommRebate', 'tradeCommRebateTeam', 'tradeVolumeRebate', 'tradeVolumeRebateTeam'],
  ...['deposit', 'withdrawal', 'netDeposit'],
]

/** What accounts in cents bring comes in cents. */
export function figuresInDollars<Figures extends object>(figures: Figures, ccy: string) {
  // Null, undefined and 0 skip the conversion, so tilesOf can still tell a null amount from a
  // missing one.
  const shown = Object.entries(figures).map(([name, figure]) => [
    name,
    figure && amounts.includes(name) ? inDollars(figure, ccy) : figure,
  ])
  // The result is a new object; the figures passed in stay as they were.
  return Object.fromEntries(shown) as Figures
}

/**
 * The default turns a missing summary into six dashes. The order of the array is the order of the
 * tiles.
 */
export function tilesOf(data: TeamPerformanceSummary = {}, type: PerformanceChoice['performanceType']) {
  // Null and undefined both become a dash, but a count of 0 stays "0", which `||` would lose.
  const count = (value?: number | null) => String(value ?? '-')
  /** Null is an amount of nothing; a missing one is unknown. */
  const amount = (value?: number | null) => (value === undefined ? '-' : `$${addNumberSeparator(value)}`)
  // The team's figure is used for TEAM unless it is undefined, when the own one stands in. A null
  // team figure does count and reads $0.
  const earned = (own?: number | null, team?: number | null) =>
    amount(type === TEAM_PERFORMANCE_TYPE.TEAM && team !== undefined ? team : own)
  return [
    { title: 'activeClients', icon: 'copyTrade', text: count(data.activeClient) },
    { title: 'volume', icon: 'chart', text: count(data.volume) },
    { title: 'fixedCommission', icon: 'chart', text: earned(data.tradeCommRebate, data.tradeCommRebateTeam) },
    { title: 'rebateCommission', icon: 'percent', text: earned(data.tradeVolumeRebate, data.tradeVolumeRebateTeam) },
    { title: 'deposits', icon: 'deposit', text: amount(data.deposit) },
    { title: 'withdrawals', icon: 'withdraw', text: amount(data.withdrawal) },
  ] as const
}

/**
 * Columns can go below zero, so this axis also counts steps downwards: for a lowest value of -301
 * and a step of 300 it takes ceil(301 / 300) = 2.
 */
export function columnAxis(values: readonly number[]): Axis {
  const labelOf = (value: number) => (value >= 1e7 ? `${(value / 1e6).toFixed(2)}m` : String(Math.round(value)))
  if (!values.length) return { step: 40, above: 3, labelOf }
  // A step of 0 or NaN becomes 40 here, because the count of steps below divides by it.
  const step = axisStep(values, 0.3) || 40
  const lowest = Math.min(...values)
  return { step, above: 6, below: lowest < 0 ? Math.ceil(-lowest / step) : 0, labelOf }
}

/**
 * One axis for several lines, so that their heights can be compared.
 */
export function twoLineAxis(...series: (readonly number[])[]): Axis {
  // NaN becomes 0, since a single NaN would make Math.max, and with it the number of steps, NaN.
  const known = series.map(values => values.map(value => value || 0))
  const step = axisStep(known.flat(), 0.5)
  // One decimal of a thousand can't tell steps below 500 apart.
  const labelOf = (value: number) =>
    step < 500 || Math.abs(value) < 1000
      ? `$${addNumberSeparator(value)}`
      : `$${addNumberSeparator(value / 1000, { max: 1 })} K`
  // Has to come before the division: 0.9 / 0 is Infinity, which the `|| 5` below would let
  // through.
  if (!step) return { step: 100, above: 5, labelOf }
  // Takes the top of each line, then the largest of these: 1999 with a step of 500 gives
  // ceil(3.998) = 4 steps.
  const highest = Math.max(...known.map(values => Math.abs(Math.max(...values))))
  return { step, above: Math.ceil(highest / step) || 5, labelOf }
}

/** The largest groups, as many as there are colours. */
export function slicesOf(rows: readonly ClientTradeShareRow[]): Slice[] {
  // The map creates a new array, so the sort doesn't reorder the caller's rows. Rows without a
  // usable volume count as 0 and sink to the end.
  const shares = rows
    .map(({ symbolGroup, volume }) => ({ name: String(symbolGroup ?? ''), value: Number(volume) || 0 }))
    .sort((a, b) => b.value - a.value)
  // Going through the colours instead of the rows limits the slices and ties each colour to a
  // rank. Colours without a row vanish, as flatMap drops empty arrays.
  return pieChartColors.flatMap((color, i) => {
    const own = shares[i]
    if (!own) return []
    // The volume is printed as a percentage as it stands; nothing is divided by a total here.
    const share = `${own.value.toFixed(1)}%`
    return { ...own, color, share, text: own.value > 10 ? share : undefined }
  })
}
