// Walks each flow that submits something while its calls go wrong, one way in each column.
import assert from 'node:assert/strict'
import type { Locator, Page, Request, Route } from 'playwright-core'
import { pause } from '../src/core/util/pause'
import type { AppOptions } from './app'
import { browserTest, type Sandbox } from './harness'
import { answerLate, untilHeld } from './lateAnswer'
import { S } from './portal'
import { untilQuiet } from './visit'

type AfterFailure = {
  /** The button that tries again, where it is another than the first. */
  again?: Locator
  /** The way back to the button. */
  retrace?: () => Promise<unknown>
  /** What the screen says of a refusal instead of its code. Without a text it only stays where it is. */
  told?: string
  /** What the user has to do when the call was done and can't be repeated, as with a code that is used up. */
  renew?: () => Promise<unknown>
}
/** Presses `button` until `outcome` shows. */
export type Submit = (button: Locator, outcome: Locator, afterFailure?: AfterFailure) => Promise<void>

const columns = {
  /** While it is slow the button is busy, and no field can be changed. */
  refused: 'each call is refused, then slow under a second press',
  lost: 'each call is done, but its answer lost',
  late: 'each call is done, but answered after the time-out',
  left: 'the user goes back while a call is out, and submits another value',
}
type Column = keyof typeof columns

export type Flow = AppOptions & {
  /** How often the broker has accepted each call in the end. What only sets values is repeated by a further try. */
  writes: Record<string, number>
  /**
   * Those of them that make something, or end it: the broker must never accept one twice for the same thing. Empty where
   * a second time changes nothing.
   */
  makes: string[]
  /** Two values to submit; without them nobody can submit another one. */
  values?: [string, string]
  /** The call during which the user goes back; the last one otherwise. */
  leftAt?: string
  /** The fields stay open while a call is out. */
  isOpen?: boolean
  /** The way to the flow's beginning, where another flow has tried its calls. */
  prepare?: (page: Page) => Promise<void>
  walk: (given: { page: Page; sandbox: Sandbox; submit: Submit; value: string }) => Promise<void>
}
type Given = { page: Page; sandbox: Sandbox; flow: Flow }

export const codes = (count: number) => ({ 'POST /api/acs/otp/send': count, 'POST /api/acs/otp/verify': count })

/** An outcome: the page once this button has gone. */
export const without = (page: Page, button: string) => page.locator(`body:not(:has([aria-label="${button}"]))`)

/** POSTs that ask or report only, and the app's own upkeep. */
const notWriting =
  /\/(status|margin|error-log|t\/l|gettoken|auth\/generate|mem-setting|login|logout|lastclosing|demo\/application|verify\/client|mark-as-read|sendMessageNotification)$/
const isWriting = (method: string, path: string) => /POST|PUT|PATCH|DELETE/.test(method) && !notWriting.test(path)
const nameOf = (method: string, path: string) => `${method} ${path.replace(S, '').replace(/\/\d+(?=\/|$)/g, '/:id')}`

/** One address may take several steps of a flow, each with fields of its own. */
const fieldsOf = (request: Request) =>
  request.headers()['content-type']?.includes('json') ? Object.keys(request.postDataJSON() ?? {}).sort() : []

function describe(request: Request) {
  const { pathname } = new URL(request.url())
  const name = nameOf(request.method(), pathname)
  return { call: `${request.method()} ${pathname}`, name, step: `${name} ${fieldsOf(request)}` }
}

/** A button takes one press a second, so an earlier one would prove nothing. */
const PRESS_INTERVAL_MS = 1050

/** What the fields in front hold, and what is ticked. */
const entries = async (page: Page) => [
  await page
    .locator('input:visible, textarea:visible')
    .evaluateAll(fields => fields.map(field => (field as HTMLInputElement).value)),
  await page.locator('[aria-checked=true]:visible').allInnerTexts(),
]

/** Holds the writing calls back until their routes are continued, but for those that may pass. */
async function intercept(page: Page, sandbox: Sandbox, mayPass = (_: Request) => false) {
  const waiting: Route[] = []
  const isOurs = ({ origin }: URL) => origin === sandbox.url
  const stop = (route: Route) => {
    const request = route.request()
    const isStopped = isWriting(request.method(), new URL(request.url()).pathname) && !mayPass(request)
    return isStopped ? void waiting.push(route) : route.fallback()
  }
  await page.route(isOurs, stop)
  return { waiting, end: () => page.unroute(isOurs, stop) }
}

function presser() {
  let pressedAt = 0
  let spot = { x: 0, y: 0, width: 0, height: 0 }
  const untilPressable = () => pause(pressedAt + PRESS_INTERVAL_MS - Date.now())
  return {
    untilPressable,
    async press(target: Locator) {
      await untilPressable()
      await target.click({ trial: true })
      spot = (await target.boundingBox()) ?? spot
      await target.click()
      pressedAt = Date.now()
    },
    async pressAgain(page: Page, target: Locator) {
      await untilPressable()
      // As a finger does it: whether the button is switched off or covered is the app's business.
      if (await target.isVisible()) {
        await target.click({ force: true })
        // As a screen reader does it, past whatever only covers the button.
        await target.dispatchEvent('click')
      } else await page.mouse.click(spot.x + spot.width / 2, spot.y + spot.height / 2) // its sheet has closed
      pressedAt = Date.now()
    },
  }
}

/** What shows and locks that a call is out. The call waits meanwhile, so a slow page has the time to draw it. */
async function assertBusy(page: Page, name: string, isOpen?: boolean) {
  const busy = page.locator('[aria-busy=true]:visible, [role=progressbar]:visible')
  const open = page.locator(
    'input:visible:read-write, textarea:visible:read-write, [role=radio]:visible:not([aria-disabled=true]), ' +
      '[role=checkbox]:visible:not([aria-disabled=true]), [role=switch]:visible:not([aria-disabled=true])',
  )
  const openFields = async () => {
    const names = await open.evaluateAll(fields =>
      fields.map(field => field.getAttribute('aria-label') ?? field.textContent),
    )
    // A code may be there before the answer that it was sent.
    return isOpen ? [] : names.filter(field => !(name.endsWith('/otp/send') && field === 'Verification code'))
  }
  const limit = Date.now() + 5000
  while (Date.now() < limit && !((await busy.count()) && !(await openFields()).length)) await pause(50)
  assert.ok(await busy.count(), `${name} is out, and nothing shows it`)
  assert.deepEqual(await openFields(), [], `${name} is out, and these can be changed`)
}

async function refuseThenSlow({ page, sandbox, flow }: Given) {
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

  const submit: Submit = async (button, outcome, { again = button, retrace, told: ownText } = {}) => {
    const { waiting, end } = await intercept(page, sandbox)
    const { press, pressAgain, untilPressable } = presser()
    const nextCall = async () => {
      for (const limit = Date.now() + 30_000; Date.now() < limit; await pause(30))
        if (waiting.length || (await outcome.first().isVisible())) return waiting.shift()
      assert.fail(`After a press on ${button} there is no ${outcome}`)
    }

    await button.waitFor()
    const typed = await entries(page)
    await press(button)
    const arrivals = new Map<string, number>()
    const slowed = new Set<string>()
    const arrive = (route: Route) => {
      const arrived = describe(route.request())
      arrivals.set(arrived.step, (arrivals.get(arrived.step) ?? 0) + 1)
      return arrived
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
      await route.request().response()
    }
    for (let route = await nextCall(); route; route = await nextCall()) {
      const { call, name, step } = arrive(route)
      if (arrivals.get(step) === 1) {
        const { rtnCode, told } = nextRefusal(call)
        await refuse(route, { call, name }, rtnCode)
        if (ownText === '') await untilQuiet(page)
        else
          await page
            .getByText(ownText ?? told)
            .filter({ visible: true })
            .first()
            .waitFor()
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
        await assertBusy(page, name, flow.isOpen)
        await pressAgain(page, again)
        pressedAgain.add(name)
      }
      await route.continue()
    }
    await end()
    assert.ok(arrivals.size, `${button} wrote nothing`)
  }

  const { length: before } = await sandbox.requests('')
  await flow.walk({ page, sandbox, submit, value: flow.values?.[0] ?? '' })
  const sent = await writesSince(sandbox, before)
  const accepted: Record<string, number> = {}
  for (const { name, status } of sent) if (status === 200) accepted[name] = (accepted[name] ?? 0) + 1
  assert.deepEqual(accepted, flow.writes)
  // A doubled call counts even where the broker has turned it down.
  assert.equal(sent.filter(({ status }) => status !== 200).length, refusedCalls)
  const spared = (met: Set<string>) => Object.keys(flow.writes).filter(call => !met.has(call))
  assert.deepEqual(spared(refused), [], 'never refused')
  assert.deepEqual(spared(pressedAgain), [], 'never under a second press')
}

async function writesSince(sandbox: Sandbox, before: number) {
  const sent = (await sandbox.requests('')).slice(before).filter(({ method, path }) => isWriting(method, path))
  return sent.map(({ method, path, status, body }) => ({
    name: nameOf(method, path),
    status,
    text: JSON.stringify(body),
  }))
}

/** Nothing was made twice, and the last word is the value that the user saw last. */
async function checkBroker(sandbox: Sandbox, { makes, values = ['', ''] }: Flow, before: number, last: string) {
  const accepted = (await writesSince(sandbox, before)).filter(({ status }) => status === 200)
  const made = accepted.filter(({ name }) => makes.includes(name)).map(({ name, text }) => `${name} ${text}`)
  assert.deepEqual(made, [...new Set(made)], 'the broker did the same thing twice')
  const told = accepted.filter(({ text }) => values.some(value => value && text?.includes(value))).at(-1)
  assert.ok(!told || told.text.includes(last), `the user confirmed ${last} at last, and the broker holds ${told?.text}`)
}

/** The first answer to each call never comes, or too late; then the user presses again. */
async function loseAnswers({ page, sandbox, flow }: Given, isLate: boolean) {
  await page.clock.install()
  const met = new Set<string>()
  const submit: Submit = async (button, outcome, { again = button, retrace, renew } = {}) => {
    /** A second upload that came now would take the fault of the first. */
    let isLosing = false
    const { waiting, end } = await intercept(page, sandbox, request => !isLosing && met.has(describe(request).step))
    const { press } = presser()
    const isThere = () => outcome.first().isVisible()
    const busy = page.locator('[aria-busy=true]:visible, [role=progressbar]:visible')
    /** Until a call has gone out, the outcome shows, or the app has nothing more to do. */
    const settle = async () => {
      const limit = Date.now() + 45_000
      for (let calm = 0; calm < 20 && !waiting.length && !(await isThere()); await pause(50)) {
        calm = (await busy.count()) ? 0 : calm + 1
        assert.ok(Date.now() < limit, `After a press on ${button} the app stays busy`)
      }
    }
    await button.waitFor()
    await press(button)
    await settle()
    for (let presses = 0; waiting.length || !(await isThere()); await settle()) {
      // Calls that go side by side share their fate; one may have been given up with the last.
      const out = waiting.splice(0).filter(route => !route.request().failure())
      if (out.length) {
        const calls = out.map(route => describe(route.request()))
        for (const { step } of calls) met.add(step)
        presses = 0
        const names = calls.map(({ call }) => call)
        const goOn = () => Promise.all(out.map(route => route.continue()))
        if (isLate) await answerLate(page, sandbox, names, goOn)
        else {
          isLosing = true
          const failed = out.map(route => page.waitForEvent('requestfailed', request => request === route.request()))
          for (const call of names) await sandbox.fault({ call, kind: 'lose' })
          await goOn()
          await Promise.all(failed)
          isLosing = false
        }
        continue
      }
      presses++
      assert.ok(presses < 4, `${[...met].at(-1)} was done; more presses on ${again} don't lead to ${outcome}`)
      if (presses === 2) await renew?.()
      if (!(await again.isVisible())) await retrace?.()
      await press(again)
    }
    await end()
  }
  const { length: before } = await sandbox.requests('')
  const value = flow.values?.[0] ?? ''
  await flow.walk({ page, sandbox, submit, value })
  await checkBroker(sandbox, flow, before, value)
  assert.ok(met.size, 'no answer was lost')
}

class Left extends Error {}

/** Goes back while the answer is out, submits another value, and gets the first answer in the middle of that. */
async function leaveMidway({ page, sandbox, flow }: Given) {
  const [first, second] = flow.values ?? ['', '']
  const leftAt = flow.leftAt ?? Object.keys(flow.writes).at(-1)
  let pressed = ''
  const leave: Submit = async (button, outcome) => {
    const { waiting, end } = await intercept(page, sandbox)
    const { press } = presser()
    await press(button)
    while (!(await outcome.first().isVisible())) {
      await pause(30)
      const route = waiting.shift()
      if (!route) continue
      const { call, name } = describe(route.request())
      if (name !== leftAt) {
        await route.continue()
        continue
      }
      await sandbox.fault({ call, kind: 'hold' })
      await route.continue()
      await untilHeld(sandbox)
      pressed = String(button)
      await end()
      throw new Left()
    }
    await end()
  }
  const { length: before } = await sandbox.requests('')
  await flow.walk({ page, sandbox, submit: leave, value: first }).catch(error => {
    if (!(error instanceof Left)) throw error
  })
  assert.ok(pressed, `${leftAt} was never sent`)
  const screens = () => page.evaluate(() => openScreens().join())
  const isCovered = () => page.locator('[role=progressbar]:visible').count()
  for (let presses = 0; (await screens()) !== 'MAIN'; presses++) {
    // Where the overlay keeps the user from leaving, there is nothing to leave.
    if (presses > 2 && (await isCovered())) return void (await sandbox.order('/sandbox/release'))
    assert.ok(presses < 12, `Back doesn't lead out of ${await screens()}`)
    await page.evaluate(() => history.back())
    await pause(400)
  }

  let isReleased = false
  const submit: Submit = async (button, outcome) => {
    await button.waitFor()
    if (String(button) === pressed && !isReleased) {
      isReleased = true
      const seen = async () => [await screens(), await entries(page)]
      await untilQuiet(page, 1) // what the form still loads may fill its fields
      const now = await seen()
      await sandbox.order('/sandbox/release')
      await pause(1000)
      assert.deepEqual(await seen(), now, 'the end of the run that was left changes the screen')
    }
    // A toast may still tell of the first value.
    await outcome.first().waitFor({ state: 'hidden' })
    await button.click()
    await outcome.first().waitFor()
  }
  await flow.walk({ page, sandbox, submit, value: second })
  assert.ok(isReleased, `the second time there was no ${pressed}`)
  await checkBroker(sandbox, flow, before, second)
}

const ways: Record<Column, (given: Given) => Promise<void>> = {
  refused: refuseThenSlow,
  lost: given => loseAnswers(given, false),
  late: given => loseAnswers(given, true),
  left: leaveMidway,
}

export function testFlows(flows: Record<string, Flow>) {
  for (const [name, flow] of Object.entries(flows)) {
    const { writes, makes, values, leftAt, isOpen, prepare, walk, ...options } = flow
    for (const column of Object.keys(columns) as Column[]) {
      if (column === 'left' && !values) continue
      browserTest(`${name}: ${columns[column]}`, { ...options, timeout: 240_000 }, async given => {
        await prepare?.(given.page)
        await ways[column]({ ...given, flow })
      })
    }
  }
}
