import assert from 'node:assert/strict'
import { type Dice, diceOf } from '../../sandbox/world/dice'
import { kindOfRequest, MT4_RETURN_CODE } from '../../src/gateway/protocol'
import { browserTest } from '../harness'
import { type Place, type Press, pending, seeBooks, watchAlerts, ways } from '../trader'
import { accounts, pickAccount, type Trading, type Trouble, troubles } from '../troubles'

/** `SEED=4711 npm test faults` repeats a run. */
const seed = Number(process.env.SEED) || Math.floor(Math.random() * 1e6)
const TROUBLES = 36

const unanswered = 'Request timed out.'
/** An order that hasn't left. The first two also tell that the gateway can't be had at present. */
const hasNotLeft = (text: string) => /^(Connection issue|Cannot connect to the trading account|Market)/.test(text)
const isRefusal = (text: string) =>
  /^(Insufficient margin|Order rejected|The server is busy|Operation failed)/.test(text)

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

type Sent = { at: number; request: Record<string, unknown>; outcome?: { rtnCode: number } }
/** A gateway that has just ended the log-in says the same as an order that hasn't left. */
const isTurnedAway = ({ outcome }: Sent) => outcome?.rtnCode === MT4_RETURN_CODE.CLIENT_LOGIN_NOT_FOUND
const isOrder = ({ request }: Sent) => !!kindOfRequest(request.msgId)
/** The app still waits for what becomes of an order. */
const isOrderOut = ({ page }: Trading) =>
  page.evaluate(() => readStores().some(({ now }) => (Reflect.get(now, 'out') as unknown[] | undefined)?.length))
const sentSince = async ({ sandbox }: Trading, from: number) =>
  ((await sandbox.read('/sandbox/gateway/log')) as Sent[]).filter(each => each.at >= from && isOrder(each))

type Told = { text: string; at: number }
/** That an order hasn't left, or that nobody knows. */
const isToldOfNone = (told: Told[]) => told.some(({ text }) => hasNotLeft(text) || text === unanswered)

/** What the user did at one time, and what the app told from then on. */
type Turn = { from: number; presses: Press[]; told: Told[]; isPressedAgain?: boolean }

/** An order that was told as timed out and is done even so, by its name: "EURUSD 0.38: Order placed successfully." */
const lateSuccess = /^(\S+ [\d.]+|#\d+): .* successful(?:ly)?\.$/
const namesOf = ({ request: { symbol, roundLot, orderId } }: Sent) => [
  `${String(symbol).replace('-', '')} ${roundLot}`,
  `#${orderId}`,
]
/** What the app says of orders; a success that nobody has asked for counts as well. */
const isAnswer = ({ text }: Told) =>
  text === unanswered || isRefusal(text) || (/ successful(ly)?\.$/.test(text) && !lateSuccess.test(text))
const toldSince = ({ page }: Trading, from: number) =>
  page.evaluate(since => alerts.filter(({ at }) => at >= since), from)
const answersSince = async (trading: Trading, from: number) => (await toldSince(trading, from)).filter(isAnswer)

/** A slow desk, a reload, and a user who presses again: the first press must stay the only one. */
async function pressAgain(trading: Trading, { button, isDouble }: Press, from: number) {
  if (!button) return
  await pause(1000) // by then the button would take presses again
  await troubles['a reload push'](trading)
  // Refused meanwhile, it leaves the button free: this would be another order.
  if ((await toldSince(trading, from)).some(({ text }) => isRefusal(text))) return
  const pressedAt = Date.now()
  const press = (pressed: HTMLElement) => {
    const isFree = pressed.ariaBusy !== 'true'
    pressed.click()
    return isFree
  }
  let isTaken = false
  for (let tap = 0; tap < (isDouble ? 2 : 1); tap++)
    if (await button.evaluate(press, undefined, { timeout: 200 }).catch(() => false)) isTaken = true
  // An order that was turned away leaves it free, too. Then this press is a new one, and the user stays until it has left,
  // or couldn't: the button is busy from the check of the market on.
  const busy = button.and(trading.page.locator('[aria-busy=true]'))
  if (isTaken)
    await until(10_000, async () => (await sentSince(trading, pressedAt)).length > 0 || !(await busy.count()))
}

/** Places orders, one right after the other. The user waits until the app has told what became of them. */
async function place(trading: Trading, dice: Dice, chosen: Place[], lots: number, strikes?: Promise<unknown>) {
  const turn: Turn = { from: Date.now(), presses: [], told: [] }
  const story: string[] = []
  for (const [i, way] of chosen.entries()) {
    const press = await way(trading, dice, Number((lots + i * 0.25).toFixed(2))).catch(
      error => `${way.name}: ${String(error).split('\n')[0]}`,
    )
    if (typeof press === 'string') {
      story.push(press)
      continue
    }
    turn.presses.push(press)
    story.push(`${way.name} ${JSON.stringify(press.fields)}${press.isUnsure ? ' (unsure)' : ''}`)
    // Who leaves while the market is checked wants no order: the user stays until it has left, or couldn't.
    await until(1800, async () => {
      const sent = await sentSince(trading, turn.from)
      return sent.length === turn.presses.length || (await toldSince(trading, turn.from)).length > 0 || undefined
    })
    if (dice.chance(0.5) && !(await answersSince(trading, turn.from)).length) {
      turn.isPressedAgain = true
      await pressAgain(trading, press, turn.from)
    }
  }
  await strikes
  // Nobody waits for an order that hasn't left: the check of the market may have taken a moment.
  await until(2000, async () =>
    (await sentSince(trading, turn.from)).length === turn.presses.length ? true : undefined,
  )
  // What is told late must not count for the next order.
  await until(120_000, async () => !(await isOrderOut(trading)) || undefined)
  await until(5000, async () => {
    turn.told = await toldSince(trading, turn.from)
    const sent = await sentSince(trading, turn.from)
    const isTold = turn.told.filter(isAnswer).length >= sent.filter(each => !isTurnedAway(each)).length
    return (isTold && (!sent.some(isTurnedAway) || isToldOfNone(turn.told))) || undefined
  })
  return { turn, story: `${story.join(' + ')}: ${turn.told.map(({ text }) => text).join(' | ')}` }
}

async function placeAmid(kinds: Trouble[], trading: Trading, dice: Dice, lots: number) {
  // Now and then the user is faster than the connection, and mostly not patient enough to wait for it.
  if (dice.chance(0.85)) await until(6000, async () => (await isConnected(trading)) || undefined)
  // The user does this one himself, and trades on while the new account is being connected.
  if (kinds.includes('another account')) await troubles['another account'](trading, dice)
  const others = kinds.filter(kind => kind !== 'another account')
  const strikes = others.map(async kind => {
    const own = diceOf(dice.between(0, 1e9))
    // A desk must know before the order comes that it is slow.
    await pause(/desk|repl|refused order/.test(kind) ? 0 : own.between(0, 1500))
    await troubles[kind](trading, own)
  })
  const all = [...Object.values(ways).flat(), pending]
  const chosen = dice.chance(0.4) ? [dice.pick(all), dice.pick(all)] : [dice.pick(all)]
  return place(trading, dice, chosen, lots, Promise.all(strikes))
}

/** Compares what was pressed and told in a turn with what has reached the broker. */
function checkTurn({ presses, told, isPressedAgain }: Turn, sent: Sent[]) {
  const answers = told.filter(isAnswer)
  const texts = answers.map(({ text }) => text)
  const story = `${JSON.stringify({ presses: presses.map(({ kind, fields }) => ({ kind, fields })), sent, texts }, null, 1)}`
  const open = [...presses]
  const done: string[] = []
  let refused = 0
  for (const each of sent) {
    const { request, outcome } = each
    const press = open.findIndex(
      ({ kind, fields }) =>
        kind === kindOfRequest(request.msgId) &&
        Object.entries(fields).every(([name, value]) => Reflect.get(request, name) === value),
    )
    assert.ok(press >= 0, `sent without a press: ${story}`)
    const [taken] = open.splice(press, 1) as [Press]
    if (isTurnedAway(each)) {
      assert.ok(isToldOfNone(told), `turned away without a word: ${story}`)
      if (isPressedAgain) open.push(taken)
    } else if (outcome?.rtnCode) refused += 1
    else done.push(taken.success)
  }
  const isUnsure = texts.includes(unanswered)
  for (const text of new Set([...texts.filter(each => / successful/.test(each)), ...done])) {
    const [said, was] = [texts, done].map(list => list.filter(each => each === text).length) as [number, number]
    assert.ok(said <= was, `told, but not done: "${text}" ${story}`)
    assert.ok(said === was || isUnsure, `done, but not told: "${text}" ${story}`)
  }
  const refusals = texts.filter(isRefusal).length
  assert.ok(refusals === refused || (refusals < refused && isUnsure), `refusals told wrongly: ${story}`)
  if (answers.length && sent.length === 1 && presses.length === 1) {
    const meanwhile = told.filter(({ at }) => at > Number(sent[0]?.at) && at < Number(answers[0]?.at))
    const isDenied = meanwhile.some(({ text }) => hasNotLeft(text) && !text.startsWith('Connection issue')) // the strip
    assert.ok(!isDenied, `an order that is out seems not to have left: ${story}`)
  }
  const isSilent =
    !told.some(({ text }) => hasNotLeft(text)) && open.some(({ isDouble, isUnsure }) => !isDouble && !isUnsure)
  return isSilent ? 1 : 0
}

async function checkOrders(trading: Trading, turns: Turn[]) {
  const log = await sentSince(trading, 0)
  const sentIn = (i: number) => {
    const [from, end] = [turns[i]?.from ?? 0, turns[i + 1]?.from ?? Number.POSITIVE_INFINITY]
    return log.filter(({ at }) => at >= from && at < end)
  }
  for (const { text, at } of turns.flatMap(({ told }) => told)) {
    const [, name] = lateSuccess.exec(text) ?? []
    const isDone = log.some(each => each.at < at && !each.outcome?.rtnCode && namesOf(each).includes(String(name)))
    assert.ok(!name || isDone, `told late, but not done: "${text}"`)
  }
  const silent = turns.reduce((sum, turn, i) => sum + checkTurn(turn, sentIn(i)), 0)
  // The prices may go in the moment of the press, and with them the button.
  assert.ok(silent < 3, `${silent} presses had no effect`)
}

/** Three dozen troubles, then the same user on a good day. `story` tells what he did and what became of it. */
async function trade(trading: Trading, story: string[]) {
  const { page, sandbox } = trading
  const names = Object.keys(troubles) as Trouble[]
  const dice = diceOf(seed)
  const rounds = Array.from({ length: Math.ceil(TROUBLES / names.length) }, () => dice.shuffled(names))
  const ahead = rounds.flat().slice(0, TROUBLES)
  const turns: Turn[] = []
  const note = ({ turn, story: line }: { turn: Turn; story: string }, what: string) => {
    story.push(`${turns.length + 1}. ${new Date(turn.from).toISOString().slice(14, 23)} ${what}: ${line}`)
    turns.push(turn)
  }
  for (let number = 1; ahead.length; number++) {
    const own = diceOf(seed + number)
    const kinds = ahead.splice(0, own.chance(0.2) ? 1 : 2)
    note(await placeAmid(kinds, trading, own, number / 100), kinds.join(' and '))
    assert.equal((await page.evaluate(() => openScreens())).lastIndexOf('MAIN'), 0, 'the tabs stand once')
    if (number % 8 === 0) await seeBooks(trading, 25_000)
  }

  await sandbox.endFaults()
  for (const account of accounts) {
    await pickAccount(trading, account)
    await seeBooks(trading, 25_000)
  }
  await checkOrders(trading, turns)
  for (const [i, way] of ways.add.entries()) {
    // Whatever the dice have brought so far, these two meet a slow desk and a second press.
    if (i < 2) await sandbox.order('/sandbox/gateway/fault', { on: 'R05', deskMs: 2500 })
    const last = await place(trading, dice, [way], (i + 51) / 100)
    note(last, 'a good day')
    assert.deepEqual(
      last.turn.told.filter(isAnswer).map(({ text }) => text),
      last.turn.presses.map(({ success }) => success),
      'all is well',
    )
    assert.equal(last.turn.presses.length, 1, 'afterwards nothing stands in the way')
  }
  await seeBooks(trading, 5000)
  await checkOrders(trading, turns)
}

const TRADE_MODE = diceOf(seed).pick(['SINGLE_CLICK', 'DOUBLE_CLICK', 'TWO_STEP'])
browserTest(
  `whatever goes wrong, no order is lost, sent twice or told wrongly (SEED=${seed})`,
  {
    user: 'alice@korvel.test',
    timeout: 600_000,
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
