/*
 * Checks the price chart, which runs in an iframe and draws on canvases, where no text can be
 * found in the page. `openChart` therefore records what is drawn, and the first test compares
 * those texts with figures that `expectedOf` works out from the broker's own bars. The other tests
 * use the mouse, the stored trend lines and the layout instead. Each of them opens the chart
 * through `openChart`, which reloads the page because its recording script only takes effect in
 * documents loaded afterwards.
 */
import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import type { Bar } from '../../sandbox/world/market'
import { browserTest, type Sandbox } from '../harness'

const symbol = 'EURUSD-'
declare global {
  /** Every text that the chart has drawn, in order. */
  var drawn: string[]
  /** The same texts, each with the colour of what was filled before it. */
  var grounds: string[]
}

async function openChart(page: Page, isLandscapeModeOn = false) {
  await page.addInitScript(() => {
    // The script runs in every frame, so the iframe has lists of its own. That is why the tests
    // read them through `page.frames().at(-1)` and not from the page itself.
    globalThis.drawn = []
    globalThis.grounds = []
    const { fillText, fill } = CanvasRenderingContext2D.prototype
    // The last fill colour is kept for each drawing context, so that one canvas doesn't give its
    // colour to the texts of another.
    const filled = new WeakMap<object, unknown>()
    CanvasRenderingContext2D.prototype.fill = function (...path: unknown[]) {
      filled.set(this, this.fillStyle)
      Reflect.apply(fill, this, path)
    }
    CanvasRenderingContext2D.prototype.fillText = function (text, ...place) {
      drawn.push(text)
      grounds.push(`${text} on ${filled.get(this)}`)
      fillText.call(this, text, ...place)
    }
  })
  await page.reload()
  await page.getByRole('tab', { name: 'Home' }).waitFor()
  await page.evaluate(([name, params]) => openScreen(name, params), [
    isLandscapeModeOn ? 'TRADE_DETAIL_LANDSCAPE' : 'TRADE_DETAIL',
    { symbol, isLandscapeModeOn },
  ] as const)
  await page.frameLocator('iframe').locator('.ready').waitFor()
  await page.waitForTimeout(500)
}

/** The bars as the broker has them, asked for in the app's own words. */
async function barsOf(sandbox: Sandbox): Promise<Bar[]> {
  const path = '/mt4-gw/chart/historic'
  // The chart's latest request is repeated with the same query, which gives the same symbol, scale
  // and range. The chart must have asked before this is called.
  const asked = (await sandbox.requests(`POST ${path}`)).at(-1)
  const reply = await fetch(`${sandbox.url}${path}?${new URLSearchParams(asked?.query)}`, { method: 'POST' })
  return (await reply.json()) as Bar[]
}

const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length
/**
 * Divides by the number of values, not by one less: 1 and 3 give 1, where the sample deviation
 * would be 1.41.
 */
const deviation = (values: number[]) => Math.sqrt(mean(values.map(value => (value - mean(values)) ** 2)))

function expectedOf(bars: Bar[]) {
  const last = bars.at(-1) as Bar
  const closes = (count: number) => bars.slice(-count).map(({ bidClose }) => bidClose)
  // The true range also spans a gap from the close before: a high of 1.12 and a low of 1.10 after
  // a close of 1.09 give 0.03, not 0.02. The first bar has no bar before it and falls back to its
  // own low, which leaves high minus low.
  const ranges = bars.map(({ bidHigh: high, bidLow: low }, i) => {
    const before = bars[i - 1]?.bidClose ?? low
    return Math.max(high, before) - Math.min(low, before)
  })
  // The highest and lowest price of seven bars frame %R, which runs from 0 at the top to -100 at
  // the bottom: a close of 1.15 between 1.10 and 1.20 gives -50.
  const highest = Math.max(...bars.slice(-7).map(({ bidHigh }) => bidHigh))
  const lowest = Math.min(...bars.slice(-7).map(({ bidLow }) => bidLow))
  const band = 2 * deviation(closes(20))
  // The keys are the titles exactly as the chart draws them, blanks included, since they are
  // looked up among the drawn texts. ATR starts with the mean of the first 14 ranges and then
  // smooths over all later bars: 0.0010 followed by a range of 0.0024 becomes (13 * 0.0010 +
  // 0.0024) / 14 = 0.0011.
  return {
    O: last.bidOpen,
    H: last.bidHigh,
    L: last.bidLow,
    C: last.bidClose,
    'SMA: ': mean(closes(12)),
    'UP: ': mean(closes(20)) + band,
    'MID: ': mean(closes(20)),
    'DN: ': mean(closes(20)) - band,
    'SD: ': deviation(closes(14)),
    'ATR: ': ranges.slice(14).reduce((last, range) => (13 * last + range) / 14, mean(ranges.slice(0, 14))),
    '%R: ': ((last.bidClose - highest) / (highest - lowest)) * 100,
  }
}

// The choice of a trade mode covers the first chart.
const user = { user: 'alice@korvel.test', stored: { IS_FIRST_TIME_DISPLAY_TRADE_MODE: '1' } }
const settings = {
  ...user.stored,
  TIME_SCALE_CODE: 'W01',
  IS_INDICATOR_ON: 'true',
  INDICATOR: '["SMA","BB","SD","ATR","WPR"]',
}
browserTest("the chart draws the broker's prices", { ...user, stored: settings }, async ({ page, sandbox }) => {
  await sandbox.order('/sandbox/price', { symbol, stands: true })
  await openChart(page)
  const expected = Object.entries(expectedOf(await barsOf(sandbox)))
  const wrong = async () => {
    const texts =
      (await page
        .frames()
        .at(-1)
        ?.evaluate(() => drawn)) ?? []
    // The chart draws again and again, so the last time that a title was drawn counts, and its
    // value is the text right after it.
    const shown = (title: string) => texts[texts.lastIndexOf(title) + 1]
    // The tolerance is just above 0.00005, the most that rounding to four decimals can cost. A
    // text that is missing or no number gives NaN, fails the comparison and is listed as wrong.
    return expected.flatMap(([title, value]) =>
      Math.abs(Number(shown(title)) - value) < 0.000051 ? [] : `${title}${shown(title)}, expected ${value}`,
    )
  }
  // The indicators are drawn after the bars.
  for (const end = Date.now() + 60_000; (await wrong()).length && Date.now() < end; ) await page.waitForTimeout(100)
  // The loop above ends quietly when its minute is over; this is what fails then, and it names
  // each wrong figure.
  assert.deepEqual(await wrong(), [])

  // A moved price reaches the running bar.
  const { bid } = (await sandbox.order('/sandbox/price', { symbol, bid: 1.25, stands: true })) as { bid: number }
  const isShown = (text: string) => drawn[drawn.lastIndexOf('C') + 1] === text
  await page.frames().at(-1)?.waitForFunction(isShown, bid.toFixed(5))
  // Its tag on the axis has the colour of the candle, which rises.
  await page
    .frames()
    .at(-1)
    ?.waitForFunction(tag => grounds.includes(tag), `${bid.toFixed(5)} on #ef3936`)
})

browserTest('a trend line is drawn, moved and there again after a reload', user, async ({ page }) => {
  await page.setViewportSize({ width: 844, height: 390 })
  await openChart(page, true)
  const { x = 0, y = 0, width = 0 } = (await page.locator('iframe').boundingBox()) ?? {}
  // `middle` is halfway between the two clicks below, at x + 100 and `end`: (100 + width - 75) /
  // 2. With y + 110, halfway between 60 and 160, it hits the line itself.
  const [end, middle] = [x + width - 75, x + (width + 25) / 2]
  const remove = page.getByRole('button', { name: 'Delete' })
  /** The line as it is stored, once its points aren't those of before. */
  const storedLine = async (before?: { points: object }) => {
    // Gives something falsy until there is a line with other points than the old ones, so the wait
    // goes on until the app has stored the change. Without an earlier line it is compared with an
    // empty text, which no points equal.
    const read = ([name, old]: readonly string[]) => {
      const [line] = JSON.parse(localStorage.TREND_LINE ?? '{}')[name ?? ''] ?? []
      return line && JSON.stringify(line.points) !== old && line
    }
    return (await page.waitForFunction(read, [symbol, JSON.stringify(before?.points) ?? ''] as const)).jsonValue()
  }

  await page.getByRole('button', { name: 'Line segment' }).click()
  await page
    .frames()
    .at(-1)
    ?.evaluate(() => new Promise(done => setTimeout(done, 100))) // until the chart knows the tool
  await page.mouse.click(x + 100, y + 60)
  await page.mouse.click(end, y + 160, { delay: 50 }) // at once: no double click, since it is elsewhere
  const drawnLine = await storedLine()
  assert.equal(drawnLine.points.length, 2)
  assert.ok(drawnLine.points[1].timestamp > Date.now(), 'beyond the last bar')

  await page.mouse.move(middle, y + 110)
  await page.mouse.down()
  await page.mouse.move(middle, y + 150, { steps: 5 })
  await page.mouse.up()
  const movedLine = await storedLine(drawnLine)
  assert.equal(movedLine.id, drawnLine.id)
  // The line was dragged down by 40 pixels, and lower on the chart means a lower price. The same
  // `id` shows that it was moved and not drawn anew.
  assert.ok(movedLine.points[0].value < drawnLine.points[0].value)

  await openChart(page, true)
  assert.ok(await remove.isDisabled())
  const lock = page.getByTestId('lock')
  // Where the line was left, once it is drawn again.
  for (; !(await lock.isVisible()); await page.waitForTimeout(500)) await page.mouse.click(middle, y + 150)
  await remove.click()
  // A deleted line stays in the storage and is only marked, so the entry is still expected at
  // index 0.
  await page.waitForFunction(name => JSON.parse(localStorage.TREND_LINE)[name][0].isSoftDelected, symbol)
  assert.ok(await remove.isDisabled())
})

browserTest('the candles keep their room when the phone is turned', { ...user, stored: settings }, async ({ page }) => {
  await openChart(page, true)
  await page.setViewportSize({ width: 844, height: 390 })
  // The first canvas is that of the prices.
  const hasRoom = () => innerHeight < 390 && (document.querySelector('canvas')?.clientHeight ?? 0) > innerHeight * 0.4
  // A height below 390 shows that the frame has its new size; before that, the old layout could
  // pass. At 300 pixels, the canvas must then be higher than 120.
  await page.frames().at(-1)?.waitForFunction(hasRoom)
})

browserTest('the chosen time scale is in sight after a visit to another screen', user, async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 640 })
  await openChart(page)
  const monthly = page.getByRole('button', { name: 'Monthly' })
  await monthly.click()
  await page.evaluate(() => openScreen('CHART_SETTINGS'))
  await page.getByRole('button', { name: 'Save' }).waitFor()
  await page.getByRole('button', { name: 'Back' }).click()
  // Compares the button with the box two levels above it, with one pixel to spare for fractions. A
  // button without a layout has a `y` of 0 and doesn't count as in sight.
  const isInSight = (button: Element | null) => {
    const { x = 0, y = 0, width = 0 } = button?.getBoundingClientRect() ?? {}
    const bar = button?.parentElement?.parentElement?.getBoundingClientRect()
    return y > 0 && bar && x >= bar.left && x + width <= bar.right + 1
  }
  await page.waitForFunction(isInSight, await monthly.elementHandle())
})
