/*
 * Loads a team's performance page by page, keeps the current sort and exports the complete list.
 * Screen and export share getPage, which builds the request from the selected IB, the period and
 * the sort; they differ in page size. The last page total is kept in a ref, so that an empty
 * result stops further requests and isn't shown as a failure.
 */
import { useEffect, useRef } from 'react'
import { EXPORT_PAGE_SIZE, everyRow, type Identity } from '@/core/api/everyRow'
import { commissionApi, type TeamPerformanceRow } from '@/core/api/useCommission'
import { ORDER_BY } from '@/core/constants'
import type { Chain } from '@/core/http/chain'
import type { ScreenProps } from '@/core/routes'
import { authStore, ibHomeStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { usePager } from '@/ui'
import { periodStamp } from '../export/fileNames'
import { useExport } from '../export/useExport'
import { columnsOf, firstSortBy, type Sort, sortOptionsOf } from './views'

const PAGE_SIZE = 10
/**
 * Pager and export get the same five fields, so both identify a row in the same way.
 */
const identity: Identity<TeamPerformanceRow> = ['ccy', 'productGroup', 'aeCode', 'cltCode', 'aeDirectCode']
/**
 * Reads the store at the moment of the call and doesn't subscribe, so a change of IB causes no
 * render by itself.
 */
const selectedIb = () => ibHomeStore.getState().currentSelectedIb?.aeCode

export function useIBTeamMgmtPerfDetailModel({ params }: ScreenProps<'IB_TEAM_MGMT_PERF_DETAIL'>['route']) {
  const { viewType } = params
  const period = { fromDate: params.startDate, toDate: params.endDate }
  // Undefined until the first reply, and 0 when there is nothing to page through. As a ref it can
  // be read by later fetches without causing a render.
  const pageTotal = useRef<number>(undefined)
  // Gives undefined when no IB is selected or no reply came; callers must handle that apart from
  // an empty page.
  async function getPage({ ask }: Chain, asked: { page: number; size: number } & Sort) {
    const aeCode = selectedIb()
    if (!aeCode) return undefined
    const { companyId } = authStore.getState()
    const reply = await ask(commissionApi.getTeamPerformance, {
      requestBody: { aeCode, ...period, ...asked, viewType, companyId },
    })
    if (!reply) return undefined
    const { resultSet, ddPageTotal } = reply.data
    pageTotal.current = ddPageTotal
    // With pages counted from 1 and a total of 3, page 2 has more (2 < 3) and page 3 has not.
    return { rows: resultSet, hasMore: asked.page < ddPageTotal }
  }
  // What is left of the pager's argument after page and query is the chain that getPage sends its
  // request through.
  const { rows, query, load, loadMore, ...paging } = usePager<TeamPerformanceRow, Sort>({
    async fetchPage({ page, query: sort, ...chain }) {
      if (pageTotal.current === 0) return undefined // nothing to show, in any order
      return getPage(chain, { page, size: PAGE_SIZE, ...sort })
    },
    identity,
  })
  // Until a load has set the query, these fall back to the same sort that the effect below asks
  // for first.
  const currentSortBy = query?.sortBy ?? firstSortBy(viewType)
  const currentOrderBy = query?.sortOrder ?? ORDER_BY.ASC
  // Loads at mounting and again when the view changes. `void` drops the promise, because an effect
  // may return only a cleanup function.
  useEffect(() => void load({ sortBy: firstSortBy(viewType), sortOrder: ORDER_BY.ASC }), [load, viewType])

  // Fetches all pages anew in the order shown on screen. An empty array is truthy, so only a
  // missing result leads to the failure message, and only while the chain still holds.
  const exportData = useExport({
    async rows(chain) {
      const sort = { sortBy: currentSortBy, sortOrder: currentOrderBy }
      const all = await everyRow(page => getPage(chain, { page, size: EXPORT_PAGE_SIZE, ...sort }), identity)
      if (!all && chain.holds()) toast(translator.t('common.exportFail')) // a refusal hasn't been told
      return all
    },
    columns: () => columnsOf(viewType),
    // For the CLIENT view the name begins with Team_Performance_Summary_; the others use their own
    // value, as in Team_Performance_TEAM_.
    name: () =>
      `Team_Performance_${viewType === 'CLIENT' ? 'Summary' : viewType}_${selectedIb() ?? ''}_${periodStamp(period)}`,
  })
  const sortByArray = sortOptionsOf(viewType)
  const sortTitle = sortByArray.find(({ value }) => value === currentSortBy)?.title ?? ''
  // hasFailed passes only with an IB selected and a page total other than 0. In those two cases
  // fetchPage returns undefined without a request, and there is nothing to retry.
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
