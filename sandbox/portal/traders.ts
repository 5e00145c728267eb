// The signal providers' trades. Each trade was made in the sandbox's market, so its prices can be looked up there, and
// every figure of a provider (returns, ratings, reports, what followers copied) is worked out from the same trades.
import { allInstruments, type Instrument, instrument, priceAt, serverTime } from '../world/market'

const HOUR = 3_600_000
const DAY = 24 * HOUR

/**
 * Halves go up, towards zero for a loss: -0.125 becomes -0.12.
 */
export const round2 = (value: number) => Math.round(value * 100) / 100
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0)
/**
 * An empty list gives 0, as dividing by its length would give NaN and spoil every figure built on
 * it.
 */
const mean = (values: number[]) => (values.length ? sum(values) / values.length : 0)
/**
 * Divides by the count itself, not by one less: 2 and 4 have the middle 3 and a deviation of 1. An
 * empty list gives 0.
 */
const deviation = (values: number[]) => {
  const middle = mean(values)
  return Math.sqrt(mean(values.map(value => (value - middle) ** 2)))
}
/** "2026-03-01T05:00:00" of the trading server's clock. */
export const serverIso = (time: number) => serverTime(time).replaceAll('/', '-').replace(' ', 'T')

/** A number from 0 to 1 that always is the same for the same numbers. */
function chance(...numbers: number[]) {
  // The order of the numbers matters, and the xor drops their fractions. Changing a step here
  // changes every provider's past trades.
  let h = 0x811c9dc5
  for (const number of numbers) {
    h = Math.imul(h ^ number, 0x01000193)
    h = Math.imul(h ^ (h >>> 15), 0x2c1b3c6d)
    h ^= h >>> 13
  }
  // The unsigned shift comes first, as `h` may be negative by now. The result stays below 1, so it
  // can be scaled to a list index.
  return (h >>> 0) / 0x100000000
}

/** Dollars that one unit of a currency is worth. */
function dollars(currency: string, time = Date.now()): number {
  if (currency === 'USD') return 1
  if (instrument(`${currency}USD-`)) return priceAt(`${currency}USD-`, time).bid
  const inverse = instrument(`USD${currency}-`) ?? instrument(`USD${currency}`)
  // A dollar pair has to be turned over: at a USDJPY bid of 150, a yen is worth 1/150 dollar. A
  // currency without any pair counts as a dollar.
  return inverse ? 1 / priceAt(inverse.symbol, time).bid : 1
}
/** Dollars that one lot moves. */
export function worthOf({ symbol, underlying, category, contractSize, currency }: Instrument, time = Date.now()) {
  // A lot here is an amount of the pair's first currency, so the pair's own price plays no part:
  // 100,000 EUR are 110,000 dollars when EURUSD stands at 1.10.
  if (category === 'F') return contractSize * dollars(underlying.slice(0, 3), time)
  return contractSize * priceAt(symbol, time).bid * dollars(currency, time)
}

/**
 * Times are in milliseconds. `closeTime` is set from the start and may lie ahead, so whether a
 * trade is closed must be asked of the clock.
 */
export type Trade = {
  ticket: number
  symbol: string
  isBuy: boolean
  volume: number
  openTime: number
  closeTime: number
}
/** What a trade has brought by a moment, or in all once it is closed. */
export function outcome({ symbol, isBuy, volume, openTime, closeTime }: Trade, now = Date.now()) {
  const end = Math.min(closeTime, now)
  const [open, close] = [priceAt(symbol, openTime), priceAt(symbol, end)]
  const { contractSize = 1, currency = 'USD' } = instrument(symbol) ?? {}
  // A buy opens at the ask and closes at the bid, a sell the other way round, so each trade bears
  // the spread.
  const [openPrice, closePrice] = isBuy ? [open.ask, close.bid] : [open.bid, close.ask]
  // Still in the instrument's currency: 0.5 lots of 100,000 bought at 1.1000 and closed at 1.1020
  // gain 100.
  const gain = (isBuy ? 1 : -1) * (closePrice - openPrice) * contractSize * volume
  return { openPrice, closePrice, profit: round2(gain * dollars(currency, end)) }
}

export type Trader = {
  /** Decides every chance in its trades. */
  seed: number
  /**
   * Counted in whole UTC days since 1970, as `daysOf` counts today.
   */
  firstDay: number
  deposit: number
  symbols: string[]
  /** How often it sees a move coming. */
  skill: number
  /** What it holds, as a multiple of its equity. */
  leverage: number
  tradesPerDay: number
}

function tradesOf({ seed, symbols, skill, leverage, tradesPerDay }: Trader, day: number, equity: number): Trade[] {
  // The fraction becomes an occasional extra trade: 2.3 gives two trades on about 70% of days and
  // three on the others.
  const count = Math.floor(tradesPerDay + chance(seed, day, 1))
  return Array.from({ length: count }, (_, i) => {
    // Each decision has its own `n`, so that one draw doesn't sway another; reusing a number would
    // tie two decisions together.
    const at = (n: number) => chance(seed, day, i, n)
    // The power favours the front of the list: of four symbols, the first gets about 42% of the
    // draws.
    const symbol = symbols[Math.floor(at(2) ** 1.6 * symbols.length)] ?? 'XAUUSD'
    // Some are held until late in the day, others for an hour or so.
    const isLong = i === 0 && at(3) < 0.6
    const openTime = day * DAY + Math.floor((isLong ? at(4) * 3 : at(4) * 20) * HOUR)
    // A long trade ends by hour 23 and a short one by 23.3, so no trade outlives its UTC day.
    // `daysOf` relies on this when it keeps a day's profit for good.
    const closeTime = openTime + Math.floor((isLong ? 17 + at(5) * 3 : 0.3 + at(5) * 3) * HOUR)
    // Looks ahead to the close, which for a trade of the running day may still be to come.
    const isRising = priceAt(symbol, closeTime).bid > priceAt(symbol, openTime).bid
    const lot = worthOf(instrument(symbol) as Instrument, openTime)
    // With 10,000 of equity, a leverage of 2 and a draw of 0.6, 20,000 dollars are traded: 0.18
    // lots at 110,000 a lot.
    const volume = Math.max(0.01, round2((equity * leverage * (0.4 + at(6))) / lot))
    // The comparison with `skill` is made first: a skill of 0.6 takes the right side in about 60%
    // of trades. The ticket has one digit for `i`, so tickets stay distinct only up to ten trades
    // a day.
    return {
      ticket: 60_000_000 + seed * 100_000 + (day % 5000) * 10 + i,
      symbol,
      isBuy: isRising === at(7) < skill,
      volume,
      openTime,
      closeTime,
    }
  })
}

/**
 * `equity` is what the day began with. `held` adds up all trades opened that day, even those not
 * open together, as a multiple of that equity.
 */
type Day = { day: number; equity: number; profit: number; held: number; trades: (Trade & { profit: number })[] }
/**
 * Holds ended days only, by seed, so two traders must not share one.
 */
const books = new Map<number, Day[]>()

/** Every day of a trader up to this moment; the last one is still running. */
export function daysOf(trader: Trader): Day[] {
  const today = Math.floor(Date.now() / DAY)
  const ended = books.get(trader.seed) ?? []
  const add = (day: number): Day => {
    const last = ended.at(-1)
    // Each day starts from the result of the one before, so days must be added in order and
    // without gaps.
    const equity = last ? last.equity + last.profit : trader.deposit
    const trades = tradesOf(trader, day, equity)
      .filter(({ openTime }) => openTime <= Date.now())
      .map(trade => ({ ...trade, profit: outcome(trade).profit }))
    const held = sum(
      trades.map(({ symbol, volume, openTime }) => volume * worthOf(instrument(symbol) as Instrument, openTime)),
    )
    return { day, equity, profit: sum(trades.map(({ profit }) => profit)), held: held / equity, trades }
  }
  // Picks up after the days already kept. Each is pushed before the next is worked out, because
  // `add` reads the last one.
  for (let day = trader.firstDay + ended.length; day < today; day++) ended.push(add(day))
  books.set(trader.seed, ended)
  // Today goes into a copy, not into the kept days, as its trades and profit still change.
  return [...ended, add(today)]
}
export const allTrades = (trader: Trader) => daysOf(trader).flatMap(({ trades }) => trades)

const percent = (growth: number) => round2((growth - 1) * 100)

/** The course of a trader's account: in per cent, as the rating service tells it. */
export function historyOf(trader: Trader, { start = 0, isDetailed = false } = {}) {
  const days = daysOf(trader)
  return days.flatMap(({ day, equity, profit, held, trades }) => {
    const isToday = day === days.at(-1)?.day
    const hours = isDetailed ? [4, 8, 12, 16, 20, 24] : [24]
    // Detailed points that are yet to come are left out, but the daily series keeps today, with
    // its profit so far.
    return hours
      .map(hour => day * DAY + hour * HOUR)
      .filter(time => time >= start && (!isDetailed || !isToday || time < Date.now()))
      .map(time => {
        const isEnd = time === (day + 1) * DAY
        // Within a day, only trades opened before that hour count, each valued at that hour.
        const soFar = isEnd
          ? profit
          : sum(trades.filter(({ openTime }) => openTime < time).map(trade => outcome(trade, time).profit))
        const growth = (equity + soFar) / trader.deposit
        const tp = new Date(isDetailed ? Math.min(time, Date.now()) : day * DAY).toISOString().slice(0, 19)
        return {
          id: Math.floor(time / HOUR),
          sp: tp,
          tp,
          rt: percent(growth),
          ee: round2(growth * 100),
          ul: round2(held),
        }
      })
  })
}

export function monthsOf(trader: Trader) {
  const months = new Map<string, { from: number; to: number }>()
  for (const { day, equity, profit } of daysOf(trader)) {
    const month = new Date(day * DAY).toISOString().slice(0, 7)
    // The first day of a month fixes `from`, and each later day moves `to`: 10,000 to 10,500 gives
    // 5.
    months.set(month, { from: months.get(month)?.from ?? equity, to: equity + profit })
  }
  return [...months].map(([month, { from, to }]) => ({
    month: `${month}-01T00:00:00`,
    returnChange: percent(to / from),
  }))
}

/** The figures of the ranking. */
export function figuresOf(trader: Trader) {
  const days = daysOf(trader)
  // The deposit stands in front, so there is one more close than days and a first-day loss counts
  // as drawdown.
  const closes = [trader.deposit, ...days.map(({ equity, profit }) => equity + profit)]
  const last = closes.at(-1) ?? trader.deposit
  // An account younger than the span is measured from its deposit, so after ten days its yearly
  // return equals its whole return.
  const since = (count: number) => percent(last / (closes.at(-1 - count) ?? trader.deposit))
  const moves = days.map(({ equity, profit }) => (profit / equity) * 100)
  const spread = deviation(moves)
  let peak = trader.deposit
  let drawdown = 0
  for (const close of closes) {
    peak = Math.max(peak, close)
    // The deepest fall from the highest close so far: 12,000 down to 9,000 is 25.
    drawdown = Math.max(drawdown, (1 - close / peak) * 100)
  }
  const growth = last / trader.deposit
  // The steady rate that would give the same growth: 1.21 in 14 days makes 10 per cent a week.
  const over = (length: number) => percent(growth ** (length / days.length))
  const [gains, losses] = [moves.filter(move => move > 0), moves.filter(move => move < 0)]
  // Longer spans scale the daily spread by the root of their days. Ratios are undefined where
  // their divisor is 0.
  return {
    age: days.length,
    totalProfit: round2(last - trader.deposit),
    returnAllTime: percent(growth),
    returnYear: since(365),
    returnHalfYear: since(182),
    returnQuarter: since(91),
    returnMonth: since(30),
    returnWeek: since(7),
    returnDay: since(1),
    geometricAverageReturnWeekly: over(7),
    geometricAverageReturnMonthly: over(30.4),
    geometricStandardDeviation: round2(spread),
    geometricStandardDeviationMonth: round2(spread * Math.sqrt(30.4)),
    geometricStandardDeviationYear: round2(spread * Math.sqrt(365)),
    maxProfit: percent(Math.max(...closes) / trader.deposit),
    maxDrawdown: round2(drawdown),
    maxDailyProfit: round2(Math.max(0, ...moves)),
    maxDailyLoss: round2(Math.min(0, ...moves)),
    averageDailyProfit: round2(mean(gains)),
    averageDailyLoss: round2(mean(losses)),
    dailyReturnVolatility: round2(spread),
    returnVolatility: round2(spread * Math.sqrt(7)),
    recoveryFactor: drawdown ? round2(((growth - 1) * 100) / drawdown) : undefined,
    absoluteGain: percent(growth),
    downsideDeviation: round2(deviation(losses)),
    sharpeRatio: spread ? round2((mean(moves) / spread) * Math.sqrt(365)) : undefined,
  }
}

export function tradingReport(trader: Trader) {
  const trades = allTrades(trader).filter(({ closeTime }) => closeTime <= Date.now())
  const profits = trades.map(({ profit }) => profit)
  // A trade that breaks even counts as lost, so the two counts add up to all closed trades.
  const [won, lost] = [profits.filter(profit => profit > 0), profits.filter(profit => profit <= 0)]
  const volumes = trades.map(({ volume }) => volume)
  const minutes = Math.round(mean(trades.map(({ openTime, closeTime }) => closeTime - openTime)) / 60_000)
  return {
    currency: 'USD',
    summary: {
      worst: { profit: Math.min(0, ...profits) },
      best: { profit: Math.max(0, ...profits) },
      largest: { volume: Math.max(0, ...volumes) },
      won: { count: won.length, averageProfitPerTrade: round2(mean(won)) },
      lost: { count: lost.length, averageProfitPerTrade: round2(mean(lost)) },
      total: {
        profit: round2(sum(profits)),
        averageTradeSize: round2(mean(volumes)),
        averageProfitPerTrade: round2(mean(profits)),
        averageProfitPerLot: trades.length ? round2(sum(profits) / sum(volumes)) : 0,
      },
      averageDuration: `${Math.floor(minutes / 60)}h ${minutes % 60}m`,
    },
  }
}

export function instrumentsReport(trader: Trader) {
  // Unlike the trading report, this counts running trades too.
  const trades = allTrades(trader)
  const counts = new Map<string, number>()
  for (const { symbol } of trades) counts.set(symbol, (counts.get(symbol) ?? 0) + 1)
  return {
    distribution: [...counts].map(([symbol, count]) => ({
      symbol: symbol.replace('-', ''),
      count,
      countShare: round2((count / trades.length) * 100),
    })),
  }
}

export const symbolsOf = (category: Instrument['category']) =>
  allInstruments()
    .filter(({ symbol, canTrade, category: own }) => own === category && canTrade && !symbol.endsWith('.ecn'))
    .map(({ symbol }) => symbol)
