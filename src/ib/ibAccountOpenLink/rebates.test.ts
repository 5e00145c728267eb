/*
 * Pins down the rebate row rules with small tables of input and expected output. One made-up tier
 * list serves the cap, edit and product tests, so changing a tier can shift several expectations
 * at once. The other tests need no tiers and cover duplicates, copying, the rows of a link, the
 * first group shown, and the clean-up of typed numbers.
 */
import type { RebateRow } from '@/core/api/ibTypes'
import {
  applyMaxRebate,
  computeDuplicateRowKeys,
  copiedRows,
  createEmptyRebateRow,
  editedRow,
  firstGroup,
  isProductInCommission,
  rowsForLink,
  typedAmount,
  typedTurnover,
  writtenOut,
} from './rebates'

/**
 * By default a tier has the rebate type that the rules count, and a product group that matches
 * none of the tested products.
 */
const tier = (clientGroup: string, symbolGroup: string, minLot: number, rebateAmount: number, more = {}) => ({
  ...{ clientGroup, symbolGroup, minLot, rebateAmount, rebateType: 1, productGroup: 'ANY', ...more },
})
/**
 * The first tier has another rebate type and must be ignored. If it counted, its 99 would be found
 * before the 8, and an amount of 12 gold would pass uncapped.
 */
const config = [
  tier('STD', 'XAUUSD', 0, 99, { rebateType: 0 }),
  tier('STD', 'XAUUSD', 0, 8),
  tier('STD', 'XAUUSD', 50, 10),
  tier('STD', 'MAJORS', 0, 4, { productGroup: 'FX.ecn' }),
  tier('STD', 'USOil', 10, 6),
  tier('STD', 'XAGUSD', 0, 0),
  tier('ECN', 'XAUUSD', 0, 5),
  tier('ECN', '', 0, 2),
]
const row = (accountGroup: string, product: string, more: Partial<RebateRow> = {}) => ({
  ...createEmptyRebateRow(accountGroup),
  product,
  ...more,
})

// For 60 lots of gold the tiers from 0 and 50 are reached and the higher one gives 10; "5." is
// below that and keeps its typed form. "8.0" equals its cap and is rewritten as "8".
test.each([
  ['STD', 'GOLD', 0, '12', '8', 8],
  ['STD', 'GOLD', 30, '12', '8', 8],
  ['STD', 'GOLD', 50, '12', '10', 10],
  ['STD', 'GOLD', 60, '5.', '5.', 10],
  ['STD', 'GOLD', 0, '8.0', '8', 8],
  ['STD', 'FX', 0, '12', '4', 4], // by its product group
  ['STD', 'OIL', 10, '12', '6', 6], // by a part of the name
  ['STD', 'OIL', 9, '12', '12', undefined], // no tier reached
  ['STD', 'SILVER', 0, '12', '12', 0],
  ['STD', '', 0, '12', '8', 8],
  ['ECN', 'GOLD', 0, '12', '2', 2], // an empty symbol group goes before the fallback
  ['PRO', 'GOLD', 0, '12', '12', 77], // no tiers: untouched
])('%s %s from %d lots turns %s into %s', (group, product, turnover, typed, amount, maxRebate) => {
  // The 77 shows whether the cap was written: it survives only in a group without tiers, while an
  // unreached tier sets undefined.
  const given = row(group, product, { turnover, amount: typed, maxRebate: 77 })
  expect(applyMaxRebate(given, config)).toEqual({ ...given, amount, maxRebate })
})

// In the first case 10 fits the cap at 50 lots, and at 1 lot it shows as 8. In the second the
// turnover climbs back to 100, so the kept 10 returns. In the third 85 is cut to 8 while being
// typed, and a higher cap doesn't raise it.
test.each([
  { edits: [{ amount: '10' }, { turnover: 1 }], shown: '8' },
  { edits: [{ amount: '10' }, { turnover: 1 }, { turnover: 10 }, { turnover: 100 }], shown: '10' },
  { edits: [{ turnover: 3 }, { amount: '85' }, { turnover: 60 }], shown: '8' }, // nobody saw more in the field
])('after $edits the amount is $shown', ({ edits, shown }) => {
  const start: RebateRow = row('STD', 'GOLD', { turnover: 50 })
  const edited = edits.reduce((last, fields) => editedRow(last, fields, config), start)
  // The cap is applied once more because an edit of the turnover leaves the stored amount alone.
  expect(applyMaxRebate(edited, config).amount).toBe(shown)
})

// Silver is offered although its cap is 0, and oil although its tier starts at 10 lots. ECN's
// empty symbol group names no product.
test('a group offers the products that its tiers name', () => {
  const offered = (group: string) =>
    ['FX', 'GOLD', 'SILVER', 'OIL', 'GAS'].filter(product => isProductInCommission(product, group, config))
  expect(['STD', 'ECN', 'PRO'].map(offered)).toEqual([['FX', 'GOLD', 'SILVER', 'OIL'], ['GOLD'], []])
})

test('only a real product that stands twice in one group is a duplicate', () => {
  const rows = [row('STD', 'GOLD'), row('STD', 'GOLD', { turnover: 50 }), row('ECN', 'GOLD')]
  // Each of these stands twice in STD, yet an empty product and the group's own name both count as
  // unfilled.
  const unfilled = ['', '', 'STD', 'STD'].map(product => row('STD', product))
  expect([...computeDuplicateRowKeys([...rows, ...unfilled])]).toEqual(['STD|GOLD'])
})

// Oil and the empty product aren't offered, and the PRO row isn't from the source group. Keys
// count from the given time after filtering, so the single copy gets 1000.
test('copies are of offered products', () => {
  const rows = [row('ECN', 'OIL'), row('ECN', 'GOLD', { amount: '9' }), row('ECN', ''), row('PRO', 'FX')]
  expect(copiedRows(rows, { from: 'ECN', to: 'STD', offered: ['FX', 'GOLD'] }, 1000)).toEqual([
    row('STD', 'GOLD', { key: 1000, amount: '9' }),
  ])
})

// Each result reads group, product, method. In the third case the rows come out as STD, ECN, PRO
// whatever the order given, the row without a product is dropped, and default rows follow for STD
// and PRO but not ECN.
test.each([
  ['STD', [], 'STD STD D'],
  ['PRO', ['PRO '], 'STD STD D'],
  ['PRO,ECN,STD', ['PRO FX', 'ECN FX', 'STD ', 'STD OIL'], 'STD OIL O,ECN FX O,PRO FX O,STD STD D,PRO PRO D'],
  ['CENT-PRO', ['STD FX', 'PRO GOLD'], 'PRO GOLD O,PRO PRO D'],
  ['ECN', ['STD FX'], 'STD STD D'], // as if the hidden row weren't there
  ['PS', ['PS FX'], 'PS FX O'],
])('a link for %s with the rows %j carries %j', (groups, rows, sent) => {
  // "PRO " splits into a group and an empty product, which makes an unfilled row.
  const given = rows.map(text => row(...(text.split(' ') as [string, string])))
  const carried = rowsForLink(given, groups.split(','))
  expect(carried.map(each => `${each.accountGroup} ${each.product} ${each.rebateMethod}`).join()).toBe(sent)
})

// CENT-STD is passed over because STD is in the list too, so ECN is first. CENT-PRO has no PRO
// beside it and therefore counts, shown as PRO.
test.each([
  ['CENT-STD,ECN,STD', 'ECN'],
  ['CENT-PRO,ECN', 'PRO'],
  ['ECN,STD', 'ECN'],
])('of %s, %s shows first', (groups, first) => expect(firstGroup(groups.split(','))).toBe(first))

test.each([
  ['05', '5', '5'],
  ['00', '0', '0'],
  ['0.50', '0.50', '0.5'],
  ['1,', '1.', '1'],
  ['1,5', '1.5', '1.5'],
  ['1 2', '12', '12'],
  ['0.0000001', '0.0000001', '0.0000001'],
  ['', '0', '0'],
  ['-3', '0', '0'],
])('the amount %j shows as %s, and ends as %s', (typed, shown, ended) => {
  // The second step is what leaving the field does: "0.50" may stand while typing and then becomes
  // "0.5".
  expect([typedAmount(typed), writtenOut(typedAmount(typed))]).toEqual([shown, ended])
})

test('a turnover ignores what is no number', () => {
  // An empty text means 0, whereas undefined tells the caller to ignore the input.
  expect(['050', '12.', '', '1a'].map(typedTurnover)).toEqual([50, 12, 0, undefined])
})
