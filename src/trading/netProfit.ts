import { round } from '@/core/util/round'
import { useDollars } from '@/gateway'

/** An amount up to a tenth of a cent, gains with their sign. */
export const signed = (amount: number) => {
  const rounded = round(amount, 3)
  return rounded > 0 ? `+${rounded}` : String(rounded)
}

/** What a closed trade brought after its costs, in dollars. */
export function useNetProfit({ profit, swaps, commission }: { profit: number; swaps: number; commission: number }) {
  return signed(useDollars()(profit + swaps + commission))
}
