/*
 * Changes a client's contacts, address, password and leverage through the profile screens, and
 * closes an account. `proveByChannel` and `bind` are the two halves of a contact change: first a
 * code for a contact already known, then a code for the new one. Results are read after a reload,
 * a new log-in or a second visit to the screen, so that a value merely left in a form doesn't
 * count.
 */
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { browserTest } from '../harness'
import { enterCode, enterNewPassword, heading, openPersonal, seeScreens, textbox } from '../identity'
import { button, logInButton, seeProfile, typeContact, typePassword } from '../logIn'

const alice = { user: 'alice@korvel.test' }
const uma = { user: 'uma@korvel.test' }
/**
 * Screens underneath can hold the same text in the page, so only a visible match is taken.
 */
const shown = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true })

async function proveByChannel(page: Page, channel: 'Mobile' | 'Email') {
  await page.getByRole('radio', { name: `to ${channel}` }).click()
  await button(page, 'Next').click()
  await enterCode(page)
}

/**
 * The code is typed only once Resend shows that one was asked for. The wait for the three screens
 * makes sure that the form has closed before the caller presses the next button.
 */
async function bind(page: Page, field: string, contact: string) {
  await textbox(page, field).fill(contact)
  await button(page, 'Get Code').click()
  await button(page, /^Resend/).waitFor()
  await textbox(page, 'Verification code').fill('123456')
  await button(page, 'Confirm').click()
  await seeScreens(page, 'MAIN,PERSONAL_PROFILE,PERSONAL_INFO')
}

browserTest('a client changes number, e-mail, address and password, and stays logged in', alice, async ({ page }) => {
  await openPersonal(page, 'Modify Personal Information')
  await button(page, 'Modify Mobile Number').click()
  // The proof goes through the contact that stays: e-mail for a new number, and further down
  // mobile for a new e-mail address.
  await proveByChannel(page, 'Email')
  await bind(page, 'Please enter the phone number', '13712345678')
  await button(page, 'Modify Email').click()
  await proveByChannel(page, 'Mobile')
  await bind(page, 'Please enter a new email address', 'Alice.Tan@korvel.test')
  await button(page, 'Modify Home Address').click()
  await textbox(page, 'Home Address 1').fill('9 Quay Street')
  await button(page, 'Confirm').click()
  await seeScreens(page, 'MAIN,PERSONAL_PROFILE,PERSONAL_INFO')
  await button(page, 'Back').click()
  await button(page, 'Change Password').click()
  await proveByChannel(page, 'Email')
  await enterNewPassword(page, 'Fresh12', 'Confirm change')
  await heading(page, 'Password has been successfully changed').waitFor()
  // Going back from the success page must lead to the tabs, not into the finished password form.
  await page.goBack()
  await seeScreens(page, 'MAIN')

  // A reload makes the app fetch the values again. It also shows that the changed password hasn't
  // ended the session, as no log-in comes between.
  await page.reload()
  await openPersonal(page, 'Modify Personal Information')
  // The match is exact, so the capitals of the new address must have been kept, and the number
  // typed without an area code must show with +86.
  for (const value of ['+86 13712345678', 'Alice.Tan@korvel.test', '9 Quay Street']) await shown(page, value).waitFor()
})

browserTest('a client with one contact changes the password and logs in again', uma, async ({ page }) => {
  await openPersonal(page, 'Change Password')
  // With a single contact there is no channel to choose, so the code is asked for at once and
  // `proveByChannel` would wait in vain.
  await enterCode(page)
  await enterNewPassword(page, 'Fresh12', 'Confirm change')
  await button(page, 'Log in again').click()
  await heading(page, 'Login').waitFor()
  assert.ok(!(await page.evaluate(() => localStorage.getItem('ACCESS_TOKEN'))))
  await typeContact(page, uma.user)
  await typePassword(page, 'Fresh12')
  await logInButton(page).click()
  await seeProfile(page)
})

browserTest('a new leverage shows when the screen is opened again', alice, async ({ page }) => {
  await openPersonal(page, 'Leverage Ratio')
  await page.getByRole('radio', { name: '200x' }).click()
  await page.getByRole('checkbox').click()
  await button(page, 'Submit').click()
  await seeScreens(page, 'MAIN,PERSONAL_PROFILE')
  await button(page, 'Leverage Ratio').click()
  await page.getByRole('radio', { name: '200x', checked: true }).waitFor()
})

for (const accountCode of ['210071', '510071'])
  browserTest(`an open position on ${accountCode} keeps the account from closing`, uma, async ({ page, sandbox }) => {
    // The position has to exist before the screen opens, so that the conditions are judged with
    // it.
    await sandbox.order('/sandbox/position', { accountCode })
    await openPersonal(page, 'Close Account')
    assert.ok(await button(page, 'Unable to close account').isDisabled())
    // `allTextContents` doesn't wait for anything, whereas `isDisabled` above waits for its
    // button; the order of the two lines matters. One condition fails, the other still holds.
    assert.deepEqual(await page.getByText(/^(Not )?Met$/).allTextContents(), ['Not Met', 'Met'])
  })

browserTest('after a closure the app is a guest, and the next log-in finds it under review', uma, async ({ page }) => {
  await openPersonal(page, 'Close Account')
  await button(page, 'Confirm').click()
  await page.getByPlaceholder('Please provide the reason').fill('Moving abroad')
  await button(page, 'Submit').click()
  await button(page, 'I understand.').click()
  await seeProfile(page)
  assert.ok(!(await page.evaluate(() => localStorage.getItem('ACCESS_TOKEN'))))

  await page.evaluate(() => openScreen('AUTH'))
  await typeContact(page, uma.user)
  await typePassword(page, 'Korvel1')
  await logInButton(page).click()
  await seeProfile(page)
  // The offer that follows the log-in has to be put off before the profile can be used.
  await button(page, "No, I'll do this later").click()
  await openPersonal(page, 'Close Account')
  assert.ok(await button(page, 'Under review').isDisabled())
})
