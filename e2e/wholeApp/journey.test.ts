// From a broker's invitation to a trading client and back to the broker, by presses alone.
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { browserTest, type Sandbox } from '../harness'
import { enterCode, enterNewPassword, heading } from '../identity'
import { button, logInButton, logInsOf, seeProfile, typeContact, typePassword } from '../logIn'
import { applyAsClient, passContact, passInviteCode } from '../opening'
import { openTab as openCopyTrading, see } from '../portal'
import { choose, fillBankAccount, openProfile, switchTo } from '../profile'
import { bookOf } from '../trader'

/**
 * Plays one long story in a single page: a broker makes an invitation code, a guest registers and
 * trades on a demo account, applies with that code, trades on a live account, copies a signal
 * source and adds a bank account, and the broker then looks her application up. The invitation
 * code and both account codes are read from the screen and used in later steps, so the parts can't
 * change places. Besides pressing, the test calls the sandbox to approve the application, to pay
 * money in and to read the positions it compares.
 */
const broker = { email: 'carla@korvel.test', account: '600100' }
const client = { email: 'nora@korvel.test', password: 'Fresh12' }

/**
 * With a plain name, `exact` asks for the whole name in the same letter case; it has no effect on
 * a pattern, so /Positions/ still finds a tab whose name also holds a number.
 */
const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name, exact: true }).click()
/**
 * Several Back buttons can be in the document at once, and a press on more than one match would
 * fail, so the last in document order is taken.
 */
const back = (page: Page) => button(page, 'Back').last().click()

/** Logs the user out, and opens the log-in as a guest. */
async function changeUser(page: Page) {
  await tab(page, 'My')
  await button(page, /^Log ?out/i).click()
  // Relies on the confirming button being the last one in the dialog.
  await page.getByRole('alertdialog').getByRole('button').last().click()
  await button(page, /Login\/Register/).click()
  await heading(page, 'Login').waitFor()
}

/** Buys gold from the trade tab, and finds it on the position tab. */
async function buyGold(page: Page, lots: string, { isFirstOrder = false } = {}) {
  await tab(page, 'Trade')
  // The name must have a digit somewhere after the symbol, so the press waits until the row shows
  // a number.
  await button(page, /XAUUSD .*\d/)
    .first()
    .click()
  // Set for the demo order and left out for the live one: the choice of 1-Tap and its confirmation
  // are made once and expected to hold after the change of account.
  if (isFirstOrder) {
    await page.getByRole('radio', { name: /1-Tap/ }).click()
    await page.getByRole('checkbox', { name: /understood/ }).click()
    await button(page, 'Confirm').click()
  }
  await page.getByRole('textbox', { name: 'Lot Size' }).fill(lots)
  await button(page, /\d Buy$/).click()
  await see(page, 'Order placed successfully.')
  await tab(page, /Positions/) // its name holds their number
  await see(page, `${lots}Lot`)
}

/** The code of the account that the tab in front shows: demo accounts begin with 9, live ones with 2. */
const shownAccount = (page: Page, code: RegExp) => page.getByText(code).filter({ visible: true }).first().innerText()
/**
 * Reads the sandbox's own book and not the screen, and gives texts such as "0.12 XAUUSD", which
 * compare easily as a list.
 */
const positionsOf = async (sandbox: Sandbox, account: string) =>
  (await bookOf(sandbox, account)).positions.map(({ symbol, roundLot }) => `${roundLot} ${symbol}`)

browserTest(
  'an invited guest becomes a client who trades, and the broker finds the application',
  { user: broker.email, stored: { SELECTED_TRADE_ACCOUNT: broker.account }, timeout: 240_000 },
  async ({ page, sandbox }) => {
    // The broker makes a link.
    await page.getByTestId('deposits').getByText('$').waitFor()
    await button(page, 'Customer account opening link').click()
    await choose(page, /^area/, 'Hong Kong')
    await button(page, 'Create link').click()
    // Kept for the guest's application further down; the code is made during the run, so it can't
    // be written out beforehand.
    const invitation = await page.getByTestId('invitation-code').innerText()
    await back(page)

    // A guest registers and tries the demo account.
    await changeUser(page)
    await button(page, 'Register').click()
    await heading(page, 'Register').waitFor()
    await typeContact(page, client.email)
    await button(page, 'Get Code').click()
    await enterCode(page)
    await enterNewPassword(page, client.password, 'Confirm')
    await button(page, 'Start using a demo account').click()
    await buyGold(page, '0.12', { isFirstOrder: true })
    // Has to be read before the switch to the live account, while the demo account is still the
    // one in front.
    const demo = await shownAccount(page, /^9\d{5}$/)

    // She applies under the invitation, and the back office approves.
    await tab(page, 'Home')
    await button(page, 'Complete Now').click()
    await passInviteCode(page, invitation)
    await passContact(page, 'Mobile', '13800138777')
    await applyAsClient(page)
    await button(page, 'Back to Homepage').click()
    await see(page, 'Account data is under review')
    // No `status` is sent, so the sandbox takes 'Approved', and the approval is what opens the
    // live account used next.
    await sandbox.order('/sandbox/decide', { email: client.email })
    // The decision was made outside the app, so the test leaves Home and comes back before it
    // waits for the notice to go.
    for (const name of ['Trade', 'Home']) await tab(page, name)
    await page.getByText('Account data is under review').waitFor({ state: 'detached' })

    // Each account holds its own order.
    await switchTo(page, '2\\d{5}')
    await tab(page, 'Trade')
    const live = await shownAccount(page, /^2\d{5}$/)
    // An approved account opens with a balance of 0, so money has to arrive, and be shown, before
    // the order.
    await sandbox.order('/sandbox/money', { account: live, amount: 5000, comment: 'Deposit' })
    await see(page, '5,000')
    await buyGold(page, '0.03')
    // The two sizes tell the orders apart: had the second gone to the demo account, this list
    // would also hold "0.03 XAUUSD" and the next one would be empty.
    assert.deepEqual(await positionsOf(sandbox, demo), ['0.12 XAUUSD'])
    assert.deepEqual(await positionsOf(sandbox, live), ['0.03 XAUUSD'])

    // The portal knows the new account, under the password that she chose.
    await openCopyTrading(page)
    // A part of the name in lower case, apostrophe included, has to be enough to find O'Neil
    // Macro.
    await page.getByPlaceholder('Search Signal Sources').fill("o'n")
    await button(page, "O'Neil Macro").click()
    await button(page, /^O'Neil Macro.*Copiers/).click()
    await tab(page, 'Trading Instruments')
    await button(page, 'Copy').last().click()
    await choose(page, /^Select Copy Method/, /^Fixed$/)
    await page.getByLabel('Copy Trading Volume').fill('0.1')
    await page.getByRole('link', { name: 'Terms of Service' }).click()
    await button(page, 'I accept Terms of Service').click()
    await button(page, 'Next').click()
    await see(page, 'Confirm Copy Information')
    await button(page, 'Copy').last().click()
    await page.getByPlaceholder('Enter MT4/MT5 Password').fill(client.password)
    await button(page, 'Confirm').click()
    await see(page, 'Copy Successful')
    await button(page, 'Manage Copy Settings').click()
    await see(page, "O'Neil Macro")
    await back(page)

    await openProfile(page)
    await button(page, 'Bank Information').click()
    await fillBankAccount(page)
    await button(page, 'Submit').click()
    await see(page, 'Bank card binding application submitted')
    await back(page)
    await see(page, '3000****0312')
    await back(page)

    // The broker finds her.
    await changeUser(page)
    await typeContact(page, broker.email)
    await typePassword(page, (await logInsOf(sandbox)).password)
    await logInButton(page).click()
    await button(page, "No, I'll do this later").click()
    await seeProfile(page)
    await button(page, 'Trading mode').last().click()
    await button(page, /^IB mode/).click()
    // Anchored at the start only, because the button's name may go on after the account code.
    await button(page, new RegExp(`^${broker.account}`)).click()
    await tab(page, 'Dashboard')
    await button(page, 'Customer account opening progress').click()
    await page.getByRole('textbox', { name: /mail/i }).fill(client.email)
    await button(page, 'Search').click()
    await page.getByText('Application date').waitFor()
    await see(page, client.email)
    // The status is the one that the sandbox's decision wrote into her application.
    await see(page, 'Approved')
  },
)
