/*
 * Draws a position or a pending order as a button that hands the order to onOpen. The kind picks
 * the set of texts and whether the head shows a profit or a pending mark. The fixed facts come
 * straight from the order, while price and profit sit in small components with hooks of their own,
 * so that a new quote needn't redraw the rest.
 */
import { memo, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { SCREENS } from '@/core/routes'
import { useApp, useTradeRelatedStore } from '@/core/state'
import { round } from '@/core/util/round'
import { convertMt4TimeToGMT } from '@/core/util/time'
import { appendPriceSymbol, getTextColor } from '@/core/util/trade'
import { CMD, type TradeOrder } from '@/gateway'
import { type KeyIn, textsOf, translator, withColon } from '@/i18n'
import { Button, CustomText, useAppTheme } from '@/ui'
import { useProfitColor } from '../useProfitColor'
import { Fact } from './Fact'
import { useFloatingPrice, useFloatingProfit } from './figures'
import type { OrderListType } from './listType'

/**
 * The entry is memoized on these, so a parent that passes a new onOpen function at each render
 * would lose the benefit.
 */
type Props = { type: OrderListType; order: TradeOrder; onOpen: (order: TradeOrder) => void }

/** One position or pending order of an open group. A quote redraws its two moving figures alone. */
export const OrderEntry = memo(function OrderEntry({ type, order, onOpen }: Props) {
  const { appTheme } = useAppTheme()
  const candleDisplayMode = useTradeRelatedStore(s => s.candleDisplayMode)
  // The value isn't used: subscribing is what gets past the memo when the language changes.
  useApp(s => s.locale) // the tab stays open, and its texts follow it
  const isPending = type === 'PENDING_ORDER'
  const namespace = isPending ? 'pendingOrder' : 'openPosition'
  const t = textsOf(namespace)
  // The value may be a figure, a text or a component. A tp or sl of 0 means none is set and is
  // shown as a text.
  const fact = (label: KeyIn<'openPosition' | 'pendingOrder'>, value: ReactNode) => (
    <Fact label={withColon(t(label))} value={value} style={styles.fact} />
  )
  return (
    <Button
      id={{ screenName: SCREENS.POSITION_BTM_TAB, componentName: 'PositionDataList', btnKey: 'position_btn' }}
      onPress={() => onOpen(order)}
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
          <Profit order={order} />
        )}
      </View>
      <View style={styles.facts}>
        {fact('openPrice', order.openPrice)}
        {fact('price', <Price order={order} isPending={isPending} />)}
      </View>
      <View style={styles.facts}>
        {fact('tp', order.tp || t('notYetSet'))}
        {fact('sl', order.sl || t('notYetSet'))}
      </View>
      {fact('openTime', convertMt4TimeToGMT(order.openTimeStr, 'YYYY/MM/DD HH:mm:ss'))}
    </Button>
  )
})

const Price = ({ order, isPending }: { order: TradeOrder; isPending: boolean }) => useFloatingPrice(order, isPending)

/**
 * A profit of exactly 0 draws nothing. Otherwise the colour goes by the rounded figure: 0.004 is
 * coloured as 0, in keeping with the two decimals shown.
 */
function Profit({ order }: { order: TradeOrder }) {
  const colorOf = useProfitColor()
  const pnl = useFloatingProfit(order)
  if (pnl === 0) return null
  return (
    <CustomText bold isMontserrat style={[styles.text, { color: colorOf(round(pnl, 2)) }]}>
      {appendPriceSymbol(pnl, 2)}
    </CustomText>
  )
}

/**
 * The lot takes the spare width and so pushes the profit or pending mark to the right. Facts are
 * at least half a row wide, which puts two side by side, and a long one wraps.
 */
const styles = StyleSheet.create({
  entry: { borderRadius: 8, paddingHorizontal: 12, paddingVertical: 8, marginTop: 8, gap: 2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { fontSize: fontSize.sm, lineHeight: 20 },
  lot: { flex: 1, fontSize: fontSize.xs, lineHeight: 20 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 2 },
  fact: { flexWrap: 'wrap', minWidth: '50%', paddingRight: 4 },
})
