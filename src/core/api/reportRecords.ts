// How the rows and totals of an IB's reports are read.
import { numbers, plain, shape, texts } from '@/core/util/shape'
import type { Identity } from './everyRow'
import type {
  AccountSummaryDayRow,
  AccountSummaryTotals,
  ClientAccountSummaryRow,
  LiquidationRow,
  LiquidationTotals,
  MoneyInOutRow,
  MoneyInOutTotals,
  OpenPositionRow,
  OpenPositionSummaryRow,
  OpenPositionSummaryTotals,
  TransactionRow,
  TransactionTotals,
} from './reportTypes'

const balances = {
  ...numbers('openBalance', 'deposit', 'withdrawal', 'adjustment', 'profit'),
  ...numbers('currBalance', 'credit', 'equity', 'margin', 'marginFree'),
}
const flowTotals = numbers('depositTotal', 'withdrawalTotal', 'adjustmentTotal', 'transferTotal')
const teamRow = { ...plain('ref'), ...texts('cltCode', 'cltName', 'aeDirectCode') }
const teamTrade = {
  ...teamRow,
  ...texts('symbol', 'cmd', 'platformRemarks'),
  ...plain('tradeDate'),
  ...numbers('volume', 'profit', 'swaps', 'commission'),
}

export const accountSummaryIn = shape<ClientAccountSummaryRow>({
  ...balances,
  ...texts('cltCode', 'cltName', 'aeCode', 'accountGroup', 'platformName', 'ccy', 'status'),
  ...plain('leverage', 'joinDt', 'lastModTime'),
  ...numbers('transferTotal', 'interest', 'comm', 'fltPl', 'marginLevel'),
})
export const accountSummaryTotalsIn = shape<AccountSummaryTotals>({
  ...flowTotals,
  ...numbers('fltPlTotal', 'profitTotal', 'interestTotal', 'commTotal'),
})
export const accountDayIn = shape<AccountSummaryDayRow>({
  ...balances,
  ...plain('tradeDate'),
  ...texts('ccy'),
  ...numbers('transferIn', 'transferOut'),
})

export const moneyInOutIn = shape<MoneyInOutRow>({
  ...teamRow,
  ...texts('type', 'platformRemarks'),
  ...plain('tradeDate', 'exeTime'),
  ...numbers('profit'),
})
export const moneyInOutTotalsIn = shape<MoneyInOutTotals>({ ...flowTotals, ...numbers('creditTotal') })

export const openPositionIn = shape<OpenPositionRow>({
  ...teamTrade,
  ...plain('openTimeV2'),
  ...numbers('openPrice', 'closePrice'),
})
export const positionSummaryIn = shape<OpenPositionSummaryRow>({
  ...teamRow,
  ...texts('symbol', 'ccy'),
  ...numbers('buyLotTotal', 'buyPriceAvg', 'buyPriceCurrent', 'buyProfit'),
  ...numbers('sellLotTotal', 'sellPriceAvg', 'sellPriceCurrent', 'sellProfit'),
})
export const positionSummaryTotalsIn = shape<OpenPositionSummaryTotals>({
  ...numbers('buyLotTotalSum', 'buyPriceAvgSum', 'buyProfitSum'),
  ...numbers('sellLotTotalSum', 'sellPriceAvgSum', 'sellProfitSum'),
})

export const liquidationIn = shape<LiquidationRow>({
  ...teamTrade,
  ...numbers('openPrice', 'closePrice', 'buyPrice', 'sellPrice'),
  ...plain('openTimeV2', 'closeTimeV2', 'buyTimeV2', 'sellTimeV2'),
})
export const liquidationTotalsIn = shape<LiquidationTotals>(numbers('lot', 'profit', 'commission', 'swaps'))

export const transactionIn = shape<TransactionRow>({
  ...teamTrade,
  ...numbers('entry', 'exePrice'),
  ...plain('exeTimeV2'),
})
export const transactionTotalsIn = shape<TransactionTotals>(numbers('lot', 'commission'))

const of = <Row>(...fields: (keyof Row)[]): Identity<Row> => fields
/**
 * What a page may bring again. Each platform counts its own accounts and tickets, and one ticket may stand for a deal's
 * opening and its closing, or for a position that was closed in parts.
 */
export const identities = {
  client: of<ClientAccountSummaryRow>('cltCode', 'platformName'),
  accountDay: of<AccountSummaryDayRow>('tradeDate'),
  movement: of<MoneyInOutRow>('cltCode', 'ref'),
  position: of<OpenPositionRow>('cltCode', 'ref'),
  positionSummary: of<OpenPositionSummaryRow>('cltCode', 'symbol'),
  liquidation: of<LiquidationRow>('cltCode', 'ref', 'closeTimeV2'),
  transaction: of<TransactionRow>('cltCode', 'ref', 'entry', 'exeTimeV2'),
}
