/*
 * Checks which rows the profile menu offers for the selected account, and where its leverage and
 * closure rows lead. Each test starts from a back end that raises no objection to a closure: no
 * application, no positions, no money. A test then replaces just the answer it is about, and
 * `open` logs the client in, draws the screen and lets it settle.
 */
import { systemContextStore } from '@/core/state'
import { backEnd, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { account, ann, logInClient, pressAgain, told } from '@/testing/identity'
import { PersonalProfile } from './PersonalProfile'

// Jest moves this call above the imports, so the factory has to `require` its module instead of
// using an imported name.
jest.mock('@/platform/biometrics', () => require('@/testing/biometrics'))

const STAGE = 'GET /api/as/user-close/stage'
const POSITIONS = 'GET /api/rs/trading-platform/v1/open-position'
const FIGURES = 'GET /api/cs/trading-account/figures'
/**
 * Codes count up from 2001, so `several(4)` gives 2001 to 2004.
 */
const several = (count: number) => Array.from({ length: count }, (_, i) => account(String(2001 + i)))
/**
 * Two platforms, so that a request made with the wrong account's platform shows.
 */
const live = [account('2001'), account('5001', { platformId: 51 })]
const [noPositions, noMoney] = [backEnd.data({ resultSet: [] }), backEnd.data({ balance: 0 })]

async function open(accounts: Parameters<typeof logInClient>[1]) {
  logInClient(ann, accounts)
  const routes = ['ACCOUNT_DELETE', 'ACCOUNT_DELETE_REASON', 'CONTACT_US', 'UPDATE_LEVERAGE'] as const
  renderScreen('PERSONAL_PROFILE', PersonalProfile, undefined, [...routes])
  await settle()
}

beforeEach(() => {
  backEnd.on(STAGE, backEnd.data(null))
  backEnd.on(POSITIONS, noPositions)
  backEnd.on(FIGURES, noMoney)
})

// The limit for a further account is five: with four live accounts the row is there, with five it
// is gone while the leverage row stays.
test.each([
  { what: 'a demo account', accounts: { selected: '9001' }, rows: [] },
  { what: 'an IB account', accounts: { ib: [account('6001')], selected: '6001' }, rows: ['Change Password'] },
  {
    what: 'four live accounts',
    accounts: { live: several(4) },
    rows: ['Change Password', 'Add Account', 'Leverage Ratio'],
  },
  { what: 'five live accounts', accounts: { live: several(5) }, rows: ['Change Password', 'Leverage Ratio'] },
])('the rows with $what', async ({ accounts, rows }) => {
  await open(accounts)
  expect(['Change Password', 'Add Account', 'Leverage Ratio'].filter(row => screen.queryByText(row))).toEqual(rows)
})

// The first overview gets no answer and the menu stays; the second arrives and lets the screen
// open.
test('the leverage screen opens only with a fresh overview', async () => {
  backEnd.on('GET /api/cs/client/overview', 'no answer', backEnd.data({ liveAccounts: live }))
  await open({})
  await press('Leverage Ratio')
  expect(openRoute()?.name).toBe('PERSONAL_PROFILE')
  await pressAgain('Leverage Ratio')
  expect(openRoute()?.name).toBe('UPDATE_LEVERAGE')
})

// A balance passes at zero or below, so a debt of 5 is no obstacle but a cent is. An answer that
// is refused, absent or lacks its value counts against the client, just like real money or a real
// position.
test.each([
  { what: 'a debt', call: FIGURES, second: backEnd.data({ balance: -5 }), unmet: '' },
  { what: 'a cent', call: FIGURES, second: backEnd.data({ balance: 0.01 }), unmet: 'isAvailableBalanceEmpty' },
  { what: 'no balance', call: FIGURES, second: backEnd.data({ balance: null }), unmet: 'isAvailableBalanceEmpty' },
  { what: 'unanswered figures', call: FIGURES, second: 'no answer' as const, unmet: 'isAvailableBalanceEmpty' },
  { what: 'a position', call: POSITIONS, second: backEnd.data({ resultSet: [{}] }), unmet: 'isPositionEmpty' },
  { what: 'no list of positions', call: POSITIONS, second: backEnd.data({}), unmet: 'isPositionEmpty' },
  { what: 'refused positions', call: POSITIONS, second: backEnd.refusal('RS-001'), unmet: 'isPositionEmpty' },
])('the closure check with $what on the second account', async ({ call, second, unmet }) => {
  // The first account passes and the second gets the answer under test, so a check that looked at
  // one account alone would fail here.
  backEnd.on(call, call === FIGURES ? noMoney : noPositions, second)
  await open({ live })
  await press('Close Account')
  // Each account must be asked about with its own platform, not with that of the selected one.
  expect(backEnd.received(POSITIONS)).toMatchObject([
    { clientCode: '2001', platformId: '41' },
    { clientCode: '5001', platformId: '51' },
  ])
  expect(openRoute()?.params).toEqual({
    deleteAccountReviewing: false,
    isPositionEmpty: unmet !== 'isPositionEmpty',
    isAvailableBalanceEmpty: unmet !== 'isAvailableBalanceEmpty',
  })
  // The overlay has to be gone once the checks are over, whatever they found.
  expect(systemContextStore.getState().globalLoading).toBe(false)
})

// Being under review takes both an application id and one of the pending states. State 4 isn't
// one, and state 0 without an id doesn't count. Digits that come as text work like numbers.
test.each([
  { stage: { applicationId: 3, statusId: 0 }, isReviewed: true },
  { stage: { applicationId: 3, statusId: 6 }, isReviewed: true },
  { stage: { applicationId: '3', statusId: '1' }, isReviewed: true },
  { stage: { applicationId: 3, statusId: 4 }, isReviewed: false },
  { stage: { statusId: 0 }, isReviewed: false },
])('without live accounts the stage $stage decides', async ({ stage, isReviewed }) => {
  backEnd.on(STAGE, backEnd.data(stage))
  await open({ live: [], selected: '9001' })
  await press('Close Account')
  expect(openRoute()?.name).toBe(isReviewed ? 'PERSONAL_PROFILE' : 'ACCOUNT_DELETE_REASON')
  expect(told() === 'Under review').toBe(isReviewed)
})

test('an introducing broker is sent to the customer service', async () => {
  await open({ ib: [account('6001')] })
  await press('Close Account')
  expect(openRoute()?.name).toBe('CONTACT_US')
  // The broker is turned away before any of the closure checks, so the back end hears nothing.
  expect(backEnd.calls()).toEqual([])
})
