import { Keyboard } from 'react-native'
import { userApi } from '@/core/api/useUser'
import { toast } from '@/core/toast'
import { checkPassword } from '@/core/util/validate'
import { translator } from '@/i18n'
import { useOneRun } from '@/ui'

export type NewPassword = { password: string; confirmPassword: string }

/** Whether the password may be sent; if not, the user is told why. */
export function acceptPassword({ password, confirmPassword }: NewPassword) {
  if (password !== confirmPassword) toast(translator.t('alert.pwNotSame'))
  else if (!checkPassword(password)) toast(translator.t('alert.pwNotAvailable'))
  else return true
  return false
}

/** Replaces the password of the user whose one-time code gave `token`. */
export function usePasswordChange(token: string, onChanged: () => void) {
  const { run, isRunning } = useOneRun()
  const submit = (entered: NewPassword) =>
    run(async ({ ask }) => {
      if (!acceptPassword(entered)) return
      Keyboard.dismiss()
      const isChanged = await ask(userApi.resetPassword, { accessToken: token, requestBody: entered })
      if (isChanged?.data) onChanged()
    })
  return { submit, isRunning }
}
