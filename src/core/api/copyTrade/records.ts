// The copy-trading portal's records, in the fields that the app reads. A "server time" is a text of the trading server's
// clock without an offset: `convertMt4TimeToGMT` shows it.
import { entries, flags, listIn, numbers, partial, type Read, record, texts } from '@/core/util/shape'

/** Numbers in every service of the portal, so that the same id is equal also where one of them writes it as a text. */
const ids = numbers

export const avatarIn = partial(texts('avatarPath'))
const summaryIn = partial(texts('summary'))
const namedIn = partial(texts('name'))
const monthsIn = listIn(record({ ...texts('time'), ...numbers('value') }, {}))

/** A MetaTrader log-in bound to a portal client, who may own several: `externalAccount` is the log-in. */
export const accountIn = record(
  ids('id'),
  // `updatedUtc` is in ISO 8601.
  { ...ids('clientId', 'externalAccount'), ...texts('externalName', 'state', 'updatedUtc') },
)
export type CopyTradeAccount = Read<typeof accountIn>

/**
 * One point of a provider's history, at the time `tp` in ISO 8601; points sort by `sp`. `rt` is the return and `ee` the
 * net value, both in per cent, and `ul` the leverage in use.
 */
export const historyPointIn = partial({ ...ids('id'), ...texts('sp', 'tp'), ...numbers('rt', 'ee', 'ul') })
export type ProviderHistoryPoint = Read<typeof historyPointIn>

export const monthlyReturnIn = record({ ...texts('month'), ...numbers('returnChange') }, {})
export type MonthlyReturnEntry = Read<typeof monthlyReturnIn>

/**
 * A provider as the ranking shows it. Returns and drawdowns are in per cent, `age` is in days. `profileId` is the
 * provider's portal id, the `providerId` of subscriptions and offers; `accountId` is the key of histories and reports.
 */
export const ratingIn = record(ids('profileId', 'accountId'), {
  ...texts('accountName'),
  ...numbers('rank', 'age', 'totalProfit', 'absoluteGain', 'recoveryFactor', 'sharpeRatio'),
  ...numbers(
    'returnAllTime',
    'returnYear',
    'returnHalfYear',
    'returnQuarter',
    'returnMonth',
    'returnWeek',
    'returnDay',
  ),
  ...numbers('geometricAverageReturnWeekly', 'geometricAverageReturnMonthly'),
  ...numbers('geometricStandardDeviation', 'geometricStandardDeviationMonth', 'geometricStandardDeviationYear'),
  ...numbers('maxProfit', 'maxDrawdown', 'maxDailyProfit', 'maxDailyLoss', 'averageDailyProfit', 'averageDailyLoss'),
  ...numbers('dailyReturnVolatility', 'downsideDeviation', 'returnVolatility'),
  public: avatarIn,
  additional: summaryIn,
  extension: partial(numbers('investors')),
  account: partial(texts('currency')),
  history: partial({ entries: listIn(historyPointIn) }),
})
export type ProviderRating = Read<typeof ratingIn> & {
  /** The follower's own subscription; put in by the copy-trading tab. */
  subscription?: CopyTradeSubscription
}

const figuresIn = partial(
  numbers('profit', 'volume', 'count', 'averageTradeSize', 'averageProfitPerTrade', 'averageProfitPerLot'),
)
/** Any of a provider's three reports. `countShare` is in per cent. */
export const reportIn = partial({
  ...texts('currency'),
  ...numbers('maxDrawdown'),
  summary: partial({
    ...{ worst: figuresIn, best: figuresIn, largest: figuresIn, won: figuresIn, lost: figuresIn, total: figuresIn },
    ...texts('averageDuration'),
  }),
  distribution: listIn(record({ ...texts('symbol'), ...numbers('count', 'countShare') }, {})),
})
type Report = Read<typeof reportIn>
export type ProviderReports = {
  trading: Pick<Report, 'currency' | 'summary'>
  instruments: Pick<Report, 'distribution'>
  indicators: Pick<Report, 'maxDrawdown'>
}

const ruleIn = partial({ ...texts('parameter', 'subscriptionAction', 'tradingAction'), ...numbers('threshold') })

/**
 * A follower log-in's subscription to a provider's offer. `state` is "Active" (running or paused) or "Archived" (ended);
 * `activationStatus` holds while copying and doesn't while paused. The times are server times.
 */
export const subscriptionIn = record(ids('id'), {
  ...ids('providerId', 'offerId', 'clientId', 'externalAccount'),
  ...texts('state', 'registerTime', 'activationTime'),
  ...flags('activationStatus'),
  /** `public` is put in by screens, from the ranking. */
  refs: partial({ provider: partial({ ...texts('name'), public: avatarIn }) }),
  /** `riskRatio` is the multiplier or the fixed volume. */
  strategy: partial({ ...texts('type', 'direction'), ...entries('riskRatio') }),
  /** `riskFactor` is the largest volume; null for none. */
  correction: partial({ ...texts('action'), ...entries('riskFactor') }),
  risks: partial({ rules: listIn(ruleIn) }),
})
export type CopyTradeSubscription = Read<typeof subscriptionIn> & {
  /** Put in by the provider list. */
  metrics?: SubscriptionMetrics
}

export const subscriptionMetricsIn = partial({
  ...numbers('totalProfit', 'copiedPositions', 'paidFees'),
  profitHistory: monthsIn,
})
export type SubscriptionMetrics = Read<typeof subscriptionMetricsIn>

/** `paymentAccountId` names the `CopyTradeAccount` that receives the fees. */
export const providerIn = record(ids('id'), {
  ...ids('clientId', 'externalAccount', 'paymentAccountId'),
  ...texts('nickname'),
  additional: summaryIn,
  public: avatarIn,
})
export type CopyTradeProvider = Read<typeof providerIn>
export const providerMetricsIn = partial({ feesHistory: monthsIn })
export type ProviderMetrics = Read<typeof providerMetricsIn>

/** The fee is in per cent. */
export const offerIn = record(ids('id'), {
  performance: partial({ ...entries('fee'), ...texts('interval') }),
  filters: partial(entries('minBalance')),
})
export type CopyTradeOffer = Read<typeof offerIn>

/** Both times are server times; an open position has no `closeTime`. `copyPosition` is the provider's ticket. */
export const positionIn = partial({
  ...ids('position', 'copyPosition'),
  ...texts('openTime', 'closeTime', 'openDirection', 'symbol'),
  ...numbers('openPrice', 'closePrice', 'openVolume', 'totalProfit', 'commission', 'taxes'),
})
export type CopyTradePosition = Read<typeof positionIn>

/** `time` is a server time; `entry` is "In" or "Out", in any case. */
export const dealIn = partial({
  ...ids('position'),
  ...texts('time', 'direction', 'symbol', 'entry'),
  ...numbers('volume', 'price'),
})
export type CopyTradeDeal = Read<typeof dealIn>

/** `processTime` is a server time. */
export const transactionIn = record(ids('id'), {
  ...ids('platformId', 'ownerId', 'externalAccount'),
  ...texts('processTime', 'state', 'reason', 'ownerType'),
  ...numbers('amount', 'processedAmount'),
  refs: partial({ server: namedIn }),
})
export type CopyTradeTransaction = Read<typeof transactionIn> & {
  /** Put in by the list of fees. */
  providerName?: string
}
