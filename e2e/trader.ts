// A user who trades through the app's own screens, and what the app tells him.
import assert from 'node:assert/strict'
import { isDeepStrictEqual } from 'node:util'
import type { Locator, Page } from 'playwright-core'
import type { Book, Order } from '../sandbox/world/books'
import type { Dice } from '../sandbox/world/dice'
import type { ScreenName } from '../src/core/routes'
import type { OrderKind } from '../src/gateway/protocol'
import type { Sandbox } from './harness'
import type { Trading } from './troubles'

declare global {
  /** Every alert that the page has shown, in order, and when. */
  var alerts: { text: string; at: number }[]
}

export const bookOf = async (sandbox: Sandbox, account: string) =>
  (await sandbox.read(`/sandbox/gateway/book/${account}`)) as Book

export async function watchAlerts(page: Page) {
  await page.evaluate(() => {
    globalThis.alerts = []
    new MutationObserver(changes => {
      for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
        if (!(node instanceof Element)) continue
        for (const each of [node, ...node.querySelectorAll('*')])
          if (each.getAttribute('role') === 'alert') alerts.push({ text: each.textContent ?? '', at: Date.now() })
      }
    }).observe(document, { childList: true, subtree: true })
  })
}

/** What a press asks for: it reaches the gateway as such a request, or not at all. */
export type Press = {
  kind: OrderKind
  fields: Record<string, unknown>
  /** What the app says when it is done. */
  success: string
  /** It took two taps; a failure between them makes the second one the first. */
  isDouble?: boolean
  /** The button was off, or the page too busy to say whether it took the press. */
  isUnsure?: boolean
  /** Where a second press would trade a second time. */
  button?: Locator
}

const soon = { timeout: 2500 }
/** A tab glides for over a second, but its content can be pressed as soon as it is nearly there. */
const gliding = { ...soon, force: true }
const glide = (page: Page) => page.waitForTimeout(300)
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })
const LOT = 'Lot Size (Lots)'
/** Opens a screen: mostly from the tabs, whatever was open before, and now and then above the others. */
async function open(page: Page, dice: Dice, name: ScreenName, params: object) {
  if (dice.chance(0.8)) await page.evaluate(() => openScreen('MAIN'))
  await page.evaluate(([screen, given]) => openScreen(screen, given), [name, params] as const)
}
const symbols = ['EURUSD-', 'GBPUSD-', 'XAUUSD']

/** Each gives what was pressed; it throws when the screen doesn't let the user get that far. */
export type Place = (trading: Trading, dice: Dice, lots: number) => Promise<Press>

/** The press that sends the order. */
const press = (last: Locator, how = soon) =>
  last.click(how).then(
    () => ({}),
    () => ({ isUnsure: true }),
  )

const placed = { kind: 'add', success: 'Order placed successfully.' } as const

const quickly: Place = async ({ page }, dice, roundLot) => {
  const symbol = dice.pick(symbols)
  const isBuy = dice.chance(0.5)
  await open(page, dice, 'TRADE_DETAIL', { symbol })
  const side = button(page, isBuy ? /Buy$/ : /Sell$/)
  const mode = await page.evaluate(() => localStorage.TRADE_MODE)
  if (mode !== 'TWO_STEP') await field(page, 'Lot Size').fill(String(roundLot), soon)
  if (mode !== 'SINGLE_CLICK') await side.click(soon)
  if (mode === 'TWO_STEP') await field(page, LOT).first().fill(String(roundLot), soon)
  const fields = { symbol, side: isBuy ? '1' : '2', roundLot }
  const last = mode === 'TWO_STEP' ? button(page, 'Place Order').first() : side
  return { ...placed, fields, isDouble: mode === 'DOUBLE_CLICK', button: last, ...(await press(last)) }
}

const byForm: Place = async ({ page }, dice, roundLot) => {
  const symbol = dice.pick(symbols)
  const isBuy = dice.chance(0.5)
  await open(page, dice, 'PLACE_ORDER', { symbol, orderType: 'market', selectedAction: isBuy ? 'ask' : 'bid' })
  await field(page, LOT).first().fill(String(roundLot), soon)
  const place = button(page, 'Place Order').first()
  const fields = { symbol, side: isBuy ? '1' : '2', roundLot }
  return { ...placed, fields, button: place, ...(await press(place)) }
}

export const pending: Place = async ({ page }, dice, roundLot) => {
  const isBuy = dice.chance(0.5)
  const price = dice.between(1600, 1700) // gold stands above 1900 and below 2800
  await open(page, dice, 'PLACE_ORDER', { symbol: 'XAUUSD', orderType: 'limit', selectedAction: isBuy ? 'ask' : 'bid' })
  await field(page, 'Pending Price').last().fill(String(price), soon)
  await field(page, LOT).last().fill(String(roundLot), soon)
  const place = button(page, 'Place Order').last()
  const fields = { symbol: 'XAUUSD', side: isBuy ? '1' : '2', roundLot, price }
  return { ...placed, fields, button: place, ...(await press(place)) }
}

/** Scrolls the list in front until `row` is drawn: lists draw only what is near. Starts from the top again at the end. */
async function scrollTo(page: Page, row: Locator) {
  const { width = 0, height = 0 } = page.viewportSize() ?? {}
  await page.mouse.move(width / 2, height * 0.7)
  for (let turn = 0; turn < 50 && !(await row.count()); turn++) {
    await page.mouse.wheel(0, turn % 12 ? 400 : -10_000)
    await page.waitForTimeout(100)
  }
}

/** Opens one of the account's orders from the list. */
async function openOrder({ page, sandbox, account }: Trading, dice: Dice, list: 'positions' | 'pending') {
  const order = dice.pick((await bookOf(sandbox, account))[list]) as Order | undefined
  if (!order) throw new Error(`no ${list}`)
  await page.evaluate(() => openScreen('MAIN'))
  await page.getByRole('tab', { name: 'Positions' }).click(soon)
  await button(page, list === 'positions' ? 'Open' : 'Pending').click(soon)
  await glide(page)
  const entry = page
    .getByRole('button', { name: `(${order.roundLot}Lot)` })
    .filter({ hasText: new RegExp(`(Open Price|Pending price):\\s*${order.openPrice}(?!\\d)`) }) // not the current price
  const group = page.getByRole('button', { name: ` ${order.symbol.replace('-', '')} `, expanded: false })
  await scrollTo(page, entry.or(group))
  if (await group.count()) await group.click(gliding)
  await scrollTo(page, entry)
  await entry.first().click(gliding)
  return order
}

const closePosition: Place = async (trading, dice) => {
  const { orderId, symbol, cmd, roundLot } = await openOrder(trading, dice, 'positions')
  const { page } = trading
  const close = button(page, 'Close Position').nth(1)
  const fields = { symbol, orderId, side: cmd ? '1' : '2', roundLot }
  return { kind: 'add', success: 'Position closed successfully.', fields, button: close, ...(await press(close)) }
}

const deleteOrder: Place = async (trading, dice) => {
  const { orderId } = await openOrder(trading, dice, 'pending')
  const remove = await press(button(trading.page, 'Confirm delete'))
  return { kind: 'cancel', success: 'Deletion successful.', fields: { orderId }, ...remove }
}

const changeOrder: Place = async (trading, dice) => {
  const { orderId, cmd, openPrice: old } = await openOrder(trading, dice, 'pending')
  const { page } = trading
  await button(page, 'Modify').click(soon)
  await glide(page)
  const isBelow = cmd === 2 || cmd === 5
  const share = 1 + (dice.between(1, 9) / 1000) * (isBelow ? -1 : 1) // away from the market
  const openPrice = Number((old * share).toFixed(old < 10 ? 5 : 2))
  await field(page, 'Pending price').fill(String(openPrice), soon)
  const change = await press(button(page, 'Confirm Changes'), gliding)
  return { kind: 'update', success: 'Modification successful.', fields: { orderId, openPrice }, ...change }
}

/** The ways to send each kind of order request. */
export const ways: Record<OrderKind, Place[]> = {
  add: [quickly, byForm, pending, closePosition],
  cancel: [deleteOrder],
  update: [changeOrder],
}

// --- What the app shows of an account --------------------------------------------------------------------------------

type Shown = { account: string; balance: number; positions: string[]; pending: string[] }

/** The position tab as it stands now. */
async function read(page: Page): Promise<Shown> {
  const texts = await page.getByRole('button', { includeHidden: true }).allInnerTexts()
  const orders: Record<string, string[]> = { 'Open Price:': [], 'Pending price:': [] }
  let symbol = ''
  for (const text of texts) {
    const lines = text.split('\n')
    if (/^[\d.]+Lot$/.test(lines.at(-1) ?? '')) symbol = lines[2] ?? ''
    const after = (label: string) => lines[lines.indexOf(label) + 1] ?? ''
    const label = Object.keys(orders).find(each => lines.includes(each))
    if (!label) continue
    const stops = ['Take Profit:', 'Stop Loss:'].map(each => Number(after(each)) || 0)
    orders[label]?.push([symbol, lines[0], lines[1], after(label), ...stops].join(' '))
  }
  const inFront = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first()
  const money = await inFront('Balance (USD)').locator('..').innerText()
  return {
    account: await page
      .getByText(/^\d{6}$/)
      .first()
      .innerText(),
    balance: Number(money.split('\n')[0]?.replaceAll(',', '')),
    positions: orders['Open Price:']?.sort() ?? [],
    pending: orders['Pending price:']?.sort() ?? [],
  }
}

/** The same out of the broker's books. */
async function expected({ sandbox, account }: Trading): Promise<Shown> {
  const { positions, pending, account: owner } = await bookOf(sandbox, account)
  const lines = (orders: Order[]) =>
    orders
      .map(({ symbol, cmd, roundLot, openPrice, tp, sl }) =>
        [symbol.replace('-', ''), cmd % 2 ? 'Sell' : 'Buy', `(${roundLot}Lot)`, openPrice, tp, sl].join(' '),
      )
      .sort()
  return { account, balance: owner.balance, positions: lines(positions), pending: lines(pending) }
}

/** Waits until the position tab shows what the books hold, to the cent. */
export async function seeBooks(trading: Trading, ms: number) {
  const { page } = trading
  const { width = 0, height = 0 } = page.viewportSize() ?? {}
  await page.setViewportSize({ width, height: 6000 }) // lists draw only what is near
  await page.evaluate(() => openScreen('MAIN'))
  await page.getByRole('tab', { name: 'Positions' }).click()
  const closed = page.getByRole('button', { expanded: false })
  for (const end = Date.now() + ms; ; await page.waitForTimeout(100)) {
    for (const list of ['Pending', 'Open']) {
      await button(page, list).click(soon)
      await glide(page)
      // A new log-in may take a group away in this very moment.
      for (let i = await closed.count(); i > 0; i--)
        await closed
          .first()
          .click(gliding)
          .catch(() => {})
    }
    const [shown, held] = [await read(page), await expected(trading)]
    if (isDeepStrictEqual(shown, held)) break
    if (Date.now() > end) assert.deepEqual(shown, held, 'the app shows what the books hold')
  }
  await page.setViewportSize({ width, height })
}
