// What a broker sees of one client.
import { backEnd, type Call, must, route } from '../../router'
import { serverTime } from '../../world/market'
import { type Position, type TeamClient, ticketOf } from '../../world/team'
import { asked, dayOf, instant, pageOf, within } from './common'

route('GET /api/cs/trading-account/info', call => {
  // The platform's number is checked for its form alone; the account is found by its code.
  must(/^\d+$/.test(call.query.platformId ?? ''), '`platformId` is a number')
  const { email, phone, account } = asked(call, call.query.accountCode, 'CS')
  return { email, mobileNo: phone, cltCode: account.accountCode }
})

/** "ticket" or "ticket,desc", and the direction beside it. */
function byTicket<Row extends { orderId: number }>({ sort, sortOrder }: Call['query'], rows: Row[]) {
  must(sort?.split(',')[0] === 'ticket' && /^(asc|desc)$/.test(sortOrder ?? ''), 'reports come by `ticket`')
  // The copy matters: several clients can share one `past`, and sorting its positions in place
  // would reorder them for all of these clients.
  return [...rows].sort((a, b) => (sortOrder === 'asc' ? a.orderId - b.orderId : b.orderId - a.orderId))
}
/**
 * `show` runs after the page is cut, so rows outside it are never built. The query counts pages
 * from 1, `pageOf` from 0.
 */
function clientPage<Row extends { orderId: number }, Shown>({ query }: Call, found: Row[], show: (row: Row) => Shown) {
  const { rows, total } = pageOf(byTicket(query, found), Number(query.ddPageIdx) - 1, query.ddPageRecSize)
  return { resultSet: rows.map(show), ddPageIdx: Number(query.ddPageIdx), ddPageTotal: total }
}
/**
 * Needs the client as well as the order, because the ticket is derived from both. Price and profit
 * are read from the order as it stands, for open positions and closed trades alike.
 */
const common = (client: TeamClient, order: Position) => ({
  ticket: ticketOf(client, order),
  symbol: order.symbol,
  cmd: order.cmd,
  tradeDate: serverTime(order.openTime).slice(0, 10).replaceAll('/', '-'),
  openPrice: order.openPrice,
  closePrice: order.closePrice,
  volume: order.roundLot,
  profit: order.profit,
  swaps: order.swap,
  commission: order.commission,
  comment: '',
})

backEnd('GET /api/cs/report/openPositions', call => {
  const client = asked(call, call.query.accountCode, 'CS')
  // No period applies here: all open positions of the client are listed.
  return clientPage(call, client.past.positions, position => ({
    ...common(client, position),
    openTimeInDate: instant(position.openTime),
    takeProfit: position.tp,
    stopLoss: position.sl,
  }))
})
backEnd('GET /api/cs/report/closePositions', call => {
  const { accountCode, fromDate, toDate, closePeriodIdx } = call.query
  must(closePeriodIdx, 'closed positions are asked for with their `closePeriodIdx`')
  const isAsked = within({ from: fromDate, to: toDate })
  const client = asked(call, accountCode, 'CS')
  // The moment of closing decides, so a trade opened before the first day is included if it closed
  // within the period.
  const closed = client.past.closed.filter(({ closeTime }) => isAsked(closeTime))
  return clientPage(call, closed, trade => ({
    ...common(client, trade),
    openTime: instant(trade.openTime),
    closeTime: instant(trade.closeTime),
  }))
})
backEnd('POST /api/cs/mt4report/margin', call => {
  const { cltCode, dateFrom, dateTo } = (call.body ?? {}) as Record<string, unknown>
  const { page, size } = call.query
  // The period is checked before the account is looked up, so a call without days fails on them
  // first.
  const isAsked = within({ from: dateFrom, to: dateTo })
  const client = asked(call, cltCode, 'CS')
  const movements = client.past.movements.filter(({ time }) => isAsked(time))
  // Rows are sorted by their `orderId`, while the ticket shown is made by `ticketOf`. The page
  // counts from 0 here, unlike in `clientPage`.
  const { rows, total } = pageOf(byTicket(call.query, movements), Number(page), size)
  const margin = rows.map(({ orderId, time, kind, amount, comment }) => {
    // One of the two is 0 unless both are. An amount of 80 gives 80 and 0; as credit it lands in
    // `creditIn`, as money in `deposit`.
    const [came, went] = [Math.max(amount, 0), Math.min(amount, 0)]
    const isMoney = kind === 'money'
    return {
      ticket: ticketOf(client, { orderId }),
      time: `${dayOf(time)} ${new Date(time).toTimeString().slice(0, 8)}`,
      deposit: isMoney ? came : 0,
      withdrawal: isMoney ? went : 0,
      creditIn: isMoney ? 0 : came,
      creditOut: isMoney ? 0 : went,
      comment,
    }
  })
  return { margin, currentPage: Number(page), totalPages: total }
})
