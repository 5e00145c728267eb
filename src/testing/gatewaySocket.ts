import { FrameImpl, Parser } from '@stomp/stompjs'
import { EVENT, type GatewayMessage, MSGID } from '@/gateway/protocol'

export type Request = Record<string, unknown> & { msgId: string; account: string }
export type Answer = GatewayMessage[] | ((request: Request) => GatewayMessage[])

const frame = (command: string, headers: Record<string, string>, body = '') =>
  FrameImpl.marshall({ command, headers, body, escapeHeaderValues: true }) as string

const symbols = ['EURUSD-', 'USDJPY-', 'XAUUSD']
const contract = { digits: 5, point: 0.00001, lotMin: 0.01, lotMax: 50, lotStep: 0.01, contractSize: 100_000 }
const accepted = (msgId: string): GatewayMessage[] => [{ msgId, rtnCode: 0 }]
const block = (dataId: string, data: unknown[]) => ({ msgId: MSGID.INITIAL_DATA_DOWNLOAD_RESPONSE, dataId, data })
const usual = (): Record<string, Answer> => ({
  [MSGID.LOGIN_REQUEST]: accepted(MSGID.LOGIN_RESPONSE),
  [MSGID.INITIAL_DATA_DOWNLOAD_REQUEST]: [
    block(MSGID.OPEN_POSITION, []),
    block(MSGID.PENDING_ORDER, []),
    block(
      MSGID.CON_SYMBOL,
      symbols.map(symbol => ({ ...contract, symbol, canShow: true, canTrade: true })),
    ),
  ],
  [MSGID.LOGIN_COMPLETE_REQUEST]: accepted(MSGID.LOGIN_COMPLETE_RESPONSE),
})

const start = () => ({ answers: usual(), sockets: [] as GatewaySocket[], isReachable: true })
export const far = start()
export const resetFarEnd = () => Object.assign(far, start())

/** The far end of one connection. It stands in for the SockJS client and speaks STOMP. */
export class GatewaySocket {
  readyState = 0
  onopen?: () => void
  onmessage?: (event: { data: string }) => void
  onclose?: (event: { code: number; reason: string }) => void
  onerror?: () => void
  readonly id = `connection${far.sockets.length + 1}`
  readonly _transport: { url: string }
  readonly received: { command: string; headers: Record<string, string>; body?: Request }[] = []
  private parser = new Parser(
    raw => this.take(FrameImpl.fromRawFrame(raw, true)),
    () => {},
  )

  constructor(readonly url: string) {
    this._transport = { url: `${url.split('?')[0]}/123/${this.id}/websocket?${url.split('?')[1]}` }
    far.sockets.push(this)
    if (!far.isReachable) return
    setTimeout(() => {
      if (this.readyState) return
      this.readyState = 1
      this.onopen?.()
    })
  }
  send(text: string) {
    if (this.readyState === 1) this.parser.parseChunk(text)
  }
  close(code = 1000) {
    if (this.readyState >= 2) return
    this.readyState = 2
    setTimeout(() => {
      this.readyState = 3
      this.onclose?.({ code, reason: '' })
    })
  }
  /** A body that may be no message at all. */
  write(queue: string, body: string) {
    const destination = `${queue}-${this.id}`
    const isWanted = this.received.some(({ command, headers }) => command === 'SUBSCRIBE' && headers.id === destination)
    if (!isWanted || this.readyState !== 1) return
    this.onmessage?.({ data: frame('MESSAGE', { subscription: destination, 'message-id': '1', destination }, body) })
  }
  private take({ command, headers, body }: FrameImpl) {
    const request = body ? (JSON.parse(body) as Request) : undefined
    this.received.push({ command, headers: { ...headers }, body: request })
    if (command === 'CONNECT') setTimeout(() => this.onmessage?.({ data: frame('CONNECTED', { version: '1.2' }) }))
    const answer = far.answers[request?.msgId ?? ''] ?? []
    if (!request) return
    for (const message of typeof answer === 'function' ? answer(request) : answer)
      setTimeout(() => this.write(EVENT.QUEUE_NOTIFICATION, JSON.stringify(message)))
  }
}
