import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import { companyTerms } from '@/core/account/openingTerms'
import { isCompanyAssumed } from '@/core/api/useRegisterToken'
import { contactOf, isContactTaken, isValidContact, receiverOf } from '@/core/contact'
import { SCREENS, useFlowNavigation } from '@/core/routes'
import { authStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { useOneRun } from '@/ui'
import { trackRegistration } from '../trackRegistration'

/** The contact that a guest registers with: a free one gets its code, a known one leads to the log-in. */
export function useRegisterContact() {
  const { navigate, replace } = useFlowNavigation()
  const { run, isRunning } = useOneRun()
  const [contact, setContact] = useState(contactOf('mobile'))
  useEffect(() => trackRegistration('page_register_crm'), [])

  const getCode = () =>
    run(async chain => {
      Keyboard.dismiss()
      const { type, areaCode, mobile, email } = contact
      // The start may not have got the guest's company: the contact can be free at one and taken at another.
      if (isCompanyAssumed() && !(await companyTerms())) return
      const isTaken = await isContactTaken(chain, contact)
      if (isTaken === undefined) return
      if (isTaken) {
        toast(translator.t('register.acExist'))
        const filled = type === 'email' ? { typeValue: email } : { typeValue: mobile, locationValue: areaCode }
        return replace(SCREENS.LOGIN_BY_OTP, { noAnimation: true, type, ...filled })
      }
      const receiver = receiverOf(contact)
      navigate(SCREENS.OTP, { action: 'VERIFY', type, receiver, companyId: authStore.getState().companyId })
      trackRegistration('page_register_crm_request_otp', receiver)
    })

  return { contact, setContact, isValid: isValidContact(contact), isRunning, getCode }
}
