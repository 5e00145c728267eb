/*
 * Pays 500 into an account through the client centre, which the app shows in an iframe. The
 * sandbox's own book is read before, after the payment and after a reload of the frame; at the end
 * the app must show the same sum.
 */
import assert from 'node:assert/strict'
import { browserTest } from '../harness'
import { button } from '../logIn'
import { alice } from '../stops/stop'

browserTest(
  'a deposit in the client centre is in the account at once, and only once',
  { user: alice },
  async ({ page, sandbox }) => {
    const balance = async () =>
      ((await sandbox.read('/sandbox/gateway/book/210001')) as { account: { balance: number } }).account.balance
    const before = await balance()
    await page.getByRole('tab', { name: 'My' }).last().click()
    await button(page, 'Deposit').click()
    const centre = page.frameLocator('iframe')
    await centre.getByLabel('Amount').fill('500')
    await centre.getByRole('button', { name: 'Confirm' }).click()
    await centre.getByText('Done: 500.00 USD.').waitFor()
    assert.equal(await balance(), before + 500)
    // Runs in the frame's document, so only the frame reloads and the app around it stays. The
    // same page must come back without paying a second time.
    await centre.locator('body').evaluate(() => location.reload())
    await centre.getByText('Done: 500.00 USD.').waitFor()
    assert.equal(await balance(), before + 500)
    await button(page, 'Back').click()
    // The screen groups thousands, so 25500 is looked for as "25,500".
    await page.getByText((before + 500).toLocaleString('en-US'), { exact: true }).waitFor()
  },
)
