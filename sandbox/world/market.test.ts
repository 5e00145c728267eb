/*
 * Checks that bars, ticks and quotes tell the same prices, and that orders turn those prices into
 * exact balances. History is read at a fixed moment, while the dealing desk works at the present
 * one. Moved prices live in the market module and outlast a test, so the desk puts its price and
 * empties its book before each of its tests.
 */
import { addOrder, cancelOrder, settleOrders, updateOrder } from '../gateway/orders'
import { type Book, bookOf, summaryOf } from './books'
import {
  allInstruments,
  barsOf,
  CLOSED_SYMBOL,
  instrumentsOf,
  isOpen,
  movePrice,
  priceAt,
  serverTime,
  ticksOf,
} from './market'

/**
 * Half a minute into a minute, so the last M01 bar is still running. It is 13:00:30 in New York
 * and 20:00:30 on the trading server.
 */
const now = Date.UTC(2026, 0, 15, 18, 0, 30)

test('bars, ticks and prices agree', () => {
  const bars = barsOf('GBPJPY-', 'M01', 30, now)
  for (const [i, bar] of bars.entries()) {
    // The loop leaves out its end, so `now + 1` lets the running bar include `now` itself: 61
    // samples instead of 120. Steps of 500 ms miss no price, as the market moves no faster.
    const end = Math.min(bar.recordTime + 60_000, now + 1)
    const bids: number[] = []
    for (let time = bar.recordTime; time < end; time += 500) bids.push(priceAt('GBPJPY-', time).bid)
    const expected = [bids[0], Math.max(...bids), Math.min(...bids), bids.at(-1)]
    expect([bar.bidOpen, bar.bidHigh, bar.bidLow, bar.bidClose]).toEqual(expected)
    if (i) expect(bar.recordTime - (bars[i - 1]?.recordTime ?? 0)).toBe(60_000)
  }
  const [half] = barsOf('GBPJPY-', 'M30', 1, now)
  // Both bars begin at 18:00 and run until `now`, so their highs must be equal.
  expect(half?.bidHigh).toBe(Math.max(...barsOf('GBPJPY-', 'M01', 1, now).map(bar => bar.bidHigh)))
  expect(ticksOf('GBPJPY-', 3, now).at(-1)).toEqual({ ...priceAt('GBPJPY-', now), lastUpdateTime: now })
  const [eurgbp, eurusd, gbpusd] = ['EURGBP-', 'EURUSD-', 'GBPUSD-'].map(symbol => priceAt(symbol, now).bid)
  expect(eurgbp).toBeCloseTo((eurusd ?? 0) / (gbpusd ?? 1), 4)
})

test('days are those of the trading server, months those of the calendar', () => {
  expect(serverTime(now)).toBe('2026/01/15 20:00:30')
  expect(barsOf('XAUUSD', 'D01', 2, now).map(bar => serverTime(bar.recordTime))).toEqual([
    '2026/01/14 00:00:00',
    '2026/01/15 00:00:00',
  ])
  // July has New York's summer time, so midnight there is 3 hours ahead of UTC, not January's 2.
  expect(serverTime(barsOf('XAUUSD', 'MN1', 7, now)[0]?.recordTime ?? 0)).toBe('2025/07/01 00:00:00')
})

test('a moved price goes on from where it was put, and the past stays', () => {
  const before = priceAt('US30', now - 500)
  movePrice('US30', { bid: 40_000, stands: true }, now)
  expect([priceAt('US30', now - 500), priceAt('US30', now + 60_000).bid]).toEqual([before, 40_000])
  // Without `stands` the price walks again, starting from the 40,000 where it stood.
  movePrice('US30', {}, now + 60_000)
  expect(priceAt('US30', now + 60_000).bid).toBe(40_000)
  expect(priceAt('US30', now + 7_200_000).bid).not.toBe(40_000)
  expect(
    allInstruments()
      .filter(({ symbol }) => !isOpen(symbol))
      .map(({ symbol }) => symbol),
  ).toEqual([CLOSED_SYMBOL])
})

test.each(['210001', '230003', '210005'])('account %s knows each product once, and its books add up', code => {
  const { account, positions, pending, closed, movements } = bookOf(code)
  // `AAPL.old` would otherwise be a second symbol for AAPL beside `AAPL.us`.
  const listed = instrumentsOf(account.accountGroup).filter(({ canShow }) => canShow)
  expect(new Set(listed.map(({ underlying }) => underlying)).size).toBe(listed.length)
  const traded = [...positions, ...pending, ...closed].map(({ symbol }) => symbol)
  expect(listed.map(({ symbol }) => symbol)).toEqual(expect.arrayContaining(traded))
  const amounts = [...closed.map(t => t.profit + t.commission + t.swap), ...movements.map(({ amount }) => amount)]
  expect(amounts.reduce((sum, amount) => sum + amount)).toBeCloseTo(account.balance, 2)
})

describe('the dealing desk', () => {
  const buy = { symbol: 'EURUSD-', ordType: '1', side: '1', roundLot: 1, price: 0, sl: 0, tp: 0 } as const
  // The price stands still, so the sums below don't depend on how long a test takes.
  const put = (bid: number) => {
    movePrice('EURUSD-', { bid, stands: true })
    settleOrders()
  }
  let book: Book
  beforeEach(() => {
    put(1.1)
    book = bookOf('910002')
    book.account.balance = 50_000
    book.positions = []
    book.pending = []
  })

  test('a closed position changes the balance to the cent', () => {
    const { orderId } = addOrder(book, buy)
    // Bought at the ask, 1.10012, and valued at the bid, 1.1: 12 points on 100,000 are a loss of
    // 12.
    expect(summaryOf(book)).toMatchObject({ balance: 50_000, equity: 49_988, margin: 1100 })
    put(1.10512)
    // Closes 0.4 of the lot: (1.10512 - 1.10012) * 40,000 = 200. The remaining 0.6 goes on under a
    // new id.
    expect(addOrder(book, { ...buy, side: '2', roundLot: 0.4, orderId }).rtnCode).toBe(0)
    expect(book.account.balance).toBe(50_200)
    const [rest] = book.positions
    expect(rest).toMatchObject({ roundLot: 0.6 })
    expect(rest?.orderId).not.toBe(orderId)
    expect(book.closed.at(-1)).toMatchObject({ orderId, roundLot: 0.4, profit: 200 })
  })

  test('a pending order is filled, and its stop loss closes it', () => {
    const { orderId = 0 } = addOrder(book, { ...buy, ordType: '2', price: 1.09, sl: 1.08 })
    expect(book.pending).toHaveLength(1)
    // The ask is now 1.08962, below the limit of 1.09, and the order is filled at that ask.
    put(1.0895)
    expect(book.positions).toMatchObject([{ orderId, cmd: 0, openPrice: 1.08962 }])
    expect(cancelOrder(book, orderId).rtnCode).toBe(1021)
    expect(updateOrder(book, { orderId, openPrice: 0, stopLimitPrice: 0, sl: 1.085, tp: 0 }).rtnCode).toBe(0)
    // Below the new stop of 1.085 but above the old 1.08, so only the updated stop can close it.
    // It closes at 1.084, not at the stop: 562 points on 100,000 are 562.
    put(1.084)
    expect([book.positions, book.pending]).toEqual([[], []])
    expect(book.account.balance).toBe(50_000 - 562)
  })

  // 50 lots are within `lotMax`, but at 1100 each they need a margin of 55,000 against a balance
  // of 50,000. The `tp` of 1.1002 is only 8 points above the ask, with a `limitStopLevel` of 20.
  test.each([
    [{ symbol: 'NONE' }, 1020],
    [{ symbol: 'EURUSD.ecn' }, 1020],
    [{ symbol: 'USDHKD' }, 1008],
    [{ symbol: CLOSED_SYMBOL }, 3132],
    [{ roundLot: 0.015 }, 1011],
    [{ roundLot: 50 }, 1007],
    [{ tp: 1.1002 }, 1024],
    [{ ordType: '2', price: 1.2 }, 1018],
    [{ orderId: 1, side: '2' }, 1029],
  ])('refuses %p with %p', (given, rtnCode) => {
    expect(addOrder(book, { ...buy, ...given } as typeof buy)).toEqual({ rtnCode })
    expect(book.positions).toEqual([])
  })
})
