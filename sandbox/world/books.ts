// What each trading account holds and has done. The gateway deals on it, the reports read it.
import { type GatewayMessage, GENERAL, type TradeOrder, type TradingAccountSummary } from '../../src/gateway/protocol'
import { type Instrument, instrument, priceAt, serverTime, symbolOfGroup } from './market'
import { type Account, accountByCode } from './world'

/** A position, or a pending order at its price. `profit` is worked out when somebody asks. */
export type Order = Omit<TradeOrder, 'profit' | 'pnl' | 'openTimeStr' | 'initialMargin'> & { openTime: number }
export type ClosedTrade = Order & { closePrice: number; closeTime: number; profit: number }
/** Money or credit that came to the account or left it. */
export type Movement = { orderId: number; kind: 'money' | 'credit'; amount: number; time: number; comment: string }
export type Book = {
  /** Its `balance` follows every closed trade and movement. */
  account: Account
  credit: number
  positions: Order[]
  pending: Order[]
  /** Oldest first, as the movements. */
  closed: ClosedTrade[]
  movements: Movement[]
}

const TICKET_MS = 86_400
/** Tickets rise with time. `source` and `n`, one digit, tell apart what is made up for the same minute or so. */
export const ticketAt = (time: number, source = 0, n = 0) =>
  (Math.floor(time / TICKET_MS) % 5_000_000) * 10_000 + (source % 1000) * 10 + (n % 10)
let lastTicket = 0
export function nextTicket() {
  lastTicket = Math.max(lastTicket + 1, ticketAt(Date.now() + TICKET_MS))
  return lastTicket
}
export const cents = (amount: number) => Math.round(amount * 100) / 100
export const isBuy = ({ cmd }: Pick<Order, 'cmd'>) => cmd % 2 === 0

// --- Money ---------------------------------------------------------------------------------------------------------

/** Dollars for one unit of a currency, by the pair that the phone also takes. */
function dollarRate(currency: string, buys: boolean, suffix: string, time: number) {
  if (currency === 'USD') return 1
  const side = buys ? 'bid' : 'ask'
  for (const end of ['', suffix, '-']) {
    if (instrument(`${currency}USD${end}`)) return priceAt(`${currency}USD${end}`, time)[side]
    if (instrument(`USD${currency}${end}`)) return 1 / priceAt(`USD${currency}${end}`, time)[side]
  }
  throw new Error(`no pair converts ${currency}`)
}
const suffixOf = ({ symbol, underlying }: Instrument) => symbol.slice(underlying.length)
/** An account in cents counts a dollar as 100. */
export const unitsOf = ({ ccy }: Account) => (ccy === 'USC' ? 100 : 1)

function contract(symbol: string) {
  const found = instrument(symbol)
  if (!found) throw new Error(`no such symbol: ${symbol}`)
  return found
}

/** What closing the order at a price would bring, without commission and swap. */
export function profitOf(order: Order, account: Account, time = Date.now(), price?: number) {
  const traded = contract(order.symbol)
  const buys = isBuy(order)
  const closing = price ?? priceAt(order.symbol, time)[buys ? 'bid' : 'ask']
  const isDollarPair = !traded.profileMode && traded.underlying.startsWith('USD')
  const rate = isDollarPair ? 1 / closing : dollarRate(traded.currency, buys, suffixOf(traded), time)
  const gain = buys ? closing - order.openPrice : order.openPrice - closing
  return cents(gain * order.roundLot * traded.contractSize * rate * unitsOf(account))
}

/** What the position ties up: shares a fifth of their value, all else by the account's leverage. */
export function marginOf(
  { symbol, roundLot, openPrice }: Pick<Order, 'symbol' | 'roundLot' | 'openPrice'>,
  account: Account,
) {
  const traded = contract(symbol)
  const share = traded.category === 'S' ? 0.2 : 1 / account.leverage
  const base = traded.underlying.slice(0, 3)
  const value = traded.profileMode
    ? openPrice * dollarRate(traded.currency, true, suffixOf(traded), Date.now())
    : dollarRate(base, true, suffixOf(traded), Date.now())
  return cents(value * roundLot * traded.contractSize * share * unitsOf(account))
}

export const commissionOf = (symbol: string, lots: number, account: Account) =>
  symbol.endsWith('.ecn') ? cents(-7 * lots * unitsOf(account)) : 0

export function summaryOf({ account, credit, positions }: Book) {
  const open = positions.reduce((sum, p) => sum + profitOf(p, account) + p.commission + p.swap, 0)
  const margin = cents(positions.reduce((sum, p) => sum + marginOf(p, account), 0))
  const equity = cents(account.balance + credit + open)
  return {
    balance: cents(account.balance),
    credit,
    margin,
    equity,
    freeMargin: cents(equity - margin),
    marginLevel: margin ? cents((equity / margin) * 100) : 0,
  }
}

/** The summary as the gateway sends it: equity and free margin are the phone's to work out. */
export function wireSummary(book: Book): TradingAccountSummary {
  const { balance, credit, margin, marginLevel } = summaryOf(book)
  return { balance, credit, margin, marginLevel }
}

/** An order as the gateway sends it. */
export const wireOrder = ({ openTime, ...order }: Order, account: Account): TradeOrder => ({
  ...order,
  profit: order.cmd < 2 ? profitOf({ openTime, ...order }, account) : 0,
  initialMargin: marginOf(order, account),
  openTimeStr: serverTime(openTime),
})

// --- Changes -------------------------------------------------------------------------------------------------------

type Change = 'add' | 'remove' | 'update'
type Listener = (account: Account, update: GatewayMessage) => void
const listeners: Listener[] = []
/** Tells of every trade update, for the gateway to push. */
export const onTradeUpdate = (listener: Listener) => void listeners.push(listener)
const moneyListeners: ((account: Account) => void)[] = []
/** Tells of every deposit, withdrawal and change of credit. */
export const onMoneyMoved = (listener: (account: Account) => void) => void moneyListeners.push(listener)

const types = {
  MT4: {
    add: GENERAL.TRANSACTION_TYPE_ADD,
    remove: GENERAL.TRANSACTION_TYPE_DELETE,
    update: GENERAL.TRANSACTION_TYPE_UPDATE,
  },
  MT5: {
    add: GENERAL.TRANSACTION_TYPE_ADD_MT5,
    remove: GENERAL.TRANSACTION_TYPE_DELETE_MT5,
    update: GENERAL.TRANSACTION_TYPE_UPDATE_MT5,
  },
}
function tell({ account }: Book, change: Change, order: Order) {
  const isPendingOfMt5 = account.platformTypeCode === 'MT5' && order.cmd >= 2
  const transactionType = !isPendingOfMt5
    ? types[account.platformTypeCode][change]
    : change === 'remove'
      ? GENERAL.TRANSACTION_TYPE_CANCEL_PENDING_ORDER_MT5
      : GENERAL.TRANSACTION_TYPE_ADD_UPDATE_PENDING_ORDER_MT5
  for (const listener of listeners) listener(account, { transactionType, data: [wireOrder(order, account)] })
}

/** Puts an order into the book: a new one, or a changed one in its old place. */
export function enter(book: Book, order: Order) {
  const list = order.cmd < 2 ? book.positions : book.pending
  const other = order.cmd < 2 ? book.pending : book.positions
  const place = list.findIndex(({ orderId }) => orderId === order.orderId)
  const filled = other.findIndex(({ orderId }) => orderId === order.orderId)
  if (filled >= 0) other.splice(filled, 1)
  list.splice(place < 0 ? list.length : place, place < 0 ? 0 : 1, order)
  tell(book, place < 0 && filled < 0 ? 'add' : 'update', order)
}

export function withdrawOrder(book: Book, order: Order) {
  book.pending = book.pending.filter(({ orderId }) => orderId !== order.orderId)
  tell(book, 'remove', order)
}

/** Closes a position at the market. What is left of it goes on under a new ticket. */
export function close(book: Book, position: Order, lots = position.roundLot, time = Date.now()) {
  const rest = cents(position.roundLot - lots)
  const part = (amount: number) => cents((amount * lots) / position.roundLot)
  const closing = { ...position, roundLot: lots, commission: part(position.commission), swap: part(position.swap) }
  const closePrice = priceAt(position.symbol, time)[isBuy(position) ? 'bid' : 'ask']
  const trade = { ...closing, closePrice, closeTime: time, profit: profitOf(closing, book.account, time, closePrice) }
  book.closed.push(trade)
  book.account.balance = cents(book.account.balance + trade.profit + trade.commission + trade.swap)
  book.positions = book.positions.filter(({ orderId }) => orderId !== position.orderId)
  tell(book, 'remove', position)
  if (rest <= 0) return
  const commission = cents(position.commission - closing.commission)
  enter(book, {
    ...position,
    orderId: nextTicket(),
    roundLot: rest,
    commission,
    swap: cents(position.swap - closing.swap),
  })
}

export function moveMoney(book: Book, amount: number, comment: string, kind: Movement['kind'] = 'money') {
  book.movements.push({ orderId: nextTicket(), kind, amount, time: Date.now(), comment })
  if (kind === 'money') book.account.balance = cents(book.account.balance + amount)
  else book.credit = cents(book.credit + amount)
  for (const listener of moneyListeners) listener(book.account)
}

// --- How the accounts begin ----------------------------------------------------------------------------------------

const books = new Map<string, Book>()
const DAY = 86_400_000

/** The same row of numbers from 0 to 1 for an account at each start. */
function chances(seed: number) {
  let state = seed
  return () => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0
    return state / 2 ** 32
  }
}

/** What copy trading has done on an account. A provider has made no trades but those that it is rated by. */
export type Copied = { closed: ClosedTrade[]; fees: Omit<Movement, 'orderId' | 'kind'>[]; isProvider: boolean }
let copiedOn: (account: Account) => Copied = () => ({ closed: [], fees: [], isProvider: false })
export function takeCopiesFrom(source: typeof copiedOn) {
  copiedOn = source
}

/** 45 trades of the last four months, at the prices that the market had then. */
function ownTrades(book: Book, chance: () => number) {
  const { account } = book
  const symbols = ['EURUSD-', 'USDJPY-', 'GBPUSD-', 'XAUUSD', 'AAPL.us'].map(symbol =>
    symbolOfGroup(symbol, account.accountGroup),
  )
  const now = Date.now()
  const balance = account.balance / unitsOf(account)
  for (let i = 45; i > 0; i--) {
    const symbol = symbols[Math.floor(chance() * symbols.length)] ?? 'XAUUSD'
    const closeTime = Math.round(now - (i - chance()) ** 2 * 0.06 * DAY) // half of them in the last month
    const openTime = Math.round(closeTime - (0.02 + chance() * 1.5) * DAY)
    const cmd = chance() < 0.5 ? 0 : 1
    const { lotStep, lotMin, contractSize } = contract(symbol)
    const { bid, ask } = priceAt(symbol, openTime)
    const value = contractSize * (symbol.startsWith('USD') ? 1 : bid)
    const roundLot = Math.max(lotMin, cents(Math.round((balance * (0.2 + chance())) / value / lotStep) * lotStep))
    const orderId = ticketAt(openTime, account.id % 100, 50 - i)
    const order = { orderId, symbol, cmd, roundLot, openTime, openPrice: cmd ? bid : ask, sl: 0, tp: 0 }
    const costs = {
      commission: commissionOf(symbol, roundLot, account),
      swap: cents(-chance() * roundLot * unitsOf(account)),
    }
    const closePrice = priceAt(symbol, closeTime)[cmd ? 'ask' : 'bid']
    const profit = profitOf({ ...order, ...costs }, account, closeTime, closePrice)
    book.closed.push({ ...order, ...costs, closeTime, closePrice, profit })
  }
}

/** Trades, copy trading's fees, and the deposits that led to the balance. */
function history(book: Book) {
  const { account } = book
  const chance = chances(Number(account.accountCode))
  const now = Date.now()
  const { closed, fees, isProvider } = copiedOn(account)
  if (!isProvider) ownTrades(book, chance)
  book.closed = [...book.closed, ...closed].sort((a, b) => a.closeTime - b.closeTime)
  book.movements = fees.map(fee => ({ orderId: 0, kind: 'money', ...fee }))
  const amounts = [...book.closed.map(t => t.profit + t.commission + t.swap), ...fees.map(({ amount }) => amount)]
  const gained = amounts.reduce((sum, amount) => sum + amount, 0)
  // People pay in round sums, and take out what lies above a round balance.
  const unit = account.balance / unitsOf(account) < 5000 ? 50 : 500
  const paidIn = Math.max(account.balance * 1.1 - gained, account.balance)
  const part = (share: number) => Math.ceil((paidIn * share) / unit) * unit
  const [first, second] = [part(0.6), part(0.4)]
  const deposit = (amount: number, daysAgo: number, comment: string) => {
    const time = Math.round(now - daysAgo * DAY + (daysAgo < 1 ? 0 : chance() * 0.4 * DAY))
    book.movements.push({ orderId: 0, kind: 'money', amount, time, comment })
  }
  deposit(first, Math.max(125, ...closed.map(({ openTime }) => (now - openTime) / DAY + 1)), 'Deposit')
  deposit(second, 61, 'Deposit')
  deposit(cents(account.balance - gained - first - second), 12, 'Withdrawal')
  deposit(20, 3, 'Transfer from another account')
  deposit(-20, 0.001, 'Adjustment')
  book.movements = book.movements
    .sort((a, b) => a.time - b.time)
    .map((each, n) => ({ ...each, orderId: ticketAt(each.time, account.id % 100, n) }))
}

/** Something to see on the position tab, far enough from the market to stay there; each account has prices of its own. */
function openTrades(book: Book) {
  const { account } = book
  const chance = chances(Number(account.accountCode) * 7)
  const trade = (standard: string, cmd: number, roundLot: number, hoursAgo: number, distance = 0) => {
    const symbol = symbolOfGroup(standard, account.accountGroup)
    const openTime = Math.round(Date.now() - (hoursAgo + chance() * 2) * 3_600_000)
    const { bid, ask } = priceAt(symbol, openTime)
    const openPrice = Number(((isBuy({ cmd }) ? ask : bid) * (1 + distance)).toFixed(contract(symbol).digits))
    const commission = cmd < 2 ? commissionOf(symbol, roundLot, account) : 0
    const order = {
      orderId: ticketAt(openTime, account.id % 100),
      symbol,
      cmd,
      roundLot,
      openPrice,
      sl: 0,
      tp: 0,
      commission,
      swap: 0,
      openTime,
    }
    ;(cmd < 2 ? book.positions : book.pending).push(order)
  }
  trade('EURUSD-', 0, 0.5, 27)
  trade('XAUUSD', 1, 0.1, 19)
  trade('USDJPY-', 0, 0.2, 11)
  trade('GBPUSD-', 2, 0.3, 6, -0.03)
  trade('XAUUSD', 4, 0.1, 2, 0.05)
}

const withOpenTrades = ['210001', '510001', '910001', '230003']

/** The book of an account; what it did before the sandbox's start is made up when somebody first asks. */
export function bookOf(accountCode: string): Book {
  const known = books.get(accountCode)
  if (known) return known
  const account = accountByCode(accountCode)
  if (!account) throw new Error(`no such account: ${accountCode}`)
  const book: Book = { account, credit: 0, positions: [], pending: [], closed: [], movements: [] }
  books.set(accountCode, book)
  if (account.balance > 0 && account.accountType === 0) history(book)
  if (withOpenTrades.includes(accountCode)) openTrades(book)
  return book
}
export const allBooks = () => [...books.values()]
