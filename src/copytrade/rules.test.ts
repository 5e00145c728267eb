/*
 * Pins down the calculation and text rules of copy trading with tables of input and expected
 * result. The functions are called directly, without a screen; where a result depends on the
 * language or the date, the test sets it first. Chart values pass through `held`, which turns
 * amounts into hundredths, before they reach the axes.
 */
import { translator } from '@/i18n'
import { amountLabel, areaAxis, barAxis, formatYLabel, held } from './axes'
import { followMethodtype, riskSubscriptionAction, riskTradingAction } from './codes'
import { fillToSixMonths, monthName } from './months'
import { typedNumber } from './numberField'
import { formatContent } from './terms/formatContent'

// undefined means that the typing is refused, while '' is a valid empty field. A comma becomes a
// point and a grouping space is dropped.
test.each([
  ['0,1', '0.1'],
  ['1 000', '1000'],
  ['5.', '5.'],
  ['007', '007'],
  ['', ''],
  [' ', ''],
  ['1 0 0', undefined],
  ['.5', undefined],
  ['1.2,3', undefined],
  ['-1', undefined],
  ['1e3', undefined],
])('a number field takes %j as %j', (typed, text) => expect(typedNumber(typed)).toBe(text))

test('a fee has two decimals at most', () => {
  expect(['12,55', '12.555'].map(text => typedNumber(text, { decimals: 2 }))).toEqual(['12.55', undefined])
})

test('a rule on a total offers fewer actions than one on the floating loss', () => {
  const offered = (parameter?: string) =>
    [riskSubscriptionAction(parameter), riskTradingAction(parameter)].map(list => list.map(o => o.value).join())
  const all = ['Keep,Suspend,Unsubscribe', 'KeepAll,CloseAll,CloseUnprofitable,CloseAllUnprofitable']
  expect(offered('TotalProfit')).toEqual(['Suspend,Unsubscribe', 'KeepAll,CloseAll,CloseAllUnprofitable'])
  expect([offered('FloatingLoss'), offered()]).toEqual([all, all])
})

test('titles follow the language', () => {
  // The title is looked up at each call. Had it been fixed on import, the change of locale would
  // not show.
  const english = followMethodtype()[0]?.title
  translator.locale = 'zh_cn'
  expect(followMethodtype()[0]?.title).not.toBe(english)
})

describe('six months at least', () => {
  // Months count from 0, so this is 31 March. Going back a month from a 31st can overflow into the
  // same month again, which the cases would reveal.
  beforeEach(() => void jest.useFakeTimers({ now: new Date(2025, 2, 31) }))
  afterEach(() => void jest.useRealTimers())
  const history = (...times: string[]) => times.map(time => ({ time: `${time}-01T00:00:00Z`, value: 1 }))
  // Months are added before the first given one, and a gap inside the history, as between March
  // and June, stays. Seven months are not cut to six.
  test.each([
    [[], 'lastMonth', 'Sep Oct Nov Dec Jan Feb'],
    [[], 'thisMonth', 'Oct Nov Dec Jan Feb Mar'],
    [history('2024-03', '2024-06'), 'thisMonth', 'Nov Dec Jan Feb Mar Jun'],
    [history(...[1, 2, 3, 4, 5, 6, 7].map(n => `2024-0${n}`)), 'lastMonth', 'Jan Feb Mar Apr May Jun Jul'],
  ] as const)('%#', (given, end, names) => {
    const months = fillToSixMonths(given, end)
    expect(months.map(({ time }) => monthName(time, 'en').slice(0, 3)).join(' ')).toBe(names)
    expect(months.filter(({ value }) => value)).toEqual(given)
  })
})

// 8.76 is held as 876, and four steps of 240 reach 960, just above it.
test.each([
  [[1.25, 3.4, 8.76], 240, 4],
  [[250_000.75], 6_000_000, 5],
  [[-5, -1], 150, 1],
  [[-5, 0], 150, 5],
  [[0.009, 0], 100, 5],
  [[], 100, 5],
])('the area of %j has a step of %d, %d times', (values, step, above) =>
  expect(areaAxis(values.map(held), amountLabel)).toMatchObject({ step, above }),
)

// 12.34 and -5.67 are held as 1234 and -567: five steps of 300 cover the first, two the second.
test.each([
  [[12.34, -5.67], 300, 5, 2],
  [[-1.2, -0.3], 30, 1, 4],
  [[0, 0], 40, 1, 0],
  [[], 40, 3, 0],
])('bars of %j have a step of %d, %d above and %d below', (values, step, above, below) =>
  expect(barAxis(values.map(held))).toMatchObject({ step, above, below }),
)

test('axis labels', () => {
  // Shortening begins at 1e8 and rounds, so 2.5e8 becomes '3m'. Negative amounts are written out.
  expect([99_999_999, 1e8, 2.5e8, -2e8].map(amountLabel)).toEqual(['999999.99', '1m', '3m', '-2000000.00'])
  const history = [27, 1000, 10_000, 123.45, -5, 3.2e6].map(value => formatYLabel(held(value)))
  expect(history).toEqual(['27.00', '1000.00', '10000', '123', '-5.00', '3m'])
  expect(formatYLabel(3.2e8, ' m')).toBe('3 m')
})

// An empty point ends the one before it, so the lines after it are paragraphs. In a line with both
// markers the header wins and the other marker stays in its text.
test.each([
  ['', []],
  ['#point# a\r\nb\r\n\r\nc', ['point: a b c']],
  ['#point#a\n#header# T\nx', ['point: a', 'header: T', 'paragraph: x']],
  ['#point#a\n#point#\nx\ny', ['point: a', 'paragraph: x', 'paragraph: y']],
  ['a #header# b #point#', ['header: a  b #point#']],
])('terms %j', (content, blocks) =>
  expect(formatContent(content).map(({ kind, text }) => `${kind}: ${text}`)).toEqual(blocks),
)

test('the axis of a history names its losses too', () =>
  expect(areaAxis([-500, -100], amountLabel)).toMatchObject({ step: 150, above: 1, below: 4 }))
