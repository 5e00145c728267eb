import { useRef } from 'react'
import { Keyboard } from 'react-native'
import type { LoginReply } from '@/core/api/records'
import { loginApi } from '@/core/api/useLogin'
import { userApi } from '@/core/api/useUser'
import type { Outcome } from '@/core/http/operation'
import type { ContactType } from '@/core/routes'
import { authStore } from '@/core/state'
import { toast } from '@/core/toast'
import { checkPassword } from '@/core/util/validate'
import { translator } from '@/i18n'
import { useOneRun } from '@/ui'

export type NewPassword = { password: string; confirmPassword: string }
type Owner = { type: ContactType; receiver: string; companyId?: number | string }

/** Whether the password may be sent; if not, the user is told why. */
export function acceptPassword({ password, confirmPassword }: NewPassword) {
  if (password !== confirmPassword) toast(translator.t('alert.pwNotSame'))
  else if (!checkPassword(password)) toast(translator.t('alert.pwNotAvailable'))
  else return true
  return false
}

/**
 * Whether a password that was sent without an answer is the user's by now: he gets tokens then. A refusal shows no message.
 * Whoever has typed another one since is told that the earlier one holds, and goes on once he has entered that.
 */
export async function tryPassword(
  { type, receiver, companyId }: Owner,
  sent: string,
  entered: string,
): Promise<Outcome<LoginReply | undefined>> {
  const contact =
    type === 'email'
      ? ({ identifier: 'EMAIL', email: receiver, phone: '' } as const)
      : ({ identifier: 'PHONE', email: '', phone: receiver } as const)
  const login = await loginApi.login({
    requestBody: { companyId, type: 'PASSWORD', password: sent, ...contact },
    ignoreFailAlert: true,
  })
  if (login.kind === 'refused') return { kind: 'done', data: undefined }
  if (login.kind !== 'done' || sent === entered) return login
  endTry(companyId, login.data)
  toast(translator.t('alert.pwIsEarlierOne'))
  return { kind: 'lost' }
}

/** Ends the session of a try that was only a question. */
const endTry = (companyId: Owner['companyId'] = authStore.getState().companyId, { accessToken }: LoginReply) =>
  loginApi.logout({ accessToken, companyId: String(companyId) })

/** The token of the checked code isn't good any more, or the password is the one that the user has already. */
const MAY_BE_DONE = ['ACS-003', 'ACS-016', 'ACS-017', 'ACS-103', 'ACS-302']

/** Replaces the password of the user whose one-time code gave `token`, which is good for one change. */
export function usePasswordChange(token: string, owner: Owner, onChanged: () => void) {
  const { run, isRunning } = useOneRun()
  const unanswered = useRef<string>(undefined)
  const submit = (entered: NewPassword) =>
    run(async ({ tell }) => {
      if (!acceptPassword(entered)) return
      Keyboard.dismiss()
      const earlier = unanswered.current
      const quietCodes = earlier ? MAY_BE_DONE : []
      const answer = await tell(userApi.resetPassword, { accessToken: token, requestBody: entered, quietCodes })
      if (answer.kind === 'done') return answer.data ? onChanged() : toast(translator.t('alert.unexpectedError'))
      if (answer.kind === 'lost') unanswered.current = entered.password
      if (answer.kind !== 'refused' || !earlier || !quietCodes.includes(answer.code)) return
      // Each wrong password brings the user's lock nearer, so this is asked once.
      const login = await tryPassword(owner, earlier, entered.password)
      if (login.kind !== 'done') return
      unanswered.current = undefined
      if (!login.data) return toast(answer.message)
      endTry(owner.companyId, login.data)
      onChanged()
    })
  return { submit, isRunning }
}
