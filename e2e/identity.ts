// Steps that registration, reset and the personal profile share.
import type { Locator, Page } from 'playwright-core'
import { leap } from './lateAnswer'
import { button } from './logIn'
import type { Submit } from './submitting'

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
  await typeNewPassword(page, password)
  await button(page, submit).click()
}

/** Opens a row of the personal profile. */
export async function openPersonal(page: Page, row: string) {
  await page.getByRole('tab', { name: 'Home' }).waitFor()
  await page.evaluate(() => openScreen('PERSONAL_PROFILE'))
  await button(page, row).click()
}

const countdown = (page: Page) => button(page, /^Resend\(\d+\)$/)
/** From the button that has a code sent, to what the right code leads to. */
export async function proveByCode(page: Page, submit: Submit, sender: string, outcome: Locator) {
  await submit(button(page, sender).last(), countdown(page), { again: button(page, 'Get Code').last() })
  const typeCode = () => textbox(page, 'Verification code').fill('123456')
  await typeCode()
  const renew = async () => {
    await leap(page, 60_000) // until the next code may be asked for
    await button(page, /^(Get Code|Resend)$/)
      .last()
      .click()
    await countdown(page).waitFor()
    await typeCode()
  }
  await submit(button(page, 'Next').last(), outcome, { renew })
}
export async function enterNewContact(page: Page, submit: Submit, field: string, contact: string) {
  await textbox(page, field).fill(contact)
  await submit(button(page, /^(Get Code|Resend)/), countdown(page))
  await textbox(page, 'Verification code').fill('123456')
}

export const newPassword = (page: Page) => page.getByPlaceholder('6-15 chars')
export async function typeNewPassword(page: Page, password = 'Fresh12') {
  await newPassword(page).fill(password)
  await page.getByPlaceholder('Please enter the password again').fill(password)
}
