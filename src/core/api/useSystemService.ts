/*
 * Looks up a company's details and the caller's region, both without a message to the user on
 * failure. A reply of another shape than expected becomes an empty record or an empty text.
 */
import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import { isRecord, isText } from '@/core/util/is'

export const systemServiceApi = {
  getCompanyDetail: backEndOperation<{ companyId: string | number }, Record<string, unknown>>(
    ({ companyId }) => ({ method: 'GET', url: backEndUrl(`/api/ss/company/details/${encodeURIComponent(companyId)}`) }),
    { payload: ({ data }) => (isRecord(data) ? data : {}), isSilent: true },
  ),
  /** The region that the back end assigns to the caller's network address; it may be empty. */
  getAccountRegionWithIpAddress: backEndOperation<object, string, string | undefined>(
    () => ({ method: 'GET', url: backEndUrl('/api/ss/account-region/ip-address') }),
    {
      payload: ({ data }) => (isText(data) ? data : ''),
      isSilent: true,
      // Undefined tells the caller that no answer came at all, as opposed to a refusal.
      told: ({ reply, report }) => (reply ? report.errorMessage : undefined),
    },
  ),
}
