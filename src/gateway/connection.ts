// The one connection to the trading gateway: STOMP over a SockJS socket. It never connects anew by itself: it says when
// it should be set up again, and the driver does that.
import { Client, type IMessage } from '@stomp/stompjs'
import dayjs from 'dayjs'
import SockJS from 'sockjs-client'
import { config } from '@/core/config'
import { gatewayLinkStore } from '@/core/state'
import { isRecord } from '@/core/util/is'
import { numberIn } from '@/core/util/typed'
import { startClock } from './clock'
import { responseMessageHandler } from './messages'
import { EVENT, type GatewayMessage, MSGID, MT4_RETURN_CODE } from './protocol'
import { rateUpdateNotifyStores } from './quotes'
import { fileReply, forgetReplies, loginRefusalStore } from './replies'
import { resetAllStores } from './stores'

type Settings = {
  /** The socket's address without a query. */
  url: string
  token: string
  /** The trading account as the gateway names it. */
  account: string
  /** The same as the app names it, by which screens send their orders. */
  accountCode?: string
  /** The connection is of no more use: a new one should take its place after so many milliseconds. */
  restart: (afterMs: number) => void
}
type Connection = Settings & {
  client: Client
  isUp: boolean
  /** Its successor is planned: whatever else becomes of it doesn't bring that one sooner. */
  isRefused?: boolean
}

/** What a connection that was let go still reports has no effect: every callback checks that it is the current one. */
let current: Connection | undefined
let token = ''
let seqNum = 1
let failure: ReturnType<typeof setTimeout> | undefined
let watchdog: ReturnType<typeof setTimeout> | undefined

const log = (level: 'info' | 'warn' | 'error', ...values: unknown[]) => {
  if (config.SOCKET_DEBUG) console[level](...values)
}
const withoutToken = (text: string) =>
  text.replace(/(X-Authorization:|Authorization=)[^\s&"\\]*/g, '$1…').replace(/\?[^\s"]*/g, '')

// --- Orders whose answer hasn't come -------------------------------------------------------------------------------

const answers: Record<string, string> = {
  [MSGID.ADD_ORDER_RESPONSE]: MSGID.ADD_ORDER_REQUEST,
  [MSGID.UPDATE_ORDER_RESPONSE]: MSGID.UPDATE_ORDER_REQUEST,
  [MSGID.CANCEL_ORDER_RESPONSE]: MSGID.CANCEL_ORDER_REQUEST,
}
const orderRequests = Object.values(answers)
/** A dealing desk may take its time. */
const ANSWER_MS = 30_000
let unanswered: { msgId: string; overdue: ReturnType<typeof setTimeout> }[] = []
let lost: string[] = []
let isWatched = true

/** Gives the orders that are out a moment: the next connection wouldn't bring their answers. */
export async function awaitAnswers() {
  for (let ms = 0; unanswered.length && ms < 3000; ms += 100) await new Promise(done => setTimeout(done, 100))
}

/** While nobody looks at the app, lost orders wait to be told. */
export function setWatched(next: boolean) {
  isWatched = next
  reportLost()
}
function reportLost() {
  if (!isWatched) return
  const requests = lost
  lost = []
  for (const msgId of requests) fileReply({ msgId, rtnCode: MT4_RETURN_CODE.REQUEST_TIMED_OUT })
}

// --- Life of a connection ------------------------------------------------------------------------------------------

/** The id that the server gave to this connection's queues: the part of the address before "/websocket". */
const connectionId = (socket: unknown) => {
  const url = (socket as { _transport?: { url?: string } })._transport?.url
  return /\/([^/]+)\/websocket/.exec(url ?? '')?.[1]
}

function end() {
  clearTimeout(failure)
  clearTimeout(watchdog)
  if (current) current.isUp = false
  gatewayLinkStore.setState({ status: 'disconnect' })
  for (const { msgId, overdue } of unanswered) {
    clearTimeout(overdue)
    lost.push(msgId)
  }
  unanswered = []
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
      if (connection.isRefused) return reportLost()
      // The library itself closes with 1000 when heartbeats stay away or no connection comes up.
      if (code === 1000) restart(3000)
      else failure = setTimeout(fail, 500, url)
      reportLost()
    },
  })
  const connection: Connection = { ...settings, client, isUp: false }
  current = connection
}

export const activate = () => current?.client.activate()

/** Lets go of the connection at once, whatever state it is in. */
export function deactivate() {
  const client = current?.client
  end()
  current = undefined
  forgetReplies()
  client?.deactivate({ force: true }).catch(error => log('warn', `deactivate: ${error}`))
  reportLost()
}

function start(connection: Connection, id?: string) {
  if (!id) return
  forgetReplies()
  connection.isUp = true
  gatewayLinkStore.setState({ status: 'connected' })
  const session = sessionOf(connection)
  const subscribe = (queue: string, take: (message?: GatewayMessage) => void) => {
    const destination = `${queue}-${id}`
    const read = ({ body }: IMessage) => connection === current && take(parse(body))
    connection.client.subscribe(destination, read, { 'X-Authorization': token, id: destination })
  }
  const handle = (message: GatewayMessage) => {
    const request = unanswered.findIndex(({ msgId }) => msgId === answers[message.msgId ?? ''])
    if (request >= 0) clearTimeout(unanswered.splice(request, 1)[0]?.overdue)
    responseMessageHandler(message, session)
  }
  subscribe(EVENT.QUEUE_RATE, message => message && handle(message))
  subscribe(EVENT.QUEUE_NOTIFICATION, message => {
    // It may have been a position or an order's reply: the next download shows what it was about.
    if (!message) return connection.isRefused || connection.restart(1000)
    startClock(message.msgTime)
    handle(message)
  })
  send(EVENT.SEND_LOGIN_REQUEST, { msgId: MSGID.LOGIN_REQUEST, account: connection.account })
  fileReply({ msgId: MSGID.LOGIN_REQUEST })
  watchdog = setTimeout(expectSymbols, 15_000)
}

/** Until the first symbol list since the start, a log-in that brings none counts as a network failure. */
function expectSymbols() {
  if (rateUpdateNotifyStores.getState().listed) return
  fileReply({ msgId: MSGID.RATE_SUBSCRIPTION_REQUEST, rtnCode: MT4_RETURN_CODE.NETWORK_ERROR })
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
  refuse(msgId: string, rtnCode: number) {
    clearTimeout(watchdog)
    const { account, restart } = connection
    const { refusal } = loginRefusalStore.getState()
    connection.isRefused = true
    loginRefusalStore.setState({ refusal: { account, rtnCode } })
    if (refusal?.account !== account || refusal.rtnCode !== rtnCode) fileReply({ msgId, rtnCode })
    restart(10_000)
  },
  accept: () => loginRefusalStore.setState({ refusal: undefined }),
})

// --- Requests ------------------------------------------------------------------------------------------------------

/**
 * Sends a request, and says whether it left. A new order, a change or a deletion that can't leave is reported like a
 * refusal; nothing is ever sent later by itself.
 */
export function send(destination: string, payload: Record<string, unknown>) {
  const hasLeft = publish(destination, payload)
  const msgId = String(payload.msgId)
  if (!orderRequests.includes(msgId)) return hasLeft
  if (hasLeft) unanswered.push({ msgId, overdue: setTimeout(giveUp, ANSWER_MS) })
  else fileReply({ msgId, rtnCode: MT4_RETURN_CODE.CONNECTION_TO_MT4_CLIENT_API_FAIL })
  return hasLeft
}

/** An answer names no request: one that came later still would be taken for the next order's, so its way is closed. */
function giveUp() {
  const restart = current?.restart
  deactivate()
  restart?.(0)
}

function publish(destination: string, payload: Record<string, unknown>) {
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
