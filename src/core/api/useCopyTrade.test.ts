/*
 * Runs the copy-trading calls against a simulated back end and checks what they send, what they
 * tell the user and which callbacks they run. A test scripts an answer where it needs one, makes
 * the call, then looks at the recorded requests, the toast text or the callbacks. The tests lean
 * on shared state: the stores hold the tokens and live accounts that the calls draw on, and are
 * filled afresh before each test. Later tests cover the account lookup, which gets tokens by
 * log-in and then reads accounts with them, and replies that arrive after the user has changed.
 */
import { config } from '@/core/config'
import { accountStageStore, authStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { backEnd, network, settle } from '@/testing'
import { held } from '@/testing/account'
import type { TradingAccount } from './records'
import { avatarAddress, copyTrade } from './useCopyTrade'

const S = '/copytrade/socialtrading/api'
const account = (accountCode: string, platformTypeCode: string, serverName: string) =>
  ({ accountCode, platformTypeCode, serverName }) as TradingAccount

// The two tokens differ so that an Authorization header shows which of them a call used. The three
// accounts sit on different servers, because some calls are expected to send a server id that the
// caller never gave.
beforeEach(() => {
  config.COPY_TRADE_RATING_WIDGET_ID = 'widget-1'
  authStore.setState({ accessToken: 'user', copyTradeAccessToken: 'held' })
  accountStageStore.setState({
    accountOverview: {
      ibAccounts: [],
      liveAccounts: [
        account('1001', 'MT4', 'Korvel-S2-Main'),
        account('1002', 'MT5', 'Korvel-MT5'),
        account('1003', 'MT5', 'Korvel-S3-Main'),
      ],
    },
  })
})

const widget_key = 'social_platform_ratings'
test.each([
  {
    call: 'GET /copytrade/api/rating/widget-1',
    // The widget key, the count and the order are added by the call. The doubled quote is how an
    // OData filter writes a quote inside a text, so it has to arrive unchanged.
    run: () => copyTrade.getRating({ params: { $top: 999, $filter: "accountName eq 'O''Neil'" } }),
    query: { $top: '999', $count: 'true', widget_key, $orderby: 'rank asc', $filter: "accountName eq 'O''Neil'" },
  },
  {
    call: 'GET /copytrade/rating/api/history/501/charts',
    run: () => copyTrade.getHistoryChart({ providerId: 501, detalization: 'Daily' }),
    query: { widget_key, detalization: 'Daily' },
  },
  {
    call: `GET ${S}/transactions`,
    run: () => copyTrade.getTransactions({ subscriptionId: 77, top: 20, skip: 0 }),
    query: {
      $filter: "ownerId eq 77 and ownerType eq 'Subscription'",
      $top: '20',
      $orderby: 'id desc',
      $count: 'true',
    },
  },
  {
    call: `GET ${S}/followers/77/positions`,
    run: () => copyTrade.getPositions({ subscriptionId: 77, top: 20, skip: 0 }),
    query: { $top: '20', $skip: '0', $orderby: 'openTime desc', $count: 'true' },
  },
  {
    call: `GET ${S}/providers/12/subscriptions`,
    // A null parameter is left out, so `$top` is missing from the expected query, while true goes
    // out as text.
    run: () =>
      copyTrade.getProviderSubscriptions({ providerId: 12, params: { scope: 'ALL', $count: true, $top: null } }),
    query: { scope: 'ALL', $count: 'true' },
  },
  {
    call: `GET ${S}/providers`,
    run: () => copyTrade.getAdminProvider({ newToken: 'fresh' }),
    query: {},
    token: 'fresh',
  },
  {
    call: `DELETE ${S}/subscriptions/77`,
    run: () => copyTrade.unsubscribe({ subscriptionId: 77, keepPositions: false }),
    body: { keepPositions: false },
  },
  {
    call: `POST ${S}/offers`,
    run: () => copyTrade.createOffer({ providerId: 12, data: { interval: 'Monthly', fee: '15' }, token: 'fresh' }),
    body: { providerId: 12, performance: { interval: 'Monthly', fee: '15' }, name: 'Offer 1', visibility: 'Public' },
    token: 'fresh',
  },
  {
    call: `POST ${S}/subscriptions/register`,
    // The caller names no server. Log-in 1002 is among the held accounts, on Korvel-MT5, and 4 is
    // the id expected for it; `agent` is filled in as well.
    run: () =>
      copyTrade.subscribeRegister({ data: { externalLogin: 1002, externalPassword: 'x', providerId: 12, offerId: 5 } }),
    body: {
      externalLogin: 1002,
      externalPassword: 'x',
      providerId: 12,
      offerId: 5,
      agent: { source: 'ManualInput' },
      serverId: 4,
    },
  },
  {
    call: `POST ${S}/accounts`,
    // Log-in 9999 matches none of the held accounts; the request still goes out, with 1 as its
    // server id.
    run: () =>
      copyTrade.createTradingAccount({
        data: { clientId: 3, externalLogin: 9999, externalPassword: 'x' },
        authToken: '',
      }),
    body: { clientId: 3, externalLogin: 9999, externalPassword: 'x', serverId: 1 },
  },
  {
    call: 'POST /app/app-api/auth/generate',
    // This request fetches a portal token, so it carries the user's own access token and not the
    // held portal one. Account 1003 is on another server than 1002, hence 7 instead of 4.
    run: () => copyTrade.getCopyTradeToken({ accountCode: '1003' }),
    body: { serverId: 7, username: '1003' },
    token: 'user',
    more: { 'Accept-Language': 'en-US', 'App-Version': expect.any(String) },
  },
])('$call', async ({ call, run, query, body, token = 'held', more }) => {
  await run()
  // The unfiltered count catches an extra request to any route. The filtered look-up after it
  // finds nothing if the method or path is off, and then the header check fails.
  expect(backEnd.calls()).toHaveLength(1)
  const [sent] = backEnd.calls(call)
  expect(sent?.headers).toEqual({ 'Content-Type': 'application/json', Authorization: `Bearer ${token}`, ...more })
  // A row gives either a body or a query, and that one is compared.
  expect(body ? sent?.body : sent?.query).toEqual(body ?? query)
})

const refused = { status: 400, body: { errorCode: 'AccountInvalidCredentials', hint: 7 } }
const told = /password/i
test.each([
  { kind: 'quiet', run: copyTrade.getSubscriptions, call: `GET ${S}/subscriptions`, refusal: '', lost: '' },
  {
    kind: 'told when refused',
    // The record is spread last, so the `failAction` of the test below reaches the call along with
    // the fixed fields.
    run: (record: object) =>
      copyTrade.createTradingAccount({ data: { clientId: 3, externalLogin: 1, externalPassword: 'x' }, ...record }),
    call: `POST ${S}/accounts`,
    refusal: told,
    lost: '',
  },
  {
    kind: 'told',
    run: (record: object) => copyTrade.getSubscription({ subscriptionId: 7, ...record }),
    call: `GET ${S}/subscriptions/7`,
    refusal: told,
    lost: 'System Error occur',
  },
  {
    kind: 'hidden on request',
    run: (record: object) => copyTrade.getAdminProvider({ hiddenAlert: true, ...record }),
    call: `GET ${S}/providers`,
    refusal: '',
    lost: '',
  },
])('a failure is $kind', async ({ run, call, refusal, lost }) => {
  const failAction = jest.fn()
  // Clears the toast before the call, so the text returned can only come from this run and not
  // from the failure before it.
  const toastAfter = async () => {
    toastStore.setState({ text: '' })
    await run({ failAction })
    return toastStore.getState().text
  }
  backEnd.on(call, refused)
  // An empty string given to `toMatch` would accept any text, so a row that expects silence is
  // matched against a pattern for no text at all.
  expect(await toastAfter()).toMatch(refusal || /^$/)
  backEnd.on(call, 'no answer')
  expect(await toastAfter()).toBe(lost)
  // Once for the refusal and once for the lost answer: the callback runs even where no message is
  // shown.
  expect(failAction).toHaveBeenCalledTimes(2)
})

const tokensOf = (byLogin: Record<string, string>) =>
  backEnd.on('POST /app/app-api/auth/generate', ({ body }) => {
    // Number keys of an object are strings in JavaScript, so the user name '1001' finds the entry
    // written as 1001. A log-in that isn't listed is refused.
    const accessToken = byLogin[(body as { username: string }).username]
    return accessToken ? backEnd.data({ accessToken }) : backEnd.refusal('APP-404')
  })
/**
 * Picks the list by the token that the request carries; `slice(7)` cuts off "Bearer " with its
 * space.
 */
const accountsOf = (byToken: Record<string, object[]>) =>
  backEnd.on(`GET ${S}/accounts`, ({ headers }) => ({
    body: { items: byToken[headers.Authorization?.slice(7) ?? ''] },
  }))
const older = { id: 1, clientId: 3, externalAccount: 1001, updatedUtc: '2026-01-01T00:00:00Z' }
const newer = { id: 2, clientId: 4, externalAccount: 1002, updatedUtc: '2026-02-01T00:00:00Z' }

test('the lookup finds the log-in even when another of the user changed later, else the newest', async () => {
  tokensOf({ 1001: 'a', 1002: 'b', 1003: 'a' })
  accountsOf({ a: [older], b: [newer] })
  // Log-in 1001 is in the list of token a, so `older` wins although `newer` has the later date.
  // Log-in 1003 is in neither list, so the latest `updatedUtc` decides and gives `newer` with
  // token b.
  expect(await copyTrade.getLastUpdateClient('1001')).toEqual({ authToken: 'a', account: older })
  expect(await copyTrade.getLastUpdateClient('1003')).toEqual({ authToken: 'b', account: newer })
  // Log-ins 1001 and 1003 share token a, so each lookup reads two lists, not three: two lookups
  // make four requests.
  expect(backEnd.calls(`GET ${S}/accounts`)).toHaveLength(4)
})

test('the lookup fails as a whole when one list fails, and is empty for a user without portal tokens', async () => {
  expect(await copyTrade.getLastUpdateClient('1001')).toEqual({ authToken: '' })
  tokensOf({ 1001: 'a', 1002: 'b' })
  // One token's list can be read and the other's can't. The lookup rejects even though the list
  // that arrived holds 1001, and it leaves the toast empty.
  backEnd.on(`GET ${S}/accounts`, { body: { items: [older] } }, { status: 500, body: {} })
  await expect(copyTrade.getLastUpdateClient('1001')).rejects.toThrow()
  expect(toastStore.getState().text).toBe('')
})

test('a token reply without a token is a failure, and no network is silent', async () => {
  const failAction = jest.fn()
  const successAction = jest.fn()
  backEnd.on('POST /app/app-api/auth/generate', backEnd.data({}))
  await copyTrade.getCopyTradeToken({ accountCode: '1001', failAction, successAction })
  expect(successAction).not.toHaveBeenCalled()
  expect(toastStore.getState().text).toBe('System Error occur')

  toastStore.setState({ text: '' })
  network.set({ isConnected: false })
  jest.useFakeTimers()
  const asked = copyTrade.getCopyTradeToken({ accountCode: '1001', failAction })
  // The faked clock stands still until it is advanced, so the call is started first, the time is
  // moved on, and only then is the result awaited.
  await jest.advanceTimersByTimeAsync(2500)
  await asked
  jest.useRealTimers()
  // One call comes from the reply without a token, the other from the attempt without a network.
  expect(failAction).toHaveBeenCalledTimes(2)
  expect(toastStore.getState().text).toBe('')
})

test.each([
  { answer: backEnd.refusal('APP-404', 404), kind: 'refused' },
  { answer: { status: 404, body: { errorCode: 'ClientNotFound' } }, kind: 'refused' },
  { answer: { status: 500, body: { errorCode: 'TechnicalIssues' } }, kind: 'lost' },
  { answer: { status: 502, text: 'oops' }, kind: 'lost' },
])('only a log-in that the portal doesn’t know is refused a token for good: %j', async ({ answer, kind }) => {
  // The toast is the same for all four answers, so only `kind` lets a caller tell an unknown
  // log-in from trouble that may pass. An error code alone doesn't make a refusal: the 500 has one
  // and still counts as lost.
  backEnd.on('POST /app/app-api/auth/generate', answer)
  expect((await copyTrade.getCopyTradeToken({ accountCode: '1001' })).kind).toBe(kind)
  expect(toastStore.getState().text).toBe('System Error occur')
})

test('a picture may take its time on a slow line', async () => {
  backEnd.on(`POST ${S}/providers/12/avatar`, 'never')
  // `nextTick` and `setImmediate` stay real, so work that is queued through them goes on while the
  // clock is faked.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
  const finalAction = jest.fn()
  const file = { uri: `data:image/jpeg;base64,${btoa('me')}`, name: 'me.jpg', type: 'image/jpeg' }
  copyTrade.providerAvatar({ providerId: 12, file, finalAction })
  // Nothing may have ended after 60 seconds, but the call must have given up by 120, so its time
  // limit has to lie between the two.
  await jest.advanceTimersByTimeAsync(60_000)
  expect(finalAction).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(60_000)
  expect(finalAction).toHaveBeenCalled()
  jest.useRealTimers()
})

test('a subscription that the portal answers with nothing counts as failed', async () => {
  backEnd.on(`POST ${S}/subscriptions`, { status: 201 })
  const steps: string[] = []
  await copyTrade.subscribe({
    data: { accountId: 1, providerId: 12, offerId: 5 },
    successAction: ({ id }) => steps.push(`subscribed ${id}`),
    failAction: () => steps.push('failed'),
  })
  // Comparing the whole list shows both that the success callback never ran and that the failure
  // callback ran exactly once.
  expect(steps).toEqual(['failed'])
  expect(toastStore.getState().text).toBe('System Error occur')
})

test('an avatar is named by its file, whatever stands before it', () => {
  const address = 'https://broker.test/copytrade/files/avatars/a12.png'
  // Only the last part of the path counts, so both spellings of a12.png give one address. An empty
  // or missing name gives undefined, not the address of a folder.
  expect(['files/avatars/a12.png', 'a12.png', '', undefined].map(avatarAddress)).toEqual([
    address,
    address,
    undefined,
    undefined,
  ])
})

test('neither tokens nor accounts reach the next user', async () => {
  const late = held(backEnd.data({ accessToken: 'a' }))
  backEnd.on('POST /app/app-api/auth/generate', late.answer)
  accountsOf({ a: [older] })
  const all = copyTrade.getAllCopyTradeToken()
  const lookup = copyTrade.getLastUpdateClient('1001')
  // Lets both calls send their token requests before the user changes; the held answer is released
  // only after that, so it arrives in the next user's time.
  await settle()
  authStore.setState({ accessToken: 'of the next user', copyTradeAccessToken: undefined })
  late.release()
  // The lookup rejects and the plain token call gives an empty list. The late token is neither
  // stored nor used to read accounts.
  await expect(lookup).rejects.toThrow()
  expect(await all).toEqual([])
  expect(authStore.getState().copyTradeAccessToken).toBeUndefined()
  expect(backEnd.calls(`GET ${S}/accounts`)).toEqual([])
})
