import type { KLineData } from 'klinecharts'
import { toBars, toDate, toPeriod } from './bars'
import { averageTrueRange, standardDeviation, williamsR } from './formulas'

test('bars are put in order, doubles and what is no bar are left out', () => {
  const bar = { timestamp: 2, open: 1, high: 3, low: 0, close: 2 }
  const given = [bar, { timestamp: 1, close: 5 }, { ...bar, close: 9 }, null, { timestamp: 3 }, { close: 1 }, 'x']
  expect(toBars(given)).toEqual([
    { timestamp: 1, open: 5, high: 5, low: 5, close: 5 },
    { ...bar, close: 9 },
  ])
})

test.each([
  [1000, 'second', 1],
  [900_000, 'minute', 15],
  [604_800_000, 'week', 1],
  [2_592_000_000, 'month', 1],
  ['x', 'minute', 1],
])('a bar of %s ms', (ms, type, span) => expect(toPeriod(ms)).toEqual({ type, span }))

test.each([
  ['2026-11-30T22:00Z', 'YYYY-MM', '2026-12'], // midnight in the server's winter
  ['2026-06-30T21:00Z', 'YYYY-MM-DD HH:mm', '2026-07-01'],
  ['2026-07-01T00:00Z', 'YYYY-MM-DD', '2026-07-01'],
])('a bar that begins at %s is called by the server’s date', (time, template, date) =>
  expect(toDate(Date.parse(time), template)).toBe(date),
)

const bars = Array.from({ length: 16 }, (_, i): KLineData => {
  const close = i % 2 ? 12 : 10
  return { timestamp: i, open: 11, high: close + 1, low: close - 1, close }
})
test.each([
  ['%R', williamsR, 7, 7, -25],
  ['SD', standardDeviation, 14, 14, 1],
  ['ATR', averageTrueRange, 13, 13, (2 + 13 * 3) / 14],
])('%s is 0 until there are enough bars', async (_, indicator, zeros, at, value) => {
  const values = (await indicator.calc(bars, {} as never)) as { value: number }[]
  expect(values.slice(0, zeros)).toEqual(Array(zeros).fill({ value: 0 }))
  expect(values[at]?.value).toBeCloseTo(value)
})
