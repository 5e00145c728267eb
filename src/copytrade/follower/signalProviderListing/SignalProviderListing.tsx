/*
 * Lists the copies in the store with their profits, above them the total and a chart of the
 * months. The figures are derived from the store's subscriptions on each render. If metrics are
 * missing, the screen loads them, and they come back through the same store. A press on a row
 * reads that subscription anew and opens its details with the result.
 */
import { StyleSheet, View } from 'react-native'
import { type CopyTradeSubscription, copyTrade } from '@/core/api/useCopyTrade'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useCopyTrading } from '@/core/state'
import { addNumberSeparator } from '@/core/util/format'
import { labelled, textsOf, translator } from '@/i18n'
import {
  Amount,
  ArrowRight,
  Button,
  Card,
  CustomText,
  cardPage,
  LoadArea,
  Page,
  useAppTheme,
  useCardStyle,
  useLoad,
  useRouteName,
  useRunUnderOverlay,
} from '@/ui'
import { fillToSixMonths } from '../../months'
import { ProviderAvatar } from '../../ProviderAvatar'
import { useTrend } from '../../useTrend'
import { asMonthlyReturns, ProviderInvestmentBarChart } from '../ProviderInvestmentBarChart'
import { monthlyProfits, monthsOf, sumOf } from '../profits'
import { loadMetrics } from '../subscriptions'
import { portalTime } from '../texts'

const t = textsOf('copyTrading.providerListing')
const DAY = 'DD/MM/YYYY'

/** The providers that the selected log-in copies, and what that has brought. */
export function SignalProviderListing() {
  // The one source of the figures: whatever updates the store, here or on another screen, changes
  // total, chart and rows together.
  const subscriptions = useCopyTrading(s => s.subscriptionData)
  const months = monthlyProfits(subscriptions)
  // Null means that the total is not known and shows as a dash, whereas 0 is a real result and
  // shows as a number. Hence the checks against null below instead of plain truthiness.
  const totalProfit = sumOf(months)
  // The tab may have got no answer: without one there are no figures, rather than months of 0.
  const isAnswered = subscriptions.every(({ metrics }) => metrics)
  // Loads only while a subscription lacks metrics; with no subscriptions every() is true and
  // nothing is asked for. The callback returns undefined because it has no result of its own to
  // show. Once all are answered the chart ignores the load area's state, so an earlier failure
  // cannot cover figures that have come by another way.
  const { area } = useLoad(isAnswered, async chain => {
    if (!isAnswered) await loadMetrics(chain)
    return undefined
  })
  const { colorOf } = useTrend()
  const { navigate } = useAppNavigation()
  const run = useRunUnderOverlay()
  // Missing times are dropped, the rest is sorted as text. That gives time order as long as they
  // share one format that starts with the year. Without a time the line with the date is left out.
  const [earliest] = subscriptions.flatMap(({ registerTime }) => registerTime || []).sort()
  const open = (subscriptionId: number) =>
    run(async ({ ask }) => {
      // The details get a newly read subscription instead of the row's, which may be out of date.
      // Without an answer the user stays on the list.
      const fresh = await ask(copyTrade.getSubscription, { subscriptionId })
      if (fresh) navigate(SCREENS.COPY_TRADING_INFO, { data: fresh.data })
    })
  return (
    <Page isScrolling isContent withDividingLine title={t('title')}>
      <View style={cardPage.body}>
        <Card>
          <View style={styles.summary}>
            <CustomText tone="core" size="sm">
              {t('totalProfits')}
            </CustomText>
            <Amount tone="light" size="threexl" style={totalProfit != null && { color: colorOf(totalProfit) }}>
              {totalProfit == null ? '-' : addNumberSeparator(totalProfit)}
            </Amount>
            {!!earliest && (
              <CustomText tone="light" size="xs">
                {t('createAt', { date: portalTime(earliest, DAY) })}
              </CustomText>
            )}
          </View>
          <View style={styles.chart}>
            <LoadArea height={180} {...(isAnswered ? { isLoading: false } : area)}>
              <ProviderInvestmentBarChart
                chartData={asMonthlyReturns(months ? fillToSixMonths(months, 'lastMonth') : [])}
              />
            </LoadArea>
          </View>
        </Card>
        {subscriptions.map(subscription => (
          <Row key={subscription.id} subscription={subscription} onPress={() => open(subscription.id)} />
        ))}
      </View>
    </Page>
  )
}

function Row({ subscription, onPress }: { subscription: CopyTradeSubscription; onPress: () => unknown }) {
  const { isDark } = useAppTheme()
  const { highColor, lowColor } = useTrend()
  const screenName = useRouteName()
  const { id, refs, registerTime, metrics } = subscription
  // Null, for a profit that is not known, hides the figure in the row. A profit of 0 counts as a
  // gain and shows as +0, while a loss brings its own minus sign.
  const profit = sumOf(monthsOf(metrics))
  return (
    <Button
      id={{ screenName, componentName: 'SignalProviderListing', btnKey: 'select_provider' }}
      customField={{ customField1: String(id) }}
      onPress={onPress}
      style={[useCardStyle(), styles.row]}
    >
      <ProviderAvatar path={refs?.provider?.public?.avatarPath} size={60} />
      <View style={styles.texts}>
        <View style={styles.row}>
          <CustomText bold tone="core" size="md" style={styles.texts}>
            {refs?.provider?.name}
          </CustomText>
          {profit != null && (
            <View style={styles.profit}>
              <CustomText tone="light" size="xs">
                {t('profits')}
              </CustomText>
              <CustomText bold isMontserrat size="sm" style={{ color: profit >= 0 ? highColor : lowColor }}>
                {(profit >= 0 ? '+' : '') + addNumberSeparator(profit)}
              </CustomText>
            </View>
          )}
        </View>
        <CustomText tone="light" size="xs">
          {labelled(translator.t('copyTrading.index.subscriptionDate'), portalTime(registerTime, DAY) || '-')}
        </CustomText>
      </View>
      <ArrowRight isDark={isDark} />
    </Button>
  )
}

const styles = StyleSheet.create({
  summary: { alignItems: 'center', gap: 2, paddingTop: 6 },
  chart: { minHeight: 180, justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1 },
  profit: { alignItems: 'flex-end' },
})
