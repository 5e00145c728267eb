// Long lists on a slow phone, and the export of a long report.
import type { Page } from 'playwright-core'
import { openApp, type Sandbox } from '../e2e/app'
import { button } from '../e2e/logIn'
import { carla, openReport } from '../e2e/reports'
import { median, type Row, ratioRow } from './row'
import { inTurns, rateRow, slowly } from './slow'

/**
 * Only the number of rows differs between the two pages compared, here by a factor of 50.
 */
const [few, many] = [40, 2000]
const exported = 10_000

/** Up and down over the height of 40 rows, at the speed of a swipe, in the middle of all that are loaded. */
const scroll = (testID: string) => `(async () => {
  const list = [...document.querySelectorAll('[data-testid=${testID}]')].at(-1)
  const span = 1500
  const from = Math.max(0, (list.scrollHeight - list.clientHeight - span) / 2)
  const start = performance.now()
  let frames = 0
  for (; performance.now() - start < 3000; frames++) {
    await new Promise(requestAnimationFrame)
    list.scrollTop = from + Math.abs((((performance.now() - start) * 1.2) % (2 * span)) - span)
  }
  return (frames * 1000) / (performance.now() - start)
})()`

/**
 * Each jump to a lower place lets the list load more. Nothing limits the number of jumps, so
 * `isThere` must ask for something that scrolling does bring. It is asked first, and a list that
 * already shows it is not moved.
 */
async function scrollUntil(page: Page, testID: string, isThere: () => Promise<boolean>) {
  const list = page.getByTestId(testID).last()
  while (!(await isThere())) await list.evaluate(each => each.scrollBy(0, 3000))
}

/**
 * The sandbox must know the number of rows before the page loads and asks for the report. Once row
 * 0 is there, the first answer has been drawn.
 */
async function openMoneyReport(rows: number) {
  const app = await openApp(carla)
  await app.sandbox.order('/sandbox/reports', { rows })
  await app.page.goto(app.sandbox.url)
  await openReport(app.page, 'Money In‑Out')
  await app.page.getByTestId('row 0').waitFor()
  return app
}

/**
 * Rows count from 0, so for 40 rows it scrolls until `row 39` is visible. Everything is then
 * loaded before `measure` scrolls, and no request falls into the frames it counts.
 */
async function openLongReport(rows: number) {
  const { page, close } = await openMoneyReport(rows)
  await scrollUntil(page, 'report', () => page.getByTestId(`row ${rows - 1}`).isVisible())
  return { close, measure: () => slowly(page, () => page.evaluate<number>(scroll('report'))) }
}

/**
 * The messages are written before the page loads. They end in their number, from 1 to `rows`, so
 * the last and the first can be waited for by their text. That takes an exact match, as number 1
 * would otherwise be found in number 10 too.
 */
async function openConversation(rows: number) {
  const { page, sandbox, close } = await openApp({ user: 'alice@korvel.test' })
  const text = 'A line of some length, which takes two lines, number'
  await sandbox.order('/sandbox/chat/write', { roomId: 31, userId: 3, text, count: rows })
  await page.goto(sandbox.url)
  await page.getByRole('tab').first().waitFor()
  await page.evaluate(() => openScreen('MESSAGE_DETAIL', { id: 31 }))
  await page.getByText(`${text} ${rows}`, { exact: true }).waitFor()
  await scrollUntil(page, 'conversation', () => page.getByText(`${text} 1`, { exact: true }).isVisible())
  return { close, measure: () => slowly(page, () => page.evaluate<number>(scroll('conversation'))) }
}

export async function measureScrolling(): Promise<Row[]> {
  const rows: Row[] = []
  // The names go into the row's text, and the functions open the pages. Both sizes are open at
  // once, since `inTurns` measures them alternately and then closes them.
  for (const [name, open] of Object.entries({ report: openLongReport, conversation: openConversation })) {
    const what = `slow, scrolling a ${name}: ${many.toLocaleString('en')} rows against ${few}`
    rows.push(rateRow(what, await inTurns(await open(few), await open(many))))
  }
  return rows
}

/**
 * The clock is this process's, not the page's, so the way to the browser and back counts too. The
 * export and its floor are both timed here and carry it alike.
 */
async function timed(step: () => Promise<unknown>) {
  const start = performance.now()
  await step()
  return performance.now() - start
}

/** The same requests as the last export's, with nothing done to their answers but reading them. */
async function fetchAlone(page: Page, sandbox: Sandbox) {
  const calls = await sandbox.requests('GET /api/rs/trading-platform/v2/money-in-out')
  // Page 1 begins an export, so the last call for it marks where the newest one starts. With the
  // pages 1, 2, 3, 1, 2, 3 that is index 3, and the last three calls remain.
  const last = calls.slice(calls.map(({ query }) => query.ddPageIdx).lastIndexOf('1'))
  const asked = last.map(({ path, query, token }) => ({ url: `${path}?${new URLSearchParams(query)}`, token }))
  return timed(() =>
    page.evaluate(async all => {
      // One request after another, each answer read to its end before the next is sent.
      for (const { url, token } of all)
        await (await fetch(url, { headers: { authorization: `Bearer ${token}` } })).json()
    }, asked),
  )
}

export async function measureExport(): Promise<Row[]> {
  const { page, sandbox, close } = await openMoneyReport(exported)
  const [values, floors]: [number[], number[]] = [[], []]
  for (let round = 0; round < 15; round++) {
    await page.waitForTimeout(1000) // a button takes one press a second
    // Looked up before the clock starts, so that finding the button is not measured.
    const link = await button(page, 'Export report').elementHandle()
    // A click from within the page skips the checks that Playwright makes before its own clicks,
    // which would add to the time.
    const press = () => link?.evaluate((each: HTMLElement) => each.click())
    // The wait for the download begins before the press, or a quick download could be missed.
    values.push(await timed(() => Promise.all([page.waitForEvent('download'), press()])))
    // Has to follow its export directly, because it repeats the newest calls in the sandbox's log.
    floors.push(await fetchAlone(page, sandbox))
  }
  await close()
  const what = `export of ${exported.toLocaleString('en')} rows, against fetching its pages`
  return [ratioRow({ what, value: median(values), floor: median(floors), unit: 'ms', atMost: 1.5 })]
}
