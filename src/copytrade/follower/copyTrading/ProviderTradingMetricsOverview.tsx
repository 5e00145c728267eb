/*
 * Loads the fee metrics of the log-in's own provider record and shows them as an income total over
 * a monthly chart, with a button to the detail screen. The provider comes from the store and its
 * id keys the load. A failed load is repeated through two effects, one that follows the provider
 * record and one that runs while the screen has focus.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { Keyboard, StyleSheet } from 'react-native'
import { copyTrade } from '@/core/api/useCopyTrade'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useCopyTrading } from '@/core/state'
import { addNumberSeparator } from '@/core/util/format'
import { onReturn } from '@/core/util/onReturn'
import { textsOf } from '@/i18n'
import { Button, Card, LoadArea, useLoad, useRouteName } from '@/ui'
import { fillToSixMonths } from '../../months'
import { ProviderTradingAreaChart } from '../../ProviderTradingAreaChart'

const t = textsOf('copyTrading.index')

/** A provider's fee income, and its way to the dashboard. */
export function ProviderTradingMetricsOverview() {
  const screenName = useRouteName()
  const { navigate } = useAppNavigation()
  const provider = useCopyTrading(s => s.adminProvider)
  const providerId = provider?.id
  // Without a provider id no request is made and the data stays undefined, which shows as a dash
  // for the income.
  const { data: metrics, area } = useLoad(providerId, async ({ ask }) =>
    providerId ? ask(copyTrade.getMetricsProvider, { providerId }) : undefined,
  )
  // Defined only after a failure and while no load is running, so neither effect can start a
  // second request beside one that is under way.
  const repeat = area.hasFailed && !area.isLoading ? area.onRetry : undefined
  // The ref gives the effect below the latest retry without making it a dependency. If it were
  // one, each new failure would run the effect again and at once start another request.
  const newest = useRef(repeat)
  newest.current = repeat
  // The tab reads the provider anew at each visit and pull: an income that couldn't be loaded is asked for again then.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each reading gives a new record
  useEffect(() => newest.current?.(), [provider])
  useFocusEffect(useCallback(() => repeat && onReturn(repeat), [repeat]))
  const months = metrics ? fillToSixMonths(metrics.feesHistory, 'lastMonth') : []
  // Missing or non-numeric values count as 0: "12.5", undefined and 7.5 add up to 20.
  const total = months.reduce((sum, { value }) => sum + (Number(value) || 0), 0)
  const open = () => {
    Keyboard.dismiss()
    navigate(SCREENS.PROVIDER_METRICS_DETAIL)
  }
  return (
    <Card title={t('providerTradingOverview')} facts={[[t('income'), metrics ? `$${addNumberSeparator(total)}` : '-']]}>
      <LoadArea height={180} {...area}>
        <ProviderTradingAreaChart months={months} total={total} />
      </LoadArea>
      <Button
        id={{ screenName, componentName: 'ProviderTradingMetricsOverview', btnKey: 'provider_detail_btn' }}
        title={t('providerDetailBtn')}
        textStyle={styles.label}
        onPress={open}
      />
    </Card>
  )
}

const styles = StyleSheet.create({ label: { fontSize: 15, paddingVertical: 9, paddingHorizontal: 8 } })
