/** A value axis: sections of one step each, above and below zero. */
export type Axis = {
  step: number
  above: number
  below?: number
  /** The text beside a section's line. */
  labelOf: (value: number) => string
}

/**
 * The first digit of the largest magnitude, at its place, times the factor, rounded up: 876 and 0.3 give 240.
 * It is 0 when no magnitude reaches 1; each caller has its own axis for that case.
 */
export function axisStep(values: readonly number[], factor: number) {
  const largest = Math.floor(values.reduce((most, value) => Math.max(most, Math.abs(value)), 0))
  if (!largest || !Number.isFinite(largest)) return 0
  const [digits = '', power] = largest.toExponential().split('e')
  return Math.ceil(Number((10 ** Number(power) * Number(digits[0]) * factor).toPrecision(12)))
}

/** What is no number is drawn at zero. */
export const drawable = (value: number) => (Number.isFinite(value) ? value : 0)

export type Extent = { sectionHeight: number } | { height: number }
const TALLEST = 420

/** Where values stand, measured from the top. The plot grows beyond the outermost sections to hold every value. */
export function scaleOf({ step, above, below = 0 }: Axis, values: readonly number[], extent: Extent) {
  const top = values.reduce((most, value) => Math.max(most, drawable(value)), above * step)
  const bottom = values.reduce((least, value) => Math.min(least, drawable(value)), -below * step)
  const span = top - bottom || 1
  const height = 'height' in extent ? extent.height : Math.min(TALLEST, (span / step) * extent.sectionHeight)
  return {
    height,
    y: (value: number) => ((top - drawable(value)) / span) * height,
    ticks: Array.from({ length: above + below + 1 }, (_, i) => (above - i) * step),
  }
}
