/*
 * Registers guests and resets a forgotten password, each with a code followed by a new password.
 * The contact's form decides how `typeContact` enters it: with "@" on the e-mail tab, otherwise
 * split at "-" into area code and number.
 */
import assert from 'node:assert/strict'
import { browserTest } from '../harness'
import { enterCode, enterNewPassword, heading, seeScreens, textbox } from '../identity'
import { button, logInButton, openLogin, seeProfile, typeContact, typePassword } from '../logIn'

// The flag picks the button that leaves the last page, so both ways out are walked, once each.
for (const [contact, isOpeningLive] of [
  ['852-51230001', false],
  ['New+one@korvel.test', true],
] as const)
  browserTest(`a guest registers with ${contact} and has a demo account`, {}, async ({ page, sandbox }) => {
    await openLogin(page)
    await button(page, 'Register').click()
    await heading(page, 'Register').waitFor()
    await typeContact(page, contact)
    await button(page, 'Get Code').click()
    await enterCode(page)
    await enterNewPassword(page, 'Fresh12', 'Confirm')
    await heading(page, 'Registration Complete').waitFor()
    if (isOpeningLive) {
      await button(page, 'Open a real trading account').click()
      await seeScreens(page, 'MAIN,REGISTER_MANUAL_VERIFY')
      // The reload leaves the form for a real account, which would otherwise cover the tabs used
      // next.
      await page.reload()
    } else {
      await button(page, 'Start using a demo account').click()
      await seeScreens(page, 'MAIN')
    }
    await page.getByRole('tab', { name: 'Trade', exact: true }).click()
    await page.getByText(/^demo/i).filter({ visible: true }).first().waitFor()
    await page.getByText('50,000').filter({ visible: true }).first().waitFor()
    // Exactly one demo account may be asked for, even where the app was reloaded after the
    // registration.
    assert.equal((await sandbox.requests('POST /api/as/basic-acc-open/v2')).length, 1)
  })

browserTest('a forgotten password is reset, and the old one no longer works', {}, async ({ page }) => {
  await openLogin(page)
  await typeContact(page, 'emil@korvel.test')
  // The old password stays in the form during the reset; after the way back it is sent without
  // being typed again, and must be refused.
  await typePassword(page, 'Korvel1')
  await button(page, /^Forg/).click()
  await heading(page, 'Forgot Password').waitFor()
  await page.getByRole('tab', { name: 'Email' }).click()
  await textbox(page, 'Please enter your email').fill('emil@korvel.test')
  await button(page, 'Get code').click()
  // This user has to name a company for the reset and again at each log-in.
  await button(page, 'Korvel Prime').click()
  await enterCode(page)
  await enterNewPassword(page, 'Fresh12', 'Confirm')
  await heading(page, 'Password changed successfully').waitFor()
  await page.goBack()

  await logInButton(page).click()
  await button(page, 'Korvel Prime').click()
  await page.getByRole('alert').getByText('(ACS-102)').waitFor()
  await typePassword(page, 'Fresh12')
  await logInButton(page).click()
  await button(page, 'Korvel Prime').click()
  await seeProfile(page)
})
