/*
 * Pins down four rules of the wizard by example: the pop-up for a duplicate user, the tabs and
 * rows of a commission plan, the crop of a photo, and the step history. The first three are tables
 * of input and expected result; the last drives one wizard through a sequence in which each check
 * builds on the steps before.
 */
import { cropArea } from './camera/frame'
import { commissionPlanOf } from './commissionPlan'
import { popUpFor } from './duplicates'
import { createWizard } from './wizard'

// One blocking type among several is enough for the error: 0 for CLIENT, 1 for IB. An empty list
// leads to the selection.
test.each([
  ['CLIENT', [], 'selection'],
  ['CLIENT', [1, 2], 'selection'],
  ['CLIENT', [1, 0], 'error'],
  ['IB', [0, 2], 'selection'],
  ['IB', [0, 1], 'error'],
])('a registration as %s, and another user with the account types %j: %s', (kind, types, popUp) => {
  expect(popUpFor(kind, { duplicateUserTradingAccounts: types.map(accountType => ({ accountType })) })).toBe(popUp)
})

test.each([
  { accountGroup: undefined, tabs: ['STD: Standard'], rows: ['STD'] },
  { accountGroup: 'STD,CENT-STD,PRO', tabs: ['STD: Standard, CENT-STD', 'PRO: PRO'], rows: ['PRO', 'STD'] },
  { accountGroup: 'CENT-PRO,ECN', tabs: ['PRO: PRO', 'ECN: ECN'], rows: ['PRO'] },
  { accountGroup: 'STD, PRO,GOLD', tabs: ['STD: Standard'], rows: ['STD'] },
])('the commission plan of the groups $accountGroup', ({ accountGroup, tabs, rows }) => {
  // This order, not that of accountGroup, sets the order of the rows: PRO comes before STD in the
  // second case.
  const given = ['PRO', 'CENT-STD', 'STD', 'GOLD'].map(group => ({ accountGroup: group, product: 'FX', amount: 5 }))
  // The third case expects a tab for ECN but no row, although this setting is there.
  const hidden = { accountGroup: 'ECN', product: 'FX', amount: 5, rebateMethod: 'D' }
  const plan = commissionPlanOf({ accountGroup, ibCommissionSettings: [hidden, ...given] })
  expect(plan.tabs.map(({ value, title }) => `${value}: ${title}`)).toEqual(tabs)
  expect(plan.rows.map(({ group }) => group)).toEqual(rows)
})

// The offsets are half of what the crop leaves over: (3000 - 2700) / 2 = 150 and (4000 - 1702) / 2
// = 1149. The narrow photo is used in its full width, so x is 0.
test.each([
  [
    { width: 3000, height: 4000 },
    { x: 150, y: 1149, width: 2700, height: 1702 },
  ],
  [
    { width: 400, height: 1600 },
    { x: 0, y: 573, width: 400, height: 454 },
  ],
])('the crop of a photo of %j is centred and stays inside it', (photo, area) => {
  expect(cropArea({ width: 400, height: 800 }, photo)).toEqual(area)
})

test('a step that was visited cuts the history back, and stepping back from the first leaves', () => {
  const navigation = { goBack: jest.fn(), replace: jest.fn() }
  const wizard = createWizard(navigation)
  // The history grows to [2] and [2, 0], then the return to 0 cuts it to [2]. Going to 0 once more
  // adds nothing.
  for (const step of [2, 0, 1, 0, 0] as const) wizard.visit().goToStep(step)
  expect(wizard.get()).toMatchObject({ step: 0, history: [2] })
  wizard.goBack()
  expect(wizard.get()).toMatchObject({ step: 2, history: [] })
  expect(navigation.goBack).not.toHaveBeenCalled()
  wizard.goBack()
  expect(navigation.goBack).toHaveBeenCalledTimes(1)
})
