import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { shouldRequestGetTradingAccountDetail, useApp, useSystem } from '@/core/state'
import { InFront } from '@/gateway'
import { translator } from '@/i18n'
import { CustomText, LoginWarningPopUp, Page, Skeleton, SkeletonLine, TabBar, tabPage, useAppTheme } from '@/ui'
import { AccountBrief } from '../accountBrief'
import { marketTabs } from '../marketTabs'
import { ProductList } from './ProductList'
import { useFirstTab } from './useFirstTab'

const Tabs = createMaterialTopTabNavigator()

/** The market: what the selected account can trade, by category, with live prices. */
export const TradePage = () => (
  <LoginWarningPopUp>
    <Market />
  </LoginWarningPopUp>
)

function Market() {
  const { appTheme } = useAppTheme()
  useApp(s => s.locale) // the tabs stay open, and their labels follow it
  const isReview = useSystem(s => s.kvfr)
  const firstTab = useFirstTab()
  useFocusEffect(shouldRequestGetTradingAccountDetail)
  const title = (
    <CustomText bold accessibilityRole="header" tone="core" size="xl">
      {translator.t('tabs.trade')}
    </CustomText>
  )
  return (
    <Page isTab leftBtnImage={title}>
      <View style={styles.brief}>
        <InFront value={useIsFocused()}>
          <AccountBrief />
        </InFront>
      </View>
      {firstTab ? (
        <Tabs.Navigator
          screenLayout={tabPage}
          initialRouteName={firstTab}
          screenOptions={{ lazy: true, sceneStyle: appTheme.coreBgColor }}
          tabBar={props => <TabBar {...props} />}
        >
          {marketTabs(isReview).map(({ name, label, type }) => (
            <Tabs.Screen key={name} name={name} options={{ tabBarLabel: translator.t(label) }}>
              {() => <ProductList type={type} />}
            </Tabs.Screen>
          ))}
        </Tabs.Navigator>
      ) : (
        <Skeleton style={styles.waiting}>
          {Array.from({ length: 8 }, (_, i) => (
            <View key={i} style={styles.row}>
              <SkeletonLine size="md" width="35%" />
              <SkeletonLine size="md" width="45%" />
            </View>
          ))}
        </Skeleton>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  brief: { paddingHorizontal: 16, paddingBottom: 8 },
  waiting: { flex: 1, overflow: 'hidden', gap: 28, paddingHorizontal: 16, paddingTop: 72 },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
})
