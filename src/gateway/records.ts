// What the gateway's records are made of. Whoever shows them or reckons with them can rely on their types: where a value
// is missing or of another kind, there stands what says "nothing".
import { isNumber, isRecord, isText } from '@/core/util/is'
import type { SymbolQuote, TradeOrder, TradingAccountSummary } from './protocol'

type Row = Record<string, unknown>
export const recordsOf = <T = Row>(data: unknown) => (Array.isArray(data) ? data.filter(isRecord) : []) as T[]

/** A number may come as a text. */
function numberIn(value: unknown) {
  const number = isText(value) && value ? Number(value) : value
  return isNumber(number) ? number : undefined
}
const always = (row: Row, names: string[]) => Object.fromEntries(names.map(name => [name, numberIn(row[name]) ?? 0]))
const ifGiven = (row: Row, names: string[]) =>
  Object.fromEntries(names.filter(name => name in row).map(name => [name, numberIn(row[name])]))

/** An order without ticket or command is none: nobody could close or change it. */
export const ordersOf = (data: unknown) =>
  recordsOf(data)
    .filter(({ orderId, cmd }) => (isNumber(orderId) || (isText(orderId) && orderId)) && isNumber(cmd))
    .map(row => ({
      ...row,
      ...always(row, ['openPrice', 'roundLot', 'sl', 'tp', 'commission', 'swap', 'profit']),
      ...ifGiven(row, ['initialMargin', 'pnl']),
      symbol: isText(row.symbol) ? row.symbol : '',
      openTimeStr: (isText(row.openTimeStr) && row.openTimeStr) || '-', // an empty time would be shown as now
    })) as TradeOrder[]

export const summariesOf = (data: unknown) =>
  recordsOf(data).map(row => ({
    ...row,
    ...always(row, ['balance', 'credit']),
    ...ifGiven(row, ['margin', 'marginLevel', 'equity', 'freeMargin']),
  })) as TradingAccountSummary[]

const contract = ['digits', 'point', 'lotMin', 'lotMax', 'lotStep', 'contractSize']
const extras = ['spreadDiff', 'profileMode', 'initialMargin', 'maintenanceMargin', 'hedgeMargin', 'limitStopLevel']

/** The symbols that can show. One whose contract can't be read isn't traded. */
export const symbolsOf = (data: unknown) =>
  recordsOf(data)
    .filter(({ symbol, canShow }) => isText(symbol) && canShow)
    .map(row => {
      const numbers = always(row, contract)
      const isReadable = contract.every(name => name === 'digits' || Number(numbers[name]) > 0)
      const digits = Math.min(Math.max(Math.round(numbers.digits ?? 0), 0), 10)
      return {
        ...row,
        ...numbers,
        ...always(row, [...extras, 'freezeLevel']),
        ...ifGiven(row, ['bid', 'ask', 'high', 'low']),
        digits,
        canTrade: !!row.canTrade && isReadable,
      }
    }) as Partial<SymbolQuote>[]
