import { labelled } from '@/i18n'
import { type Axis, drawable } from './axis'

/** Nobody listens to more. */
const MOST_TOLD = 24

type Told = { legend?: string; values: readonly number[] }

type Chart = { title?: string; axis: Axis }

/** What screen readers say of a chart: its values by name, as the axis shows them. Of many, those that are named below it. */
export function toldOf(series: readonly Told[], labels: readonly (string | undefined)[], { title, axis }: Chart) {
  const count = Math.max(0, ...series.map(({ values }) => values.length))
  const all = Array.from({ length: count }, (_, i) => i)
  const named = count > MOST_TOLD ? all.filter(i => labels[i]) : all
  const every = Math.ceil(named.length / MOST_TOLD)
  const told = named.filter((_, i) => i % every === 0)
  const lines = series.map(({ legend, values }) => {
    const figures = told.map(i => {
      const figure = axis.labelOf(drawable(values[i] ?? 0))
      return labels[i] ? `${labels[i]} ${figure}` : figure
    })
    return legend ? labelled(legend, figures.join(', ')) : figures.join(', ')
  })
  return [title, ...lines].filter(Boolean).join('. ')
}
