import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import type { TermConfigEntry } from './ibTypes'
import { listOf } from './wire'

export const termConfigApi = {
  /** What an IB account may offer in an invitation. A refusal shows nothing. */
  getIbConfig: backEndOperation<
    { companyId: string; region: string; aeCode: string; accGroup: string },
    TermConfigEntry[]
  >(
    ({ companyId, region, aeCode, accGroup }) => ({
      method: 'GET',
      url: backEndUrl('/api/cs/term-config/ib-config'),
      params: { companyId, region, aeCode, accGroup },
    }),
    { payload: listOf<TermConfigEntry>, message: () => '' },
  ),
}
export const useTermConfig = () => termConfigApi
