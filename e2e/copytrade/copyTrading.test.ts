import assert from 'node:assert/strict'
import type { Page } from 'playwright-core'
import { browserTest, type Sandbox } from '../harness'
import { button, logInsOf } from '../logIn'
import { choose, openTab, S, see } from '../portal'
import { alice } from '../stops/stop'

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click()

type Held = {
  externalAccount: number
  activationStatus: boolean
  strategy: unknown
  correction: unknown
  risks: { rules: unknown[] }
  refs: unknown
}
/** The running subscriptions, as the portal tells them to the token that the app sent with `call`. */
async function held(sandbox: Sandbox, call: string) {
  const token = (await sandbox.requests('')).filter(({ path }) => path.endsWith(call)).at(-1)?.token
  const reply = await fetch(`${sandbox.url}${S}/subscriptions?$filter=state eq 'Active'`, {
    headers: { authorization: `Bearer ${token}` },
  })
  return ((await reply.json()) as { items: Held[] }).items
}

browserTest(
  'a newcomer copies a provider in reverse, though strategy and activation are refused once',
  { user: 'lena@korvel.test' },
  async ({ page, sandbox }) => {
    await openTab(page)
    await page.getByPlaceholder('Search Signal Sources').fill("o'n")
    await button(page, "O'Neil Macro").click()
    await button(page, /^O'Neil Macro.*Copiers/).click()
    await tab(page, 'Trading Instruments')
    await see(page, 'XAUUSD')
    await button(page, 'Copy').last().click()
    await choose(page, 'Select Copy Method', 'Fixed')
    await page.getByLabel('Copy Trading Volume').fill('0,1')
    await choose(page, 'Copy Direction', 'Reverse')
    await page.getByRole('link', { name: 'Terms of Service' }).click()
    await button(page, 'I accept Terms of Service').click()
    await button(page, 'Next').click()
    await see(page, 'Confirm Copy Information')

    await sandbox.fault({ call: `PATCH ${S}/subscriptions/:id`, kind: 'refuse', rtnCode: 'Forbidden' })
    await sandbox.fault({ call: `POST ${S}/subscriptions/:id/activate`, kind: 'refuse', rtnCode: 'TechnicalIssues' })
    const copy = () => button(page, 'Copy').last().click({ delay: 1000 }) // a button takes one press a second
    await copy()
    await page.getByPlaceholder('Enter MT4/MT5 Password').fill((await logInsOf(sandbox)).password)
    await button(page, 'Confirm').click()
    await see(page, 'Forbidden')
    assert.ok(!(await sandbox.requests('')).some(({ path }) => path.endsWith('/activate')))
    await copy()
    await see(page, 'Technical issues')
    assert.equal((await held(sandbox, '/activate'))[0]?.activationStatus, false)
    await copy()
    await see(page, 'Copy Successful')
    assert.deepEqual(
      (await held(sandbox, '/activate')).map(({ activationStatus, strategy, refs }) => [
        activationStatus,
        strategy,
        refs,
      ]),
      [[true, { type: 'Fixed', direction: 'Reverse', riskRatio: 0.1 }, { provider: { name: "O'Neil Macro" } }]],
    )
    await button(page, 'Manage Copy Settings').click()
    await see(page, 'Lena Brandt')
    assert.deepEqual(await page.evaluate(() => openScreens()), ['MAIN', 'COPY_TRADING_INFO'])
  },
)

browserTest(
  'a follower adds rules, pauses, resumes, reads its orders and leaves with its positions kept',
  { user: alice },
  async ({ page, sandbox }) => {
    await openTab(page)
    await button(page, /^Copy orders/).click()
    await button(page, /^Golden Anchor.*P&L/).click()
    await tab(page, 'Copy Settings')
    for (const [i, indicator] of ['Total Profit', 'Floating P&L'].entries()) {
      await button(page, 'Create, Risk Management').click()
      await choose(page, 'Monitoring Indicators', indicator)
      await page.getByLabel('Trigger value').fill('900000')
      await choose(page, 'Trigger Action', 'Pause')
      await choose(page, 'Trading Action', 'Keep All')
      // The rule stands even when the subscription can't be read again.
      await sandbox.fault({ call: `GET ${S}/subscriptions/:id`, kind: 'refuse', rtnCode: 'TechnicalIssues' })
      await button(page, 'Create').click()
      await see(page, `Rule${i + 2}`)
      await tab(page, 'Overview')
      await tab(page, 'Copy Settings')
    }
    const first = async () => (await held(sandbox, '/risks'))[0]
    assert.equal((await first())?.risks.rules.length, 3)

    for (const [action, isOn] of [
      ['Pause', false],
      ['Activate', true],
    ] as const) {
      await page.getByRole('switch').click()
      await page.getByRole('alertdialog').getByRole('button', { name: action }).click()
      await page.getByRole('switch', { checked: isOn }).waitFor()
      assert.equal((await first())?.activationStatus, isOn)
    }

    await tab(page, 'Orders')
    for (const [label, list, least] of [
      ['Positions', 'positions', 45],
      ['Trades', 'deals', 90],
    ] as const) {
      await page.getByText(label, { exact: true }).last().click()
      const rows = page.getByTestId(list)
      while ((await rows.getByRole('button').count()) < least)
        await rows.evaluate(async element => {
          element.scrollTop = element.scrollTop ? 0 : element.scrollHeight
          await new Promise(done => setTimeout(done, 100))
        })
    }
    await page.getByText('Performance Fee', { exact: true }).last().click()
    await button(page, /^Performance fee.*Platform Order/)
      .first()
      .click()
    await see(page, /^Copy Subscription#\d+/)
    await button(page, 'Back').last().click()

    await tab(page, 'Copy Settings')
    await button(page, 'Unsubscribe').click()
    await page.getByRole('checkbox').click()
    await button(page, 'Remaining Copies').click()
    await button(page, 'Keep').click()
    await button(page, 'Remaining Copies, Keep').waitFor()
    await button(page, 'Unsubscribe').last().click()
    await page.waitForFunction(() => openScreens().join() === 'MAIN')
    await button(page, /^Golden Anchor/).waitFor({ state: 'detached' })
    const ended = (await sandbox.requests('')).filter(({ method }) => method === 'DELETE')
    assert.deepEqual(
      ended.map(({ body }) => body),
      [{ keepPositions: true }],
    )
  },
)

browserTest(
  "a log-in joins the portal client of the user's others, and changes its strategy and its largest volume",
  { user: 'kenji@korvel.test', stored: { SELECTED_TRADE_ACCOUNT: '210024' } },
  async ({ page, sandbox }) => {
    await openTab(page)
    await page.getByPlaceholder('Search Signal Sources').fill('golden a')
    await button(page, 'Golden Anchor').click()
    await button(page, /^Golden Anchor.*Copiers/).click()
    await button(page, 'Copy').last().click()
    await page.getByRole('checkbox').click()
    await button(page, 'Next').click()
    await see(page, 'Confirm Copy Information')
    await button(page, 'Copy').last().click()

    const confirm = () => button(page, 'Confirm').click({ delay: 1000 }) // a button takes one press a second
    await page.getByPlaceholder('Enter MT4/MT5 Password').fill((await logInsOf(sandbox)).password)
    await sandbox.fault({ call: `POST ${S}/subscriptions`, kind: 'garble' })
    await confirm()
    await see(page, 'System Error')
    await confirm()
    await button(page, 'Manage Copy Settings').click()
    const made = ['accounts', 'subscriptions', 'subscriptions/register'].map(path =>
      sandbox.requests(`POST ${S}/${path}`),
    )
    assert.deepEqual(
      (await Promise.all(made)).map(({ length }) => length),
      [1, 1, 0],
    )

    await tab(page, 'Copy Settings')
    await button(page, 'Edit, Copy Strategy').click()
    await choose(page, 'Select Copy Method', 'Fixed')
    await page.getByLabel('Copy Trading Volume').fill('0,25')
    await button(page, 'Save').click()
    await button(page, 'Edit, Maximum Copy Lot Size').click()
    await page.getByLabel('Maximum opening trade volume').fill('2')
    await choose(page, 'Excess Lot Handling', 'Scale down')
    await button(page, 'Save').click()
    await see(page, 'Scale Down to 2 Lot')
    const own = (await held(sandbox, '/activate')).filter(({ externalAccount }) => externalAccount === 210_024)
    assert.deepEqual(
      own.map(({ activationStatus, strategy, correction }) => [activationStatus, strategy, correction]),
      [[true, { type: 'Fixed', direction: 'Direct', riskRatio: 0.25 }, { action: 'ScaleDown', riskFactor: 2 }]],
    )
  },
)
