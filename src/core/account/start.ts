import { loginApi } from '@/core/api/useLogin'
import { isLoginExpired, tellExpiry } from '@/core/http/httpRequest'
import { isAnswered } from '@/core/http/operation'
import { reset, rootNavigationRef, SCREENS } from '@/core/routes'
import { accountStageStore, authStore } from '@/core/state'
import { endLogin, keepingLogin, renewing, thisLogin } from '@/core/state/login'
import { ASYNC_STORAGE_KEY, readStored, type Stored } from '@/core/storage'
import { numbered } from '@/core/util/latest'
import { retries } from '@/core/util/retries'
import { onStoredElsewhere } from '@/platform/otherWindows'
import { accountRetries, initAccountInformation } from './load'
import { dropUser } from './logOut'

const starts = numbered()
/** Of the token's renewal, which brings a load of the account with it. A load alone doesn't make up for it. */
export const renewalRetries = retries()
/** There is a stored session, but the device can't decrypt it at present. */
let isLocked = false
export const hasLockedLogin = () => isLocked && !authStore.getState().accessToken

/** Resumes the stored session with a new access token and loads its account; without a session the user is a guest. */
export async function startAccount(isRepeat = false) {
  renewalRetries.begin()
  accountRetries.begin()
  const isLatest = starts.next()
  const isUntouched = thisLogin()
  const stored = await renewing(readTokens()) // requests that start meanwhile wait for the renewed token
  if (!isLatest() || !isUntouched()) return
  if (!stored.accessToken || !stored.refreshToken) return startGuest(stored)

  const { refreshToken } = authStore.getState()
  if (!refreshToken) {
    endLogin() // the guest's session
    if (isLoginOpen()) reset()
  } else if (refreshToken !== stored.refreshToken) dropUser() // another user has logged in in another browser window
  const holds = thisLogin()
  const counts = () => isLatest() && holds()
  const { accessToken, isAnswered } = await renewing(renew(stored, counts))
  if (!counts()) return
  const { accountOverview, authenticatedUser } = accountStageStore.getState()
  const isStillWithoutAnswer = isRepeat && !isAnswered && accountOverview && authenticatedUser
  if (!isStillWithoutAnswer) await initAccountInformation(accessToken, undefined, isRepeat)
  // The old token may expire before the user does anything, which would log the user out for no reason.
  if (isAnswered || !counts()) return
  accountRetries.begin() // the renewal takes the place of a pending load
  renewalRetries.later(() => counts() && startAccount(true))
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

/** Renews the access token; the stored one is the fallback. */
async function renew({ accessToken, refreshToken }: Awaited<ReturnType<typeof readTokens>>, counts: () => boolean) {
  const answer = await loginApi.loginByRefreshToken({ requestBody: { refreshToken } })
  if (answer.kind === 'refused' && isLoginExpired(answer.code) && counts()) tellExpiry(answer.code)
  const renewed = {
    accessToken: answer.kind === 'done' ? answer.data.accessToken : accessToken,
    isAnswered: isAnswered(answer),
  }
  if (counts())
    keepingLogin(() => {
      authStore.getState().setAccessToken(renewed.accessToken)
      authStore.getState().setRefreshToken(refreshToken)
    })
  return renewed
}

function startGuest(stored: Awaited<ReturnType<typeof readTokens>>) {
  const { accessToken, setAccessToken, setRefreshToken } = authStore.getState()
  if (accessToken && isLocked) return
  if (accessToken) dropUser() // logged out in another window
  if (isLocked || stored.accessToken || stored.refreshToken) {
    // The storage keeps its tokens: it is locked, or another window has written only the first of the two so far.
    authStore.setState({ accessToken: '', refreshToken: '' })
  } else {
    setAccessToken('')
    setRefreshToken('')
  }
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
