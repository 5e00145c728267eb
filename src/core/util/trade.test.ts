import { CMD } from './orderCodes'
import { appendPriceSymbol, getAmountOfIncrease, getPriceRange, getTextColor, tradeInputHasError } from './trade'

const quote = { ask: 1.1005, bid: 1.1003, point: 0.00001, digits: 5, limitStopLevel: 30 }

test('take-profit and stop-loss keep their distance from the market, or from the order price', () => {
  expect(getPriceRange(quote)).toEqual({ buy: { high: 1.1008, low: 1.1002 }, sell: { high: 1.1, low: 1.1006 } })
  expect(getPriceRange(quote, 1.2)).toEqual({ buy: { high: 1.2003, low: 1.1997 }, sell: { high: 1.1997, low: 1.2003 } })
  expect(tradeInputHasError('1.5', 9_999_999, getPriceRange({ ask: 1, digits: 5 }).buy.high)).toBe(false)
})

test.each([
  ['0.01', false],
  ['50', false],
  ['0.3', false],
  ['1.1', false],
  ['50.01', true],
  ['0.005', true],
  ['1.234', true],
  ['0', true],
  ['abc', false],
  ['', false],
  [undefined, false],
])('a lot of %p (0.01 to 50 by 0.01) is wrong: %p', (input, isWrong) => {
  expect(tradeInputHasError(input, 50, 0.01, 0.01)).toBe(isWrong)
})

test('steps count from 0, and 0 is wrong whatever the minimum', () => {
  expect(tradeInputHasError('0.3', 10, 0.1, 0.1)).toBe(false)
  expect(tradeInputHasError('0.7', 10, 0.25, 0.5)).toBe(true)
  expect(tradeInputHasError('0', 10, 0)).toBe(true)
})

test.each([
  { now: 101.2345, closed: 100, increaseNumber: 1.23, backgroundColor: '#fbe4e5' },
  { now: 99, closed: 100, increaseNumber: -1, backgroundColor: '#e4f4e9' },
  { now: 100.001, closed: 100, increaseNumber: 0, backgroundColor: '#d5d4d4' },
  { now: 100, closed: undefined, increaseNumber: 0, backgroundColor: '#d5d4d4' },
  { now: undefined, closed: 100, increaseNumber: 0, backgroundColor: '#d5d4d4' },
])('from $closed to $now the day has changed by $increaseNumber %', ({ now, closed, ...expected }) => {
  const ystPrice = closed ? { GOLD: { bid: closed, ask: closed } } : {}
  const { increaseNumber, increaseStyle } = getAmountOfIncrease({
    isDark: false,
    ystPrice,
    symbolData: { symbol: 'GOLD', bid: now, ask: now },
  })
  expect({ increaseNumber, backgroundColor: increaseStyle.backgroundColor }).toEqual(expected)
})

test.each([
  [0, '+0'],
  [-0.004, '+0'],
  [1.5, '+1.5'],
  [-2.345, '-2.35'],
])('%p is shown as %s', (value, text) => {
  expect(appendPriceSymbol(value, 2)).toBe(text)
})

test('an order has the up colour when it buys', () => {
  expect([CMD.BUY, CMD.SELL, CMD.BUY_STOP_PENDING, CMD.SELL_LIMIT_PENDING].map(cmd => getTextColor(cmd))).toEqual([
    '#E30E18',
    '#18A93E',
    '#E30E18',
    '#18A93E',
  ])
})
