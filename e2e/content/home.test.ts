import assert from 'node:assert/strict'
import type { Locator, Page } from 'playwright-core'
import { browserTest, type Sandbox } from '../harness'
import { button } from '../logIn'
import { alice } from '../stops/stop'

const content = (path: string) => `GET /app/app-api/content/${path}`
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
const euroStrategy = (page: Page) => page.getByRole('button', { name: /EUR\/USD intraday/ })
const articles = (page: Page) => page.getByTestId('analysis').getByRole('button')
const leave = (page: Page) =>
  page
    .getByRole('button', { name: /^(Back|返回)$/ })
    .last()
    .click()

async function until(what: string, holds: () => Promise<unknown>) {
  const end = Date.now() + 30_000
  while (!(await holds())) {
    assert.ok(Date.now() < end, what)
    await new Promise(done => setTimeout(done, 50))
  }
}
const untilAsked = (sandbox: Sandbox, call: string, times: number) =>
  until(`${call} is asked for ${times} times`, async () => (await sandbox.requests(call)).length >= times)

async function drag(page: Page, from: Locator, by: { x?: number; y?: number }, how: 'mouse' | 'finger') {
  const box = await from.boundingBox()
  assert.ok(box)
  const at = (share: number) => ({ x: box.x + box.width / 2 + (by.x ?? 0) * share, y: box.y + 8 + (by.y ?? 0) * share })
  if (how === 'mouse') {
    await page.mouse.move(at(0).x, at(0).y)
    await page.mouse.down()
    await page.mouse.move(at(1).x, at(1).y, { steps: 8 })
    return page.mouse.up()
  }
  const screen = await page.context().newCDPSession(page)
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [at(0)] })
  for (let step = 1; step <= 8; step++)
    await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [at(step / 8)] })
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

browserTest(
  'a guest watches popular products move, and a strategy leads to the log-in',
  {},
  async ({ page, sandbox }) => {
    const popular = page.getByTestId('popular')
    await popular.getByText('XAUUSD').waitFor()
    await sandbox.order('/sandbox/price', { symbol: 'XAUUSD', bid: 3333, stands: true })
    await popular.getByText(/^3333\.\d+$/).waitFor()

    await drag(page, popular, { x: -100 }, 'mouse')
    await until('the second page is in view', () => popular.evaluate(list => list.scrollLeft === list.clientWidth))
    assert.deepEqual(await page.evaluate(() => openScreens()), ['MAIN'], 'a drag is no press')

    await euroStrategy(page).click()
    await button(page, 'Buy').click()
    await page.getByText('Please log in to trade.').waitFor()
    await button(page, 'Login').last().click()
    await page.getByRole('heading', { name: 'Login' }).waitFor()
  },
)

for (const user of [undefined, alice])
  browserTest(
    `while the home tab loads, nothing moves under the thumb of ${user ? 'a client' : 'a guest'}`,
    { user },
    async ({ page, sandbox }) => {
      const parts = ['banners', 'hot-products', 'trading-central', ...(user ? ['announcements'] : [])].map(content)
      const places = () =>
        Promise.all(
          [button(page, 'Rules'), tab(page, 'Analysis'), button(page, 'Bullion')].map(async each => each.boundingBox()),
        )
      const untilFull = async () => {
        await page.getByTestId('popular').getByText('XAUUSD').waitFor()
        await euroStrategy(page).waitFor()
        await button(page, 'Promotion 1').waitFor()
        if (user) await page.getByText(/^Higher margins before/).waitFor()
      }
      await untilFull()
      for (const call of parts) await sandbox.fault({ call, kind: 'hold' })
      const asked = await Promise.all(parts.map(async call => (await sandbox.requests(call)).length))
      await page.reload()
      await tab(page, 'Analysis').waitFor()
      const before = await places()
      for (const [i, call] of parts.entries()) await untilAsked(sandbox, call, (asked[i] ?? 0) + 1)
      await sandbox.order('/sandbox/release')
      await untilFull()
      assert.deepEqual(await places(), before)
    },
  )

browserTest('a client gets from a strategy to the order form', { user: alice }, async ({ page, sandbox }) => {
  type Logged = { request: { type?: string; symbols?: string[] } }
  const streams = async () =>
    ((await sandbox.read('/sandbox/gateway/log')) as Logged[]).filter(
      ({ request: { type, symbols } }) => type === 'S' && symbols?.includes('EURUSD-'),
    ).length
  await page.getByTestId('popular').waitFor()
  await euroStrategy(page).click()
  await until('the symbol streams', streams)
  const before = await streams()
  await sandbox.order('/sandbox/gateway/close')
  await until('it streams again after a reconnection', async () => (await streams()) > before)

  for (const side of ['Buy', 'Sell']) {
    await button(page, side).click()
    await page.getByRole('radio', { name: new RegExp(`^${side}`), checked: true }).waitFor()
    await button(page, 'Trading Pair Euro / US Dollar').waitFor()
    await leave(page)
  }
})

browserTest('banners turn by themselves, reload at a pull, and open their pages', {}, async ({ page, sandbox }) => {
  const banners = page.getByTestId('banners')
  await until('the next banner comes', () => banners.evaluate(list => list.scrollLeft > 0))
  await drag(page, banners, { y: 150 }, 'mouse')
  await untilAsked(sandbox, content('banners'), 2)
  await page.getByRole('progressbar').waitFor({ state: 'detached' })
  await drag(page, banners, { y: 150 }, 'finger')
  await untilAsked(sandbox, content('banners'), 3)
  await untilAsked(sandbox, content('trading-central'), 3)

  await tab(page, 'Analysis').click()
  await untilAsked(sandbox, content('analysis'), 5) // to the end of the archive
  await drag(page, articles(page).first(), { y: 120 }, 'mouse')
  await untilAsked(sandbox, content('analysis'), 10)
  assert.equal((await sandbox.requests(content('banners'))).length, 3, 'a pull on the articles is theirs alone')

  const home = page.getByTestId('home')
  await drag(page, articles(page).first(), { y: -200 }, 'finger')
  await until('a finger on the articles scrolls the page', () => home.evaluate(area => area.scrollTop > 100))
  await home.evaluate(area => area.scroll(0, 1200))
  assert.ok(((await tab(page, 'Strategy').boundingBox())?.y ?? -1) > 0, 'the row of tabs sticks')
  await tab(page, 'Home').click()
  await until('the page is at its top', () => home.evaluate(area => area.scrollTop === 0))

  await button(page, 'Promotion 1').dispatchEvent('click') // wherever it has turned to by now
  await page.frameLocator('iframe').getByRole('heading', { name: 'Welcome credit for new accounts' }).waitFor()
})

browserTest(
  'the campaign comes back after its cross, and stays away when told to',
  { hasCampaign: true },
  async ({ page, sandbox }) => {
    const campaign = page.getByRole('dialog')
    await campaign.getByRole('img', { name: 'Promotion' }).waitFor()
    await page.keyboard.press('Escape')
    await campaign.getByRole('button').first().click()
    await campaign.waitFor({ state: 'detached' })
    await page.reload()
    await campaign.getByRole('button', { name: /show again/ }).click()
    await campaign.waitFor({ state: 'detached' })
    await page.reload()
    await untilAsked(sandbox, content('popup'), 3)
    await button(page, 'Rules').click()
    await button(page, /^Euro \/ US Dollar/)
      .first()
      .click()
    await button(page, '500x').click()
    await page.getByText(/for a leverage of 500x/).waitFor()
    await leave(page)
    await leave(page)
    await button(page, 'Rules').waitFor()
    assert.equal(await campaign.count(), 0)
  },
)

browserTest('calendar and news are outside widgets', {}, async ({ page, sandbox }) => {
  // What an inline page fetches can't be led to this test's sandbox: the app has to know the right address.
  await page.route('**/_expo/**/*.js', async route => {
    const script = await (await route.fetch()).text()
    const body = script.replaceAll('http://localhost:4601/widgets', `${sandbox.outside}/widgets`)
    await route.fulfill({ contentType: 'text/javascript', body })
  })
  await page.reload()
  const widget = page.frameLocator('iframe')
  await tab(page, 'Calendar').click()
  await widget.getByText('Initial jobless claims').waitFor()
  assert.equal(await widget.getByText(/Swiss|bill auction/).count(), 0, 'other countries and small events are left out')
  await tab(page, 'News').click()
  await widget.getByText(/Gold holds/).waitFor()
})

browserTest('in Chinese a page is as high as it says, or half the window', { language: 'zh-CN' }, async ({ page }) => {
  const height = async () => (await page.getByTestId('own-page').boundingBox())?.height
  await page.route('**/calendar', route => route.fulfill({ contentType: 'text/html', body: '<p>Silent</p>' }))
  await page.getByTestId('home').getByRole('tab').nth(1).click()
  await page.frameLocator('iframe').getByText('Silent').waitFor()
  assert.equal(await height(), 422)
  await page.getByTestId('home').getByRole('tab').nth(2).click()
  await page
    .frameLocator('iframe')
    .getByText(/Gold holds/)
    .waitFor()
  const body = page.frameLocator('iframe').locator('body')
  await until('it fits', async () => (await height()) === (await body.evaluate(({ scrollHeight }) => scrollHeight)))
})

browserTest('a change of language in the middle of 300 articles loses none', {}, async ({ page, sandbox }) => {
  await sandbox.order('/sandbox/content', { articles: 300, articlesAPage: 50 })
  // Two pages come, the third stays on its way.
  await sandbox.fault({ call: content('analysis'), kind: 'delay', ms: 0, times: 2 })
  await sandbox.fault({ call: content('analysis'), kind: 'hold' })
  await tab(page, 'Analysis').click()
  await articles(page).nth(50).waitFor()
  await untilAsked(sandbox, content('analysis'), 3)
  await page.evaluate(() => switchLanguage('zh_cn'))
  await articles(page).first().getByText('详情').waitFor()
  await sandbox.order('/sandbox/release')

  const areAll = async (title: RegExp) => {
    await articles(page).nth(299).waitFor()
    const texts = await articles(page).allTextContents()
    assert.deepEqual([texts.length, texts.filter(text => !title.test(text))], [300, []])
    assert.equal(new Set(texts.map(text => /\d{4}\.\d+\.\d+(?=\D*$)/.exec(text)?.[0])).size, 300, 'one a day')
  }
  await areAll(/单日/)
  await page.evaluate(() => switchLanguage('en'))
  await areAll(/^[ -~]+$/)

  await articles(page).last().click()
  const article = page.frameLocator('iframe').locator('body')
  await article.getByText(/Keep an eye on your margin/).waitFor()
  const frame = page.getByTestId('article')
  await until(
    'it shows whole',
    async () => (await frame.boundingBox())?.height === (await article.evaluate(body => body.scrollHeight)),
  )
})

browserTest(
  'an approval ends the notice at the next visit to the tab',
  { user: 'hana@korvel.test' },
  async ({ page, sandbox }) => {
    const notice = page.getByText(/Account data is under review/).filter({ visible: true })
    await notice.waitFor()
    await tab(page, 'Trade').click()
    await sandbox.order('/sandbox/decide', { userId: 9 })
    await tab(page, 'Home').click()
    await button(page, 'Rules').waitFor()
    await notice.waitFor({ state: 'detached' })
  },
)
