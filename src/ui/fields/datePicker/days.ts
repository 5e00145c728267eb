/** A calendar day while it is being put together: each part may still be missing. */
export type Day = { year?: number; month?: number; day?: number }

const two = (part: number) => String(part).padStart(2, '0')
const daysIn = (year: number, month: number) => new Date(year, month, 0).getDate()

export const isReal = ({ year, month, day }: Day): boolean =>
  !!year && !!month && !!day && month <= 12 && day <= daysIn(year, month)

/** "YYYY-MM-DD", or nothing for a day that the calendar doesn't have. */
export const textOf = (day: Day) => (isReal(day) ? `${day.year}-${two(day.month ?? 0)}-${two(day.day ?? 0)}` : '')

/** The phone's own calendar day at an instant. */
export function dayOf(instant?: string): Day {
  const date = new Date(instant ?? '')
  if (Number.isNaN(date.getTime())) return {}
  return { year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() }
}

/** Puts in one part. Where the day doesn't exist in its new month, it becomes the first. */
export function withPart(day: Day, part: Day): Day {
  const next = { ...day, ...part }
  return isReal(next) ? next : { ...next, day: 1 }
}

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i)
export const years = () => range(1900, new Date().getFullYear())
export const months = range(1, 12)
export const daysOf = ({ year, month }: Day) => range(1, year && month ? daysIn(year, month) : 31)

/** The first and the last millisecond of a day on the phone's clock. */
export const startOf = (day: Day) =>
  isReal(day) ? new Date(day.year ?? 0, (day.month ?? 1) - 1, day.day).toISOString() : undefined
export const endOf = (day: Day) =>
  isReal(day) ? new Date(day.year ?? 0, (day.month ?? 1) - 1, day.day, 23, 59, 59, 999).toISOString() : undefined
