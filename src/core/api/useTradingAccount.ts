import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import { isRecord } from '@/core/util/is'
import { translator } from '@/i18n'

export type TradingAccountInfo = { email?: string; mobileNo?: string; cltCode?: string }

export const tradingAccountApi = {
  /** How the owner of a client's trading account is reached. */
  getTradingAccountInfo: backEndOperation<
    { requestBody: { accountCode?: string; platformId: number } },
    TradingAccountInfo
  >(({ requestBody }) => ({ method: 'GET', url: backEndUrl('/api/cs/trading-account/info'), params: requestBody }), {
    isBare: true,
    payload: ({ data }) => (isRecord(data) ? data : {}),
    message: () => translator.t('alert.unexpectedError'),
  }),
}
export const useTradingAccount = () => tradingAccountApi
