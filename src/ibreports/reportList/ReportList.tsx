import type { ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { flex } from '@/core/palette'
import { Page, Spinner, useAppTheme } from '@/ui'
import { ExportLink } from '../export/ExportLink'
import { GUTTER, RowList, type RowProps } from '../rows/RowList'
import { TotalsCard } from './TotalsCard'
import type { ReportListModel } from './useReportList'

type Props<Row> = {
  title: string
  model: ReportListModel
  rows: Row[]
  Row: ComponentType<RowProps<Row>>
  /** Of the totals. */
  columns?: number
}

/** The screen of a report about a team: export link, totals and rows. */
export function ReportList<Row>({ title, model, rows, Row, columns = 2 }: Props<Row>) {
  const { summaryInfo, summaryListIsInit, loadMoreAcSummaryList, exportData, paging } = model
  return (
    <Page title={title} isContent style={styles.content}>
      <View style={styles.bar}>
        <ExportLink onPress={exportData} />
      </View>
      <RowList
        rows={rows}
        Row={Row}
        paging={paging}
        onLoadMore={loadMoreAcSummaryList}
        header={summaryInfo && <TotalsCard tiles={summaryInfo} columns={columns} />}
        empty={summaryListIsInit ? undefined : <Waiting title={title} />}
      />
    </Page>
  )
}

function Waiting({ title }: { title: string }) {
  const { appTheme } = useAppTheme()
  return (
    <View style={[styles.waiting, appTheme.cardBgColor]}>
      <Spinner aria-label={title} size="large" style={styles.dimmed} />
    </View>
  )
}

const styles = StyleSheet.create({
  content: { paddingBottom: 0 }, // the list keeps clear of the edge itself
  bar: { paddingHorizontal: GUTTER },
  waiting: { ...flex.center, height: 300, borderRadius: 8 },
  dimmed: { opacity: 0.4 },
})
