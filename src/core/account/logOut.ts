import { loginApi } from '@/core/api/useLogin'
import { memberSettingApi } from '@/core/api/useMemberSetting'
import { setCurrentBadge } from '@/core/push/badge'
import { deletePushTags } from '@/core/push/tags'
import { reset } from '@/core/routes'
import {
  accountStageStore,
  authStore,
  clearAccountStage,
  resetCopyTradingProviderData,
  resetIbHomeProviderData,
  systemContextStore,
  tradeRelatedStore,
  tradingStores,
} from '@/core/state'
import { endLogin } from '@/core/state/login'
import { ASYNC_STORAGE_KEY, removeData } from '@/core/storage'
import { hideToast, toast } from '@/core/toast'
import { initAccountInformation } from './load'

/** Nothing of the user stays on the screens, nor over them. */
export function clearUser() {
  endLogin()
  setCurrentBadge(0)
  clearAccountStage()
  authStore.getState().setCopyTradeAccessToken(undefined)
  resetCopyTradingProviderData()
  resetIbHomeProviderData()
  deletePushTags()
  systemContextStore.setState(({ systemAlert: alert }) => ({
    systemAlert: alert?.isAboutApp ? alert : undefined,
    warningAlert: undefined,
    showBiometricsEnable: false,
  }))
}

const storedOfUser = [
  ASYNC_STORAGE_KEY.ACCESS_TOKEN,
  ASYNC_STORAGE_KEY.REFRESH_TOKEN,
  ASYNC_STORAGE_KEY.COPY_TRADE_TOKEN,
  ASYNC_STORAGE_KEY.LAST_LOGIN_SIGNATURE,
  ASYNC_STORAGE_KEY.REGISTER_SURVEY,
]
const clearStorage = () => {
  for (const key of storedOfUser) removeData(key)
}

/** Nor in the storage. */
export function forgetUser() {
  clearUser()
  authStore.getState().setAccessToken('')
  authStore.getState().setRefreshToken('')
  clearStorage() // after the empty values, so that the keys end up absent
  tradeRelatedStore.getState().update('shouldReconnectSocket', true)
}

/** The first step of every log-in. The form may still be open on a user whose account could not be loaded. */
export function beginLogin(accessToken: string) {
  if (authStore.getState().accessToken) forgetUser()
  else clearStorage() // a log-in that this start couldn't read must not come back at the next
  hideToast() // "Login failed" of the try before
  tradingStores.reset()
  authStore.getState().setAccessToken(accessToken)
}

/** Carries out the log-out that `needForceLogout` asks for. The broker hears of it afterwards: no line holds it up. */
export function logOut() {
  const { needForceLogout, setNeedForceLogout, accessToken = '', refreshToken = '', companyId } = authStore.getState()
  const { clientInfo, authenticatedUser } = accountStageStore.getState()
  const { navigationAction, message } = needForceLogout
  setNeedForceLogout({ value: false })
  forgetUser()
  initAccountInformation('')
  if (navigationAction) navigationAction()
  else reset()
  if (message) toast(message)
  const memberId = String(clientInfo?.id ?? authenticatedUser?.id ?? '')
  if (accessToken) signOff({ accessToken, refreshToken, companyId, memberId, hasExpired: !!message })
}

type Former = { accessToken: string; refreshToken: string; companyId: string; memberId: string; hasExpired: boolean }
const PATIENCE_MS = 2000

/** Takes this phone off the list for the member's notices, then ends the log-in at the broker. */
async function signOff({ accessToken: held, refreshToken, companyId, memberId, hasExpired }: Former) {
  // Only a valid token can do either.
  const renewed = hasExpired && refreshToken && (await loginApi.loginByRefreshToken({ requestBody: { refreshToken } }))
  const accessToken = renewed && renewed.kind === 'done' ? renewed.data.accessToken : held
  if (memberId) {
    const requestBody = { memberId, companyId, accessToken, pushToken: '' }
    const isTold = memberSettingApi.updateMemberSetting({ accessToken, requestBody })
    await Promise.race([isTold, new Promise(done => setTimeout(done, PATIENCE_MS))])
  }
  await loginApi.logout({ accessToken, companyId })
}
