import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import { shape, texts } from '@/core/util/shape'
import { translator } from '@/i18n'

export type TradingAccountInfo = { email?: string; mobileNo?: string; cltCode?: string }
const infoIn = shape<TradingAccountInfo>(texts('email', 'mobileNo', 'cltCode'))

export const tradingAccountApi = {
  /** How the owner of a client's trading account is reached. */
  getTradingAccountInfo: backEndOperation<
    { requestBody: { accountCode?: string; platformId: number } },
    TradingAccountInfo
  >(({ requestBody }) => ({ method: 'GET', url: backEndUrl('/api/cs/trading-account/info'), params: requestBody }), {
    isBare: true,
    payload: ({ data }) => infoIn(data) ?? {},
    message: () => translator.t('alert.unexpectedError'),
  }),
}
