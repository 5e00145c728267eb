/*
 * Lays out the dashboard as a gradient header with the balance above a scrolling column of
 * shortcuts, filters and figures. A single useIBHomePageModel call supplies the choices, the
 * figures and the callbacks; the sections get them as props, so a choice made in one section
 * reaches the others through the model. The announcements hang on the rounds of useHomeLoads
 * instead, which is why a pull has to start two reloads.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { hasMultipleAcMode, useAccountStage, useApp, useAuth, useSystem } from '@/core/state'
import { CustomHeader, PullToRefresh, useAppTheme, useHomeLoads } from '@/ui'
import { IBHomeIBAccount } from '../IBHomeIBAccount'
import { IBHomeAnnouncements } from './IBHomeAnnouncements'
import { IBHomeClientTradePopulation } from './IBHomeClientTradePopulation'
import { IBHomeCurrentUserBalance } from './IBHomeCurrentUserBalance'
import { IBHomeDateFilter } from './IBHomeDateFilter'
import { IBHomeMonthlyPerformance } from './IBHomeMonthlyPerformance'
import { IBHomeOverallPerformance } from './IBHomeOverallPerformance'
import { IBHomeQuickAccess } from './IBHomeQuickAccess'
import { ReportSelector } from './ReportSelector'
import { useIBHomePageModel } from './useIBHomePageModel'

/** The introducing broker's dashboard: how the team of the selected IB performs. */
export function IBHomePage() {
  useApp(s => s.locale) // the tab outlives a change of language
  const { isDark, appTheme } = useAppTheme()
  const { top } = useSafeAreaInsets()
  const hasTwoModes = useAccountStage(hasMultipleAcMode)
  const isReview = useSystem(s => s.kvfr)
  // Reduced to a boolean, so that replacing one token with another gives the same value here.
  const isLoggedIn = useAuth(s => !!s.accessToken)
  const model = useIBHomePageModel()
  const { loads, reload } = useHomeLoads()
  // These dates are those of a running load if there is one, so the filter moves before its
  // figures arrive.
  const { homepageDataLoading, optStartDate: startDate, optEndDate: endDate } = model
  // Both charts retry through model.reload, which leaves `refreshing` alone: the pull indicator
  // stays still during a retry.
  const charts = { homepageDataLoading, onRetry: model.reload }
  // Starts both reloads without waiting for either. The indicator follows model.refreshing, so it
  // says nothing about the loads of useHomeLoads.
  const refresh = () => {
    reload()
    model.refresh()
  }
  // The gradient ends in the page's own background colour, so the header has no lower edge. The
  // top inset is padding inside the gradient, which lets its colour fill that space too.
  return (
    <View style={[styles.fills, appTheme.contentBgColor]}>
      <LinearGradient
        colors={[isDark ? '#52262A' : '#FFD3D7', appTheme.contentBgColor.backgroundColor]}
        style={{ paddingTop: top }}
      >
        <CustomHeader leftBtnImage="LOGO" rightBtnImage={hasTwoModes ? 'IB_MODE_CS_SERVICE_RED' : 'CS_SERVICE_RED'} />
        <IBHomeCurrentUserBalance userBalanceData={model.userBalanceData} accountList={model.accountList} />
      </LinearGradient>
      <ScrollView
        style={styles.fills}
        contentContainerStyle={styles.body}
        showsVerticalScrollIndicator={false}
        refreshControl={<PullToRefresh refreshing={model.refreshing} onRefresh={refresh} />}
      >
        {!isReview && isLoggedIn && <IBHomeAnnouncements round={loads.round} />}
        <IBHomeQuickAccess />
        <IBHomeIBAccount forceUpdateIb />
        <IBHomeDateFilter
          startDate={startDate}
          endDate={endDate}
          filterBy={model.optFilterBy}
          homepageDataLoading={homepageDataLoading}
          onPressFilterBy={model.onPressFilterBy}
          onDateSelectedToFilter={model.onDateSelectedToFilter}
        />
        <ReportSelector startDate={startDate} endDate={endDate} />
        <IBHomeOverallPerformance
          data={model.optTeamPfData}
          performanceType={model.optPerformanceType}
          performanceMode={model.optPerformanceMode}
          performanceUscOrUsd={model.optPerformanceUscOrUsd}
          homepageDataLoading={homepageDataLoading}
          onPerformanceSelected={model.onPerformanceSelected}
        />
        <IBHomeMonthlyPerformance data={model.monthlyReport} {...charts} />
        <IBHomeClientTradePopulation data={model.cltTrade} {...charts} />
      </ScrollView>
    </View>
  )
}

/**
 * With `fills` on both the page and the ScrollView, the list takes the height that the header
 * leaves, and the header stays put while the list scrolls.
 */
const styles = StyleSheet.create({ fills: { flex: 1 }, body: { gap: 12, paddingHorizontal: 12, paddingBottom: 24 } })
