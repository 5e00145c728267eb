import { useCallback, useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native'
import type { ProviderRating } from '@/core/api/useCopyTrade'
import { colors } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useApp } from '@/core/state'
import { textsOf } from '@/i18n'
import { cardPage, LoadFailed, LoginWarningPopUp, Page, PullToRefresh, SearchBox, TextTabs } from '@/ui'
import { CopyTradeRole } from '../../codes'

import { useTabTracking } from '../useTabTracking'
import { BecomeProviderBtn } from './BecomeProviderBtn'
import { LoadingText } from './LoadingText'
import { ProviderProfitBtn } from './ProviderProfitBtn'
import { ProviderProfitCard } from './ProviderProfitCard'
import { ProviderTradingMetricsOverview } from './ProviderTradingMetricsOverview'
import { FOLLOWED, rankingTabs } from './ranking'
import { Keyword, Suggestions } from './search'
import { useCopyTradingTab } from './useCopyTradingTab'

const t = textsOf('copyTrading.index')

/** The entry to copy trading: what the selected log-in is there, and the ranking of signal providers. */
export const CopyTrading = () => (
  <LoginWarningPopUp>
    <CopyTradingChildren />
  </LoginWarningPopUp>
)

function CopyTradingChildren() {
  useApp(s => s.locale) // the tab stays open, and its texts follow it
  const { navigate } = useAppNavigation()
  const { role, ranking, names, isRefreshing, pull } = useCopyTradingTab()
  const isFollower = role === CopyTradeRole.FOLLOWER
  const tabTracking = useTabTracking('CopyTradingChildren')
  const [typed, setTyped] = useState('')

  const tabs = rankingTabs
    .filter(tab => isFollower || tab !== FOLLOWED)
    .map(value => ({ value, title: t(`tab${value}`) }))
  const chooseName = (name: string) => {
    setTyped('')
    return ranking.chooseName(name)
  }
  const onPressProvider = useCallback(
    (data: ProviderRating) =>
      navigate(SCREENS.SIGNAL_PROVIDER_PROFIT_DETAIL, { data, avatarPath: data.public?.avatarPath }),
    [navigate],
  )
  return (
    <Page isTab isContent withDividingLine title={t('title')} leftBtnImage={<View />}>
      <ScrollView
        testID="ranking"
        refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={pull} />}
        onScroll={ranking.onScroll}
        scrollEventThrottle={16}
        onScrollBeginDrag={Keyboard.dismiss}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <View style={[cardPage.body, styles.top]}>
          {role !== CopyTradeRole.PROVIDER && <BecomeProviderBtn currentRole={role} />}
          {isFollower && <ProviderProfitBtn />}
          {role === CopyTradeRole.PROVIDER && <ProviderTradingMetricsOverview />}
          <SearchBox
            placeholder={t('searchProvider')}
            value={ranking.name || typed}
            onChangeText={setTyped}
            editable={!ranking.name}
            textStyle={!!ranking.name && styles.applied}
          />
        </View>
        <View style={styles.below}>
          {!ranking.name && !!typed && <Suggestions names={names} typed={typed} onChoose={chooseName} />}
          {ranking.name ? (
            <Keyword name={ranking.name} onClear={ranking.clearName} />
          ) : (
            <TextTabs tabs={tabs} value={ranking.tab} onPress={ranking.chooseTab} {...tabTracking} />
          )}
          <View style={[cardPage.body, styles.rows]}>
            {ranking.rows.map(row => (
              <ProviderProfitCard key={row.profileId} data={row} onPressProvider={onPressProvider} />
            ))}
            {ranking.hasFailed ? (
              <LoadFailed
                onRetry={ranking.rows.length ? ranking.retry : pull}
                isLoading={ranking.isLoading || isRefreshing}
              />
            ) : (
              ranking.isLoading && <LoadingText />
            )}
          </View>
        </View>
      </ScrollView>
    </Page>
  )
}

const styles = StyleSheet.create({
  top: { paddingBottom: 4 },
  applied: { color: colors.lightText },
  below: { minHeight: 160 }, // holds the suggestions, which take no touches outside of it
  rows: { paddingTop: 8 },
})
