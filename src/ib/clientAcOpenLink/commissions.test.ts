/*
 * Pins down the commission rules as plain functions, without rendering: how a term text is parsed,
 * how a choice moves linked fields, and which settings are sent.
 */
import { commissionFields, commissionSettingsOf, type FieldName, parseCommConfig, withChoice } from './commissions'

const fieldsOf = (terms: Record<string, string>, selections = {}) =>
  commissionFields(
    Object.entries(terms).map(([key, value]) => ({ key, value })),
    selections,
  )

// Blank values are dropped, a repeated name keeps its last text, and whatever follows a second
// colon is ignored, so "term:A;term:B:C" offers just B.
test.each([
  ['term:A, B,,C;dependency: OIL', 'A B C', 'COMM_OIL'],
  ['term:A;term:B:C', 'B', undefined],
  ['term; dependency:OIL', '', undefined],
  ['', '', undefined],
])('%j offers %j', (text, values, dependency) => {
  const parsed = parseCommConfig(text)
  expect([parsed.options.map(({ value }) => value).join(' '), parsed.dependency]).toEqual([values, dependency])
})

test.each<[FieldName, string, string]>([
  ['COMM_FX', 'B', 'B Y 1'], // one step far
  ['COMM_FX', 'C', 'C X 1'], // no third option
  ['COMM_BUL', 'Y', 'B Y 2'], // both ways
])('%s = %s moves the linked fields to %s', (name, value, after) => {
  // Each case starts from A X 1. Choosing B, at position 1, moves COMM_BUL to Y, but COMM_CFD is
  // two links away and stays at 1.
  const terms = { COMM_FX: 'term:A,B,C;dependency:BUL', COMM_BUL: 'term:X,Y;dependency:CFD', COMM_CFD: 'term:1,2' }
  // COMM_OIL has no terms here, so its empty selection leaves a trailing space to trim.
  expect(
    Object.values(withChoice(fieldsOf(terms), name, value))
      .join(' ')
      .trim(),
  ).toBe(after)
})

test('selections survive new terms where they are offered, and nothing is sent when there is nothing to choose', () => {
  // 5 is still offered and stays; 10 is not, so COMM_BUL falls back to 0.
  const kept = fieldsOf({ COMM_FX: 'term:0,5', COMM_BUL: 'term:0' }, { COMM_FX: '5', COMM_BUL: '10' })
  const sent = (group: string) => commissionSettingsOf(kept, group).map(({ value }) => value)
  expect(sent('STD')).toEqual(['5', '0', '', ''])
  expect(sent('ECN')).toEqual(['0', '0', '0', '0']) // its selectors are hidden
  expect(commissionSettingsOf(fieldsOf({ COMM_FX: 'term:0' }), 'STD')).toEqual([])
})
