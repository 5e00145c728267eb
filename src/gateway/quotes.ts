// One store for each symbol, so that a quote redraws what shows this symbol and nothing else. A store lives as long as
// the app: a new symbol list refills it, and whoever watches it goes on watching.
import { useMemo, useSyncExternalStore } from 'react'
import type { StoreApi } from 'zustand'
import { useShallow } from 'zustand/react/shallow'
import { shallow } from 'zustand/shallow'
import { createStore } from 'zustand/vanilla'
import { holder } from '@/core/state/holder'
import type { SymbolCategory, SymbolQuote } from './protocol'

export const defaultRateUpdateNotifyValue: SymbolQuote = {
  symbol: 'NULL',
  digits: 0,
  point: 0,
  canShow: false,
  canTrade: false,
  spreadDiff: 0,
  lotMax: 0,
  lotMin: 0,
  lotStep: 0,
  contractSize: 0,
  currency: '',
  marginCurrency: '',
  profileMode: 0,
  initialMargin: 0,
  maintenanceMargin: 0,
  hedgeMargin: 0,
  limitStopLevel: 0,
  freezeLevel: 0,
  priceLastUdt: undefined,
  msgTime: undefined,
  category: 'B',
  bid: undefined,
  ask: undefined,
  prevBid: undefined,
  prevAsk: undefined,
  high: undefined,
  low: undefined,
}

// However many quotes come, the screen redraws once a frame, and all that has changed on it at once.
type Subscribe = (tell: () => void) => () => void
const changed = new Set<() => void>()
let frame: number | undefined

/** Brings the screen up to date. Tests needn't wait for the next frame. */
export function drawQuotes() {
  if (frame !== undefined) cancelAnimationFrame(frame)
  frame = undefined
  const tells = [...changed]
  changed.clear()
  for (const tell of tells) tell()
}
const onceAFrame =
  (subscribe: Subscribe): Subscribe =>
  tell => {
    const end = subscribe(() => {
      changed.add(tell)
      frame ??= requestAnimationFrame(drawQuotes)
    })
    return () => {
      end()
      changed.delete(tell)
    }
  }

const noPrices = { bid: undefined, ask: undefined, prevBid: undefined, prevAsk: undefined, isLive: false }

/** `subscribe` is for drawing and calls once a frame at most; `watch` calls at every change. */
type QuoteStore = Pick<StoreApi<SymbolQuote>, 'getState' | 'setState'> & { subscribe: Subscribe; watch: Subscribe }
type Symbols = {
  stores: Map<string, QuoteStore>
  /** Every symbol that a list has named, in the order of first naming; nothing before the first list. */
  listed?: string[]
  /** Those of the present account, in the gateway's order. */
  ofAccount: string[]
  /** Those of them that can be traded and have both prices. */
  onOffer: string[]
}
export const rateUpdateNotifyStores = holder<Symbols>(() => ({
  stores: new Map(),
  listed: undefined,
  ofAccount: [],
  onOffer: [],
}))

function storeOf(symbol: string) {
  const { stores } = rateUpdateNotifyStores.getState()
  let store = stores.get(symbol)
  if (!store) {
    const made = createStore(() => defaultRateUpdateNotifyValue)
    store = { ...made, subscribe: onceAFrame(made.subscribe), watch: made.subscribe }
    stores.set(symbol, store)
  }
  return store
}

/** What a component shows of a symbol: it redraws when the chosen value changes, and at no other quote. */
export function useQuote<T>(symbol: string, selector: (quote: SymbolQuote) => T) {
  const { subscribe, getState } = storeOf(symbol)
  const read = () => selector(getState())
  return useSyncExternalStore(subscribe, read, read)
}

/** The symbol's record of this very moment; one whose `symbol` is "NULL" when no list has named it. */
export const readQuote = (symbol: string) =>
  rateUpdateNotifyStores.getState().stores.get(symbol)?.getState() ?? defaultRateUpdateNotifyValue

/** Calls back at every change of the symbol's record; gives the function that ends this. */
export const watchQuote = (symbol: string, tell: () => void) => storeOf(symbol).watch(tell)

/** The symbols of a category (without one: of all) that can be traded and have prices, in the gateway's order. */
export const useSymbols = (category?: SymbolCategory) =>
  rateUpdateNotifyStores(
    useShallow(({ onOffer }) => onOffer.filter(symbol => !category || readQuote(symbol).category === category)),
  )

const none: string[] = []
/** Every symbol that the gateway has listed since the start. */
export const getAllSupportedSymbols = () => rateUpdateNotifyStores.getState().listed ?? none
/** The same for a component, whether they can be traded or not. */
export const useAllSymbols = () => rateUpdateNotifyStores(({ listed }) => listed ?? none)
/** Every symbol of the present account, whether it can be traded or not. */
export const useAccountSymbols = () => rateUpdateNotifyStores(({ ofAccount }) => ofAccount)

// --- Values of several symbols -------------------------------------------------------------------------------------

const watchers = new Set<() => void>()
const tellWatchers = () => {
  for (const tell of watchers) tell()
}
const watch = onceAFrame(tell => {
  watchers.add(tell)
  return () => void watchers.delete(tell)
})
export type QuoteOf = (symbol: string) => SymbolQuote

/** Works a value out anew only when one of the records that it came from has changed. */
function remembered<T>(derive: (quoteOf: QuoteOf) => T) {
  let read: Map<string, SymbolQuote> | undefined
  let value: T
  return () => {
    if (read && [...read].every(([symbol, quote]) => readQuote(symbol) === quote)) return value
    const reading = new Map<string, SymbolQuote>()
    const next = derive(symbol => {
      const quote = readQuote(symbol)
      reading.set(symbol, quote)
      return quote
    })
    if (!read || !shallow(value, next)) value = next
    read = reading
    return value
  }
}

/**
 * A value made of the quotes of several symbols: the component redraws only when the value changes.
 * `derive` reads through the function that it is given; wrap it in `useCallback` where it is expensive.
 */
export function useQuotes<T>(derive: (quoteOf: QuoteOf) => T) {
  const read = useMemo(() => remembered(derive), [derive])
  return useSyncExternalStore(watch, read, read)
}

// --- What the gateway's messages do --------------------------------------------------------------------------------

/** The day's range, which the gateway tells at the log-in alone, with the present price in it. */
const withRange = (quote: SymbolQuote): SymbolQuote => ({
  ...quote,
  high: quote.high && Math.max(quote.high, quote.bid ?? 0),
  low: quote.low && Math.min(quote.low, quote.bid || quote.low),
})

const hasPrices = ({ canTrade, bid, ask }: SymbolQuote) => canTrade && !!bid && !!ask

let gathering: ReturnType<typeof setTimeout> | undefined

/** Brings the list of symbols on offer up to date. */
export function offerSymbols() {
  clearTimeout(gathering)
  gathering = undefined
  const { ofAccount, onOffer } = rateUpdateNotifyStores.getState()
  const next = ofAccount.filter(symbol => hasPrices(readQuote(symbol)))
  if (!shallow(onOffer, next)) rateUpdateNotifyStores.setState({ onOffer: next })
}
/** After a log-in the first prices come one by one, all within a moment: the lists redraw once for them. */
function offerSoon() {
  gathering ??= setTimeout(offerSymbols, 50)
}

/** Each symbol has had its time for a quote since the log-in: what none has brought anew stands still. */
const standstillStore = holder(() => ({ isSure: false }))
export const trustPrices = () => standstillStore.setState({ isSure: true })
/** No price is the market's any more until the next quote of its symbol. */
export function agePrices() {
  standstillStore.setState({ isSure: false })
  for (const store of rateUpdateNotifyStores.getState().stores.values())
    if (store.getState().isLive) store.setState({ isLive: false })
}

/** The price has come since the log-in, or there is none to wait for, as for a position in a symbol that isn't listed any more. */
export const isPriceCurrent = (symbol: string) => !!readQuote(symbol).isLive || standstillStore.getState().isSure
export function useIsPriceCurrent(symbol: string) {
  const isLive = useQuote(symbol, quote => !!quote.isLive)
  return standstillStore(({ isSure }) => isSure) || isLive
}

/** Takes over a symbol list. Prices that it doesn't bring stay until the next quote. */
export function fillSymbols(records: Partial<SymbolQuote>[]) {
  const { listed = [] } = rateUpdateNotifyStores.getState()
  const all = new Set(listed)
  for (const record of records) {
    if (typeof record.symbol !== 'string') continue
    const { bid, ask, prevBid, prevAsk, priceLastUdt, isLive } = readQuote(record.symbol)
    const prices = { bid, ask, prevBid, prevAsk, priceLastUdt, isLive }
    all.add(record.symbol)
    storeOf(record.symbol).setState(withRange({ ...defaultRateUpdateNotifyValue, ...prices, ...record }), true)
  }
  const ofAccount = records.flatMap(({ symbol }) => symbol ?? [])
  rateUpdateNotifyStores.setState({ listed: [...all], ofAccount })
  offerSymbols()
  tellWatchers()
}

/** Takes over a quote; one of a symbol that no list has named changes nothing. */
export function applyQuote({
  symbol = '',
  bid,
  ask,
  msgTime,
}: Pick<SymbolQuote, 'bid' | 'ask' | 'msgTime'> & { symbol?: string }) {
  const store = rateUpdateNotifyStores.getState().stores.get(symbol)
  const last = store?.getState()
  if (!store || !last || last === defaultRateUpdateNotifyValue) return
  const next = withRange({
    ...last,
    bid,
    ask,
    prevBid: last.bid,
    prevAsk: last.ask,
    priceLastUdt: msgTime,
    isLive: true,
  })
  store.setState(next, true)
  if (hasPrices(next) !== hasPrices(last)) offerSoon()
  tellWatchers()
}

/** Another account's prices may differ: they go, the contracts stay. */
export function resetAllSymbolStores() {
  for (const store of rateUpdateNotifyStores.getState().stores.values()) {
    if (store.getState() !== defaultRateUpdateNotifyValue)
      store.setState({ ...noPrices, high: undefined, low: undefined })
  }
  rateUpdateNotifyStores.setState({ ofAccount: [] })
  offerSymbols()
  tellWatchers()
}
