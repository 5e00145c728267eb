/*
 * A dialog that collects a log-in and its password and hands them to `onConfirm` without sending
 * anything itself. The buttons and the back action all leave through `closing`, which empties the
 * fields first.
 */
import { useState } from 'react'
import { Keyboard } from 'react-native'
import { textsOf, translator } from '@/i18n'
import {
  Dialog,
  type DropDownItem,
  DropDownSelector,
  FieldMessage,
  FormField,
  PasswordField,
  useTrackingIds,
} from '@/ui'

const t = textsOf('copyTrading.becomeProviderSetting')

type Props = {
  isVisible: boolean
  /**
   * Entries may be disabled; an empty list shows a message below the password.
   */
  data: DropDownItem<number>[]
  /**
   * Called after the fields were emptied, and its result isn't used by the dialog's own code.
   */
  onConfirm: (login: number, password: string) => unknown
  onCancel: () => void
}

/** Asks for one more log-in to receive the fees, and for its trading password. Both are forgotten when it closes. */
export function NewPaymentAccountPopup({ isVisible, data, onConfirm, onCancel }: Props) {
  const [login, setLogin] = useState<number>()
  const [password, setPassword] = useState('')
  const [isMasked, setMasked] = useState(true)
  const passwordTitle = translator.t('copyTrading.becomeProviderSettingConfirm.inputMT4Pwd')
  const idOf = useTrackingIds('NewPaymentAccountPopup')
  // Wraps a way out. The screen keeps this component mounted while it is hidden, so without the
  // resets the password would still be there at the next opening. `then` still sees the old
  // `login` and `password`, because setting state doesn't change the values that this render has
  // captured.
  const closing = (then: () => unknown) => () => {
    Keyboard.dismiss()
    setLogin(undefined)
    setPassword('')
    setMasked(true)
    return then()
  }
  // Confirming needs both a log-in and a password. `login &&` repeats half of that inside the
  // handler, which also narrows `login` to a number for `onConfirm`.
  const buttons = [
    { title: translator.t('common.cancel'), id: idOf('cancel'), onPress: closing(onCancel) },
    {
      title: translator.t('common.confirm2'),
      id: idOf('confirm'),
      onPress: closing(() => login && onConfirm(login, password)),
      disabled: !login || !password,
      isMain: true,
    },
  ]
  return (
    <Dialog open={isVisible} fadesIn title={t('selectNewPaymentAccount')} buttons={buttons} onBack={closing(onCancel)}>
      <DropDownSelector
        id="new_payment_account"
        header={t('paymentAccount')}
        popupHeader={t('paymentAccount')}
        data={data}
        value={login}
        onPress={setLogin}
      />
      <FormField caption={passwordTitle}>
        <PasswordField
          placeholder={passwordTitle}
          autoComplete="off"
          eyeId={idOf('secure_text_entry')}
          masking={[isMasked, setMasked]}
          value={password}
          onChangeText={setPassword}
          style={{ fontSize: 14 }}
        />
      </FormField>
      {!data.length && <FieldMessage>{t('noAvailableAccount')}</FieldMessage>}
    </Dialog>
  )
}
