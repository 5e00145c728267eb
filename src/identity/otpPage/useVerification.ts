/*
 * Sends and checks a one-time code, then takes one of three ways: it enters with the tokens of an
 * earlier log-in, opens the password reset with the proof, or opens the password setup. The checks
 * share one run, so a second press can't send the code twice.
 */
import { otpApi } from '@/core/api/useOtp'
import { config } from '@/core/config'
import { sendCode } from '@/core/contact'
import { type RouteParams, SCREENS, useFlowNavigation } from '@/core/routes'
import { useOneRun } from '@/ui'
import { identityOf, leaveLogin } from '../enter'
import { useEntry } from '../useEntry'

/** The one-time code of a contact: asks for it, checks it, and leads on to where the page was opened for. */
export function useVerification({ action, type, receiver, nonAppUser, ...given }: RouteParams['OTP']) {
  const { replace } = useFlowNavigation()
  const { run, isRunning: isBusy } = useOneRun()
  const { enter, isIn, repeat } = useEntry(leaveLogin)
  const identity = identityOf(type, receiver)
  const { accessToken = '', refreshToken } = given
  const companyId = given.companyId || config.COMPANY_ID
  // Shared by sending and checking, so a code is checked for the same action, receiver and company
  // that it was sent for.
  const request = { action, receiver, companyId }

  const requestCode = (setWait: (seconds: number) => void) =>
    receiver ? sendCode({ ...request, type }, setWait) : undefined

  const verify = (otp: string) =>
    run(async ({ ask, isLeft }) => {
      // The code was accepted before but the entry didn't finish, so it is repeated without
      // checking the code again.
      if (nonAppUser && isIn(identity)) return repeat()
      const proof = await ask(otpApi.verifyOtp, { requestBody: { ...request, otp } })
      if (!proof || isLeft()) return
      if (nonAppUser)
        await enter({ accessToken, refreshToken }, identity) // the tokens of the log-in that led here
      else if (action === 'RESET_PASSWORD')
        replace(SCREENS.RESET_PASSWORD, { type, receiver, companyId, accessToken: proof.data })
      else replace(SCREENS.PASSWORD_SETUP, { type, receiver })
    })

  return { isBusy, requestCode, verify }
}
