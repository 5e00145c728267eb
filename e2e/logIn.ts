import type { Locator, Page } from 'playwright-core'
import type { Sandbox } from './harness'

/** A load that finds the account at fault logs out a second later. */
export const LOG_OUT_MS = 1200

type LogIns = { password: string; code: string; users: { email: string; phone: string; about: string }[] }
/** The users whom `npm start` lists. */
export const logInsOf = async (sandbox: Sandbox) => (await sandbox.read('/sandbox/log-ins')) as LogIns

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
export const logInButton = (page: Page) => button(page, 'Login').last()

/**
 * Turns the wheel until the list under the mouse shows this row. Lists draw only what is near, and a busy page draws it
 * late: the end of the list leads back to its beginning.
 */
export async function scrollTo(row: Locator) {
  const page = row.page()
  for (let turn = 1; !(await row.isVisible()); turn++) {
    await page.mouse.wheel(0, turn % 60 ? 300 : -60_000)
    await page.evaluate(() => new Promise(requestAnimationFrame))
  }
}

export async function openLogin(page: Page) {
  await page.getByRole('tab', { name: 'Home' }).waitFor()
  await page.evaluate(() => openScreen('AUTH'))
  await page.getByRole('heading', { name: 'Login' }).waitFor()
}

/** An e-mail address, or area code, "-" and number. */
export async function typeContact(page: Page, contact: string) {
  if (contact.includes('@')) {
    await page.getByRole('tab', { name: 'Email' }).click()
    return page.getByPlaceholder('Email').fill(contact)
  }
  const [areaCode, number = ''] = contact.split('-')
  await button(page, /^Select your region/).click()
  const area = button(page, new RegExp(`\\+${areaCode}$`)).last()
  await button(page, /\+86$/).last().hover()
  await scrollTo(area)
  await area.click()
  await page.getByPlaceholder('Mobile number').fill(number)
}

export async function typePassword(page: Page, password: string) {
  if (!(await page.getByPlaceholder('Password').isVisible())) await button(page, 'Login with password').click()
  await page.getByPlaceholder('Password').fill(password)
}

/** Waits until the app is back at the tabs, with the profile in front and nothing above. */
export async function seeProfile(page: Page) {
  await page.getByRole('tab', { name: 'My', exact: true, selected: true }).waitFor()
  await page.waitForFunction(() => openScreens().join() === 'MAIN')
}

/** Leads to a page with the same storage and without the app, which may still be storing something. */
export const leaveApp = (page: Page) => page.goto(new URL('/app/app-api/', page.url()).href)
export const startApp = (page: Page) => page.goto(new URL('/', page.url()).href)

/** A new start without what is stored under these keys: /TOKEN/ leaves a guest, /./ a fresh installation. */
export async function startWithout(page: Page, keys: RegExp) {
  await leaveApp(page)
  await page.evaluate(pattern => {
    for (const key of Object.keys(localStorage)) if (new RegExp(pattern).test(key)) localStorage.removeItem(key)
  }, keys.source)
  await startApp(page)
}
