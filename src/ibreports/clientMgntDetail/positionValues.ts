// The texts of a client's open and closed positions, the same in a row and in the file.
import type { ClientClosedPositionRow, ClientOpenPositionRow } from '@/core/api/useReport'
import type { CsvColumn } from '@/core/util/csv'
import { renderReportData } from '@/core/util/reportData'
import { type KeyIn, textsOf } from '@/i18n'
import type { Detail } from '../rows/ReportRow'
import { amount, text } from '../values'

const t = textsOf('ibClientMgntDetail')

/**
 * Both row types joined, so that one table of formats can serve the open and the closed report.
 */
type Position = ClientOpenPositionRow & ClientClosedPositionRow
type Titled = [title: KeyIn<'ibClientMgntDetail'>, key: keyof Position]

const date = (value: unknown) => renderReportData(value, 'date')
/**
 * A missing or empty price shows as 0, since `||` swaps a falsy value for it before `text` is
 * called.
 */
const price = (value: unknown) => text(value || 0)
/**
 * The `Record` type asks for an entry for every field: one added to either row type won't compile
 * until it has a format here.
 */
const formats: Record<keyof Position, (value: unknown) => string> = {
  ticket: text,
  symbol: text,
  comment: text,
  tradeDate: text,
  cmd: value => renderReportData(value, 'action'),
  openTimeInDate: date,
  openTime: date,
  closeTime: date,
  openPrice: price,
  closePrice: price,
  volume: amount,
  profit: amount,
  takeProfit: amount,
  stopLoss: amount,
  swaps: amount,
  commission: amount,
}

export const getReportValue = (key: keyof Position, row: Position) => formats[key](row[key])

/** "EURUSD, Buy 1.00" */
export const titleOf = (row: Position) =>
  `${getReportValue('symbol', row)}, ${getReportValue('cmd', row)} ${getReportValue('volume', row)}`

/**
 * Keeps the order of `lines`, so the caller decides how the details follow one another.
 */
export const detailsOf = (row: Position, ...lines: Titled[]) =>
  lines.map(([title, key]): Detail => [t(title), getReportValue(key, row)])

/** `course` stands between what was traded and what came of it. */
export function positionColumns(...course: Titled[]) {
  const before: Titled[] = [
    ['ticket', 'ticket'],
    ['symbol', 'symbol'],
    ['action', 'cmd'],
    ['tradeDate', 'tradeDate'],
  ]
  const after: Titled[] = [
    ['volume', 'volume'],
    ['profit', 'profit'],
    ['swaps', 'swaps'],
    ['comm', 'commission'],
  ]
  // The open report passes three lines as `course` and gets 4 + 3 + 4 = 11 columns; the closed one
  // passes four and gets 12. Labels are looked up at this call, values when a column is given a
  // row.
  return [...before, ...course, ...after].map(
    ([title, key]): CsvColumn<Position> => [t(title), row => getReportValue(key, row)],
  )
}
