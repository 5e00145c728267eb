/*
 * Holds the two entries in its own state and hands both to `onSubmit` as they were typed. Button
 * and keyboard share one submit function, and `needsMatch` decides whether unequal entries can get
 * that far. Judging the password otherwise is left to the parent, which also reports progress
 * through `isLoading`.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { margin } from '@/core/palette'
import { translator } from '@/i18n'
import { Button, CustomText, PasswordField, useTrackingIds } from '@/ui'
import { form } from './form'
import type { NewPassword } from './newPassword'

type Props = {
  /** The namespace of the labels. */
  texts: 'passwordSetup' | 'resetPassword'
  /**
   * For the first field only; the second always has its text from `texts`.
   */
  placeholder?: string
  submitTitle: string
  /** The button waits until both fields agree. */
  needsMatch?: boolean
  isLoading: boolean
  /**
   * Without `needsMatch` the two entries may differ here, so the receiver has to compare them.
   */
  onSubmit: (entered: NewPassword) => unknown
  /** For the tracking ids; `eyeKey` is the first field's. */
  componentName: string
  eyeKey: string
}

/** A new password twice, and the button that submits it. */
export function NewPasswordForm(props: Props) {
  const { texts, placeholder, submitTitle, needsMatch, isLoading, onSubmit, componentName, eyeKey } = props
  const [password, setPassword] = useState('')
  const [confirmPassword, setConfirmPassword] = useState('')
  const idOf = useTrackingIds(componentName)
  // With `needsMatch`, "abc" and "abd" turn the button off. Two empty fields are equal and leave
  // it on; without `needsMatch` it is never off.
  const isOff = !!needsMatch && password !== confirmPassword
  // A disabled button doesn't stop the keyboard's submit key, so the second field checks `isOff`
  // itself before it calls this.
  const submit = () => onSubmit({ password, confirmPassword })
  const label = translator.t(`${texts}.password`)
  const confirmLabel = translator.t(`${texts}.confirmPassword`)
  return (
    <>
      <CustomText tone="core" size="sm" style={styles.label}>
        {label}
      </CustomText>
      <PasswordField
        value={password}
        onChangeText={setPassword}
        accessibilityLabel={label}
        placeholder={placeholder ?? translator.t(`${texts}.pleaseInputPw`)}
        autoComplete="new-password"
        eyeId={idOf(eyeKey)}
        containerStyle={form.field}
      />
      <CustomText tone="core" size="sm" style={styles.label}>
        {confirmLabel}
      </CustomText>
      <PasswordField
        value={confirmPassword}
        onChangeText={setConfirmPassword}
        onSubmitEditing={() => (isOff ? undefined : submit())}
        accessibilityLabel={confirmLabel}
        placeholder={translator.t(`${texts}.pleaseInputAgain`)}
        autoComplete="new-password"
        eyeId={idOf('confirm_password')}
        containerStyle={form.field}
      />
      <Button
        id={idOf('confirm')}
        title={submitTitle}
        disabled={isOff}
        isLoading={isLoading}
        onPress={submit}
        style={form.submit}
      />
    </>
  )
}

const styles = StyleSheet.create({ label: { marginBottom: margin.xs } })
