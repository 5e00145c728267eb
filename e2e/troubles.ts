// What can go wrong between the app and the trading gateway, on order.
import type { Page } from 'playwright-core'
import type { Dice } from '../sandbox/world/dice'
import { pause } from '../src/core/util/pause'
import { orderKinds } from '../src/gateway/protocol'
import type { Sandbox } from './harness'

export type Trading = { page: Page; sandbox: Sandbox /** The selected account. */; account: string }

export const accounts = ['210001', '510001']

/** The user looks at something else for a while. */
export async function lookAway(page: Page, ms: number) {
  const show = (state: string) =>
    page.evaluate(visibility => {
      // The shadowing property has to be configurable, because the second call defines it again
      // with another value; a fixed one would throw there.
      Object.defineProperty(document, 'visibilityState', { value: visibility, configurable: true })
      // Defining the property notifies no listener, so the event is sent by hand, after the
      // change, and handlers that read the state find the new one.
      document.dispatchEvent(new Event('visibilitychange'))
    }, state)
  await show('hidden')
  await pause(ms)
  await show('visible')
}

const token = 'POST /:gateway/auth/gettoken'
/**
 * Joins the request of each order kind with bars, so that one fault can name them all: requests A
 * and B would give 'A|B'.
 */
const orders = Object.values(orderKinds)
  .map(({ request }) => request)
  .join('|')

/**
 * In the WebSocket protocol 1000 is a normal closure, and 1006 stands for a connection that is
 * lost without a close frame.
 */
const close = ({ sandbox }: Trading, code = 1006) => sandbox.order('/sandbox/gateway/close', { code })
const push = ({ sandbox }: Trading, body: object) => sandbox.order('/sandbox/gateway/push', body)
/** Waits for the next of these requests. */
const spoil = ({ sandbox }: Trading, on: string, fault: object) =>
  sandbox.order('/sandbox/gateway/fault', { on, ...fault })

/** Presses an account in the list and leaves at once, without waiting for its log-in. */
export async function pickAccount(trading: Trading, code: string) {
  const { page } = trading
  // Read from the page's storage each time, so the loop goes by what the app has settled on and
  // not by what was clicked.
  const selected = () => page.evaluate(() => localStorage.SELECTED_TRADE_ACCOUNT as string)
  // Any log-in that completes closes the list, and a refused token brings the old account back.
  while ((await selected()) !== code) {
    await page.evaluate(() => openScreen('SWITCH_TRDE_ACCOUNT_STEP1', { switchMode: 'CLIENT' }))
    // The name must begin with the code: '210001 Demo' fits, '1210001 Demo' doesn't.
    const box = page.getByRole('button', { name: new RegExp(`^${code} (Live|Demo)`) })
    // A list that closes under the click, or a row that doesn't come within 2.5 seconds, is no
    // failure here: the loop's condition decides whether to try again.
    await box.click({ timeout: 2500 }).catch(() => {})
    await page.evaluate(() => openScreen('MAIN'))
  }
  // Set only once the app has stored the account, since 'another account' chooses by this field.
  trading.account = code
}

/**
 * `satisfies` checks each function's signature but keeps the literal names, from which `Trouble`
 * is made. All random lengths and choices come from the dice that are passed in.
 */
export const troubles = {
  'the socket closes with 1000': trading => close(trading, 1000),
  'the socket closes with 1006': trading => close(trading),
  async 'a slow trade token'(trading, dice) {
    // The fault is ordered before the socket closes; otherwise a token call that follows the close
    // could get through untouched. The other entries that close the socket after a fault keep this
    // order, too.
    await trading.sandbox.fault({ call: token, kind: 'delay', ms: dice.between(500, 3000) })
    await close(trading)
  },
  async 'a refused trade token'(trading, dice) {
    await trading.sandbox.fault({ call: token, kind: dice.pick(['refuse', 'garble', 'lose']), status: 503 })
    await close(trading)
  },
  async 'a refused log-in'(trading, dice) {
    await spoil(trading, dice.pick(['RA01', 'RA03']), { rtnCode: 1010 })
    await close(trading)
  },
  async 'a late symbol list'(trading, dice) {
    await spoil(trading, 'D03', { delayMs: dice.between(300, 2000) })
    await close(trading)
  },
  'a garbled message': trading => push(trading, { text: '{"msgId":"R17","da' }),
  'a garbled quote': trading => push(trading, { text: '{"msgId":"R25","sym', queue: 'rate' }),
  'a reload push': trading => push(trading, { message: { msgId: 'R19' } }),
  'a garbled trade update': trading => spoil(trading, 'R17', { isGarbled: true }),
  'a slow desk': (trading, dice) => spoil(trading, orders, { deskMs: dice.between(200, 20_000) }),
  'a slow desk that refuses': (trading, dice) =>
    spoil(trading, orders, { deskMs: dice.between(200, 20_000), rtnCode: 1013 }),
  'a late reply': (trading, dice) => spoil(trading, orders, { delayMs: dice.between(200, 20_000) }),
  'a missing reply': trading => spoil(trading, orders, { isSilent: true }),
  'a garbled reply': trading => spoil(trading, orders, { isGarbled: true }),
  'a refused order': (trading, dice) => spoil(trading, orders, { rtnCode: dice.pick([1007, 1013, 3137]) }),
  'a slow market check': ({ sandbox }, dice) =>
    sandbox.fault({ call: 'GET /app/app-api/app/symbol-open-time', kind: 'delay', ms: dice.between(200, 1500) }),
  'the app in the background': ({ page }, dice) => lookAway(page, dice.between(50, 1500)),
  async 'no network'({ page }, dice) {
    // This cuts off every page of the browser context until it is taken back below.
    await page.context().setOffline(true)
    await pause(dice.between(50, 1500))
    await page.context().setOffline(false)
  },
  async 'another account'(trading, dice) {
    await trading.sandbox.fault({ call: 'POST /:gateway/auth/gettoken', kind: 'delay', ms: dice.between(0, 1500) })
    // With two accounts this goes back and forth: from 210001 to 510001, and from there to 210001.
    await pickAccount(trading, accounts.find(code => code !== trading.account) ?? '')
  },
} satisfies Record<string, (trading: Trading, dice: Dice) => Promise<unknown>>
export type Trouble = keyof typeof troubles
