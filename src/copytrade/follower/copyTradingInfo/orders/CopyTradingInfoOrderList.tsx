/*
 * Shows positions, deals and fees of a subscription as three swipeable tabs. Each has its own
 * paged list, held here above the navigator, so rows and paging state don't depend on a tab screen
 * staying mounted. A change of the tab index refreshes the list at that index, and one shared view
 * decides between failure, spinner, empty text and rows.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import { type ReactNode, useRef } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { type CopyTradeSubscription, copyTrade } from '@/core/api/useCopyTrade'
import { colors } from '@/core/palette'
import { textsOf, translator } from '@/i18n'
import { EmptyList, LoadFailed, PullToRefresh, Spinner, TabBar, tabPage, useAppTheme } from '@/ui'

import { DropDownHistory, DropDownTrade, FeeRow } from './rows'
import { type OrderList, useOrderList } from './useOrderList'

const t = textsOf('copyTrading.info.orderList')
/**
 * Created once outside the component: a navigator made during a render would be a new component
 * type each time, and React would remount all tabs and lose their state.
 */
const Tabs = createMaterialTopTabNavigator()

/** What a subscription has copied and paid. Each change of the tab loads that list from its start. */
export function CopyTradingInfoOrderList({ subscription }: { subscription: CopyTradeSubscription }) {
  const { appTheme } = useAppTheme()
  const subscriptionId = subscription.id
  const providerName = subscription.refs?.provider?.name
  // Each list brings only its own request; the page parameters come from the hook and are merged
  // with the subscription id.
  const positions = useOrderList(({ ask }, page) => ask(copyTrade.getPositions, { subscriptionId, ...page }))
  const deals = useOrderList(({ ask }, page) => ask(copyTrade.getDeals, { subscriptionId, ...page }))
  const fees = useOrderList(({ ask }, page) => ask(copyTrade.getTransactions, { subscriptionId, ...page }))

  // A ref is enough, as the index is needed only for comparing and not for drawing. It starts at
  // 0, the first tab.
  const chosen = useRef(0)
  const onIndexChange = (index: number) => {
    // The navigator can report its state without a change of the index, and then nothing is
    // reloaded. The order of this array has to match the order of the screens below: going from
    // index 0 to 1 refreshes the deals.
    if (index !== chosen.current) [positions, deals, fees][index]?.refresh()
    chosen.current = index
  }
  // Binds a list to its row renderer under one row type, so a row of one list can't be given to
  // the renderer of another. The comma in the type parameter keeps the parser from reading it as a
  // JSX tag. The screen gets its content as a render function, so it draws the list of the current
  // render.
  const tab = <Row,>(
    name: 'positions' | 'deals' | 'performanceFee',
    list: OrderList<Row>,
    rowOf: (row: Row) => ReactNode,
  ) => (
    <Tabs.Screen name={name} options={{ tabBarLabel: t(name) }}>
      {() => (
        <Rows name={name} list={list}>
          {list.rows.map(rowOf)}
        </Rows>
      )}
    </Tabs.Screen>
  )
  return (
    <Tabs.Navigator
      backBehavior="none"
      screenLayout={tabPage}
      screenOptions={{ sceneStyle: appTheme.coreBgColor }}
      screenListeners={{ state: ({ data }) => onIndexChange(data.state.index) }}
      tabBar={props => (
        <TabBar
          {...props}
          focusedTextStyle={[styles.label, styles.chosen]}
          textStyle={[styles.label, appTheme.lightText]}
        />
      )}
    >
      {tab('positions', positions, row => (
        <DropDownHistory key={row.position} data={row} providerName={providerName} />
      ))}
      {tab('deals', deals, row => (
        <DropDownTrade key={[row.position, row.entry, row.time, row.volume].join()} data={row} />
      ))}
      {tab('performanceFee', fees, row => (
        <FeeRow key={row.id} data={{ ...row, providerName }} />
      ))}
    </Tabs.Navigator>
  )
}

function Rows<Row>({ name, list, children }: { name: string; list: OrderList<Row>; children: ReactNode }) {
  // The same notice serves two places: alone when there are no rows, or among the rows that are
  // already loaded.
  const failure = !!list.failedPage && <LoadFailed onRetry={list.retry} isLoading={list.isLoading} />
  // The order of these checks matters. A first load that failed must show its retry before the
  // test for the spinner, and the empty text may come only after a load has finished, or it would
  // claim that there is no data too early.
  if (!list.rows.length && failure) return failure
  if (!list.isInit) return <Spinner size="large" style={styles.waiting} />
  if (!list.rows.length) return <EmptyList text={translator.t('position.noDataMsg')} />
  // With rows present, a failure of page 1 stands above them, where a refresh begins, and that of
  // a later page stands below, where the next rows would follow.
  return (
    <ScrollView
      testID={name}
      {...list.listProps}
      refreshControl={<PullToRefresh refreshing={list.isRefreshing} onRefresh={list.pull} />}
      contentContainerStyle={styles.rows}
    >
      {list.failedPage === 1 && failure}
      {children}
      {list.failedPage !== 1 && failure}
    </ScrollView>
  )
}

/**
 * The spinner's flex lets it fill the tab, so it stands in the middle and not at the top edge.
 */
const styles = StyleSheet.create({
  label: { textTransform: 'capitalize' },
  chosen: { color: colors.primaryColor },
  waiting: { flex: 1 },
  rows: { paddingHorizontal: 15, paddingBottom: 14 },
})
