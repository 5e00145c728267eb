/*
 * Lists the trading screens, opened as one client. Positions, pending orders and closed trades are
 * taken from the book of account 210001 when a stop is opened, so their ids match the sandbox.
 */
import { alice, type Read, type Stop } from './stop'

const symbol = 'EURUSD-'

type Order = { symbol: string; orderId: number }
/**
 * Takes the list's name first and returns the function that a stop needs. The list must not be
 * empty: destructuring a missing first order throws.
 */
const firstOf = (list: 'positions' | 'pending') => async (read: Read) => {
  const [{ symbol, orderId }] = (await read<Record<typeof list, [Order]>>('/sandbox/gateway/book/210001'))[list]
  return { symbol, orderId }
}

type Closed = Order &
  Record<'cmd' | 'roundLot' | 'swap' | 'openTime' | 'openPrice' | 'closePrice' | 'profit' | 'commission', number>
/**
 * Turns the first closed trade of the book into the record that the history screen takes.
 * `orderId` becomes `ticket`, `roundLot` becomes `volume` and `swap` becomes `swaps`; the other
 * fields pass unchanged.
 */
async function lastTrade(read: Read) {
  const [{ orderId, cmd, roundLot, swap, ...trade }] = (
    await read<{ closed: [Closed] }>('/sandbox/gateway/book/210001')
  ).closed
  // `cmd` is a number in the book and a letter on the screen: 0 gives `B`, anything else `S`.
  return { data: { ...trade, ticket: orderId, cmd: cmd ? 'S' : 'B', volume: roundLot, swaps: swap } }
}

export const trading: Stop[] = [
  { name: 'TRADE_BTM_TAB', user: alice },
  { name: 'POSITION_BTM_TAB', user: alice },
  { name: 'SYMBOL_SEARCH', user: alice },
  { name: 'TRADE_DETAIL', user: alice, params: { symbol } },
  { name: 'PLACE_ORDER', user: alice, params: { symbol, orderType: 'limit' } },
  { name: 'TRADE_DETAIL_LANDSCAPE', user: alice, params: { symbol, isLandscapeModeOn: true } },
  { name: 'OPEN_POSITION_DETAIL', user: alice, params: firstOf('positions') },
  { name: 'ORDER_DETAIL', user: alice, params: firstOf('pending') },
  { name: 'TRADE_HISTORY_DETAIL', user: alice, params: lastTrade },
  { name: 'ASSET_DETAILS', user: alice },
  { name: 'SETTING_ORDER_STYLING_TNC', user: alice },
  { name: 'CHART_SETTINGS', user: alice },
  { name: 'INDICATOR_LIST', user: alice },
  { name: 'ADD_INDICATOR', user: alice },
  { name: 'TREND_LINE_HISTORY', user: alice },
]
