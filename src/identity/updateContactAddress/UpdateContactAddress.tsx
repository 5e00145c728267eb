/*
 * Shows one multiline field per entry of `LINES` and a confirm button. Values come down from
 * `useAddressChange` and each keystroke goes back through `setLine`, so the screen holds no text
 * itself. The order of `LINES` is also the order on the screen and the number in each field's
 * label.
 */
import { StyleSheet } from 'react-native'
import type { ScreenProps } from '@/core/routes'
import { translator } from '@/i18n'
import { Button, InputContainer, Page, TextField } from '@/ui'
import { form, Heading } from '../form'
import { LINES, useAddressChange } from './useAddressChange'

export function UpdateContactAddress({ route }: ScreenProps<'UPDATE_CONTACT_ADDRESS'>) {
  // `canSave` needs a first line and at least one line that differs from the client's record, so
  // typing a line back to its old text disables the button again.
  const { address, setLine, canSave, isRunning, save } = useAddressChange()
  const title = translator.t('updateContactAddress.title')
  return (
    <Page isScrolling withDividingLine title={title} style={form.page}>
      <Heading title={title} />
      {LINES.map((line, i) => (
        <InputContainer key={line} style={form.field}>
          <TextField
            multiline
            value={address[line]}
            onChangeText={text => setLine(line, text)}
            accessibilityLabel={`${translator.t('personalInfo.address')} ${i + 1}`}
            autoCapitalize="none"
            keyboardType="email-address"
            style={styles.line}
          />
        </InputContainer>
      ))}
      <Button
        id={{ screenName: route.name, componentName: 'UpdateContactAddress', btnKey: 'confirm' }}
        title={translator.t('common.confirm2')}
        disabled={!canSave}
        isLoading={isRunning}
        onPress={save}
        style={form.submit}
      />
    </Page>
  )
}

/**
 * Android centres the text of a multiline field vertically unless told otherwise; iOS starts at
 * the top anyway.
 */
const styles = StyleSheet.create({ line: { minHeight: 86, paddingVertical: 10, textAlignVertical: 'top' } })
