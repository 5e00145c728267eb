/*
 * Places orders through the trade buttons and the order form, then compares the broker's book with
 * a copy taken before the first press. Where a surplus request matters, the gateway's log is
 * counted too, since a book alone doesn't show what was refused. Faults are ordered before the
 * press they are meant for. Between orders the tests wait for the success message and then for the
 * tabs, so that the next step doesn't start on a screen that is about to close.
 */
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import type { Book, Order } from '../../sandbox/world/books'
import { browserTest, type Sandbox } from '../harness'

declare global {
  /** Every touch and click, in order. */
  var presses: string[]
}

const symbol = 'EURUSD-'
const account = '210001'
const bookOf = async (sandbox: Sandbox) => (await sandbox.read(`/sandbox/gateway/book/${account}`)) as Book
/**
 * The position in this list is the order's `cmd`: 0 is a buy, 3 a sell limit. Reordering it would
 * change what every book comparison reads.
 */
const sides = ['buy', 'sell', 'buy limit', 'sell limit', 'buy stop', 'sell stop']
/** "buy 0.1 EURUSD-", for each order that isn't in the earlier book. */
const newIn = (now: Order[], before: Order[]) =>
  now
    .filter(({ orderId }) => !before.some(old => old.orderId === orderId))
    .map(({ cmd, roundLot, symbol: traded }) => `${sides[cmd]} ${roundLot} ${traded}`)

/** Whether the shown row of the trade buttons is there, which means that prices and the market's hours are. */
async function openSymbol(page: Page) {
  await page.getByRole('tab', { name: 'Home' }).waitFor()
  await page.evaluate(params => openScreen('TRADE_DETAIL', params), { symbol })
  // The name must end in a digit, a space and "Sell", so a button that has no price yet doesn't
  // match.
  await page.getByRole('button', { name: /\d Sell$/ }).waitFor()
}
const placed = (page: Page) => page.getByText('Order placed successfully.').waitFor()
/** Waits until the gateway has got so many requests of a kind. */
async function received(page: Page, sandbox: Sandbox, msgId: string, count: number) {
  // The log is read from its start, so `count` includes what earlier steps of the same test have
  // sent. The loop has no limit of its own; if the request doesn't come, the time allowed for the
  // test ends it.
  const read = async () => (await sandbox.read(`/sandbox/gateway/log?msgId=${msgId}`)) as unknown[]
  while ((await read()).length < count) await page.waitForTimeout(50)
}
const backAtTabs = (page: Page) => page.waitForFunction(() => openScreens().length === 1)

browserTest(
  'orders in all three modes stand in the books as they were placed',
  { user: 'alice@korvel.test' },
  async ({ page, sandbox }) => {
    await sandbox.order('/sandbox/price', { symbol, bid: 1.08, stands: true })
    const before = await bookOf(sandbox)
    const lot = page.getByRole('textbox', { name: 'Lot Size' })

    // The first visit asks for the mode.
    await openSymbol(page)
    await page.getByRole('radio', { name: /Double-Tap/ }).click()
    await page.getByRole('checkbox', { name: /understood/ }).click()
    await page.getByRole('button', { name: 'Confirm' }).click()
    // The comma is typed on purpose: the book must show 0.12 in the end.
    await lot.fill('0,12')
    const buy = page.getByRole('button', { name: /\d Buy$/ })
    await buy.focus()
    for (let i = 0; i < 30; i++) {
      await page.keyboard.down('Enter') // held for more than a second, it is the first tap and no more
      await page.waitForTimeout(40)
    }
    await page.keyboard.up('Enter')
    await page.waitForTimeout(300)
    assert.deepEqual(newIn((await bookOf(sandbox)).positions, before.positions), [])
    // The held key has used up the first tap, so this single click is the second one and sends the
    // order.
    await buy.click()
    await placed(page)
    await backAtTabs(page)

    // A nervous finger on one-tap trading, while the market check is slow.
    await page.evaluate(() => localStorage.setItem('TRADE_MODE', 'SINGLE_CLICK'))
    // The stored mode is written first and the page loaded afterwards, so the app starts with it.
    await page.reload()
    await openSymbol(page)
    await page.getByRole('button', { name: 'Trade Size' }).click()
    await page.getByRole('button', { name: '0.05 Lot Size' }).click()
    await sandbox.fault({ call: 'GET /app/app-api/app/symbol-open-time', kind: 'delay', ms: 1500 })
    const sell = page.getByRole('button', { name: /\d Sell$/ })
    // The first click may wait as long as it needs for the button. The later ones give up after
    // 250 ms and their failure is swallowed. With the pauses, the attempts can go on for about two
    // seconds, beyond the 1.5 seconds of the delayed check. That only one order came of them is
    // seen in the book at the end.
    for (let i = 0; i < 5; i++) {
      await sell.click(i ? { timeout: 250 } : {}).catch(() => {}) // it is off while the order is out
      await page.waitForTimeout(250)
    }
    await placed(page)
    await backAtTabs(page)

    await page.evaluate(() => localStorage.setItem('TRADE_MODE', 'TWO_STEP'))
    await page.reload()
    await openSymbol(page)
    await sell.click()
    await page.getByRole('button', { name: 'Lot Size (Lots) +' }).click()
    await page.getByRole('switch', { name: 'Stop Loss' }).click()
    await page.getByRole('button', { name: 'Stop Loss +' }).click()
    await page.getByRole('button', { name: 'Place Order' }).click()
    await placed(page)
    await backAtTabs(page)

    await openSymbol(page)
    await buy.click()
    await page.getByRole('button', { name: 'Pending Order' }).click()
    // The name can match more than one field while screens lie above each other; the last one
    // belongs to the form on top.
    const inView = (name: string) => page.getByRole('textbox', { name }).last()
    // No order type is picked here. A buy at 1.07 with the bid standing at 1.08 lies below the
    // market, so it must arrive as a buy limit.
    await inView('Pending Price').fill('1.07')
    await inView('Lot Size (Lots)').fill('0.3')
    await page.getByRole('switch', { name: 'Take Profit' }).last().click()
    await inView('Take Profit').fill('1.09')
    await page.getByRole('button', { name: 'Place Order' }).last().click()
    await placed(page)
    await backAtTabs(page)

    const after = await bookOf(sandbox)
    // The lists are compared whole and in order, so a doubled tap would show up as one entry too
    // many. The order also matters for `at(-1)` below, which takes the two-step sell for the last
    // position.
    assert.deepEqual(newIn(after.positions, before.positions), [
      `buy 0.12 ${symbol}`,
      `sell 0.05 ${symbol}`,
      `sell 0.01 ${symbol}`,
    ])
    assert.deepEqual(newIn(after.pending, before.pending), [`buy limit 0.3 ${symbol}`])
    // From the bid of 1.08: 20 points, and one more for the first press on plus.
    assert.equal(after.positions.at(-1)?.sl, 1.08021)
    const { openPrice, tp, sl } = after.pending.at(-1) as Order
    // Only the take profit was switched on, and a stop loss that isn't set stands in the book as
    // 0.
    assert.deepEqual({ openPrice, tp, sl }, { openPrice: 1.07, tp: 1.09, sl: 0 })
  },
)

browserTest(
  'a refused order leaves the form as it is; one whose answer is lost is told by the books',
  { user: 'alice@korvel.test', stored: { IS_FIRST_TIME_DISPLAY_TRADE_MODE: '1' } },
  async ({ page, sandbox }) => {
    const before = await bookOf(sandbox)
    await openSymbol(page)
    await page.getByRole('button', { name: /\d Buy$/ }).click()
    const lot = page.getByRole('textbox', { name: 'Lot Size (Lots)' })
    await lot.fill('0.2')
    const place = page.getByRole('button', { name: 'Place Order' })

    await sandbox.order('/sandbox/gateway/fault', { on: 'R05', rtnCode: 1007 })
    await place.click()
    await page.getByText('Insufficient margin, cannot complete the order.').waitFor()

    assert.equal(await lot.inputValue(), '0.2')

    await received(page, sandbox, 'RA03', 2) // the connection is made anew
    await sandbox.order('/sandbox/gateway/fault', { on: 'R05', isSilent: true })
    await place.click()
    // The connection may be cut only after the second order has arrived. Cut earlier, it would
    // test an order that never left, not one whose answer is lost.
    await received(page, sandbox, 'R05', 2) // the button is busy before that, while the market is asked
    await sandbox.order('/sandbox/gateway/close', {})
    await placed(page)
    await backAtTabs(page)
    const sent = (await sandbox.read('/sandbox/gateway/log?msgId=R05')) as unknown[]
    // One request is the refused order, the other the one without an answer. A third would mean
    // that the app had sent the order again when the connection broke.
    assert.equal(sent.length, 2)
    assert.deepEqual(newIn((await bookOf(sandbox)).positions, before.positions), [`buy 0.2 ${symbol}`])
  },
)

browserTest(
  'a press leaves a wrong lot as it is, however long it is held or often it is made',
  { user: 'alice@korvel.test', stored: { IS_FIRST_TIME_DISPLAY_TRADE_MODE: '1', TRADE_MODE: 'DOUBLE_CLICK' } },
  async ({ page, sandbox }) => {
    await openSymbol(page)
    const lot = page.getByRole('textbox', { name: 'Lot Size' })
    const buy = page.getByRole('button', { name: /\d Buy$/ })
    const refusal = page.getByText('Incorrect lot size, unable to complete the order.')
    await lot.fill('500')
    // The delay lies between pressing and releasing the mouse button, which makes this one long
    // press and not two taps.
    await buy.click({ delay: 650 })
    await refusal.waitFor()
    assert.equal(await lot.inputValue(), '500')
    await lot.fill('0')
    await buy.dblclick()
    // The field is read only once the message has gone, so a correction made together with it
    // would be noticed as well.
    await refusal.waitFor({ state: 'hidden' })
    assert.equal(await lot.inputValue(), '0')

    await lot.fill('0.1')
    await buy.dblclick()
    await placed(page)
    // One entry of 0.1 proves two things: neither 500 nor 0 has reached the gateway, and the
    // double click on a valid lot sent a single order.
    const sent = (await sandbox.read('/sandbox/gateway/log?msgId=R05')) as { request: { roundLot: number } }[]
    assert.deepEqual(
      sent.map(({ request }) => request.roundLot),
      [0.1],
    )
  },
)

browserTest(
  'a tap that takes a message away presses no button beneath it',
  { user: 'alice@korvel.test', stored: { IS_FIRST_TIME_DISPLAY_TRADE_MODE: '1', TRADE_MODE: 'SINGLE_CLICK' } },
  async ({ page }) => {
    await openSymbol(page)
    await page.getByRole('textbox', { name: 'Lot Size' }).fill('500')
    await page.evaluate(() => {
      globalThis.presses = []
      // A tap brings a touchend and then a click. If the message vanishes at the touchend, the
      // click could land on whatever lies beneath, so both are recorded. Listening in the capture
      // phase on the document notes them before the app's own handlers on the elements can stop
      // them.
      for (const type of ['touchend', 'click'])
        document.addEventListener(
          type,
          ({ target }) => presses.push(`${type} ${(target as Element).closest('[role=alert]') ? 'message' : 'page'}`),
          true,
        )
    })
    const buy = page.getByRole('button', { name: /\d Buy$/ })
    const refusal = page.getByText('Incorrect lot size, unable to complete the order.')
    const isTappedAway = () =>
      refusal.tap({ timeout: 4000 }).then(
        () => true,
        () => false, // it has gone by itself
      )
    // The message may disappear before the tap reaches it. Then the loop provokes a new one, until
    // a tap has really hit it.
    do await buy.tap()
    while (!(await isTappedAway()))
    await buy.tap() // what the tap before has led to comes first
    await page.waitForFunction(() => presses.at(-1) === 'click page' && presses.at(-2) === 'touchend page')
    // The tap on the message must leave no click behind. Had one slipped through, the list would
    // end in "touchend message, click page, touchend page, click page", and its last three entries
    // would begin with a click.
    assert.deepEqual((await page.evaluate(() => presses)).slice(-3), [
      'touchend message',
      'touchend page',
      'click page',
    ])
  },
)
