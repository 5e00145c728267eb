// What stays behind when every screen has been opened and closed.
import { closeBrowser, openApp, openBrowser } from '../e2e/app'
import { stops } from '../e2e/stops'
import { byUser } from '../e2e/stops/walk'
import { untilQuiet, visitor } from '../e2e/visit'
import type { Row } from './row'
import { heapOf, heapRow } from './slow'

/** What the app sends for as long as it runs: usage records, the error log, and the pictures of the home tab. */
const ownCalls = /\/t\/l$|\/error-log$|\/files\/(promotion|trend)\//

/**
 * The engine only interprets, as a phone's does. Chromium's compilers put their machine code into the same heap, and
 * add some 5 % to it between the first round and the third, whatever the app keeps.
 */
const interpreterOnly = '--js-flags=--no-opt --no-maglev --no-sparkplug'

export async function measureRoutes(): Promise<Row[]> {
  await closeBrowser()
  await openBrowser([interpreterOnly])
  const heap = { before: 0, after: 0 }
  const polled = new Set<string>()
  for (const [, own] of byUser(stops)) {
    const user = own[0]?.user
    const { page, sandbox, close } = await openApp({ user })
    await page.goto(sandbox.url)
    const visit = await visitor(page, sandbox, user)
    const round = async () => {
      for (const stop of own) await visit(stop)
      await page.keyboard.press('Escape')
      await page.evaluate(() => openScreen('MAIN'))
      await untilQuiet(page)
      return heapOf(page)
    }
    heap.before += await round()
    await round()
    heap.after += await round()
    const since = Date.now()
    await page.waitForTimeout(7000) // two turns of the chat's polls
    const calls = (await sandbox.read('/sandbox/log')) as { at: number; path: string }[]
    for (const { at, path } of calls) if (at > since && !ownCalls.test(path)) polled.add(path)
    await close()
  }
  await closeBrowser()
  const measured = [...polled].join(', ') || 'none'
  return [
    heapRow('memory after every route was opened three times, against once (interpreted)', heap),
    { what: 'calls of closed screens', measured, against: '', goal: 'none', isMet: !polled.size },
  ]
}
