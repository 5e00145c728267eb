/*
 * Puts together the position tab: a title with the account, its brief figures and three tabs for
 * positions, pending orders and closed trades. Positions reads both order books itself and hands
 * them to the lists as props, while the history fetches its own data once told that it is in
 * front. Whether the page has the focus goes down through InFront. The whole stands inside
 * LoginWarningPopUp.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { type ReactElement, useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors } from '@/core/palette'
import { SCREENS } from '@/core/routes'
import { currentAccount, shouldRequestGetTradingAccountDetail, useAccountStage, useApp } from '@/core/state'
import { trackTrading } from '@/core/trackTrading'
import { InFront, usePendingOrders, usePositions } from '@/gateway'
import { translator } from '@/i18n'
import { CustomText, customTradeDetailHeader, LoginWarningPopUp, Page, TabBar, tabPage, useAppTheme } from '@/ui'
import { AccountBrief, AccountBriefHeader } from '../accountBrief'
import { PositionDataList } from './PositionDataList'
import { TradeHistory } from './TradeHistory'

const Tabs = createMaterialTopTabNavigator()
/**
 * The order matters twice: the place in this list is the number sent to the tracker (pendingOrder
 * is '1'), and tabs[index] must name the tab that the navigator shows at that index. The screens
 * below have to be declared in the same order.
 */
const tabs = ['positionHold', 'pendingOrder', 'history'] as const
type TabName = (typeof tabs)[number]
/** The usage tracker knows the tabs by number. */
const trackingOf = (name: string) => ({
  id: { screenName: SCREENS.POSITION_BTM_TAB, componentName: 'PositionPage', btnKey: 'tab' },
  customField: { customField1: String(tabs.indexOf(name as TabName)) },
})

/** What the selected account holds, has ordered and has done. */
export const PositionPage = () => (
  <LoginWarningPopUp>
    <Positions />
  </LoginWarningPopUp>
)

function Positions() {
  const { isDark, appTheme } = useAppTheme()
  useApp(s => s.locale) // the tabs stay open, and their labels follow it
  const account = useAccountStage(currentAccount)
  const user = useAccountStage(s => s.authenticatedUser)
  const positions = usePositions()
  const pending = usePendingOrders()
  // Follows the navigator's state event, for a swipe as for a press. It starts at 0, the first
  // tab, and only the history depends on it.
  const [index, setIndex] = useState(0)
  // useFocusEffect runs on focus and again when its function changes. The imported function stays
  // the same between renders; the callback below is renewed with the account or user, so a switch
  // on the open page is tracked too.
  useFocusEffect(shouldRequestGetTradingAccountDetail)
  // biome-ignore lint/correctness/useExhaustiveDependencies: another account or user is another visit
  useFocusEffect(useCallback(() => trackTrading('page_position'), [account, user]))

  const title = (
    <View style={styles.heading}>
      <CustomText bold accessibilityRole="header" tone="core" size="xl">
        {translator.t('tabs.position')}
      </CustomText>
      {customTradeDetailHeader(isDark, undefined, account)}
    </View>
  )
  // A plain function that is called, not a component: the navigator accepts only screens as its
  // direct children and would reject a wrapper. Each screen takes a render function, so it shows
  // the element of the latest render with its current book.
  const tab = (name: TabName, element: ReactElement) => (
    <Tabs.Screen name={name} options={{ tabBarLabel: translator.t(`position.tabs.${name}`) }}>
      {() => element}
    </Tabs.Screen>
  )
  return (
    <InFront.Provider value={useIsFocused()}>
      <Page isTab leftBtnImage={title}>
        <View style={styles.account}>
          <AccountBriefHeader />
          <View pointerEvents="none">
            <AccountBrief fullBrief hiddenHeader />
          </View>
        </View>
        <Tabs.Navigator
          screenLayout={tabPage}
          screenOptions={{ sceneStyle: appTheme.coreBgColor }}
          screenListeners={{ state: ({ data }) => setIndex(data.state.index) }}
          tabBar={props => (
            <TabBar
              {...props}
              focusedTextStyle={{ color: colors.primaryColor }}
              textStyle={appTheme.lightText}
              trackingOf={trackingOf}
            />
          )}
        >
          {tab('positionHold', <PositionDataList type="OPEN_POSITION" book={positions} />)}
          {tab('pendingOrder', <PositionDataList type="PENDING_ORDER" book={pending} />)}
          {tab('history', <TradeHistory isFocus={tabs[index] === 'history'} />)}
        </Tabs.Navigator>
      </Page>
    </InFront.Provider>
  )
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  account: { paddingHorizontal: 16, paddingBottom: 4, gap: 6 },
})
