import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import type { AccountTerms } from './types'

type ReturnCode = string | null | undefined

/** Account-opening terms travel as a text that only the back end can read. `failAction` gets the return code. */
export const tokenApi = {
  decryptToken: backEndOperation<{ requestBody: { t: string } }, { data?: AccountTerms } | undefined, ReturnCode>(
    ({ requestBody: { t } }) => ({ method: 'GET', url: backEndUrl('/api/acs/token'), params: { t, rs: 1 } }),
    { told: ({ envelope }) => envelope.rtnCode },
  ),
  generateToken: backEndOperation<{ requestBody: { payload: AccountTerms } }, string, ReturnCode>(
    ({ requestBody }) => ({ method: 'POST', url: backEndUrl('/api/acs/token/generate'), data: requestBody }),
    { told: ({ envelope }) => envelope.rtnCode },
  ),
}
