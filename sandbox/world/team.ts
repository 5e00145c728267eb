// The clients whom the introducing brokers have brought: made-up ones, who never log in, and users of the sandbox.
// Every report and every figure of a team is worked out from their records.
import { applications } from './applications'
import {
  type Book,
  bookOf,
  type ClosedTrade,
  cents,
  isBuy,
  type Movement,
  marginOf,
  type Order,
  profitOf,
  ticketAt,
  unitsOf,
} from './books'
import { diceOf } from './dice'
import { instrument, priceAt, symbolOfGroup } from './market'
import type { Account, User } from './world'

/** Made-up clients of a tree; and of each client days with one closed trade and one movement. */
export const SEEDED = 45
/** From one such day to the next. The dashboard's first period is as long, so its reports have one row a client. */
const DAYS_APART = 8

export type Position = Order & { closePrice: number; profit: number }
/** What a client has done, the newest first. */
export type Past = {
  positions: Position[]
  closed: ClosedTrade[]
  movements: Movement[]
  balance: number
  credit: number
  floating: number
  margin: number
  /** The moment of the open positions' prices. */
  valuedAt: number
}
export type TeamClient = {
  /** What his tickets lie above the `orderId`s of his past, which made-up clients share. */
  firstTicket: number
  name: string
  email: string
  phone: string
  aeCode: string
  joined: number
  status: 'A' | 'C' | 'R'
  account: Account
  past: Past
}

/** Made-up positions are valued as of the start, so that a report and its export agree. */
const start = Date.now()
export const sumOf = <Row>(rows: Row[], amount: (row: Row) => number) =>
  cents(rows.reduce((sum, row) => sum + amount(row), 0))
export const netOf = ({ profit, commission, swap }: Position) => profit + commission + swap

const givenNames = ['Amara', 'Bruno', 'Chloé', 'Dmitri', 'Elif', 'Farid', 'Greta', 'Hiro', 'Inês']
const surnames = ['Whitlock', 'Osei', 'Fernández de la Vega', 'Kim', 'Lindqvist']
/** Names that a careless export would spoil. */
const oddNames: Record<number, string> = { 7: '陈美玲', 19: 'Harbour & Sons, Ltd.', 31: '=Sum "Traders"' }
/** A made-up client keeps to one product group; the first are traded most. */
const favourites =
  `EURUSD-,GBPUSD-,USDJPY-,AUDUSD- XAUUSD USOil XAGUSD NAS100 US30 SPX500 GER40- HK50 JPN225- UKOil NGas
  AUS200- CHINA50 UK100- FRA40- Copper AAPL.us MSFT.us KO.us AMZN.us NVDA.us TSLA.us META.us JPM.us`
    .split(/\s+/)
    .map(group => group.split(','))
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
function midnight(daysAgo: number) {
  const date = new Date(start)
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() - daysAgo).getTime()
}

const joinedOf = (seed: number) => midnight(400 + (SEEDED - seed) * 11)

/** A book whose positions have the prices of a moment. */
function pastOf({ account, credit, closed, movements, positions: orders }: Book, valuedAt: number): Past {
  const positions = orders.map(order => ({
    ...order,
    closePrice: priceAt(order.symbol, valuedAt)[isBuy(order) ? 'bid' : 'ask'],
    profit: profitOf(order, account, valuedAt),
  }))
  return {
    positions: positions.reverse(),
    closed: [...closed].reverse(),
    movements: [...movements].reverse(),
    balance: account.balance,
    credit,
    floating: sumOf(positions, netOf),
    margin: sumOf(positions, position => marginOf(position, account)),
    valuedAt,
  }
}

function madeUpBook(seed: number, account: Account): Book {
  const dice = diceOf(seed + 1)
  const [rank, units] = [seed % favourites.length, unitsOf(account)]
  // Cent accounts are those of beginners: small sums, and the smallest lots.
  const [wealth, mostLots] = account.ccy === 'USC' ? [0.2, 0.1] : [4, 1 + 24 / (rank + 1) ** 1.3]
  const isNewest = seed === SEEDED - 1
  const book: Book = { account, credit: 0, positions: [], pending: [], closed: [], movements: [] }
  let count = 0
  const ticket = (time: number) => ticketAt(time, seed, ++count)
  const move = (kind: Movement['kind'], dollars: number, comment: string, time: number) => {
    const amount = cents(dollars * wealth * units)
    book.movements.push({ orderId: ticket(time), kind, amount, time, comment })
    if (kind === 'credit') book.credit = cents(book.credit + amount)
  }
  const order = (openTime: number): Order => {
    const symbol = symbolOfGroup(dice.pick(favourites[rank] ?? []), account.accountGroup)
    const { lotStep = 1 } = instrument(symbol) ?? {}
    const season = (8 + ((new Date(openTime).getMonth() * 5) % 7)) / 14
    const roundLot = cents(lotStep * dice.between(1, Math.ceil((mostLots * season) / lotStep)))
    const cmd = dice.between(0, 1)
    const openPrice = priceAt(symbol, openTime)[cmd ? 'bid' : 'ask']
    const costs = { commission: cents(-7 * roundLot * units), swap: cents(-dice.between(0, 4) * roundLot * units) }
    return { orderId: ticket(openTime), symbol, cmd, roundLot, openTime, openPrice, sl: 0, tp: 0, ...costs }
  }

  move('money', dice.between(400, 900) * 100, 'Deposit', joinedOf(seed) + 10 * 3_600_000)
  move('credit', 500, 'Bonus, welcome', joinedOf(seed) + 11 * 3_600_000)
  // The first few have been trading for two years; the newest has traded today, and closes hardly anything.
  for (let n = (seed < 4 ? 2 * SEEDED : SEEDED) - 1; n >= 0; n--) {
    const daysAgo = n * DAYS_APART + ((SEEDED - 1 - seed) % DAYS_APART)
    const end = Math.min(midnight(daysAgo - 1) - 1000, start)
    const moment = (from = midnight(daysAgo)) => dice.between(from, end)

    const [kind, share, comment] = moves[(n + seed * 2 + Math.floor(seed / 4)) % moves.length] ?? moves[0]
    const isOutflow = comment === 'Withdrawal' && new Date(end).getMonth() % 6 === 3 // twice a year more leaves than comes
    move(kind, share * dice.between(200, 2500) * (isOutflow ? 8 : 1), comment, moment())

    const trade = order(moment())
    const closeTime = moment(trade.openTime)
    const closePrice = priceAt(trade.symbol, closeTime)[isBuy(trade) ? 'bid' : 'ask']
    book.closed.push({ ...trade, closeTime, closePrice, profit: profitOf(trade, account, closeTime, closePrice) })
    if (isNewest || n === 0) book.positions.push(order(moment()))
  }
  const paid = sumOf(book.movements, ({ kind, amount }) => (kind === 'money' ? amount : 0))
  return { ...book, account: { ...account, balance: cents(paid + sumOf(book.closed, netOf)) } }
}

const FIRST_CODE = 3_000_000
/** The most clients that a tree can have. */
export const TREE_SIZE = 100_000
/** So many of the seeded clients keep their account in dollars, the others in cents. */
const IN_DOLLARS = 25
const pasts: Past[] = []

/** A made-up client of the `tree`th root, under one of its `aeCodes`. Those beyond the seeded ones repeat their figures. */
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
  const past = pasts[seed] ?? pastOf(madeUpBook(seed, account), start)
  pasts[seed] = past
  return {
    firstTicket: (Math.floor(place / SEEDED) * 2 + tree) * SEEDED * 10,
    name: oddNames[seed] ?? `${givenNames[seed % 9]} ${surnames[seed % 5]}`,
    email: `client${code}@korvel.test`,
    phone: `852-6${code}`,
    aeCode: aeCodes[place % aeCodes.length] ?? '',
    joined: joinedOf(seed),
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

/** A user's trading account, as it stands at this moment. */
export function userAsClient(user: User, account: Account): TeamClient {
  const { name, email, phone, aeCode } = user
  const past = pastOf(bookOf(account.accountCode), Date.now())
  const approved = applications.filter(each => each.user === user && each.status === 'Approved')
  const joined = Math.min(approved.at(-1)?.created ?? start, past.movements.at(-1)?.time ?? Date.now())
  return { firstTicket: 0, name, email, phone, aeCode, joined, status: 'A', account, past }
}

export const ticketOf = ({ firstTicket }: TeamClient, { orderId }: { orderId: number }) => firstTicket + orderId
