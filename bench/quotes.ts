import { measurePage } from './pages/open'
import { median, type Row, ratioRow } from './row'

/** What a quote costs on its way to the stores. */
export async function measureQuotes() {
  const times = await measurePage<[app: number, bare: number][]>('quotes.ts')
  return [
    ratioRow({
      what: 'a quote from the socket to the stores, 100 symbols',
      value: median(times.map(([app]) => app)),
      floor: median(times.map(([, bare]) => bare)),
      unit: 'µs',
      atMost: 1.5,
    }),
  ]
}

/** What a quote redraws. React tells it only in development. */
export async function measureRows(): Promise<Row[]> {
  const drawn = await measurePage<string[]>('rows.tsx', 'development')
  return [
    {
      what: 'rows that one quote redraws, 100 on the screen',
      measured: `${drawn.length} rows`,
      against: '2 rows',
      ratio: drawn.length / 2,
      goal: 'those that show it',
      isMet: drawn.length === 2 && drawn.every(symbol => symbol === 'SYM0USD-'),
    },
  ]
}
