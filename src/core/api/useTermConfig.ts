import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import { record, texts } from '@/core/util/shape'
import type { TermConfigEntry } from './ibTypes'
import { manyOf, unexpected } from './wire'

export const termConfigApi = {
  /** What an IB account may offer in an invitation. A refusal has no text of its own. */
  getIbConfig: backEndOperation<
    { companyId: string; region: string; aeCode: string; accGroup: string },
    TermConfigEntry[]
  >(
    ({ companyId, region, aeCode, accGroup }) => ({
      method: 'GET',
      url: backEndUrl('/api/cs/term-config/ib-config'),
      params: { companyId, region, aeCode, accGroup },
    }),
    { payload: manyOf(record(texts('key'), texts('value'))), message: () => unexpected().message },
  ),
}
