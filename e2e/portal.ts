// What the journeys of followers and of signal providers share.
import type { Page } from 'playwright-core'
import { pickPictures } from './camera'
import { button } from './logIn'

export const S = '/copytrade/socialtrading/api'
/**
 * Waits for the first visible match. Hidden copies of the text don't count, and several visible
 * ones are no error.
 */
export const see = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).first().waitFor()
export async function openTab(page: Page) {
  await page.getByRole('tab', { name: /^Copy/ }).click()
  await see(page, 'Avg. Weekly Return')
}
/**
 * The pattern takes the field with or without a value, as "Fee Interval" or "Fee Interval,
 * Weelky", but not a longer name that begins the same. The last wait proves that the choice has
 * reached the field.
 */
export async function choose(page: Page, field: string, option: string) {
  await button(page, new RegExp(`^${field}(,|$)`)).click()
  await button(page, option).click()
  await button(page, `${field}, ${option}`).waitFor()
}

/** From the tabs up to the Next of a provider's application. */
export async function fillApplication(page: Page, nickname = 'Northern Lights') {
  await openTab(page)
  await button(page, /Join Now/i).click()
  await button(page, 'Apply now').click()
  await page.getByRole('textbox', { name: 'Nickname' }).fill(nickname)
  await choose(page, 'Fee Interval', 'Weelky')
  await page.getByRole('textbox', { name: 'Performance Fee' }).fill('15')
  await page.getByRole('checkbox').click()
}
export async function pickAvatar(page: Page) {
  // The page's own screenshot serves as the avatar, so no picture file is needed.
  const picture = await page.screenshot()
  await button(page, 'Modify Picture').click()
  await pickPictures(page, () => button(page, 'Choose from Album').click(), { 'me.png': picture })
  // The sheet must be gone before the caller presses anything beneath it.
  await button(page, 'Choose from Album').waitFor({ state: 'hidden' })
}
