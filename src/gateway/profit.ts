// Profit, equity and margin level as they are now, worked out from the quotes.
import { round } from '@/core/util/round'
import { CMD, type TradeOrder, type TradingAccountSummary } from './protocol'
import { type QuoteOf, readQuote } from './quotes'

export const CCY = { USC: 'USC', USD: 'USD', XAU: 'XAU', XAG: 'XAG' } as const

/** What an amount of an account is in dollars: some accounts count in cents. */
export const inDollars = (amount: number, ccy?: string) => (ccy === CCY.USC ? round(amount / 100, 6) : amount) // 1.1 / 100 has 18 decimals

/** What one unit of a currency is worth in dollars, by the first pair that has prices; the plain pairs come first. */
function crossRate(currency: string, suffix: string, cmd: number, quoteOf: QuoteOf) {
  const direct = `${currency}${CCY.USD}`
  const inverse = `${CCY.USD}${currency}`
  for (const symbol of [direct, inverse, direct + suffix, inverse + suffix]) {
    const { bid, ask } = quoteOf(symbol)
    if (!bid || !ask) continue
    const price = cmd === CMD.BUY ? bid : ask
    return symbol.startsWith(direct) ? price : 1 / price
  }
  return undefined
}

/** Dollars for one unit of the currency in which the order wins and loses. */
function dollarRate({ symbol, cmd }: TradeOrder, quoteOf: QuoteOf) {
  const { bid = 0, ask = 0, profileMode, currency } = quoteOf(symbol)
  const [base, quote, suffix] = [symbol.slice(0, 3), symbol.slice(3, 6), symbol.slice(6)]
  if (!profileMode) {
    if (symbol.length < 6) return undefined
    if (base === CCY.USD) return 1 / (cmd === CMD.BUY ? bid : ask)
    return quote === CCY.USD ? 1 : crossRate(quote, suffix, cmd, quoteOf)
  }
  if (symbol.length >= 6 && (base === CCY.XAU || base === CCY.XAG)) return 1
  if (currency === CCY.USD) return 1
  const ending = symbol.endsWith('.us') ? '' : (/[^A-Za-z0-9]+[A-Za-z0-9]*$/.exec(symbol)?.[0] ?? '')
  return crossRate(currency, ending, cmd, quoteOf)
}

/**
 * What closing an order would bring in the account's currency: all of it at the market, or `lots` of it, or at another
 * `price`. Nothing for a pending order, without prices, or when no pair converts the profit.
 */
export function revalPlByType(
  order: TradeOrder,
  accountCurrency: string | undefined,
  instead: { lots?: number; price?: number } = {},
  quoteOf: QuoteOf = readQuote,
) {
  const { bid, ask, contractSize } = quoteOf(order.symbol)
  const isBuy = order.cmd === CMD.BUY
  if (!bid || !ask || !(isBuy || order.cmd === CMD.SELL)) return undefined
  const rate = dollarRate(order, quoteOf)
  if (rate === undefined) return undefined
  const price = instead.price || (isBuy ? bid : ask)
  const gain = isBuy ? price - order.openPrice : order.openPrice - price
  const dollars = gain * (instead.lots || order.roundLot) * contractSize * rate
  return accountCurrency === CCY.USC ? dollars * 100 : dollars
}

/** The positions with their profit of this moment in `pnl`. */
export const withProfit = (positions: TradeOrder[], accountCurrency?: string, quoteOf?: QuoteOf) =>
  positions.map(order => ({ ...order, pnl: revalPlByType(order, accountCurrency, {}, quoteOf) }))

/** Balance, credit, and what the positions would bring; where that isn't known, the gateway's last figure counts. */
export function getEquity(positions: TradeOrder[], [summary]: TradingAccountSummary[]) {
  if (!positions.length || !summary) return 0
  return positions.reduce(
    (sum, { commission, pnl, profit }) => sum + commission + (pnl ?? profit),
    summary.balance + summary.credit,
  )
}

/**
 * The account summary as of this moment. `positions` have their profit in `pnl`. While they are still on their way
 * (`isKnown`), the gateway's margin level tells the equity: balance and credit alone may be far from it.
 */
export function figuresOf(positions: TradeOrder[], summaries: TradingAccountSummary[], isKnown = true) {
  const [summary] = summaries
  if (!summary) return undefined
  const { margin = 0, marginLevel = 0 } = summary
  const told = isKnown ? 0 : (marginLevel / 100) * margin
  const equity = positions.length ? getEquity(positions, summaries) : told || summary.balance + summary.credit
  const level = positions.length ? (equity / margin) * 100 : marginLevel
  return { ...summary, margin, equity, freeMargin: equity - margin, marginLevel: Number.isFinite(level) ? level : 0 }
}
