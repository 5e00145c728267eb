import dayjs from 'dayjs'
import { getMomentLocaleString } from '@/core/util/locale'

export type MonthlyValue = { time: string; value: number }

const LEAST_MONTHS = 6

/** Read from its digits: as an instant, the first of a month lies in the month before wherever it is still evening. */
export function monthOf(time?: string) {
  const [, year, month] = /^(\d{4})-(\d\d)/.exec(time ?? '') ?? []
  return dayjs(year && month ? new Date(Number(year), Number(month) - 1, 1) : Number.NaN)
}

/** "March"; empty for a text that is no month. */
export const monthName = (time: string | undefined, locale: string) =>
  getMomentLocaleString(monthOf(time), locale, 'MMMM')

/** A history with months of 0 in front, until there are six. Gaps inside it stay. */
export function fillToSixMonths(
  history: readonly MonthlyValue[] | null | undefined,
  emptyEndsWith: 'lastMonth' | 'thisMonth',
): MonthlyValue[] {
  const given = history ?? []
  const missing = Math.max(0, LEAST_MONTHS - given.length)
  const first = monthOf(given[0]?.time)
  const thisMonth = dayjs().startOf('month')
  const next = first.isValid() ? first : thisMonth.add(emptyEndsWith === 'thisMonth' ? 1 : 0, 'month')
  const front = Array.from({ length: missing }, (_, i) => next.subtract(missing - i, 'month').format('YYYY-MM'))
  return [...front.map(time => ({ time, value: 0 })), ...given]
}
