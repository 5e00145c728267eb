/*
 * Shows a team's performance as a list of cards under a bar for sorting and export. The model hook
 * owns rows, paging and the current sort; the bar calls back with a new sort, and the list returns
 * to its top once the rows for it have arrived. While loading, a translucent veil with a spinner
 * covers the list.
 */
import { useCallback, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { TeamPerformanceRow } from '@/core/api/useCommission'
import { flex } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { translator } from '@/i18n'
import type { LongListRef } from '@/platform/LongList'
import { Card, Page, Spinner, useAppTheme } from '@/ui'
import { RowList, type RowProps } from '../rows/RowList'
import { IBTeamMgmtPerfDetailSortAndExport } from './IBTeamMgmtPerfDetailSortAndExport'
import { useIBTeamMgmtPerfDetailModel } from './useIBTeamMgmtPerfDetailModel'
import { factsOf, type Sort } from './views'

/** What the selected IB's team has traded and earned: by product, by IB or by client. */
export function IBTeamMgmtPerfDetail({ route }: ScreenProps<'IB_TEAM_MGMT_PERF_DETAIL'>) {
  const { appTheme } = useAppTheme()
  const model = useIBTeamMgmtPerfDetailModel(route)
  const { viewType, perfData, paging, loadMore } = model
  const isLoading = model.isLoading && !paging.hasFailed // a retry shows on its own button
  const list = useRef<LongListRef<TeamPerformanceRow>>(null)
  const title = translator.t('ibTeamManagement.performance')
  // React takes a new function for a new component type and would mount every card afresh, so the
  // function is kept until viewType changes, the one outside value its facts depend on.
  const Row = useCallback(
    ({ data }: RowProps<TeamPerformanceRow>) => <Card facts={factsOf(viewType, data)} style={styles.card} />,
    [viewType],
  )
  const sortBy = async (sort: Sort) => {
    // Scrolls only when the new rows are in. If the search fails, the old rows stay where the
    // reader left them.
    if (await model.searchData(sort)) list.current?.scrollToOffset({ offset: 0, animated: false })
  }
  // While loading, an empty View stands in as the list's `empty` content; otherwise undefined
  // leaves that choice to RowList.
  return (
    <Page title={title} isContent style={styles.content}>
      <IBTeamMgmtPerfDetailSortAndExport model={model} onSort={sortBy} />
      <View style={styles.list}>
        <RowList
          ref={list}
          rows={perfData}
          Row={Row}
          paging={paging}
          onLoadMore={loadMore}
          empty={isLoading ? <View /> : undefined}
        />
        {isLoading && (
          // Over the list, not instead of it: the reader keeps the place.
          <View style={[styles.veil, appTheme.contentBgColor]}>
            <Spinner aria-label={title} />
          </View>
        )}
      </View>
    </Page>
  )
}

/**
 * The veil fills the `list` container that it shares with RowList, so the bar above stays
 * uncovered and usable.
 */
const styles = StyleSheet.create({
  content: { paddingBottom: 0 }, // the list keeps clear of the edge itself
  list: { flex: 1 },
  card: { gap: 8, marginBottom: 12 },
  veil: { ...StyleSheet.absoluteFill, ...flex.center, opacity: 0.85 },
})
