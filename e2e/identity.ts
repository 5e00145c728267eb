// Steps that registration, reset and the personal profile share.
import type { Page } from 'playwright-core'
import { button } from './logIn'

export const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).first()
export const textbox = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })

/** Waits until the root stack holds these routes: "MAIN,PERSONAL_PROFILE". */
export const seeScreens = (page: Page, names: string) =>
  page.waitForFunction(wanted => openScreens().join() === wanted, names)

/** On a code screen. */
export async function enterCode(page: Page) {
  await button(page, /^Resend\(\d+\)$/).waitFor()
  await textbox(page, 'Verification code').fill('123456')
  await button(page, 'Next').click()
}

export async function enterNewPassword(page: Page, password: string, submit: string) {
  await page.getByPlaceholder('6-15 chars').fill(password)
  await page.getByPlaceholder('Please enter the password again').fill(password)
  await button(page, submit).click()
}

/** Opens a row of the personal profile. */
export async function openPersonal(page: Page, row: string) {
  await page.getByRole('tab', { name: 'Home' }).waitFor()
  await page.evaluate(() => openScreen('PERSONAL_PROFILE'))
  await button(page, row).click()
}
