import { useEffect, useMemo } from 'react'
import { createStore, useStore } from 'zustand'
import { socketInitTimeStore } from './clock'
import { readQuote, watchQuote } from './quotes'

/** The price chart's last bar, which follows the quotes. Its time is the bar's beginning in epoch milliseconds. */
type RunningBar = {
  open: number
  high: number
  low: number
  close: number
  priceLastUdt: number
  spreadDiff: number
  point: number
}
type FirstBar = Pick<RunningBar, 'open' | 'high' | 'low' | 'close' | 'priceLastUdt'>

const zeroBar: RunningBar = { open: 0, high: 0, low: 0, close: 0, priceLastUdt: 0, spreadDiff: 0, point: 0 }

function feedOf(symbol: string, side: string) {
  const store = createStore(() => zeroBar)
  let ends: (() => void)[] = []

  function follow(bar: RunningBar) {
    const { bid, ask, spreadDiff, point } = readQuote(symbol)
    const price = side === 'BUY' ? ask : bid
    // No price yet: a bar must not fall to 0.
    if (!price) return store.setState(bar)
    const { open, high, low } = bar
    const prices = {
      open: open || price,
      high: Math.max(high, price),
      low: Math.min(low || price, price),
      close: price,
    }
    store.setState({ ...bar, ...prices, spreadDiff, point })
  }
  function stop() {
    for (const end of ends) end()
    ends = []
  }
  /** Goes on from a bar of the history; gives what begins the next one. */
  function start(first: FirstBar, period: number) {
    stop()
    ends.push(watchQuote(symbol, () => follow(store.getState())))
    follow({ ...zeroBar, ...first })
    return () => follow({ ...zeroBar, priceLastUdt: store.getState().priceLastUdt + period })
  }
  const isListed = () => readQuote(symbol).symbol === symbol

  return {
    store,
    stop,
    /** Begins a new point every `interval` milliseconds. */
    tickFeed(first: FirstBar, interval: number) {
      if (!isListed()) return
      const timer = setInterval(start(first, interval), interval)
      ends.push(() => clearInterval(timer))
    },
    /** Begins a new bar whenever the gateway's clock reaches the end of a period. */
    scaleFeed(first: FirstBar, period: number, clockTime: number) {
      if (!isListed()) return
      const next = start(first, period)
      let due = first.priceLastUdt + period
      const look = (now: number) => {
        if (now < due) return
        // After a pause of the market or of the phone there is one new bar, not one for each period that went by.
        due = (due + period > now ? due : now) + period
        next()
      }
      look(clockTime)
      ends.push(socketInitTimeStore.subscribe(({ utc }) => look(utc)))
    },
  }
}

/** The running bar of a symbol: of its asks for the side "BUY", else of its bids. All 0 until a feed has begun. */
export function useChart(symbol: string, side: string) {
  const { store, stop, tickFeed, scaleFeed } = useMemo(() => feedOf(symbol, side), [symbol, side])
  useEffect(() => stop, [stop])
  return { chart: useStore(store), tickFeed, scaleFeed }
}
