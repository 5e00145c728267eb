/*
 * Checks what an introducing broker sees and makes against what the back end holds, in four
 * browser tests: figures of a sub-IB, a saved plan with its link, a client's link, and the lists
 * of applications. The helpers of `broker` do the presses, while `dataOf` and `createLink` fetch
 * the back end's side for the comparison. Each test begins by waiting for the dashboard's figures,
 * directly or through `openBuilder`. Presses follow the order on the screen, and most waits keep
 * the next step from meeting an old state.
 */
import assert from 'node:assert/strict'
import dayjs from 'dayjs'
import { browserTest } from '../harness'
import { button } from '../logIn'
import { asIb, choose, createLink, dataOf, openBuilder, seeFigures } from './broker'

/**
 * Groups thousands but adds no closing zeros: 1234.5 becomes $1,234.5.
 */
const dollars = (amount: number) => `$${amount.toLocaleString('en-US')}`

browserTest('an IB three levels down shows its figures for last month', asIb, async ({ page, sandbox }) => {
  await seeFigures(page)
  await button(page, 'Check').click()
  // From the top down, as each press opens the level that holds the next account; 600113 shows up
  // under the last of them.
  for (const aeCode of ['600100', '600110', '600111']) await button(page, `Introducer tree diagram, ${aeCode}`).click()
  await button(page, 'Introducer account, 600113').click()
  await page.getByText('tomas.vega@korvel.test').waitFor()
  await button(page, 'Cancel').click()
  await page.getByPlaceholder('Search account/name').fill('vega')
  await page.keyboard.press('Enter')
  await button(page, 'Full Structure View').click()
  // This name doesn't match the search for "vega", so its appearance shows that the view holds
  // more than the hits.
  await button(page, /Sara Haddad/).waitFor()
  await button(page, /Tomas Vega/).click()
  await page.getByText('Introducer account 600113 - Tomas Vega').waitFor()
  await seeFigures(page)
  await button(page, 'last month').click()

  const month = dayjs().subtract(1, 'month')
  // The first day is written literally and the last is worked out. On 31 March, going back a month
  // gives the last day of February, so the range is still 1 February to the end of February.
  const [fromDate, toDate] = [month.format('YYYY-MM-01'), month.endOf('month').format('YYYY-MM-DD')]
  await page.getByText(`${fromDate} to ${toDate}`).waitFor()
  // The tiles are the sums of the detail's rows.
  type Rows = { resultSet: { ccy: string; volume: number; tradeVolumeRebate: number }[] }
  // One page of 50 rows is fetched, so the sums below are complete only while the answer fits into
  // it.
  const { resultSet } = await dataOf<Rows>(sandbox, '/api/cs/comm/team-pf', {
    ...{ aeCode: '600113', companyId: '10', fromDate, toDate },
    ...{ page: '1', size: '50', viewType: 'TEAM', sortBy: 'volume', sortOrder: 'asc' },
  })
  const seeSums = async (currency: string) => {
    const rows = resultSet.filter(({ ccy }) => ccy === currency)
    // `toFixed` removes the noise of adding fractions, and `Number` drops closing zeros: 12.50
    // becomes 12.5. The unit is 100 for a USC rebate, which the tile shows in dollars, so 1234
    // becomes $12.34. The volume is never divided.
    const sum = (name: 'volume' | 'tradeVolumeRebate', unit = 1) =>
      Number((rows.reduce((all, row) => all + row[name], 0) / unit).toFixed(2))
    // Without rows both sides could agree on zero, and the comparison would prove nothing.
    assert.ok(sum('volume') > 0)
    await page
      .getByTestId('volume')
      .getByText(String(sum('volume')), { exact: true })
      .waitFor()
    await page
      .getByTestId('rebateCommission')
      .getByText(dollars(sum('tradeVolumeRebate', currency === 'USC' ? 100 : 1)), { exact: true })
      .waitFor()
  }
  await seeSums('USD')
  await choose(page, 'USD', 'USC')
  await seeSums('USC')
})

browserTest('a saved plan comes back, and its link holds what the builder showed', asIb, async ({ page, sandbox }) => {
  const amounts = page.getByRole('textbox', { name: /^USD/ })
  await openBuilder(page)
  await choose(page, /^Introducer account,/, '600120 - Marcus Hale')
  await button(page, 'Introducer account, 600120 - Marcus Hale').waitFor()
  await choose(page, /^area/, 'Thailand')
  await choose(page, /^language/, 'Thai')

  await amounts.press('End')
  // The comma is typed on purpose: the field has to read 1.5 in the checks below.
  await amounts.pressSequentially('1,5') // the first key turns the placeholder into a row
  await choose(page, /^Product/, 'Forex')
  await button(page, 'Create').click()
  await choose(page, /^Product/, 'Gold')
  await page
    .getByRole('textbox', { name: /^Turnover/ })
    .last()
    .fill('60')
  // More than the terms allow. The 12 is cut to 9.5 for the Standard group, and to 4.5 once it is
  // copied to ECN; the 1.5 for Forex fits both.
  await amounts.last().fill('12')
  await button(page, /^Account Group/).click()
  for (const name of ['ECN', 'CENT-STD']) await page.getByRole('checkbox', { name }).click()
  await button(page, 'Confirm').click()
  await button(page, 'ECN').click()
  // The amount fields belong to the group in front, so the copy must wait until ECN is pressed.
  // The exact name keeps out the selector of account groups, whose name contains ECN as well.
  await page.getByRole('button', { name: 'ECN', exact: true, pressed: true }).waitFor()
  await choose(page, 'Copy rebate', 'Standard')
  assert.deepEqual([await amounts.first().inputValue(), await amounts.last().inputValue()], ['1.5', '4.5'])

  await button(page, 'Save configuration').click()
  await page.getByRole('textbox', { name: 'name' }).fill('Partners')
  await button(page, 'Save').click()
  await button(page, 'Import Partners').waitFor()
  // The reload drops what the builder held in memory, so what the import brings back can only come
  // from the saved plan.
  await page.reload()
  await openBuilder(page)
  await button(page, 'Select configuration').click()
  await button(page, 'Import Partners').click()
  await button(page, 'Account Group, Standard, ECN, CENT-STD').waitFor()
  assert.deepEqual([await amounts.first().inputValue(), await amounts.last().inputValue()], ['1.5', '9.5'])

  const { code, held } = await createLink(page, sandbox)
  const { ibCommissionSettings, ...choices } = held as { ibCommissionSettings: Record<string, unknown>[] }
  assert.deepEqual(choices, {
    ...{ commissionSettings: [], aeCode: '600120', loc: 'Thailand', lang: 'th-TH', region: '' },
    ...{ accountGroup: 'STD,ECN,CENT-STD', accountRole: 'NORMAL' },
  })
  // Standard's two rows and their copies for ECN, with the amounts as capped. CENT-STD was chosen
  // but given no rebates, so it stands in `accountGroup` alone. The last row, at 100%, is in the
  // link though nobody typed it.
  assert.deepEqual(
    ibCommissionSettings.map(
      row => `${row.accountGroup} ${row.product} ${row.turnover} ${row.amount}${row.rebateUnit}`,
    ),
    ['STD FX 0 1.5USD', 'STD GOLD 60 9.5USD', 'ECN FX 0 1.5USD', 'ECN GOLD 60 4.5USD', 'STD STD 0 100%'],
  )

  // Reading the clipboard from the page needs this permission, and the text may be read only after
  // the page has said that it was copied.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await button(page, 'Copy invitation code').click()
  await button(page, 'Copy Link').click()
  await page.getByText('Copied successfully').waitFor()
  const link = await page.evaluate(() => navigator.clipboard.readText())
  assert.match(link, new RegExp(`^http.+/client-center/account-open-landing-mobile\\?token=${code}$`))
})

browserTest("a client's link holds the linked commissions", asIb, async ({ page, sandbox }) => {
  await seeFigures(page)
  await button(page, 'Customer account opening link').click()
  await choose(page, /^area/, 'Hong Kong')
  await choose(page, /^Forex/, '10')
  // Choosing 10 for Forex sets precious metals to 20 by itself. The wait makes sure that this has
  // happened before the link is made.
  await button(page, 'precious metals, 20').waitFor()
  await choose(page, /^Oil/, '5')
  // FX and OIL were chosen, BUL followed FX, and CFD was left alone and so stays 0.
  const values = Object.entries({ FX: '10', BUL: '20', CFD: '0', OIL: '5' })
  assert.deepEqual((await createLink(page, sandbox)).held, {
    ibCommissionSettings: [],
    commissionSettings: values.map(([key, value]) => ({ key: `COMMISSION_${key}`, value })),
    ...{ aeCode: '600100', loc: 'Hongkong', lang: 'en-US', region: '', accountGroup: 'STD' },
  })
  await button(page, 'Copy invitation code').click()
  await button(page, 'Telegram').click()
  await page.getByRole('alertdialog', { name: 'Please install the application.' }).waitFor()
  await button(page, 'Confirm').click()
  await button(page, 'Back').last().click()
  // The joined list equals MAIN only when no other screen is left open above it.
  await page.waitForFunction(() => openScreens().join() === 'MAIN')
})

browserTest('the applications of sub-IBs and of clients are found, to the last page', asIb, async ({ page }) => {
  const cards = page.getByText('Application date')
  const scrollTo = async (count: number) => {
    // The wheel turns whatever lies under the pointer, so the pointer has to be over the list
    // first. The loop has no limit of its own: if cards are missing, the time-out of the test ends
    // it.
    await cards.first().hover()
    while ((await cards.count()) < count) await page.mouse.wheel(0, 1500)
  }
  await seeFigures(page)
  await button(page, 'IB account opening progress').click()
  await button(page, 'Search').click()
  await scrollTo(13)
  await button(page, 'Back').last().click()
  // `cards` looks through the whole page, so the first list must be gone before the second is
  // counted.
  await cards.first().waitFor({ state: 'detached' })
  await button(page, 'Back').last().click()

  await button(page, 'Customer account opening progress').click()
  await button(page, 'Search').click()
  await scrollTo(6 + 25)
  await button(page, 'Back').last().click()
  await button(page, 'Submitted').click()
  await page.getByRole('textbox', { name: 'Customer name' }).fill('hana')
  await button(page, 'Search').click()
  // `count` doesn't wait, so the one expected hit has to be on the screen before it is called.
  await page.getByText('hana@korvel.test').waitFor()
  assert.equal(await cards.count(), 1)
})
