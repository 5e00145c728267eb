import { SCREENS, useAppNavigation } from '@/core/routes'
import { authStore, systemContextStore } from '@/core/state'

/** A guest's way in: the biometric pop-up where that is set up on this phone, else the log-in screens. */
export function useLogInEntry() {
  const { navigate } = useAppNavigation()
  return () =>
    authStore.getState().biometricsEnabled
      ? systemContextStore.getState().setShowBiometricsLogin(true)
      : navigate(SCREENS.AUTH)
}
