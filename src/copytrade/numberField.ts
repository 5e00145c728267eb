import { asTyped } from '@/core/util/typed'
import { checkNumberOnly } from '@/core/util/validate'

/**
 * What a number field holds after a change: digits with at most one point, or nothing. A comma is that point, and one
 * blank is dropped. Any other change gives `undefined`, and the field keeps its text.
 */
export function typedNumber(typed: string, { decimals = Number.POSITIVE_INFINITY } = {}) {
  const text = asTyped(typed).replace(' ', '')
  const isRight = text === '' || (checkNumberOnly(text) && (text.split('.')[1] ?? '').length <= decimals)
  return isRight ? text : undefined
}

export const isAboveZero = (text: string) => Number(text) > 0
