/*
 * Shows the performance and the facts of one subscription on a scrolling page. Three independent
 * requests feed it: the metrics, the accounts of the portal client and the offer. Only the metrics
 * drive the load area around the chart; the other two fill in their facts when they arrive, with a
 * placeholder until then. The rest is read straight from the subscription record.
 */
import dayjs from 'dayjs'
import { ScrollView } from 'react-native'
import { type CopyTradeSubscription, copyTrade, type SubscriptionMetrics } from '@/core/api/useCopyTrade'
import { useApp } from '@/core/state'
import { getMomentLocaleString } from '@/core/util/locale'
import { textsOf, translator } from '@/i18n'
import { Card, cardPage, LoadArea, useLoad } from '@/ui'
import { useAnswer } from '../../useAnswer'
import { asMonthlyReturns, ProviderInvestmentBarChart } from '../ProviderInvestmentBarChart'
import { monthsOf, thisMonthOf } from '../profits'
import { feeText, portalTime } from '../texts'
import { Section } from './Section'

const t = textsOf('copyTrading.info.overview')
/**
 * Stands for the states, the offer fee and the account facts when they are not known; times and
 * amounts use a dash instead.
 */
const UNKNOWN = 'N/A'

/**
 * The state is put in lower case to form the translation key, so "Active" looks up
 * "states.active". A state without a translation is shown as it came.
 */
const stateText = (state?: string) =>
  state
    ? translator.lookUp(`copyTrading.info.overview.states.${state.toLowerCase()}`, { defaultValue: state })
    : UNKNOWN

export function CopyTradingInfoOverview({ subscription }: { subscription: CopyTradeSubscription }) {
  const { id, clientId, externalAccount, offerId, activationStatus, refs } = subscription
  // Keyed by the subscription id, so another subscription loads its own metrics.
  const { data: metrics, area } = useLoad(id, ({ ask }) =>
    ask(copyTrade.getMetricsSubscription, { subscriptionId: id }),
  )
  // The portal client may have several accounts.
  const accounts = useAnswer(clientId, ({ tell }) =>
    clientId ? tell(copyTrade.getTradingAccount, { clientId }) : undefined,
  )
  // Picks the account that this subscription copies into. The comparison is strict, so both
  // numbers need the same type. Until the accounts have come, or when none matches, the result is
  // undefined and the name and state fall back to the placeholder.
  const account = accounts?.find(each => each.externalAccount === externalAccount)
  // An offer is asked for only when the subscription names one.
  const offer = useAnswer(offerId, ({ tell }) => (offerId ? tell(copyTrade.getBriefOffers, { offerId }) : undefined))
  return (
    <ScrollView contentContainerStyle={cardPage.body} showsVerticalScrollIndicator={false} tabIndex={0}>
      {metrics && <Performance metrics={metrics} />}
      <Card title={t('monthlyPerformance')}>
        <LoadArea {...area}>
          <ProviderInvestmentBarChart
            title={translator.t('copyTrading.signalProviderDetail.everyMonth')}
            chartData={asMonthlyReturns(metrics?.profitHistory ?? [])}
          />
        </LoadArea>
      </Card>
      <Section title={t('information')}>
        <Card
          facts={[
            [
              t('state'),
              activationStatus == null ? UNKNOWN : t(activationStatus ? 'states.active' : 'states.inactive'),
            ],
            [t('registerTime'), portalTime(subscription.registerTime) || '-'],
            [t('activationTime'), portalTime(subscription.activationTime) || '-'],
          ]}
        />
      </Section>
      <Section title={t('offerProvider')}>
        <Card
          facts={[
            [t('offerProvider'), refs?.provider?.name ?? ''],
            [t('offerFee'), offer ? feeText(offer, '') : UNKNOWN],
          ]}
        />
      </Section>
      <Section title={t('tradeAccount')}>
        <Card
          facts={[
            [t('accountName'), account?.externalName ?? UNKNOWN],
            [t('tradeAccount'), externalAccount ?? UNKNOWN],
            [t('state'), stateText(account?.state)],
          ]}
        />
      </Section>
    </ScrollView>
  )
}

/**
 * The sign goes before the currency: -12.5 becomes "-$12.5", not "$-12.5". Null and undefined give
 * a dash, while 0 is a real amount and gives "$0".
 */
const dollars = (amount?: number) => (amount == null ? '-' : `${amount < 0 ? '-' : ''}$${Math.abs(amount)}`)

/**
 * Rendered only once metrics exist, so it needs no loading state of its own.
 */
function Performance({ metrics }: { metrics: SubscriptionMetrics }) {
  const locale = useApp(s => s.locale)
  // The month name is worked out from the device's clock at each render and labels all three
  // figures.
  const month = getMomentLocaleString(dayjs(), locale, 'MMMM')
  return (
    <Card
      title={t('performance')}
      facts={[
        [`${t('profit')} (${month})`, dollars(thisMonthOf(monthsOf(metrics)))],
        [`${t('copiedPositions')} (${month})`, metrics.copiedPositions ?? '-'],
        [`${t('paidFees')} (${month})`, dollars(metrics.paidFees)],
      ]}
    />
  )
}
