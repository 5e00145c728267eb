/*
 * Renders the search screen with stored favourites and a handful of symbols, then types, changes
 * tabs, clears a star and opens a row. Rows are recognised by the labels of their stars, so the
 * tests compare plain lists of symbols in the order shown.
 */
import { appContentStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, getData, storeData } from '@/core/storage'
import { act, fillSymbols, fireEvent, openRoute, press, renderScreen, screen } from '@/testing'
import { SymbolSearch } from './SymbolSearch'

const { FAV_SYMBOL } = ASYNC_STORAGE_KEY
const stars = () =>
  screen.queryAllByRole('checkbox').map(star => star.props.accessibilityLabel.replace('Favorites ', ''))
const type = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Enter Trading Instrument Name'), text)
/** The lists fill up a moment later. */
const settle = () => act(async () => void (await new Promise(done => setTimeout(done, 60))))
const star = (symbol: string) =>
  act(async () => {
    await fireEvent.press(screen.getByRole('checkbox', { name: `Favorites ${symbol}` }))
  })

// Names, symbols and stored favourites must be in place before rendering, because the screen reads
// the favourites when it mounts. The set covers the edge cases: a hidden favourite, a symbol that
// can't be traded, one without a name and one of another category.
beforeEach(async () => {
  appContentStore.setState({ SymbolName: { 'EURUSD-': 'Euro / US Dollar', 'XAU.': 'Gold (spot)' } })
  fillSymbols(
    { symbol: 'EURUSD-' },
    { symbol: 'USDX' },
    { symbol: 'XAU.', canTrade: false },
    { symbol: 'NEURO' },
    { symbol: 'US30', category: 'I' },
  )
  await storeData(FAV_SYMBOL, '["USDX","XAU.","EURUSD-"]')
  renderScreen('SYMBOL_SEARCH', SymbolSearch, undefined, ['TRADE_DETAIL'])
  await settle()
})

test('finds symbols by code or name, each character as it is', async () => {
  // The stored order is XAU. before EURUSD-, but the rows follow the account's symbols, and USDX
  // is left out.
  expect(stars()).toEqual(['EURUSD-', 'XAU.'])
  await press('Forex')
  await settle()
  // "(SP" and "." would mean something else in a regular expression. "eur" finds NEURO by its code
  // alone, as it has no name.
  for (const [text, found] of [
    ['', ['EURUSD-', 'XAU.', 'NEURO']],
    ['eur', ['EURUSD-', 'NEURO']],
    ['(SP', ['XAU.']],
    ['.', ['XAU.']],
    ['usdx', []],
  ] as const) {
    type(text)
    await settle()
    expect(stars()).toEqual(found)
  }
})

test('a cleared star takes its row along; an opened symbol stands above the tabs', async () => {
  await star('XAU.')
  expect(stars()).toEqual(['EURUSD-'])
  // USDX stays stored although no row shows it: clearing one star leaves the rest untouched.
  expect(await getData(FAV_SYMBOL)).toBe('["USDX","EURUSD-"]')
  await press(/Euro/)
  expect(openRoute()).toMatchObject({ name: 'TRADE_DETAIL', params: { symbol: 'EURUSD-' } })
})
