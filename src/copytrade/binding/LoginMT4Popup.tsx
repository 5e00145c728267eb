import { useState } from 'react'
import { Keyboard } from 'react-native'
import { labelled, translator } from '@/i18n'
import { CustomText, Dialog, PasswordField, useTrackingIds } from '@/ui'

type Hint = { accountTitle: string; warning: string; content: string }
type Props = {
  showInputPwd: boolean
  account: string
  /** Called with the typed text, also when it is empty. The parent closes the pop-up. */
  onConfirm: (password: string) => unknown
  onCancel: () => void
  /** The request that needs the password is out. */
  isBusy?: boolean
  hint?: Hint
}

/** The usual note, with the parent screen's own label for the account. */
export const passwordHint = (accountTitle: string): Hint => ({
  accountTitle,
  warning: translator.t('copyTrading.becomeProviderSettingConfirm.inputMT4PwdHint1'),
  content: translator.t('copyTrading.becomeProviderSettingConfirm.inputMT4PwdHint2'),
})

/** Asks for a trading log-in's password. The text and its masking are reset when the parent screen unmounts. */
export function LoginMT4Popup({ showInputPwd, account, onConfirm, onCancel, isBusy, hint }: Props) {
  const [password, setPassword] = useState('')
  const [isMasked, setMasked] = useState(true)
  const title = translator.t('copyTrading.becomeProviderSettingConfirm.inputMT4Pwd')
  const idOf = useTrackingIds('LoginMT4Popup')
  const cancel = () => {
    Keyboard.dismiss()
    onCancel()
  }
  const confirm = () => {
    Keyboard.dismiss()
    return onConfirm(password)
  }
  const buttons = [
    { title: translator.t('common.cancel'), id: idOf('cancel'), onPress: cancel },
    { title: translator.t('common.confirm2'), id: idOf('confirm'), onPress: confirm, isMain: true, disabled: isBusy },
  ]
  return (
    <Dialog open={showInputPwd} fadesIn title={title} buttons={buttons} onBack={cancel}>
      <CustomText tone="core" size="sm">
        {hint ? labelled(hint.accountTitle, account) : account}
      </CustomText>
      <PasswordField
        placeholder={title}
        autoComplete="off"
        eyeId={idOf('secure_text_entry')}
        masking={[isMasked, setMasked]}
        value={password}
        onChangeText={setPassword}
        style={{ fontSize: 14 }}
      />
      {hint && (
        <CustomText tone="light" size="xs">
          <CustomText tone="brand">{hint.warning}</CustomText>
          {hint.content}
        </CustomText>
      )}
    </Dialog>
  )
}
