import { alice, type Stop } from './stop'

const symbol = 'EURUSD-'

export const trading: Stop[] = [
  { name: 'TRADE_BTM_TAB', user: alice },
  { name: 'POSITION_BTM_TAB', user: alice },
  { name: 'SYMBOL_SEARCH', user: alice },
  { name: 'TRADE_DETAIL', user: alice, params: { symbol } },
  { name: 'PLACE_ORDER', user: alice, params: { symbol, orderType: 'limit' } },
  { name: 'CHART_SETTINGS', user: alice },
]
