/*
 * Shows one provider's performance on a scrolling page: the profile and headline figures first,
 * then a row of sticky tabs, then the chosen tab's content. The provider and the picture path come
 * with the route, so the page itself loads nothing and the tabs fetch what they need by the
 * provider's account. The height of the first block is measured on layout and used as the scroll
 * target when a tab is pressed. A footer with the copy button is added for users who are not
 * providers themselves.
 */
import { useRef, useState } from 'react'
import { useWindowDimensions, View } from 'react-native'
import type { ScreenProps } from '@/core/routes'
import { useCopyTrading } from '@/core/state'
import { textsOf } from '@/i18n'
import { cardPage, Page, TextTabs, useAppTheme, usePageScroll } from '@/ui'
import { CopyButton } from '../CopyButton'
import { ProviderDetail } from '../ProviderDetail'
import { useTabTracking } from '../useTabTracking'
import {
  ProviderInvestmentDetailNetValue,
  ProviderInvestmentDetailProfit,
  ProviderInvestmentDetailTrade,
} from './historyTabs'
import { ProviderInvestmentReturn } from './ProviderInvestmentReturn'
import { ProviderInvestmentDetailTradeVariety } from './TradeVarietyTab'

const t = textsOf('copyTrading.signalProviderDetail')

/**
 * The order of the keys is the order of the tabs, and each key also names the tab's title text. A
 * new tab needs an entry here and a text of the same name.
 */
const contents = {
  profit: ProviderInvestmentDetailProfit,
  trade: ProviderInvestmentDetailTrade,
  tradeVariety: ProviderInvestmentDetailTradeVariety,
  netValue: ProviderInvestmentDetailNetValue,
}
type Tab = keyof typeof contents

/** The header and the row of tabs, at their lowest. */
const ABOVE_CONTENT = 94

/** A signal provider's public performance. */
export function SignalProviderProfitDetail({ route }: ScreenProps<'SIGNAL_PROVIDER_PROFIT_DETAIL'>) {
  const { data: provider, avatarPath } = route.params
  const { appTheme } = useAppTheme()
  const { height } = useWindowDimensions()
  // Anyone with a provider profile of their own gets no copy button, as the footer below is then
  // false.
  const isProvider = useCopyTrading(s => !!s.adminProvider)
  const { scrollRef, scrollToOffset } = usePageScroll()
  // A ref, because the height is read only when a tab is pressed and a new measurement needs no
  // render.
  const tabsTop = useRef(0)
  const tabTracking = useTabTracking('SignalProviderProfitDetail')
  const [tab, setTab] = useState<Tab>('profit')
  const Content = contents[tab]

  // Each press scrolls until the tabs are at the top, also when the chosen tab is already open.
  // With a first block 420 high the page goes to offset 420, wherever the user was in the previous
  // tab.
  const choose = (chosen: Tab) => {
    setTab(chosen)
    scrollToOffset(tabsTop.current)
  }
  const footer = !isProvider && (
    <View style={cardPage.footer}>
      <CopyButton provider={provider} componentName="SignalProviderProfitDetail" btnKey="copy" />
    </View>
  )
  return (
    <Page isScrolling isContent title={t('title')} scrollRef={scrollRef} stickyChild={1} footer={footer}>
      <View
        style={[cardPage.body, { paddingBottom: 4 }]}
        onLayout={({ nativeEvent }) => {
          // The first block starts the page, so its height is where the tabs begin. It is measured
          // again whenever the block's layout changes, for instance when a text wraps differently.
          tabsTop.current = nativeEvent.layout.height
        }}
      >
        <ProviderDetail provider={provider} avatarPath={avatarPath} />
        <ProviderInvestmentReturn provider={provider} />
      </View>
      <View style={appTheme.contentBgColor}>
        <TextTabs
          tabs={(Object.keys(contents) as Tab[]).map(value => ({ value, title: t(value) }))}
          value={tab}
          onPress={choose}
          {...tabTracking}
          barWidth={30}
        />
      </View>
      {/* High enough for the tabs to reach the top before the charts are there. */}
      <View style={[cardPage.body, { paddingTop: 8, minHeight: height - ABOVE_CONTENT }]}>
        <Content key={provider.accountId} provider={provider} />
      </View>
    </Page>
  )
}
