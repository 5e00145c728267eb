import { getPriceJumpingColorStyle, getPriceStyle, getTradeButtonColorStyle } from './price'

const red = '#E30E18'
const green = '#18A93E'

test('the up colour follows the candle colour mode, red unless green is chosen', () => {
  expect(getPriceStyle('GREEN_UP_RED_DOWN')).toMatchObject({ highColor: green, lowColor: red })
  for (const mode of ['RED_UP_GREEN_DOWN', 'something else', undefined])
    expect(getPriceStyle(mode)).toMatchObject({ highColor: red, lowColor: green, lowColorBarChart: '#5EC378' })
  expect(getTradeButtonColorStyle('ask')).toEqual({ color: '#FFFFFF', backgroundColor: red })
  expect(getTradeButtonColorStyle('bid')).toEqual({ color: '#FFFFFF', backgroundColor: green })
  expect(getTradeButtonColorStyle('ask', 'GREEN_UP_RED_DOWN').backgroundColor).toBe(green)
})

const prevStyle = { priceColor: green, color: 'white', backgroundColor: green }
test.each([
  {
    move: 'up, tinted',
    change: { isDark: true, price: 2, prevPrice: 1, candleDisplayMode: 'GREEN_UP_RED_DOWN' },
    style: { priceColor: green, color: green, backgroundColor: 'rgba(24, 169, 62, 0.2)' },
  },
  {
    move: 'down, tinted',
    change: { isDark: true, price: 1, prevPrice: 2, candleDisplayMode: 'GREEN_UP_RED_DOWN' },
    style: { priceColor: red, color: red, backgroundColor: 'rgba(227, 14, 24, 0.2)' },
  },
  {
    move: 'up, solid, default mode',
    change: { isDark: false, isSolidColor: true, price: 2, prevPrice: 1 },
    style: { priceColor: red, color: 'white', backgroundColor: red },
  },
  {
    move: 'none: the badge stays, the plain price turns neutral',
    change: { isDark: false, price: 2, prevPrice: 2, prevStyle },
    style: { priceColor: 'black', color: 'white', backgroundColor: green },
  },
  {
    move: 'the first quote',
    change: { isDark: true, price: 2, prevPrice: 0 },
    style: { priceColor: 'white', color: 'white', backgroundColor: undefined },
  },
])('a price cell after a move: $move', ({ change, style }) => {
  expect(getPriceJumpingColorStyle(change)).toEqual(style)
})
