import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'

/** Those of the log-ins that may receive the fees of the portal client `clientId`. */
export const verifyCopyTradeAccount = backEndOperation<{ clientId: number; tradingAccounts: number[] }, number[]>(
  ({ clientId, tradingAccounts }) => ({
    method: 'POST',
    url: backEndUrl('/app/app-api/app/verify/client'),
    data: { clientId, tradingAccounts },
  }),
  { payload: ({ data }) => (Array.isArray(data) ? data.map(Number) : []) },
)
