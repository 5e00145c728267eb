import { portalOperation } from '@/core/http/operation'
import type { QueryValue } from '@/core/http/request'
import { textIn, typed } from '@/core/util/typed'
import { withListAt } from '../wire'
import type {
  CopyTradeDeal,
  CopyTradeOffer,
  CopyTradePosition,
  CopyTradeProvider,
  CopyTradeSubscription,
  CopyTradeTransaction,
  MonthlyReturnEntry,
  ProviderHistoryPoint,
  ProviderMetrics,
  ProviderRating,
  ProviderReports,
  SubscriptionMetrics,
} from './types'
import { bearer, history, itemsOf, listOf, pageOf, rating, recordOf, social, widget } from './wire'

type Params = Record<string, QueryValue>
type Page = { top: number; skip: number }
type OfSubscription = { subscriptionId: number }
/** The provider's portal id. */
type OfProvider = { providerId: number }

const counted = { $count: true, scope: 'All' }
const read = (url: string, params?: Params) => ({ method: 'GET' as const, url, params })

const ratingOf = (given: object) =>
  withListAt(typed<ProviderRating>(given, { texts: ['accountName'] }), 'history.entries')
const subscriptionOf = (given: object) =>
  withListAt(typed<CopyTradeSubscription>(given, { texts: ['state'] }), 'risks.rules')
const metricsOf = (body: unknown) => withListAt(recordOf<SubscriptionMetrics>(body), 'profitHistory')

const getReport = portalOperation(
  ({ providerId, type }: { providerId: number; type: keyof ProviderReports }) =>
    read(history(`/reports/${providerId}/${type}`), widget),
  body => withListAt(recordOf<ProviderReports[keyof ProviderReports]>(body), 'distribution'),
  'nothing',
)
type ReportRecord<Type extends keyof ProviderReports> = Omit<
  Parameters<typeof getReport>[0],
  'type' | 'successAction'
> & {
  type: Type
  successAction?: (report: ProviderReports[Type]) => void
}

export const queries = {
  /** The ranking, from its top. `params` take the place of the usual ones of the same name. */
  getRating: portalOperation(
    ({ params }: { params?: Params }) =>
      read(rating(), { $top: 10, $count: true, ...widget, $orderby: 'rank asc', ...params }),
    body => itemsOf<ProviderRating>(body).map(ratingOf),
    'nothing',
  ),
  getRatingProfile: portalOperation(
    ({ providerId }: OfProvider) => read(rating(`/profile/${providerId}`), widget),
    body => ratingOf(recordOf(body)),
    'nothing',
  ),
  /** All providers' names, for suggestions. */
  getSearch: portalOperation(
    () => read(rating('/search'), widget),
    body => itemsOf<{ nm: unknown }>(body).map(({ nm }) => ({ nm: textIn(nm) })),
    'nothing',
  ),

  // Histories and reports go by the rating's `accountId`.
  getMonthlyHistory: portalOperation(
    ({ providerId }: OfProvider) => read(history(`/history/${providerId}/monthly`), widget),
    listOf<MonthlyReturnEntry>,
    'nothing',
  ),
  getHistoryChart: portalOperation(
    ({
      providerId,
      detalization,
      startDate,
    }: {
      providerId: number
      detalization: 'Daily' | 'Detailed'
      /** Without it the whole history. */
      startDate?: Date | number | string
    }) =>
      read(history(`/history/${providerId}/charts`), {
        ...widget,
        detalization,
        start: startDate ? new Date(startDate).toISOString() : undefined,
      }),
    listOf<ProviderHistoryPoint>,
    'nothing',
  ),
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
    body => itemsOf<CopyTradeSubscription>(body).map(subscriptionOf),
    'nothing',
  ),
  getSubscription: portalOperation(
    ({ subscriptionId }: OfSubscription) => read(social(`/subscriptions/${subscriptionId}`), counted),
    body => subscriptionOf(recordOf(body)),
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
    body => withListAt(recordOf<ProviderMetrics>(body), 'feesHistory'),
  ),
  getMetricsProviderDetails: portalOperation(() => read(social('/metrics/providers/details')), itemsOf<unknown>),

  getBriefOffers: portalOperation(
    ({ offerId }: { offerId: number }) => read(social(`/brief/offers/${offerId}`)),
    recordOf<CopyTradeOffer>,
    'nothing',
  ),
  getBriefProvider: portalOperation(
    ({ providerId }: OfProvider) => read(social(`/brief/providers/${providerId}`)),
    recordOf<{ avatarPath?: string }>,
    'nothing',
  ),
  getBriefProviderOffers: portalOperation(
    ({ providerId }: OfProvider) => read(social(`/brief/providers/${providerId}/offers`)),
    pageOf<CopyTradeOffer>,
  ),

  /** The provider records of the token's client, all log-ins together. */
  getAdminProvider: portalOperation(
    ({ newToken }: { newToken?: string }) => ({ ...read(social('/providers')), header: bearer(newToken) }),
    pageOf<CopyTradeProvider>,
  ),
  getPositions: portalOperation(
    ({ subscriptionId, top, skip }: OfSubscription & Page) =>
      read(social(`/followers/${subscriptionId}/positions`), {
        $top: top,
        $skip: skip,
        $orderby: 'openTime desc',
        $count: true,
      }),
    pageOf<CopyTradePosition>,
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
    pageOf<CopyTradeDeal>,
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
    pageOf<CopyTradeTransaction>,
    'nothing',
  ),

  getProviderOffers: portalOperation(
    ({ providerId }: OfProvider) => read(social(`/providers/${providerId}/offers`)),
    // An unreadable reply must not pass for "no offer yet", upon which one is made.
    body => itemsOf<CopyTradeOffer>(recordOf(body)),
  ),
  getProviderSubscriptions: portalOperation(
    ({ providerId, params }: OfProvider & { params?: Params }) =>
      read(social(`/providers/${providerId}/subscriptions`), params),
    pageOf<CopyTradeSubscription>,
  ),
  getProviderPositions: portalOperation(
    ({ providerId, params }: OfProvider & { params?: Params }) =>
      read(social(`/providers/${providerId}/positions`), params),
    pageOf<CopyTradePosition>,
  ),
}
