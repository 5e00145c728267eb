import dayjs from 'dayjs'
import { useEffect, useState } from 'react'
import { reportApi } from '@/core/api/useReport'
import { underOverlay } from '@/core/overlay'
import { systemContextStore } from '@/core/state'
import { oldestDay } from '@/core/util/time'
import { usePager } from '@/ui'
import { type AssetHistoryItem, formatAssetData } from './movements'

const startOf = {
  today: () => dayjs(oldestDay()),
  latestWeek: () => dayjs().subtract(7, 'day'),
  latest1Month: () => dayjs().subtract(1, 'month'),
  latest3Month: () => dayjs().subtract(3, 'month'),
}
/** The names are those of the texts. */
export type Period = keyof typeof startOf
export const periods = Object.keys(startOf) as Period[]

const sumOf = (items: AssetHistoryItem[]) => items.reduce((sum, { price }) => sum + price, 0)

/**
 * The account's movements of money over a period, page by page, under the app-wide loading layer. While that is on for
 * something else nothing is sent.
 */
export function useAssetDetails() {
  const [choice, setChoice] = useState<{ period: Period }>({ period: 'today' })
  const { rows, query, loading, hasFailed, load, ...pager } = usePager<AssetHistoryItem, typeof choice>({
    async fetchPage({ page, query: { period }, ask }) {
      if (systemContextStore.getState().globalLoading) return
      const fromDate = startOf[period]().startOf('day').toDate()
      const answer = await underOverlay(() =>
        ask(reportApi.getMarginInOutHistory, { requestBody: { currentPage: page, fromDate } }),
      )
      if (!answer) return
      const { resultSet = [], dpageTotal = 0 } = answer.data
      return { rows: formatAssetData(resultSet), hasMore: page < dpageTotal }
    },
    identity: ['ref', 'exeTime', 'type', 'price'], // some have the ticket 0
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => void load(choice), [])

  const isLoaded = query === choice
  const items = isLoaded ? [...rows].sort((a, b) => b.exeTime - a.exeTime) : []
  return {
    ...pager,
    period: choice.period,
    items,
    income: sumOf(items.filter(({ price }) => price > 0)),
    expense: Math.abs(sumOf(items.filter(({ price }) => price < 0))),
    loading,
    hasFailed,
    /** The period's movements are known; without any, the sums are 0. */
    isLoaded,
    /** Also the chosen one again, which loads it anew. */
    choose(period: Period) {
      const next = { period }
      setChoice(next)
      return load(next)
    },
  }
}
