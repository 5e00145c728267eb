// Records of the copy-trading portal, with the fields that the app reads. A "server time" is a text of the trading
// server's clock without an offset: `convertMt4TimeToGMT` shows it.
import type { PickedFile } from '@/platform/formFiles'

/** A MetaTrader log-in bound to a portal client, who may own several. */
export type CopyTradeAccount = {
  id: number
  clientId: number
  /** The MetaTrader log-in. */
  externalAccount: number
  externalName?: string
  state?: string
  /** ISO 8601. */
  updatedUtc?: string
}

/** One point of a provider's history; `rt` and `ee` come in per cent. */
export type ProviderHistoryPoint = {
  id: number
  /** Points sort by this text. */
  sp: string
  /** ISO 8601. */
  tp: string
  /** The return. */
  rt: number
  /** The net value. */
  ee: number
  /** The leverage in use. */
  ul: number
}

type RatingFigure =
  | 'returnAllTime'
  | 'returnYear'
  | 'returnHalfYear'
  | 'returnQuarter'
  | 'returnMonth'
  | 'returnWeek'
  | 'returnDay'
  | 'geometricAverageReturnWeekly'
  | 'geometricAverageReturnMonthly'
  | 'geometricStandardDeviation'
  | 'geometricStandardDeviationMonth'
  | 'geometricStandardDeviationYear'
  | 'maxProfit'
  | 'maxDrawdown'
  | 'maxDailyProfit'
  | 'maxDailyLoss'
  | 'averageDailyProfit'
  | 'averageDailyLoss'
  | 'dailyReturnVolatility'
  | 'recoveryFactor'
  | 'absoluteGain'
  | 'downsideDeviation'
  | 'sharpeRatio'
  | 'returnVolatility'

/** A provider as the ranking shows it. Returns and drawdowns are in per cent; a figure may be absent. */
export type ProviderRating = { [Figure in RatingFigure]?: number } & {
  /** The provider's portal id: `providerId` of subscriptions and offers. */
  profileId: number
  /** Its id in the rating service: the key of histories and reports. */
  accountId: number
  accountName: string
  rank?: number
  public?: { avatarPath?: string }
  additional?: { summary?: string }
  extension?: { investors?: number }
  account?: { currency?: string }
  history?: { entries?: ProviderHistoryPoint[] }
  /** Days. */
  age?: number
  totalProfit?: number
  /** The follower's own subscription; put in by the copy-trading tab. */
  subscription?: CopyTradeSubscription
}

export type MonthlyReturnEntry = { month: string; returnChange: number }

export type ProviderTradingReport = {
  currency?: string
  summary?: {
    worst?: { profit?: number }
    best?: { profit?: number }
    largest?: { volume?: number }
    won?: { count?: number; averageProfitPerTrade?: number }
    lost?: { count?: number; averageProfitPerTrade?: number }
    total?: {
      profit?: number
      averageTradeSize?: number
      averageProfitPerTrade?: number
      averageProfitPerLot?: number
    }
    averageDuration?: string
  }
}
/** `countShare` is in per cent. */
export type ProviderInstrumentsReport = { distribution?: { symbol: string; count: number; countShare: number }[] }
export type ProviderReports = {
  trading: ProviderTradingReport
  instruments: ProviderInstrumentsReport
  indicators: { maxDrawdown?: number }
}

export type CopyTradeStrategy = {
  type: 'Multiply' | 'Fixed' | (string & {})
  direction: 'Direct' | 'Reverse' | (string & {})
  /** The multiplier or the fixed volume: sent as the text that was typed, read as a number. */
  riskRatio: number | string
}
export type CopyTradeCorrection = {
  action: 'Skip' | 'ScaleDown' | (string & {})
  /** The largest volume: sent as text, "" for none; read as a number or null. */
  riskFactor: number | string | null
}
export type CopyTradeRiskRule = {
  parameter: 'TotalLoss' | 'TotalProfit' | 'FloatingLoss' | (string & {})
  threshold: number
  subscriptionAction: 'Keep' | 'Suspend' | 'Unsubscribe' | (string & {})
  tradingAction: 'CloseAll' | 'CloseUnprofitable' | 'CloseAllUnprofitable' | 'KeepAll' | (string & {})
}

/** A follower log-in's subscription to a provider's offer. */
export type CopyTradeSubscription = {
  id: number
  providerId: number
  offerId: number
  clientId: number
  externalAccount: number
  /** "Active" (running or paused) or "Archived" (ended). */
  state: string
  /** True while copying, false while paused. */
  activationStatus?: boolean | null
  /** Server time, as `activationTime`. */
  registerTime?: string
  activationTime?: string
  /** `public` is put in by screens, from the ranking. */
  refs?: { provider?: { name?: string; public?: { avatarPath?: string } } }
  strategy?: CopyTradeStrategy
  correction?: CopyTradeCorrection | null
  risks?: { rules?: CopyTradeRiskRule[] }
  /** Put in by the provider list. */
  metrics?: SubscriptionMetrics
}

export type SubscriptionMetrics = {
  totalProfit?: number
  copiedPositions?: number
  paidFees?: number
  /** By month. */
  profitHistory?: { time: string; value: number }[]
}
export type ProviderMetrics = { feesHistory?: { time: string; value: number }[] }

export type CopyTradeProvider = {
  id: number
  clientId: number
  nickname: string
  externalAccount: number
  /** The `CopyTradeAccount` that receives the fees. */
  paymentAccountId?: number
  additional?: { summary?: string }
  public?: { avatarPath?: string }
}

export type CopyTradeOfferInterval = 'Daily' | 'Weekly' | 'Monthly' | 'PerTrade'
export type CopyTradeOffer = {
  id: number
  /** The fee is in per cent; it is sent as the text that was typed. */
  performance?: { fee: number | string; interval: CopyTradeOfferInterval | (string & {}) }
  filters?: { minBalance?: number | string | null }
}

/** What a client enters to become a provider. The numbers are texts, as the portal takes them. */
export type ProviderApplication = {
  providerName: string
  providerImage?: PickedFile
  detail: {
    performance: { interval: string; fee: string }
    filters: { minBalance: string | null }
    additional?: { notes: string }
  }
}

export type CopyTradePosition = {
  position: number
  /** Server time, as `closeTime`, which is absent while the position is open. */
  openTime: string
  closeTime?: string | null
  openPrice: number
  closePrice?: number | null
  /** The provider's ticket. */
  copyPosition?: number
  openDirection: 'Buy' | 'Sell'
  openVolume: number
  symbol: string
  totalProfit: number
  commission?: number
  taxes?: number
}

export type CopyTradeDeal = {
  position: number
  /** Server time. */
  time: string
  direction: 'Buy' | 'Sell'
  volume: number
  symbol: string
  price: number
  /** "In" or "Out", in any case. */
  entry: string
}

export type CopyTradeTransaction = {
  id: number
  platformId?: number
  /** Server time. */
  processTime?: string
  amount?: number
  processedAmount?: number
  state: 'Pending' | 'Processing' | 'Processed' | 'Error' | (string & {})
  reason: 'PerformanceFee' | 'ManagementFee' | 'RegistrationFee' | (string & {})
  ownerType: 'Provider' | 'Subscription' | 'System' | (string & {})
  ownerId?: number
  externalAccount?: number
  refs?: { server?: { name?: string } }
  /** Put in by the list of fees. */
  providerName?: string
}

export type Paged<Item> = { items: Item[]; count?: number }
