/*
 * Joins a pager, a totals request and an export into the model behind a report list; a `Report`
 * supplies what differs. The effect starts the totals and the first page for each new `report` or
 * `search`, so callers have to keep both objects the same between renders. Totals and rows arrive
 * independently, and either can be missing while the other is shown.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import type { Identity } from '@/core/api/everyRow'
import type { ReportSearchModel } from '@/core/api/reportTypes'
import { type ReportOperation, readPage } from '@/core/api/useTradingPlatform'
import { untilAnswered } from '@/core/http/untilAnswered'
import type { CsvColumn } from '@/core/util/csv'
import { useExport } from '../export/useExport'
import { useReportPager } from '../rows/useReportPager'

export type Tile = { title: string; value: string }

/** What one report list differs in from the others. */
export type Report<Row, Totals = never> = {
  identity: Identity<Row>
  getList: ReportOperation<Row>
  exportRows: ReportOperation<Row>
  columns: () => CsvColumn<Row>[]
  fileName: (search: ReportSearchModel) => string
  /**
   * A report without totals sends no request for them, and its `summaryInfo` is undefined.
   */
  totals?: {
    getInfo: ReportOperation<never, Totals>
    /**
     * Also called with an empty object before the totals are there, so it must cope with every
     * field missing.
     */
    tiles: (totals: Partial<Totals>) => [title: string, value: string][]
  }
}

/** Loads a report's totals and first page side by side, once; scrolling adds the other pages. */
export function useReportList<Row, Totals>(report: Report<Row, Totals>, search: ReportSearchModel) {
  // Undefined until an answer comes, which both the dashes and `retry` go by.
  const [totals, setTotals] = useState<Totals>()
  const { rows, load, loadMore, ...paging } = useReportPager<Row, ReportSearchModel>({
    async fetchPage({ page, query, ask }) {
      // `ddPageIdx` stands last so that the page asked for wins over one in the query.
      const reply = await ask(report.getList, { requestBody: { ...query, ddPageIdx: page } })
      return reply && readPage(reply.data, page)
    },
    identity: report.identity,
  })
  const endTotals = useRef<() => void>(undefined)
  // Without an answer they are asked for again: the rows may be there, and then there is no button for it.
  const loadTotals = useCallback(() => {
    // Ends the former run first, so that no two keep asking and an old search's totals can't
    // arrive late.
    endTotals.current?.()
    const getInfo = report.totals?.getInfo
    endTotals.current =
      getInfo &&
      untilAnswered(
        hiddenAlert => getInfo({ requestBody: search, hiddenAlert }),
        ({ extra }) => setTotals(extra),
      )
  }, [report, search])
  // The cleanup stops the repeated asking when the screen goes or the search changes.
  useEffect(() => {
    loadTotals()
    load(search)
    return () => endTotals.current?.()
  }, [loadTotals, search, load])
  const retry = () => {
    // Totals that are already there aren't fetched again.
    if (!totals) loadTotals()
    return paging.retry()
  }

  const exportData = useExport({
    // Asks for the rows anew instead of taking those on the screen, which may be only the first
    // pages.
    rows: async ({ ask }) => (await ask(report.exportRows, { requestBody: search }))?.data.resultSet,
    columns: report.columns,
    name: () => report.fileName(search),
  })
  // The titles show from the start, each with "-" until the totals arrive; a real zero therefore
  // never looks like a missing answer.
  const summaryInfo = report.totals
    ?.tiles(totals ?? {})
    .map(([title, value]): Tile => ({ title, value: totals ? value : '-' }))
  return {
    rows,
    summaryInfo,
    summaryListIsInit: paging.isInit,
    loadMoreAcSummaryList: loadMore,
    exportData,
    paging: { ...paging, retry },
  }
}

export type ReportListModel = Omit<ReturnType<typeof useReportList>, 'rows'>
