import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { pause } from '../src/core/util/pause'
import type { Sandbox } from './harness'

/** The time after which the app gives a request up. */
const TIMEOUT_MS = 15_000

/** Ends the page's timers as if so much time had passed; then it is the same time again as at the sandbox. */
export async function leap(page: Page, ms: number) {
  await page.clock.fastForward(ms)
  await page.clock.setSystemTime(Date.now())
}

/** Waits until the broker has done its part of so many calls and holds their answers. */
export async function untilHeld(sandbox: Sandbox, count = 1) {
  const held = async () => (await sandbox.read('/sandbox/held')) as string[]
  for (const limit = Date.now() + 30_000; (await held()).length < count; await pause(50))
    assert.ok(Date.now() < limit, `of ${count} calls the broker has got only ${await held()}`)
}

/**
 * Does what sends these calls. The broker plays its part, but its answers come after the app has given up; for that the
 * page's clock leaps: `answerLate(page, sandbox, ['POST /api/as/crypto-wallet'], () => button(page, 'Submit').click())`.
 */
export async function answerLate(page: Page, sandbox: Sandbox, calls: string[], send: () => Promise<unknown>) {
  await page.clock.install()
  for (const call of calls) await sandbox.fault({ call, kind: 'hold' })
  await send()
  await untilHeld(sandbox, calls.length)
  await leap(page, TIMEOUT_MS)
  await sandbox.order('/sandbox/release')
}
