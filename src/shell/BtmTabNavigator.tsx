import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { SCREENS } from '@/core/routes'
import { currentAccount, useAccountStage, useApp } from '@/core/state'
import { translator } from '@/i18n'
import { lazyScreen, screenLayout } from './lazyScreen'
import { tabScreens } from './screens'

const Tab = createBottomTabNavigator()
const screens = Object.fromEntries(Object.entries(tabScreens).map(([name, load]) => [name, lazyScreen(load)]))
const clientTabs = [
  [SCREENS.HOME_BTM_TAB, 'tabs.home'],
  [SCREENS.TRADE_BTM_TAB, 'tabs.trade'],
  [SCREENS.POSITION_BTM_TAB, 'tabs.position'],
  [SCREENS.COPY_TRADING, 'tabs.copyTrade'],
  [SCREENS.PROFILE_BTM_TAB, 'tabs.profile'],
] as const
const ibTabs = [
  [SCREENS.IB_HOME_BTM_TAB, 'tabs.ibHome'],
  [SCREENS.PROFILE_BTM_TAB, 'tabs.profile'],
] as const

export function BtmTabNavigator() {
  const isIB = useAccountStage(s => currentAccount(s).isIB)
  useApp(s => s.locale)
  return (
    <Tab.Navigator screenLayout={screenLayout} screenOptions={{ headerShown: false }}>
      {(isIB ? ibTabs : clientTabs).map(([name, label]) => (
        <Tab.Screen
          key={name}
          name={name}
          component={screens[name] as React.ComponentType}
          options={{ title: translator.t(label) }}
        />
      ))}
    </Tab.Navigator>
  )
}
