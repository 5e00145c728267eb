/*
 * Renders one research article, with a price card above it and Sell and Buy below it where the
 * selected account trades the article's pair. `readStrategy` turns the route's data into the
 * fields shown; its keywords go to `useStrategySymbol`, and the symbol found there serves the
 * card, the instrument screen and the order form alike. Both ways out pass the login check first.
 */
import { useIsFocused } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { borderRadius } from '@/core/palette'
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { authStore, useTradeRelatedStore } from '@/core/state'
import { getTradeButtonColorStyle } from '@/core/util/price'
import { InFront } from '@/gateway'
import { translator } from '@/i18n'
import { RemoteImage } from '@/platform/RemoteImage'
import { Button, CustomText, Page, remindToLogIn, useAppTheme, useTrackingIds, useWidth } from '@/ui'
import { readStrategy } from '../research/article'
import { RateAndTag } from '../research/RateAndTag'
import { ShowTimeFromNow } from '../research/times'
import { PriceCard } from './PriceCard'
import { useStrategySymbol } from './useStrategySymbol'

/**
 * `side` does three jobs: it picks the button's colour, names it for tracking and goes to the
 * order form as `selectedAction`. One sells at the bid and buys at the ask.
 */
const sides = [
  { side: 'bid', label: 'tradeDetail.sell' },
  { side: 'ask', label: 'tradeDetail.buy' },
] as const

/**
 * Reads the token when the button is pressed and not when it is rendered, so a login or logout in
 * between counts without a new render.
 */
const clickTradeButton = (step: () => void) => (authStore.getState().accessToken ? step() : remindToLogIn())

/** One article of the research service, and the way from it to the instrument and the order form. */
export function NewsStrategyDetail({ route }: ScreenProps<'NEWS_STRATEGY_DETAIL'>) {
  const { isDark, appTheme } = useAppTheme()
  const { bottom } = useSafeAreaInsets()
  const { navigate } = useAppNavigation()
  // Measured on the row of direction and age, which is rendered for any article, and used for the
  // picture further down: a width of 345 gives a height of 225. Below 120 the height stays 0, as a
  // negative one would be no valid size.
  const { width, onLayout } = useWidth()
  // Reaches the price card through the `InFront` context, since this screen stays mounted beneath
  // the one that a press opens.
  const isFocused = useIsFocused()
  // Subscribed to here, so that the two buttons change colour as soon as the candle setting does.
  const mode = useTradeRelatedStore(s => s.candleDisplayMode)
  const article = readStrategy(route.params.data, isDark)
  // "AUD/NZD" becomes "AUDNZD" or "AUDNZD-". `canTrade` follows the gateway's lists and quotes, so
  // card and buttons may be missing at first and appear while the article is being read.
  const { symbol, canTrade } = useStrategySymbol(article.keywords)
  const idOf = useTrackingIds('NewsStrategyDetail')

  const openSymbol = () => clickTradeButton(() => navigate(SCREENS.TRADE_DETAIL, { symbol, isLandscapeModeOn: false }))
  // Hands over the gateway's symbol and not the article's keywords, whose slash the gateway's
  // names don't have.
  const order = (selectedAction: 'bid' | 'ask') =>
    clickTradeButton(() => navigate(SCREENS.PLACE_ORDER, { orderType: 'market', symbol, selectedAction }))

  return (
    <Page
      title={translator.t('newsMain.strategyDetail.title')}
      isScrolling
      isContent
      style={[styles.page, { paddingBottom: bottom + 24 }]}
    >
      {canTrade && (
        <InFront.Provider value={isFocused}>
          <PriceCard symbol={symbol} keywords={article.keywords} id={idOf('strategy_detail')} onPress={openSymbol} />
        </InFront.Provider>
      )}
      {!!article.title && (
        <CustomText bold tone="core" size="lg">
          {article.title}
        </CustomText>
      )}
      <View style={styles.row} onLayout={onLayout}>
        <RateAndTag option={article.direction} tag={article.keywords} />
        {!!article.publishedAt && <ShowTimeFromNow dateTime={article.publishedAt} textStyle={styles.age} />}
      </View>
      <View style={[styles.card, appTheme.cardBgColor]}>
        <CustomText bold tone="core" size="sm">
          {translator.t('newsMain.strategyDetail.from')}
        </CustomText>
        {!!article.summary && (
          <>
            <View style={[styles.line, appTheme.separator]} />
            <CustomText tone="core" size="sm">
              {article.summary}
            </CustomText>
          </>
        )}
      </View>
      {!!article.picture && (
        <RemoteImage uri={article.picture} style={{ height: Math.max(0, width - 120), borderRadius }} />
      )}
      {article.paragraphs.map((paragraph, i) => (
        <CustomText key={i} tone="core" size="sm">
          {paragraph}
        </CustomText>
      ))}
      {canTrade && (
        <View style={styles.row}>
          {sides.map(({ side, label }) => (
            <Button
              key={side}
              id={idOf(side)}
              title={translator.t(label)}
              onPress={() => order(side)}
              style={[styles.side, { backgroundColor: getTradeButtonColorStyle(side, mode).backgroundColor }]}
            />
          ))}
        </View>
      )}
    </Page>
  )
}

/**
 * Two sides of 48% leave 4% of the row between them: 13.8 in a row of 345, which is more than the
 * gap of 8, so both fit.
 */
const styles = StyleSheet.create({
  page: { gap: 14, paddingHorizontal: 15, paddingTop: 8 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  age: { textAlign: 'right' },
  card: { gap: 10, padding: 12, borderRadius },
  line: { height: 1 },
  side: { width: '48%' },
})
