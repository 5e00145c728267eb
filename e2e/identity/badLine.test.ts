// Who is logged in, and what stays behind, when answers are lost or late.
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { browserTest } from '../harness'
import { enterCode, enterNewPassword, heading, openPersonal, seeScreens } from '../identity'
import { untilHeld } from '../lateAnswer'
import {
  button,
  LOG_OUT_MS,
  logInButton,
  openLogin,
  seeProfile,
  startWithout,
  typeContact,
  typePassword,
} from '../logIn'
import { untilQuiet } from '../visit'

const LOGIN = 'POST /api/acs/login'
const OVERVIEW = 'GET /api/cs/client/overview'
const OPEN = 'POST /api/as/basic-acc-open/v2'
const SETTINGS = 'POST /app/app-api/app/mem-setting'
const alice = { user: 'alice@korvel.test' }
const expiry = (page: Page) => page.getByRole('alert').getByText('Login expired, please log in again.')

/**
 * A key with an empty value counts as cleared, so the list names just the tokens that still hold
 * something.
 */
const storedTokens = (page: Page) =>
  page.evaluate(() => Object.keys(localStorage).filter(key => /TOKEN$/.test(key) && localStorage.getItem(key)))

browserTest(
  'after a code log-in whose account load failed, the code isn’t sent again',
  {},
  async ({ page, sandbox }) => {
    await openLogin(page)
    await typeContact(page, alice.user)
    await button(page, 'Get Code').click()
    await page.getByPlaceholder('Verification code').fill('123456')
    // Set right before the press, so the log-in itself succeeds and the account load after it is
    // refused.
    await sandbox.fault({ call: OVERVIEW, kind: 'refuse', rtnCode: 'CS-001' })
    await logInButton(page).click()
    await page.getByText('(CS-001)').waitFor()
    await page.waitForTimeout(1000)
    await logInButton(page).click()
    await seeProfile(page)
    // Two presses but one log-in request: the second press has to resume at the account load, with
    // the log-in that the first one already won.
    assert.equal((await sandbox.requests(LOGIN)).length, 1)

    // The second half takes a password and a dropped connection. Unlike the refusal above, which
    // is shown and waits for a press, this one must be overcome without any.
    await startWithout(page, /TOKEN/)
    await openLogin(page)
    await typeContact(page, alice.user)
    await typePassword(page, 'Korvel1')
    await sandbox.fault({ call: OVERVIEW, kind: 'drop' })
    await logInButton(page).click()
    await seeProfile(page) // by itself
  },
)

browserTest('the log-in form is busy from the press on, and takes no other address', {}, async ({ page, sandbox }) => {
  // Holds a request other than the log-in itself, so the form has to turn busy before the log-in
  // could have been answered.
  await sandbox.fault({ call: 'GET /api/acs/user/company-list', kind: 'hold' })
  await openLogin(page)
  await typeContact(page, alice.user)
  await typePassword(page, 'Korvel1')
  await logInButton(page).click()
  await page.locator('[aria-busy=true]').getByText('Login').waitFor()
  assert.equal(await page.getByPlaceholder('Email').isEditable(), false)
  // Waits for the request to arrive at the sandbox, so that the release has something to let go.
  await untilHeld(sandbox)
  await sandbox.order('/sandbox/release')
  await seeProfile(page)
})

browserTest('a signed log-in is dropped with its sheet', {}, async ({ page, sandbox }) => {
  // Playwright dismisses dialogs when nobody listens, so without this line any question asked
  // while biometrics are enabled would be declined.
  page.on('dialog', dialog => dialog.accept())
  await openLogin(page)
  await typeContact(page, alice.user)
  await typePassword(page, 'Korvel1')
  await logInButton(page).click()
  await seeProfile(page)
  await button(page, 'Enable Now').click()
  await page.getByText('Biometric verification successfully enabled').waitFor()

  // The answer is held at two points: at the log-in itself, and at the account load that follows
  // it. Leaving the sheet must drop the attempt in both cases.
  for (const call of [LOGIN, OVERVIEW]) {
    // Just the tokens are cleared between rounds, because the biometric log-in enabled above has
    // to survive for the next one.
    await startWithout(page, /TOKEN/)
    await page.getByRole('tab', { name: 'Trade', exact: true }).click()
    await logInButton(page).click()
    await sandbox.fault({ call, kind: 'hold' })
    await button(page, 'Log in with biometric authentication').click()
    await untilHeld(sandbox)
    await button(page, 'Log in using another method or account').click()
    await typeContact(page, 'lena@korvel.test')
    await sandbox.order('/sandbox/release')
    // Gives the released answer time to do harm. If it were still acted on, the typed address
    // would be gone or a token would be stored.
    await page.waitForTimeout(1500)
    assert.equal(await page.getByPlaceholder('Email').inputValue(), 'lena@korvel.test')
    assert.deepEqual(await storedTokens(page), [])
  }
})

/**
 * Ends with the press on Confirm and doesn't wait for a result, because its callers lose or hold
 * the answer and each checks a different outcome.
 */
async function register(page: Page) {
  await openLogin(page)
  await button(page, 'Register').click()
  await heading(page, 'Register').waitFor()
  await typeContact(page, 'new@korvel.test')
  await button(page, 'Get Code').click()
  await enterCode(page)
  await enterNewPassword(page, 'Fresh12', 'Confirm')
}

browserTest(
  'after a registration whose answer was lost the log-in form lets the new user in, also on another device',
  {},
  async ({ page, sandbox }) => {
    // The account is created although its answer gets lost; the log-in further down with the same
    // address and password depends on that.
    await sandbox.fault({ call: OPEN, kind: 'lose' })
    await register(page)
    await page.getByRole('alert').getByText('System Error').waitFor()
    // The pattern matches any key, so nothing kept from the registration can help, as on another
    // device.
    await startWithout(page, /./)
    await openLogin(page)
    await typeContact(page, 'new@korvel.test')
    await typePassword(page, 'Fresh12')
    await logInButton(page).click()
    await seeProfile(page)
    // Being let in is not enough: the user must still be logged in after this time, which the
    // Logout button then shows.
    await page.waitForTimeout(LOG_OUT_MS)
    await button(page, 'Logout').waitFor()
  },
)

browserTest('whoever goes back during a registration ends at the tabs', {}, async ({ page, sandbox }) => {
  await sandbox.fault({ call: OPEN, kind: 'hold' })
  await register(page)
  await untilHeld(sandbox)
  // Goes back while the account is still being opened. The late answer then must not strand the
  // user on the form: he ends logged in at the tabs.
  await button(page, 'Back').last().click()
  await heading(page, 'Register').waitFor()
  await sandbox.order('/sandbox/release')
  await seeProfile(page)
  await button(page, 'Logout').waitFor()
})

browserTest('the expiry of a checked code’s token ends no log-in', alice, async ({ page, sandbox }) => {
  await openPersonal(page, 'Change Password')
  await page.getByRole('radio', { name: 'to Email' }).click()
  await button(page, 'Next').click()
  await enterCode(page)
  // A 401 here concerns the token that the checked code gave, not the log-in, so the app must
  // report the expiry without logging the user out.
  await sandbox.fault({ call: 'POST /api/acs/reset-password', kind: 'refuse', status: 401, rtnCode: 'ACS-017' })
  await enterNewPassword(page, 'Fresh12', 'Confirm change')
  await expiry(page).waitFor()
  // Leaves time for a wrongful log-out to show. The same button then has to be there still, and
  // the second press has to succeed.
  await page.waitForTimeout(1000)
  await button(page, 'Confirm change').click()
  await button(page, 'Log in again').click()
  await heading(page, 'Login').waitFor()
  await seeScreens(page, 'MAIN,AUTH')
})

browserTest('a log-out leaves nothing, whatever the broker does', alice, async ({ page, sandbox }) => {
  await page.getByRole('tab', { name: 'My', exact: true }).click()
  await button(page, 'Logout').click()
  await untilQuiet(page) // the client's settings are registered
  // Neither of the two held calls is released in this test, so the log-out has to finish without
  // an answer from the broker.
  await sandbox.fault({ call: LOGIN, kind: 'hold' })
  await sandbox.fault({ call: 'POST /api/acs/logout', kind: 'hold' })
  await button(page, 'Log Out').click()
  await button(page, 'Logout').waitFor({ state: 'detached', timeout: 10_000 }) // sooner than the app gives a request up
  assert.deepEqual(await storedTokens(page), [])
  for (const { body } of await sandbox.requests(SETTINGS))
    assert.ok(!('pushToken' in (body as object)), 'a browser leaves the phone its notices')
  // The reload drops what lived in memory, so the log-in prompt shows that nothing in storage
  // brings the user back.
  await page.reload()
  await page.getByRole('tab', { name: 'My', exact: true }).click()
  await button(page, 'Login/Register').waitFor()
})

browserTest('a log-in that has run out says so, at the start and in the chat', alice, async given => {
  const { page, sandbox } = given
  // The start may show either control, so whichever appears will do; first() is needed because
  // Playwright rejects a locator that matches two elements.
  await button(page, 'Switch Account')
    .or(page.getByRole('tab', { name: 'Trade', exact: true }))
    .first()
    .waitFor()
  await untilQuiet(page) // a request still on its way would meet the expiry before the new start does
  await sandbox.order('/sandbox/expire', { refresh: true })
  await page.reload()
  await expiry(page).waitFor()
  assert.deepEqual(await storedTokens(page), [])
  await openLogin(page)
  await typeContact(page, alice.user)
  await typePassword(page, 'Korvel1')
  await logInButton(page).click()
  await seeProfile(page)
  // The second half lets the log-in expire while the chat is open. There is no reload this time,
  // so the notice must come from the running app, which also has to close the chat and leave MAIN
  // alone on the stack.
  await page.evaluate(() => openScreen('MESSAGE_CENTER'))
  await page.waitForTimeout(1000)
  await sandbox.order('/sandbox/expire', { refresh: true })
  await expiry(page).waitFor()
  await seeScreens(page, 'MAIN')
})
