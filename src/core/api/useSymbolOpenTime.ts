import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import { isRecord } from '@/core/util/is'

export const symbolOpenTimeApi = {
  /** Whether the symbol's market takes new orders at this moment. An answer that doesn't say so counts as closed. */
  getSymbolOpenTime: backEndOperation<{ symbolName: string }, { isOpen: boolean }>(
    ({ symbolName }) => ({
      method: 'GET',
      url: backEndUrl('/app/app-api/app/symbol-open-time'),
      params: { symbolName },
    }),
    { payload: ({ data }) => ({ isOpen: isRecord(data) && data.isOpen === true }), outlivesLogin: true },
  ),
}
