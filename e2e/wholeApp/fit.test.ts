// What only a real browser shows: cut prices, titles under buttons, the keyboard's way, wheels that snap.
import assert from 'node:assert/strict'
import { isDeepStrictEqual } from 'node:util'
import type { Page } from 'playwright-core'
import { browserTest } from '../harness'
import { blemishesOf } from '../visit'

const alice = {
  user: 'alice@korvel.test',
  stored: { IS_FIRST_TIME_DISPLAY_TRADE_MODE: '1', TRADE_MODE: 'SINGLE_CLICK' },
}
const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name })

browserTest('prices and a long title have room in the narrowest window', alice, async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 320, height: 640 })
  await tab(page, /\d Positions/).waitFor()
  // The price is set before the screen opens, and the wait for a Sell button with 154 makes sure
  // that it has arrived before the blemishes are looked for.
  await sandbox.order('/sandbox/price', { symbol: 'USDJPY-', bid: 154.444, stands: true })
  await page.evaluate(() => openScreen('TRADE_DETAIL', { symbol: 'USDJPY-' }))
  const lot = page.getByPlaceholder('Input')
  await lot.fill('20.08')
  // The field gets its new width a moment after the lot.
  await page.waitForFunction(field => field && field.scrollWidth <= field.clientWidth, await lot.elementHandle())
  await page.getByRole('button', { name: /154\.\d+\s*Sell/ }).waitFor()
  assert.deepEqual(await blemishesOf(page), [])

  const order = await sandbox.order('/sandbox/position', { accountCode: '210001', symbol: 'NZDJPY-' })
  await page.evaluate(() => openScreen('MAIN'))
  // The new position has to be counted in before its screen opens. The number depends on what the
  // sandbox gives this account at the start.
  await tab(page, '6 Positions').waitFor()
  // The sandbox's answer to the order serves as the parameters of the screen.
  await page.evaluate(params => openScreen('OPEN_POSITION_DETAIL', params), order as object)
  const side = await page.getByText('Buy', { exact: true }).filter({ visible: true }).first().elementHandle()
  // Several support buttons may be in the document, so the visible one is compared. A tag that
  // ends at 200 passes beside a button that starts at 210, but not beside one at 190.
  await page.waitForFunction(tag => {
    const buttons = [...document.querySelectorAll('[aria-label="Live Support"]')]
    const service = buttons.find(button => button.checkVisibility())
    return tag && service && tag.getBoundingClientRect().right <= service.getBoundingClientRect().left
  }, side)
  assert.deepEqual(await blemishesOf(page), [])
})

browserTest('the keyboard stays out of the tabs that are not shown', alice, async ({ page }) => {
  await tab(page, /^Trade$/).click()
  // Trade must have its content before it is left, or there would be little in the hidden tab for
  // the keyboard to stray into.
  await page.getByText('Forex', { exact: true }).filter({ visible: true }).last().waitFor()
  await tab(page, 'Positions').click()
  await page.getByText('Floating P/L:').waitFor()
  for (let stop = 0; stop < 30; stop++) {
    await page.keyboard.press('Tab')
    // Outside a hidden part `closest` gives null and the tag name is undefined; anything else
    // names the hidden element that holds the focus.
    assert.equal(await page.evaluate(() => document.activeElement?.closest('[aria-hidden=true]')?.tagName), undefined)
  }
})

browserTest('after a retry that fails, too, the keyboard is still on its button', alice, async ({ page, sandbox }) => {
  const places = {
    'GET /app/app-api/content/trading-central': () => page.getByRole('button', { name: 'Bullion' }).click(),
    'GET /api/rs/trading-platform/v1/margin-in-out': () => page.evaluate(() => openScreen('ASSET_DETAILS')),
  }
  await page.getByRole('button', { name: /EUR\/USD intraday/ }).waitFor()
  for (const [call, open] of Object.entries(places)) {
    // Earlier calls count as well, so the loop below waits for two more than these: with 3 before,
    // it goes on at 5. Both the first call and the retry are refused, hence `times: 2`.
    const before = (await sandbox.requests(call)).length
    await sandbox.fault({ call, kind: 'refuse', times: 2 })
    await open()
    const retry = page.getByRole('button', { name: 'Retry' }).filter({ visible: true })
    await retry.press('Enter')
    while ((await sandbox.requests(call)).length < before + 2) await page.waitForTimeout(50)
    // Focus alone isn't enough: the button has to be enabled again, too, so that the next Enter
    // can work.
    await retry.and(page.locator(':focus:enabled')).waitFor()
  }
})

browserTest(
  'the two sides of a long period keep their years, and it is finished once',
  {},
  async ({ page, sandbox }) => {
    await page.goto(`${sandbox.url}/?gallery`)
    await page.getByRole('button', { name: 'Dates', exact: true }).first().click()
    const year = page.getByRole('spinbutton', { name: 'Year' })
    const sides = page.getByRole('dialog').getByRole('button', { name: /^\d{4}-/ })
    // Seventy years back from the year shown: 2024 would give 1954. ArrowUp is pressed until the
    // wheel's own value gets there.
    const first = Number(await year.getAttribute('aria-valuenow')) - 70
    await year.focus()
    while (Number(await year.getAttribute('aria-valuenow')) > first) await page.keyboard.press('ArrowUp')
    let chosen: string[]
    // The wheel may still be moving after the last key, so the two dates are read a second apart
    // until they agree.
    do {
      chosen = await sides.allTextContents()
      await page.waitForTimeout(1000)
    } while (!isDeepStrictEqual(await sides.allTextContents(), chosen)) // until the wheel rests
    // `parseInt` stops at the first dash and so yields the year: '1954-03-01' gives 1954.
    assert.ok(Number.parseInt(chosen[1] ?? '', 10) - Number.parseInt(chosen[0] ?? '', 10) > 50)
    // Going to the end and back to the start must change neither date.
    for (const side of [1, 0]) {
      await sides.nth(side).click()
      await page.waitForTimeout(600) // a wheel that has slipped tells so when it rests
      assert.deepEqual(await sides.allTextContents(), chosen)
    }
    // A handle stays with this very button, while a locator would search again and wait for one
    // once the dialog has gone.
    const finish = await page.getByRole('button', { name: 'Finish' }).elementHandle()
    await finish?.click()
    // Right after the click the button must be out of the document or inert, so that a second
    // press can't finish the period again.
    assert.ok(await finish?.evaluate(button => !button.isConnected || !!button.closest('[inert]')))
  },
)
