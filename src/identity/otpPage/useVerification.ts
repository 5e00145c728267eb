import { useState } from 'react'
import { initAccountInformation } from '@/core/account'
import { useOtp } from '@/core/api/useOtp'
import { config } from '@/core/config'
import { sendCode } from '@/core/contact'
import { type RouteParams, SCREENS, useFlowNavigation } from '@/core/routes'
import { authStore } from '@/core/state'
import { isOverdue, thisLogin } from '@/core/state/login'
import { identityOf, leaveLogin } from '../enter'

/** The one-time code of a contact: asks for it, checks it, and leads on to where the page was opened for. */
export function useVerification({ action, type, receiver, nonAppUser, ...given }: RouteParams['OTP']) {
  const { verifyOtp } = useOtp()
  const { replace } = useFlowNavigation()
  const [isBusy, setBusy] = useState(false)
  const request = { action, receiver, companyId: given.companyId || config.COMPANY_ID }

  const requestCode = (setWait: (seconds: number) => void) => receiver && sendCode({ ...request, type }, setWait)

  async function verify(code: string) {
    setBusy(true)
    let goingOn: Promise<void> | undefined
    await verifyOtp({
      requestBody: { ...request, otp: code },
      successAction: token => {
        if (nonAppUser) goingOn = logIn()
        else if (action === 'RESET_PASSWORD') replace(SCREENS.RESET_PASSWORD, { type, accessToken: token })
        else replace(SCREENS.PASSWORD_SETUP, { type, receiver })
      },
    })
    await goingOn
    setBusy(false)
  }

  /** With the tokens of the log-in that led here. */
  async function logIn() {
    if (isOverdue()) return
    const { accessToken = '', refreshToken } = given
    authStore.getState().setAccessToken(accessToken)
    const holds = thisLogin()
    const isLoaded = await initAccountInformation(accessToken, identityOf(type, receiver))
    if (refreshToken && holds()) authStore.getState().setRefreshToken(refreshToken)
    if (isLoaded) leaveLogin()
  }

  return { isBusy, requestCode, verify }
}
