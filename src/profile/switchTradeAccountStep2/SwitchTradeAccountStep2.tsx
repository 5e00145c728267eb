/*
 * Draws the form for a further live account; its state and the request belong to
 * `useSubAccountForm`. Each selector shows a value from the hook and hands the picked one back,
 * and the next render brings the result. The platform decides which account codes are on offer,
 * and the chosen account is the one whose platform id and group are sent. Confirm stays disabled
 * while no account on the platform matches the chosen code.
 */
import { StyleSheet, View } from 'react-native'
import { margin } from '@/core/palette'
import { textsOf } from '@/i18n'
import { Button, Card, CustomText, cardPage, DropDownSelector, FormField, Page, useTrackingIds } from '@/ui'
import { FormPicture } from '../pictures'
import { currencies, leverages, platforms, useSubAccountForm } from './useSubAccountForm'

/**
 * The success screen takes its title and its button text from this same section, so a change to
 * `title` or `confirm` shows there too.
 */
const t = textsOf('switchTradeAccountStep2')

/** The application for a further live account. */
export function SwitchTradeAccountStep2() {
  // `choose` takes only the changed part and keeps the rest of the choice. A change of platform
  // changes the accounts, so the other three rows return to the preset of its first account.
  // Switching back brings the earlier choice again, unless another was made in between.
  const { platform, setPlatform, accountCodes, choice, choose, canConfirm, isRunning, confirm } = useSubAccountForm()
  const idOf = useTrackingIds('SwitchTradeAccountStep2')
  return (
    <Page title={t('title')} isContent isScrolling withDividingLine rightBtnImage={null} style={cardPage.body}>
      <View style={styles.head}>
        <FormPicture mark="plus" size={96} />
        <CustomText tone="link" size="sm" style={styles.hint}>
          {t('hint')}
        </CustomText>
      </View>
      <Disclaimer />
      <Card style={styles.card}>
        <Choice id="platform" title={t('platform')} options={platforms} value={platform} onChoose={setPlatform} />
        <Choice
          id="trading_account"
          title={t('tradeAccount')}
          options={accountCodes}
          value={choice.accountCode}
          onChoose={accountCode => choose({ accountCode })}
        />
        <Choice
          id="account_leverage"
          title={t('accountLeverage')}
          options={leverages}
          value={choice.leverage}
          onChoose={leverage => choose({ leverage })}
        />
        <Choice
          id="account_currency"
          title={t('accountCurrency')}
          options={currencies}
          value={choice.currency}
          onChoose={currency => choose({ currency })}
        />
      </Card>
      <Button
        id={idOf('confirm')}
        title={t('confirm')}
        disabled={!canConfirm}
        isLoading={isRunning}
        onPress={confirm}
        style={styles.confirm}
      />
    </Page>
  )
}

/**
 * Each number stands for a pair of texts: 1 gives `disclaimer1` as the bold heading and
 * `disclaimer1Desc` below it. A further point needs both texts and its number in the list. `as
 * const` keeps the numbers literal, so that the keys built from them can be checked by type.
 */
const Disclaimer = () => (
  <Card style={styles.card}>
    <CustomText bold tone="brand" size="md">
      {t('disclaimerTitle')}
    </CustomText>
    {(['disclaimerThanks1', 'disclaimerThanks2'] as const).map(key => (
      <CustomText key={key} tone="core" size="xs">
        {t(key)}
      </CustomText>
    ))}
    {([1, 2, 3, 4, 5] as const).map(n => (
      <View key={n}>
        <CustomText bold tone="core" size="xs">
          {t(`disclaimer${n}`)}
        </CustomText>
        <CustomText tone="core" size="xs">
          {t(`disclaimer${n}Desc`)}
        </CustomText>
      </View>
    ))}
  </Card>
)

/**
 * `value` is empty and `options` has no entries when the client has no account on the chosen
 * platform. The options are readonly because the leverages and currencies are constant tuples.
 */
type Props = { id: string; title: string; options: readonly string[]; value: string; onChoose: (value: string) => void }

/**
 * An option is its own title and value: '1:200' is shown, handed to `onChoose` and later sent just
 * so. Rewording or translating an option would therefore change the request.
 */
const Choice = ({ id, title, options, value, onChoose }: Props) => (
  <FormField caption={title} isRow>
    <DropDownSelector
      id={id}
      header={title}
      hiddenHeader
      popupHeader={title}
      isArrowRight
      data={options.map(option => ({ title: option, value: option }))}
      value={value}
      onPress={onChoose}
    />
  </FormField>
)

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: margin.xs },
  hint: { textAlign: 'center' },
  card: { gap: 10 },

  confirm: { marginTop: margin.xxs, marginBottom: margin.sm },
})
