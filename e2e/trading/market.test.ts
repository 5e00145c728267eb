/*
 * Drives the market list in a real browser against a sandbox whose prices the test can set. The
 * first test goes from the list to a symbol's screen and back, counting text changes in a
 * page-wide variable to show that a covered list rests and then wakes. The other two check which
 * screens lie open, bottom first, after a search and after a guest's way to the log-in.
 */
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { browserTest } from '../harness'

declare global {
  /** How often a text in the market's rows has changed. */
  var changes: number
}

const stored = { IS_FIRST_TIME_DISPLAY_TRADE_MODE: '1' }
const user = 'alice@korvel.test'
const tab = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const row = (page: Page, code: string) =>
  page.getByRole('button').filter({ has: page.getByText(code, { exact: true }) })
const codes = (page: Page) =>
  page
    .getByRole('button')
    .getByText(/^[A-Z]{6}(\.ECN)?$/)
    .allTextContents()

browserTest('watches the market, and stars a symbol on its own screen', { user, stored }, async ({ page, sandbox }) => {
  await page.getByRole('tab', { name: 'Trade', exact: true }).click()
  await row(page, 'XAUUSD').waitFor()
  assert.equal(await row(page, 'GBPUSD').count(), 0) // the favourites come first

  await tab(page, 'Forex').click()
  await sandbox.order('/sandbox/price', { symbol: 'GBPUSD-', bid: 1.3, stands: true })
  const pound = row(page, 'GBPUSD').last()
  // The row shows bid, ask and spread. With the bid at 1.30000 and the ask at 1.30015 the gap is
  // 0.00015, written as 15 points of the fifth decimal.
  await pound.getByText('1.30000').waitFor()
  await pound.getByText('1.30015').waitFor()
  await pound.getByText('15', { exact: true }).waitFor()

  // While another screen covers the list, no quote costs anything there.
  await pound.evaluate(element => {
    globalThis.changes = 0
    const list = element.parentElement?.parentElement?.parentElement
    if (!list) throw new Error('the row stands in no list')
    new MutationObserver(({ length }) => (changes += length)).observe(list, { characterData: true, subtree: true })
  })
  // The counter must have moved once, or an observer on the wrong element would let the later
  // comparison pass with nothing counted.
  await page.waitForFunction(() => changes > 0)
  await pound.click()
  const star = page.getByRole('checkbox', { name: 'Favorites GBPUSD-' })
  await star.waitFor()
  await page.waitForTimeout(500) // a quote may have come in the moment of the press
  const before = await page.evaluate(() => changes)
  await star.click()
  await page.waitForTimeout(4000) // longer than the gateway rests between two rounds of quotes
  assert.equal(await page.evaluate(() => changes), before)
  assert.ok(await star.isChecked())

  await page.getByRole('button', { name: 'Back' }).last().click()
  // The same observer counts again after the return, so the list had only paused and its element
  // wasn't replaced.
  await page.waitForFunction(last => changes > last, before)
  await tab(page, 'Favorites').click()
  await row(page, 'GBPUSD').first().waitFor()
  // GBPUSD was starred last, yet stands second, so a new star isn't simply appended.
  assert.deepEqual((await codes(page)).slice(0, 3), ['EURUSD', 'GBPUSD', 'USDJPY']) // as the gateway lists them
})

browserTest('finds a symbol from the order form and opens it above the tabs', { user, stored }, async ({ page }) => {
  await page.getByRole('tab', { name: 'Home' }).waitFor()
  await page.evaluate(() => openScreen('PLACE_ORDER', { symbol: 'EURUSD-', orderType: 'market' }))
  await page
    .getByRole('button', { name: /^Trading Pair/ })
    .first()
    .click()
  await page.getByPlaceholder('Enter Trading Instrument Name').fill('tesl')
  await tab(page, 'US Stocks').last().click()
  // "tesl" isn't part of the code TSLA, so the search has to match more than codes.
  await page.getByRole('button', { name: /TSLA/ }).click()
  await page.getByRole('button', { name: /\d Buy$/ }).waitFor()
  // The order form must be gone from the stack, not merely covered by the symbol's screen.
  assert.deepEqual(await page.evaluate(() => openScreens()), ['MAIN', 'TRADE_DETAIL'])
})

browserTest('a guest who wants to trade is led to the log-in, and back to the tabs', {}, async ({ page }) => {
  await page.getByRole('tab', { name: 'Trade', exact: true }).click()
  await page.getByText('Please log in to trade.').waitFor()
  await page.getByRole('button', { name: 'Login', exact: true }).click()
  await page.waitForFunction(() => openScreens().join() === 'MAIN,AUTH')
  await page.evaluate(() => history.back())
  await page.getByRole('tab', { name: 'Home' }).waitFor()
})
