// The presses of the profile tab and its screens.
import type { Page } from 'playwright-core'
import { pickPictures } from './camera'
import { enterCode, seeScreens } from './identity'
import { button } from './logIn'

/**
 * Gives a locator and waits for nothing itself, so callers can wait for it, count it or narrow it.
 * A string must be the whole text, while a pattern may match a part.
 */
export const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true })

export async function openProfile(page: Page) {
  await page.getByRole('tab', { name: 'My', exact: true }).click()
  // The press on the tab returns before its screen is drawn; this button shows that the profile
  // can be used.
  await button(page, 'Switch Account').last().waitFor()
}

/** From the profile tab to the list of accounts, and a press on one of them. */
export async function pickAccount(page: Page, code: string) {
  await button(page, 'Switch Account').last().click()
  // The code is only the start of the button's name, which goes on with details of the account, as
  // in "210001 Currently Logged In".
  await button(page, new RegExp(`^${code}`))
    .last()
    .click()
}

export async function switchTo(page: Page, code: string) {
  await openProfile(page)
  await pickAccount(page, code)
  await seeScreens(page, 'MAIN')
}

/**
 * `option` must match one button of the dialog, as Playwright refuses to click when there are
 * several. The dialog has to be hidden at the end, or it could catch the next press.
 */
export async function choose(page: Page, field: RegExp, option: string | RegExp) {
  await button(page, field).click()
  await page.getByRole('dialog').getByRole('button', { name: option }).click()
  await page.getByRole('dialog').waitFor({ state: 'hidden' })
}

/** From the list of bank accounts up to the form's Submit. */
export async function fillBankAccount(page: Page, accountNumber = '3000 4000-0312') {
  await button(page, /add a bank Card/).click()
  await choose(page, /^Bank Location/, 'France')
  await choose(page, /^Bank Name/, /SLFR/)
  // The default number has a space and a dash in it; the list later shows it as 3000****0312.
  await page.getByPlaceholder('Account number').fill(accountNumber)
  await page.getByPlaceholder('Enter account holder name').fill('Lena Vogel')
  await page.getByPlaceholder('Enter bank address').fill('1 rue du Soleil')
  await page.getByPlaceholder('Please enter IBAN').fill('FR14 2004 1010 0505 0001 3M02 606')
  // A corner of the page, 80 by 80 pixels, serves for both files.
  const picture = await page.screenshot({ clip: { x: 0, y: 0, width: 80, height: 80 } })
  await pickPictures(page, () => button(page, 'Click to upload file').click(), { 'a.png': picture, 'b.png': picture })
  // The second file's name must show before the caller presses Submit.
  await shown(page, 'b.png').waitFor()
}

/** From the list of wallets up to the confirmation's Submit. */
export async function fillWallet(page: Page) {
  await button(page, /add a crypto wallet/).click()
  await button(page, 'Next').click()
  await shown(page, 'OTP Verification').waitFor()
  // Without the wait above, this press could hit the Next of the screen before.
  await button(page, 'Next').last().click()
  await enterCode(page)
  await page.getByPlaceholder('Please enter your wallet name').fill('Holiday')
  await page.getByPlaceholder('Please enter your wallet address').fill('TSandboxLena5Kq8')
  await button(page, 'Next').last().click()
}
