import { useEffect, useState } from 'react'
import { EXPORT_PAGE_SIZE, everyRow, type Identity, type PageRead } from '@/core/api/everyRow'
import type { ClientReportPage } from '@/core/api/useReport'
import { listOf } from '@/core/api/wire'
import type { Chain } from '@/core/http/chain'
import { underOverlay } from '@/core/overlay'
import type { RouteParams } from '@/core/routes'
import { getFormattedDate } from '@/core/util/locale'
import { useReportPager } from '../rows/useReportPager'

export type ClientRoute = RouteParams['CLIENT_MGMT_DETAIL']

/** Local days as "YYYY-MM-DD". */
type Period = { fromDate: string; toDate: string }

/** Pages count from 1; without a `size` they have the operation's own. Gives nothing after a failure. */
type FetchTabPage<Row> = (asked: {
  page: number
  size?: number
  period: Period
  ask: Chain['ask']
}) => Promise<PageRead<Row> | undefined>

/**
 * What the report tabs of a client share. Search and export read the date fields, which start at today; a further page
 * is asked for with the dates of the rows shown.
 */
export function useReportTab<Row>(fetchPage: FetchTabPage<Row>, identity: Identity<Row>) {
  const [startDate, setStartDate] = useState(() => new Date().toISOString())
  const [endDate, setEndDate] = useState(startDate)
  const period = { fromDate: getFormattedDate(startDate), toDate: getFormattedDate(endDate) }
  const { rows, load, loadMore, ...paging } = useReportPager<Row, Period>({
    fetchPage: ({ page, query, ask }) => fetchPage({ page, period: query, ask }),
    identity,
  })
  const [today] = useState(period)
  useEffect(() => void load(today), [load, today])

  return {
    /** What every tab hands to its frame. */
    tab: { resultSet: rows, paging },
    dates: { startDate, endDate, setStartDate, setEndDate },
    period,
    search: () => underOverlay(() => load(period)),
    loadMore,
    allRows: ({ ask }: Chain) => everyRow(page => fetchPage({ page, size: EXPORT_PAGE_SIZE, period, ask }), identity),
  }
}

export type TabDates = ReturnType<typeof useReportTab>['dates']

/** A reply of the two position reports as the `page`th. */
export const readPositionPage = <Row>({ resultSet, ddPageTotal }: ClientReportPage<Row>, page: number) => ({
  rows: listOf<Row>({ data: resultSet }),
  hasMore: ddPageTotal === undefined ? undefined : page < ddPageTotal,
})
