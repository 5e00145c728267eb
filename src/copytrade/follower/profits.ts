// What copies have earned. Only the monthly figures say what they cover: the metrics' own total is a month's or all.
import dayjs from 'dayjs'
import type { CopyTradeSubscription, SubscriptionMetrics } from '@/core/api/useCopyTrade'
import { type MonthlyValue, monthOf } from '../months'

type History = readonly MonthlyValue[] | undefined

/** The portal may leave them out: without a profit there are none, and otherwise nobody knows what they were. */
export const monthsOf = (metrics?: SubscriptionMetrics): History =>
  metrics?.profitHistory ?? (metrics && !metrics.totalProfit ? [] : undefined)

/** The months of all these copies together, oldest first; nothing as long as one of them isn't known. */
export function monthlyProfits(subscriptions: CopyTradeSubscription[]): History {
  const histories = subscriptions.map(({ metrics }) => monthsOf(metrics)).filter(history => history !== undefined)
  if (!histories.length || histories.length < subscriptions.length) return undefined
  const months = new Map<string, number>()
  for (const { time, value } of histories.flat()) {
    const month = time.slice(0, 'YYYY-MM'.length)
    months.set(month, (months.get(month) ?? 0) + value)
  }
  return [...months.keys()].sort().map(time => ({ time, value: months.get(time) ?? 0 }))
}

export const sumOf = (history: History) => history?.reduce((sum, { value }) => sum + value, 0)

/** A month without copied trades has no entry. */
export const thisMonthOf = (history: History) =>
  history && sumOf(history.filter(({ time }) => monthOf(time).isSame(dayjs(), 'month')))
