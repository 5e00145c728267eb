import { usePriceStyle } from '@/ui'

/** A gain has the colour of rising prices, a loss that of falling ones, whatever the last tick did. */
export function useProfitColor() {
  const { highColor, lowColor } = usePriceStyle()
  return (profit: number) => (profit < 0 ? lowColor : highColor)
}
