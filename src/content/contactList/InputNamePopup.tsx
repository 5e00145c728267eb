/*
 * Shows a dialog with one text field and the buttons to cancel or confirm. The text belongs to the
 * parent: each change goes out through setName and comes back as name, and confirming hands that
 * same name to onConfirm. Whether the text is acceptable is left to the parent as well.
 */
import { Keyboard } from 'react-native'
import { translator } from '@/i18n'
import { Dialog, InputContainer, TextField, useRouteName } from '@/ui'

type Props = {
  showInputName: boolean
  name: string
  setName: (name: string) => void
  onConfirm: (name: string) => unknown
  onCancel: () => void
  onBack: () => void
}

/** Asks what to call a contact whose code holds no name. */
export function InputNamePopup({ showInputName, name, setName, onConfirm, onCancel, onBack }: Props) {
  const tracking = { screenName: useRouteName(), componentName: 'InputNamePopup' }
  // Puts the keyboard away before the action runs, and passes on what the action returns, such as
  // a promise.
  const closingKeyboard = (action: () => unknown) => () => {
    Keyboard.dismiss()
    return action()
  }
  // Shared by the confirm button and the keyboard's submit key, and rebuilt on each render so that
  // it holds the current name.
  const confirm = closingKeyboard(() => onConfirm(name))
  return (
    <Dialog
      open={showInputName}
      fadesIn
      title={translator.t('message.enterTargetName')}
      onBack={onBack}
      buttons={[
        {
          title: translator.t('common.cancel'),
          id: { ...tracking, btnKey: 'cancel' },
          onPress: closingKeyboard(onCancel),
        },
        {
          title: translator.t('common.confirm2'),
          id: { ...tracking, btnKey: 'confirm' },
          onPress: confirm,
          isMain: true,
        },
      ]}
    >
      <InputContainer>
        <TextField
          placeholder={translator.t('message.name')}
          autoCapitalize="none"
          value={name}
          onChangeText={setName}
          onSubmitEditing={confirm}
        />
      </InputContainer>
    </Dialog>
  )
}
