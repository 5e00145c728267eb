import { loginApi } from '@/core/api/useLogin'
import { setCurrentBadge } from '@/core/push/badge'
import { deletePushTags } from '@/core/push/tags'
import { reset } from '@/core/routes'
import {
  authStore,
  clearAccountStage,
  resetCopyTradingProviderData,
  resetIbHomeProviderData,
  tradeRelatedStore,
} from '@/core/state'
import { endLogin, thisLogin } from '@/core/state/login'
import { ASYNC_STORAGE_KEY, removeData } from '@/core/storage'
import { hideToast } from '@/core/toast'
import { numbered } from '@/core/util/latest'
import { initAccountInformation } from './load'

const logouts = numbered()

/** Nothing of the user stays on the screens. */
export function clearUser() {
  endLogin()
  setCurrentBadge(0)
  clearAccountStage()
  authStore.getState().setCopyTradeAccessToken(undefined)
  resetCopyTradingProviderData()
  resetIbHomeProviderData()
  deletePushTags()
}

/** Nor in the storage. */
export function forgetUser() {
  clearUser()
  authStore.getState().setAccessToken('')
  authStore.getState().setRefreshToken('')
  // After the empty values, so that the keys end up absent.
  removeData(ASYNC_STORAGE_KEY.ACCESS_TOKEN)
  removeData(ASYNC_STORAGE_KEY.REFRESH_TOKEN)
  removeData(ASYNC_STORAGE_KEY.LAST_LOGIN_SIGNATURE)
  removeData(ASYNC_STORAGE_KEY.REGISTER_SURVEY)
  tradeRelatedStore.getState().update('shouldReconnectSocket', true)
}

/** The first step of every log-in. The form may still be open on a user whose account could not be loaded. */
export function beginLogin(accessToken: string) {
  if (authStore.getState().accessToken) forgetUser()
  hideToast() // "Login failed" of the try before
  authStore.getState().setAccessToken(accessToken)
}

/** Carries out the log-out that `needForceLogout` asks for, once however many ask. */
export async function logOut() {
  const { needForceLogout, setNeedForceLogout } = authStore.getState()
  const isLatest = logouts.next()
  const holds = thisLogin()
  await loginApi.logout({ ignoreApiAction: true })
  if (!isLatest()) return
  setNeedForceLogout({ value: false })
  const { navigationAction } = needForceLogout
  if (holds()) {
    forgetUser()
    initAccountInformation('')
    if (!navigationAction) reset()
  }
  // Whoever asked may have a loading overlay to take away, also when somebody else has logged in meanwhile.
  navigationAction?.()
}
