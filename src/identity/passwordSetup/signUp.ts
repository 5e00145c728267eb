// Once the user has been asked for, no request here waits for the log-in to hold, as those of a chain would: a user who
// is left without any account could never log in.
import { openingTerms } from '@/core/account/openingTerms'
import type { LoginReply } from '@/core/api/types'
import { basicAcApplicationApi } from '@/core/api/useBasicAcApplication'
import { memberSettingApi } from '@/core/api/useMemberSetting'
import type { Chain } from '@/core/http/chain'
import type { RouteParams } from '@/core/routes'
import { appStore } from '@/core/state'
import { getApiLangMapper } from '@/core/util/locale'
import type { NewPassword } from '../newPassword'

type NewUser = { id: number } & LoginReply

/** The new user with his tokens; nothing after a failure, which has been told. */
export async function createUser(
  chain: Chain,
  { type, receiver }: RouteParams['PASSWORD_SETUP'],
  { password, confirmPassword }: NewPassword,
) {
  const terms = await openingTerms(chain)
  if (!terms) return undefined
  const isMobile = type === 'mobile'
  let user: NewUser | undefined
  await basicAcApplicationApi.createBasicAc({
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
    successAction: created => {
      user = created
    },
  })
  return user
}

/** Keeps the new user's language and asks for his demo account; only the second counts for the result. */
export async function equipUser({ id, accessToken }: NewUser) {
  const languagePreference = getApiLangMapper(appStore.getState().locale)
  memberSettingApi.updateMemberSetting({ requestBody: { memberId: String(id), accessToken, languagePreference } })
  let hasDemoAccount = false
  await basicAcApplicationApi.createDemoAc({
    accessToken,
    requestBody: { userId: String(id) },
    successAction: () => {
      hasDemoAccount = true
    },
  })
  return hasDemoAccount
}
