import { loginApi } from '@/core/api/useLogin'
import { memberSettingApi, registeringInOrder } from '@/core/api/useMemberSetting'
import { isAnswered } from '@/core/http/operation'
import { untilAnswered } from '@/core/http/untilAnswered'
import { endOverlay } from '@/core/overlay'
import { setCurrentBadge } from '@/core/push/badge'
import { deletePushTags } from '@/core/push/tags'
import { reset } from '@/core/routes'
import {
  accountStageStore,
  authStore,
  clearAccountStage,
  closePopUps,
  resetCopyTradingProviderData,
  resetIbHomeProviderData,
  systemContextStore,
  tradeRelatedStore,
  tradingStores,
} from '@/core/state'
import { endLogin } from '@/core/state/login'
import { ASYNC_STORAGE_KEY, removeData } from '@/core/storage'
import { hideToast, toast } from '@/core/toast'
import { hasPush } from '@/platform/push'
import { initAccountInformation } from './load'

/** Clears the user's data from the stores, and closes pop-ups that concern the user. */
export function clearUser() {
  endLogin()
  setCurrentBadge(0)
  clearAccountStage()
  authStore.getState().setCopyTradeAccessToken(undefined)
  resetCopyTradingProviderData()
  resetIbHomeProviderData()
  deletePushTags()
  closePopUps()
  systemContextStore.setState({ showBiometricsEnable: false })
}

const storedOfUser = [
  ASYNC_STORAGE_KEY.ACCESS_TOKEN,
  ASYNC_STORAGE_KEY.REFRESH_TOKEN,
  ASYNC_STORAGE_KEY.COPY_TRADE_TOKEN,
  ASYNC_STORAGE_KEY.LAST_LOGIN_SIGNATURE,
  ASYNC_STORAGE_KEY.REGISTER_SURVEY,
  ASYNC_STORAGE_KEY.ACCOUNT_OF_LOGIN,
]
const clearStorage = () => {
  for (const key of storedOfUser) removeData(key)
}

/** The same, and clears the user's session from the storage. */
export function forgetUser() {
  clearUser()
  authStore.getState().setAccessToken('')
  authStore.getState().setRefreshToken('')
  clearStorage() // after the empty values, so that the keys end up absent
  tradeRelatedStore.getState().update('shouldReconnectSocket', true)
}

/** Follows another browser window, where somebody has logged out or in: the storage belongs to that log-in by now. */
export function dropUser() {
  clearUser()
  tradingStores.reset()
  authStore.setState({ accessToken: '', refreshToken: '' })
  tradeRelatedStore.getState().update('shouldReconnectSocket', true)
  reset()
}

/** The first step of every log-in. A session whose account could not be loaded may still be there; it ends here. */
export function beginLogin(accessToken: string) {
  if (authStore.getState().accessToken) forgetUser()
  else clearStorage() // a stored session that this start couldn't read must not return at the next start
  hideToast() // "Login failed" of the last attempt
  tradingStores.reset()
  authStore.getState().setAccessToken(accessToken)
}

/** Carries out the log-out that `needForceLogout` asks for. No slow network can delay it: the back end is told last. */
export function logOut() {
  const { needForceLogout, setNeedForceLogout, accessToken = '', refreshToken = '', companyId } = authStore.getState()
  const { clientInfo, authenticatedUser } = accountStageStore.getState()
  const { navigationAction, message } = needForceLogout
  setNeedForceLogout({ value: false })
  forgetUser()
  endOverlay()
  initAccountInformation('')
  if (navigationAction) navigationAction()
  else reset()
  if (message) toast(message)
  const memberId = String(clientInfo?.id ?? authenticatedUser?.id ?? '')
  if (accessToken) signOff({ accessToken, refreshToken, companyId, memberId })
}

type Former = { accessToken: string; refreshToken: string; companyId: string; memberId: string }

/**
 * Unregisters this phone from the member's push notifications, then ends the session at the back end. Both are repeated
 * until there is an answer: whoever has the phone by then must not read the member's messages.
 */
function signOff({ accessToken: held, refreshToken, companyId, memberId }: Former) {
  const isBack = () => String(accountStageStore.getState().clientInfo?.id) === memberId // and wants his notices
  untilAnswered(async () => {
    // Both requests need a valid token, and the held one may have run out.
    const renewed = await loginApi.loginByRefreshToken({ requestBody: { refreshToken } })
    if (!isAnswered(renewed)) return renewed
    const accessToken = renewed.kind === 'done' ? renewed.data.accessToken : held
    if (hasPush && memberId && !isBack()) {
      const requestBody = { memberId, companyId, accessToken, pushToken: '' }
      const told = await registeringInOrder(() => memberSettingApi.updateMemberSetting({ accessToken, requestBody }))
      if (!isAnswered(told)) return told
    }
    return loginApi.logout({ accessToken, companyId })
  })
}
