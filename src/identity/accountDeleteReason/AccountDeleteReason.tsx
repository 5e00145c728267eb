/*
 * Lays out the form in which a client gives the reason for closing the account. Text, state and
 * submission all come from `useClosure`; the screen only displays them and passes input back.
 */
import { StyleSheet } from 'react-native'
import { fontSize } from '@/core/palette'
import type { ScreenProps } from '@/core/routes'
import { textsOf, translator } from '@/i18n'
import { Button, Card, Page, TextField, useAppTheme } from '@/ui'
import { form, Lead, Notice } from '../form'
import { useClosure } from './useClosure'

const t = textsOf('accountDeleteReason')

export function AccountDeleteReason({ route }: ScreenProps<'ACCOUNT_DELETE_REASON'>) {
  const { appTheme } = useAppTheme()
  // `canSubmit` sets both the button's behaviour and its colours, so the two can't disagree. It
  // turns false again after an accepted application, while the text stays in the field.
  const { reason, setReason, canSubmit, isRunning, submit } = useClosure()
  return (
    <Page isScrolling isContent withDividingLine title={translator.t('accountDelete.title')} style={form.page}>
      <Lead text={t('title')} />
      <Card style={styles.card}>
        <TextField
          multiline
          value={reason}
          onChangeText={setReason}
          placeholder={t('textInputPlaceholder')}
          style={styles.reason}
        />
      </Card>
      <Notice text={t('hintText')} />
      <Button
        id={{ screenName: route.name, componentName: 'AccountDeleteReason', btnKey: 'delete' }}
        title={t('applyDeleteAcBtn')}
        disabled={!canSubmit}
        isLoading={isRunning}
        onPress={submit}
        style={[form.submit, canSubmit ? appTheme.buttonSelected : appTheme.buttonUnSelected]}
        textStyle={canSubmit ? appTheme.buttonSelectedText : appTheme.buttonUnSelectedText}
      />
    </Page>
  )
}

/**
 * On Android a multiline field centres its text vertically unless it is aligned to the top, which
 * shows at this height.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', marginBottom: 12 },
  reason: { minHeight: 140, fontSize: fontSize.sm, textAlignVertical: 'top' },
})
