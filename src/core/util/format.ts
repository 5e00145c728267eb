import { missingI18nText, translator } from '@/i18n'
import { decimalsOf, KEEP_ZERO_TRAILING, round } from './round'

/** An amount with commas between thousands, and up to two decimals unless told otherwise: "9,876,543.22". */
export function addNumberSeparator(value: unknown, { min = 0, max }: { min?: number; max?: number } = {}) {
  const number = Number(value)
  const rounded = round(Number.isFinite(number) ? number : 0, max || 2, KEEP_ZERO_TRAILING)
  const point = rounded.indexOf('.')
  // By places, not by patterns: an export writes tens of thousands.
  let end = rounded.length
  while (rounded[end - 1] === '0' && end > point) end -= 1
  const decimals = rounded.slice(point + 1, end).padEnd(min, '0')
  const first = rounded[0] === '-' ? 1 : 0
  let whole = rounded.slice(0, point)
  for (let at = point - 3; at > first; at -= 3) whole = `${whole.slice(0, at)},${whole.slice(at)}`
  return decimals ? `${whole}.${decimals}` : whole
}

/**
 * What a press on the plus or minus button of a price or lot input gives: one step further, rounded, and never past
 * the bound. "normal" brings a typed value between the step (least) and the bound (most).
 */
export function valueCalculate(
  operation: 'add' | 'minus' | 'normal',
  value: number,
  bound: number,
  step: number,
  decimals?: number,
) {
  const places = decimals || decimalsOf(step) || (decimals === 0 ? 0 : 1)
  if (operation === 'normal') return value > bound ? bound : Math.max(value, step)
  if (operation === 'minus') return value <= bound || value - step <= bound ? bound : round(value - step, places)
  if (operation === 'add') return value >= bound || value + step >= bound ? bound : round(value + step, places)
  return value
}

/** One unit of a number's last decimal: 0.0001 for 1.2345, and 1 for whole numbers. */
export const roundToMinimunValue = (value: number) => Number(`1e-${decimalsOf(value)}`)

/** A price difference in points, from its text with all the symbol's decimals: "0.00012" gives "12". */
export const deleteZeroFromHead = (text: string) => text.replaceAll('.', '').replace(/^0+/, '')

/** The commissions of an account-opening link, in the one form that its readers take apart again. */
export function getAccCommission(settings: readonly { key: string; value?: string | number | null }[]) {
  const of = (name: string) => settings.find(({ key }) => key === `COMMISSION_${name}`)?.value || 0
  // A broker's link calls the CFD fee otherwise than the company's own terms.
  return `FX:${of('FX')};BUL:${of('BUL')};CCC:${of('CCC') || of('CFD')};OIL:${of('OIL')}`
}

/** The name of an account group such as "STD"; empty for a group that isn't offered. */
export function formatAcGroupText(group: string) {
  const text = translator.lookUp(`ibCommon.accountGroup.${group.toLowerCase()}`)
  return text.includes(missingI18nText) ? '' : text
}
