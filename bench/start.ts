// How long the start takes, and how much script it needs, against the least that an app of the same stack can be.
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { gzipSync } from 'node:zlib'
import type { Page, Response } from 'playwright-core'
import { openApp, openBrowser, phone } from '../e2e/app'
import { filesOf } from '../sandbox/files'
import { median, ratioRow } from './row'

const rounds = 9
/** The start page stands at least as long. */
const gateMs = 500

async function load(page: Page, url: string, isThere: (page: Page) => Promise<unknown>) {
  const scripts: Promise<Buffer>[] = []
  const count = (response: Response) => {
    if (response.request().resourceType() === 'script') scripts.push(response.body())
  }
  page.on('response', count)
  const start = performance.now()
  await page.goto(url, { waitUntil: 'commit' })
  await isThere(page)
  const ms = performance.now() - start
  page.off('response', count)
  const sizes = (await Promise.all(scripts)).map(script => gzipSync(script).length / 1024)
  return { ms, kb: sizes.reduce((sum, size) => sum + size, 0) }
}

async function loadBare() {
  const files = filesOf(process.env.BARE_BUILD ?? '')
  const server = createServer(async ({ url = '/' }, response) => {
    if (!(await files(url, response))) response.writeHead(404).end()
  })
  await new Promise<void>(done => server.listen(0, '127.0.0.1', done))
  const context = await (await openBrowser()).newContext(phone)
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  const result = await load(await context.newPage(), address, page =>
    page.getByText('Row 1', { exact: true }).waitFor(),
  )
  await context.close()
  server.close()
  return result
}

/** Whether the start page has left, there is more to read than the names of the tabs, and nothing is on its way any more. */
function hasFirstTab() {
  const app = document.getElementById('root')
  const tabs = app?.querySelector('[role=tablist]')
  if (!tabs || tabs.closest('[inert], [aria-hidden=true]')) return false
  return app?.textContent !== tabs.textContent && !app?.querySelector('[role=progressbar]')
}

async function loadApp() {
  const { page, sandbox, close } = await openApp()
  const result = await load(page, sandbox.url, () => page.waitForFunction(hasFirstTab))
  await close()
  return result
}

export async function measureStart() {
  const bare: { ms: number; kb: number }[] = []
  const app: typeof bare = []
  for (let round = 0; round < rounds; round++) {
    bare.push(await loadBare())
    app.push(await loadApp())
  }
  const middle = (results: typeof bare, key: 'ms' | 'kb') => median(results.map(result => result[key]))
  return [
    ratioRow({
      what: 'start until the home tab has its content',
      value: middle(app, 'ms'),
      floor: middle(bare, 'ms') + gateMs,
      unit: 'ms',
      atMost: 1.2,
    }),
    ratioRow({
      what: 'compressed script loaded before that',
      value: middle(app, 'kb'),
      floor: middle(bare, 'kb'),
      unit: 'KB',
      atMost: 2.5,
    }),
  ]
}
