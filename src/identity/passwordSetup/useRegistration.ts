import { useRef } from 'react'
import { Keyboard } from 'react-native'
import { initAccountInformation } from '@/core/account'
import { type RouteParams, SCREENS, useFlowNavigation } from '@/core/routes'
import { authStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { logAppEvent } from '@/platform/appEvents'
import { useOneRun } from '@/ui'
import { enter, identityOf } from '../enter'
import { acceptPassword, type NewPassword } from '../newPassword'
import { createUser, equipUser } from './signUp'

/** Makes the user whose contact has just been verified, gives him a demo account and logs him in. */
export function useRegistration(contact: RouteParams['PASSWORD_SETUP']) {
  const { replace, popTo } = useFlowNavigation()
  const { run, isRunning } = useOneRun()
  /** Whether the new user's tokens are held: only the account load is left to do then. */
  const isRegistered = useRef<() => boolean>(undefined)
  const identity = identityOf(contact.type, contact.receiver)

  const finish = (isLoaded: boolean) => {
    if (isLoaded) replace(SCREENS.REGISTER_SUCCESS)
  }

  const register = (entered: NewPassword) =>
    run(async chain => {
      if (isRegistered.current?.())
        return finish(await initAccountInformation(authStore.getState().accessToken ?? '', identity))
      if (!acceptPassword(entered)) return
      Keyboard.dismiss()
      const user = await createUser(chain, contact, entered)
      if (!user) return
      const hasDemoAccount = await equipUser(user)
      if (!chain.holds()) return // somebody has logged in meanwhile
      if (!hasDemoAccount) {
        popTo(SCREENS.MAIN)
        return toast(translator.t('alert.accountException'))
      }
      logAppEvent('Complete CRM Registration')
      const loading = enter(user, identity)
      isRegistered.current = thisLogin()
      finish(await loading)
    })

  return { register, isRunning }
}
