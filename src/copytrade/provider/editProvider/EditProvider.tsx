/*
 * Draws the form that changes an existing provider: name and avatar, offer, payment account and
 * terms. `useEditProvider` loads, merges and saves the values, while the screen keeps only which
 * of its two popups is open. The payment part goes round in a circle: `payment` fills the
 * drop-down, a link there opens the popup for a further account, and the popup's answer goes back
 * to `payment.handleNewAccountSelect`.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ScreenProps } from '@/core/routes'
import { textsOf } from '@/i18n'
import {
  Button,
  Card,
  CustomText,
  cardPage,
  type DropDownItem,
  DropDownSelector,
  FormField,
  InlineLink,
  Page,
} from '@/ui'
import { CopyTradingSettingTnc } from '../../terms/CopyTradingSettingTnc'
import { BecomeProviderImagePicker } from '../avatar/BecomeProviderImagePicker'
import { BecomeProviderName } from '../form/BecomeProviderName'
import { OfferFields, type OfferProps } from '../form/OfferFields'
import { TermsTick } from '../form/terms'
import { NewPaymentAccountPopup } from './NewPaymentAccountPopup'
import { useEditProvider } from './useEditProvider'

const t = textsOf('copyTrading.becomeProviderSetting')
/**
 * The terms and the save button take their words from here; the cards share theirs with the
 * application form through `t`.
 */
const own = textsOf('copyTrading.providerTrading')

/** Changes what followers see and pay, and where the fees go. */
export function EditProvider({ route }: ScreenProps<'PROVIDER_TRADING_SETTING'>) {
  // `provider` is undefined until the store has one, hence the fallbacks further down.
  const { provider, checks, entries, change, file, setFile, payment, handleSave } = useEditProvider()
  const { messages, place, tick } = checks
  const [showImagePicker, setShowImagePicker] = useState(false)
  const [isAdding, setAdding] = useState(false)
  // The file is a new pick that isn't saved yet, and the path is the picture the portal holds.
  // Both are passed on, so the choice between them isn't made here.
  const avatar = { providerImage: file, providerImageFromPortal: provider?.public?.avatarPath, setShowImagePicker }
  // The popup closes before the request starts. A failure is therefore told outside it, and
  // another try means opening it and entering the password again.
  const addAccount = (login: number, password: string) => {
    setAdding(false)
    return payment.handleNewAccountSelect(login, password)
  }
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
        <View {...place('offer')}>
          <ProviderTradingInfoSetting
            {...{ entries, messages }}
            onChange={change}
            tradingAccount={provider?.externalAccount ?? 0}
            payment={{ ...payment, onHintLinkPress: () => setAdding(true) }}
          />
        </View>
        <View {...place('terms')}>
          <TermsTick
            {...tick}
            label={own('iAccept')}
            reminder={own('plzTickTnc')}
            tracking={{ componentName: 'EditProvider', boxKey: 'tnc_checkbox', labelKey: 'tnc_accept' }}
          >
            <CustomText tone="core" size="sm">
              {own('tncAccept1')}
              <InlineLink title={own('tncAccept2')} onPress={() => tick.setShowTnc(true)} />
              {own('tncAccept3')}
            </CustomText>
          </TermsTick>
        </View>
        <Button
          id={{ screenName: route.name, componentName: 'EditProvider', btnKey: 'save' }}
          title={own('save')}
          onPress={handleSave}
        />
      </View>
      <BecomeProviderImagePicker {...avatar} showImagePicker={showImagePicker} setProviderImage={setFile} />
      <CopyTradingSettingTnc {...checks.sheet} />
      <NewPaymentAccountPopup
        isVisible={isAdding}
        data={payment.candidates}
        onConfirm={addAccount}
        onCancel={() => setAdding(false)}
      />
    </Page>
  )
}

/**
 * The account is only displayed, so a number and a text are both fine; the screen passes 0 while
 * there is no provider.
 */
type InfoProps = OfferProps & { tradingAccount: number | string; payment: PaymentProps }

/**
 * Splits its props three ways: the account is shown as fixed text, `offer` keeps exactly what
 * `OfferFields` takes, and `payment` goes to the drop-down.
 */
function ProviderTradingInfoSetting({ tradingAccount, payment, ...offer }: InfoProps) {
  return (
    <Card title={t('header1')}>
      <FormField caption={t('account')}>
        <CustomText bold isMontserrat tone="core" size="sm">
          {tradingAccount}
        </CustomText>
      </FormField>
      <OfferFields {...offer} />
      <PaymentAccount {...payment} />
    </Card>
  )
}

type PaymentProps = {
  /**
   * The log-in to show, which needn't be among `options`.
   */
  login: number
  /**
   * The accounts that the fees can go to already; those that could still be added are offered in
   * the popup.
   */
  options: DropDownItem<number>[]
  /**
   * Changes the choice in the form only; it is sent with the next save.
   */
  choose: (login: number) => void
  onHintLinkPress: () => void
}

/**
 * With log-in 8001 and only 8002 among the options, `find` gives undefined and 8001 appears as the
 * placeholder. Once 8001 is in the list, it is shown as the selected value.
 */
function PaymentAccount({ login, options, choose, onHintLinkPress }: PaymentProps) {
  // An entry that isn't an account but opens the popup by its own `onPress`. Its text value can't
  // equal a numeric log-in, and it is the reason why the selector is typed `number | string`.
  const adding = { title: t('paymentAccountHintLink'), value: '__open_account__', onPress: onHintLinkPress }
  return (
    <View style={styles.field}>
      <DropDownSelector<number | string>
        id="trading_account"
        header={t('paymentAccount')}
        popupHeader={t('paymentAccount')}
        data={[...options, adding]}
        // The log-in shows also where the accounts couldn't be loaded.
        value={options.find(({ value }) => value === login)?.value}
        placeHolder={String(login)}
        onPress={value => choose(Number(value))}
      />
      <CustomText tone="light" size="xs">
        {t('paymentAccountRemark')}
      </CustomText>
      <CustomText tone="light" size="xs">
        {t('paymentAccountHint')}
        <InlineLink title={t('paymentAccountHintLink')} onPress={onHintLinkPress} />
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({ field: { gap: 8 } })
