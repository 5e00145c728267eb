import assert from 'node:assert/strict'
import type { Locator, Page } from 'playwright-core'
import { type Dice, diceOf } from '../../sandbox/world/dice'
import { browserTest, type Sandbox } from '../harness'
import { type Press, seeBooks, watchAlerts, ways } from '../trader'
import { accounts, lookAway, pickAccount, type Trading, type Trouble, troubles } from '../troubles'

/** `SEED=4711 npm test faults` repeats a run. */
const seed = Number(process.env.SEED) || Math.floor(Math.random() * 1e6)
const TROUBLES = 50

const isDone = (told: string) => /successful/.test(told)
const isUnanswered = (told: string) => told === 'Request timed out.'
const hasNotLeft = (told: string) => !told || /^(Cannot connect to the trading account|Market)/.test(told)
const isRefused = (told: string) => /^(Insufficient margin|Order rejected|The server is busy)/.test(told)
const isAboutOrders = (text: string) => !!text && [isDone, isUnanswered, hasNotLeft, isRefused].some(is => is(text))

const pause = (ms: number) => new Promise(end => setTimeout(end, ms))
/** Asks until there is an answer, for so long. */
async function until<T>(ms: number, ask: () => Promise<T | undefined>) {
  for (const end = Date.now() + ms; ; await pause(50)) {
    const answer = await ask()
    if (answer || Date.now() > end) return answer
  }
}

const isConnected = async ({ sandbox, account }: Trading) =>
  ((await sandbox.read('/sandbox/gateway/accounts')) as string[]).includes(account)
const toldSince = async (page: Page, count: number) =>
  (await page.evaluate(from => alerts.slice(from), count)).find(isAboutOrders)

/** A press, and what the app has told of its order. */
type Order = Press & { told: string }

/** The desk is slow, the gateway reloads, and the user presses again: unless he was told something in this very moment. */
async function pressAgain(trading: Trading, button: Locator, count: number, taps: number) {
  await troubles['a reload push'](trading)
  await pause(400)
  for (let tap = 0; tap < taps; tap++) {
    const press = (pressed: HTMLElement, from: number) => void (alerts.length === from && pressed.click())
    await button.evaluate(press, count, { timeout: 200 }).catch(() => {}) // the screen may have closed
  }
}

type Way = keyof typeof ways
/** Places an order; gives why, when the user didn't get as far as the last press. */
async function place(way: Way, trading: Trading, dice: Dice, lots: number, strikes?: Promise<unknown>) {
  const { page } = trading
  const count = await page.evaluate(() => alerts.length)
  const pressed = await ways[way](trading, dice, lots).catch(error => `${way}: ${error}`)
  if (typeof pressed === 'string') {
    await strikes
    return pressed
  }
  const { button, ...press } = pressed
  // By then the button takes presses again.
  if (button && !(await until(700, () => toldSince(page, count))))
    await pressAgain(trading, button, count, press.isDouble ? 2 : 1)
  await strikes
  let told = await until(3000, () => toldSince(page, count))
  if (!told) await lookAway(page, 100)
  told ??= await until(5000, () => toldSince(page, count))
  return { ...press, told: told ?? '' }
}

async function placeAmid(kinds: Trouble[], trading: Trading, dice: Dice, lots: number) {
  // Now and then the user is faster than the connection, and mostly not patient enough to wait for it.
  if (dice.chance(0.85) && !(await until(3000, () => isConnected(trading)))) {
    await lookAway(trading.page, 100)
    await until(3000, () => isConnected(trading))
  }
  // The user does this one himself, and trades on while the new account is being connected.
  if (kinds.includes('another account')) await troubles['another account'](trading, dice)
  const others = kinds.filter(kind => kind !== 'another account')
  const strikes = others.map(async kind => {
    const own = diceOf(dice.between(0, 1e9))
    await pause(own.between(0, 1500))
    await troubles[kind](trading, own)
  })
  const way = dice.pick([...(Object.keys(ways) as Way[]), 'pending' as const])
  return place(way, trading, dice, lots, Promise.all(strikes))
}

type Sent = { request: Record<string, unknown>; outcome?: { rtnCode: number } }

/** Compares what was pressed and told with what has reached the broker. */
async function checkOrders(sandbox: Sandbox, orders: Order[]) {
  const log = (await sandbox.read('/sandbox/gateway/log')) as Sent[]
  const requests = log.filter(({ outcome }) => outcome)
  const unasked = new Set(requests)
  let silent = 0
  for (const { msgId, fields, isDouble, told: own } of orders) {
    const asked = { msgId, ...fields }
    const isSame = (other: object) => Object.entries(asked).every(([key, value]) => Reflect.get(other, key) === value)
    const told = orders.filter(order => isSame({ msgId: order.msgId, ...order.fields })).map(order => order.told)
    const sent = requests.filter(({ request }) => isSame(request))
    const done = sent.filter(({ outcome }) => outcome?.rtnCode === 0).length
    const [least, unknown] = [told.filter(isDone).length, told.filter(isUnanswered).length]
    const story = `${JSON.stringify(asked)}\n  told: ${told.join(' | ')}\n  at the broker: ${JSON.stringify(sent)}`
    if (!own && !isDouble) silent += 1
    assert.ok(own || !sent.length, `nothing was told of ${story}`)
    assert.ok(sent.length <= told.filter(text => !hasNotLeft(text)).length, `sent too often: ${story}`)
    assert.ok(least <= done && done <= least + unknown, `told wrongly: ${story}`)
    for (const each of sent) unasked.delete(each)
  }
  assert.deepEqual([...unasked], [], 'nobody pressed for these')
  // The prices may go in the moment of the press, and with them the button.
  assert.ok(silent < 2, `${silent} presses had no effect`)
}

/** Fifty troubles, then the same user on a good day. `story` tells what he did and what became of it. */
async function trade(trading: Trading, story: string[]) {
  const { page, sandbox } = trading
  const names = Object.keys(troubles) as Trouble[]
  const dice = diceOf(seed)
  const rounds = Array.from({ length: Math.ceil(TROUBLES / names.length) }, () => dice.shuffled(names))
  const ahead = rounds.flat().slice(0, TROUBLES)
  const orders: Order[] = []
  for (let turn = 1; ahead.length; turn++) {
    const own = diceOf(seed + turn)
    const kinds = ahead.splice(0, own.chance(0.2) ? 1 : 2)
    const order = await placeAmid(kinds, trading, own, turn / 100)
    story.push(`${turn}. ${kinds.join(' and ')}: ${JSON.stringify(order)}`)
    if (typeof order !== 'string') orders.push(order)
    assert.equal((await page.evaluate(() => openScreens())).lastIndexOf('MAIN'), 0, 'the tabs stand once')
    if (turn % 8 === 0) await seeBooks(trading, 25_000)
  }

  await sandbox.endFaults()
  for (const account of accounts) {
    await pickAccount(trading, account)
    await seeBooks(trading, 25_000)
  }
  for (const [i, way] of (['quickly', 'byForm', 'pending', 'closePosition'] as const).entries()) {
    // Whatever the dice have brought so far, these two meet a slow desk and a second press.
    if (i < 2) await sandbox.order('/sandbox/gateway/fault', { on: 'R05', delayMs: 2500 })
    const order = await place(way, trading, dice, (i + 51) / 100)
    assert.ok(typeof order !== 'string' && isDone(order.told), `afterwards all is well: ${JSON.stringify(order)}`)
    orders.push(order)
  }
  await seeBooks(trading, 5000)
  await checkOrders(sandbox, orders)
}

const TRADE_MODE = diceOf(seed).pick(['SINGLE_CLICK', 'DOUBLE_CLICK', 'TWO_STEP'])
browserTest(
  `whatever goes wrong, no order is lost, sent twice or told wrongly (SEED=${seed})`,
  {
    user: 'alice@korvel.test',
    timeout: 240_000,
    stored: { TRADE_MODE, IS_FIRST_TIME_DISPLAY_TRADE_MODE: '1' },
  },
  async ({ page, sandbox }) => {
    await page.getByRole('tab', { name: 'Home' }).waitFor()
    await watchAlerts(page)
    const story: string[] = []
    try {
      await trade({ page, sandbox, account: '210001' }, story)
    } catch (error) {
      console.error(story.join('\n'))
      throw error
    }
  },
)
