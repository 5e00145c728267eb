import { colors } from '@/core/palette'

const { green, primaryColor: red } = colors

/** Which colour marks a rising price. Any other value counts as "RED_UP_GREEN_DOWN". */
export type CandleDisplayMode = 'RED_UP_GREEN_DOWN' | 'GREEN_UP_RED_DOWN' | (string & {})

/** The colours of one price cell. */
export type PriceMoveStyle = {
  /** For the price as plain text. */
  priceColor: string
  /** For the text inside the badge. */
  color: string
  /** The badge; absent when there is none. */
  backgroundColor?: string
}

const isGreenUp = (mode?: CandleDisplayMode) => mode === 'GREEN_UP_RED_DOWN'

type Shades = { plain: string; faint: string; bar: string }
const greenShades: Shades = { plain: green, faint: '#18A93E63', bar: '#5EC378' }
const redShades: Shades = { plain: red, faint: '#E30E1863', bar: '#EC575E' }

const priceStyle = (high: Shades, low: Shades) => ({
  highColor: high.plain,
  highColor39Opacity: high.faint,
  highColorBarChart: high.bar,
  lowColor: low.plain,
  lowColor39Opacity: low.faint,
  lowColorBarChart: low.bar,
})
const greenUp = priceStyle(greenShades, redShades)
const redUp = priceStyle(redShades, greenShades)

/** The colours of rising and falling prices, for texts, areas and bars. */
export const getPriceStyle = (mode?: CandleDisplayMode) => (isGreenUp(mode) ? greenUp : redUp)

/** A buy button has the up colour, a sell button ("bid") the down colour. */
export function getTradeButtonColorStyle(side: 'ask' | 'bid', mode?: CandleDisplayMode) {
  const { highColor, lowColor } = getPriceStyle(mode)
  return { color: '#FFFFFF', backgroundColor: side === 'ask' ? highColor : lowColor }
}

/**
 * The colours of a price cell after a change of its price. A price that stands still keeps the badge of its last move,
 * so the caller passes the cell's present style as `prevStyle`.
 */
export function getPriceJumpingColorStyle(change: {
  isDark: boolean
  /** A solid badge instead of a light tint. */
  isSolidColor?: boolean
  price?: number
  prevPrice?: number
  candleDisplayMode?: CandleDisplayMode
  prevStyle?: Partial<PriceMoveStyle>
}): PriceMoveStyle {
  const { isDark, isSolidColor, price, prevPrice, candleDisplayMode, prevStyle } = change
  if (!price || !prevPrice || price === prevPrice) {
    const text = isDark ? 'white' : 'black'
    return { priceColor: text, color: prevStyle?.color || text, backgroundColor: prevStyle?.backgroundColor }
  }
  const isGreen = price > prevPrice === isGreenUp(candleDisplayMode)
  const plain = isGreen ? green : red
  if (isSolidColor) return { priceColor: plain, color: 'white', backgroundColor: plain }
  const tints = isGreen ? ['rgba(24, 169, 62, 0.2)', '#e4f4e9'] : ['rgba(227, 14, 24, 0.2)', '#fbe4e5']
  return { priceColor: plain, color: plain, backgroundColor: tints[isDark ? 0 : 1] }
}
