/*
 * Shows the application from the route params for a last look and starts the sending.
 * `useApplying` does the work and gives back the button's `start` and `isRunning` together with
 * the props of the log-in popup.
 */
import { StyleSheet, View } from 'react-native'
import type { ScreenProps } from '@/core/routes'
import { addNumberSeparator } from '@/core/util/format'
import { textsOf } from '@/i18n'
import { Button, Card, CustomText, cardPage, Page } from '@/ui'
import { LoginMT4Popup, passwordHint } from '../../binding/LoginMT4Popup'
import { offerInterval } from '../../codes'
import { useApplying } from './useApplying'

const t = textsOf('copyTrading.becomeProviderSettingConfirm')

/** The last look at an application before the provider is made. */
export function BecomeProviderSettingConfirm({ route }: ScreenProps<'BECOME_PROVIDER_SETTING_CONFIRM'>) {
  // Nothing is edited here: a correction has to be made on the form, which passes a new
  // application.
  const application = route.params.data
  // A `minBalance` that is empty or missing is shown as "-" and not as an amount.
  const { performance, filters, additional } = application.detail
  // The application holds no trading account, so the account in the facts is the popup's: the one
  // that the user is asked to log in to.
  const { start, popup, isRunning } = useApplying(application)
  // The application carries only the interval's code, so its title is looked up. A fee of 20 with
  // the title "Daily" becomes "20%(Daily)"; an unknown code gives an empty title, and so "20%()".
  const interval = offerInterval().find(({ value }) => value === performance.interval)?.title ?? ''
  return (
    <Page isScrolling isContent title={t('title')}>
      <View style={cardPage.body}>
        <CustomText bold accessibilityRole="header" tone="core" size="xl">
          {t('header')}
        </CustomText>
        <Card
          facts={[
            [t('nickname'), application.providerName],
            [t('tradingAccount'), popup.account],
            [t('chargingInterval'), interval],
            [t('performanceFee'), `${performance.fee}%(${interval})`],
            [t('minBalance'), filters.minBalance ? `${addNumberSeparator(Number(filters.minBalance))}USD` : '-'],
          ]}
        >
          <View style={styles.strategy}>
            <CustomText tone="light" size="sm">
              {t('strategyDesc')}
            </CustomText>
            <CustomText tone="core" size="sm">
              {additional?.notes}
            </CustomText>
          </View>
        </Card>
        <Button
          id={{ screenName: route.name, componentName: 'BecomeProviderSettingConfirm', btnKey: 'confirm' }}
          title={t('confirm')}
          isLoading={isRunning}
          onPress={start}
          style={styles.start}
        />
      </View>
      <LoginMT4Popup {...popup} hint={passwordHint(t('providerAccount'))} />
    </Page>
  )
}

const styles = StyleSheet.create({ strategy: { gap: 6 }, start: { marginTop: 10, paddingHorizontal: 12 } })
