// The sandbox's market. A price is a function of symbol and time alone, so history, ticks and streamed quotes agree,
// and a restarted sandbox goes on where it was. It trades day and night, so that a demonstration works on a Sunday.
import type { SymbolCategory, SymbolQuote } from '../../src/gateway/protocol'

export type TimeScale = 'M01' | 'M05' | 'M15' | 'M30' | 'H01' | 'D01' | 'W01' | 'MN1'
export type Price = { bid: number; ask: number }
export type Instrument = Omit<SymbolQuote, 'spreadDiff'> & {
  spreadDiff: number
  /** Between bid and ask, in points. */
  spreadPoints: number
  /** What its price follows: "EURUSD-" and "EURUSD.ecn" both follow "EURUSD". */
  underlying: string
}

// --- Walks ---------------------------------------------------------------------------------------------------------
// Each currency, metal, index or share has a random walk of its value in dollars. It is built by halving: the value in
// the middle of a stretch is the mean of its ends plus a shift, which a hash of its place decides. So any moment is
// found in 32 steps, and the highest and lowest value of any stretch without looking at all of it.

/** The market moves at most once in half a second. */
const STEP_MS = 500
const ORIGIN = Date.UTC(1990, 0, 1)
const LEVELS = 32
const stepOf = (time: number) => Math.floor((time - ORIGIN) / STEP_MS)

function hash(seed: number, place: number) {
  let h = seed ^ Math.imul(place, 0x9e3779b1)
  h = Math.imul(h ^ (h >>> 16), 0x85ebca6b)
  h = Math.imul(h ^ (h >>> 13), 0xc2b2ae35)
  return ((h ^ (h >>> 16)) >>> 0) / 0xffffffff
}
const seedOf = (name: string) =>
  [...name].reduce((seed, c) => Math.imul(seed ^ c.charCodeAt(0), 0x01000193), 0x811c9dc5)

/** Half a year's moves and shorter ones: longer ones would carry the prices away from what people know. */
const LONGEST_SWING = 25
/** The largest shift in the middle of a stretch of 2^level steps, for a yearly volatility of 1. */
const shifts = Array.from({ length: LEVELS + 1 }, (_, level) => {
  const stepsAYear = (365 * 86_400_000) / STEP_MS
  return Math.sqrt((3 / 4) * (2 ** Math.min(level, LONGEST_SWING) / stepsAYear))
})
/** The largest sum of the shifts inside such a stretch. */
const reaches = shifts.map((_, level) => shifts.slice(1, level + 1).reduce((sum, shift) => sum + shift, 0))

type Leg = { seed: number; volatility: number; sign: 1 | -1 }

function middle(legs: Leg[], level: number, at: number, mean: number) {
  let value = mean
  for (const { seed, volatility, sign } of legs)
    value += sign * volatility * (shifts[level] ?? 0) * (2 * hash(seed, at) - 1)
  return value
}

function walkAt(legs: Leg[], step: number) {
  let from = 0
  let [left, right] = [0, 0]
  for (let level = LEVELS; level > 0; level--) {
    if (step === from) return left
    const half = 2 ** (level - 1)
    const value = middle(legs, level, from + half, (left + right) / 2)
    if (step < from + half) right = value
    else {
      from += half
      left = value
    }
  }
  return left
}

/** The highest (`sign` 1) or lowest (-1) value from step `first` to step `last`, both included. */
function extreme(legs: Leg[], first: number, last: number, sign: 1 | -1) {
  const volatility = legs.reduce((sum, leg) => sum + leg.volatility, 0)
  let best = Math.max(sign * walkAt(legs, first), sign * walkAt(legs, last))
  const visit = (from: number, level: number, left: number, right: number) => {
    if (level === 0 || from > last || from + 2 ** level < first) return
    if (Math.max(sign * left, sign * right) + volatility * (reaches[level] ?? 0) <= best) return
    const half = 2 ** (level - 1)
    const value = middle(legs, level, from + half, (left + right) / 2)
    if (from + half >= first && from + half <= last) best = Math.max(best, sign * value)
    // The more promising half first: it spares most of the other one.
    const isRight = sign * right > sign * left
    if (isRight) visit(from + half, level - 1, value, right)
    visit(from, level - 1, left, value)
    if (!isRight) visit(from + half, level - 1, value, right)
  }
  visit(0, LEVELS, 0, 0)
  return sign * best
}

// --- What is traded ------------------------------------------------------------------------------------------------

/** Dollars that one unit is worth, and its yearly volatility. */
const values: Record<string, [number, number]> = {
  USD: [1, 0],
  EUR: [1.085, 0.07],
  GBP: [1.27, 0.08],
  AUD: [0.655, 0.1],
  NZD: [0.602, 0.1],
  CAD: [0.7345, 0.07],
  CHF: [1.13, 0.08],
  JPY: [0.00662, 0.1],
  HKD: [0.12788, 0.004],
  SGD: [0.7435, 0.04],
  CNH: [0.138, 0.04],
  ZAR: [0.0543, 0.15],
  XAU: [2342, 0.14],
  XAG: [28.4, 0.25],
  XPT: [982, 0.22],
}
const shares: Record<string, [number, number]> = {
  USOil: [78.6, 0.32],
  UKOil: [82.9, 0.3],
  NGas: [2.71, 0.55],
  Copper: [4.52, 0.22],
  US30: [39_150, 0.13],
  NAS100: [18_720, 0.2],
  SPX500: [5_320, 0.14],
  HK50: [18_160, 0.24],
  JPN225: [38_760, 0.2],
  GER40: [18_210, 0.15],
  UK100: [8_240, 0.12],
  FRA40: [7_630, 0.15],
  AUS200: [7_790, 0.12],
  CHINA50: [12_040, 0.22],
  AAPL: [212.4, 0.26],
  MSFT: [441.5, 0.24],
  AMZN: [185.6, 0.32],
  GOOGL: [177.9, 0.28],
  META: [502.3, 0.38],
  NVDA: [125.8, 0.52],
  TSLA: [183.2, 0.55],
  NFLX: [674.1, 0.36],
  AMD: [160.3, 0.46],
  INTC: [30.6, 0.38],
  KO: [62.8, 0.14],
  PEP: [167.2, 0.16],
  MCD: [255.7, 0.17],
  NKE: [94.9, 0.28],
  DIS: [101.6, 0.26],
  BA: [178.4, 0.34],
  JPM: [198.8, 0.21],
  BAC: [39.6, 0.25],
  GS: [455.3, 0.24],
  V: [274.9, 0.17],
  MA: [449.8, 0.18],
  PFE: [27.6, 0.23],
  JNJ: [146.1, 0.15],
  XOM: [110.7, 0.23],
  CVX: [154.2, 0.22],
  WMT: [67.7, 0.17],
}

type Course = { start: number; legs: Leg[] }
const courses = new Map<string, Course>()
const legOf = (name: string, sign: Leg['sign']): Leg => ({
  seed: seedOf(name),
  volatility: (values[name] ?? shares[name])?.[1] ?? 0,
  sign,
})
/** A pair's course comes from both sides, so that EURGBP is what EURUSD and GBPUSD make it. */
function courseOf(underlying: string): Course {
  const [base, quote] = [underlying.slice(0, 3), underlying.slice(3)]
  const share = shares[underlying]
  if (share) return { start: share[0], legs: [legOf(underlying, 1)] }
  const legs = [legOf(base, 1), legOf(quote, -1)].filter(leg => leg.volatility > 0)
  return { start: (values[base]?.[0] ?? 1) / (values[quote]?.[0] ?? 1), legs }
}

const instruments = new Map<string, Instrument>()
const ofAll: Omit<Instrument, 'symbol' | 'underlying' | 'digits' | 'point' | 'category' | 'spreadPoints'> = {
  canShow: true,
  canTrade: true,
  spreadDiff: 0,
  lotMin: 0.01,
  lotMax: 50,
  lotStep: 0.01,
  contractSize: 100_000,
  currency: 'USD',
  marginCurrency: 'USD',
  profileMode: 0,
  initialMargin: 0,
  maintenanceMargin: 0,
  hedgeMargin: 0,
  limitStopLevel: 0,
  freezeLevel: 0,
}
function list(
  category: SymbolCategory,
  names: string,
  suffix: string,
  given: Partial<Instrument> & { digits: number; spreadPoints: number },
) {
  for (const underlying of names.split(' ')) {
    const symbol = underlying + suffix
    const point = Number((10 ** -given.digits).toFixed(given.digits))
    if (!courses.has(underlying)) courses.set(underlying, courseOf(underlying))
    instruments.set(symbol, { ...ofAll, category, symbol, underlying, point, ...given })
  }
}

/** Each pair with its spread in points on standard terms. An ECN account pays a commission instead of most of it. */
const pairs = {
  ...{ EURUSD: 12, GBPUSD: 15, AUDUSD: 14, NZDUSD: 18 },
  ...{ USDJPY: 13, EURJPY: 19, GBPJPY: 27, AUDJPY: 21, CADJPY: 23, CHFJPY: 28, NZDJPY: 25 },
  ...{ USDCAD: 17, AUDCAD: 22, EURCAD: 26, GBPCAD: 33, NZDCAD: 26 },
  ...{ USDCHF: 16, AUDCHF: 21, CADCHF: 23, EURCHF: 20, GBPCHF: 29, NZDCHF: 24 },
  ...{ EURGBP: 16, EURAUD: 24, GBPAUD: 31, EURNZD: 38, GBPNZD: 46, AUDNZD: 27 },
  ...{ USDCNH: 60, USDSGD: 40, USDZAR: 900 },
}
const pairTerms = (pair: string) => ({ digits: pair.endsWith('JPY') ? 3 : 5, currency: pair.slice(3) })
for (const [pair, spreadPoints] of Object.entries(pairs)) {
  const spreadDiff = pair === 'USDZAR' ? 100 : 0 // a mark-up
  list('F', pair, '-', { ...pairTerms(pair), spreadPoints, spreadDiff, limitStopLevel: 20 })
}
for (const [pair, spreadPoints] of Object.entries(pairs))
  list('F', pair, '.ecn', { ...pairTerms(pair), spreadPoints: Math.max(spreadPoints - 10, 2) })
// Not for trading: profits in this currency are converted with it.
list('F', 'USDHKD', '', { ...pairTerms('USDHKD'), spreadPoints: 12, canTrade: false })

const bullion = { profileMode: 1, digits: 2, contractSize: 100, limitStopLevel: 30 }
list('B', 'XAUUSD', '', { ...bullion, spreadPoints: 25 })
list('B', 'XAUUSD', '.ecn', { ...bullion, spreadPoints: 9, limitStopLevel: 0 })
list('B', 'XAGUSD', '', { ...bullion, digits: 3, contractSize: 5000, spreadPoints: 20 })
list('B', 'XAGUSD', '.ecn', { ...bullion, digits: 3, contractSize: 5000, spreadPoints: 9, limitStopLevel: 0 })
list('B', 'XPTUSD', '', { ...bullion, spreadPoints: 300 })
const contract = { profileMode: 2, digits: 2, contractSize: 1000, lotStep: 0.1, lotMin: 0.1, limitStopLevel: 10 }
list('B', 'USOil UKOil', '', { ...contract, spreadPoints: 4 })
list('B', 'NGas', '', { ...contract, digits: 3, contractSize: 10_000, spreadPoints: 8 })
list('B', 'Copper', '', { ...contract, digits: 4, contractSize: 10_000, spreadPoints: 30 })

const index = { ...contract, digits: 1, contractSize: 10 }
list('I', 'US30', '', { ...index, spreadPoints: 24 })
list('I', 'NAS100', '', { ...index, spreadPoints: 14 })
list('I', 'SPX500', '', { ...index, spreadPoints: 5 })
list('I', 'CHINA50', '', { ...index, spreadPoints: 90 })
list('I', 'HK50', '', { ...index, spreadPoints: 70, currency: 'HKD' })
// These carry the group's suffix, by which the phone finds the pair that converts their profit.
for (const suffix of ['-', '.ecn']) {
  list('I', 'JPN225', suffix, { ...index, spreadPoints: 80, contractSize: 100, currency: 'JPY' })
  list('I', 'GER40', suffix, { ...index, spreadPoints: 13, contractSize: 1, currency: 'EUR' })
  list('I', 'FRA40', suffix, { ...index, spreadPoints: 16, contractSize: 1, currency: 'EUR' })
  list('I', 'UK100', suffix, { ...index, spreadPoints: 12, contractSize: 1, currency: 'GBP' })
  list('I', 'AUS200', suffix, { ...index, spreadPoints: 18, contractSize: 1, currency: 'AUD' })
}

const share = { ...contract, contractSize: 100, lotMax: 100, spreadPoints: 8, limitStopLevel: 0 }
const stocks =
  'AAPL MSFT AMZN GOOGL META NVDA TSLA NFLX AMD INTC KO PEP MCD NKE DIS BA JPM BAC GS V MA PFE JNJ XOM CVX WMT'
// The dearer the share, the wider its spread.
for (const name of stocks.split(' '))
  list('S', name, '.us', { ...share, spreadPoints: 2 + Math.round((shares[name]?.[0] ?? 0) / 35) })
// Known to the servers, but not for the app.
list('S', 'AAPL', '.old', { ...share, canShow: false })

/** Named by the static content among the symbols that the product lists leave out. */
export const FILTERED_SYMBOL = 'XPTUSD'
/** Its market is closed. */
export const CLOSED_SYMBOL = 'BA.us'

export const instrument = (symbol: string) => instruments.get(symbol)
export const allInstruments = () => [...instruments.values()]

/** The symbol under which an account group trades what this one follows. */
export function symbolOfGroup(symbol: string, accountGroup: string) {
  const ecn = `${instruments.get(symbol)?.underlying}.ecn`
  return accountGroup === 'ECN' && instruments.has(ecn) ? ecn : symbol
}
/** A group knows each product under one symbol. */
export const isInGroup = (symbol: string, accountGroup: string) =>
  instruments.has(symbol) &&
  (accountGroup === 'ECN' ? symbolOfGroup(symbol, accountGroup) === symbol : !symbol.endsWith('.ecn'))
export const instrumentsOf = (accountGroup: string) =>
  allInstruments().filter(({ symbol }) => isInGroup(symbol, accountGroup))

// --- Prices --------------------------------------------------------------------------------------------------------

/** From a step on, the price runs by this much beside the walk, or stands where the walk was at a moment. */
type Piece = { from: number; shift: number; standsAt?: number; isClosed?: boolean }
const pieces = new Map<string, Piece[]>()
const start: Piece = { from: 0, shift: 0 }
const piecesOf = (underlying: string) => pieces.get(underlying) ?? [start]
const pieceAt = (underlying: string, step: number) =>
  piecesOf(underlying)
    .filter(piece => piece.from <= step)
    .at(-1) ?? start

function known(symbol: string) {
  const found = instruments.get(symbol)
  const course = courses.get(found?.underlying ?? '')
  if (!found || !course) throw new Error(`no such symbol: ${symbol}`)
  return { found, course }
}
const quoteOf = ({ digits, point, spreadPoints }: Instrument, value: number): Price => {
  const bid = Number(value.toFixed(digits))
  return { bid, ask: Number((bid + spreadPoints * point).toFixed(digits)) }
}

export function priceAt(symbol: string, time = Date.now()): Price {
  const { found, course } = known(symbol)
  const step = stepOf(time)
  const { standsAt = step, shift } = pieceAt(found.underlying, step)
  return quoteOf(found, course.start * Math.exp(walkAt(course.legs, standsAt) + shift))
}

/** The bids' highest and lowest from one moment up to another, both included. */
function rangeOf(symbol: string, from: number, until: number) {
  const { found, course } = known(symbol)
  const [first, last] = [stepOf(from), stepOf(until)]
  const parts = piecesOf(found.underlying).map((piece, i, all) => {
    const [a, b] = [Math.max(first, piece.from), Math.min(last, (all[i + 1]?.from ?? Number.POSITIVE_INFINITY) - 1)]
    if (a > b) return []
    if (piece.standsAt !== undefined) return [walkAt(course.legs, piece.standsAt) + piece.shift]
    return [extreme(course.legs, a, b, 1) + piece.shift, extreme(course.legs, a, b, -1) + piece.shift]
  })
  const prices = parts.flat().map(value => quoteOf(found, course.start * Math.exp(value)).bid)
  return { high: Math.max(...prices), low: Math.min(...prices) }
}

/** Bars that have ended, until a price is moved. */
const finished = new Map<string, Bar>()

type Move = {
  /** The new bid; without one the price stays what it is. */
  bid?: number
  /** It stays there until it is moved again. */
  stands?: boolean
  isClosed?: boolean
}
/** From this moment on, the symbol and all that follow the same value run from another price. */
export function movePrice(symbol: string, { bid, stands, isClosed }: Move, time = Date.now()) {
  const { found, course } = known(symbol)
  const from = stepOf(time)
  const wanted = bid ?? priceAt(symbol, time).bid
  const shift = Math.log(wanted / course.start) - walkAt(course.legs, from)
  const earlier = piecesOf(found.underlying).filter(piece => piece.from < from)
  const piece = { from, shift, standsAt: stands || isClosed ? from : undefined, isClosed }
  pieces.set(found.underlying, [...earlier, piece])
  finished.clear()
}

export const isOpen = (symbol: string, time = Date.now()) =>
  !pieceAt(known(symbol).found.underlying, stepOf(time)).isClosed

// --- Clock and history ---------------------------------------------------------------------------------------------

const newYork = new Intl.DateTimeFormat('en-US', { timeZone: 'America/New_York', timeZoneName: 'longOffset' })
const offsets = new Map<number, number>()
/** Milliseconds that the trading server's clock is ahead of UTC: it runs 7 hours before New York's. */
function serverOffset(time: number) {
  const hour = Math.floor(time / 3_600_000)
  const ready = offsets.get(hour)
  if (ready !== undefined) return ready
  const name = newYork.formatToParts(time).find(part => part.type === 'timeZoneName')?.value ?? ''
  const offset = (7 + Number(/GMT([+-]\d+)/.exec(name)?.[1] ?? 0)) * 3_600_000
  offsets.set(hour, offset)
  return offset
}
/** "YYYY/MM/DD HH:mm:ss" of the trading server's clock. */
export const serverTime = (time: number) =>
  new Date(time + serverOffset(time)).toISOString().slice(0, 19).replaceAll('-', '/').replace('T', ' ')

const MINUTE = 60_000
const DAY = 1440 * MINUTE
const lengths = { M01: 1, M05: 5, M15: 15, M30: 30, H01: 60 } as const

/** When the bar begins that holds a moment. Days, weeks (from Sunday) and months are the trading server's. */
function barStart(scale: TimeScale, time: number) {
  if (scale in lengths) {
    const length = lengths[scale as keyof typeof lengths] * MINUTE
    return Math.floor(time / length) * length
  }
  const day = Math.floor((time + serverOffset(time)) / DAY) * DAY
  const date = new Date(day)
  if (scale === 'W01') date.setUTCDate(date.getUTCDate() - date.getUTCDay())
  if (scale === 'MN1') date.setUTCDate(1)
  const wall = date.getTime()
  return wall - serverOffset(wall - serverOffset(wall))
}

function barOf(symbol: string, scale: TimeScale, recordTime: number, end: number) {
  const [open, close] = [priceAt(symbol, recordTime), priceAt(symbol, end)]
  const { high, low } = rangeOf(symbol, recordTime, end)
  const ask = (bid: number) => Number((bid + open.ask - open.bid).toFixed(instruments.get(symbol)?.digits))
  return {
    recordTime,
    timeScaleCode: scale,
    rateCode: symbol,
    ...{ bidOpen: open.bid, bidHigh: high, bidLow: low, bidClose: close.bid },
    ...{ askOpen: open.ask, askHigh: ask(high), askLow: ask(low), askClose: close.ask },
  }
}
export type Bar = ReturnType<typeof barOf>

/** The last `count` bars up to a moment, oldest first; the last one is still running then. */
export function barsOf(symbol: string, scale: TimeScale, count: number, until = Date.now()): Bar[] {
  const bars = [barOf(symbol, scale, barStart(scale, until), until)]
  while (bars.length < count) {
    const end = (bars.at(-1)?.recordTime ?? 0) - 1
    const recordTime = barStart(scale, end)
    if (recordTime < ORIGIN) break
    const key = `${symbol} ${scale} ${recordTime}`
    const bar = finished.get(key) ?? barOf(symbol, scale, recordTime, end)
    finished.set(key, bar)
    bars.push(bar)
  }
  return bars.reverse()
}

/** The prices of the last `count` whole seconds, oldest first. */
export function ticksOf(symbol: string, count: number, until = Date.now()) {
  const last = Math.floor(until / 1000) * 1000
  return Array.from({ length: count }, (_, i) => {
    const lastUpdateTime = last - (count - 1 - i) * 1000
    return { ...priceAt(symbol, lastUpdateTime), lastUpdateTime }
  })
}

/** The prices with which the trading server's last day ended. */
export const lastClose = (symbol: string, time = Date.now()) => priceAt(symbol, barStart('D01', time) - 1)

/** What the gateway's symbol list says of a symbol. */
export function contractOf(symbol: string, time = Date.now()): SymbolQuote {
  const { underlying: _, spreadPoints: __, ...contract } = known(symbol).found
  return { ...contract, ...rangeOf(symbol, barStart('D01', time), time) }
}

movePrice(CLOSED_SYMBOL, { isClosed: true }, barStart('D01', Date.now()))
