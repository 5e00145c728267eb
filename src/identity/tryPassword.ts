import type { LoginReply } from '@/core/api/records'
import { loginApi } from '@/core/api/useLogin'
import type { Outcome } from '@/core/http/operation'
import type { ContactType } from '@/core/routes'
import { authStore } from '@/core/state'
import { toast } from '@/core/toast'
import { translator } from '@/i18n'

export type Owner = { type: ContactType; receiver: string; companyId?: number | string }

/**
 * Whether the password is the one of the contact's user, who gets tokens then: tells whether a registration or a change
 * took place whose answer was lost. A refusal is an answer too, and shows no message.
 */
export async function tryPassword(owner: Owner, password: string): Promise<Outcome<LoginReply | undefined>> {
  const { type, receiver, companyId } = owner
  const contact =
    type === 'email'
      ? ({ identifier: 'EMAIL', email: receiver, phone: '' } as const)
      : ({ identifier: 'PHONE', email: '', phone: receiver } as const)
  const login = await loginApi.login({
    requestBody: { companyId, type: 'PASSWORD', password, ...contact },
    ignoreFailAlert: true,
  })
  return login.kind === 'refused' ? { kind: 'done', data: undefined } : login
}

/** Ends the session of a try that was only a question. */
export function endTry({ companyId = authStore.getState().companyId }: Owner, { accessToken }: LoginReply) {
  loginApi.logout({ accessToken, companyId: String(companyId) })
}

/**
 * The same for a form whose password may have been corrected since: `sent` are those of all its presses. Where an earlier
 * one holds, the user is told, and nothing more can be sent before he has entered that one.
 */
export async function trySentPasswords(
  owner: Owner,
  password: string,
  sent: string[],
): Promise<Outcome<LoginReply | undefined>> {
  const login = await tryPassword(owner, password)
  if (login.kind !== 'done' || login.data) return login
  for (const earlier of sent) {
    if (earlier === password) continue
    const held = await tryPassword(owner, earlier)
    if (held.kind !== 'done') return held
    if (!held.data) continue
    endTry(owner, held.data)
    toast(translator.t('alert.pwIsEarlierOne'))
    return { kind: 'lost' }
  }
  return login
}
