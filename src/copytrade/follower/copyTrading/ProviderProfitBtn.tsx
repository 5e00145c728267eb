import { Keyboard, StyleSheet, View } from 'react-native'
import type { SubscriptionMetrics } from '@/core/api/useCopyTrade'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { addNumberSeparator } from '@/core/util/format'
import { textsOf } from '@/i18n'
import { ArrowRight, Button, CustomText, useAppTheme, useCardStyle, useRouteName, useRunUnderOverlay } from '@/ui'
import { useTrend } from '../../useTrend'
import { loadMetrics, loadPictures } from '../subscriptions'
import { plusOf } from '../texts'

const t = textsOf('copyTrading.index')

/** A follower's total, and its only way to its subscriptions: it opens whatever fails to load. */
export function ProviderProfitBtn({ metricsSubscriptions }: { metricsSubscriptions?: SubscriptionMetrics }) {
  const { isDark } = useAppTheme()
  const { colorOf } = useTrend()
  const screenName = useRouteName()
  const { navigate } = useAppNavigation()
  const run = useRunUnderOverlay()
  const total = metricsSubscriptions?.totalProfit
  const open = () =>
    run(async chain => {
      Keyboard.dismiss()
      await Promise.all([loadPictures(chain), loadMetrics(chain)])
      if (chain.holds()) navigate(SCREENS.SIGNAL_PROVIDER_LISTING, { data: metricsSubscriptions })
    })
  return (
    <Button
      id={{ screenName, componentName: 'ProviderProfitBtn', btnKey: 'provider_profit' }}
      onPress={open}
      style={[useCardStyle(), styles.card]}
    >
      <CustomText bold tone="core" size="md" style={styles.title}>
        {t('copyTradeList')}
      </CustomText>
      {metricsSubscriptions && (
        <View style={styles.total}>
          <CustomText tone="light" size="xs">
            {t('totalProfits')}
          </CustomText>
          <CustomText bold isMontserrat size="md" style={{ color: colorOf(total) }}>
            {total == null ? '' : plusOf(total) + addNumberSeparator(total)}
          </CustomText>
        </View>
      )}
      <ArrowRight isDark={isDark} />
    </Button>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 68 },
  title: { flex: 1 },
  total: { alignItems: 'flex-end' },
})
