// One phone, two users, and no new start between them.
import assert from 'node:assert/strict'
import { isDeepStrictEqual } from 'node:util'
import type { Page } from 'playwright-core'
import { browserTest, type Sandbox } from '../harness'
import { button, logInButton, logInsOf, openLogin, seeProfile, typeContact, typePassword } from '../logIn'
import { stops } from '../stops'
import type { Stop } from '../stops/stop'
import { untilQuiet, visitor } from '../visit'

/**
 * `traces` are what the screens show of the first user, and of the second never. `fills` are fields of the stores that
 * the first user fills, so that the test is known to see them.
 */
const changes = [
  {
    first: 'alice',
    second: 'lena',
    fills: ['clientInfo', 'notiSummaryData', 'copyTradeAccessToken', 'subscriptionData', 'tokenAccount', 'data'],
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
    fills: ['accountOverview', 'adminProvider'],
    traces: [/210021/, /TSandboxKenji/, /8812\*+8990/, /Copy Trading Overview/, /Gold in the Asian session/],
  },
  {
    first: 'dao',
    second: 'pia',
    fills: ['currentSelectedIb', 'aeNode', 'userPermission'],
    traces: [/600200/, /Dao Nguyen/],
  },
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

/** Counters, clocks and what is new with each connection; and the stars, which are the phone's. */
const passing = ['accountFocus', 'reconnectRequests', 'tradeToken', 'key', 'id', 'utc', 'msgTime', 'symbols']
/** What the phone is meant to remember: the last choice of account, who logged in last, what each has read, the log. */
const remembered = /^SELECTED_TRADE_ACCOUNT$|^LAST_LOGIN_(IDENTIFIER|EMAIL|PHONE)$|_ID_LIST_\d+$|_log\.txt$/

const heldBy = (page: Page) =>
  page.evaluate(skipped => {
    const [stores, storage] = [readStores(), { ...localStorage }]
    const text = JSON.stringify({ stores, storage }, (name, value) => (skipped.includes(name) ? undefined : value))
    type Fields = Record<string, unknown>
    return JSON.parse(text) as { stores: Record<'atFirst' | 'now', Fields>[]; storage: Fields }
  }, passing)

/**
 * What stores and storage hold that they didn't for the guest at the start. No screen would show it where the next
 * user's own record comes soon enough.
 */
async function leftSince(guest: Awaited<ReturnType<typeof heldBy>>, page: Page) {
  const { stores, storage } = await heldBy(page)
  const fields = stores.flatMap(({ atFirst, now }, i) =>
    Object.entries(now).filter(([name, value]) =>
      [atFirst, guest.stores[i]?.now ?? atFirst].every(before => !isDeepStrictEqual(before[name], value)),
    ),
  )
  const stored = Object.entries(storage).filter(([key, value]) => value !== guest.storage[key] && !remembered.test(key))
  return [...fields, ...stored]
}

async function logIn(page: Page, sandbox: Sandbox, name: string) {
  await openLogin(page)
  await typeContact(page, emailOf(name))
  await typePassword(page, (await logInsOf(sandbox)).password)
  await logInButton(page).click()
  await seeProfile(page)
}

async function walk(page: Page, sandbox: Sandbox, user: string | undefined, way: Stop[]) {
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

for (const { first, second, traces, fills } of changes)
  browserTest(
    `after ${first} has logged out, neither a guest nor ${second} sees anything of ${first}`,
    { timeout: 480_000 },
    async ({ page, sandbox }) => {
      await walk(page, sandbox, undefined, [])
      await page.waitForFunction(() => readStores().some(({ now }) => 'status' in now && now.status === 'connected'))
      await untilQuiet(page)
      const guest = await heldBy(page)
      await logIn(page, sandbox, first)

      // A screen that is opened with a record of the first user would rightly show it.
      const way = stops.filter(({ user, params }) => user === emailOf(first) && !params)
      const own = await walk(page, sandbox, emailOf(first), way)
      const unseen = traces.filter(trace => !own.some(([, content]) => trace.test(content)))
      assert.deepEqual(unseen, [], 'the first user sees all that is looked for')
      const filled = (await leftSince(guest, page)).map(([name]) => name)
      assert.deepEqual(
        [...fills, 'ACCESS_TOKEN'].filter(name => !filled.includes(name)),
        [],
        'the first user fills the stores',
      )

      await button(page, 'Logout').click()
      await button(page, 'Log Out').click()
      await button(page, 'Switch Account').waitFor({ state: 'detached' })
      await untilQuiet(page)
      const asGuest = await contentOf(page)
      // The guest's own connection to the gateway takes a moment.
      for (const end = Date.now() + 15_000; Date.now() < end && (await leftSince(guest, page)).length; )
        await untilQuiet(page)
      assert.deepEqual(await leftSince(guest, page), [])

      await logIn(page, sandbox, second)
      const later = [['a guest', asGuest] as const, ...(await walk(page, sandbox, emailOf(second), way))]
      const left = later.flatMap(([place, content]) =>
        traces.filter(trace => trace.test(content)).map(trace => `${place}: ${trace}`),
      )
      assert.deepEqual(left, [])
    },
  )
