// What an invitation link and the saved plans hold after changes, refusals and quick fingers.
import assert from 'node:assert/strict'
import { readFileSync } from 'node:fs'
import jsQR from 'jsqr'
import type { Page } from 'playwright-core'
import { tokensOf } from '../app'
import { browserTest, type Sandbox } from '../harness'
import { button } from '../logIn'
import { asIb, choose, createLink, openBuilder } from './broker'

/**
 * A locator looks its elements up anew at each use, so these keep fitting while rows come and go.
 * As functions of the page, they can also be handed to `type` as the column.
 */
const amounts = (page: Page) => page.getByRole('textbox', { name: /^USD/ })
const turnovers = (page: Page) => page.getByRole('textbox', { name: /^Turnover/ })
const bins = (page: Page) => button(page, /^Delete/)
const unexpected = (page: Page) => page.getByText('System Error occur')

/** Types into the last row, as a finger left of the old number begins. */
async function type(page: Page, column: typeof amounts, text: string) {
  await column(page)
    .last()
    .click({ position: { x: 3, y: 10 } })
  await page.keyboard.type(text)
}
/**
 * An empty table shows a placeholder without a bin, which becomes the first row. Only when a bin
 * exists must "Create" add another. `choose` takes the last selector, which is the new row's.
 */
async function addRow(page: Page, product: string) {
  if (await bins(page).count()) await button(page, 'Create').click()
  await choose(page, /^Product/, product)
}
/**
 * Writes each rebate as one readable line, such as "STD GOLD 3 7.5USD": group, product, turnover,
 * then amount with unit.
 */
const rowsOf = (held: unknown) =>
  (held as { ibCommissionSettings: Record<string, unknown>[] }).ibCommissionSettings.map(
    row => `${row.accountGroup} ${row.product} ${row.turnover} ${row.amount}${row.rebateUnit}`,
  )

browserTest('a link holds the rebates that the builder showed at the press', asIb, async ({ page, sandbox }) => {
  await openBuilder(page)
  await addRow(page, 'Forex')
  // Inserting and reading happen in one go inside the page, so the field has to be right before
  // any later task runs. The cursor stands before the old number, and the result must be "2"
  // alone, not "2" followed by the old digits.
  const typedAtOnce = await amounts(page).evaluate((field: HTMLInputElement) => {
    field.setSelectionRange(0, 0)
    field.focus()
    document.execCommand('insertText', false, '2')
    return field.value
  })
  assert.equal(typedAtOnce, '2')
  await type(page, turnovers, '0')
  await type(page, amounts, '1')
  assert.equal(await amounts(page).inputValue(), '1')
  await addRow(page, 'Gold')
  await type(page, turnovers, '50')
  await type(page, amounts, '10')
  // At turnover 1 the typed 10 is capped to 8. The next keys go into the same field and make it
  // 100, where 10 is allowed again, so the typed amount must have been kept behind the capped one.
  await type(page, turnovers, '1')
  assert.equal(await amounts(page).last().inputValue(), '8')
  await page.keyboard.type('00') // the cap follows every key, and takes nothing away for good
  assert.equal(await amounts(page).last().inputValue(), '10')

  // Account, group and rows change together or not at all.
  await sandbox.fault({ call: 'GET /api/cs/term-config/ib-config', kind: 'refuse' })
  await choose(page, /^Introducer account,/, '600120 - Marcus Hale')
  await unexpected(page).waitFor()
  // After the refusal the old account is still shown, and the next check finds its rows under the
  // old cap as well: 8 at turnover 3. The same choice succeeds when it is repeated, and the cap
  // becomes 7.5.
  await button(page, 'Introducer account, 600100 - Carla Moreau').waitFor()

  await type(page, turnovers, '3')
  assert.equal(await amounts(page).last().inputValue(), '8')
  await choose(page, /^Introducer account,/, '600120 - Marcus Hale')
  // What an input holds is a property and not text in the page, so a text locator can't find it.
  // Without this wait the link could be made from the old account's rows.
  await page.waitForFunction(() => [...document.querySelectorAll('input')].some(({ value }) => value === '7.5'))
  const { held } = await createLink(page, sandbox)
  assert.deepEqual(rowsOf(held), ['STD FX 0 1USD', 'STD GOLD 3 7.5USD', 'STD STD 0 100%'])
})

browserTest(
  'a double tap on a bin takes one row, and two quick taps at two places take two',
  asIb,
  async ({ page }) => {
    await openBuilder(page)
    for (const product of ['Forex', 'Gold', 'Silver', 'OIL']) await addRow(page, product)
    // The label reads like "Product, Forex"; cutting nine characters leaves the product.
    const products = () =>
      button(page, /^Product/).evaluateAll(fields => fields.map(field => field.getAttribute('aria-label')?.slice(9)))
    // Once Gold is gone, Silver's bin moves to the same place, and the second tap of the pair must
    // not take Silver too.
    await bins(page).nth(1).dblclick()
    assert.deepEqual(await products(), ['Forex', 'Silver', 'OIL'])
    // Both places are measured before the first tap, as the rows move after it. The lower one goes
    // first: OIL leaves, Forex keeps its place, and the second tap hits it. Silver remains.
    const places = await Promise.all([2, 0].map(i => bins(page).nth(i).boundingBox()))
    for (const place of places) if (place) await page.mouse.click(place.x + place.width / 2, place.y + place.height / 2)
    assert.deepEqual(await products(), ['Silver'])
  },
)

/** What another phone of the same user does with the plans. */
async function plansElsewhere(sandbox: Sandbox, plans?: unknown) {
  const authorization = `Bearer ${(await tokensOf(asIb.user, sandbox)).ACCESS_TOKEN}`
  const headers = { authorization, 'content-type': 'application/json' }
  // With plans given, the whole list is written in place of the old one; without, it is only read.
  // An empty list counts as given and would be written.
  const body = plans ? JSON.stringify({ preferenceKey: 'ib-plan', preferenceJson: { plans } }) : undefined
  const path = `${sandbox.url}/api/acs/preference${body ? '' : '/ib-plan'}`
  const response = await fetch(path, { headers, ...(body ? { method: 'POST', body } : {}) })
  const { data } = (await response.json()) as { data?: { preferenceJson: { plans: { planName: string }[] } } }
  return data?.preferenceJson.plans.map(({ planName }) => planName)
}

browserTest('no plan is lost or doubled by another phone, a lost answer or a quick finger', asIb, async given => {
  const { page, sandbox } = given
  const save = async (name: string) => {
    await button(page, 'Save configuration').click()
    await page.getByRole('textbox', { name: 'name' }).fill(name)
    await button(page, 'Save').click()
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  }
  await plansElsewhere(sandbox, [{ planName: 'one' }, { planName: 'two' }, { planName: 'three' }])
  await openBuilder(page)
  // The answer to the next save gets lost, so the user has to save again. The name must still be
  // in the field, and the list must hold "mine" once although Save was pressed twice.
  await sandbox.fault({ call: 'POST /api/acs/preference', kind: 'lose' })
  await save('mine')
  await button(page, 'Import one').waitFor({ state: 'detached' })
  await button(page, 'Save configuration').click()
  assert.equal(await page.getByRole('textbox', { name: 'name' }).inputValue(), 'mine')
  await button(page, 'Save').click()
  await button(page, 'Import mine').waitFor()
  assert.deepEqual(await plansElsewhere(sandbox), ['one', 'two', 'three', 'mine'])

  // The page still shows four plans while the back end now has five. Deleting from the old list
  // must not drop "new".
  await plansElsewhere(
    sandbox,
    ['one', 'two', 'three', 'mine', 'new'].map(planName => ({ planName })),
  )
  // No rebate row was added here, so the first bin belongs to plan "one". The second tap of the
  // pair must not delete "two", which moves up.
  await bins(page).first().dblclick()
  await button(page, 'Import new').waitFor()
  assert.deepEqual(await plansElsewhere(sandbox), ['two', 'three', 'mine', 'new'])
})

browserTest('the saved picture of the QR code leads to the link', asIb, async ({ page, sandbox }) => {
  await openBuilder(page)
  const { code } = await createLink(page, sandbox)
  await button(page, 'My QR Code').click()
  // The wait starts before the press, since a download that begins earlier would be missed.
  const saving = page.waitForEvent('download')
  await button(page, 'Save to album').click()
  const file = await saving
  assert.match(file.suggestedFilename(), /^ib_invitation_code_\d{13}\.png$/)
  await page.getByText('Saved successfully').waitFor()
  // `jsQR` wants bare pixels, so the page decodes the PNG and hands them back as a plain array,
  // which can cross from the browser to the test. The width serves for both sides, as the picture
  // is square.
  const { pixels, side } = await page.evaluate(
    async base64 => {
      const picture = Object.assign(new Image(), { src: `data:image/png;base64,${base64}` })
      await picture.decode()
      const canvas = new OffscreenCanvas(picture.width, picture.height).getContext('2d')
      canvas?.drawImage(picture, 0, 0)
      return {
        pixels: [...(canvas?.getImageData(0, 0, picture.width, picture.height).data ?? [])],
        side: picture.width,
      }
    },
    readFileSync(await file.path()).toString('base64'),
  )
  const link = jsQR(Uint8ClampedArray.from(pixels), side, side)?.data
  assert.match(link ?? '', new RegExp(`^http.+/client-center/account-open-landing-mobile\\?token=${code}$`))

  await page.evaluate(() => {
    // Makes the next saving fail inside the page. The app has to catch this and show its message;
    // an uncaught error would also fail the test through the listener in `browserTest`.
    URL.createObjectURL = () => {
      throw new Error('no room')
    }
  })
  await page.waitForTimeout(1100) // a button takes one press a second
  await button(page, 'Save to album').click()
  await unexpected(page).waitFor()
})
