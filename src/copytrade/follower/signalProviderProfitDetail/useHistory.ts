/*
 * Keeps the chosen date filter and loads the provider's history for it, keyed by period. The
 * answer is thinned before it is stored, then bundled with granularity and trend colour into props
 * that a chart can take by spreading.
 */
import { useState } from 'react'
import { copyTrade, type ProviderHistoryPoint, type ProviderRating } from '@/core/api/useCopyTrade'
import { useLoad } from '@/ui'
import { useTrend } from '../../useTrend'
import { reduceHistoryChart } from './history'
import { wholeHistory } from './ProviderInvestmentDateFilter'

/**
 * One shared array, so that the memoised charts see the same prop on each render while there is no
 * data. A literal [] in the default would be a new array every time.
 */
const none: ProviderHistoryPoint[] = []

/** A provider's history for the date chip pressed last, never that of another period. */
export function useHistory({ accountId: providerId, returnAllTime }: ProviderRating) {
  const [filter, setFilter] = useState(wholeHistory)
  const { period, detalization, startDate } = filter
  const { data = none, area } = useLoad(
    period,
    async ({ ask }) => {
      // An answer without points is passed on as it is, so reduceHistoryChart runs only on a real
      // one.
      const points = await ask(copyTrade.getHistoryChart, { providerId, detalization, startDate })
      return points && { data: reduceHistoryChart(points.data) }
    },
    filter,
  )
  // The colour follows the all-time return, whichever period is chosen.
  const color = useTrend().colorOf(returnAllTime)
  return { filter, setFilter, chart: { chartData: data, detalization, color }, area }
}
