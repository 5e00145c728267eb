/*
 * Plays through the life of a log-in, from start and load to renewal, return to the foreground,
 * change of user and log-out, with the app's own stores in place. The back end, clock, network,
 * app state and device vault are under the tests' control. A test usually calls `start`, holds
 * back or spoils an answer, lets time pass and compares `seen()` with the expected state of ann,
 * bob or a guest. Answers for one call are used in order and the last one repeats, so
 * re-registering a call decides what its next request gets. Nothing that is asynchronous moves on
 * until `pass` is awaited.
 */
import AsyncStorage from '@react-native-async-storage/async-storage'
import { render } from '@testing-library/react-native'
import type { TradingAccount } from '@/core/api/records'
import { clientApi } from '@/core/api/useClient'
import { copyTrade } from '@/core/api/useCopyTrade'
import { memberSettingApi } from '@/core/api/useMemberSetting'
import { config } from '@/core/config'
import { beginChain } from '@/core/http/chain'
import { errorLog } from '@/core/http/errorLog'
import { untilAnswered } from '@/core/http/untilAnswered'
import { underOverlay } from '@/core/overlay'
import { rootNavigationRef } from '@/core/routes'
import { AccountStageProvider } from '@/core/start/AccountStageProvider'
import {
  accountStageStore,
  authStore,
  currentAccount,
  gatewayLinkStore,
  systemContextStore,
  tradeRelatedStore,
  tradingStores,
} from '@/core/state'
import { keepingLogin } from '@/core/state/login'
import { getData, storeData } from '@/core/storage'
import { toastStore } from '@/core/toast'
import { TrackingClass, trackingClass } from '@/core/tracking'
import { deviceId } from '@/platform/device'
import * as otherWindows from '@/platform/otherWindows'
import * as push from '@/platform/push'
import { backEnd, network, vault } from '@/testing'
import { appState } from '@/testing/appState'
import type { Received } from '@/testing/backEnd'
import {
  beginLogin,
  fetchPortalToken,
  initAccountInformation,
  refreshAccounts,
  refreshClient,
  refreshOverview,
  retryPortalToken,
  selectAccount,
  updateSelectedAccountCode,
} from '.'

// Ann and Bob are clients of two companies. A token is its owner's name and a number, so that the peer knows who asks.
const ids: Record<string, number> = { ann: 1, bob: 2 }
/**
 * A live MT4 account unless `rest` says otherwise; `rest` is spread last and therefore wins.
 */
const account = (accountCode: string, rest: Partial<TradingAccount> = {}) => ({
  accountCode,
  accountType: 0,
  platformTypeCode: 'MT4',
  ...rest,
})
/**
 * 'Bearer ann-2' gives 'ann', because the match stops at the hyphen. A request without a token
 * gives ''.
 */
const ownerOf = ({ headers }: Received) => /^Bearer ([a-z]+)/.exec(headers.Authorization ?? '')?.[1] ?? ''
const bearerOf = ({ headers }: Received) => headers.Authorization?.replace('Bearer ', '')
const codeOf = (owner: string) => `${owner}-live`

/**
 * The answers go by the token of the request, so a call that is sent with the wrong user's token
 * shows up as the wrong user in `seen()`. Ann is user 1 of company 10, bob user 2 of company 20.
 */
const peer = {
  overview: (call: Received) => backEnd.data({ liveAccounts: [account(codeOf(ownerOf(call)))] }),
  user: (call: Received) => backEnd.data({ id: ids[ownerOf(call)], companyId: (ids[ownerOf(call)] ?? 0) * 10 }),
}
const OVERVIEW = 'GET /api/cs/client/overview'
const USER = 'GET /api/acs/info'
const PERMISSION = 'GET /api/acs/user/permission'
const APPLICATIONS = 'GET /api/as/app/client'
const REGISTRATION = 'GET /api/as/acc-reg/7'
const LOGIN = 'POST /api/acs/login'
const LOGOUT = 'POST /api/acs/logout'
const SETTINGS = 'POST /app/app-api/app/mem-setting'
const PORTAL = 'POST /app/app-api/auth/generate'

type Answer = (call: Received) => ReturnType<typeof backEnd.data>
const always = (data: unknown) => () => backEnd.data(data)
/**
 * A renewal brings 'ann-2', which is why a start with the stored 'ann-1' ends as `ann(2)`. Company
 * 99 comes from the settings for guests.
 */
const usual: Record<string, Answer> = {
  [OVERVIEW]: peer.overview,
  [USER]: peer.user,
  'GET /api/acs/info-with-checking': peer.user,
  [PERMISSION]: always([]),
  [APPLICATIONS]: always([]),
  'GET /api/cs/client/1': always({ id: 1 }),
  'GET /api/cs/client/2': always({ id: 2 }),
  'GET /api/ss/company/details/10': always({ id: 10 }),
  'GET /api/ss/company/details/20': always({ id: 20 }),
  'GET /api/acs/company/acc-open-settings': always({ companyId: 99, token: 'terms' }),
  'GET /api/acs/token': always({ data: { aeCode: '6001', accountGroup: 'STD' } }),
  [LOGIN]: always({ accessToken: 'ann-2' }),
  [LOGOUT]: always(null),
  [SETTINGS]: always(1),
  // The portal's token quotes the access token that it was asked for with, so that a test can tell
  // which one was used.
  [PORTAL]: ({ headers }) => backEnd.data({ accessToken: `portal of ${headers.Authorization}` }),
}
beforeEach(() => {
  jest.useFakeTimers()
  jest.replaceProperty(push, 'hasPush', true)
  for (const [call, answer] of Object.entries(usual)) backEnd.on(call, answer)
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

/**
 * Even with 0 ms it runs the timers that are due and lets waiting promises go on.
 */
const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms)

/** An answer that waits until it is released. */
function held(answer: Answer) {
  // The promise's executor runs at once, so `release` is already the real one when it is returned.
  // The answer is worked out after the release, and thus reflects the state of that moment. One
  // release frees all calls that wait for it.
  let release = () => {}
  const released = new Promise<void>(done => {
    release = done
  })
  return { release, answer: async (call: Received) => released.then(() => answer(call)) }
}

async function start(stored = 'ann-1') {
  const openGate = jest.fn()
  // The tokens have to be stored before the provider mounts, since the start reads them. With ''
  // nothing is stored, which gives a guest, or leaves what a test has stored itself.
  if (stored) await Promise.all([storeData('ACCESS_TOKEN', stored), storeData('REFRESH_TOKEN', 'ann-refresh')])
  const tree = render(<AccountStageProvider setIsAccountInit={openGate} />)
  await pass()
  return { openGate, tree }
}

/** What a log-in screen does with the tokens that it gets. */
function logIn(owner: string) {
  beginLogin(`${owner}-1`)
  authStore.getState().setRefreshToken(`${owner}-refresh`)
  // The promise tells whether the load has succeeded, and some tests check it.
  return initAccountInformation(`${owner}-1`, { identifier: 'EMAIL', email: `${owner}@korvel.test` })
}

/** Everything that belongs to a user, in short. */
function seen() {
  // The account is looked up through `currentAccount`, so a selected code that is missing from the
  // overview does not pass for an account.
  const stage = accountStageStore.getState()
  const { accessToken, companyId, copyTradeAccessToken } = authStore.getState()
  return {
    accessToken,
    companyId,
    copyTradeAccessToken,
    user: stage.authenticatedUser?.id,
    client: stage.clientInfo?.id,
    company: stage.companyDetail?.id,
    account: currentAccount(stage).data?.accountCode,
  }
}
const ann = (number: number) => ({
  accessToken: `ann-${number}`,
  companyId: '10',
  copyTradeAccessToken: `portal of Bearer ann-${number}`,
  user: 1,
  client: 1,
  company: 10,
  account: 'ann-live',
})
/** After a return: the portal's token has been asked for at once, with the access token of before. */
const returned = (number: number) => ({ ...ann(number), copyTradeAccessToken: 'portal of Bearer ann-2' })
/**
 * Bob's token comes straight from a log-in, not from a renewal, hence the number 1.
 */
const bob = {
  accessToken: 'bob-1',
  companyId: '20',
  copyTradeAccessToken: 'portal of Bearer bob-1',
  user: 2,
  client: 2,
  company: 20,
  account: 'bob-live',
}
/**
 * toEqual treats a missing field like undefined, so comparing with this also proves that user,
 * client, company, account and portal token are gone.
 */
const guest = { accessToken: '', companyId: '99' }

// 'ann-1' is exchanged by means of the refresh token before the account is loaded, so the loaded
// state already belongs to 'ann-2'.
test('a stored log-in starts with a new token, a guest with the company of the settings', async () => {
  const { openGate, tree } = await start()
  expect(seen()).toEqual(ann(2))
  expect(openGate).toHaveBeenCalledWith(true)
  expect(tradeRelatedStore.getState().shouldReconnectSocket).toBe(true)
  expect(await getData('SELECTED_TRADE_ACCOUNT')).toBe('ann-live')
  expect(backEnd.received(LOGIN)).toMatchObject([{ type: 'TOKEN', refreshToken: 'ann-refresh' }])
  tree.unmount()
})

// An existing connection counts only if both its user and its account are the loaded ones.
test.each([
  { serves: { user: 1, account: 'ann-live' }, isAsked: false },
  { serves: { user: 1, account: 'ann-demo' }, isAsked: true },
  { serves: { user: 2, account: 'ann-live' }, isAsked: true },
  { serves: undefined, isAsked: true },
])('a load asks for a gateway connection, unless there is one ($serves)', async ({ serves, isAsked }) => {
  await start()
  // The start has raised the flag itself. Lowering it here makes sure that the value below comes
  // from the second load.
  tradeRelatedStore.getState().update('shouldReconnectSocket', false)
  gatewayLinkStore.setState({ serves })
  await initAccountInformation('ann-2')
  expect(tradeRelatedStore.getState().shouldReconnectSocket).toBe(isAsked)
})

test('a guest sees the app at once', async () => {
  // The settings never arrive, yet the gate must open, and no renewal may be tried without a
  // token.
  backEnd.on('GET /api/acs/company/acc-open-settings', 'never')
  const { openGate } = await start('')
  expect(openGate).toHaveBeenCalledWith(true)
  expect(backEnd.received(LOGIN)).toEqual([])
})

test('a guest who has started without a network can sign up once it is there', async () => {
  const settings = 'GET /api/acs/company/acc-open-settings'
  backEnd.on(settings, 'no answer')
  await start('')
  // Five seconds are enough for the three tries that go unanswered. Until the settings come, the
  // configured company stands in.
  await pass(5000)
  expect(seen().companyId).toBe(config.COMPANY_ID)
  backEnd.on(settings, usual[settings] ?? 'never')
  network.set({ isConnected: true })
  await pass()
  // The second event must not ask again, since the settings have arrived by now: three failed
  // calls and one good one make up the count below.
  network.set({ isConnected: true })
  await pass()
  expect(seen()).toEqual(guest)
  expect(accountStageStore.getState().aeCode).toBe('6001')
  expect(backEnd.calls(settings)).toHaveLength(3 + 1)
})

test('after a log-out without a network the guest’s company is asked for again', async () => {
  const settings = 'GET /api/acs/company/acc-open-settings'
  await start()
  backEnd.on(settings, 'no answer')
  authStore.getState().setNeedForceLogout({ value: true })
  await pass(5000)
  expect(seen().companyId).toBe(config.COMPANY_ID)
  backEnd.on(settings, usual[settings] ?? 'never')
  network.set({ isConnected: true })
  await pass()
  expect(seen()).toEqual(guest)
})

test.each([
  { lacking: 'a user record that names nobody', call: USER, answer: backEnd.data({ name: 'Ann' }) },
  {
    lacking: 'a client record that isn’t answered',
    call: 'GET /api/cs/client/1',
    answer: { status: 502, text: 'Bad gateway' },
  },
])('$lacking is read again', async ({ call, answer }) => {
  // The first answer is useless and the second good. The ten seconds below let the repeated load
  // take place.
  backEnd.on(call, answer, usual[call] ?? 'never')
  await start()
  await pass(10_000)
  expect(seen()).toMatchObject({ user: 1, client: 1 })
  expect(tradeRelatedStore.getState().shouldReconnectSocket).toBe(true)
})

// Both the renewal and the guest settings are under way when the network returns. The settings are
// released last and must not put company 99 over ann's company 10.
test('a client whose log-in is still being renewed isn’t taken for a guest', async () => {
  const renewal = held(always({ accessToken: 'ann-2' }))
  const settings = held(always({ companyId: 99, token: 'terms' }))
  backEnd.on(LOGIN, renewal.answer)
  backEnd.on('GET /api/acs/company/acc-open-settings', settings.answer)
  await start()
  network.set({ isConnected: true })
  renewal.release()
  await pass()
  settings.release()
  await pass()
  expect(seen()).toEqual(ann(2))
})

test('a log-in clears the former user, whose load has not ended', async () => {
  const reset = jest.spyOn(tradingStores, 'reset')
  await start('')
  // Ann's open application marks her stage as started, while bob has none. That difference shows
  // whether her stage was cleared.
  backEnd.on(APPLICATIONS, backEnd.data([{ id: 7, appType: 'acc-reg', status: 'Pending' }]), backEnd.data([]))
  backEnd.on(REGISTRATION, backEnd.data({ id: 7 }))
  // Ann's user record never comes, so her load is still unfinished when bob logs in.
  backEnd.on('GET /api/acs/info-with-checking', 'no answer', peer.user)
  logIn('ann')
  await pass()
  expect(accountStageStore.getState().accountStage.started).toBe(true)
  backEnd.on(OVERVIEW, backEnd.data({ demoAccounts: [account('demo')] }))
  logIn('bob')
  await pass()
  // Bob has just a demo account here, for which no portal token is fetched.
  expect(seen()).toEqual({ ...bob, account: 'demo', copyTradeAccessToken: undefined })
  expect(accountStageStore.getState()).toMatchObject({
    accountStage: { started: false },
    accountApplicationData: undefined,
  })
  expect([await getData('ACCESS_TOKEN'), await getData('REFRESH_TOKEN')]).toEqual(['bob-1', 'bob-refresh'])
  expect(reset).toHaveBeenCalledTimes(2) // at each log-in
  reset.mockRestore()
})

describe('late answers', () => {
  // Ann's empty list of demo accounts makes the app apply for one, and that answer is held until
  // bob is in. Reading her overview afterwards would be refused with 401, and bob would pay for it
  // with a log-out. The list of callers shows that she isn't asked for again.
  test('one user’s late demo account doesn’t log the next one out', async () => {
    const demo = held(always(null))
    backEnd.on(OVERVIEW, backEnd.data({ liveAccounts: [account('live')], demoAccounts: [] }), call =>
      ownerOf(call) === 'ann' ? backEnd.refusal('CS-017', 401) : peer.overview(call),
    )
    backEnd.on('GET /app/app-api/app/static-content', backEnd.data({}))
    backEnd.on('POST /api/mks/v1/demo/application', demo.answer)
    await start()
    logIn('bob')
    await pass()
    demo.release()
    await pass(5000)
    expect(seen()).toEqual(bob)
    expect(backEnd.calls(OVERVIEW).map(ownerOf)).toEqual(['ann', 'bob'])
  })

  // Each entry carries a value that the usual answers lack, such as id 9, company 90 or 'late', so
  // any trace of it would be noticed. The last two cover a late registration and a late refusal of
  // one.
  const answers: [string, ReturnType<typeof backEnd.data>][] = [
    [OVERVIEW, backEnd.data({ liveAccounts: [account('late')] })],
    [USER, backEnd.data({ id: 9, companyId: 90 })],
    [PERMISSION, backEnd.data([{ functionCode: 'late' }])],
    ['GET /api/cs/client/1', backEnd.data({ id: 9 })],
    ['GET /api/ss/company/details/10', backEnd.data({ id: 90 })],
    [REGISTRATION, backEnd.data({ id: 7, statusStr: 'SUBMITTED' })],
    [REGISTRATION, backEnd.refusal('AS-375')],
  ]
  // Seven answers, each overtaken once by a reload of the same user and once by bob's log-in, give
  // fourteen cases.
  const cases = answers.flatMap(([call, answer]) => [false, true].map(isSame => ({ call, answer, isSame })))
  test.each(cases)('$call of an older load changes nothing (the same log-in: $isSame)', async given => {
    const { call, answer, isSame } = given
    backEnd.on(APPLICATIONS, backEnd.data([{ id: 7, appType: 'acc-reg', status: 'Pending' }]))
    backEnd.on(REGISTRATION, backEnd.data({ id: 7 }))
    await start()
    const late = held(() => answer)
    // The older load takes the held answer and the newer one the usual. The registration has no
    // usual answer, so one is supplied.
    backEnd.on(call, late.answer, usual[call] ?? backEnd.data({ id: 7 }))
    const older = initAccountInformation('ann-2')
    await pass()
    const newer = isSame ? initAccountInformation('ann-2') : logIn('bob')
    await pass()
    // The flag is lowered before the snapshot, so that a late answer that raises it again changes
    // the comparison.
    tradeRelatedStore.getState().update('shouldReconnectSocket', false)
    const before = [accountStageStore.getState(), tradeRelatedStore.getState(), backEnd.calls().length]
    late.release()
    await pass(5000)
    // Within the same log-in the older load still reports success, but after bob's log-in it
    // reports false.
    expect(await Promise.all([older, newer])).toEqual([isSame, true])
    expect(seen()).toEqual(isSame ? ann(2) : bob)
    expect([accountStageStore.getState(), tradeRelatedStore.getState(), backEnd.calls().length]).toEqual(before)
    expect([trackingClass.crmID, errorLog.crmID]).toEqual(isSame ? ['1', '1'] : ['2', '2'])
  })

  // The first request for a portal token is still open when the step happens. Its answer 'late'
  // must not be stored in any of the cases; in the third one the newer request supplies the token.
  test.each([
    { what: 'another account is selected', step: () => selectAccount('demo'), token: undefined },
    { what: 'somebody else has logged in', step: () => authStore.getState().setAccessToken('bob-1'), token: undefined },
    { what: 'another one has been asked for', step: fetchPortalToken, token: 'portal of Bearer ann-2' },
  ])('a portal token doesn’t count when $what', async ({ step, token }) => {
    const late = held(always({ accessToken: 'late' }))
    backEnd.on(OVERVIEW, backEnd.data({ liveAccounts: [account('live')], demoAccounts: [account('demo')] }))
    backEnd.on(PORTAL, late.answer, usual[PORTAL] ?? 'never')
    await start()
    step()
    await pass()
    late.release()
    await pass()
    expect(seen().copyTradeAccessToken).toBe(token)
  })

  // The newer load never gets its overview, so it can't open the gate. The older one has to do so
  // when it ends, or the user would be kept out.
  test('a load that was overtaken lets the user into the app all the same', async () => {
    const late = held(peer.overview)
    backEnd.on(OVERVIEW, late.answer, 'never')
    const { openGate } = await start()
    initAccountInformation('ann-2')
    await pass()
    expect(openGate).not.toHaveBeenCalled()
    late.release()
    await pass()
    expect(openGate).toHaveBeenCalled()
  })

  test('what a screen has asked for belongs to its log-in too', async () => {
    await start()
    const late = held(peer.overview)
    backEnd.on(OVERVIEW, late.answer)
    clientApi.getClientOverview({
      // The callback writes to the stores directly, through their setters and by starting a load.
      // None of this may have an effect once the user has logged out.
      successAction: accountOverview => {
        accountStageStore.setState({ accountOverview })
        accountStageStore.getState().setAccountOverview(accountOverview)
        authStore.getState().setCopyTradeAccessToken('too late')
        initAccountInformation('ann-2')
      },
    })
    await pass()
    authStore.getState().setNeedForceLogout({ value: true })
    await pass()
    // Counted after the log-out's own requests, so that a later increase could come only from the
    // late answer.
    const asked = backEnd.calls().length
    late.release()
    await pass()
    expect(seen()).toEqual(guest)
    expect(backEnd.calls()).toHaveLength(asked)
    expect(accountStageStore.getState()).toMatchObject({ accountOverview: undefined })
    expect(await getData('COPY_TRADE_TOKEN')).toBeUndefined()
  })

  // 120 seconds away make a renewal due on return. If bob logs in before it has left, it must not
  // be sent at all: one log-in call remains, that of the start, instead of two.
  test.each([true, false])('a renewal gives way to a log-in (it has left: %s)', async hasLeft => {
    await start()
    const renewal = held(always({ accessToken: 'ann-3' }))
    backEnd.on(LOGIN, renewal.answer)
    appState.set('background')
    await pass(120_000)
    appState.set('active')
    if (hasLeft) await pass()
    logIn('bob')
    renewal.release()
    await pass()
    expect(seen()).toEqual(bob)
    expect(await getData('ACCESS_TOKEN')).toBe('bob-1')
    expect(backEnd.calls(LOGIN)).toHaveLength(hasLeft ? 2 : 1)
  })

  // The token changes while the selection is still at work, so its result belongs to somebody who
  // is no longer there and is dropped.
  test('an account is selected only for those who have asked', async () => {
    const selecting = updateSelectedAccountCode({ liveAccounts: [account('late') as never], ibAccounts: [] })
    authStore.getState().setAccessToken('bob-1')
    await selecting
    expect(accountStageStore.getState().selectedAccountCode).toBeUndefined()
  })
})

describe('an account that isn’t answered for', () => {
  // An error in plain text, an error body without a code, silence and an empty 200 all count as no
  // answer. None of them is a refusal, so none may end the log-in.
  const breakdown = { status: 500, body: { status: 'error', rtnCode: null, msg: 'out of order' } }
  const noAnswers = [{ status: 500, text: 'oops' }, breakdown, 'no answer' as const, { status: 200, text: '' }]
  const cases = [OVERVIEW, USER].flatMap(call => noAnswers.map(noAnswer => ({ call, noAnswer })))
  test.each(cases)('keeps the log-in and is asked for again ($call: $noAnswer)', async ({ call, noAnswer }) => {
    backEnd.on(call, noAnswer)
    await start()
    // The id is 1 although several requests were made: the failure was told once.
    expect(toastStore.getState().id).toBe(1)
    expect(await initAccountInformation('ann-2')).toBe(false)
    toastStore.setState({ text: '' })
    // The start and the explicit load account for two calls, so this counts the repetitions alone.
    const asked = () => backEnd.calls(call).length - 2
    // The repetition is due at exactly 10 seconds, not before. The return of the network and of
    // the app each bring one at once, the background brings none, and after a success they end.
    await pass(9999)
    expect(asked()).toBe(0)
    await pass(1)
    expect(asked()).toBe(1)
    network.set({ isConnected: true })
    await pass()
    expect(asked()).toBe(2)
    appState.set('background')
    await pass(60_000)
    expect(asked()).toBe(2)
    backEnd.on(call, call === USER ? peer.user : peer.overview)
    appState.set('active')
    await pass()
    expect(asked()).toBe(3)
    expect(seen()).toEqual(ann(2))
    await pass(60_000)
    expect(asked()).toBe(3)
    expect(toastStore.getState().text).toBe('') // told once, not every ten seconds
  })

  // Lists that are objects or texts, and entries without content, make the whole overview
  // unreadable. If it passed for an empty one, the app would apply for a demo account or log the
  // client out.
  test.each([
    { liveAccounts: { 0: account('live') }, demoAccounts: {} },
    { liveAccounts: 'odd', demoAccounts: 'odd' },
    { liveAccounts: [null], demoAccounts: [{}] },
    { liveAccounts: [account('live')], demoAccounts: [null] },
  ])('an overview that can’t be read is no empty one: %j', async overview => {
    backEnd.on(OVERVIEW, backEnd.data(overview), peer.overview)
    await start()
    await pass(10_000)
    expect(seen()).toEqual(ann(2))
    expect(backEnd.calls('GET /app/app-api/app/static-content')).toEqual([]) // the first step to a demo account
  })

  // A token has to be text. With 7, {} or null the app goes on with 'ann-1', and asks again when a
  // service refuses it.
  test.each([7, {}, null])('a renewal that brings %j for a token keeps the old one until it is refused', async odd => {
    backEnd.on(LOGIN, backEnd.data({ accessToken: odd }), backEnd.data({ accessToken: 'ann-3' }))
    await start()
    expect(seen()).toEqual(ann(1))
    backEnd.on(OVERVIEW, backEnd.refusal('CS-017', 401), peer.overview)
    clientApi.getClientOverview({})
    await pass()
    expect(seen().accessToken).toBe('ann-3')
  })

  // The user record comes at the third call, which is the second round of the loop, and that is
  // when the link is asked for. The permissions are still missing, so a third round follows, but
  // it must leave the existing link alone.
  test('the gateway link waits for the user, and is left alone afterwards', async () => {
    backEnd.on(USER, 'no answer', 'no answer', peer.user)
    backEnd.on(PERMISSION, 'no answer')
    backEnd.on(LOGIN, 'no answer')
    const mustConnect = () => tradeRelatedStore.getState().shouldReconnectSocket
    await start()
    toastStore.setState({ text: '' })
    const seen: boolean[] = []
    for (const _ of [1, 2, 3]) {
      tradeRelatedStore.getState().update('shouldReconnectSocket', false)
      await pass(10_000)
      seen.push(mustConnect())
    }
    expect(seen).toEqual([false, true, false])
    expect(toastStore.getState().text).toBe('')
  })

  // The network's return finds a load still running and starts no second one. It is remembered,
  // however: when the load fails, the next one follows within 100 ms instead of after ten seconds.
  test('is asked for at once when the network has come back during the load', async () => {
    const overview = held(() => ({ status: 502, text: 'Bad gateway' }))
    backEnd.on(OVERVIEW, overview.answer, peer.overview)
    await start()
    network.set({ isConnected: true })
    await pass(1000)
    expect(backEnd.calls(OVERVIEW)).toHaveLength(1)
    overview.release()
    await pass(100)
    expect(backEnd.calls(OVERVIEW)).toHaveLength(2)
    expect(seen()).toEqual(ann(2))
  })

  // Ann's renewal stays unanswered and would be repeated. Bob's log-in has to stop that, so the
  // number of renewal calls stays the same for a minute.
  test('a log-in calls off the load of the user before', async () => {
    await start()
    backEnd.on(OVERVIEW, 'no answer', peer.overview)
    backEnd.on(LOGIN, 'no answer')
    appState.set('background')
    await pass(180_000)
    appState.set('active')
    await pass()
    const asked = backEnd.calls(LOGIN).length
    await logIn('bob')
    await pass(60_000)
    expect(backEnd.calls(LOGIN)).toHaveLength(asked)
  })
})

// The toast comes with a delay before the log-out: at 999 ms the token is still there, at 1000 ms
// it is gone.
test.each([
  { why: 'a refused user', call: USER, answer: backEnd.refusal('ACS-112') },
  { why: 'no account at all', call: OVERVIEW, answer: backEnd.data({ liveAccounts: [] }) },
])('$why ends in a log-out one second later', async ({ call, answer }) => {
  backEnd.on(call, answer)
  // The permissions never arrive, which shows that the decision does not wait for them.
  backEnd.on(PERMISSION, 'never')
  const { openGate } = await start()
  expect(openGate).toHaveBeenCalledWith(true)
  await pass(999)
  expect(seen().accessToken).toBe('ann-2')
  await pass(1)
  expect(toastStore.getState().text).toBe('Account issue. Please contact Customer Support.')
  expect(seen()).toEqual(guest)
})

describe('a new user without any account gets a demo account', () => {
  const DEMO = 'POST /api/mks/v1/demo/application'
  const demoAccounts: object[] = []
  // `push` runs when the application is answered, so the account exists from that moment. Its
  // result, the new length, is merely what the answer carries.
  const opened = () => backEnd.data(demoAccounts.push(account('first')))
  beforeEach(() => {
    demoAccounts.length = 0
    backEnd.on('GET /app/app-api/app/static-content', backEnd.data({ companyCampaign: { 10: 'spring' } }))
    // Being a function, it is evaluated at each call and copies the list, so that an earlier
    // overview does not change afterwards.
    backEnd.on(OVERVIEW, () => backEnd.data({ liveAccounts: [], demoAccounts: [...demoAccounts] }))
  })

  // The pair `isIn` stands for the state right after the log-in and ten seconds later. A lost
  // application is sent again and then succeeds; a refused one is not repeated, and the user is
  // logged out.
  test.each([
    { what: 'one that is opened', answers: [opened], isIn: [true, true], applications: 1 },
    { what: 'a lost application', answers: ['no answer' as const, opened], isIn: [false, true], applications: 2 },
    { what: 'a refused application', answers: [backEnd.refusal('MKS-101')], isIn: [false, false], applications: 1 },
  ])('$what', async ({ answers, isIn, applications }) => {
    backEnd.on(DEMO, ...answers)
    await start('')
    const end = logIn('ann')
    await pass()
    expect([await end, seen().account]).toEqual(isIn[0] ? [true, 'first'] : [false, undefined])
    // The lost application is the case with two answers, and the one where an error is told.
    expect(toastStore.getState().text).toMatch(answers.length > 1 ? /^System Error/ : /^$/)
    await pass(10_000)
    expect(seen()).toMatchObject(isIn[1] ? { accessToken: 'ann-1', account: 'first' } : guest)
    expect(backEnd.received(DEMO)).toEqual(Array(applications).fill({ userId: '1', campaignId: 'spring' }))
  })
})

describe('log-out', () => {
  test('one for many, and nothing of the user stays', async () => {
    await start()
    await Promise.all([storeData('REGISTER_SURVEY', '{}'), storeData('LAST_LOGIN_SIGNATURE', 'signed')])
    // The promise never settles, so its overlay would stay for good unless the log-out took it
    // away.
    underOverlay(() => new Promise(() => {})) // of a request whose answer is still awaited
    backEnd.on(LOGIN, backEnd.refusal('ACS-103', 401))
    // The code marks the expiry even with status 200. Three requests meet it at the same time, yet
    // a single log-out is sent.
    backEnd.on(OVERVIEW, backEnd.refusal('CS-017', 200))
    for (const _ of [1, 2, 3]) clientApi.getClientOverview({})
    await pass()
    expect(backEnd.calls(LOGOUT).map(({ headers }) => headers.Authorization)).toEqual(['Bearer ann-2'])
    expect(seen()).toEqual(guest)
    expect(systemContextStore.getState().globalLoading).toBe(false)
    const gone = ['ACCESS_TOKEN', 'REFRESH_TOKEN', 'COPY_TRADE_TOKEN', 'REGISTER_SURVEY', 'LAST_LOGIN_SIGNATURE']
    for (const key of gone) expect(await AsyncStorage.getItem(key)).toBeNull()
    // The selected account is kept on purpose of the next log-in: it is the one stored value that
    // outlives the log-out here.
    expect(await getData('SELECTED_TRADE_ACCOUNT')).toBe('ann-live')
  })

  test('what the guest looks at afterwards goes by the device’s id', async () => {
    const tracker = new TrackingClass() // the app's own was made before the test's device had an id
    tracker.stopTracking()
    tracker.setCrmID('1')
    const viewerOf = (screenName: string) => {
      tracker.addTrackData({ screenName })
      // The entry that was just added is the last one of the pool, so this reads the id that was
      // in force at that moment.
      return tracker.trackingPool.at(-1)?.sessionId
    }
    await start()
    expect(viewerOf('page_of_a_client')).toBe('1')
    authStore.getState().setNeedForceLogout({ value: true })
    await pass()
    expect(viewerOf('page_of_a_guest')).toBe(await deviceId())
  })

  // Bob logs in while ann's log-out is still waiting for its answer. Its end must not touch his
  // tokens, but the requested navigation still runs, exactly once.
  test('it clears only the log-in that it was asked for, and always runs what its requester wants', async () => {
    await start()
    const answer = held(() => backEnd.data(null))
    backEnd.on(LOGOUT, answer.answer)
    const navigationAction = jest.fn()
    authStore.getState().setNeedForceLogout({ value: true, navigationAction })
    await pass()
    logIn('bob')
    answer.release()
    await pass()
    expect(seen()).toEqual(bob)
    expect(authStore.getState().needForceLogout.value).toBe(false)
    expect(navigationAction).toHaveBeenCalledTimes(1)
  })

  test('a refused renewal logs out, whatever becomes of the stored token', async () => {
    backEnd.on(LOGIN, backEnd.refusal('ACS-017', 401))
    await start()
    await pass(1000)
    expect(seen()).toEqual(guest)
  })

  test('no broker is waited for, who hears of the phone’s notices first', async () => {
    const question = { title: 'Delete the bank account?', confirmBtnText: 'Delete' }
    await start()
    // The request that takes the phone off the list hangs, and the first log-out call is lost. The
    // user must be out at once nevertheless, with the rest going on behind the screens.
    backEnd.on(SETTINGS, 'never', backEnd.data(1))
    backEnd.on(LOGOUT, 'no answer', backEnd.data(null))
    // Questions that were put to the former user must go with him, or the guest could confirm
    // them.
    systemContextStore.setState({ systemAlert: question, warningAlert: question, showBiometricsEnable: true })
    accountStageStore.getState().setShowSwitchIBModePopup(true)
    authStore.getState().setNeedForceLogout({ value: true })
    await pass()
    expect(seen()).toEqual(guest)
    expect(systemContextStore.getState()).toMatchObject({
      systemAlert: undefined,
      warningAlert: undefined,
      showBiometricsEnable: false,
    })
    expect(accountStageStore.getState().showSwitchIBModePopup).toBe(false)
    expect([await AsyncStorage.getItem('ACCESS_TOKEN'), await AsyncStorage.getItem('REFRESH_TOKEN')]).toEqual([
      null,
      null,
    ])
    const member = { memberId: '1', companyId: '10', accessToken: 'ann-2' }
    // An empty pushToken is what ends the notices. It has to be sent with the old user's ids and
    // token, although the stores are empty by now.
    expect(backEnd.received(SETTINGS)).toEqual([{ ...member, pushToken: '' }])
    // The log-out call comes after the hanging request has been given up, and is repeated once
    // because its first try had no answer.
    await pass(30_000)
    await pass(10_000)
    expect(backEnd.calls(LOGOUT).map(bearerOf)).toEqual(['ann-2', 'ann-2'])
  })

  // The sign-off needs a working token of ann's, so it renews hers first. That fails once, and bob
  // is in before the second try is answered.
  test('a broken line doesn’t leave the phone on the list of the member’s notices, whoever is in by then', async () => {
    await start()
    const renewal = held(always({ accessToken: 'ann-3' }))
    backEnd.on(LOGIN, 'no answer', renewal.answer)
    backEnd.on(SETTINGS, 'no answer', backEnd.data(1))
    authStore.getState().setNeedForceLogout({ value: true })
    await pass(10_000)
    // Without the renewed token neither request may leave yet.
    expect(backEnd.calls(SETTINGS)).toEqual([])
    logIn('bob')
    renewal.release()
    await pass()
    expect([backEnd.calls(SETTINGS).length, backEnd.calls(LOGOUT).length]).toEqual([1, 0])
    await pass(10_000)
    // The lost request for the notices is repeated before the log-out follows. All carry 'ann-3',
    // never bob's token.
    expect([SETTINGS, LOGOUT].map(call => backEnd.calls(call).map(bearerOf))).toEqual([['ann-3', 'ann-3'], ['ann-3']])
    expect(seen()).toEqual(bob)
  })

  // The local log-out does not wait for the network. If ann herself is back when it returns, her
  // phone must stay on the list, so just the old token is logged out; for bob the phone is taken
  // off ann's list too.
  test.each([
    { next: 'bob', unregistered: 1 },
    { next: 'ann', unregistered: 0 },
  ] as const)(
    'without a network the broker hears of it afterwards; $next is in by then',
    async ({ next, unregistered }) => {
      await start()
      network.set({ isConnected: false })
      authStore.getState().setNeedForceLogout({ value: true })
      await pass(60_000)
      expect(seen()).toMatchObject({ accessToken: '', client: undefined })
      // Setting the client record is enough to say who is in; no full log-in is played here.
      accountStageStore.setState({ clientInfo: { id: next === 'ann' ? 1 : 2 } })
      network.set({ isConnected: true })
      await pass(3000)
      expect(backEnd.calls(SETTINGS)).toHaveLength(unregistered)
      expect(backEnd.calls(LOGOUT).map(bearerOf)).toEqual(['ann-2'])
    },
  )

  // `hiddenAlert` silences an ordinary failure, but a log-out without a word would puzzle the
  // user. The first renewal is refused, which ends the log-in; the second one serves the sign-off.
  test('a silent request that meets the expiry says so, and a renewed token takes the phone off the list', async () => {
    await start()
    backEnd.on(LOGIN, backEnd.refusal('ACS-103', 401), always({ accessToken: 'ann-3' }))
    backEnd.on(OVERVIEW, backEnd.refusal('CRS-017', 401))
    clientApi.getClientOverview({ hiddenAlert: true })
    await pass()
    expect(toastStore.getState()).toMatchObject({ text: 'Login expired, please log in again. (CRS-017)', id: 1 })
    expect(backEnd.received(SETTINGS)).toMatchObject([{ accessToken: 'ann-3', pushToken: '' }])
    expect(backEnd.calls(LOGOUT).map(bearerOf)).toEqual(['ann-3'])
  })
})

describe('return to the foreground', () => {
  // The limit is 120,000 ms inclusive. One renewal belongs to the start, so 2 means that the
  // return has caused another.
  test.each([
    { away: 119_999, renewals: 1 },
    { away: 120_000, renewals: 2 },
  ])('after $away ms', async ({ away, renewals }) => {
    await start()
    appState.set('background')
    await pass(away)
    appState.set('active')
    await pass()
    expect(backEnd.calls(LOGIN)).toHaveLength(renewals)
  })

  // No answer and a 500 leave the log-in in place, because the refresh token may still be good.
  // The refusal with 401 ends it.
  test.each([
    { renewal: always({ accessToken: 'ann-3' }), isDone: true, user: 1, told: '' },
    { renewal: 'no answer' as const, isDone: false, user: 1, told: 'Network timeout, please try again.' },
    { renewal: backEnd.refusal('ACS-010', 500), isDone: false, user: 1, told: 'Network timeout, please try again.' },
    {
      renewal: backEnd.refusal('ACS-103', 401),
      isDone: false,
      user: undefined,
      told: 'Login expired, please log in again. (CS-017)',
    },
  ])('requests that meet the expiry share one renewal: $isDone, $told', async ({ renewal, isDone, user, told }) => {
    await start()
    backEnd.on(LOGIN, renewal)
    // Only the old token is refused, so a repeated request with 'ann-3' succeeds.
    backEnd.on(OVERVIEW, call => (bearerOf(call) === 'ann-2' ? backEnd.refusal('CS-017', 401) : peer.overview(call)))
    const asked = [clientApi.getClientOverview({}), clientApi.getClientOverview({})]
    await pass()
    expect((await Promise.all(asked)).map(({ kind }) => kind === 'done')).toEqual([isDone, isDone])
    expect(seen().user).toBe(user)
    expect(toastStore.getState().text).toBe(told)
    // One call is the start's and one is shared by both requests. After a log-out the sign-off may
    // renew as well, so the count is left out there.
    if (user) expect(backEnd.calls(LOGIN)).toHaveLength(2)
  })

  test('a new token that has expired while the phone slept is renewed, too', async () => {
    await start()
    const renewal = held(always({ accessToken: 'ann-3' }))
    backEnd.on(LOGIN, renewal.answer, always({ accessToken: 'ann-4' }))
    backEnd.on(OVERVIEW, call => (bearerOf(call) === 'ann-4' ? peer.overview(call) : backEnd.refusal('CS-017', 401)))
    const asked = clientApi.getClientOverview({})
    await pass()
    // setSystemTime moves the clock without firing a timer, like a phone that sleeps. After these
    // 13 hours 'ann-3' is refused on its first use, and 'ann-4' has to be fetched.
    jest.setSystemTime(Date.now() + 13 * 3_600_000)
    renewal.release()
    await pass()
    expect((await asked).kind).toBe('done')
    expect(seen()).toMatchObject({ accessToken: 'ann-4', user: 1 })
  })

  test('a token is renewed as often as it expires, but once a minute for a service that refuses each new one', async () => {
    await start()
    let last = 2
    // Gives the outcome of one request and the number of renewals that it has caused.
    const renewals = async (refuses: (call: Received) => boolean) => {
      const before = last
      backEnd.on(OVERVIEW, call => (refuses(call) ? backEnd.refusal('CS-017', 401) : peer.overview(call)))
      const { kind } = await clientApi.getClientOverview({})
      return [kind, last - before]
    }
    backEnd.on(LOGIN, () => backEnd.data({ accessToken: `ann-${++last}` }))
    // Two renewals in direct succession are fine as long as the new token is accepted. When even
    // the new one is refused, a further request gets no renewal until a minute has passed. The
    // user stays logged in throughout.
    expect(await renewals(call => bearerOf(call) === 'ann-2')).toEqual(['done', 1])
    expect(await renewals(call => bearerOf(call) === 'ann-3')).toEqual(['done', 1])
    expect(await renewals(() => true)).toEqual(['unsent', 1])
    expect(await renewals(() => true)).toEqual(['unsent', 0])
    await pass(60_000)
    expect(await renewals(() => true)).toEqual(['unsent', 1])
    expect(seen().user).toBe(1)
  })

  // One request is already out and will be refused, and another is made during the renewal. Both
  // leave with 'ann-2', and the refused one must wait for the token under way instead of ending
  // the log-in.
  test('other requests don’t wait for the new token, and one that is refused as expired goes again with it', async () => {
    await start()
    const renewal = held(() => backEnd.data({ accessToken: 'ann-3' }))
    const expired = held(() => backEnd.refusal('CS-017', 401))
    backEnd.on(LOGIN, renewal.answer)
    backEnd.on(OVERVIEW, expired.answer, peer.overview)
    clientApi.getClientOverview({})
    await pass()
    appState.set('background')
    await pass(10_000)
    jest.setSystemTime(Date.now() + 13 * 3_600_000)
    appState.set('active')
    await pass()
    clientApi.getClientOverview({})
    expired.release()
    await pass()
    // slice(1) skips the overview of the start.
    expect(backEnd.calls(OVERVIEW).slice(1).map(bearerOf)).toEqual(['ann-2', 'ann-2'])
    renewal.release()
    await pass()
    expect(seen()).toMatchObject({ accessToken: 'ann-3', user: 1 })
    expect(backEnd.calls(LOGOUT)).toEqual([])
    // The one that was refused, and the account's own.
    expect(backEnd.calls(OVERVIEW).slice(3).map(bearerOf)).toEqual(['ann-3', 'ann-3'])
    expect(toastStore.getState().text).toBe('')
  })

  describe('a request that carries the token from before the renewal', () => {
    // This request carries the token in its body as well as in the header, so a repetition has to
    // replace both.
    const tokenInBody = ({ body }: Received) => (body as { accessToken: string }).accessToken
    const isChange = ({ body }: Received) => 'isNewsEnabled' in (body as object) // and no sign-off
    const expired = backEnd.refusal('ACS-017', 401)
    // Accepts the change only if header and body agree on 'ann-3'; swapping just one of them would
    // count as expired.
    const save: Answer = call =>
      bearerOf(call) === 'ann-3' && tokenInBody(call) === 'ann-3' ? backEnd.data(1) : expired
    const steps: string[] = []
    // The caller names 'ann-2' in all cases, even after the renewal, like a screen that still
    // holds the token from before.
    const change = () =>
      memberSettingApi.updateMemberSetting({
        accessToken: 'ann-2',
        requestBody: { memberId: '1', accessToken: 'ann-2', isNewsEnabled: '0' },
        successAction: () => steps.push('saved'),
        failAction: () => steps.push('failed'),
        finalAction: () => steps.push('end'),
      })
    // The 13 hours pass without a timer firing, and the absence is long enough to make a renewal
    // due on return.
    const wake = () => {
      appState.set('background')
      jest.setSystemTime(Date.now() + 13 * 3_600_000)
      appState.set('active')
    }
    beforeEach(async () => {
      steps.length = 0
      await start()
      backEnd.on(LOGIN, always({ accessToken: 'ann-3' }))
    })

    // At the very instant of the return the old token is still in use, is refused and is replaced.
    // A second later the new one is put in before the request leaves, so it is sent once.
    test.each([
      { when: 'the instant the app is back', waitMs: undefined, sent: ['ann-2', 'ann-3'] },
      { when: 'after the renewal', waitMs: 1000, sent: ['ann-3'] },
    ])('is served with the new one when it is made $when', async ({ waitMs, sent }) => {
      backEnd.on(SETTINGS, save)
      wake()
      if (waitMs) await pass(waitMs)
      change()
      await pass()
      expect(backEnd.calls(SETTINGS).map(tokenInBody)).toEqual(sent)
      expect(steps).toEqual(['saved', 'end'])
      expect(seen()).toEqual(returned(3))
    })

    // A repetition follows the expiry alone, and happens once: if the second try is refused as
    // well, the change has failed, but the user stays in. A success or another refusal, like
    // CS-001, is final at the first answer.
    test.each([
      { first: expired, second: save, sent: ['ann-2', 'ann-3'], outcome: 'saved', user: returned(3) },
      { first: expired, second: () => expired, sent: ['ann-2', 'ann-3'], outcome: 'failed', user: returned(3) },
      { first: backEnd.data(1), second: save, sent: ['ann-2'], outcome: 'saved', user: returned(3) },
      { first: backEnd.refusal('CS-001'), second: save, sent: ['ann-2'], outcome: 'failed', user: returned(3) },
    ])('goes again only when it was refused as expired: $sent, $outcome', async given => {
      const late = held(() => given.first)
      backEnd.on(SETTINGS, late.answer, given.second)
      change()
      await pass()
      wake()
      await pass()
      late.release()
      await pass()
      // The filter keeps to the member's changes, since the same path also serves for signing the
      // phone off.
      expect(backEnd.calls(SETTINGS).filter(isChange).map(tokenInBody)).toEqual(given.sent)
      expect(steps).toEqual([given.outcome, 'end'])
      expect(seen()).toEqual(given.user)
    })

    // Sent again, ann's change would travel with bob's token. So her refused request has to be
    // dropped.
    test('never goes again under the next user', async () => {
      const late = held(() => expired)
      backEnd.on(SETTINGS, late.answer, save)
      change()
      await pass()
      logIn('bob')
      await pass()
      late.release()
      await pass()
      expect(backEnd.calls(SETTINGS)).toHaveLength(1)
      expect(seen()).toEqual(bob)
    })
  })

  // The return reloads the account while the application is still open, and that overview has no
  // demo account either. It must not be taken as a reason for a second application.
  test('a demo account that is still being opened isn’t applied for again', async () => {
    const DEMO = 'POST /api/mks/v1/demo/application'
    const demoAccounts: object[] = []
    const opening = held(() => backEnd.data(demoAccounts.push(account('demo'))))
    backEnd.on(OVERVIEW, () => backEnd.data({ liveAccounts: [account('live')], demoAccounts: [...demoAccounts] }))
    backEnd.on('GET /app/app-api/app/static-content', backEnd.data({}))
    backEnd.on(DEMO, opening.answer)
    await start()
    appState.set('background')
    jest.setSystemTime(Date.now() + 180_000)
    appState.set('active')
    await pass()
    opening.release()
    await pass()
    expect(backEnd.calls(DEMO)).toHaveLength(1)
    expect(accountStageStore.getState().accountOverview?.demoAccounts).toEqual([account('demo')])
  })

  // The portal is asked at the start, on return and after the reload. The second call is refused,
  // and the third has to wait for 'ann-3', since the renewal is still held.
  test('a portal token that couldn’t be had is asked for once more, with the new access token', async () => {
    await start()
    const renewal = held(always({ accessToken: 'ann-3' }))
    backEnd.on(LOGIN, renewal.answer)
    backEnd.on(PORTAL, { status: 401, body: { errorCode: 'Undefined' } }, usual[PORTAL] ?? 'never')
    appState.set('background')
    await pass(120_000)
    appState.set('active')
    await pass(1000)
    renewal.release()
    await pass()
    expect(seen()).toEqual(ann(3))
    expect(backEnd.calls(PORTAL)).toHaveLength(3)
    expect(backEnd.calls().at(-1)?.path).toBe('/app/app-api/auth/generate') // after the reload
  })

  // The first overview arrives 13 hours late, and the user record refuses 'ann-2'. The load has to
  // end with 'ann-3' and without telling the user of the expiry in between.
  test('a load that the phone has slept over goes on with the renewed token', async () => {
    const overview = held(peer.overview)
    const renewal = held(always({ accessToken: 'ann-3' }))
    backEnd.on(OVERVIEW, overview.answer, peer.overview)
    backEnd.on(LOGIN, always({ accessToken: 'ann-2' }), renewal.answer)
    backEnd.on(USER, call =>
      call.headers.Authorization === 'Bearer ann-3' ? peer.user(call) : backEnd.refusal('ACS-017', 401),
    )
    await start()
    appState.set('background')
    jest.setSystemTime(Date.now() + 13 * 3_600_000)
    appState.set('active')
    await pass()
    overview.release()
    await pass()
    renewal.release()
    await pass(5000)
    expect(seen()).toEqual(returned(3))
    expect(toastStore.getState().text).toBe('')
  })

  test('a screen that waits for the portal token gets it, although the return has asked in vain', async () => {
    backEnd.on(PORTAL, 'no answer')
    await start()
    // This plays the waiting screen: it keeps asking until a token comes. The call in `end` stops
    // it, so that nothing goes on after the test.
    const end = untilAnswered(retryPortalToken)
    appState.set('background')
    await pass(120_000)
    appState.set('active')
    await pass(5000)
    expect(seen().copyTradeAccessToken).toBe('')
    backEnd.on(PORTAL, usual[PORTAL] ?? 'never')
    await pass(10_000)
    expect(seen().copyTradeAccessToken).toBe('portal of Bearer ann-2')
    end()
  })

  test('the portal token is made up for once the network is back', async () => {
    await start()
    appState.set('background')
    await pass(120_000)
    network.set({ isConnected: false })
    appState.set('active')
    await pass(9000)
    // The return has cleared the old portal token, and without a network no new one could be had.
    expect(seen().copyTradeAccessToken).toBe('')
    network.set({ isConnected: true })
    await pass()
    expect(seen()).toEqual(ann(2))
  })

  // If the portal gives no new token, the request is refused, but the expired token is kept, so
  // that the next request meets the expiry again and makes another try.
  test.each([
    { there: always({ accessToken: 'newer' }), token: 'newer', kind: 'done' },
    { there: 'no answer' as const, token: 'portal of Bearer ann-1', kind: 'refused' },
  ])('an expired portal token is renewed by the request that meets it ($kind)', async ({ there, token, kind }) => {
    await start()
    authStore.getState().setCopyTradeAccessToken('portal of Bearer ann-1')
    backEnd.on(PORTAL, there)
    backEnd.on('GET /copytrade/socialtrading/api/subscriptions', ({ headers }) =>
      headers.Authorization === 'Bearer newer' ? { body: { items: [] } } : { status: 401, body: { errorCode: 'x' } },
    )
    const asked = copyTrade.getSubscriptions({})
    await pass()
    expect((await asked).kind).toBe(kind)
    expect(seen().copyTradeAccessToken).toBe(token) // the next request tries again
  })

  test('somebody who has logged in in another window is the user here, too', async () => {
    await start()
    // Another window shares the storage, so bob's tokens appear there while this window still
    // shows ann.
    await Promise.all([storeData('ACCESS_TOKEN', 'bob-0'), storeData('REFRESH_TOKEN', 'bob-refresh')])
    const renewal = held(always({ accessToken: 'bob-1' }))
    backEnd.on(LOGIN, renewal.answer)
    appState.set('background')
    await pass(120_000)
    appState.set('active')
    await pass()
    // The return finds a different log-in and clears ann at once, before bob's renewal is
    // answered. Otherwise her account would be on screen under his token.
    expect(seen()).toMatchObject({ user: undefined, account: undefined })
    renewal.release()
    await pass()
    expect(seen()).toEqual(bob)
  })

  test('a token that another window has stored doesn’t take the place of one that came here meanwhile', async () => {
    const listen = jest.spyOn(otherWindows, 'onStoredElsewhere')
    await start()
    await storeData('ACCESS_TOKEN', 'ann-8')
    // Calls the listener that the app has registered, as though another window had just stored
    // something.
    listen.mock.calls[0]?.[1]()
    await pass()
    expect(seen().accessToken).toBe('ann-8')
    await storeData('ACCESS_TOKEN', 'ann-9')
    listen.mock.calls[0]?.[1]()
    // The stored 'ann-9' is still being read when 'ann-10' is set here. The reading ends later but
    // is the older news, so it must not win.
    keepingLogin(() => authStore.getState().setAccessToken('ann-10'))
    await pass()
    expect(seen().accessToken).toBe('ann-10')
    listen.mockRestore()
  })

  // A repetition of the failed load is pending when the app goes to the background. On return the
  // load with 'ann-3' replaces it, so there are two overviews in all, and none more with 'ann-2'.
  test('after a long absence a pending retry gives way to the load with a new token', async () => {
    backEnd.on(OVERVIEW, 'no answer', peer.overview)
    await start()
    backEnd.on(LOGIN, always({ accessToken: 'ann-3' }))
    appState.set('background')
    await pass(120_000)
    appState.set('active')
    await pass(60_000)
    expect(backEnd.calls(OVERVIEW).map(bearerOf)).toEqual(['ann-2', 'ann-3'])
  })

  test('a renewal that the phone has slept over gives way to the next one', async () => {
    await start()
    const renewal = held(always({ accessToken: 'ann-3' }))
    backEnd.on(LOGIN, renewal.answer, always({ accessToken: 'ann-4' }))
    // Both returns happen after three minutes of sleep, and the first renewal is still open at the
    // second. Its late 'ann-3' must not replace 'ann-4'.
    for (const _ of [1, 2]) {
      appState.set('background')
      jest.setSystemTime(Date.now() + 180_000)
      appState.set('active')
      await pass()
    }
    renewal.release()
    await pass()
    expect(seen()).toEqual(returned(4))
  })
})

test('a log-in that the device can’t open yet waits for the return to the foreground', async () => {
  await Promise.all([storeData('ACCESS_TOKEN', 'ann-1'), storeData('REFRESH_TOKEN', 'ann-refresh')])
  // A locked vault can't hand out the tokens that were just stored. The app starts as a guest but
  // has to remember that this may be wrong.
  vault.isLocked = true
  await start('')
  expect(seen()).toEqual(guest)
  vault.isLocked = false
  // Two returns follow each other without a pause. They must share one attempt, as the single
  // renewal below shows.
  for (const state of ['background', 'active', 'background', 'active'] as const) appState.set(state)
  await pass()
  expect(seen()).toEqual(ann(2))
  expect(backEnd.calls(LOGIN)).toHaveLength(1)
})

// The vault is still locked when bob logs in, so neither the stored log-in can be read nor his own
// be saved. The empty entries show that ann's tokens are not left behind for a later start.
test('a log-in that the device couldn’t open doesn’t come back after somebody else’s', async () => {
  const errors = jest.spyOn(console, 'error').mockImplementation()
  await Promise.all([storeData('ACCESS_TOKEN', 'ann-1'), storeData('REFRESH_TOKEN', 'ann-refresh')])
  vault.isLocked = true
  await start('')
  logIn('bob')
  await pass()
  expect(seen()).toEqual(bob)
  expect([await AsyncStorage.getItem('ACCESS_TOKEN'), await AsyncStorage.getItem('REFRESH_TOKEN')]).toEqual([
    null,
    null,
  ])
  errors.mockRestore()
})

test('a log-in that the device can’t store goes on, and is stored later', async () => {
  const errors = jest.spyOn(console, 'error').mockImplementation()
  await start('')
  // The lock comes after the start, so it hits the writing of ann's tokens, not the reading. The
  // log-in has to go on from memory until the renewal brings a token that can be stored.
  vault.isLocked = true
  logIn('ann')
  await pass()
  vault.isLocked = false
  appState.set('background')
  await pass(120_000)
  appState.set('active')
  await pass()
  expect(seen()).toMatchObject({ accessToken: 'ann-2', user: 1 })
  expect(await getData('ACCESS_TOKEN')).toBe('ann-2')
  errors.mockRestore()
})

test('terms that don’t come keep no client from the app', async () => {
  backEnd.on('GET /api/acs/company/acc-open-settings', 'never')
  const { openGate } = await start()
  expect(openGate).toHaveBeenCalled()
})

// The check needs a known kind of log-in and the value that belongs to it. A signature that is
// missing or a kind that isn't known falls back to the plain request without a query.
test.each([
  { login: { identifier: 'EMAIL', email: 'ann@korvel.test' }, path: '/api/acs/info-with-checking' },
  { login: { identifier: 'SIGNATURE', signature: 'signed' }, path: '/api/acs/info-with-checking' },
  { login: { identifier: 'SIGNATURE' }, path: '/api/acs/info' },
  { login: { identifier: 'rubbish', email: 'ann@korvel.test' }, path: '/api/acs/info' },
])('the user is checked against the last log-in ($login)', async ({ login, path }) => {
  // The field names become storage keys: `identifier` is stored as LAST_LOGIN_IDENTIFIER.
  for (const [field, text] of Object.entries(login)) await storeData(`LAST_LOGIN_${field.toUpperCase()}`, text)
  await start()
  const [call] = backEnd.calls().filter(call => call.path.startsWith('/api/acs/info'))
  expect(call?.path).toBe(path)
  expect(call?.query).toEqual(path.endsWith('checking') ? login : {})
})

const ib = account('ib', { accountType: 1 })
const mt5 = { platformTypeCode: 'MT5' }
// The stored account wins if it still exists. Otherwise the order is a live MT4 account, a demo
// MT4 account, a live MT5 account and last the broker's own account of type 1, as the cases show
// one by one.
test.each([
  { stored: 'demo', live: [account('live')], demo: [account('demo')], selected: 'demo' },
  { stored: 'gone', live: [ib, account('five', mt5), account('four')], demo: [account('demo')], selected: 'four' },
  { stored: 'a former user’s', live: [account('live')], selected: 'live' },
  { live: [account('five', mt5)], demo: [account('demo')], selected: 'demo' },
  { live: [account('five', mt5)], demo: [account('demo5', mt5)], selected: 'five' },
  { live: [ib], selected: 'ib' },
])('selects "$selected" at the start', async ({ stored, live, demo, selected }) => {
  backEnd.on(OVERVIEW, backEnd.data({ liveAccounts: live, demoAccounts: demo }))
  if (stored) await storeData('SELECTED_TRADE_ACCOUNT', stored)
  // The warning is given only if the missing account is also the one of this log-in. A code left
  // by a former user is replaced without a word.
  if (stored === 'gone') await storeData('ACCOUNT_OF_LOGIN', stored)
  await start()
  expect(seen().account).toBe(selected)
  expect(await getData('SELECTED_TRADE_ACCOUNT')).toBe(selected)
  const told = systemContextStore.getState().warningAlert?.title
  expect(told).toBe(stored === 'gone' ? 'Account gone is not available' : undefined)
})

/**
 * `by` causes the loss, `left` lists the live accounts that remain, and `told` is a part of the
 * warning's text.
 */
type Loss = { by: () => unknown; left: string[]; selected: string; told: string }
const byReturn = () => initAccountInformation('ann-2')
test.each<Loss>([
  { by: byReturn, left: ['old', 'ann-new'], selected: 'old', told: 'Account old is selected now.' },
  { by: refreshOverview, left: ['old'], selected: 'old', told: 'Account old is selected now.' },
  { by: refreshOverview, left: [], selected: 'ann-live', told: 'Account issue.' },
])('a lost account takes its forms and pop-ups along ($told $left)', async ({ by, left, selected, told }) => {
  await start()
  await storeData('SELECTED_TRADE_ACCOUNT', '') // as after a failed write
  // Reading the overview again with nothing stored must keep the selection and raise no warning.
  // That is the starting point for the loss.
  await refreshOverview()
  expect([seen().account, systemContextStore.getState().warningAlert]).toEqual(['ann-live', undefined])
  const navigate = jest.spyOn(rootNavigationRef, 'navigate').mockImplementation()
  jest.spyOn(rootNavigationRef, 'isReady').mockReturnValue(true)
  systemContextStore.setState({ systemAlert: { confirmBtnText: 'Close the account' } })
  tradeRelatedStore.getState().update('shouldReconnectSocket', false)
  backEnd.on(OVERVIEW, backEnd.data({ liveAccounts: left.map(code => account(code)) }))
  await by()
  // The second reading finds the same state and must not navigate or warn again, so the list of
  // navigations below has one entry.
  await refreshOverview()
  // Without any account left the old code stays selected, and no new gateway connection is asked
  // for.
  expect(accountStageStore.getState().selectedAccountCode).toBe(selected)
  expect(tradeRelatedStore.getState().shouldReconnectSocket).toBe(left.length > 0)
  expect(navigate.mock.calls).toEqual([['MAIN', undefined, { pop: true }]])
  const { systemAlert, warningAlert } = systemContextStore.getState()
  expect([systemAlert, warningAlert?.title]).toEqual([undefined, 'Account ann-live is not available'])
  expect(warningAlert?.description).toContain(told)
})

test('an account that a client has just got and selected stays, although older answers come after it', async () => {
  await start()
  const both = always({ liveAccounts: [account('ann-live'), account('ann-new')] })
  const late = held(peer.overview)
  // Two requests share the held answer, and the third gets the list with the new account. The
  // newest request is thus answered first, and the older ones, which lack 'ann-new', come last. If
  // they counted, the selection would be lost.
  backEnd.on(OVERVIEW, late.answer, late.answer, both)
  refreshAccounts()
  initAccountInformation('ann-2')
  await pass()
  await refreshOverview()
  selectAccount('ann-new')
  late.release()
  await pass()
  expect(seen().account).toBe('ann-new')
})

test('what a client has just changed of his record stays, although older answers come after it', async () => {
  await start()
  const CLIENT = 'GET /api/cs/client/1'
  const late = held(always({ id: 1, addrResidential1: 'Old Lane 1' }))
  // The reload takes the old address and the later `refreshClient` the new one, which arrives
  // first. What counts is the order of asking, not of arriving.
  backEnd.on(CLIENT, late.answer, always({ id: 1, addrResidential1: 'New Street 2' }))
  initAccountInformation('ann-2')
  await pass()
  await refreshClient(beginChain(), { userId: '1' })
  late.release()
  await pass()
  // The start, the reload and the refresh have each asked once, so the old answer really was on
  // its way.
  expect(backEnd.calls(CLIENT)).toHaveLength(3)
  expect(accountStageStore.getState().clientInfo?.addrResidential1).toBe('New Street 2')
})

test('a broker’s tree is asked for with the company of the user', async () => {
  // This leftover company is in place while the user record is held. The search must wait for the
  // record, or it would go out with 99 instead of 10.
  authStore.setState({ companyId: '99' })
  const late = held(peer.user)
  backEnd.on(OVERVIEW, backEnd.data({ liveAccounts: [ib] }))
  backEnd.on(USER, late.answer)
  backEnd.on('GET /api/cs/ae/list', backEnd.data([{ aeCode: 'ib' }]))
  await start()
  late.release()
  await pass()
  expect(backEnd.received('GET /api/cs/ae/search')).toEqual([{ companyId: '10' }])
})

// An empty list means that there is no demo account, so one is applied for. A missing list says
// nothing, and no application is made. After a lost answer the overview is read again all the
// same, because the account may exist.
test.each([
  { demoAccounts: [], answer: backEnd.data(null), made: [{ userId: '1', campaignId: 'spring' }] },
  { demoAccounts: [], answer: 'no answer' as const, made: [{ userId: '1', campaignId: 'spring' }] }, // but it was made
  { demoAccounts: undefined, answer: backEnd.data(null), made: [] },
])('a client whose list of demo accounts is $demoAccounts ($answer)', async ({ demoAccounts, answer, made }) => {
  const overview = (demo?: object[]) => backEnd.data({ liveAccounts: [account('live')], demoAccounts: demo })
  backEnd.on(OVERVIEW, overview(demoAccounts), overview([account('new demo')]))
  backEnd.on('GET /app/app-api/app/static-content', backEnd.data({ companyCampaign: { 10: 'spring' } }))
  backEnd.on('POST /api/mks/v1/demo/application', answer)
  await start()
  expect(backEnd.received('POST /api/mks/v1/demo/application')).toEqual(made)
  expect(accountStageStore.getState().accountOverview?.demoAccounts).toEqual(
    made.length ? [account('new demo')] : undefined,
  )
})

test.each([
  { answer: backEnd.refusal('AS-375'), stage: { accountOpeningApplicationId: 7, ibCodeExpired: true } },
  {
    answer: backEnd.data({ id: 7, statusStr: 'CHECKED', isEmailVerified: true }),
    stage: { accountOpeningApplicationId: 7, started: true, email: true, kyc: true, approved: false, statusId: 4 },
  },
])('the open application gives the stage $stage', async ({ answer, stage }) => {
  // The rejected application 5 is passed over, and the stage follows number 7. A refusal with
  // AS-375 keeps its id and marks the code as expired.
  const entries = [
    { id: 5, appType: 'acc-reg', status: 'Rejected' },
    { id: 7, appType: 'acc-reg', status: 'Checked' },
  ]
  backEnd.on(APPLICATIONS, backEnd.data(entries))
  backEnd.on(REGISTRATION, answer)
  await start()
  expect(accountStageStore.getState().accountStage).toMatchObject(stage)
})

test.each([APPLICATIONS, REGISTRATION])(
  'an applicant under review is known as such once %s is answered',
  async lost => {
    const answers = {
      [APPLICATIONS]: backEnd.data([{ id: 7, appType: 'acc-reg', status: 'Checked' }]),
      [REGISTRATION]: backEnd.data({ id: 7, statusStr: 'CHECKED' }),
    }
    // The lost call gets two failures before its answer, and the other one is answered at once.
    for (const [call, answer] of Object.entries(answers))
      backEnd.on(call, ...(call === lost ? (['no answer', 'no answer'] as const) : []), answer)
    await start()
    expect(accountStageStore.getState().accountStage.statusId).toBe(0)
    // 25 seconds have room for two repetitions. The status then goes from 0 to 4, while the single
    // overview shows that the rest of the load was not repeated.
    await pass(25_000)
    expect(accountStageStore.getState().accountStage.statusId).toBe(4)
    expect(backEnd.calls(OVERVIEW)).toHaveLength(1)
  },
)

test.each([
  { lost: PERMISSION, answer: [{ functionCode: 'F0030001' }], field: 'userPermission' as const },
  { lost: 'GET /api/ss/company/details/10', answer: { id: 10 }, field: 'companyDetail' as const },
])('the $field is read again until it is answered', async ({ lost, answer, field }) => {
  backEnd.on(lost, 'no answer', 'no answer', backEnd.data(answer))
  await start()
  await pass(25_000)
  expect(accountStageStore.getState()[field]).toEqual(answer)
  // Two lost calls and one answered make three, and the account itself is not loaded again for
  // them.
  expect([backEnd.calls(lost).length, backEnd.calls(OVERVIEW).length]).toEqual([3, 1])
})

test('a company without details is asked for once', async () => {
  const COMPANY = 'GET /api/ss/company/details/10'
  // null is a proper answer here: there are no details. Only a missing answer is a reason to ask
  // again.
  backEnd.on(COMPANY, backEnd.data(null))
  await start()
  await pass(30_000)
  expect(backEnd.calls(COMPANY)).toHaveLength(1)
})
