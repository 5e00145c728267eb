// The figures and positions of one trading account.

import { backEnd, type Call, must, order } from '../router'
import { bookOf, enter, nextTicket } from '../world/books'
import { priceAt } from '../world/market'
import { accountByCode, caller } from '../world/world'
import { wireAccount } from './clients'

/** The account that a query names, when it is the caller's. */
function ownAccount(call: Call, code: string | undefined, service: string) {
  const user = caller(call, service)
  const account = accountByCode(code ?? '')
  // `includes` compares objects, not codes, so `accountByCode` has to return the very object that
  // the user's list holds. A query without a code is looked up as an empty one.
  must(account && user.accounts.includes(account), `"${code}" is no account of this user`)
  return { user, account }
}
backEnd('GET /api/cs/trading-account/figures', call => {
  const { account } = ownAccount(call, call.query.accountCode, 'CS')
  // A query carries text, hence the conversion of the account's number before comparing.
  must(call.query.platformId === String(account.platformId), 'figures are asked for with the platform of the account')
  return { balance: account.balance, ccy: account.ccy }
})
backEnd('GET /api/cs/report/account-detail', call => {
  const { user, account } = ownAccount(call, call.query.accountCode, 'CS')
  return { ...wireAccount(account), name: user.name }
})
backEnd('GET /api/rs/trading-platform/v1/open-position', call => {
  const { query } = call
  const { account } = ownAccount(call, query.clientCode, 'RS')
  // A missing page index becomes NaN, which isn't above 0 and is refused too.
  must(query.userMode === 'CLIENT' && Number(query.ddPageIdx) > 0, 'positions come in pages, from 1')
  must(query.platformId === String(account.platformId), 'positions are asked for with the platform of the account')
  const { positions } = bookOf(account.accountCode)
  // The whole list goes out as a single page, so the total of records is simply its length.
  return { resultSet: positions, ddPageIdx: 1, ddPageTotal: 1, ddRecTotal: positions.length }
})

order('POST /sandbox/position', '{ accountCode, symbol }: opens a small position', ({ body }) => {
  const { accountCode, symbol = 'XAUUSD' } = body as { accountCode: string; symbol?: string }
  // One moment serves for both the price and the opening time, so the entry agrees with the price
  // history.
  const openTime = Date.now()
  const order = {
    orderId: nextTicket(),
    symbol,
    cmd: 0,
    roundLot: 0.01,
    sl: 0,
    tp: 0,
    commission: 0,
    swap: 0,
  }
  // Command 0 is a buy in MT4, and buys open at the ask. The reply is the order without its
  // opening time and price, which are added only to the book's entry.
  const openPrice = priceAt(order.symbol, openTime).ask
  enter(bookOf(accountCode), { ...order, openTime, openPrice })
  return order
})
