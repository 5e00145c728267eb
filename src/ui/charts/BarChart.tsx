import { Path } from 'react-native-svg'
import { Plot, type PlotProps } from './Plot'
import { toldOf } from './told'

type Bar = { value: number; color: string; label?: string }

type Props = PlotProps & {
  bars: readonly Bar[]
  /** Without it the bars share the width. With it, few bars spread over the width, and many scroll. */
  barWidth?: number
  /** Many bars grow narrower instead of scrolling. */
  fits?: boolean
  /** The least space between two bars. */
  gap: number
  /** Of the corners at a bar's far end. */
  radius?: number
}

const WIDEST = 48

/** Bars above and below zero, in sections that are 30 high. */
export function BarChart({ bars, barWidth, fits, gap, radius = 5, ...plot }: Props) {
  const layoutOf = (room: number) => {
    const share = room / (bars.length || 1)
    const slot = fits ? share : Math.max((barWidth ?? 4) + gap, share)
    return { x: (i: number) => (i + 0.5) * slot, width: Math.floor(bars.length * slot) }
  }
  return (
    <Plot
      {...plot}
      extent={{ sectionHeight: 30 }}
      values={bars.map(({ value }) => value)}
      count={bars.length}
      labels={bars.map(({ label }) => label)}
      told={toldOf(
        [{ values: bars.map(({ value }) => value) }],
        bars.map(({ label }) => label),
        plot,
      )}
      layoutOf={layoutOf}
      draw={({ x, y, indices }) => {
        const slot = x(1) - x(0)
        const width = barWidth ? Math.min(1, slot / (barWidth + gap)) * barWidth : Math.min(WIDEST, slot - gap)
        return indices.map(i => {
          const { value = 0, color } = bars[i] ?? {}
          return <Path key={i} d={outline(x(i) - width / 2, y(0), y(value), width, radius)} fill={color} />
        })
      }}
    />
  )
}

/** A bar from its foot on the zero line to its rounded end. */
function outline(left: number, foot: number, end: number, width: number, radius: number) {
  const r = Math.min(radius, width / 2, Math.abs(end - foot))
  const bend = end + Math.sign(foot - end) * r
  const right = left + width
  return `M${left} ${foot}V${bend}Q${left} ${end} ${left + r} ${end}H${right - r}Q${right} ${end} ${right} ${bend}V${foot}Z`
}
