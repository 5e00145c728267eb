// A provider's history on its way into the charts.
import dayjs from 'dayjs'
import type { ProviderHistoryPoint } from '@/core/api/useCopyTrade'
import { getMomentLocaleString } from '@/core/util/locale'
import { held } from '../../axes'

const MOST_POINTS = 300

/** What is no number is compared as it is. */
const tenthsOf = (value: unknown) => (Number.isNaN(Number(value)) ? value : Number(value).toFixed(1))

/** Thins a long series: of a run of points whose returns agree to one decimal the first stays, and both ends do. */
export function reduceHistoryChart(points: ProviderHistoryPoint[]) {
  const last = points.at(-1)
  if (!last || points.length <= MOST_POINTS) return points
  const kept = points.filter(({ rt }, i) => i === 0 || tenthsOf(rt) !== tenthsOf(points[i - 1]?.rt))
  if (!kept.some(({ id }) => id === last.id)) kept.push(last)
  const keyOf = ({ sp }: ProviderHistoryPoint) => String(sp ?? '')
  kept.sort((a, b) => Number(keyOf(a) > keyOf(b)) - Number(keyOf(a) < keyOf(b)))
  return kept.filter(({ id }, i) => i === 0 || id !== kept[i - 1]?.id)
}

const between = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most))

export function getEvenIndices(count: number, wanted: number) {
  if (count < 2) return count ? [0] : []
  const steps = between(wanted, 2, count) - 1
  return Array.from({ length: steps + 1 }, (_, i) => Math.round((i * (count - 1)) / steps))
}

/** The dates under an area chart, by point. They are spread evenly in time between its ends, wherever their points lie. */
export function dateLabels(points: readonly ProviderHistoryPoint[], width: number, locale: string) {
  const labels: (string | undefined)[] = points.map(() => undefined)
  const [first, last] = [dayjs(points[0]?.tp ?? null), dayjs(points.at(-1)?.tp ?? null)]
  const isShort = Math.abs(last.diff(first, 'month', true)) <= 6
  const [format, room] = isShort ? ['DDMMMM', 72] : first.isSame(last, 'year') ? ['MMMM', 52] : ['YYYY', 36]
  const wanted = between(Math.floor(Math.max(width + 18, 200) / room), 2, 8)
  const indices = getEvenIndices(points.length, wanted)
  for (const [j, index] of indices.entries()) {
    const time = first.add((last.diff(first) * j) / (indices.length - 1 || 1), 'millisecond')
    labels[index] = getMomentLocaleString(time, locale, format)
  }
  return labels
}

/** The leverage in use, labelled where a month begins. One or two bars get three empty ones for company. */
export function leverageBars(points: readonly ProviderHistoryPoint[], locale: string) {
  const bars = points.map(({ tp, ul }, i) => {
    const time = dayjs(tp ?? null)
    const isNewMonth = i === 0 || !time.isSame(points[i - 1]?.tp, 'month')
    return { value: held(ul), label: isNewMonth ? getMomentLocaleString(time, locale, 'MMMM') : undefined }
  })
  const empty = { value: 0, label: undefined }
  return bars.length === 1 || bars.length === 2 ? [...bars, empty, empty, empty] : bars
}
