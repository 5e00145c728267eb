import { StyleSheet } from 'react-native'
import { appContentStore, authStore, systemContextStore, tradeRelatedStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, storeData } from '@/core/storage'
import { openPositionStore } from '@/gateway'
import { act, fillSymbols, openRoute, press, pushQuote, renderScreen, screen } from '@/testing'
import { TradePage } from './TradePage'

const open = async (favourites: string[] = []) => {
  await storeData(ASYNC_STORAGE_KEY.FAV_SYMBOL, JSON.stringify(favourites))
  authStore.setState({ accessToken: 'token' })
  appContentStore.setState({ SymbolName: names })
  renderScreen('TRADE_BTM_TAB', TradePage, undefined, ['TRADE_DETAIL'])
  await wait(10)
}
const wait = (ms: number) => act(async () => void (await new Promise(done => setTimeout(done, ms))))
const quote = (symbol: string, values: Parameters<typeof pushQuote>[1]) => act(async () => pushQuote(symbol, values))
const colourOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style).color
const names = { 'EURUSD-': 'Euro', 'USDJPY-': 'Yen', 'GBPUSD-': 'Pound', 'XAUUSD.ecn': 'Gold' }
const rows = () => screen.getAllByText(/^(EURUSD|USDJPY|GBPUSD|XAUUSD\.ECN)$/).map(({ props }) => props.children)

test.each([
  { favourites: ['EURUSD-'], prices: ['EURUSD-', 'USDJPY-'], shown: ['EURUSD'] },
  { favourites: ['GBPUSD-'], prices: ['EURUSD-', 'USDJPY-'], shown: ['EURUSD', 'USDJPY'] },
  { favourites: [], prices: ['USDJPY-'], shown: ['USDJPY'] },
])(
  'opens with the favourites $favourites if one has a price, else with forex',
  async ({ favourites, prices, shown }) => {
    fillSymbols({ symbol: 'EURUSD-' }, { symbol: 'USDJPY-' }, { symbol: 'GBPUSD-' })
    await open(favourites)
    expect(screen.queryByRole('button', { name: 'Forex' })).toBeNull()
    for (const symbol of prices) await quote(symbol, { bid: 1.1 })
    await wait(10)
    expect(rows()).toEqual(shown)
  },
)

test('a row shows name, change, prices and spread, and colours what has moved', async () => {
  appContentStore.setState({ filterSymbols: ['GBPUSD-'] })
  tradeRelatedStore.setState({ YSTPrice: { 'EURUSD-': { bid: 1.08, ask: 1.08 } } })
  openPositionStore.setState({ data: [{ symbol: 'EURUSD-' }, { symbol: 'EURUSD-' }] as never })
  await quote('EURUSD-', { bid: 1.085, ask: 1.08512 })
  await quote('GBPUSD-', { bid: 1.2 })
  await quote('XAUUSD.ecn', { bid: 2031.4, ask: 2032.45, digits: 2, category: 'B' })
  await open()
  expect(rows()).toEqual(['EURUSD'])
  for (const text of ['2', '12', '+0.47%', '1.08500', '1.08512']) expect(screen.getByText(text)).toBeTruthy()
  expect(colourOf('1.08500')).toBe('black')
  await quote('EURUSD-', { bid: 1.086, ask: 1.08512 })
  await quote('EURUSD-', { bid: 1.086, ask: 1.08612 })
  await quote('EURUSD-', { bid: 1.086, ask: 1.08512 })
  expect([colourOf('1.08600'), colourOf('1.08512')]).toEqual(['#E30E18', '#18A93E'])

  await press('Commodities')
  await wait(10)
  for (const text of ['Gold', 'XAUUSD.ECN', '105', '2031.40']) expect(screen.getByText(text)).toBeTruthy()
  await press(/^Gold/)
  expect(openRoute()).toMatchObject({
    name: 'TRADE_DETAIL',
    params: { symbol: 'XAUUSD.ecn', isLandscapeModeOn: false },
  })
})

test('during a review neither indices nor shares are there', async () => {
  await quote('EURUSD-', { bid: 1.085 })
  await open()
  const tabs = () => ['Indices', 'US Stocks'].filter(name => screen.queryByRole('button', { name }))
  expect(tabs()).toEqual(['Indices', 'US Stocks'])
  await act(async () => systemContextStore.setState({ kvfr: true }))
  expect(tabs()).toEqual([])
})
