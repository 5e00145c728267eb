import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useMemo } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { currentAccount, useAccountStage, useAppContent, useTradeRelatedStore } from '@/core/state'
import { trackTrading } from '@/core/trackTrading'
import { useAccountSymbols, useSymbols } from '@/gateway'
import { type KeyIn, translator } from '@/i18n'
import { CustomText, EmptyList, useAppTheme, useHasLargeFonts } from '@/ui'
import { readFavourites, useFavourites } from '../favourites'
import type { MarketTab } from '../marketTabs'
import { ListContext, ProductRow, useColumns, useRowHeight } from './ProductRow'

type Type = MarketTab['type']
const screenNames: Record<Type, string> = {
  FAV: 'page_trade_fav',
  F: 'page_trade_fx',
  B: 'page_trade_prod',
  I: 'page_trade_index',
  S: 'page_trade_us',
}

/** The symbols of one tab. A quote redraws the figures of its own row alone, and only while the tab is in front. */
export function ProductList({ type }: { type: Type }) {
  const { isDark, appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  const isShown = useIsFocused()
  const mode = useTradeRelatedStore(s => s.candleDisplayMode)
  const columns = useColumns()
  const height = useRowHeight()
  const isLarge = useHasLargeFonts()
  const symbols = useProducts(type)
  const isKnown = useAccountSymbols().length > 0
  useTrackedFocus(type)
  // biome-ignore lint/correctness/useExhaustiveDependencies: colours of another look are of no use
  const lastStyles = useMemo(() => new Map(), [isDark, mode])
  const list = useMemo(() => ({ isShown, lastStyles }), [isShown, lastStyles])
  const open = useCallback(
    (symbol: string) => navigate(SCREENS.TRADE_DETAIL, { symbol, isLandscapeModeOn: false }),
    [navigate],
  )
  const heading = (key: KeyIn<'trade'>, style: object) => (
    <CustomText numberOfLines={2} style={[styles.heading, appTheme.lightText, style]}>
      {translator.t(`trade.${key}`)}
    </CustomText>
  )
  return (
    <ListContext value={list}>
      <View style={[styles.headings, columns.row]}>
        {!isLarge && heading('symbol', columns.name)}
        {!isLarge && heading('rate', styles.change)}
        {heading('askPrice', columns.price)}
        {heading('bidPrice', columns.price)}
      </View>
      <FlatList
        data={symbols}
        keyExtractor={symbol => symbol}
        renderItem={({ item }) => <ProductRow symbol={item} onOpen={open} />}
        getItemLayout={(_, index) => ({ length: height, offset: height * index, index })}
        ListEmptyComponent={isKnown ? undefined : <EmptyList text="-" />}
        initialNumToRender={12}
        windowSize={3}
        showsVerticalScrollIndicator={false}
      />
    </ListContext>
  )
}

function useProducts(type: Type) {
  const symbols = useSymbols(type === 'FAV' ? undefined : type)
  const favourites = useFavourites()
  const hidden = useAppContent(s => s.filterSymbols)
  return symbols.filter(symbol => !hidden.includes(symbol) && (type !== 'FAV' || favourites.includes(symbol)))
}

function useTrackedFocus(type: Type) {
  const account = useAccountStage(currentAccount)
  const user = useAccountStage(s => s.authenticatedUser)
  // biome-ignore lint/correctness/useExhaustiveDependencies: another account or user is another visit
  useFocusEffect(useCallback(() => trackTrading(screenNames[type]), [type, account, user]))
  useFocusEffect(
    useCallback(() => {
      if (type === 'FAV') readFavourites()
    }, [type]),
  )
}

const styles = StyleSheet.create({
  headings: { flexDirection: 'row', alignItems: 'center', paddingVertical: 6 },
  heading: { fontSize: fontSize.xs, lineHeight: 15 },
  change: { width: 76, textAlign: 'right' }, // its words are longer than the figures under it
})
