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

/** Asks by a log-in whether a password holds; a refusal shows no message. */
async function logInBy({ type, receiver, companyId }: Owner, password: string) {
  const contact =
    type === 'email'
      ? ({ identifier: 'EMAIL', email: receiver, phone: '' } as const)
      : ({ identifier: 'PHONE', email: '', phone: receiver } as const)
  const login = await loginApi.login({
    requestBody: { companyId, type: 'PASSWORD', password, ...contact },
    hiddenAlert: true,
  })
  if (login.kind === 'lost') toast(translator.t('alert.timeout'))
  return login
}

/** Ends the session of a log-in that was only a question. */
const endSession = ({ companyId = authStore.getState().companyId }: Owner, { accessToken }: LoginReply) =>
  loginApi.logout({ accessToken, companyId: String(companyId) })

type Holding = { kind: 'holds'; login: LoginReply }

/**
 * Sends a form's password, which can take effect only once: `overCodes` refuse what comes afterwards. After a lost answer
 * the next press sends again. Only when that is refused as over may an earlier one hold, and a log-in tells; each password
 * is tried once, since wrong ones lock the user. Whoever has typed another one since is told that the earlier one holds.
 */
export function usePasswordSender(owner: Owner, overCodes: readonly string[]) {
  const inDoubt = useRef(new Set<string>()).current
  const isOver = useRef(false)
  return async function send<Made>(
    password: string,
    request: (quiet: { quietCodes: readonly string[] }) => Promise<Outcome<Made>>,
  ): Promise<Outcome<Made> | Holding> {
    const quietCodes = inDoubt.size ? overCodes : []
    const answer = await request({ quietCodes })
    if (answer.kind === 'lost' && !isOver.current) inDoubt.add(password)
    if (answer.kind !== 'refused' || !overCodes.includes(answer.code)) return answer
    isOver.current = true
    for (const sent of inDoubt) {
      const login = await logInBy(owner, sent)
      if (login.kind === 'refused') inDoubt.delete(sent)
      else if (login.kind !== 'done') return login
      else if (sent === password) return { kind: 'holds', login: login.data }
      else {
        endSession(owner, login.data)
        toast(translator.t('alert.pwIsEarlierOne'))
        return { kind: 'lost' }
      }
    }
    if (quietCodes.length) toast(answer.message)
    return answer
  }
}
export type PasswordSender = ReturnType<typeof usePasswordSender>

/** The token of the checked code isn't good any more. */
const SPENT = ['ACS-003', 'ACS-016', 'ACS-017', 'ACS-103']

/** Replaces the password of the user whose one-time code gave `token`, which is good for one change. */
export function usePasswordChange(token: string, owner: Owner, onChanged: () => void) {
  const { run, isRunning } = useOneRun()
  const send = usePasswordSender(owner, SPENT)
  const submit = (entered: NewPassword) =>
    run(async ({ tell }) => {
      if (!acceptPassword(entered)) return
      Keyboard.dismiss()
      const answer = await send(entered.password, quiet =>
        tell(userApi.resetPassword, { accessToken: token, requestBody: entered, ...quiet }),
      )
      if (answer.kind === 'holds') endSession(owner, answer.login)
      if (answer.kind === 'holds' || (answer.kind === 'done' && answer.data)) onChanged()
      else if (answer.kind === 'done') toast(translator.t('alert.unexpectedError'))
    })
  return { submit, isRunning }
}
