/*
 * Turns a report's path and record readers into GET operations that share one mapping from search
 * fields to back-end parameters. The variants differ in the flags that tell the back end to leave
 * out rows, counts or totals, and each reply is split into rows, totals and the remaining counts.
 * An export reuses the operation for counted rows: it hands everyRow a function that fetches one
 * page through a shared chain, then answers with the gathered rows as a single result.
 */
import { COMPANY_TYPE, ORDER_BY } from '@/core/constants'
import { backEndUrl } from '@/core/http/base'
import { beginChain } from '@/core/http/chain'
import type { Envelope } from '@/core/http/httpRequest'
import { backEndOperation, type Operation } from '@/core/http/operation'
import type { Reader } from '@/core/util/shape'
import { EXPORT_PAGE_SIZE, everyRow, type Identity, type PageRead } from './everyRow'
import {
  accountDayIn,
  accountSummaryIn,
  accountSummaryTotalsIn,
  identities,
  liquidationIn,
  liquidationTotalsIn,
  moneyInOutIn,
  moneyInOutTotalsIn,
  openPositionIn,
  positionSummaryIn,
  positionSummaryTotalsIn,
  transactionIn,
  transactionTotalsIn,
} from './reportRecords'
import type { ReportPage, ReportSearchModel } from './reportTypes'
import { manyOf, recordOf } from './wire'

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
/**
 * 'ALL' stands for no restriction, so the parameter becomes undefined; another value, such as
 * 'USD', passes unchanged.
 */
const filter = (value?: string) => (value === 'ALL' ? undefined : value)

/**
 * Only the fields named here reach the back end. A page index or size of 0 falls back like a
 * missing one, to 1 and 20, and the order is descending whatever `sort` names.
 */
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

/** A reply as the `page`th of an export, whose pages the back end may have capped, so that none is full. */
export function readExportPage<Row>({ resultSet, dpageTotal }: ReportPage<Row>, page: number): PageRead<Row> {
  // A missing total becomes NaN, which fails the test for `> 0` just as zero does.
  const total = Number(dpageTotal)
  // Of 3 pages, page 2 has more and page 3 hasn't; without a usable total the answer is undefined,
  // for not known.
  return { rows: resultSet, hasMore: total > 0 ? page < total : undefined }
}

/** The same for a list: without a number of pages, only a full one may have another after it. */
export function readPage<Row>(reply: ReportPage<Row>, page: number): PageRead<Row> {
  const { rows, hasMore } = readExportPage(reply, page)
  // Without a total, 19 rows mean the end and 20 leave it open. This holds only for pages asked
  // for with the default size.
  return { rows, hasMore: hasMore ?? (rows.length < PAGE_SIZE ? false : undefined) }
}

type Readers<Row, Totals> = { rowIn?: Reader<Row>; totalsIn?: Reader<Totals> }

function pageOf<Row, Totals>(envelope: Envelope, { rowIn, totalsIn }: Readers<Row, Totals>): ReportPage<Row, Totals> {
  // Data that isn't a record makes recordOf throw; fields other than rows and totals, such as
  // `dpageTotal`, are passed on unread.
  const { resultSet, extra, ...counts } = recordOf<Record<string, unknown>>(envelope)
  // The rows are wrapped as `data` because manyOf expects an envelope; missing rows, or a report
  // without a row reader, give an empty list.
  return { ...counts, resultSet: rowIn ? manyOf(rowIn)({ data: resultSet }) : [], extra: totalsIn?.(extra) }
}

/**
 * The fixed fields are spread last, so a caller's own flags or sort can't override them.
 */
const report = <Row, Totals = never>(
  path: string,
  readers: Readers<Row, Totals>,
  fixed: Partial<ReportQuery>,
): ReportOperation<Row, Totals> =>
  backEndOperation<{ requestBody: ReportQuery }, ReportPage<Row, Totals>>(
    ({ requestBody }) => ({
      method: 'GET',
      url: backEndUrl(`/api/rs/trading-platform${path}`),
      params: mapSearchModel({ ...requestBody, ...fixed }),
    }),
    { payload: envelope => pageOf(envelope, readers) },
  )

const totals = <Totals>(path: string, totalsIn: Reader<Totals>) =>
  report<never, Totals>(path, { totalsIn }, { noCount: true, noContent: true })
const counted = <Row>(path: string, rowIn: Reader<Row>) => report(path, { rowIn }, { noExtra: true })
/**
 * With no page total in the reply, readPage can judge only by whether the page is full.
 */
const uncounted = <Row>(path: string, rowIn: Reader<Row>) => report(path, { rowIn }, { noCount: true, noExtra: true })

/** Answers with the rows of all pages, or fails as a whole. */
function whole<Row>(path: string, rowIn: Reader<Row>, identity: Identity<Row>): ReportOperation<Row> {
  // Counted even where the list on screen isn't, since readExportPage learns the last page from
  // the total.
  const getPage = counted(path, rowIn)
  // The callbacks are taken out of the record so that success and final actions run for the
  // export, not for each page.
  return async ({ successAction, failAction, finalAction, ...record }) => {
    const { ask } = beginChain()
    try {
      const resultSet = await everyRow(async page => {
        const requestBody = { ...record.requestBody, ddPageIdx: page, ddPageRecSize: EXPORT_PAGE_SIZE }
        // The failure callback does go along, so the page that fails reports it.
        const reply = await ask(getPage, { ...record, requestBody, failAction })
        return reply && readExportPage(reply.data, page)
      }, identity)
      // An empty array is truthy, so a report without rows still succeeds with an empty result.
      if (!resultSet) return { kind: 'lost' }
      successAction?.({ resultSet })
      return { kind: 'done', data: { resultSet } }
    } finally {
      // Runs once however the export ends, even when a page throws, and after the success action.
      finalAction?.()
    }
  }
}

/** The reports about an introducing broker's team: the totals of each, one page of its rows, and all of them. */
export const tradingPlatformApi = {
  getAccountSummaryInfo: totals('/account-summary', accountSummaryTotalsIn),
  getAccountSummaryList: counted('/account-summary', accountSummaryIn),
  getAccountSummaryDetails: report('/account-summary-details', { rowIn: accountDayIn }, { sort: 'tradeDate' }),
  exportAccountSummary: whole('/account-summary', accountSummaryIn, identities.client),

  getMoneyInOutInfo: totals('/v2/money-in-out', moneyInOutTotalsIn),
  getMoneyInOutList: counted('/v2/money-in-out', moneyInOutIn),
  exportMoneyInOut: whole('/v2/money-in-out', moneyInOutIn, identities.movement),

  getOpenPositionList: counted('/v2/open-position', openPositionIn),
  exportOpenPosition: whole('/v2/open-position', openPositionIn, identities.position),

  getOpenPositionSummaryInfo: totals('/v2/open-position-sum', positionSummaryTotalsIn),
  getOpenPositionSummaryList: uncounted('/v2/open-position-sum', positionSummaryIn),
  exportOpenPositionSummary: whole('/v2/open-position-sum', positionSummaryIn, identities.positionSummary),

  getClosePositionInfo: totals('/v2/liquidation', liquidationTotalsIn),
  getClosePositionList: uncounted('/v2/liquidation', liquidationIn),
  exportClosePosition: whole('/v2/liquidation', liquidationIn, identities.liquidation),

  getTransactionInfo: totals('/v2/transaction', transactionTotalsIn),
  getTransactionList: uncounted('/v2/transaction', transactionIn),
  exportTransaction: whole('/v2/transaction', transactionIn, identities.transaction),
}
