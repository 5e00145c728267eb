import { useState } from 'react'
import { copyTrade, type ProviderHistoryPoint, type ProviderRating } from '@/core/api/useCopyTrade'
import { useAnswer } from '../../useAnswer'
import { useTrend } from '../../useTrend'
import { reduceHistoryChart } from './history'
import { wholeHistory } from './ProviderInvestmentDateFilter'

const none = { chartData: [] as ProviderHistoryPoint[], detalization: wholeHistory().detalization }

/** A provider's history for the date chip pressed last. Points and detail level change together, on a success only. */
export function useHistory({ accountId, returnAllTime }: ProviderRating) {
  const [filter, setFilter] = useState(wholeHistory)
  const series = useAnswer(
    accountId,
    async ({ ask }) => {
      const points = await ask(copyTrade.getHistoryChart, { providerId: accountId, ...filter })
      return points && { data: { chartData: reduceHistoryChart(points.data), detalization: filter.detalization } }
    },
    filter,
  )
  const color = useTrend().colorOf(returnAllTime)
  return { filter, setFilter, chart: { ...(series ?? none), color } }
}
