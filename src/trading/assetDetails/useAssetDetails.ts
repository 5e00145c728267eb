import dayjs from 'dayjs'
import { useEffect, useRef, useState } from 'react'
import { reportApi } from '@/core/api/useReport'
import { overlayJob } from '@/core/overlay'
import { systemContextStore } from '@/core/state'
import { numbered } from '@/core/util/latest'
import { round } from '@/core/util/round'
import { type AssetHistoryItem, formatAssetData, mergeAssetData } from './movements'

const startOf = {
  today: () => dayjs(),
  latestWeek: () => dayjs().subtract(7, 'day'),
  latest1Month: () => dayjs().subtract(1, 'month'),
  latest3Month: () => dayjs().subtract(3, 'month'),
}
/** The names are those of the texts. */
export type Period = keyof typeof startOf
export const periods = Object.keys(startOf) as Period[]

const sumOf = (items: AssetHistoryItem[]) =>
  round(
    items.reduce((sum, { price }) => sum + price, 0),
    2,
  )

/** The account's movements of money over a period, page by page, under the app-wide loading layer. */
export function useAssetDetails() {
  const [period, setPeriod] = useState<Period>('today')
  const [items, setItems] = useState<AssetHistoryItem[]>([])
  const pages = useRef({ last: 1, count: 0 })
  const [steps] = useState(numbered)

  function fetchData(of: Period, currentPage: number, isReset: boolean) {
    if (systemContextStore.getState().globalLoading) return
    const setLoading = overlayJob()
    setLoading(true)
    const isLatest = steps.next()
    return reportApi.getMarginInOutHistory({
      requestBody: { currentPage, fromDate: startOf[of]().startOf('day').toDate() },
      successAction: ({ resultSet, dpageTotal = 0 }) => {
        if (!isLatest()) return
        // Only a page that came counts: the totals would lack one that was skipped.
        pages.current = { last: currentPage, count: dpageTotal }
        setItems(old => mergeAssetData(isReset ? [] : old, formatAssetData(resultSet ?? [])))
      },
      finalAction: () => setLoading(false),
    })
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => void fetchData(period, 1, true), [])

  return {
    period,
    items,
    income: sumOf(items.filter(({ price }) => price > 0)),
    expense: Math.abs(sumOf(items.filter(({ price }) => price < 0))),
    /** Also the chosen one again, which loads it anew. */
    choose(next: Period) {
      steps.end()
      setPeriod(next)
      setItems([])
      pages.current = { last: 1, count: 0 }
      return fetchData(next, 1, true)
    },
    loadNext() {
      const { last, count } = pages.current
      if (last < count) fetchData(period, last + 1, false)
    },
  }
}
