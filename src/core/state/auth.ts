import { config } from '@/core/config'
import { COMPANY_TYPE } from '@/core/constants'
import { ASYNC_STORAGE_KEY } from '@/core/storage'
import { isFlag, isRecord } from '@/core/util/is'
import { fieldHolder } from './holder'
import { endLogin, tokensOfLogin } from './login'

/** Requests a log-out; the account stage carries it out and resets it. */
type ForceLogout = {
  value: boolean
  /** In place of the return to the tabs. */
  navigationAction?: () => void
  /** Why a log-in that nobody has ended is over. */
  message?: string
}
/** Earlier versions have stored the two ids as texts. */
export type BiometricsIdentifier = {
  userId: number | string
  companyId: number | string
  email: string
  mobile: string
}

// The tokens are stored as plain texts, so `restore` leaves them out: the account stage reads them itself.
const never = () => false
const isIdentifier = (value: unknown) => isRecord(value) && !!value.userId && !!value.companyId

export const authStore = fieldHolder(
  {
    accessToken: undefined as string | undefined,
    refreshToken: undefined as string | undefined,
    copyTradeAccessToken: undefined as string | undefined,
    needForceLogout: { value: false } as ForceLogout,
    companyId: config.COMPANY_ID,
    biometricsEnabled: false,
    biometricsIdentifier: undefined as BiometricsIdentifier | undefined,
  },
  {
    accessToken: { key: ASYNC_STORAGE_KEY.ACCESS_TOKEN, isRight: never },
    refreshToken: { key: ASYNC_STORAGE_KEY.REFRESH_TOKEN, isRight: never },
    copyTradeAccessToken: { key: ASYNC_STORAGE_KEY.COPY_TRADE_TOKEN, isRight: never },
    biometricsEnabled: { key: ASYNC_STORAGE_KEY.BIOMETRIC_LOGIN, isRight: isFlag },
    biometricsIdentifier: { key: ASYNC_STORAGE_KEY.BIOMETRIC_IDENTIFIER, isRight: isIdentifier },
  },
)
authStore.subscribe((now, before) => {
  if ((now.accessToken || '') === (before.accessToken || '')) return
  endLogin()
  if (now.accessToken) tokensOfLogin.add(now.accessToken)
})

/** The access token to send. A caller's copy of the held one is renewed with it; any other token stays as it is. */
export const tokenToSend = (given?: string) =>
  given && !tokensOfLogin.has(given) ? given : authStore.getState().accessToken

export const useAuth = authStore
export const AuthContext = authStore

export const currentCompany = ({ companyId }: { companyId: string }) =>
  companyId === '20' ? COMPANY_TYPE.KP : COMPANY_TYPE.KPNX
