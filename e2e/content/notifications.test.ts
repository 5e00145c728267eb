import assert from 'node:assert/strict'
import type { Page, Route } from 'playwright-core'
import { browserTest } from '../harness'
import { button } from '../logIn'
import { alice } from '../stops/stop'

const ANNOUNCEMENTS = 'GET /app/app-api/content/announcements'
const SETTING = 'POST /app/app-api/app/mem-setting'

const seeBadge = (page: Page, count: number) => page.waitForFunction(n => pushStandIn.badge === n, count)
const seeTags = (page: Page, sequence: number, tags: string[]) =>
  page.waitForFunction(
    wanted => [pushStandIn.sequence, ...pushStandIn.tags].join() === wanted,
    [sequence, ...tags].join(),
  )

async function openCentre(page: Page) {
  await page.waitForFunction(() => globalThis.pushStandIn?.badge > 0) // the log-in has settled
  await page.evaluate(() => openScreen('NOTI_CENTER'))
  await button(page, /^Announcements/).waitFor()
}

browserTest(
  'all announcements can be reached past a failed page; dots and badge follow',
  { user: alice },
  async ({ page, sandbox }) => {
    await openCentre(page)
    const total = await page.evaluate(() => pushStandIn.badge)
    await button(page, /^Announcements.*Unread$/).click()
    const list = page.getByTestId('inbox')
    const [cards, dots] = [list.getByRole('button'), list.getByRole('img', { name: 'Unread' })]
    await cards.first().click()
    await page.frameLocator('iframe:visible').locator('body p').first().waitFor()
    await seeBadge(page, total - 1)
    await button(page, 'Back').click()
    await cards.nth(9).waitFor()
    assert.equal(await dots.count(), 9)

    const askedBefore = (await sandbox.requests(ANNOUNCEMENTS)).length
    await sandbox.fault({ call: ANNOUNCEMENTS, kind: 'refuse' })
    await list.hover()
    while ((await cards.count()) < 23) {
      await page.mouse.wheel(0, -40)
      await page.mouse.wheel(0, 600)
      await page.evaluate(() => new Promise(requestAnimationFrame))
    }
    const asked = (await sandbox.requests(ANNOUNCEMENTS)).slice(askedBefore)
    assert.deepEqual(
      asked.map(({ query, status }) => `${query.offset} ${status}`),
      ['10 400', '10 200', '20 200'],
    )

    await button(page, 'All Read').click()
    await seeBadge(page, total - 23)
    assert.equal(await dots.count(), 0)
    await button(page, 'Back').click()
    await button(page, /^Announcements.*\d$/).waitFor()
    await button(page, /^Promotions.*Unread$/).waitFor()
  },
)

browserTest(
  'a promotion opens from its push; in a tall window the next page comes by itself',
  { user: alice },
  async ({ page, sandbox }) => {
    await openCentre(page)
    await page.setViewportSize({ width: 390, height: 4200 })
    await sandbox.order('/sandbox/push', { type: 'PROMOTION' })
    await page.waitForFunction(() => pushStandIn.notices.length === 1)
    await page.evaluate(() => pushStandIn.open())
    await page.getByTestId('inbox').getByRole('button').nth(10).waitFor()
    await page.getByText('View Details').first().click()
    await page
      .frameLocator('iframe:visible')
      .getByRole('heading', { name: 'Welcome credit for new accounts' })
      .waitFor()
  },
)

browserTest(
  'a notice that is opened over an announcement leads to the newest, however far down the reader was',
  { user: alice },
  async ({ page, sandbox }) => {
    await openCentre(page)
    await button(page, /^Announcements.*Unread$/).click()
    const list = page.getByTestId('inbox')
    const cards = list.getByRole('button')
    await list.hover()
    // To the last one: a page still on its way would count below.
    while ((await cards.count()) < 23) {
      await page.mouse.wheel(0, 600)
      await page.evaluate(() => new Promise(requestAnimationFrame))
    }
    await cards.nth(18).click()
    await page.frameLocator('iframe:visible').locator('body p').first().waitFor()
    const asked = (await sandbox.requests(ANNOUNCEMENTS)).length
    await sandbox.order('/sandbox/push', { type: 'ANNOUNCEMENT' })
    await page.waitForFunction(() => pushStandIn.notices.length === 1)
    await page.evaluate(() => pushStandIn.open())
    await page.waitForFunction(() => document.querySelectorAll('[data-testid=inbox] [role=button]').length === 10)
    await page.waitForTimeout(1000) // a place that comes back does so soon
    assert.equal(await list.evaluate(({ scrollTop }) => scrollTop), 0)
    const since = (await sandbox.requests(ANNOUNCEMENTS)).slice(asked)
    assert.deepEqual(
      since.map(({ query }) => query.offset),
      ['0'],
    )
  },
)

browserTest('each switch gives its tags, once the broker has stored it', { user: alice }, async ({ page, sandbox }) => {
  await openCentre(page)
  await button(page, 'Notifications').click()
  const toggle = (name: string, checked: boolean) => page.getByRole('switch', { name, checked })
  await toggle('Promotions', true).click()
  await seeTags(page, 2, ['ANNOUNCEMENT_EN'])
  await toggle('Announcements', true).click()
  await seeTags(page, 4, [])

  await sandbox.fault({ call: SETTING, kind: 'refuse' })
  await Promise.all([page.waitForResponse(/mem-setting$/), toggle('Announcements', false).click()])
  await toggle('Promotions', false).click()
  await seeTags(page, 2, ['PROMOTION_EN'])
  await toggle('Announcements', false).click()
  await seeTags(page, 2, ['PROMOTION_EN', 'ANNOUNCEMENT_EN'])

  await page.evaluate(() => {
    pushStandIn.isAllowed = false
    document.dispatchEvent(new Event('visibilitychange'))
  })
  await button(page, 'Turn on').waitFor()
  assert.ok(await toggle('Promotions', true).isDisabled())
})

browserTest(
  'a switch that the phone has slept over is stored with the renewed token',
  { user: alice },
  async ({ page, sandbox }) => {
    await openCentre(page)
    await button(page, 'Notifications').click()
    const promotions = page.getByRole('switch', { name: 'Promotions' })
    await promotions.waitFor()
    const underWay = new Promise<Route>(hold => page.route(/mem-setting$/, hold, { times: 1 }))
    await promotions.click()
    const change = await underWay

    await sandbox.order('/sandbox/expire')
    const renewal = page.waitForResponse(/acs\/login$/)
    const turn = (state: string) =>
      page.evaluate(value => {
        Object.defineProperty(document, 'visibilityState', { value, configurable: true })
        document.dispatchEvent(new Event('visibilitychange'))
      }, state)
    await turn('hidden')
    await page.clock.setFixedTime(Date.now() + 180_000)
    await turn('visible')
    await renewal
    await change.continue()
    await seeTags(page, 2, ['ANNOUNCEMENT_EN'])
    await page.getByRole('switch', { name: 'Promotions', checked: false }).waitFor()
    assert.deepEqual(await sandbox.requests('POST /api/acs/logout'), [])
  },
)
