import { type ComponentType, memo, type ReactElement, type Ref, useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { flex } from '@/core/palette'
import { translator } from '@/i18n'
import { LongList, type LongListRef } from '@/platform/LongList'
import { ListEmptyComponent, LoadFailed, type Pager, Spinner, useAppTheme, useListEnd } from '@/ui'

export const GUTTER = 12

export type RowProps<Row> = { data: Row; isFirstItem?: boolean; isLastItem: boolean }
export type Paging = Pick<
  Pager<unknown>,
  'pages' | 'hasMore' | 'hasFailed' | 'failedPage' | 'loading' | 'isInit' | 'retry'
>

type Props<Row> = {
  rows: Row[]
  Row: ComponentType<RowProps<Row>>
  paging: Paging
  onLoadMore: () => unknown
  /** Scrolls away with the rows. */
  header?: ReactElement
  /** In place of what tells why there are no rows. */
  empty?: ReactElement
  ref?: Ref<LongListRef<Row>>
}

/** The scrolling area of every report. It draws only the rows near the window, so thousands scroll as lightly as a few. */
export function RowList<Row>({ rows, Row, paging, onLoadMore, header, empty, ref }: Props<Row>) {
  const { bottom } = useSafeAreaInsets()
  const listProps = useListEnd([{ ...paging, loadMore: onLoadMore }])
  const last = rows.length - 1
  // Rows that stay after a failed search are the last search's, and those before a failed page aren't all.
  const failure =
    rows.length > 0 && paging.hasFailed ? <LoadFailed onRetry={paging.retry} isLoading={!!paging.loading} /> : undefined
  const isAbove = paging.failedPage === 1
  const renderItem = useCallback(
    ({ item, index }: { item: Row; index: number }) => (
      <Item Row={Row as ComponentType<RowProps<unknown>>} data={item} index={index} isLastItem={index === last} />
    ),
    [Row, last],
  )
  return (
    <View style={styles.whole}>
      <LongList
        ref={ref}
        testID="report"
        tabIndex={0} // for the keyboard, since not every row has a button
        data={rows}
        renderItem={renderItem}
        ListHeaderComponent={
          <>
            {header}
            {isAbove && failure}
          </>
        }
        ListFooterComponent={isAbove ? undefined : failure}
        ListEmptyComponent={empty ?? <NoRows {...paging} />}
        maintainVisibleContentPosition={keepsOffset}
        contentContainerStyle={{ paddingHorizontal: GUTTER, paddingBottom: bottom + 18 }}
        {...listProps}
      />
    </View>
  )
}

/** Neither a slow load nor a failed one looks like a report without rows. */
function NoRows({ isInit, loading, hasFailed, retry }: Paging) {
  const { appTheme } = useAppTheme()
  if (hasFailed) return <LoadFailed onRetry={retry} isLoading={!!loading} />
  if (!isInit || loading === 'first')
    return (
      <View style={[styles.waiting, appTheme.cardBgColor]}>
        <Spinner aria-label={translator.t('chartSetting.loading')} size="large" style={styles.dimmed} />
      </View>
    )
  return <ListEmptyComponent />
}

type ItemProps = RowProps<unknown> & { Row: ComponentType<RowProps<unknown>>; index: number }

/** A new page leaves the rows above it as they are. */
const Item = memo(({ Row, index, ...row }: ItemProps) => (
  <View testID={`row ${index}`}>
    <Row {...row} isFirstItem={index === 0} />
  </View>
))

/** Rows join at the end; one that comes in above moves the others by its height. */
const keepsOffset = { disabled: true }

const styles = StyleSheet.create({
  whole: { flex: 1 },
  waiting: { ...flex.center, height: 300, borderRadius: 8 },
  dimmed: { opacity: 0.4 },
})
