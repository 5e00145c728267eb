import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { fontSize } from '@/core/palette'
import { addNumberSeparator } from '@/core/util/format'
import { useDollars } from '@/gateway'
import { type KeyIn, textsOf, translator } from '@/i18n'
import { EmptyPicture } from '@/images'
import { Amount, Button, CustomText, LoadFailed, Page, useAppTheme, useListEnd } from '@/ui'
import { AssetDetailsCard } from './AssetDetailsCard'
import { type AssetFilter, AssetFilterTabs } from './AssetFilterTabs'
import { DayFilterTabs } from './DayFilterTabs'
import { useAssetDetails } from './useAssetDetails'

const t = textsOf('assetDetail')

/** Money that came to the selected account or left it. */
export function AssetDetails() {
  const { isDark, appTheme } = useAppTheme()
  const { bottom } = useSafeAreaInsets()
  const { period, items, income, expense, isLoaded, choose, ...pager } = useAssetDetails()
  const toDollars = useDollars()
  const [filter, setFilter] = useState<AssetFilter>('all')
  // A choice among what is there loads nothing by itself.
  const listProps = useListEnd([{ ...pager, hasMore: pager.hasMore && filter === 'all' }])
  const total = (label: KeyIn<'assetDetail'>, amount: number) => (
    <View style={styles.total}>
      <Amount size="xxl">{isLoaded ? addNumberSeparator(toDollars(amount)) : '-'}</Amount>
      <CustomText tone="light" style={styles.label}>
        {t(label)}
      </CustomText>
    </View>
  )
  const top = (
    <View key="top">
      <DayFilterTabs period={period} onChoose={choose} />
      <View style={styles.totals}>
        {total('totalIncome', income)}
        <View style={[styles.line, appTheme.separator]} />
        {total('totalExpense', expense)}
      </View>
    </View>
  )
  return (
    <Page
      isContent
      title={translator.t('profile.assetDetails')}
      withDividingLine
      rightBtnImage={null}
      style={styles.whole}
    >
      <ScrollView
        stickyHeaderIndices={items.length ? [1] : []}
        contentContainerStyle={[styles.content, { paddingBottom: 16 + bottom }]}
        showsVerticalScrollIndicator={false}
        {...listProps}
      >
        {items.length
          ? [
              top,
              <AssetFilterTabs key="filter" filter={filter} onChoose={setFilter} />,
              ...items
                .filter(({ type }) => filter === 'all' || type === filter)
                .map((item, place) => <AssetDetailsCard key={place} item={item} />),
              // Few of a kind leave nothing to scroll, although more may follow.
              filter !== 'all' && pager.hasMore && (
                <Button key="more" title={translator.t('newsMain.more')} style={styles.more} onPress={pager.loadMore} />
              ),
            ]
          : !isLoaded
            ? [top, pager.hasFailed && <LoadFailed key="failed" onRetry={pager.retry} isLoading={!!pager.loading} />]
            : [
                top,
                <View key="empty" style={styles.empty}>
                  <EmptyPicture isDark={isDark} />
                  <CustomText tone="light" style={styles.label}>
                    {t('noDataMsg')}
                  </CustomText>
                </View>,
              ]}
      </ScrollView>
    </Page>
  )
}

const styles = StyleSheet.create({
  whole: { paddingBottom: 0 },
  content: { flexGrow: 1 },
  totals: { flexDirection: 'row', alignItems: 'center', paddingVertical: 20, paddingHorizontal: 16 },
  total: { flex: 1, alignItems: 'center', gap: 4 },
  label: { fontSize: fontSize.xs, lineHeight: 17, textAlign: 'center' },
  line: { width: 1, height: 36 },
  more: { width: 'auto', marginHorizontal: 12, marginTop: 4 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 32 },
})
