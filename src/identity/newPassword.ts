import { useRef } from 'react'
import { Keyboard } from 'react-native'
import { userApi } from '@/core/api/useUser'
import { once } from '@/core/http/once'
import { toast } from '@/core/toast'
import { checkPassword } from '@/core/util/validate'
import { translator } from '@/i18n'
import { useOneRun } from '@/ui'
import { endTry, type Owner, trySentPasswords } from './tryPassword'

export type NewPassword = { password: string; confirmPassword: string }

/** Whether the password may be sent; if not, the user is told why. */
export function acceptPassword({ password, confirmPassword }: NewPassword) {
  if (password !== confirmPassword) toast(translator.t('alert.pwNotSame'))
  else if (!checkPassword(password)) toast(translator.t('alert.pwNotAvailable'))
  else return true
  return false
}

/** Replaces the password of the user whose one-time code gave `token`, which is good for one change. */
export function usePasswordChange(token: string, owner: Owner, onChanged: () => void) {
  const { run, isRunning } = useOneRun()
  const sent = useRef<string[]>([]).current
  const submit = (entered: NewPassword) =>
    run(async chain => {
      if (!acceptPassword(entered)) return
      Keyboard.dismiss()
      const changed = await once<boolean>({
        chain,
        key: `password ${token}`,
        send(quiet) {
          sent.push(entered.password)
          return chain.tell(userApi.resetPassword, { accessToken: token, requestBody: entered, ...quiet })
        },
        async find() {
          const login = await trySentPasswords(owner, entered.password, sent)
          if (login.kind !== 'done') return login
          if (login.data) endTry(owner, login.data)
          return { kind: 'done', data: !!login.data || undefined }
        },
      })
      if (changed?.data) onChanged()
      else if (changed) toast(translator.t('alert.unexpectedError'))
    })
  return { submit, isRunning }
}
