import { decimalsOf } from '@/core/util/round'
import { tradeInputHasError } from '@/core/util/trade'
import type { SymbolQuote } from '@/gateway/protocol'
import type { Steps } from './typed'

type LotLimits = Pick<SymbolQuote, 'lotMin' | 'lotMax' | 'lotStep'>

/** For `check`: a new order's lot keeps to the symbol's limits and is a multiple of its step. */
export const acceptsLot =
  ({ lotMin, lotMax, lotStep }: LotLimits) =>
  (lot: number) =>
    !tradeInputHasError(String(lot), lotMax, lotMin, lotStep)

/** The nearest multiple of the step. */
export const onStep = (lot: number, step: number) =>
  step > 0 ? Number((Math.round(lot / step) * step).toFixed(decimalsOf(step))) : lot

// --- Closing a position of `roundLot` lots -------------------------------------------------------------------------

/** For `check`: a part of the position. It may be less than a new order's minimum, so that a small rest can be closed. */
export const acceptsClosingLot = (roundLot: number, { lotStep }: LotLimits) =>
  acceptsLot({ lotMin: 0, lotMax: roundLot, lotStep })

export const closingSteps = (roundLot: number, { lotMin, lotMax, lotStep }: LotLimits): Steps => ({
  step: lotStep,
  least: lotMin,
  most: Math.min(roundLot, lotMax),
  fromEmpty: { add: Math.min(roundLot, lotStep) },
})

/** A half, third or quarter of the position as a lot that can be closed. */
export const partOf = (roundLot: number, divisor: number, { lotMin, lotStep }: LotLimits) =>
  Math.min(roundLot, Math.max(lotMin, onStep(roundLot / divisor, lotStep)))
