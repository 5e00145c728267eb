import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { hasMultipleAcMode, useAccountStage, useApp, useAuth, useSystem } from '@/core/state'
import { Page, PullToRefresh, useHomeLoads, useVisitTracking } from '@/ui'
import { useCampaignCheck } from '../campaignPopup/campaign'
import { HomeAnnouncements } from './HomeAnnouncements'
import { HomeAssetDetail } from './HomeAssetDetail'
import { HomeCarousel } from './HomeCarousel'
import { HomeQuickAccess } from './HomeQuickAccess'
import { type ContentTab, HomeTabs } from './HomeTabs'
import { HotProducts } from './hotProducts/HotProducts'
import { LiveAcOpeningReminder } from './LiveAcOpeningReminder'
import { HomeLoads } from './loads'
import { useHomeScroll } from './useHomeScroll'

const stickyTabs = [2]

/** The first tab, for guests and clients. */
export function HomePage() {
  useApp(s => s.locale) // the tab stays open, and its texts follow it
  const isLoggedIn = useAuth(s => !!s.accessToken)
  const hasBothModes = useAccountStage(hasMultipleAcMode)
  const kvfr = useSystem(s => s.kvfr)
  const [tab, setTab] = useState<ContentTab>(1)
  const [isRefreshing, setRefreshing] = useState(false)
  const { loads, reload } = useHomeLoads()
  const scroll = useHomeScroll()
  useCampaignCheck()
  useVisitTracking('page_home')

  const clientButtons = hasBothModes ? 'IB_MODE_INBOX_AND_CS_SERVICE_RED' : 'INBOX_AND_CS_SERVICE_RED'
  const choose = (next: ContentTab) => {
    if (next !== tab) scroll.backToTabs()
    setTab(next)
  }
  const refresh = () => {
    setRefreshing(true)
    reload()
  }
  return (
    <Page
      isTab
      isContent
      leftBtnImage="LOGO"
      leftBtnLabel="Korvel"
      rightBtnImage={isLoggedIn ? clientButtons : 'CS_SERVICE_RED'}
    >
      <HomeLoads value={loads}>
        <ScrollView
          {...scroll.ofPage}
          testID="home"
          stickyHeaderIndices={stickyTabs}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.content}
          refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
        >
          <View onLayout={scroll.measure('top')}>
            <HomeCarousel setRefreshPage={setRefreshing} />
            {isLoggedIn && !kvfr && <HomeAnnouncements />}
            <HomeQuickAccess />
          </View>
          <View onLayout={scroll.measure('products')}>
            <HotProducts />
          </View>
          <HomeTabs toggleSwitch={tab} setToggleSwitch={choose} />
          <HomeAssetDetail toggleSwitch={tab} atEnd={scroll.atEnd} />
        </ScrollView>
      </HomeLoads>
      <LiveAcOpeningReminder />
    </Page>
  )
}

const styles = StyleSheet.create({ content: { paddingBottom: 52 } })
