// What the rows of the five lists have in common, on the screen and in the file.
import type { TeamRow, TeamTradeRow } from '@/core/api/reportRecords'
import type { CsvColumn } from '@/core/util/csv'
import { textsOf } from '@/i18n'
import type { Detail } from '../rows/ReportRow'
import { amount, column, orDash, text } from '../values'

const t = textsOf('ibReport')

export const ticketDetail = ({ ref }: TeamRow): Detail => [t('refNum'), orDash(ref)]
export const ownerDetails = ({ aeDirectCode, cltCode, cltName }: TeamRow): Detail[] => [
  [t('ibAc'), orDash(aeDirectCode)],
  [t('clientAc'), orDash(cltCode)],
  [t('clientName'), orDash(cltName)],
]

/** `more` stands between the costs and the ticket. */
export const tradeDetails = (row: TeamTradeRow, ...more: Detail[]): Detail[] => [
  [t('commissions'), amount(row.commission)],
  [t('swaps'), amount(row.swaps)],
  ...more,
  ticketDetail(row),
  ...ownerDetails(row),
  [t('remark'), orDash(row.platformRemarks)],
]

/** "EURUSD, Buy 1.00". An unknown side reads as a buy here, and as a sell in the file. */
export const positionTitle = ({ symbol, cmd, volume }: TeamTradeRow) =>
  `${text(symbol)}, ${t(cmd === 'S' ? 'sell' : 'buy')} ${amount(volume)}`

export const ownerColumns = (): CsvColumn<TeamRow>[] => [
  column(t('clientAc'), 'cltCode'),
  column(t('clientName'), 'cltName'),
  column(t('ibAc'), 'aeDirectCode'),
]

export const tradeColumns = (): CsvColumn<TeamTradeRow>[] => [
  column(t('refNum'), 'ref'),
  ...ownerColumns(),
  column(t('symbol'), 'symbol'),
  column(t('cmd'), 'cmd', 'buySell'),
]
