import type { Chart } from 'klinecharts'

const paneId = 'candle_pane'
/** In pixels: a line of the legend, one of its letters on average, and the marker of the highest price. */
const [LINE, LETTER, MARKER] = [11, 6, 20]
const noLegend = { name: '', calcParamsText: '', features: [], legends: [] }
const TIME = '2026-01-01 00:00'.length

/**
 * Gives the function that keeps the prices, and so the marker of the highest, below the legend. In a low pane the prices
 * come first: the indicators drawn over them go without their lines.
 */
export function legendRoom(chart: Chart, rows: unknown[]) {
  let last = 0
  let shown = ''
  return () => {
    const { width = 0, height = 0 } = chart.getSize(paneId, 'main') ?? {}
    if (!width || !height) return
    const price = chart.getDataList().at(-1)?.close.toFixed(chart.getSymbol()?.pricePrecision).length ?? 7
    const linesOf = (letters: number) => Math.ceil((letters * LETTER) / width)
    const indicators = chart.getIndicators({ paneId })
    const own = linesOf(TIME + (rows.length - 1) * (price + 3))
    const all = indicators.reduce((sum, { figures }) => sum + linesOf(10 + figures.length * (price + 6)), own)
    const roomFor = (lines: number) => 6 + lines * LINE + MARKER
    const isLow = roomFor(all) > height / 2
    const showing = [isLow, ...indicators.map(({ name }) => name)].join()
    if (showing !== shown)
      for (const { name } of indicators)
        chart.overrideIndicator({ name, paneId, createTooltipDataSource: isLow ? () => noLegend : null })
    shown = showing
    const needed = Math.min(height / 2, isLow ? roomFor(own) - MARKER : roomFor(all))
    // The library takes both gaps as shares of the prices' own range, and from 1 on as pixels.
    const top = Math.max(0.2, Math.min(0.99, (1.1 * needed) / (height - needed)))
    if (top !== last) chart.overrideYAxis({ paneId, gap: { top, bottom: 0.1 } })
    last = top
  }
}
