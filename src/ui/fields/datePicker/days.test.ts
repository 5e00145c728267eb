import { dayOf, daysOf, endOf, isReal, startOf, textOf, withPart } from './days'

test.each([
  { from: '2024-03-31', part: { month: 4 }, to: '2024-04-01' },
  { from: '2024-02-29', part: { year: 2023 }, to: '2023-02-01' },
  { from: '2024-02-29', part: { month: 3 }, to: '2024-03-29' },
  { from: 'no date', part: { year: 2024 }, to: '' },
])('$from with $part is $to', ({ from, part, to }) => {
  expect(textOf(withPart(dayOf(`${from}T12:00:00`), part))).toBe(to)
})

test('a date that could not be read becomes one once year and month are chosen', () => {
  expect(textOf(withPart(withPart(dayOf('no date'), { year: 2024 }), { month: 5 }))).toBe('2024-05-01')
})

test('the days follow the month, and a day lasts from its first to its last millisecond', () => {
  expect([2, 4, 5].map(month => daysOf({ year: 2023, month }).length)).toEqual([28, 30, 31])
  const day = { year: 2024, month: 3, day: 5 }
  expect(new Date(startOf(day) ?? '').getTime()).toBe(new Date(2024, 2, 5).getTime())
  expect(new Date(endOf(day) ?? '').getTime()).toBe(new Date(2024, 2, 6).getTime() - 1)
  expect([isReal({ year: 2024, month: 4, day: 31 }), startOf({ year: 2024 })]).toEqual([false, undefined])
})
