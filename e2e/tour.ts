import assert from 'node:assert/strict'
import type { ConsoleMessage, Page } from 'playwright-core'
import type { RouteParams, ScreenName } from '../src/core/routes'

const symbol = 'EURUSD-'
const tab = (screen: ScreenName) => ['MAIN', { screen }] as const
const stops: (readonly [ScreenName, RouteParams[ScreenName]?])[] = [
  tab('TRADE_BTM_TAB'),
  tab('POSITION_BTM_TAB'),
  tab('COPY_TRADING'),
  tab('PROFILE_BTM_TAB'),
  tab('HOME_BTM_TAB'),
  ['SYMBOL_SEARCH'],
  ['TRADE_DETAIL', { symbol }],
  ['PLACE_ORDER', { symbol, orderType: 'limit' }],
  ['CHART_SETTINGS'],
  ['AUTH'],
]

/** Starts the app anew and opens the tabs and some screens that use what has been stored and loaded. */
export async function tour(page: Page) {
  const thrown: string[] = []
  const note = (line: ConsoleMessage) => /^\w*Error\b/.test(line.text()) && thrown.push(line.text())
  page.on('console', note)
  await page.reload()
  await page.getByRole('tab').first().waitFor()
  for (const [name, params] of stops) {
    await page.evaluate(([screen, given]) => openScreen(screen, given), [name, params] as const)
    await page.waitForTimeout(60)
    // The page that stands in for a crashed app has no screens. The crash may be that of a screen before this one.
    const isUp = (await page.evaluate(() => openScreens())).length
    assert.ok(isUp, `The app is gone at ${name} ${JSON.stringify(params)}: ${thrown.join('\n')}`)
  }
  page.off('console', note)
}
