/*
 * Lists the account's symbols that belong to one tab and match the search text, each as a row with
 * a star and a button that opens it. The list is filtered anew on every render from the account's
 * symbols, the favourites and the translated names, so a new text or a cleared star shows without
 * any state here. `visit` is only handed on to the stars.
 */
import { FlatList, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useAppContent } from '@/core/state'
import { readQuote, useAccountSymbols } from '@/gateway'
import { Button, CustomText, useAppTheme } from '@/ui'
import { StarButton, useFavourites, type Visit } from '../favourites'
import type { MarketTab } from '../marketTabs'

/** Prices that only serve to convert others. */
const hidden = ['USDHKD', 'USDHKD-', 'USDX', 'USDX-']

/**
 * Both buttons of a row share these ids; the symbol itself travels in `customField1`.
 */
const idOf = (btnKey: string) => ({ screenName: SCREENS.SYMBOL_SEARCH, componentName: 'SymbolSearch', btnKey })

type Props = { type: MarketTab['type']; text: string; visit: Visit }

/** One tab's symbols whose code or name holds the text, whether they can be traded now or not. */
export function FoundSymbols({ type, text, visit }: Props) {
  const { appTheme } = useAppTheme()
  const { bottom } = useSafeAreaInsets()
  const { navigate } = useAppNavigation()
  const names = useAppContent(s => s.SymbolName)
  const symbols = useAccountSymbols()
  const favourites = useFavourites()
  // Favourites cut across the categories, so that tab asks the list of favourites, and the others
  // compare the quote's category.
  const isInTab = (symbol: string) =>
    type === 'FAV' ? favourites.includes(symbol) : readQuote(symbol).category === type
  // Both sides are put in upper case, and the text is matched literally, so "." or "(" finds just
  // that character. An empty text is part of every string and lets the whole tab through.
  const wanted = text.toUpperCase()
  // A symbol without a name can still be found by its code; the missing name counts as no match.
  const holdsText = (symbol: string) =>
    symbol.toUpperCase().includes(wanted) || !!names[symbol]?.toUpperCase().includes(wanted)
  // Filtering the account's symbols keeps their order, not the order in which favourites were
  // starred, and drops a favourite that the account doesn't have. Hidden symbols stay out even
  // when starred.
  const found = symbols.filter(s => isInTab(s) && !hidden.includes(s.toUpperCase()) && holdsText(s))

  // Going to the main screen first puts the detail screen above it, not above the search. Swapping
  // the two calls would end on the main screen.
  const open = (symbol: string) => {
    navigate(SCREENS.MAIN)
    navigate(SCREENS.TRADE_DETAIL, { symbol, isLandscapeModeOn: false })
  }
  return (
    <FlatList
      data={found}
      keyExtractor={symbol => symbol}
      contentContainerStyle={{ paddingBottom: bottom }}
      keyboardShouldPersistTaps="handled"
      ItemSeparatorComponent={() => <View style={[styles.line, appTheme.separator]} />}
      renderItem={({ item: symbol }) => (
        <View style={styles.row}>
          <StarButton id={idOf('add_fav')} customField={{ customField1: symbol }} symbol={symbol} visit={visit} />
          <Button
            id={idOf('select_symbol')}
            customField={{ customField1: symbol }}
            onPress={() => open(symbol)}
            style={styles.name}
          >
            <CustomText numberOfLines={1} tone="core" size="sm" style={styles.text}>
              {names[symbol] ?? symbol.toUpperCase()}
            </CustomText>
            {/* The same pair may be there at several terms, under one name. */}
            {!!names[symbol] && (
              <CustomText isMontserrat tone="light" size="xs">
                {symbol.replace('-', '').toUpperCase()}
              </CustomText>
            )}
          </Button>
        </View>
      )}
    />
  )
}

/**
 * The name takes the free width and is cut to one line, which keeps the code whole at the row's
 * end.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 6 },
  name: { flex: 1, minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, paddingRight: 10 },
  text: { flex: 1 },
  line: { height: StyleSheet.hairlineWidth, marginHorizontal: 16 },
})
