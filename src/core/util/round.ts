import Big from 'big.js'

export const CustomRoundingModes = { KEEP_ZERO_TRAILING: 999, 999: 'KEEP_ZERO_TRAILING' } as const
/** Asks `round` for a text with exactly the requested number of decimals, as prices are shown. */
export const { KEEP_ZERO_TRAILING } = CustomRoundingModes

function fixed(number: number, digits: number) {
  const plain = String(number)
  const [whole, decimals = ''] = plain.split('.')
  // Most numbers have no digit too many, and an export writes a hundred thousand of them.
  if (decimals.length <= digits && !plain.includes('e'))
    return digits ? `${whole}.${decimals.padEnd(digits, '0')}` : plain
  return new Big(number).toFixed(digits).replace(/^-(?=[0.]*$)/, '')
}

/** The app's one decimal rounding, halves away from zero: (1.005, 2) is 1.01. */
export function round(value: number | string, digits: number): number
export function round(value: number | string, digits: number, mode: typeof KEEP_ZERO_TRAILING): string
export function round(value: number | string, digits: number, mode?: number) {
  const number = Number(value)
  const text = Number.isFinite(number) ? fixed(number, digits) : String(number)
  return mode === KEEP_ZERO_TRAILING ? text : Number(text)
}

/** How many decimals a number has, written out: 1e-7 has 7. */
export const decimalsOf = (value: number) =>
  Number.isFinite(value) ? (new Big(value).toFixed().split('.')[1]?.length ?? 0) : 0
