// The dashboard's figures, from the portal's raw records.
import dayjs, { type Dayjs } from 'dayjs'
import type { CopyTradePosition, CopyTradeSubscription, Paged, ProviderMetrics } from '@/core/api/useCopyTrade'
import { monthOf } from '../../months'

type Closed = Pick<CopyTradePosition, 'totalProfit' | 'closeTime'>
type Copier = Pick<CopyTradeSubscription, 'state' | 'registerTime'>

/**
 * A missing time is never after anything, and the very moment itself does not count either.
 */
const isAfter = (time: string | null | undefined, moment: Dayjs) => !!time && dayjs(time).isAfter(moment)
/**
 * A whole that is 0 or missing gives 0, which keeps NaN and Infinity out of the figures.
 */
export const shareOf = (part: number, whole = 0) => (whole > 0 ? part / whole : 0)

/**
 * `isSame` with 'month' compares the year too, so March 2024 is not taken for March 2025. `|| 0`
 * covers both a month without a record and a value that is no number; in the sum, one such value
 * would otherwise turn the whole total into NaN.
 */
export function feeIncome(metrics?: ProviderMetrics, now = dayjs()) {
  const history = metrics?.feesHistory ?? []
  return {
    history,
    monthly: Number(history.find(({ time }) => monthOf(time).isSame(now, 'month'))?.value) || 0,
    total: history.reduce((sum, { value }) => sum + (Number(value) || 0), 0),
  }
}

export function winRates({ items, count }: Omit<Paged<Closed>, 'received'> = { items: [] }, now = dayjs()) {
  // Only a profit above 0 wins: a position that broke even, or has no profit given, counts among
  // the closed ones but not here.
  const winners = (positions: Closed[]) => positions.filter(({ totalProfit = 0 }) => totalProfit > 0).length
  // Unlike the total rate, this divides by the positions at hand that closed after the moment. One
  // without a close time falls out of both numbers.
  const rateSince = (moment: Dayjs) => {
    const closed = items.filter(({ closeTime }) => isAfter(closeTime, moment))
    return shareOf(winners(closed), closed.length)
  }
  return {
    // Against the portal's count, also where it has returned fewer positions.
    totalWinRate: shareOf(winners(items), count),
    yearlyWinRate: rateSince(now.subtract(1, 'year')),
    monthlyWinRate: rateSince(now.subtract(1, 'month')),
  }
}

/** The new and the cancelled ones are those who registered within the last week. */
export function followerCounts(subscriptions: Copier[] = [], now = dayjs()) {
  const isCurrent = ({ state }: Copier) => state !== 'Archived'
  const recent = subscriptions.filter(({ registerTime }) => isAfter(registerTime, now.subtract(7, 'day')))
  const activeFollowers = recent.filter(isCurrent).length
  return {
    totalFollowers: subscriptions.filter(isCurrent).length,
    activeFollowers,
    inActiveFollowers: recent.length - activeFollowers,
  }
}
