import { addNumberSeparator, deleteZeroFromHead, formatAcGroupText, getAccCommission, valueCalculate } from './format'
import { KEEP_ZERO_TRAILING, round } from './round'

test.each([
  { value: 1.2, digits: 2, number: 1.2, text: '1.20' },
  { value: 1.1, digits: 5, number: 1.1, text: '1.10000' },
  { value: 150, digits: 3, number: 150, text: '150.000' },
  { value: 1.005, digits: 2, number: 1.01, text: '1.01' },
  { value: -0.004, digits: 2, number: 0, text: '0.00' },
  { value: 1e-7, digits: 8, number: 1e-7, text: '0.00000010' },
  { value: Number.NaN, digits: 2, number: Number.NaN, text: 'NaN' },
])('$value has $text with $digits decimals', ({ value, digits, number, text }) => {
  expect(round(value, digits)).toBe(number)
  expect(round(value, digits, KEEP_ZERO_TRAILING)).toBe(text)
})

test.each([
  [9876543.219, undefined, '9,876,543.22'],
  [5, { min: 2 }, '5.00'],
  ['abc', { min: 2 }, '0.00'],
  [undefined, {}, '0'],
  [-0.5, undefined, '-0.5'],
  [-1234.5, { min: 2 }, '-1,234.50'],
  [1234.5678, { max: 3 }, '1,234.568'],
  [1234.5678, { max: 0 }, '1,234.57'],
  [100, undefined, '100'],
  [-0.001, undefined, '0'],
])('%p reads %p → %p', (value, options, text) => {
  expect(addNumberSeparator(value, options)).toBe(text)
})

test.each([
  ['add', 0.99, 1, 0.01, undefined, 1],
  ['add', 0.5, 1, 0.01, undefined, 0.51],
  ['add', 1.1, 2, 0.1, undefined, 1.2],
  ['add', 1.1, 9_999_999, 0.00001, 5, 1.10001],
  ['add', 1.1, 9_999_999, 0.00000001, undefined, 1.10000001],
  ['add', 1.25, 9, 1, undefined, 2.3],
  ['add', 1.25, 9, 1, 0, 2],
  ['minus', 0.01, 0.01, 0.01, undefined, 0.01],
  ['minus', 0.3, 0, 0.1, undefined, 0.2],
  ['normal', 60, 50, 0.01, undefined, 50],
  ['normal', 0.001, 50, 0.01, undefined, 0.01],
  ['normal', 3, 50, 0.01, undefined, 3],
] as const)('%s: from %d (bound %d, step %d, decimals %p) to %d', (operation, value, bound, step, decimals, result) => {
  expect(valueCalculate(operation, value, bound, step, decimals)).toBe(result)
})

test.each([
  ['0.00012', '12'],
  ['1.20', '120'],
  ['0.35', '35'],
  ['0.00', ''],
])('a spread of %s is "%s" points', (difference, points) => {
  expect(deleteZeroFromHead(difference)).toBe(points)
})

test.each(['CCC', 'CFD'])('a link names its four commissions in order, 0 where none is set (%s)', name => {
  const settings = [
    { key: 'COMMISSION_OIL', value: 12 },
    { key: 'COMMISSION_OIL', value: 5 },
    { key: `COMMISSION_${name}`, value: '4' },
    { key: 'COMMISSION_FX', value: null },
  ]
  expect(getAccCommission(settings)).toBe('FX:0;BUL:0;CCC:4;OIL:12')
})

test.each([
  ['STD', 'Standard'],
  ['CENT-STD', 'CENT-STD'],
  ['GOLD', ''],
])('the account group %s is called "%s"', (group, name) => {
  expect(formatAcGroupText(group)).toBe(name)
})
