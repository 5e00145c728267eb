// The same browser with the app in two windows.
import assert from 'node:assert/strict'
import { isDeepStrictEqual } from 'node:util'
import type { Page } from 'playwright-core'
import { browserTest, type Sandbox } from '../harness'
import { button, logInButton, logInsOf, openLogin, seeProfile, typeContact, typePassword } from '../logIn'
import { openProfile, pickAccount, shown } from '../profile'
import { bookOf } from '../trader'

/**
 * Runs the app in two pages of one browser context and checks what passes between them: a log-out
 * and log-in, a renewed token, and a change of the selected account, which an open order form must
 * not follow. The last two tests make a page believe it was hidden for three minutes, then poll
 * the sandbox's list of requests until the page has reacted.
 */
const user = 'alice@korvel.test'

/**
 * A page of the same context shares localStorage with the first, which makes it a second window
 * and not a second browser.
 */
async function openWindow(page: Page, sandbox: Sandbox) {
  const other = await page.context().newPage()
  await other.goto(sandbox.url)
  await openProfile(other)
  return other
}

/** The page believes that it was out of sight for so long; timers go on from there. */
async function lookAwayFor(page: Page, ms: number) {
  const show = (state: string) =>
    page.evaluate(visibility => {
      // The browser's own `visibilityState` can't be assigned, so a property is laid over it;
      // `configurable` lets the second call redefine it from 'hidden' to 'visible'.
      Object.defineProperty(document, 'visibilityState', { value: visibility, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, state)
  // Comes before the page is hidden, so that the moment of hiding is measured on the clock that is
  // then moved on.
  await page.clock.install()
  await show('hidden')
  await page.clock.fastForward(ms)
  await show('visible')
  // Brings the page's date back to real time, or it would stay `ms` ahead of the sandbox; this
  // fires no timers.
  await page.clock.setSystemTime(Date.now())
}

browserTest('who logs out and in, does so in every window', { user }, async ({ page, sandbox }) => {
  const other = await openWindow(page, sandbox)
  await page.evaluate(() => openScreen('PERSONAL_INFO'))
  await shown(page, user).waitFor()

  await button(other, 'Logout').click()
  await button(other, 'Log Out').click()
  await button(page, 'Login').waitFor()
  // The count includes hidden elements, so the address must be gone from the document and not
  // merely covered.
  assert.equal(await page.getByText(user).count(), 0)

  await openLogin(page)
  await openLogin(other)
  await typeContact(other, 'kenji@korvel.test')
  await typePassword(other, (await logInsOf(sandbox)).password)
  await logInButton(other).click()
  await seeProfile(other)
  await page.waitForFunction(() => openScreens().join() === 'MAIN') // the form has nothing to ask any more
  await openProfile(page)
  await shown(page, '210021').waitFor()

  // A reload drops what the window held in memory, so the new session has to be found again from
  // what was stored.
  await other.reload()
  await openProfile(other)
  await shown(other, '210021').waitFor()
})

browserTest('a session that one window has renewed goes on in the other', { user }, async ({ page, sandbox }) => {
  const other = await openWindow(page, sandbox)
  await openProfile(page)
  const token = () =>
    page.evaluate(() => readStores().flatMap(({ now }) => ('accessToken' in now ? now.accessToken : [])))
  const before = await token()
  await sandbox.order('/sandbox/expire', { userId: 1 })
  const logIns = () => sandbox.requests('POST /api/acs/login')
  // Counted before the other window wakes, so that the loop can tell its renewal from earlier
  // log-ins.
  const { length } = await logIns()
  await lookAwayFor(other, 180_000)
  while ((await logIns()).length === length) await page.waitForTimeout(100)
  // The loop above waits for the log-in to reach the sandbox, this one for the new token to reach
  // the window that was left alone.
  while (isDeepStrictEqual(await token(), before)) await page.waitForTimeout(100)
  // Waiting starts together with the opening of the screen; begun afterwards, it could miss a
  // quick answer.
  const [answer] = await Promise.all([
    page.waitForResponse(/\/api\/crs\/messenger\//),
    page.evaluate(() => openScreen('MESSAGE_CENTER')),
  ])
  assert.equal(answer.status(), 200) // with the token before, both windows would be logged out
})

browserTest('an order goes to the account that its form was opened for', { user }, async ({ page, sandbox }) => {
  await openProfile(page)
  await shown(page, '210001').waitFor()
  // The form opens while 210001 is selected; only then does the other window move the shared
  // selection to 510001.
  await page.evaluate(() =>
    openScreen('PLACE_ORDER', { symbol: 'EURUSD-', orderType: 'market', selectedAction: 'ask' }),
  )
  const other = await openWindow(page, sandbox)
  await pickAccount(other, '510001')
  await other.waitForFunction(() => localStorage.SELECTED_TRADE_ACCOUNT === '510001')

  const loads = () => sandbox.requests('GET /api/cs/client/overview')
  const { length } = await loads()
  await lookAwayFor(page, 180_000)
  while ((await loads()).length === length) await page.waitForTimeout(100)
  await page.waitForTimeout(2000) // the rest of the load, and another account's log-in
  await page.getByRole('textbox', { name: 'Lot Size (Lots)' }).first().fill('0.37')
  await button(page, 'Place Order').first().click()
  await page.getByText('Order placed successfully.').waitFor()
  const lotsOf = async (account: string) => (await bookOf(sandbox, account)).positions.map(({ roundLot }) => roundLot)
  // The odd size 0.37 marks this order among positions the accounts may already hold: present in
  // 210001, absent from 510001.
  assert.deepEqual([(await lotsOf('210001')).includes(0.37), (await lotsOf('510001')).includes(0.37)], [true, false])
})
