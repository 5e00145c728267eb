import { isRecord } from '@/core/util/is'

export type Received = {
  method: string
  path: string
  query: Record<string, string>
  headers: Record<string, string>
  body: unknown
}
type Answer =
  { status?: number; body?: unknown; text?: string; headers?: Record<string, string> } | 'no answer' | 'never'
type Handler = Answer | ((received: Received) => Answer | Promise<Answer>)

const answers = new Map<string, Handler[]>()
let log: Received[] = []

const json = (data: unknown): Answer => ({ body: { status: 200, rtnCode: null, msg: null, data } })

function bodyOf(body: unknown): unknown {
  if (body instanceof FormData) return body
  if (typeof body !== 'string') return body ?? undefined
  try {
    return JSON.parse(body)
  } catch {
    return body
  }
}

/**
 * The far end of the wire, for tests: everything up to `fetch` is the app's own. A call without an answer gets a 404.
 * `backEnd.on('GET /api/acs/info', backEnd.data({ id: 7 }))`
 */
export const backEnd = {
  /** The answers are used one after another; the last one stays. */
  on(call: string, ...given: Handler[]) {
    answers.set(call, given)
  },
  data: json,
  refusal: (rtnCode: string, status = 400, data?: unknown): Answer => ({
    status,
    body: { status: 'error', rtnCode, msg: rtnCode, data },
  }),
  /** The bodies (or, without one, the queries) that a call brought, in order. */
  received: (call: string) => backEnd.calls(call).map(({ body, query }) => body ?? query),
  /** The same calls whole, with their headers. */
  calls: (call?: string) => log.filter(({ method, path }) => !call || call === `${method} ${path}`),
  reset() {
    answers.clear()
    log = []
  },
}

export async function answerFetch(input: string | URL | Request, init: RequestInit = {}): Promise<Response> {
  const [, type, content] = /^data:(.*);base64,(.*)$/.exec(String(input)) ?? []
  if (content) return { blob: async () => new Blob([Buffer.from(content, 'base64')], { type }) } as Response // no call
  const url = new URL(String(input instanceof Request ? input.url : input))
  const received: Received = {
    method: init.method ?? 'GET',
    path: decodeURI(url.pathname),
    query: Object.fromEntries(url.searchParams),
    headers: isRecord(init.headers) ? (init.headers as Record<string, string>) : {},
    body: bodyOf(init.body),
  }
  log.push(received)
  const given = answers.get(`${received.method} ${received.path}`) ?? []
  const handler = (given.length > 1 ? given.shift() : given[0]) ?? { status: 404, text: 'not found' }
  const aborted = new Promise<never>((_, reject) => {
    init.signal?.addEventListener('abort', () => reject(new Error('Aborted')))
  })
  aborted.catch(() => {})
  const answer = await Promise.race([typeof handler === 'function' ? handler(received) : handler, aborted])
  if (answer === 'never') return aborted
  if (answer === 'no answer') throw new TypeError('Network request failed')
  const { status = 200, body, text = body === undefined ? '' : JSON.stringify(body) } = answer
  const headers = new Headers(answer.headers)
  return { status, ok: status < 300, url: String(url), headers, text: async () => text } as Response
}
