// How long the chart page takes to draw 300 bars and three indicators, against the chart library alone in a bare page.
import { readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { openBrowser, phone } from '../e2e/app'
import { chartHtml } from '../src/chart/chartHtml'
import type { ToPage } from '../src/chart/protocol'
import { indicatorList } from '../src/chart/tables'
import { median, ratioRow } from './row'

/**
 * An odd number, so that the median is the time of one real round, the eighth of the fifteen once
 * they are sorted.
 */
const rounds = 15
const period = 3_600_000
/**
 * Two sine waves added up keep the price within 1.085 ± 0.0048. Nothing is random, so each run
 * draws the same bars.
 */
const price = (i: number) => 1.085 + Math.sin(i / 9) * 0.004 + Math.sin(i * 2.3) * 0.0008
/**
 * Neighbouring bars join: bar 0 closes at `price(1)`, where bar 1 opens. The wick is at least
 * 0.0002, so that high and low lie outside both.
 */
const bars = Array.from({ length: 300 }, (_, i) => {
  const [open, close] = [price(i), price(i + 1)]
  const wick = 0.0002 + Math.abs(Math.sin(i * 5)) * 0.0004
  return {
    timestamp: Date.UTC(2026, 0, 5) + i * period,
    ...{ open, close, high: Math.max(open, close) + wick, low: Math.min(open, close) - wick },
  }
})

/** What the app sends for each load. */
const load: ToPage[] = [
  { type: 'chartType', data: 'CANDLE' },
  { type: 'addList', data: bars, period },
  { type: 'upAndDownColor', data: { priceUpColor: '#EF3936', priceDownColor: '#18A93E', lineColor: '#EDEDED' } },
  { type: 'chartIsReady' },
  ...indicatorList.map(({ chartPane }) => ({ type: 'removeIndicator', data: chartPane }) as const),
  ...['RSI', 'EMA', 'BB'].map(data => ({ type: 'addIndicator', data }) as const),
]

/**
 * The library's text stands in the page itself, where a `</script` inside it would end the element
 * too early; hence the backslash. The bars come by message, as the app's do, so that loading the
 * library stays out of the measured time.
 */
const bare = `<body style="margin:0"><div id="chart" style="height:100vh"></div>
<script>${readFileSync('node_modules/klinecharts/dist/umd/klinecharts.min.js', 'utf8').replaceAll('</script', '<\\/script')}</script>
<script>
const chart = klinecharts.init('chart')
chart.setSymbol({ ticker: 'price', pricePrecision: 4 })
chart.setPeriod({ type: 'hour', span: 1 })
addEventListener('message', ({ data }) => {
  const bars = JSON.parse(data)
  chart.setDataLoader({ getBars: ({ callback }) => callback(bars, false) })
  chart.createIndicator({ name: 'RSI', paneId: 'RSI' })
  chart.createIndicator({ name: 'EMA', paneId: 'EMA' })
  chart.createIndicator({ name: 'BOLL', paneId: 'candle_pane' }, true)
})
</script>`

/** Keeps the time at which the page drew last. */
const watch = `<script>
for (const name of ['stroke', 'fill', 'fillText', 'clearRect']) {
  const draw = CanvasRenderingContext2D.prototype[name]
  CanvasRenderingContext2D.prototype[name] = function (...given) {
    draw.apply(this, given)
    lastStroke = performance.timeOrigin + performance.now()
  }
}
</script>`

/** Milliseconds from the posting until the last stroke on the page. */
async function paint(page: Page, html: string, messages: string[]) {
  // Setting the content anew drops the last round's frame, so no chart or message of it is left.
  await page.setContent('<iframe sandbox="allow-scripts" style="width:100%;height:500px;border:0"></iframe>')
  // `watch` stands before the page's own scripts, because it has to replace the canvas methods
  // before anything draws with them.
  await page.evaluate(text => {
    const frame = document.querySelector('iframe')
    if (frame) frame.srcdoc = text
    return new Promise(done => frame?.addEventListener('load', done))
  }, watch + html)
  // Lets the work that follows loading end first, so that it does not count as painting.
  await page.waitForTimeout(200)
  // The frame has its own time origin. Only with the origin added to `performance.now()` can this
  // time be subtracted from the one that the frame keeps.
  const start = await page.evaluate(texts => {
    const from = performance.timeOrigin + performance.now()
    for (const text of texts) document.querySelector('iframe')?.contentWindow?.postMessage(text, '*')
    return from
  }, messages)
  // Also the longest time that can be measured: a stroke after these 500 ms is not seen.
  await page.waitForTimeout(500)
  return Number(await page.frames().at(-1)?.evaluate('lastStroke')) - start
}

/**
 * Both pages are drawn by turns in one browser page, so that a slow moment of the machine falls on
 * either. The browser itself stays open for the next measurement.
 */
export async function measureChart() {
  const context = await (await openBrowser()).newContext(phone)
  const page = await context.newPage()
  const own = chartHtml(60, 4, '', 'en')
  const times = { own: [] as number[], bare: [] as number[] }
  for (let round = 0; round < rounds; round++) {
    times.bare.push(await paint(page, bare, [JSON.stringify(bars)]))
    times.own.push(
      await paint(
        page,
        own,
        load.map(message => JSON.stringify(message)),
      ),
    )
  }
  await context.close()
  return [
    ratioRow({
      what: '300 bars and three indicators, posted until painted',
      value: median(times.own),
      floor: median(times.bare),
      unit: 'ms',
      atMost: 1.2,
    }),
  ]
}
