// The app in a phone-sized page, with a sandbox broker of its own behind it.
import { type Browser, chromium, type Page, type Request } from 'playwright-core'
import type { Fault, Logged } from '../sandbox/router'
import { startSandbox } from '../scripts/sandbox.mjs'
import { fakeCamera } from './camera'

export type AppOptions = {
  /** The e-mail address of the user who is logged in at the start; a guest without it. */
  user?: string
  /** What the app finds in its storage. */
  stored?: Record<string, string>
  isDark?: boolean
  /** The browser's, "en-US" without one. */
  language?: string
  /** All texts at twice their size, as phones offer it to those who see badly. */
  hasLargeFonts?: boolean
  /** The campaign pop-up, which covers the tabs until it is closed. */
  hasCampaign?: boolean
}

let browser: Promise<Browser> | undefined

/** One browser serves all pages until it is closed; `flags` count for the call that starts it. */
export function openBrowser(flags: string[] = []) {
  browser ??= chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: ['--disable-background-networking', '--disable-quic', ...fakeCamera(), ...flags],
  })
  return browser
}

export async function closeBrowser() {
  const open = browser
  browser = undefined
  await (await open)?.close()
}

export const phone = { viewport: { width: 390, height: 844 }, hasTouch: true }

/** The broker behind the page, and what a test may ask of it. */
function ordersFor(url: string, outside: string) {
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
    /** Where its outside pages are. */
    outside,
    /** Any order: `sandbox.order('/sandbox/settings', { version: { force: true } })`. */
    order: (path: string, body: unknown = {}) => send('POST', path, body),
    read: (path: string) => send('GET', path),
    /** What goes wrong with the next calls of one kind. */
    fault: (fault: Omit<Fault, 'times'> & { times?: number }) => send('POST', '/sandbox/fault', fault),
    /** From now on all goes well, whatever has been ordered. */
    endFaults: () => Promise.all(['/sandbox/fault', '/sandbox/gateway/fault'].map(path => send('DELETE', path))),
    /** The calls "GET /api/acs/info" so far, in order. */
    requests: async (call: string) => (await send('GET', `/sandbox/log?call=${encodeURIComponent(call)}`)) as Logged[],
  }
}
export type Sandbox = ReturnType<typeof ordersFor>

export async function tokensOf(email: string, sandbox: Sandbox) {
  const given = await sandbox.order('/sandbox/log-in', { email })
  const { accessToken, refreshToken } = given as { accessToken: string; refreshToken: string }
  return { ACCESS_TOKEN: accessToken, REFRESH_TOKEN: refreshToken }
}

/** What each page has asked for and not got yet. */
export const underWay = new WeakMap<Page, Set<Request>>()

function watchRequests(page: Page) {
  const open = new Set<Request>()
  underWay.set(page, open)
  page.on('request', request => {
    // The sandbox answers the first as soon as there is a notice for the phone.
    if (!request.url().includes('/sandbox/push/') && /^(fetch|xhr|script)$/.test(request.resourceType()))
      open.add(request)
  })
  page.on('requestfinished', request => open.delete(request))
  page.on('requestfailed', request => open.delete(request))
  page.on('framenavigated', frame => frame === page.mainFrame() && open.clear())
  return page
}

/** An empty page, ready to go to `sandbox.url`. */
export async function openApp({
  user,
  stored,
  isDark,
  language = 'en-US',
  hasLargeFonts = false,
  hasCampaign = false,
}: AppOptions = {}) {
  const { url, outside, stop } = await startSandbox({ web: process.env.WEB_BUILD, isQuiet: true })
  const sandbox = ordersFor(url, outside)
  await sandbox.order('/sandbox/content', { popup: hasCampaign })
  const context = await (await openBrowser()).newContext({
    ...phone,
    isMobile: hasLargeFonts, // a desktop browser has no such setting
    locale: language,
    colorScheme: isDark ? 'dark' : 'light',
  })
  context.setDefaultTimeout(60_000) // a busy machine takes its time
  // Together: a browser that has died closes nothing, and the broker would keep the tests from ending.
  const close = () => {
    // A handler that is still fetching would fail once the broker has gone, and its error end all tests of the file.
    for (const routed of [context, ...context.pages()]) routed.unrouteAll({ behavior: 'ignoreErrors' }).catch(() => {})
    return Promise.all([context.close(), stop()])
  }
  // The build knows the outside pages at their usual address; nothing else may be reached.
  await context.route(
    ({ origin, protocol }) => protocol.startsWith('http') && origin !== url && origin !== outside,
    async route => {
      const { host, pathname, search } = new URL(route.request().url())
      if (host !== 'localhost:4601') return route.abort()
      return route.fulfill({ response: await route.fetch({ url: outside + pathname + search }) })
    },
  )
  const entries = Object.entries({ ...(user && (await tokensOf(user, sandbox))), ...stored })
  await context.addInitScript(given => {
    // Only at the first start: a reload finds what the app has stored meanwhile.
    if (window !== window.top) return // the pages inside the app have no storage
    if (!localStorage.length) for (const [key, value] of given) localStorage.setItem(key, value)
  }, entries)
  if (hasLargeFonts)
    await context.addInitScript(() =>
      document.addEventListener('DOMContentLoaded', () => {
        const style = document.createElement('style')
        style.textContent = '* { text-size-adjust: 200% !important }'
        document.head.append(style)
      }),
    )
  return { page: watchRequests(await context.newPage()), sandbox, close }
}
