import type { LoginReply } from '@/core/api/records'
import { loginApi } from '@/core/api/useLogin'
import type { Outcome } from '@/core/http/operation'
import type { ContactType } from '@/core/routes'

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
