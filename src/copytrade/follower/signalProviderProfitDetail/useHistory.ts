import { useState } from 'react'
import { copyTrade, type ProviderHistoryPoint, type ProviderRating } from '@/core/api/useCopyTrade'
import type { CopyTradeChartDetalization } from '../../codes'
import { useAnswer } from '../../useAnswer'
import { useTrend } from '../../useTrend'
import { reduceHistoryChart } from './history'
import { wholeHistory } from './ProviderInvestmentDateFilter'

type Series = {
  chartData: ProviderHistoryPoint[]
  detalization: CopyTradeChartDetalization
  /** What could not be loaded. */
  failed?: object
}
const none: Series = { chartData: [], detalization: wholeHistory().detalization }

/**
 * A provider's history for the date chip pressed last. Points and detail level change together, when the answer comes;
 * after a failure there are none, since those of another period would pass for the chosen one's.
 */
export function useHistory({ accountId, returnAllTime }: ProviderRating) {
  const [filter, setFilter] = useState(wholeHistory)
  const series = useAnswer(
    accountId,
    async ({ ask }): Promise<{ data: Series }> => {
      const points = await ask(copyTrade.getHistoryChart, { providerId: accountId, ...filter })
      if (!points) return { data: { ...none, failed: filter } }
      return { data: { chartData: reduceHistoryChart(points.data), detalization: filter.detalization } }
    },
    filter,
  )
  const color = useTrend().colorOf(returnAllTime)
  const { failed, ...shown } = series ?? none
  return {
    filter,
    setFilter,
    chart: { ...shown, color },
    /** Only after a failure. */
    retry: failed === filter ? () => setFilter({ ...filter }) : undefined,
  }
}
