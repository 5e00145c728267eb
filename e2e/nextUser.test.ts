// One phone, two users, and no new start between them.
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { browserTest, type Sandbox } from './harness'
import { button, logInButton, logInsOf, openLogin, seeProfile, typeContact, typePassword } from './logIn'
import { stops } from './stops'
import type { Stop } from './stops/stop'
import { untilQuiet, visitor } from './visit'

/** `traces` are what the screens show of the first user, and of the second never. */
const changes = [
  {
    first: 'alice',
    second: 'lena',
    traces: [
      /谭爱丽/,
      /alice@/,
      /51234567/,
      /210001/,
      /5 Positions/,
      /Active Subscriptions/,
      /three times on Wednesdays/,
    ],
  },
  {
    first: 'kenji',
    second: 'lena',
    traces: [/210021/, /TSandboxKenji/, /8812\*+8990/, /Copy Trading Overview/, /Gold in the Asian session/],
  },
  { first: 'dao', second: 'pia', traces: [/600200/, /Dao Nguyen/] },
]
const emailOf = (name: string) => `${name}@korvel.test`

/** Also what is covered, on a tab that isn't chosen, in a field, or told to a screen reader only. */
const contentOf = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('body :not(script, style)')]
      .flatMap(each => [
        ...[...each.childNodes].map(node => node.nodeValue),
        each.getAttribute('aria-label'),
        (each as HTMLInputElement).value,
      ])
      .filter(Boolean)
      .join('\n'),
  )

async function walk(page: Page, sandbox: Sandbox, user: string, way: Stop[]) {
  const visit = await visitor(page, sandbox, user)
  const seen: [place: string, content: string][] = [['the tabs', await contentOf(page)]]
  for (const stop of way) {
    await visit(stop)
    seen.push([stop.name, await contentOf(page)])
  }
  await page.keyboard.press('Escape')
  await page.evaluate(() => openScreen('MAIN', { screen: 'PROFILE_BTM_TAB' }))
  return seen
}

for (const { first, second, traces } of changes)
  browserTest(
    `after ${first} has logged out, neither a guest nor ${second} sees anything of ${first}`,
    { user: emailOf(first), timeout: 300_000 },
    async ({ page, sandbox }) => {
      // A screen that is opened with a record of the first user would rightly show it.
      const way = stops.filter(({ user, params }) => user === emailOf(first) && !params)
      const own = await walk(page, sandbox, emailOf(first), way)
      const unseen = traces.filter(trace => !own.some(([, content]) => trace.test(content)))
      assert.deepEqual(unseen, [], 'the first user sees all that is looked for')

      await button(page, 'Logout').click()
      await button(page, 'Log Out').click()
      await button(page, 'Switch Account').waitFor({ state: 'detached' })
      await untilQuiet(page)
      const asGuest = await contentOf(page)

      await openLogin(page)
      await typeContact(page, emailOf(second))
      await typePassword(page, (await logInsOf(sandbox)).password)
      await logInButton(page).click()
      await seeProfile(page)
      const later = [['a guest', asGuest] as const, ...(await walk(page, sandbox, emailOf(second), way))]
      const left = later.flatMap(([place, content]) =>
        traces.filter(trace => trace.test(content)).map(trace => `${place}: ${trace}`),
      )
      assert.deepEqual(left, [])
    },
  )
