/*
 * Puts the price that a pending order waits for next to the present one, with an arrow between
 * them. The first comes from the order, the second from the live quote, and both are rounded to
 * the symbol's digits.
 */
import { StyleSheet, View } from 'react-native'
import { fontSize } from '@/core/palette'
import { round } from '@/core/util/round'
import { type TradeOrder, useQuote } from '@/gateway'
import { type KeyIn, translator } from '@/i18n'
import { Icon } from '@/images'
import { Amount, Card, CustomText, useAppTheme } from '@/ui'
import { sideOf } from '../rules'

/** The price that the order waits for, and the one that there is. */
export function SymbolDataPendingOrderView({ order }: { order: TradeOrder }) {
  const { isDark } = useAppTheme()
  const digits = useQuote(order.symbol, quote => quote.digits)
  // The side at which the order would open: a buy at the ask, a sell at the bid. `usePosition`
  // takes the opposite sides, since it deals with closing. At 1.081 / 1.0812 a buy limit shows
  // 1.0812.
  const present = useQuote(order.symbol, quote => (sideOf(order.cmd) === 'buy' ? quote.ask : quote.bid) ?? 0)
  // A 0 means that there is no price, so it becomes a dash.
  const price = (label: KeyIn<'deleteOrderTab'>, value: number) => (
    <View style={styles.column}>
      <Amount size="xl">{value ? round(value, digits) : '-'}</Amount>
      <CustomText tone="light" style={styles.label}>
        {translator.t(`deleteOrderTab.${label}`)}
      </CustomText>
    </View>
  )
  return (
    <Card>
      <View style={styles.row}>
        {price('openPrice', order.openPrice)}
        <Icon name="forward" size={22} isDark={isDark} />
        {price('price', present)}
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  column: { flex: 1, alignItems: 'center', gap: 2 },
  label: { fontSize: fontSize.xs, lineHeight: 17, textAlign: 'center' },
})
