/*
 * Compares the report lists on the screen with the files they export, and checks how the lists
 * load, scroll, take the focus and sort. The usual path is to open a report, export it, scroll
 * through as many rows as the file has lines, and let `assertSame` match the two by position. The
 * sandbox is told how to cut its pages and keeps a record of requests, from which the tests read
 * which pages were asked for and in what order. Most tests rely on lists of 45 rows, which take
 * three pages of 20.
 */
import assert from 'node:assert/strict'
import dayjs from 'dayjs'
import type { Page } from 'playwright-core'
import { browserTest, type Sandbox } from '../harness'
import { button } from '../logIn'
import { carla, exportReport, goBack, listInFront, openReport, readRows } from '../reports'

type Line = Record<string, string>

const ROWS = 45
const REPORTS = 'GET /api/rs/trading-platform'
/**
 * Groups thousands and fills up to two decimals: "1234.5" becomes "1,234.50". A missing value
 * counts as 0.00, and a negative zero loses its sign.
 */
const twoDecimals = (value = '') =>
  Number(value.replaceAll(',', '')).toLocaleString('en-US', { minimumFractionDigits: 2 }).replace('-0.00', '0.00')
const titled = (line: Line, ...titles: string[]) => titles.map(title => line[title])
const trade = (line: Line) => `${line.Symbol}, ${line.Action} ${twoDecimals(line['Trade Volume'])}`

/** Every line of the file has its row on the screen, in the same place, and no two lines are alike. */
function assertSame(rows: string[][], records: Line[], shown: (line: Line) => unknown[]) {
  // The lengths are compared first, because the loop goes through the file's lines and wouldn't
  // notice extra rows. Lines must differ too, or a page loaded twice could match itself on both
  // sides. A text has to equal one whole text of its row, not just a part.
  assert.equal(rows.length, records.length)
  assert.equal(new Set(records.map(line => JSON.stringify(line))).size, records.length)
  records.forEach((line, i) => {
    for (const text of shown(line)) assert.ok(rows[i]?.includes(String(text)), `row ${i} has ${text}: ${rows[i]}`)
  })
}

/** Each further page is followed by the one before it, which may have changed since. */
const inTurn = (count: number, first = 1) =>
  Array.from({ length: count }, (_, i) => (i ? [first + i, first + i - 1] : [first]))
    .flat()
    .map(String)

/**
 * Keeps the requests that want 20 records with their content, which are those of the list on the
 * screen. Other sizes and `noContent` calls are left out, so an export doesn't disturb the order
 * of pages.
 */
async function pagesAsked(sandbox: Sandbox, call: string) {
  const calls = await sandbox.requests(call)
  return calls
    .filter(({ query }) => !query.noContent && query.ddPageRecSize === '20')
    .map(({ query }) => query.ddPageIdx)
}

/**
 * One entry for each list: its title, the end of its path, the name of its file, and the texts
 * that a line of the file should show in its row. The hyphen in "Money In‑Out" is a non-breaking
 * one, and a plain hyphen wouldn't match.
 */
const lists: { title: string; path: string; file: RegExp; shown: (line: Line) => unknown[] }[] = [
  {
    title: 'Money In‑Out',
    path: '/v2/money-in-out',
    file: /^Money_In_Out_All_\d{14}\.csv$/,
    // A line has a column for each kind of movement. The first one that isn't "0" gives both the
    // kind and the amount that the row shows.
    shown(line) {
      const kind = ['Deposit', 'Withdrawal', 'Adjustment', 'Transfer', 'Credit'].find(title => line[title] !== '0')
      return [kind, ...titled(line, kind ?? '', 'Trade Date')]
    },
  },
  {
    title: 'Open Position',
    path: '/v2/open-position',
    file: /^Open_Position_All_\d{14}\.csv$/,
    shown: line => [
      trade(line),
      line['Open Time'],
      `${line['Open Price']} -> ${line['Current Price']}`,
      twoDecimals(line.Profit),
    ],
  },
  {
    title: 'Open Position Summary',
    path: '/v2/open-position-sum',
    file: /^Open_Position_Summary_All_\d{14}\.csv$/,
    // The row shows one profit for both sides. `toFixed` rounds the sum first, so that 0.1 and 0.2
    // give 0.30; a sum of -0.001 becomes a negative zero and is shown as 0.00.
    shown: line => [line.Symbol, twoDecimals((Number(line['Buy P/L']) + Number(line['Sell P/L'])).toFixed(2))],
  },
  {
    title: 'Close Position',
    path: '/v2/liquidation',
    file: /^Liquidation_All_\d{8}_\d{8}\.csv$/,
    shown: line => [
      trade(line),
      `${line['Sell Price']} -> ${line['Buy Price']}`,
      ...titled(line, 'Buy Time', 'Profit'),
    ],
  },
  {
    title: 'Transaction',
    path: '/v2/transaction',
    file: /^Transaction_All_\d{8}_\d{8}\.csv$/,
    shown: line => [
      `${line.Symbol}, ${line.Action}, ${line['New/Close']} ${line['Trade Volume']}`,
      ...titled(line, 'Execute Price', 'Execute Time', 'Profit'),
    ],
  },
  {
    title: 'Customer management',
    path: '/account-summary',
    file: /^Client_Performance_All_\d{14}\.csv$/,
    // In the file a name that begins with "=" has an apostrophe before it, so that a spreadsheet
    // takes it as text. The screen shows the name without it.
    shown: line => [
      line['Client Name']?.replace(/^'=/, '='),
      ...titled(line, 'Client Code', 'Account Group', 'Deposit', 'Withdrawal', 'Profit', 'Balance', 'Equity'),
    ],
  },
]

browserTest(
  'every list shows each row once, and exports all though pages are capped',
  carla,
  async ({ page, sandbox }) => {
    // Lists 0 to 2 count pages from 0 and lists 3 to 5 from 1, while every other list gets counts,
    // so all four combinations occur.
    for (const [i, { title, path, file, shown }] of lists.entries()) {
      // Each way of counting pages gets its turn.
      await sandbox.order('/sandbox/reports', { pageSize: 20, hasCounts: i % 2 === 0, firstPageIdx: i < 3 ? 0 : 1 })
      await openReport(page, title)
      await page.getByTestId('row 0').waitFor()
      // The export runs while the list may have loaded only its first page, so the file can't
      // depend on what was scrolled into view. Its length then tells how many rows to read.
      const { name, records } = await exportReport(page)
      await page.getByText('Export success').waitFor()
      assert.match(name, file)
      assert.ok(records.length >= ROWS)
      assertSame(await readRows(page, records.length), records, shown)
      assert.ok(
        records.some(line => line['Client Name'] === `'=Sum "Traders"`),
        'a name is no formula',
      )
      // For 45 records that is ceil(45 / 20) = 3 pages, asked for as 1, 2, 1, 3, 2. The numbers
      // start at 1 whichever way the sandbox counts.
      assert.deepEqual(await pagesAsked(sandbox, REPORTS + path), inTurn(Math.ceil(records.length / 20)))
      await goBack(page)
    }
  },
)

browserTest('a tall window fills by itself; a page that fails leaves no file', carla, async ({ page, sandbox }) => {
  const call = `${REPORTS}/v2/open-position`
  // Tall enough that the first page doesn't fill the window, so the last row has to appear without
  // any scrolling.
  await page.setViewportSize({ width: 390, height: 3400 })
  await openReport(page, 'Open Position')
  await page.getByTestId(`row ${ROWS - 1}`).waitFor()
  assert.deepEqual(await pagesAsked(sandbox, call), inTurn(3))

  let files = 0
  page.on('download', () => files++)
  await sandbox.order('/sandbox/reports', { pageSize: 20 })
  // The delay of 0 ms changes nothing but uses up one call, so the refusal meets a later page of
  // the export and not its first.
  await sandbox.fault({ call, kind: 'delay', ms: 0 })
  await sandbox.fault({ call, kind: 'refuse', rtnCode: 'RS-100' })
  await button(page, 'Export report').click()
  await page.getByText('Insufficient permissions. (RS-100)').waitFor()
  // The count means something only once the export has ended; before that, zero files would prove
  // nothing.
  await page.getByRole('progressbar').waitFor({ state: 'detached' })
  assert.equal(files, 0)
})

browserTest('a row stays open while the list hands its place to others', carla, async ({ page }) => {
  // A low window leaves room for few rows, so row 1 is taken out of the page while the list is
  // read to its end.
  await page.setViewportSize({ width: 390, height: 500 })
  await openReport(page, 'Open Position')
  await page.getByTestId('row 1').getByRole('button').click()
  const rows = await readRows(page, ROWS)
  // Collects the indexes of the rows that show a ticket, which only an opened row does: row 1 and
  // no other.
  assert.deepEqual(
    rows.flatMap((row, i) => (row.some(line => line.startsWith('Ticket')) ? i : [])),
    [1],
  )
  // Back at the top, row 1 is drawn anew and must still be open.
  await listInFront(page).evaluate(list => list.scrollTo(0, 0))
  await page.getByTestId('row 1').getByText('Ticket').waitFor()
})

browserTest('who looks into forty clients one by one never loses the place', carla, async ({ page, sandbox }) => {
  const call = `${REPORTS}/account-summary`
  await openReport(page, 'Customer management')
  await readRows(page, ROWS)
  // Taken after all rows were read, so any request added by the forty visits below would show up
  // as a difference.
  const asked = await pagesAsked(sandbox, call)
  const list = listInFront(page)
  const places: [before: unknown, after: unknown][] = []
  // The first round goes back to the top from wherever the reading ended; each later one moves on
  // by 700 pixels.
  for (let row = 0; row < 40; row++) {
    const card = list.getByTestId(`row ${row}`)
    const more = card.getByRole('button')
    // Rows far away aren't drawn: scroll on as a reader does.
    await list.evaluate((element, top) => element.scrollBy(0, top ? -element.scrollTop : 700), row === 0)
    await more.scrollIntoViewIfNeeded()
    // Both numbers are needed: the list may keep its scroll offset while rows above change their
    // height and push the card elsewhere.
    const place = async () => [await list.evaluate(({ scrollTop }) => scrollTop), (await card.boundingBox())?.y]
    const before = await place()
    await more.click()
    await page.getByText('Margin Level').waitFor()
    await goBack(page)
    // The row must be drawn again before it is measured.
    await more.waitFor()
    places.push([before, await place()])
  }
  assert.deepEqual(
    places.map(([, after]) => after),
    places.map(([before]) => before),
  )
  assert.deepEqual(await pagesAsked(sandbox, call), asked, 'no page is loaded unasked')
})

browserTest('the Tab key goes from row to row, in the order on the screen', carla, async ({ page }) => {
  await openReport(page, 'Open Position')
  await readRows(page, ROWS)
  // The list was read to its end, where row 0 isn't drawn and couldn't take the focus.
  await listInFront(page).evaluate(list => list.scrollBy(0, -list.scrollTop))
  await page.getByTestId('row 0').getByRole('button').focus()
  const reached: (string | undefined)[] = []
  for (let i = 0; i < 30; i++) {
    // Gives the row that holds the focused element, or an empty text when the focus has left the
    // rows. Thirty steps go past the first page of 20, and each row must take exactly one of them.
    reached.push(
      await page.evaluate(
        () => document.activeElement?.closest('[data-testid^=row]')?.getAttribute('data-testid') ?? '',
      ),
    )
    await page.keyboard.press('Tab')
  }
  assert.deepEqual(
    reached,
    Array.from({ length: 30 }, (_, i) => `row ${i}`),
  )
})

/** Turns the first date back by a year, and searches. */
async function searchSinceLastYear(page: Page) {
  // Other screens may keep their own date and search buttons in the page, so the search is limited
  // to the list in front.
  const front = listInFront(page)
  await front.getByRole('button', { name: /^date, / }).click()
  const year = page.getByRole('spinbutton').first()
  // The upward key leads to the earlier year here. The next line waits until the same field holds
  // last year's number, since "Finish" could otherwise take the old date.
  await year.press('ArrowUp')
  await year.and(page.locator(`[aria-valuenow="${dayjs().year() - 1}"]`)).waitFor()
  await button(page, 'Finish').click()
  await front.getByRole('button', { name: 'Search' }).click()
  await front.getByTestId('row 2').waitFor()
}

browserTest("a client's five tabs", carla, async ({ page, sandbox }) => {
  await sandbox.order('/sandbox/reports', { pageSize: 20 })
  await openReport(page, 'Customer management')
  await button(page, 'More Detail, 3000044').click()
  await page.getByText('client3000044@korvel.test').waitFor()
  assert.deepEqual(await sandbox.requests('GET /api/cs/report/openPositions'), [], 'a tab loads when it is shown')
  // Waits for the tab to be pressed and for a first row in the list in front, so that the next
  // export or search acts on this tab and not on the one before.
  const openTab = async (name: string) => {
    await button(page, name).click()
    await page.getByRole('button', { name, exact: true, pressed: true }).waitFor()
    await listInFront(page).getByTestId('row 0').waitFor()
  }
  // Needs exactly 45 lines, so a file or list that stops after 20 or 40 fails.
  const compare = async (file: RegExp, shown: (line: Line) => unknown[]) => {
    const { name, records } = await exportReport(page)
    assert.match(name, file)
    assert.equal(records.length, ROWS)
    assertSame(await readRows(page, ROWS), records, shown)
  }

  await openTab('Open Position Report')
  await compare(/^Open_Position_3000044_\d{14}\.csv$/, line => [trade(line), ...titled(line, 'Open Time', 'Profit')])

  await openTab('Close Position Report')
  await searchSinceLastYear(page)
  await compare(/^Close_Positions_3000044_\d{8}_\d{8}\.csv$/, line => [
    trade(line),
    `${line['Open Price']} -> ${line['Close Price']}`,
    ...titled(line, 'Close Time', 'Profit'),
  ])

  await openTab('Money In‑Out')
  await searchSinceLastYear(page)
  const movements = await readRows(page, ROWS)
  // This tab is checked without a file: each row's texts are joined into one, and a row shown
  // twice would make the set smaller.
  assert.equal(new Set(movements.map(String)).size, ROWS)
  const asked = await sandbox.requests('POST /api/cs/mt4report/margin')
  // Pages count from 0 here. The first "0" comes from opening the tab; the search then starts over
  // with 0, 1, 0, 2, 1.
  assert.deepEqual(
    asked.map(({ query }) => query.page),
    ['0', ...inTurn(3, 0)],
  )

  await openTab('Account Summary')
  await searchSinceLastYear(page)
  await compare(/^Account_Summary_3000044_\d{14}\.csv$/, line => [line['Trade Date']])
})

browserTest('team performance in its three views, sorted anew', carla, async ({ page, sandbox }) => {
  const call = 'GET /api/cs/comm/team-pf'
  const shown = (line: Line) => Object.values(line)
  await sandbox.order('/sandbox/reports', { pageSize: 20 })
  // Pairs the word in each title with the one in its file name, which differ: the Client view's
  // file is called "Summary", and the Summary view's "TEAM".
  for (const [view, word] of Object.entries({ Summary: 'TEAM', IB: 'IB', Client: 'Summary' })) {
    await openReport(page, `Team Performance - ${view}`)
    await page.getByTestId('row 0').waitFor()
    const { name, records } = await exportReport(page)
    const rows = await readRows(page, records.length)
    assert.match(name, new RegExp(`^Team_Performance_${word}_600100_\\d{8}_\\d{8}\\.csv$`))
    assertSame(rows, records, shown)
    // The last view stays open, as the sorting below works on it.
    if (view !== 'Client') await goBack(page)
  }

  await button(page, /^Order By/).click()
  await button(page, 'Profit').click()
  await button(page, 'Descending').click()
  await button(page, 'Apply').click()
  await button(page, /^Order By: +Profit, Descending/).waitFor()
  await page.getByTestId('row 0').waitFor()
  // Reading the rows had scrolled the list down; the new order has to begin at its top.
  assert.equal(await listInFront(page).evaluate(list => list.scrollTop), 0)
  const { records } = await exportReport(page)
  const profits = records.map(line => Number(line.Profit?.replaceAll(',', '')))
  // More than one page of 20, so the order is also checked from one page to the next.
  assert.ok(profits.length > 20)
  // `sort` works in place, so it gets a copy; otherwise the list would be compared with itself.
  assert.deepEqual(
    profits,
    [...profits].sort((a, b) => b - a),
  )
  // The last request counts, as earlier ones carry the order from before. The back end's word for
  // the profit column is `plAmt`.
  assert.equal((await sandbox.requests(call)).at(-1)?.query.sortBy, 'plAmt')
})
