// The price chart's history, which agrees with the streamed prices. Every gateway path leads to it.

import { type Call, must, route } from '../router'
import { barsOf, instrument, type TimeScale, ticksOf } from '../world/market'
import { identifierOf, tradeCaller } from './calls'

/**
 * Typed as plain strings so that `includes` takes any text from a query, while `satisfies` still
 * checks every entry against `TimeScale`.
 */
const scales: string[] = ['M01', 'M05', 'M15', 'M30', 'H01', 'D01', 'W01', 'MN1'] satisfies TimeScale[]

/**
 * The checks that both chart calls share; each adds its own rule about the time scale.
 */
function asked(call: Call) {
  const { coCode, rateCode = '', recordLimit } = call.query
  const account = tradeCaller(call)
  must(coCode === identifierOf(account), `${coCode} doesn't hold ${account.accountCode}`)
  must(instrument(rateCode), `a chart of an unknown symbol: ${rateCode}`)
  // A missing limit becomes NaN and fails the integer test. "1000" is accepted, "0" and "1001" are
  // not.
  const count = Number(recordLimit)
  must(Number.isInteger(count) && count > 0 && count <= 1000, 'a chart call tells how many records it wants')
  return { rateCode, count }
}

route('POST /:gateway/chart/historic', call => {
  const { rateCode, count } = asked(call)
  const scale = call.query.timeScaleCode ?? ''
  must(scales.includes(scale), `no such time scale: ${scale}`)
  // The cast is sound because the scale has just been found in `scales`.
  return barsOf(rateCode, scale as TimeScale, count)
})
route('POST /:gateway/chart/tick', call => {
  const { rateCode, count } = asked(call)
  // Even an empty `timeScaleCode` is refused, as only its presence counts.
  must(!('timeScaleCode' in call.query), 'ticks have no time scale')
  return ticksOf(rateCode, count)
})
