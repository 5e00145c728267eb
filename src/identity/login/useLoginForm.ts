import { useEffect, useRef, useState } from 'react'
import { Keyboard } from 'react-native'
import type { LoginReply } from '@/core/api/types'
import { loginApi } from '@/core/api/useLogin'
import { otpApi } from '@/core/api/useOtp'
import { config } from '@/core/config'
import { type Contact, isValidContact, receiverOf } from '@/core/contact'
import { type ContactType, type RouteParams, SCREENS, useAppNavigation } from '@/core/routes'
import { authStore, systemContextStore } from '@/core/state'
import { thisLogin } from '@/core/state/login'
import { toast } from '@/core/toast'
import { numbered } from '@/core/util/latest'
import { translator } from '@/i18n'
import { enter, identityOf, leaveLogin } from '../enter'
import { useBiometrics } from '../useBiometrics'
import { emailOrPhone, useCompanyChoice } from '../useCompanyChoice'

const GUARD_MS = 30_000
const OFFER_AFTER_MS = 1000

/** What the log-in form holds and can do. The route's parameters count only for its first moment. */
export function useLoginForm(start: RouteParams['LOGIN_BY_OTP'] = {}) {
  const [mode, setMode] = useState<'otp' | 'password'>('otp')
  const [entry, setEntry] = useState<Contact>({
    type: start.type ?? 'mobile',
    areaCode: start.locationValue || '86',
    mobile: (start.type === 'mobile' && start.typeValue) || '',
    email: config.LOCAL_TEST_EMAIL || (start.type === 'email' && start.typeValue) || '',
  })
  const [password, setPassword] = useState('')
  const [code, setCode] = useState('')
  const [isLoading, setLoading] = useState(false)
  const [isRequestingCode, setRequestingCode] = useState(false)
  const { withCompany, forget } = useCompanyChoice()
  const { checkBiometrics } = useBiometrics()
  const { navigate } = useAppNavigation()
  /** How often the back end didn't know the user: at first that may be a typing error, and costs no wait. */
  const unknownUser = useRef(1)
  const [attempts] = useState(numbered)

  useEffect(() => {
    if (!isLoading) return
    const timer = setTimeout(() => setLoading(false), GUARD_MS)
    return () => clearTimeout(timer)
  }, [isLoading])

  const { type } = entry
  const isEmail = type === 'email'
  const receiver = receiverOf(entry)
  const isContactValid = isValidContact(entry)

  const requestCode = (startCountdown: (seconds: number) => void) =>
    withCompany(
      entry,
      companyId => {
        setRequestingCode(true)
        return otpApi.generateOtp({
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
          failAction: ({ seconds, errorMessage }) => {
            if (errorMessage.includes('ACS-112') && unknownUser.current < 3) unknownUser.current += 1
            else startCountdown(seconds)
          },
          finalAction: () => setRequestingCode(false),
        })
      },
      { keep: true },
    )

  const logIn = () => {
    if (isLoading) return
    Keyboard.dismiss()
    const wasEnrolled = authStore.getState().biometricsEnabled
    const isByCode = mode === 'otp'
    return withCompany(
      entry,
      async companyId => {
        if (!isContactValid)
          return toast(translator.t(isEmail ? 'login.plzInputCorrectEmail' : 'login.plzInputCorrectMobile'))
        const isLatest = attempts.next()
        setLoading(true)
        let entering: Promise<void> | undefined
        await loginApi.login({
          requestBody: {
            companyId,
            type: isByCode ? 'OTP' : 'PASSWORD',
            identifier: isEmail ? 'EMAIL' : 'PHONE',
            password: isByCode ? code : password,
            ...emailOrPhone(entry),
          },
          successAction: reply => {
            entering = goOn(reply, companyId, wasEnrolled)
          },
        })
        await entering
        if (isLatest()) setLoading(false)
      },
      { keep: isByCode }, // a code works only at the company that has sent it
    )
  }

  async function goOn(reply: LoginReply, companyId: number, wasEnrolled: boolean) {
    if (!reply.mobileVerified && !reply.emailVerified) {
      const { accessToken, refreshToken } = reply
      const tokens = { nonAppUser: true, accessToken, refreshToken }
      return navigate(SCREENS.OTP, { action: 'VERIFY', type, receiver, companyId, ...tokens })
    }
    if (!(await enter(reply, identityOf(type, receiver)))) return
    leaveLogin()
    const holds = thisLogin()
    // Outlives this screen, which is closing.
    setTimeout(async () => {
      const { available } = await checkBiometrics()
      if (available && !wasEnrolled && holds()) systemContextStore.getState().setShowBiometricsEnable(true)
    }, OFFER_AFTER_MS)
  }

  return {
    mode,
    contact: entry,
    password,
    code,
    isLoading,
    canRequestCode: isContactValid && !isRequestingCode,
    setContact: setEntry,
    setPassword,
    setCode,
    requestCode,
    logIn,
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
