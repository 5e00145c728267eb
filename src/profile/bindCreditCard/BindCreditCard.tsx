/*
 * Draws the form on which a bank account is applied for. Values, messages, proofs and the
 * submission live in useBindCreditCard; the component lays them out and hands edits back to it.
 * Choosing a location narrows the bank options and decides whether the IBAN and SWIFT fields are
 * shown at all. The fields register their places through placeRef under their own names, so that a
 * failed submission can scroll to the first faulty one.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { config } from '@/core/config'
import { borderRadius, colors, flex, margin } from '@/core/palette'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { textsOf, translator } from '@/i18n'
import { Icon } from '@/images'
import { Button, Card, CustomText, cardPage, FormField, FormInput, Page, useAppTheme, useTrackingIds } from '@/ui'
import { BindCardDropDownSelector } from './BindCardDropDownSelector'
import { asAccountNumber, type CardInfo } from './cardInfo'
import { ProofList } from './ProofList'
import { useBindCreditCard } from './useBindCreditCard'

const t = textsOf('bindCreditCard')

/** In a narrower window the captions stand above the fields: beside them, banks' names and placeholders would be cut. */
const ROWS_FROM_WIDTH = 520

/** The application for a bank account that money is paid out to. */
export function BindCreditCard() {
  const form = useBindCreditCard()
  // The messages have the same keys as the values, so one name finds a field's value, its message
  // and its place on the page.
  const { cardInfo, cardInfoErrMsg: messages, change, location, scrollRef, placeRef } = form
  const { isDark } = useAppTheme()
  // The hook follows the window, so turning the device or resizing a browser switches the layout
  // at once: 519 stacks the captions, 520 already puts them beside the fields.
  const isRow = useWindowDimensions().width >= ROWS_FROM_WIDTH
  const idOf = useTrackingIds('BindCreditCard')

  // Builds the props that the text fields share from the field's name alone. The two bank choices
  // are excluded by type because they are picked from lists, not typed. Callers spread the result
  // first, so a prop written after it wins.
  const input = (name: Exclude<keyof CardInfo, 'bankArea' | 'withdrawalBank'>) => ({
    caption: t(name),
    value: cardInfo[name],
    message: messages[name],
    // The computed key makes a partial record of one field, which change merges into the others.
    onChangeText: (text: string) => change({ [name]: text }),
    // Blanks are trimmed on leaving the field and not while typing, where the blank between two
    // words would vanish before the second word is begun.
    onBlur: () => form.endEditing(name),
    autoCorrect: false,
    isRow,
    fieldRef: placeRef(name),
  })
  // Says in the placeholder that a code is needed, as the same field may be optional for another
  // location. A missing flag counts as optional.
  const marked = (placeholder: string, isRequired?: boolean) =>
    isRequired ? `${placeholder} (${t('required')})` : placeholder
  const footer = (
    <View style={cardPage.footer}>
      <Button
        id={idOf('submit')}
        title={translator.t('common.submit')}
        isLoading={form.isRunning}
        onPress={form.submit}
      />
    </View>
  )
  // A new location empties the bank too: the bank options hold only that location's banks, so the
  // old code would stay in the form with no option to match it. For the account number, the
  // onChangeText after the spread replaces the general one, so that only digits are stored. The
  // IBAN and SWIFT fields wait for a location that allows them; what was typed into them stays in
  // cardInfo while they are hidden.
  return (
    <Page
      title={t('title')}
      isContent
      isScrolling
      scrollRef={scrollRef}
      rightBtnImage={null}
      footer={footer}
      style={cardPage.body}
    >
      <CustomText tone="core" size="sm">
        {t('agree')}
      </CustomText>
      <Card>
        <BindCardDropDownSelector
          header={t('bankArea')}
          placeHolder={t('plzSelectBankArea')}
          popupHeader={t('plzSelectBankArea')}
          data={form.locationOptions}
          value={cardInfo.bankArea}
          warning={messages.bankArea}
          onPress={bankArea => change({ bankArea, withdrawalBank: '' })}
          isRow={isRow}
          fieldRef={placeRef('bankArea')}
        />
        <BindCardDropDownSelector
          header={t('withdrawalBank')}
          placeHolder={t('plzSelectWithdrawalBank')}
          popupHeader={t('plzSelectWithdrawalBank')}
          data={form.bankOptions}
          value={cardInfo.withdrawalBank}
          warning={messages.withdrawalBank}
          onPress={withdrawalBank => change({ withdrawalBank })}
          isRow={isRow}
          fieldRef={placeRef('withdrawalBank')}
        />
        <FormInput
          {...input('bankAccount')}
          placeholder={t('plzSelectBankAccount')}
          keyboardType="number-pad"
          onChangeText={text => change({ bankAccount: asAccountNumber(text) })}
        />
        <FormInput {...input('bankAccName')} placeholder={t('plzSelectBankAccName')} hint={t('bankAccNameRemark')} />
        <FormInput {...input('bankAddress')} placeholder={t('plzSelectBankAddress')} />
        {location?.allowInputIban && (
          <View>
            <FormInput {...input('iban')} placeholder={marked(t('plzSelectIban'), location.isIbanRequired)} />
            <OutsideCheck btnKey="ibanValidation" title={t('validationIban')} url={config.IBAN_CHECK_URL} />
          </View>
        )}
        {location?.allowInputSwift && (
          <View>
            <FormInput
              {...input('swiftCode')}
              placeholder={marked(t('plzSelectSwiftCode'), location.isSwiftRequired)}
            />
            <OutsideCheck btnKey="swiftValidation" title={t('validationSwiftCode')} url={config.SWIFT_CHECK_URL} />
          </View>
        )}
        <FormField
          caption={t('supportDocuments') || 'Support Documents'}
          message={form.proofMessage}
          isRow={isRow}
          fieldRef={placeRef('proofs')}
        >
          <Button
            disabled={form.isRunning}
            onPress={form.handlePickFiles}
            style={[styles.upload, !!form.proofMessage && styles.wrong]}
          >
            <Icon name="picture" size={20} isDark={isDark} />
            <CustomText tone="core" size="sm" style={styles.uploadText}>
              {t('uploadFiles') || 'Upload Files'}
            </CustomText>
          </Button>
          <ProofList proofs={form.proofs} onRemove={form.removeProof} />
        </FormField>
      </Card>
    </Page>
  )
}

/** Opens a public page that checks such a code. Nothing comes back from it. */
function OutsideCheck({ btnKey, title, url }: { btnKey: string; title: string; url: string }) {
  // Only the address and the title go to the web view screen, not the code in the field, so the
  // user has to enter it there himself.
  const { navigate } = useAppNavigation()
  // Uses the form's own prefix, so btnKey must differ from the keys of the form's other buttons.
  const idOf = useTrackingIds('BindCreditCard')
  return (
    <Button id={idOf(btnKey)} onPress={() => navigate(SCREENS.WEBVIEW_PAGE, { url, title })} style={styles.check}>
      <CustomText tone="link" size="xs">
        {title}
      </CustomText>
    </Button>
  )
}

/**
 * In the upload button's style array "wrong" comes after "upload", so its border colour replaces
 * the pale one while a proof message stands. The negative bottom margin of "check" takes back some
 * of the space that its padding adds around the link.
 */
const styles = StyleSheet.create({
  check: { alignSelf: 'flex-end', paddingVertical: 6, marginBottom: -margin.xs },
  upload: {
    ...flex.row,
    justifyContent: 'center',
    gap: margin.xs,
    minHeight: 48,
    padding: margin.xs,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.lightText,
    borderRadius,
  },
  uploadText: { flexShrink: 1 },
  wrong: { borderColor: colors.primaryColor },
})
