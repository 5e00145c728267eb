// What the app sends to the copy-trading portal; the records that it reads follow from their readers.
import type { PickedFile } from '@/platform/formFiles'

export type * from './records'

export type CopyTradeStrategy = {
  type: 'Multiply' | 'Fixed' | (string & {})
  direction: 'Direct' | 'Reverse' | (string & {})
  /** The multiplier or the fixed volume, as the text that was typed. */
  riskRatio: number | string
}
export type CopyTradeCorrection = {
  action: 'Skip' | 'ScaleDown' | (string & {})
  /** The largest volume, as text; "" for none. */
  riskFactor: number | string | null
}
export type CopyTradeRiskRule = {
  parameter: 'TotalLoss' | 'TotalProfit' | 'FloatingLoss' | (string & {})
  threshold: number
  subscriptionAction: 'Keep' | 'Suspend' | 'Unsubscribe' | (string & {})
  tradingAction: 'CloseAll' | 'CloseUnprofitable' | 'CloseAllUnprofitable' | 'KeepAll' | (string & {})
}

export type CopyTradeOfferInterval = 'Daily' | 'Weekly' | 'Monthly' | 'PerTrade'
/** The fee is in per cent, as the text that was typed. */
export type OfferPerformance = { fee: number | string; interval: CopyTradeOfferInterval | (string & {}) }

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

export type Paged<Item> = {
  items: Item[]
  /** Of all that there are. */
  count?: number
  /** How many came, with those that can't be read: it tells whether the list has ended. */
  received: number
}
