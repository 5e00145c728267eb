// What an introducing broker does on the dashboard and in the builders of invitation links.
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { tokensOf } from '../app'
import type { Sandbox } from '../harness'
import { button } from '../logIn'

const user = 'carla@korvel.test'
export const asIb = { user, stored: { SELECTED_TRADE_ACCOUNT: '600100' } }

/** What the back end answers Carla. */
export async function dataOf<Data>(sandbox: Sandbox, path: string, query: Record<string, string>) {
  const headers = { authorization: `Bearer ${(await tokensOf(user, sandbox)).ACCESS_TOKEN}` }
  const response = await fetch(`${sandbox.url}${path}?${new URLSearchParams(query)}`, { headers })
  return ((await response.json()) as { data: Data }).data
}
export const seeFigures = (page: Page) => page.getByTestId('deposits').getByText('$').waitFor()

/** Opens the last selector of that name and picks an option. */
export async function choose(page: Page, field: RegExp | string, option: string) {
  await button(page, field).last().click()
  await page.getByRole('dialog').getByRole('button', { name: option, exact: true }).click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
}
/** Makes the link, and gives its code with what the sandbox holds under it. */
export async function createLink(page: Page, sandbox: Sandbox) {
  await button(page, 'Create link').click()
  const code = await page.getByTestId('invitation-code').innerText()
  assert.equal(code, code.toUpperCase())
  return { code, held: (await dataOf<{ data: unknown }>(sandbox, '/api/acs/token', { t: code, rs: '1' })).data }
}

export async function openBuilder(page: Page) {
  await seeFigures(page)
  await button(page, 'IB account opening link').click()
  await button(page, 'area, South Africa').waitFor()
}
