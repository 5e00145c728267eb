/*
 * Sends two prices for one symbol through the sandbox and waits for each on that symbol's button.
 * The second differs from the first, so a price that is shown once and never renewed would fail.
 */
import { browserTest } from '../harness'

browserTest(
  'a client sees the prices that the broker sends',
  { user: 'alice@korvel.test' },
  async ({ page, sandbox }) => {
    await page.getByRole('tab', { name: 'Trade', exact: true }).click()
    await page.getByText('210001').waitFor() // the account
    for (const bid of [2345.67, 2111.11]) {
      await sandbox.order('/sandbox/price', { symbol: 'XAUUSD', bid, stands: true })
      await page.getByRole('button', { name: new RegExp(`XAUUSD .*${bid}`) }).waitFor()
    }
  },
)
