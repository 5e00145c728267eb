// Pending prices, take profits and stop losses keep a distance from a reference price: the market's, or the price at
// which the order will open. What differs from form to form is the reference and on which side of it a price may lie.
import { MAX_TRADE_VALUE } from '@/core/constants'
import { isBuying } from '@/core/util/orderCodes'
import { getPriceRange } from '@/core/util/trade'
import type { SymbolQuote } from '@/gateway/protocol'
import type { Steps } from './typed'

export type Side = 'buy' | 'sell'
export type Place = 'above' | 'below'

/** By an order's command. */
export const sideOf = (cmd: number): Side => (isBuying(cmd) ? 'buy' : 'sell')

/** Where a stop of an order lies. */
export const placeOf = {
  takeProfit: { buy: 'above', sell: 'below' },
  stopLoss: { buy: 'below', sell: 'above' },
} as const

type Levels = Pick<SymbolQuote, 'digits' | 'point' | 'limitStopLevel' | 'bid' | 'ask'>

/** The nearest prices on both sides of the reference; without one, of the market price at which this side opens. */
export function edgesOf(quote: Levels, side: Side, reference?: number): Record<Place, number> {
  const { high, low } = getPriceRange(quote, reference)[side]
  return side === 'buy' ? { above: high, below: low } : { above: low, below: high }
}

type PriceRule = {
  edge: number
  /** Stands before the edge in a hint. */
  sign: '≥' | '≤'
  /** At the edge or further away; nothing else is looked at. */
  isBeyond: (value: number) => boolean
  /** The same within the prices that there are: above 0, up to 9999999. */
  accepts: (value: number) => boolean
  /** Plus and minus stay on this side of the edge; from an empty field both begin at the edge. */
  steps: Steps
}

/** What holds for a price that must lie above (or below) these edges; `point` is the step. */
export function priceRule(place: Place, edges: Record<Place, number>, point: number): PriceRule {
  const edge = edges[place]
  const isAbove = place === 'above'
  const isBeyond = (value: number) => (isAbove ? value >= edge : value <= edge)
  return {
    edge,
    sign: isAbove ? '≥' : '≤',
    isBeyond,
    accepts: value => value > 0 && value <= MAX_TRADE_VALUE && isBeyond(value),
    steps: {
      step: point,
      least: isAbove ? edge : 0,
      most: isAbove ? MAX_TRADE_VALUE : edge,
      fromEmpty: { add: edge, minus: edge },
    },
  }
}
