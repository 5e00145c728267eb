/*
 * Checks how an order's profit is turned into the account's currency, and how equity, free margin
 * and margin level are built on it. The table pushes quotes into the store from which
 * `revalPlByType` reads by default, then values one order. The later tests hand positions and
 * summaries straight to `getEquity` and `figuresOf`, so they need no quotes.
 */
import { fillSymbols, pushQuote } from '@/testing'
import { figuresOf, getEquity, revalPlByType } from './profit'
import type { TradeOrder } from './protocol'

const order = (given: Partial<TradeOrder>) => ({ cmd: 0, roundLot: 1, openPrice: 1, ...given }) as TradeOrder
const forex = { contractSize: 100_000 }
const gold = { profileMode: 1, contractSize: 100, currency: 'USD' }
const index = { profileMode: 2, contractSize: 10, currency: 'HKD' }

// The first symbol of each row is the order's; the others only convert. A cross: (0.9 - 0.8) *
// 100,000 = 10,000 GBP, times the bid 1.25 gives 12,500. In the row after it, USDGBP wins over the
// suffixed pair: 10,000 / 0.8 is 12,500 again, where GBPUSD.ecn would give 20,000. A pair with one
// price is skipped even if the missing side isn't the one needed.
test.each([
  ['EURUSD buy', { EURUSD: [1.101, 1.102] }, { openPrice: 1.1 }, forex, 'USD', 100],
  ['EURUSD buy in cents', { EURUSD: [1.101, 1.102] }, { openPrice: 1.1 }, forex, 'USC', 10_000],
  ['USDJPY sell', { USDJPY: [148.9, 149] }, { cmd: 1, openPrice: 150 }, forex, 'USD', 100_000 / 149],
  ['a cross by its plain pair', { EURGBP: [0.9, 1], GBPUSD: [1.25, 1.3] }, { openPrice: 0.8 }, forex, 'USD', 12_500],
  [
    'a plain pair before a suffixed one',
    { 'EURGBP.ecn': [0.9, 1], 'GBPUSD.ecn': [2, 2], USDGBP: [0.5, 0.8] },
    { cmd: 1, openPrice: 1.1 },
    forex,
    'USD',
    12_500,
  ],
  ['a suffixed pair', { 'EURGBP.ecn': [0.9, 1], 'GBPUSD.ecn': [1.25, 2] }, { openPrice: 0.8 }, forex, 'USD', 12_500],
  ['a pair with one price', { EURGBP: [0.9, 1], GBPUSD: [1.25, 0] }, { openPrice: 0.8 }, forex, 'USD', undefined],
  ['no pair', { EURGBP: [0.9, 1] }, { openPrice: 0.8 }, forex, 'USD', undefined],
  ['gold', { 'XAUUSD.ecn': [2000, 2001] }, { openPrice: 1990 }, gold, 'USD', 1000],
  ['an index', { 'HK50.': [110, 111], 'USDHKD.': [8, 8] }, { openPrice: 100 }, index, 'USD', 12.5],
  ['an index without suffix', { HK50: [110, 111], 'USDHKD.': [8, 8] }, { openPrice: 100 }, index, 'USD', undefined],
  ['a share', { 'AAPL.us': [110, 111], USDHKD: [8, 8] }, { openPrice: 100 }, index, 'USD', 12.5],
  ['no price', { EURUSD: [0, 0] }, {}, forex, 'USD', undefined],
  ['a pending order', { EURUSD: [1, 1] }, { cmd: 2 }, forex, 'USD', undefined],
])('profit with %s', (_, prices, given, contract, currency, profit) => {
  const [symbol = ''] = Object.keys(prices)
  for (const [name, [bid, ask]] of Object.entries(prices)) pushQuote(name, { ...contract, bid, ask })
  const result = revalPlByType(order({ symbol, ...given }), currency)
  if (profit === undefined) expect(result).toBeUndefined()
  else expect(result).toBeCloseTo(profit, 6)
})

test('an estimate takes other lots or another price; 0 is none', () => {
  pushQuote('EURUSD', { bid: 1.2, ask: 1.3 })
  const buy = order({ symbol: 'EURUSD', openPrice: 1.1, roundLot: 2 })
  expect(revalPlByType(buy, 'USD', { lots: 1 })).toBeCloseTo(10_000)
  expect(revalPlByType(buy, 'USD', { price: 1.15 })).toBeCloseTo(10_000)
  // A price of 0 falls back to the bid: (1.2 - 1.1) * 2 * 100,000.
  expect(revalPlByType(buy, 'USD', { price: 0 })).toBeCloseTo(20_000)
  fillSymbols({ symbol: 'EURUSD', canTrade: false })
  expect(revalPlByType(buy, 'USD')).toBeCloseTo(20_000)
})

test('equity counts commission and live profit, but no swap', () => {
  const summary = [{ balance: 1000, credit: 50, margin: 100 }]
  // `pnl` goes before `profit`, so 99 must not show: 1000 + 50 - 7 + 20 = 1063.
  const positions = [order({ commission: -7, pnl: 20, profit: 99, swap: -5 })]
  expect(getEquity(positions, summary)).toBe(1063)
  expect(figuresOf(positions, summary)).toMatchObject({ equity: 1063, freeMargin: 963, marginLevel: 1063 })
  expect(getEquity([order({ commission: 0, profit: 3 })], summary)).toBe(1053)
  // Without positions `getEquity` gives 0, not the balance; `figuresOf` handles that case itself.
  expect(getEquity([], summary)).toBe(0)
  // Dividing by a margin of 0 gives Infinity, which is reported as 0.
  expect(figuresOf(positions, [{ balance: 1, credit: 0, margin: 0 }])).toMatchObject({ marginLevel: 0 })
})

test('without positions, equity is balance and credit', () => {
  const bare = { balance: 5000, credit: 50 }
  expect(figuresOf([], [bare])).toEqual({ ...bare, margin: 0, marginLevel: 0, equity: 5050, freeMargin: 5050 })
  expect(figuresOf([], [{ ...bare, margin: 100 }])).toMatchObject({ equity: 5050, freeMargin: 4950 })
  // The gateway's margin level is older than the close of the last position, but not than positions yet to come.
  const told = [{ ...bare, margin: 100, marginLevel: 3000 }]
  expect(figuresOf([], told)).toMatchObject({ equity: 5050 })
  // 3000 % of the margin of 100 is an equity of 3000.
  expect(figuresOf([], told, false)).toMatchObject({ equity: 3000, freeMargin: 2900 })
})
