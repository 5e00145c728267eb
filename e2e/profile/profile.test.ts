/*
 * Walks the profile tab as a user would: switching accounts, opening the client centre, applying
 * for an account, binding and deleting wallets and bank accounts, and changing settings. Each test
 * starts in an app of its own user and mostly presses through the helpers of `profile`. Where
 * something has to go wrong, the test first orders a fault from the sandbox, then checks both what
 * the screen says and what the app has kept or sent. Checks that don't wait, such as `count`, come
 * after a wait for the screen they read.
 */
import assert from 'node:assert/strict'
import { browserTest } from '../harness'
import { seeScreens } from '../identity'
import { untilHeld } from '../lateAnswer'
import { button } from '../logIn'
import { choose, fillBankAccount, fillWallet, openProfile, pickAccount, shown, switchTo } from '../profile'
import { untilQuiet } from '../visit'

const alice = 'alice@korvel.test'

browserTest('a user goes through live, demo and IB accounts', { user: 'carla@korvel.test' }, async ({ page }) => {
  await switchTo(page, '910003')
  await shown(page, 'Demo').last().waitFor()
  await button(page, 'Trading mode').last().click()
  await button(page, /^IB mode/).click()
  await button(page, /^600100/).click()
  // The tabs are redrawn for the IB account, which has no positions.
  await page.getByRole('tab', { name: 'Positions' }).waitFor({ state: 'detached' })
  await openProfile(page)
  await page.getByRole('group', { name: 'Equity (USD) 3,200' }).waitFor()
  // A profile not yet drawn would count 0 as well, so the equity has to be seen first.
  assert.equal(await button(page, 'Deposit').count(), 0)

  await button(page, 'IB mode').last().click()
  await button(page, /^Trading mode/).click()
  await button(page, /^230003/).click()
  await seeScreens(page, 'MAIN')
  await openProfile(page)
  // Only the form of the balance counts here, not its amount.
  await page.getByRole('group', { name: /^Balance \(USD\) [\d,]+/ }).waitFor()
  await shown(page, '230003').last().waitFor()
})

browserTest(
  'a refused trade token leaves the old account, with its positions',
  { user: alice },
  async ({ page, sandbox }) => {
    await openProfile(page)
    await page.getByRole('group', { name: 'Balance (USD) 25,000' }).waitFor()
    // The tab's whole text is kept, to be compared once the switch has failed.
    const positions = await page.getByRole('tab', { name: 'Positions' }).innerText()
    await sandbox.fault({ call: 'POST /:gateway/auth/gettoken', kind: 'refuse' })
    // The wait is set up before the press, or a quick answer could be missed.
    const refused = page.waitForResponse(/gettoken/)
    await pickAccount(page, '510001')
    await refused
    await button(page, /^210001 Currently Logged In/).waitFor()
    await button(page, 'Back').click()
    await page.getByRole('group', { name: 'Balance (USD) 25,000' }).waitFor()
    assert.equal(await page.getByRole('tab', { name: 'Positions' }).innerText(), positions)
    // The stored choice must still be the old account too, not just the one on the screen.
    assert.equal(await page.evaluate(() => localStorage.SELECTED_TRADE_ACCOUNT), '210001')
  },
)

browserTest(
  'a refused log-in brings the old account back, and the list stays open',
  { user: alice },
  async ({ page, sandbox }) => {
    await openProfile(page)
    await page.getByRole('group', { name: 'Balance (USD) 25,000' }).waitFor()
    // Here the fault lies in the gateway's log-in, a step after the token that the test above
    // refuses.
    await sandbox.order('/sandbox/gateway/fault', { on: 'RA01', rtnCode: 1010 })
    await pickAccount(page, '510001')
    await button(page, /^210001 Currently Logged In/).waitFor()
    assert.equal(await page.evaluate(() => localStorage.SELECTED_TRADE_ACCOUNT), '210001')
    // The list must still be open when all has settled, not just for a moment on the way.
    await untilQuiet(page)
    await seeScreens(page, 'MAIN,SWITCH_TRDE_ACCOUNT_STEP1')
    await button(page, 'Back').click()
    await page.getByRole('group', { name: 'Balance (USD) 25,000' }).waitFor()
  },
)

browserTest("money buttons open the client centre's pages", { user: alice }, async ({ page, sandbox }) => {
  await openProfile(page)
  // Each pattern is tied to the end of the path. A transfer may open either `/transfer` or
  // `/internal-transfer`.
  for (const [name, path] of [
    ['Deposit', /\/deposit$/],
    ['Transfer', /\/(internal-)?transfer$/],
    ['Withdrawal', /\/withdrawal$/],
  ] as const) {
    await button(page, name).last().click()
    await seeScreens(page, 'MAIN,WEBVIEW_PAGE')
    const address = new URL((await page.locator('iframe[src*="token="]').getAttribute('src')) ?? '')
    // The frame's address must carry the token of the latest overview request, not one from an
    // earlier round.
    const { token } = (await sandbox.requests('GET /api/cs/client/overview')).at(-1) ?? {}
    assert.match(address.pathname, path)
    // The whole set of parameters is compared, so a missing or an additional one fails the test.
    assert.deepEqual(Object.fromEntries(address.searchParams), { token, locale: 'en-US', userType: 'CLIENT' })
    await button(page, 'Back').click()
  }
})

// One test for each call, so that either gap at the start is tried alone.
for (const call of ['GET /api/cs/client/overview', 'GET /app/app-api/app/static-content'])
  browserTest(`a withdrawal asks again for what the start didn't get: ${call}`, { user: alice }, async given => {
    const { page, sandbox } = given
    // Enough refusals to last through the start and the first press. The reload then makes the app
    // start under the fault.
    await sandbox.fault({ call, kind: 'refuse', times: 50 })
    await page.reload()
    await openProfile(page)
    const withdraw = () => button(page, 'Withdrawal').last().click()
    await untilQuiet(page)
    await page.getByRole('alert').waitFor({ state: 'hidden' }) // that of the start
    await withdraw()
    // With the alert of the start gone, this one can only come from the press.
    await page.getByRole('alert').waitFor()
    await seeScreens(page, 'MAIN')
    await sandbox.endFaults()
    // The same press, without a reload, has to fetch what was refused and go on.
    await withdraw()
    await page.locator('iframe[src*="/withdrawal?"]').waitFor()
  })

browserTest('a further account is applied for, reviewed and listed', { user: alice }, async ({ page, sandbox }) => {
  await openProfile(page)
  await button(page, 'Switch Account').last().click()
  await button(page, 'Add New Account').click()
  await choose(page, /^Platform/, 'MT5')
  await button(page, /^Leverage.*1:200/).waitFor()
  await button(page, 'Confirm').click()
  await shown(page, 'Your application has been accepted.').waitFor()
  await button(page, 'Confirm').last().click()
  await shown(page, 'Account under review...').last().waitFor()

  // Decides on the user's application, which ends the review.
  await sandbox.order('/sandbox/decide', { userId: 1 })
  await button(page, 'Switch Account').last().click()
  // The lookahead passes over 510001, an account the user already has, so only a new number of six
  // digits can match.
  await button(page, /^(?!510001)\d{6} Live MT5 STD 1:200/).waitFor()
})

browserTest(
  'a wallet and a bank account are bound once each',
  { user: 'lena@korvel.test' },
  async ({ page, sandbox }) => {
    await openProfile(page)
    await button(page, 'Deposit').last().click()
    await button(page, 'Go to Bind').click()
    await fillWallet(page)
    // The submission meets a fault on its way, yet the wallet has to be linked, and the count
    // below must find it once.
    await sandbox.fault({ call: 'POST /api/as/crypto-wallet', kind: 'lose' })
    await button(page, 'Submit').click()
    await shown(page, 'Wallet successfully linked').waitFor()
    // The browser's own way back has to lead to the list, just like the app's button.
    await page.goBack()
    await seeScreens(page, 'MAIN,BANK_INFO_LIST')

    await fillBankAccount(page)
    await button(page, 'Submit').click()
    await shown(page, 'Bank card binding application submitted').waitFor()
    await button(page, 'Back').last().click()
    await seeScreens(page, 'MAIN,BANK_INFO_LIST')
    await shown(page, 'Under review').waitFor()
    // Anything sent twice would stand in the list twice. "Under review" has been seen by now, so
    // the list is drawn when it is counted.
    assert.deepEqual([await shown(page, 'Holiday').count(), await shown(page, '3000****0312').count()], [1, 1])
    // The form was given two pictures, and each may be uploaded only once.
    assert.equal((await sandbox.requests('POST /api/as/bank-info/file')).length, 2)

    await button(page, 'Delete Holiday').click()
    await button(page, 'Confirm').click()
    await shown(page, 'Holiday').waitFor({ state: 'detached' })
  },
)

browserTest(
  'who leaves while a wallet is being bound corrects nothing, and is told',
  { user: 'lena@korvel.test' },
  async ({ page, sandbox }) => {
    await openProfile(page)
    await button(page, 'Deposit').last().click()
    await button(page, 'Go to Bind').click()
    await fillWallet(page)
    await sandbox.fault({ call: 'POST /api/as/crypto-wallet', kind: 'hold' })
    await button(page, 'Submit').click()
    // Back must be pressed while the request is on its way; without this wait it could come too
    // early.
    await untilHeld(sandbox)
    await button(page, 'Back').last().click()
    // Back passes over the form and lands on the reminder before it, so the name and address being
    // sent can't be changed.
    await seeScreens(page, 'MAIN,BANK_INFO_LIST,BIND_CRYPTO_WALLET_REMIND')
    await sandbox.order('/sandbox/release')
    // The user is no longer on the wallet's screen, so the message has to name the wallet.
    await page.getByText('Wallet successfully linked: Holiday').waitFor()
    await button(page, 'Back').last().click()
    await shown(page, 'TSandboxLena5Kq8').waitFor()
  },
)

browserTest('every setting is still there after a reload', { user: alice }, async ({ page }) => {
  const option = (name: string) => page.getByRole('radio', { name })
  const settings = [
    ['Appearance Settings', 'Dark Mode'],
    ['Price Display', 'Green for Up'],
    ['Order Mode', '1-Tap quick deal'],
  ] as const
  await openProfile(page)
  await button(page, 'Settings').click()
  await page.getByRole('switch', { name: 'Screen Always On' }).click()
  for (const [row, choice] of settings) {
    await button(page, row).click()
    await option(choice).click()
    // This choice has a checkbox to tick before its Confirm.
    if (row === 'Order Mode') await page.getByRole('checkbox').first().click()
    await button(page, 'Confirm').click()
  }
  // From here on, only what the app has stored can bring the choices back.
  await page.reload()
  await openProfile(page)
  await button(page, 'Settings').click()
  assert.ok(await page.getByRole('switch', { name: 'Screen Always On' }).isChecked())
  for (const [row, choice] of settings) {
    await button(page, row).click()
    assert.ok(await option(choice).isChecked(), choice)
    // Leaves by Back and not by Confirm, so that looking at a setting doesn't save it again.
    await button(page, 'Back').last().click()
  }

  await button(page, 'Language').click()
  await option('Français').click()
  await button(page, 'Confirm').click()
  // The French name of the tab shows that the language has changed; after the reload it shows that
  // the choice was kept.
  await page.getByRole('tab', { name: 'Accueil' }).waitFor()
  await page.reload()
  await page.getByRole('tab', { name: 'Accueil' }).waitFor()
})
