import { underOverlay } from '@/core/overlay'
import { accountStageStore, authStore } from '@/core/state'
import { initAccountInformation } from './load'

/**
 * Who is logged in; nothing for a guest. A client whose record the start couldn't load isn't one: it is loaded now, and a
 * failure is told.
 */
export async function loggedInClient() {
  const { accessToken } = authStore.getState()
  if (!accessToken) return undefined
  if (!accountStageStore.getState().clientInfo?.id) await underOverlay(() => initAccountInformation(accessToken))
  const id = accountStageStore.getState().clientInfo?.id
  return id ? { accessToken, id: String(id) } : undefined
}
