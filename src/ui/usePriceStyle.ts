import { useTradeRelatedStore } from '@/core/state'
import { getPriceStyle } from '@/core/util/price'

/** The colours of rising and falling prices, as the user has chosen them. */
export const usePriceStyle = () => getPriceStyle(useTradeRelatedStore(s => s.candleDisplayMode))
