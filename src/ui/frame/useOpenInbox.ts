import { loggedInClient } from '@/core/account'
import { contents } from '@/core/api/useContents'
import { underOverlay } from '@/core/overlay'
import { SCREENS, useAppNavigation } from '@/core/routes'

/** Loads the summary of the notifications and opens their centre; nothing happens for a guest. */
export function useOpenInbox() {
  const { navigate } = useAppNavigation()
  return async () => {
    const client = await loggedInClient()
    if (!client) return
    await underOverlay(() =>
      contents.getNotiSummary({ memberID: client.id, successAction: () => navigate(SCREENS.NOTI_CENTER) }),
    )
  }
}
