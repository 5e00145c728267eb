import { CommonActions, StackActions } from '@react-navigation/native'
import type { LoginIdentity } from '@/core/api/types'
import { type ContactType, rootNavigationRef, SCREENS } from '@/core/routes'

export const identityOf = (type: ContactType, receiver: string): LoginIdentity =>
  type === 'email' ? { identifier: 'EMAIL', email: receiver } : { identifier: 'PHONE', phone: receiver }

/** Back to the tabs, with the profile in front, whatever screen is open. */
export const openProfile = () =>
  rootNavigationRef.dispatch(StackActions.popTo(SCREENS.MAIN, { screen: SCREENS.PROFILE_BTM_TAB }))

/** The log-in form, whatever screen is open; back to it when it is there already. */
export const openLogin = () =>
  rootNavigationRef.dispatch(CommonActions.navigate(SCREENS.AUTH, undefined, { pop: true }))

/** `openProfile` for a user who is in now, unless he has left the log-in screens meanwhile. */
export function leaveLogin() {
  if (rootNavigationRef.getRootState()?.routes.some(({ name }) => name === SCREENS.AUTH)) openProfile()
}
