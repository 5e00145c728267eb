// What the accounts have done, page by page, out of their books.

import { backEnd, type Call, must, route } from '../router'
import { type Book, bookOf, type ClosedTrade, isBuy, type Movement, moveMoney, profitOf } from '../world/books'
import { priceAt, serverTime } from '../world/market'
import { accountByCode, caller, type User, users } from '../world/world'
import { isUnder, rootsOf } from './brokers'

/**
 * Finds the owner by the identity of the account object, so a copy of an account would have no
 * owner.
 */
const ownerOf = ({ account }: Book): User | undefined => users.find(({ accounts }) => accounts.includes(account))

/** The book of the account that a call names: the caller's own, or that of a client of his. */
function asked(call: Call, code: unknown, service: 'RS' | 'CS') {
  // The caller is settled before the account is looked up, and the account must exist before its
  // book is opened.
  const user = caller(call, service)
  const account = accountByCode(String(code))
  must(account, `no account "${code}"`)
  const book = bookOf(account.accountCode)
  const owner = ownerOf(book)
  // An account without an owner is refused: undefined isn't the user, and `owner &&` fails for
  // each root.
  const isHis = owner === user || rootsOf(user).some(root => owner && isUnder(owner.aeCode, root))
  must(isHis, `"${code}" is no account of this user`)
  return book
}

/** Whether a moment lies within the days "YYYY-MM-DD", both included. */
function within({ from, to }: { from?: unknown; to?: unknown }) {
  const isDay = (day: unknown) => /^\d{4}-\d\d-\d\d$/.test(String(day))
  must(isDay(from) && isDay(to), `no days: "${from}" to "${to}"`)
  // Without a zone in the text, both moments are in local time. "2024-03-01" to "2024-03-01"
  // covers that whole day up to its last millisecond. A day of the right shape that doesn't exist,
  // such as "2024-13-01", gives NaN, and then no moment matches.
  const [begin, end] = [new Date(`${from}T00:00:00`).getTime(), new Date(`${to}T23:59:59.999`).getTime()]
  return (time: number) => time >= begin && time <= end
}

/** One page of a list, and how many there are. `index` counts from 0. */
function pageOf<Row>(rows: Row[], index: number, size: unknown) {
  // The size comes as text from the query; one that is missing or no number becomes NaN and fails
  // the check below. With 25 rows, a size of 10 and index 2, the slice runs from 20 to 30 and
  // gives 5 rows, with a total of 3. An index past the end gives no rows but the same total.
  const count = Number(size)
  must(Number.isInteger(index) && index >= 0 && count > 0, 'a report is asked for by page and size')
  return { rows: rows.slice(index * count, (index + 1) * count), total: Math.ceil(rows.length / count) }
}

// --- The reports of the selected account ---------------------------------------------------------------------------

function platformBook(call: Call) {
  const { clientCode, platformId, userMode } = call.query
  must(userMode === 'CLIENT', 'an account is reported on in the mode "CLIENT"')
  const book = asked(call, clientCode, 'RS')
  // Query values are text, so the numeric id is turned into text before the strict comparison.
  must(platformId === String(book.account.platformId), `${clientCode} isn't on the platform ${platformId}`)
  return book
}
/**
 * Adds what the first version of the reports demands to the checks of `platformBook`. The order
 * "desc" is required because these reports sort in that direction only.
 */
function firstVersion(call: Call) {
  const { appId, companyId, ccy, teamMode, sortOrder } = call.query
  must(appId && companyId && teamMode === 'ALL' && sortOrder === 'desc', 'the query of the first version is incomplete')
  const book = platformBook(call)
  must(ccy === book.account.ccy, `${book.account.accountCode} isn't kept in ${ccy}`)
  return book
}

/**
 * The fields that both versions of the liquidation report share; each route adds its own names for
 * the ticket and the times. The trade's date is the day it closed by the server's clock, with
 * "2024/03/01" turned into "2024-03-01".
 */
const tradeOf = (trade: ClosedTrade, { account }: Book, owner?: User) => ({
  tradeDate: serverTime(trade.closeTime).slice(0, 10).replaceAll('/', '-'),
  cltCode: account.accountCode,
  cltName: owner?.name ?? '',
  aeDirectCode: owner?.aeCode ?? '',
  symbol: trade.symbol,
  cmd: isBuy(trade) ? 'B' : 'S',
  openPrice: trade.openPrice,
  closePrice: trade.closePrice,
  volume: trade.roundLot,
  ccy: account.ccy,
  profit: trade.profit,
  swaps: trade.swap,
  commission: trade.commission,
})

backEnd('GET /api/rs/trading-platform/v1/liquidation', call => {
  const { fromDate, toDate, dPageIdx, dPageRecSize, sortId, version } = call.query
  must(sortId === 'openTime' && version === 'v1', 'closed trades come by `openTime`, in the version "v1"')
  const book = firstVersion(call)
  const isAsked = within({ from: fromDate, to: toDate })
  // The period picks trades by when they closed, while the order goes by when they opened.
  // `filter` makes a new array, so sorting it leaves the book as it is.
  const trades = book.closed.filter(({ closeTime }) => isAsked(closeTime)).sort((a, b) => b.openTime - a.openTime)
  // Pages count from 1 in the query and from 0 in `pageOf`. Page "1" becomes index 0, and page "0"
  // becomes -1 and is refused.
  const { rows, total } = pageOf(trades, Number(dPageIdx) - 1, dPageRecSize)
  const resultSet = rows.map(trade => ({
    ...tradeOf(trade, book, ownerOf(book)),
    ticket: trade.orderId,
    openTime: trade.openTime,
    closeTime: trade.closeTime,
    comment: '',
  }))
  return { resultSet, dpageTotal: total }
})

/** Year, month, day, hour, minute and second of the trading server's clock. */
const partsOf = (time: number) => serverTime(time).split(/\D/).map(Number)
backEnd('GET /api/rs/trading-platform/v2/liquidation', call => {
  const { fromDate, toDate, ddPageIdx, ddPageRecSize, sortId, sortOrder, masterCode } = call.query
  must(masterCode && sortId === 'ref' && sortOrder === 'desc', 'closed trades come by `ref`, the newest first')
  // Skips `firstVersion`, so this version asks for no app, company or currency.
  const book = platformBook(call)
  const isAsked = within({ from: fromDate, to: toDate })
  const trades = book.closed.filter(({ closeTime }) => isAsked(closeTime)).sort((a, b) => b.orderId - a.orderId)
  const { rows, total } = pageOf(trades, Number(ddPageIdx) - 1, ddPageRecSize)
  // Times go out as lists of numbers here, such as [2024, 3, 1, 12, 30, 45], where the first
  // version sends milliseconds.
  const resultSet = rows.map(trade => ({
    ...tradeOf(trade, book, ownerOf(book)),
    ref: trade.orderId,
    openTime: partsOf(trade.openTime),
    closeTime: partsOf(trade.closeTime),
    platformRemarks: '',
  }))
  return { resultSet, dpageTotal: total }
})

/**
 * The order of the tests matters: the kind comes first, then the comment, then the sign. A money
 * movement of -50 with the comment "Transfer out" is a transfer and not a withdrawal, and a
 * negative credit is still credit. An amount of 0 without such a comment counts as a deposit.
 */
const columnOf = ({ kind, amount, comment }: Movement) =>
  kind === 'credit'
    ? 'credit'
    : comment.startsWith('Adjustment')
      ? 'adjustment'
      : comment.startsWith('Transfer')
        ? 'transfer'
        : amount < 0
          ? 'withdrawal'
          : 'deposit'

backEnd('GET /api/rs/trading-platform/v1/margin-in-out', call => {
  const { fromDate, toDate, dPageIdx, dPageRecSize, sortId } = call.query
  must(sortId === 'orderDt', 'movements of money come by `orderDt`')
  const isAsked = within({ from: fromDate, to: toDate })
  const movements = firstVersion(call)
    .movements.filter(({ time }) => isAsked(time))
    .sort((a, b) => b.time - a.time)
  const { rows, total } = pageOf(movements, Number(dPageIdx) - 1, dPageRecSize)
  const none = { deposit: 0, withdrawal: 0, credit: 0, adjustment: 0, transfer: 0 }
  // The zeros come before the computed key, so the movement's own column replaces its zero. An
  // amount of -50 without a special comment gives a `withdrawal` of -50 and leaves the other
  // columns at 0.
  const resultSet = rows.map(movement => ({
    ref: movement.orderId,
    exeTime: movement.time,
    ...none,
    [columnOf(movement)]: movement.amount,
  }))
  return { resultSet, dpageTotal: total }
})

// --- What a broker sees of a client --------------------------------------------------------------------------------

/** "ticket" or "ticket,desc", and the direction beside it. */
function byTicket<Row extends { orderId: number }>({ sort, sortOrder }: Call['query'], rows: Row[]) {
  must(sort?.split(',')[0] === 'ticket' && /^(asc|desc)$/.test(sortOrder ?? ''), 'reports come by `ticket`')
  // Sorts a copy, because the open positions are handed over as the book's own array. The
  // direction is taken from `sortOrder`, whatever follows the comma in `sort`.
  return [...rows].sort((a, b) => (sortOrder === 'asc' ? a.orderId - b.orderId : b.orderId - a.orderId))
}
/**
 * Sorts first, then cuts out the page, then shows its rows, so prices and profits are worked out
 * for the rows of that page alone. The page number goes back as it was asked for, counted from 1.
 */
function clientPage<Row extends { orderId: number }, Shown>({ query }: Call, found: Row[], show: (row: Row) => Shown) {
  const { rows, total } = pageOf(byTicket(query, found), Number(query.ddPageIdx) - 1, query.ddPageRecSize)
  return { resultSet: rows.map(show), ddPageIdx: Number(query.ddPageIdx), ddPageTotal: total }
}
/**
 * Serves open positions and closed trades alike, so its date is the day of opening, unlike that of
 * `tradeOf`.
 */
const common = (order: Book['positions'][number]) => ({
  ticket: order.orderId,
  symbol: order.symbol,
  cmd: order.cmd,
  tradeDate: serverTime(order.openTime).slice(0, 10).replaceAll('/', '-'),
  openPrice: order.openPrice,
  volume: order.roundLot,
  swaps: order.swap,
  commission: order.commission,
  comment: '',
})
const instant = (time: number) => new Date(time).toISOString()

backEnd('GET /api/cs/report/openPositions', call => {
  const { account, positions } = asked(call, call.query.accountCode, 'CS')
  // An open position has no closing price yet, so it gets the one at which it could be closed now:
  // the bid for a buy, the ask for a sell.
  return clientPage(call, positions, position => ({
    ...common(position),
    openTimeInDate: instant(position.openTime),
    closePrice: priceAt(position.symbol)[isBuy(position) ? 'bid' : 'ask'],
    profit: profitOf(position, account),
    takeProfit: position.tp,
    stopLoss: position.sl,
  }))
})
backEnd('GET /api/cs/report/closePositions', call => {
  const { accountCode, fromDate, toDate, closePeriodIdx } = call.query
  // The field has to be there, but the days alone choose the trades.
  must(closePeriodIdx, 'closed positions are asked for with their `closePeriodIdx`')
  const isAsked = within({ from: fromDate, to: toDate })
  const closed = asked(call, accountCode, 'CS').closed.filter(({ closeTime }) => isAsked(closeTime))
  return clientPage(call, closed, trade => ({
    ...common(trade),
    openTime: instant(trade.openTime),
    closeTime: instant(trade.closeTime),
    closePrice: trade.closePrice,
    profit: trade.profit,
  }))
})
backEnd('POST /api/cs/mt4report/margin', call => {
  // The account and the days come in the body, the page and its size in the query. A missing body
  // becomes an empty record, which `within` then refuses for want of days.
  const { cltCode, dateFrom, dateTo } = (call.body ?? {}) as Record<string, unknown>
  const { page, size } = call.query
  const isAsked = within({ from: dateFrom, to: dateTo })
  const movements = asked(call, cltCode, 'CS').movements.filter(({ time }) => isAsked(time))
  // `page` already counts from 0 here, so nothing is subtracted.
  const { rows, total } = pageOf(byTicket(call.query, movements), Number(page), size)
  const margin = rows.map(({ orderId, time, kind, amount, comment }) => {
    // Splits the amount by its sign, which it keeps: -30 gives 0 that came and -30 that went. As
    // money that is a `withdrawal` of -30, as credit a `creditOut` of -30.
    const [came, went] = [Math.max(amount, 0), Math.min(amount, 0)]
    const isMoney = kind === 'money'
    return {
      ticket: orderId,
      time: instant(time),
      deposit: isMoney ? came : 0,
      withdrawal: isMoney ? went : 0,
      creditIn: isMoney ? 0 : came,
      creditOut: isMoney ? 0 : went,
      comment,
    }
  })
  return { margin, currentPage: Number(page), totalPages: total }
})

/** `{ account, amount, comment, kind }` moves money (or, by `kind`, credit) at this moment. */
route('POST /sandbox/money', ({ body }) => {
  const { account, amount, comment = '', kind } = body as Partial<Movement> & { account: string }
  // `Number.isFinite` doesn't convert, so an amount given as the text "100" is refused. The
  // account is checked before its book is asked for.
  must(Number.isFinite(amount) && accountByCode(account), 'money is moved by an `amount`, on an `account`')
  moveMoney(bookOf(account), Number(amount), comment, kind)
  return {}
})
