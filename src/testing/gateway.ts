import { stopClock } from '@/gateway/clock'
import { activate, configure, deactivate } from '@/gateway/connection'
import { loseOrders, setWatched } from '@/gateway/orders'
import { EVENT, type GatewayMessage, MSGID, type SymbolQuote } from '@/gateway/protocol'
import * as quotes from '@/gateway/quotes'
import { type Answer, far, resetFarEnd } from './gatewaySocket'

/** The trading gateway, for tests: everything up to the socket is the app's own. */
export const gateway = {
  /** How a request is answered from now on; an empty list is silence. Without this, it lets everybody in. */
  on(msgId: string, answer: Answer) {
    far.answers[msgId] = answer
  },
  /** Off: new connections neither open nor fail. */
  setReachable(next: boolean) {
    far.isReachable = next
  },
  /** The connections that were made, the newest last. */
  sockets: () => far.sockets,
  /** The bodies of all requests with that id, over all connections. */
  received: (msgId: string) =>
    far.sockets.flatMap(socket => socket.received.flatMap(({ body }) => (body?.msgId === msgId ? [body] : []))),
  /** The same without what every request carries: the fields that the screen chose. */
  ordered: (msgId: string) =>
    gateway.received(msgId).map(({ msgId: _, account, seqNum, msgTime, ...fields }) => fields),
  push: (message: GatewayMessage, queue: string = EVENT.QUEUE_NOTIFICATION) =>
    far.sockets.at(-1)?.write(queue, JSON.stringify(message)),
  drop: (code = 1006) => far.sockets.at(-1)?.close(code),
  /** Logs an account in, for screens that send orders. Wait for it: `await gateway.connect()`. */
  async connect(account = '210001') {
    const settings = { url: 'https://broker.test/mt4-gw/ws/', token: 'trade token', account }
    configure({ ...settings, restart: () => {}, refused: () => {} })
    activate()
    while (!gateway.received(MSGID.LOGIN_COMPLETE_REQUEST).length) await new Promise(done => setTimeout(done))
    await new Promise(done => setTimeout(done))
  },
  reset() {
    loseOrders()
    deactivate()
    setWatched(true)
    stopClock()
    resetFarEnd()
  },
}

afterEach(gateway.reset)

/** Takes in a symbol list; what isn't given is as for a currency pair. */
export function fillSymbols(...records: (Partial<SymbolQuote> & { symbol: string })[]) {
  quotes.fillSymbols(
    records.map(record => ({
      digits: 5,
      point: 0.00001,
      canShow: true,
      canTrade: true,
      lotMin: 0.01,
      lotMax: 50,
      lotStep: 0.01,
      contractSize: 100_000,
      currency: 'USD',
      category: 'F',
      ...record,
    })),
  )
  quotes.drawQuotes()
}

/** A quote of the symbol; one that the account doesn't have yet joins its list. */
export function pushQuote(symbol: string, { bid, ask = bid, ...rest }: Partial<SymbolQuote>) {
  const { ofAccount } = quotes.rateUpdateNotifyStores.getState()
  if (!ofAccount.includes(symbol) || Object.keys(rest).length)
    fillSymbols(...ofAccount.filter(other => other !== symbol).map(quotes.readQuote), { symbol, ...rest })
  quotes.applyQuote({ symbol, bid, ask, msgTime: Date.now() })
  quotes.offerSymbols()
  quotes.drawQuotes()
}
