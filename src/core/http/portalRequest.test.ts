/*
 * Checks what a portal operation does when its token is refused: whether a renewal runs, how
 * often, and which requests go again. The back end accepts only 'new'; the renewal step,
 * registered before each test and taken back afterwards, puts that token in place of 'old' unless
 * a test replaces it. `sent` lists the tokens in the order of the calls.
 */
import { accountStageStore, authStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { backEnd } from '@/testing'
import { bearer } from './httpRequest'
import { portalOperation } from './operation'
import { renewPortalTokenBy } from './portalRequest'

const subscribe = portalOperation<{ token?: string }>(({ token }) => ({
  method: 'POST',
  url: 'https://portal.test/subscriptions',
  data: {},
  header: bearer(token),
}))
const hold = (token: string) => authStore.setState({ copyTradeAccessToken: token })
const sent = () => backEnd.calls().map(({ headers }) => headers.Authorization?.replace('Bearer ', ''))

const renew = jest.fn()
let stop = () => {}
beforeEach(() => {
  accountStageStore.setState({ selectedAccountCode: '1001' })
  hold('old')
  renew.mockReset().mockImplementation(async () => hold('new'))
  stop = renewPortalTokenBy(renew)
  backEnd.on('POST /subscriptions', ({ headers }) =>
    headers.Authorization === 'Bearer new' ? { body: {} } : { status: 401, body: { errorCode: 'NotAuthorized' } },
  )
})
afterEach(() => stop())

test('requests refused for an expired token go again with the same new one', async () => {
  const outcomes = await Promise.all([subscribe({}), subscribe({ token: 'old' })])
  expect(outcomes.map(({ kind }) => kind)).toEqual(['done', 'done'])
  expect(sent()).toEqual(['old', 'old', 'new', 'new'])
  expect([renew.mock.calls.length, toastStore.getState().text]).toEqual([1, ''])
})

// 'other' isn't the held token, so no renewal begins. In the last row one succeeds, but its token
// belongs to account 1002 and mustn't carry a request made for 1001.
test.each([
  { what: 'there is no new one', token: undefined, step: async () => {} },
  { what: 'it is another log-in’s', token: 'other', step: undefined },
  {
    what: 'another account is selected by then',
    token: undefined,
    step: async () => {
      accountStageStore.setState({ selectedAccountCode: '1002' })
      hold('new')
    },
  },
])('nothing goes again when $what', async ({ token, step }) => {
  if (step) renew.mockImplementation(step)
  expect((await subscribe({ token })).kind).toBe('refused')
  expect(sent()).toEqual([token ?? 'old'])
  expect(toastStore.getState().text).toBe('Not authorized')
})

// The first call renews once and its repeat is refused, too. The second sends 'refused 1' and
// stops there, as the last renewal is less than 60 seconds old.
test('a new token that is refused at once is not renewed without end', async () => {
  renew.mockImplementation(async () => hold(`refused ${renew.mock.calls.length}`))
  await subscribe({})
  await subscribe({})
  expect(sent()).toEqual(['old', 'refused 1', 'refused 1'])
})
