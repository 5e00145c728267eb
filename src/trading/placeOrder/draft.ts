// The order form's rules: what the typed texts say at the present prices, and the order that comes of them.
import { MAX_TRADE_VALUE } from '@/core/constants'
import { round } from '@/core/util/round'
import { type AddOrderFields, BUY_SELL_TYPE, ORDER_TYPE, type SymbolQuote } from '@/gateway'
import { acceptsLot, check, edgesOf, numberOf, placeOf, priceRule, type Steps, textOf } from '../rules'

/** An order at the market's price, or one that waits for its own. */
export type OrderKind = 'market' | 'limit'
export type Stop = keyof typeof placeOf
export type StopField = { isOn: boolean; text: string }
export type Draft = {
  /** The price at which the side trades: "ask" buys, "bid" sells. */
  action?: 'bid' | 'ask'
  /** Absent until a lot has been entered once. */
  lot?: string
  price: string
  stops: Record<OrderKind, Record<Stop, StopField>>
}

const off = { isOn: false, text: '' }
export const emptyDraft: Draft = {
  price: '',
  stops: { market: { takeProfit: off, stopLoss: off }, limit: { takeProfit: off, stopLoss: off } },
}

/** Everything that the form shows and decides; made anew for each quote. */
export function readDraft({ action, lot = '', price, stops }: Draft, kind: OrderKind, quote: SymbolQuote) {
  const { point, digits } = quote
  const isBuy = action === 'ask'
  const side = isBuy ? 'buy' : 'sell'
  const hasQuote = !!(isBuy ? quote.ask : quote.bid)
  const market = edgesOf(quote, side)
  const pendingPrice = kind === 'limit' ? numberOf(price) : undefined
  const around = edgesOf(quote, side, pendingPrice)

  const readStop = (stop: Stop) => {
    const { isOn, text } = stops[kind][stop]
    const { edge, sign, steps, isBeyond, accepts } = priceRule(placeOf[stop][side], around, point)
    const state = isOn ? check(text, kind === 'market' ? isBeyond : accepts) : 'empty'
    // A seller's first presses: down to nothing for the take profit, one step clear of the edge for the stop loss.
    const first = stop === 'takeProfit' ? { add: edge, minus: 0 } : { add: round(edge + point, digits), minus: edge }
    return {
      state,
      isReady: !isOn || state === 'right',
      hint: kind === 'market' || pendingPrice !== undefined ? `${sign}${textOf(edge)}` : undefined,
      steps: isBuy ? steps : { ...steps, fromEmpty: first },
    }
  }

  const lotState = check(lot, quote.symbol === 'NULL' ? () => true : acceptsLot(quote))
  const priceState = check(price, value => value > 0 && (value <= market.below || value >= market.above))
  const lotSteps: Steps = {
    step: quote.lotStep,
    least: quote.lotMin,
    most: quote.lotMax,
    fromEmpty: { add: quote.lotStep },
  }
  const priceSteps: Steps = {
    step: point,
    least: 0,
    most: MAX_TRADE_VALUE,
    fromEmpty: isBuy ? { add: market.above, minus: market.below } : { add: market.below, minus: market.above },
  }
  const takeProfit = readStop('takeProfit')
  const stopLoss = readStop('stopLoss')
  const isReady = lotState === 'right' && (kind === 'market' || priceState === 'right')
  return {
    hasQuote,
    market,
    lot: { state: lotState, steps: lotSteps },
    price: { state: priceState, steps: priceSteps },
    takeProfit,
    stopLoss,
    canPlace: !!action && hasQuote && isReady && takeProfit.isReady && stopLoss.isReady,
  }
}

/** The order as the form stands at these prices; nothing while it can't be placed. */
export function orderOf(draft: Draft, kind: OrderKind, quote: SymbolQuote): Omit<AddOrderFields, 'symbol'> | undefined {
  const { canPlace, market } = readDraft(draft, kind, quote)
  if (!canPlace) return undefined
  const isBuy = draft.action === 'ask'
  const price = numberOf(draft.price) ?? 0
  const isStop = isBuy ? price >= market.above : price <= market.below
  const stopOf = ({ isOn, text }: StopField) => (isOn && numberOf(text)) || 0
  const { takeProfit, stopLoss } = draft.stops[kind]
  return {
    ordType: kind === 'market' ? ORDER_TYPE.MARKET_ORDER : isStop ? ORDER_TYPE.STOP_ORDER : ORDER_TYPE.LIMIT_ORDER,
    side: isBuy ? BUY_SELL_TYPE.BUY : BUY_SELL_TYPE.SELL,
    roundLot: numberOf(draft.lot ?? '') ?? 0,
    price: kind === 'market' ? 0 : price,
    sl: stopOf(stopLoss),
    tp: stopOf(takeProfit),
  }
}
