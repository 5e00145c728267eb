/*
 * Lays out one client's account as a page with five tabs. The `tabs` list pairs a key with a
 * component; the key is both the name of the tab's route and, through the translator, its label.
 * Each component gets the params of this screen as its `route`, so all the tabs speak of the same
 * client.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import { StyleSheet } from 'react-native'
import { colors } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { translator } from '@/i18n'
import { Page, TabBar, tabPage, useAppTheme } from '@/ui'
import { ClientMgntDetailAcSummaryReportTab } from './ClientMgntDetailAcSummaryReportTab'
import { ClientMgntDetailCloseReportTab } from './ClientMgntDetailCloseReportTab'
import { ClientMgntDetailFundReportTab } from './ClientMgntDetailFundReportTab'
import { ClientMgntDetailOpenReportTab } from './ClientMgntDetailOpenReportTab'
import { ClientMgntDetailTab } from './ClientMgntDetailTab'

/**
 * Created once, outside the component: a navigator made during a render would be a new component
 * type each time, and the tabs would be mounted again and lose their state.
 */
const Tabs = createMaterialTopTabNavigator()

/**
 * The order is that of the tab bar, and the first one is open at the start. A new key also needs
 * its text under `ibClientMgntDetail`.
 */
const tabs = [
  ['detail', ClientMgntDetailTab],
  ['detailOpen', ClientMgntDetailOpenReportTab],
  ['detailClose', ClientMgntDetailCloseReportTab],
  ['fundRecord', ClientMgntDetailFundReportTab],
  ['acSummary', ClientMgntDetailAcSummaryReportTab],
] as const

/** One client's account: its facts and four reports. A tab loads when it is first shown. */
export function ClientMgntDetail({ route }: ScreenProps<'CLIENT_MGMT_DETAIL'>) {
  const { appTheme } = useAppTheme()
  return (
    <Page title={translator.t('tabs.ibClientManagement')} style={styles.content}>
      <Tabs.Navigator
        screenLayout={tabPage}
        backBehavior="none"
        screenOptions={{ lazy: true, sceneStyle: appTheme.contentBgColor }}
        tabBar={props => <TabBar {...props} containerStyle={appTheme.contentBgColor} textStyle={styles.unfocused} />}
      >
        {tabs.map(([key, Tab]) => (
          <Tabs.Screen key={key} name={key} options={{ tabBarLabel: translator.t(`ibClientMgntDetail.${key}`) }}>
            {() => <Tab route={route.params} />}
          </Tabs.Screen>
        ))}
      </Tabs.Navigator>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { paddingBottom: 0 }, // each tab keeps clear of the edge itself
  unfocused: { color: colors.lightText },
})
