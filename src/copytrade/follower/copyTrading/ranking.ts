/*
 * Turns the state of the ranking into query parameters, and joins the returned rows with the
 * log-in's subscriptions. Both steps are pure and match on the provider id.
 */
import type { CopyTradeSubscription, ProviderRating } from '@/core/api/useCopyTrade'

const orders = {
  1: 'rank asc',
  2: 'investors desc',
  3: 'geometricAverageReturnMonthly desc',
  4: 'returnWeek desc',
  5: 'accountId desc',
} as const
export type RankingTab = keyof typeof orders
export const rankingTabs: readonly RankingTab[] = [1, 2, 3, 4, 5]
/** The providers that the log-in copies; only a follower has this tab. */
export const FOLLOWED = 1
export const MOST_COPIED = 2

export type Load = { tab?: RankingTab; subscriptions?: CopyTradeSubscription[]; filterString?: string; page: number }

export function queryOf({ tab, subscriptions = [], filterString, page }: Load) {
  // Archived subscriptions and those without a provider id drop out, since flatMap flattens the
  // empty array away. A name filter takes precedence over the ids; its quotes are doubled, so
  // O'Neil becomes 'O''Neil' and doesn't end the literal early.
  const ids = subscriptions.flatMap(({ state, providerId }) => (state !== 'Archived' && providerId) || [])
  const byName = filterString && `accountName eq '${filterString.replaceAll("'", "''")}'`
  const byIds = tab === FOLLOWED && ids.length > 0 && `profileId in (${ids.join(',')})`
  return { $orderby: orders[tab ?? FOLLOWED], $top: page, $filter: byName || byIds || undefined }
}

/**
 * Rows are copied, not changed in place, and a row without a match gets an undefined subscription,
 * which clears an earlier mark.
 */
export const marked = (rows: ProviderRating[], subscriptions: CopyTradeSubscription[] = []): ProviderRating[] =>
  rows.map(row => ({ ...row, subscription: subscriptions.find(({ providerId }) => providerId === row.profileId) }))
