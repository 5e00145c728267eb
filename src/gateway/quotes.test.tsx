/*
 * Checks what the quote store hands to the screens and how often they redraw for it. Quotes go in
 * through `pushQuote` or `applyQuote`, symbol lists through `fillSymbols`, and hooks rendered by
 * `counted` show the resulting value and the number of renders. The later tests follow the same
 * quotes into the account's equity and into the chart's running bar, which also depends on the
 * gateway clock. Changes made while a hook is mounted run inside `act`, so that its renders are
 * done before the next expectation.
 */
import { act, renderHook } from '@testing-library/react-native'
import { accountStageStore } from '@/core/state'
import { fillSymbols, pushQuote } from '@/testing'
import { socketInitTimeStore } from './clock'
import type { TradeOrder } from './protocol'
import {
  applyQuote,
  offerSymbols,
  readQuote,
  resetAllSymbolStores,
  useAccountSymbols,
  useQuote,
  useSymbols,
} from './quotes'
import { accountSummaryStore, openPositionStore } from './stores'
import { useAccountFigures } from './useAccount'
import { useChart } from './useChart'

const counted = <T,>(read: () => T) => {
  let draws = 0
  const hook = renderHook(() => {
    draws += 1
    return read()
  })
  // Functions rather than values, since both the result and the count change with later renders.
  return { value: () => hook.result.current, draws: () => draws, end: hook.unmount }
}

test('a quote redraws what shows its symbol, and only when the shown value changes', () => {
  const eur = counted(() => useQuote('EURUSD', q => q.bid?.toFixed(2) ?? '-'))
  const gbp = counted(() => useQuote('GBPUSD', q => q.bid))
  expect(eur.value()).toBe('-')
  act(() => fillSymbols({ symbol: 'EURUSD' }, { symbol: 'GBPUSD' }))
  act(() => pushQuote('EURUSD', { bid: 1.101 }))
  act(() => pushQuote('EURUSD', { bid: 1.102 }))
  expect(eur.value()).toBe('1.10')
  // Both bids read "1.10", so EURUSD renders at mount and once more; GBPUSD stays at its mount.
  expect([eur.draws(), gbp.draws()]).toEqual([2, 1])
})

test('the list of a category names what can be traded and has prices, and redraws once for the first prices', () => {
  jest.useFakeTimers()
  fillSymbols({ symbol: 'A' }, { symbol: 'B' }, { symbol: 'C', canTrade: false }, { symbol: 'GOLD', category: 'B' })
  const list = counted(() => useSymbols('F'))
  const all = counted(() => useSymbols())
  act(() => {
    // Quoted in the reverse order, to show that the list keeps the order of the symbol list and
    // not that of the first prices.
    for (const symbol of ['GOLD', 'C', 'B', 'A']) applyQuote({ symbol, bid: 1, ask: 1 })
    jest.advanceTimersByTime(100)
  })
  act(() => pushQuote('A', { bid: 2 }))
  expect(list.value()).toEqual(['A', 'B'])
  expect(all.value()).toEqual(['A', 'B', 'GOLD'])
  expect(list.draws()).toBe(2)
  act(() => {
    // A bid of 0 counts as no price and takes B off the list again.
    applyQuote({ symbol: 'B', bid: 0, ask: 1 })
    jest.advanceTimersByTime(100)
  })
  expect(list.value()).toEqual(['A'])
  act(resetAllSymbolStores)
  expect(list.value()).toEqual([])
  jest.useRealTimers()
})

test("each bid widens the day's range, and a later list begins it anew", () => {
  fillSymbols({ symbol: 'A', high: 11, low: 9 })
  // Only bids count: an ask of 20 leaves the high at 12.
  for (const bid of [10, 12, 8, 10]) applyQuote({ symbol: 'A', bid, ask: 20 })
  expect(readQuote('A')).toMatchObject({ high: 12, low: 8 })
  fillSymbols({ symbol: 'A', high: 9.5, low: 9 })
  // The new range of 9 to 9.5 is stretched to the last bid, 10, while the old low of 8 is gone.
  expect(readQuote('A')).toMatchObject({ high: 10, low: 9 })
})

test('the symbols of the account before are none of the present one, though their quotes go on', () => {
  const ofAccount = counted(useAccountSymbols)
  const onOffer = counted(() => useSymbols())
  act(() => fillSymbols({ symbol: 'A' }, { symbol: 'B' }))
  act(resetAllSymbolStores)
  expect(ofAccount.value()).toEqual([])
  act(() => fillSymbols({ symbol: 'B.ecn' }, { symbol: 'B' }))
  expect(ofAccount.value()).toEqual(['B.ecn', 'B'])
  act(() => {
    // A is still quoted but belongs to the former list, so it must not be offered.
    for (const symbol of ['A', 'B', 'B.ecn']) applyQuote({ symbol, bid: 1, ask: 1, msgTime: 1 })
    offerSymbols()
  })
  expect(onOffer.value()).toEqual(['B.ecn', 'B'])
})

test("the account's figures follow the quotes of its positions and of no other symbol", () => {
  const account = { accountCode: 'A', ccy: 'USD' } as never
  accountStageStore.setState({ selectedAccountCode: 'A', accountOverview: { liveAccounts: [account], ibAccounts: [] } })
  fillSymbols({ symbol: 'EURGBP' }, { symbol: 'GBPUSD' }, { symbol: 'USDJPY' })
  accountSummaryStore.setState({ data: [{ balance: 1000, credit: 0, margin: 10 }] })
  const position = { symbol: 'EURGBP', cmd: 0, openPrice: 0.8, roundLot: 0.01, commission: 0, profit: 5 } as TradeOrder
  openPositionStore.setState({ data: [position] })
  const figures = counted(() => useAccountFigures()?.equity)
  expect(figures.value()).toBe(1005)
  act(() => pushQuote('EURGBP', { bid: 0.9 }))
  // EURGBP has its price, but no pair turns pounds into dollars yet, so the gateway's profit of 5
  // still counts.
  expect(figures.value()).toBe(1005)
  act(() => pushQuote('GBPUSD', { bid: 1.25 }))
  // 0.1 * 0.01 lots * 100,000 = 100 GBP, at 1.25 that is 125 dollars in place of the 5.
  expect(figures.value()).toBeCloseTo(1125)
  const before = figures.draws()
  act(() => pushQuote('USDJPY', { bid: 150 }))
  expect(figures.draws()).toBe(before)
})

describe('the running bar', () => {
  const MINUTE = 60_000
  const first = { open: 2, high: 3, low: 1, close: 2, priceLastUdt: 0 }
  const clock = (minutes: number) => act(() => socketInitTimeStore.setState({ utc: minutes * MINUTE }))
  // Bid and ask lie far apart, so that a bar shows which of them it follows: 2 for SELL, 9 for
  // BUY.
  beforeEach(() => pushQuote('EURUSD', { bid: 2, ask: 9, spreadDiff: 4 }))

  test('follows the bids and begins anew at each period of the gateway clock', () => {
    const bar = counted(() => useChart('EURUSD', 'SELL'))
    expect(bar.value().chart).toMatchObject({ open: 0, priceLastUdt: 0 })
    act(() => bar.value().scaleFeed(first, MINUTE, 0.5 * MINUTE))
    act(() => pushQuote('EURUSD', { bid: 5 }))
    expect(bar.value().chart).toMatchObject({ open: 2, high: 5, low: 1, close: 5, priceLastUdt: 0, spreadDiff: 4 })
    clock(0.9)
    expect(bar.value().chart.priceLastUdt).toBe(0)
    clock(1)
    // The new bar opens at the last bid, 5, and drops the high and low of the bar before.
    expect(bar.value().chart).toMatchObject({ open: 5, high: 5, low: 5, close: 5, priceLastUdt: MINUTE })
    act(() => resetAllSymbolStores())
    expect(bar.value().chart.close).toBe(5)
    clock(1.5)
    clock(2.01)
    // The bar is stamped with the start of its period, not with the 2.01 minutes at which the
    // clock was seen.
    expect(bar.value().chart.priceLastUdt).toBe(2 * MINUTE)
  })

  test('begins once after a weekend, then one period later', () => {
    const bar = counted(() => useChart('EURUSD', 'SELL'))
    // Two days pass after the bar at 0, yet the next one is stamped 1, directly after it, and not
    // 2880. From there a full period must go by: 2881.1 is only 0.9 minutes after 2880.2 and
    // changes nothing, 2881.3 is 1.1 after it and begins bar 2.
    const times = [2880.2, 2880.22, 2881.1, 2881.3].map(minutes => {
      if (minutes === 2880.2) act(() => bar.value().scaleFeed(first, MINUTE, minutes * MINUTE))
      clock(minutes)
      return bar.value().chart.priceLastUdt / MINUTE
    })
    expect(times).toEqual([1, 1, 1, 2])
  })

  test('of ticks begins a point each second, until the screen is left', () => {
    jest.useFakeTimers()
    const bar = counted(() => useChart('EURUSD', 'BUY'))
    act(() => bar.value().tickFeed(first, 1000))
    act(() => void jest.advanceTimersByTime(3000))
    expect(bar.value().chart).toMatchObject({ open: 9, priceLastUdt: 3000 })
    bar.end()
    // Leaving the screen must stop the timer that adds the points, or it would run on without a
    // chart.
    expect(jest.getTimerCount()).toBe(0)
    jest.useRealTimers()
  })
})
