import { isBuying } from './orderCodes'
import { type CandleDisplayMode, getPriceJumpingColorStyle, getPriceStyle, type PriceMoveStyle } from './price'
import { decimalsOf, round } from './round'

type StopLimits = { bid?: number; ask?: number; digits?: number; point?: number; limitStopLevel?: number }

/**
 * Where take-profit and stop-loss may lie: buying, from `high` up and from `low` down; selling, the other way round.
 * Measured from the reference price, else from the present ask and bid.
 */
export function getPriceRange(quote: StopLimits, referencePrice?: number) {
  const { digits = 0, bid, ask, limitStopLevel = Number.NaN, point = Number.NaN } = quote
  const distance = limitStopLevel * point
  const buy = referencePrice || ask || 0
  const sell = referencePrice || bid || 0
  return {
    buy: { high: round(buy + distance, digits), low: round(buy - distance, digits) },
    sell: { high: round(sell - distance, digits), low: round(sell + distance, digits) },
  }
}

/** Whether a typed lot or price is out of its limits or off its step. No text, or none with a number, isn't. */
export function tradeInputHasError(input: string | undefined | null, max: number, min: number, step?: number) {
  const value = Number.parseFloat(input ?? '')
  if (Number.isNaN(value)) return false
  if (value === 0 || value > max || value < min) return true
  if (!step || step < 0) return false
  // Counted in whole steps from 0: 0.3 % 0.1 isn't 0.
  const scale = 10 ** Math.max(decimalsOf(value), decimalsOf(step))
  return Math.round(value * scale) % Math.round(step * scale) !== 0
}

type Prices = { bid?: unknown; ask?: unknown }
const middle = ({ bid, ask }: Prices = {}) => ((Number(bid) || 0) + (Number(ask) || 0)) / 2

/** The change since the last close in per cent, and the colours of its badge. */
export function getAmountOfIncrease({
  isDark,
  isSolidColor,
  ystPrice,
  symbolData,
  candleDisplayMode,
}: {
  isDark: boolean
  isSolidColor?: boolean
  /** The last closing prices by symbol. */
  ystPrice: Partial<Record<string, Prices>>
  symbolData: Prices & { symbol: string }
  candleDisplayMode?: CandleDisplayMode
}): { increaseNumber: number; increaseStyle: PriceMoveStyle } {
  const price = middle(symbolData)
  const prevPrice = middle(ystPrice[symbolData.symbol])
  const increaseNumber = price && prevPrice ? round(((price - prevPrice) / prevPrice) * 100, 2) : 0
  const text = isDark ? 'white' : 'black'
  const increaseStyle = increaseNumber
    ? getPriceJumpingColorStyle({ isDark, isSolidColor, price, prevPrice, candleDisplayMode })
    : { priceColor: text, color: text, backgroundColor: '#d5d4d4' }
  return { increaseNumber, increaseStyle }
}

/** A profit or change with its sign: "+1.5", "+0", "-2". */
export function appendPriceSymbol(value: number, digits: number) {
  const rounded = round(value, digits)
  return rounded >= 0 ? `+${rounded}` : String(rounded)
}

/** The colour of an order's side. */
export function getTextColor(cmd: number, mode?: CandleDisplayMode) {
  const { highColor, lowColor } = getPriceStyle(mode)
  return isBuying(cmd) ? highColor : lowColor
}

const rateCodes: Partial<Record<string, string>> = { USOil: 'USOil-S', UKOil: 'UKOil-S' }
/** The spot symbol of a crude oil. */
export const specialRateCodeTranslate = (symbol: string) => rateCodes[symbol] ?? symbol

export const isPositive = (value: number) => value > 0
export const isNegative = (value: number) => value < 0
export const xor = (a: number, b: number) => a ^ b
