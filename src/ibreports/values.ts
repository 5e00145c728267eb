import type { CsvColumn } from '@/core/util/csv'
import { addNumberSeparator, formatAcGroupText } from '@/core/util/format'
import { type ReportValueKind, renderReportData } from '@/core/util/reportData'

export const amount = (value: unknown) => renderReportData(value, 'amount')
export const text = (value: unknown) => renderReportData(value)
export const orDash = (value: unknown) => (value ? String(value) : '-')
export const dollars = (value: unknown) => `$${amount(value)}`
/** With no more decimals than it needs: "$1,234.5". */
export const shortDollars = (value: unknown) => `$${addNumberSeparator(value)}`
export const sum = (...values: unknown[]) => values.reduce<number>((total, value) => total + (Number(value) || 0), 0)

export const groupText = (code: unknown) => orDash(code && formatAcGroupText(String(code)))

const hasParts = (parts: unknown, count: number): parts is unknown[] =>
  Array.isArray(parts) && parts.length >= count && parts.slice(0, count).every(part => part != null)

/** [2024, 3, 5] as it comes, in no other time zone: "2024-3-5". */
export const dayText = (parts: unknown) => (hasParts(parts, 3) ? parts.slice(0, 3).join('-') : '-')

/** Likewise with the time of day: "2024-3-5 09:07:00". */
export function momentText(parts: unknown) {
  if (!hasParts(parts, 6)) return '-'
  const time = parts.slice(3, 6).map(part => String(part).padStart(2, '0'))
  return `${dayText(parts)} ${time.join(':')}`
}

/** A column of an export that holds one field of the rows. */
export const column = <Row>(title: string, field: keyof Row, kind?: ReportValueKind): CsvColumn<Row> => [
  title,
  row => renderReportData(row[field], kind),
]

export const fromTo = (first: unknown, second: unknown) => `${text(first)} -> ${text(second)}`
