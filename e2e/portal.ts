// What the journeys of followers and of signal providers share.
import type { Page } from 'playwright-core'
import { button } from './logIn'

export const S = '/copytrade/socialtrading/api'
export const see = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).first().waitFor()
export async function openTab(page: Page) {
  await page.getByRole('tab', { name: /^Copy/ }).click()
  await see(page, 'Avg. Weekly Return')
}
export async function choose(page: Page, field: string, option: string) {
  await button(page, new RegExp(`^${field}(,|$)`)).click()
  await button(page, option).click()
  await button(page, `${field}, ${option}`).waitFor()
}
