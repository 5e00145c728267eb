import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import { type RouteParams, SCREENS, type ScreenProps } from '@/core/routes'
import { currentAccount, useAccountStage } from '@/core/state'
import { translator } from '@/i18n'
import { customTradeDetailHeader, Page, TabBar, tabPage, useAppTheme } from '@/ui'
import { OrderTab } from './OrderTab'
import { usePlaceOrder } from './usePlaceOrder'

const Tabs = createMaterialTopTabNavigator()
const { MARKET_ORDER, LIMIT_ORDER } = SCREENS

/** The order form. Opened for another side or symbol while it is in front, it begins anew. */
export const PlaceOrder = ({ route: { params } }: ScreenProps<'PLACE_ORDER'>) => (
  <OrderForm key={`${params.symbol} ${params.orderType} ${params.selectedAction}`} params={params} />
)

/** Side, lot, price and stops, for an order at the market or a pending one. */
function OrderForm({ params }: { params: RouteParams['PLACE_ORDER'] }) {
  const { isDark, appTheme } = useAppTheme()
  const account = useAccountStage(currentAccount)
  const form = usePlaceOrder(params)
  return (
    <Page
      title={() => customTradeDetailHeader(isDark, translator.t('placeOrder.newOrder'), account)}
      style={{ paddingBottom: 0 }} // each tab's button keeps clear of the edge
    >
      <Tabs.Navigator
        screenLayout={tabPage}
        initialRouteName={params.orderType === 'market' ? MARKET_ORDER : LIMIT_ORDER}
        screenOptions={{ sceneStyle: appTheme.contentBgColor }}
        tabBar={props => (
          <TabBar {...props} onPressHandler={({ name }) => form.track(name === MARKET_ORDER ? 'market' : 'limit')} />
        )}
      >
        <Tabs.Screen name={MARKET_ORDER} options={{ tabBarLabel: translator.t('placeOrder.marketOrder') }}>
          {() => <OrderTab kind="market" form={form} />}
        </Tabs.Screen>
        <Tabs.Screen name={LIMIT_ORDER} options={{ tabBarLabel: translator.t('placeOrder.limitOrder') }}>
          {() => <OrderTab kind="limit" form={form} />}
        </Tabs.Screen>
      </Tabs.Navigator>
    </Page>
  )
}
