import type { KLineData, Period } from 'klinecharts'
import { isRecord } from '@/core/util/is'

const isNumber = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value)

/** A bar or tick as the chart library wants it; nothing when it has no time or price. */
export function toBar(point: unknown): KLineData | undefined {
  if (!isRecord(point)) return undefined
  const { timestamp, open, high, low, close } = point
  if (!isNumber(timestamp) || !isNumber(close)) return undefined
  const [o, h, l] = [open, high, low].map(price => (isNumber(price) ? price : close)) as [number, number, number]
  return { timestamp, open: o, high: h, low: l, close }
}

/** In order of time and with one bar for each moment, the one sent last: the library draws nothing sensible otherwise. */
export function toBars(points: unknown[]) {
  const bars = new Map<number, KLineData>()
  for (const point of points) {
    const bar = toBar(point)
    if (bar) bars.set(bar.timestamp, bar)
  }
  return [...bars.values()].sort((a, b) => a.timestamp - b.timestamp)
}

const units: [Period['type'], number][] = [
  ['month', 2_592_000_000],
  ['week', 604_800_000],
  ['day', 86_400_000],
  ['hour', 3_600_000],
  ['minute', 60_000],
  ['second', 1000],
]

/** A bar's length in milliseconds as the library counts it. */
export function toPeriod(ms: unknown): Period {
  const unit = isNumber(ms) && ms > 0 ? units.find(([, length]) => ms % length === 0) : undefined
  return unit ? { type: unit[0], span: (ms as number) / unit[1] } : { type: 'minute', span: 1 }
}

/**
 * The name of a day, week or month. It begins at the trading server's midnight, when much of the world still writes the
 * date before: the date at its first noon is the server's own. `template`: "YYYY-MM-DD" or "YYYY-MM", a time is left out.
 */
export const toDate = (timestamp: number, template: string) =>
  new Date(timestamp + 43_200_000).toISOString().slice(0, template.split(' ')[0]?.length)
