/*
 * Starts the app under bad conditions and checks that it reaches the Home tab in the end, by a
 * retry or by itself. Most tests let a first start succeed or set the sandbox up, then reload so
 * that the start under test meets the fault. The sandbox delays, refuses, damages or loses
 * answers, while lost scripts are made by aborting requests in the browser. `endFaults` marks the
 * moment from which a new try may succeed.
 */
import { browserTest } from '../harness'

browserTest(
  'a back end that answers too late leads to the error page, and its retry into the app',
  {},
  async ({ page, sandbox }) => {
    await page.getByRole('tab', { name: 'Home' }).waitFor() // or the first start would take the fault
    // Six seconds is meant to be longer than the app waits, so the start has to give up before the
    // answer comes.
    await sandbox.fault({ call: 'GET /app/app-api/app/domain', kind: 'delay', ms: 6000 })
    await page.reload()
    await page.getByText('Connection issue detected, please contact customer support').waitFor()
    await page.getByRole('button', { name: 'Retry' }).click()
    await page.getByRole('tab', { name: 'Home' }).waitFor()
  },
)

browserTest('a dead domain in the list is passed over', {}, async ({ page, sandbox }) => {
  // The dead domain stands first, so the start has to get past it to find the sandbox's own
  // address.
  await sandbox.order('/sandbox/settings', { domains: ['dead.korvel.test', sandbox.url] })
  await page.reload()
  await page.getByRole('tab', { name: 'Home' }).waitFor()
})

browserTest(
  'an answer that names no back end leads to the error page, and its retry into the app',
  {},
  async ({ page, sandbox }) => {
    for (const damage of ['no data', 'an empty list', 'lists of nothing'] as const) {
      // Fifty times is plenty for any tries the app makes by itself; the fault is ended by
      // `endFaults` and not by running out.
      await sandbox.fault({ call: 'GET /app/app-api/app/domain', kind: 'damage', damage, times: 50 })
      await page.reload()
      const retry = page.getByRole('button', { name: 'Retry' })
      await retry.waitFor()
      // The faults must end before the click, or the retry would be given the same damaged answer.
      await sandbox.endFaults()
      await retry.click()
      await page.getByRole('tab', { name: 'Home' }).waitFor()
    }
  },
)

browserTest('the start goes on by itself when the back end can be reached again', {}, async ({ page, sandbox }) => {
  await sandbox.fault({ call: 'GET /app/app-api/app/domain', kind: 'refuse', times: 50 })
  await page.reload()
  // Seeing the error page first proves that the start had failed. The button is not pressed, so
  // the Home tab can only come from a try of the app's own.
  await page.getByRole('button', { name: 'Retry' }).waitFor()
  await sandbox.endFaults()
  await page.getByRole('tab', { name: 'Home' }).waitFor()
})

browserTest('texts that get lost on their way are fetched again', {}, async ({ page }) => {
  await page.getByRole('tab', { name: 'Home' }).waitFor()
  // Finds the script by a text it contains, so the test need not know its file name. `Promise.all`
  // keeps the order of `scripts`, and the index found in `texts` therefore fits both lists.
  const script = await page.evaluate(async () => {
    const scripts = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js'))
    const texts = await Promise.all(scripts.map(async ({ name }) => (await fetch(name)).text()))
    return scripts[texts.findIndex(text => text.includes('Login to Start Live Trading'))]?.name ?? ''
  })
  // The first two requests for the script are aborted and later ones go through, so the start
  // succeeds only if the app asks again.
  await page.route(script, route => route.abort(), { times: 2 })
  await page.reload()
  await page.getByRole('tab', { name: 'Home' }).waitFor()
})

browserTest(
  'what gets no answer at the start comes later by itself: the announcement, the crypto wallets',
  { user: 'kenji@korvel.test' },
  async ({ page, sandbox }) => {
    const calls = ['GET /app/app-api/app/vr', 'GET /app/app-api/content/announcements']
    const announcement = page.getByText('Higher margins before the US interest-rate decision')
    // Shows that this user has the announcement at all, and that the first start is over before
    // the faults are set.
    await announcement.waitFor()
    for (const call of calls) await sandbox.fault({ call, kind: 'lose' })
    await page.reload()
    await page.getByRole('tab', { name: 'Home' }).waitFor()
    await announcement.waitFor()
    await page.evaluate(() => openScreen('BANK_INFO_LIST'))
    // `first()` is needed as the text may stand in several places, and a locator with several
    // matches would throw.
    await page.getByText('Crypto Wallet').first().waitFor()
  },
)
