/*
 * Shows one symbol in one of two layouts, chosen by a route parameter, and turns the device's
 * orientation to match. Both need a log-in; a guest gets an empty background and a reminder. The
 * upright layout joins the market state, the research and the quote stream: the market decides
 * what stands below the chart, and open research covers the chart and hides the trading panel. The
 * lying layout has only the figures and the chart. Both tell the chart for a short time to resize
 * whenever the space for it may have changed.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Chart } from '@/chart/Chart'
import { colors, fontSize } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { currentAccount, useAccountStage, useAppContent, useAuth } from '@/core/state'
import { trackTrading } from '@/core/trackTrading'
import { useStreaming } from '@/gateway'
import { translator } from '@/i18n'
import { lockScreen } from '@/platform/screen'
import {
  CustomText,
  customTradeDetailHeader,
  Page,
  remindToLogIn,
  Skeleton,
  SkeletonLine,
  useAppTheme,
  useTrackingIds,
} from '@/ui'
import { readFavourites } from '../favourites'
import { QuickTrading, TradeModeSettingModal } from '../quickTrading'
import { DayFigures } from './DayFigures'
import { NewsDropdown, NewsRow } from './NewsRow'
import { useNewsBrief } from './news'
import { SymbolHead } from './SymbolHead'
import { useMarketOpen } from './useMarketOpen'

type Props = ScreenProps<'TRADE_DETAIL' | 'TRADE_DETAIL_LANDSCAPE'>

/** One symbol with its chart: upright with what is needed to trade it, lying with the tools for trend lines. */
export function TradeDetail({ route }: Props) {
  const { symbol, isLandscapeModeOn = false } = route.params
  const { appTheme } = useAppTheme()
  const isLoggedIn = useAuth(s => !!s.accessToken)
  // The cleanup puts the screen upright again on leaving, so the next screen doesn't inherit the
  // lying position.
  useEffect(() => {
    lockScreen(isLandscapeModeOn ? 'lying' : 'upright')
    return () => void lockScreen('upright')
  }, [isLandscapeModeOn])
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => trackTrading('page_product', { symbol }), [])
  // Runs on every focus, so a guest who comes back is reminded again. `useCallback` keeps the
  // function the same between renders; a new one each time would repeat the reminder on each
  // render.
  useFocusEffect(
    useCallback(() => {
      if (!isLoggedIn) remindToLogIn()
    }, [isLoggedIn]),
  )
  // Returns before either layout is mounted, so none of their hooks ask for anything on a guest's
  // behalf.
  if (!isLoggedIn) return <View style={[styles.fills, appTheme.coreBgColor]} />
  return isLandscapeModeOn ? <Lying symbol={symbol} /> : <Upright symbol={symbol} />
}

function Upright({ symbol }: { symbol: string }) {
  const { isDark, appTheme } = useAppTheme()
  const { bottom } = useSafeAreaInsets()
  const account = useAccountStage(currentAccount)
  const { market, closeMarket } = useMarketOpen(symbol)
  const news = useNewsBrief(symbol)
  const [isNewsWanted, setNewsWanted] = useState(false)
  // The wish to read is kept apart from having something to read: when a change of symbol takes
  // the news away the panel closes, and it opens again once the next article arrives.
  const isNewsOpen = isNewsWanted && !!news
  // The news row takes height from the chart, so its coming or going has to trigger a resize.
  const mustResize = useResize(news)
  useStreaming(symbol)
  useEffect(() => {
    readFavourites()
  }, [])
  const idOf = useTrackingIds('TradeDetail')
  // Below the chart one thing shows at a time: nothing while the news is open, a skeleton while
  // the market is unknown, the trading panel when it is open, otherwise a message. `QuickTrading`
  // stays mounted while it is hidden and is replaced only when the symbol changes.
  return (
    <Page
      withDividingLine
      title={() => customTradeDetailHeader(isDark, undefined, account)}
      style={{ paddingBottom: 0 }}
    >
      <SymbolHead symbol={symbol} idOf={idOf} />
      {news && (
        <NewsRow news={news} isOpen={isNewsOpen} id={idOf('news_brief')} onPress={() => setNewsWanted(!isNewsWanted)} />
      )}
      <View style={styles.chart}>
        <Chart symbol={symbol} resize={mustResize} />
        {news && <NewsDropdown sections={news.sections} isOpen={isNewsOpen} />}
      </View>
      <View style={[appTheme.cardBgColor, { paddingBottom: bottom }]}>
        <QuickTrading
          key={symbol} // neither lot nor first tap are meant for another one
          symbol={symbol}
          isShown={market === 'open' && !isNewsOpen}
          onMarketClosed={closeMarket}
        />
        {!isNewsOpen && !market && (
          <Skeleton style={styles.closed}>
            <SkeletonLine size="sm" width="60%" />
          </Skeleton>
        )}
        {!isNewsOpen && market && market !== 'open' && (
          <View style={styles.closed}>
            <CustomText style={styles.closedText}>
              {market === 'closed' ? translator.t('chart.marketClose') : translator.t('tradeMessage.error.9394')}
            </CustomText>
          </View>
        )}
      </View>
      <TradeModeSettingModal />
    </Page>
  )
}

/**
 * Has no streaming, market or news hooks, so turning the device starts no requests of that kind;
 * the figures use whatever quotes the gateway already holds.
 */
function Lying({ symbol }: { symbol: string }) {
  // In this position the insets at the sides matter, so they become the page's padding.
  const { left, right } = useSafeAreaInsets()
  const name = useAppContent(s => s.SymbolName[symbol]) ?? symbol.replace('-', '')
  return (
    <Page hasHeader={false} style={{ paddingLeft: left, paddingRight: right }}>
      <View style={styles.summary}>
        <CustomText bold accessibilityRole="header" numberOfLines={1} tone="core" size="md" style={styles.name}>
          {name}
        </CustomText>
        <DayFigures symbol={symbol} style={figures} />
      </View>
      <Chart symbol={symbol} isLandscapeModeOn resize={useResize()} />
      <TradeModeSettingModal />
    </Page>
  )
}

/** For a moment after the opening and after each change of what stands above the chart, which then takes its new size. */
function useResize(above?: unknown) {
  // Starts as true, so the chart is told to resize from its very first render.
  const [isOn, setOn] = useState(true)
  // biome-ignore lint/correctness/useExhaustiveDependencies: its change is what counts
  useEffect(() => {
    setOn(true)
    // A change within the 500 ms clears the timer and starts it anew: news arriving 300 ms after
    // the opening keeps the flag on until 800 ms. Without an argument it runs once.
    const timer = setTimeout(() => setOn(false), 500)
    return () => clearTimeout(timer)
  }, [above])
  return isOn
}

/**
 * `overflow: 'hidden'` on the chart's box clips the news panel while it slides in from above, so
 * it doesn't pass over the news row.
 */
const styles = StyleSheet.create({
  fills: { flex: 1 },
  chart: { flex: 1, overflow: 'hidden' },
  closed: { height: 100, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 24 },
  closedText: { fontSize: fontSize.sm, lineHeight: 20, textAlign: 'center', color: colors.lightText },
  summary: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 16,
    paddingHorizontal: 16,
    paddingVertical: 4,
  },
  name: { flexShrink: 1 },
})
/**
 * In the lying layout each label sits right beside its value, and the three pairs follow one
 * another in the wrapping summary line.
 */
const figures = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { fontSize: fontSize.xs, lineHeight: 18 },
  value: { fontSize: fontSize.xs, lineHeight: 18 },
})
