// Walks a flow while each of its writing calls is refused the first time, and slow under a second press the next.
import assert from 'node:assert/strict'
import type { Locator, Page, Request, Route } from 'playwright-core'
import type { AppOptions } from './app'
import { browserTest, type Sandbox } from './harness'
import { S } from './portal'
import { untilQuiet } from './visit'

type AfterRefusal = {
  /** The button that tries again, where it is another than the first. */
  again?: Locator
  /** The way back to the button. */
  retrace?: () => Promise<unknown>
  /** The screen only stays where it is, without a message. */
  isUntold?: boolean
}
/** Presses `button` until `outcome` shows. */
export type Submit = (button: Locator, outcome: Locator, afterRefusal?: AfterRefusal) => Promise<void>
export type Flow = AppOptions & {
  /** How often the broker has accepted each call in the end. What only sets values is repeated by a further try. */
  writes: Record<string, number>
  /** The way to the flow's beginning, where another flow has tried its calls. */
  prepare?: (page: Page) => Promise<void>
  walk: (given: { page: Page; sandbox: Sandbox; submit: Submit }) => Promise<void>
}

/** POSTs that ask or report only, and the app's own upkeep. */
const notWriting =
  /\/(status|margin|error-log|t\/l|gettoken|auth\/generate|mem-setting|login|logout|lastclosing|demo\/application)$/
const isWriting = (method: string, path: string) => /POST|PUT|PATCH|DELETE/.test(method) && !notWriting.test(path)
const nameOf = (method: string, path: string) => `${method} ${path.replace(S, '').replace(/\/\d+(?=\/|$)/g, '/:id')}`

/** One address may take several steps of a flow, each with fields of its own. */
const fieldsOf = (request: Request) =>
  request.headers()['content-type']?.includes('json') ? Object.keys(request.postDataJSON() ?? {}).sort() : []

/** A button takes one press a second, so an earlier one would prove nothing. */
const PRESS_INTERVAL_MS = 1050
const pause = (ms: number) => new Promise(done => setTimeout(done, ms))

/** What the fields in front hold, and what is ticked. */
const entries = async (page: Page) => [
  await page
    .locator('input:visible, textarea:visible')
    .evaluateAll(fields => fields.map(field => (field as HTMLInputElement).value)),
  await page.locator('[aria-checked=true]:visible').allInnerTexts(),
]

function submitter(page: Page, sandbox: Sandbox) {
  let refusals = 0
  let refusedCalls = 0
  /** By name, over the whole flow. */
  const [refused, pressedAgain] = [new Set<string>(), new Set<string>()]
  /** Each refusal reads differently from the last, whose message may still show. */
  const nextRefusal = (call: string) => {
    refusals++
    if (!call.includes(S)) return { rtnCode: `XX-${900 + refusals}`, told: `XX-${900 + refusals}` }
    return refusals % 2
      ? { rtnCode: 'Forbidden', told: 'Forbidden' }
      : { rtnCode: 'TechnicalIssues', told: 'Technical issues' }
  }

  const submit: Submit = async (button, outcome, { again = button, retrace, isUntold } = {}) => {
    const waiting: Route[] = []
    const isOurs = ({ origin }: URL) => origin === sandbox.url
    const stop = (route: Route) => {
      const request = route.request()
      return isWriting(request.method(), new URL(request.url()).pathname) ? void waiting.push(route) : route.fallback()
    }
    let pressedAt = 0
    let spot = { x: 0, y: 0, width: 0, height: 0 }
    const untilPressable = () => pause(pressedAt + PRESS_INTERVAL_MS - Date.now())
    const press = async (target: Locator) => {
      await untilPressable()
      await target.click({ trial: true })
      spot = (await target.boundingBox()) ?? spot
      await target.click()
      pressedAt = Date.now()
    }
    const nextCall = async () => {
      for (const end = Date.now() + 30_000; Date.now() < end; await pause(30))
        if (waiting.length || (await outcome.first().isVisible())) return waiting.shift()
      assert.fail(`After a press on ${button} there is no ${outcome}`)
    }

    await page.route(isOurs, stop)
    await button.waitFor()
    const typed = await entries(page)
    await press(button)
    const arrivals = new Map<string, number>()
    const slowed = new Set<string>()
    const arrive = (route: Route) => {
      const [method, path] = [route.request().method(), new URL(route.request().url()).pathname]
      const name = nameOf(method, path)
      const step = `${name} ${fieldsOf(route.request())}`
      arrivals.set(step, (arrivals.get(step) ?? 0) + 1)
      return { call: `${method} ${path}`, name, step }
    }
    const refuse = async (route: Route, { call, name }: { call: string; name: string }, rtnCode: string) => {
      refused.add(name)
      refusedCalls++
      // Without a time for the next try, a refused code would keep the user waiting for two minutes.
      const body = { status: 'error', rtnCode, data: { nextRetryTimestamp: new Date().toISOString() } }
      await sandbox.fault(
        call.endsWith('/otp/send') ? { call, kind: 'reply', status: 400, body } : { call, kind: 'refuse', rtnCode },
      )
      await route.continue()
    }
    for (let route = await nextCall(); route; route = await nextCall()) {
      const { call, name, step } = arrive(route)
      if (arrivals.get(step) === 1) {
        const { rtnCode, told } = nextRefusal(call)
        await refuse(route, { call, name }, rtnCode)
        if (isUntold) await untilQuiet(page)
        else await page.getByText(told).filter({ visible: true }).first().waitFor()
        await untilPressable()
        // What was sent side by side with it shares its fate.
        for (const beside of waiting.splice(0)) await refuse(beside, arrive(beside), rtnCode)
        assert.ok(!(await outcome.first().isVisible()), `${name} was refused, and it looks like a success`)
        await retrace?.()
        if (again === button) assert.deepEqual(await entries(page), typed, `${name} was refused, and entries are gone`)
        await press(again)
        continue
      }
      if (!slowed.has(step)) {
        slowed.add(step)
        await untilPressable()
        // As a finger does it: whether the button is switched off or covered is the app's business.
        if (await again.isVisible()) {
          await again.click({ force: true })
          // As a screen reader does it, past whatever only covers the button.
          await again.dispatchEvent('click')
        } else await page.mouse.click(spot.x + spot.width / 2, spot.y + spot.height / 2) // its sheet has closed
        pressedAgain.add(name)
        pressedAt = Date.now()
      }
      await route.continue()
    }
    await page.unroute(isOurs, stop)
    assert.ok(arrivals.size, `${button} wrote nothing`)
  }
  return { submit, refused, pressedAgain, refusedCalls: () => refusedCalls }
}

export function testFlows(flows: Record<string, Flow>) {
  for (const [name, { writes, prepare, walk, ...options }] of Object.entries(flows))
    browserTest(`${name}: refused, then slow`, { ...options, timeout: 240_000 }, async ({ page, sandbox }) => {
      const { submit, refused, pressedAgain, refusedCalls } = submitter(page, sandbox)
      await prepare?.(page)
      const { length: before } = await sandbox.requests('')
      await walk({ page, sandbox, submit })
      const sent = (await sandbox.requests('')).slice(before).filter(({ method, path }) => isWriting(method, path))
      const accepted: Record<string, number> = {}
      for (const { method, path, status } of sent)
        if (status === 200) accepted[nameOf(method, path)] = (accepted[nameOf(method, path)] ?? 0) + 1
      assert.deepEqual(accepted, writes)
      // A doubled call counts even where the broker has turned it down.
      assert.equal(sent.filter(({ status }) => status !== 200).length, refusedCalls())
      const spared = (met: Set<string>) => Object.keys(writes).filter(call => !met.has(call))
      assert.deepEqual(spared(refused), [], 'never refused')
      assert.deepEqual(spared(pressedAgain), [], 'never under a second press')
    })
}
