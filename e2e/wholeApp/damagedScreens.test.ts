// Every screen that asks for something, with damaged answers to it. The calls of the start are in badReplies.test.ts.
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { type Damage, damages } from '../../sandbox/damages'
import type { Logged } from '../../sandbox/router'
import { diceOf } from '../../sandbox/world/dice'
import { browserTest } from '../harness'
import { LOG_OUT_MS } from '../logIn'
import { stops } from '../stops'
import type { Stop } from '../stops/stop'
import { byUser, rootOf } from '../stops/walk'
import { untilQuiet, visitor } from '../visit'

/**
 * `SEED=4711 npm test damagedScreens` repeats a run. With `DAMAGES=all` every screen meets every damage, which is long:
 * `STOPS=^IB_` keeps to the screens of such names, and `LOUD=1` tells each fault as it is found.
 */
const seed = Number(process.env.SEED) || Math.floor(Math.random() * 1e6)
const isThorough = process.env.DAMAGES === 'all'
const wanted = new RegExp(process.env.STOPS ?? '')
const kinds = Object.keys(damages) as Damage[]
/** The start needs the first two, and the others say who is logged in. */
const spared = [
  'GET /app/app-api/app/domain',
  'GET /app/app-api/',
  'GET /api/cs/client/overview',
  'GET /api/acs/info',
  'POST /api/acs/login',
]
const MOST_TABS = 5

/** The same stop, which asks for its parameters only once: while the answers are whole. */
function remembering(stop: Stop): Stop {
  const { params, after } = stop
  let made: unknown
  const once = typeof params === 'function' ? (read: never) => (made ??= params(read)) : params
  return { ...stop, params: once, after: after && remembering(after) } as Stop
}

/** Opens the other tabs of the screen in front, which ask for more. Those at the foot of the app lead elsewhere. */
async function turnPages(page: Page) {
  const ofTabBar = page.locator('[aria-pressed=false]:has(~ [data-testid=bar]):visible')
  const tabs = await page.getByRole('tab', { selected: false }).or(ofTabBar).elementHandles()
  let turned = 0
  for (const tab of tabs) {
    if (turned === MOST_TABS) return
    const isTurned = await tab.evaluate((each: HTMLElement) => {
      const isOwn = each.checkVisibility() && each.getBoundingClientRect().bottom < innerHeight - 20
      if (isOwn) each.click()
      return isOwn
    })
    if (!isTurned) continue
    turned += 1
    await untilQuiet(page)
  }
}

for (const [n, [who, own]] of byUser(stops.filter(({ name }) => wanted.test(name))).entries()) {
  const user = own[0]?.user
  browserTest(
    `the screens of ${who} stand with damaged answers (SEED=${seed})`,
    { user, timeout: isThorough ? 3_600_000 : 480_000, wrongCalls: /./ }, // nonsense that came in goes out again
    async ({ page, sandbox }) => {
      const dice = diceOf(seed + n)
      const log = async () => (await sandbox.read('/sandbox/log')) as Logged[]
      const visit = await visitor(page, sandbox, user)
      const restart = async () => {
        await page.reload()
        await page.getByRole('tab').first().waitFor()
        await untilQuiet(page)
      }
      let thrown: string[] = []
      page.on('pageerror', ({ stack }) => thrown.push(`${stack}`))
      page.on('console', line => /^\w*Error\b/.test(line.text()) && thrown.push(line.text()))
      const faults: string[] = []
      const chosen = isThorough ? own : dice.shuffled(own).slice(0, Math.ceil(own.length / 3))
      for (const stop of chosen.map(remembering)) {
        // A tab stays open, and loads at its first showing only.
        const isTab = [stop, stop.after].some(each => each && rootOf(each) === 'MAIN')
        const since = Date.now()
        if (isTab) await restart()
        await visit(stop)
        await turnPages(page)
        const asked = (await log()).filter(({ at }) => at >= since).map(({ method, path }) => `${method} ${path}`)
        const calls = [...new Set(asked)].filter(call => !spared.includes(call))
        if (!calls.length) continue
        for (const damage of isThorough ? kinds : [dice.pick(kinds)]) {
          // After a bad answer some calls aren't made at all, so the ones that lead to others often stay whole.
          const hit = calls.filter(() => damage === 'here and there' || dice.chance(calls.length > 2 ? 0.7 : 1))
          const where = dice.between(1, 1e6)
          await Promise.all(hit.map(call => sandbox.fault({ call, times: 50, kind: 'damage', damage, seed: where })))
          if (isTab) await restart().catch(() => {})
          await visit(stop).catch(error => thrown.push(`${error}`))
          await turnPages(page)
          // The page that stands in for a crashed app has no screens.
          const isUp = await page.evaluate(() => openScreens().length > 0).catch(() => false)
          if (!isUp || thrown.length) faults.push(`${stop.name} with ${damage}: ${thrown[0] ?? 'the app is gone'}`)
          if (process.env.LOUD && (!isUp || thrown.length)) console.log('FAULT', faults.at(-1)?.slice(0, 500))
          await sandbox.endFaults()
          if (!isUp) await restart()
          thrown = []
        }
        if (isTab) await restart()
      }
      assert.deepEqual(faults, [])
      await page.waitForTimeout(LOG_OUT_MS)
      assert.deepEqual(await sandbox.requests('POST /api/acs/logout'), [])
    },
  )
}
