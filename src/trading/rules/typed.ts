// What users type into the fields for lots and prices. The text stays as typed, and a number is sent only when the
// whole text is that number, so that nobody trades 1.2 after typing "1.2.3".
import Big from 'big.js'
import { valueCalculate } from '@/core/util/format'

/** The number that the whole text is; nothing for an empty text, "." or "1e3". */
export const numberOf = (text: string) => (/^(\d+\.?\d*|\.\d+)$/.test(text.trim()) ? Number(text) : undefined)

/** A number as a field shows it: 0.0000001, not 1e-7. */
export const textOf = (value: number) => (Number.isFinite(value) ? new Big(value).toFixed() : '')

/** "unfinished" is a lone point: no error yet, and nothing to send. */
export type FieldState = 'empty' | 'unfinished' | 'wrong' | 'right'

/** A field shows its error when it is "wrong". What must be filled in counts when it is "right". */
export function check(text: string, accepts: (value: number) => boolean): FieldState {
  if (!text.trim()) return 'empty'
  if (text.trim() === '.') return 'unfinished'
  const value = numberOf(text)
  return value !== undefined && accepts(value) ? 'right' : 'wrong'
}

/** For a field that may stay empty. */
export const isRightOrEmpty = (state: FieldState) => state === 'right' || state === 'empty'

export type Steps = {
  step: number
  /** Minus stops here. */
  least: number
  /** Plus stops here. */
  most: number
  /** What the first press on an empty field gives; nothing leaves it empty. */
  fromEmpty?: { add?: number; minus?: number }
  /** Decimals of the result; those of the step when absent. */
  digits?: number
}

/** The field's text after a press on plus ("add") or minus. A text that is no number counts as empty; without a step a number stays. */
export function stepped(operation: 'add' | 'minus', text: string, steps: Steps) {
  const { step, least, most, fromEmpty, digits } = steps
  const value = numberOf(text)
  if (value !== undefined && !step) return text
  const next =
    value === undefined
      ? fromEmpty?.[operation]
      : valueCalculate(operation, value, operation === 'add' ? most : least, step, digits)
  return next === undefined ? text : textOf(next)
}
