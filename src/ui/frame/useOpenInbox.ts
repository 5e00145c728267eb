import { contents } from '@/core/api/useContents'
import { underOverlay } from '@/core/overlay'
import { SCREENS, useAppNavigation } from '@/core/routes'
import { accountStageStore, authStore } from '@/core/state'

/** Loads the summary of the notifications and opens their centre; nothing happens before the client's record is there. */
export function useOpenInbox() {
  const { navigate } = useAppNavigation()
  return () => {
    const id = accountStageStore.getState().clientInfo?.id
    if (!id || !authStore.getState().accessToken) return
    return underOverlay(() =>
      contents.getNotiSummary({ memberID: String(id), successAction: () => navigate(SCREENS.NOTI_CENTER) }),
    )
  }
}
