// What an introducing broker does with reports: opens, reads and exports them.
import assert from 'node:assert/strict'
import { readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { button } from './logIn'

export const carla = { user: 'carla@korvel.test', stored: { SELECTED_TRADE_ACCOUNT: '600100' } }

/** From the dashboard, by the report's title. */
export async function openReport(page: Page, title: string) {
  await button(page, /^Report/).click()
  await page.getByRole('dialog').getByText(title, { exact: true }).click()
}

export const goBack = (page: Page) => button(page, 'Back').last().click()

/** The scrolling area that is in front: of a client's tabs, all that were shown lie side by side. */
export const listInFront = (page: Page) =>
  page.locator('[data-testid=report]:not([inert] *)').locator('visible=true').last()

/**
 * Scrolls down until `count` rows have been seen, and gives their texts from top to bottom, a line of a row an entry.
 * The list draws only the rows near the window, so they are told apart by their place.
 */
export function readRows(page: Page, count: number) {
  return listInFront(page).evaluate(async (list, wanted) => {
    const seen: string[][] = []
    const limit = Date.now() + 90_000
    for (let isDone = false; !isDone; ) {
      await new Promise(done => requestAnimationFrame(() => setTimeout(done)))
      const view = list.getBoundingClientRect()
      const inView: number[] = []
      for (const row of list.querySelectorAll<HTMLElement>('[data-testid^="row "]')) {
        const { top, bottom } = row.getBoundingClientRect()
        if (bottom <= view.top || top >= view.bottom) continue
        const place = Number(row.dataset.testid?.slice(4))
        inView.push(place)
        // biome-ignore lint/performance/useDomNodeTextContent: the lines as they are drawn
        seen[place] = row.innerText.split('\n')
      }
      const isAtEnd = list.scrollHeight - list.scrollTop - list.clientHeight < 1
      const gap = Array.from(seen).findIndex(row => !row)
      isDone = isAtEnd && seen.length >= wanted && gap < 0
      if (Date.now() > limit) {
        const { scrollTop, scrollHeight, clientHeight, isConnected } = list
        const place = JSON.stringify({ scrollTop, scrollHeight, clientHeight, isConnected })
        throw new Error(`${seen.length} of ${wanted} rows have shown, without row ${gap}; the list stands at ${place}`)
      }
      // A busy page draws rows late: back to those that were missed, on whichever side they are.
      const step = gap < 0 ? 0.9 : inView.length && Math.sign(gap - Math.min(...inView)) / 2
      list.scrollTop += step * list.clientHeight
    }
    return seen
  }, count)
}

/** As a spreadsheet reads it: one record a line, by the titles of the first. */
function parseCsv(text: string) {
  const lines: string[][] = [[]]
  for (const [, quoted, plain = '', end] of text.matchAll(/(?:"((?:[^"]|"")*)"|([^",\r\n]*))(,|\r\n|$)/gy)) {
    lines.at(-1)?.push(quoted?.replaceAll('""', '"') ?? plain)
    if (!end) break
    if (end !== ',') lines.push([])
  }
  const [titles = [], ...rest] = lines
  for (const line of rest) assert.equal(line.length, titles.length, `as many cells as titles: ${line}`)
  return rest.map(line => Object.fromEntries(titles.map((title, i) => [title, line[i] ?? ''])))
}

export async function exportReport(page: Page) {
  const started = page.waitForEvent('download')
  await button(page, 'Export report').and(page.locator(':not([inert] *)')).last().click()
  const download = await started
  const bytes = readFileSync(await download.path())
  assert.deepEqual([...bytes.subarray(0, 3)], [0xef, 0xbb, 0xbf])
  return { name: download.suggestedFilename(), records: parseCsv(bytes.subarray(3).toString()) }
}
