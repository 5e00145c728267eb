import { backEndUrl } from '@/core/http/base'
import { errorLog } from '@/core/http/errorLog'
import type { Envelope } from '@/core/http/httpRequest'
import { backEndOperation, logRefusal } from '@/core/http/operation'
import { authStore } from '@/core/state'
import { isFlag } from '@/core/util/is'
import {
  type AuthenticatedUser,
  companyIn,
  permissionIn,
  type UserCompany,
  type UserPermission,
  userIn,
} from './records'
import type { LoginIdentity } from './types'
import { identified, manyOf, unexpected } from './wire'

type DuplicateCheck = { companyId?: number }
const duplicatePath = (check: string, { companyId }: DuplicateCheck, contact: string) =>
  backEndUrl(`/api/acs/${check}/${companyId ?? Number(authStore.getState().companyId)}/${encodeURIComponent(contact)}`)
const userOf = identified(userIn)
/** A reply that doesn't say whether the contact is taken is a failure: the form couldn't go on, nor tell why. */
function duplicateReply(envelope: Envelope) {
  if (!isFlag(envelope.data)) throw unexpected()
  return envelope
}

export const userApi = {
  /** The reply's `data` is true when somebody has registered with the number: area code, "-" and number. */
  checkMobileDuplicate: backEndOperation<DuplicateCheck & { phone: string }, Envelope>(
    ({ phone, ...check }) => ({ method: 'GET', url: duplicatePath('check-mobile', check, phone) }),
    { payload: duplicateReply },
  ),
  checkEmailDuplicate: backEndOperation<DuplicateCheck & { email: string }, Envelope>(
    ({ email, ...check }) => ({ method: 'GET', url: duplicatePath('check-email', check, email) }),
    { payload: duplicateReply },
  ),
  getAuthenticatedUser: backEndOperation<object, AuthenticatedUser>(
    () => ({ method: 'GET', url: backEndUrl('/api/acs/info') }),
    { payload: userOf },
  ),
  /** The same, refused unless the identity is the one that last logged in. */
  getAuthenticatedUserWithChecking: backEndOperation<LoginIdentity, AuthenticatedUser>(
    ({ identifier, email, phone, signature }) => ({
      method: 'GET',
      url: backEndUrl('/api/acs/info-with-checking'),
      params: { identifier, email, phone, signature: signature || undefined },
    }),
    {
      payload: userOf,
      onRefused: failure => {
        const { reply, envelope, report, fields } = failure
        const { identifier, email, phone } = fields // and no signature
        const reason = envelope.msg || report.errorMessage || 'unknown error'
        errorLog.addErrorLog({
          type: 'crm',
          endpoint: reply?.url || '/api/acs/info-with-checking',
          httpStatus: reply?.status,
          apiErrorCode: envelope.rtnCode || 'AUTH_CHECK_FAILED',
          systemReturnMsg: `Get client info with checking failed (params=${JSON.stringify({ identifier, email, phone })}) - ${reason}`,
        })
      },
    },
  ),
  /** `accessToken` is the one that the check of a one-time code gave. Only true means that the password has changed. */
  resetPassword: backEndOperation<
    { accessToken: string; requestBody: { password: string; confirmPassword: string } },
    boolean
  >(
    ({ requestBody: { password, confirmPassword } }) => ({
      method: 'POST',
      url: backEndUrl('/api/acs/reset-password'),
      data: { password, confirmPassword },
    }),
    { payload: ({ status }) => status === 'success' },
  ),
  /** The companies with which a number or e-mail address is registered. */
  getUserCompanyList: backEndOperation<{ lang: string; phone?: string; email?: string }, UserCompany[]>(
    ({ lang, phone, email }) => ({
      method: 'GET',
      url: backEndUrl('/api/acs/user/company-list'),
      params: { lang, phone: phone || undefined, email: email?.toLowerCase() || undefined },
    }),
    { payload: manyOf(companyIn), onRefused: logRefusal },
  ),
  updateBiometrics: backEndOperation<{ publicKey: string; userId: string | number }, unknown>(
    ({ publicKey, userId }) => ({
      method: 'POST',
      url: backEndUrl('/api/acs/user/biometrics'),
      data: { publicKey, userId },
    }),
  ),
  deleteBiometrics: backEndOperation<{ userId: string | number }, unknown>(({ userId }) => ({
    method: 'DELETE',
    url: backEndUrl(`/api/acs/user/biometrics/${encodeURIComponent(userId)}`),
  })),
  getUserPermission: backEndOperation<object, UserPermission[]>(
    () => ({ method: 'GET', url: backEndUrl('/api/acs/user/permission') }),
    { payload: manyOf(permissionIn) },
  ),
}
