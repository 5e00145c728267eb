// Browser tests: each has a sandbox broker of its own and a phone-sized page. It fails, too, when the page throws or when
// the app sends something that the real peers would not understand.
import { mkdirSync } from 'node:fs'
import { after, test } from 'node:test'
import { type Browser, chromium, type Page } from 'playwright-core'
import type { Fault, Logged } from '../sandbox/router'
import { startSandbox } from '../scripts/sandbox.mjs'

type Options = {
  /** The e-mail address of the user who is logged in at the start; a guest without it. */
  user?: string
  /** What the app finds in its storage. */
  stored?: Record<string, string>
  isDark?: boolean
  language?: string
  /** Milliseconds for the whole test. */
  timeout?: number
  /** Calls that the sandbox may complain about. */
  wrongCalls?: RegExp
}

let browser: Browser | undefined
after(() => browser?.close())

/** The broker behind the page, and what a test may ask of it. */
function ordersFor(url: string) {
  const send = async (method: string, path: string, body?: unknown) => {
    const response = await fetch(url + path, {
      method,
      headers: { 'content-type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    if (!response.ok) throw new Error(`${method} ${path}: ${response.status} ${await response.text()}`)
    return response.json() as Promise<unknown>
  }
  return {
    url,
    /** Any order: `sandbox.order('/sandbox/settings', { version: { force: true } })`. */
    order: (path: string, body: unknown = {}) => send('POST', path, body),
    read: (path: string) => send('GET', path),
    /** What goes wrong with the next calls of one kind. */
    fault: (fault: Omit<Fault, 'times'> & { times?: number }) => send('POST', '/sandbox/fault', fault),
    /** The calls "GET /api/acs/info" so far, in order. */
    requests: async (call: string) => (await send('GET', `/sandbox/log?call=${encodeURIComponent(call)}`)) as Logged[],
  }
}
export type Sandbox = ReturnType<typeof ordersFor>

async function tokensOf(email: string, sandbox: Sandbox) {
  const given = await sandbox.order('/sandbox/log-in', { email })
  const { accessToken, refreshToken } = given as { accessToken: string; refreshToken: string }
  return { ACCESS_TOKEN: accessToken, REFRESH_TOKEN: refreshToken }
}

export function browserTest(
  name: string,
  options: Options,
  body: (given: { page: Page; sandbox: Sandbox }) => Promise<void>,
) {
  test(name, { timeout: options.timeout ?? 60_000 }, async () => {
    const { url, outside, stop } = await startSandbox({ web: process.env.WEB_BUILD, isQuiet: true })
    const sandbox = ordersFor(url)
    browser ??= await chromium.launch({
      executablePath: process.env.CHROMIUM,
      args: ['--disable-background-networking', '--disable-quic'],
    })
    const context = await browser.newContext({
      viewport: { width: 390, height: 844 },
      hasTouch: true,
      locale: options.language ?? 'en-US',
      colorScheme: options.isDark ? 'dark' : 'light',
    })
    try {
      // The build knows the sandbox at its usual address; nothing else outside may be reached.
      await context.route(
        address => address.origin !== url && address.origin !== outside && address.protocol.startsWith('http'),
        async route => {
          const address = new URL(route.request().url())
          if (address.host !== 'localhost:4601') return route.abort()
          return route.fulfill({ response: await route.fetch({ url: outside + address.pathname + address.search }) })
        },
      )
      const stored = { ...(options.user && (await tokensOf(options.user, sandbox))), ...options.stored }
      await context.addInitScript(entries => {
        if (window !== window.top) return // the pages inside the app have no storage
        // Only at the first start: a reload finds what the app has stored meanwhile.
        if (!localStorage.length) for (const [key, value] of entries) localStorage.setItem(key, value)
      }, Object.entries(stored))
      const page = await context.newPage()
      const thrown: Error[] = []
      page.on('pageerror', error => thrown.push(error))
      try {
        await page.goto(url)
        await body({ page, sandbox })
        if (thrown.length) throw thrown[0]
        const wrong = (await sandbox.read('/sandbox/wrong-calls')) as string[]
        const unforeseen = wrong.filter(line => !options.wrongCalls?.test(line))
        if (unforeseen.length) throw new Error(`Calls that the broker doesn't know:\n${unforeseen.join('\n')}`)
      } catch (error) {
        mkdirSync('test-output', { recursive: true })
        const picture = `test-output/${name.replace(/\W+/g, '-')}.png`
        await page.screenshot({ path: picture }).catch(() => {})
        console.error(`${name}: see ${picture}${thrown.map(each => `\nthe page threw ${each.stack}`).join('')}`)
        throw error
      }
    } finally {
      await context.close()
      await stop()
    }
  })
}
