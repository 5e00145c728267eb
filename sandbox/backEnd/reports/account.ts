// What the selected account has done, page by page, out of its book.
import { backEnd, type Call, must, order } from '../../router'
import { type Book, bookOf, type ClosedTrade, isBuy, type Movement, moveMoney } from '../../world/books'
import { serverTime } from '../../world/market'
import { accountByCode, type User, users } from '../../world/world'
import { asked, columnOf, pageOf, within } from './common'
import { teamLiquidation } from './team'

/**
 * Compares account objects by identity; the result is undefined when no user holds the account,
 * and `tradeOf` then leaves name and code empty.
 */
const ownerOf = ({ account }: Book): User | undefined => users.find(({ accounts }) => accounts.includes(account))

function platformBook(call: Call) {
  const { clientCode, platformId, userMode } = call.query
  must(userMode === 'CLIENT', 'an account is reported on in the mode "CLIENT"')
  // `asked` checks the caller's right to the account and gives a client. The book is then opened
  // by that client's account code, so the rows come from the book and not from the client's
  // `past`.
  const book = bookOf(asked(call, clientCode, 'RS').account.accountCode)
  must(platformId === String(book.account.platformId), `${clientCode} isn't on the platform ${platformId}`)
  return book
}
/**
 * The currency can be compared only once `platformBook` has found the account, so the query's own
 * fields are checked first and the currency last.
 */
function firstVersion(call: Call) {
  const { appId, companyId, ccy, teamMode, sortOrder } = call.query
  must(appId && companyId && teamMode === 'ALL' && sortOrder === 'desc', 'the query of the first version is incomplete')
  const book = platformBook(call)
  must(ccy === book.account.ccy, `${book.account.accountCode} isn't kept in ${ccy}`)
  return book
}

/**
 * Dates a trade by its closing on the server's clock. The two liquidation routes add the ticket
 * and the times in their own forms.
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
  // Trades closed within the period are listed by their opening, the latest first. A trade opened
  // before the period still appears if it closed inside it.
  const trades = book.closed.filter(({ closeTime }) => isAsked(closeTime)).sort((a, b) => b.openTime - a.openTime)
  // The query's page 1 is index 0. A missing page becomes NaN, which `pageOf` refuses.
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
  // Both modes share this path. The branch has to come before the checks below, since
  // `platformBook` refuses every mode but "CLIENT"; the team's report checks its own query.
  if (call.query.userMode === 'IB') return teamLiquidation(call)
  const { fromDate, toDate, ddPageIdx, ddPageRecSize, sortId, sortOrder, masterCode } = call.query
  must(masterCode && sortId === 'ref' && sortOrder === 'desc', 'closed trades come by `ref`, the newest first')
  const book = platformBook(call)
  const isAsked = within({ from: fromDate, to: toDate })
  // Sorted by the order's number, because that is what the rows show as `ref`.
  const trades = book.closed.filter(({ closeTime }) => isAsked(closeTime)).sort((a, b) => b.orderId - a.orderId)
  const { rows, total } = pageOf(trades, Number(ddPageIdx) - 1, ddPageRecSize)
  const resultSet = rows.map(trade => ({
    ...tradeOf(trade, book, ownerOf(book)),
    ref: trade.orderId,
    openTime: partsOf(trade.openTime),
    closeTime: partsOf(trade.closeTime),
    platformRemarks: '',
  }))
  return { resultSet, dpageTotal: total }
})

backEnd('GET /api/rs/trading-platform/v1/margin-in-out', call => {
  const { fromDate, toDate, dPageIdx, dPageRecSize, sortId } = call.query
  must(sortId === 'orderDt', 'movements of money come by `orderDt`')
  const isAsked = within({ from: fromDate, to: toDate })
  // `firstVersion` checks the caller and the account before a movement is read. The filtered list
  // is a new array, so the sort doesn't reorder the book.
  const movements = firstVersion(call)
    .movements.filter(({ time }) => isAsked(time))
    .sort((a, b) => b.time - a.time)
  const { rows, total } = pageOf(movements, Number(dPageIdx) - 1, dPageRecSize)
  const none = { deposit: 0, withdrawal: 0, credit: 0, adjustment: 0, transfer: 0 }
  // `columnOf` names one column, and its amount replaces the zero spread before it. A transfer of
  // -200 gives `transfer` -200 and 0 in the other four.
  const resultSet = rows.map(movement => ({
    ref: movement.orderId,
    exeTime: movement.time,
    ...none,
    [columnOf(movement)]: movement.amount,
  }))
  return { resultSet, dpageTotal: total }
})

order('POST /sandbox/money', '{ account, amount, comment, kind }: moves money or credit now', ({ body }) => {
  const { account, amount, comment = '', kind } = body as Partial<Movement> & { account: string }
  // The account must exist before `bookOf` is called, and an amount that is text, NaN or infinite
  // is refused before it can reach a balance.
  must(Number.isFinite(amount) && accountByCode(account), 'money is moved by an `amount`, on an `account`')
  moveMoney(bookOf(account), Number(amount), comment, kind)
  return {}
})
