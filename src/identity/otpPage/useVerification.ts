import { beginLogin, initAccountInformation } from '@/core/account'
import { otpApi } from '@/core/api/useOtp'
import { config } from '@/core/config'
import { sendCode } from '@/core/contact'
import { type RouteParams, SCREENS, useFlowNavigation } from '@/core/routes'
import { authStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { useOneRun } from '@/ui'
import { identityOf, leaveLogin } from '../enter'

/** The one-time code of a contact: asks for it, checks it, and leads on to where the page was opened for. */
export function useVerification({ action, type, receiver, nonAppUser, ...given }: RouteParams['OTP']) {
  const { replace } = useFlowNavigation()
  const { run, isRunning: isBusy } = useOneRun()
  const request = { action, receiver, companyId: given.companyId || config.COMPANY_ID }

  const requestCode = (setWait: (seconds: number) => void) => receiver && sendCode({ ...request, type }, setWait)

  const verify = (otp: string) =>
    run(async ({ ask }) => {
      const proof = await ask(otpApi.verifyOtp, { requestBody: { ...request, otp } })
      if (!proof) return
      if (nonAppUser) await logIn()
      else if (action === 'RESET_PASSWORD') replace(SCREENS.RESET_PASSWORD, { type, accessToken: proof.data })
      else replace(SCREENS.PASSWORD_SETUP, { type, receiver })
    })

  /** With the tokens of the log-in that led here. */
  async function logIn() {
    const { accessToken = '', refreshToken } = given
    beginLogin(accessToken)
    const holds = thisLogin()
    const isLoaded = await initAccountInformation(accessToken, identityOf(type, receiver))
    if (refreshToken && holds()) authStore.getState().setRefreshToken(refreshToken)
    if (isLoaded) leaveLogin()
  }

  return { isBusy, requestCode, verify }
}
