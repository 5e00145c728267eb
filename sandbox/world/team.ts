// The clients whom the introducing brokers have brought. They never log in: they are there to be reported on.
import { type Book, type ClosedTrade, type Movement, marginOf, type Order, profitOf } from './books'
import { diceOf } from './dice'
import { priceAt } from './market'
import type { Account } from './world'

/** Clients of a tree; and of each client open positions, and days with one closed trade and one movement. */
export const SEEDED = 45

export type Position = Order & { closePrice: number; profit: number }
/** What a client has done, the newest first. Its `orderId`s are the last digits of his tickets. */
export type Past = {
  positions: Position[]
  closed: ClosedTrade[]
  movements: Movement[]
  balance: number
  credit: number
  floating: number
  margin: number
}
export type TeamClient = {
  /** Its number in its tree. */
  place: number
  name: string
  email: string
  phone: string
  aeCode: string
  joined: number
  status: 'A' | 'C' | 'R'
  account: Account
  past: Past
}

/** Open positions are valued as of the start, so that a report and its export agree. */
export const valuedAt = Date.now()
const DAY = 86_400_000
export const cents = (amount: number) => Math.round(amount * 100) / 100
export const sumOf = <Row>(rows: Row[], amount: (row: Row) => number) =>
  cents(rows.reduce((sum, row) => sum + amount(row), 0))
export const netOf = ({ profit, commission, swap }: Position) => profit + commission + swap

const givenNames = ['Amara', 'Bruno', 'Chloé', 'Dmitri', 'Elif', 'Farid', 'Greta', 'Hiro', 'Inês']
const surnames = ['Whitlock', 'Osei', 'Fernández de la Vega', 'Kim', 'Lindqvist']
/** Names that a careless export would spoil. */
const oddNames: Record<number, string> = { 7: '陈美玲', 19: 'Harbour & Sons, Ltd.', 31: '=Sum "Traders"' }
const symbols = ['EURUSD-', 'GBPUSD-', 'USDJPY-', 'XAUUSD', 'AUDUSD-']
const moves = [
  ['money', 1, 'Deposit'],
  ['money', -0.5, 'Withdrawal'],
  ['money', 1, 'Deposit by card'],
  ['money', 0.2, 'Transfer from another account'],
  ['credit', 0.1, 'Bonus, spring campaign'],
  ['money', -0.02, 'Adjustment'],
  ['money', -0.2, 'Transfer to another account'],
  ['credit', -0.02, 'Bonus expired'],
] as const

/** Local midnight, so many days before the start. */
export function midnight(daysAgo: number) {
  const date = new Date(valuedAt)
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() - daysAgo).getTime()
}

function pastOf(seed: number, account: Account): Past {
  const dice = diceOf(seed + 1)
  const momentOn = (daysAgo: number) =>
    dice.between(midnight(daysAgo), Math.min(midnight(daysAgo - 1) - 1000, valuedAt))
  const trade = (orderId: number, until: number): Position => {
    const [symbol, cmd, roundLot] = [dice.pick(symbols), dice.between(0, 1), dice.between(1, 30) / 100]
    const openTime = until - dice.between(600_000, 2 * DAY)
    const openPrice = priceAt(symbol, openTime)[cmd ? 'bid' : 'ask']
    const closePrice = priceAt(symbol, until)[cmd ? 'ask' : 'bid']
    const costs = { commission: cents(-7 * roundLot), swap: cents((-dice.between(0, 400) * roundLot) / 100) }
    const order = { orderId, symbol, cmd, roundLot, openTime, openPrice, sl: 0, tp: 0, ...costs }
    return { ...order, closePrice, profit: profitOf(order, account, until, closePrice) }
  }
  const days = Array.from({ length: SEEDED }, (_, daysAgo) => daysAgo)
  const positions = days.map(n => trade(300 - n, valuedAt))
  const closed = days.map(n => {
    const closeTime = momentOn(n)
    return { ...trade(200 - n, closeTime), closeTime }
  })
  const movements = days.map((n): Movement => {
    const [kind, share, comment] = moves[(n + seed * 2 + Math.floor(seed / 4)) % moves.length] ?? moves[0]
    return { orderId: 100 - n, kind, amount: cents(share * dice.between(200, 2500)), time: momentOn(n), comment }
  })
  const moved = (kind: Movement['kind']) => sumOf(movements, each => (each.kind === kind ? each.amount : 0))
  return {
    positions,
    closed,
    movements,
    balance: cents(dice.between(120, 900) * 100 + moved('money') + sumOf(closed, netOf)),
    credit: moved('credit'),
    floating: sumOf(positions, netOf),
    margin: sumOf(positions, position => marginOf(position, account)),
  }
}

const FIRST_CODE = 3_000_000
/** The most clients that a tree can have. */
export const TREE_SIZE = 100_000
/** So many of the seeded clients keep their account in dollars, the others in cents. */
const IN_DOLLARS = 25
const pasts: Past[] = []

/** A client of the `tree`th root, under one of its `aeCodes`. Those beyond the seeded ones repeat their figures. */
export function teamClient(tree: number, place: number, aeCodes: string[]): TeamClient {
  const seed = place % SEEDED
  const isMt5 = seed % 4 === 3
  const code = FIRST_CODE + tree * TREE_SIZE + place
  const account: Account = {
    id: code,
    accountCode: String(code),
    accountType: 0,
    platformTypeCode: isMt5 ? 'MT5' : 'MT4',
    platformId: isMt5 ? 51 : 41,
    serverName: isMt5 ? 'Korvel-MT5' : 'Korvel-S2-Main',
    ccy: seed < IN_DOLLARS ? 'USD' : 'USC',
    balance: 0,
    leverage: [100, 200, 500][seed % 3] ?? 100,
    accountGroup: ['STD', 'STD', 'ECN', 'PRO', 'STD'][seed % 5] ?? 'STD',
    isLive: true,
  }
  const past = pasts[seed] ?? pastOf(seed, account)
  pasts[seed] = past
  return {
    place,
    name: oddNames[seed] ?? `${givenNames[seed % 9]} ${surnames[seed % 5]}`,
    email: `client${code}@korvel.test`,
    phone: `852-6${code}`,
    aeCode: aeCodes[place % aeCodes.length] ?? '',
    joined: midnight(60 + seed * 11),
    status: seed === 11 ? 'C' : seed === 23 ? 'R' : 'A',
    account: { ...account, balance: past.balance },
    past,
  }
}

/** The tree and the place that an account code stands for. */
export const placeOf = (code: string) => ({
  tree: Math.floor((Number(code) - FIRST_CODE) / TREE_SIZE),
  place: Number(code) % TREE_SIZE,
})

export const ticketOf = ({ place }: TeamClient, { orderId }: { orderId: number }) => 80_000_000 + place * 1000 + orderId

export function bookOfClient(client: TeamClient): Book {
  const { positions, closed, movements, credit } = client.past
  const own = <Entry extends { orderId: number }>(entries: Entry[]) =>
    entries.map(entry => ({ ...entry, orderId: ticketOf(client, entry) })).reverse()
  return {
    account: client.account,
    credit,
    positions: own(positions),
    pending: [],
    closed: own(closed),
    movements: own(movements),
  }
}
