import { useEffect, useRef } from 'react'
import { commissionApi, type TeamPerformanceRow } from '@/core/api/useCommission'
import { ORDER_BY } from '@/core/constants'
import type { ScreenProps } from '@/core/routes'
import { authStore, ibHomeStore } from '@/core/state'
import { translator } from '@/i18n'
import { usePager } from '@/ui'
import { periodStamp } from '../export/fileNames'
import { useExport } from '../export/useExport'
import { columnsOf, firstSortBy, type Sort, sortOptionsOf } from './views'

const PAGE_SIZE = 10
const selectedIb = () => ibHomeStore.getState().currentSelectedIb?.aeCode

export function useIBTeamMgmtPerfDetailModel({ params }: ScreenProps<'IB_TEAM_MGMT_PERF_DETAIL'>['route']) {
  const { viewType } = params
  const period = { fromDate: params.startDate, toDate: params.endDate }
  const pageTotal = useRef<number>(undefined)
  const { rows, query, load, loadMore, ...paging } = usePager<TeamPerformanceRow, Sort>({
    async fetchPage({ page, query: sort, ask }) {
      const aeCode = selectedIb()
      if (!aeCode || pageTotal.current === 0) return undefined // nothing to show, in any order
      const { companyId } = authStore.getState()
      const requestBody = { aeCode, ...period, page, size: PAGE_SIZE, viewType, ...sort, companyId }
      const reply = await ask(commissionApi.getTeamPerformance, { requestBody })
      if (!reply) return undefined
      const { resultSet, ddPageTotal } = reply.data
      pageTotal.current = ddPageTotal
      return { rows: resultSet, hasMore: page < ddPageTotal }
    },
  })
  const currentSortBy = query?.sortBy ?? firstSortBy(viewType)
  const currentOrderBy = query?.sortOrder ?? ORDER_BY.ASC
  useEffect(() => void load({ sortBy: firstSortBy(viewType), sortOrder: ORDER_BY.ASC }), [load, viewType])

  const exportData = useExport({
    rows: () => rows, // those loaded so far
    columns: () => columnsOf(viewType),
    name: () =>
      `Team_Performance_${viewType === 'CLIENT' ? 'Summary' : viewType}_${selectedIb() ?? ''}_${periodStamp(period)}`,
  })
  const sortByArray = sortOptionsOf(viewType)
  const sortTitle = sortByArray.find(({ value }) => value === currentSortBy)?.title ?? ''
  return {
    viewType,
    perfData: rows,
    isLoading: !!paging.loading || !paging.isInit,
    sortByArray,
    currentSortBy,
    currentOrderBy,
    dropdownHeaderSortBy: `${translator.t('ibTeamManagement.sortHeader')} ${sortTitle}`,
    /** Key and order change only once their rows are there; resolves with whether they did. */
    searchData: load,
    loadMore,
    paging: { ...paging, hasFailed: paging.hasFailed && !!selectedIb() && pageTotal.current !== 0 },
    exportData,
  }
}

export type TeamPerformanceModel = ReturnType<typeof useIBTeamMgmtPerfDetailModel>
