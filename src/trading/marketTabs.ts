import type { ScreenName } from '@/core/routes'
import type { SymbolCategory } from '@/gateway'
import type { TextKey } from '@/i18n'

export type MarketTab = { name: ScreenName; label: TextKey; type: 'FAV' | SymbolCategory }

const tabs: (MarketTab & { isHiddenInReview?: boolean })[] = [
  { name: 'TRADE_SELF_CHOICE', label: 'tabs.selfChoice', type: 'FAV' },
  { name: 'TRADE_FOREX', label: 'tabs.forex', type: 'F' },
  { name: 'TRADE_BUL', label: 'tabs.bul', type: 'B' },
  { name: 'TRADE_CCC_INDEX', label: 'tabs.index', type: 'I', isHiddenInReview: true },
  { name: 'TRADE_US_STOCKS', label: 'tabs.usStocks', type: 'S', isHiddenInReview: true },
]

/** The favourites, then the categories. While the app is under review it shows neither indices nor shares. */
export const marketTabs = (isReview: boolean): MarketTab[] =>
  tabs.filter(({ isHiddenInReview }) => !(isReview && isHiddenInReview))
