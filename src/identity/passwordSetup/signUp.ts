// Once the user has been asked for, no request here waits for the log-in to hold, as those of a chain would: a user who
// is left without any account could never log in.
import type { LoginReply } from '@/core/api/types'
import { basicAcApplicationApi } from '@/core/api/useBasicAcApplication'
import { memberSettingApi } from '@/core/api/useMemberSetting'
import { systemServiceApi } from '@/core/api/useSystemService'
import type { Chain } from '@/core/http/chain'
import type { RouteParams } from '@/core/routes'
import { accountStageStore, appStore } from '@/core/state'
import { toast } from '@/core/toast'
import { getApiLangMapper } from '@/core/util/locale'
import { translator } from '@/i18n'
import type { NewPassword } from '../newPassword'

type NewUser = { id: number } & LoginReply

function tellFailure(message?: string): undefined {
  toast(message || translator.t('alert.unexpectedError2'))
}

/** The new user with his tokens; nothing after a failure, which has been told. */
export async function createUser(
  { ask }: Chain,
  { type, receiver }: RouteParams['PASSWORD_SETUP'],
  { password, confirmPassword }: NewPassword,
) {
  const { aeCode, accGroup, accCommission } = accountStageStore.getState()
  if (!aeCode || !accGroup || !accCommission) return tellFailure()
  const region = await ask(systemServiceApi.getAccountRegionWithIpAddress, { failAction: tellFailure })
  if (!region) return undefined
  if (!region.data) return tellFailure()
  const isMobile = type === 'mobile'
  let user: NewUser | undefined
  await basicAcApplicationApi.createBasicAc({
    requestBody: {
      password,
      passwordConfirm: confirmPassword,
      region: region.data,
      appDate: new Date().toISOString(),
      email: isMobile ? '' : receiver,
      phone: isMobile ? receiver : '',
      emailVerified: !isMobile,
      mobileVerified: isMobile,
      aeCode,
      accGroup,
      accCommission,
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
