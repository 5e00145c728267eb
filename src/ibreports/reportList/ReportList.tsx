import type { ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { Page } from '@/ui'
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
  const { summaryInfo, loadMoreAcSummaryList, exportData, paging } = model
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
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { paddingBottom: 0 }, // the list keeps clear of the edge itself
  bar: { paddingHorizontal: GUTTER },
})
