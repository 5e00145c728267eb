/*
 * Sets up the shared contact tabs for the forgotten-password form, with the type held by the
 * parent.
 */
import type { ContactType } from '@/core/routes'
import { translator } from '@/i18n'
import { useRouteName } from '@/ui'
import { ContactTabs } from '../ContactTabs'
import { form } from '../form'

export function ForgotPasswordTypeBtn({ type, setType }: { type: ContactType; setType: (type: ContactType) => void }) {
  const screenName = useRouteName()
  // Both tabs report the same `btnKey`; `customField1` tells them apart, for example 'email'.
  return (
    <ContactTabs
      type={type}
      onChoose={setType}
      titleOf={tab => translator.t(`forgotPassword.${tab}`)}
      idOf={() => ({ screenName, componentName: 'ForgotPasswordTypeBtn', btnKey: 'tracking_type' })}
      customFieldOf={tab => ({ customField1: tab })}
      style={form.tabs}
    />
  )
}
