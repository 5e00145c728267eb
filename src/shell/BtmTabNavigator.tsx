import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { SCREENS } from '@/core/routes'
import { currentAccount, useAccountStage, useApp, useAppContent } from '@/core/state'
import { translator } from '@/i18n'
import { LazyPopup, LazyScreen } from './lazy'
import { popups } from './screens'

const Tab = createBottomTabNavigator()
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
  useApp(s => s.locale) // the labels follow it
  return (
    <>
      <Tab.Navigator screenOptions={{ headerShown: false }}>
        {(isIB ? ibTabs : clientTabs).map(([name, label]) => (
          <Tab.Screen key={name} name={name} component={LazyScreen} options={{ title: translator.t(label) }} />
        ))}
      </Tab.Navigator>
      <Popups />
    </>
  )
}

/** What the tabs' screens open above them. */
function Popups() {
  const showSwitchIBModePopup = useAccountStage(s => s.showSwitchIBModePopup)
  const setShowSwitchIBModePopup = useAccountStage(s => s.setShowSwitchIBModePopup)
  const showPopup = useAppContent(s => s.showCampaignPopup)
  const setShowPopup = useAppContent(s => s.setShowCampaignPopup)
  const data = useAppContent(s => s.campaignPopupData)
  const onDismiss = () => setShowSwitchIBModePopup(false)
  return (
    <>
      <LazyPopup
        load={popups.SwitchIBModePopUp}
        isWanted={showSwitchIBModePopup}
        own={{ showSwitchIBModePopup, onDismiss }}
      />
      <LazyPopup load={popups.CampaignPopup} isWanted={showPopup} own={{ showPopup, setShowPopup, data }} />
    </>
  )
}
