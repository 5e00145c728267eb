// Charts hold their values in hundredths, so that whole steps carry two decimals.
import { KEEP_ZERO_TRAILING, round } from '@/core/util/round'
import { type Axis, axisStep } from '@/ui/charts'

const FACTOR = 0.3
const MILLION = 1_000_000

/** Free of the product's rounding error, which would add a section: 1.1 is held as 110. */
export const held = (value?: number | null) => round((Number(value) || 0) * 100, 6)

const inMillions = (value: number, unit: string) => `${Math.round(value / MILLION)}${unit}`

/** Two decimals, and whole millions. */
export function amountLabel(heldValue: number) {
  const value = heldValue / 100
  return value >= MILLION ? inMillions(value, 'm') : round(value, 2, KEEP_ZERO_TRAILING)
}

/** The same for a history, whose long numbers lose their decimals. */
export function formatYLabel(heldValue: number, unit: 'm' | ' m' = 'm') {
  const value = heldValue / 100
  if (value >= MILLION) return inMillions(value, unit)
  return round(value, String(value).length >= 5 ? 0 : 2, KEEP_ZERO_TRAILING)
}

const sectionsBelow = (values: readonly number[], step: number) =>
  Math.ceil(values.reduce((deepest, value) => Math.max(deepest, -value), 0) / step)

/** Above zero as many sections as the largest value's magnitude needs, and below it those of the deepest loss. */
export function areaAxis(values: readonly number[], labelOf: Axis['labelOf']): Axis {
  const step = axisStep(values, FACTOR)
  if (!step) return { step: 100, above: 5, labelOf }
  const largest = values.reduce((most, value) => Math.max(most, value))
  return { step, above: Math.ceil(Math.abs(largest) / step) || 5, below: sectionsBelow(values, step), labelOf }
}

/** Sections on both sides of zero, and at least one above. */
export function barAxis(values: readonly number[]): Axis {
  if (!values.length) return { step: 40, above: 3, below: 0, labelOf: amountLabel }
  const step = axisStep(values, FACTOR) || 40
  const above = Math.ceil(Math.max(0, ...values) / step) || 1
  return { step, above, below: sectionsBelow(values, step), labelOf: amountLabel }
}
