/*
 * Shows one subscription under three tabs and mounts only the content of the selected one. The
 * record starts from the route, lives in this component's state and is passed down; the settings
 * tab also gets the setter.
 */
import { useState } from 'react'
import type { ScreenProps } from '@/core/routes'
import { textsOf } from '@/i18n'
import { Page, TextTabs } from '@/ui'
import { useTabTracking } from '../useTabTracking'
import { CopyTradingInfoOverview } from './CopyTradingInfoOverview'
import { CopyTradingInfoOrderList } from './orders/CopyTradingInfoOrderList'
import { CopyTradingInfoSetting } from './settings/CopyTradingInfoSetting'

const t = textsOf('copyTrading.info')

/** Everything about one subscription. Its tabs share one record, so a change made on one shows on all. */
export function CopyTradingInfo({ route }: ScreenProps<'COPY_TRADING_INFO'>) {
  // The route parameter is only the initial value; later changes to it are not picked up.
  const [subscription, setSubscription] = useState(route.params.data)
  const tabTracking = useTabTracking('CopyTradingInfo')
  const [tab, setTab] = useState(0)
  // The value is the position in this array, so the order of the titles has to match the indexes
  // tested below.
  const tabs = [t('tab1'), t('tab2'), t('tab3')].map((title, value) => ({ title, value }))
  return (
    <Page isContent title={t('title')}>
      <TextTabs tabs={tabs} value={tab} onPress={setTab} {...tabTracking} />
      {tab === 0 && <CopyTradingInfoOverview subscription={subscription} />}
      {tab === 1 && <CopyTradingInfoSetting subscription={subscription} setSubscription={setSubscription} />}
      {tab === 2 && <CopyTradingInfoOrderList subscription={subscription} />}
    </Page>
  )
}
