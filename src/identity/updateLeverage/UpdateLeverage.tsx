/*
 * Draws the leverage application: a radio list of the offered multiples, a notice for those that
 * need approval, the reminder, the tick and the submit button. Choice and tick are held by
 * `useLeverageChange`, which also decides when the button is enabled and closes the screen after a
 * successful application.
 */
import { StyleSheet, View } from 'react-native'
import { margin } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { textsOf, translator } from '@/i18n'
import { Button, CustomCheckBox, CustomText, Page, RadioListButton } from '@/ui'
import { form, Lead, Notice } from '../form'
import { OFFERED, useLeverageChange } from './useLeverageChange'

/**
 * Looks keys up within the leverage texts. The submit label is shared with other screens and
 * therefore goes through `translator` with its full key.
 */
const t = textsOf('leverage')

export function UpdateLeverage({ route }: ScreenProps<'UPDATE_LEVERAGE'>) {
  // `change.multiple` starts at the account's current leverage, which need not be on offer: at 400
  // no radio button is active until the user picks one. The tick is independent of the choice and
  // stays when another multiple is picked, so the order of the two doesn't matter.
  const change = useLeverageChange()
  return (
    <Page isScrolling isContent withDividingLine title={t('title')} rightBtnImage={null} style={form.page}>
      <Lead text={t('updateLeverage.title')} />
      <View role="radiogroup">
        {OFFERED.map(multiple => (
          <RadioListButton
            key={multiple}
            id={`${multiple}unit`}
            content={t(`updateLeverage.${multiple}unit`)}
            active={multiple === change.multiple}
            onPress={() => change.choose(multiple)}
          />
        ))}
      </View>
      {change.needsApproval && <Notice text={t('updateLeverageReminder', { leverage: change.multiple })} />}
      <CustomText tone="core" size="xs" style={styles.warning}>
        <CustomText bold tone="brand" size="sm">
          {t('reminder')}
        </CustomText>
        {t('reminderContent1') + t('reminderContent2') + t('reminderContent3')}
      </CustomText>
      <CustomCheckBox
        id="i_understand"
        title={t('isUnderstand')}
        value={change.isUnderstood}
        onValueChange={change.setUnderstood}
        containerStyle={styles.tick}
      />
      <Button
        id={{ screenName: route.name, componentName: 'UpdateLeverage', btnKey: 'submit' }}
        title={translator.t('common.submit')}
        disabled={!change.canSubmit}
        isLoading={change.isRunning}
        onPress={change.submit}
        style={form.submit}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  warning: { marginTop: margin.xxs, marginBottom: margin.xs },
  tick: { paddingVertical: 12 },
})
