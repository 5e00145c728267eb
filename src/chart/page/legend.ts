import type { Chart } from 'klinecharts'

const paneId = 'candle_pane'
/** In pixels: a line of the legend, one of its letters on average, and the marker of the highest price. */
const [LINE, LETTER, MARKER] = [11, 6, 20]
const TIME = '2026-01-01 00:00'.length

/** Gives the function that keeps the prices, and so the marker of the highest, below the legend. */
export function legendRoom(chart: Chart, rows: unknown[]) {
  let last = 0
  return () => {
    const { width = 0, height = 0 } = chart.getSize(paneId, 'main') ?? {}
    if (!width || !height) return
    const price = chart.getDataList().at(-1)?.close.toFixed(chart.getSymbol()?.pricePrecision).length ?? 7
    const linesOf = (letters: number) => Math.ceil((letters * LETTER) / width)
    const lines = chart
      .getIndicators({ paneId })
      .reduce(
        (sum, { figures }) => sum + linesOf(10 + figures.length * (price + 6)),
        linesOf(TIME + (rows.length - 1) * (price + 3)),
      )
    const needed = Math.min(height / 2, 6 + lines * LINE + MARKER)
    // The library takes both gaps as shares of the prices' own range, and from 1 on as pixels.
    const top = Math.max(0.2, Math.min(0.99, (1.1 * needed) / (height - needed)))
    if (top !== last) chart.overrideYAxis({ paneId, gap: { top, bottom: 0.1 } })
    last = top
  }
}
