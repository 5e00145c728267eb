/*
 * Runs the driver against a fake back end, gateway, network and app state, and checks what reaches
 * the gateway, which replies are filed and what the stores hold. A test usually sets the answers,
 * calls `start`, changes something such as the selection, the network or the socket, and moves
 * fake time on. Many expectations count log-ins and sockets just before and just after a wait
 * should end. Modules such as connection.ts keep their variables from test to test, which is why
 * some tests first move the system clock forward.
 */
import { config } from '@/core/config'
import { errorLog } from '@/core/http/errorLog'
import { renewSessionBy } from '@/core/http/session'
import {
  accountStageStore,
  authStore,
  gatewayLinkStore,
  navigationStore,
  socketRelatedStore,
  systemStore,
  tradeRelatedStore,
} from '@/core/state'
import { keepingLogin } from '@/core/state/login'
import { ASYNC_STORAGE_KEY, storeData } from '@/core/storage'
import { appState, backEnd, gateway, network } from '@/testing'
import { canTrade } from './canTrade'
import { socketInitTimeStore } from './clock'
import { activate, configure, isReady, send } from './connection'
import { runDriver } from './driver'
import { isOrderOut, sendOrder } from './orders'
import { EVENT, type GatewayMessage, MSGID, type TradeOrder } from './protocol'
import { getAllSupportedSymbols } from './quotes'
import { onReply, type Reply } from './replies'
import { streaming } from './requests'
import { openPositionStore } from './stores'
import { tradingToastStore } from './tradingToast'
import { watchErrors } from './watchErrors'

const account = (accountCode: string, given = {}) => ({
  id: 1,
  accountCode,
  accountType: 0,
  platformTypeCode: 'MT4',
  platformId: 41,
  serverName: 'Korvel-S2-Main',
  ccy: 'USD',
  balance: 0,
  leverage: 100,
  accountGroup: 'STD',
  ...given,
})
/**
 * Answers for whichever account the request names, so one handler serves a switch from A to B as
 * well. Tests that hold an answer back call it with a body of their own.
 */
const tokenFor = ({ body }: { body: unknown }) => {
  const [{ account }] = (body as { mt4Accounts: [{ account: string }] }).mt4Accounts
  return { body: { mt4Accounts: [{ account, accessToken: `token ${account}` }] } }
}
const order = { symbol: 'EURUSD-', ordType: '1', side: '1', roundLot: 1, price: 0, sl: 0, tp: 0 } as const
const position = { orderId: 7, symbol: 'EURUSD-', cmd: 0, openPrice: 1, roundLot: 1 } as TradeOrder

/**
 * The async variant lets promises settle between timers. The way to a log-in mixes both, so plain
 * advancing would stop at the first awaited answer.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms)
const select = (selectedAccountCode: string) => accountStageStore.setState({ selectedAccountCode })
/**
 * The flag is how the app asks for a new connection. It falls back to false once the request is
 * served, and stays true while one has failed or has to wait.
 */
const askToReconnect = () => tradeRelatedStore.getState().update('shouldReconnectSocket', true)
const accountsOfLogins = () => gateway.received(MSGID.LOGIN_REQUEST).map(request => request.account)
const wifi = { type: 'WIFI', isConnected: true, isInternetReachable: true } as never
const cellular = { type: 'CELLULAR', isConnected: true, isInternetReachable: true } as never
const noNetwork = { type: 'NONE', isConnected: false, isInternetReachable: false } as never

let ends: (() => void)[] = []
let replies: Reply[] = []
/**
 * Keeps the replies with a code other than 0: a filed request without a code and a success with 0
 * both drop out.
 */
const failures = () => replies.filter(({ rtnCode }) => rtnCode)

/** The app has started with account A, and its log-in is complete. */
async function start() {
  ends.push(runDriver())
  await pass(100)
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'error').mockImplementation(() => {})
  network.set(wifi)
  config.SOCKET_DEMO_ACCOUNT = ''
  authStore.setState({ accessToken: 'back-end token' })
  accountStageStore.setState({
    authenticatedUser: { id: 5, companyId: 10 },
    selectedAccountCode: 'A',
    accountOverview: {
      liveAccounts: [account('A'), account('B'), account('5', { platformTypeCode: 'MT5' })],
      ibAccounts: [account('IB', { accountType: 1 })],
      demoAccounts: [account('D')],
    },
  })
  for (const path of ['mt4-gw', 'mt4-gw-demo', 'mt5-gw']) backEnd.on(`POST /${path}/auth/gettoken`, tokenFor)
  backEnd.on('POST /mt4-gw/pricedata/lastclosing', { body: [{ rateCode: 'EURUSD-', bid: 1, ask: 2 }] })
  replies = []
  // The listener's own end goes first into `ends`, and `start` adds the driver's, so that one loop
  // cleans up after every test.
  ends = [onReply(reply => replies.push(reply))]
})
afterEach(() => {
  // The ends run before the real timers return: a timer set on the fake clock can only be cleared
  // there.
  for (const end of ends) end()
  jest.useRealTimers()
  jest.restoreAllMocks()
})

test('the start logs the selected account in, with its positions, prices and quote subscriptions', async () => {
  gateway.on(MSGID.INITIAL_DATA_DOWNLOAD_REQUEST, [
    { msgId: 'R04', dataId: 'D02a', data: [position] },
    { msgId: 'R04', dataId: 'D03', data: [{ symbol: 'EURUSD-', canShow: true }, { symbol: 'OLD' }] },
  ])
  await start()
  expect(backEnd.received('POST /mt4-gw/auth/gettoken')).toEqual([
    {
      crmAccount: 5,
      salt: 'back-end token',
      msgTime: expect.any(Number),
      mt4Accounts: [expect.objectContaining({ account: 'A', mt4Identifier: 'MT4-S2-LIVE', clientIp: '127.0.0.1' })],
    },
  ])
  expect(gateway.sockets().map(({ url }) => url)).toEqual(['https://broker.test/mt4-gw/ws/?Authorization=token+A'])
  expect(openPositionStore.getState().data).toMatchObject([position])
  // OLD came in the same list without canShow, and so is not among the supported symbols.
  expect(getAllSupportedSymbols()).toEqual(['EURUSD-'])
  expect(gateway.received(MSGID.RATE_SUBSCRIPTION_REQUEST)).toMatchObject([
    { account: 'A', type: 'N', snapTime: 3000, symbols: ['EURUSD-'] },
    { account: 'A', type: 'N', snapTime: 3000, symbols: ['EURUSD-'] },
  ])
  expect(gateway.sockets()[0]?.received.at(-1)).toMatchObject({ headers: { 'X-Authorization': 'token A' } })
  // The counter lives in connection.ts and goes on from one connection to the next, so 1 holds
  // only for the first message sent in this file. A test that sends something before this one
  // would break the expectation.
  expect(gateway.received(MSGID.LOGIN_REQUEST)[0]).toMatchObject({ seqNum: 1 })
  expect(tradeRelatedStore.getState()).toMatchObject({
    tradeToken: 'token A',
    YSTPrice: { 'EURUSD-': { bid: 1 } },
    shouldReconnectSocket: false,
  })
})

test.each([
  { who: 'a live MT5 account', selected: '5', path: 'mt5-gw', id: 'MT5-LIVE', sent: { crmAccount: 5 } },
  { who: 'a demo account', selected: 'D', path: 'mt4-gw-demo', id: 'MT4-S2-DEMO', sent: { crmAccount: 5 } },
  { who: 'a guest', selected: '', path: 'mt4-gw-demo', id: 'MT5-DEMO', sent: { crmAccount: 9001, salt: '' } },
])('$who connects by way of $path', async ({ selected, path, id, sent }) => {
  select(selected)
  // A guest has neither a selection nor an access token. The configured number 9001 then stands
  // for the user and for the account alike, as the expected crmAccount and log-in show.
  if (!selected) {
    config.SOCKET_DEMO_ACCOUNT = '9001'
    authStore.setState({ accessToken: '' })
  }
  await start()
  const account = selected || '9001'
  expect(backEnd.received(`POST /${path}/auth/gettoken`)).toMatchObject([
    { ...sent, mt4Accounts: [{ account, mt4Identifier: id }] },
  ])
  expect(accountsOfLogins()).toEqual([account])
})

test('an access token that has run out is renewed before the gateway is asked again', async () => {
  const end = renewSessionBy(async () => {
    keepingLogin(() => authStore.setState({ accessToken: 'newer' }))
    return { kind: 'done' }
  })
  const saltOf = ({ body }: { body: unknown }) => (body as { salt: string }).salt
  backEnd.on('GET /api/acs/info', backEnd.refusal('ACS-017', 401), backEnd.data({ id: 5 }))
  // Only the renewed salt gets a token, so the log-in below proves that the renewal came first.
  // The info request is refused once with a 401 as well, and then answered.
  backEnd.on('POST /mt4-gw/auth/gettoken', call => (saltOf(call) === 'newer' ? tokenFor(call) : { status: 401 }))
  await start()
  expect(accountsOfLogins()).toEqual(['A'])
  expect(failures()).toEqual([])
  end()
})

test('the token reply may name another gateway', async () => {
  const given = {
    account: 'A',
    accessToken: 't/1',
    gwDomain: 'https://gateway.test',
    gwContextPath: '/trade/websocket',
  }
  backEnd.on('POST /mt4-gw/auth/gettoken', { body: { mt4Accounts: [given] } })
  await start()
  // Domain and path from the reply replace the usual address altogether. The token is encoded on
  // its way into the query: t/1 becomes t%2F1.
  expect(gateway.sockets().map(({ url }) => url)).toEqual(['https://gateway.test/trade/websocket?Authorization=t%2F1'])
  expect(isReady()).toBe(true)
})

/**
 * The strategy names its symbol with a slash, deep inside its analysis; the request must go out
 * for XAUUSD.
 */
const strategy = { analysis: { content: { story: { keywords: 'XAU/USD' } } } }
test.each([
  { name: 'TRADE_DETAIL', params: { symbol: 'EURUSD-' }, symbol: 'EURUSD-' },
  { name: 'NEWS_STRATEGY_DETAIL', params: { data: strategy }, symbol: 'XAUUSD' },
])('every quote of the symbol on the screen $name is asked for after the log-in', async ({ symbol, ...route }) => {
  // The last route is the screen on top, and its symbol is the one streamed. MAIN below it
  // contributes none.
  navigationStore.setState({ navigationRoutes: [{ name: 'MAIN' }, route] })
  await start()
  const streamed = { account: 'A', type: 'S', snapTime: 0, symbols: [symbol] }
  // Type S with snapTime 0 asks for every quote, where the list's subscription has type N and an
  // interval. It is the last request, so the list's subscription can't replace it.
  expect(gateway.received(MSGID.RATE_SUBSCRIPTION_REQUEST).at(-1)).toMatchObject(streamed)
})

test.each([
  { next: 'B', answer: tokenFor({ body: { mt4Accounts: [{ account: 'A' }] } }), connected: ['B'] },
  { next: 'B', answer: { status: 500 }, connected: ['B'] },
  { next: 'IB', answer: tokenFor({ body: { mt4Accounts: [{ account: 'A' }] } }), connected: [] },
])("$next selected while A's token is on its way: A never connects ($answer)", async ({ next, answer, connected }) => {
  // A placeholder until the handler runs; from then on `answerA` settles A's open token request.
  // Only the first request is held back, the next is answered at once.
  let answerA = (_: unknown) => {}
  backEnd.on('POST /mt4-gw/auth/gettoken', () => new Promise(done => (answerA = done as never)), tokenFor)
  askToReconnect()
  await start()
  select(next)
  askToReconnect()
  await pass(100)
  answerA(answer)
  await pass(100)
  // A's late failure is nobody's concern any more, so it must not set the system status either.
  expect(systemStore.getState().systemStatusCode).toBe(0)
  // 20 seconds reach past the 10 after which a failed token request is tried again, so a leftover
  // retry for A would show up as a socket.
  await pass(20_000)
  expect(gateway.sockets()).toHaveLength(connected.length)
  expect(accountsOfLogins()).toEqual(connected)
  expect(tradeRelatedStore.getState().shouldReconnectSocket).toBe(false)
})

test('a failed request for a connection stands, and a newer one takes the place of its retry', async () => {
  backEnd.on('POST /mt4-gw/auth/gettoken', { status: 500 }, tokenFor)
  askToReconnect()
  await start()
  expect(tradeRelatedStore.getState().shouldReconnectSocket).toBe(true)
  select('B')
  askToReconnect()
  // A's retry was due 10 seconds after its failure. B's request has taken its place, so in twice
  // that time A is never logged in.
  await pass(20_000)
  expect(accountsOfLogins()).toEqual(['B'])
})

/** The other account gets no token. */
async function switchAndTakeBack() {
  backEnd.on('POST /mt4-gw/auth/gettoken', { status: 500 }, tokenFor)
  select('B')
  askToReconnect()
  await pass(100)
  select('A')
  // Taking the switch back withdraws the request too. The 20 seconds after it cover the retry for
  // B; tokens are given out again by then, so a retry that was still alive would end in a second
  // log-in.
  tradeRelatedStore.getState().update('shouldReconnectSocket', false)
  await pass(20_000)
}

test('a switch that is taken back, for want of a token, leaves the connection as it is', async () => {
  await start()
  await switchAndTakeBack()
  expect(accountsOfLogins()).toEqual(['A'])
  // `serves` still names user 5 and account A: the failed attempt for B has not touched the record
  // of the running connection.
  expect(gatewayLinkStore.getState()).toMatchObject({ status: 'connected', serves: { user: 5, account: 'A' } })
})

test('a connection that was let in after a refusal is replaced like any other when it ends', async () => {
  gateway.on(MSGID.LOGIN_REQUEST, [{ msgId: 'RA02', rtnCode: 1014 }])
  await start()
  // R19 lets the refused connection in after all, and `accept` takes back its isRefused. If that
  // stayed true, the close handler would return before it asks for a restart, and the drop below
  // would leave the app without a connection.
  gateway.push({ msgId: 'R19' })
  await pass(100)
  expect(isReady()).toBe(true)
  gateway.on(MSGID.LOGIN_REQUEST, [{ msgId: 'RA02', rtnCode: 0 }])
  await switchAndTakeBack()
  gateway.drop(1000)
  await pass(5000)
  expect(isReady()).toBe(true)
})

test.each([
  { by: 'the user', reconnect: askToReconnect },
  { by: 'an account load, before another network', reconnect: () => network.set(cellular) },
])('another account, selected by $by, starts with empty stores; every other connection does not', async sample => {
  // With the log-in unanswered no download comes, so the list changes only by what the test puts
  // in and by what the driver empties.
  gateway.on(MSGID.LOGIN_REQUEST, [])
  await start()
  openPositionStore.setState({ data: [position] })
  select('B')
  // In the second case nobody asks for a connection: the selection alone does nothing, and the
  // change of network then finds another account selected.
  sample.reconnect()
  await pass(100)
  expect(openPositionStore.getState().data).toEqual([])
  openPositionStore.setState({ data: [position] })
  gateway.drop()
  await pass(5000)
  appState.set('background')
  appState.set('active')
  await pass(100)
  // One log-in for A and three for B: the switch, the dropped line and the return to the
  // foreground. Only the first of B's finds another account's positions in the store.
  expect(accountsOfLogins()).toEqual(['A', 'B', 'B', 'B'])
  expect(openPositionStore.getState().data).toEqual([position])
})

describe('an order', () => {
  test('that cannot leave is answered at once, and neither sent later nor taken for a broken connection', async () => {
    gateway.setReachable(false)
    await start()
    const change = { orderId: 8, openPrice: 0, stopLimitPrice: 0, sl: 1, tp: 0 }
    const results = [sendOrder('add', 'A', order), sendOrder('update', 'A', change), sendOrder('cancel', 'A', change)]
    // An order that can't leave resolves with 1000 without any time passing. It is also filed
    // under its request's own msgId, by which the failures below tell the three apart.
    expect(await Promise.all(results)).toEqual(Array(3).fill({ kind: 'refused', rtnCode: 1000 }))
    expect(send(EVENT.SEND_RATE_SUBSCRIPTION_REQUEST, streaming('A', 'EURUSD-'))).toBe(false)
    expect(failures()).toEqual(['R05', 'R07', 'R09'].map(msgId => ({ msgId, rtnCode: 1000 })))
    // Opening a socket is given up only after 10 seconds, so within 9 a second socket could come
    // only from the refused orders.
    await pass(9000)
    expect(gateway.sockets()).toHaveLength(1)
    gateway.setReachable(true)
    await pass(20_000)
    expect(accountsOfLogins()).toEqual(['A'])
    for (const { msgId } of failures()) expect(gateway.received(String(msgId))).toEqual([])
  })

  test.each([
    { when: 'before the log-in is answered', on: MSGID.LOGIN_REQUEST, answer: [] },
    { when: 'after a refused log-in', on: MSGID.LOGIN_REQUEST, answer: [{ msgId: 'RA02', rtnCode: 1010 }] },
    { when: 'before the log-in is complete', on: MSGID.LOGIN_COMPLETE_REQUEST, answer: [] },
  ])('never leaves $when', async ({ on, answer }) => {
    gateway.on(on, answer)
    await start()
    expect(await sendOrder('add', 'A', order)).toEqual({ kind: 'refused', rtnCode: 1000 })
    expect(gateway.received(MSGID.ADD_ORDER_REQUEST)).toEqual([])
  })

  test("that cannot leave holds up no reconnection, and takes no request's number", async () => {
    await start()
    gateway.drop()
    // The drop is reported after 500 ms and the new connection follows a second later, at 1500.
    // The order at 1400 must not push that back.
    await pass(1400)
    sendOrder('add', 'A', order)
    await pass(200)
    const [before, after] = gateway.sockets().map(({ received }) => received.flatMap(({ body }) => body ?? []))
    // `send` returns before it counts when no connection is up, so the refused order leaves no gap
    // between the old connection's last number and the new one's first.
    expect(after?.[0]?.seqNum).toBe(Number(before?.at(-1)?.seqNum) + 1)
  })

  test.each([
    { code: 1000, reported: [], afterMs: 3000 },
    { code: 1006, reported: [{ rtnCode: 9394, url: 'https://broker.test/mt4-gw/ws/' }], afterMs: 1500 },
  ])('whose answer a close with $code takes along holds up nothing, and has its full time', async sample => {
    const { code, reported, afterMs } = sample
    await start()
    const result = sendOrder('add', 'A', order)
    gateway.drop(code)
    // A close with 1000 asks for a restart in 3000 ms. Any other code waits 500 ms, is reported,
    // and is followed by the new connection a second later, which makes 1500.
    await pass(afterMs - 100)
    expect(gateway.sockets()).toHaveLength(1)
    await pass(20_000)
    expect(failures()).toEqual(reported)
    expect(accountsOfLogins()).toEqual(['A', 'A'])
    // Up to here 22.9 or 21.4 seconds have passed since the order left, and with these 10 its 30
    // are over. Only now is it lost, although its connection went at once.
    await pass(10_000)
    expect(failures()).toEqual([...reported, { msgId: 'R05', rtnCode: 3128 }])
    expect(await result).toEqual({ kind: 'lost' })
    await pass(5000)
    // The lost order would normally call for a new connection, but the one it left on has been
    // replaced already.
    expect(accountsOfLogins()).toEqual(['A', 'A'])
    expect(gateway.received(MSGID.ADD_ORDER_REQUEST)).toHaveLength(1)
  })

  // A download in blocks: D02a holds positions, D03 the symbols, and R04E ends it. Since an empty
  // list has no block of its own, only R04E can tell that it is empty.
  const books = (data: object[]) =>
    gateway.on(MSGID.INITIAL_DATA_DOWNLOAD_REQUEST, [
      ...(data.length ? [{ msgId: 'R04', dataId: 'D02a', data }] : []), // no block for an empty list
      { msgId: 'R04', dataId: 'D03', data: [{ symbol: 'EURUSD-', canShow: true }] },
      { msgId: 'R04E' },
    ])

  test.each([
    { when: 'the line is down', leave: () => gateway.drop(), comeBack: () => {} },
    {
      when: 'the app was away and comes back to a slow line',
      leave: () => appState.set('background'),
      comeBack: () => appState.set('active'),
    },
  ])('is out until the books come anew when $when', async ({ leave, comeBack }) => {
    jest.spyOn(Math, 'random').mockReturnValue(0.5) // the waits between the tries
    await start()
    const result = sendOrder('add', 'A', order)
    gateway.setReachable(false)
    leave()
    await pass(30_000)
    comeBack()
    await pass(10_000)
    // 40 seconds have passed, more than the 30 an answer may take. Without a connection there are
    // no books to look in, so the order is neither done nor lost yet.
    expect(isOrderOut('add', order)).toBe(true)
    // The books come back with a position that wasn't there before. That is taken for the order's
    // result, and its number 9 becomes the order's.
    books([{ ...position, orderId: 9 }])
    gateway.setReachable(true)
    await pass(19_000)
    expect(failures().filter(({ msgId }) => msgId === 'R05')).toEqual([])
    expect(await result).toEqual({ kind: 'done', orderId: 9 })
  })

  test('that lost its answer to the background is reported after the return, unless the books show it', async () => {
    books([position])
    await start()
    // The first order names position 7, which the books hold; the second opens a new one. After
    // the return the books are empty: 7 has gone, so the first is done, while nothing has appeared
    // for the second, so it is lost.
    const results = [sendOrder('add', 'A', { ...order, orderId: 7 }), sendOrder('add', 'A', order)]
    appState.set('background')
    await pass(60_000)
    expect(failures()).toEqual([])
    books([])
    appState.set('active')
    await pass(10_000)
    expect(await Promise.all(results)).toEqual([{ kind: 'done', orderId: 7 }, { kind: 'lost' }])
    expect(failures()).toEqual([{ msgId: 'R05', rtnCode: 3128 }])
  })

  test('that another network cuts off while notices are pulled down leaves no connection to a resting app', async () => {
    await start()
    sendOrder('add', 'A', order)
    network.set(cellular)
    // An order that is out holds up the change of network for up to 3 seconds. These run out while
    // the app is inactive, so the old socket closes and the new one has to wait for the return.
    await pass(1000)
    appState.set('inactive')
    await pass(10_000)
    expect(gateway.sockets().map(({ readyState }) => readyState === 1)).toEqual([false])
    appState.set('active')
    await pass(100)
    expect(accountsOfLogins()).toEqual(['A', 'A'])
  })

  test('without an answer is given up after 30 seconds, and a late one counts for nothing', async () => {
    await start()
    sendOrder('add', 'A', order)
    await pass(29_900)
    expect(failures()).toEqual([])
    await pass(200)
    expect(failures()).toEqual([{ msgId: 'R05', rtnCode: 3128 }])
    // Even a success that comes this late is not filed: the order has been reported as lost, and a
    // second outcome would contradict that.
    gateway.sockets()[0]?.write(EVENT.QUEUE_NOTIFICATION, JSON.stringify({ msgId: 'R06', rtnCode: 0, orderId: 8 }))
    await pass(60_000)
    expect(accountsOfLogins()).toEqual(['A', 'A'])
    expect(failures()).toHaveLength(1)
    expect(replies.filter(({ msgId }) => msgId === 'R06')).toEqual([])
  })

  test('that was lost gets its new connection also after a switch of accounts that is taken back', async () => {
    await start()
    sendOrder('add', 'A', order)
    // The lost order calls for a new connection, and that attempt gets no token. In contrast to a
    // switch from a healthy connection, taking this one back must still leave the replacement due.
    backEnd.on('POST /mt4-gw/auth/gettoken', { status: 500 })
    await pass(30_100)
    select('B')
    askToReconnect()
    await pass(100)
    select('A')
    tradeRelatedStore.getState().update('shouldReconnectSocket', false)
    backEnd.on('POST /mt4-gw/auth/gettoken', tokenFor)
    await pass(20_000)
    expect(accountsOfLogins()).toEqual(['A', 'A'])
    sendOrder('add', 'A', order)
    // An order that can't leave is refused at once, so being out shows that the new connection
    // takes orders.
    expect(isOrderOut('add', order)).toBe(true)
  })

  test("never leaves on another account's connection", async () => {
    await start()
    // B's token never comes, so A's connection stays up. `send` compares the order's account with
    // the connection's; without that, B's order would go out on A's line.
    backEnd.on('POST /mt4-gw/auth/gettoken', 'never')
    select('B')
    askToReconnect()
    await pass(100)
    expect(await sendOrder('add', 'B', order)).toMatchObject({ kind: 'refused' })
    expect(failures()).toEqual([{ msgId: 'R05', rtnCode: 1000 }])
    expect(gateway.received(MSGID.ADD_ORDER_REQUEST)).toEqual([])
  })

  test.each([
    { given: '0', rtnCode: 0 },
    { given: '1007', rtnCode: 1007 },
    { given: { odd: true }, rtnCode: 9999 },
  ])('answered with the code $given counts as answered with $rtnCode', async ({ given, rtnCode }) => {
    gateway.on(MSGID.ADD_ORDER_REQUEST, [{ msgId: 'R06', rtnCode: given as never }])
    await start()
    sendOrder('add', 'A', order)
    await pass(100)
    expect(replies.at(-1)).toEqual({ msgId: 'R06', rtnCode })
  })

  test('that is rejected sets the connection up again after a second', async () => {
    gateway.on(MSGID.ADD_ORDER_REQUEST, [{ msgId: 'R06', rtnCode: 1007 }])
    await start()
    sendOrder('add', 'A', order)
    await pass(900)
    expect(gateway.sockets()).toHaveLength(1)
    await pass(200)
    expect(gateway.sockets()).toHaveLength(2)
  })

  // Written to the first socket itself, the answer arrives only if that socket is still the
  // current one.
  const answer = () => gateway.sockets()[0]?.write(EVENT.QUEUE_NOTIFICATION, '{"msgId":"R06","rtnCode":0,"orderId":8}')

  test.each([
    { why: 'another order is refused', happens: () => void gateway.push({ msgId: 'R08', rtnCode: 1007 }) },
    { why: 'a message is unreadable', happens: () => gateway.sockets()[0]?.write(EVENT.QUEUE_NOTIFICATION, '{') },
    { why: 'notices are pulled down', happens: () => appState.set('inactive') },
  ])('keeps its connection for as long as the desk needs, though $why', async ({ happens }) => {
    await start()
    const result = sendOrder('add', 'A', order)
    sendOrder('update', 'A', { orderId: 7, openPrice: 0, stopLimitPrice: 0, sl: 1, tp: 0 })
    happens()
    await pass(25_000)
    expect(gateway.sockets().map(({ readyState }) => readyState)).toEqual([1])
    answer()
    expect(await result).toEqual({ kind: 'done', orderId: 8 })
  })

  test('keeps the connection on which it left, however long the next one has been ready', async () => {
    await start()
    let sendToken = () => {}
    backEnd.on(
      'POST /mt4-gw/auth/gettoken',
      call => new Promise(done => (sendToken = () => done(tokenFor(call) as never))),
    )
    // The refused order calls for a new connection after a second. Its token is held back, so the
    // next order, at 1100 ms, still leaves on the old one.
    gateway.push({ msgId: 'R08', rtnCode: 1007 })
    await pass(1100)
    sendOrder('add', 'A', order)
    sendToken()
    await pass(20_000)
    sendOrder('cancel', 'A', { orderId: 7 })
    // This makes 29 seconds since the first order, just within its 30. Its answer doesn't free the
    // connection, because the cancellation sent 9 seconds before is still out.
    await pass(9000)
    answer()
    await pass(10_000)
    expect(gateway.sockets().map(({ readyState }) => readyState)).toEqual([1])
    gateway.push({ msgId: 'R10', rtnCode: 0, orderId: 7 })
    await pass(100)
    // Only the answer R10 leaves no order out, and the connection that has been due since the
    // start is made at once.
    expect(accountsOfLogins()).toEqual(['A', 'A'])
  })

  test.each([
    { what: 'network', change: () => network.set(cellular) },
    {
      what: 'account',
      change() {
        select('B')
        askToReconnect()
      },
    },
  ])('holds up another $what for 3 seconds at most', async ({ change }) => {
    await start()
    sendOrder('add', 'A', order)
    change()
    // A new connection for the same account waits for the order's answer. Another network or
    // account waits 3 seconds: one socket at 2800 ms, two at 3200.
    await pass(2800)
    expect(gateway.sockets()).toHaveLength(1)
    await pass(400)
    expect(gateway.sockets()).toHaveLength(2)
  })
})

describe('a connection', () => {
  test('that was let go changes nothing any more, though its socket goes on', async () => {
    await start()
    const [old] = gateway.sockets()
    // The handlers are taken while the socket is in use, because they may be gone once it is let
    // go. With them the test plays a socket that reports late.
    const { onmessage, onclose, onerror } = old ?? {}
    askToReconnect()
    await pass(100)
    // Open again and with its message handler back, the old socket passes on positions, an error
    // and a close. The comparison with `current` in each callback must stop all three; the 5
    // seconds leave time for a delayed report or restart.
    Object.assign(old ?? {}, { readyState: 1, onmessage })
    old?.write(EVENT.QUEUE_NOTIFICATION, JSON.stringify({ msgId: 'R17', transactionType: 0, data: [position] }))
    onerror?.()
    onclose?.({ code: 1006, reason: '' })
    await pass(5000)
    expect(openPositionStore.getState().data).toEqual([])
    expect(failures()).toEqual([])
    expect(gatewayLinkStore.getState().status).toBe('connected')
    expect(gateway.sockets()).toHaveLength(2)
  })

  test('that was replaced while it opened logs nobody in', async () => {
    const settings = (account: string) => ({
      url: 'https://broker.test/ws/',
      token: '',
      account,
      restart: () => {},
      refused: () => {},
    })
    configure(settings('A'))
    activate()
    // B takes A's place before A's socket has opened. B is never activated, so a log-in could only
    // come from A, whose onConnect finds that it is no longer current.
    configure(settings('B'))
    await pass(100)
    expect([accountsOfLogins(), gatewayLinkStore.getState().status]).toEqual([[], 'pending'])
  })

  test('that breaks just before another is set up reports no failure', async () => {
    await start()
    gateway.drop()
    await pass(400)
    // At 400 ms the report of the break, due at 500, is still waiting. Setting up the next
    // connection clears that timer, so the break is never reported.
    askToReconnect()
    await pass(5000)
    expect(failures()).toEqual([])
    expect(gateway.sockets()).toHaveLength(2)
  })

  test.each([
    { end: 'quietly', code: 1000, reported: [], afterMs: 3000 },
    { end: 'abruptly', code: 1006, reported: [9394], afterMs: 1500 },
  ])('that closes $end comes back after $afterMs ms', async ({ code, reported, afterMs }) => {
    await start()
    gateway.drop(code)
    await pass(afterMs - 100)
    expect(gateway.sockets()).toHaveLength(1)
    expect(gatewayLinkStore.getState().status).toBe('disconnect')
    await pass(200)
    expect(failures().map(({ rtnCode }) => rtnCode)).toEqual(reported)
    expect(accountsOfLogins()).toEqual(['A', 'A'])
  })

  test.each([
    { queue: EVENT.QUEUE_NOTIFICATION, downloads: 2 },
    { queue: EVENT.QUEUE_RATE, downloads: 1 },
  ])('survives an unreadable message on $queue, and asks anew for what it may have been', async sample => {
    const { queue, downloads } = sample
    await start()
    // All three bodies count as unreadable: null and a list are JSON, but no objects. On the
    // notification queue they share one pending download, so 2 are asked for and not 4; on the
    // rate queue they are dropped.
    for (const body of ['{"msgId":"R17","da', 'null', '[]']) gateway.sockets()[0]?.write(queue, body)
    await pass(5000)
    expect(gateway.sockets()).toHaveLength(1)
    expect(gateway.received(MSGID.INITIAL_DATA_DOWNLOAD_REQUEST)).toHaveLength(downloads)
  })

  test('whose download ends with a message that nobody can read knows its empty lists after the next one', async () => {
    // connection.ts keeps its wait between tests and doubles it, unless 2 * MAX_WAIT_MS, 120
    // seconds, have passed since the last reload. 200 seconds bring it back to 1000 ms, which fits
    // into the 2 seconds below.
    jest.setSystemTime(Date.now() + 200_000) // whatever other tests have broken is long ago
    const symbols = { msgId: 'R04', dataId: 'D03', data: [] }
    gateway.on(MSGID.INITIAL_DATA_DOWNLOAD_REQUEST, () => {
      // The delay puts the broken end after the symbols, so the log-in completes and only the end
      // of the download is in doubt.
      setTimeout(() => gateway.sockets()[0]?.write(EVENT.QUEUE_NOTIFICATION, '{"msgId":"R04E'), 10)
      return [symbols]
    })
    await start()
    gateway.on(MSGID.INITIAL_DATA_DOWNLOAD_REQUEST, [symbols, { msgId: 'R04E' }])
    // The message that got lost may have been a list, so an empty store may not yet pass for an
    // empty account.
    expect(openPositionStore.getState().isKnown).toBe(false)
    await pass(2000)
    expect(openPositionStore.getState()).toMatchObject({ data: [], isKnown: true })
  })

  test('whose download goes on for long after such a message empties no list at its end', async () => {
    jest.setSystemTime(Date.now() + 400_000)
    const positions = { msgId: 'R04', dataId: 'D02a', data: [{ orderId: 1, cmd: 0, symbol: 'EURUSD' }] }
    gateway.on(MSGID.INITIAL_DATA_DOWNLOAD_REQUEST, [positions, { msgId: 'R04', dataId: 'D03', data: [] }])
    await start()
    // The second download is asked for and gets nothing. The R04E that comes later ends the first
    // one; taken for the end of the second, which brought no positions, it would empty the list.
    gateway.on(MSGID.INITIAL_DATA_DOWNLOAD_REQUEST, [])
    const write = (text: string) => gateway.sockets()[0]?.write(EVENT.QUEUE_NOTIFICATION, text)
    write('{"msgId":')
    await pass(2000)
    write('{"msgId":"R04E"}')
    await pass(100)
    expect(openPositionStore.getState().data).toHaveLength(1)
  })

  test.each([MSGID.LOGIN_REQUEST, MSGID.INITIAL_DATA_DOWNLOAD_REQUEST, MSGID.LOGIN_COMPLETE_REQUEST])(
    'whose log-in waits 15 seconds for the answer to %s is set up again, also after an earlier log-in',
    async lost => {
      await start()
      gateway.on(lost, [])
      askToReconnect()
      // The wait starts again at each step of the log-in, and these answers come at once, so the
      // missing one counts as overdue about 15 seconds after the request. The expiry is filed as
      // R11, whichever step it was, and the next log-in follows a second later.
      await pass(14_900)
      expect(failures()).toEqual([])
      await pass(200)
      expect(failures()).toEqual([{ msgId: 'R11', rtnCode: 9394 }])
      await pass(1100)
      expect(accountsOfLogins()).toEqual(['A', 'A', 'A'])
    },
  )

  test('has all the time for its log-in that a slow line takes, as long as it goes on', async () => {
    gateway.on(MSGID.LOGIN_REQUEST, [])
    gateway.on(MSGID.INITIAL_DATA_DOWNLOAD_REQUEST, [])
    await start()
    for (const answer of [{ msgId: 'RA02', rtnCode: 0 }, { dataId: 'D02a' }, { dataId: 'D02b' }, { dataId: 'D03' }]) {
      // Four steps of 12 seconds make 48, far more than the 15 allowed to one. Each answer that
      // continues the log-in sets the timer anew. The spread below may replace R04, as it does for
      // the first answer.
      await pass(12_000)
      gateway.push({ msgId: 'R04', data: [], ...answer })
    }
    await pass(60_000)
    expect(failures()).toEqual([])
    expect(accountsOfLogins()).toEqual(['A'])
  })
})

test.each([
  { by: 'the log-in reply', on: MSGID.LOGIN_REQUEST, refusal: { msgId: 'RA02', rtnCode: 1010 }, code: 1010 },
  { by: 'a reply without a code', on: MSGID.LOGIN_REQUEST, refusal: { msgId: 'RA02' }, code: 9999 },
  { by: 'the last reply', on: MSGID.LOGIN_COMPLETE_REQUEST, refusal: { msgId: 'RA04', rtnCode: 1101 }, code: 1101 },
])(
  'refused by $by, the log-in is tried again after 10, 20 and 40 seconds and reported once',
  async ({ on, refusal, code }) => {
    gateway.on(on, [refusal as GatewayMessage])
    await start()
    await pass(9700)
    expect(gateway.sockets()).toHaveLength(1)
    // The attempts fall at about 0, 10, 30 and 70 seconds. At 9.8 there is one socket and at 71.3
    // there are four, and the same refusal has been reported only the first time.
    await pass(61_500)
    expect(gateway.sockets()).toHaveLength(4)
    expect(failures()).toEqual([{ msgId: refusal.msgId, rtnCode: code }])
    select('B')
    askToReconnect()
    await pass(100)
    // For another account the same code is news, so it is reported again.
    expect(failures()).toHaveLength(2)

    // One success lies between these refusals, and after it the next refusal is reported once
    // more.
    gateway.on(on, [{ msgId: refusal.msgId, rtnCode: 0 }])
    await pass(10_000)
    gateway.on(on, [refusal as GatewayMessage])
    askToReconnect()
    await pass(100)
    expect(failures()).toHaveLength(3)
  },
)

test.each([
  { what: 'the line breaks', breaks: () => gateway.drop() },
  { what: 'nobody can read the list', breaks: () => gateway.sockets().at(-1)?.write(EVENT.QUEUE_NOTIFICATION, '{') },
])('when in each log-in $what, the app asks less and less often, up to once a minute', async ({ breaks }) => {
  jest.setSystemTime(Date.now() + 600_000) // whatever other tests have broken is long ago
  const asked: number[] = []
  gateway.on(MSGID.INITIAL_DATA_DOWNLOAD_REQUEST, () => {
    asked.push(Date.now())
    // The break waits until the handler has returned, so it comes after the request has been
    // taken.
    setTimeout(breaks)
    return []
  })
  await start()
  await pass(600_000)
  const waits = asked.slice(1).map((at, i) => Math.round((at - Number(asked[i])) / 1000))
  expect(waits.slice(0, 6)).toEqual([...waits.slice(0, 6)].sort((a, b) => a - b))
  // With a precision of -1, closeTo allows a difference below 5, so the last wait lies between 55
  // and 65 seconds. The upper limit is MAX_WAIT_MS.
  expect([Math.max(...waits.slice(0, 2)) < 5, waits.at(-1)]).toEqual([true, expect.closeTo(60, -1)])

  gateway.on(MSGID.INITIAL_DATA_DOWNLOAD_REQUEST, [{ msgId: 'R04', dataId: 'D03', data: [] }])
  appState.set('background')
  appState.set('active')
  // The return to the foreground doesn't sit out the wait of up to a minute: 100 ms are enough to
  // be logged in.
  await pass(100)
  expect(isReady()).toBe(true)
})

test('a gateway that is down is tried every few seconds, by each phone at its own time, and let in to at once', async () => {
  await start()
  const tried: number[] = []
  backEnd.on('POST /mt4-gw/auth/gettoken', request => {
    tried.push(Date.now())
    // The drop ends the attempt soon after its token. Otherwise each one would hang until the
    // socket's 10 seconds are over, and the measured waits would be mostly that.
    setTimeout(() => gateway.drop(), 100)
    return tokenFor(request)
  })
  gateway.setReachable(false)
  gateway.drop()
  await pass(600_000)
  const waits = tried.slice(1).map((at, i) => at - Number(tried[i]))
  // More than ten different lengths show that the wait has a random part, which keeps phones cut
  // off at the same moment from all returning together.
  expect([Math.min(...waits) > 3000, Math.max(...waits) < 10_000, new Set(waits).size > 10]).toEqual([true, true, true])
  // The closing prices are known since the first connection, so the many attempts don't ask for
  // them again.
  expect(backEnd.calls('POST /mt4-gw/pricedata/lastclosing')).toHaveLength(1)

  backEnd.on('POST /mt4-gw/auth/gettoken', tokenFor)
  gateway.setReachable(true)
  await pass(10_000)
  expect(isReady()).toBe(true)
})

test('a refusal that comes for the account before says nothing of the one that is selected now', async () => {
  gateway.on(MSGID.LOGIN_REQUEST, [])
  await start()
  let sendToken = () => {}
  backEnd.on(
    'POST /mt4-gw/auth/gettoken',
    call => new Promise(done => (sendToken = () => done(tokenFor(call) as never))),
  )
  select('B')
  askToReconnect()
  gateway.push({ msgId: 'RA02', rtnCode: 1014 })
  await pass(100)
  const early = failures()
  gateway.on(MSGID.LOGIN_REQUEST, [{ msgId: 'RA02', rtnCode: 1014 }])
  sendToken()
  await pass(100)
  // B is refused with the very msgId and code that came for A. Had A's refusal been remembered as
  // told, B's would be missing from `all`.
  expect({ early, all: failures() }).toEqual({ early: [], all: [{ msgId: 'RA02', rtnCode: 1014 }] })
})

test.each([
  { reply: { status: 500 } },
  { reply: 'never' as const },
  { reply: { body: {} } },
  { reply: { body: { mt4Accounts: [] } } },
  { reply: { body: { mt4Accounts: [{ accessToken: 'x' }] } } },
  { reply: { body: { mt4Accounts: [{ account: 'A' }] } } },
  { reply: { body: { mt4Accounts: [{ account: 'A', accessToken: 'x', gwDomain: 'ws://gateway.test' }] } } },
])('without a usable trade token ($reply) it tries again after 10 seconds', async ({ reply }) => {
  const log = jest.spyOn(errorLog, 'addErrorLog').mockResolvedValue()
  backEnd.on('POST /mt4-gw/auth/gettoken', reply, tokenFor)
  await start()
  // A request without an answer counts as failed after 15 seconds; the 10 seconds until the next
  // try start only then.
  const answered = reply === 'never' ? 15_000 : 0
  await pass(answered)
  expect(systemStore.getState().systemStatusCode).toBe(999)
  expect(log).toHaveBeenCalledTimes(1)
  await pass(9500)
  expect(gateway.sockets()).toHaveLength(0)
  await pass(1000)
  expect(accountsOfLogins()).toEqual(['A'])
})

test('a connection that was on its way when the app left the foreground is not made', async () => {
  let answer = (_: unknown) => {}
  backEnd.on('POST /mt4-gw/auth/gettoken', () => new Promise(done => (answer = done as never)))
  await start()
  appState.set('background')
  answer(tokenFor({ body: { mt4Accounts: [{ account: 'A' }] } }))
  // The token was good and came while the app was away. 20 seconds show that it is neither used at
  // once nor followed by a retry.
  await pass(20_000)
  expect(gateway.sockets()).toEqual([])
})

test('in the background nothing connects, and the return serves a request made meanwhile', async () => {
  backEnd.on('POST /mt4-gw/auth/gettoken', { status: 500 }, tokenFor)
  await start()
  appState.set('background')
  openPositionStore.setState({ data: [position] })
  select('B')
  askToReconnect()
  await pass(60_000)
  expect(backEnd.received('POST /mt4-gw/auth/gettoken')).toHaveLength(1)
  // The request stays standing through the minute in the background, and the retry after the first
  // failure has not run either: one token request in all.
  expect(tradeRelatedStore.getState().shouldReconnectSocket).toBe(true)
  // Without an answer to the log-in no download follows, so the empty list at the end is the
  // driver's doing and not the gateway's.
  gateway.on(MSGID.LOGIN_REQUEST, [])
  appState.set('active')
  await pass(100)
  expect(accountsOfLogins()).toEqual(['B'])
  expect(openPositionStore.getState().data).toEqual([])
})

describe('that the connection is lost', () => {
  const isTold = () => socketRelatedStore.getState().error === 9394

  test.each([
    {
      why: 'the gateway is down',
      breaks() {
        gateway.setReachable(false)
        gateway.drop()
      },
      mends: () => gateway.setReachable(true),
    },
    {
      why: 'it gives out no tokens',
      breaks() {
        backEnd.on('POST /mt4-gw/auth/gettoken', { status: 500 })
        gateway.drop()
      },
      mends: () => backEnd.on('POST /mt4-gw/auth/gettoken', tokenFor),
    },
    {
      why: 'it refuses the log-in',
      breaks() {
        gateway.on(MSGID.LOGIN_REQUEST, [{ msgId: 'RA02', rtnCode: 1010 }])
        gateway.drop()
      },
      mends: () => gateway.on(MSGID.LOGIN_REQUEST, [{ msgId: 'RA02', rtnCode: 0 }]),
    },
    {
      why: 'another account gets no answer',
      breaks() {
        gateway.on(MSGID.LOGIN_REQUEST, [])
        select('B')
        askToReconnect()
      },
      mends: () => void gateway.push({ msgId: 'RA02', rtnCode: 0 }),
    },
    {
      why: 'the device has no network, though the socket knows nothing of it',
      // The socket stays open in this case, so the loss can only be noticed from what the device
      // says.
      breaks: () => network.set(noNetwork),
      mends: () => network.set(wifi),
    },
  ])('is told after 5 seconds, and until the log-in is complete: $why', async ({ breaks, mends }) => {
    await start()
    breaks()
    await pass(4900)
    expect(isTold()).toBe(false)
    await pass(200)
    expect(isTold()).toBe(true)
    await pass(60_000)
    expect(isTold()).toBe(true)
    mends()
    // The wait must reach the next attempt. A log-in refused since the drop is tried at about 1.5,
    // 11.5, 31.5 and 71.5 seconds; the cause goes at 65, and these 30 seconds include the last of
    // them.
    await pass(30_000)
    expect([isTold(), isReady()]).toEqual([false, true])
  })

  test('is told only while the app is in front, and not of what comes back at once', async () => {
    await start()
    gateway.push({ msgId: 'R06', rtnCode: 1007 })
    for (let i = 0; i < 20; i++) {
      gateway.drop()
      // The 5 seconds count from each loss anew. Twenty drops 2.5 seconds apart take 50 seconds
      // together and still tell nothing.
      await pass(2500)
      expect(isTold()).toBe(false)
    }
    gateway.setReachable(false)
    appState.set('background')
    await pass(60_000)
    expect(isTold()).toBe(false)
    appState.set('active')
    // The minute in the background doesn't count: the 5 seconds start at the return.
    await pass(4900)
    expect(isTold()).toBe(false)
    await pass(200)
    expect(isTold()).toBe(true)
  })

  test('concerns an account without a connection only when the device has no network', async () => {
    await start()
    gateway.setReachable(false)
    gateway.drop()
    await pass(6000)
    expect(isTold()).toBe(true)
    select('IB')
    askToReconnect()
    // No time passes between the switch and this check. The message about A's line goes at once,
    // since IB has no connection that could be lost.
    expect(isTold()).toBe(false)
    await pass(60_000)
    expect(isTold()).toBe(false)
    network.set(noNetwork)
    await pass(5100)
    expect(isTold()).toBe(true)
    network.set({ type: 'WIFI', isConnected: true, isInternetReachable: false } as never)
    // Being connected is enough here. The device may deny that the internet can be reached, and
    // the message still goes.
    expect(isTold()).toBe(false)
  })
})

test('trade mode and candle colours are read at the start, with or without prices, and never again', async () => {
  await storeData(ASYNC_STORAGE_KEY.TRADE_MODE, 'SINGLE_CLICK')
  await storeData(ASYNC_STORAGE_KEY.CANDLE_DISPLAY_MODE, 'GREEN_UP_RED_DOWN')
  backEnd.on('POST /mt4-gw/pricedata/lastclosing', { status: 500 }, { body: [] })
  await start()
  const modes = { tradeMode: 'SINGLE_CLICK', candleDisplayMode: 'GREEN_UP_RED_DOWN' }
  expect(tradeRelatedStore.getState()).toMatchObject(modes)
  // The mode is changed in the store but not in storage. If the next connection read the stored
  // modes again, SINGLE_CLICK would be back.
  tradeRelatedStore.setState({ tradeMode: 'DOUBLE_CLICK' })
  askToReconnect()
  await pass(100)
  expect(tradeRelatedStore.getState()).toMatchObject({ ...modes, tradeMode: 'DOUBLE_CLICK' })
})

test('last closing prices that got no answer are asked for again', async () => {
  const call = 'POST /mt4-gw/pricedata/lastclosing'
  backEnd.on(call, { status: 502 }, { body: [{ rateCode: 'EURUSD-', bid: 1, ask: 2 }] })
  await start()
  expect(tradeRelatedStore.getState().YSTPrice).toEqual({})
  await pass(10_000)
  expect(tradeRelatedStore.getState().YSTPrice).toMatchObject({ 'EURUSD-': { bid: 1 } })
  await pass(30_000)
  // Once the prices have come the asking ends: 30 further seconds add no third call.
  expect(backEnd.calls(call)).toHaveLength(2)
})

test('last closing prices are asked for again also after a switch of accounts that is taken back', async () => {
  backEnd.on('POST /mt4-gw/pricedata/lastclosing', { status: 502 }, { body: [{ rateCode: 'EURUSD-', bid: 1, ask: 2 }] })
  await start()
  await switchAndTakeBack()
  expect(accountsOfLogins()).toEqual(['A'])
  // There has been only one log-in, so no new connection has brought these prices. They come from
  // the retry, which the switch must not cancel.
  expect(tradeRelatedStore.getState().YSTPrice).toMatchObject({ 'EURUSD-': { bid: 1 } })
})

test("a symbol's price counts from its first quote after the log-in on, or once none has come for long", async () => {
  // The third entry has no symbol, as for an order that isn't carried out at the market: it needs
  // the log-in alone.
  const canTradeNow = () => ['EURUSD-', 'XAUUSD', undefined].map(symbol => canTrade('A', symbol))
  const quote = (symbol: string) => gateway.push({ msgId: 'R25', symbol, bid: 1, ask: 2 }, EVENT.QUEUE_RATE)
  await start()
  quote('EURUSD-')
  quote('XAUUSD')
  expect(canTradeNow()).toEqual([true, true, true])
  gateway.drop()
  await pass(100)
  expect(canTradeNow()).toEqual([false, false, false])
  await pass(2000)
  // The log-in is back about 1.5 seconds after the drop, but the prices from before have aged.
  // Only the order without a symbol may leave.
  expect(canTradeNow()).toEqual([false, false, true])
  quote('EURUSD-')
  expect(canTradeNow()).toEqual([true, false, true])
  // Trust in silent symbols returns 15 seconds after the log-in, at about 16.5 seconds after the
  // drop; this check comes at 17.1.
  await pass(15_000)
  expect(canTradeNow()).toEqual([true, true, true]) // its market is closed
  expect(canTrade('A', 'taken from the list')).toBe(true) // who holds it must get out
  expect(canTrade('B')).toBe(false)
})

test('each connection gets quotes at the set interval, also right after the log-in of the one before', async () => {
  config.SOCKET_SYMBOL_LIST_RATE = 1000
  await start()
  let sendToken = () => {}
  backEnd.on(
    'POST /mt4-gw/auth/gettoken',
    call => new Promise(done => (sendToken = () => done(tokenFor(call) as never))),
  )
  askToReconnect()
  await pass(10)
  // The route changes after the new connection was asked for and before its token is there. The
  // four requests below leave no room for an extra one.
  navigationStore.setState({ navigationRoutes: [{ name: 'MAIN' }] })
  sendToken()
  await pass(100)
  expect(accountsOfLogins()).toEqual(['A', 'A'])
  // In each log-in the first request has the fixed interval of 3000 and the second the configured
  // one. With the default setting both read 3000.
  expect(gateway.received(MSGID.RATE_SUBSCRIPTION_REQUEST).map(({ snapTime }) => snapTime)).toEqual([
    3000, 1000, 3000, 1000,
  ])
})

test('another network sets the connection up again, unless that is under way', async () => {
  await start()
  const cellular = { type: 'CELLULAR', isConnected: true, isInternetReachable: true } as never
  // Both changes come at once. The first starts a new connection, and the second finds it under
  // way, so only one more token is asked for.
  for (const state of [cellular, wifi]) network.set(state)
  await pass(100)
  expect(accountsOfLogins()).toEqual(['A', 'A'])
  expect(backEnd.received('POST /mt4-gw/auth/gettoken')).toHaveLength(2)
})

test('a network that never confirms its reach gets the connection too, once', async () => {
  const unconfirmed = { type: 'CELLULAR', isConnected: true, isInternetReachable: false } as never
  await start()
  gateway.drop()
  await pass(100)
  network.set(noNetwork)
  await pass(900)
  // The network is there but says that the internet can't be reached. Waiting for a better word
  // could last for good, so this must be enough, and must not bring a second connection later.
  network.set(unconfirmed)
  await pass(60_000)
  expect(accountsOfLogins()).toEqual(['A', 'A'])

  let accept = () => {}
  // Holding the answer back keeps the log-in open while the network changes again. It is given
  // after 5 seconds, within the 15 that the log-in may wait.
  gateway.on(MSGID.LOGIN_REQUEST, () => {
    accept = () => void gateway.push({ msgId: 'RA02', rtnCode: 0 })
    return []
  })
  network.set(wifi)
  await pass(100)
  network.set(unconfirmed)
  await pass(5000)
  accept()
  await pass(60_000)
  expect(accountsOfLogins()).toEqual(['A', 'A', 'A'])
})

test('the gateway clock goes by the time that passes, also while no timer runs', async () => {
  gateway.on(MSGID.LOGIN_REQUEST, [{ msgId: 'RA02', rtnCode: 0, msgTime: 1_000_000 }])
  await start()
  const { utc } = socketInitTimeStore.getState()
  // The system clock jumps by a minute without running a timer, as when the app sleeps. The next
  // tick reckons from the start time and shows 61 seconds; a clock that counted its ticks would
  // show 1.
  jest.setSystemTime(Date.now() + 60_000)
  await pass(1000)
  expect(socketInitTimeStore.getState().utc - utc).toBe(61_000)
})

test('a renewed token travels on later requests', async () => {
  // A demo account is configured, yet the renewal below names user 5 and account A: it counts only
  // for a guest.
  config.SOCKET_DEMO_ACCOUNT = '9001'
  backEnd.on('POST /mt4-gw/auth/renewtoken', { body: { newAccessToken: 'renewed' } })
  await start()
  await pass(50 * 60_000)
  expect(backEnd.received('POST /mt4-gw/auth/renewtoken')).toMatchObject([
    { crmAccount: 5, mt4Account: 'A', existingAccessToken: 'token A' },
  ])
  sendOrder('add', 'A', order)
  expect(gateway.sockets().at(-1)?.received.at(-1)?.headers['X-Authorization']).toBe('renewed')
})

test.each([1000, 1006])(
  'a gateway that hangs up with %d after a refusal is asked again after 10 seconds',
  async code => {
    gateway.on(MSGID.LOGIN_REQUEST, [{ msgId: 'RA02', rtnCode: 1010 }])
    await start()
    // The refusal has already scheduled the next attempt. The close must neither report a failure
    // nor restart after 3 or 1.5 seconds, as it would on a connection that was let in.
    gateway.drop(code)
    await pass(9700)
    expect(gateway.sockets()).toHaveLength(1)
    await pass(400)
    expect(gateway.sockets()).toHaveLength(2)
  },
)

test('a log-in that was refused before the screens stood is told when they do, and once', async () => {
  gateway.on(MSGID.LOGIN_REQUEST, [{ msgId: 'RA02', rtnCode: 1010 }])
  await start()
  await pass(7000)
  ends.push(watchErrors())
  expect(tradingToastStore.getState().msgId).toBe(1010)
  // The toast came at about 7 seconds and ends at 12. The second attempt is refused at 10, and
  // this must neither renew the toast nor bring another.
  await pass(5000)
  expect([gateway.sockets().length, tradingToastStore.getState().msgId]).toEqual([2, ''])
})

test.each([1000, 1006])('a gateway that ends the old session (%d) with each token is connected once', async code => {
  await start()
  backEnd.on('POST /mt4-gw/auth/gettoken', async request => {
    gateway.drop(code)
    // 700 ms is longer than the 500 after which an abrupt close is reported. A close that still
    // counted would start a connection of its own beside the one under way.
    await new Promise(done => setTimeout(done, 700))
    return tokenFor(request)
  })
  askToReconnect()
  await pass(30_000)
  expect(accountsOfLogins()).toEqual(['A', 'A'])
})

test('stored modes that change nothing ask for no further token', async () => {
  await storeData(ASYNC_STORAGE_KEY.TRADE_MODE, 'TWO_STEP')
  await storeData(ASYNC_STORAGE_KEY.CANDLE_DISPLAY_MODE, 'RED_UP_GREEN_DOWN')
  backEnd.on('POST /mt4-gw/auth/gettoken', async request => {
    // The token takes 50 ms, which leaves time for the stored modes to be read while the request
    // is open. If that set the driver off again, a second request would be counted.
    await new Promise(done => setTimeout(done, 50))
    return tokenFor(request)
  })
  askToReconnect()
  await start()
  expect(backEnd.received('POST /mt4-gw/auth/gettoken')).toHaveLength(1)
})

test.each([
  { change: 'a log-out', before: 5, next: undefined },
  { change: "a guest's log-in", before: undefined, next: 5 },
  { change: "another user's log-in", before: 5, next: 6 },
])('$change ends the connection and empties the stores, also when no new token comes', async ({ before, next }) => {
  const become = (id?: number) => {
    authStore.setState({ accessToken: id ? `token of ${id}` : '' })
    accountStageStore.setState({
      authenticatedUser: id ? { id, companyId: 10 } : undefined,
      selectedAccountCode: id ? 'A' : undefined,
    })
  }
  config.SOCKET_DEMO_ACCOUNT = '9001'
  become(before)
  await start()
  openPositionStore.setState({ data: [position] })
  // No token comes from here on, so what ends the connection and empties the stores can't be the
  // arrival of the next one. A mere switch of accounts keeps the old connection during that wait;
  // a change of user doesn't.
  for (const path of ['mt4-gw', 'mt4-gw-demo']) backEnd.on(`POST /${path}/auth/gettoken`, 'never')
  become(next)
  askToReconnect()
  await pass(100)
  expect(gateway.sockets().map(({ readyState }) => readyState === 1)).toEqual([false])
  expect(openPositionStore.getState().data).toEqual([])
  expect(tradeRelatedStore.getState().tradeToken).toBeUndefined()
})
