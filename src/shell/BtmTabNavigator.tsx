/*
 * Draws the tab bar and, beside it, two popups that flags in the stores bring up. The current
 * account's isIB picks one of two lists, and each entry becomes a lazily loaded screen with its
 * icon and label. A button hands each press to openTab together with the navigator's own handler,
 * which switches the tab when it is called; for copy trading that may come after a wait or not at
 * all. In a browser the scripts of the tabs are fetched ahead once nothing covers them.
 */
import { type BottomTabBarButtonProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { useContext, useEffect } from 'react'
import { Platform, Pressable, StyleSheet } from 'react-native'
import { loadedOverview, withFreshOverview } from '@/core/account'
import { activeOpacity, colors } from '@/core/palette'
import { type AppNavigation, SCREENS, type ScreenName, useAppNavigation } from '@/core/routes'
import { accountStageStore, authStore, currentAccount, useAccountStage, useApp, useAppContent } from '@/core/state'
import { toast } from '@/core/toast'
import { whenIdle } from '@/core/util/idle'
import { type TextKey, translator } from '@/i18n'
import { CoveredByStart, CustomText, tabPage, useAppTheme } from '@/ui'
import { LazyPopup, LazyScreen, preload } from './lazy'
import { popups, tabScreens } from './screens'
import { PositionBadge, TabIcon, type TabPicture, useBadgeCount } from './TabIcon'

const Tab = createBottomTabNavigator()

/**
 * The label is a key and not a text, because the lists are built once, when the module loads: a
 * text translated there would stay in the language of that moment.
 */
type TabEntry = { name: ScreenName; label: TextKey; picture: TabPicture }
const profile: TabEntry = { name: SCREENS.PROFILE_BTM_TAB, label: 'tabs.profile', picture: 'tab_profile' }
/**
 * The bar shows the tabs in this order, and the navigator starts on the first.
 */
const clientTabs: TabEntry[] = [
  { name: SCREENS.HOME_BTM_TAB, label: 'tabs.home', picture: 'tab_home' },
  { name: SCREENS.TRADE_BTM_TAB, label: 'tabs.trade', picture: 'tab_trade' },
  { name: SCREENS.POSITION_BTM_TAB, label: 'tabs.position', picture: 'tab_position' },
  { name: SCREENS.COPY_TRADING, label: 'tabs.copyTrade', picture: 'tab_news' },
  profile,
]
const ibTabs: TabEntry[] = [{ name: SCREENS.IB_HOME_BTM_TAB, label: 'tabs.ibHome', picture: 'ibtab_home' }, profile]

const PRELOAD_MS = 1000

/** The first screen of the app: the tabs of clients and guests, or those of introducing brokers. */
export function BtmTabNavigator() {
  const isIB = useAccountStage(s => currentAccount(s).isIB)
  useApp(s => s.locale) // the labels follow it
  const { appTheme } = useAppTheme()
  const root = useAppNavigation()
  const isCovered = useContext(CoveredByStart)
  // Runs again when isCovered changes, so the wait of 1000 ms counts from the moment the cover is
  // gone, not from the first drawing beneath it.
  useEffect(() => {
    if (Platform.OS !== 'web' || isCovered) return
    // A browser fetches each screen's script when it is opened: those of the tabs come once the first one has its content.
    const timer = setTimeout(() => whenIdle().then(() => Object.values(tabScreens).forEach(preload)), PRELOAD_MS)
    // Stops a timer that is still running. Once it has fired, the wait for an idle moment and the
    // preloading go on, even if the tabs are taken down.
    return () => clearTimeout(timer)
  }, [isCovered])
  return (
    <>
      <Tab.Navigator
        screenLayout={tabPage}
        screenOptions={({ route }) => ({
          headerShown: false,
          tabBarActiveTintColor: colors.primaryColor,
          tabBarInactiveTintColor: colors.lightText,
          tabBarStyle: [{ borderTopColor: 'transparent' }, appTheme.cardBgColor],
          tabBarIconStyle: styles.icon,
          // A label that is too long shrinks from 10 to 8 at the least, and a larger system font
          // raises it to 12 at the most, so that it keeps to its one line below the icon.
          tabBarLabel: ({ color, children }) => (
            <CustomText
              numberOfLines={1}
              adjustsFontSizeToFit
              minimumFontScale={0.8}
              maxFontSizeMultiplier={1.2}
              style={[styles.label, { color }]}
            >
              {children}
            </CustomText>
          ),
          tabBarLabelPosition: 'below-icon',
          // The route of a button doesn't change, so neither does its component, and React keeps
          // the button mounted between draws. The hook that counts runs in the positions button
          // alone.
          tabBarButton: props => {
            const Own = route.name === SCREENS.POSITION_BTM_TAB ? CountingTabButton : TabButton
            return <Own {...props} onPress={event => openTab(route.name, () => props.onPress?.(event), root)} />
          },
        })}
      >
        {(isIB ? ibTabs : clientTabs).map(({ name, label, picture }) => (
          <Tab.Screen
            key={name}
            name={name}
            component={LazyScreen}
            options={{
              title: translator.t(label),
              tabBarAccessibilityLabel: translator.t(label),
              tabBarIcon: ({ focused }) =>
                picture === 'tab_position' ? (
                  <PositionBadge isFocused={focused} />
                ) : (
                  <TabIcon picture={picture} isFocused={focused} />
                ),
            }}
          />
        ))}
      </Tab.Navigator>
      <Popups />
    </>
  )
}

/** Copy trading is for live accounts: whoever is logged in with another one is led to the choice of accounts. */
async function openTab(name: string, open: () => void, root: AppNavigation) {
  // Everything before the first await runs within the press itself, so the other tabs, and copy
  // trading for a guest, open without delay.
  if (name !== SCREENS.COPY_TRADING || !authStore.getState().accessToken) return open()
  // Without an overview the user stays on the tab he is on.
  if (!(await loadedOverview())) return
  // The store is read after the wait, so that the choice rests on the accounts as they are now and
  // not as they were at the press.
  if (currentAccount(accountStageStore.getState()).isLiveAccount) return open()
  await withFreshOverview(() => {
    toast(translator.t('copyTrading.index.plzSwitchAc'))
    root.navigate(SCREENS.SWITCH_TRDE_ACCOUNT_STEP1, { switchMode: 'CLIENT' })
  })
}

/**
 * Of the navigator's props only those named here reach the Pressable; the others in rest are
 * dropped, and one that is needed later must be passed on by hand. The own style follows the
 * navigator's and so wins over it.
 */
const TabButton = ({ children, style, testID, role, onPress, ...rest }: BottomTabBarButtonProps) => (
  <Pressable
    role={role}
    testID={testID}
    aria-selected={rest['aria-selected']}
    aria-label={rest['aria-label']}
    onPress={onPress}
    style={({ pressed }) => [style, styles.tab, pressed && { opacity: activeOpacity }]}
  >
    {children}
  </Pressable>
)

/** Screen readers hear the badge as a part of the tab's name. */
function CountingTabButton(props: BottomTabBarButtonProps) {
  const count = useBadgeCount()
  // The name must come after the spread to replace the one in props. With a count of 3 and the
  // name "Positions" it reads "3 Positions"; with 0 the name stays as it is.
  return <TabButton {...props} aria-label={count ? `${count} ${props['aria-label']}` : props['aria-label']} />
}

/** What the tabs' screens open above them. */
function Popups() {
  // These subscriptions live in a component of their own, so a popup's flag draws the popups again
  // and not the whole tab bar.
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

const styles = StyleSheet.create({
  tab: { paddingHorizontal: 1 },
  icon: { height: 24 },
  label: { fontSize: 10, lineHeight: 14, textAlign: 'center' },
})
