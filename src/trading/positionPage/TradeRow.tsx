/*
 * Draws one closed trade as a pressable row with its name, side, lots, prices, closing time and
 * net result. The row keeps no state and leaves it to the parent where a press leads. Its two
 * colours have separate sources: the side's comes from cmd, the result's from the profit before
 * costs.
 */
import dayjs from 'dayjs'
import { StyleSheet, View } from 'react-native'
import type { TradeHistoryRecord } from '@/core/api/useReport'
import { fontSize } from '@/core/palette'
import { SCREENS } from '@/core/routes'
import { useAppContent } from '@/core/state'
import { type KeyIn, textsOf } from '@/i18n'
import { ArrowRight, Button, CustomText, useAppTheme, usePriceStyle } from '@/ui'
import { useNetProfit } from '../netProfit'
import { Fact } from './Fact'

const t = textsOf('position.tradeHistory')

/**
 * useNetProfit is a hook although it is called within the JSX, so that part must not become
 * conditional. A profit of 1 with swaps of −3 reads −2 in highColor, since the colour tests
 * trade.profit; a profit of exactly 0 gets lowColor.
 */
export function TradeRow({ trade, onPress }: { trade: TradeHistoryRecord; onPress: () => void }) {
  const { isDark, appTheme } = useAppTheme()
  // Looked up by the full symbol, hyphen included. Without a name the text stays empty, as the
  // code stands beside it anyway.
  const name = useAppContent(s => s.SymbolName[trade.symbol])
  // Which of the two is green and which red depends on the user's setting, so neither is fixed
  // here.
  const { highColor, lowColor } = usePriceStyle()
  // Whatever is not 'B' is shown as a sell.
  const isBuy = trade.cmd === 'B'
  // The label's type admits only keys under position.tradeHistory, so a misspelt one fails to
  // compile.
  const fact = (label: KeyIn<'position.tradeHistory'>, value: string | number) => (
    <Fact label={t(label)} value={value} />
  )
  return (
    <Button
      id={{ screenName: SCREENS.POSITION_BTM_TAB, componentName: 'TradeHistory', btnKey: 'trade_history' }}
      onPress={onPress}
      style={[styles.row, appTheme.borderSeparator]}
    >
      <View style={styles.trade}>
        <View style={styles.line}>
          <CustomText bold numberOfLines={1} tone="core" size="sm" style={styles.name}>
            {name ?? ''}
          </CustomText>
          <CustomText isMontserrat tone="light" style={styles.small}>
            {trade.symbol.replace('-', '')}
          </CustomText>
        </View>
        <CustomText style={[styles.small, { color: isBuy ? highColor : lowColor }]}>
          {t(isBuy ? 'buy' : 'sell') + t('lot', { volume: trade.volume })}
        </CustomText>
        <View style={styles.prices}>
          {fact('openPrice', trade.openPrice)}
          {fact('closePrice', trade.closePrice)}
        </View>
        {fact('time', trade.closeTime ? dayjs(trade.closeTime).format('YYYY-MM-DD HH:mm:ss') : 'N/A')}
      </View>
      <CustomText bold isMontserrat style={[styles.profit, { color: trade.profit > 0 ? highColor : lowColor }]}>
        {useNetProfit(trade)}
      </CustomText>
      <ArrowRight isDark={isDark} />
    </Button>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  trade: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1 },
  small: { fontSize: fontSize.xs, lineHeight: 18 },
  prices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  profit: { fontSize: fontSize.sm, lineHeight: 20 },
})
