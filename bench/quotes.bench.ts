// Quotes of 100 symbols from the socket's frames to the stores, against the same frames through the STOMP library and
// JSON parsing alone. `npx jest --testMatch '<rootDir>/bench/quotes.bench.ts'`
import { Client, FrameImpl } from '@stomp/stompjs'
import { EVENT } from '@/gateway/protocol'
import { readQuote } from '@/gateway/quotes'
import { fillSymbols, gateway } from '@/testing'

/**
 * The most that the app's way may cost, as a multiple of the bare one.
 */
const GOAL = 1.5
const symbols = Array.from({ length: 100 }, (_, i) => `SYM${i}USD-`)

/** The same quotes for a connection: what differs is the name of its queue. */
function framesFor(id: string) {
  const destination = `${EVENT.QUEUE_RATE}-${id}`
  // 50 rounds of 100 symbols make 5000 frames. The last has `i` 99 and `round` 49: its bid is
  // 1.00148 and its time ends in 049, which the test looks for at the end.
  return Array.from({ length: 50 }, (_, round) =>
    symbols.map((symbol, i) => {
      const bid = 1 + (i + round) / 100_000
      const body = JSON.stringify({ msgId: 'R25', symbol, bid, ask: bid + 0.0001, msgTime: 1_800_000_000_000 + round })
      // The library finds the callback by the `subscription` header, so it must equal the id that
      // was subscribed with.
      const headers = { subscription: destination, destination, 'message-id': `${round}-${i}` }
      return FrameImpl.marshall({ command: 'MESSAGE', headers, body, escapeHeaderValues: true }) as string
    }),
  ).flat()
}

/**
 * Resolves only once the subscription stands, as frames handed over earlier would find no
 * callback. The function it returns reads the latest body parsed.
 */
async function bareClient() {
  let last: unknown
  const url = 'https://broker.test/bare?x'
  const { GatewaySocket } = jest.requireActual('@/testing/gatewaySocket')
  await new Promise<void>(done => {
    const client = new Client({ webSocketFactory: () => new GatewaySocket(url), reconnectDelay: 0 })
    client.onConnect = () => {
      // The newest socket is this client's own, since it has just connected.
      const id = `${EVENT.QUEUE_RATE}-${gateway.sockets().at(-1)?.id}`
      client.subscribe(id, ({ body }) => (last = JSON.parse(body)), { id })
      done()
    }
    client.activate()
  })
  return () => last
}

test('quotes from the frames to the stores', async () => {
  await gateway.connect()
  fillSymbols(...symbols.map(symbol => ({ symbol })))
  const readLast = await bareClient()
  // The sockets come in the order of connecting: the app's first, then the bare client's. Swapping
  // the two connections would swap the times.
  const [own, bare] = gateway.sockets().map(socket => {
    const frames = framesFor(socket.id)
    return () => {
      const start = performance.now()
      for (const data of frames) socket.onmessage?.({ data })
      // Milliseconds for all frames become microseconds for one: 10 ms for 5000 frames are 2 µs.
      return ((performance.now() - start) * 1000) / frames.length
    }
  })
  if (!own || !bare) throw new Error('a connection is missing')
  // The first 5 of 15 runs only warm up the engine. Each run measures both ways, so that a
  // disturbance hits them alike.
  const runs = Array.from({ length: 15 }, () => ({ bare: bare(), own: own() })).slice(5)
  const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1] ?? 0
  const [ownTime, bareTime] = [median(runs.map(run => run.own)), median(runs.map(run => run.bare))]
  // Shows that the frames reached their ends on both ways; a time for quotes that were dropped
  // would mean nothing.
  expect(readQuote('SYM99USD-')).toMatchObject({ msgTime: undefined, priceLastUdt: 1_800_000_000_049 })
  expect(readLast()).toMatchObject({ symbol: 'SYM99USD-' })
  const ratio = ownTime / bareTime
  process.stdout.write(`one quote: ${ownTime.toFixed(2)} µs, bare ${bareTime.toFixed(2)} µs: ${ratio.toFixed(2)} ×\n`)
  expect(ratio).toBeLessThan(GOAL)
}, 60_000)
