import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { fontSize } from '@/core/palette'
import { isScrollToBottom } from '@/core/util/scroll'
import { type KeyIn, textsOf, translator } from '@/i18n'
import { EmptyPicture } from '@/images'
import { Amount, CustomText, Page, useAppTheme } from '@/ui'
import { textOf } from '../rules'
import { AssetDetailsCard } from './AssetDetailsCard'
import { type AssetFilter, AssetFilterTabs } from './AssetFilterTabs'
import { DayFilterTabs } from './DayFilterTabs'
import { useAssetDetails } from './useAssetDetails'

const t = textsOf('assetDetail')

/** Money that came to the selected account or left it. */
export function AssetDetails() {
  const { isDark, appTheme } = useAppTheme()
  const { bottom } = useSafeAreaInsets()
  const { period, items, income, expense, choose, loadNext } = useAssetDetails()
  const [filter, setFilter] = useState<AssetFilter>('all')
  const total = (label: KeyIn<'assetDetail'>, amount: number) => (
    <View style={styles.total}>
      <Amount size="xxl">{textOf(amount)}</Amount>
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
        scrollEventThrottle={16}
        onScroll={event => isScrollToBottom(event) && loadNext()}
      >
        {items.length
          ? [
              top,
              <AssetFilterTabs key="filter" filter={filter} onChoose={setFilter} />,
              ...items
                .filter(({ type }) => filter === 'all' || type === filter)
                .map(item => <AssetDetailsCard key={item.ref} item={item} />),
            ]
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
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 32 },
})
