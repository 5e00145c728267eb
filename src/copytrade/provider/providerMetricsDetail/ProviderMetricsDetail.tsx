/*
 * Builds the dashboard page from figures that arrive separately, so each part has to cope with its
 * own data not being there yet. `useProviderFigures` supplies the numbers and `useAvatar` the
 * picture with its upload, while the nickname comes straight from the store. The page itself holds
 * just whether the image picker is open, and shares that setter and the picture between the header
 * and the picker. Pressing the name leads to the provider's settings.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { useCopyTrading } from '@/core/state'
import { addNumberSeparator } from '@/core/util/format'
import { textsOf } from '@/i18n'
import { Icon } from '@/images'
import { Button, Card, CustomText, cardPage, type Fact, Facts, LoadArea, Page, useAppTheme, useTrackingIds } from '@/ui'
import { fillToSixMonths } from '../../months'
import { ProviderTradingAreaChart } from '../../ProviderTradingAreaChart'
import { AvatarButton, type AvatarProps } from '../avatar/AvatarButton'
import { BecomeProviderImagePicker } from '../avatar/BecomeProviderImagePicker'
import { ProviderTradingFollowers } from './ProviderTradingFollowers'
import { ProviderTradingProgressChart } from './ProviderTradingProgressChart'
import { useAvatar, useProviderFigures } from './useDashboard'

const t = textsOf('copyTrading.providerTrading')
/**
 * A lookup of texts like `t`, for another group; it is not a position in a list.
 */
const index = textsOf('copyTrading.index')

/**
 * Undefined stands for a figure that has not come and gives "-". An amount of 0 is a real figure
 * and keeps its dollar sign.
 */
const dollars = (amount?: number) => (amount === undefined ? '-' : `$${addNumberSeparator(amount)}`)

/** A provider's own dashboard: income, win rates and copiers. */
export function ProviderMetricsDetail() {
  const { navigate } = useAppNavigation()
  const nickname = useCopyTrading(s => s.adminProvider?.nickname) ?? ''
  const { income, incomeArea, rates, followers, indicators, trading } = useProviderFigures()
  // The upload is taken out of the rest because only the picker needs it; what stays in `picture`
  // also goes to the header.
  const { updateProviderImage, ...picture } = useAvatar()
  const [showImagePicker, setShowImagePicker] = useState(false)
  const avatar = { ...picture, setShowImagePicker }
  // `income` keeps its identity until new metrics come, so opening the picker or a late report
  // does not build the months again. Without income the chart gets an empty list.
  const months = useMemo(() => (income ? fillToSixMonths(income.history, 'thisMonth') : []), [income])
  // Filled in a fixed order on each render, so the drawdown stands before the holding time
  // whichever report answers first. With neither, the list stays empty and the card leaves the
  // facts out.
  const reported: Fact[] = []
  // The loose `== null` catches null and undefined alike but lets 0 through, so a provider without
  // any drawdown reads "0%" and not "-".
  if (indicators) reported.push([t('maxDrawdown'), indicators.maxDrawdown == null ? '-' : `${indicators.maxDrawdown}%`])
  if (trading) reported.push([t('avgHoldingTime'), `${trading.summary?.averageDuration ?? ''}`])
  return (
    <Page isScrolling isContent title={index('title')}>
      <ProviderTradingDetailName
        {...avatar}
        providerName={nickname}
        onEditPress={() => navigate(SCREENS.PROVIDER_TRADING_SETTING)}
      />
      <View style={[cardPage.body, styles.end]}>
        <Card
          title={t('quickSummary')}
          facts={[
            [index('incomeMonth'), dollars(income?.monthly)],
            [index('income'), dollars(income?.total)],
          ]}
        />
        <Card title={t('tradePerformance')}>
          <CustomText tone="light" size="sm">
            {t('monthlyFeeIncome')}
          </CustomText>
          <LoadArea height={180} {...incomeArea}>
            <ProviderTradingAreaChart months={months} total={income?.total ?? 0} />
          </LoadArea>
          <ProviderTradingProgressChart rates={rates} />
          {reported.length > 0 && <Facts facts={reported} />}
        </Card>
        <ProviderTradingFollowers followers={followers} />
      </View>
      <BecomeProviderImagePicker {...avatar} showImagePicker={showImagePicker} setProviderImage={updateProviderImage} />
    </Page>
  )
}

type NameProps = AvatarProps & { providerName: string; onEditPress: () => void }

/**
 * Takes its own two props out and passes the others to the avatar button, which gets the same
 * component name for its tracking as the edit button beside it.
 */
function ProviderTradingDetailName({ providerName, onEditPress, ...avatar }: NameProps) {
  const componentName = 'ProviderTradingDetailName'
  const idOf = useTrackingIds(componentName)
  const { isDark, appTheme } = useAppTheme()
  // The title of the settings doubles as the name of the action: a screen reader hears the
  // nickname followed by it, as the pencil icon has no text of its own.
  const editing = textsOf('copyTrading.becomeProviderSetting')('title')
  return (
    <View style={[styles.head, appTheme.cardBgColor]}>
      <AvatarButton {...avatar} componentName={componentName} size={42} />
      <Button
        id={idOf('provider_name')}
        accessibilityLabel={`${providerName}, ${editing}`}
        onPress={onEditPress}
        style={styles.edit}
      >
        <CustomText bold numberOfLines={2} tone="core" size="md" style={styles.name}>
          {providerName}
        </CustomText>
        <Icon name="edit" size={20} color={isDark ? 'white' : '#3A3A3A'} />
      </Button>
    </View>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 14, height: 81, paddingHorizontal: 15 },
  edit: { flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  end: { paddingBottom: 18 },
})
