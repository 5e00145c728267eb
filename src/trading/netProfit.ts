import { round } from '@/core/util/round'

/** An amount up to a tenth of a cent, gains with their sign. */
export const signed = (amount: number) => {
  const rounded = round(amount, 3)
  return rounded > 0 ? `+${rounded}` : String(rounded)
}

/** What a closed trade brought after its costs. */
export const netProfitOf = ({ profit, swaps, commission }: { profit: number; swaps: number; commission: number }) =>
  signed(profit + swaps + commission)
