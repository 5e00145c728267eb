/*
 * Holds one contact while it is edited, checks it on submit and hands it to the caller within a
 * chain. The check comes before the run starts, so a malformed contact ends in a toast and
 * `onSubmit` isn't called. The type of the contact picks the title, the hint, the error text and
 * the tracking field. The note at the foot is exported for pages that have no form to show.
 */
import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { type Contact, isValidContact } from '@/core/contact'
import type { Chain } from '@/core/http/chain'
import { colors, margin } from '@/core/palette'
import { toast } from '@/core/toast'
import { textsOf } from '@/i18n'
import { Picture } from '@/images'
import { ContactEntry, CustomText, FormField, InputAccessoryID, useOneRun, useTrackingIds } from '@/ui'
import { NextButton, Step } from './stepParts'

const t = textsOf('register')

type Props = {
  initial: Contact
  /** Gets a well-formed contact. The button spins until it has ended. */
  onSubmit: (contact: Contact, chain: Chain) => Promise<unknown>
  componentName: string
}

/** Asks for the e-mail address or the mobile number that a registration lacks. */
export function ContactForm({ initial, onSubmit, componentName }: Props) {
  const idOf = useTrackingIds(componentName)
  // `initial` counts for the first render alone. A caller that switches between e-mail and mobile
  // has to remount the form, for instance with a `key`, or the old contact stays.
  const [contact, setContact] = useState(initial)
  const { run, isRunning } = useOneRun()
  const { type } = contact
  const submit = () => {
    // Closes the keyboard first, also when the contact turns out to be malformed.
    Keyboard.dismiss()
    if (!isValidContact(contact)) return toast(t(type === 'email' ? 'plzInputCorrectEmail' : 'plzInputCorrectMobile'))
    // `run` supplies the chain, and the promise of `onSubmit` is returned to it so that
    // `isRunning` can last as long as the request.
    return run(chain => onSubmit(contact, chain))
  }
  return (
    <Step title={t(type)}>
      {type === 'mobile' && (
        <View style={styles.hint}>
          <Picture source={{ name: 'info', color: colors.primaryColor }} size={18} />
          <CustomText tone="core" size="xs" style={styles.text}>
            {t('mobileHint')}
          </CustomText>
        </View>
      )}
      <FormField caption={t(type)}>
        <ContactEntry
          value={contact}
          onChange={setContact}
          emailPlaceholder={t('plzInputEmail')}
          accessoryId={InputAccessoryID.verify.mobileNumber}
          style={styles.entry}
        />
      </FormField>
      <NextButton id={idOf('next')} customField={{ customField1: type }} isLoading={isRunning} onPress={submit} />
      <EncryptionNote />
    </Step>
  )
}

export const EncryptionNote = () => (
  <View style={styles.note}>
    <Picture source={{ name: 'info', color: colors.lightText }} size={16} />
    <CustomText tone="light" size="xs" style={styles.text}>
      {t('dataEncrypted')}
    </CustomText>
  </View>
)

/**
 * `flexShrink` lets a long text wrap beside its icon instead of running out of the row. The
 * automatic top margin of `note` takes up the free height above it and so pushes it to the foot of
 * a column.
 */
const styles = StyleSheet.create({
  hint: { flexDirection: 'row', gap: margin.xs },
  text: { flexShrink: 1 },
  entry: { marginBottom: 0 },
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    marginTop: 'auto',
    padding: 12,
  },
})
