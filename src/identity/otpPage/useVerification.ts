import { useRef, useState } from 'react'
import { initAccountInformation } from '@/core/account'
import { useOtp } from '@/core/api/useOtp'
import { config } from '@/core/config'
import { type RouteParams, SCREENS, useAppNavigation } from '@/core/routes'
import { authStore } from '@/core/state'
import { isOverdue, thisLogin } from '@/core/state/login'
import { leaveLogin } from '../enter'

/** The one-time code of a contact: asks for it, checks it, and leads on to where the page was opened for. */
export function useVerification({ action, type, receiver, nonAppUser, ...given }: RouteParams['OTP']) {
  const { generateOtp, verifyOtp } = useOtp()
  const { replace } = useAppNavigation()
  const [code, setCode] = useState('')
  const [isBusy, setBusy] = useState(false)
  const isRequesting = useRef(false)
  const isEmail = type === 'email'
  const request = { action, receiver, companyId: given.companyId || config.COMPANY_ID }

  function requestCode(setWait: (seconds: number) => void) {
    if (!receiver || isRequesting.current) return
    isRequesting.current = true
    return generateOtp({
      requestBody: { ...request, receiverType: isEmail ? '1' : '2' },
      successAction: setWait,
      failAction: ({ seconds }) => setWait(seconds),
      finalAction: () => {
        isRequesting.current = false
      },
    })
  }

  async function verify() {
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
    const isLoaded = await initAccountInformation(
      accessToken,
      isEmail ? { identifier: 'EMAIL', email: receiver } : { identifier: 'PHONE', phone: receiver },
    )
    if (refreshToken && holds()) authStore.getState().setRefreshToken(refreshToken)
    if (isLoaded) leaveLogin()
  }

  return { code, setCode, isBusy, isEmail, requestCode, verify }
}
