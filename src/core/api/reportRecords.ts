// How the rows and totals of an IB's reports are read.
import { entries, moments, numbers, partial, type Read, texts } from '@/core/util/shape'
import type { Identity } from './everyRow'

const balances = {
  ...numbers('openBalance', 'deposit', 'withdrawal', 'adjustment', 'profit'),
  ...numbers('currBalance', 'credit', 'equity', 'margin', 'marginFree'),
}
const flowTotals = numbers('depositTotal', 'withdrawalTotal', 'adjustmentTotal', 'transferTotal')
/** Its ticket, and whose it is. */
const teamRow = { ...entries('ref'), ...texts('cltCode', 'cltName', 'aeDirectCode') }
/** `cmd` is "B" or "S". Times that end in "V2" are ISO 8601 texts. */
const teamTrade = {
  ...teamRow,
  ...texts('symbol', 'cmd', 'platformRemarks'),
  ...moments('tradeDate'),
  ...numbers('volume', 'profit', 'swaps', 'commission'),
}
const teamRowIn = partial(teamRow)
export type TeamRow = Read<typeof teamRowIn>
const teamTradeIn = partial(teamTrade)
export type TeamTradeRow = Read<typeof teamTradeIn>

/**
 * One trading account of a client, over the period of a report. `aeCode` is the IB that the client belongs to, `interest`
 * are the swaps, and `marginLevel` is in per cent. `status` is "A" enabled, "C" disabled or "R" restricted.
 */
export const accountSummaryIn = partial({
  ...balances,
  ...texts('cltCode', 'cltName', 'aeCode', 'accountGroup', 'platformName', 'ccy', 'status'),
  ...entries('leverage', 'marginLevel'),
  ...moments('joinDt', 'lastModTime'),
  ...numbers('transferTotal', 'interest', 'comm', 'fltPl'),
})
export type ClientAccountSummaryRow = Read<typeof accountSummaryIn>
export const accountSummaryTotalsIn = partial({
  ...flowTotals,
  ...numbers('fltPlTotal', 'profitTotal', 'interestTotal', 'commTotal'),
})
export type AccountSummaryTotals = Read<typeof accountSummaryTotalsIn>
/** One trading day of one client. */
export const accountDayIn = partial({
  ...balances,
  ...moments('tradeDate'),
  ...texts('ccy'),
  ...numbers('transferIn', 'transferOut'),
})
export type AccountSummaryDayRow = Read<typeof accountDayIn>

/**
 * `type` is "DEPOSIT", "WITHDRAWAL", "ADJUSTMENT", "TRANSFER" or "CREDIT", `profit` the amount that moved, and `exeTime`
 * a time in UTC.
 */
export const moneyInOutIn = partial({
  ...teamRow,
  ...texts('type', 'platformRemarks'),
  ...moments('tradeDate', 'exeTime'),
  ...numbers('profit'),
})
export type MoneyInOutRow = Read<typeof moneyInOutIn>
export const moneyInOutTotalsIn = partial({ ...flowTotals, ...numbers('creditTotal') })
export type MoneyInOutTotals = Read<typeof moneyInOutTotalsIn>

/** `closePrice` is the present one. */
export const openPositionIn = partial({
  ...teamTrade,
  ...moments('openTimeV2'),
  ...numbers('openPrice', 'closePrice'),
})
export type OpenPositionRow = Read<typeof openPositionIn>
/** The open positions of one client in one symbol. */
export const positionSummaryIn = partial({
  ...teamRow,
  ...texts('symbol', 'ccy'),
  ...numbers('buyLotTotal', 'buyPriceAvg', 'buyPriceCurrent', 'buyProfit'),
  ...numbers('sellLotTotal', 'sellPriceAvg', 'sellPriceCurrent', 'sellProfit'),
})
export type OpenPositionSummaryRow = Read<typeof positionSummaryIn>
export const positionSummaryTotalsIn = partial({
  ...numbers('buyLotTotalSum', 'buyPriceAvgSum', 'buyProfitSum'),
  ...numbers('sellLotTotalSum', 'sellPriceAvgSum', 'sellProfitSum'),
})
export type OpenPositionSummaryTotals = Read<typeof positionSummaryTotalsIn>

export const liquidationIn = partial({
  ...teamTrade,
  ...numbers('openPrice', 'closePrice', 'buyPrice', 'sellPrice'),
  ...moments('openTimeV2', 'closeTimeV2', 'buyTimeV2', 'sellTimeV2'),
})
export type LiquidationRow = Read<typeof liquidationIn>
export const liquidationTotalsIn = partial(numbers('lot', 'profit', 'commission', 'swaps'))
export type LiquidationTotals = Read<typeof liquidationTotalsIn>

/** `entry` is 0 for a deal that closes and 1 for one that opens. */
export const transactionIn = partial({
  ...teamTrade,
  ...numbers('entry', 'exePrice'),
  ...moments('exeTimeV2'),
})
export type TransactionRow = Read<typeof transactionIn>
export const transactionTotalsIn = partial(numbers('lot', 'commission'))
export type TransactionTotals = Read<typeof transactionTotalsIn>

const of = <Row>(...fields: Identity<Row>) => fields
/**
 * What a page may bring again. Each platform counts its own accounts and tickets, and one ticket may stand for a deal's
 * opening and its closing, or for a position that was closed in parts. Movements may have none.
 */
export const identities = {
  client: of<ClientAccountSummaryRow>('cltCode', 'platformName'),
  accountDay: of<AccountSummaryDayRow>('tradeDate'),
  movement: of<MoneyInOutRow>('ref', 'cltCode', 'type', 'profit', 'exeTime', 'platformRemarks'),
  position: of<OpenPositionRow>('ref', 'cltCode'),
  positionSummary: of<OpenPositionSummaryRow>('cltCode', 'symbol'),
  liquidation: of<LiquidationRow>('ref', 'cltCode', 'closeTimeV2', 'volume'),
  transaction: of<TransactionRow>('ref', 'cltCode', 'entry', 'exeTimeV2', 'volume'),
}
