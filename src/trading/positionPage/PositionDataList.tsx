/*
 * Shows positions or pending orders as one section per symbol, with rows only while that section
 * is open. The orders come in through book, groupsOf gathers them, OrderGroup draws the headings
 * and OrderEntry the rows. Which symbols are open is state of each mounted list, so the lists of
 * the two types don't share it.
 */
import { useCallback, useMemo, useState } from 'react'
import { SectionList, StyleSheet, View } from 'react-native'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { addNumberSeparator } from '@/core/util/format'
import { round } from '@/core/util/round'
import type { TradeOrder } from '@/gateway'
import { CCY, useCurrency, type usePositions, useTotalProfit } from '@/gateway'
import { translator, withColon } from '@/i18n'
import { CustomText, EmptyList } from '@/ui'
import type { OrderListType } from './listType'
import { OrderEntry } from './OrderEntry'
import { OrderGroup } from './OrderGroup'
import { OrdersOnTheirWay } from './OrdersOnTheirWay'

/** The symbols in the order in which the orders first name them. */
function groupsOf(orders: TradeOrder[]) {
  // A Map keeps the order of insertion: XAUUSD, EURUSD-, EURUSD- becomes two groups, XAUUSD first,
  // and within a group the orders stay as they came.
  const groups = new Map<string, TradeOrder[]>()
  for (const order of orders) {
    const group = groups.get(order.symbol)
    if (group) group.push(order)
    else groups.set(order.symbol, [order])
  }
  return [...groups].map(([symbol, members]) => ({ symbol, orders: members }))
}

/** The account's positions, or its pending orders, by symbol; a press opens a group, another one an order. */
export function PositionDataList({ type, book }: { type: OrderListType; book: ReturnType<typeof usePositions> }) {
  const { data: orders, isKnown } = book
  const { navigate } = useAppNavigation()
  // Keyed by symbol, where a missing entry means closed. Entries outlast the orders, so a symbol
  // that vanishes and returns while the list is mounted is as open as before.
  const [opened, setOpened] = useState<Record<string, boolean>>({})
  // Opening a group does not regroup the orders. A closed group hands the list an empty data array
  // instead, which keeps its heading and drops its rows.
  const groups = useMemo(() => groupsOf(orders), [orders])
  const isPending = type === 'PENDING_ORDER'
  const open = useCallback(
    ({ symbol, orderId }: TradeOrder) =>
      navigate(isPending ? SCREENS.PENDING_ORDER_DETAIL : SCREENS.OPEN_POSITION_DETAIL, { symbol, orderId }),
    [navigate, isPending],
  )
  // This return has to stay below the hooks, whose number must not change between renders. Orders
  // that are there show even while isKnown is false.
  if (!orders.length) return isKnown ? <EmptyList text={translator.t('position.noDataMsg')} /> : <OrdersOnTheirWay />
  return (
    <SectionList
      sections={groups.map(group => ({ ...group, key: group.symbol, data: opened[group.symbol] ? group.orders : [] }))}
      keyExtractor={({ orderId }) => String(orderId)}
      // Each row that exists follows the quotes: there is a screenful of them before and after those in sight.
      windowSize={3}
      stickySectionHeadersEnabled={false}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.list}
      ListHeaderComponent={isPending ? undefined : <TotalProfit positions={orders} />}
      renderSectionHeader={({ section: { symbol, orders: members } }) => (
        <OrderGroup
          type={type}
          symbol={symbol}
          orders={members}
          isOpen={!!opened[symbol]}
          onPress={() => setOpened(old => ({ ...old, [symbol]: !old[symbol] }))}
        />
      )}
      renderItem={({ item }) => <OrderEntry type={type} order={item} onOpen={open} />}
    />
  )
}

/**
 * Only the label depends on the currency here; the figure is what useTotalProfit gives for all the
 * orders, whether their groups are open or not.
 */
function TotalProfit({ positions }: { positions: TradeOrder[] }) {
  const total = useTotalProfit(positions)
  const isInCents = useCurrency() === CCY.USC // as are the account's figures above
  return (
    <View style={styles.total}>
      <CustomText tone="light" size="sm">
        {isInCents ? withColon(translator.t('closePositionTab.estProfit')) : translator.t('openPosition.totalPnL')}
      </CustomText>
      <CustomText bold isMontserrat tone="core" size="md">
        {addNumberSeparator(round(total, 4))}
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: 16, paddingBottom: 16 },
  total: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, paddingVertical: 8 },
})
