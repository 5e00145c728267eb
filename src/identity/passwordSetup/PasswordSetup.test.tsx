/*
 * Follows a registration from the password form to the success page: region, opening of the user,
 * demo account, then the account overview. `beforeEach` gives each step a good answer, and a test
 * replaces the one it is about before pressing Confirm. The checks look at which requests went
 * out, what the user was told, which tokens are kept and which page is open. Several tests press
 * twice, to show which steps are repeated after a failure and which are not.
 */
import { accountStageStore, authStore } from '@/core/state'
import { act, backEnd, fireEvent, openRoute, press, renderScreen } from '@/testing'
import { held, offerAccount } from '@/testing/account'
import { button, pressAgain, runOn, told, type } from '@/testing/identity'
import { PasswordSetup } from './PasswordSetup'

const REGION = 'GET /api/ss/account-region/ip-address'
const OPEN = 'POST /api/as/basic-acc-open/v2'
const DEMO = 'POST /api/mks/v1/demo/application'
const OVERVIEW = 'GET /api/cs/client/overview'
const SETTINGS = 'GET /api/acs/company/acc-open-settings'
const TOKEN = 'GET /api/acs/token'
const terms = { aeCode: '6001', accGroup: 'STD', accCommission: 'FX:0' }
const newUser = backEnd.data({ id: '7', accessToken: 'new', refreshToken: 'refresh' })
/**
 * The capital A has to reach the request unchanged.
 */
const byEmail = { type: 'email', receiver: 'Ann@korvel.test' } as const

/**
 * `again` falls back to `password`, so a test that names one password gets a matching pair.
 */
function open(params: { type: 'email' | 'mobile'; receiver: string } = byEmail, password = 'Fresh1', again = password) {
  renderScreen('PASSWORD_SETUP', PasswordSetup, params, ['REGISTER_SUCCESS'])
  type('Password', password)
  type('Confirm Password', again)
}

beforeEach(() => {
  offerAccount()
  accountStageStore.setState(terms)
  backEnd.on(SETTINGS, backEnd.data({ companyId: 10, token: 'terms' }))
  backEnd.on(TOKEN, backEnd.data({ data: { aeCode: '6001' } }))
  backEnd.on(REGION, backEnd.data('ASIA'))
  backEnd.on(OPEN, newUser)
  backEnd.on(DEMO, backEnd.data(null))
})

// The contact fills one field and leaves the other as '', and just the flag of the contact that
// was used is true.
test.each([
  { params: byEmail, sent: { email: 'Ann@korvel.test', phone: '', emailVerified: true, mobileVerified: false } },
  {
    params: { type: 'mobile', receiver: '852-51234567' } as const,
    sent: { email: '', phone: '852-51234567', emailVerified: false, mobileVerified: true },
  },
])(
  'a registration by $params.type ends logged in, without waiting for the member setting',
  async ({ params, sent }) => {
    // This answer is held and not released, so the test can pass only if the registration goes on
    // without it.
    backEnd.on('POST /app/app-api/app/mem-setting', held(backEnd.data(null)).answer)
    open(params)
    await press('Confirm')
    const fields = { ...sent, ...terms, region: 'ASIA', password: 'Fresh1', passwordConfirm: 'Fresh1' }
    expect(backEnd.received(OPEN)).toMatchObject([fields])
    // The demo account is applied for with the token and the id that the registration has just
    // returned.
    expect(backEnd.calls(DEMO)).toMatchObject([{ headers: { Authorization: 'Bearer new' }, body: { userId: '7' } }])
    expect(backEnd.received('POST /app/app-api/app/mem-setting')).toEqual([
      { memberId: '7', accessToken: 'new', languagePreference: 'en' },
    ])
    expect(authStore.getState()).toMatchObject({ accessToken: 'new', refreshToken: 'refresh' })
    expect(openRoute()?.name).toBe('REGISTER_SUCCESS')
  },
)

// Each row spoils one condition. Rows without passwords hand `undefined` to `open`, whose defaults
// then give the valid pair 'Fresh1'.
test.each([
  { what: 'passwords that differ', password: 'a', again: 'b', message: /do not match/ },
  { what: 'a weak password', password: 'fresh1', message: /must include/ },
  { what: 'missing terms', before: () => accountStageStore.setState({ accGroup: '' }), message: /^System Error/ },
  {
    what: 'a company that can’t be known',
    // With the token emptied and the settings refused, neither the store's session nor the back
    // end tells the company.
    before: () => {
      authStore.setState({ accessToken: '' })
      backEnd.on(SETTINGS, backEnd.refusal('ACS-005'))
    },
    message: /^System Error/,
  },
  { what: 'an empty region', before: () => backEnd.on(REGION, backEnd.data('')), message: /^System Error/ },
  { what: 'an unanswered region', before: () => backEnd.on(REGION, 'no answer'), message: /^System Error/ },
  { what: 'a refused region', before: () => backEnd.on(REGION, backEnd.refusal('SS-001')), message: /\(SS-001\)$/ },
])('nobody is registered with $what', async ({ password, again, before, message }) => {
  // Has to come before the screen is rendered, so that its first requests already meet the changed
  // answers.
  before?.()
  open(byEmail, password, again)
  await press('Confirm')
  expect(told()).toMatch(message)
  // No request to open a user went out, and the button is free for another try.
  expect(backEnd.calls(OPEN)).toEqual([])
  expect(button('Confirm')).toBeEnabled()
})

test('terms that the start didn’t get are asked for at the press, with the company that they belong to', async () => {
  // The store says '10' and the settings say 20. The request must carry '20', because the terms
  // were issued for that company.
  authStore.setState({ accessToken: '', companyId: '10' })
  backEnd.on(SETTINGS, backEnd.data({ companyId: 20, token: 'terms' }))
  accountStageStore.setState({ aeCode: '', accGroup: '', accCommission: '' })
  backEnd.on(TOKEN, backEnd.data({ data: { aeCode: '6001', accountGroup: 'STD' } }))
  open()
  await press('Confirm')
  expect(backEnd.received(OPEN)).toMatchObject([{ companyId: '20', aeCode: '6001', accGroup: 'STD' }])
})

test('after a lost answer a corrected password doesn’t hide that the first one holds', async () => {
  const LOGIN = 'POST /api/acs/login'
  // The first press gets no answer, and later ones are refused because the user exists by then.
  // The log-in accepts 'Fresh1', which shows that the lost request did take effect.
  backEnd.on(OPEN, 'no answer', backEnd.refusal('AS-310'))
  backEnd.on(LOGIN, ({ body }) =>
    (body as { password: string }).password === 'Fresh1' ? newUser : backEnd.refusal('ACS-102'),
  )
  backEnd.on('POST /api/acs/logout', backEnd.data(null))
  backEnd.on('GET /api/acs/info', backEnd.data({ id: 7 }))
  open()
  await press('Confirm')
  type('Password', 'Fresher2')
  type('Confirm Password', 'Fresher2')
  // 'Fresher2' is refused, the log-in with 'Fresh1' succeeds, and the user learns that the earlier
  // password holds. Typing 'Fresh1' again then leads on.
  await pressAgain('Confirm')
  expect(told()).toMatch(/is already the one that you entered before/)
  type('Password', 'Fresh1')
  type('Confirm Password', 'Fresh1')
  await pressAgain('Confirm')
  expect(openRoute()?.name).toBe('REGISTER_SUCCESS')
})

test('a contact that somebody has registered meanwhile is told, without a log-in that would bring his lock nearer', async () => {
  // This refusal comes at the first press. No answer was lost before it, so no password is in
  // doubt and there is nothing to ask by a log-in.
  backEnd.on(OPEN, backEnd.refusal('AS-312'))
  open()
  await press('Confirm')
  expect(told()).toMatch(/\(AS-312\)$/)
  expect(backEnd.calls('POST /api/acs/login')).toEqual([])
})

test('without a demo account the app stays a guest', async () => {
  backEnd.on(DEMO, backEnd.refusal('MKS-101'))
  open()
  await press('Confirm')
  expect(told()).toMatch(/^Account issue/)
  // The registration did return a token, but it must not be kept when the demo account is refused.
  expect(authStore.getState().accessToken).toBeFalsy()
  expect(openRoute()?.name).toBe('MAIN')
})

test('after a failed account load the next press repeats the load alone', async () => {
  // The user and the demo account exist by now; just the load of the account fails, which keeps
  // the page open.
  backEnd.on(OVERVIEW, backEnd.refusal('CS-001'))
  open()
  await press('Confirm')
  expect(openRoute()?.name).toBe('PASSWORD_SETUP')
  offerAccount()
  await pressAgain('Confirm')
  // Region, registration and demo application stay at one call each, and the overview alone goes
  // up to two.
  expect([REGION, OPEN, DEMO, OVERVIEW].map(call => backEnd.calls(call).length)).toEqual([1, 1, 1, 2])
  expect(openRoute()?.name).toBe('REGISTER_SUCCESS')
})

test('a demo account whose answer was lost counts, and one that wasn’t opened is applied for again', async () => {
  backEnd.on(DEMO, 'no answer', backEnd.data(null))
  const overview = (...demoAccounts: object[]) => backEnd.data({ liveAccounts: [], demoAccounts })
  // The first overview shows no demo account, so the unanswered application is taken as not opened
  // and sent again. The second overview lists 910001, and the registration can end.
  backEnd.on(OVERVIEW, overview(), overview({ accountCode: '910001', platformTypeCode: 'MT4' }))
  open()
  await press('Confirm')
  expect(backEnd.calls(DEMO)).toHaveLength(2)
  expect(openRoute()?.name).toBe('REGISTER_SUCCESS')
})

// Runs once with the registration held back and once with the demo application, since another
// log-in can come in during either wait.
test.each([OPEN, DEMO])('a log-in during %s keeps its place', async call => {
  const reply = held(newUser)
  backEnd.on(call, reply.answer)
  open()
  fireEvent.press(button('Confirm'))
  await runOn()
  // The other log-in takes place while the answer is outstanding; `act` lets React handle the
  // change of the store before the test goes on.
  act(() => authStore.getState().setAccessToken('other'))
  reply.release()
  await runOn()
  // The late answer must not replace 'other' nor add its refresh token, and no account is loaded
  // for it.
  expect(authStore.getState()).toMatchObject({ accessToken: 'other', refreshToken: undefined })
  expect(backEnd.calls(OVERVIEW)).toEqual([])
  expect(openRoute()?.name).toBe('PASSWORD_SETUP')
})
