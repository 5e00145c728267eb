/*
 * Builds the copy-trading portal's read requests, all of them GET, and changes nothing there. Each
 * operation pairs a function that turns the caller's fields into a request with a reader that
 * turns the reply's body into the app's types. Addresses come from `rating`, `history` or
 * `social`; the first two go out with the `widget` parameters, the last without. Two of the reads
 * take a `newToken`, which `bearer` turns into their header.
 */
import { bearer } from '@/core/http/httpRequest'
import { portalOperation } from '@/core/http/operation'
import type { QueryValue } from '@/core/http/request'
import { partial, texts } from '@/core/util/shape'
import { recordOf } from '../wire'
import {
  avatarIn,
  dealIn,
  historyPointIn,
  monthlyReturnIn,
  offerIn,
  positionIn,
  providerIn,
  providerMetricsIn,
  ratingIn,
  reportIn,
  subscriptionIn,
  subscriptionMetricsIn,
  transactionIn,
} from './records'
import type { ProviderReports } from './types'
import { history, itemsOf, manyOf, oneOf, pageOf, rating, social, widget } from './wire'

/**
 * Query parameters by name. A value may be undefined, which is how `getHistoryChart` and
 * `getTransactions` write a parameter that has no value this time.
 */
type Params = Record<string, QueryValue>
/**
 * Both count rows, not pages, and go out unchanged as `$top` and `$skip`: the third page of 20 is
 * `top` 20 and `skip` 40.
 */
type Page = { top: number; skip: number }
/**
 * The id goes into the path, except in `getTransactions`, where it becomes part of the filter: 51
 * gives "ownerId eq 51 and ownerType eq 'Subscription'", and no id leaves just the second half.
 */
type OfSubscription = { subscriptionId: number }
/** The provider's portal id. */
type OfProvider = { providerId: number }

/**
 * Shared by the profile, the list of subscriptions and the single subscription, so a change here
 * reaches all three.
 */
const counted = { $count: true, scope: 'All' }
/**
 * `as const` keeps the method the literal 'GET' where a caller spreads the result to add a header;
 * otherwise its type would widen to any string.
 */
const read = (url: string, params?: Params) => ({ method: 'GET' as const, url, params })

/**
 * One reader for both metrics requests, so the totals of all subscriptions and those of a single
 * one have the same fields.
 */
const metricsOf = oneOf(subscriptionMetricsIn)

/**
 * `type` is the last part of the path: provider 7 with 'trading' asks for "/reports/7/trading".
 * `reportIn` reads the fields of all three reports, so the result's type is the broad one; callers
 * go through `queries.getReport`, which narrows it.
 */
const getReport = portalOperation(
  ({ providerId, type }: { providerId: number; type: keyof ProviderReports }) =>
    read(history(`/reports/${providerId}/${type}`), widget),
  oneOf(reportIn),
  'nothing',
)
/**
 * The fields of `getReport` with `type` and `successAction` tied to each other. They are omitted
 * first because an intersection alone would keep the broad callback type beside the narrow one.
 */
type ReportRecord<Type extends keyof ProviderReports> = Omit<
  Parameters<typeof getReport>[0],
  'type' | 'successAction'
> & {
  /**
   * The caller's value settles `Type`: with 'indicators' the callback's report has `maxDrawdown`
   * alone.
   */
  type: Type
  successAction?: (report: ProviderReports[Type]) => void
}

/**
 * Lists read by `top` and `skip` fix a descending `$orderby`, since skipping rows needs a steady
 * order. A row added between two reads moves the others down by one, so the next page can begin
 * with a row already seen.
 */
export const queries = {
  /** The ranking, from its top. `params` take the place of the usual ones of the same name. */
  getRating: portalOperation(
    ({ params }: { params?: Params }) =>
      read(rating(), { $top: 10, $count: true, ...widget, $orderby: 'rank asc', ...params }),
    pageOf(ratingIn),
    'nothing',
  ),
  getRatingProfile: portalOperation(
    ({ providerId }: OfProvider) => read(rating(`/profile/${providerId}`), widget),
    ratingIn, // one who isn't ranked yet may have no record
    'nothing',
  ),
  /** All providers' names, for suggestions. */
  getSearch: portalOperation(() => read(rating('/search'), widget), itemsOf(partial(texts('nm'))), 'nothing'),

  // Histories and reports go by the rating's `accountId`.
  getMonthlyHistory: portalOperation(
    ({ providerId }: OfProvider) => read(history(`/history/${providerId}/monthly`), widget),
    manyOf(monthlyReturnIn),
    'nothing',
  ),
  getHistoryChart: portalOperation(
    ({
      providerId,
      detalization,
      startDate,
    }: {
      /**
       * The rating's `accountId`, in spite of the name; its `profileId` belongs to the `social`
       * requests.
       */
      providerId: number
      /**
       * Sent as it is, beside a `start` in UTC: "2026-01-15" becomes "2026-01-15T00:00:00.000Z". A
       * date that can't be parsed makes `toISOString` throw.
       */
      detalization: 'Daily' | 'Detailed'
      /** Without it the whole history. */
      startDate?: Date | number | string
    }) =>
      read(history(`/history/${providerId}/charts`), {
        ...widget,
        detalization,
        start: startDate ? new Date(startDate).toISOString() : undefined,
      }),
    manyOf(historyPointIn),
    'nothing',
  ),
  // The cast is for types only and the record passes through untouched. It narrows what the
  // callback receives; the returned outcome keeps the broad type of the inner `getReport`.
  getReport: <Type extends keyof ProviderReports>(record: ReportRecord<Type>) =>
    getReport(record as Parameters<typeof getReport>[0]),

  getProfile: portalOperation(
    () => read(social('/profile'), counted),
    body => body,
    'refusals',
  ),
  /** Running and paused subscriptions of all the client's log-ins. */
  getSubscriptions: portalOperation(
    ({ newToken }: { newToken?: string }) => ({
      ...read(social('/subscriptions'), { ...counted, $filter: "state eq 'Active'" }),
      header: bearer(newToken),
    }),
    itemsOf(subscriptionIn),
    'nothing',
  ),
  getSubscription: portalOperation(
    ({ subscriptionId }: OfSubscription) => read(social(`/subscriptions/${subscriptionId}`), counted),
    oneOf(subscriptionIn),
  ),
  getRisk: portalOperation(
    ({ subscriptionId }: OfSubscription) => read(social(`/subscriptions/${subscriptionId}/risks`)),
    body => body,
  ),
  getMetricsSubscriptions: portalOperation(() => read(social('/metrics/subscriptions')), metricsOf, 'nothing'),
  getMetricsSubscription: portalOperation(
    ({ subscriptionId }: OfSubscription) => read(social(`/metrics/subscriptions/${subscriptionId}`)),
    metricsOf,
    'nothing',
  ),
  getMetricsProvider: portalOperation(
    ({ providerId }: OfProvider) => read(social(`/metrics/providers/${providerId}`)),
    oneOf(providerMetricsIn),
  ),
  getMetricsProviderDetails: portalOperation(() => read(social('/metrics/providers/details')), itemsOf(partial({}))),

  getBriefOffers: portalOperation(
    ({ offerId }: { offerId: number }) => read(social(`/brief/offers/${offerId}`)),
    oneOf(offerIn),
    'nothing',
  ),
  getBriefProvider: portalOperation(
    ({ providerId }: OfProvider) => read(social(`/brief/providers/${providerId}`)),
    body => avatarIn(body) ?? {}, // one without a picture may have no record
    'nothing',
  ),
  getBriefProviderOffers: portalOperation(
    ({ providerId }: OfProvider) => read(social(`/brief/providers/${providerId}/offers`)),
    pageOf(offerIn),
  ),

  /** The provider records of the token's client, all log-ins together. */
  getAdminProvider: portalOperation(
    ({ newToken }: { newToken?: string }) => ({ ...read(social('/providers')), header: bearer(newToken) }),
    pageOf(providerIn),
  ),
  getPositions: portalOperation(
    ({ subscriptionId, top, skip }: OfSubscription & Page) =>
      read(social(`/followers/${subscriptionId}/positions`), {
        $top: top,
        $skip: skip,
        $orderby: 'openTime desc',
        $count: true,
      }),
    pageOf(positionIn),
    'nothing',
  ),
  getDeals: portalOperation(
    ({ subscriptionId, top, skip }: OfSubscription & Page) =>
      read(social(`/followers/${subscriptionId}/deals`), {
        $top: top,
        $skip: skip,
        $orderby: 'time desc',
        $count: true,
      }),
    pageOf(dealIn),
    'nothing',
  ),
  /** Fees: of one subscription, or of all. */
  getTransactions: portalOperation(
    ({ subscriptionId, top, skip }: Partial<OfSubscription & Page>) =>
      read(social('/transactions'), {
        $filter: `${subscriptionId ? `ownerId eq ${subscriptionId} and ` : ''}ownerType eq 'Subscription'`,
        $top: top || undefined,
        $skip: skip || undefined,
        $orderby: 'id desc',
        $count: true,
      }),
    pageOf(transactionIn),
    'nothing',
  ),

  getProviderOffers: portalOperation(
    ({ providerId }: OfProvider) => read(social(`/providers/${providerId}/offers`)),
    // An unreadable reply must not pass for "no offer yet", upon which one is made.
    body => itemsOf(offerIn)(recordOf({ data: body })),
  ),
  getProviderSubscriptions: portalOperation(
    ({ providerId, params }: OfProvider & { params?: Params }) =>
      read(social(`/providers/${providerId}/subscriptions`), params),
    pageOf(subscriptionIn),
  ),
  getProviderPositions: portalOperation(
    ({ providerId, params }: OfProvider & { params?: Params }) =>
      read(social(`/providers/${providerId}/positions`), params),
    pageOf(positionIn),
  ),
}
