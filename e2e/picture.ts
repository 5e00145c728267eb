// Takes the picture of the README: `node scripts/run.mjs picture`
import type { Page } from 'playwright-core'
import { type AppOptions, closeBrowser, openApp, openBrowser } from './app'
import { carla } from './reports'

const tab = (name: string) => (page: Page) => page.getByRole('tab', { name }).last().click()
/**
 * A step that presses nothing, for a picture of the screen on which the app opens.
 */
const stay = async () => {}

/** One picture after each step. */
async function shotsOf(options: AppOptions, steps: ((page: Page) => Promise<unknown>)[]) {
  const { page, sandbox, close } = await openApp(options)
  await page.goto(sandbox.url)
  const shots: string[] = []
  // The steps share one page, so each picture starts from where the step before left the app.
  for (const step of steps) {
    await step(page)
    await page.waitForTimeout(6000) // for prices and pictures
    shots.push((await page.screenshot()).toString('base64'))
  }
  await close()
  return shots
}

async function main() {
  const stored = { IS_FIRST_TIME_DISPLAY_TRADE_MODE: '1' } // or its explanation lies over the chart
  // The two sets are taken one after the other: four pictures of one user, then a dark one of
  // `carla`, five in all.
  const shots = [
    ...(await shotsOf({ user: 'alice@korvel.test', stored }, [
      stay,
      page => page.evaluate(() => openScreen('TRADE_DETAIL', { symbol: 'XAUUSD' })),
      page => page.evaluate(() => openScreen('MAIN', { screen: 'POSITION_BTM_TAB' })),
      tab('Copy'),
    ])),
    ...(await shotsOf({ ...carla, isDark: true }, [stay])),
  ]
  // Each shot has 414 pixels of width: 390 of its own and a gap of 24. The last 24 close the row,
  // so five shots make 5 * 414 + 24 = 2094.
  const sheet = await (await openBrowser()).newPage({ viewport: { width: shots.length * 414 + 24, height: 892 } })
  const style = 'border-radius: 24px; box-shadow: 0 4px 16px #0003'
  const phones = shots.map(shot => `<img style="${style}" src="data:image/png;base64,${shot}">`).join('')
  await sheet.setContent(`<body style="margin: 24px; display: flex; gap: 24px; background: #eceff1">${phones}`)
  await sheet.screenshot({ path: 'docs/app.png' })
  await closeBrowser()
}
main()
