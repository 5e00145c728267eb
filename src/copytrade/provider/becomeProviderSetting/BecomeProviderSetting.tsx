/*
 * Draws the application form for a signal provider: name and avatar, trading account, offer,
 * terms, and the button that leads on. The values, their checks and the hand-over live in
 * `useApplicationForm`; the screen itself keeps only whether the image picker is open. What the
 * user types goes up through `change` as a partial update, and the messages come back down through
 * `checks.messages`. The link in the terms card and the terms sheet at the end of the page both
 * work on state from `checks`.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ScreenProps } from '@/core/routes'
import { useAccountStage } from '@/core/state'
import { labelled, textsOf, translator } from '@/i18n'
import { Button, Card, CustomText, cardPage, FormField, InlineLink, Page } from '@/ui'
import { Choice } from '../../Choice'
import { CopyTradingSettingTnc } from '../../terms/CopyTradingSettingTnc'
import { BecomeProviderImagePicker } from '../avatar/BecomeProviderImagePicker'
import { BecomeProviderName } from '../form/BecomeProviderName'
import { OfferFields, type OfferProps } from '../form/OfferFields'
import { type TermsProps, TermsTick } from '../form/terms'
import { useApplicationForm } from './useApplicationForm'

const t = textsOf('copyTrading.becomeProviderSetting')

/** The application to become a signal provider. It sends nothing: the confirmation does. */
export function BecomeProviderSetting({ route }: ScreenProps<'BECOME_PROVIDER_SETTING'>) {
  // `form` is what remains of the hook's result: `setProviderImage`, `tidy` and `handleNext`.
  const { checks, entries, change, tradingAccount, providerImage, ...form } = useApplicationForm()
  // The messages are keyed by entry, such as `nickname`, but the places by section, such as
  // `name`, so the two sets of keys can't be swapped.
  const { messages, place } = checks
  const [showImagePicker, setShowImagePicker] = useState(false)
  // The name section and the picker share this image and this switch. Only the picker also gets
  // the open state and the setter for the image.
  const avatar = { providerImage, setShowImagePicker }
  return (
    <Page isScrolling isContent withDividingLine title={t('title')} scrollRef={checks.scrollRef}>
      <View style={cardPage.body}>
        <View {...place('name')}>
          <BecomeProviderName
            {...avatar}
            providerName={entries.nickname}
            setProviderName={nickname => change({ nickname })}
            providerNameErrMsg={messages.nickname}
          />
        </View>
        <View {...place('account')}>
          <BecomeProviderSelectAc tradingAccount={tradingAccount} tradingAccountErrMsg={messages.account} />
        </View>
        <View {...place('offer')}>
          <BecomeProviderTradeInfo {...{ entries, messages, tradingAccount }} onChange={change} onLeave={form.tidy} />
        </View>
        <View {...place('terms')}>
          <BecomeProviderTnc {...checks.tick} />
        </View>
        <Button
          id={{ screenName: route.name, componentName: 'BecomeProviderSetting', btnKey: 'next' }}
          title={translator.t('common.next')}
          onPress={form.handleNext}
        />
      </View>
      <BecomeProviderImagePicker
        {...avatar}
        showImagePicker={showImagePicker}
        setProviderImage={form.setProviderImage}
      />
      <CopyTradingSettingTnc {...checks.sheet} />
    </Page>
  )
}

function BecomeProviderSelectAc(props: { tradingAccount: string; tradingAccountErrMsg?: string }) {
  // The single choice is the account selected now, while `props.tradingAccount` is the one from
  // when the form opened. They are equal unless the selection changes meanwhile.
  const login = useAccountStage(s => s.selectedAccountCode) ?? ''
  // With log-in 8001 and the name Ann the choice reads "8001 - (Ann)"; without a name the part
  // from the dash on is left out.
  const name = useAccountStage(s => s.accountApplicationData?.clientUserName)
  return (
    <Card title={t('header1')}>
      <Choice
        id="trading_account"
        header={t('account')}
        hint={t('accountHint')}
        warning={props.tradingAccountErrMsg}
        data={[{ value: login, title: `${login} ${name ? `- (${name})` : ''}` }]}
        value={props.tradingAccount}
      />
    </Card>
  )
}

/**
 * Takes `tradingAccount` out so that the rest can go to `OfferFields` as it is. The account is
 * shown as the payment account in a mere caption: the application carries no separate one.
 */
function BecomeProviderTradeInfo({ tradingAccount, ...offer }: OfferProps & { tradingAccount: string }) {
  return (
    <Card title={t('header1')}>
      <OfferFields {...offer} />
      <FormField caption={labelled(t('paymentAccount'), tradingAccount)} hint={t('defaultPaymentAccountHint')} />
    </Card>
  )
}

/**
 * One `terms` object serves both the link, which opens the sheet with `setShowTnc`, and the tick
 * box, which gets all of it. `as const` keeps 1, 2 and 3 as literal types, so the text keys are
 * built from those three numbers and not from just any number.
 */
function BecomeProviderTnc(terms: TermsProps) {
  return (
    <Card title={t('tncTitle')} style={styles.terms}>
      <CustomText tone="core" size="xs">
        {t('tnc')}
      </CustomText>
      {([1, 2, 3] as const).map(n => (
        <View key={n} style={styles.point}>
          <CustomText aria-hidden tone="light" size="xs">
            •
          </CustomText>
          <CustomText tone="light" size="xs" style={styles.fills}>
            {t(`tncHint${n}`)}
          </CustomText>
        </View>
      ))}
      <CustomText tone="core" size="xs">
        {t('tncAccept1')}
        <InlineLink title={t('tncAccept2')} onPress={() => terms.setShowTnc(true)} />
        {t('tncAccept3')}
      </CustomText>
      <TermsTick
        {...terms}
        label={t('iAccept')}
        reminder={t('plzTickTnc')}
        tracking={{ componentName: 'BecomeProviderTnc', boxKey: 'checkbox', labelKey: 'iAccept' }}
      />
    </Card>
  )
}

/**
 * `fills` gives a hint the width that its bullet leaves, so a long text wraps beside the bullet
 * and doesn't push out of the row.
 */
const styles = StyleSheet.create({ terms: { gap: 10 }, point: { flexDirection: 'row', gap: 8 }, fills: { flex: 1 } })
