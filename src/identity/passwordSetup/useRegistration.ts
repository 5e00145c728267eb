import { useEffect, useRef } from 'react'
import { Keyboard } from 'react-native'
import { type RouteParams, rootNavigationRef, SCREENS, useFlowNavigation } from '@/core/routes'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { logAppEvent } from '@/platform/appEvents'
import { useOneRun } from '@/ui'
import { identityOf, leaveLogin } from '../enter'
import { acceptPassword, type NewPassword, usePasswordSender } from '../newPassword'
import { useEntry } from '../useEntry'
import { createUser, equipUser, TAKEN } from './signUp'

/** The form below: whoever has gone back to it is a user by now, and it is for guests. */
const isBackAtEntry = () => rootNavigationRef.getCurrentRoute()?.name === SCREENS.REGISTER_MOBILE_OR_EMAIL

/** Makes the user whose contact has just been verified, gives him a demo account and logs him in. */
export function useRegistration(contact: RouteParams['PASSWORD_SETUP']) {
  const { replace, popTo } = useFlowNavigation()
  const { run, isRunning } = useOneRun()
  const isOpen = useRef(false)
  const send = usePasswordSender(contact, TAKEN)
  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
    }
  }, [])
  const { enter, isIn, repeat } = useEntry(() => (isOpen.current ? replace(SCREENS.REGISTER_SUCCESS) : leaveLogin()))
  const identity = identityOf(contact.type, contact.receiver)

  const register = (entered: NewPassword) =>
    run(async chain => {
      if (isIn(identity)) return repeat()
      if (!acceptPassword(entered)) return
      Keyboard.dismiss()
      // Somebody may log in meanwhile, or register somebody else. Who has no account then gets it at his next log-in.
      const goesOn = () => chain.holds() && (!chain.isLeft() || isBackAtEntry())
      const user = await createUser(chain, contact, entered, send)
      if (!user || !goesOn()) return
      const demo = await equipUser(chain, user)
      if (!goesOn()) return
      if (demo.kind === 'refused') {
        popTo(SCREENS.MAIN)
        return toast(translator.t('alert.accountException'))
      }
      logAppEvent('Complete CRM Registration')
      await enter(user, identity)
    })

  return { register, isRunning }
}
