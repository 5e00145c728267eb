/*
 * Shows the chosen provider, fee, account and copy strategy for a last look, and starts the
 * subscription on a press of the button. The account row comes from the popup's props, the other
 * values from the route params. The hook gets the same params and hands back the press handler,
 * the busy flag and those popup props, so the screen keeps no state itself. If the hook finds
 * another fee it replaces `offer` in the params, and the card shows the new one.
 */
import { View } from 'react-native'
import type { ScreenProps } from '@/core/routes'
import { textsOf, translator } from '@/i18n'
import { Button, Card, CustomText, cardPage, Page } from '@/ui'
import { LoginMT4Popup, passwordHint } from '../../binding/LoginMT4Popup'
import { CopyTradeStrategyType, copyDirection, followMethodtype, titleOf } from '../../codes'
import { feeText } from '../texts'
import { useSubscribing } from './useSubscribing'

const t = textsOf('copyTrading.confirmation')

/** The last look at a subscription before it is made. */
export function CopyTradingSettingConfirm({ route }: ScreenProps<'COPY_TRADING_SETTING_CONFIRM'>) {
  const { provider, offer, strategy } = route.params
  const { start, popup, isRunning } = useSubscribing(route.params)
  // Only the label of the volume row depends on this: a fixed strategy borrows the text of the
  // setting form, while `strategy.volume` is shown unchanged either way.
  const isFixed = strategy.followedType === CopyTradeStrategyType.FIXED
  return (
    <Page isScrolling isContent title={translator.t('copyTrading.signalProviderDetail.title')}>
      <View style={cardPage.body}>
        <CustomText bold accessibilityRole="header" tone="core" size="xl">
          {t('header')}
        </CustomText>
        <Card
          facts={[
            [t('signalProviders'), provider.accountName ?? '-'],
            [t('fee'), feeText(offer)],
            [t('tradingAc'), popup.account],
            [t('follow'), titleOf(followMethodtype(), strategy.followedType)],
            [isFixed ? translator.t('copyTrading.setting.copyTradingVolume') : t('copyTradingVolume'), strategy.volume],
            [t('copyDirection'), titleOf(copyDirection(), strategy.direction)],
          ]}
        />
        <Button
          id={{ screenName: route.name, componentName: 'CopyTradingSettingConfirm', btnKey: 'copy' }}
          title={t('copyTrade')}
          isLoading={isRunning}
          onPress={start}
          style={{ marginTop: 10 }}
        />
      </View>
      <LoginMT4Popup {...popup} hint={passwordHint(t('tradingAc'))} />
    </Page>
  )
}
