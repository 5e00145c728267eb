/*
 * Shows the popular products as a card of pages with dots below. `HotProducts` passes the screen's
 * focus down through `InFront`; `Popular` takes the rows from `useHotRows`, cuts them into pages
 * and hands these to `Pager`, which calls back for the dots with the page in view.
 */
import { useIsFocused } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { borderRadius } from '@/core/palette'
import { InFront } from '@/gateway'
import { translator } from '@/i18n'
import { CustomText, Skeleton, useAppTheme } from '@/ui'
import { Pager } from '../Pager'
import { EmptyRow, HotProductRow } from './HotProductRow'
import { splitSymbolArray, useHotRows } from './rows'

/**
 * Also the number of placeholders, so that the card keeps about the same height when a full page
 * replaces them.
 */
const ROWS = 3

/** "Popular": the promoted products with live prices, three a page. Behind another screen the prices rest. */
export const HotProducts = () => (
  <InFront.Provider value={useIsFocused()}>
    <Popular />
  </InFront.Provider>
)

/**
 * Apart from `HotProducts` because a component doesn't see a context provider that it renders
 * itself; the hooks for the prices have to run below it.
 */
function Popular() {
  const { appTheme } = useAppTheme()
  const rows = useHotRows()
  // An empty list takes the heading away too. `undefined` means still loading and goes on to the
  // skeleton.
  if (rows && !rows.length) return null
  // Seven rows make pages of 3, 3 and 1. `i` starts anew on each page, so no page begins with a
  // line.
  const pages = rows
    ? splitSymbolArray(rows, ROWS).map(page =>
        page.map((row, i) => <HotProductRow key={row.key} product={row} hasLine={i > 0} />),
      )
    : [
        <Skeleton key="loading">
          {Array.from({ length: ROWS }, (_, i) => (
            <EmptyRow key={i} />
          ))}
        </Skeleton>,
      ]
  const dots = (inView: number) => (
    <View style={styles.dots}>
      {pages.map((_, i) => (
        <View
          key={i}
          testID="dot"
          style={[
            styles.dot,
            i === inView ? [styles.wide, appTheme.paginationSelected] : appTheme.paginationUnSelected,
          ]}
        />
      ))}
    </View>
  )
  return (
    <View style={styles.section}>
      <CustomText bold tone="core" size="md" accessibilityRole="header">
        {translator.t('homePage.titleHome')}
      </CustomText>
      <View style={[styles.card, appTheme.cardBgColor]}>
        <Pager testID="popular" marks={dots} pages={pages} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: 8, paddingHorizontal: 16, paddingVertical: 6 },
  card: { borderRadius, overflow: 'hidden' },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 4, paddingBottom: 8 },
  dot: { width: 4, height: 4, borderRadius: 2 },
  wide: { width: 12 },
})
