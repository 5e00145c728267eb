/*
 * Shows a pressable card with the summed monthly profit of the subscriptions in the store, and
 * leads to the listing screen. The sum is read through a store selector, so it follows changes of
 * the subscription data without any load of its own. A press starts the picture and metrics loads
 * together inside the overlay runner, and navigates once both have settled.
 */
import { Keyboard, StyleSheet, View } from 'react-native'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useCopyTrading } from '@/core/state'
import { addNumberSeparator } from '@/core/util/format'
import { textsOf } from '@/i18n'
import { ArrowRight, Button, CustomText, useAppTheme, useCardStyle, useRouteName, useRunUnderOverlay } from '@/ui'
import { useTrend } from '../../useTrend'
import { monthlyProfits, sumOf } from '../profits'
import { loadMetrics, loadPictures } from '../subscriptions'
import { plusOf } from '../texts'

const t = textsOf('copyTrading.index')

/** A follower's total, and its only way to its subscriptions: it opens whatever fails to load. */
export function ProviderProfitBtn() {
  const { isDark } = useAppTheme()
  const { colorOf } = useTrend()
  const screenName = useRouteName()
  const { navigate } = useAppNavigation()
  const run = useRunUnderOverlay()
  // The selector hands out only the final sum, so the card depends on that result and not on the
  // subscription list itself. Only undefined hides the total below; a sum of 0 is still shown.
  const total = useCopyTrading(s => sumOf(monthlyProfits(s.subscriptionData)))
  const open = () =>
    run(async chain => {
      Keyboard.dismiss()
      // Both loads share one chain and run side by side, so the wait is as long as the slower of
      // them. The chain is asked again afterwards, because it may have stopped holding during the
      // wait; then no navigation happens.
      await Promise.all([loadPictures(chain), loadMetrics(chain)])
      if (chain.holds()) navigate(SCREENS.SIGNAL_PROVIDER_LISTING)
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
      {total !== undefined && (
        <View style={styles.total}>
          <CustomText tone="light" size="xs">
            {t('totalProfits')}
          </CustomText>
          <CustomText bold isMontserrat size="md" style={{ color: colorOf(total) }}>
            {plusOf(total) + addNumberSeparator(total)}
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
