import dayjs from 'dayjs'
import { config } from '@/core/config'
import { backEndUrl } from '@/core/http/base'
import type { Envelope } from '@/core/http/httpRequest'
import { backEndOperation } from '@/core/http/operation'
import type { QueryValue } from '@/core/http/request'
import { accountStageStore, authStore, currentAccount } from '@/core/state'
import { ids, listIn, moments, numbers, partial, type Read, type Reader, texts } from '@/core/util/shape'
import { newestDay } from '@/core/util/time'
import { movementIn, tradeIn, tradeV2In } from './accountRows'
import { oneOf, overlaid } from './wire'

/** Pages count from 1. */
export type TradingPlatformPage<Row> = { resultSet?: Row[]; dpageTotal?: number }

/** Signed amounts; the first that isn't 0 says what kind of movement it is. */
export type MarginInOutRow = {
  ref: number | string
  /** Milliseconds since 1970; 0 when the row doesn't tell. */
  exeTime: number
  deposit: number
  withdrawal: number
  credit: number
  adjustment: number
  transfer: number
}

/** A closed trade. */
export type TradeHistoryRecord = {
  ticket: number
  tradeDate?: string
  cltCode?: number | string
  cltName?: string
  aeDirectCode?: string
  symbol: string
  /** "B" for a buy, anything else for a sell. */
  cmd: string
  openTime: number | string
  openPrice: number
  closeTime?: number | string | null
  closePrice: number
  /** Lots. */
  volume: number
  ccy?: string
  profit: number
  swaps: number
  commission: number
  comment?: string | null
}
/** Year, month from 1, day, hour, minute, second, nanoseconds; the last ones may be missing. */
export type DateParts = number[]
/** The same trade as the second version of the report has it. */
export type TradeHistoryRecordV2 = Omit<TradeHistoryRecord, 'ticket' | 'openTime' | 'closeTime' | 'comment'> & {
  /**
   * Takes the place of `ticket`, which is left out of this type along with the two times and the
   * comment.
   */
  ref: number
  /**
   * [2026, 1, 15, 9, 30] is 15 January 2026, 09:30. JavaScript's `Date` counts months from 0, so
   * the second part needs 1 taken off before it goes there.
   */
  openTime?: DateParts | null
  closeTime?: DateParts | null
  platformRemarks?: string | null
}

/** `cmd` is 0 for a buy. */
const clientTrade = {
  ...numbers('cmd', 'openPrice', 'closePrice', 'volume', 'profit', 'swaps', 'commission'),
  ...ids('ticket'),
  ...moments('tradeDate'),
  ...texts('symbol', 'comment'),
}
/** `closePrice` is the present one. */
const openPositionIn = partial({
  ...clientTrade,
  ...moments('openTimeInDate'),
  ...numbers('takeProfit', 'stopLoss'),
})
/**
 * Derived from the reader, so a field added to or dropped from `openPositionIn` changes this type
 * with it.
 */
export type ClientOpenPositionRow = Read<typeof openPositionIn>
/**
 * Closed trades carry `openTime` and `closeTime`, open ones `openTimeInDate`; that is why the
 * shared `clientTrade` leaves the opening time to each reader.
 */
const closedPositionIn = partial({ ...clientTrade, ...moments('openTime', 'closeTime') })
export type ClientClosedPositionRow = Read<typeof closedPositionIn>
export type ClientReportPage<Row> = { resultSet?: Row[]; ddPageIdx?: number; ddPageTotal?: number }

const fundRecordIn = partial({
  ...ids('ticket'),
  ...moments('time'),
  ...numbers('deposit', 'withdrawal', 'creditIn', 'creditOut'),
  ...texts('comment'),
})
export type FundRecordRow = Read<typeof fundRecordIn>
/** Pages count from 0. */
const fundPageIn = partial({ margin: listIn(fundRecordIn), ...numbers('currentPage', 'totalPages') })
/**
 * The rows are under `margin` here, not `resultSet`, so code written for the other pages can't
 * read this one as it is.
 */
export type FundHistoryPage = Read<typeof fundPageIn>

/**
 * Builds the payload function for a page whose rows `rowIn` reads. The rows or the total may be
 * absent from the page, but a reply with null for data is a failure.
 */
const platformPageOf = <Row>(rowIn: Reader<Row>): ((envelope: Envelope) => TradingPlatformPage<Row>) =>
  oneOf(partial({ resultSet: listIn(rowIn), ...numbers('dpageTotal') }))
/**
 * The same for reports about a client, whose counters are `ddPageIdx` and `ddPageTotal`.
 */
const clientPageOf = <Row>(rowIn: Reader<Row>): ((envelope: Envelope) => ClientReportPage<Row>) =>
  oneOf(partial({ resultSet: listIn(rowIn), ...numbers('ddPageIdx', 'ddPageTotal') }))

type Query = Record<string, QueryValue>
type Asked<Body> = { requestBody: Body }
/** `fromDate` and `toDate` are "YYYY-MM-DD". */
type Period = { currentPage: number; fromDate: string; toDate: string }

/**
 * Callers of the client reports can ask for another size; those of the selected account's reports
 * can't.
 */
const PAGE_SIZE = 20
const account = () => currentAccount(accountStageStore.getState()).data
const get = (path: string, params: Query) => ({ method: 'GET' as const, url: backEndUrl(path), params })

/** A report about the selected account. */
const ofAccount = (aeNode: string, rest: Query) => ({
  appId: config.APPLICATION_ID,
  companyId: authStore.getState().companyId,
  platformId: account()?.platformId || 0,
  symbol: '',
  ccy: account()?.ccy || 'USD',
  userMode: 'CLIENT',
  clientCode: account()?.accountCode ?? '',
  aeNode,
  teamMode: 'ALL',
  locale: '',
  ...rest,
})
/**
 * The direction is fixed and only the column varies. `pageOf(2, 'openTime')` asks for rows 21 to
 * 40, latest opening time first.
 */
const pageOf = (dPageIdx: number, sortId: string) => ({ dPageIdx, dPageRecSize: PAGE_SIZE, sortId, sortOrder: 'desc' })
/**
 * The caller's fields replace these through `overlaid`, but one that is undefined leaves the
 * default as it is.
 */
const clientPages = { sort: 'ticket', sortOrder: 'desc', ddPageIdx: 1, ddPageRecSize: PAGE_SIZE }

/** What an account has done, page by page: the selected one's own reports, then those about a broker's client. */
export const reportApi = {
  /** Money that came or went since a day. */
  getMarginInOutHistory: backEndOperation<
    Asked<{ currentPage: number; fromDate: Date }>,
    TradingPlatformPage<MarginInOutRow>
  >(
    ({ requestBody: { currentPage, fromDate } }) =>
      get(
        '/api/rs/trading-platform/v1/margin-in-out',
        ofAccount('', {
          fromDate: dayjs(fromDate).format('YYYY-MM-DD'),
          toDate: newestDay(),
          ...pageOf(currentPage, 'orderDt'),
        }),
      ),
    { payload: platformPageOf(movementIn) },
  ),
  getTransaction: backEndOperation<Asked<Period>, TradingPlatformPage<TradeHistoryRecord>>(
    ({ requestBody: { currentPage, fromDate, toDate } }) =>
      get(
        '/api/rs/trading-platform/v1/liquidation',
        ofAccount(accountStageStore.getState().clientInfo?.aeNodes?.[0]?.aeCode ?? '', {
          fromDate,
          toDate,
          ...pageOf(currentPage, 'openTime'),
          version: 'v1',
        }),
      ),
    { payload: platformPageOf(tradeIn) },
  ),
  getTransactionV2: backEndOperation<
    Asked<Period & { sortId: string; sortOrder: string }>,
    TradingPlatformPage<TradeHistoryRecordV2>
  >(
    ({ requestBody: { currentPage, fromDate, toDate, sortId, sortOrder } }) =>
      get('/api/rs/trading-platform/v2/liquidation', {
        masterCode: 'KPNX',
        ddPageIdx: currentPage,
        ddPageRecSize: PAGE_SIZE,
        platformId: account()?.platformId || 41,
        clientCode: account()?.accountCode ?? '',
        fromDate,
        toDate,
        userMode: 'CLIENT',
        sortId,
        sortOrder,
      }),
    { payload: platformPageOf(tradeV2In) },
  ),

  getOpenPositionsReport: backEndOperation<Asked<Query>, ClientReportPage<ClientOpenPositionRow>>(
    ({ requestBody }) => get('/api/cs/report/openPositions', overlaid(clientPages, requestBody)),
    { payload: clientPageOf(openPositionIn) },
  ),
  getClosePositionsReport: backEndOperation<Asked<Query>, ClientReportPage<ClientClosedPositionRow>>(
    ({ requestBody }) =>
      get('/api/cs/report/closePositions', overlaid({ ...clientPages, closePeriodIdx: 6 }, requestBody)),
    { payload: clientPageOf(closedPositionIn) },
  ),
  getFundHistoryReport: backEndOperation<
    {
      /**
       * When this is left out the first page is asked for, since this report counts from 0. Its
       * `sort` holds column and direction together, as in 'ticket,desc'.
       */
      requestParams?: Query
      requestPayload: { platformId: number; cltCode?: string; dateFrom: string; dateTo: string }
    },
    FundHistoryPage
  >(
    ({ requestParams, requestPayload }) => ({
      method: 'POST',
      url: backEndUrl('/api/cs/mt4report/margin'),
      params: overlaid({ sort: 'ticket,desc', sortOrder: 'desc', page: 0, size: PAGE_SIZE }, requestParams),
      data: requestPayload,
    }),
    { payload: oneOf(fundPageIn) },
  ),
}
