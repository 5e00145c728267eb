// The popular products of the home tab.
import { backEnd, must, route } from '../../router'
import { allInstruments } from '../../world/market'
import { trend } from '../../world/pictures'

/** Keys as different trading servers write them; the last has more products than the app shows. */
const popular = {
  XAUUSD: 3,
  'EURUSD-': 2,
  USOil: 2,
  NAS100_S: 1,
  'GBPUSD.x': 1,
  XAGUSD: 1,
  'USDJPY-': 0,
  US30: 0,
  TSLA: 1,
  UKOil: 0,
}
backEnd('GET /app/app-api/content/hot-products', () =>
  Object.fromEntries(
    Object.entries(popular).map(([key, index]) => {
      const base = key.split(/[._-]/)[0]
      const picture = (colour: string) => `/app/app-api/files/trend/${base}-${colour}.svg`
      return [key, [{ 'img-green': picture('green'), 'img-red': picture('red'), 'hot-index': index }]]
    }),
  ),
)
route('GET /app/app-api/files/trend/:file', ({ params }) => {
  const [base, colour] = (params.file ?? '').replace('.svg', '').split('-')
  const found = allInstruments().find(({ symbol }) => symbol.startsWith(base ?? '?'))
  must(found, `no trend picture ${params.file}`)
  return trend(found.symbol, colour === 'red' ? '#E30E18' : '#18A93E')
})
