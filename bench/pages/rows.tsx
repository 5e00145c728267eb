// 100 rows of the market's list, two of them with the same symbol, and one quote.
import { Profiler } from 'react'
import { AppRegistry, View } from 'react-native'
import { applyQuote, fillSymbols } from '@/gateway/quotes'
import { ProductRow } from '@/trading/tradePage/ProductRow'

const rows = Array.from({ length: 100 }, (_, i) => `SYM${i % 99}USD-`)
const drawn: string[] = []
const open = () => {}
const List = () => (
  <View>
    {rows.map((symbol, i) => (
      <Profiler key={i} id={symbol} onRender={id => drawn.push(id)}>
        <ProductRow symbol={symbol} onOpen={open} />
      </Profiler>
    ))}
  </View>
)
const quote = (symbol: string, bid: number) => applyQuote({ symbol, bid, ask: bid + 0.0001, msgTime: Date.now() })
const drawing = () => new Promise(done => setTimeout(done, 500))

/** The symbols of the rows that a quote for the first one redraws. */
async function measure() {
  fillSymbols(rows.map(symbol => ({ symbol, canShow: true, canTrade: true, digits: 5, point: 0.00001 })))
  for (const symbol of rows) quote(symbol, 1)
  AppRegistry.registerComponent('List', () => List)
  AppRegistry.runApplication('List', { rootTag: document.getElementById('root') })
  await drawing()
  const first = drawn.splice(0)
  if (rows.some(symbol => !first.includes(symbol))) throw new Error('not every row was drawn')
  quote('SYM0USD-', 1.1)
  await drawing()
  return drawn
}
Object.assign(globalThis, { measure })
