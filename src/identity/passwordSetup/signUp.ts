/*
 * Holds the two server steps of a registration. The first gathers the opening terms, creates the
 * user through the given password sender and yields his id with his tokens. The second needs that
 * id and access token, so it can only follow the first.
 */
import { openingTerms } from '@/core/account/openingTerms'
import { basicAcApplicationApi, type RegisteredUser } from '@/core/api/useBasicAcApplication'
import { memberSettingApi } from '@/core/api/useMemberSetting'
import { userApi } from '@/core/api/useUser'
import type { Chain } from '@/core/http/chain'
import type { RouteParams } from '@/core/routes'
import { appStore } from '@/core/state'
import { getApiLangMapper } from '@/core/util/locale'
import type { NewPassword, PasswordSender } from '../newPassword'

/** The contact belongs to a user already. */
export const TAKEN = ['AS-310', 'AS-312']

/** The new user with his tokens; nothing after a failure, which has been told. */
export async function createUser(
  chain: Chain,
  { type, receiver }: RouteParams['PASSWORD_SETUP'],
  { password, confirmPassword }: NewPassword,
  send: PasswordSender,
): Promise<RegisteredUser | undefined> {
  // The terms are spread into the request below, so without them no user is asked for.
  const terms = await openingTerms(chain)
  if (!terms) return undefined
  const isMobile = type === 'mobile'
  // The type decides which field gets the receiver: 'mobile' with '86-13800138000' fills `phone`,
  // leaves `email` as '' and sets only `mobileVerified`.
  const made = await send(password, quiet =>
    chain.tell(basicAcApplicationApi.createBasicAc, {
      requestBody: {
        password,
        passwordConfirm: confirmPassword,
        appDate: new Date().toISOString(),
        email: isMobile ? '' : receiver,
        phone: isMobile ? receiver : '',
        emailVerified: !isMobile,
        mobileVerified: isMobile,
        ...terms,
      },
      ...quiet,
    }),
  )
  if (made.kind === 'done') return made.data
  if (made.kind !== 'holds') return undefined
  // This outcome brings a log-in but no user data, so the id is asked for with the log-in's own
  // token. No answer gives undefined, as a failure does.
  const user = await chain.ask(userApi.getAuthenticatedUser, { accessToken: made.login.accessToken })
  return user && { ...made.login, id: user.data.id }
}

/** Keeps the new user's language and asks for his demo account; only the second counts for the result. */
export function equipUser({ tell }: Chain, { id, accessToken }: RegisteredUser) {
  const languagePreference = getApiLangMapper(appStore.getState().locale)
  // Not awaited, so the demo account is requested without waiting for the language to be stored.
  memberSettingApi.updateMemberSetting({ requestBody: { memberId: String(id), accessToken, languagePreference } })
  return tell(basicAcApplicationApi.createDemoAc, { accessToken, requestBody: { userId: String(id) } })
}
