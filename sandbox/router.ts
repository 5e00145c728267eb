// The sandbox's HTTP side: strict routes, the replies' common frame, faults on order and a log of what was asked.
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import { type Damage, damages } from './damages'

/** As Node has it; React Native's own type lacks the reading half. */
export type Form = Iterable<[string, string | File]> & { get(name: string): string | File | null }

export type Call = {
  params: Record<string, string>
  query: Record<string, string>
  headers: Record<string, string | undefined>
  /** The parsed JSON body; nothing when there was none. */
  body: unknown
  /** The fields of a multipart body. */
  form?: Form
  token?: string
  method: string
  path: string
}
type Handler = (call: Call) => unknown
type Route = { method: string; path: string; pattern: RegExp; handler: Handler; frame: (data: unknown) => unknown }

/** A refusal as the back end words it: an error status with a return code in the envelope. */
export class Refusal extends Error {
  constructor(
    readonly rtnCode: string,
    readonly status = 400,
    readonly data: unknown = null,
  ) {
    super(rtnCode)
  }
  body = (): unknown => ({ status: 'error', rtnCode: this.rtnCode, msg: this.rtnCode, data: this.data })
}
/** A refusal as the copy-trading portal words it. */
export class PortalRefusal extends Refusal {
  override body = () => ({ errorCode: this.rtnCode, message: this.rtnCode })
}
/** The app sent what no client of the real peer would: an answer without an envelope, and a line in the log. */
class WrongCall extends Error {}
/** Throws unless the request is as the real peer wants it. */
export function must(isRight: unknown, what: string): asserts isRight {
  if (!isRight) throw new WrongCall(what)
}

/** An answer that is a picture, or a text, for `route`. */
export class Picture {
  constructor(
    readonly content: string | Uint8Array,
    readonly type = 'image/svg+xml',
  ) {}
}

const routes: Route[] = []
const bare = (data: unknown) => data
const envelope = (data: unknown) => ({ status: 200, rtnCode: null, msg: null, data: data ?? null })

function add(spec: string, handler: Handler, frame: Route['frame']) {
  const [method = '', path = ''] = spec.split(' ')
  const source = path.replace(/[.*+?^$()|[\]\\]/g, '\\$&').replace(/:(\w+)/g, '(?<$1>[^/]+)')
  routes.push({ method, path, pattern: new RegExp(`^${source}$`), handler, frame })
}
/** `backEnd('GET /api/cs/client/:id', ({ params }) => ...)`: the answer goes out as an envelope's `data`. */
export const backEnd = (spec: string, handler: Handler) => add(spec, handler, envelope)
/** The answer goes out as it is. */
export const route = (spec: string, handler: Handler) => add(spec, handler, bare)

const orders: string[] = []
/** What a test or a developer may ask of the sandbox itself. `GET /sandbox` lists it with the fields it takes. */
export function order(spec: string, about: string, handler: Handler) {
  orders.push(`${spec.padEnd(40)} ${about}`)
  route(spec, handler)
}
route('GET /sandbox', () => new Picture(`${orders.sort().join('\n')}\n`, 'text/plain'))

export type Logged = {
  at: number
  method: string
  path: string
  query: Call['query']
  body: unknown
  status: number
  token?: string
}
const requests: Logged[] = []
const complaints: string[] = []
/** Calls that the real peers would not understand. A good run has none. */
export const wrongCalls = () => [...complaints]
export function complain(line: string) {
  complaints.push(line)
  console.error(`sandbox: ${line}`)
}

export type Fault = {
  /** "GET /api/cs/client/overview"; a path may hold `:name` parts as in the routes. */
  call: string
  times: number
  /**
   * Before the broker acts: `refuse` (`status` with `rtnCode`), `reply` (`status` with `body`), `drop` (no answer).
   * After it has acted: `lose` (no answer), `delay` (by `ms`), `hold` (until `POST /sandbox/release`), `garble` (half of
   * the answer), `damage` (of what the answer carries), `page` (HTML instead).
   */
  kind: 'refuse' | 'reply' | 'drop' | 'lose' | 'delay' | 'hold' | 'garble' | 'damage' | 'page'
  damage?: Damage
  seed?: number
  ms?: number
  status?: number
  rtnCode?: string
  body?: unknown
}
let faults: Fault[] = []
let held: { call: string; release: () => void }[] = []

function takeFault(method: string, found: Route | undefined, path: string) {
  const fault = faults.find(({ call }) => call === `${method} ${found?.path}` || call === `${method} ${path}`)
  if (fault && --fault.times <= 0) faults = faults.filter(other => other !== fault)
  return fault
}
const wait = (ms: number) => new Promise(done => setTimeout(done, ms))

order('POST /sandbox/fault', "{ call: 'GET /api/acs/info', kind: 'refuse', times }", ({ body }) => {
  const given = body as Fault
  const fault = { ...given, times: given.times ?? 1 }
  must(/^[A-Z]+ \//.test(fault.call ?? ''), 'a fault names a call such as "GET /api/acs/info"')
  faults.push(fault)
  return {}
})
order('DELETE /sandbox/fault', 'from now on all calls go well', () => {
  faults = []
  return {}
})
order('POST /sandbox/release', 'lets the held answers go', () => {
  for (const { release } of held) release()
  held = []
  return {}
})
order('GET /sandbox/held', 'the calls whose answers are held', () => held.map(({ call }) => call))
order('GET /sandbox/log', '?call=GET /api/acs/info: what the app has asked', ({ query }) =>
  requests.filter(({ method, path }) => !query.call || query.call === `${method} ${path}`),
)
order('GET /sandbox/wrong-calls', 'calls that the real peers would not understand', wrongCalls)

const cors = {
  'access-control-allow-origin': '*',
  'access-control-allow-headers': 'authorization, content-type, accept-language, app-version, x-forwarded-for, api-key',
  'access-control-allow-methods': 'GET, POST, PATCH, DELETE, OPTIONS',
  'access-control-max-age': '600',
}

async function read(request: IncomingMessage): Promise<Pick<Call, 'body' | 'form'>> {
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk as Buffer)
  const bytes = Buffer.concat(chunks)
  const type = request.headers['content-type'] ?? ''
  if (type.startsWith('multipart/form-data')) {
    must(/boundary=/.test(type), 'a form without its boundary')
    const form: unknown = await new Response(bytes, { headers: { 'content-type': type } }).formData()
    return { form: form as Form, body: undefined }
  }
  const text = bytes.toString()
  if (!text) return { body: undefined }
  try {
    return { body: JSON.parse(text) as unknown }
  } catch {
    throw new WrongCall('a body that is neither JSON nor a form')
  }
}

type Outcome = { status: number; body: unknown }

async function run(found: Route, call: Call, { damage, seed = 0 }: Partial<Fault> = {}): Promise<Outcome> {
  try {
    const data = await found.handler(call)
    return { status: 200, body: found.frame(damage ? damages[damage](data, seed) : data) }
  } catch (error) {
    if (error instanceof Refusal) return { status: error.status, body: error.body() }
    complain(`${call.method} ${call.path}: ${error instanceof WrongCall ? error.message : (error as Error).stack}`)
    return { status: error instanceof WrongCall ? 400 : 500, body: { message: String(error) } }
  }
}

/** The log holds passwords and photos: neither the network nor a web page that is open on this machine may have it. */
function mayOrder({ socket, headers }: IncomingMessage) {
  const [peer = '', own = ''] = [socket.remoteAddress, socket.localAddress].map(at => at?.replace('::ffff:', ''))
  // By a name of its own, another site's page would count as one of ours.
  const isOwn = (host = '') => ['localhost', '127.0.0.1', '[::1]', own].includes(host.replace(/:\d+$/, ''))
  return peer === own && isOwn(headers.host) && isOwn(headers.origin?.replace(/^https?:\/\//, '') ?? own)
}

/** What serves the app's own files; it says whether it had one. */
export type Files = (path: string, response: ServerResponse) => Promise<boolean>

export function makeServer(files: Files = async () => false) {
  const answer = async (request: IncomingMessage, response: ServerResponse) => {
    const url = new URL(request.url ?? '/', 'http://sandbox')
    const method = request.method ?? 'GET'
    const path = decodeURI(url.pathname)
    const send = ({ status, body }: Outcome) => {
      if (body instanceof Picture)
        return (
          response
            // Opened as a page, an uploaded picture could run scripts beside the app's tokens.
            .writeHead(status, { ...cors, 'content-type': body.type, 'content-security-policy': 'sandbox' })
            .end(body.content)
        )
      response
        .writeHead(status, { ...cors, 'content-type': 'application/json' })
        .end(body === undefined ? '' : JSON.stringify(body))
    }
    if (method === 'OPTIONS') return response.writeHead(204, cors).end()
    // A development build on a phone fetches its notices here.
    if (/^\/sandbox\b(?!\/push\/)/.test(path) && !mayOrder(request)) return response.writeHead(403).end()
    const fitting = routes.filter(r => r.method === method && r.pattern.test(url.pathname))
    const found = fitting.find(r => r.path === path) ?? fitting[0] // "/client/overview" is no "/client/:id"
    if (!found) {
      if (method === 'GET' && (await files(path, response))) return
      complain(`${method} ${path}: no such call`)
      requests.push({ at: Date.now(), method, path, query: {}, body: undefined, status: 404 })
      return send({ status: 404, body: { message: 'no such call' } })
    }
    const fault = takeFault(method, found, path)
    let outcome: Outcome
    let body: unknown
    const query = Object.fromEntries(url.searchParams)
    const token = request.headers.authorization?.replace(/^Bearer /, '')
    try {
      const given = await read(request)
      body = given.form ? Object.fromEntries(given.form) : given.body
      const params = Object.fromEntries(
        Object.entries({ ...found.pattern.exec(url.pathname)?.groups }).map(([k, v]) => [k, decodeURIComponent(v)]),
      )
      if (fault?.kind === 'drop') outcome = { status: 0, body: undefined }
      else if (fault?.kind === 'refuse') {
        const Worded = path.startsWith('/copytrade/') ? PortalRefusal : Refusal
        outcome = { status: fault.status ?? 400, body: new Worded(fault.rtnCode ?? 'XX-999').body() }
      } else if (fault?.kind === 'reply') outcome = { status: fault.status ?? 200, body: fault.body }
      else {
        const headers = request.headers as Record<string, string | undefined>
        outcome = await run(found, { params, query, headers, ...given, token, method, path }, fault)
      }
    } catch (error) {
      if (error instanceof Error && 'code' in error && error.code === 'ECONNRESET') return // a reload ends what is under way
      complain(`${method} ${path}: ${error}`)
      outcome = { status: 400, body: { message: String(error) } }
    }
    if (!path.startsWith('/sandbox/')) {
      requests.push({ at: Date.now(), method, path, query, body, status: outcome.status, token })
      if (requests.length > 5000) requests.splice(0, 1000)
    }
    if (fault?.kind === 'drop' || fault?.kind === 'lose') {
      // A browser sends a request again by itself when its connection breaks before the answer has begun.
      response.writeHead(200, { ...cors, 'content-length': '1' }).flushHeaders()
      return request.socket.destroySoon()
    }
    if (fault?.kind === 'delay') await wait(fault.ms ?? 1000)
    if (fault?.kind === 'hold')
      await new Promise<void>(release => void held.push({ call: `${method} ${path}`, release }))
    if (fault?.kind === 'page')
      return response
        .writeHead(fault.status ?? 200, { ...cors, 'content-type': 'text/html' })
        .end('<h1>Maintenance</h1>')
    if (fault?.kind === 'garble') {
      const text = JSON.stringify(outcome.body)
      return response.writeHead(outcome.status, cors).end(text.slice(0, text.length / 2))
    }
    send(outcome)
  }
  return createServer((request, response) => {
    answer(request, response).catch(error => {
      complain(`${request.method} ${request.url}: ${error}`)
      response.destroy()
    })
  })
}
