/*
 * Holds the state of the log-in form and runs its two requests, for a code and for the log-in
 * itself, each as a run of its own so that the page can tell them apart. Both go through
 * `withCompany`, which hands them the company id that the back end needs. A log-in with a verified
 * contact ends in `enter`; an unverified one leads to the code page, which receives the tokens as
 * parameters. A run that lasts too long is left by a timer, and late answers are then dropped.
 */
import { useEffect, useRef, useState } from 'react'
import { Keyboard } from 'react-native'
import { loginApi } from '@/core/api/useLogin'
import { otpApi } from '@/core/api/useOtp'
import { config } from '@/core/config'
import { type Contact, isValidContact, receiverOf } from '@/core/contact'
import { type ContactType, type RouteParams, SCREENS, useFlowNavigation } from '@/core/routes'
import { authStore, systemContextStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'
import { useOneRun } from '@/ui'
import { identityOf, leaveLogin } from '../enter'
import { useBiometrics } from '../useBiometrics'
import { emailOrPhone, useCompanyChoice } from '../useCompanyChoice'
import { useEntry } from '../useEntry'

const GUARD_MS = 30_000
const OFFER_AFTER_MS = 1000

/** What the log-in form holds and can do. The route's parameters count only for its first moment. */
export function useLoginForm(start: RouteParams['LOGIN_BY_OTP'] = {}) {
  const [mode, setMode] = useState<'otp' | 'password'>('otp')
  // A given value fills just the field of its own type: with type 'email' and a `typeValue`,
  // `mobile` starts as ''. `||` makes an empty area code fall back to '86' as well.
  const [entry, setEntry] = useState<Contact>({
    type: start.type ?? 'mobile',
    areaCode: start.locationValue || '86',
    mobile: (start.type === 'mobile' && start.typeValue) || '',
    email: config.LOCAL_TEST_EMAIL || (start.type === 'email' && start.typeValue) || '',
  })
  const [password, setPassword] = useState('')
  const [code, setCode] = useState('')
  const requesting = useOneRun()
  const loggingIn = useOneRun()
  const { withCompany, forget } = useCompanyChoice()
  const { checkBiometrics } = useBiometrics()
  const { navigate } = useFlowNavigation()
  /** How often the back end didn't know the user: at first that may be a typing error, and costs no wait. */
  const unknownUser = useRef(1)
  const wasEnrolled = useRef(false)
  const { enter, isIn, repeat } = useEntry(() => {
    leaveLogin()
    checkEnrolment(!wasEnrolled.current)
  })

  const { isRunning: isLoading, leave } = loggingIn
  // The cleanup cancels the timer as soon as the run ends or the screen closes, so a log-in that
  // finished within the 30000 ms isn't reported as timed out.
  useEffect(() => {
    if (!isLoading) return
    const timer = setTimeout(() => {
      leave()
      // Nobody hears of the answer any more. An account that is being loaded still leads on.
      if (!authStore.getState().accessToken) toast(translator.t('alert.timeout'))
    }, GUARD_MS)
    return () => clearTimeout(timer)
  }, [isLoading, leave])

  const { type } = entry
  const isEmail = type === 'email'
  const receiver = receiverOf(entry)
  const isContactValid = isValidContact(entry)

  const requestCode = (startCountdown: (seconds: number) => void) =>
    withCompany(
      entry,
      (_, companyId) =>
        otpApi.generateOtp({
          requestBody: {
            action: 'auth',
            receiver,
            receiverType: isEmail ? '1' : '2',
            checkExists: true,
            companyId,
          },
          successAction: seconds => {
            startCountdown(seconds)
            unknownUser.current = 0
          },
          // The count starts at 1, so the first two ACS-112 refusals raise it to 2 and 3 without a
          // wait, and the third starts the countdown. After a code was sent it is 0, which allows
          // three.
          failAction: ({ seconds, errorMessage }) => {
            if (errorMessage.includes('ACS-112') && unknownUser.current < 3) unknownUser.current += 1
            else startCountdown(seconds)
          },
        }),
      { run: requesting.run, keep: true },
    )

  const logIn = () => {
    // The submit key of the code field gets here even while the log-in button is disabled.
    if (requesting.isRunning) return
    Keyboard.dismiss()
    const identity = identityOf(type, receiver)
    // This contact is already logged in and just the rest of the entry is outstanding; sending the
    // log-in again could fail on a code that is used up.
    if (isIn(identity)) return loggingIn.run(repeat)
    wasEnrolled.current = authStore.getState().biometricsEnabled
    const isByCode = mode === 'otp'
    return withCompany(
      entry,
      async ({ tell, isLeft }, companyId) => {
        if (!isContactValid)
          return toast(translator.t(isEmail ? 'login.plzInputCorrectEmail' : 'login.plzInputCorrectMobile'))
        const answer = await tell(loginApi.login, {
          requestBody: {
            companyId,
            type: isByCode ? 'OTP' : 'PASSWORD',
            identifier: isEmail ? 'EMAIL' : 'PHONE',
            password: isByCode ? code : password,
            ...emailOrPhone(entry),
          },
          // Nobody waits for it any more.
          get hiddenAlert() {
            // A getter, so the answer is taken when the property is read. A plain value, or a
            // spread of this object, would fix it at the time of the request.
            return isLeft()
          },
        })
        // Asked again after the wait, because the timer may have left the run meanwhile.
        if (answer.kind !== 'done' || isLeft()) return
        const { accessToken, refreshToken, mobileVerified, emailVerified } = answer.data
        // One verified contact is enough. Otherwise nothing is stored here: the tokens travel with
        // the route until the code has been checked.
        if (mobileVerified || emailVerified) return enter(answer.data, identity)
        const tokens = { nonAppUser: true, accessToken, refreshToken }
        navigate(SCREENS.OTP, { action: 'VERIFY', type, receiver, companyId, ...tokens })
      },
      { run: loggingIn.run, keep: isByCode }, // a code works only at the company that has sent it
    )
  }

  /** Ends the enrolment of another client, and offers one to whoever had none. Outlives the screen, which is closing. */
  function checkEnrolment(isOffered: boolean) {
    // Taken before the delay, so that it stands for the log-in that has just happened and not for
    // a later one.
    const holds = thisLogin()
    setTimeout(async () => {
      // Runs before `isOffered` is looked at, since the check is needed for enrolled users too.
      const { available } = await checkBiometrics()
      if (isOffered && available && holds()) systemContextStore.getState().setShowBiometricsEnable(true)
    }, OFFER_AFTER_MS)
  }

  // `requestCode` doesn't check the contact itself, so whatever triggers it has to respect
  // `canRequestCode`.
  return {
    mode,
    contact: entry,
    password,
    code,
    isLoading,
    isRequestingCode: requesting.isRunning,
    canRequestCode: isContactValid && !requesting.isRunning && !isLoading,
    setContact: setEntry,
    setPassword,
    setCode,
    requestCode,
    logIn,
    // The text of the other type stays in `entry`, so switching to email and back finds the mobile
    // number again.
    switchType(next: ContactType) {
      setEntry({ ...entry, type: next })
      forget()
    },
    switchMode() {
      forget()
      setMode(mode === 'otp' ? 'password' : 'otp')
    },
  }
}
