/*
 * Drives the app's shell in a browser: tabs and the back button, sheets, failed starts, a forced
 * update, scripts that do not load, and the routes of the stack. The tests call `openScreen`
 * inside the page and read the stack with `openScreens`, which lists the lowest screen first.
 * Faults come from the sandbox or from the browser's own routing, and a reload after setting them
 * makes the app start under them. The last test walks `stackScreens` with parameters from `given`,
 * or from `records` where a route has no entry.
 */
import assert from 'node:assert/strict'
import type { RouteParams, ScreenName } from '../src/core/routes'
import { stackScreens } from '../src/shell/screens'
import { browserTest } from './harness'

const home = { name: 'Home' }

browserTest('a guest moves around, and the address tells nothing of it', {}, async ({ page, sandbox }) => {
  await page.getByRole('tab', home).waitFor()
  // Space instead of a click shows that the tab also answers to the keyboard.
  await page.getByRole('tab', { name: 'My' }).press('Space')
  await page.getByRole('tab', { name: 'My', selected: true }).waitFor()
  // The token is there to be looked for: if parameters were written into the address, the title or
  // the history state, the comparison of `told` would fail.
  await page.evaluate(() => openScreen('UPDATE_PASSWORD', { token: 'secret' }))
  await page.evaluate(() => openScreen('CONTACT_US'))
  assert.deepEqual(await page.evaluate(() => openScreens()), ['MAIN', 'UPDATE_PASSWORD', 'CONTACT_US'])
  const told = await page.evaluate(() => [location.href, document.title, JSON.stringify(history.state)])
  // The state is the plain string `above`, and `JSON.stringify` puts the inner quotes around it.
  assert.deepEqual(told, [`${sandbox.url}/`, 'Quillmark', '"above"'])

  // The browser's back button closes screen after screen, then leads to the first tab.
  for (const left of [2, 1]) {
    await page.evaluate(() => history.back())
    // `history.back()` returns before the navigation has happened, so each step waits for its
    // count: three screens become 2, then 1. Without the wait the second step could run into the
    // first.
    await page.waitForFunction(count => openScreens().length === count, left)
  }
  // Only MAIN is left now, with the My tab selected, so this step changes the tab and not the
  // number of screens.
  await page.evaluate(() => history.back())
  await page.getByRole('tab', { ...home, selected: true }).waitFor()
  assert.equal(page.url(), `${sandbox.url}/`)

  // Open screens do not outlive a reload: CONTACT_US is gone afterwards and the stack starts again
  // at MAIN.
  await page.evaluate(() => openScreen('CONTACT_US'))
  await page.reload()
  await page.getByRole('tab', home).waitFor()
  assert.deepEqual(await page.evaluate(() => openScreens()), ['MAIN'])
})

browserTest("a sheet gets the browser's back button before the screen below it", {}, async ({ page }) => {
  await page.getByRole('tab', home).waitFor()
  await page.evaluate(() => openScreen('AUTH'))
  const sheet = page.getByRole('dialog')
  // Both ways of closing run over the same AUTH screen, so the sheet is opened anew in each round.
  // The unchanged stack at the end of a round shows that only the sheet was closed.
  for (const close of [() => page.keyboard.press('Escape'), () => page.evaluate(() => history.back())]) {
    await page.getByRole('button', { name: /^Select your region/ }).click()
    await sheet.waitFor()
    await close()
    // Waiting for the sheet to leave the page keeps the next round from taking the old one for its
    // own.
    await sheet.waitFor({ state: 'detached' })
    assert.deepEqual(await page.evaluate(() => openScreens()), ['MAIN', 'AUTH'])
  }

  // A guest's reminder to log in has no button that leads back.
  await page.evaluate(() => openScreen('TRADE_DETAIL', { symbol: 'EURUSD-' }))
  await page.getByRole('alertdialog').waitFor()
  await page.evaluate(() => history.back())
  await page.getByRole('tab', { ...home, selected: true }).waitFor()
  // `count()` does not wait, so it is asked only after the selected tab has shown that the step
  // back is done.
  assert.equal(await page.getByRole('alertdialog').count(), 0)
})

browserTest('without a back end there is another try', { timeout: 90_000 }, async ({ page, sandbox }) => {
  await sandbox.fault({ call: 'GET /app/app-api/app/domain', kind: 'refuse', status: 503, times: 2 })
  await page.reload()
  const retry = page.getByRole('button', { name: 'Retry' })
  // This first retry is expected to fail as well; the error page is awaited again, and the second
  // retry is the one that reaches the tabs.
  await retry.click()
  await page.getByRole('button', { name: 'Contact Support' }).waitFor()
  await page.waitForTimeout(1000)
  await retry.click()
  await page.getByRole('tab', home).waitFor()
  assert.equal(await retry.count(), 0)
})

browserTest('a forced update holds everybody', {}, async ({ page, sandbox }) => {
  await sandbox.order('/sandbox/settings', { version: { force: true } })
  await page.reload()
  const update = page.getByRole('button', { name: 'Update Now' })
  await update.click()
  await page.keyboard.press('Escape')
  // Half a second gives Escape time to have an effect. Checked at once, the button could still be
  // visible although it was about to go.
  await page.waitForTimeout(500)
  assert.ok(await update.isVisible())
  // The tabs must be absent altogether, so nobody can get at the app behind the notice.
  assert.equal(await page.getByRole('tab').count(), 0)
})

browserTest('a screen whose scripts do not come can be tried again', {}, async ({ page }) => {
  // That which all screens share, and its own.
  for (const script of [/__common-/, /CompanyInfo-/]) {
    // The route is set before the reload so that the script is not already loaded. The tabs still
    // have to appear: the failure may show only once the screen is opened.
    await page.route(script, route => route.abort())
    await page.reload()
    await page.getByRole('tab', home).waitFor()
    await page.evaluate(() => openScreen('COMPANY_INFO'))
    const retry = page.getByRole('button', { name: 'Retry' })
    await retry.waitFor()
    // The block must be lifted before the retry, or the new request would be aborted like the
    // first.
    await page.unroute(script)
    await retry.click()
    await retry.waitFor({ state: 'detached' })
    assert.deepEqual(await page.evaluate(() => openScreens()), ['MAIN', 'COMPANY_INFO'])
  }
})

// What the screens need to know. Those without an entry get empty records.
const trade = {
  ticket: 1,
  symbol: 'EURUSD-',
  cmd: 'B',
  openTime: '2026-07-01T10:00:00Z',
  openPrice: 1.08,
  closePrice: 1.09,
}
const records = { data: {}, provider: {}, offer: {}, strategy: {}, subscription: {} }
/**
 * `Partial` lets an entry leave out parameters that its screen can be drawn without, while the
 * names and types of those given are still checked.
 */
const given: { [Name in ScreenName]?: Partial<RouteParams[Name]> } = {
  TRADE_DETAIL: { symbol: 'EURUSD-' },
  TRADE_DETAIL_LANDSCAPE: { symbol: 'EURUSD-', isLandscapeModeOn: true },
  PLACE_ORDER: { symbol: 'EURUSD-', orderType: 'market' },
  OPEN_POSITION_DETAIL: { symbol: 'EURUSD-', orderId: 1 },
  ORDER_DETAIL: { symbol: 'EURUSD-', orderId: 1 },
  TRADE_HISTORY_DETAIL: { data: { ...trade, volume: 0.1, profit: 100, swaps: 0, commission: -1 } },
  WEBVIEW_PAGE: { url: '', title: 'A page', content: '<p>Hello</p>' },
  MESSAGE_DETAIL: { id: 31 },
  LOGIN_SELECT_COMPANY: { companyList: [{ companyId: 10, companyName: 'Korvel' }] },
  CONTRACT_DETAILS: { id: 1, name: 'Euro', symbol: 'EURUSD-' },
  SWITCH_TRDE_ACCOUNT_STEP1: { switchMode: 'CLIENT' },
}

browserTest('every route opens its screen', { user: 'alice@korvel.test', timeout: 120_000 }, async ({ page }) => {
  await page.getByRole('tab', home).waitFor()
  const broken: string[] = []
  for (const name of Object.keys(stackScreens) as ScreenName[]) {
    // `as const` makes the pair a tuple, so that `screen` and `params` keep their own types inside
    // the page.
    await page.evaluate(([screen, params]) => openScreen(screen, params), [name, given[name] ?? records] as const)
    await page.waitForTimeout(100)
    const inFront = await page.evaluate(() => openScreens().at(-1))
    // A failure is noted and the walk goes on. For example, `PLACE_ORDER: MAIN` would mean that
    // MAIN was still in front after PLACE_ORDER was opened.
    if (inFront !== name) broken.push(`${name}: ${inFront ?? 'the app could not be drawn'}`)
    // An empty stack gives undefined for `at(-1)`, which means that the app itself is not drawn.
    // Retry has to bring it back first, or the routes that follow would fail along with this one.
    if (!inFront) await page.getByRole('button', { name: 'Retry' }).click()
    if (!inFront) await page.getByRole('tab', home).waitFor()
    else await page.evaluate(() => openScreen('MAIN'))
  }
  assert.deepEqual(broken, [], 'each screen shows, given what it needs (see above)')
})
