import { userApi } from '@/core/api/useUser'
import { underOverlay } from '@/core/overlay'
import { accountStageStore, authStore } from '@/core/state'
import { pause } from '@/core/util/pause'
import { initAccountInformation } from './load'

/** What the start couldn't load of the account is loaded now, and a failure is told. */
async function loadUnless(isThere: () => unknown) {
  const { accessToken } = authStore.getState()
  if (accessToken && !isThere()) await underOverlay(() => initAccountInformation(accessToken))
}

/** Who is logged in; nothing for a guest. A client whose record isn't there isn't one. */
export async function loggedInClient() {
  const { accessToken } = authStore.getState()
  const idOf = () => accountStageStore.getState().clientInfo?.id
  await loadUnless(idOf)
  return accessToken && idOf() ? { accessToken, id: String(idOf()) } : undefined
}

/** The client's accounts. Without them he would look like somebody who has none. */
export async function loadedOverview() {
  const read = () => accountStageStore.getState().accountOverview
  await loadUnless(read)
  return read()
}

/**
 * The access token for a peer that can't have it renewed, such as the gateway. The back end is asked whether it still
 * holds, which renews one that has run out. There is none without an answer, and for a guest it is empty.
 */
export async function tokenToHandOn() {
  const held = () => authStore.getState().accessToken ?? ''
  if (!held()) return ''
  const { kind } = await userApi.getAuthenticatedUser({ hiddenAlert: true })
  return kind === 'done' ? held() : undefined
}

/** So long a page waits for a token that is known to hold. The one at hand may well do. */
const PATIENCE_MS = 2000

/** The same for a page of the client centre. Without a log-in, or when it turns out to have ended, it is empty. */
export async function tokenForPage() {
  await Promise.race([tokenToHandOn(), pause(PATIENCE_MS)])
  return authStore.getState().accessToken ?? ''
}
