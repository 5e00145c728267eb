// Decides when the app holds a gateway connection, and for which account. Whatever asks for one starts a connect step:
// the steps are numbered, and only the newest has any effect. A step that should come later waits under its reason;
// the next step to start, for whatever reason, takes the place of all that wait, and so does a step that connects.
import { AppState } from 'react-native'
import { config } from '@/core/config'
import { SCREENS } from '@/core/routes'
import {
  accountStageStore,
  authStore,
  type CandleDisplayMode,
  type CurrentAccount,
  currentAccount,
  domainStore,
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
import { activate, awaitAnswers, configure, deactivate, send, setWatched, updateAccessToken } from './connection'
import { deviceStore } from './device'
import { EVENT, MSGID, MT4_RETURN_CODE } from './protocol'
import { getAllSupportedSymbols } from './quotes'
import { endNetworkError, signalsOf } from './replies'
import { snapshots, streaming } from './requests'
import { resetAllStores } from './stores'
import { connectionPath, getTradeToken, loadLastClosingPrices, renewTradeToken, servicePath } from './tradeToken'

/** Not about the connection: orders that couldn't leave or got no answer. A refused log-in has a wait of its own. */
const notForTheDriver: unknown[] = [
  MSGID.ADD_ORDER_REQUEST,
  MSGID.UPDATE_ORDER_REQUEST,
  MSGID.CANCEL_ORDER_REQUEST,
  MSGID.LOGIN_RESPONSE,
  MSGID.LOGIN_COMPLETE_RESPONSE,
]
const gatewaySignals = signalsOf(({ msgId, rtnCode }) => !rtnCode || !notForTheDriver.includes(msgId))

const isOffline = ({ type, isInternetReachable }: NetworkState) =>
  type === 'NONE' || (type !== undefined && type !== 'UNKNOWN' && !isInternetReachable)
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

/** Runs until the function that it gives is called. */
export function runDriver() {
  const steps = numbered()
  const waiting = new Map<string, ReturnType<typeof setTimeout>>()
  let isInForeground = false
  let isConnecting = false
  let network: NetworkState | undefined
  let gatewayAccount = ''
  /** The user whose connection, token and stores these are; nobody for a guest's. */
  let owner: number | undefined
  let awaitsLogin = false

  const cancel = (reason: string) => {
    clearTimeout(waiting.get(reason))
    waiting.delete(reason)
  }
  const cancelAll = () => [...waiting.keys()].forEach(cancel)
  function plan(reason: string, afterMs: number) {
    cancel(reason)
    waiting.set(reason, setTimeout(connectTradingSocket, afterMs))
  }

  async function connectTradingSocket() {
    if (!isInForeground) return
    cancelAll()
    const isLatest = steps.next()
    const account = selection()
    const { domain } = domainStore.getState()
    const user = userId()
    const trader = whoTrades(account)
    isConnecting = !!trader
    if (!trader) return stayWithout()
    // A connection serves until its successor has a token, which may take long: but never somebody else.
    if (gatewayAccount && owner !== user) letGo()
    awaitsLogin = true
    const path = connectionPath(account)
    const reply = await getTradeToken({ ...trader, domain: `${domain}/${path}` }, account)
    if (reply) await awaitAnswers()
    if (!isLatest()) return
    isConnecting = false
    if (!reply) {
      systemStore.setState({ systemStatusCode: 999 })
      return plan('no trade token', 10_000)
    }
    gatewayAccount = reply.account
    owner = user
    // What the stores hold may be another account's. In any other case the lists keep what they show.
    if (tradeRelatedStore.getState().shouldReconnectSocket) resetAllStores()
    const tokens = { tradeToken: reply.accessToken, tokenAccount: trader.accountCode }
    tradeRelatedStore.setState({ ...tokens, shouldReconnectSocket: false })
    deactivate()
    cancelAll() // what the old connection has planned meanwhile would end the new one
    configure({
      url: `${reply.gwDomain || domain}${reply.gwContextPath || `/${path}/ws/`}${config.SOCKET_SLUG}`,
      token: reply.accessToken,
      account: reply.account,
      accountCode: trader.accountCode,
      restart: afterMs => plan('connection of no more use', afterMs),
    })
    activate()
    const prices = await loadLastClosingPrices(`${domain}/${servicePath(account)}`, reply.account, reply.accessToken)
    if (prices && isLatest()) tradeRelatedStore.setState({ YSTPrice: prices })
  }

  function letGo() {
    deactivate()
    resetAllStores()
    gatewayAccount = ''
    tradeRelatedStore.setState({ tradeToken: undefined, tokenAccount: undefined })
  }

  function stayWithout() {
    letGo()
    tradeRelatedStore.setState({ shouldReconnectSocket: false })
    // No log-in will tell that the network is back.
    if (network && isOffline(network)) return
    endNetworkError()
    socketRelatedStore.setState({ error: undefined })
  }

  // --- What starts and ends steps ---

  function onAppState(state: string) {
    isInForeground = state === 'active'
    setWatched(isInForeground)
    if (isInForeground) connectTradingSocket()
    else rest()
  }
  function rest() {
    steps.end()
    isConnecting = false
    cancelAll()
    deactivate()
  }

  function onNetwork(state: NetworkState) {
    const isFirst = !network
    const hasChanged = JSON.stringify(state) !== JSON.stringify(network)
    network = state
    if (!hasChanged) return
    deviceStore.setState({ isConnected: state.isConnected ?? state.type !== 'NONE' })
    if (isOffline(state)) {
      cancel('error')
      socketRelatedStore.setState({ error: MT4_RETURN_CODE.NETWORK_ERROR })
    }
    if (isFirst || isConnecting) return
    if (isUsable(state) || tradeRelatedStore.getState().shouldReconnectSocket) connectTradingSocket()
  }

  const onTradeRelated: Parameters<typeof tradeRelatedStore.subscribe>[0] = (state, before) => {
    if (state.reconnectRequests !== before.reconnectRequests) connectTradingSocket()
  }

  const onSignal: Parameters<typeof gatewaySignals.subscribe>[0] = ({ error, success }, before) => {
    if (error !== before.error) {
      if (error) plan('error', 1000)
      else cancel('error')
    }
    if (success !== before.success) onLoginComplete()
  }
  /** The wait after an error begins again, for whoever is selected then. */
  const onSelection = () => gatewaySignals.getState().error && plan('error', 1000)

  // --- After the log-in ---

  function onLoginComplete() {
    if (!gatewayAccount || !gatewaySignals.getState().success?.[MSGID.LOGIN_COMPLETE_RESPONSE]) return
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
    }),
    domainStore.subscribe(onSelection),
  ]
  return () => {
    for (const end of ends) end()
    clearTimeout(renewal)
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
