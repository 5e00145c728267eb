import { COMPANY_TYPE, ORDER_BY } from '@/core/constants'
import { backEndUrl } from '@/core/http/base'
import { beginChain } from '@/core/http/chain'
import type { Envelope } from '@/core/http/httpRequest'
import { backEndOperation, type Operation } from '@/core/http/operation'
import { isRecord } from '@/core/util/is'
import { EXPORT_PAGE_SIZE, everyRow } from './everyRow'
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
  ReportPage,
  ReportSearchModel,
  TransactionRow,
  TransactionTotals,
} from './reportTypes'
import { listOf, recordOf } from './wire'

type ReportQuery = ReportSearchModel & {
  /** From 1. */
  ddPageIdx?: number
  ddPageRecSize?: number
  sortId?: string
  sort?: string
  /** These three leave out the rows, the counts and the totals. */
  noContent?: boolean
  noCount?: boolean
  noExtra?: boolean
}
export type ReportOperation<Row, Totals = never> = Operation<{ requestBody: ReportQuery }, ReportPage<Row, Totals>>

const PAGE_SIZE = 20
const filter = (value?: string) => (value === 'ALL' ? undefined : value)

const mapSearchModel = (query: ReportQuery) => ({
  aeNode: query.aeNode,
  fromDate: query.fromDate,
  toDate: query.toDate,
  accountGroup: filter(query.accountGroup),
  ccy: filter(query.ccy),
  leverage: filter(query.leverage),
  platformId: query.platformId,
  teamMode: query.teamMode === true ? 'DIRECT' : 'ALL',
  clientName: query.clientName,
  clientCode: query.clientCode,
  aeDirectCode: query.aeDirectCode,
  ddPageIdx: query.ddPageIdx || 1,
  ddPageRecSize: query.ddPageRecSize || PAGE_SIZE,
  sortId: query.sortId ?? 'ref',
  noContent: query.noContent,
  noCount: query.noCount,
  noExtra: query.noExtra,
  userMode: 'IB',
  masterCode: COMPANY_TYPE.KPNX, // whatever the user's company
  sortOrder: ORDER_BY.DESC,
  sort: query.sort || 'ref',
  includeRebateAcc: true,
  symbol: '',
})

/** A reply as the `page`th that was loaded. Without a number of pages, a full page promises another. */
export function readPage<Row>({ resultSet, dpageTotal }: ReportPage<Row>, page: number, fullRows = PAGE_SIZE) {
  const total = Number(dpageTotal)
  return { rows: resultSet, hasMore: total > 0 ? page < total : resultSet.length >= fullRows }
}

/** The same for an export, whose pages the back end may have capped. */
export const readExportPage = <Row>(reply: ReportPage<Row>, page: number) =>
  readPage(reply, page, Math.max(Number(reply.dpageRecSize), 0) || EXPORT_PAGE_SIZE)

function pageOf<Row, Totals>(envelope: Envelope): ReportPage<Row, Totals> {
  const { resultSet, extra, ...counts } = recordOf<Record<string, unknown>>(envelope)
  return { ...counts, resultSet: listOf({ data: resultSet }), extra: isRecord(extra) ? (extra as Totals) : undefined }
}

const report = <Row, Totals = never>(path: string, fixed: Partial<ReportQuery>): ReportOperation<Row, Totals> =>
  backEndOperation<{ requestBody: ReportQuery }, ReportPage<Row, Totals>>(
    ({ requestBody }) => ({
      method: 'GET',
      url: backEndUrl(`/api/rs/trading-platform${path}`),
      params: mapSearchModel({ ...requestBody, ...fixed }),
    }),
    { payload: pageOf<Row, Totals> },
  )

const totals = <Totals>(path: string) => report<never, Totals>(path, { noCount: true, noContent: true })
const counted = <Row>(path: string) => report<Row>(path, { noExtra: true })
const uncounted = <Row>(path: string) => report<Row>(path, { noCount: true, noExtra: true })

/** Answers with the rows of all pages, or fails as a whole. */
function whole<Row>(path: string): ReportOperation<Row> {
  const getPage = counted<Row>(path)
  return async ({ successAction, failAction, finalAction, ...record }) => {
    const { ask } = beginChain()
    try {
      const resultSet = await everyRow(async page => {
        const requestBody = { ...record.requestBody, ddPageIdx: page, ddPageRecSize: EXPORT_PAGE_SIZE }
        const reply = await ask(getPage, { ...record, requestBody, failAction })
        return reply && readExportPage(reply.data, page)
      })
      if (resultSet) successAction?.({ resultSet })
    } finally {
      finalAction?.()
    }
  }
}

/** The reports about an introducing broker's team: the totals of each, one page of its rows, and all of them. */
export const tradingPlatformApi = {
  getAccountSummaryInfo: totals<AccountSummaryTotals>('/account-summary'),
  getAccountSummaryList: counted<ClientAccountSummaryRow>('/account-summary'),
  getAccountSummaryDetails: report<AccountSummaryDayRow>('/account-summary-details', { sort: 'tradeDate' }),
  exportAccountSummary: whole<ClientAccountSummaryRow>('/account-summary'),

  getMoneyInOutInfo: totals<MoneyInOutTotals>('/v2/money-in-out'),
  getMoneyInOutList: counted<MoneyInOutRow>('/v2/money-in-out'),
  exportMoneyInOut: whole<MoneyInOutRow>('/v2/money-in-out'),

  getOpenPositionList: counted<OpenPositionRow>('/v2/open-position'),
  exportOpenPosition: whole<OpenPositionRow>('/v2/open-position'),

  getOpenPositionSummaryInfo: totals<OpenPositionSummaryTotals>('/v2/open-position-sum'),
  getOpenPositionSummaryList: uncounted<OpenPositionSummaryRow>('/v2/open-position-sum'),
  exportOpenPositionSummary: whole<OpenPositionSummaryRow>('/v2/open-position-sum'),

  getClosePositionInfo: totals<LiquidationTotals>('/v2/liquidation'),
  getClosePositionList: uncounted<LiquidationRow>('/v2/liquidation'),
  exportClosePosition: whole<LiquidationRow>('/v2/liquidation'),

  getTransactionInfo: totals<TransactionTotals>('/v2/transaction'),
  getTransactionList: uncounted<TransactionRow>('/v2/transaction'),
  exportTransaction: whole<TransactionRow>('/v2/transaction'),
}
export const useTradingPlatform = () => tradingPlatformApi
