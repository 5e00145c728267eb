/*
 * Draws both steps of binding a wallet on one page: inputs first, then the same values read-only
 * for confirmation. isConfirming from useWalletForm chooses the step, and with it the text on top,
 * the card, and the button's title and action. Both steps read the same state, so whoever returns
 * from the confirmation finds the inputs still filled in.
 */
import { StyleSheet, View } from 'react-native'
import { borderRadius, flex, margin } from '@/core/palette'
import { textsOf, translator } from '@/i18n'
import {
  Button,
  Card,
  CustomText,
  cardPage,
  FormField,
  FormInput,
  InputContainer,
  Page,
  useAppTheme,
  useBackKey,
  useTrackingIds,
} from '@/ui'
import { PickMarker } from '../ChoicePage'
import { useWalletForm } from './useWalletForm'

const t = textsOf('bindCryptoWallet')

/**
 * Wallet addresses distinguish capitals from small letters, so a keyboard that capitalises or
 * corrects would turn one into another. The const assertion keeps "none" and "off" as literals,
 * which the input's props need.
 */
const asTyped = { autoCapitalize: 'none', autoCorrect: false, autoComplete: 'off' } as const

export function BindCryptoWallet() {
  const form = useWalletForm()
  const { walletName, walletAddress, isConfirming } = form
  const idOf = useTrackingIds('BindCryptoWallet')
  // The device's back key and the header's button share one function, so both lead from the
  // confirmation to the inputs and not straight out of the form.
  useBackKey(form.back)
  // One button serves both steps, so its id, title and action must switch together. isTooSoon
  // disables it just after the switch, when a finger may still be on its way down.
  const footer = (
    <View style={cardPage.footer}>
      <Button
        id={idOf(isConfirming ? 'submit' : 'next')}
        title={translator.t(isConfirming ? 'common.submit' : 'common.next')}
        disabled={form.isTooSoon}
        isLoading={form.isRunning}
        onPress={isConfirming ? form.submit : form.next}
      />
    </View>
  )
  // The form's next trims both values before the confirmation shows, so what is read here is
  // exactly what submit sends.
  return (
    <Page title={t('title')} isContent isScrolling onLeftBtnPress={form.back} footer={footer} style={cardPage.body}>
      <CustomText bold={isConfirming} tone="core" size="sm">
        {t(isConfirming ? 'confirmInfo' : 'agree')}
      </CustomText>
      {isConfirming ? (
        <Card>
          <FormField caption={t('walletOption')}>
            <CustomRadioBtn btnText={walletName} isSelected />
          </FormField>
          <Fixed caption={t('walletName')} value={walletName} />
          <Fixed caption={t('walletAddress')} value={walletAddress} />
        </Card>
      ) : (
        <Card>
          <FormInput
            caption={t('walletName')}
            placeholder={t('inputWalletName')}
            value={walletName}
            onChangeText={form.setWalletName}
            {...asTyped}
          />
          <FormInput
            caption={t('walletAddress')}
            placeholder={t('inputWalletAddress')}
            value={walletAddress}
            onChangeText={form.setWalletAddress}
            {...asTyped}
          />
        </Card>
      )}
    </Page>
  )
}

/** A field that can only be read. Unlike an input it wraps, so that the whole address is seen before it is sent. */
function Fixed({ caption, value }: { caption: string; value: string }) {
  // The text is selectable, so that the address can be copied and compared elsewhere before it is
  // sent.
  const { appTheme } = useAppTheme()
  return (
    <FormField caption={caption}>
      <InputContainer style={[styles.fixed, appTheme.coreBgColorOpacity1]}>
        <CustomText selectable tone="core" size="sm" style={styles.text}>
          {value}
        </CustomText>
      </InputContainer>
    </FormField>
  )
}

/**
 * Has the look and role of a radio button but can't be pressed. The caption stands outside the
 * button, so a screen reader needs it again as the label.
 */
function CustomRadioBtn({ btnText, isSelected }: { btnText: string; isSelected: boolean }) {
  const idOf = useTrackingIds('CustomRadioBtn')
  return (
    <View style={styles.radio}>
      <Button
        id={idOf('custom_radio_btn')}
        accessibilityRole="radio"
        accessibilityLabel={btnText}
        aria-checked={isSelected}
        disabled // there is no other to choose
      >
        <PickMarker isSelected={isSelected} />
      </Button>
      <CustomText tone="core" size="md" style={styles.text}>
        {btnText}
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  fixed: { paddingHorizontal: 12, paddingVertical: 10, borderColor: 'transparent', borderRadius },
  text: { flex: 1, minWidth: 0 }, // without the minimum a browser breaks no long word
  radio: { ...flex.row, gap: margin.xs },
})
