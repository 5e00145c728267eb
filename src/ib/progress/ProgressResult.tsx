import { memo } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import type { OpeningProgressRow } from '@/core/api/openingRecords'
import { translator } from '@/i18n'
import { Card, type Fact, ListEmptyComponent, LoadFailed, Page, PullToRefresh, Spinner } from '@/ui'
import type { useProgressResult } from './useProgressResult'

type Props = {
  title: string
  result: ReturnType<typeof useProgressResult>
  factsOf: (row: OpeningProgressRow) => Fact[]
}

/** The applications that a search has found, one card each. */
export function ProgressResult({ title, result, factsOf }: Props) {
  return (
    <Page title={title} isContent>
      {/* Not virtualised: in Chromium a FlatList at times left new pages undrawn while the wheel kept turning. */}
      <ScrollView
        testID="applications"
        tabIndex={0}
        refreshControl={<PullToRefresh refreshing={result.isRefreshing} onRefresh={result.onRefresh} />}
        contentContainerStyle={styles.list}
        {...result.listProps}
      >
        {result.records.map((row, place) => (
          <Application key={place} row={row} factsOf={factsOf} />
        ))}
        {result.hasFailed ? (
          <LoadFailed onRetry={result.retry} isLoading={result.isLoading} />
        ) : (
          result.isInit && !result.records.length && <ListEmptyComponent />
        )}
      </ScrollView>
      {result.isLoading && !result.hasFailed && <Spinner size="large" style={styles.spinner} />}
    </Page>
  )
}

const Application = memo(({ row, factsOf }: Pick<Props, 'factsOf'> & { row: OpeningProgressRow }) => (
  <Card facts={factsOf(row)} style={styles.card} />
))

export const mobileOf = ({ countryMobileNo, mobileNo }: OpeningProgressRow) =>
  `${countryMobileNo ?? ''} ${mobileNo ?? ''}`.trim()

/** The text of a code of the back end; "-" for one that has none. */
export const textOfCode = (table: string, code: unknown) => translator.lookUp(`${table}.${code}`, { defaultValue: '-' })

const styles = StyleSheet.create({
  list: { paddingHorizontal: 12, paddingTop: 8 },
  card: { gap: 10, marginBottom: 16 },
  spinner: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})
