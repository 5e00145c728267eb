import dayjs from 'dayjs'
import { StyleSheet, View } from 'react-native'
import type { ScreenProps } from '@/core/routes'
import { useAppContent, useTradeRelatedStore } from '@/core/state'
import { getPriceStyle, getTradeButtonColorStyle } from '@/core/util/price'
import { useDollars } from '@/gateway'
import { textsOf } from '@/i18n'
import { Card, CustomText, Page, Tag } from '@/ui'
import { useNetProfit } from '../netProfit'
import { NetProfit } from '../orderDetail'

const t = textsOf('position.tradeHistory')
const timeOf = (time?: number | string | null) => dayjs(time ?? 0).format('YYYY-MM-DD HH:mm:ss')

/** One closed trade. */
export function TradeHistoryDetail({ route }: ScreenProps<'TRADE_HISTORY_DETAIL'>) {
  const { data: trade } = route.params
  const name = useAppContent(s => s.SymbolName[trade.symbol.replace('-', '')] ?? s.SymbolName[trade.symbol])
  const mode = useTradeRelatedStore(s => s.candleDisplayMode)
  const { highColor, lowColor } = getPriceStyle(mode)
  const toDollars = useDollars()
  const isBuy = trade.cmd === 'B'
  const side = t(isBuy ? 'buy' : 'sell')
  const { color, backgroundColor } = getTradeButtonColorStyle(isBuy ? 'ask' : 'bid', mode)
  const title = () => (
    <View style={styles.title}>
      <CustomText bold numberOfLines={1} tone="core" size="md" style={styles.name}>
        {name ?? ''}
      </CustomText>
      <Tag title={side} textColor={color} backgroundColor={backgroundColor} />
    </View>
  )
  return (
    <Page isContent isScrolling withDividingLine title={title} style={styles.content}>
      <NetProfit
        title={t('actualProfitLoss')}
        hint={t('description')}
        value={useNetProfit(trade)}
        color={trade.profit > 0 ? highColor : lowColor}
      />
      <Card
        facts={[
          [t('orderProfitLoss'), toDollars(trade.profit)],
          [t('profit'), toDollars(trade.swaps)],
          [t('handlingCharge'), toDollars(trade.commission)],
        ]}
      />
      <Card
        facts={[
          [t('orderNo'), trade.ticket],
          [t('initialValue'), trade.openPrice],
          [t('closingValue'), trade.closePrice],
          [t('tradeLogSize'), trade.volume],
          [t('tradeDirection'), side],
          [t('transactionDate'), timeOf(trade.openTime)],
          [t('closeOrderDate'), trade.closeTime ? timeOf(trade.closeTime) : 'N/A'],
        ]}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { padding: 12, gap: 10 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
})
