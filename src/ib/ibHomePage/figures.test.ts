/*
 * Checks the dashboard's pure helpers: tile texts, axes and their labels, donut slices and the
 * periods of the date chips. Tables of inputs go straight into the functions, without rendering or
 * a store, and the periods get a fixed clock.
 */
import dayjs from 'dayjs'
import { FILTER_BY } from '@/core/constants'
import { columnAxis, slicesOf, tilesOf, twoLineAxis } from './figures'
import { periodOf } from './options'

const summary = { activeClient: 1200, volume: null, tradeCommRebate: 1234.567, tradeCommRebateTeam: 2000 }
// The cases tell null from missing: a null deposit reads $0, a missing withdrawal reads a dash,
// and a null volume is a dash because it is a count. For TEAM the second commission has no team
// figure, so the own 7 stands in.
test.each([
  [undefined, 'PERSONAL', '- - - - - -'],
  [{ ...summary, deposit: null }, 'PERSONAL', '1200 - $1,234.57 - $0 -'],
  [{ ...summary, tradeVolumeRebate: 7 }, 'TEAM', '1200 - $2,000 $7 - -'],
] as const)('the tiles of %j for %s read %s', (data, type, texts) => {
  expect(
    tilesOf(data, type)
      .map(({ text }) => text)
      .join(' '),
  ).toBe(texts)
})

// In the fourth case the NaN spoils both the step and the lowest value, so the axis falls back to
// 40 with nothing below zero, despite the -70.
test.each([
  [[87], { step: 24, above: 6, below: 0 }],
  [[1999, -301], { step: 300, above: 6, below: 2 }],
  [[0.5], { step: 40, above: 6, below: 0 }],
  [[500, -70, Number.NaN], { step: 40, above: 6, below: 0 }],
  [[], { step: 40, above: 3 }],
])('columns of %j stand on %j', (values, axis) => expect(columnAxis(values)).toMatchObject(axis))

// In the third case the highest value of both lines is 0, which needs no steps, so the default of
// 5 applies.
test.each([
  [[87], [3], { step: 40, above: 3 }],
  [[5], [1999], { step: 500, above: 4 }],
  [[0, -300], [0, 0], { step: 150, above: 5 }],
  [[0.2], [0.9], { step: 100, above: 5 }],
])('lines of %j and %j stand on %j', (first, second, axis) => expect(twoLineAxis(first, second)).toMatchObject(axis))

// The axis for 950 has a step below 500 and writes 1350 in full; the one for 1999 has a step of
// 500 and shortens 1500 to thousands.
test('axis labels', () => {
  expect([9e6, 12e6, -3e7].map(columnAxis([1]).labelOf)).toEqual(['9000000', '12.00m', '-30000000'])
  expect([0, 450, 900, 1350].map(twoLineAxis([950]).labelOf)).toEqual(['$0', '$450', '$900', '$1,350'])
  expect([0, 500, 1500, 1_200_000].map(twoLineAxis([1999]).labelOf)).toEqual(['$0', '$500', '$1.5 K', '$1,200 K'])
})

// Of 25 groups the two large ones and the 18 from 2.2 down to 0.5 remain. The limit is tested on
// the unrounded volume: 10.04 has a text although it reads 10.0%, while exactly 10 has none.
test('the donut has the twenty largest groups, and texts on those above 10 %', () => {
  const volumes = [...Array.from({ length: 23 }, (_, i) => i / 10), 10, 10.04]
  const slices = slicesOf(volumes.map(volume => ({ symbolGroup: `G${volume}`, volume })))
  expect(slices.slice(0, 2).map(({ name, text }) => [name, text])).toEqual([
    ['G10.04', '10.0%'],
    ['G10', undefined],
  ])
  expect([slices.length, slices.at(-1)?.value]).toEqual([20, 0.5])
})

// The clock stands on the 31st, after a shorter month in a leap year, to catch a month calculation
// that spills over.
test.each([
  ['TODAY', '2024-03-31 09:30', '2024-03-31 09:30'],
  ['CURRENT_MONTH', '2024-03-01 00:00', '2024-03-31 23:59'],
  ['LAST_MONTH', '2024-02-01 00:00', '2024-02-29 23:59'],
  ['CURRENT_YEAR', '2024-01-01 00:00', '2024-03-31 09:30'],
  ['LAST_YEAR', '2023-01-01 00:00', '2023-12-31 23:59'],
] as const)('%s is from %s to %s', (chip, ...ends) => {
  const period = periodOf(FILTER_BY[chip], dayjs('2024-03-31T09:30'))
  expect(Object.values(period).map(end => dayjs(end).format('YYYY-MM-DD HH:mm'))).toEqual(ends)
})
