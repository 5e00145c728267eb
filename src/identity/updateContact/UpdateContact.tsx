/*
 * Draws one form for both kinds of contact: the entry, the code field and the confirm button. All
 * state and requests live in `useContactChange`, and the form passes its values and handlers on to
 * the inputs. Submitting from the code field and pressing the button run the same `confirm`.
 */
import type { ContactType } from '@/core/routes'
import { translator } from '@/i18n'
import { Button, ContactEntry, InputAccessoryID, OtpInputView, Page, useRouteName } from '@/ui'
import { form, Heading } from '../form'
import { useContactChange } from './useContactChange'

/**
 * The kind is fixed per screen, since the hook takes its starting contact from it once, on the
 * first render. The component name goes into the button's id.
 */
export const UpdateMobile = () => <UpdateContact type="mobile" componentName="UpdateMobile" />
export const UpdateEmail = () => <UpdateContact type="email" componentName="UpdateEmail" />

function UpdateContact({ type, componentName }: { type: ContactType; componentName: string }) {
  // The route's name is read here because the two wrappers are rendered without passing on any
  // props.
  const screenName = useRouteName()
  const change = useContactChange(type)
  const isMobile = type === 'mobile'
  const title = translator.t(isMobile ? 'updateNewMobile.title' : 'updateNewEmail.title')
  return (
    <Page isScrolling withDividingLine title={title} style={form.page}>
      <Heading title={title} />
      <ContactEntry
        value={change.contact}
        onChange={change.setContact}
        mobilePlaceholder={translator.t('updateNewMobile.newMobile')}
        emailPlaceholder={translator.t('updateEmail.newEmail')}
        accessoryId={InputAccessoryID.update.mobileNumber}
      />
      <OtpInputView
        otpValue={change.code}
        setOtpValue={change.setCode}
        onReceiveOtpPress={change.requestCode}
        onSubmit={change.confirm}
        disabled={!change.canRequestCode}
        placeholder={isMobile ? translator.t('updateNewMobile.inputOtp') : undefined}
        containerStyle={form.field}
      />
      <Button
        id={{ screenName, componentName, btnKey: 'confirm' }}
        title={translator.t('common.confirm2')}
        isLoading={change.isSubmitting}
        onPress={change.confirm}
        style={form.submit}
      />
    </Page>
  )
}
