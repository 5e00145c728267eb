/*
 * Draws one product of the popular list: name, fires and code on the left, trend picture, price
 * and daily change on the right. `HotProductRow` holds what doesn't move with the price, and
 * `Figures` subscribes to the quote by itself, so a new price leaves the rest of the row alone.
 * `EmptyRow` borrows the same styles to hold the place while loading. A press opens the trade
 * screen for the product's symbol.
 */
import { StyleSheet, View } from 'react-native'
import type { HotProduct } from '@/core/api/hotProducts'
import { backEndUrl } from '@/core/http/base'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { currentAccount, useAccountStage, useAppContent, useTradeRelatedStore } from '@/core/state'
import { round } from '@/core/util/round'
import { useFiguresInFront } from '@/gateway'
import { Icon } from '@/images'
import { RemoteImage } from '@/platform/RemoteImage'
import { accountFields, Button, CustomText, SkeletonLine, useAppTheme, useHasLargeFonts, useRouteName } from '@/ui'
import { useDailyChange } from '../../useDailyChange'

/** More would push the name out of the row. */
const MOST_FIRES = 5

/**
 * `symbol` is the name that quotes are looked up by. `useHotRows` adds it and leaves out products
 * for which it finds none.
 */
type Product = HotProduct & { symbol: string }

export function HotProductRow({ product, hasLine }: { product: Product; hasLine: boolean }) {
  // `hotIndex` becomes a number of fires, cut at `MOST_FIRES`: 3 draws three, 8 draws five and 0
  // draws none.
  const { symbol, hotIndex } = product
  const { appTheme } = useAppTheme()
  const { navigate } = useAppNavigation()
  // With large fonts the names take the whole width and the row wraps, so the figures move to a
  // line below instead of squeezing the name.
  const isLarge = useHasLargeFonts()
  const screenName = useRouteName()
  const account = useAccountStage(currentAccount)
  // A string pattern replaces the first match only: "ABC-D" becomes "ABCD". This is for display;
  // lookups, records and navigation use `symbol` unchanged.
  const code = symbol.replace('-', '')
  // With `||` an empty name falls back to the code too, not just a missing one.
  const name = useAppContent(s => s.SymbolName[symbol]) || code
  return (
    <Button
      id={{ screenName, componentName: 'HotProducts', btnKey: 'click_home_hp' }}
      customField={{ ...accountFields(account), customField3: symbol }}
      onPress={() => navigate(SCREENS.TRADE_DETAIL, { symbol, isLandscapeModeOn: false })}
      style={[styles.row, isLarge && styles.wraps]}
    >
      {hasLine && <View style={[styles.line, appTheme.separator]} />}
      <View style={[styles.names, isLarge && styles.whole]}>
        <View style={styles.title}>
          <CustomText bold numberOfLines={1} tone="core" size="sm" style={styles.name}>
            {name}
          </CustomText>
          {Array.from({ length: Math.min(hotIndex, MOST_FIRES) }, (_, i) => (
            <View key={i} testID="fire">
              <Icon name="fireFull" size={13} color="#FF6A1A" />
            </View>
          ))}
        </View>
        <CustomText numberOfLines={1} tone="light" size="xs">
          {code}
        </CustomText>
      </View>
      <Figures product={product} />
    </Button>
  )
}

/** The place of a product that is still loading. */
export const EmptyRow = () => (
  <View style={styles.row}>
    <View style={styles.names}>
      <SkeletonLine size="sm" width="80%" />
      <SkeletonLine size="xs" width="45%" />
    </View>
    <View style={styles.figures}>
      <SkeletonLine size="sm" width={76} />
      <SkeletonLine size="xs" width={60} />
    </View>
  </View>
)

/** The only part that a quote redraws. */
function Figures({ product: { symbol, green, red } }: { product: Product }) {
  const quote = useFiguresInFront(quoteOf => quoteOf(symbol))
  // The zeros keep the middle price a number if a side of the quote is missing.
  const { bid = 0, ask = 0, digits } = quote
  const { percent, text, priceColor, color, backgroundColor } = useDailyChange(quote)
  const isGreenUp = useTradeRelatedStore(s => s.candleDisplayMode === 'GREEN_UP_RED_DOWN')
  // The comparison with 0 is made first, then its result is matched with the display mode. At +1.2
  // the picture is `green` if green means up, otherwise `red`; at -0.5 it is the other way round.
  // No change counts as a rise.
  const picture = percent >= 0 === isGreenUp ? green : red
  // The price shown is the middle of both sides: a bid of 1.1010 and an ask of 1.1014 give 1.1012
  // before `round`. A product without a picture for this direction passes its empty value on, and
  // no address is built from it.
  return (
    <>
      <RemoteImage uri={picture && backEndUrl(picture)} fit="fill" style={styles.trend} />
      <View style={styles.figures}>
        <CustomText isMontserrat bold size="sm" style={{ color: priceColor }}>
          {round((bid + ask) / 2, digits)}
        </CustomText>
        <View style={[styles.badge, { backgroundColor }]}>
          <CustomText isMontserrat size="xs" style={{ color }}>
            {text}
          </CustomText>
        </View>
      </View>
    </>
  )
}

/**
 * `name` may shrink while the fires beside it keep their size, so a long name is cut and the fires
 * stay visible. `line` is absolute and adds no height, so rows with and without it are equally
 * high.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, marginHorizontal: 12, paddingVertical: 9 },
  wraps: { flexWrap: 'wrap' },
  whole: { width: '100%' },
  line: { position: 'absolute', top: 0, left: 0, right: 0, height: StyleSheet.hairlineWidth, opacity: 0.6 },
  names: { flexShrink: 1, width: '52%', gap: 1 },
  title: { flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1, marginRight: 3 },
  trend: { width: 50, height: 18 },
  figures: { flexGrow: 1, minWidth: 76, alignItems: 'flex-end', gap: 1 },
  badge: { minWidth: 60, alignItems: 'center', paddingHorizontal: 4, borderRadius: 4 },
})
