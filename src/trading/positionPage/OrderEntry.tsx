import { StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { SCREENS } from '@/core/routes'
import { useTradeRelatedStore } from '@/core/state'
import { getPriceStyle } from '@/core/util/price'
import { convertMt4TimeToGMT } from '@/core/util/time'
import { appendPriceSymbol, getTextColor } from '@/core/util/trade'
import { CMD, type TradeOrder } from '@/gateway'
import { type KeyIn, textsOf, translator } from '@/i18n'
import { Button, CustomText, useAppTheme } from '@/ui'
import { Fact } from './Fact'
import { useFloating } from './figures'
import type { OrderListType } from './listType'

type Props = { type: OrderListType; order: TradeOrder; onPress: () => void }

/** One position or pending order of an open group. */
export function OrderEntry({ type, order, onPress }: Props) {
  const { appTheme } = useAppTheme()
  const candleDisplayMode = useTradeRelatedStore(s => s.candleDisplayMode)
  const isPending = type === 'PENDING_ORDER'
  const { price, pnl } = useFloating(order, isPending)
  const { highColor, lowColor } = getPriceStyle(candleDisplayMode)
  const namespace = isPending ? 'pendingOrder' : 'openPosition'
  const t = textsOf(namespace)
  const fact = (label: KeyIn<'openPosition' | 'pendingOrder'>, value: string | number) => (
    <Fact label={`${t(label)}:`} value={value} style={styles.fact} />
  )
  return (
    <Button
      id={{ screenName: SCREENS.POSITION_BTM_TAB, componentName: 'PositionDataList', btnKey: 'position_btn' }}
      onPress={onPress}
      style={[styles.entry, appTheme.cardBgColor2]}
    >
      <View style={styles.head}>
        <CustomText bold style={[styles.text, { color: getTextColor(order.cmd, candleDisplayMode) }]}>
          {translator.lookUp(`${namespace}.${CMD[order.cmd as keyof typeof CMD]}`)}
        </CustomText>
        <CustomText tone="light" style={styles.lot}>{`(${order.roundLot}${t('lot')})`}</CustomText>
        {isPending ? (
          <CustomText tone="link" style={styles.text}>
            {t('pendingConfirm')}
          </CustomText>
        ) : (
          pnl !== 0 && (
            <CustomText bold isMontserrat style={[styles.text, { color: pnl >= 0 ? highColor : lowColor }]}>
              {appendPriceSymbol(pnl, 2)}
            </CustomText>
          )
        )}
      </View>
      <View style={styles.facts}>
        {fact('openPrice', order.openPrice)}
        {fact('price', price)}
        {fact('tp', order.tp || t('notYetSet'))}
        {fact('sl', order.sl || t('notYetSet'))}
      </View>
      {fact('openTime', convertMt4TimeToGMT(order.openTimeStr, 'YYYY/MM/DD HH:mm:ss'))}
    </Button>
  )
}

const styles = StyleSheet.create({
  entry: { borderRadius: 8, padding: 12, marginTop: 8, gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { fontSize: fontSize.sm, lineHeight: 20 },
  lot: { flex: 1, fontSize: fontSize.xs, lineHeight: 20 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 4 },
  fact: { flexWrap: 'wrap', minWidth: '50%' },
})
