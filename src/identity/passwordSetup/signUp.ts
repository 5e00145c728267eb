// Once the user has been asked for, no request here waits for the log-in to hold, as those of a chain would: a user who
// is left without any account could never log in.
import { openingTerms } from '@/core/account/openingTerms'
import type { LoginReply } from '@/core/api/records'
import { basicAcApplicationApi, type RegisteredUser } from '@/core/api/useBasicAcApplication'
import { clientApi } from '@/core/api/useClient'
import { memberSettingApi } from '@/core/api/useMemberSetting'
import { userApi } from '@/core/api/useUser'
import type { Chain } from '@/core/http/chain'
import { once } from '@/core/http/once'
import type { Outcome } from '@/core/http/operation'
import type { RouteParams } from '@/core/routes'
import { appStore } from '@/core/state'
import { ASYNC_STORAGE_KEY, getJson, storeData } from '@/core/storage'
import { inOrder } from '@/core/util/inOrder'
import { isTextList } from '@/core/util/is'
import { getApiLangMapper } from '@/core/util/locale'
import type { NewPassword } from '../newPassword'
import { trySentPasswords } from '../tryPassword'

/** The contact belongs to a user already. */
const TAKEN = ['AS-310', 'AS-312']

const { UNFINISHED_SIGN_UPS } = ASYNC_STORAGE_KEY

/**
 * Contacts that have been registered on this phone and got no demo account yet, without which nobody can log in. They are
 * stored: the app may be closed midway.
 */
const readUnfinished = async () => (await getJson(UNFINISHED_SIGN_UPS, isTextList)) ?? []
/** An e-mail address may be typed in other letters at the log-in. */
const keyOf = (receiver: string) => receiver.toLowerCase()
const keepUnfinished = (receiver: string, isUnfinished: boolean) =>
  inOrder('unfinished sign-ups', async () => {
    const contact = keyOf(receiver)
    const others = (await readUnfinished()).filter(other => other !== contact)
    await storeData(UNFINISHED_SIGN_UPS, JSON.stringify(isUnfinished ? [...others, contact] : others))
  })

/** The new user with his tokens; nothing after a failure, which has been told. `sent` keeps the form's passwords. */
export async function createUser(
  chain: Chain,
  { type, receiver }: RouteParams['PASSWORD_SETUP'],
  { password, confirmPassword }: NewPassword,
  sent: string[],
) {
  const isMobile = type === 'mobile'
  const contact = { email: isMobile ? '' : receiver, phone: isMobile ? receiver : '' }

  /** If the user exists, contact and password log him in. */
  async function find(): Promise<Outcome<RegisteredUser | undefined>> {
    const login = await trySentPasswords({ type, receiver }, password, sent)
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
      await keepUnfinished(receiver, true)
      sent.push(password)
      return basicAcApplicationApi.createBasicAc({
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

/**
 * For a log-in by the form after a registration that broke off: makes up for what was to follow. Says whether the user may
 * go on; after a failure, which has been told, the account's load would find none and log him out.
 */
export async function finishSignUp(chain: Chain, receiver: string, login: LoginReply) {
  if (!(await readUnfinished()).includes(keyOf(receiver))) return true
  const { accessToken } = login
  // The account may be there although its answer was lost; another application could open a second one.
  const overview = await clientApi.getClientOverview({ accessToken })
  if (overview.kind !== 'done') return false
  const { liveAccounts, ibAccounts, demoAccounts } = overview.data
  if (liveAccounts.length || ibAccounts.length || demoAccounts?.length) await keepUnfinished(receiver, false)
  else {
    const user = await userApi.getAuthenticatedUser({ accessToken })
    if (user.kind !== 'done') return false
    await equipUser(chain, receiver, { ...login, id: user.data.id })
  }
  return true
}

/** Keeps the new user's language and asks for his demo account; only the second counts for the result. */
export async function equipUser(chain: Chain, receiver: string, { id, accessToken }: RegisteredUser) {
  const languagePreference = getApiLangMapper(appStore.getState().locale)
  memberSettingApi.updateMemberSetting({ requestBody: { memberId: String(id), accessToken, languagePreference } })
  const demo = await basicAcApplicationApi.createDemoAc({ accessToken, requestBody: { userId: String(id) } })
  // After a lost answer, or a refusal because there is one already, the overview tells.
  const hasDemoAccount = demo.kind === 'done' || (chain.holds() && (await findDemo(accessToken)))
  if (hasDemoAccount) await keepUnfinished(receiver, false)
  return hasDemoAccount
}

async function findDemo(accessToken: string) {
  const overview = await clientApi.getClientOverview({ accessToken, hiddenAlert: true })
  return overview.kind === 'done' && !!overview.data.demoAccounts?.length
}
