/*
 * Checks the frame around the screens in a browser: tabs, the back button, sheets, the error page,
 * a forced update and scripts that fail to load. Tests steer the app through `openScreen` and
 * compare the stack that `openScreens` returns, MAIN at the bottom. Where a start has to go wrong,
 * the fault or setting is placed first and the page is reloaded to meet it. Waits on roles and
 * counts come before the checks that do not wait themselves.
 */
import assert from 'node:assert/strict'
import { browserTest } from '../harness'

const home = { name: 'Home' }

browserTest('a guest moves around, and the address tells nothing of it', {}, async ({ page, sandbox }) => {
  await page.getByRole('tab', home).waitFor()
  await page.getByRole('tab', { name: 'My' }).press('Space')
  await page.getByRole('tab', { name: 'My', selected: true }).waitFor()
  // A recognisable parameter, so that a leak into the address, title or history state would break
  // the comparison below.
  await page.evaluate(() => openScreen('UPDATE_PASSWORD', { token: 'secret' }))
  await page.evaluate(() => openScreen('CONTACT_US'))
  assert.deepEqual(await page.evaluate(() => openScreens()), ['MAIN', 'UPDATE_PASSWORD', 'CONTACT_US'])
  const told = await page.evaluate(() => [location.href, document.title, JSON.stringify(history.state)])
  assert.deepEqual(told, [`${sandbox.url}/`, 'Quillmark', '"above"'])

  // The browser's back button closes screen after screen, then leads to the first tab.
  for (const left of [2, 1]) {
    await page.evaluate(() => history.back())
    // Going back takes effect later than the call returns, so the stack is polled until it has
    // shrunk to 2 and then to 1.
    await page.waitForFunction(count => openScreens().length === count, left)
  }
  // No screen is left to close above MAIN, so this step leads from the My tab to Home while the
  // address stays the same.
  await page.evaluate(() => history.back())
  await page.getByRole('tab', { ...home, selected: true }).waitFor()
  assert.equal(page.url(), `${sandbox.url}/`)

  await page.evaluate(() => openScreen('CONTACT_US'))
  await page.reload()
  await page.getByRole('tab', home).waitFor()
  // The reload empties the stack down to MAIN; CONTACT_US is not opened again.
  assert.deepEqual(await page.evaluate(() => openScreens()), ['MAIN'])
})

browserTest("a sheet gets the browser's back button before the screen below it", {}, async ({ page }) => {
  await page.getByRole('tab', home).waitFor()
  await page.evaluate(() => openScreen('AUTH'))
  const sheet = page.getByRole('dialog')
  // The closing action is the only difference between the rounds: Escape first, then the browser's
  // back button. Each must leave AUTH open.
  for (const close of [() => page.keyboard.press('Escape'), () => page.evaluate(() => history.back())]) {
    await page.getByRole('button', { name: /^Select your region/ }).click()
    await sheet.waitFor()
    await close()
    await sheet.waitFor({ state: 'detached' })
    assert.deepEqual(await page.evaluate(() => openScreens()), ['MAIN', 'AUTH'])
  }

  // A guest's reminder to log in has no button that leads back.
  await page.evaluate(() => openScreen('TRADE_DETAIL', { symbol: 'EURUSD-' }))
  await page.getByRole('alertdialog').waitFor()
  await page.evaluate(() => history.back())
  await page.getByRole('tab', { ...home, selected: true }).waitFor()
  // Asked after the tab is selected, because `count()` reports the present moment and would not
  // wait for the reminder to go.
  assert.equal(await page.getByRole('alertdialog').count(), 0)
})

browserTest('without a back end there is another try', {}, async ({ page, sandbox }) => {
  await page.getByRole('tab', home).waitFor() // or the first start would take the fault
  // Two refusals are meant for the reload and for the first retry, so that the second retry gets
  // an answer.
  await sandbox.fault({ call: 'GET /app/app-api/app/domain', kind: 'refuse', status: 503, times: 2 })
  await page.reload()
  const retry = page.getByRole('button', { name: 'Retry' })
  await retry.click()
  await page.getByRole('button', { name: 'Contact Support' }).waitFor()
  await page.waitForTimeout(1000)
  await retry.click()
  await page.getByRole('tab', home).waitFor()
  assert.equal(await retry.count(), 0)
})

browserTest(
  'a forced update holds everybody, and its button fetches the new version',
  {},
  async ({ page, sandbox }) => {
    await sandbox.order('/sandbox/settings', { version: { force: true } })
    await page.reload()
    const update = page.getByRole('button', { name: 'Update Now' })
    // The wait for `load` is set up before the click; started afterwards, it could miss a quick
    // reload and hang.
    await Promise.all([page.waitForEvent('load'), update.click()])
    // The sandbox still orders the update after the reload, so the notice has to come back.
    await update.waitFor()
    await page.keyboard.press('Escape')
    // Leaves time for Escape to do something, so that the next check does not pass merely by being
    // early.
    await page.waitForTimeout(500)
    assert.ok(await update.isVisible())
    assert.equal(await page.getByRole('tab').count(), 0)
  },
)

browserTest('a screen whose scripts do not come can be tried again', {}, async ({ page }) => {
  // That which all screens share, and its own.
  for (const script of [/__common-/, /CompanyInfo-/]) {
    // Blocking starts before the reload and ends before the retry. The tabs must appear in
    // between, which shows that the missing script harms the opened screen and not the start.
    await page.route(script, route => route.abort())
    await page.reload()
    await page.getByRole('tab', home).waitFor()
    await page.evaluate(() => openScreen('COMPANY_INFO'))
    const retry = page.getByRole('button', { name: 'Retry' })
    await retry.waitFor()
    await page.unroute(script)
    await retry.click()
    await retry.waitFor({ state: 'detached' })
    // The retry repairs the screen in its place: COMPANY_INFO is still the one above MAIN, and not
    // opened twice.
    assert.deepEqual(await page.evaluate(() => openScreens()), ['MAIN', 'COMPANY_INFO'])
  }
})
