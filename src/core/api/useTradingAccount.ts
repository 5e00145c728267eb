/*
 * Looks up the contact details of one trading account and cuts the reply down to the few text
 * fields that the app uses.
 */
import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import { partial, type Read, texts } from '@/core/util/shape'
import { translator } from '@/i18n'

const infoIn = partial(texts('email', 'mobileNo', 'cltCode'))
export type TradingAccountInfo = Read<typeof infoIn>

export const tradingAccountApi = {
  /** How the owner of a client's trading account is reached. */
  getTradingAccountInfo: backEndOperation<
    { requestBody: { accountCode?: string; platformId: number } },
    TradingAccountInfo
  >(({ requestBody }) => ({ method: 'GET', url: backEndUrl('/api/cs/trading-account/info'), params: requestBody }), {
    isBare: true,
    // Data that can't be read in this shape becomes an empty object, so a caller never gets
    // undefined.
    payload: ({ data }) => infoIn(data) ?? {},
    message: () => translator.t('alert.unexpectedError'),
  }),
}
