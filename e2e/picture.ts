// Takes the picture of the README: `node scripts/run.mjs picture`
import { closeBrowser, openApp, openBrowser } from './app'

async function main() {
  const { page, sandbox, close } = await openApp({
    user: 'alice@korvel.test',
    stored: { IS_FIRST_TIME_DISPLAY_TRADE_MODE: '1' }, // or its explanation lies over the chart
  })
  const shots: string[] = []
  const take = async () => {
    await page.waitForTimeout(5000) // for prices and pictures
    shots.push((await page.screenshot()).toString('base64'))
  }
  await page.goto(sandbox.url)
  await page.getByRole('tab', { name: 'Trade', exact: true }).click()
  await take()
  await page.getByText('Gold').first().click()
  await take()
  await page.evaluate(() => openScreen('MAIN'))
  await page.getByRole('tab', { name: 'Positions' }).click()
  await take()
  await close()

  const sheet = await (await openBrowser()).newPage({ viewport: { width: 1266, height: 892 } })
  const style = 'border-radius: 24px; box-shadow: 0 4px 16px #0003'
  const phones = shots.map(shot => `<img style="${style}" src="data:image/png;base64,${shot}">`).join('')
  await sheet.setContent(`<body style="margin: 24px; display: flex; gap: 24px; background: #eceff1">${phones}`)
  await sheet.screenshot({ path: 'docs/app.png' })
  await closeBrowser()
}
main()
