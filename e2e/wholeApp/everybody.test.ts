/*
 * Runs the same journeys (a log-in, an order, a copy) once by keyboard alone and once by touch
 * with doubled fonts. The journeys are written against a small set of hands, so they don't know
 * which way they are taken. Further tests look at where the focus goes after a refused log-in or
 * an incomplete form, and at whether amounts stay whole with large fonts.
 */
import assert from 'node:assert/strict'
import type { Locator, Page } from 'playwright-core'
import { browserTest } from '../harness'
import { button, logInButton, logInsOf, openLogin, seeProfile, typeContact, typePassword } from '../logIn'
import { openTab, see } from '../portal'
import { stops } from '../stops'
import { blemishesOf, visitor } from '../visit'

/** How somebody gets along with the app. */
type Place = { x: number; y: number }
type Hands = {
  /**
   * The position matters only to a pointer; the keyboard's version leaves it out, since focus
   * reaches a control wherever it is covered.
   */
  press: (what: Locator, position?: Place) => Promise<unknown>
  type: (field: Locator, text: string) => Promise<unknown>
}

const byTouch: Hands = {
  press: (what, position) => what.click({ position }),
  type: (field, text) => field.fill(text),
}

/** Goes on with the Tab key until one of these has the focus. */
async function reach(what: Locator) {
  const page = what.page()
  // `evaluateAll` below doesn't wait for elements, so without this a control that is still loading
  // would cost Tab presses.
  await what.first().waitFor()
  for (let stops = 0; stops < 120; stops++) {
    // Checked before the key is pressed, so a control that already has the focus keeps it. Any of
    // the matches will do, not just the first.
    if (await what.evaluateAll(all => all.some(each => each === document.activeElement))) return
    await page.keyboard.press('Tab')
  }
  throw new Error(`The Tab key doesn't reach ${what}`)
}
const byKeyboard: Hands = {
  async press(what) {
    await reach(what)
    const role = await what.first().getAttribute('role')
    // Enter doesn't toggle a checkbox, but Space does. The role is read from the attribute, so an
    // element without one gets Enter.
    await what.page().keyboard.press(role === 'checkbox' ? 'Space' : 'Enter')
  },
  async type(field, text) {
    await field.and(field.page().locator(':read-write')).first().waitFor() // a form that is out is locked
    await reach(field)
    // Typing adds to what is there, while `fill` replaces it; selecting everything first makes
    // both hands do the same.
    await field.page().keyboard.press('ControlOrMeta+A')
    await field.page().keyboard.type(text)
  },
}

async function logIn(page: Page, { press, type }: Hands, email: string, password: string) {
  await press(page.getByRole('tab', { name: 'Email' }))
  await type(page.getByPlaceholder('Email'), email)
  await press(button(page, 'Login with password'))
  // The first try is wrong on purpose: the alert has to come, and the form has to take a second
  // password after it.
  await type(page.getByPlaceholder('Password'), `${password}x`)
  await press(logInButton(page))
  await page.getByRole('alert').waitFor()
  await type(page.getByPlaceholder('Password'), password)
  await press(logInButton(page))
  await seeProfile(page)
}

async function placeOrder(page: Page, { press, type }: Hands) {
  await press(page.getByRole('tab', { name: 'Trade', exact: true }))
  await press(page.getByRole('tab', { name: 'Forex' }).or(button(page, 'Forex')))
  // The name must hold a figure after both Sell and Buy, so the press waits until the row has its
  // prices.
  await press(button(page, /^Euro \/ US Dollar.*Sell [\d.]+.*Buy [\d.]+/))
  await press(button(page, /Buy$/))
  await type(page.getByRole('textbox', { name: 'Lot Size (Lots)' }).first(), '0.1')
  await press(button(page, 'Place Order').first())
  await see(page, 'Order placed successfully.')
}

async function copy(page: Page, { press, type }: Hands, password: string) {
  await openTab(page)
  await type(page.getByPlaceholder('Search Signal Sources'), 'golden a')
  await press(button(page, 'Golden Anchor'))
  await press(button(page, /^Golden Anchor.*Copiers/))
  await press(button(page, 'Copy').last())
  const terms = page.getByRole('link', { name: 'Terms of Service' })
  await press(terms)
  await press(button(page, 'Cancel'), { x: 4, y: 4 }) // it is all that lies beside the terms
  await press(terms)
  await press(button(page, 'I accept Terms of Service'))
  await press(button(page, 'Next'))
  await see(page, 'Confirm Copy Information')
  await press(button(page, 'Copy').last())
  await type(page.getByPlaceholder('Enter MT4/MT5 Password'), password)
  await press(button(page, 'Confirm'))
  await see(page, 'Copy Successful')
}

const stored = { IS_FIRST_TIME_DISPLAY_TRADE_MODE: '1' }
const ways = [
  { way: 'by keyboard alone', hands: byKeyboard, hasLargeFonts: false },
  { way: 'with fonts at 200 %', hands: byTouch, hasLargeFonts: true },
]
for (const { way, hands, hasLargeFonts } of ways) {
  browserTest(`a log-in ${way}`, { hasLargeFonts }, async ({ page, sandbox }) => {
    const { password } = await logInsOf(sandbox)
    await openLogin(page)
    await logIn(page, hands, 'alice@korvel.test', password)
  })
  const user = 'alice@korvel.test'
  browserTest(`an order in two steps ${way}`, { user, stored, hasLargeFonts }, ({ page }) => placeOrder(page, hands))
  const newcomer = { user: 'lena@korvel.test', hasLargeFonts }
  browserTest(`a copy ${way}`, newcomer, async ({ page, sandbox }) =>
    copy(page, hands, (await logInsOf(sandbox)).password),
  )
}

browserTest('a corrected password is typed where the wrong one was', {}, async ({ page, sandbox }) => {
  const { password } = await logInsOf(sandbox)
  await openLogin(page)
  await typeContact(page, 'alice@korvel.test')
  await typePassword(page, 'wrong')
  const enter = async () => {
    // The wait is set up before the key is pressed, or a quick answer could be missed.
    const answer = page.waitForResponse(/login$/)
    await page.keyboard.press('Enter')
    await (await answer).finished()
  }
  // The first Enter is pressed on the button, the second one in the password field, so both ways
  // of sending the form are tried.
  await reach(logInButton(page))
  await enter()
  // After the refusal the focus must be on the button again, not lost to the document's body.
  await page.waitForFunction(() => document.activeElement?.textContent === 'Login')
  await page.getByPlaceholder('Password').focus()
  await enter()
  await page.locator('input:not([readonly])').first().waitFor()
  // Nothing is focused here on purpose: the keys go to whatever has the focus, so the log-in
  // succeeds only if that is still the password field.
  await page.keyboard.press('ControlOrMeta+A')
  await page.keyboard.type(password)
  await page.keyboard.press('Enter')
  await seeProfile(page)
})

browserTest(
  'a form that is not complete tells what is missing, and leads the keyboard there',
  { user: 'alice@korvel.test' },
  async ({ page }) => {
    await page.getByRole('tab', { name: 'Home' }).waitFor()
    await page.evaluate(() => openScreen('BIND_CREDIT_CARD'))
    await byKeyboard.press(button(page, 'Submit'))
    // It is enough that the message is in the document, as a status may be meant for screen
    // readers and not be visible.
    await page.getByRole('status').getByText('Account: Please input').waitFor({ state: 'attached' })
    assert.match((await page.evaluate(() => document.activeElement?.ariaLabel)) ?? '', /^Bank Location/)
  },
)

browserTest(
  'with fonts at 200 % the whole lot stands between the buttons that trade it',
  { user: 'alice@korvel.test', stored: { ...stored, TRADE_MODE: 'SINGLE_CLICK' }, hasLargeFonts: true },
  async ({ page }) => {
    await page.getByRole('tab', { name: 'Trade', exact: true }).waitFor()
    await page.evaluate(() => openScreen('TRADE_DETAIL', { symbol: 'EURUSD-' }))
    const field = page.getByRole('textbox', { name: 'Lot Size' })
    for (const lot of ['12.5', '100.25']) {
      await field.fill(lot)
      // A text that is too long for its field makes the scroll width exceed the client width. The
      // check is repeated until it holds, so the field may take a moment to grow.
      const isWhole = (input: Element | null) => input && input.scrollWidth <= input.clientWidth
      await page.waitForFunction(isWhole, await field.elementHandle())
    }
  },
)

/**
 * Picks screens by name: TRADE_DETAIL fits through its ending, while ASSET_DETAILS doesn't,
 * because of the S.
 */
const withFigures = /^(TRADE|POSITION|PROFILE)_BTM|_ORDER$|_DETAIL$|COPY_TRADING_INFO/
browserTest(
  'with fonts at 200 % every amount is whole and in sight on a narrow phone',
  { user: 'alice@korvel.test', stored, hasLargeFonts: true },
  async ({ page, sandbox }) => {
    await page.setViewportSize({ width: 320, height: 640 })
    const visit = await visitor(page, sandbox, 'alice@korvel.test')
    const faults: string[] = []
    // Only this user's stops are taken, since the visitor reads with her token. Faults are
    // gathered over all of them, so that one run tells every screen that fails.
    for (const stop of stops.filter(({ name, user }) => user === 'alice@korvel.test' && withFigures.test(name))) {
      await visit(stop)
      faults.push(...(await blemishesOf(page)).map(fault => `${stop.name} ${fault}`))
    }
    assert.deepEqual(faults, [])
  },
)
