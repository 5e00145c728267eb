/*
 * Changes and closes positions and pending orders through the app's lists and forms, and checks
 * both the screen and the broker's book. The price is held still where profits are compared, so
 * that the expected amounts can be computed beforehand. Snapshots of the book are taken between
 * the steps and later ones are measured against earlier ones, which makes the order of the steps
 * part of the test. The last three tests look at the lists themselves: loading by pages, reach by
 * keyboard, and scrolling.
 */
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import type { Book, Order } from '../../sandbox/world/books'
import { browserTest, type Sandbox } from '../harness'

const account = '210001'
const bookOf = async (sandbox: Sandbox) => (await sandbox.read(`/sandbox/gateway/book/${account}`)) as Book
/**
 * The cast hides that nothing may be found: the result is then undefined, which the test of the
 * refused close relies on. Of several orders in a symbol, the first is returned.
 */
const orderOf = (orders: Order[], symbol: string) => orders.find(order => order.symbol === symbol) as Order
/**
 * Thousands are grouped and trailing zeros dropped: 10000.5 becomes "10,000.5".
 */
const amount = (value: number) => value.toLocaleString('en-US', { maximumFractionDigits: 2 })
/**
 * Only a gain needs its sign added, as a loss brings its own. Turning the rounded text back into a
 * number drops trailing zeros: 12.5 gives "+12.5", not "+12.50", and 0 stays "0".
 */
const signed = (value: number) => `${value > 0 ? '+' : ''}${Number(value.toFixed(2))}`

/**
 * Several screens or lists can hold a button of the same name; the last match is the one meant.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const told = (page: Page, text: string) => page.getByText(text).waitFor()
const backAtTabs = (page: Page) => page.waitForFunction(() => openScreens().length === 1)

/** Opens the only order of a symbol from the list that shows. */
async function openOrder(page: Page, code: string) {
  const group = page.getByRole('button', { name: new RegExp(`${code}.*Lot$`) })
  await group.waitFor()
  // A click on a group that is open already would fold it and hide the order.
  if ((await group.getAttribute('aria-expanded')) !== 'true') await group.click()
  // The click fails if more than one row matches, so only one group with a single order may be
  // unfolded.
  await page.getByRole('button', { name: /^(Buy|Sell) \(.*Lot\)/ }).click()
}

browserTest(
  'positions and pending orders change and close as the broker’s books say',
  { user: 'alice@korvel.test' },
  async ({ page, sandbox }) => {
    const { bid } = (await sandbox.order('/sandbox/price', { symbol: 'EURUSD-', bid: 1.08, stands: true })) as {
      bid: number
    }
    const before = await bookOf(sandbox)
    const position = orderOf(before.positions, 'EURUSD-')
    // A buy is valued at the bid. Opened at 1.079 with 0.5 lots, a bid of 1.08 would give 0.001 ×
    // 0.5 × 100,000 = 50.
    const profit = (bid - position.openPrice) * position.roundLot * 100_000
    await page.getByRole('tab', { name: 'Positions' }).click()
    await page.getByText(signed(profit), { exact: true }).waitFor()
    await page.getByText(amount(before.account.balance), { exact: true }).waitFor()

    await openOrder(page, 'EURUSD')
    await button(page, 'Take Profit / Stop Loss').click()
    await page.getByRole('textbox', { name: 'Take Profit' }).fill('1,09')
    // One press on minus has to give 1.0798, which is 0.0002 below the standing bid of 1.08.
    await page.getByRole('button', { name: 'Stop Loss −' }).click()
    await button(page, 'Confirm Changes').click()
    await backAtTabs(page)
    await page.getByRole('button').getByText('1.0798', { exact: true }).waitFor()
    const changed = orderOf((await bookOf(sandbox)).positions, 'EURUSD-')
    assert.deepEqual([changed.tp, changed.sl], [1.09, 1.0798])

    // A part, by a nervous finger; the position changes before the answer comes.
    await sandbox.order('/sandbox/gateway/fault', { on: 'R05', delayMs: 1000 })
    await page.getByRole('button', { name: /^Buy \(0\.5Lot\)/ }).click()
    await button(page, 'Half').click()
    // All three clicks happen within one script in the page, with no time for an answer between
    // them. Separate clicks from the test would let the button turn busy first and wouldn't try
    // the app as hard.
    await button(page, 'Close Position').evaluate(pressed => {
      for (let i = 0; i < 3; i++) (pressed as HTMLElement).click()
    })
    await told(page, 'Position closed successfully.')
    await backAtTabs(page)
    const half = await bookOf(sandbox)
    // Half of 0.5 lots is closed: 0.25 goes to the closed orders, 0.25 stays open, and the history
    // grows by one entry only.
    assert.deepEqual(
      [half.closed.at(-1)?.roundLot, orderOf(half.positions, 'EURUSD-').roundLot, half.closed.length],
      [0.25, 0.25, before.closed.length + 1],
    )
    assert.equal(((await sandbox.read('/sandbox/gateway/log?msgId=R05')) as unknown[]).length, 1)
    // The price stands still, so half the lots must bring half the profit computed at the start.
    assert.equal(half.closed.at(-1)?.profit.toFixed(2), (profit / 2).toFixed(2))
    await page.getByText(amount(half.account.balance), { exact: true }).waitFor()

    await button(page, 'Pending').click()
    await openOrder(page, 'GBPUSD')
    await button(page, 'Modify').click()
    await page.getByRole('textbox', { name: 'Pending price' }).fill('1.2')
    await button(page, 'Confirm Changes').click()
    await told(page, 'Modification successful.')
    await backAtTabs(page)
    await page.getByRole('button', { name: /^Buy \(0\.3Lot\)/ }).click()
    await button(page, 'Take Profit / Stop Loss').click()
    await page.getByRole('textbox', { name: 'Take Profit' }).fill('1.25')
    await button(page, 'Confirm Changes').click()
    await backAtTabs(page)
    const waiting = orderOf((await bookOf(sandbox)).pending, 'GBPUSD-')
    // The two changes were made one after the other. The second, which sets the take profit, must
    // keep the price of 1.2 from the first.
    assert.deepEqual([waiting.openPrice, waiting.tp, waiting.sl], [1.2, 1.25, 0])
    await page.getByRole('button', { name: /^Buy \(0\.3Lot\)/ }).click()
    await button(page, 'Confirm delete').click()
    await told(page, 'Deletion successful.')
    await backAtTabs(page)
    assert.equal((await bookOf(sandbox)).pending.length, before.pending.length - 1)

    await button(page, 'History').click()
    // The history shows the net result. A profit of 25 with a swap of -1.5 and a commission of -2
    // would read "+21.5". The closed order comes from the snapshot taken right after the close,
    // before the pending order was deleted.
    const { profit: won, swap, commission } = half.closed.at(-1) as Book['closed'][number]
    const last = page.getByRole('button', { name: /lots.*Close Price/ }).first()
    await last.getByText(signed(won + swap + commission), { exact: true }).click()
    await page.getByText(String(half.closed.at(-1)?.orderId), { exact: true }).waitFor()
  },
)

browserTest(
  'a refused close leaves the position and its form',
  { user: 'alice@korvel.test' },
  async ({ page, sandbox }) => {
    await page.getByRole('tab', { name: 'Positions' }).click()
    await openOrder(page, 'XAUUSD')
    await sandbox.order('/sandbox/gateway/fault', { on: 'R05', rtnCode: 1007 })
    await button(page, 'Close Position').click()
    await told(page, 'Insufficient margin, cannot complete the order.')
    assert.equal(await page.getByText('Position closed successfully.').count(), 0)
    // The form stays through the new log-in at the gateway, which a refusal leads to.
    const logIns = async () => ((await sandbox.read('/sandbox/gateway/log?msgId=RA03')) as unknown[]).length
    while ((await logIns()) < 2) await page.waitForTimeout(50)
    // No new fault is ordered and this press gets through, so the earlier one was spent on a
    // single request.
    await button(page, 'Close Position').click()
    await told(page, 'Position closed successfully.')
    const { positions, closed } = await bookOf(sandbox)
    assert.equal(orderOf(positions, 'XAUUSD'), undefined)
    assert.equal(closed.at(-1)?.symbol, 'XAUUSD')
  },
)

browserTest('movements of money come page by page', { user: 'alice@korvel.test' }, async ({ page, sandbox }) => {
  for (let i = 0; i < 25; i++) await sandbox.order('/sandbox/money', { account, amount: 10, comment: 'Deposit' })
  await page.getByRole('tab', { name: /\d Positions/ }).waitFor() // the account is there
  await page.evaluate(() => openScreen('ASSET_DETAILS'))
  // Twenty-five deposits of 10 make 250. A sum of 200 covers twenty of them, so the rest is still
  // to be loaded.
  await page.getByText('200', { exact: true }).waitFor()
  await page.getByText('+10', { exact: true }).last().scrollIntoViewIfNeeded()
  // The wheel turns whatever lies under the pointer, which therefore has to be over the list
  // first.
  await page.mouse.move(200, 600)
  await page.mouse.wheel(0, 5000)
  // It is enough that the new sum is in the page, as it may have been scrolled out of view.
  await page.getByText('250', { exact: true }).waitFor({ state: 'attached' })
})

browserTest(
  'the keyboard reaches only the list under the chosen label',
  { user: 'alice@korvel.test' },
  async ({ page }) => {
    await page.getByRole('tab', { name: 'Positions' }).click()
    await page.getByRole('button', { name: /USDJPY.*Lot$/ }).waitFor()
    await button(page, 'Open').click()
    const reached: string[] = []
    // Tab is pressed until the focus arrives at "Home", at most 30 times, so a focus that is
    // caught somewhere ends the loop too.
    while (reached.at(-1) !== 'Home' && reached.length < 30) {
      await page.keyboard.press('Tab')
      reached.push(await page.evaluate(() => document.activeElement?.textContent ?? ''))
    }
    // Without this check the next one would also pass if the keyboard had never entered the list.
    assert.ok(
      reached.some(text => text.includes('USDJPY')),
      'the rows of the open list can be reached',
    )
    assert.ok(!reached.some(text => text.includes('GBPUSD')), 'the pending orders lie beside it, out of view')
  },
)

browserTest(
  'a long group scrolls to its end in a browser that is never idle',
  { user: 'alice@korvel.test' },
  async ({ page, sandbox }) => {
    for (let i = 0; i < 80; i++) await sandbox.order('/sandbox/position', { accountCode: account })
    // The script runs before the page's own at the next load, hence the reload after it. It drops
    // idle callbacks that come without options and passes the others on, so work that merely hopes
    // for an idle moment is never done.
    await page.addInitScript(
      '{ const idle = requestIdleCallback; requestIdleCallback = (run, by) => by && idle(run, by) }',
    )
    await page.reload()
    await page.getByRole('tab', { name: 'Positions' }).click()
    await page.getByRole('button', { name: 'XAUUSD', expanded: false }).click()
    await page.getByRole('button', { name: 'Current Price' }).first().hover()
    const nextGroup = page.getByRole('button', { name: /USDJPY.*Lot$/ })
    // The next group comes into view only if the long one has an end that can be reached. If rows
    // stayed missing or the scrolling stuck, the loop would run until the test's time is up.
    while (!(await nextGroup.isVisible())) await page.mouse.wheel(0, 500)
  },
)
