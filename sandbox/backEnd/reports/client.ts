// What a broker sees of one client.
import { backEnd, type Call, must, route } from '../../router'
import { type Book, isBuy, profitOf } from '../../world/books'
import { priceAt, serverTime } from '../../world/market'
import { asked, dayOf, instant, pageOf, within } from './common'

route('GET /api/cs/trading-account/info', call => {
  must(/^\d+$/.test(call.query.platformId ?? ''), '`platformId` is a number')
  const { owner, book } = asked(call, call.query.accountCode, 'CS')
  return { email: owner.email, mobileNo: owner.phone, cltCode: book.account.accountCode }
})

/** "ticket" or "ticket,desc", and the direction beside it. */
function byTicket<Row extends { orderId: number }>({ sort, sortOrder }: Call['query'], rows: Row[]) {
  must(sort?.split(',')[0] === 'ticket' && /^(asc|desc)$/.test(sortOrder ?? ''), 'reports come by `ticket`')
  return [...rows].sort((a, b) => (sortOrder === 'asc' ? a.orderId - b.orderId : b.orderId - a.orderId))
}
function clientPage<Row extends { orderId: number }, Shown>({ query }: Call, found: Row[], show: (row: Row) => Shown) {
  const { rows, total } = pageOf(byTicket(query, found), Number(query.ddPageIdx) - 1, query.ddPageRecSize)
  return { resultSet: rows.map(show), ddPageIdx: Number(query.ddPageIdx), ddPageTotal: total }
}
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

backEnd('GET /api/cs/report/openPositions', call => {
  const { book, valuedAt } = asked(call, call.query.accountCode, 'CS')
  return clientPage(call, book.positions, position => ({
    ...common(position),
    openTimeInDate: instant(position.openTime),
    closePrice: priceAt(position.symbol, valuedAt)[isBuy(position) ? 'bid' : 'ask'],
    profit: profitOf(position, book.account, valuedAt),
    takeProfit: position.tp,
    stopLoss: position.sl,
  }))
})
backEnd('GET /api/cs/report/closePositions', call => {
  const { accountCode, fromDate, toDate, closePeriodIdx } = call.query
  must(closePeriodIdx, 'closed positions are asked for with their `closePeriodIdx`')
  const isAsked = within({ from: fromDate, to: toDate })
  const closed = asked(call, accountCode, 'CS').book.closed.filter(({ closeTime }) => isAsked(closeTime))
  return clientPage(call, closed, trade => ({
    ...common(trade),
    openTime: instant(trade.openTime),
    closeTime: instant(trade.closeTime),
    closePrice: trade.closePrice,
    profit: trade.profit,
  }))
})
backEnd('POST /api/cs/mt4report/margin', call => {
  const { cltCode, dateFrom, dateTo } = (call.body ?? {}) as Record<string, unknown>
  const { page, size } = call.query
  const isAsked = within({ from: dateFrom, to: dateTo })
  const movements = asked(call, cltCode, 'CS').book.movements.filter(({ time }) => isAsked(time))
  const { rows, total } = pageOf(byTicket(call.query, movements), Number(page), size)
  const margin = rows.map(({ orderId, time, kind, amount, comment }) => {
    const [came, went] = [Math.max(amount, 0), Math.min(amount, 0)]
    const isMoney = kind === 'money'
    return {
      ticket: orderId,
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
