/*
 * Collects how a client wants to copy a provider: method, volume, direction and consent to the
 * terms. The choices live in this screen's state until Next is pressed. That press checks the
 * volume and then the terms, and scrolls to the first that isn't in order. When both are, the
 * choices go to the confirmation screen with the provider and the offer from the route.
 */
import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import type { CopyTradeOffer } from '@/core/api/useCopyTrade'
import { colors } from '@/core/palette'
import { SCREENS, type ScreenProps, useAppNavigation } from '@/core/routes'
import { currentAccount, useAccountStage } from '@/core/state'
import { textsOf, translator } from '@/i18n'
import { Button, Card, CustomCheckBox, CustomText, cardPage, FieldMessage, Page, usePageScroll } from '@/ui'
import { CopyTradeStrategyDirection, CopyTradeStrategyType } from '../../codes'
import { isAboveZero } from '../../numberField'
import { CopyTradingSettingTnc } from '../../terms/CopyTradingSettingTnc'
import { CopyTradingSettingFollowMethod, FIRST_VOLUME } from '../CopyTradingSettingFollowMethod'
import { ProviderDetail } from '../ProviderDetail'
import { feeText } from '../texts'

const t = textsOf('copyTrading.setting')

/** How a client wants to copy a provider. It sends nothing: the confirmation does. */
export function CopyTradingSetting({ route }: ScreenProps<'COPY_TRADING_SETTING'>) {
  const { provider, offer } = route.params
  const { navigate } = useAppNavigation()
  // The two names tie onNext to the views marked with placeRef below. Those views are not
  // collapsable, because Android may otherwise drop a plain wrapper and leave nothing to scroll
  // to.
  const { scrollRef, placeRef, scrollToPlace } = usePageScroll<'strategy' | 'terms'>()
  const [followedType, setFollowedType] = useState<string>(CopyTradeStrategyType.MULTIPLY)
  const [volume, setVolume] = useState(FIRST_VOLUME)
  const [direction, setDirection] = useState<string>(CopyTradeStrategyDirection.DIRECT)
  // Remembers that a press on Next found the volume wanting. The message also needs the volume to
  // be wrong still, so it goes as soon as a good one is typed, and no message shows before the
  // first press.
  const [isRefused, setRefused] = useState(false)
  const [isAccepted, setAccepted] = useState(false)
  const [showTnc, setShowTnc] = useState(false)

  // The button isn't disabled while something is missing; the press itself leads to what is. The
  // volume comes first because it stands higher on the page.
  const onNext = () => {
    Keyboard.dismiss()
    // Set before the returns, so that a good volume also clears an earlier refusal. The next line
    // has to check the volume again, since isRefused keeps its old value until the next render.
    setRefused(!isAboveZero(volume))
    if (!isAboveZero(volume)) return scrollToPlace('strategy')
    if (!isAccepted) return scrollToPlace('terms')
    navigate(SCREENS.COPY_TRADING_SETTING_CONFIRM, { provider, offer, strategy: { followedType, volume, direction } })
  }
  const footer = (
    <View style={cardPage.footer}>
      <Button
        id={{ screenName: route.name, componentName: 'CopyTradingSetting', btnKey: 'next' }}
        title={translator.t('common.next')}
        onPress={onNext}
      />
    </View>
  )
  return (
    <Page
      isScrolling
      isContent
      title={translator.t('copyTrading.signalProviderDetail.title')}
      scrollRef={scrollRef}
      footer={footer}
    >
      <View style={cardPage.body}>
        <ProviderDetail iconOnly provider={provider} avatarPath={provider.public?.avatarPath} />
        <CopyTradingSettingDetail offer={offer} />
        <View ref={placeRef('strategy')} collapsable={false}>
          <Card title={t('followMethod')}>
            <CopyTradingSettingFollowMethod
              {...{ followedType, setFollowedType, volume, setVolume, direction, setDirection }}
              volumeOf={() => FIRST_VOLUME}
              volumeMessage={
                isRefused && !isAboveZero(volume) ? translator.t('copyTrading.editStrategy.mustLargeThan0') : ''
              }
            />
          </Card>
        </View>
        <View ref={placeRef('terms')} collapsable={false}>
          <Terms isAccepted={isAccepted} setAccepted={setAccepted} onRead={() => setShowTnc(true)} />
        </View>
      </View>
      <CopyTradingSettingTnc showTnc={showTnc} setShowTnc={setShowTnc} onAccept={() => setAccepted(true)} />
    </Page>
  )
}

/**
 * The account shown is the one selected in the store, not one from the route; until its data is
 * there the line is empty.
 */
function CopyTradingSettingDetail({ offer }: { offer: CopyTradeOffer }) {
  const login = useAccountStage(s => currentAccount(s).data?.accountCode) ?? ''
  return (
    <Card
      title={t('detail')}
      facts={[
        [t('copyTradingAc'), login],
        [t('performanceFee'), feeText(offer), colors.primaryColor],
      ]}
    />
  )
}

/**
 * Reading and accepting are separate calls: onRead opens the terms, whose own accept button ticks
 * the same box.
 */
type TermsProps = { isAccepted: boolean; setAccepted: (isAccepted: boolean) => void; onRead: () => void }

/**
 * Box and link are two touch targets, so opening the terms doesn't tick the box. The reminder
 * shows until the box is ticked, and its minimum height keeps the place when the text goes.
 */
function Terms({ isAccepted, setAccepted, onRead }: TermsProps) {
  return (
    <View>
      <View style={styles.terms}>
        <CustomCheckBox
          id="i_accept_tnc"
          title={t('iAccept')}
          value={isAccepted}
          onValueChange={setAccepted}
          containerStyle={styles.touch}
        />
        <Button accessibilityRole="link" onPress={onRead} style={[styles.touch, styles.link]}>
          <CustomText tone="link" size="sm">
            {t('tnc2')}
          </CustomText>
        </Button>
      </View>
      <FieldMessage isReminder style={styles.message}>
        {!isAccepted && t('plzTickTnc')}
      </FieldMessage>
    </View>
  )
}

/**
 * The link may shrink, so that a long text wraps within the row and doesn't run out of it.
 */
const styles = StyleSheet.create({
  terms: { flexDirection: 'row', alignItems: 'flex-start' },
  touch: { paddingVertical: 4 },
  link: { flexShrink: 1 },
  message: { minHeight: 18, marginLeft: 26 },
})
