// The rows of an account's own reports, in the types that its screens show and add up. A page with a row whose number or
// money can't be read is a failed read: a total without that row would look right and be wrong.
import dayjs from 'dayjs'
import { isListOf, isNumber, isRecord, isText } from '@/core/util/is'
import { numberIn, textIn } from '@/core/util/typed'
import type { MarginInOutRow, TradeHistoryRecord, TradeHistoryRecordV2 } from './useReport'
import { unexpected } from './wire'

type Row = Record<string, unknown>

function known<T>(value: T | undefined) {
  if (value === undefined) throw unexpected()
  return value
}
const keyIn = (value: unknown) => known(isNumber(value) || (isText(value) && value) ? value : undefined)
/** An amount that a row leaves out, or empty, is 0. */
const amounts = (row: Row, names: string[]) =>
  Object.fromEntries(names.map(name => [name, known(numberIn(row[name] || 0))]))
/** In milliseconds since 1970, which may come as a text. `Date` alone doesn't read "2026-01-15 20:00:00" on every phone. */
function instantIn(value: unknown) {
  const time = numberIn(value) ?? (isText(value) ? dayjs(value).valueOf() : Number.NaN)
  return Number.isNaN(time) ? undefined : time
}
const datePartsIn = (value: unknown) => (isListOf(isNumber)(value) ? value : undefined)

const rowIn =
  <T>(read: (row: Row) => object) =>
  (given: unknown) =>
    isRecord(given) ? (read(given) as T) : undefined

export const movementIn = rowIn<MarginInOutRow>(row => ({
  ref: keyIn(row.ref),
  exeTime: instantIn(row.exeTime) ?? 0,
  ...amounts(row, ['deposit', 'withdrawal', 'credit', 'adjustment', 'transfer']),
}))

const tradeFacts = (row: Row) => ({
  ...row,
  symbol: textIn(row.symbol) ?? '',
  ...amounts(row, ['openPrice', 'closePrice', 'volume', 'profit', 'swaps', 'commission']),
})
export const tradeIn = rowIn<TradeHistoryRecord>(row => ({
  ...tradeFacts(row),
  ticket: keyIn(row.ticket),
  openTime: instantIn(row.openTime) ?? 0,
  closeTime: instantIn(row.closeTime),
}))
export const tradeV2In = rowIn<TradeHistoryRecordV2>(row => ({
  ...tradeFacts(row),
  ref: keyIn(row.ref),
  openTime: datePartsIn(row.openTime),
  closeTime: datePartsIn(row.closeTime),
}))
