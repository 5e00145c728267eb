import { loginApi } from '@/core/api/useLogin'
import { isLoginExpired, tellExpiry } from '@/core/http/httpRequest'
import type { Outcome } from '@/core/http/operation'
import { renewSession } from '@/core/http/session'
import { reset, rootNavigationRef, SCREENS } from '@/core/routes'
import { authStore } from '@/core/state'
import { endLogin, keepingLogin, restoringLogin, thisLogin } from '@/core/state/login'
import { ASYNC_STORAGE_KEY, readStored, type Stored } from '@/core/storage'
import { numbered, overlappingReadings } from '@/core/util/latest'
import { pause } from '@/core/util/pause'
import { onStoredElsewhere } from '@/platform/otherWindows'
import { accountRetries, initAccountInformation } from './load'
import { dropUser } from './logOut'

/** So long the start waits for a new access token. The stored one may well hold. */
const PATIENCE_MS = 5000

const starts = numbered()
const renewals = overlappingReadings()
/** There is a stored session, but the device can't decrypt it at present. */
let isLocked = false
export const hasLockedLogin = () => isLocked && !authStore.getState().accessToken

/**
 * Resumes the stored session with a new access token and loads its account; without a session the user is a guest. When
 * the renewal gets no answer the stored token serves: the request that finds it expired renews it.
 */
export async function startAccount() {
  accountRetries.begin()
  const isLatest = starts.next()
  const isUntouched = thisLogin()
  const stored = await restoringLogin(readTokens())
  if (!isLatest() || !isUntouched()) return
  if (!stored.accessToken || !stored.refreshToken) return startGuest()

  const { refreshToken } = authStore.getState()
  if (!refreshToken) {
    endLogin() // the guest's session
    if (isLoginOpen()) reset()
  } else if (refreshToken !== stored.refreshToken) dropUser() // another user has logged in in another browser window
  keepingLogin(() => authStore.setState(stored))
  const holds = thisLogin()
  await Promise.race([renewSession(), pause(PATIENCE_MS)])
  if (isLatest() && holds()) await initAccountInformation(authStore.getState().accessToken ?? '')
}

/** Gets the session a new access token. The one that was asked for last counts: the phone may have slept over another. */
export async function renewAccessToken(): Promise<Pick<Outcome<unknown>, 'kind'>> {
  const { refreshToken = '' } = authStore.getState()
  const holds = thisLogin()
  const isNews = renewals.begin()
  const answer = await loginApi.loginByRefreshToken({ requestBody: { refreshToken } })
  const stored = await readStored(ASYNC_STORAGE_KEY.REFRESH_TOKEN)
  if (!holds()) return answer
  // Somebody has logged out or in in another browser window, and this one hears of it in a moment.
  if (stored.state !== 'locked' && refreshToken !== (stored.state === 'found' ? stored.text : ''))
    return { kind: 'lost' }
  if (answer.kind === 'done' && isNews())
    keepingLogin(() => authStore.getState().setAccessToken(answer.data.accessToken))
  if (answer.kind === 'refused' && isLoginExpired(answer.code)) tellExpiry(answer.code)
  return answer
}

const isLoginOpen = () =>
  rootNavigationRef.isReady() && rootNavigationRef.getRootState()?.routes.some(({ name }) => name === SCREENS.AUTH)

/** An unreadable storage isn't an empty one: the tokens in memory are used instead, if there are any. */
async function readTokens() {
  const { accessToken, refreshToken } = authStore.getState()
  const access = await readStored(ASYNC_STORAGE_KEY.ACCESS_TOKEN)
  const refresh = await readStored(ASYNC_STORAGE_KEY.REFRESH_TOKEN)
  isLocked = access.state === 'locked' || refresh.state === 'locked'
  const textOf = (stored: Stored, held = '') => {
    if (stored.state === 'found') return stored.text
    return stored.state === 'locked' ? held : ''
  }
  return { accessToken: textOf(access, accessToken), refreshToken: textOf(refresh, refreshToken) }
}

function startGuest() {
  const { accessToken } = authStore.getState()
  if (accessToken && isLocked) return
  if (accessToken) dropUser() // logged out in another window
  // The storage stays as it is: it is locked, or another window is just writing the tokens of the next log-in.
  authStore.setState({ accessToken: '', refreshToken: '' })
  return initAccountInformation('')
}

/** A log-in, log-out or renewal in another browser window counts in this one, too, before anybody does anything here. */
export const followOtherWindows = () =>
  onStoredElsewhere([ASYNC_STORAGE_KEY.ACCESS_TOKEN, ASYNC_STORAGE_KEY.REFRESH_TOKEN], async () => {
    const { accessToken } = authStore.getState()
    const access = await readStored(ASYNC_STORAGE_KEY.ACCESS_TOKEN)
    const refresh = await readStored(ASYNC_STORAGE_KEY.REFRESH_TOKEN)
    const { refreshToken: held = '', accessToken: present } = authStore.getState()
    if (refresh.state === 'locked') return
    if (held !== (refresh.state === 'found' ? refresh.text : '')) return startAccount()
    const isOlder = present !== accessToken // both windows have renewed the session at once
    if (held && !isOlder && access.state === 'found' && access.text)
      keepingLogin(() => authStore.setState({ accessToken: access.text }))
  })
