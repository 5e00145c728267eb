import type { RefObject } from 'react'
import { openingTerms } from '@/core/account/openingTerms'
import { basicAcApplicationApi, type RegisteredUser } from '@/core/api/useBasicAcApplication'
import { memberSettingApi } from '@/core/api/useMemberSetting'
import { userApi } from '@/core/api/useUser'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'
import type { RouteParams } from '@/core/routes'
import { appStore } from '@/core/state'
import { getApiLangMapper } from '@/core/util/locale'
import { type NewPassword, tryPassword } from '../newPassword'

/** The contact belongs to a user already. */
const TAKEN = ['AS-310', 'AS-312']

/** The new user with his tokens; nothing after a failure, which has been told. `sent` keeps the form's last password. */
export async function createUser(
  chain: Chain,
  { type, receiver }: RouteParams['PASSWORD_SETUP'],
  { password, confirmPassword }: NewPassword,
  sent: RefObject<string | undefined>,
) {
  const isMobile = type === 'mobile'
  const contact = { email: isMobile ? '' : receiver, phone: isMobile ? receiver : '' }

  /** If the user exists, contact and password log him in. */
  async function find(): Promise<Outcome<RegisteredUser | undefined>> {
    const login = await tryPassword({ type, receiver }, sent.current ?? password, password)
    if (login.kind !== 'done' || !login.data) return login as Outcome<undefined>
    const user = await userApi.getAuthenticatedUser({ accessToken: login.data.accessToken })
    return user.kind === 'done' ? { kind: 'done', data: { ...login.data, id: user.data.id } } : user
  }

  const user = await once({
    chain,
    key: `user ${receiver}`,
    find,
    existsCodes: TAKEN,
    async send(quiet) {
      const terms = await openingTerms(chain)
      if (!terms) return { kind: 'unsent' }
      sent.current = password
      return chain.tell(basicAcApplicationApi.createBasicAc, {
        requestBody: {
          password,
          passwordConfirm: confirmPassword,
          appDate: new Date().toISOString(),
          ...contact,
          emailVerified: !isMobile,
          mobileVerified: isMobile,
          ...terms,
        },
        ...quiet,
      })
    },
  })
  return user?.data
}

/** Keeps the new user's language and asks for his demo account; only the second counts for the result. */
export function equipUser({ tell }: Chain, { id, accessToken }: RegisteredUser) {
  const languagePreference = getApiLangMapper(appStore.getState().locale)
  memberSettingApi.updateMemberSetting({ requestBody: { memberId: String(id), accessToken, languagePreference } })
  return tell(basicAcApplicationApi.createDemoAc, { accessToken, requestBody: { userId: String(id) } })
}
