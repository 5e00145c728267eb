// Decides when the app holds a gateway connection, and for which account. Each connect step gets a number, and only the
// newest one has an effect. `reconnectLater` schedules a step under its reason; a step that starts cancels all that are
// scheduled. A reconnect of the app's own making waits until no order is out; one for another account, user or network
// does not.
import { AppState } from 'react-native'
import { config } from '@/core/config'
import { untilAnswered } from '@/core/http/untilAnswered'
import { SCREENS } from '@/core/routes'
import {
  accountStageStore,
  authStore,
  type CandleDisplayMode,
  type CurrentAccount,
  currentAccount,
  domainStore,
  gatewayLinkStore,
  navigationStore,
  type Route,
  socketRelatedStore,
  systemStore,
  type TradeMode,
  tradeRelatedStore,
} from '@/core/state'
import { ASYNC_STORAGE_KEY, getData } from '@/core/storage'
import { numbered } from '@/core/util/latest'
import { type NetworkState, onNetworkChange, readNetwork } from '@/platform/network'
import {
  activate,
  configure,
  deactivate,
  isReady,
  loginStore,
  loseLogin,
  MAX_WAIT_MS,
  send,
  updateAccessToken,
} from './connection'
import { isAnyOrderOut, loseOrders, needsNewConnection, setWatched, whenNoneIsOut } from './orders'
import { EVENT, kindOfRequest, MSGID, MT4_RETURN_CODE } from './protocol'
import { getAllSupportedSymbols } from './quotes'
import { endRefusal, signalsOf, tellRefusal } from './replies'
import { snapshots, streaming } from './requests'
import { resetAllStores } from './stores'
import { connectionPath, getTradeToken, loadLastClosingPrices, renewTradeToken, servicePath } from './tradeToken'

const loginReplies: unknown[] = [MSGID.LOGIN_RESPONSE, MSGID.LOGIN_COMPLETE_RESPONSE]
/**
 * The errors that make the driver reconnect. An order that couldn't leave or got no answer is none of them, and a refused
 * log-in has a longer wait of its own.
 */
const gatewaySignals = signalsOf(
  ({ msgId, rtnCode }) => !rtnCode || !(kindOfRequest(msgId) || loginReplies.includes(msgId)),
)

const isOffline = ({ type, isInternetReachable }: NetworkState) =>
  type === 'NONE' || (type !== undefined && type !== 'UNKNOWN' && !isInternetReachable)
const hasNone = ({ type, isConnected }: NetworkState) => !(isConnected ?? type !== 'NONE')
/** Browsers know whether there is a network, but not its kind. */
const isUsable = ({ type, isInternetReachable }: NetworkState) => type !== 'NONE' && !!isInternetReachable

const selection = () => currentAccount(accountStageStore.getState())
const userId = () => accountStageStore.getState().authenticatedUser?.id

/** For whom a trade token is asked; nobody for introducing brokers' accounts and for guests without a demo account. */
function whoTrades(account: CurrentAccount) {
  const token = authStore.getState().accessToken
  const id = userId()
  if (account.isIB) return undefined
  if (token) return id === undefined ? undefined : { id, token, accountCode: account.data?.accountCode ?? '' }
  const demo = config.SOCKET_DEMO_ACCOUNT
  return demo ? { id: Number(demo), token: '', accountCode: demo } : undefined
}

const RENEWAL_MS = 50 * 60_000
const RETRY_MS = 10_000
/** Most connections come back sooner. */
const OUTAGE_MS = 5000
/** Waits for the answers of the orders that are out, if need be not longer than this. */
const orderAnswers = (maxMs?: number) =>
  new Promise<void>(done => {
    const callOff = whenNoneIsOut(done)
    if (maxMs === undefined) return
    setTimeout(() => {
      callOff()
      done()
    }, maxMs)
  })

/** Runs until the function that it gives is called. */
export function runDriver() {
  const steps = numbered()
  /** Cancels each scheduled reconnect, by its reason. */
  const scheduled = new Map<string, () => void>()
  let callOffRest = () => {}
  /** Without last closing prices every symbol's change of the day would read 0. */
  let endPrices = () => {}
  let loadPrices = async () => ({ kind: 'done' as 'done' | 'lost' })
  /** Connections in a row that came up, but whose log-in was never complete. */
  let fruitless = 0
  /** The newest connection has come up. */
  let isReached = false
  let isInForeground = false
  let isConnecting = false
  let network: NetworkState | undefined
  let gatewayAccount = ''
  /** The user whose connection, token and stores these are; nobody for a guest's. */
  let owner: number | undefined
  let awaitsLogin = false

  const cancel = (reason: string) => {
    scheduled.get(reason)?.()
    scheduled.delete(reason)
  }
  const cancelAll = () => [...scheduled.keys()].forEach(cancel)
  /**
   * Every phone tries: a gateway in trouble gets twice as long from try to try. One that can't be reached may be back at any
   * moment, and the phones must not all return in the same one.
   */
  const backOff = (ms: number) =>
    isReached ? Math.min(ms * 2 ** Math.max(fruitless - 1, 0), MAX_WAIT_MS) : 4000 + 5000 * Math.random()
  function reconnectLater(reason: string, afterMs: number) {
    cancel(reason)
    // Asking for a token may already end the session of the old one: the orders come first.
    const waitForOrders = () =>
      scheduled.set(
        reason,
        whenNoneIsOut(() => connectTradingSocket(true)),
      )
    const timer = setTimeout(waitForOrders, afterMs)
    scheduled.set(reason, () => clearTimeout(timer))
  }

  /** `isPatient`: nothing has changed, so that orders sent while the token is on its way have their full time too. */
  async function connectTradingSocket(isPatient = false) {
    if (!isInForeground) return
    cancelAll()
    const isLatest = steps.next()
    if (!isPatient) fruitless = 0
    const account = selection()
    const { domain } = domainStore.getState()
    const user = userId()
    const trader = whoTrades(account)
    isConnecting = !!trader
    if (!trader) return stayWithout()
    // The old connection stays in use until the new one has a token, which may take long, but never for another user.
    if (gatewayAccount && owner !== user) letGo()
    gatewayLinkStore.setState({ serves: { user, account: trader.accountCode } })
    const path = connectionPath(account)
    const reply = await getTradeToken({ ...trader, domain: `${domain}/${path}` }, account)
    if (!isLatest()) return
    isConnecting = false
    if (reply) await orderAnswers(isPatient ? undefined : 3000)
    if (!isLatest()) return
    if (!reply) {
      reconnectLater('no trade token', RETRY_MS)
      if (trader.token && !(network && isOffline(network)))
        refuse(MSGID.LOGIN_RESPONSE, MT4_RETURN_CODE.CONNECTION_TO_MT4_CLIENT_API_FAIL)
      return systemStore.setState({ systemStatusCode: 999 }) // a switch of the account is taken back now
    }
    const { tokenAccount, shouldReconnectSocket } = tradeRelatedStore.getState()
    const isOther = tokenAccount !== trader.accountCode
    if (isOther) loseOrders()
    gatewayAccount = reply.account
    owner = user
    // What the stores hold may be another account's. In any other case the lists keep what they show.
    if (isOther || shouldReconnectSocket) resetAllStores()
    const tokens = { tradeToken: reply.accessToken, tokenAccount: trader.accountCode }
    tradeRelatedStore.setState({ ...tokens, shouldReconnectSocket: false })
    cancelAll() // what the old connection has scheduled meanwhile would end the new one
    deactivate()
    if (!isInForeground) return // an order that was out had kept the old connection, and the app rests now
    awaitsLogin = true
    isReached = false
    configure({
      url: `${reply.gwDomain || domain}${reply.gwContextPath || `/${path}/ws/`}${config.SOCKET_SLUG}`,
      token: reply.accessToken,
      account: reply.account,
      accountCode: trader.accountCode,
      restart: afterMs => reconnectLater('connection has failed', backOff(afterMs)),
      refused(msgId, rtnCode) {
        reconnectLater('log-in refused', backOff(RETRY_MS))
        if (isLatest()) refuse(msgId, rtnCode) // told for the account before, the next one's would count as told
      },
    })
    activate()
    endPrices()
    loadPrices = async () => {
      const prices = await loadLastClosingPrices(`${domain}/${servicePath(account)}`, reply.account, reply.accessToken)
      const isInUse = tradeRelatedStore.getState().tradeToken === reply.accessToken
      if (prices && Object.keys(prices).length && isInUse) tradeRelatedStore.setState({ YSTPrice: prices })
      return { kind: prices ? 'done' : 'lost' }
    }
  }

  /** The list of prices is long: no phone asks for it again with each try to reach the gateway. */
  function onReached() {
    isReached = true
    fruitless += 1
    endPrices = untilAnswered(loadPrices)
  }

  /** Another account load may help: it brings a new access token. */
  function refuse(msgId: string, rtnCode: number) {
    gatewayLinkStore.setState({ serves: undefined })
    // While an order is out, the text would pass for its answer. The next try tells it.
    if (!isAnyOrderOut()) tellRefusal(msgId, rtnCode)
  }

  /** The account before is selected again: its connection was never given up. */
  function stay() {
    cancel('no trade token')
    const { tokenAccount: account } = tradeRelatedStore.getState()
    gatewayLinkStore.setState({ serves: account === undefined ? undefined : { user: owner, account } })
    if (needsNewConnection()) reconnectLater('connection has failed', RETRY_MS)
  }

  function letGo() {
    endPrices()
    loseOrders()
    deactivate()
    resetAllStores()
    gatewayAccount = ''
    gatewayLinkStore.setState({ serves: undefined })
    tradeRelatedStore.setState({ tradeToken: undefined, tokenAccount: undefined })
  }

  function stayWithout() {
    letGo()
    tradeRelatedStore.setState({ shouldReconnectSocket: false })
  }

  // --- What the user is told of the connection ---

  let outage: ReturnType<typeof setTimeout> | undefined
  /** Whoever has no connection here needs the network all the same. */
  function isCutOff() {
    const account = whoTrades(selection())?.accountCode
    if (!isInForeground) return false
    return account ? loginStore.getState().account !== account : !!network && hasNone(network)
  }
  /** The one rule for the lasting strip: prices, profit and equity may be old while it stands. */
  function lookForOutage() {
    if (isCutOff()) {
      outage ??= setTimeout(() => socketRelatedStore.setState({ error: MT4_RETURN_CODE.NETWORK_ERROR }), OUTAGE_MS)
      return
    }
    clearTimeout(outage)
    outage = undefined
    socketRelatedStore.setState({ error: undefined })
  }

  // --- What starts and ends steps ---

  function onAppState(state: string) {
    isInForeground = state === 'active'
    setWatched(isInForeground)
    callOffRest()
    callOffRest = () => {}
    // An iPhone is "inactive" while notices are pulled down or Face ID looks: the orders that are out keep the connection.
    if (state === 'inactive') callOffRest = whenNoneIsOut(rest)
    else if (!isInForeground) rest()
    else if (!isReady() || tradeRelatedStore.getState().shouldReconnectSocket) connectTradingSocket()
    lookForOutage()
  }
  function rest() {
    steps.end()
    endPrices()
    isConnecting = false
    cancelAll()
    gatewayLinkStore.setState({ serves: undefined })
    deactivate()
  }

  function onNetwork(state: NetworkState) {
    const isFirst = !network
    const hasChanged = JSON.stringify(state) !== JSON.stringify(network)
    network = state
    if (!hasChanged) return
    if (isOffline(state)) cancel('error')
    if (hasNone(state)) loseLogin()
    lookForOutage()
    if (isFirst || isConnecting) return
    if (isUsable(state) || tradeRelatedStore.getState().shouldReconnectSocket) connectTradingSocket()
    // Some networks carry the connection and yet never confirm that they reach the internet.
    else if (state.type !== 'NONE' && !isReady()) reconnectLater('unconfirmed network', RETRY_MS)
  }

  const onTradeRelated: Parameters<typeof tradeRelatedStore.subscribe>[0] = (state, before) => {
    if (state.reconnectRequests !== before.reconnectRequests) connectTradingSocket()
    else if (before.shouldReconnectSocket && !state.shouldReconnectSocket && scheduled.has('no trade token')) stay()
  }

  const onSignal: Parameters<typeof gatewaySignals.subscribe>[0] = ({ error, success }, before) => {
    if (error !== before.error) {
      if (error) reconnectLater('error', backOff(1000))
      else cancel('error')
    }
    if (success === before.success) return
    if (success?.[MSGID.LOGIN_REQUEST]) onReached()
    onLoginComplete()
  }
  /** The wait after an error begins again, for the account that is selected then. */
  const onSelection = () => gatewaySignals.getState().error && reconnectLater('error', backOff(1000))

  // --- After the log-in ---

  function onLoginComplete() {
    if (!isReady() || !gatewaySignals.getState().success?.[MSGID.LOGIN_COMPLETE_RESPONSE]) return
    endRefusal()
    fruitless = 0
    cancel('unconfirmed network')
    if (awaitsLogin) {
      const request = snapshots(gatewayAccount, getAllSupportedSymbols(), config.SOCKET_SYMBOL_LIST_RATE)
      send(EVENT.SEND_RATE_SUBSCRIPTION_REQUEST, request)
    }
    awaitsLogin = false
    const symbol = symbolOnScreen(navigationStore.getState().navigationRoutes)
    if (symbol) send(EVENT.SEND_RATE_SUBSCRIPTION_REQUEST, streaming(gatewayAccount, symbol))
  }

  async function renewSocketToken() {
    const { tradeToken } = tradeRelatedStore.getState()
    const account = selection()
    const demo = config.SOCKET_DEMO_ACCOUNT
    if (!demo || !tradeToken || account.isIB) return
    const renewed = await renewTradeToken({
      crmAccount: userId() ?? Number(demo),
      existingAccessToken: tradeToken,
      domain: `${domainStore.getState().domain}/${servicePath(account)}`,
      mt4Account: account.data?.accountCode ?? demo,
    })
    if (renewed === undefined) systemStore.setState({ systemStatusCode: 998 })
    else if (renewed && tradeToken === tradeRelatedStore.getState().tradeToken) updateAccessToken(renewed)
  }
  let renewal: ReturnType<typeof setTimeout>
  function renewIn(ms: number) {
    renewal = setTimeout(() => {
      renewSocketToken()
      renewIn(RENEWAL_MS + 2000)
    }, ms)
  }

  // --- Start and end ---

  restoreModes()
  renewIn(RENEWAL_MS)
  onAppState(AppState.currentState)
  readNetwork().then(
    state => network ?? onNetwork(state),
    () => {},
  )
  const appState = AppState.addEventListener('change', onAppState)
  const ends = [
    () => appState.remove(),
    onNetworkChange(onNetwork),
    tradeRelatedStore.subscribe(onTradeRelated),
    gatewaySignals.subscribe(onSignal),
    navigationStore.subscribe(onLoginComplete),
    accountStageStore.subscribe((state, before) => {
      const fields = ['selectedAccountCode', 'accountOverview', 'authenticatedUser'] as const
      if (fields.some(field => state[field] !== before[field])) onSelection()
      if (state.selectedAccountCode !== before.selectedAccountCode) endRefusal()
      lookForOutage()
    }),
    loginStore.subscribe(lookForOutage),
    domainStore.subscribe(onSelection),
  ]
  return () => {
    for (const end of ends) end()
    clearTimeout(renewal)
    clearTimeout(outage)
    rest()
  }
}

/** How orders are placed and which colour rises: as the user left it. */
async function restoreModes() {
  const [tradeMode, candleDisplayMode] = await Promise.all([
    getData(ASYNC_STORAGE_KEY.TRADE_MODE),
    getData(ASYNC_STORAGE_KEY.CANDLE_DISPLAY_MODE),
  ])
  if (tradeMode) tradeRelatedStore.setState({ tradeMode: tradeMode as TradeMode })
  if (candleDisplayMode) tradeRelatedStore.setState({ candleDisplayMode: candleDisplayMode as CandleDisplayMode })
}

const symbolScreens: string[] = [
  SCREENS.TRADE_DETAIL,
  SCREENS.OPEN_POSITION_DETAIL,
  SCREENS.PENDING_ORDER_DETAIL,
  SCREENS.NEWS_STRATEGY_DETAIL,
]
type SymbolParams = { symbol?: string; data?: { analysis?: { content?: { story?: { keywords?: string } } } } }

/** The symbol of the first open screen that shows one; a strategy names it as "XAU/USD". */
function symbolOnScreen(routes: Route[] = []) {
  const params = (route?: Route) => route?.params as SymbolParams | undefined
  const opened = routes.find(({ name }) => symbolScreens.includes(name))
  const strategy = routes.find(({ name }) => name === SCREENS.NEWS_STRATEGY_DETAIL)
  return params(opened)?.symbol ?? params(strategy)?.data?.analysis?.content?.story?.keywords?.replace('/', '')
}
