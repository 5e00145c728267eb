// How the portal's records are read.
import { listIn, numbers, plain, type Reader, shape, texts } from '@/core/util/shape'
import type {
  CopyTradeAccount,
  CopyTradeCorrection,
  CopyTradeDeal,
  CopyTradeOffer,
  CopyTradePosition,
  CopyTradeProvider,
  CopyTradeRiskRule,
  CopyTradeStrategy,
  CopyTradeSubscription,
  CopyTradeTransaction,
  MonthlyReturnEntry,
  ProviderHistoryPoint,
  ProviderMetrics,
  ProviderRating,
  ProviderReports,
  SubscriptionMetrics,
} from './types'

export const avatarIn = shape<{ avatarPath?: string }>(texts('avatarPath'))
const summaryIn = shape<{ summary?: string }>(texts('summary'))
const namedIn = shape<{ name?: string }>(texts('name'))
const monthsIn = listIn(shape<{ time: string; value: number }>({ ...texts('time'), ...numbers('value') }))

export const accountIn = shape<CopyTradeAccount>({
  ...plain('id', 'clientId', 'externalAccount'),
  ...texts('externalName', 'state', 'updatedUtc'),
})

export const historyPointIn = shape<ProviderHistoryPoint>({
  ...plain('id'),
  ...texts('sp', 'tp'),
  ...numbers('rt', 'ee', 'ul'),
})
export const monthlyReturnIn = shape<MonthlyReturnEntry>({ ...texts('month'), ...numbers('returnChange') })

export const ratingIn: Reader<ProviderRating> = shape<Omit<ProviderRating, 'subscription'>>({
  ...plain('profileId', 'accountId'),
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
  extension: shape<{ investors?: number }>(numbers('investors')),
  account: shape<{ currency?: string }>(texts('currency')),
  history: shape<{ entries?: ProviderHistoryPoint[] }>({ entries: listIn(historyPointIn) }),
})

type TradingSummary = NonNullable<ProviderReports['trading']['summary']>
const figuresIn = shape<Record<string, number>>({
  ...numbers('profit', 'volume', 'count'),
  ...numbers('averageTradeSize', 'averageProfitPerTrade', 'averageProfitPerLot'),
})
/** Any of a provider's three reports. */
export const reportIn = shape<
  ProviderReports['trading'] & ProviderReports['instruments'] & ProviderReports['indicators']
>({
  ...texts('currency'),
  ...numbers('maxDrawdown'),
  summary: shape<TradingSummary>({
    ...{ worst: figuresIn, best: figuresIn, largest: figuresIn, won: figuresIn, lost: figuresIn, total: figuresIn },
    ...texts('averageDuration'),
  }),
  distribution: listIn(
    shape<{ symbol: string; count: number; countShare: number }>({
      ...texts('symbol'),
      ...numbers('count', 'countShare'),
    }),
  ),
})

const ruleIn = shape<CopyTradeRiskRule>({
  ...texts('parameter', 'subscriptionAction', 'tradingAction'),
  ...plain('threshold'),
})
type ProviderRef = { name?: string; public?: { avatarPath?: string } }

export const subscriptionIn: Reader<CopyTradeSubscription> = shape<Omit<CopyTradeSubscription, 'metrics'>>({
  ...plain('id', 'providerId', 'offerId', 'clientId', 'externalAccount'),
  ...texts('state', 'registerTime', 'activationTime'),
  refs: shape<{ provider?: ProviderRef }>({ provider: shape<ProviderRef>({ ...texts('name'), public: avatarIn }) }),
  strategy: shape<CopyTradeStrategy>({ ...texts('type', 'direction'), ...plain('riskRatio') }),
  correction: shape<CopyTradeCorrection>({ ...texts('action'), ...plain('riskFactor') }),
  risks: shape<{ rules?: CopyTradeRiskRule[] }>({ rules: listIn(ruleIn) }),
})
export const subscriptionMetricsIn = shape<SubscriptionMetrics>({
  ...numbers('totalProfit', 'copiedPositions', 'paidFees'),
  profitHistory: monthsIn,
})

export const providerIn = shape<CopyTradeProvider>({
  ...plain('id', 'clientId', 'externalAccount', 'paymentAccountId'),
  ...texts('nickname'),
  additional: summaryIn,
  public: avatarIn,
})
export const providerMetricsIn = shape<ProviderMetrics>({ feesHistory: monthsIn })

export const offerIn = shape<CopyTradeOffer>({
  ...plain('id'),
  performance: shape<NonNullable<CopyTradeOffer['performance']>>({ ...plain('fee'), ...texts('interval') }),
  filters: shape<NonNullable<CopyTradeOffer['filters']>>(plain('minBalance')),
})

export const positionIn = shape<CopyTradePosition>({
  ...plain('position', 'copyPosition'),
  ...texts('openTime', 'closeTime', 'openDirection', 'symbol'),
  ...numbers('openPrice', 'closePrice', 'openVolume', 'totalProfit', 'commission', 'taxes'),
})
export const dealIn = shape<CopyTradeDeal>({
  ...plain('position'),
  ...texts('time', 'direction', 'symbol', 'entry'),
  ...numbers('volume', 'price'),
})
export const transactionIn = shape<CopyTradeTransaction>({
  ...plain('id', 'platformId', 'ownerId', 'externalAccount'),
  ...texts('processTime', 'state', 'reason', 'ownerType', 'providerName'),
  ...numbers('amount', 'processedAmount'),
  refs: shape<{ server?: { name?: string } }>({ server: namedIn }),
})
