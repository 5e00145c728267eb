/*
 * Frames a client report: an optional date search, an optional export link and the paged list of
 * rows. The tab passes in the model and the row component, and the frame keeps no state of its
 * own. What arrives decides the layout: `search` moves the link into the list's header, and a
 * missing `onExport` leaves a gap in its place.
 */
import type { ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { translator } from '@/i18n'
import { Button, Card, DateField } from '@/ui'
import { ExportLink } from '../export/ExportLink'
import { GUTTER, type Paging, RowList, type RowProps } from '../rows/RowList'
import type { TabDates } from './useReportTab'

const { t } = translator

type Search = { dates: TabDates; onSearch: () => unknown }
/**
 * The one type parameter lets the compiler check that the row component fits the rows of the
 * model.
 */
type Props<Row> = {
  model: { resultSet: Row[]; paging: Paging }
  Row: ComponentType<RowProps<Row>>
  onLoadMore: () => unknown
  search?: Search
  onExport?: () => unknown
}

/** The page of a client's report. With dates all of it scrolls; without them, only the rows. */
export function ReportTab<Row>({ model, Row, onLoadMore, search, onExport }: Props<Row>) {
  const link = onExport ? <ExportLink onPress={onExport} /> : <View style={styles.gap} />
  // Undefined without `search`: the list then gets no header, and the bar below draws the link
  // instead, so it is never drawn twice.
  const header = search && (
    <>
      <DateRange {...search} />
      {link}
    </>
  )
  return (
    <>
      {!search && <View style={styles.bar}>{link}</View>}
      <RowList rows={model.resultSet} Row={Row} paging={model.paging} onLoadMore={onLoadMore} header={header} />
    </>
  )
}

/**
 * Changing a date only sets state in `useReportTab`. The rows stay as they are until the button
 * calls `onSearch`, which loads with both dates as they then stand.
 */
function DateRange({ dates, onSearch }: Search) {
  const start = t('ibSearching.startDate')
  return (
    <>
      <Card style={styles.card}>
        <DateField
          caption={start}
          edge="start"
          value={dates.startDate}
          onChange={dates.setStartDate}
          style={styles.field}
        />
        <DateField
          caption={t('ibSearching.endDate')}
          pickerTitle={start}
          edge="end"
          value={dates.endDate}
          onChange={dates.setEndDate}
          style={styles.field}
        />
      </Card>
      <Button title={t('common.search')} onPress={onSearch} textStyle={styles.search} />
    </>
  )
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: GUTTER },
  gap: { height: GUTTER },
  card: { flexDirection: 'row', gap: 10, padding: 12, marginVertical: GUTTER },
  field: { flex: 1 },
  search: { fontSize: fontSize.md },
})
