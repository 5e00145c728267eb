import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import type { Sandbox } from './harness'

/** The time after which the app gives a request up. */
const TIMEOUT_MS = 15_000

/** Ends the page's timers as if so much time had passed; then it is the same time again as at the sandbox. */
export async function leap(page: Page, ms: number) {
  await page.clock.fastForward(ms)
  await page.clock.setSystemTime(Date.now())
}

/**
 * Does what sends these calls. The broker plays its part, but its answers come after the app has given up; for that the
 * page's clock leaps: `answerLate(page, sandbox, ['POST /api/as/crypto-wallet'], () => button(page, 'Submit').click())`.
 */
export async function answerLate(page: Page, sandbox: Sandbox, calls: string[], send: () => Promise<unknown>) {
  await page.clock.install()
  for (const call of calls) await sandbox.fault({ call, kind: 'hold' })
  await send()
  const limit = Date.now() + 30_000
  while (((await sandbox.read('/sandbox/held')) as string[]).length < calls.length) {
    assert.ok(Date.now() < limit, `the broker never got ${calls}`)
    await page.waitForTimeout(50)
  }
  await leap(page, TIMEOUT_MS)
  await sandbox.order('/sandbox/release')
}
