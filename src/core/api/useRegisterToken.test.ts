/*
 * Checks how a guest's company and account terms are loaded, with scripted replies and a clock
 * that the tests move by hand. `initCommissionData` is started without being awaited; advancing
 * the fake timers carries it through its pauses, after which the stores and the recorded calls
 * show the outcome.
 */
import { config } from '@/core/config'
import { accountStageStore, authStore } from '@/core/state'
import { backEnd } from '@/testing'
import { registerTokenApi } from './useRegisterToken'

const SETTINGS = 'GET /api/acs/company/acc-open-settings'
const TOKEN = 'GET /api/acs/token'
const settings = backEnd.data({ companyId: 20, token: 'terms' })
const terms = backEnd.data({ data: { aeCode: '6001', accountGroup: 'STD' } })
const refused = backEnd.refusal('ACS-005')
/**
 * The terms above carry no `commissionSettings`, so the commission is what an empty list of
 * settings formats to.
 */
const loaded = { aeCode: '6001', accGroup: 'STD', accCommission: 'FX:0;BUL:0;CCC:0;OIL:0' }
const nothing = { aeCode: '', accGroup: '', accCommission: '' }

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each([
  { title: 'at once', given: [settings], token: [terms], asked: [1, 1], company: '20', values: loaded },
  {
    title: 'the third time',
    given: [refused, refused, settings],
    token: [terms],
    asked: [3, 1],
    company: '20',
    values: loaded,
  },
  { title: 'never', given: [refused], token: [], asked: [3, 0], company: config.COMPANY_ID, values: nothing },
  {
    title: 'never, though their company does',
    given: [settings, refused],
    token: [refused],
    asked: [3, 1],
    company: '20',
    values: nothing,
  },
  {
    title: 'without readable terms',
    given: [settings],
    token: [refused],
    asked: [3, 3],
    company: '20',
    values: nothing,
  },
])('a guest’s terms come $title', async ({ given, token, asked, company, values }) => {
  // The empty token makes this a guest, and 'before' ensures that the expected company was set by
  // this run.
  authStore.setState({ accessToken: '', companyId: 'before' })
  backEnd.on(SETTINGS, ...given)
  backEnd.on(TOKEN, ...token)
  const successAction = jest.fn()
  registerTokenApi.initCommissionData({ isInitCompanyId: true, successAction })
  // Three attempts have two pauses of 1000 ms between them, so a load that needs all three ends at
  // 2000 ms and not before.
  await jest.advanceTimersByTimeAsync(1999)
  if (asked[0] === 3) expect(successAction).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(1)
  expect(successAction).toHaveBeenCalledTimes(1)
  expect([backEnd.calls(SETTINGS), backEnd.calls(TOKEN)].map(calls => calls.length)).toEqual(asked)
  expect(authStore.getState().companyId).toBe(company)
  expect(accountStageStore.getState()).toMatchObject(values)
})

test('a guest who logs in meanwhile keeps the own company', async () => {
  authStore.setState({ accessToken: '' })
  backEnd.on(SETTINGS, refused, settings)
  backEnd.on(TOKEN, terms)
  registerTokenApi.initCommissionData({ isInitCompanyId: true })
  // By 500 ms the first attempt has been refused and the pause is running. The log-in thus lands
  // before the second attempt, whose settings name company 20 but no longer concern a guest.
  await jest.advanceTimersByTimeAsync(500)
  authStore.getState().setAccessToken('token')
  authStore.getState().setCompanyId('10')
  await jest.advanceTimersByTimeAsync(5000)
  expect(authStore.getState().companyId).toBe('10')
})
