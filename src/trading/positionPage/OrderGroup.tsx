/*
 * Draws the pressable heading of one symbol's orders: name, count, code, summed lots and an arrow.
 * Whether the group is open is held by the parent, which passes isOpen in and changes it through
 * onPress, so no state is kept here. Positions get a live profit above their lots; pending orders
 * have none.
 */
import { StyleSheet, View } from 'react-native'
import { colors, fontSize } from '@/core/palette'
import { SCREENS } from '@/core/routes'
import { useAppContent } from '@/core/state'
import { round } from '@/core/util/round'
import { appendPriceSymbol } from '@/core/util/trade'
import type { TradeOrder } from '@/gateway'
import { useTotalProfit } from '@/gateway'
import { translator } from '@/i18n'
import { ArrowDown, ArrowRight, Button, CustomBadge, CustomText, useAppTheme } from '@/ui'
import type { OrderListType } from './listType'

type Props = { type: OrderListType; symbol: string; orders: TradeOrder[]; isOpen: boolean; onPress: () => void }

/** The line of a symbol: how many orders there are of it, their lots and, of positions, their profit. */
export function OrderGroup({ type, symbol, orders, isOpen, onPress }: Props) {
  const { isDark, appTheme } = useAppTheme()
  // A string pattern replaces the first hyphen alone: 'EURUSD-' shows as 'EURUSD'. Lookups such as
  // the one for the name need the symbol unshortened.
  const code = symbol.replace('-', '')
  const name = useAppContent(s => s.SymbolName[symbol]) ?? code
  // Adding lots as floating-point numbers leaves a rest (0.1 + 0.2 gives 0.30000000000000004);
  // three places remove it and still keep a lot of 0.001.
  const lots = round(
    orders.reduce((sum, { roundLot }) => sum + roundLot, 0),
    3,
  )
  const isPosition = type === 'OPEN_POSITION'
  const Arrow = isOpen ? ArrowDown : ArrowRight
  return (
    <Button
      id={{ screenName: SCREENS.POSITION_BTM_TAB, componentName: 'PositionDataList', btnKey: 'expend_position' }}
      aria-expanded={isOpen}
      onPress={onPress}
      style={[styles.row, appTheme.borderSeparator]}
    >
      <View style={styles.arrow}>
        <Arrow isDark={isDark} />
      </View>
      <View style={styles.symbol}>
        <View style={styles.line}>
          <CustomText bold numberOfLines={2} tone="core" size="sm" style={styles.name}>
            {name}
          </CustomText>
          <CustomBadge count={orders.length} size={15} color={colors.primaryColor} />
        </View>
        <CustomText isMontserrat tone="light" style={styles.small}>
          {code}
        </CustomText>
      </View>
      <View style={styles.figures}>
        {isPosition && <GroupProfit positions={orders} />}
        <CustomText tone="light" style={styles.small}>
          {`${lots}${translator.t(isPosition ? 'openPosition.lot' : 'pendingOrder.lot')}`}
        </CustomText>
      </View>
    </Button>
  )
}

/**
 * A component of its own because it calls a hook: OrderGroup mounts it for positions only, whereas
 * the hook itself could not be called under that condition.
 */
function GroupProfit({ positions }: { positions: TradeOrder[] }) {
  return (
    <CustomText bold isMontserrat tone="core" size="sm">
      {appendPriceSymbol(useTotalProfit(positions), 2)}
    </CustomText>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 60,
    paddingVertical: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  arrow: { width: 12, alignItems: 'center' },
  symbol: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1 },
  small: { fontSize: fontSize.xs, lineHeight: 17 },
  figures: { alignItems: 'flex-end' },
})
