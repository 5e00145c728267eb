// The one connection to the trading gateway: STOMP over a SockJS socket. It never reconnects by itself: it asks the driver
// for a new connection through `restart`.
import { Client, type IMessage } from '@stomp/stompjs'
import dayjs from 'dayjs'
import SockJS from 'sockjs-client'
import { config } from '@/core/config'
import { gatewayLinkStore } from '@/core/state'
import { holder } from '@/core/state/holder'
import { isRecord } from '@/core/util/is'
import { numberIn } from '@/core/util/typed'
import { startClock } from './clock'
import { doubtDownload, downloadAgain, forgetDownloads, responseMessageHandler } from './messages'
import { EVENT, type GatewayMessage, MSGID, MT4_RETURN_CODE } from './protocol'
import { agePrices, trustPrices } from './quotes'
import { fileReply, forgetReplies } from './replies'
import { resetAllStores } from './stores'

type Settings = {
  /** The socket's address without a query. */
  url: string
  token: string
  /** The trading account as the gateway names it. */
  account: string
  /** The same as the app names it, by which screens send their orders. */
  accountCode?: string
  /** Asks for a new connection after so many milliseconds. */
  restart: (afterMs: number) => void
  /** The gateway refused the log-in with this code; the driver schedules a reconnect. */
  refused: (msgId: string, rtnCode: number) => void
}
type Connection = Settings & {
  client: Client
  /** STOMP is connected. */
  isUp: boolean
  /** A reconnect is scheduled; later errors of this socket must not reschedule it. */
  isRefused?: boolean
}

/** The account whose log-in is complete, as the app names it. Without one no order leaves. */
export const loginStore = holder(() => ({ account: undefined as string | undefined }))
export const isReady = () => loginStore.getState().account !== undefined
/** The line has gone, though the socket may not know it yet. */
export function loseLogin() {
  clearTimeout(standstill)
  loginStore.setState({ account: undefined })
  agePrices()
}

/** Every callback of a socket checks that its connection is still this one: an old socket may report late. */
let current: Connection | undefined
let token = ''
let seqNum = 1
let failure: ReturnType<typeof setTimeout> | undefined
let loginTimeout: ReturnType<typeof setTimeout> | undefined
let reload: ReturnType<typeof setTimeout> | undefined
let reloadMs = 0
let reloadedAt = Number.NEGATIVE_INFINITY
/** However often something has failed, it is tried again after a minute. */
export const MAX_WAIT_MS = 60_000
let standstill: ReturnType<typeof setTimeout> | undefined
/**
 * A symbol without a quote for so long after the log-in has none to send: its market is closed or stands still. On a dead
 * line the heartbeats would have ended the connection by then.
 */
const STANDSTILL_MS = 15_000

const log = (level: 'info' | 'warn' | 'error', ...values: unknown[]) => {
  if (config.SOCKET_DEBUG) console[level](...values)
}
const withoutToken = (text: string) =>
  text.replace(/(X-Authorization:|Authorization=)[^\s&"\\]*/g, '$1…').replace(/\?[^\s"]*/g, '')

// --- Life of a connection ------------------------------------------------------------------------------------------

/** The id that the server gave to this connection's queues: the part of the address before the closing "/websocket". */
const connectionId = (socket: unknown) => {
  const url = (socket as { _transport?: { url?: string } })._transport?.url
  return /\/([^/]+)\/websocket(?:\?|$)/.exec(url ?? '')?.[1]
}

function end() {
  for (const timer of [failure, loginTimeout, reload]) clearTimeout(timer)
  reload = undefined
  if (current) current.isUp = false
  loseLogin()
  gatewayLinkStore.setState({ status: 'disconnect' })
}

const fail = (url: string) => fileReply({ rtnCode: MT4_RETURN_CODE.NETWORK_ERROR, url })

/** Makes the next connection, which `activate` opens. */
export function configure(settings: Settings) {
  const { url, restart } = settings
  token = settings.token
  const address = `${url}?${new URLSearchParams({ Authorization: token })}`
  let socket: WebSocket
  const client = new Client({
    webSocketFactory: () => {
      // Any other transport would give no connection id, and so no log-in. Unless told otherwise, SockJS gives up on it
      // after two round trips, which is too soon on a slow line.
      socket = new SockJS(address, null, { transports: ['websocket'], timeout: 10_000 })
      return socket
    },
    connectHeaders: { 'X-Authorization': token },
    reconnectDelay: 0,
    heartbeatIncoming: 4000,
    heartbeatOutgoing: 4000,
    connectionTimeout: 10_000,
    // The library's other way to log writes out every frame again, even when nobody reads it.
    logRawCommunication: true,
    debug: config.SOCKET_DEBUG ? line => log('info', '[Socket debug log]', withoutToken(line)) : () => {},
    onConnect: () => connection === current && start(connection, connectionId(socket)),
    onWebSocketError: () => connection === current && !connection.isRefused && fail(url),
    onWebSocketClose: ({ code }: CloseEvent) => {
      if (connection !== current) return
      end()
      if (connection.isRefused) return
      // The library itself closes with 1000 when heartbeats stay away or no connection comes up.
      if (code === 1000) restart(3000)
      else failure = setTimeout(fail, 500, url)
    },
  })
  const connection: Connection = { ...settings, client, isUp: false }
  current = connection
}

export const activate = () => current?.client.activate()

/** Closes the connection at once, whatever state it is in. */
export function deactivate() {
  const client = current?.client
  end()
  current = undefined
  forgetReplies()
  client?.deactivate({ force: true }).catch(error => log('warn', `deactivate: ${error}`))
}

function start(connection: Connection, id?: string) {
  if (!id) return
  forgetReplies()
  forgetDownloads()
  connection.isUp = true
  gatewayLinkStore.setState({ status: 'connected' })
  const session = sessionOf(connection)
  const subscribe = (queue: string, take: (message?: GatewayMessage) => void) => {
    const destination = `${queue}-${id}`
    const read = ({ body }: IMessage) => connection === current && take(parse(body))
    connection.client.subscribe(destination, read, { 'X-Authorization': token, id: destination })
  }
  subscribe(EVENT.QUEUE_RATE, message => message && responseMessageHandler(message, session))
  subscribe(EVENT.QUEUE_NOTIFICATION, message => {
    if (!message) return onUnreadable(connection)
    startClock(message.msgTime)
    responseMessageHandler(message, session)
  })
  send(EVENT.SEND_LOGIN_REQUEST, { msgId: MSGID.LOGIN_REQUEST, account: connection.account })
  fileReply({ msgId: MSGID.LOGIN_REQUEST })
  awaitLogin()
}

/** A log-in whose next answer stays away for 15 seconds counts as a network failure: the prices would stand still. */
function awaitLogin() {
  clearTimeout(loginTimeout)
  const reply = { msgId: MSGID.RATE_SUBSCRIPTION_REQUEST, rtnCode: MT4_RETURN_CODE.NETWORK_ERROR }
  loginTimeout = setTimeout(() => fileReply(reply), 15_000)
}

/**
 * It may have been a change of the account's books, or an order's answer: a new download shows what has happened. One that
 * holds what nobody can read would be asked for without end, by every phone, so each further one waits twice as long.
 */
function onUnreadable({ isRefused, account, restart }: Connection) {
  if (isRefused) return
  doubtDownload()
  fileReply({ isUnreadable: true })
  if (reload) return
  const now = Date.now()
  reloadMs = now > reloadedAt + 2 * MAX_WAIT_MS ? 1000 : Math.min(2 * reloadMs, MAX_WAIT_MS)
  reloadedAt = now + reloadMs
  reload = setTimeout(() => {
    reload = undefined
    if (isReady()) downloadAgain(account, send)
    else restart(0)
  }, reloadMs)
}

/** A return code is a number from here on; one that can't be read is a general error. */
function parse(body: string): GatewayMessage | undefined {
  try {
    const message: unknown = JSON.parse(body)
    if (isRecord(message))
      return message.rtnCode
        ? { ...message, rtnCode: numberIn(message.rtnCode) ?? MT4_RETURN_CODE.GENERAL_ERROR }
        : message
  } catch {}
  log('warn', 'a message that is no JSON object was dropped')
  return undefined
}

const sessionOf = (connection: Connection) => ({
  account: connection.account,
  send,
  log,
  proceed: () => isReady() || awaitLogin(),
  refuse(msgId: string, rtnCode: number) {
    clearTimeout(loginTimeout)
    connection.isRefused = true
    loseLogin()
    connection.refused(msgId, rtnCode)
  },
  accept() {
    clearTimeout(loginTimeout)
    connection.isRefused = false // a server that has become ready lets it in after all
    if (isReady()) return
    loginStore.setState({ account: connection.accountCode ?? connection.account })
    standstill = setTimeout(trustPrices, STANDSTILL_MS)
  },
})

// --- Requests ------------------------------------------------------------------------------------------------------

/** Asks the driver for a new connection in place of this one. */
export const replaceConnection = () => current?.restart(0)

/** Sends a request, and says whether it left. Nothing is ever sent later by itself. */
export function send(destination: string, payload: Record<string, unknown>) {
  if (!current?.isUp) return false
  // Another account has been selected, and its own connection isn't there yet.
  if (payload.account !== current.account && payload.account !== current.accountCode) return false
  const body = JSON.stringify({ ...payload, seqNum, msgTime: dayjs().format('YYYY-MM-DDTHH:mm:ss.SSSZ') })
  try {
    current.client.publish({ destination, headers: { 'X-Authorization': token }, body })
    seqNum += 1
    return true
  } catch (error) {
    console.error(`${payload.msgId} could not be sent: ${error}`)
    seqNum = 1
    return false
  }
}

/** Later frames of the running connection carry the renewed token. */
export const updateAccessToken = (renewed: string) => {
  token = renewed
}

/** The connection's operations for code that is given a context. */
export const SocketContext = { configure, activate, deactivate, send, resetAllStores }
