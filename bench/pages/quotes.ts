// Quotes of 100 symbols through the app's connection, and through the STOMP library and JSON parsing alone. Both have
// the same far end, which hands over frames as the socket does.
import { Client, FrameImpl } from '@stomp/stompjs'
import { activate, configure } from '@/gateway/connection'
import { EVENT, MSGID } from '@/gateway/protocol'
import { fillSymbols, readQuote } from '@/gateway/quotes'
import { far, GatewaySocket } from '@/testing/gatewaySocket'

const symbols = Array.from({ length: 100 }, (_, i) => `SYM${i}USD-`)

/** The same quotes for a connection: what differs is the name of its queue. */
function framesFor(id: string) {
  const destination = `${EVENT.QUEUE_RATE}-${id}`
  return Array.from({ length: 50 }, (_, round) =>
    symbols.map((symbol, i) => {
      const bid = 1 + (i + round) / 100_000
      const body = JSON.stringify({ msgId: 'R25', symbol, bid, ask: bid + 0.0001, msgTime: 1_800_000_000_000 + round })
      const headers = { subscription: destination, destination, 'message-id': `${round}-${i}` }
      return FrameImpl.marshall({ command: 'MESSAGE', headers, body, escapeHeaderValues: true }) as string
    }),
  ).flat()
}

async function connectApp() {
  const settings = { url: 'https://broker.test/mt4-gw/ws/', token: 'trade token', account: '210001' }
  configure({ ...settings, restart: () => {}, refused: () => {} })
  activate()
  const isDone = () => far.sockets[0]?.received.some(({ body }) => body?.msgId === MSGID.LOGIN_COMPLETE_REQUEST)
  while (!isDone()) await new Promise(done => setTimeout(done))
  fillSymbols(symbols.map(symbol => ({ symbol, canShow: true, canTrade: true, digits: 5, point: 0.00001 })))
}

function connectBare() {
  let last: { msgTime?: number } = {}
  const webSocketFactory = () => new GatewaySocket('https://broker.test/bare?')
  // What the app does too: otherwise the library writes out every frame again.
  const client = new Client({ webSocketFactory, reconnectDelay: 0, logRawCommunication: true })
  return new Promise<() => typeof last>(done => {
    client.onConnect = () => {
      const id = `${EVENT.QUEUE_RATE}-${far.sockets.at(-1)?.id}`
      client.subscribe(
        id,
        ({ body }) => {
          last = JSON.parse(body)
        },
        { id },
      )
      done(() => last)
    }
    client.activate()
  })
}

/** Microseconds for one quote, in turns, once the engine has warmed up. */
async function measure() {
  await connectApp()
  const readBare = await connectBare()
  const runs = far.sockets.map(socket => {
    const frames = framesFor(socket.id)
    return () => {
      const start = performance.now()
      for (const data of frames) socket.onmessage?.({ data })
      return ((performance.now() - start) * 1000) / frames.length
    }
  })
  const times: number[][] = []
  for (let round = 0; round < 60; round++) {
    const both = runs.map(run => run())
    if (round >= 20) times.push(both)
    await new Promise(done => setTimeout(done))
  }
  const lastTimes = [readQuote('SYM99USD-').priceLastUdt, readBare().msgTime]
  if (lastTimes.some(time => time !== 1_800_000_000_049)) throw new Error(`quotes got lost: ${lastTimes}`)
  return times
}
Object.assign(globalThis, { measure })
