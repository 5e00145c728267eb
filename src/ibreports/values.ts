import type { CsvColumn } from '@/core/util/csv'
import { addNumberSeparator, formatAcGroupText } from '@/core/util/format'
import { isText } from '@/core/util/is'
import { type ReportValueKind, renderReportData } from '@/core/util/reportData'

export const amount = (value: unknown) => renderReportData(value, 'amount')
export const text = (value: unknown) => renderReportData(value)
export const orDash = (value: unknown) => (value ? String(value) : '-')
export const dollars = (value: unknown) => `$${amount(value)}`
/** With no more decimals than it needs: "$1,234.5". */
export const shortDollars = (value: unknown) => `$${addNumberSeparator(value)}`
export const sum = (...values: unknown[]) => values.reduce<number>((total, value) => total + (Number(value) || 0), 0)

export const groupText = (code: unknown) => orDash(code && formatAcGroupText(String(code)))

/** The first parts of a time, which is a list or a text in ISO 8601; nothing where one is missing. */
function partsOf(time: unknown, count: number) {
  const parts: unknown = isText(time) ? time.match(/\d+/g)?.map(Number) : time
  const first = Array.isArray(parts) ? parts.slice(0, count) : []
  return first.length === count && first.every(part => part != null) ? first : undefined
}

/** [2024, 3, 5] as it comes, in no other time zone: "2024-3-5". */
export const dayText = (time: unknown) => partsOf(time, 3)?.join('-') ?? '-'

/** Likewise with the time of day: "2024-3-5 09:07:00". */
export function momentText(time: unknown) {
  const parts = partsOf(time, 6)
  if (!parts) return '-'
  const ofDay = parts.slice(3).map(part => String(part).padStart(2, '0'))
  return `${dayText(time)} ${ofDay.join(':')}`
}

/** A column of an export that holds one field of the rows. */
export const column = <Row>(title: string, field: keyof Row, kind?: ReportValueKind): CsvColumn<Row> => [
  title,
  row => renderReportData(row[field], kind),
]

export const fromTo = (first: unknown, second: unknown) => `${text(first)} -> ${text(second)}`
