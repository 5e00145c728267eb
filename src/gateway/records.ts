// What the gateway's records are made of. Whoever shows them or reckons with them can rely on their types: where a value
// is missing or of another kind, there stands what says "nothing".
import { isNumber, isRecord, isText } from '@/core/util/is'
import { numbers, partial, texts } from '@/core/util/shape'
import { numberIn } from '@/core/util/typed'
import type { SymbolQuote, TradeOrder, TradingAccountSummary } from './protocol'

type Row = Record<string, unknown>
export const recordsOf = <T = Row>(data: unknown) => (Array.isArray(data) ? data.filter(isRecord) : []) as T[]

/** These are numbers always. */
const amounts = (row: Row, names: string[]) => Object.fromEntries(names.map(name => [name, numberIn(row[name]) ?? 0]))

/** These may be missing. */
const orderIn = partial(numbers('initialMargin', 'pnl'))
const summaryIn = partial(numbers('margin', 'marginLevel'))
const symbolIn = partial({
  ...texts('currency', 'marginCurrency', 'category'),
  ...numbers('bid', 'ask', 'high', 'low'),
})

/** An order without ticket or command is none: nobody could close or change it. */
export const ordersOf = (data: unknown) =>
  recordsOf(data)
    .map(row => ({ ...row, cmd: numberIn(row.cmd) }) as Row)
    .filter(({ orderId, cmd }) => (isNumber(orderId) || (isText(orderId) && orderId)) && cmd !== undefined)
    .map(row => ({
      ...(orderIn(row) as TradeOrder),
      ...amounts(row, ['openPrice', 'roundLot', 'sl', 'tp', 'commission', 'swap', 'profit']),
      symbol: isText(row.symbol) ? row.symbol : '',
      openTimeStr: (isText(row.openTimeStr) && row.openTimeStr) || '-', // an empty time would be shown as now
    }))

export const summariesOf = (data: unknown) =>
  recordsOf(data).map(row => ({
    ...(summaryIn(row) as TradingAccountSummary),
    ...amounts(row, ['balance', 'credit']),
  }))

/** Without these no order can be worked out. Any other number of a contract may be 0. */
const needed = ['point', 'lotMax', 'contractSize']
const contract = [...needed, 'digits', 'lotMin', 'lotStep']
const extras = ['spreadDiff', 'profileMode', 'initialMargin', 'maintenanceMargin', 'hedgeMargin', 'limitStopLevel']

/** The symbols that can show. One whose contract can't be read isn't traded. */
export const symbolsOf = (data: unknown) =>
  recordsOf(data)
    .filter(({ symbol, canShow }) => isText(symbol) && symbol && canShow)
    .map(row => {
      const figures = amounts(row, contract)
      const isReadable = needed.every(name => Number(figures[name]) > 0)
      return {
        ...(symbolIn(row) as Partial<SymbolQuote>),
        ...amounts(row, [...extras, 'freezeLevel']),
        ...figures,
        digits: Math.min(Math.max(Math.round(figures.digits ?? 0), 0), 10),
        canTrade: !!row.canTrade && isReadable,
      }
    })
