/*
 * Tests the confirmation that starts a copy, mostly through its screen and against a pretended
 * back end. Before each test a client is logged in with account 1001 and the calls of a copy are
 * answered with success, so a test replaces just the answers it is about. Many tests press, leave
 * the screen and press again, with an answer held back in between. They judge by the calls the
 * back end got, the open route, the toast and the stores.
 */
import type { ClientOverview } from '@/core/api/types'
import { beginChain } from '@/core/http/chain'
import { accountStageStore, authStore, systemContextStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import { retryGetTradeToken } from '../../binding/portalTokens'
import { type Change, changeSubscription } from '../changeSubscription'
import { CopyTradingSettingConfirm } from './CopyTradingSettingConfirm'

const S = '/copytrade/socialtrading/api'
const TOKEN = 'POST /app/app-api/auth/generate'
/**
 * The three writes of a copy in the order they are made: subscribe, save the strategy, switch on.
 * The 77 in the paths is the id in the answer "made", and the two must change together.
 */
const [SUBSCRIBE, STRATEGY, ACTIVATE] = [
  `POST ${S}/subscriptions`,
  `PATCH ${S}/subscriptions/77`,
  `POST ${S}/subscriptions/77/activate`,
]
const OFFERS = `GET ${S}/brief/providers/12/offers`
/**
 * The offer id is the one that the screen is opened with, so a different fee reads as a change of
 * that same offer.
 */
const offered = (fee: number, interval = 'Monthly') => ({
  body: { items: [{ id: 5, performance: { fee, interval } }] },
})
const ACCOUNTS = `GET ${S}/accounts`
/**
 * Account 1001 is the one selected below. A list without it makes the copy fail, as a later test
 * shows.
 */
const bound = { body: { items: [{ id: 9, clientId: 3, externalAccount: 1001 }] } }
const refusal = (errorCode: string) => ({ status: 400, body: { errorCode } })
/**
 * Has no activation time, which marks a subscription that never ran. The tests that need an older
 * one add the time.
 */
const made = { id: 77, providerId: 12, externalAccount: 1001 }

beforeEach(() => {
  authStore.setState({ accessToken: 'user' })
  const accountOverview = { liveAccounts: [{ accountCode: '1001' }] } as ClientOverview
  accountStageStore.setState({ selectedAccountCode: '1001', accountOverview })
  backEnd.on(TOKEN, backEnd.data({ accessToken: 'portal' }))
  backEnd.on(ACCOUNTS, bound)
  backEnd.on(OFFERS, offered(5))
  for (const call of [SUBSCRIBE, STRATEGY, ACTIVATE]) backEnd.on(call, { body: made })
})
// The last test uses fake timers; left on, they would stop the waits of whatever runs next.
afterEach(() => void jest.useRealTimers())

/**
 * The fee equals the one that the back end offers by default, so no raise is noticed unless a test
 * sets one. The volume can be chosen to tell two confirmations apart by their risk ratio.
 */
const open = (volume = '0.1') =>
  renderScreen(
    'COPY_TRADING_SETTING_CONFIRM',
    CopyTradingSettingConfirm,
    {
      provider: { profileId: 12, accountId: 501, accountName: 'Alpha' },
      offer: { id: 5, performance: { fee: 5, interval: 'Monthly' } },
      strategy: { followedType: 'Fixed', volume, direction: 'Reverse' },
    },
    ['COPY_TRADING_SUCCESS'],
  )

test('the token that the search finds is held, and "already activated" counts as on', async () => {
  backEnd.on(ACTIVATE, refusal('SubscriptionActivated'))
  open()
  await press('Copy')
  expect(backEnd.received(STRATEGY)).toEqual([{ strategy: { type: 'Fixed', riskRatio: '0.1', direction: 'Reverse' } }])
  expect(openRoute()).toMatchObject({ name: 'COPY_TRADING_SUCCESS', params: { data: 77 } })
  expect([authStore.getState().copyTradeAccessToken, toastStore.getState().text]).toEqual(['portal', ''])
})

// The two cases differ in the activation time alone. Without it the subscription can be the lost
// one, and is saved and switched on once; with it, it has run before and must stay untouched.
test.each([
  { older: {}, saved: 1 },
  { older: { activationTime: '2024-03-01T05:00:00' }, saved: 0 },
])(
  'after a lost answer the next press takes over a new subscription, never an older one ($saved)',
  async ({ older, saved }) => {
    // The answers are given in turn: the first press gets none, the second hears that the
    // subscription exists.
    backEnd.on(SUBSCRIBE, 'no answer', refusal('SubscriptionDuplicated'))
    backEnd.on(`GET ${S}/subscriptions`, { body: { items: [{ ...made, ...older }] } })
    const { unmount } = open()
    await press('Copy')
    unmount()
    open()
    await press('Copy')
    expect([backEnd.received(STRATEGY).length, backEnd.received(ACTIVATE).length]).toEqual([saved, saved])
  },
)

test('one that was left unfinished, before the app was closed, is finished', async () => {
  // Here no earlier press has gone before, so the list from the portal is the sole hint that a
  // subscription waits to be finished.
  backEnd.on(SUBSCRIBE, refusal('SubscriptionDuplicated'))
  backEnd.on(`GET ${S}/subscriptions`, { body: { items: [made] } })
  open()
  await press('Copy')
  expect([backEnd.calls(STRATEGY).length, backEnd.calls(ACTIVATE).length]).toEqual([1, 1])
  expect([openRoute()?.name, toastStore.getState().text]).toEqual(['COPY_TRADING_SUCCESS', ''])
})

test('nothing is sent again while the portal cannot be asked what a lost answer has left', async () => {
  backEnd.on(SUBSCRIBE, 'no answer', { body: made })
  // With the list failing, nobody can tell whether the first request made a subscription; sending
  // another could make a second one.
  backEnd.on(`GET ${S}/subscriptions`, { status: 500 })
  open()
  await press('Copy')
  // Cleared so that the text checked at the end must come from the second press.
  act(() => toastStore.setState({ text: '' }))
  open()
  await press('Copy')
  expect(backEnd.calls(SUBSCRIBE)).toHaveLength(1)
  expect(toastStore.getState().text).toBe('System Error occur')
})

test('nothing is switched on before the strategy that was confirmed last is saved', async () => {
  // Holds the first save back while a second confirmation with another volume comes in.
  const slow = held({ body: made })
  backEnd.on(STRATEGY, slow.answer, { body: made })
  backEnd.on(`GET ${S}/subscriptions`, { body: { items: [made] } })
  const { unmount } = open('1')
  fireEvent.press(screen.getByRole('button', { name: 'Copy' }))
  await settle()
  // Replaces the token during the wait. The last call must carry the new one, which shows that the
  // token is read when a call is sent.
  authStore.setState({ copyTradeAccessToken: 'newer' })
  unmount()
  open('0.1')
  fireEvent.press(screen.getByRole('button', { name: 'Copy' }))
  await settle()
  expect(backEnd.calls(ACTIVATE)).toEqual([])
  slow.release()
  await settle()
  // Leaves the writes to subscription 77 in the order they were sent. Switching on has no strategy
  // in its body, so it shows as undefined: ratio 1, then 0.1, then on.
  const changes = backEnd.calls().filter(({ path, method }) => path.includes('/77') && method !== 'GET')
  expect(changes.map(({ body }) => (body as { strategy?: { riskRatio: string } }).strategy?.riskRatio)).toEqual([
    '1',
    '0.1',
    undefined,
  ])
  expect(changes.at(-1)?.headers.Authorization).toBe('Bearer newer')
  expect(openRoute()?.name).toBe('COPY_TRADING_SUCCESS')
})

test('who left before copying was on, and confirms another strategy, gets that one', async () => {
  const slow = held({ body: made })
  // Switching on is held for the first press. The second press is told that it is on already,
  // which counts as success.
  backEnd.on(ACTIVATE, slow.answer, refusal('SubscriptionActivated'))
  backEnd.on(`GET ${S}/subscriptions`, { body: { items: [{ ...made, activationStatus: true }] } })
  const { unmount } = open('1')
  fireEvent.press(screen.getByRole('button', { name: 'Copy' }))
  await settle()
  unmount()
  slow.release()
  await settle()
  open('0.1')
  await press('Copy')
  expect(backEnd.received(STRATEGY)).toMatchObject([
    { strategy: { riskRatio: '1' } },
    { strategy: { riskRatio: '0.1' } },
  ])
  // One subscription in two presses: the second confirmation changes the strategy of the first
  // one's subscription.
  expect([backEnd.calls(SUBSCRIBE).length, openRoute()?.name]).toEqual([1, 'COPY_TRADING_SUCCESS'])
})

// The calls that come before switching on, with their usual answers; the test stops the run at
// each in turn.
test.each([
  { call: OFFERS, answer: offered(5) },
  { call: ACCOUNTS, answer: bound },
  { call: SUBSCRIBE, answer: { body: made } },
  { call: STRATEGY, answer: { body: made } },
])('who leaves during $call sends nothing more, and completes the copy with the next press', async each => {
  const slow = held(each.answer)
  // The first call waits and a repeated one is answered at once, so the second press can get
  // through.
  backEnd.on(each.call, slow.answer, each.answer)
  backEnd.on(`GET ${S}/subscriptions`, { body: { items: [made] } })
  const { unmount } = open()
  fireEvent.press(screen.getByRole('button', { name: 'Copy' }))
  await settle()
  unmount()
  // Counted after leaving and before the release, so that what follows this number was sent by the
  // run that was left.
  const sent = backEnd.calls().length
  slow.release()
  await settle()
  expect(backEnd.calls().slice(sent)).toEqual([])
  open()
  await press('Copy')
  // Counted over both presses. Even when it was the subscribing that was held, the second press
  // finds the result in the list and doesn't subscribe again.
  expect([SUBSCRIBE, ACTIVATE].map(call => backEnd.calls(call).length)).toEqual([1, 1])
  expect(openRoute()?.name).toBe('COPY_TRADING_SUCCESS')
})

test('a fee that was raised meanwhile is shown, and copies nobody before another press', async () => {
  backEnd.on(OFFERS, offered(30, 'Daily'))
  open()
  await press('Copy')
  expect(backEnd.received(SUBSCRIBE)).toEqual([])
  expect(screen.getByText('30% (Daily)')).toBeTruthy()
  expect(toastStore.getState().text).toMatch(/now 30% \(Daily\)/)
  // The wait is in real time and a little over the second, or the next press would be swallowed.
  await act(() => new Promise(done => setTimeout(done, 1050))) // a button takes one press a second
  await press('Copy')
  expect([backEnd.calls(SUBSCRIBE).length, openRoute()?.name]).toEqual([1, 'COPY_TRADING_SUCCESS'])
})

// Either the client saves another strategy or pauses. The list holds the ratios that may reach the
// portal: 0.5 in the first case, none in the second, and the 1 of the left run in neither.
test.each<{ change: Change; saved: string[] }>([
  { change: { strategy: { type: 'Fixed', riskRatio: '0.5', direction: 'Direct' } }, saved: ['0.5'] },
  { change: { activationStatus: false }, saved: [] },
])(
  'a run that was left neither undoes what the client has changed since, nor goes on with it ($change)',
  async each => {
    const slow = held({ body: made })
    backEnd.on(SUBSCRIBE, slow.answer)
    const { unmount } = open('1')
    fireEvent.press(screen.getByRole('button', { name: 'Copy' }))
    await settle()
    unmount()
    // Called directly while the subscribing still waits, so the change comes between the two
    // halves of the run that was left.
    await changeSubscription({ subscription: made }, each.change, beginChain(), () => {})
    slow.release()
    await settle()
    const changes = backEnd.received(STRATEGY) as { strategy: { riskRatio: string } }[]
    expect(changes.map(({ strategy }) => strategy.riskRatio)).toEqual(each.saved)
    // Looks at the body and not at the number of calls, so it rules out switching on and nothing
    // else.
    expect(backEnd.received(ACTIVATE)).not.toContainEqual({ activationStatus: true })
  },
)

test("what another log-in's client confirms doesn't hold this one's copying back", async () => {
  const slow = held({ body: made })
  backEnd.on(STRATEGY, slow.answer)
  open()
  fireEvent.press(screen.getByRole('button', { name: 'Copy' }))
  await settle()
  // Another account is selected while the first one's strategy is still being saved. After the
  // release exactly one switching on must have been sent.
  act(() => accountStageStore.setState({ selectedAccountCode: '1002' }))
  open()
  fireEvent.press(screen.getByRole('button', { name: 'Copy' }))
  await settle()
  slow.release()
  await settle()
  expect(backEnd.calls(ACTIVATE)).toHaveLength(1)
})

test('an expired log-in ends the token poll and logs out', async () => {
  // A refusal with 401 is final: one request and a forced log-out, where the 404 in the last test
  // is asked again.
  backEnd.on(TOKEN, backEnd.refusal('ACS-003', 401))
  await retryGetTradeToken('1001', beginChain())
  expect([backEnd.calls(TOKEN).length, authStore.getState().needForceLogout.value]).toEqual([1, true])
})

test('an answer that names no subscription is as good as lost', async () => {
  // A success without an id gives nothing to save a strategy on. The second press finds the
  // subscription in the list, so that over both presses each write is sent once.
  backEnd.on(SUBSCRIBE, { body: {} })
  backEnd.on(`GET ${S}/subscriptions`, { body: { items: [made] } })
  open()
  await press('Copy')
  open()
  await press('Copy')
  expect([SUBSCRIBE, STRATEGY, ACTIVATE].map(call => backEnd.calls(call).length)).toEqual([1, 1, 1])
})

test('a failure without words of its own is told, and the overlay goes off', async () => {
  authStore.setState({ copyTradeAccessToken: 'of another log-in' })
  // The portal knows an account, but not the selected 1001, so the copy stops before it
  // subscribes.
  backEnd.on(`GET ${S}/accounts`, { body: { items: [{ id: 8, externalAccount: 1002 }] } })
  open()
  await press('Copy')
  expect(backEnd.received(SUBSCRIBE)).toEqual([])
  expect(toastStore.getState().text).not.toBe('')
  expect(systemContextStore.getState().globalLoading).toBe(false)
})

// The poll is for account 1001 in both cases. While that stays selected it asks ten times, tells
// one failure and empties the token; once 1002 is selected it stops after the first request, tells
// nothing and leaves the token as it is.
test.each([
  { selected: '1001', asked: 10, told: 1, token: '' },
  { selected: '1002', asked: 1, told: 0, token: 'next' },
])(
  'with $selected selected the token poll asks $asked times, tells $told failures',
  async ({ selected, asked, told, token }) => {
    // Lets the 41 seconds below pass at once.
    jest.useFakeTimers()
    backEnd.on(TOKEN, backEnd.refusal('APP-404', 404))
    const poll = retryGetTradeToken('1001', beginChain())
    // Lets the first request be refused before the account changes; the second case counts on no
    // other having been sent by then.
    await act(() => jest.advanceTimersByTimeAsync(1000))
    accountStageStore.setState({ selectedAccountCode: selected })
    // Set during the poll, so that the end shows whether the poll has touched a token it didn't
    // fetch.
    authStore.setState({ copyTradeAccessToken: 'next' })
    await act(() => jest.advanceTimersByTimeAsync(40_000))
    expect((await poll).kind).not.toBe('done')
    expect([backEnd.calls(TOKEN).length, toastStore.getState().id, authStore.getState().copyTradeAccessToken]).toEqual([
      asked,
      told,
      token,
    ])
  },
)
