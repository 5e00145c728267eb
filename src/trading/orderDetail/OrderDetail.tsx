/*
 * Frames one order as a page of tabs. The route names the order, `useOrderOnScreen` follows it in
 * the given store, and each tab's `draw` gets the current order with the two ways out. The chart
 * is added here as the last tab, so callers list only their own.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import type { ReactElement } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Chart } from '@/chart/Chart'
import type { ScreenProps } from '@/core/routes'
import { useAppContent, useTradeRelatedStore } from '@/core/state'
import type { openPositionStore, TradeOrder } from '@/gateway'
import { useStreaming } from '@/gateway'
import { type KeyIn, translator } from '@/i18n'
import { customTradeHeader, Page, TabBar, tabPage, useAppTheme } from '@/ui'
import { useOrderOnScreen } from './useOrderOnScreen'

/** What each tab is given. */
export type OrderTabProps = {
  order: TradeOrder
  /** Back to the screen before, also when the order goes by itself in the same moment. */
  leave: () => void
  /** To the list of positions, whatever lies between. */
  showPositions: () => void
}
/**
 * `draw` runs as a plain function within the render of `OrderDetail`, below an early return. Hooks
 * belong in the component that it returns, not in `draw` itself.
 */
type Tab = { name: string; label: KeyIn<'position.assetProduct.tabs'>; draw: (props: OrderTabProps) => ReactElement }
type Props = ScreenProps<'OPEN_POSITION_DETAIL' | 'ORDER_DETAIL'> & { useOrders: typeof openPositionStore; tabs: Tab[] }

const Tabs = createMaterialTopTabNavigator()

/** One order with live prices: what can be done with it, tab by tab, and the chart. */
export function OrderDetail({ route, useOrders, tabs }: Props) {
  const { symbol, orderId } = route.params
  const { isDark, appTheme } = useAppTheme()
  const { bottom } = useSafeAreaInsets()
  const name = useAppContent(s => s.SymbolName[symbol]) ?? symbol
  const candleDisplayMode = useTradeRelatedStore(s => s.candleDisplayMode)
  const { order, ...exits } = useOrderOnScreen(useOrders, orderId)
  useStreaming(symbol)
  // Without an order there is nothing to draw, and the blank view stays until `useOrderOnScreen`
  // has gone back. The hooks must all stay above this line, as their number may not change between
  // renders.
  if (!order) return <View style={[styles.empty, appTheme.coreBgColor]} />
  // The route's name goes in front because both detail screens have a tab called
  // `TAKE_PROFIT_STOP_LOSS`.
  const tab = (id: string, label: KeyIn<'position.assetProduct.tabs'>, element: ReactElement) => (
    <Tabs.Screen
      key={id}
      name={`${route.name}_${id}`}
      options={{ tabBarLabel: translator.t(`position.assetProduct.tabs.${label}`) }}
    >
      {() => element}
    </Tabs.Screen>
  )
  // With `lazy`, a tab mounts when it is first opened, so the chart costs nothing until then. As
  // swiping is off, a sideways drag on the chart doesn't change tabs.
  return (
    <Page
      title={() => customTradeHeader(isDark, name, order.cmd, candleDisplayMode)}
      rightBtnImage="CS_SERVICE"
      style={styles.content}
    >
      <Tabs.Navigator
        screenLayout={tabPage}
        backBehavior="none"
        screenOptions={{ lazy: true, swipeEnabled: false, sceneStyle: appTheme.contentBgColor }}
        tabBar={props => <TabBar {...props} />}
      >
        {tabs.map(({ name: id, label, draw }) => tab(id, label, draw({ order, ...exits })))}
        {tab(
          'CHART',
          'graph',
          <View style={[styles.chart, appTheme.coreBgColor, { paddingBottom: bottom }]}>
            <Chart symbol={symbol} />
          </View>,
        )}
      </Tabs.Navigator>
    </Page>
  )
}

const styles = StyleSheet.create({
  empty: { flex: 1 },
  chart: { flex: 1 },
  content: { paddingBottom: 0 }, // each tab keeps clear of the edge itself
})
