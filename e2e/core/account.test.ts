/*
 * Checks that the app recovers when the back end answers nonsense or refuses its tokens. The first
 * test spoils the start-up calls in four ways and waits for the account to return. The second has
 * one call at a time refused as expired and counts the log-ins that follow.
 */
import assert from 'node:assert/strict'
import { browserTest } from '../harness'

const calls = [
  'POST /api/acs/login',
  'GET /api/cs/client/overview',
  'GET /api/acs/info',
  'GET /api/acs/user/permission',
  'GET /api/as/app/client',
  'GET /api/cs/client/:id',
  'GET /api/ss/company/details/:id',
  'POST /app/app-api/auth/generate',
]
/**
 * The first is the hardest to notice: its body claims success, but the list holds null.
 */
const faults = [
  { kind: 'reply' as const, body: { status: 200, data: [null] } },
  { kind: 'reply' as const, status: 500, body: { status: 'error', rtnCode: null } },
  { kind: 'page' as const },
  { kind: 'drop' as const },
]

browserTest(
  'an account is there as soon as the back end makes sense again',
  { user: 'alice@korvel.test' },
  async ({ page, sandbox }) => {
    const openTrade = () => page.getByRole('tab', { name: 'Trade', exact: true }).click()
    const account = page.getByText('210001')
    await openTrade()
    await account.waitFor()
    for (const fault of faults) {
      // All the calls get the same fault before the reload, so the app meets it wherever it
      // begins.
      for (const call of calls) await sandbox.fault({ call, ...fault })
      await page.reload()
      await openTrade()
      // The overview is asked for again, then the user. Without a new network that takes ten seconds each, and one that
      // comes too soon ends what is under way.
      for (let ms = 700; !(await account.isVisible()); ms *= 1.5) {
        // The pauses grow by half, 700, 1050, 1575 ms and so on, so that a slow recovery finally
        // gets time to finish between two changes of network.
        await page.waitForTimeout(ms)
        await page.context().setOffline(true)
        await page.context().setOffline(false)
      }
      // A digit beside the symbol shows that prices arrive again too.
      await page.getByRole('button', { name: /XAUUSD .*\d/ }).waitFor()
    }
  },
)

browserTest(
  'a service that refuses every new token as expired is asked now and then, and logs nobody out',
  { user: 'alice@korvel.test' },
  async ({ page, sandbox }) => {
    const refused = [
      'POST /app/app-api/app/mem-setting',
      'GET /api/as/sub-acc-open/stage',
      'GET /api/cs/client/overview',
      'GET /api/acs/info',
    ]
    const home = page.getByRole('tab', { name: 'Home', exact: true })
    await home.waitFor()
    for (const call of refused) {
      // Ends the previous call's endless refusal, so that one call is refused at a time.
      await sandbox.endFaults()
      await sandbox.fault({ call, kind: 'refuse', status: 401, rtnCode: 'ACS-003', times: Number.MAX_VALUE })
      // The record runs on across reloads, so the count before this one is subtracted.
      const before = await sandbox.requests('POST /api/acs/login')
      await page.reload()
      await home.waitFor()
      await page.waitForTimeout(3000)
      const renewals = (await sandbox.requests('POST /api/acs/login')).length - before.length
      assert.ok(renewals < 6, `${call}: ${renewals} renewals`)
    }
    await sandbox.endFaults()
    await page.getByRole('tab', { name: 'Trade', exact: true }).click()
    await page.getByText('210001').waitFor()
    await page.getByRole('button', { name: /XAUUSD .*\d/ }).waitFor()
  },
)
