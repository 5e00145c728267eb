/*
 * Runs the rules for lots, prices and typed text through the functions that the trading fields
 * call. Most cases send a text through `check` with one of the predicates, or through `stepped`
 * with the matching limits, so that what a field accepts and where its buttons stop are tested
 * against each other. The quote and the lot limits below are shared and never changed; a test that
 * needs other limits spreads them into a new object.
 */
import { asTyped } from '@/core/util/typed'
import {
  acceptsClosingLot,
  acceptsLot,
  check,
  closingSteps,
  edgesOf,
  onStep,
  partOf,
  placeOf,
  priceRule,
  stepped,
  textOf,
} from '.'

/**
 * The level of 10 points of 0.00001 makes a distance of 0.0001, so 1.1 as reference gives the
 * edges 1.0999 and 1.1001. Bid and ask differ by more than that distance, which tells them apart
 * as references.
 */
const quote = { digits: 5, point: 0.00001, limitStopLevel: 10, bid: 1.1, ask: 1.1002 }
const lots = { lotMin: 0.01, lotMax: 50, lotStep: 0.01 }

test.each([
  { text: '1,5', state: 'right', value: 1.5 },
  { text: '.5', state: 'right', value: 0.5 },
  { text: '2.', state: 'right', value: 2 },
  { text: '', state: 'empty' },
  { text: '.', state: 'unfinished' },
  { text: '1.2.3', state: 'wrong' },
  { text: '1,234.5', state: 'wrong' },
  { text: '12abc', state: 'wrong' },
  { text: '1e3', state: 'wrong' },
  { text: '-1', state: 'wrong' },
  { text: '0x10', state: 'wrong' },
])('a typed "$text" is $state', ({ text, state, value }) => {
  // `push` returns the new length, so this predicate accepts whatever it gets and the state
  // depends on the text alone. An empty `read` proves that the predicate was never asked.
  const read: number[] = []
  expect(check(asTyped(text), number => read.push(number) > 0)).toBe(state)
  expect(read).toEqual(value === undefined ? [] : [value])
})

// `near` lies one point on the wrong side of the edge, `last` is the furthest price still
// accepted, and `tooFar` is beyond it: above the largest value, or 0.
test.each([
  ['takeProfit', 'buy', 1.1001, '≥', 1.10009, 9_999_999, 10_000_000],
  ['takeProfit', 'sell', 1.0999, '≤', 1.09991, 0.00001, 0],
  ['stopLoss', 'buy', 1.0999, '≤', 1.09991, 0.00001, 0],
  ['stopLoss', 'sell', 1.1001, '≥', 1.10009, 9_999_999, 10_000_000],
] as const)('the %s of a %s, measured from 1.1', (stop, side, edge, sign, near, last, tooFar) => {
  const rule = priceRule(placeOf[stop][side], edgesOf(quote, side, 1.1), quote.point)
  expect([rule.edge, rule.sign]).toEqual([edge, sign])
  expect([edge, last, near, tooFar].map(rule.accepts)).toEqual([true, true, false, false])
  const isUp = sign === '≥'
  const field = (text: string) => [stepped('minus', text, rule.steps), stepped('add', text, rule.steps)]
  expect(field('')).toEqual([textOf(edge), textOf(edge)])
  // A text that is no number steps like an empty one: both buttons give the edge.
  expect(field('1.2.3')).toEqual([textOf(edge), textOf(edge)])
  // Plus and minus never lead to the wrong side, and back from it onto the edge.
  expect(field(textOf(edge))).toEqual(isUp ? ['1.1001', '1.10011'] : ['1.09989', '1.0999'])
  expect(stepped(isUp ? 'minus' : 'add', '1.1', rule.steps)).toBe(textOf(edge))
})

test('without a reference a buy is measured from the ask, a sell from the bid', () => {
  // 1.1002 ± 0.0001 for the buy, 1.1 ± 0.0001 for the sell.
  expect(edgesOf(quote, 'buy')).toEqual({ below: 1.1001, above: 1.1003 })
  expect(edgesOf(quote, 'sell')).toEqual({ below: 1.0999, above: 1.1001 })
})

test.each([
  ['0.01', 'right'],
  ['0.29', 'right'],
  ['50', 'right'],
  ['0', 'wrong'],
  ['0.015', 'wrong'],
  ['50.01', 'wrong'],
])('a lot of %s is %s', (text, state) => expect(check(text, acceptsLot(lots))).toBe(state))

test('a lot snaps to the nearest step', () => {
  expect([0.123, 0.125, 1].map(lot => onStep(lot, 0.01))).toEqual([0.12, 0.13, 1])
  expect(onStep(0.35, 0.1)).toBe(0.3) // 0.35 / 0.1 lies just below 3.5
})

test('part of a position can be closed, down to a rest below the minimum', () => {
  expect([2, 3, 4].map(n => partOf(1, n, lots))).toEqual([0.5, 0.33, 0.25])
  // Half of 0.01 is half a step and rounds up to 0.01; a third and a quarter round to 0 and are
  // lifted to the minimum.
  expect([2, 3, 4].map(n => partOf(0.01, n, lots))).toEqual([0.01, 0.01, 0.01])
  expect(partOf(0.03, 2, lots)).toBe(0.02)
  // With the minimum at 0.1, a lot of 0.05 passes because closing checks against 0 instead; 0
  // itself still fails.
  const limits = { ...lots, lotMin: 0.1 }
  const stateOf = (text: string) => check(text, acceptsClosingLot(0.5, limits))
  expect(['0.05', '0.5', '0.51', '0'].map(stateOf)).toEqual(['right', 'right', 'wrong', 'wrong'])
  // Plus on an empty field gives one step and stops at the whole position. Minus has no entry in
  // `fromEmpty`, so the field stays empty.
  const steps = closingSteps(0.5, lots)
  expect([stepped('add', '', steps), stepped('add', '0.5', steps), stepped('minus', '', steps)]).toEqual([
    '0.01',
    '0.5',
    '',
  ])
})
